#include "devtools/showcase/ActorShowcase.h"

#include "actors/animation/MergeGpuSkin.h"
#include "actors/effects/SuperParticle.h"
#include "actors/effects/UVScale.h"
#include "actors/map/MapFileHelp.h"
#include "actors/materials/MaterialStateParam.h"
#include "actors/materials/PlayShaderHelper.h"
#include "actors/table/FeActorManager.h"
#include "base/math/Angles.h"
#include "core/nodes/Common.h"

namespace zolt {

namespace {

using Actors = FeActorManager;

template<class Param>
void PutOn(int actor, Param look = {})
{
    look.isEnable = true;
    Actors::ChangeMaterialState(actor, look, true);
}

ColorChangeMaterialParam Tint(Color color)
{
    ColorChangeMaterialParam tint;
    tint.color = color;
    return tint;
}

/// A sample map with a hill, and cells in rings around it.
MapFile SampleMap()
{
    constexpr int kSide = 8;
    constexpr float kCell = 0.3f;
    const auto distance = [](int x, int y) {
        return Length(Vector2{static_cast<float>(x) - 3.5f, static_cast<float>(y) - 3.5f});
    };
    MapNavigation ground{{}, {kCell, kCell}, kSide, kSide, {}};
    MapGrid grid{{}, kCell, kSide, kSide, {}};
    for (int y = 0; y <= kSide; ++y) {
        for (int x = 0; x <= kSide; ++x) {
            ground.heights.push_back(std::max(1 - distance(x, y) / 4, 0.0f));
            if (x < kSide && y < kSide) grid.cells.push_back(static_cast<uint8_t>(distance(x, y)) % 4);
        }
    }
    return {ground, grid, grid, grid};
}

} // namespace

void ActorShowcase::Register() { host::ComponentType::Register<ActorShowcase>("ActorShowcase"); }

void ActorShowcase::OnStart()
{
    Common::CheckAnimationInstanceCapacity();
    PlayShaderHelper::initGpuAnimationInstancingShader();
    ShowLooks();
    ShowAnimations();
    ShowMerges();
    ShowEffects();
    ShowMapFile();
}

int ActorShowcase::Add(std::string_view model, Vector3 position, std::string_view clip)
{
    const int actor = m_actors.emplace_back(Actors::AddActor(model, position, 1, -kPi / 2 - 0.4f));
    Actors::SetBehavior(actor, clip, 0, 1, 0, true);
    return actor;
}

host::Node& ActorShowcase::Part(std::string_view name) const
{
    return need(Owner().Find(name), "a part of the showcase");
}

void ActorShowcase::ShowLooks()
{
    auto next = [this, x = -9.6f]() mutable { return Add("Hero/U101", {x += 2.4f, 0, -4.6f}, "stand"); };
    next();
    PutOn(next(), Tint({1, 0.35f, 0.3f, 1}));
    PutOn<AlphaMaterialParam>(next());
    PutOn<RimLightParam>(next());
    PutOn<OutLineMaterialParam>(next());
    const int frozen = next();
    PutOn<FreezeMaterialParm>(frozen);
    Actors::WhenLoaded(frozen, "pause", [frozen](host::Node&) { Actors::PauseBehavior(frozen, true); });
}

void ActorShowcase::ShowAnimations()
{
    Add("Soldier/US01", {-8, 0, 0}, "run");
    Add("Showcase/States", {-6.3f, 0, 0}, "run");
    Add("Showcase/GpuSkin", {-4.6f, 0, 0}, "run");

    constexpr std::string_view kCrowd[] = {"US01", "US02", "US11", "US12"};
    for (int i = 0; i < 12; ++i) {
        const Vector3 place{static_cast<float>(i % 4) * 1.4f - 2.1f, 0, static_cast<float>(i / 4) * 1.7f};
        const int actor =
            Add(Format("Showcase/Instanced/{0}", kCrowd[i % 4]), place, i < 8 ? "run" : "attack");
        if (i == 1) PutOn(actor, Tint({0.4f, 1, 0.4f, 1}));
    }
    Add("Showcase/Instanced/US03", {0, 0, 6}, "attack");
}

void ActorShowcase::ShowMerges()
{
    for (const float x : {4.2f, 5.6f, 7.0f}) {
        const int actor = Add("Showcase/GpuSkin", {x, 0, 0}, x < 5 ? "attack" : "run");
        Actors::WhenLoaded(actor, "pair", [](host::Node& object) {
            MergeGpuSkin::Instance().RegisterItem("soldier", object);
        });
    }

    const int body = Add("Showcase/Body", {7.2f, 0, -4.6f}, "run");
    const int left = Add("Showcase/Crystal", {}, {});
    const int right = Add("Showcase/Crystal", {}, {});
    Actors::AddAttach(body, left, "Weapon_L");
    Actors::AddAttach(body, right, "OverHead_Ref");
    Actors::MergeActor(body, left, right);
}

void ActorShowcase::ShowEffects()
{
    const int chain = Add("Showcase/Lightning", {}, {});
    Actors::WhenLoaded(chain, "line", [chain](host::Node&) {
        Actors::ChainLineTo(chain, {3.5f, 1, 3}, {8.5f, 1.5f, 4}, 0);
    });

    constexpr float kMilliseconds = 800;
    Part("Circle").Get<UVScale>()->SetCircle_Inside(0, 1, kMilliseconds);
    Part("Rectangle").Get<UVScale>()->SetRect_Inside(0, 1, 1, 1, kMilliseconds);
    Part("Sector").Get<UVScale>()->SetSector_Inside(70, 0, 2.2f, kMilliseconds);
    Part("Swarm").Get<host::MeshRenderer>()->mesh = SuperParticle::BulkMesh({}).mesh();
}

void ActorShowcase::ShowMapFile() const
{
    MapFileHelp& map = MapFileHelp::Instance();
    map.ReadMapData(SerializeMapFile::Write(SampleMap()));
    Part("NavigationDebugGameObject").Get<host::MeshRenderer>()->mesh = map.GenerateNavigationDebugMesh();
    Part("Blocks").Get<host::MeshRenderer>()->mesh = map.GenerateBlockDebugMesh();
}

} // namespace zolt
