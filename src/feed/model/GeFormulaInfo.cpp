#include "feed/model/GeFormulaInfo.h"

#include "base/Error.h"
#include "base/Log.h"
#include "base/text/ParseNumber.h"
#include "base/text/Texts.h"
#include "core/resources/GameResource.h"
#include "feed/model/MapRow.h"

#include <algorithm>

namespace zolt {

namespace {

enum LineKind
{
    Monsters = 2,
    Runes = 10,
    Prices = 14,
    Experience = 32,
    Camera = 35
};

constexpr int kHeaderLines = 2; // in front of each section

template<class T>
T NumberAt(const std::vector<std::string_view>& fields, size_t index)
{
    const auto number = index < fields.size() ? ParseNumber<T>(fields[index]) : std::nullopt;
    if (!number)
        throw FormatError("a line of the map's data has no number in field " + std::to_string(index));
    return *number;
}

} // namespace

void GeFormulaInfo::InitConfigLevelExp(int mapId)
{
    Reset();
    const MapInfoTable* row = MapRow(mapId);
    if (!row || row->kMapConfigPath == "-") return;
    const auto text = GameResource::LoadConfigFile(std::string(row->kMapConfigPath) + "/MapData");
    if (text) Read(text->Text());
}

void GeFormulaInfo::Read(std::string_view text)
{
    guarded("MapData", [&] {
        int applied = 0;
        int skipped = 0;
        for (const std::string_view line : Split(text, '\n')) {
            const std::vector<std::string_view> fields = Split(line, ',');
            const auto kind = ParseNumber<int>(fields[0]);
            if (!kind) continue;
            if (*kind != applied && skipped < kHeaderLines) {
                ++skipped;
                continue;
            }
            applied = *kind;
            skipped = 0;
            Apply(*kind, fields);
        }
    });
}

void GeFormulaInfo::Apply(int kind, const std::vector<std::string_view>& fields)
{
    const auto number = [&](size_t index) { return NumberAt<float>(fields, index); };
    switch (kind) {
    case Monsters:
        m_monsterConfig.push_back({number(3), number(4), number(5), number(6)});
        return;
    case Runes:
        RunePos.push_back({number(1), number(2)});
        RunePos.push_back({number(3), number(4)});
        return;
    case Prices:
        m_buyLiveGold = NumberAt<int>(fields, 9);
        return;
    case Experience:
        for (size_t level = 1; level < fields.size(); ++level) {
            const auto experience = ParseNumber<int>(fields[level]);
            if (!experience) continue;
            if (level > HERO_MAX_LEVEL) throw OutOfRange("level");
            m_levelExp[level - 1] = *experience;
        }
        return;
    case Camera:
        m_cameraFixedPos = {number(1), number(2)};
        return;
    }
}

int GeFormulaInfo::GetLevelUpExp(int heroLevel, uint32_t) const
{
    const int steps = std::clamp(heroLevel, 1, HERO_MAX_LEVEL);
    if (const int experience = m_levelExp[static_cast<size_t>(steps - 1)]) return experience;
    return 100 * (steps * (steps + 1) / 2 - 1); // each level takes 100 more than the one before
}

bool GeFormulaInfo::IsInRuneArea(Vector2 position, float distance) const
{
    return std::any_of(RunePos.begin(), RunePos.end(),
                       [&](Vector2 rune) { return Distance(rune, position) <= distance; });
}

} // namespace zolt
