#pragma once

#include "host/tween/Tween.h"
#include "hud/bars/UI_HPBase.h"

namespace zolt {

/// A hero's bar, with mana, experience, level, name and the effect that holds the hero, such as a stun.
class UI_HeroHp final : public UI_HPBase
{
public:
    UI_HeroHp(BarStyle& style, host::Node& parent);

    void UpdateData(GeUnit& unit) override;
    void SetLv(int lv);
    void SetExp(float expSlider) { m_experience->SetFillAmount(expSlider); }
    void SetMp(float currMp, float maxMp);
    void SetPlayerName(const GeUnit& unit);
    void SetOpenShop(bool isShown) { m_shopMark->Owner().SetActive(isShown); }
    void ShowSoulFlag();
    void HideSoulFlag();

    /// Updates the marks along the life. They don't change when there would be too many.
    void UpdateHpLine(float maxHp);
    void DeleteLine() { KeepMarks(0); }

    /// Shows the buff's name instead of the player's, over a timer. Times are match times.
    void UpdateDeBuff(float startTime, float endTime, std::string_view buffName);
    void RemoveBuff() { ShowDebuffTimer(false); }

    // The damage that a dummy has taken
    void CreateDamageText();
    void SetTotalText(float val);
    void SetDpsText(float val);
    void SetLastDmgText(float val);

private:
    host::RectTransform& CreateImage(std::string_view url, Vector2 size);
    void KeepMarks(size_t count);
    void ShowDebuffTimer(bool isShown);

    Ref<host::Image> m_mana, m_experience, m_debuffFill;
    Ref<host::Text> m_level;
    Ref<host::RectTransform> m_debuffBack, m_shopMark;
    host::TweenSlot m_tween;

    // Created when they are first needed
    std::vector<Ref<host::RectTransform>> m_lines;
    Ref<host::Text> m_totalText, m_dpsText, m_lastDamageText;
    Ref<host::RectTransform> m_soulFlagImage;
};

} // namespace zolt
