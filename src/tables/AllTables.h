#pragma once

namespace zolt {

/// When a table is loaded.
enum class LoadStage
{
    StartOver,   // at once, before anything else
    StartUp,     // one after the other, while the login screen shows the progress
    LowPriority, // when the scripts ask for them, or before a recorded match is played back
    OnDemand     // one at a time, when scripts ask for them
};

} // namespace zolt

/// All tables in the order of loading, each with its name, row class and stage. A table's files have the
/// table's name. AGAIN names a table that is loaded a second time in its stage.
#define ALL_TABLES(T, AGAIN)                                                                                 \
    T(Unit, UnitTable, StartOver)                                                                            \
    T(Skill, SkillTable, StartOver)                                                                          \
    T(ModelRes, ModelResTable, StartOver)                                                                    \
    T(HeroSkinConfig, HeroSkinConfigTable, StartOver)                                                        \
    T(Language, LanguageTable, StartUp)                                                                      \
    T(LanguageProgram, LanguageTable, StartUp)                                                               \
    T(RaceRack, RaceRackTable, StartUp)                                                                      \
    T(Areaconfig, AreaconfigTable, StartUp)                                                                  \
    T(Voice, VoiceTable, StartUp)                                                                            \
    T(TownItem, TownItemTable, StartUp)                                                                      \
    T(MapInfo, MapInfoTable, StartUp)                                                                        \
    T(WorldConfig, WorldConfigTable, StartUp)                                                                \
    T(GuanQiaRecommend, GuanQiaRecommendTable, StartUp)                                                      \
    T(Recharge, RechargeTable, StartUp)                                                                      \
    T(GoodsInfo, GoodsInfoTable, StartUp)                                                                    \
    T(CorpRack, CorpRackTable, StartUp)                                                                      \
    T(TaskMain, TaskMainTable, StartUp)                                                                      \
    T(CarnivalTask, CarnivalTaskTable, StartUp)                                                              \
    T(CameraShake, CameraShakeTable, StartUp)                                                                \
    T(ACSystemPre, ACSystemPreTable, StartUp)                                                                \
    T(Question, QuestionTable, StartUp)                                                                      \
    T(HeroGroupDialog, HeroGroupDialogTable, StartUp)                                                        \
    T(WorldBoss, WorldBossTable, StartUp)                                                                    \
    T(Prepare, PrepareTable, StartUp)                                                                        \
    T(FashionEffect, FashionEffectTable, StartUp)                                                            \
    T(PseudoChance, PseudoChanceTable, StartUp)                                                              \
    T(ZhengZhanInfo, ZhengZhanInfoTable, StartUp)                                                            \
    T(GoodsAddInfo, GoodsAddInfoTable, StartUp)                                                              \
    T(Vip, VipTable, StartUp)                                                                                \
    T(HeroMasterReward, HeroMasterRewardTable, StartUp)                                                      \
    T(ItemWay, ItemWayTable, StartUp)                                                                        \
    T(TimeShopMarket, TimeShopMarketTable, StartUp)                                                          \
    T(Rack, RackTable, StartUp)                                                                              \
    T(Questionnaire, QuestionnaireTable, StartUp)                                                            \
    T(ManorCity, ManorCityTable, StartUp)                                                                    \
    T(MapActivityTask, MapActivityTaskTable, StartUp)                                                        \
    T(TownSpItemLevel, TownSpItemLevelTable, StartUp)                                                        \
    T(AnniversaryChance, AnniversaryChanceTable, StartUp)                                                    \
    T(Infinite, InfiniteTable, StartUp)                                                                      \
    T(SysBuff, SysBuffTable, StartUp)                                                                        \
    T(LittleHelper, LittleHelperTable, StartUp)                                                              \
    T(TaskFriend, TaskFriendTable, StartUp)                                                                  \
    T(BookExchange, BookExchangeTable, StartUp)                                                              \
    T(HonorTitle, HonorTitleTable, StartUp)                                                                  \
    T(MapActivityDate, MapActivityDateTable, StartUp)                                                        \
    T(SevenLogin, SevenLoginTable, StartUp)                                                                  \
    T(RWXuanShang, RWXuanShangTable, StartUp)                                                                \
    T(TownTaskInfo, TownTaskInfoTable, StartUp)                                                              \
    T(DamageBonus, DamageBonusTable, StartUp)                                                                \
    T(SkinEffect, SkinEffectTable, StartUp)                                                                  \
    T(TargetSelection, TargetSelectionTable, StartUp)                                                        \
    T(ItemCompose, ItemComposeTable, StartUp)                                                                \
    T(ItemStrengthen, ItemStrengthenTable, StartUp)                                                          \
    T(MaterialCompose, MaterialComposeTable, StartUp)                                                        \
    T(TigerShaped, TigerShapedTable, StartUp)                                                                \
    T(Suiting, SuitingTable, StartUp)                                                                        \
    T(ComposeLine, ComposeLineTable, StartUp)                                                                \
    AGAIN(SevenLogin, SevenLoginTable, StartUp)                                                              \
    T(ClientTextRace, ClientTextRaceTable, StartUp)                                                          \
    T(Proficiency, ProficiencyTable, StartUp)                                                                \
    T(UIShowRule, UIShowRuleTable, StartUp)                                                                  \
    T(TaskExchange, TaskExchangeTable, StartUp)                                                              \
    T(LeagueRank, LeagueRankTable, StartUp)                                                                  \
    T(Addtional, AddtionalTable, StartUp)                                                                    \
    T(UnitGuanQia, UnitTable, StartUp)                                                                       \
    T(Manual, ManualTable, StartUp)                                                                          \
    T(SkillSkin, SkillTable, StartUp)                                                                        \
    T(Buffer, BufferTable, StartUp)                                                                          \
    T(Item, ItemTable, StartUp)                                                                              \
    T(AI, AITable, StartUp)                                                                                  \
    T(MaterialSplit, MaterialSplitTable, StartUp)                                                            \
    T(Racehelp, RacehelpTable, StartUp)                                                                      \
    T(DayTask, DayTaskTable, StartUp)                                                                        \
    T(LoopTask, LoopTaskTable, StartUp)                                                                      \
    T(TaskInfo, TaskInfoTable, StartUp)                                                                      \
    T(TaskRecom, TaskRecomTable, StartUp)                                                                    \
    T(TaskMap, TaskMapTable, StartUp)                                                                        \
    T(TaskNewbie, TaskNewbieTable, StartUp)                                                                  \
    T(TownBuffer, TownBufferTable, StartUp)                                                                  \
    T(GameTeach, GameTeachTable, StartUp)                                                                    \
    T(PetHelp, PetHelpTable, StartUp)                                                                        \
    T(RaceRobot, RaceRobotTable, StartUp)                                                                    \
    T(RaceShopData, RaceShopDataTable, StartUp)                                                              \
    T(TouchingDialogue, TouchingDialogueTable, StartUp)                                                      \
    T(MissionInfo, MissionInfoTable, StartUp)                                                                \
    T(ACSystem, ACSystemTable, StartUp)                                                                      \
    T(ACBoss, ACBossTable, StartUp)                                                                          \
    T(ACHelper, ACHelperTable, StartUp)                                                                      \
    T(NameLib, NameLibTable, StartUp)                                                                        \
    T(RaceMissionChance, RaceMissionChanceTable, StartUp)                                                    \
    T(TownNpc, TownNpcTable, StartUp)                                                                        \
    T(RaceMapFrequency, RaceMapFrequencyTable, StartUp)                                                      \
    T(Pet, PetTable, StartUp)                                                                                \
    T(PetWash, PetWashTable, StartUp)                                                                        \
    T(GuanQiaWeekTheme, GuanQiaWeekThemeTable, StartUp)                                                      \
    T(GuanQiaWeekEndless, GuanQiaWeekEndlessTable, StartUp)                                                  \
    T(MazeCard, MazeCardTable, StartUp)                                                                      \
    T(RandomSkill, RandomSkillTable, StartUp)                                                                \
    T(chance, chanceTable, LowPriority)                                                                      \
    T(SkillFun, SkillTable, LowPriority)                                                                     \
    T(SkillEquip, SkillTable, LowPriority)                                                                   \
    T(SkillGuanQia, SkillTable, LowPriority)                                                                 \
    T(SkillImba, SkillTable, LowPriority)                                                                    \
    T(SkillZhanChang, SkillTable, LowPriority)                                                               \
    T(Achievement, AchievementTable, OnDemand)                                                               \
    T(Card, CardTable, OnDemand)                                                                             \
    T(FunctionOpen, FunctionOpenTable, OnDemand)                                                             \
    T(GameAppRegion, GameAppRegionTable, OnDemand)                                                           \
    T(Guide, GuideTable, OnDemand)                                                                           \
    T(Indexoffer, IndexofferTable, OnDemand)                                                                 \
    T(RenJi, RenJiTable, OnDemand)                                                                           \
    T(RenJiActions, RenJiActionsTable, OnDemand)                                                             \
    T(RenJiConditions, RenJiConditionsTable, OnDemand)                                                       \
    T(RenJiCustomData, RenJiCustomDataTable, OnDemand)                                                       \
    T(StarWheel, StarWheelTable, OnDemand)                                                                   \
    T(StateConfig, StateConfigTable, OnDemand)
