#include "host/sound/Bank.h"

#include "host/store/Files.h"
#include "host/store/WordReader.h"

#include <filesystem>
#include <map>

namespace zolt::host {

namespace {

constexpr int kDeepestInclude = 4;
constexpr float kLongestRecipe = 300; // seconds

/// The id of an event that sets none, from the FNV-1a hash of its path.
EventId IdOf(std::string_view path)
{
    uint64_t hash = 0xcbf29ce484222325;
    for (const char c : path)
        hash = (hash ^ static_cast<uint8_t>(c)) * 0x100000001b3;
    return EventId(hash >> 1);
}

bool IsBetween(float value, float low, float high) { return value >= low && value <= high; }

class BankReader
{
public:
    explicit BankReader(std::filesystem::path folder) : m_folder(std::move(folder)) {}

    void ReadFile(const std::string& path, int depth, bool takesEvents)
    {
        const std::string text = Files::Read(path);
        WordReader words(text, path);
        if (depth > kDeepestInclude) words.Fail(1, "banks include each other without end");
        Defaults defaults;
        while (!words.IsEnd()) {
            const int line = words.Line();
            const std::string kind = words.TakeWord("what a bank holds");
            if (kind == "event") {
                ReadEvent(words, defaults, takesEvents);
            } else if (kind == "defaults") {
                defaults = {};
                ValuesOf(defaults).ReadBlock(words);
            } else if (kind == "instrument") {
                ReadInstrument(words);
            } else if (kind == "buses") {
                std::ranges::move(words.TakeValue(), std::back_inserter(content.buses));
            } else if (kind == "include" || kind == "names") {
                for (const std::string& file : words.TakeValue())
                    ReadFile(m_folder / file, depth + 1, takesEvents && kind == "include");
            } else {
                words.Fail(
                    line,
                    Format("expected event, defaults, instrument, buses, include or names, found {0}", kind));
            }
        }
    }

    BankContent content;

private:
    struct Defaults
    {
        EventSettings settings;
        Recipe recipe;
    };

    static NamedValues ValuesOf(Defaults& event)
    {
        EventSettings& settings = event.settings;
        return NamedValues()
            .Add("bus", settings.bus)
            .Add("loop", settings.loop)
            .Add("is3D", settings.is3D)
            .Add("volume", settings.volume)
            .Add("fadeOut", settings.fadeOut)
            .Add("range", settings.range)
            .Add("beat", event.recipe.beat);
    }

    void ReadInstrument(WordReader& words)
    {
        const int line = words.Line();
        Instrument& made = m_instruments[words.TakeWord("the name of an instrument")] = {};
        NamedValues()
            .Add("wave", made.wave)
            .Add("gain", made.gain)
            .Add("attack", made.attack)
            .Add("ring", made.ring)
            .Add("glide", made.glide)
            .Add("overtone", made.overtone)
            .Add("muffle", made.muffle)
            .ReadBlock(words);
        if (!IsBetween(made.ring, 0.001f, 60) || !IsBetween(made.glide, -96, 96) || !(made.muffle > 0))
            words.Fail(line, "expected a ring of up to a minute, a glide of up to 96 and a muffle above 0");
    }

    Track ReadTrack(WordReader& words)
    {
        const int line = words.Line();
        const auto instrument = m_instruments.find(words.Take());
        std::optional<Track> track = Track::Read(instrument->second, words.TakeValue());
        if (!track) words.Fail(line, "expected notes such as C4, Fs3+A3, _ and .");
        return std::move(*track);
    }

    void ReadEvent(WordReader& words, Defaults event, bool takesEvents)
    {
        const int line = words.Line();
        const std::string path = words.TakeWord("the path of an event");
        auto id = static_cast<int64_t>(IdOf(path));
        std::string file;
        const NamedValues values = ValuesOf(event).Add("id", id).Add("file", file);
        words.TakeSign('{');
        while (!words.IsEnd() && !words.IsSign('}')) {
            if (m_instruments.contains(words.Word()))
                event.recipe.tracks.push_back(ReadTrack(words));
            else
                values.ReadNext(words);
        }
        words.TakeSign('}');
        if (file.empty() == event.recipe.tracks.empty()) words.Fail(line, "expected either a file or notes");
        if (!(event.recipe.beat > 0) || event.recipe.Seconds(false) > kLongestRecipe)
            words.Fail(line, "expected a beat above 0, and five minutes of notes at most");

        content.ids[path] = EventId(id);
        if (!takesEvents) return;
        content.events[EventId(id)] =
            file.empty() ? std::make_shared<SoundEvent>(event.settings, std::move(event.recipe))
                         : std::make_shared<SoundEvent>(event.settings, ReadSoundFile(m_folder / file));
    }

    std::filesystem::path m_folder;
    std::map<std::string, Instrument> m_instruments;
};

} // namespace

SoundEvent::SoundEvent(const EventSettings& settings, Recipe recipe)
    : EventSettings(settings), seconds(recipe.Seconds(loop)), m_recipe(std::move(recipe))
{
}

SoundEvent::SoundEvent(const EventSettings& settings, Waveform wave)
    : EventSettings(settings), seconds(wave.Seconds()), m_wave(std::move(wave)), m_hasSamples(true)
{
    if (is3D) m_wave.MixToMono();
}

void SoundEvent::MakeSamples()
{
    if (m_hasSamples) return;
    m_wave = m_recipe.Synthesize(loop);
    m_hasSamples = true;
}

BankContent BankContent::Read(const std::string& path)
{
    BankReader reader(std::filesystem::path(path).parent_path());
    reader.ReadFile(path, 0, true);
    return std::move(reader.content);
}

} // namespace zolt::host
