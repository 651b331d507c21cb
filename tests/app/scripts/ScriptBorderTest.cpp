// The two halves of the border: what scripts find in the client, and what the client finds in the samples.

#include "host/store/Files.h"
#include "tables/rows/UnitTable.h"
#include "tests/support/RunningMatch.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

/// A game's scripts count on these, whether or not the samples use them.
constexpr std::string_view kExported = R"(
    GeMain GeMapMgr GeMapItemMgr GeUnitMgr GeUnit GeUnitDefaultEquipType GeDataMgr.Instance GeGlobalData
    GeTownData GeRaceData GeRacePlayerData GeRacePlayerData.NameAndMessage GE_CLIENT_STATE GE_TOWN_STATE
    SeRaceCmdType NetMgr SeNetStream E_NETTYPE eSockRouteType SeUserDataOperate CSharpUserDataKey
    BeHeroOperateUIType BeActionName BeQuestInfo BeQuestStatus BeUtility RaceLoadMgr.Instance EffectData
    EffectData.EffectLifeType AnimationEffectComponent AnimationEffectComponent.AnimationEffectInfo
    AnimationEffectComponent.EffectType SePtlItem SePtlAuction SeAuctionItemInfo SePtlEquipItem SePtlBoxData
    SeShopItemData SePureUnitItemInfo SeEquipScore SeRaceSendInfo SeRaceMission SeRaceExInfo
    SeGuanqiaSendInfo SeZhanchangSendInfo SeCorpWarPlyEndInfo BeRaceStatisticExtraData
    BeGuanQiaStatisticExtraData BeZhanChangStatisticExtraData ChatMessageInfo NearbyTargetData
    NearbyTargetDataComparer SeShareResMgr SeTableUtil ItemStrengthenRes UIManager.Instance UIBase
    UIRenderOrder UIPopTipUtility UIUtility.Instance UITipFpsStatus UIMinimap UIMinimap.UIMapMode
    UIMinimap.ClickMode UIWidgetPanel UIBuffPanel UIShopPanel UIShopPanel.ShopType UIShopPanel.WildUnit
    UIShopPanel.BagType UIRecommendPanel UIRecommendButton UITouchTrigger UITouchTipsPanel
    UINearbyTargetAttributesPanel UISkillPanel UISkillPanelView UISkillSubPanel UISkillSubPanelView
    UISkillButton UISkillButtonBase UISkillButtonUtility UIItemButton UINewPlayerGuide5v5MapPanel
    UINewPlayerMap_TwinkleEffect UIRaceInfoPanel RaceInfoLineType UIRacePopPanel UIRaceChatScrollRect
    UIChatInputPlaceholder UIWifiBatteryView UIParticleSystem UIEffectSort UITiledTextureAnim GuideMask
    GuideMask.OnTargetAreaTouch GuideMaskButton GuideArrow ScaleButton ToggleEx ToggleEx.ToggleClickedEvent
    DropdownEx SliderEx SliderEx.Direction SliderEx.SliderEvent ESlider SliderGroup
    SliderGroup.onSliderGroupValueChanged RadarChart SubRadarChart TypewriterEffect ZQText
    ZQText.HrefClickEvent ZoltText TextPro InlineText ZoltNoDrawGraphic ZoltSpriteAtlas
    DynamicLoopVerticalScrollRect JoyStickPad JoyStickMoveEvent MoviePlayer StencilValueSwitch
    MaterialStencilManage TownMgr.Instance TownMgr.TownMapInfo TownMoveMgr TownNpcMgr TownUnit TownUnitType
    UnitBase TownItemUtil.Instance TownItemRes TownTaskUtil.Instance RWXuanShangRes RWXuanShangUtil.Instance
    MoveTask MoveTask.MoveTaskSate MainPreInit MainApp GameManage LuaManage UtilForLua GameAppConfig
    GameAppConfigData GameConfigMgr GameSetting.Instance GameSetting.FangYanType LocalizeManage
    LocalArchive.Instance PublishType OSInfo NotchinScreenInfo DebugHelper LogReportEnum GameCheat
    ZoltProfiler GameTimer TimerUti TimerFomatType HttpClient.Instance HttpRequest DesEncrpty
    WifiInfo.Instance WifiInfo.NetworkType WifiInfo.WifiInfoEvent WifiInfo.WifiInfoArgs BatteryInfo.Instance
    BatteryInfo.BatteryInfoArgs BatteryInfo.BatteryColor BatteryInfo.BatteryInfoEvent
    GeFModAudioManager.Instance GeFModAudioManager.PlaySoundData GeFModAudioManager.BankLoadRecord GeSoundID
    VuskMgr OvraMgr.Instance E_OVRA_LOGTYPE OvraNewbieMap5v5 OvraNewbieMap5v5Data OvraNewbieMap5v5Phase
    XiaoJiInput.Instance ZoltPlugin ZQSDKHandler ZQSDKHelper ZQSDKHelper.ZQSDKPayInfo
    ZQSDKHelper.ZQSDKShareContent ZQSDKHelper.ZQSDKShareType ZQSDKHelper.ZQSDKSharePlatform
    ZQSDKHelper.ZQSDKConst ZQSDKHelper.ZQSDKAdInfo ZQSDKHelper.ZQParam ZQSDKHelper.ZQArrayParam
    ZQSDKHelper.ZQJsonParam ZQSDKHelper.IZQSDKVantorCallback LanguageString LanguageString.Parser
    LanguageString.ParserResult TableMgr TableMgr.ColorEffectInfo TableMgr.MapBGMInfo PrepareTable
    E_SKILLTABLE_DATACONTENTA QEngine.EventManager QEngine.EventData QEngine.EventTriggerListener
    QEngine.GameResource QEngine.FeFile QEngine.ConfigLoadParameter QEngine.EngineLoadData QEngine.LoadExist
    QEngine.FeActorManager QEngine.ActorType QEngine.FeGamera QEngine.ObjectPoolManager QEngine.EffectConfig
    QEngine.proFile Util BitOpr ZoltList Q7Debug DLogType EnumEx ListEx StringEx ObjectEx AnimEx ColorEx
    GameObjectEx RectTransformEx TransformEx VantorObjectEx VectorEx IEnumeratorHolder Coroutine_Runner
    RaceRackTableMgr.Get() HeroMasterRewardTableMgr.Get()
    Node Component RectTransform Scenes Vector2 Vector3 Vector4 Quaternion Color Ray Bounds Rect Random Clock Host
    Device.thisDevice RenderQuality.renderQuality Input Key PointerButton Gamepad.Instance Settings.GetText Files
    TextAsset Wait RoutineRunner Camera Renderer MeshRenderer SkinnedMeshRenderer SpriteRenderer LineRenderer
    TrailRenderer ParticleRenderer Material Shader Texture Texture.WritePng Font AnimationClip Animator Animation
    ParticleSystem WebRequest EngineLog LogType Canvas CanvasGroup CanvasScaler Raycaster Mask Graphic Image RawImage
    Text Shadow Outline Button Toggle ToggleGroup Slider ScrollBar ScrollView DropDown InputField
    HorizontalLayoutGroup VerticalLayoutGroup GridLayoutGroup LayoutElement SizeFitter EventSystem PointerEvent Tween
    TweenAnimation RecycledList List Dictionary UIEvent
)";

TEST(ScriptBorder, ScriptsReachEveryExportedClass)
{
    RunningClient client;
    ASSERT_TRUE(client.Start());
    client.RunScript("exported = [[" + std::string(kExported) + "]]" + R"(
        missing = ""
        for path in exported:gmatch("%S+") do
            local isFound, value = pcall(load("return " .. path))
            if not isFound or value == nil then missing = missing .. " " .. path end
        end)");
    EXPECT_EQ(LuaManage::Instance().mkLuaEnv().Get<std::string>("missing"), "");
}

TEST(ScriptBorder, TheSamplesReplaceNothingOfTheClient)
{
    RunningClient client;
    host::Files::Write(host::Files::persistent + "/LuaProj/Logic/Start.lua.txt",
                       "bound = {} for name, value in pairs(_G) do bound[name] = value end " +
                           host::Files::Read("content/Resources/LuaProj/Logic/Start.lua.txt"));
    ASSERT_TRUE(client.Start());
    client.RunScript(R"(
        replaced = ""
        for name, value in pairs(bound) do
            if _G[name] ~= value then replaced = replaced .. " " .. name end
        end)");
    EXPECT_EQ(LuaManage::Instance().mkLuaEnv().Get<std::string>("replaced"), "");
}

/// Each must hold in a match.
constexpr std::string_view kCalls[] = {
    "not skills:UpdateBuyItemTime(0, 0, 0) and not sub:UpdateBuyItemTime()",
    "#sub.SkillButtonFrequentClickArray == 16 and #sub.ItemButtonFrequentClickArray == 16",
    "not sub:UpdateFrequentClickEnterCd(sub.SkillButtonFrequentClickArray[0])",
    "view._cancelSkillImage.node == view.CancelArea.node and view._itemCancelChangePositionBtn",
    "view.SpellToSelfArea and view.ItemChangePositionArea and view.ItemCancelChangePositionArea",
    "sub.SwapButtonArray.Count == 8 and sub.SwapButtonArray[7] == nil",
    "not button.UiSkillButtonView:PlayAddPointSuccessEffect() and not button:IsSkillForbid(true)",
    "button:IsManaEnough(0) and button:IsMoneyEnough() and not button:IsDeath() and not "
    "button:CanOperator(false)",
    "not button.UiSkillButtonBaseView:PlayCDOverEffect('UI_jinengzhunbei', 1)",
    "button.UiSkillButtonBaseView.SkillButtonObj == button.node",
    "race.FormulaInfo.HERO_MAX_LEVEL == 50 and race.SwapTipSettingStringKey == "
    "'Race_SwapTipSettingStringKey'",
    "sub:GetSkillButton(0).UiSkillButtonBaseView.IconRectTransform.node.name == 'Button'",
    "sub:GetSkillButton(0):GetUiSkillButtonBaseView():IsCDMaskRun() == false",
    "not sub:UpdateSkillButton(event) and not sub:UpdateItemForbid(event) and event.EventParams.IntParam1 == "
    "3",
    "not race:IsPeachForrestMap() and race:IsOperatteModeJoyStick() ~= nil and not "
    "race:SetUseLogciTargetFaceTime(0) and BeQuestStatus.BQS_CANNT_FINISH == 2",
    "not global:SetRaceIport('77') and global:GetRaceIport() == '77'",
    "not hub.UnitInterface:RecvShareData(BeShareUIWindowData())",
    "map.kWidth == 476 and UIMinimap.kHeight == 476",
    "not map:AddMonsterFlag(camp) and not map:ShowMonsterFlag(MonsterPointConfig(), true)",
    "not map:OnPointerDown_MapImage(press) and not map:OnMapImageDrag(press) and not "
    "map:OnPointerUp_MapImage(press)",
    "not map:OnClick_MapImage(map.gameObject, press) and not map:SetCameraFocus(press) and not "
    "map:SetCameraFocus(1, 2)",
    "select('#', map:ScreenToMapPoint(Vector2(1, 2), nil)) == 2",
    "select('#', map:ScreenToMapPoint(view.CancelArea, Vector2(1, 2), nil)) == 2",
    "not GeMapItemMgr.Instance:AddMapItem(item) and GeMapItemMgr.Instance:GetMapPickItemsAround(1e6, "
    "false)[77]",
    "item.m_AbsoluteID == 1 and item.iActor == 0 and item.iShowGroup == -1",
    "not skills.learnSkillList:Add('3') and skills.learnSkillList[skills.learnSkillList.Count - 1] == '3'",
    "(function(window) window:Init(Node.Create('Own')) window:Show() return window.gameObject.isActive "
    "end)(UIBase())",
    "UtilForLua.DefaultLevel == 1 and TownItemUtil.GetSingle() == TownItemUtil.Instance",
    "WifiInfo.WifiInfoArgs().PingValue == 0 and BatteryInfo.BatteryInfoArgs().BatteryLevel == 0",
    "not LuaManage.Instance:HandleLog('text', 'at LuaException', LogType.Exception)",
    "QEngine.FeFile.GetInstance():OpenConfigFile('GameAppConfig', 'x').strBundleName == 'x'",
    "(function(table) TownItemUtil.Instance:SetStrengthenPropertyResult(table, '3|4', 1.5) return table[3] "
    "end)({}) == 1.5",
    "not hub:ShowRaceShopUI() and UIManager.Instance:GetRaceUI('UIShopPanel'):IsVisible()",
    "not hub:OpenRaceHeroFightPropertyUI() and "
    "UIManager.Instance:GetRaceUI('UIRaceHeroPropertyPanel'):IsVisible()",
};

TEST(ScriptBorder, ScriptsCallWhatTheyArePromised)
{
    RunningMatch match;
    ASSERT_TRUE(match.Begin()) << match.Errors();
    match.RunScript(R"(
        skills, map = UIManager.Instance:GetRaceUI("UISkillPanel"), UIManager.Instance:GetRaceUI("UIMinimap")
        hub, view = UIManager.Instance:GetRaceUI("UIWidgetPanel"), skills.UISkillPanelView
        sub, event, press = view.UISkillSubPanel, UIEvent(), PointerEvent()
        event.IntParam, event.IntParam1 = 0, 3
        button = sub:GetSkillButton(0)
        race, global = GeDataMgr.Instance.Race, GeDataMgr.Instance.Global
        camp = race.FormulaInfo:GetMonsterPointConfigs()[0]
        item = GeMapItemData()
        item:Init()
        item.iLogicID, item.fPosX, item.fPosY = 77, 3000, 3000
        item.kItemTable = ItemTableMgr.Get():GetItemTable(Util.String2ID("I501")))");
    std::string failed;
    for (const std::string_view call : kCalls) {
        try {
            match.RunScript("assert(" + std::string(call) + ")");
        } catch (const ScriptError& error) {
            failed += std::string(call) + ": " + error.what() + "\n";
        }
    }
    EXPECT_EQ(failed, "");
}

TEST(ScriptBorder, NoNumberIsTooLarge)
{
    RunningMatch match;
    ASSERT_TRUE(match.Begin()) << match.Errors();
    const_cast<UnitTable&>(RunningMatch::Hero().Row()).fCollision = 1e30f;
    match.RunScript(R"(
        local most, least = 0x7FFFFFFF, -0x80000000
        local hero = GeDataMgr.Instance.Race:GetSelfUnit()
        for _, time in ipairs({most, least}) do
            hero:SetDeathEndTime(time)
            hero:SetUnitColor(0xFF0000FF, time, 500, 1)
        end
        local units = GeUnitMgr.Instance.AllUnits
        for i = 0, units.Count - 1 do units[i]:SetLogicUpdateDeltaTime(most) end

        local line = Node.Create('Line'):AddComponent('LineRenderer')
        line.positions = {Vector3(1e30, 0, 0), Vector3(-1e30, 0, 0)}
        Texture(4, 4):Copy(Texture(4, 4), least, most, most, most, most, least)

        EngineLog.SetFilter(9)
        EngineLog.Write(9, 'of no known type')
        EngineLog.SetFilter(LogType.Log))");
    match.RunFrames(30);
    EXPECT_EQ(match.Errors(), "");
}

TEST(ScriptBorder, TheSamplesDefineEveryFunctionThatMustExist)
{
    RunningClient client;
    ASSERT_TRUE(client.Start());
    client.RunScript("declared = [==[" + host::Files::Read("src/script/CallLuaFunctions.h") + "]==]" + R"lua(
        undefined = {}
        for name in declared:gmatch('inline %a+Fn<.-{%s*"([^"]+)"') do
            if not _G[name] then table.insert(undefined, name) end
        end
        table.sort(undefined)
        undefined = table.concat(undefined, " "))lua");
    EXPECT_EQ(LuaManage::Instance().mkLuaEnv().Get<std::string>("undefined"), "");
}

} // namespace
} // namespace zolt
