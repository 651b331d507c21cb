#include "native/match/Recording.h"

#include "native/text/Hex.h"
#include "native/text/LineReader.h"

#include "base/Error.h"
#include "base/helpers/ReplaceFile.h"
#include "base/text/Format.h"

#include <algorithm>
#include <fstream>
#include <sstream>

namespace zolt::native {

namespace {

constexpr std::string_view kEnd = "commands";
constexpr int kMostFrames = (1 << 19) - 1; // the largest that a command's head can hold

} // namespace

std::string Recording::Command::Line() const { return Format("{0} {1} {2}\n", frame, seat, ToHex(bytes)); }

/// Writes the text of the setup, the number of frames, and a line for each command.
void Recording::Write(const std::string& path) const
{
    std::ostringstream text;
    text << setup.Text() << kEnd << ' ' << frames << '\n';
    for (const Command& command : commands)
        text << command.Line();
    ReplaceFile(path, text.view());
}

Recording Recording::Read(const std::string& path)
{
    std::ifstream file(path, std::ios::binary);
    std::ostringstream all;
    if (!file || !(all << file.rdbuf())) throw Error("can't read " + path);
    std::string text = all.str();
    text.resize(text.rfind('\n') + 1); // drops a line that was cut off
    const size_t end = text.find(std::string("\n").append(kEnd));
    if (end == std::string::npos) throw FormatError(path + " is no recording of a match");

    Recording recording{Setup(std::string_view(text).substr(0, end))};
    recording.setup.recordingFile.clear(); // somebody else's recording must not choose a file to write
    LineReader words(std::string_view(text).substr(end + 1));
    words.NextLine();
    words.Word();
    recording.frames = words.Integer(0, kMostFrames);
    const int lastSeat = static_cast<int>(recording.setup.seats.size()) - 1;
    while (words.NextLine()) {
        Command& command = recording.commands.emplace_back();
        command.frame = words.Integer(0, kMostFrames);
        command.seat = words.Integer(0, lastSeat);
        command.bytes = FromHex(words.Word());
        recording.frames = std::max(recording.frames, command.frame);
    }
    return recording;
}

} // namespace zolt::native
