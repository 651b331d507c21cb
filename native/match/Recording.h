#pragma once

#include "native/setup/Setup.h"

#include <string>
#include <string_view>
#include <vector>

namespace zolt::native {

/// Everything that is needed to play a match again: its setup and all commands.
struct Recording
{
    struct Command
    {
        int frame;
        int seat;
        std::vector<uint8_t> bytes;

        std::string Line() const;
    };

    explicit Recording(Setup begin) : setup(std::move(begin)) {}
    /// Lines of commands may have been added to the file, the last one perhaps not to its end.
    static Recording Read(const std::string& path);
    void Write(const std::string& path) const;

    Setup setup;
    std::vector<Command> commands; // sorted by frame
    int frames = 0;
};

} // namespace zolt::native
