#pragma once

#include "actors/table/OwnedActor.h"
#include "base/Singleton.h"
#include "base/math/Geometry.h"

#include <array>
#include <string>
#include <string_view>

namespace zolt {

namespace host {
class Node;
}

enum IndicatorType : int32_t
{
    E_CIRCLE,
    E_RECT,
    E_CIRCLE_RANGE,
    E_FAN_SECTOR,
    E_FAN_SECTOR120,
    E_SELECTE,
    E_CIRCLE_LOCK,
    E_FAN_LOCK,
    E_FORCE_LOCK
};

constexpr std::string_view kAttackCirclePath = "Effect/Other/AttackCircle";

/// A mark on the ground, which the fog doesn't hide. Places and sizes are logic centimetres. An object
/// without a path does nothing.
class IndicatorObject
{
public:
    IndicatorObject() = default;
    explicit IndicatorObject(std::string_view path);

    int iIndex() const { return m_actor; }
    bool valid() const { return static_cast<bool>(m_actor); }
    bool visible() const;
    host::Node* go() const;
    /// The last colour that was applied.
    const std::string& color() const { return m_color; }

    void Show() const { SetVisible(true); }
    void Hide() const { SetVisible(false); }
    void SetFace(float radians) const;
    /// Places the mark a little above the point.
    void SetPosition(Vector3 position) const;
    /// The position in the scene's space.
    Vector3 GetPosition() const;
    /// The extent on the ground is x and z.
    void SetScale(Vector3 size) const;
    void Attach(int parentActor) const;
    void DelAttach(int parentActor) const;
    /// Sets a colour such as "#2cf3ff80". Has no effect while the model loads.
    void SetColor(std::string_view htmlColor);

private:
    void SetVisible(bool isVisible) const;

    OwnedActor m_actor;
    std::string m_color;
};

/// The marks with which the controls aim, one of each type for a match.
class IndicatorMgr : public Singleton<IndicatorMgr>
{
public:
    void Init() { LoadIndicators(); }
    /// Loads all marks, hidden. Does nothing when they are loaded already.
    void LoadIndicators();
    void DeInit();

    /// An empty mark while the marks aren't loaded.
    IndicatorObject& Get(IndicatorType type);
    void Show(IndicatorType type) { Get(type).Show(); }
    void Hide(IndicatorType type) { Get(type).Hide(); }

private:
    bool m_hasLoadedIndicators = false;
    std::array<IndicatorObject, E_FORCE_LOCK + 1> m_indicators;
    IndicatorObject m_empty;
};

} // namespace zolt
