#pragma once

/// The values of the match's data that are all stored and read in the same way, each listed once. The lists
/// define functions of GeRaceData, and what scripts see of them. The code behind the columns of a value runs
/// in its setter after the value was stored; it may use `seat`, `value` and `changed`.
///
/// Which seats a number can refer to:
///     InRange          seats 0 to 19; others are ignored, and read as the fallback
///     Exact            seats 0 to 19; others throw
///     OrLocal          the same, and -1 is the seat of the local player
///     OrLocalInRange   -1 is the seat of the local player; others are ignored

/// V(type, setter, getter, field, ...)
#define RACE_VALUES(V)                                                                                       \
    V(bool, SetRaceOver, GetRaceOver, m_raceOver)                                                            \
    V(bool, SetWatch, IsWatching, m_isWatching)                                                              \
    V(int, SetRaceBeginFlag, GetRaceBeginFlag, m_raceBeginFlag)                                              \
    V(bool, SetIsNight, IsNight, m_isNight, Raise(events::SetIsNight, value);)                               \
    V(bool, SetRankResult, GetRankResult, m_rankResult)                                                      \
    V(int, SetEngineLevel, GetEngineLevel, m_engineLevel)                                                    \
    V(int, SetLocalPlayerLogicID, GetLocalPlayerLogicID, m_localLogicID, TakeCarryFlags();)                  \
    V(int, SetFocusPlayerID, GetFocusPlayerID, m_focusPlayerID)                                              \
    V(float, SetSelfShowFowPosX, GetSelfShowFowPosX, m_selfFowPosX)                                          \
    V(float, SetSelfShowFowPosY, GetSelfShowFowPosY, m_selfFowPosY)                                          \
    V(int, SetSelfHP, GetSelfHP, m_selfHP,                                                                   \
      if (changed) Raise(events::UI_Self_HP_Change, {.IntParam = value});)                                   \
    V(int, SetSelfMP, GetSelfMP, m_selfMP, if (changed) SendSelfMpChangedEvent();)                           \
    V(int, SetSelfExp, GetSelfExp, m_selfExp)                                                                \
    V(int, SetHeroLastDeathTime, GetHeroLastDeathTime, m_lastHeroDeathTime)                                  \
    V(double, SetUseLogciTargetFaceTime, GetUseLogicTargetFaceTime, m_useLogicTargetFaceTime)                \
    V(int, SetXuLi, GetXuLiSkillTypeID, m_xuLiSkillTypeID)                                                   \
    V(int, SetXuLiStartTime, GetXuLiStartTime, m_xuLiStartTime)                                              \
    V(bool, SetFirstTowerKilled, IsFirstTowerKilled, m_firstTowerKilled)                                     \
    V(int, SetCampCKill, GetCampCKill, m_campCKill)                                                          \
    V(int, SetCampDKill, GetCampDKill, m_campDKill)                                                          \
    V(bool, SetLockCamera, IsCameraLock, m_cameraLock)                                                       \
    V(bool, SetFixedCancelSkill, GetFixedCancelSkill, m_fixedCancelSkill)                                    \
    V(int, SetAutoSkillMode, IsAutoSkill, m_isAutoSkill)                                                     \
    V(int, SetAutoAddSkill, GetAutoAddSkill, m_autoAddSkill)                                                 \
    V(bool, SetAttackDoubleStickMode, GetAttackDoubleStickMode, m_attackDoubleStick)                         \
    V(bool, SetJoyStickModeDouble, IsJoyStickModeDouble, m_joyStickModeDouble)                               \
    V(bool, SetOperateModeJoyStick, IsOperatteModeJoyStick, m_operatorModeJoyStick)                          \
    V(bool, SetShowDamageTips, IsShowDamageTips, m_showDamageTips)                                           \
    V(float, SetUIAngleOffset, GetUIAngleOffset, m_uiAngleOffset)                                            \
    V(bool, SetRangeCastStopMove, IsRangeCastStopMove, m_rangeCastStopMove)                                  \
    V(int, SetRangeCast, IsRangeCast, m_rangeCast)                                                           \
    V(bool, SetLastRaceContinue, GetLastRaceContinue, m_lastRaceContinue)                                    \
    V(bool, SetIsQuickReconRace, GetIsQuickReconRace, m_isQuickReconnect,                                    \
      Raise(events::IsQuickReconRace, value);)                                                               \
    V(bool, SetIsReLinkEnterRace, IsReLinkEnterRace, m_isReLinkEnterRace)

/// V(type, setter, whom, getter, whom, fallback, field, ...)
#define SEAT_VALUES(V)                                                                                       \
    V(int, SetPlayerCamp, InRange, GetPlayerCamp, InRange, 0, iCamp)                                         \
    V(int, SetRacePlayerSeatFlag, InRange, GetRacePlayerSeatFlag, Exact, 0, iSeatFlag)                       \
    V(float, SetGameHealth, InRange, GetGameHealth, OrLocal, 0, fGameHeath)                                  \
    V(int, SetRacePlayerEquipScore, InRange, GetRacePlayerEquipScore, InRange, 0, m_iEquipScore)             \
    V(int, SetVipLevel, InRange, GetVipLevel, OrLocalInRange, 0, m_VipLevel)                                 \
    V(uint32_t, SetPlayerSkin, InRange, GetPlayerSkin, OrLocalInRange, 0, m_iSkinID)                         \
    V(uint32_t, SetUnlockSkin, InRange, GetUnlockSkin, OrLocal, 0, m_dwUnlockSkin)                           \
    V(int, SetShowLvl, Exact, GetShowLvl, Exact, 0, m_iShowLvl)                                              \
    V(bool, SetMonthCard, Exact, HasMonthCard, Exact, false, m_bMonthCard)                                   \
    V(int, SetAreaID, InRange, GetAreaID, InRange, -1, m_iAreaID)                                            \
    V(uint32_t, SetRacePlayerHeroState, InRange, GetRacePlayerHeroState, InRange, 0, m_iHeroState)           \
    V(uint32_t, SetRacePlayerHeroMasterPoint, InRange, GetRacePlayerHeroMasterPoint, InRange, 0,             \
      m_uiHeroMasterPoint)                                                                                   \
    V(uint8_t, SetRacePlayerManorWarWinNum, InRange, GetRacePlayerManorWarWinNum, InRange, 0,                \
      m_byManorWarWinNum)                                                                                    \
    V(int, SetControlType, OrLocal, GetControlType, OrLocal, 0, iControlType)                                \
    V(int, SetCurrentControlHero, Exact, GetCurrentControlHero, OrLocal, 0, m_iCurrentControlHero)           \
    V(int, SetControlHeroLevel, Exact, GetControlHeroLevel, OrLocal, 0, m_iControlHeroLevel,                 \
      if (IsLocalSeat(seat) && GetSelfUnit()) SetSkillPoint(seat);)                                          \
    V(int, SetPetID, Exact, GetPetID, OrLocal, 0, m_iPetID,                                                  \
      if (changed && IsLocalSeat(seat)) Raise(events::SetShopPetID, value);)                                 \
                                                                                                             \
    V(int, SetAttackingUnitID, InRange, GetAttackingUnitID, OrLocalInRange, 0, iAttackingUnitID,             \
      if (value != 0 && IsLocalSeat(seat)) Raise(events::OnSetAttackingUnitID, value);)                      \
    V(float, SetMaxDamage, InRange, GetMaxDamage, InRange, 0, fMaxDamage,                                    \
      Raise(events::UpdateMaxDamageEvent, seat, value);                                                      \
      if (IsWatchedSeat(seat)) SendDamagetChangeEvent(seat);)                                                \
    V(float, SetAddDamage, InRange, GetAddDamage, InRange, 0, fAddDamage,                                    \
      if (IsWatchedSeat(seat)) SendDamagetChangeEvent(seat);)                                                \
    V(int, SetAttackCd, InRange, GetAttackCd, InRange, 0, iAttackCd)                                         \
    V(float, SetPlayerMagicNum, Exact, GetPlayerMagicNum, OrLocal, 0, m_fMagicNum,                           \
      Raise(events::UpdateMagicNumEvent, seat, value);)                                                      \
    V(float, SetPlayerSkillDamagePer, Exact, GetPlayerSkillDamagePer, OrLocal, 0, m_fSkillDamagePer)         \
    V(float, SetPlayerMissRate, Exact, GetPlayerMissRate, OrLocal, 0, m_fMissRate)                           \
    V(float, SetPlayerArmorPass, Exact, GetPlayerArmorPass, OrLocal, 0, m_fArmorPass)                        \
    V(float, SetPlayerMagicPass, Exact, GetPlayerMagicPass, OrLocal, 0, m_fMagicPass,                        \
      Raise(events::UpdateMagicArmorEvent, seat);)                                                           \
    V(float, SetPlayerArmor, Exact, GetPlayerArmor, OrLocal, 0, m_fArmor,                                    \
      if (IsWatchedSeat(seat)) Raise(events::UI_Watch_Middle_All_Panel_Update_Armor, seat);                  \
      Raise(events::UpdateArmorEvent, seat, value);)                                                         \
    V(float, SetPlayerMagicArmor, Exact, GetPlayerMagicArmor, OrLocal, 0, m_fMagicArmor,                     \
      Raise(events::UpdateMagicArmorEvent, seat);)                                                           \
    V(float, SetPlayerPhysicCritical, Exact, GetPlayerPhysicCritical, OrLocal, 0, fPhysicCritical)           \
    V(float, SetPlayerMagicCritical, Exact, GetPlayerMagicCritical, OrLocal, 0, fMagicCritical)              \
    V(float, SetPlayerMagicBlood, Exact, GetPlayerMagicBlood, OrLocal, 0, fMagicBlood)                       \
    V(float, SetPlayerMagicCost, Exact, GetPlayerMagicCost, OrLocal, 0, fMagicCost)                          \
    V(float, SetPlayerSkillCD, Exact, GetPlayerSkillCD, OrLocal, 0, fSkillCD)                                \
    V(float, SetPlayerBaseStr, InRange, GetPlayerBaseStr, InRange, 0, fBaseStr,                              \
      if (IsWatchedSeat(seat)) SendStrEvent(seat);)                                                          \
    V(float, SetPlayerAddStr, InRange, GetPlayerAddStr, InRange, 0, fAddStr,                                 \
      if (IsWatchedSeat(seat)) SendStrEvent(seat);)                                                          \
    V(float, SetPlayerBaseAgi, InRange, GetPlayerBaseAgi, InRange, 0, fBaseAgi,                              \
      if (IsWatchedSeat(seat)) SendAgiEvent(seat);)                                                          \
    V(float, SetPlayerAddAgi, InRange, GetPlayerAddAgi, InRange, 0, fAddAgi,                                 \
      if (IsWatchedSeat(seat)) SendAgiEvent(seat);)                                                          \
    V(float, SetPlayerBaseInt, InRange, GetPlayerBaseInt, InRange, 0, fBaseInt,                              \
      if (IsWatchedSeat(seat)) SendIntEvent(seat);)                                                          \
    V(float, SetPlayerAddInt, InRange, GetPlayerAddInt, InRange, 0, fAddInt,                                 \
      if (IsWatchedSeat(seat)) SendIntEvent(seat);)                                                          \
    V(int, SetPlayerMaxHp, InRange, GetPlayerMaxHp, InRange, 0, iMaxHp,                                      \
      Raise(events::UpdateMaxHpEvent, seat, value);)                                                         \
    V(int, SetPlayerMaxMp, InRange, GetPlayerMaxMp, InRange, 0, iMaxMp)                                      \
    V(int, SetPlayerCurrentHp, InRange, GetPlayerCurrentHp, InRange, 0, iCurrentHp, TellHp(seat, value);)    \
    V(int, SetPlayerCurrentMp, InRange, GetPlayerCurrentMp, InRange, 0, iCurrentMp, TellMp(seat, value);)    \
                                                                                                             \
    V(int, SetPlayerMoney, InRange, GetPlayerMoney, OrLocal, 0, iGold,                                       \
      if (changed && IsLocalSeat(seat)) Raise(events::SetPlayerSelfGold, value);)                            \
    V(int, SetPlayerAllMoney, InRange, GetPlayerAllMoney, OrLocal, 0, iAllGold,                              \
      Raise(events::UI_UpdateGoldInfoEvent, seat);)                                                          \
    V(int, SetPlayerAllGold, InRange, GetPlayerAllGold, InRange, 0, iAllGold)                                \
    V(int, SetPlayerKillNum, InRange, GetPlayerKillNum, Exact, 0, iKill,                                     \
      TellScore(events::SetHeroKillNum, seat, value);)                                                       \
    V(int, SetPlayerDeathNum, InRange, GetPlayerDeathNum, Exact, 0, iDeath,                                  \
      TellScore(events::SetHeroDeathNum, seat, value);)                                                      \
    V(int, SetPlayerAssistNum, InRange, GetPlayerAssistNum, OrLocal, 0, iAssist,                             \
      TellScore(events::SetHeroAssistNum, seat, value);)                                                     \
    V(int, SetPlayerZBNums, InRange, GetPlayerZBNums, Exact, 0, iZBNums, Raise(events::UpdateZBFB, seat);)   \
    V(int, SetPlayerFBNums, InRange, GetPlayerFBNums, Exact, 0, iFBNums, Raise(events::UpdateZBFB, seat);)   \
    V(int, SetPlayerMissionRate, InRange, GetPlayerMissionRate, InRange, 0, m_iMissionRate)                  \
    V(int, SetPlayerAllCure, InRange, GetPlayerAllCure, InRange, 0, m_iAllCure)                              \
    V(int, SetPlayerAllBeDamage, InRange, GetPlayerAllBeDamage, InRange, 0, m_iAllBeDamage)                  \
    V(int, SetPlayerAllDamage, InRange, GetPlayerAllDamage, InRange, 0, m_iAllDamage)                        \
    V(int, SetPlayerKillBoss, InRange, GetPlayerKillBoss, InRange, 0, m_iKillBossNum)                        \
    V(int, SetPlayerMVPScore, InRange, GetPlayerMVPScore, InRange, 0, m_iMVPValue,                           \
      Raise(events::UpdatePlayerMVPScore, seat);)                                                            \
    V(int, SetPlayerTalentSkillTypeID, InRange, GetPlayerTalentSkillTypeID, InRange, -1,                     \
      m_iTalentSkillTypeID,                                                                                  \
      if (changed && value > 0)                                                                              \
          RaiseDelayed(events::UI_UpdateRecommentEvent, {.IntParam = seat, .IntParam1 = value});)            \
    V(int, SetPlayerDeathCDTime, InRange, GetPlayerDeathCDTime, InRange, 0, iDeathCDTime)                    \
    V(int, SetLocalPlayReliveBuyCDTime, Exact, GetLocalPlayReliveBuyCDTime, Exact, 0, iReliveBuyCDTime)      \
    V(int, SetPlayerDeathBeginTime, InRange, GetPlayerDeathBeginTime, Exact, 0, iDeathBeginTime,             \
      if (MatchUnit* hero = HeroOf(seat)) hero->SetDeathBeginTime(value);)                                   \
    V(int, SetPlayerDeathEndTime, Exact, GetPlayerDeathEndTime, Exact, 0, iDeathEndTime,                     \
      TellDeathEndTime(seat, value);)

/// A value of a skill slot. V(type, setter, getter, field, ...)
#define SKILL_VALUES(V)                                                                                      \
    V(int, SetSkillIDAt, GetSkillIDAt, m_iSkillId, OnSkillSet(seat, value, slot);)                           \
    V(int, SetSkillLevelAt, GetSkillLevelAt, m_iSkillLevel, SendSkillLevelChangeEvent(seat, value, slot);)   \
    V(int, SetSkillEnterCDTime, GetSkillEnterCDTime, m_iSkillEnterCdTime, SendSkillCDTimeEvent(seat, slot);  \
      TellBigSkill(events::HeroBigSkillAllTimeEnter, seat, slot);)                                           \
    V(int, SetSkillAllCDTime, GetSkillAllCDTime, m_iSkillAllCdTime,                                          \
      TellBigSkill(events::HeroBigSkillAllTimeUpdate, seat, slot);                                           \
      SendSkillCDTimeEvent(seat, slot);)                                                                     \
    V(int, SetSkillPileCDTime, GetSkillPileCDTime, m_iSkillPileCDTime)                                       \
    V(int, SetSkillManaSpend, GetSkillManaSpend, m_iSkillMana)                                               \
    V(int, SetSkillCountAt, GetSkillCountAt, m_iSkillCount, SendSkillCountChangedEvent(seat, value, slot);)  \
    V(int, SetSkillMaxPileNumAt, GetSkillMaxPileNumAt, m_iSkillMaxPileNum)                                   \
    V(int, SetSpellDistance, GetSpellDistance, m_iSpellDistance)                                             \
    V(int, SetEffectScope, GetEffectScope, m_iEffectScope)                                                   \
    V(int, SetXuLiMaxTime, GetXuLiMaxTime, m_iSkillXuLiMaxTime)                                              \
    V(int, SetXuLiPerfectTime, GetXuLiPerfectTime, m_iSkillXuLiMaxPerfectTime)                               \
    V(int, SetXuLiMaxHeight, GetXuLiMaxHeight, m_iSkillXuLiMaxHeight)                                        \
    V(bool, SetSkillActive, IsSkillActive, m_abSkillActive, SendSkillActiveChangedEvent(seat, value, slot);)

/// A value of the item in a slot; -1 is the seat of the local player. V(type, setter, field, ...)
#define ITEM_VALUES(V)                                                                                       \
    V(int, SetItemInfoPileCount, iPileCount, if (changed) TellPileCount(seat, value, slot);)                 \
    V(int, SetItemInfoUseCount, iUseCount)                                                                   \
    V(int, SetItemInfoSpecialNum, iSpecialNums, if (changed) SendItemInfoPileCount(seat, slot);)             \
    V(int, SetItemInfoLevelUpNums, iLevelUpNums,                                                             \
      if (changed && IsLocalSeat(seat))                                                                      \
          RaiseDelayed(events::UI_Skill_Panel_Item_Level_Up_Nums, {.IntParam = slot});)                      \
    V(int, SetItemInfoOwnerPlayer, iOwnerPlay)                                                               \
    V(int, SetItemInfoValidTime, iValidTime, SendItemInfoValidTimeEvent(seat, slot);)                        \
    V(int, SetItemInfoLastvalidtime, iLastValidTime)                                                         \
    V(int, SetItemInfoData, iData)                                                                           \
    V(int, SetItemInfoPackagePos, iPackagePos, Raise(events::OnSetItemInfoPackagePos, seat, value, slot);)   \
    V(int, SetItemInfoBuyTime, iBuyTime, Raise(events::UI_Skill_Panel_BuyItemTime, seat, value, slot);)      \
    V(uint32_t, SetItemInfoRefreshtime, uiRefreshTime)                                                       \
    V(uint32_t, SetItemInfoRecycletime, uiRecycleTime, SendItemInfoRecycleTimeEvent(seat, slot);)            \
    V(bool, SetItemInfoDeadBuyIn, bDeadBuyIn)                                                                \
    V(uint32_t, SetItemInfoAscriptionTime, uiAscriptionTime)                                                 \
    V(int, SetItemInfoLastUseTime, iLastUseTime, SendItemInfoLastUseTimeEvent(seat, slot);)                  \
    V(bool, SetItemInfoCanSell, bCanSell, Raise(events::OnSetItemInfoCallSell, seat, value, slot);)          \
    V(bool, SetItemInfoValid, bValid)                                                                        \
    V(int, SetItemInfoProperty, iItemProperty, if (changed) SetSkillPoint(seat);)                            \
    V(uint32_t, SetItemInfoCoolDown, iCoolDown)                                                              \
    V(bool, SetItemInfoPackage, bPackage)                                                                    \
    V(int, SetItemInfoPackageValidTime, iPackageValidTime,                                                   \
      RaiseDelayed(events::UI_Skill_Panel_Item_Back_Bag_Cool_Down, {.IntParam = slot, .IntParam1 = seat});)

/// The kinds of maps on which a match is played. V(test, condition)
#define MAP_TESTS(V)                                                                                         \
    V(IsRaceMap, m_mapType == MAPINFO_TYPE_RACE)                                                             \
    V(IsGuanQiaMap, m_mapType == MAPINFO_TYPE_GUANQIA)                                                       \
    V(IsZhanChangMap, m_mapType == MAPINFO_TYPE_BATTLE)                                                      \
    V(IsGuanQiaBag, IsGuanQiaMap() || IsZhanChangMap())                                                      \
    V(IsYuLeMap, m_raceMapType == MAPINFO_RACEMAPTYPE_YULE)                                                  \
    V(IsGuanDuMap, m_raceMapType == MAPINFO_RACEMAPTYPE_GUANDU)                                              \
    V(IsImbaMap, m_raceMapType == MAPINFO_RACEMAPTYPE_INBA)                                                  \
    V(IsNewPlayerMap, m_raceMapID == FeedServices::Instance().newPlayerMapId)                                \
    V(IsNewRaceGuide5v5Map, IsMap({"M008"}))                                                                 \
    V(IsInBaTianMingMap, IsMap({"M012"}))                                                                    \
    V(IsTestMap, IsMap({"M090"}))                                                                            \
    V(IsPeachForrestMap, IsMap({"MZ06"}))                                                                    \
    V(IsJunTuanChuZhengMap, IsMap({"MZ04"}))                                                                 \
    V(IsYaBiaoMap, IsMap({"MZ03"}))                                                                          \
    V(IsLeiTaiMap, IsMap({"MZ05"}))                                                                          \
    V(IsGameExitReOpenPanelMap, IsMap({"MZ07"}))                                                             \
    V(IsNightDreamLandMap, IsMap({"MP01"}))                                                                  \
    V(IsShowHeroMap, IsMap({"MY98", "MY99"}))                                                                \
    V(IsPKMap, IsMap({"DT68", "MZ01", "DT74"}))                                                              \
    V(IsDaLuanDouMap, IsMap({"DT61", "MZ02"}))                                                               \
    V(IsTalentMap, IsMap({"DT97", "DU07", "DU12", "DU20", "M003", "M005", "M007", "M008", "M011", "MY99"}))  \
    V(ShowGuanQiaRelive, !IsMap({"MH10", "MH21", "MH29", "MP01", "MP02"}))                                   \
    V(IsGuanDuCorpsMap, IsRowOf({"MZ04"}))                                                                   \
    V(IsWushuangOrGuanMap, IsRowOf({"M003", "M004", "M005", "M006", "M200"}))                                \
    V(IsWorldBossMap, HasMapProperty(MAPINFO_PROPERTY_WORLDBOSS))                                            \
    V(IsFightBossMap, HasMapProperty(MAPINFO_PROPERTY_FIGHTBOSS))                                            \
    V(Is5V5Map, HasMapProperty(MAPINFO_PROPERTY_5V5MAP))                                                     \
    V(IsContinueFightMap, HasMapProperty(MAPINFO_PROPERTY_CONTINUEFIGHT))                                    \
    V(IsReSelectModeMap, HasMapProperty(MAPINFO_PROPERTY_RESELECTMODE))                                      \
    V(IsCanTuoGuanMap, m_mapInfoRes && m_mapInfoRes->iAutoBattle > 0)                                        \
    V(IsCostDailyFreeRespawn, m_mapInfoRes && m_mapInfoRes->iReliveSet.At(1) == 1)                           \
    V(CanShowUINearTargetAttributesPanel, !IsNewPlayerMap() && !IsNewRaceGuide5v5Map() &&                    \
                                              FeedServices::Instance().showsNearbyTarget && IsGuanQiaMap())
