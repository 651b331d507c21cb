#pragma once

#include "base/text/ZString.h"
#include "host/text/Text.h"

#include <optional>
#include <string>

namespace zolt {

/// Sets texts from reused buffers.
struct UGUIMethodExternsion
{
    /// For numbers that change in every frame: doesn't allocate, and creates a new mesh only if the text
    /// differs.
    static void SetZString(host::TextGraphic& text, const ZString& zString)
    {
        text.SetText(zString.ToString());
    }
};

/// Reveals a text on its node line by line.
class TypewriterEffect : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    float charsPerSecond = 1; // despite its name, the seconds from one line to the next

    /// Sets the text. A running reveal continues with it.
    void SetTypewriterEffect(std::string_view content, Handler<> onFinish);
    void StartEffect() { m_isActive = true; }
    /// Shows the whole text at once.
    void Finish();

    void OnFrame() override;

private:
    void Show(std::string_view text) const;

    std::optional<std::string> m_words; // the typewriter waits until it gets a text
    Handler<> m_onFinish;
    bool m_isActive = true;
    float m_timer = 0;
    size_t m_shownLines = 0;
};

/// Writes the current time, as hour and minute, into a text.
class SysTime : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    Ref<host::TextGraphic> mTimeText;
    float fInterval = 60; // seconds

    void OnCreate() override;
    void OnFrame() override;

private:
    void WriteTime();

    double m_lastTime = 0;
};

/// The placeholder of an input field. It calls OnEnableCallback when it appears because the field is empty,
/// and when it disappears.
class UIChatInputPlaceholder : public host::Graphic
{
public:
    Handler<bool> OnEnableCallback;
    void Callback(bool isActive) { OnEnableCallback(isActive); }

    void OnEnable() override;
    void OnDisable() override;
};

} // namespace zolt
