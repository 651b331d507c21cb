// The two halves of the border: what scripts find in the client, and what the client finds in the samples.

#include "host/store/Files.h"
#include "tests/support/RunningClient.h"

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
)";

constexpr std::string_view kNeverCalled =
    "AddPlayerAppearCallback CollectProfilerData OnSendBuyItemID Ovra_SendRaceBtnCount SendUnitDirectMove";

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

TEST(ScriptBorder, TheSamplesDefineEveryFunctionThatTheClientCalls)
{
    RunningClient client;
    ASSERT_TRUE(client.Start());
    client.RunScript("declared = [==[" + host::Files::Read("src/script/CallLuaFunctions.h") + "]==]" + R"lua(
        undefined = {}
        for name in declared:gmatch('{%s*"([^"]+)"') do
            if not _G[name] then table.insert(undefined, name) end
        end
        table.sort(undefined)
        undefined = table.concat(undefined, " "))lua");
    EXPECT_EQ(LuaManage::Instance().mkLuaEnv().Get<std::string>("undefined"), kNeverCalled);
}

} // namespace
} // namespace zolt
