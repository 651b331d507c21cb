#include "actors/ActorsBinding.h"
#include "host/draw/MeshRenderer.h"
#include "script/LuaManage.h"
#include "script/lower/LowerFloors.h"

#include "tests/actors/ActorsFixture.h"

namespace zolt {
namespace {

class ActorScriptsTest : public ActorsFixture
{
protected:
    ActorScriptsTest()
    {
        for (const auto bindFloor : {BindBase, BindHost, BindEngineCore, BindActors})
            bindFloor(lua);
        lua.Run("A = QEngine.FeActorManager");
    }
    LuaMachine& lua = LuaManage::Instance().mkLuaEnv();
};

TEST_F(ActorScriptsTest, ScriptsDriveActorsThroughHandles)
{
    lua.Run(R"(
        assert(A.AddActor(nil, 0, 0, 0, 1, 0, false, false, false, nil, 0) == -1)
        A.bDefaultUsePool = true
        man = A.AddActor("Man", 1, 2, 3, 1, 0, false, false, false, function(event) arrived = event.data.Index end, 0)
        sword = A.AddActor("Sword", 0, 0, 0, 1, math.pi / 2, false, false, false, nil, QEngine.ActorDeleteType.E_DEL_DEFAULT)
        A.AddAttach(man, sword, nil, true)
        A.SetScale(man, 1, 2, 1)
        A.SetBloodBar3DLife(man, 0.5)
        A.AddComponent(man, "StencilValueSwitch", function(added) added.stencilID = 7; switch = added end)
        local frozen = FreezeMaterialParm()
        frozen.isEnable = true
        A.ChangeMaterialState(man, frozen, true)
        A.ChangeMaterialState(man, nil, true)
        assert(A.GetActor(man) == nil and A.GetActorName(-1) == nil))");
    Run();
    lua.Run(R"(
        assert(not A.HasBehavior(man, nil) and not A.SetBehavior(man, nil) and A.GetActionTime(man, nil) == 0)
        assert(arrived == man and A.GetActorName(man) == "Man" and A.SetBehavior(man, "stand", 0, 1, 0.2, true, true))
        local x, y, z = A.GetPos(man)
        assert(x == 1 and y == 2 and z == 3)
        local found, x, y, z = A.GetAttachPos(man, "Tip", false)
        assert(found and math.abs(z - 600) < 1, z)
        switch:UpdateStencilSetting()
        local stencil = MaterialStencilManage.Remove(A.GetActor(man):GetComponent("SkinnedMeshRenderer").sharedMaterial)
        assert(stencil.count == 0 and stencil.customMat == nil and stencil.baseMat ~= nil)
        A.AddComponent(sword, "AutoDestroy", nil)
        A.ChainLineTo(sword, 0, 0, 0, 1, 0, 0, 10)
        A.SetActorColor(sword, 1, 0.5, 0, 1)
        local config = QEngine.EffectConfig.GetInstance()
        config.Tone = 0.25
        assert(QEngine.EffectConfig.GetInstance().Tone == 0.25 and config.RimPower == 2))");

    Run(1.2);
    lua.Run("assert(A.GetActor(sword) == nil and not A.SetBehavior(sword, 'stand')); A.DelActor(sword)");

    EXPECT_TRUE(Logged("AddActor failed, pcMdlFile is null"));
    EXPECT_TRUE(ActorSettings::Instance().bDefaultUsePool);
    const auto material = ObjectOf(lua.Get<int>("man")).Get<host::Renderer>()->SharedMaterial();
    EXPECT_EQ(material->Get<float>("_IsFreeze"), 1);
    EXPECT_EQ(material->Get<int>("_Stencil"), 7);
}

} // namespace
} // namespace zolt
