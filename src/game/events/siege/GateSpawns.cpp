// Which enemy comes through a gate next.
#include "base/utils/AnyOf.h"
#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPC.h"
#include "game/events/siege/SiegeRun.h"
#include "game/state/Chance.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/NetMessage.h"

namespace sod::SiegeEvent {
namespace {

using namespace NPCID;

// Every table has this many entries, though the first tier fights only five waves and leaves its
// last two musters empty.
constexpr int kWaves = 7;

/// The kinds that share a limit.
enum class Troop { Goblin, Javelinist, Wyvern, Kobold, Drakin, WitherBeast, LightningBug, Champion };

using Limits = std::array<int, kWaves>;

constexpr Limits kAlways(int limit) {
    return {limit, limit, limit, limit, limit, limit, limit};
}

/// A chance for one troop. It comes while fewer than its limit are alive.
struct Recruit {
    // Selects the limit in LimitOf. The living are still counted by type, so two recruits of one
    // troop do not fill each other's limit.
    Troop troop;
    int type;
    // At 1 no draw is made, and only the progress and the limit decide.
    int oneIn = 1;
    /// Its flying cousin, which shares the limit and comes instead one time in `flyerOneIn`.
    int flyer = None;
    int flyerOneIn = 1;
    /// It waits until that share of the wave's points is scored.
    float fromProgress = -1;
};

/// The foot soldiers, who come when nobody else does.
struct Goblins {
    /// Chance of a bomber, who comes instead in the first tier and as well in the others.
    int bombers = 0;
    int outOf = 1;
    // When set, living bombers fill the goblin limit too, so fewer foot soldiers come.
    bool limitCountsBombers = false;
};

// Describes one wave. For each call an extra may come, then either one recruit or the goblins.
struct Muster {
    /// One of them may come in addition to the others.
    std::vector<Recruit> extras;
    /// The first that passes comes.
    std::vector<Recruit> recruits;
    Goblins goblins;
};

// Describes one tier. The limits are indexed by wave, counted from zero. Those for kobolds and
// drakins hold only for a single player, as LimitOf derives them from the goblin limit for more.
struct Army {
    int goblin;
    int bomber;
    bool bomberInstead;
    int goblinLimit;
    Limits javelinists;
    Limits wyverns;
    bool wyvernsGrow; ///< With the number of players.
    Limits kobolds;
    Limits drakins;
    Limits witherBeasts;
    int lightningBugs;
    std::array<Muster, kWaves> waves;
};

// The tables are built once and live until the program ends. Gate may therefore keep a reference,
// and SpawnMonsterFromGate may tell the first tier by its address.
const Army& ArmyOf(int tier) {
    using enum Troop;
    static const Army armies[] = {
        {SiegeGoblinT1,
         SiegeGoblinBomberT1,
         true,
         50,
         {6, 6, 6, 8, 12, 12, 12},
         {6, 6, 6, 6, 8, 8, 8},
         true,
         {},
         {},
         {},
         0,
         {{
             {{}, {}, {0, 1, true}},
             {{}, {}, {1, 7, true}},
             {{}, {{Javelinist, SiegeJavelinstT1, 6}}, {1, 5, true}},
             {{}, {{Wyvern, SiegeWyvernT1, 12}, {Javelinist, SiegeJavelinstT1, 5}}, {1, 5, true}},
             {{{.troop = Champion, .type = SiegeDarkMageT1, .fromProgress = 0.5f}},
              {{Wyvern, SiegeWyvernT1, 10}, {Javelinist, SiegeJavelinstT1, 4}},
              {1, 4, true}},
             {},
             {},
         }}},
        {SiegeGoblinT2,
         SiegeGoblinBomberT2,
         false,
         50,
         {5, 8, 8, 10, 10, 12, 12},
         {5, 5, 5, 5, 7, 7, 7},
         false,
         {8, 8, 8, 12, 12, 12, 12},
         {3, 3, 3, 3, 3, 5, 5},
         kAlways(2),
         0,
         {{
             {{}, {{Javelinist, SiegeJavelinstT2, 20}}, {}},
             {{}, {{Kobold, SiegeKoboldWalkerT2, 3}, {Javelinist, SiegeJavelinstT2, 8}}, {}},
             {{},
              {{Kobold, SiegeKoboldWalkerT2, 7}, {Wyvern, SiegeWyvernT2, 10}, {Javelinist, SiegeJavelinstT2, 8}},
              {1, 4, true}},
             {{},
              {{Drakin, SiegeDrakinT2, 10},
               {Wyvern, SiegeWyvernT2, 12},
               {Javelinist, SiegeJavelinstT2, 6},
               {Kobold, SiegeKoboldWalkerT2, 3}},
              {}},
             {{},
              {{Drakin, SiegeDrakinT2, 7},
               {Wyvern, SiegeWyvernT2, 10},
               {Kobold, SiegeKoboldWalkerT2, 4, SiegeKoboldFlyerT2, 2}},
              {1, 3, true}},
             {{},
              {{Drakin, SiegeDrakinT2, 7},
               {WitherBeast, SiegeWitherBeastT2, 17},
               {Kobold, SiegeKoboldWalkerT2, 5, SiegeKoboldFlyerT2, 2},
               {Wyvern, SiegeWyvernT2, 9},
               {Javelinist, SiegeJavelinstT2, 3}},
              {2, 3, true}},
             {{},
              {{.troop = Champion, .type = SiegeOgreT2, .fromProgress = 0.1f},
               {Drakin, SiegeDrakinT2, 7},
               {WitherBeast, SiegeWitherBeastT2, 17},
               {Kobold, SiegeKoboldWalkerT2, 7, SiegeKoboldFlyerT2, 3},
               {Wyvern, SiegeWyvernT2, 11}},
              {1, 2, true}},
         }}},
        {SiegeGoblinT3,
         SiegeGoblinBomberT3,
         false,
         60,
         {7, 9, 9, 12, 12, 15, 15},
         {7, 7, 7, 7, 10, 10, 10},
         false,
         {12, 12, 12, 18, 18, 18, 18},
         {4, 4, 4, 4, 4, 6, 6},
         {2, 2, 2, 2, 2, 3, 3},
         4,
         {{
             {{}, {{Javelinist, SiegeJavelinstT3, 18}}, {1, 7}},
             {{},
              {{LightningBug, SiegeLightningBugT3, 3},
               {Javelinist, SiegeJavelinstT3, 7},
               {Kobold, SiegeKoboldWalkerT3, 3}},
              {1, 4}},
             {{},
              {{Drakin, SiegeDrakinT3, 13},
               {Kobold, SiegeKoboldWalkerT3, 7},
               {Wyvern, SiegeWyvernT3, 10},
               {Javelinist, SiegeJavelinstT3, 8}},
              {0, 1, true}},
             {{},
              {{Champion, SiegeDarkMageT3, 24},
               {Drakin, SiegeDrakinT3, 12},
               {Wyvern, SiegeWyvernT3, 15},
               {Javelinist, SiegeJavelinstT3, 7},
               {Kobold, SiegeKoboldWalkerT3, 5, SiegeKoboldFlyerT3, 3}},
              {}},
             {{},
              {{Champion, SiegeOgreT3, 20},
               {WitherBeast, SiegeWitherBeastT3, 17},
               {Drakin, SiegeDrakinT3, 8},
               {Kobold, SiegeKoboldWalkerT3, 7, SiegeKoboldFlyerT3, 4}},
              {1, 3, true}},
             {{{Champion, SiegeOgreT3, 20},
               {Champion, SiegeDarkMageT3, 20},
               {Drakin, SiegeDrakinT3, 12},
               {WitherBeast, SiegeWitherBeastT3, 25}},
              {{LightningBug, SiegeLightningBugT3, 7},
               {Kobold, SiegeKoboldWalkerT3, 7, SiegeKoboldFlyerT3, 3},
               {Javelinist, SiegeJavelinstT3, 5}},
              {1, 3, true}},
             {{},
              {{Drakin, SiegeDrakinT3, 20}, {WitherBeast, SiegeWitherBeastT3, 17}, {Javelinist, SiegeJavelinstT3, 10}},
              {1, 5, true}},
         }}},
    };
    // Tier 2 takes index 1 and tier 3 index 2. Any other number, such as 0, falls back to the
    // first tier instead of reading outside the table.
    return armies[IsAnyOf(tier, {2, 3}) ? tier - 1 : 0];
}

/// Every player after the first brings more enemies.
int ForAllPlayers(int limit) {
    // The limit becomes a whole number again after each player, so the steps cannot be replaced by
    // a single power of 1.3. A limit of 50 becomes 65 for two players, and a count of 0 or 1
    // leaves it unchanged.
    for (int extra = 1; extra < Main::CurrentFrameFlags::ActivePlayersCount; extra++) {
        limit = ToInt(ToFloat(limit) * 1.3f);
    }
    return limit;
}

// The waveIndex must lie between 0 and kWaves - 1, as it indexes the tables unchecked.
int LimitOf(const Army& army, Troop troop, int waveIndex) {
    const bool alone = Main::CurrentFrameFlags::ActivePlayersCount < 2;
    const int goblins = ForAllPlayers(army.goblinLimit);
    switch (troop) {
    case Troop::Goblin:
        return goblins;
    case Troop::Javelinist:
        return ForAllPlayers(army.javelinists[waveIndex]);
    case Troop::Wyvern:
        // Only the first tier sets this, so in the others more players do not bring more wyverns.
        return army.wyvernsGrow ? ForAllPlayers(army.wyverns[waveIndex]) : army.wyverns[waveIndex];
    case Troop::Kobold:
        // In company the table is ignored. In tier 3 with two players, 60 goblins become 78 and
        // then 101 kobolds, where a single player meets 12 to 18.
        return alone ? army.kobolds[waveIndex] : ToInt(ToFloat(goblins) * 1.3f);
    case Troop::Drakin:
        return alone ? army.drakins[waveIndex] : ToInt(ToFloat(goblins) * 1.35f);
    case Troop::WitherBeast:
        return army.witherBeasts[waveIndex];
    case Troop::LightningBug:
        return ForAllPlayers(army.lightningBugs);
    case Troop::Champion:
        // One of each type: an ogre and a dark mage can stand together, but not two ogres.
        return 1;
    }
    return 0;
}

// Ties an army, a wave and a place together for one spawn. The waves are read only by the methods
// that check limits, so Send works even with a waveIndex outside the tables.
class Gate {
public:
    Gate(const Army& army, int waveIndex, Vector2 bottom) : _army(army), _waveIndex(waveIndex), _bottom(bottom) {}

    // Checks no limit; the callers decide whether the enemy may come.
    void Send(int type) const {
        const int slot = NPC::NewNPC(EntitySource_OldOnesArmy(), ToInt(_bottom.X), ToInt(_bottom.Y), type);
        // Only a slot below maxNPCs is sent to the clients, as any other result names no NPC.
        if (Main::NetHost() && slot < Main::maxNPCs) {
            NetMessage::SendData(MessageID::SyncNPC, -1, -1, {}, slot);
        }
    }

    /// Sends the first that passes.
    bool SendOneOf(std::span<const Recruit> recruits) const {
        // The search stops at the first that passes, so the order in the table shapes the odds.
        // With one in 12 listed before one in 5, the second comes in 11/12 * 1/5, about 18 percent
        // of the calls, while neither is at its limit.
        const auto first = std::ranges::find_if(recruits, [this](const Recruit& recruit) { return Passes(recruit); });
        if (first == recruits.end()) {
            return false;
        }
        // The flyer is drawn only now, since Passes has already counted both kinds against the
        // shared limit.
        Send(first->flyer != None && OneIn(first->flyerOneIn) ? first->flyer : first->type);
        return true;
    }

    void SendGoblins(const Goblins& goblins) const {
        const int alive =
            NPC::CountNPCS(_army.goblin) + (goblins.limitCountsBombers ? NPC::CountNPCS(_army.bomber) : 0);
        // The limit is tested once, before the bomber is drawn. Where bombers come as well, one
        // call can therefore add two enemies.
        if (alive >= LimitOf(_army, Troop::Goblin, _waveIndex)) {
            return;
        }
        // The draw gives 0 to outOf - 1, so {2, 3} succeeds on 0 and 1 but not on 2. With no
        // bombers nothing is drawn.
        const bool bomber = goblins.bombers > 0 && Main::rand().Next(goblins.outOf) < goblins.bombers;
        if (bomber) {
            Send(_army.bomber);
        }
        if (!bomber || !_army.bomberInstead) {
            Send(_army.goblin);
        }
    }

private:
    bool Passes(const Recruit& recruit) const {
        // The default of -1 skips this test, so most recruits never ask for the wave's status.
        if (recruit.fromProgress >= 0) {
            const InvasionStatus status = GetInvasionStatus();
            // The score must lie above the share, not just reach it: with 100 points required and
            // a share of 0.5, the recruit waits until 51.
            if (ToFloat(status.current) <= ToFloat(status.required) * recruit.fromProgress) {
                return false;
            }
        }
        if (recruit.oneIn > 1 && !OneIn(recruit.oneIn)) {
            return false;
        }
        // A recruit who wins the draw but is at its limit does not end the search, and the next in
        // the list gets its turn.
        const int alive = NPC::CountNPCS(recruit.type) + (recruit.flyer != None ? NPC::CountNPCS(recruit.flyer) : 0);
        return alive < LimitOf(_army, recruit.troop, _waveIndex);
    }

    const Army& _army;
    int _waveIndex;
    Vector2 _bottom;
};

} // namespace

void SpawnMonsterFromGate(Vector2 gateBottom) {
    const Army& army = ArmyOf(OngoingDifficulty);
    // The address is compared rather than the tier, so every tier that falls back to the first
    // army also gets its five waves.
    const int lastWave = &army == &ArmyOf(1) ? 5 : kWaves;
    const int wave = NPC::waveNumber;
    const Gate gate{army, wave - 1, gateBottom};
    // This must come before the wave is used as an index. Outside the range a plain goblin comes,
    // with no limit checked.
    if (!IsBetween(wave, 1, lastWave)) {
        gate.Send(army.goblin);
        return;
    }
    const Muster& muster = army.waves[wave - 1];
    // The result is ignored on purpose: an extra does not take the place of the recruit or goblins
    // below.
    gate.SendOneOf(muster.extras);
    if (!gate.SendOneOf(muster.recruits)) {
        gate.SendGoblins(muster.goblins);
    }
}

} // namespace sod::SiegeEvent
