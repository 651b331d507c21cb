#pragma once

#include "core/events/UIEvent.h"

/// What a button does when a value of its slot has changed in the match's data.
namespace zolt {

class UIItemButton;
class UISkillButton;
struct SkillTable;

void ShowForbid(UISkillButton& button);
/// The slot holds a further step of the button's skill, for a time.
void ShowNextStep(UISkillButton& button, const SkillTable& step);
/// The milliseconds for which a step is on offer.
int TimeForStep(const SkillTable& step, int level, bool isHurried);

void ShowItemCD(UIItemButton& button, const UIEvent& event);
void ShowItemCount(UIItemButton& button, const UIEvent&);
void ShowItemLevelUpNums(UIItemButton& button, const UIEvent&);
void ShowItemRecycleTime(UIItemButton& button, const UIEvent&);
void ShowItemValidTime(UIItemButton& button, const UIEvent&);

/// Tells the feed when anybody picks up one of the items that matter to all.
void UpdateItemRaceInfo(const UIEvent& event);

} // namespace zolt
