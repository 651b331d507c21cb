#include "bench/app/StackTally.h"

#include "base/Error.h"
#include "base/text/Format.h"
#include "base/text/Texts.h"
#include "host/store/Files.h"

#include <csignal>
#include <ctime>
#include <dlfcn.h>
#include <exception>
#include <execinfo.h>
#include <filesystem>
#include <set>
#include <span>
#include <unistd.h>

namespace zolt {

namespace {

/// The innermost call in one of these folders decides. What only serves them counts for its caller, and for
/// the host where there is none.
constexpr std::pair<std::string_view, std::string_view> kParts[] = {
    {"native/", "library"},    {"src/feed/", "feed"},         {"src/match/", "view"},
    {"src/actors/", "view"},   {"src/controls/", "controls"}, {"src/hud/", "HUD"},
    {"src/panels/", "panels"}, {"src/script/", "scripts"},    {"src/platform/", "platform"}};

/// Of each address its source lines, the innermost of inlined functions first.
using Lines = std::map<void*, std::vector<std::string>>;

void ReadLines(const std::string& module, const std::vector<void*>& addresses, const char* base, Lines& lines)
{
    const std::string file = std::filesystem::temp_directory_path() / Format("addresses-{0}", getpid());
    std::string list;
    for (const void* address : addresses) // of the call, not of what follows it
        list += Format("{0:X}\n", static_cast<int64_t>(static_cast<const char*>(address) - base - 1));
    host::Files::Write(file, list);
    if (std::system(Format("addr2line -a -i -e '{0}' < '{1}' > '{1}.lines'", module, file).c_str()) != 0)
        throw Error("addr2line failed");

    const std::string answer = host::Files::Read(file + ".lines");
    size_t next = 0;
    for (const std::string_view line : Split(answer, '\n'))
        if (line.starts_with("0x"))
            ++next;
        else
            lines[addresses[next - 1]].emplace_back(line);
    std::filesystem::remove(file);
    std::filesystem::remove(file + ".lines");
}

bool IsOurs(std::string_view module)
{
    return module.ends_with("bench_app") || module.ends_with("ClientDLL.so");
}

Lines LinesOf(const std::set<void*>& addresses)
{
    std::map<std::pair<std::string, void*>, std::vector<void*>> modules;
    for (void* address : addresses)
        if (Dl_info info; dladdr(address, &info) && IsOurs(info.dli_fname))
            modules[{info.dli_fname, info.dli_fbase}].push_back(address);
    Lines lines;
    for (const auto& [module, inside] : modules)
        ReadLines(module.first, inside, static_cast<const char*>(module.second), lines);
    return lines;
}

std::string_view PartOf(std::string_view line)
{
    for (const auto& [folder, part] : kParts)
        if (line.find(folder) != line.npos) return part;
    return {};
}

std::string FileAndLine(std::string_view line)
{
    line.remove_prefix(line.rfind('/') + 1);
    return std::string(line.substr(0, line.find(' ')));
}

struct Place
{
    std::string_view part = "host";
    std::string line, innermostLine;
};

Place PlaceOf(std::span<void* const> stack, Lines& lines)
{
    std::string innermost;
    for (void* address : stack)
        for (const std::string& line : lines[address]) {
            if (innermost.empty() && line.find("src/") != line.npos) innermost = FileAndLine(line);
            if (!PartOf(line).empty()) return {PartOf(line), FileAndLine(line), innermost};
        }
    return {.innermostLine = innermost};
}

StackTally* s_sampled = nullptr;

} // namespace

StackTally::StackTally(size_t room)
{
    m_stacks.reserve(room);
    Take(); // the first one loads what it needs
    m_stacks.clear();
}

bool StackTally::Take()
{
    if (m_stacks.size() == m_stacks.capacity()) return false;
    Stack& stack = m_stacks.emplace_back();
    backtrace(stack.data(), static_cast<int>(stack.size()));
    return true;
}

StackTally::Shares StackTally::Tell() const
{
    std::set<void*> addresses;
    for (const Stack& stack : m_stacks)
        addresses.insert(stack.begin(), stack.end());
    Lines lines = LinesOf(addresses);

    Shares shares;
    for (const Stack& stack : m_stacks) {
        const Place place = PlaceOf(stack, lines);
        shares.partOfEach.push_back(place.part);
        ++shares.parts[std::string(place.part)];
        ++shares.lines[place.line + " " + place.innermostLine];
    }
    return shares;
}

StackSampler::StackSampler(StackTally& tally)
{
    constexpr long kNanoseconds = 100'000;
    s_sampled = &tally;
    std::signal(SIGPROF, [](int) {
        if (std::uncaught_exceptions() == 0) s_sampled->Take(); // a stack that unwinds can't be walked
    });
    sigevent event{};
    event.sigev_notify = SIGEV_THREAD_ID;
    event.sigev_signo = SIGPROF;
    event._sigev_un._tid = gettid();
    timer_create(CLOCK_MONOTONIC, &event, &m_timer);
    const itimerspec period{{0, kNanoseconds}, {0, kNanoseconds}};
    timer_settime(m_timer, 0, &period, nullptr);
}

StackSampler::~StackSampler()
{
    timer_delete(m_timer);
    std::signal(SIGPROF, SIG_IGN);
}

} // namespace zolt
