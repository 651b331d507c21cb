/* The flags and numbers inside the show data, for the library that writes them and the client that reads
 * them.
 *
 * Most messages are a byte with the number of their records, and the records. Numbers are little-endian. A
 * record says in its change flags which fields follow, but these don't come in the order of the flags.
 * native/setup/SetupLayouts.cpp lists most fields of windows, effects, units and others in their order, with
 * the bytes that each takes. The readers in src/feed/records have all: ShowDataReader.cpp the messages,
 * UnitRecordReader.cpp, HeroRecordReader.cpp, EffectRecordReader.cpp, GlobalRecord.cpp and
 * SmallRecordReaders.cpp the records.
 *
 * The match begins with three messages, in any order: a global record with BGDCF_HEROID, the unit of each
 * seat's hero; the units; and the own hero's record, whose BSDCF_SELFID and BSDCF_CONTROLUNITID give the
 * player his camera and his buttons. On some maps, M003 among them, a choice of wishes covers the buttons
 * until the player has made one, unless a player record with BRPDCF_TALENT comes before the hero's. After a
 * lost link the library sends all this again, between SRC_RELINKBEGIN and SRC_RELINKEND; before that the
 * player has no buttons. A few updates later the window messages follow that still hold, those of the types
 * between BWT_USEDBYLOGICDATA_BEGIN and BWT_USEDBYLOGICDATA_END, and BWT_DEBUGSTR_SPECIAL2: until its first
 * frame a client that was started anew keeps only the last message of most types. All players count as online
 * again, until BWT_ONLINE_STATU says who isn't. With a file persistent/EnableLog the client also warns of a
 * message that is longer than its records, which mostly means a wrong layout.
 *
 * Of the player's hero, the panels only know what records name: without BSUDCF_UNITLEVEL he gets no skill
 * points, without BSUDCF_CURMP no mana for his skills, and without BSDCF_SPELLDISTANCE and BSDCF_EFFECTSCOPE
 * these have no reach.
 *
 * The player's shop stays empty until a unit of his camp has the type B007 or B015, the big shops of the
 * table RaceShopData. Scripts make its page; those of content/Least don't.
 *
 * The client moves units by itself, in GeUnitMgr_UpdateSM. With BSUDCF_PATHFINDER a unit starts to walk in
 * the direction of BSUDCF_TARGET_FACE, with the speed of BSUDCF_MOVESPEED. It stops after 120 m, or when
 * BSUDCF_PATHFINDER comes together with BSUDCF_STOPPATHFIND. A position is only needed to correct a unit. */
#ifndef SHOW_DATA_H
#define SHOW_DATA_H

#include "AnyNumber.h"

/* First word of a unit record; the unit's id follows. The other shapes of a hero must be heroes, or the
 * client misses his death and return. His name changes too if BSUDCF_MOVESPEED comes with BSUDCF_TYPEID. */
enum BeShareUnitDataChangeFlag
{
    BSUDCF_TYPEID = 1u << 0,
    BSUDCF_POSX = 1u << 1,
    BSUDCF_FACE = 1u << 2, /* a known unit turns back unless BSUDCF_TARGET_FACE comes too */
    BSUDCF_CURHP = 1u << 3,
    BSUDCF_MAXHP = 1u << 4, /* the bar follows with the next change of BSUDCF_CURHP */
    BSUDCF_CURMP = 1u << 5,
    BSUDCF_MAXMP = 1u << 6,
    BSUDCF_ATTACKCD = 1u << 7,
    BSUDCF_UNITLEVEL = 1u << 8,
    BSUDCF_ACTIONNAME = 1u << 9,
    BSUDCF_ACTIONTIME = 1u << 10,
    BSUDCF_REFRESH_INFO = 1u << 11, /* skin and mount; only in a unit's first record */
    BSUDCF_MOVESPEED = 1u << 12,
    BSUDCF_MORPH = 1u << 13,
    BSUDCF_GUANKAFLAG = 1u << 14,
    BSUDCF_FLAG = 1u << 15,
    BSUDCF_CARRYFLAG = 1u << 16,
    BSUDCF_PATHFINDER = 1u << 17,
    BSUDCF_PATHFINDERSUCESS = 1u << 18,
    BSUDCF_STOPPATHFIND = 1u << 19,
    BSUDCF_REGENHP = 1u << 20, /* without these two, life and mana grow as the table Unit says */
    BSUDCF_REGENMP = 1u << 21,
    BSUDCF_ACTIONTYPE = 1u << 22,
    BSUDCF_BEDAMAGED = 1u << 23,
    BSUDCF_NOTINVISION = 1u << 24,
    BSUDCF_INVISION = 1u << 25,
    BSUDCF_TARGET_FACE = 1u << 26,
    BSUDCF_EXP = 1u << 27,
    BSUDCF_SHELD = 1u << 28,
    BSUDCF_FIGHT = 1u << 29,
    BSUDCF_INVISFLAG = 1u << 30, /* a bit for each camp that sees the unit in spite of BUF_HASINVISIBLE */
    BSUDCF_CLIENTFLAG = 1u << 31
};

/* Second word of a unit record, after the fields of the first word */
enum BeShareUnitDataChangeFlag1 ANY_NUMBER
{
    BSUDCF_ATTACKRANGE = 1u << 0,
    BSUDCF_POSZ = 1u << 1, /* only a unit that walks follows the ground by itself */
    BSUDCF_SCALE = 1u << 2,
    BSUDCF_BACKTYPEID = 1u << 3, /* by this type notices and the scoreboard show a unit */
    BSUDCF_MAGICARMOR = 1u << 4,
    BSUDCF_CHANGE_DAMAGE_EFFECT = 1u << 5,
    BSUDCF_CAMP = 1u << 6,
    BSUDCF_HEROLVLUP = 1u << 7,
    BSUDCF_CHANGE_SCALE = 1u << 8,
    BSUDCF_ACTION_MUST_CHANGE = 1u << 9,
    BSUDCF_TRANS_TIME = 1u << 10,
    BSUDCF_MINDAMAGE = 1u << 11,
    BSUDCF_MAXDAMAGE = 1u << 12,
    BSUDCF_ADDDAMAGE = 1u << 13,
    BSUDCF_SELLITEM = 1u << 14,
    BSUDCF_PLAYER = 1u << 15,
    BSUDCF_BUFCOLOR = 1u << 16,
    BSUDCF_MOVETYPE = 1u << 17, /* 3 flies. Each lifts by the row's FlyHeight; a later BSUDCF_POSZ lands */
    BSUDCF_MAGICSHELD = 1u << 18,
    BSUDCF_SKILLDAMAGEPER = 1u << 19,
    BSUDCF_DECCDTIME = 1u << 20,
    BSUDCF_ENEMYANTIMAGIC = 1u << 21,
    BSUDCF_ANTIPHYSIC = 1u << 22,
    BSUDCF_ACTION_LOOP = 1u << 23,
    BSUDCF_VISIONRANGE = 1u << 24,
    BSUDCF_CREATETIME = 1u << 25,
    BSUDCF_ALLLIVETIME = 1u << 26
};

/* First word of a hero record; the second word and the seat follow */
enum BeSelfDataChangeFlag ANY_NUMBER
{
    BSDCF_MONEY = 1u << 0,
    BSDCF_ENTERCDTIME = 1u << 1,
    BSDCF_ALLCDTIME = 1u << 2,   /* 0 until the skill is learned */
    BSDCF_SKILLTYPEID = 1u << 3, /* a button needs the slot that is the UIShowPos of the skill's row */
    BSDCF_SKILLLEVEL = 1u << 4,
    BSDCF_SKILLCOUNTER = 1u << 5,
    BSDCF_SKILLMAXPILENUM = 1u << 6,
    BSDCF_ITEMSKILLTYPE = 1u << 7,
    BSDCF_SKILLACTIVE = 1u << 8,
    BSDCF_FOCUSPLAYER = 1u << 9,
    BSDCF_PETID = 1u << 10,
    BSDCF_ORGSKILLTYPEID = 1u << 11,
    BSDCF_MAGICNUM = 1u << 12,
    BSDCF_ARMOR = 1u << 14,
    BSDCF_MAGICARMOR = 1u << 15,
    BSDCF_ARMORPASS = 1u << 16,
    BSDCF_MAGICPASS = 1u << 17,
    BSDCF_SELFID = 1u << 18,
    BSDCF_CAMERALOCK = 1u << 20,
    BSDCF_HERODAMAGE = 1u << 22,
    BSDCF_SPELLDISTANCE = 1u << 23,
    BSDCF_EFFECTSCOPE = 1u << 24,
    BSDCF_SKILLFORBID = 1u << 25,
    BSDCF_ATTACKEID = 1u << 26,
    BSDCF_CONTROLUNITID = 1u << 27,
    BSDCF_DEATHRECORD = 1u << 28,
    BSDCF_MPCOST = 1u << 29,
    BSDCF_PILECD = 1u << 30
};

/* Second word of a hero record */
enum BeSelfDataChangeFlag1 ANY_NUMBER
{
    BSDCF1_XuLi_MaxTime = 1u << 0,
    BSDCF1_XuLi_PerfectTime = 1u << 1,
    BSDCF1_XuLi_MaxLength = 1u << 2,
    BSDCF1_PHYSICCRITICAL = 1u << 3,
    BSDCF1_MAGICCRITICAL = 1u << 4,
    BSDCF1_MAGICBLOOD = 1u << 5,
    BSDCF1_MAGICCOST = 1u << 6,
    BSDCF1_SKILLCD = 1u << 7,
    BSDCF1_ITEM = 1u << 8, /* a new item clears its slot's values of BSDCF1_UPDATE_ITEM: send them again */
    BSDCF1_UPDATE_ITEM = 1u << 9,
    BSDCF1_PETITEM = 1u << 10,
    BSDCF1_UPDATE_PETITEM = 1u << 11,
    BSDCF1_BASESTR = 1u << 12,
    BSDCF1_BASEAGI = 1u << 13,
    BSDCF1_BASEINT = 1u << 14,
    BSDCF1_ADDSTR = 1u << 15,
    BSDCF1_ADDAGI = 1u << 16,
    BSDCF1_ADDINT = 1u << 17,
    BSDCF1_CARD = 1u << 18,
    BSDCF1_CARDUI = 1u << 19,
    BSDCF1_CARDITEM = 1u << 20,
    BSDCF1_CARDSEL = 1u << 21,
    BSDCF1_CARDGET = 1u << 22,
    BSDCF1_CARDUIOPEN = 1u << 23,
    BSDCF1_CARDUICLOSE = 1u << 24,
    BSDCF1_CARDUI_BZ_OPEN = 1u << 25,
    BSDCF1_CARDUI_BZ_CLOSE = 1u << 26,
    BSDCF1_USE_LOGIC_TARGET_FACE = 1u << 27,
    BSDCF1_SKILL_DAMAGE_PER = 1u << 28,
    BSDCF_CONTROLTYPE = 1u << 29
};

/* Word of an item inside a hero record */
enum SePureUnitItemChangeFlag ANY_NUMBER
{
    SPUICF_PILECOUNT = 1u << 0, /* when it changes, the button shows it times SPUICF_USECOUNT */
    SPUICF_USECOUNT = 1u << 1,
    SPUICF_SPECIALNUM = 1u << 2,
    SPUICF_OWNERPLAYER = 1u << 3,
    SPUICF_VALIDTIME = 1u << 4,
    SPUICF_LASTVALIDTIME = 1u << 5,
    SPUICF_DATA = 1u << 6,
    SPUICF_PACKAGEPOS = 1u << 7,
    SPUICF_BUYTIME = 1u << 8, /* 0 when a sale brings only a part of the price */
    SPUICF_REFRESHTIME = 1u << 9,
    SPUICF_RECYCLETIME = 1u << 10,
    SPUICF_DEADBUYIN = 1u << 11,
    SPUICF_ASCRIPTIONTIME = 1u << 12,
    SPUICF_LASTUSETIME = 1u << 13,
    SPUICF_CANSELL = 1u << 14,
    SPUICF_VALID = 1u << 15,
    SPUICF_PROPERTY = 1u << 18,
    SPUICF_COOLDOWN = 1u << 19,
    SPUICF_PACKAGE = 1u << 20,
    SPUICF_PACKAGEVALIDTIME = 1u << 21,
    SPUICF_LEVELUPITEMNUM = 1u << 22
};

/* First word of an effect record */
enum BeEffectChangeFlag ANY_NUMBER
{
    BECF_POS = 1u << 0,
    BECF_ACTIONTIME = 1u << 1,
    BECF_FACE = 1u << 2,
    BECF_OWNERID = 1u << 3,
    BECF_TARUNITID = 1u << 4,
    BECF_MOVESPEED = 1u << 5,
    BECF_SCALE = 1u << 6,
    BECF_MISSILEARC = 1u << 7,
    BECF_MODEL = 1u << 8,
    BECF_ATTACH = 1u << 9,
    BECF_PROPERTY = 1u << 10,
    BECF_CYCLEANGLE = 1u << 11,
    BECF_CASTMISSILE = 1u << 13,
    BECF_CASTNOTARGET = 1u << 14,
    BECF_SHOWGROUP = 1u << 15,
    BECF_SHOWPLAYER = 1u << 16,
    BECF_CAMP = 1u << 17,
    BECF_TARATTACH = 1u << 18,
    BECF_CURVESTYLE = 1u << 19,
    BECF_CURVETYPE = 1u << 20,
    BECF_FLAG = 1u << 21,
    BECF_MOVETIME = 1u << 22,
    BECF_SKINID = 1u << 23,
    BECF_CAMERA_CHANGE_FACE = 1u << 24,
    BECF_MAXATTACHNUM = 1u << 25,
    BECF_ALPHA = 1u << 26,
    BECF_PITCH = 1u << 27,
    BECF_BACKPOS = 1u << 28,
    BECF_BACKUNITID = 1u << 29,
    BECF_BUMPCOUNT = 1u << 30
};

/* Second word of an effect record */
enum BeEffectChangeFlag1 ANY_NUMBER
{
    SPECF1_BIRTHTIME = 1u << 0
};

/* Byte of a buff record */
enum BeShareBufChangeFlag ANY_NUMBER
{
    BSBCF_REMOVE = 1u << 0,
    BSBCF_SKINID = 1u << 1,
    BSBCF_EFEECT_FILE = 1u << 2,
    BSBCF_EFEECT_SCALE = 1u << 3
};

/* Byte of a chain record. Each record without BSCEDCF_REMOVE creates a chain, also with the id of another
 * one. To move a chain, attach it to a unit or an effect. The ids end at 254. */
enum BeShareChainEffectDataChangeFlag ANY_NUMBER
{
    BSCEDCF_REMOVE = 1u << 0,
    BSCEDCF_CLIENT_DEATH_NO_REMOVE = 1u << 1
};

/* Byte of a map-item record. Each record without BSMICF_REMOVE creates an item, also with the id of another
 * one, and each with it removes one item. */
enum BeShareMapItemChangeFlag ANY_NUMBER
{
    BSMICF_REMOVE = 1u << 0,
    BSMICF_SHOWGROUP = 1u << 1,
    BSMICF_SHOWPLAYER = 1u << 2
};

/* Byte of a map-point record */
enum BeShareMapPointChangeFlag ANY_NUMBER
{
    BSMPCF_TYPEID = 1u << 0,
    BSMPCF_CAMP = 1u << 1,
    BSMPCF_POS = 1u << 2,
    BSMPCF_DELETE = 1u << 3
};

/* Flags of a unit, which follow BSUDCF_FLAG. A hero who dies gets BUF_DEAD and BUF_RELIVE; without both he is
 * back. A unit that dies without the action BAN_death vanishes at once. BRPDCF_DEATHTIME tells the player
 * when his hero returns, and 0 if it does so earlier: the client's clock is a little behind, and a time that
 * still lies ahead of it shows a new death. */
enum BeUnitFlag
{
    BUF_DEAD = 0x1,
    BUF_REMOVE = 0x2,
    BUF_MORPHUNIT = 0x4,
    BUF_ISGHOST = 0x8,
    BUF_ISDIVIDMAN = 0x10,
    BUF_ISSUMMONTEMP = 0x20,
    BUF_ISSUMMONPER = 0x40,
    BUF_ISBLOCKED = 0x80,
    BUF_ISPERSIST = 0x100,
    BUF_NOOBSTACLE = 0x200,
    BUF_IGNOREUNITOBS = 0x400,
    BUF_IGNOREFIXEDOBS = 0x800,
    BUF_MOVING = 0x1000,
    BUF_OBSTACLESET = 0x2000,
    BUF_RELIVE = 0x4000,
    BUF_HASOBSTACLE = 0x8000,
    BUF_HIDE = 0x10000,
    BUF_HASINVISIBLE = 0x20000,
    BUF_IGNOREPHYSICRESIST = 0x40000,
    BUF_NEEDUPDATESKILL = 0x80000,
    BUF_ISPERSISTSKILL = 0x100000,
    BUF_HAS_BIRTHACTION = 0x200000,
    BUF_IGNOREDOODADOBS = 0x400000,
    BUF_IGNORETERRAINOBS = 0x800000,
    BUF_HASHALOSKILL = 0x1000000,
    BUF_ISINVINCIBLE = 0x2000000,
    BUF_DIZZY = 0x4000000,
    BUF_CANNOTMOVE = 0x10000000,
    BUF_ATTACKLINE = 0x20000000,
    BUF_PET = 0x40000000,
    BUF_NODEATHACTION = 0x80000000,
    BUF_HIDEALL = 0x2010200,
    BUF_IGNOREALLOBS = 0x400C00,
    BUF_TEMPSUMMONNOTCONTROL = 0x2400C20,
    BUF_TEMPGHOSTNOTCONTROL = 0x2400C08
};

/* Flags of a unit, which follow BSUDCF_CARRYFLAG */
enum BeUnitCarryFlag
{
    BUCF_ISFORBIDITEM = 0x1,
    BUCF_ISFORBIDSKILL = 0x2,
    BUCF_CANNOTMOVE = 0x4,
    BUCF_CANNOTATTACK = 0x8,
    BUCF_DIZZY = 0x10,
    BUCF_ISTETANIC = 0x20,
    BUCF_ISINVINCIBLE = 0x40,
    BUCF_ISINVISIBLE = 0x80,
    BUCF_ISMAGICIMMUNITY = 0x100,
    BUCF_ISPHYSICIMMUNITY = 0x200,
    BUCF_NOTFINDTARGET = 0x400,
    BUCF_ISJUMPING = 0x800,
    BUCF_ISAIRCAST = 0x1000,
    BUCF_ISMOVING = 0x2000,
    BUCF_LOCK_DIRECT = 0x4000,
    BUCF_CANNOTCONTROL = 0x8000,
    BUCF_CANNOT_TURN = 0x10000,
    BUCF_ZHONGDU = 0x20000,
    BUCF_NO_REVERTHPMP = 0x40000,
    BUCF_FORCE_POS = 0x80000,
    BUCF_IGNORE_PHYSICIMMUNITY = 0x100000,
    BUCF_NOHALO = 0x200000,
    BUCF_HASICED = 0x400000,
    BUCF_MISSILENOTARGET = 0x800000,
    BUCF_ONLY_RECVMOVECMD = 0x1000000,
    BUCF_CANNOTCONTROL_SELF = 0x2000000,
    BUCF_ISFORBIDSKILL_SELF = 0x4000000,
    BUCF_CANNOTMOVE_SELF = 0x8000000,
    BUCF_ACTION_DELAY = 0x10000000,
    BUCF_BREAKPERSIST = 0x20000000,
    BUCF_ONLYCANUSEITEM = 0x40000000,
    BUCF_MOVE_CANT_TURN = 0x80000000,
    BUCF_ISALLFORBID = 0x8010,
    BUCF_NOMOVE_NOATTACK = 0xC,
    BUCF_FORBIDITEMANDSKILL = 0x3,
    BUCF_NOMOVE = 0x8000014
};

/* Flags of a unit, which follow BSUDCF_CLIENTFLAG; only the lowest byte is sent */
enum BeUnitClientFlag ANY_NUMBER
{
    BUCF_ISNOSELECT = 0x1,
    BUCF_KILLEFFECT = 0x2,
    BUCF_ZHUANGDAN = 0x4,
    BUCF_NO_DEATH_EFFECT = 0x8,
    BUCF_ALLYGREEN_ENEMYRED = 0x10,
    BUCF_ONLY_SELF_CAN_SEE = 0x20,
    BUCF_PLAYER_HERO = 0x40,
    BUCF_TWO_ACTION = 0x80,
    BUCF_SPEICAL_DIVIDMANCOLOR = 0x100,
    BUCF_TESTHERO = 0x200,
    BUCF_SUSTAINED_ATTACK = 0x400,
    BUCF_HIDE_EFFECT = 0x800,
    BUCF_ISNO_SHADOWS = 0x1000,
    BUCF_ONLY_SELF_FULL_ALPHA = 0x2000,
    BUCF_OUTBATTLE = 0x4000,
    BUCF_HIDE = 0x8000
};

/* Flags of a unit, which follow BSUDCF_GUANKAFLAG */
enum BeUnitGuankaFlag ANY_NUMBER
{
    BUGF_SHOW_NAME = 0x1,
    BUGF_HIDE_HP = 0x2,
    BUGF_CANNT_AUTOATTACK = 0x4,
    BUGF_HIDE_HP_SHOW_NAME = 0x8,
    BUGF_OTHER_SOLDIER = 0x10,
    BUGF_SHOWPET = 0x20,
    BUGF_STOPSTANDSOUND = 0x40,
    BUGF_DELMONSTERMAPPOINT = 0x80,
    BUGF_MUSTCREATE = 0x100,
    BUGF_ATTACK_DISTANCE_FAR = 0x200,
    BUGF_ATTACK_DISTANCE_CLOSE = 0x400,
    BUGF_SHOWTIME = 0x800,
    BUGF_HIDESMALLMAP = 0x1000,
    BUGF_NOVISIONUNIT = 0x2000,
    BUGF_SOLDIER = 0x4000
};

/* The animation of a unit */
enum BeActionName ANY_NUMBER
{
    BAN_Null = 0,
    BAN_stand = 1,
    BAN_stand1 = 2,
    BAN_walk = 3,
    BAN_walk1 = 4,
    BAN_attack = 5,
    BAN_death = 6,
    BAN_spell = 7,
    BAN_spell1 = 8,
    BAN_spell2 = 9,
    BAN_spell3 = 10,
    BAN_spell4 = 11,
    BAN_spell41 = 12,
    BAN_spell42 = 13,
    BAN_demorph = 14,
    BAN_spell11 = 15,
    BAN_spell12 = 16,
    BAN_spell13 = 17,
    BAN_spell21 = 18,
    BAN_spell22 = 19,
    BAN_spell23 = 20,
    BAN_spell24 = 21,
    BAN_spell31 = 22,
    BAN_spell32 = 23,
    BAN_spell33 = 24,
    BAN_spell34 = 25,
    BAN_spell43 = 26,
    BAN_spell5 = 27,
    BAN_birth = 28,
    BAN_hit = 29,
    BAN_run = 30,
    BAN_attack1 = 31,
    BAN_show = 32,
    BAN_idle = 33,
    BAN_cheer = 34,
    BAN_attack2 = 35,
    BAN_attack3 = 36,
    BAN_out = 37,
    BAN_run1 = 38,
    BAN_handover1 = 39,
    BAN_handover2 = 40,
    BAN_attack4 = 41,
    BAN_attack5 = 42,
    BAN_spell14 = 43,
    BAN_death_1 = 44,
    BAN_DANCE = 45,
    BAN_SIT = 46,
    BAN_stand2 = 47,
    BAN_huiCheng = 48,
    BAN_huiCheng1 = 49,
    BAN_attack6 = 50,
    BAN_attack7 = 51,
    BAN_idle1 = 52,
    BAN_idle2 = 53,
    BAN_spell6 = 54,
    BAN_spell7 = 55,
    BAN_spell8 = 56,
    BAN_spell9 = 57,
    BAN_fly = 58,
    BAN_ActionNum = 59
};

/* Where on a unit something is attached */
enum BeAttachPos ANY_NUMBER
{
    BAP_Null = 0,
    BAP_OriginRef = 1,
    BAP_ChestRef = 2,
    BAP_RootEffectNode = 3,
    BAP_OverHeadRef = 4,
    BAP_HandLeftRef = 5,
    BAP_HandRightRef = 6,
    BAP_SpecialRef = 7,
    BAP_Weapon = 8,
    BAP_Weapon0 = 9,
    BAP_WeaponL = 10,
    BAP_WeaponR = 11,
    BAP_Wing = 12,
    BAP_Ride = 13,
    BAP_Chain01_Ref = 14,
    BAP_Chain02_Ref = 15,
    BAP_HeadRef = 16,
    BAP_SpecialRef01 = 17,
    BAP_AttachPosNum = 18
};

/* What a unit does */
enum BeUnitAction ANY_NUMBER
{
    BUA_STAND = 0,
    BUA_WALK = 1,
    BUA_ATTACK = 2,
    BUA_SPELL = 3,
    BUA_DEATH = 4,
    BUA_DISSIPATE = 5,
    BUA_DECAY = 6,
    BUA_BIRTH = 7,
    BUA_RUN = 8,
    BUA_MORPH = 9,
    BUA_PORTRAIT = 10,
    BUA_UNKOWN = 11,
    BUA_NULL = 12,
    BUA_ACTIONNUM = 13
};

/* What a unit was turned into */
enum BeUnitMorphType ANY_NUMBER
{
    BUMT_NULL = 0,
    BUMT_CHANGE_UNIT = 1,
    BUMT_CHANGE_HERO = 2,
    BUMT_SKILL_MORPH = 3,
    BUMT_SKILL_WOODOO = 4,
    BUMT_CHANGE_MODEL = 5,
    BUMT_SKILL_UNIT = 6,
    BUMT_CHANGE_MODELSKILL = 7,
    BUMT_72BIAN = 8,
    BUMT_CHANGE_MODEL_TU87 = 9,
    BUMT_CHANGESKILL = 10,
    BUMT_CHANGEBOSS = 11
};

/* Kinds of floating numbers. After BSDT_DAMAGE and BSDT_CRITILE follows the attack type, as the table Skill
 * has it. A plain blow is 1; 0 shows no number. */
enum BeShareDamageType ANY_NUMBER
{
    BSDT_DAMAGE = 0,
    BSDT_ADD_LIFE = 1,
    BSDT_CRITILE = 2,
    BSDT_GOLDEN = 3,
    BSDT_EXP = 4,
    BSDT_SHIELDDAMAGE = 5,
    BSDT_DENY = 6,
    BSDT_AVOID = 7
};

/* Kinds of kill notices */
enum BeKillType ANY_NUMBER
{
    BKT_NONE = 0,
    BKT_FirstBlood = 1,
    BKT_FuChou = 2,
    BKT_KillHero = 3,
    BKT_COMBOKILL = 4,
    BKT_TuanMie = 5,
    BKT_NiZhuan = 6,
    BKT_Building = 7,
    BKT_KILLINFO = 8,
    BKT_ZHONGJIE = 9,
    BKT_BOSS = 10
};

/* Whose camera shakes */
enum BeShakeCamerType ANY_NUMBER
{
    NONE_SHAKE = 0,
    ATTACKER_SHAKE = 1,
    TARGET_SHAKE = 2,
    ATTACKER_TARGET_SHAKE = 3,
    ALL_PLAYER_SHAKE = 4
};

/* What an end of a chain is attached to */
enum BeChainSrcType ANY_NUMBER
{
    BCTF_UNIT = 0,
    BCTF_EFFECT = 1,
    BCTF_DOODAD = 2,
    BCTF_POS = 3
};

/* Kinds of a chain. Its look is the model of its effect. */
enum GeChainEffectType ANY_NUMBER
{
    BCET_LIGHTNING = 0,
    BCET_LIGHTNING_RED = 1,
    BCET_LIGHTNING_FORKED = 2,
    BCET_DRAIN_LIFE = 3,
    BCET_DRAIN_MANA = 4,
    BCET_BURN_MANA = 5,
    BCET_LINK_SPIRIT = 6,
    BCET_LARIAT_CAUGHT = 7,
    BCET_HEAL_BEAM = 8,
    BCET_LASER_LIGHT = 9,
    BCET_FLY_HOOK = 10,
    BCET_FLY_HOOK2 = 11,
    BCET_FLY_HOOK3 = 12,
    BCET_FLY_HOOK4 = 13,
    BCET_ATTACK_LINE = 14 /* lasts until it is deleted */
};

/* How an effect moves */
enum BeEffectRace ANY_NUMBER
{
    BET_ORIGIN = 0,
    BET_ATTACH = 1,
    BET_LINE_FOLLOWEARTH = 20, /* without a target unit, all BET_LINE fly along BECF_FACE */
    BET_LINE_TRACE = 21,
    BET_LINE_TRACE_COLLISION = 22,
    BET_CAST_TRACE = 23,
    BET_CAST_TRACE_COLLISION = 24,
    BET_CURVE_TRACE_MID = 25,
    BET_ATTACH_TRCE = 26,
    BET_LINE_TRACE_BACK = 27,
    BET_BEZIER_TRACE = 28,
    BET_NOTICE_CIRCLE = 40, /* the target of this and the next two is a size, not a place */
    BET_NOTICE_RECT = 41,
    BET_NOTICE_SECTOR = 42,
    BET_NOTICE_ATTACH = 43,
    BET_NOTICE_RELIVETIME = 44,
    BET_POINT = 60,
    BET_POINT_LINE = 61,
    BET_POINT_RECT = 62,
    BET_POINT_RECTARROW = 63,
    BET_POINT_CIRCLE = 64,
    BET_POINT_FAN = 65,
    BET_POINT_NEWER = 66
};

/* Curves of missiles */
enum BeEffectCurveStyle ANY_NUMBER
{
    BECS_LEFTBIG = 0,
    BECS_RIGHTBIG = 1,
    BECS_MIDBIG = 2,
    BECS_WAVE = 3,
    BECS_COUNT = 4
};

/* The side to which a missile curves */
enum BeEffectCurveType ANY_NUMBER
{
    BECT_CURVELEFT = 0,
    BECT_CURVERIGHT = 1,
    BECT_CURVERMID = 2,
    BECT_CURVESLOWLEFT = 3,
    BECT_CURVESLOWRIGHT = 4,
    BECT_COUNT = 5
};

/* Properties of an effect, which follow BECF_PROPERTY */
enum BeEffectProperty ANY_NUMBER
{
    BEP_LOGIC_EFFECT = 1,
    BEP_REMOVE_DELAY = 2,
    BEP_SCOPE_DAMAGE = 4,
    BEP_PERSIST_SHOW = 8,
    BEP_IGNOREHEIGHT = 16,
    BEP_IGNOREDIRECTION = 32,
    BEP_ONCYCLEROUND = 64,
    BEP_ONCYCLEROUND_RADIUS = 128
};

/* Flags of an effect, which follow BECF_FLAG */
enum BeEffectFlag ANY_NUMBER
{
    BEF_CHANGEWITHFACE = 0x1,
    BEF_ATTACHEFFECT = 0x2,
    BEF_CHANGEFACEWITHUNIT = 0x4,
    BEF_USELOGICPOS = 0x8,
    BEF_NOTURNING = 0x10,
    BEF_IN_MAP_SHOW_CYCLE = 0x20,
    BEF_DEl_IMMEDIATELY = 0x40,
    BEF_SHOW_IN_WARFOG = 0x80,
    BEF_REMOVE_WHENUNITDEAD = 0x100,
    BEF_IN_MAP_SHOW_MOVE = 0x200,
    BEF_MUST_CREATE = 0x400,
    BEF_CANTSHOW = 0x800,
    BEF_IGNORE_MAGIC_IMMUNE = 0x1000,
    BEF_IGNORE_INVISIBLE = 0x2000,
    BEF_CANT_FORBID = 0x20000,
    BEF_ATTRMISSLE = 0x40000,
    BEF_NODEATHACTION = 0x80000,
    BEF_NOT_SETPOS = 0x100000,
    BEF_VISION = 0x200000,
    BEF_FLY_FUST = 0x800000,
    BEF_NOMODELFILE = 0x1000000,
    BEF_IGNORE_PHYSIC_IMMUNE = 0x2000000,
    BEF_REMOVE = 0x4000000,
    BEF_IGNORE_INVINCIBLE = 0x8000000,
    BEF_IGNORE_WITHSTAND = 0x10000000
};

/* Whether a record sets or erases a value of a unit's user data */
enum BeUserDataOperateType ANY_NUMBER
{
    BUDOT_SET = 0,
    BUDOT_ERASE = 1
};

/* The type of that value */
enum BeUserDataType ANY_NUMBER
{
    BUDT_INT = 0,
    BUDT_FLOAT = 1,
    BUDT_VOID = 2
};

/* The keys of a unit's user data */
enum GeUserDataKey ANY_NUMBER
{
    UDK_PET = 0,
    UDK_JIFEITIME = 1,
    UDK_JIFEIDISTANCE = 2,
    UDK_PETOWNER = 3,
    UDK_LABI_FILLTIME = 4,
    UDK_WenDu = 5,
    UDK_POWER = 6,
    UDK_LuanDouTime = 7,
    UDK_FaceToTargeX = 8,
    UDK_FaceToTargeY = 9,
    UDK_FaceToTargeID = 10,
    UDK_Pet_UU01_ID = 11,
    UDK_HostID = 12,
    UDK_RX85_FoodCout = 13,
    UDK_MonsterOutofBattleTime = 14,
    UDK_MonsterOutofBattleValue = 15,
    UDK_MORPHACTION = 16,
    UDK_AIType = 17,
    UDK_ExtraEnmityPoint = 18,
    UDK_MONSTER_DEATHBEGINTIME = 19,
    UDK_MONSTER_RELIVETIME = 20,
    UDK_I014_COUNT = 21,
    UDK_I029_COUNT = 22,
    UDK_EDGESCALE = 23,
    UDK_Y470_HostID = 24,
    UDK_InitFace = 25,
    UDK_TowerName = 26,
    UDK_YD57_YD58_TARGET = 27,
    UDK_ServerModeUserData = 28,
    UDK_Npc_StateEffectID = 29,
    UDK_LastHp = 30,
    UDK_DropHpSpeed = 31,
    UDK_LastTimeBossHp = 32,
    UDK_UintTempEnmity = 33
};

/* The kind of a unit's AI, UDK_AIType */
enum BeUnitAIType ANY_NUMBER
{
    BUAT_HERO = 0,
    BUAT_SOLDIER = 1,
    BUAT_TOWER = 3,
    BUAT_MONSTER = 4,
    BUAT_BOSS = 5,
    BUAT_NOAI = 6
};

/* Byte of a sound cue. A byte of 255 has all flags, BSPCF_VOLUME too, and plays nothing: the sound's number
 * is then the music's volume in percent, for the player and the camp that the cue names. */
enum BeSoundPlayChangeFlag ANY_NUMBER
{
    BSPCF_PLAY = 1u << 0,
    BSPCF_STOP = 1u << 1,
    BSPCF_POS = 1u << 2,
    BSPCF_PLAYER = 1u << 3,
    BSPCF_SPEAKERID = 1u << 4,
    BSPCF_MUSIC = 1u << 5,
    BSPCF_CAMP = 1u << 6,
    BSPCF_WORD_VOICE = 1u << 7,
    BSPCF_VOLUME = 1u << 8
};

/* Word of the global record */
enum BeGlobalDataChangeFlag ANY_NUMBER
{
    BGDCF_CAMPAKILL = 1u << 0,
    BGDCF_CAMPBKILL = 1u << 1,
    BGDCF_MAPWIDTH_HEIGHT = 1u << 3,
    BGDCF_STATISTIC = 1u << 4,
    BGDCF_CAMPCKILL = 1u << 5,
    BGDCF_CAMPDKILL = 1u << 6,
    BGDCF_HEROID = 1u << 7,
    BGDCF_PLAYERDATA = 1u << 8,
    BGDCF_ITEMTYPEID = 1u << 9,
    BGDCF_SOUND = 1u << 10,
    BGDCF_DISABLEFOG = 1u << 11,
    BGDCF_SHOWFOG = 1u << 12,
    BGDCF_GAMESPEED = 1u << 13,
    BGDCF_CAMPKILLBOSS = 1u << 14,
    BGDCF_CAMPKILLTOWER = 1u << 15,
    BGDCF_MAPMONSTER = 1u << 16,
    BGDCF_TIME_CHANGE = 1u << 17,
    BGDCF_RACEBEGIN_FLAG = 1u << 18
};

/* Word of a player record */
enum BeRacePlayerDataChangeFlag ANY_NUMBER
{
    BRPDCF_PLAYERID = 1u << 0,
    BRPDCF_KILL = 1u << 1,
    BRPDCF_DEATH = 1u << 2,
    BRPDCF_ASSIST = 1u << 3,
    BRPDCF_PLAYERNAME = 1u << 4,
    BRPDCF_DEATHTIME = 1u << 5,
    BRPDCF_COMBOKILL = 1u << 7,
    BRPDCF_TYPEID = 1u << 8,
    BRPDCF_CAMP = 1u << 9,
    BRPDCF_DLDGOLD = 1u << 10,
    BRPDCF_CONTINUEKILL2 = 1u << 15,
    BRPDCF_CONTINUEKILL3 = 1u << 16,
    BRPDCF_CONTINUEKILL4 = 1u << 17,
    BRPDCF_CONTINUEKILL5 = 1u << 18,
    BRPDCF_MVPSCORE = 1u << 19,
    BRPDCF_ZBNUMS = 1u << 21,
    BRPDCF_FBNUMS = 1u << 22,
    BRPDCF_TALENT = 1u << 23,
    BRPDCF_KILLBOSS = 1u << 24,
    BRPDCF_ALLDAMAGE = 1u << 25,
    BRPDCF_ALLBEDAMAGE = 1u << 26,
    BRPDCF_ALLCURE = 1u << 27,
    BRPDCF_MISSIONRATE = 1u << 28,
    BRPDCF_RANDOMSKILL = 1u << 29,
    BRPDCF_RANDOMSKILLLOCK = 1u << 30
};

/* Camps */
enum SeRoomPlayerCamp ANY_NUMBER
{
    SRPC_INVALID = 0,
    SRPC_CAMPA = 1,
    SRPC_CAMPB = 2,
    SRPC_CAMPC = 3,
    SRPC_CAMPD = 4,
    SRPC_CAMP_5 = 5,
    SRPC_CAMP_6 = 6,
    SRPC_CAMP_7 = 7,
    SRPC_CAMP_8 = 8,
    SRPC_CAMP_9 = 9,
    SRPC_CAMP_10 = 10,
    SRPC_CAMP_11 = 11,
    SRPC_CAMP_12 = 12,
    SRPC_NEUTRAL_PASSIVE = 13,
    SRPC_NEUTRAL_ENEMY = 14,
    SRPC_NEUTRAL_ALLY = 15,
    SRPC_OTHER_SIDE = 16,
    SRPC_NUMS = 17
};

/* Who plays a seat, BSDCF_CONTROLTYPE */
enum BeAIControlType ANY_NUMBER
{
    BACT_BOT = 0,
    BACT_PLAYER = 1
};

/* Flags of a seat when the match is loaded */
enum SeLoadSeatFlag ANY_NUMBER
{
    SLSF_ROBOT = 1
};

/* Skill slots of a hero */
enum BeHeroSkillPos ANY_NUMBER
{
    BHSP_SKILL1 = 0,
    BHSP_SKILL2 = 1,
    BHSP_SKILL3 = 2,
    BHSP_SKILL4 = 3,
    BHSP_ATTRIBUTE = 4,
    BHSP_SKILL_TP = 5,
    BHSP_TowerDefense = 6,
    BHSP_SKILL_PUYUAN_1 = 7,
    BHSP_SKILL_PUYUAN_2 = 8,
    BHSP_SKILL_PUYUAN_3 = 9,
    BHSP_SKILL_EXTEND10 = 10,
    BHSP_SKILL_EXTEND11 = 11,
    BHSP_SKILL_LIGHT_1 = 12,
    BHSP_SKILL_LIGHT_2 = 13,
    BHSP_SKILL_EXTEND14 = 14,
    BHSP_SKILL_EXTEND15 = 15,
    BHSP_NOMAL_SKILL_NUM = 16,
    BHSP_ITEM_SKILL_0 = 17,
    BHSP_ITEM_SKILL_1 = 18,
    BHSP_ITEM_SKILL_2 = 19,
    BHSP_ITEM_SKILL_3 = 20,
    BHSP_ITEM_SKILL_4 = 21,
    BHSP_ITEM_SKILL_5 = 22,
    BHSP_ITEM_SKILL_6 = 23,
    BHSP_TOTALSKILL = 24
};

/* The state of a quest, iUnitID of BWT_RACEMISSIONUI */
enum BeQuestStatus ANY_NUMBER
{
    BQS_NULL = 0,
    BQS_ACCEPT = 1,
    BQS_CANNT_FINISH = 2,
    BQS_CAN_FINISH = 3,
    BQS_PAUSE = 4,
    BQS_FINISH = 5,
    BQS_FAILED = 6
};

/* What a window message is about. The setups in content/Resources/Match show which fields most of them need.
 * src/app/match/windows/WindowSets.cpp says which kinds of maps have which windows; a message to a window
 * that isn't there does nothing. */
enum BeUiWindowType ANY_NUMBER
{
    BWT_NONE = 0,
    BWT_SPELL_CAST = 1,
    BWT_SPELL_XULI = 2,
    BWT_SMALLMAP_MESSAGE = 3,
    BWT_DALUANDOU_QIANGKUANG = 4,
    BWT_DALUANDOU_JINBI = 5,
    BWT_RIGHT_LEFT = 6,
    BWT_TPBAR = 7,
    BWT_RACEOVERUI = 8,
    BWT_DEBUGSTR = 9,
    BWT_DEBUGSTR_IMPORT = 10,
    BWT_DEBUGSTR_IMPORT2 = 11,
    BWT_DEBUGSTR_SPECIAL = 12,
    BWT_DEBUGSTR_SPECIAL2 = 13,
    BWT_TISHI = 14,
    BWT_TIXING = 15,
    BWT_DAOJISHI = 16,
    BWT_TIXINGDAOJISHI = 17,
    BWT_NPCMSG = 18,
    BWT_MEISHUZI = 19,
    BWT_XIAWANGSHANG = 20,
    BWT_BUDONG = 21,
    BWT_SHIJIANDAOSHU = 22,
    BWT_XIXUE = 23,
    BWT_COMBOATTACK = 24,
    BWT_ONLINE_STATU = 25,
    BWT_USEDBYLOGICDATA_BEGIN = 26,
    BWT_RELIVEBAR = 27,
    BWT_INTERACTIVE_UNIT = 28,
    BWT_RACEMISSIONNPCFLAG = 29,
    BWT_ZHUJIU_S_UI = 30,
    BWT_XINSHOU_C_UI = 31,
    BWT_XINSHOU_LEAD = 32,
    BWT_DALUANDOU_CAMPSCORE = 33,
    BWT_SELECTMAPAREA = 34,
    BWT_UNITCANNRELIVE = 35,
    BWT_RACEPLAYER_SUSPEND = 36,
    BWT_COMMONPLAERSUSPENDUI = 37,
    BWT_ATTACTHTOEDDY = 38,
    BWT_RACEMISSIONUI = 39,
    BWT_USEDBYLOGICDATA_ONCE = 40,
    BWT_GUANQIASBARUI = 41,
    BWT_SURRENDER_CD = 42,
    BWT_CAMARA_SET = 43,
    BWT_CAMARA_RESET = 44,
    BWT_CAMARA_AToB = 45,
    BWT_CAMARA_MOVE_POS = 46,
    BWT_CAMARA_DIS = 47,
    BWT_CAMARA_ROTATE = 48,
    BWT_CAMARA_SHAKE = 49,
    BWT_CAMARA_LOCK = 50,
    BWT_MAPCAMERA = 51,
    BWT_MAPLIGHT = 52,
    BWT_SKYBOX = 53,
    BWT_TALKUI = 54,
    BWT_RACESTARTCOUNTDOWN = 55,
    BWT_RACECOUNTDOWN = 56,
    BWT_RACEFBOSS_NUQIUI = 57,
    BWT_SPELL_EFFECT = 58,
    BWT_WORLDBOSSMAP_UI = 59,
    BWT_HERO_SEAT = 60,
    BWT_SCREENCOLOR = 61,
    BWT_NOTICE_SPECIAL = 62,
    BWT_UNITCOLOR = 63,
    BWT_UIANIMATION = 64,
    BWT_RACE_SELECT_HERO = 65,
    BWT_BOSS_FRESHTIME = 66,
    BWT_USEDBYLOGICDATA_END = 67,
    BWT_CHEAT = 68,
    BWT_UNIT_ALPHA = 69,
    BWT_MISSILE_EFFECT = 70,
    BWT_MONSTER_RELIVE = 71,
    BWT_UNIT_RELIVE = 72,
    BWT_GUANQIAZHANKUANG = 73,
    BWT_OPERATEUI = 74,
    BWT_CSD_ANIMATION = 75,
    BWT_CSD_UI = 76,
    BWT_MAP_LINECAST = 77,
    BWT_GUANQIAUIEND = 78,
    BWT_NEWERSTEP = 79,
    BWT_CSDUIATTACHUNIT = 80,
    BWT_CHAT = 81,
    BWT_GET_JINNANG = 82,
    BWT_GET_JINNANGITEM = 83,
    BWT_TOWER_DEFENSE = 84,
    BWT_OPERATE_TIP = 85,
    BWT_QUERY_UNIT_ATTR = 86,
    BWT_BOSS_MESSAGE = 87,
    BWT_MUMA_RETURN_HOME = 88,
    BWT_GUID_STEP = 89,
    BWT_SURRENDER_MESSAGE = 90
};

#endif
