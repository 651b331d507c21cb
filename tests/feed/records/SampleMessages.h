#pragma once

#include "tests/feed/records/ByteWriter.h"

#include <ClientDLL.h>
#include <ShowData.h>

#include <utility>

/// One message of each kind of show data, with every field that its records can carry.
namespace zolt::sample {

inline ByteWriter Unit(int id)
{
    ByteWriter unit;
    unit.U32(0xFFFFFFFF).I16(id);
    unit.U32(0x48303031).I16(100, -200).I16(314).I16(15708).U32(5000, 6000).I16(7, 800);
    unit.U8(9).U24(10, 11).I16(12, 310).U8(BUMT_CHANGE_HERO).I16(BUGF_SHOW_NAME);
    unit.U32(BUF_MOVING, BUCF_DIZZY, 4).U8(BAN_walk).I16(660);
    unit.U8(13).I16(14, 15).U8(BUCF_KILLEFFECT).I16(16).U8(BUA_WALK);
    unit.U32(17, 18, 19);
    unit.I16(1).U32(20, 21, 22, 23).I16(1).U32(24, 25, 26, 27);
    unit.U32(0x07FFFFFF);
    unit.I16(600, 28).I16(120, 150).U32(29).I16(30).U8(2).I16(31).F32(32, 33, 34);
    unit.I16(35, 36, 37, 38).U8(3);
    unit.I16(2).I16(0).U32(40).U8(41).U32(42).I16(0).U32(40).U8(41).U32(42);
    unit.U8(2).U32(43, 44, 43, 45);
    unit.U8(46).F32(47).I16(48).U8(1).U24(1800, 50, 0xFFFFFF);
    return unit;
}

inline ByteWriter Hero(int seat)
{
    ByteWriter hero;
    const auto slots = [&](auto value) {
        hero.U8(2).U8(3);
        value(1);
        hero.U8(0);
        value(2);
    };
    const auto u8 = [&](int value) { hero.U8(value); };
    const auto i16 = [&](int value) { hero.I16(value); };
    const auto u24 = [&](int value) { hero.U24(value); };
    const auto i32 = [&](int value) { hero.U32(value); };

    hero.U32(0x7FFFFFFF, 0x3FFFFFFF).U8(seat);
    hero.I16(101).U24(250, 1250);
    slots(u24), slots(u24), slots(u24);
    slots(i32), slots(i32);
    slots(u8), slots(u8), slots(u8), slots(u8);
    hero.U32(102, 103).I16(104, 5);
    hero.F32(1, 2, 3, 4, 5).U8(1).I16(105);
    slots(i16), slots(i16), slots(i16), slots(u8);
    slots(i32);
    slots([&](int value) { hero.U32(SPUICF_PILECOUNT | SPUICF_BUYTIME).I16(value).U32(7); });
    slots(i32);
    slots([&](int value) {
        hero.U32(0xFFFFFFFF).U24(value).I16(1, 2, 3, 4, 5).U32(6, 7, 8).U8(9).U32(10, 11, 12);
        hero.U8(1).U32(13, 14).U8(1, 1).U32(15, 16).U8(1).U32(17);
    });
    slots(u24), slots(u24), slots(u24);
    hero.F32(6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16);
    hero.U8(2).U32(201, 202);
    hero.U8(1).U32(203).U32(204);
    hero.U8(2).U8(1, 0).U8(1).U32(205).U8(1).U32(206).U8(2);
    hero.I16(207).U32(208, 209, 210).I16(211);
    hero.U32(212, 213).F32(17);
    return hero.U8(0);
}

inline ByteWriter Effect(int id)
{
    ByteWriter effect;
    effect.U32(0x7FFFFFFF & ~(BECF_CASTMISSILE | BECF_CASTNOTARGET | BECF_TARUNITID), SPECF1_BIRTHTIME)
        .I16(id);
    effect.I16(330).U8(BET_BEZIER_TRACE).U8(1, 2).I16(3).I16(4);
    effect.I16(10, 11, 12, 20, 21, 22, 30, 31, 32, 40, 41, 42);
    effect.I16(50).U8(BEF_USELOGICPOS, BECS_WAVE, BECT_CURVERIGHT).F32(0.5f).I16(51).U24(52);
    effect.U8(BAP_Weapon, BAP_ChestRef).I16(53, 54, 55, 56, BEP_SCOPE_DAMAGE).U8(2);
    return effect.U32(57, 58).U8(59, 60).U32(61);
}

inline ByteWriter Player(int seat)
{
    ByteWriter player;
    player.U32(0xFFFFFFFF).U8(seat).U32(1000).U8(3);
    player.U8(2).U32(1, 2, 3, 4).U24(900);
    for (int dealer = 0; dealer < 3; ++dealer)
        player.U32(dealer).U8(2).U32(11, 12).U8(1).U32(13).U24(300);
    player.U8(4).I16(5, 6).ShortText("a player with a long name").U24(7000, 12000).U8(8).U32(9).U8(1);
    player.U8(2).U8(2, 3, 4, 5).I16(77).U32(78).U8(1).U32(100, 200, 300).U8(50);
    return player.U8(9, 1).U8(2).U32(0, 555).U8(4).U8(0, 1, 0, 1);
}

inline ByteWriter Global()
{
    ByteWriter global;
    global.U32(0x7FFFF & ~BGDCF_STATISTIC).U32(1).U8(10, 11, 12, 13).U24(9000, 8000);
    global.U8(2).U8(0).I16(101).U8(1).I16(102);
    global.U8(2).Add(Player(0)).Add(Player(1));
    global.U8(1).U8(0x7F).I16(500).I16(1, 2).I16(101).U8(0, 1);
    global.U8(1).F32(1.5f).U8(1).U8(1, 2).U8(1).U8(2, 3);
    return global.U8(1).I16(1, 2, 3, 4, 5, 6).U32(7).U8(1);
}

inline std::vector<std::pair<int, ByteWriter>> Messages()
{
    ByteWriter damage;
    damage.U8(BSDT_DAMAGE).I16(1, 2).U8(3).U8(ATTACKER_SHAKE).U32(4).F32(56.5f);
    ByteWriter window;
    window.U8(30).U32(1).U24(2, 3).I16(4).U8(1).U32(5).F32(1, 2, 3, 4).U8(1, 2).I16(90, 6).U64(7);
    window.U8(2).U32(8, 9).LongText("a text of some length for a window");
    ByteWriter buff;
    buff.U8(BSBCF_SKINID | BSBCF_EFEECT_FILE | BSBCF_EFEECT_SCALE).I16(1).U32(2).U24(3).U32(4).U8(1);
    buff.U32(5, 6).F32(2);
    ByteWriter chain;
    chain.U8(1, 0).U8(2).U8(BCTF_POS).I16(1, 2, 3).U8(BCTF_UNIT).I16(4).U32(5).I16(6).U32(0xFF00FF00);
    chain.U24(7, 8).U32(9, 10);
    ByteWriter attached;
    attached.I16(101).U24(1000).U8(1, 0, 1).U24(5).U8(BAP_Wing).I16(150).U32(6);
    ByteWriter command;
    command.U32(uint32_t{SRC_SYSTEM_SURRENDER} << 25 | 3 << 19 | 1000);

    return {
        {SRC_SYSTEM_SURRENDER, ByteWriter(command).U8(1)},
        {SRC_PLAYER_MAP_MESSAGE, ByteWriter(command).U32(1000).U8(1, 6).I16(5, 6)},
        {SPRCT_UNITDISAPPEAR, ByteWriter().U8(2).I16(5, 40000)},
        {SPRCT_KILLHERODATA,
         ByteWriter().U8(1).I16(1, 2).U8(3, BKT_KillHero, 2).U32(4, 5).U8(6, 7, 8, 1).U32(9).U8(10)},
        {SPRCT_DAMAGEDATA, ByteWriter().U8(2).Add(damage).Add(damage)},
        {SPRCT_HERODATA, ByteWriter().U8(2).Add(Hero(0)).Add(Hero(1))},
        {SPRCT_MAPITEMDATA,
         ByteWriter().U8(1).I16(1).U8(BSMICF_SHOWGROUP | BSMICF_SHOWPLAYER).U32(2).I16(3, 4).U8(5, 6, 7)},
        {SPRCT_ATTACHDATA, ByteWriter().U8(1).I16(101).U8(2).Add(attached).Add(attached)},
        {SPRCT_UIWINDOWDATA, ByteWriter().U8(2).Add(window).Add(window)},
        {SPRCT_UNITSHOWDATA, ByteWriter().U8(2).Add(Unit(101)).Add(Unit(102))},
        {SPRCT_BUFFERDATA, ByteWriter().U8(2).I16(101).U8(1).Add(buff).I16(102).U8(1).Add(buff)},
        {SPRCT_CHAINEFFECTDATA, ByteWriter().U8(1).Add(chain)},
        {SPRCT_EFFECTDATA, ByteWriter().U8(2).Add(Effect(1)).Add(Effect(2))},
        {SPRCT_EFFECTDEL, ByteWriter().U8(2).I16(1, 2)},
        {SPRCT_GLOBALDATA, Global()},
        {SPRCT_MAPPOINTDATA,
         ByteWriter().U8(1).U8(BSMPCF_TYPEID | BSMPCF_CAMP | BSMPCF_POS).I16(1).U32(2).U8(3).I16(4, 5)},
        {SPRCT_USERDATA,
         ByteWriter().U8(1).I16(101).U8(2).U8(BUDOT_SET, 7, BUDT_FLOAT).F32(1.5f).U8(BUDOT_ERASE, 8)},
    };
}

} // namespace zolt::sample
