#include "app/wiring/Wiring.h"
#include "base/Singleton.h"
#include "base/text/Format.h"
#include "host/Host.h"
#include "host/art/Picture.h"
#include "host/art/Shader.h"
#include "host/art/Solids.h"
#include "host/art/Sprite.h"
#include "host/draw/Camera.h"
#include "host/draw/MeshRenderer.h"
#include "host/scene/Node.h"
#include "host/scene/Template.h"
#include "host/sound/Bank.h"
#include "host/store/Assets.h"
#include "host/store/Files.h"
#include "host/window/DriverLeaks.h"
#include "host/window/Window.h"
#include "tables/NamedTables.h"
#include "tables/rows/ModelResTable.h"
#include "tables/rows/SkillTable.h"
#include "tests/support/RecordingLogger.h"
#include "tests/support/TestFolder.h"

#include <gtest/gtest.h>

#include <cmath>
#include <filesystem>
#include <numbers>
#include <regex>

/// The assets that ship with the client: every one loads, and what refers to another finds it.
namespace zolt {
namespace {

struct ContentTest : testing::Test
{
    ContentTest()
    {
        host::Files::data = "content";
        ConnectFloors();
    }

    /// The paths of the assets whose files have an ending.
    static std::vector<std::string> Find(std::string_view ending)
    {
        std::vector<std::string> paths;
        const std::string folder = host::Files::data + "/Resources";
        for (const auto& file : std::filesystem::recursive_directory_iterator(folder)) {
            const std::string path = std::filesystem::relative(file.path(), folder).string();
            if (path.ends_with(ending)) paths.push_back(path.substr(0, path.size() - ending.size()));
        }
        EXPECT_FALSE(paths.empty()) << ending;
        return paths;
    }

    template<class Kind>
    void ExpectAllLoad(std::string_view ending)
    {
        for (const std::string& path : Find(ending))
            EXPECT_TRUE(host::Assets::Load<Kind>(path)) << log.lines.back();
    }

    host::TestFolder folder;
    RecordingLogger log;
};

TEST_F(ContentTest, AssetsLoad)
{
    ExpectAllLoad<host::Template>(".node");
    ExpectAllLoad<host::SpriteAtlas>(".atlas");
    ExpectAllLoad<host::Mesh>(".mesh");
    ExpectAllLoad<host::Shader>(".shader");
    ExpectAllLoad<host::Material>(".material");
    for (const std::string& path : Find(".material"))
        EXPECT_TRUE(host::Shader::Find(
            need(host::Assets::Load<host::Material>(path).get(), path.c_str()).ShaderName()))
            << path;
}

/// How much of a sound is left by a small speaker, which gives little below 200 Hz.
double ShareOnASmallSpeaker(const host::Waveform& wave)
{
    const double kept = std::exp(-2 * std::numbers::pi * 200 / wave.rate);
    double whole = 0, left = 0;
    double input[2] = {}, output[2] = {};
    for (const double sample : wave.samples) {
        double value = sample;
        for (int pass = 0; pass < 2; ++pass) {
            output[pass] = kept * (output[pass] + value - std::exchange(input[pass], value));
            value = output[pass];
        }
        whole += sample * sample;
        left += value * value;
    }
    return std::sqrt(left / whole);
}

TEST_F(ContentTest, SoundsAreHeardOnASmallSpeaker)
{
    for (const std::string bank : {"system", "Race", "Music"}) {
        const auto content = host::BankContent::Read("content/StreamingAssets/FmodBanks/" + bank + ".bank");
        for (const auto& [path, id] : content.ids) {
            const std::shared_ptr<host::SoundEvent>& event = content.events.At(id);
            event->MakeSamples();
            EXPECT_GT(ShareOnASmallSpeaker(*event->Samples()), 0.4) << path;
        }
    }
}

TEST_F(ContentTest, ModelsOfTheTablesAreThere)
{
    ModelResTableMgr::Get().ReLoad();
    for (const ModelResTable* model : ModelResTableMgr::Get().GetTableVec()) {
        const std::string_view path = model->kPath;
        EXPECT_TRUE(path == "-" || host::Assets::Load<host::Template>(path)) << path; // "-" names nothing
    }
}

TEST_F(ContentTest, FansHitWhatTheirMarksShow)
{
    const auto drawn = [](std::string_view mark) {
        return host::Assets::Load<host::Material>(Format("Materials/Marks/{0}", mark))
            ->Get<float>("_Degrees");
    };
    for (TableManager<SkillTable>* table :
         {&SkillTableMgr::Get(), &SkillGuanQiaTableMgr::Get(), &SkillZhanChangTableMgr::Get(),
          &SkillFunTableMgr::Get(), &SkillImbaTableMgr::Get()}) {
        table->ReLoad();
        for (const SkillTable* skill : table->GetTableVec())
            for (const int angle : skill->iEffectAngle)
                EXPECT_EQ(drawn(angle == 120 ? "FanSector120" : "FanSector"), angle) << skill->uiTypeID;
    }
}

TEST_F(ContentTest, PicturesOfTheTablesAreThere)
{
    struct Column
    {
        std::string table; // the beginning of its name
        std::string name;
        std::string folder;
    };
    const Column columns[] = {
        {"Achievement", "Icon", "Atlas/Achievement"},
        {"HonorTitle", "Icon", "Atlas/Achievement"},
        {"LeagueRank", "Icon(?:Select)?", "Atlas/Achievement"},
        {"Buffer", "bufficon", "Atlas/Buff"},
        {"HeroSkinConfig", "(?:Icon|HeroPic)", "Atlas/Hero"},
        {"Manual", "Icon2?", "Atlas/Hero"},
        {"Pet", "Icon", "Atlas/Hero"},
        {"Item", "Icon", "Atlas/ShopIcon"},
        {"TownItem", "Icon", "Atlas/ShopIcon"},
        {"Recharge", "Icon", "Atlas/ShopIcon"},
        {"MapInfo", "MapIcon", "Atlas/Town"},
        {"Skill", "(?:Learn|Manual)Icon", "SkillIcon/Skill"},
        {"Unit", "(?:Kill|Map)?Icon", "Atlas/Race"},
        {"Unit", "(?:Kill)?Icon", "HeroBigHead"},
    };
    const std::vector<std::string> tables = Find(".xml");
    for (const Column& column : columns) {
        const std::regex cell(" " + column.name + "=\"([^\"]+)\"");
        int count = 0;
        for (const std::string& table : tables) {
            if (!table.starts_with("Excel/Xml/Client/" + column.table)) continue;
            const std::string text = host::Assets::Load<host::TextAsset>(table)->bytes;
            for (std::sregex_iterator found(text.begin(), text.end(), cell), end; found != end;
                 ++found, ++count)
                EXPECT_TRUE(host::Assets::Load<host::Sprite>("UITex/" + column.folder + "/" + found->str(1)))
                    << found->str(1);
        }
        EXPECT_GT(count, 0) << column.table;
    }
    EXPECT_TRUE(log.lines.empty()) << log.lines.front();
}

TEST_F(ContentTest, RowsForOtherMapsSayWhatTheLibraryPlays)
{
    const auto values = [](const SkillTable& row) {
        return std::tie(row.iCastTime, row.iEffectTime, row.iCoolDown, row.iEffectScope, row.iEffectAngle,
                        row.iSkillDistance, row.fManaSpend, row.fValueA, row.fValueB, row.fValueC);
    };
    SkillTableMgr::Get().ReLoad();
    for (TableManager<SkillTable>* table :
         {&SkillGuanQiaTableMgr::Get(), &SkillZhanChangTableMgr::Get(), &SkillEquipTableMgr::Get()}) {
        table->ReLoad();
        for (const SkillTable* row : table->GetTableVec())
            if (const SkillTable* played = SkillTableMgr::Get().GetTable(row->uiTypeID))
                EXPECT_TRUE(values(*row) == values(*played)) << row->uiTypeID;
    }
}

TEST_F(ContentTest, ShadersCompile)
{
    const host::DriverLeaks ignored{};
    const host::Window window({.title = "", .width = 64, .height = 64, .isHidden = true});
    host::Node::Create("camera").Add<host::Camera>().Owner().SetPosition({0, 0, -3});
    host::MeshRenderer& box = host::Node::Create("box").Add<host::MeshRenderer>();
    box.mesh = std::make_shared<host::Mesh>();
    AddSolid(*box.mesh, {});
    for (const std::string& path : Find(".shader")) {
        const auto shader = host::Assets::Load<host::Shader>(path);
        box.SetSharedMaterial(std::make_shared<host::Material>(need(shader.get(), path.c_str()).name));
        log.lines.clear();
        host::Host::Step(0.03);
        host::readScreen(); // a hidden window only paints then
        EXPECT_TRUE(box.IsSeen());
        EXPECT_TRUE(log.lines.empty()) << log.lines.front();
    }
}

} // namespace
} // namespace zolt
