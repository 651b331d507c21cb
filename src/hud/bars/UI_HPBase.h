#pragma once

#include "base/flow/Timer.h"
#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "hud/bars/CampOrder.h"
#include "hud/bars/HUDHpPackage.h"
#include "ui/windows/UIView.h"

namespace zolt {

class GeUnit;

/// The package, sprites and settings that all bars of a match share.
struct BarStyle
{
    static constexpr CampSprites kHeroIconChange{"ui://mu9v936igkse3", "ui://mu9v936igkse4",
                                                 "ui://mu9v936igkse5", "ui://mu9v936incm511"};
    static constexpr CampSprites kSoldierIconChange{"ui://mu9v936igksee", "ui://mu9v936igksef",
                                                    "ui://mu9v936ilcqn12", "ui://mu9v936ilcqn13"};

    HUDHpPackage package;
    CampSprites mHeroIcon = kHeroIconChange, mSoldierIcon = kSoldierIconChange;
    float hpLineValue = 0; // the life between two marks
};

enum class BarKind
{
    Hero,
    Soldier,
    Boss,
    Tower
};

/// The positions and widths of the two shields on a bar, as shares of its width.
struct ShieldSegments
{
    float shieldStart = 0, shieldWidth = 0;
    float magicStart = 0, magicWidth = 0;

    bool operator==(const ShieldSegments&) const = default;
};
/// Places the shields behind the life if there is room, else against the right end.
ShieldSegments PlaceShields(float hp, float maxHp, float shield, float magicShield);

/// The bar over a unit. It owns its node. BarKind says which parts the bar has.
class UI_HPBase : public Living
{
public:
    UI_HPBase(BarKind kind, BarStyle& style, host::Node& parent);
    UI_HPBase(const UI_HPBase&) = delete;
    virtual ~UI_HPBase();

    BarKind Kind() const { return m_kind; }
    host::Node& Root() const { return *m_root; }
    const host::Image& Fill() const { return *m_fill; }
    bool IsVisible() const { return m_root->IsActive(); }
    void SetVisible(bool isVisible) { m_root->SetActive(isVisible); }
    void ChangeLayer(int layer) { m_root->layer = layer; }

    /// Sets all values of the bar from a unit. A reused bar may get another unit than before.
    virtual void UpdateData(GeUnit& unit);
    void UpdateCamp(const GeUnit& unit);
    void SetHp(float curHp, float maxHp);
    void SetShild(GeUnit& unit);
    void SetName(std::string_view str);

    // The remaining lifetime of a summoned guard
    void ShowLive(bool isShown);
    void ShowLiveTime(int startTime, int endTime);
    void CancelTime() { m_timeID.Cancel(); }

    /// For developers: shows a column with the attributes of the unit and of the seat iSeat.
    void UpdateShowProperty(GeUnit* unit);
    int iSeat = -1;

protected:
    /// Creates a text. The y counts downwards from the top of the bar.
    host::Text& CreateTextField(float y);
    /// The distances from the left and upper edges of the bar, and the size.
    Rect LifeArea() const;
    /// Null when there is no name.
    template<class T>
    T* Part(const char* name) const
    {
        return name ? &SpareChildOf<T>(*m_root, name) : nullptr;
    }

    BarStyle& m_style;
    Ref<host::RectTransform> m_rect;
    Ref<host::Image> m_fill;

private:
    std::string_view FillSpriteOf(const GeUnit& unit) const;
    void PlaceSegment(host::RectTransform& segment, float start, float width) const;
    void StartLiveTime(const GeUnit& unit);

    BarKind m_kind;
    Ref<host::Node> m_root;
    Ref<host::RectTransform> m_shield, m_magicShield, m_liveBar;
    Ref<host::Image> m_liveFill;
    Ref<host::Text> m_name;
    TimerSlot m_timeID;
    std::vector<Ref<host::Text>> m_properties;
};

} // namespace zolt
