/*
 * Writes the engine's log messages to a file as a JSON array with one record per line. OnEnable
 * opens a new file and subscribes, HandleLog appends records, and OnDisable unsubscribes and
 * writes the closing bracket, without which the file isn't valid JSON.
 */
#include "devtools/console/VantorDebugLog.h"

#include "base/helpers/ScriptHelpers.h"
#include "core/events/EventManager.h"
#include "core/log/Q7Debug.h"
#include "host/scene/Node.h"
#include "host/store/Files.h"
#include "host/store/Json.h"

#include <algorithm>
#include <cctype>

namespace zolt {

using host::LogType;

namespace {

// The views point into the log entry or at constant names, so a record must not outlive its entry.
// The time is built here and therefore owned.
struct LogJSON
{
    std::string_view t; // the category
    std::string tm;     // the time
    std::string_view l; // the text
    std::string_view s; // the stack trace

    std::string Text() const
    {
        const host::Json record{{"t", t}, {"tm", tm}, {"l", l}, {"s", s}};
        // Without indentation the record stays on one line. Invalid UTF-8 is replaced, where the
        // default handler would throw.
        return record.dump(-1, ' ', false, host::Json::error_handler_t::replace);
    }
};

/// "yyyy.MM.dd.HH.mm.ss"
std::string TimeStamp()
{
    std::string now = GetNowString();
    // Turns separators into dots, so "12:30:05" becomes "12.30.05" and fits into a file name.
    std::ranges::replace_if(now, [](unsigned char c) { return !std::isdigit(c); }, '.');
    return now;
}

/// The record of a message. Without a category in its text it gets the name of its type.
LogJSON RecordOf(const host::LogEntry& entry)
{
    constexpr std::string_view kTypeNames[] = {"Error", "Assert", "Warning", "Log", "Exception"};
    // The type's value is the index, so the names must keep the order of LogType.
    LogJSON record{kTypeNames[static_cast<size_t>(entry.type)], {}, entry.text, entry.stackTrace};
    // Exceptions and asserts keep their type's name, even if the text starts with a category.
    if (entry.type == LogType::Exception || entry.type == LogType::Assert) return record;
    for (const std::string_view category : NamesOf(DLogType())) {
        const std::string prefix = Format("[{0}] ", category);
        if (!record.l.starts_with(prefix)) continue;
        // "[Log] ready" gets the category "Log" and the text "ready".
        record.t = category;
        record.l.remove_prefix(prefix.size());
        break;
    }
    return record;
}

} // namespace

void VantorDebugLog::Describe(host::ComponentType& type)
{
    type.Add<&VantorDebugLog::logTime>("logTime").Add<&VantorDebugLog::fileName>("fileName");
}

void VantorDebugLog::OnEnable()
{
    Owner().SurviveSceneLoads();
    m_filePathFull =
        host::Files::Inside(host::Files::persistent, Format("{0}.{1}.json", fileName, TimeStamp()));
    m_file = host::Files::CreateText(m_filePathFull);
    m_count = 0;
    m_file << "[\n";
    // Subscribes last, so that no record can precede the opening bracket.
    host::EngineLog::onMessage.Add(bind<&VantorDebugLog::HandleLog>(this));
}

void VantorDebugLog::OnDisable()
{
    host::EngineLog::onMessage.Remove(bind<&VantorDebugLog::HandleLog>(this));
    if (!m_file.is_open()) return;
    m_file << "\n]\n";
    m_file.close();
}

void VantorDebugLog::HandleLog(const host::LogEntry& entry)
{
    LogJSON record = RecordOf(entry);
    if (logTime) record.tm = TimeStamp();
    // The separator goes before every record except the first, as JSON allows no comma after the
    // last one.
    m_file << (m_count++ > 0 ? ",\n" : "") + record.Text();
    // Sent after the record is written, with the path of the file for the listeners.
    if (entry.type == LogType::Exception) EventManager::dispatchEvent(EventType::Exception, m_filePathFull);
}

} // namespace zolt
