#pragma once

#include "base/text/ZString.h"
#include "host/text/Text.h"

#include <string>

namespace zolt {

struct UGUIMethodExtension
{
    /// For numbers that change in every frame: nothing is allocated, and only a change makes a new mesh.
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

    /// A reveal that is going on continues with the new text.
    void SetTypewriterEffect(std::string_view content, Handler<> onFinish);
    void StartEffect() { m_isActive = true; }
    /// Shows all of it at once.
    void Finish();

    void OnStart() override { StartEffect(); }
    void OnFrame() override;

private:
    void Show(std::string_view text) const;

    std::string m_words;
    Handler<> m_onFinish;
    bool m_isActive = false;
    float m_timer = 0;
    size_t m_shownLines = 0;
};

/// Writes the hour and minute of the day into a text.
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

/// The placeholder of an input field, which tells when it comes and goes: when the field is empty or not.
class UIChatInputPlaceholder : public host::Graphic
{
public:
    Handler<bool> OnEnableCallback;
    void Callback(bool isActive) { OnEnableCallback(isActive); }

    void OnEnable() override;
    void OnDisable() override;
};

} // namespace zolt
