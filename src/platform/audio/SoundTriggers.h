#pragma once

#include "base/HandlerList.h"
#include "host/scene/Component.h"
#include "host/ui/PointerEvent.h"

#include <vector>

/// Components that add sounds to nodes and controls without code.
namespace zolt {

enum class SoundHandleEvent : int32_t
{
    None,
    ObjectStart,
    ObjectDestroy,
    ObjectEnable,
    ObjectDisable,
    ObjectOnDown,
    ObjectOnUp
};
std::span<const std::string_view> NamesOf(SoundHandleEvent);

/// A sound with the moments at which it starts and stops. In a template it has three words: "ObjectOnDown
/// None 9001".
struct PlaySoundParam
{
    SoundHandleEvent PlayEvent = SoundHandleEvent::None;
    SoundHandleEvent StopEvent = SoundHandleEvent::None;
    uint32_t SoundID = 0;
};

template<>
struct host::FieldValue<PlaySoundParam> : host::detail::PlainValue<PlaySoundParam>
{
    static constexpr const char* kExpects = "the moment to play, the moment to stop and the id of a sound";
    static constexpr size_t kWords = 3;
    static bool Read(const FieldText& text, PlaySoundParam& value);
};

/// Reports presses and releases of its node.
class SoundClickEventListener : public host::Component,
                                public host::PointerDownHandler,
                                public host::PointerUpHandler
{
public:
    /// Returns the node's listener, which is added if needed.
    static SoundClickEventListener& Get(host::Node& node) { return node.GetOrAdd<SoundClickEventListener>(); }

    void OnPointerDown(host::PointerEvent& event) override { onDown(event); }
    void OnPointerUp(host::PointerEvent& event) override { onUp(event); }

    HandlerList<const host::PointerEvent&> onDown;
    HandlerList<const host::PointerEvent&> onUp;
};

/// Base of the components that play and stop sounds when a node is created, enabled, disabled or destroyed.
class SoundTrigger : public host::Component
{
public:
    void OnEnable() override { StartCoroutine(EnableInNextFrame()); }
    void OnStart() override { HandleGameEvent(SoundHandleEvent::ObjectStart); }
    void OnDisable() override { HandleGameEvent(SoundHandleEvent::ObjectDisable); }
    void OnApplicationQuit() override { m_isQuitting = true; }
    void OnDestroy() override;

private:
    virtual void HandleGameEvent(SoundHandleEvent moment) = 0;
    Routine EnableInNextFrame();

    bool m_isQuitting = false;
};

class PlaySoundComponent : public SoundTrigger
{
public:
    static void Describe(host::ComponentType& type);

    void OnCreate() override;
    void OnDestroy() override;
    void OnDown(const host::PointerEvent&) { HandleGameEvent(SoundHandleEvent::ObjectOnDown); }
    void OnUp(const host::PointerEvent&) { HandleGameEvent(SoundHandleEvent::ObjectOnUp); }

    std::vector<PlaySoundParam> SoundList;

private:
    void HandleGameEvent(SoundHandleEvent moment) override;
    void ListenTo(SoundHandleEvent moment);

    Ref<SoundClickEventListener> m_listener;
};

class PlayMusicComponent : public SoundTrigger
{
public:
    static void Describe(host::ComponentType& type);

    SoundHandleEvent PlayEvent = SoundHandleEvent::None;
    SoundHandleEvent StopEvent = SoundHandleEvent::None;
    uint32_t SoundID = 0;

private:
    void HandleGameEvent(SoundHandleEvent moment) override;
};

} // namespace zolt
