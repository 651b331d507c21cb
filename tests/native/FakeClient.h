#pragma once

#include "base/math/Geometry.h"
#include "feed/records/LoadSeats.h"
#include "feed/records/ShowDataReader.h"

#include <ClientDLL.h>

#include <map>
#include <set>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace zolt {

using Strings = std::vector<std::string>;

constexpr int kOwnPlayer = 1001;
constexpr std::string_view kEmptyBattlefield = "map M003\nwithout waves buildings monsters fruits\n";

/// As much of a client as the library needs: it loads what it is told to, reads the show data, lets the
/// units walk, and leaves a match when the statistics come.
class FakeClient : public ShowDataReceiver
{
public:
    struct Unit
    {
        BeShareUnitData data; // the last value of everything
        Vector2 position;
        bool isWalking = false;
        bool isPlaced = false; // in this frame, so it doesn't walk
        bool isHidden = false;
        void* vision = nullptr;
    };

    struct Result
    {
        uint32_t hero, seconds;
        bool hasWon;
    };

    FakeClient();
    ~FakeClient() override;

    void Connect(int seed, const std::string& address = "Race");
    /// Connects to a match on the empty battlefield, with these seats and triggers.
    void ConnectToOwn(const std::string& lines);
    void ViewReplay(const std::string& path);
    /// Lets the library run so many frames, or until the match is over. Time stands still in between.
    void RunFrames(int frames);
    /// Lets a frame of the client pass, in which the library may run so many of its own.
    void Pass(float milliseconds, int mostFrames = 10);
    void RunToTheEnd();

    template<class... Values>
    void Command(SeRaceCmdType kind, Values... values)
    {
        std::string bytes;
        const auto add = [&](auto value) {
            if constexpr (std::is_same_v<decltype(value), std::string_view>)
                bytes += value;
            else
                bytes.append(reinterpret_cast<const char*>(&value), sizeof(value));
        };
        add(GeRaceCmd{.dwCmd = static_cast<uint32_t>(kind)}.Pack());
        (add(values), ...);
        SendDataFromLua(NET_RACESERVER, CMD_CR_RACECMD, bytes.data(), static_cast<int32_t>(bytes.size()), 0);
    }

    // What the player does

    void Steer(float direction) { Command(SRC_HERO_DIRECT_MOVE, direction); }
    void LetGo() { Steer(STOP_DIRECTION); }
    /// The match chooses whom, by the type of the button.
    void Attack(int type = E_AT_ADVANCED_ATTACK);
    void AttackUnit(int unit) { Command(SRC_HERO_ATTACK_UNIT, unit); }
    void Learn(int slot) { Command(SRC_UNIT_LEARN_SKILL, heroes[0], uint8_t(slot), 0); }
    /// At a unit, or without one at whom the match chooses.
    void Cast(int slot, int unit = 0);
    void CastAt(int slot, Vector2 place);
    void UseItem(int place);
    void Buy(std::string_view item);
    void Sell(int place) { Command(SRC_UNIT_DIRECTSELL_ITEM, uint8_t(place)); }
    void TakePrize(std::string_view item);
    void VoteToGiveUp(bool agrees) { Command(SRC_SYSTEM_SURRENDER, uint8_t(agrees)); }
    void SwitchAutoPlay() { Command(SRC_PLAYER_TUOGUAN, localSeat); }
    /// Does something in a window.
    void Operate(int value, int operation) { Command(SRC_OPERATEUI, value, int16_t(operation), 0); }
    /// A command for the setup, or one of the match's own that consist of a text and a number.
    void Order(std::string_view text, int value = 0);

    Unit& Hero(int seat = 0) { return units.at(heroes.at(seat)); }

    std::map<std::string, std::string> files; // by their names, in front of those of the content
    Strings log;                              // of the library
    Strings events;                           // links, loading, start, relink, end
    std::vector<SeLoadSeat> seats;
    std::map<int, int> heroes; // by seat
    std::map<int, Unit> units;
    std::map<int, BeShareHeroData> seatData;
    std::map<int, int> skillLevels, coolDowns, casts, items; // of the own hero, by slot
    int gold = 0;                                            // its own
    std::vector<BeShareKillHeroData> kills;
    std::vector<BeRacePlayerData> deaths;
    std::vector<BeRaceStatisticExtraData> statistics;
    std::map<int, Result> results; // by seat, from any layout
    std::vector<BeShareUIWindowData> windows;
    std::set<int> effectRaces, chainTypes;
    std::vector<int> experience; // the numbers that are shown
    std::set<int> buffs;         // those that hold, by their ids
    bool hasGainedCard = false;
    int offers = 0;    // of random skills
    int signaller = 0; // the player who sent the last signal, as the message says
    int state = 0;     // GE_CLIENT_STATE
    int localSeat = -1;
    std::set<int> kinds; // of the messages
    int heals = 0, messages = 0, corrections = 0, walks = 0;
    uint64_t checksum = 0; // of all show data but the units', which tell a player less than an onlooker
    bool runsAway = false; // gives the match up in the first frame
    bool hasFog = true;    // on its maps

private:
    void OnUnit(const BeShareUnitData& record) override;
    void OnUnitDisappear(int unit) override;
    void OnHero(const BeShareHeroData& record) override;
    void OnDamage(const BeShareDamageData& damage) override
    {
        heals += damage.eType == BSDT_ADD_LIFE;
        if (damage.eType == BSDT_EXP) experience.push_back(damage.iShareExp);
    }
    void OnBuff(int /*unit*/, const BeShareBufferData& buff) override
    {
        if (buff.iChangeFlag & BSBCF_REMOVE)
            buffs.erase(buff.iBufferLogicID);
        else
            buffs.insert(buff.iBufferLogicID);
    }
    void OnKill(const BeShareKillHeroData& kill) override { kills.push_back(kill); }
    void OnWindow(const BeShareUIWindowData& window) override { windows.push_back(window); }
    void OnEffect(const BeShareEffectData& effect) override { effectRaces.insert(effect.eRace); }
    void OnChain(const BeShareChainEffectData& chain) override { chainTypes.insert(chain.iType); }
    void OnGlobal(const BeGloabalData& global) override;
    void OnMapMessage(const GeRaceCmd& command, ByteReader& in) override;
    void OnReLinkBegin() override { events.push_back("relink begins"); }
    void OnReLinkEnd() override { events.push_back("relink ends"); }

    void LoadMap();
    void LeaveMatch();
    void WalkUnits(int milliseconds);

    struct Callbacks; // the plain functions that the library gets
    float m_frameTime = 0;
    ShowDataReader m_reader;
};

} // namespace zolt
