// Takes the place of the commands' own file in this program, in which no match runs: they are written down.
#include "feed/link/ClientCommand.h"
#include "tests/controls/ControlledScene.h"

namespace zolt {

namespace {

bool Note(const std::string& command)
{
    SentCommands::Instance().text += command;
    return true;
}

int Decimetres(int16_t place) { return toInt(std::round((place - ShownScene::kMiddle.x) / 10)); }

} // namespace

bool ClientCommand::SendUnitDirectMove(int, float) { return Note("move"); }
bool ClientCommand::SendUnitLearnSkill(int, uint8_t, int) { return Note("learn"); }
bool ClientCommand::SendPlayerTuoGuan(int) { return Note("auto-play"); }
bool ClientCommand::SendHeroAttackPos(int, int, int, uint8_t type)
{
    return Note(Format("attack {0}", int{type}));
}
bool ClientCommand::SendHeroAttackUnit(int, int target) { return Note(Format("unit {0}", target)); }

bool ClientCommand::SendUnitSpell(int, uint8_t skillPos, int target, int16_t x, int16_t y, int,
                                  uint8_t targetType, uint8_t, int, uint8_t itemPos)
{
    if (skillPos == 255) Note(Format("item {0} ", int{itemPos}));
    if (static_cast<TargetType>(targetType) == TargetType::Unit) return Note(Format("unit {0}", target));
    return Note(Format("at {0} {1}", Decimetres(x), Decimetres(y)));
}

} // namespace zolt
