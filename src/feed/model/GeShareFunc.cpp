#include "feed/model/GeShareFunc.h"

#include <array>
#include <span>

namespace zolt {

namespace {

const std::array<std::string, 18> kAttachStr = {"-",
                                                "Origin_Ref",
                                                "Chest_Ref",
                                                "Root_EffectNode",
                                                "OverHead_Ref",
                                                "Hand_Left_Ref",
                                                "Hand_Right_Ref",
                                                "Special_Ref",
                                                "Weapon",
                                                "Weapon0",
                                                "Weapon_L",
                                                "Weapon_R",
                                                "Wing",
                                                "Ride",
                                                "Chain01_Ref",
                                                "Chain02_Ref",
                                                "Head_Ref",
                                                "Special01_Ref"};

const std::array<std::string, 59> kActionStr = {
    "-",         "stand",      "stand-1",   "walk",      "walk-1",    "attack",    "death",     "spell",
    "spell-1",   "spell-2",    "spell-3",   "spell-4",   "spell-4_1", "spell-4_2", "demorph",   "spell-1_1",
    "spell-1_2", "spell-1_3",  "spell-2_1", "spell-2_2", "spell-2_3", "spell-2_4", "spell-3_1", "spell-3_2",
    "spell-3_3", "spell-3_4",  "spell-4_3", "spell-5",   "birth",     "hit",       "run",       "attack-1",
    "show",      "idle",       "cheer",     "attack-2",  "attack-3",  "out",       "run-1",     "handover1",
    "handover2", "attack-4",   "attack-5",  "spell-1_4", "death-1",   "dance",     "sit",       "stand-2",
    "huicheng",  "huicheng-1", "attack-6",  "attack-7",  "idle-1",    "idle-2",    "spell-6",   "spell-7",
    "spell-8",   "spell-9",    "gtfly"};

constexpr float kAttackArmor[9][5] = {
    {0, 0, 0, 0, 0},
    {1, 1.5f, 1.25f, 0.75f, 0.7f},
    {1.5f, 0.75f, 0.75f, 0.5f, 0.35f},
    {1.25f, 0.75f, 2, 0.4f, 0.35f},
    {1, 1, 1, 1, 0.5f},
    {1, 0.5f, 1.25f, 0.75f, 1.5f},
    {1, 1, 1, 1, 0.4f},
    {1, 1, 1, 0.75f, 1},
    {1, 1, 1, 1, 1},
};

const std::string& NameAt(std::span<const std::string> names, int index)
{
    const size_t place = static_cast<size_t>(index);
    return names[place < names.size() ? place : 0];
}

} // namespace

const std::string& GeShareFunc::GetAttachName(int attachPos) { return NameAt(kAttachStr, attachPos); }

const std::string& GeShareFunc::GetActionName(int action) { return NameAt(kActionStr, action); }

float GeShareFunc::GetAttackArmorScale(int attack, int armor)
{
    const bool isKnown = attack >= 0 && attack < 9 && armor >= 0 && armor < 5;
    return isKnown ? kAttackArmor[attack][armor] : 0;
}

} // namespace zolt
