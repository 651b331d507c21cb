#pragma once

#include "actors/ActorsComponents.h"
#include "actors/map/FeMap.h"
#include "core/pools/PoolConfig.h"
#include "core/resources/GameResource.h"
#include "host/Host.h"
#include "host/draw/Camera.h"
#include "host/scene/Template.h"
#include "host/system/Device.h"
#include "host/system/EngineLog.h"

#include "tests/support/RunTest.h"

namespace zolt {

using Actors = FeActorManager;

/// A host with a few small models: "Man" has two bones and the clips "stand" (1.5 s, looped) and "hit" (0.3
/// s), "Fire" throws out particles round a mesh.
class ActorsFixture : public RunTest
{
protected:
    ActorsFixture()
    {
        RegisterActorsComponents();
        host::EngineLog::Clear();
        host::EngineLog::SetFilter(host::LogType::Log);
        files["Man.mesh"] =
            "bone Body {}\nbone Hand { parent = Body, position = 1 1 0 }\nBox { bone = Hand }";
        files["Plain.material"] = "shader = Lit";
        files["stand.clip"] =
            "length = 1.5\nwrapMode = Loop\nnode Body { Position { 0 = 0 0 0, 1.5 = 0 1.5 0 } }";
        files["hit.clip"] = "length = 0.3";
        files["Man.node"] = R"(node Man {
            SkinnedMeshRenderer { mesh = Man, materials = Plain }
            Animation { clips = stand hit }
            Play { Animation = Animation } })";
        files["Sword.node"] = "node Sword { node Tip { position = 0 2 0 } }";
        files["Fire.node"] = R"(node Fire { ParticleSystem { duration = 1, rate = 20, lifetime = 1 1 }
            node Log { MeshRenderer { mesh = Man, materials = Plain } } })";
    }
    ~ActorsFixture() override { host::thisDevice = {}; }

    static void Run(double seconds = 0.2, double step = 0.05)
    {
        for (double passed = 0; passed < seconds - 1e-6; passed += step)
            host::Host::Step(step);
    }
    /// With its object.
    static int Add(std::string_view model, ActorDeleteType type = E_DEL_DEFAULT)
    {
        const int actor = Actors::AddActor(model, {}, 1, 0, {}, type);
        if (!Actors::GetActor(actor)) Run();
        return actor;
    }
    static host::Node& ObjectOf(int actor) { return need(Actors::GetActor(actor), "the actor's object"); }
    static void Pool(std::string_view model, int most)
    {
        PoolConfig::Instance().AddPoolConfig("", model, 1, most);
    }

    host::Node& Make(std::string_view text)
    {
        return m_templates.emplace_back(host::Template::Read(text, "test"))->Root().Clone();
    }
    /// Ten metres before the origin, looking at it.
    host::Camera& AddCamera()
    {
        return *Make("node Eye { position = 0 0 -10, Camera { isMain = true } }").Get<host::Camera>();
    }
    static bool Logged(std::string_view text)
    {
        return std::ranges::any_of(host::EngineLog::Entries(),
                                   [text](const auto& entry) { return entry.text.find(text) != text.npos; });
    }

    host::TestAssets assets;
    std::map<std::string, std::string>& files = assets.files;

private:
    std::vector<std::shared_ptr<host::Template>> m_templates;
};

#define EXPECT_AT(place, ...)                                                                                \
    EXPECT_LT(Distance(place, Vector3{__VA_ARGS__}), 0.01f)                                                  \
        << (place).x << ' ' << (place).y << ' ' << (place).z

} // namespace zolt
