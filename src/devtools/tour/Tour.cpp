#include "devtools/tour/Tour.h"

#include "base/Error.h"
#include "base/Log.h"
#include "base/flow/Clock.h"
#include "base/text/Format.h"
#include "base/text/ParseNumber.h"
#include "base/text/Texts.h"
#include "base/text/Utf.h"
#include "devtools/menu/DevMenu.h"
#include "devtools/tour/Sight.h"
#include "host/art/Picture.h"
#include "host/store/Files.h"
#include "host/system/Device.h"
#include "host/system/EngineLog.h"
#include "host/system/Input.h"
#include "host/system/LogErrors.h"
#include "script/LuaManage.h"

#include <algorithm>
#include <cctype>
#include <cstdio>
#include <filesystem>

namespace zolt {

namespace {

constexpr int kFinger = 0, kThumb = 1;
constexpr double kPatience = 30; // the longest wait of a line, in seconds
constexpr double kHaste = 10;

std::string ReadLeg(std::string_view name)
{
    const std::string folder = host::Files::data + "/Tour", file = std::string(name) + ".txt";
    const std::string common = host::Files::Inside(folder + "/Common", file);
    const std::string text =
        host::Files::Read(host::Files::Exists(common) ? common : host::Files::Inside(folder, file));
    return std::string(WithoutMark(text));
}

std::string Replaced(std::string text, std::string_view mark, std::string_view by)
{
    for (size_t at = 0; (at = text.find(mark, at)) != text.npos; at += by.size())
        text.replace(at, mark.size(), by);
    return text;
}

host::Key KeyNamed(std::string_view name)
{
    using host::Key;
    constexpr std::pair<std::string_view, Key> kKeys[] = {
        {"Return", Key::Return}, {"Escape", Key::Escape}, {"Tab", Key::Tab},   {"Backspace", Key::Backspace},
        {"Up", Key::Up},         {"Down", Key::Down},     {"Left", Key::Left}, {"Right", Key::Right}};
    for (const auto& [known, key] : kKeys)
        if (known == name) return key;
    if (name.size() == 1) return Key{name[0]};
    if (name.starts_with('F')) return Key{static_cast<int>(Key::F1) + NumberIn<int>(name.substr(1)) - 1};
    throw InvalidArgument(Format("there is no key {0}", name));
}

bool Holds(std::string_view expression)
{
    LuaMachine& lua = LuaManage::Instance().mkLuaEnv();
    lua.Run(Format("TourAnswer = not not ({0})", expression), "tour");
    return lua.Get<bool>("TourAnswer");
}

} // namespace

class Tour::Words
{
public:
    explicit Words(std::string_view line = {}) : m_rest(line) { SkipBlanks(); }

    /// The next word; empty after the last one.
    std::string_view Next()
    {
        const std::string_view word = m_rest.substr(0, m_rest.find(' '));
        m_rest.remove_prefix(word.size());
        SkipBlanks();
        return word;
    }
    std::string_view Rest() const { return m_rest; }

    /// Reads two numbers, in pixels of a screen with a height of 720. Without numbers the offset is 0.
    Vector2 Offset()
    {
        if (m_rest.empty()) return {};
        const Vector2 offset{NumberIn<float>(Next()), NumberIn<float>(Next())};
        return offset * (static_cast<float>(host::thisDevice.screenHeight) / 720);
    }

private:
    void SkipBlanks() { m_rest.remove_prefix(std::min(m_rest.find_first_not_of(' '), m_rest.size())); }

    std::string_view m_rest;
};

Tour::Tour(std::string folder, int seed, RunFrame runFrame)
    : m_folder(std::move(folder)), m_runFrame(std::move(runFrame)), m_monkey(seed)
{
    for (const std::string_view ending : {"png", "txt"}) // of an earlier tour
        std::filesystem::remove(Format("{0}/Failure.{1}", m_folder, ending));
    for (const host::LogEntry& entry : host::EngineLog::Entries()) // from loading the first scene
        OnLogged(entry);
    host::EngineLog::onMessage.Add(bind<&Tour::OnLogged>(this));
}

void Tour::Walk(std::string_view leg)
{
    try {
        WalkFile(leg, Words());
        Frames(1); // errors logged by the last line also fail the leg
    } catch (const std::exception&) {
        guarded("picture of the failure", [this] { LeaveEvidence("Failure"); });
        throw;
    }
}

void Tour::WalkFile(std::string_view name, Words arguments)
{
    std::string text = Replaced(ReadLeg(name), "$1", arguments.Next());
    text = Replaced(std::move(text), "$*", arguments.Rest());
    const bool isLeg = !host::Files::Exists(Format("{0}/Tour/Common/{1}.txt", host::Files::data, name));
    if (isLeg) m_leg = name;

    int number = 0;
    for (const std::string_view line : Split(text, '\n')) {
        ++number;
        Words words(line);
        const std::string_view verb = words.Next();
        if (verb.empty() || verb.starts_with('#')) continue;
        try {
            Do(verb, words);
        } catch (const std::exception& error) {
            throw Error(Format("{0}.txt:{1}: {2}\n{3}", name, number, line, error.what()));
        }
    }
    if (isLeg) m_allowed.clear();
}

void Tour::Do(std::string_view verb, Words words)
{
    constexpr std::pair<std::string_view, void (Tour::*)(Words)> kVerbs[] = {
        {"tap", &Tour::Tap},      {"press", &Tour::Press},     {"move", &Tour::Move},
        {"lift", &Tour::Lift},    {"hold", &Tour::Hold},       {"free", &Tour::Free},
        {"key", &Tour::PressKey}, {"type", &Tour::Type},       {"see", &Tour::See},
        {"miss", &Tour::Miss},    {"check", &Tour::Check},     {"script", &Tour::Script},
        {"wait", &Tour::Wait},    {"hurry", &Tour::Hurry},     {"allow", &Tour::Allow},
        {"stop", &Tour::Stop},    {"list", &Tour::List},       {"monkey", &Tour::Rampage},
        {"grope", &Tour::Grope},  {"tools", &Tour::StartTools}};
    if (std::isupper(static_cast<unsigned char>(verb[0]))) return WalkFile(verb, words);
    for (const auto& [known, action] : kVerbs)
        if (known == verb) return (this->*action)(words);
    throw InvalidArgument(Format("there is no word {0}", verb));
}

void Tour::Tap(Words words)
{
    Press(words);
    Lift(Words());
}

Vector2 Tour::AwaitTouchPoint(std::string_view path)
{
    Vector2 point;
    const auto isReached = [&] {
        const std::optional<Vector2> found = sight::TouchPoint(path);
        point = found.value_or(point);
        return found.has_value();
    };
    Await(isReached, [&] { return sight::Find(path) ? "it takes no touch" : "it isn't seen"; });
    return point;
}

void Tour::Press(Words words)
{
    m_finger = AwaitTouchPoint(words.Next());
    m_finger += words.Offset();
    host::Input::PressPointer(kFinger, m_finger);
    Frames(1);
}

void Tour::Move(Words words)
{
    constexpr int kSteps = 4;
    const Vector2 step = words.Offset() / kSteps;
    for (int done = 0; done < kSteps; ++done) {
        m_finger += step;
        host::Input::MovePointer(kFinger, m_finger);
        Frames(1);
    }
}

void Tour::Lift(Words)
{
    host::Input::ReleasePointer(kFinger, m_finger);
    Frames(2);
}

void Tour::Hold(Words words)
{
    m_thumb = AwaitTouchPoint(words.Next());
    host::Input::PressPointer(kThumb, m_thumb);
    Frames(1);
    m_thumb += words.Offset();
    host::Input::MovePointer(kThumb, m_thumb);
    Frames(1);
}

void Tour::Free(Words)
{
    host::Input::ReleasePointer(kThumb, m_thumb);
    Frames(1);
}

void Tour::PressKey(Words words)
{
    const host::Key key = KeyNamed(words.Next());
    host::Input::PressKey(key);
    Frames(1);
    host::Input::ReleaseKey(key);
    Frames(1);
}

void Tour::Type(Words words)
{
    host::Input::Paste(words.Rest());
    Frames(1);
}

void Tour::See(Words words)
{
    const std::string_view path = words.Next();
    Await(
        [&] {
            const host::Node* node = sight::Find(path);
            return node && sight::Texts(*node).find(words.Rest()) != std::string::npos;
        },
        [&] {
            const host::Node* node = sight::Find(path);
            return node ? "it reads " + sight::Texts(*node) : "it isn't seen";
        });
}

void Tour::Miss(Words words)
{
    sight::CollectNames(m_names);
    for (const std::string_view level : Split(words.Rest(), '/'))
        if (const auto name = level.substr(0, level.find('#')); !m_names.contains(name))
            throw Error(Format("there has never been a {0}", name));
    Await([&] { return !sight::Find(words.Rest()); }, [] { return "it is still seen"; });
}

void Tour::Check(Words words)
{
    Await([&] { return Holds(words.Rest()); }, [] { return "it doesn't come true"; });
}

void Tour::Script(Words words)
{
    LuaManage::Instance().mkLuaEnv().Run(words.Rest(), "tour");
    Frames(1);
}

void Tour::Wait(Words words)
{
    const double end = Clock::realtime + NumberIn<double>(words.Next());
    while (Clock::realtime < end)
        Frames(1);
}

void Tour::Hurry(Words words)
{
    constexpr double kLongestMatch = 3600;
    const double end = Clock::realtime + kLongestMatch;
    while (!Holds(words.Rest())) {
        if (Clock::realtime > end) throw Error("it doesn't come true");
        Frames(1, kHaste);
    }
}

void Tour::Rampage(Words words)
{
    const Vector2 screen = Monkey::ScreenSize();
    const double end = Clock::realtime + NumberIn<double>(words.Next());
    while (Clock::realtime < end) {
        m_monkey.Act();
        Frames(1);
    }
    Monkey::CalmDown(screen);
    Frames(2);
}

void Tour::Grope(Words words)
{
    constexpr int kMostTaps = 2000;
    for (int taps = 0; !sight::TouchPoint(words.Rest()); ++taps) {
        if (taps == kMostTaps) throw Error("no tap leads there");
        m_finger = m_monkey.NextTouchPoint();
        host::Input::PressPointer(kFinger, m_finger);
        Frames(1);
        Lift(Words());
    }
}

void Tour::StartTools(Words)
{
    DevMenu::Instance().Start();
    Frames(1);
}

void Tour::Allow(Words words) { m_allowed.emplace_back(words.Rest()); }

void Tour::Stop(Words words)
{
    const std::string name = Format("{0:000}-{1}-{2}", ++m_stops, m_leg, words.Next());
    host::WriteScreen(Format("{0}/{1}.png", m_folder, name));
    std::printf("%s\n", name.c_str());
}

void Tour::List(Words words) { LeaveEvidence(words.Next()); }

void Tour::Frames(int count, double haste)
{
    for (; count > 0; --count) {
        if (!m_runFrame(haste)) throw Error("the client has ended");
        sight::CollectNames(m_names);
        if (!m_error.empty()) throw Error("an error was logged: " + m_error);
    }
}

void Tour::Await(const std::function<bool()>& isReached, const std::function<std::string()>& complaint)
{
    const double end = Clock::realtime + kPatience;
    while (!isReached()) {
        if (Clock::realtime > end) throw Error(complaint());
        Frames(1);
    }
}

void Tour::OnLogged(const host::LogEntry& entry)
{
    const auto allows = [&](const std::string& part) { return entry.text.find(part) != std::string::npos; };
    if (host::IsError(entry) && m_error.empty() && std::ranges::none_of(m_allowed, allows))
        m_error = entry.text;
}

void Tour::LeaveEvidence(std::string_view name) const
{
    host::Files::Write(Format("{0}/{1}.txt", m_folder, name), sight::Describe());
    host::WriteScreen(Format("{0}/{1}.png", m_folder, name));
}

} // namespace zolt
