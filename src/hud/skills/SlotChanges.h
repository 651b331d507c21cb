#pragma once

#include "core/events/UIEvent.h"

/// The reactions of a button when a value of its slot changes in the match's data.
namespace zolt {

class UIItemButton;
class UISkillButton;
struct SkillTable;

void ShowForbid(UISkillButton& button);
/// Shows a later step of the button's skill, which the slot has for a time.
void ShowNextStep(UISkillButton& button, const SkillTable& step);
/// The milliseconds in which the player can use a step.
int TimeForStep(const SkillTable& step, int level, bool isHurried);

void ShowItemCD(UIItemButton& button, const UIEvent& event);
void ShowItemCount(UIItemButton& button, const UIEvent&);
void ShowItemLevelUpNums(UIItemButton& button, const UIEvent&);
void ShowItemRecycleTime(UIItemButton& button, const UIEvent&);
void ShowItemValidTime(UIItemButton& button, const UIEvent&);

/// Adds a line to the feed when any player picks up one of the important items.
void UpdateItemRaceInfo(const UIEvent& event);

} // namespace zolt
