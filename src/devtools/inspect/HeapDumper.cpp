#include "devtools/inspect/HeapDumper.h"

#include "base/Singleton.h"
#include "base/text/LocalTime.h"
#include "core/log/Q7Debug.h"
#include "core/settings/GameAppConfigs.h"
#include "devtools/inspect/HeapObject.h"
#include "host/store/Files.h"
#include "host/system/Device.h"
#include "script/CallLuaFunctions.h"

#include <set>
#include <utility>

namespace zolt {

namespace {

/// Objects with their paths, in the order in which they were found. This doesn't keep the objects alive.
using Instances = std::vector<HeapReference>;

struct Dumps : Singleton<Dumps>
{
    Instances lastHeapData;
    int currDumpCount = 0; // the number of calls since the last comparison
};

std::vector<HeapReference> MembersOf(const HeapObject& object)
{
    try {
        if (object.members) return object.members();
    } catch (const std::exception& error) {
        Q7Debug::LogErrorFormat("value: {0}, ex: {1}", object.text, error.what());
    }
    return {};
}

/// Searches depth-first, with its own stack, because chains of references can be long.
Instances Walk()
{
    Instances found;
    std::set<HeapObject::Identity> known;
    std::vector<HeapReference> waiting = HeapRoots();
    std::ranges::reverse(waiting);
    while (!waiting.empty()) {
        HeapReference next = std::move(waiting.back());
        waiting.pop_back();
        if (!known.insert(next.object.identity).second) continue;

        std::vector<HeapReference> members = MembersOf(next.object);
        for (auto member = members.rbegin(); member != members.rend(); ++member)
            waiting.push_back({next.path + "." + member->path, std::move(member->object)});
        found.push_back(std::move(next));
    }
    return found;
}

void Write(const Instances& instances, std::string_view ending)
{
    std::string text;
    for (const auto& [path, object] : instances)
        text += Format("{0}\t{1}[{2}]\n", object.text, path, object.name);
    host::Files::Write(
        Format("{0}{1}{2}", HeapDumper::SavePath(), LocalTimeText("%Y-%m-%d_%H-%M-%S"), ending), text);
}

void DiffDump(const Instances& before, Instances now)
{
    std::set<HeapObject::Identity> old;
    for (const HeapReference& instance : before)
        if (instance.object.exists()) old.insert(instance.object.identity); // else its address may be reused
    std::erase_if(now, [&](const HeapReference& instance) { return old.contains(instance.object.identity); });
    Write(now, "_diff.txt");
    CallLuaFunctions::LuaDiffDump();
}

} // namespace

void HeapDumper::DoDump(bool force, bool)
{
    GCAll();
    Dumps& dumps = Dumps::Instance();
    const int count = ++dumps.currDumpCount;
    if (!force && count != 1 && count != GameAppConfig::Instance().RaceCountForMemLeak) return;

    // The pair ends here even if the dump fails, so that the next dump starts a new one.
    if (count == 2) dumps.currDumpCount = 0;
    const Instances before = std::exchange(dumps.lastHeapData, {});
    Instances now = Walk();
    if (count != 2) dumps.lastHeapData = now;
    Write(now, "_Dump.txt");
    if (count == 2) DiffDump(before, std::move(now));
}

std::string HeapDumper::SavePath()
{
    const bool isInEditor = host::thisDevice.platform == host::Platform::Editor;
    return isInEditor ? "ZoltDumper/" : host::Files::persistent + "/ZoltDumper/";
}

} // namespace zolt
