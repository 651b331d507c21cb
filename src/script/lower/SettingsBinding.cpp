// Configuration, settings and the device for scripts.
#include "core/log/LocalArchive.h"
#include "core/settings/GameAppConfigs.h"
#include "core/settings/GameConfigMgr.h"
#include "core/settings/GameSetting.h"
#include "core/settings/MultipleResolutionRender.h"
#include "core/settings/NotchinScreenInfo.h"
#include "core/settings/OSInfo.h"
#include "core/settings/proFile.h"
#include "script/binding/Class.h"
#include "script/lower/LowerFloors.h"

namespace zolt {

namespace {

template<class File>
void BindFile(LuaMachine& lua, std::string_view name)
{
    Class<File>(lua, name)
        .template Properties<&File::Instance>()
        .template Members<&File::Init, &File::Save>();
}

void BindConfiguration(LuaMachine& lua)
{
    using Data = GameAppConfigData;
    Class<Data>(lua, "GameAppConfigData")
        .Members<&Data::GameResourceStatistic, &Data::NotifyResourcesNotInPool, &Data::AutoBattle,
                 &Data::AutoBattleLocal, &Data::RaceCountForMemLeak, &Data::StatisticMap, &Data::CanSelectIP,
                 &Data::StatisticHero>();
    BindFile<GameAppConfig>(lua, "GameAppConfig");
    Class<GameAppRegionData>(lua, "GameAppRegionData")
        .Members<&GameAppRegionData::Login_Region, &GameAppRegionData::Login_Group>();
    BindFile<GameAppRegion>(lua, "GameAppRegion");
    using Versions = GameAppRuntimeConfigsData;
    Class<Versions>(lua, "GameAppRuntimeConfigsData")
        .Members<&Versions::bundleVersion, &Versions::lbVersion, &Versions::iosGameVersion,
                 &Versions::androidGameVersion>()
        .Properties<&Versions::gameVersion, &Versions::fullVersion>();
    BindFile<GameAppRuntimeConfigs>(lua, "GameAppRuntimeConfigs");
}

/// Runs a command of the engine's settings. Scripts get nil when it has no message.
template<std::string (*Command)(std::string_view)>
std::optional<std::string> Run(std::optional<std::string_view> argument)
{
    std::string message = Command(argument.value_or(""));
    return message.empty() ? std::nullopt : std::optional(std::move(message));
}

void BindPlayerSettings(LuaMachine& lua)
{
    using Settings = GameConfigMgr;
    Class<Settings>(lua, "GameConfigMgr")
        .Statics<&Settings::RealShadow, &Settings::RealTreeShadow>()
        .Members<&Settings::GameConfigSetItem, &Settings::GameConfigGetItem, &Settings::GameConfigDeleteItem,
                 &Settings::GameQualitySetItem, &Settings::SetGameRealShadow, &Settings::SetDragMovePos,
                 &Settings::SetHeroHpLine, &Settings::HeroHpLineShow, &Settings::mDragMovePos>();
    Class<GameSetting>(lua, "GameSetting")
        .Members<&GameSetting::SetFangYanType, &GameSetting::GetFangYanType>()
        .Property<&GameSetting::GetFangYanType, &GameSetting::SetFangYanType>("fangYanType");
    Class<FangYanType>(lua, "GameSetting.FangYanType")
        .Members<FangYanType::None, FangYanType::HeNan, FangYanType::SiChuan, FangYanType::DongBei>();

    // Those of the engine layer.
    Class<proFile>(lua, "QEngine.proFile")
        .Member<&Run<&proFile::ShowFps>>("ShowFps")
        .Member<&Run<&proFile::ConfigWater>>("ConfigWater")
        .Member<&Run<&proFile::ConfigShadow>>("ConfigShadow")
        .Member<&Run<&proFile::DynamicResolutionRendering>>("DynamicResolutionRendering")
        .Member<&Run<&proFile::LockFps>>("LockFps")
        .Member<&Run<&proFile::SetThreadPriority>>("SetThreadPriority")
        .Member<&Run<&proFile::AutoFreeMemory>>("AutoFreeMemory")
        .Members<&GetInstance<proFile>>()
        .Statics<&proFile::Parent, &proFile::Console>()
        .Methods<&proFile::OnClick>();
}

void BindDevice(LuaMachine& lua)
{
    Class<OSInfo>(lua, "OSInfo").Members<&OSInfo::GetDeviceID>().Statics<&OSInfo::IsHighPerformanceDevice>();
    using Screen = NotchinScreenInfo;
    Class<Screen>(lua, "NotchinScreenInfo")
        .Members<&Screen::NORMAL_SCREEN_RATIO, &Screen::WIDTH_BORDER_PERCENT, &Screen::Init, &Screen::Set,
                 &Screen::bIsWideScreen, &Screen::iWidthBorderInPx, &Screen::iHeightBorderInPx>();
    Class<NotchinScreenAdapter, host::Component>(lua, "NotchinScreenAdapter")
        .Members<&NotchinScreenAdapter::adaptBottomBorder, &NotchinScreenAdapter::adaptWidthBorder,
                 &NotchinScreenAdapter::forceFullScreenWidth, &NotchinScreenAdapter::forceFullScreenHeight,
                 &NotchinScreenAdapter::Refresh>();
    Class<LocalArchive>(lua, "LocalArchive")
        .Properties<&LocalArchive::fullFileName>()
        .Members<&LocalArchive::OnInit, &LocalArchive::WriteString, &LocalArchive::DeleteLogFile>()
        .Member<&LocalArchive::OnClose>("Release");
}

} // namespace

void BindSettings(LuaMachine& lua)
{
    BindConfiguration(lua);
    BindPlayerSettings(lua);
    BindDevice(lua);

    using Render = MultipleResolutionRender;
    Class<Render>(lua, "MultipleResolutionRender")
        .Members<&Render::Ratio>()
        .Statics<&Render::RT, &Render::Init>();
}

} // namespace zolt
