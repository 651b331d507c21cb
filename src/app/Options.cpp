#include "app/Options.h"

#include "base/Error.h"
#include "base/text/Format.h"
#include "base/text/ParseNumber.h"

#include <string_view>

namespace zolt::app {

namespace {

int ReadCount(std::string_view option, std::string_view text)
{
    const std::optional<int> value = ParseNumber<int>(text);
    if (!value || *value < 0) throw InvalidArgument(Format("{0} wants a number, not \"{1}\"", option, text));
    return *value;
}

std::string ReadName(std::string_view option, std::string_view text)
{
    if (text.empty() || text.starts_with("--")) throw InvalidArgument(Format("{0} wants a name", option));
    return std::string(text);
}

/// The names of scenes begin with a capital letter.
std::string ReadScene(std::string_view text)
{
    if (text.empty()) throw InvalidArgument("--scene wants a name");
    std::string scene(text);
    if (scene[0] >= 'a' && scene[0] <= 'z') scene[0] = static_cast<char>(scene[0] - 'a' + 'A');
    return scene;
}

void ReadSize(std::string_view text, Options& options)
{
    constexpr int kLargest = 8192;
    const size_t cross = text.find('x');
    options.width = ParseNumber<int>(text.substr(0, cross)).value_or(0);
    options.height = cross == text.npos ? 0 : ParseNumber<int>(text.substr(cross + 1)).value_or(0);
    if (std::min(options.width, options.height) < 1 || std::max(options.width, options.height) > kLargest)
        throw InvalidArgument(Format("--size wants one like 1920x1080, not \"{0}\"", text));
}

host::Language ReadLanguage(std::string_view text)
{
    if (text != "zh" && text != "en")
        throw InvalidArgument(Format("--language wants zh or en, not \"{0}\"", text));
    return text == "zh" ? host::Language::Chinese : host::Language::English;
}

} // namespace

Options Options::Read(std::span<char*> arguments)
{
    Options options;
    for (size_t i = 0; i < arguments.size(); ++i) {
        const std::string_view option = arguments[i];
        const auto value = [&] { return std::string_view(i + 1 < arguments.size() ? arguments[++i] : ""); };
        if (option == "--headless")
            options.headless = true;
        else if (option == "--frames")
            options.frames = ReadCount(option, value());
        else if (option == "--scene")
            options.scene = ReadScene(value());
        else if (option == "--show")
            options.show = ReadName(option, value());
        else if (option == "--size")
            ReadSize(value(), options);
        else if (option == "--language")
            options.language = ReadLanguage(value());
        else if (option == "--shot")
            options.shot = ReadName(option, value());
        else if (option == "--match")
            options.launch.match = ReadName(option, value());
        else if (option == "--hero")
            options.launch.hero = ReadName(option, value());
        else if (option == "--auto")
            options.launch.isAutomatic = true;
        else if (option == "--seed")
            options.launch.seed = ReadCount(option, value());
        else if (option == "--replay")
            options.launch.replay = ReadName(option, value());
        else if (option == "--until")
            options.second = ReadCount(option, value());
        else if (option == "--dev")
            options.launch.hasDevTools = true;
        else if (option == "--tour")
            options.tour = ReadName(option, value());
        else if (option == "--legs")
            options.legs = "Login," + ReadName(option, value());
        else if (option == "--help" || option == "-h")
            options.help = true;
        else
            throw InvalidArgument(Format("unknown option {0}\n{1}", option, Help()));
    }
    constexpr int kFramesToSettle = 3;
    if (!options.show.empty() && options.headless && options.frames == 0) options.frames = kFramesToSettle;
    options.launch.endsWithResult = options.headless && options.launch.HasGoal();
    options.launch.savesPools = options.launch.hasDevTools && !options.launch.match.empty();
    return options;
}

const char* Options::Help()
{
    return
#include "app/Help.txt"
        ;
}

} // namespace zolt::app
