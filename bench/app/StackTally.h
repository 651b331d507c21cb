#pragma once

#include <array>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace zolt {

/// Collects call stacks, and tells afterwards in which part of the client they stood. It asks the program's
/// own line tables, so the client needs no marks for it.
class StackTally
{
public:
    explicit StackTally(size_t room);

    /// The caller's stack, or false without room. Allocates nothing, and may be called by a signal's handler.
    bool Take();
    size_t Count() const { return m_stacks.size(); }

    struct Shares
    {
        std::vector<std::string_view> partOfEach;
        std::map<std::string, int> parts; // "feed", "view", …
        std::map<std::string, int> lines; // the line of that part, and what it called
    };
    Shares Tell() const;

private:
    using Stack = std::array<void*, 40>;
    std::vector<Stack> m_stacks;
};

/// Takes a stack every 100 µs, while it lives.
class StackSampler
{
public:
    explicit StackSampler(StackTally& tally);
    ~StackSampler();
    StackSampler(const StackSampler&) = delete;

private:
    void* m_timer = nullptr;
};

} // namespace zolt
