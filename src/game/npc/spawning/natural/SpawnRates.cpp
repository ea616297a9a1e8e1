/*
 * Works out how long a player waits on average between spawns and how many creatures may gather,
 * and leaves both in the static `NPC::spawnRate` and `NPC::maxSpawns`. `WorkOutRates` starts from
 * the defaults, multiplies in depth, hour, biome, crowding, buffs and candles, bounds the result,
 * and applies the journey slider. Events then assign their own numbers outright, and nearby
 * residents have the last word. The statics are shared by all players, so they hold only for the
 * player worked out last.
 */
#include "game/npc/spawning/natural/SpawnRates.h"

#include "content/ids/ItemID.h"
#include "content/ids/WallID.h"
#include "game/creative/CreativePowerManager.h"
#include "game/entities/Item.h"
#include "game/events/SiegeEvent.h"
#include "game/npc/spawning/natural/SpawnAttempt.h"
#include "game/npc/spawning/natural/Terrain.h"
#include "game/state/TileSize.h"
#include "game/state/WorldInfo.h"

namespace sod::Spawning {
namespace {

constexpr int kEventSpawnRate = 20;
constexpr int kGuardedDungeonSpawnRate = 10;
/// How near, in pixels, an invasion's front must be.
constexpr int kInvasionReach = 3000;

// Every factor truncates, so their order and their precision both show in the result.

/// Scales the average wait between two spawns: below 1 they come more often.
template <class Factor>
void ScaleWait(Factor factor) {
    // The factor's own type picks the arithmetic: 0.3 is multiplied as a double, 1.8f as a float,
    // and a whole number such as 3 as an integer. Changing a literal's suffix can therefore change
    // the truncated result.
    NPC::spawnRate = ToInt(static_cast<Factor>(NPC::spawnRate) * factor);
}

template <class Factor>
void ScaleLimit(Factor factor) {
    // Order matters through the truncation: a limit of 5 scaled by 1.5f and then 1.2f goes to 7
    // and then 8, but by 1.2f and then 1.5f to 6 and then 9.
    NPC::maxSpawns = ToInt(static_cast<Factor>(NPC::maxSpawns) * factor);
}

template <class WaitFactor, class LimitFactor>
void Scale(WaitFactor wait, LimitFactor limit) {
    ScaleWait(wait);
    ScaleLimit(limit);
}

/// The tile row of the player's head.
double Row(const Player& player) {
    return ToDouble(player.position.Y) / kTileSize;
}

/// So far below a row that it is off the screen.
bool IsScreenBelow(const Player& player, double row) {
    // The margin of one screen height means that a player just under a layer's line still counts
    // as being in the layer above. `IsAboveGround` has no such margin, so the two can disagree
    // near the surface line.
    return ToDouble(player.position.Y) > row * kTileSize + NPC::sHeight;
}

bool IsAboveGround(const Player& player) {
    return Row(player) < Main::worldSurface;
}

bool IsInUnderworld(const Player& player) {
    return Row(player) > Main::UnderworldLayer();
}

bool IsInEvil(const Player& player) {
    return player.ZoneCorrupt() || player.ZoneCrimson();
}

bool IsMoonEventUp() {
    return Main::pumpkinMoon || Main::snowMoon;
}

bool IsInvasionNear(const Player& player) {
    const bool running = Main::invasionType > 0 && Main::invasionDelay == 0 && Main::invasionSize > 0;
    // Depth matters only in a normal world: a player more than a screen below the surface is out
    // of the invaders' reach, while in an upside-down world every depth is within it.
    const bool reachable =
        ToDouble(player.position.Y) < Main::worldSurface * kTileSize + NPC::sHeight || Main::remixWorld;
    if (!running || !reachable) {
        return false;
    }
    if (Abs(ToDouble(player.position.X) - Main::invasionX * kTileSize) < kInvasionReach) {
        return true;
    }

    // Once the front has reached the middle of the world, the invaders raid every town.
    if (Abs(Main::invasionX - Main::maxTilesX / 2) > 5) {
        return false;
    }
    for (int index = 0; index < Main::maxNPCs; index++) {
        const NPC& npc = Main::npc[index];
        if (npc.townNPC && Abs(player.position.X - npc.Center().X) < kInvasionReach) {
            // The first resident within reach settles it, with two chances in three, and the loop
            // ends either way. More residents nearby do not improve the odds, and the roll is made
            // afresh for each attempt.
            return !OneIn(3);
        }
    }
    return false;
}

// The blood moon and the moon events are separate tests, so their factors multiply when both hold.
// Deep in an upside-down world each of them shortens the wait by a further 0.6.
void ApplyNightEvents(const Player& player) {
    const bool upsideDownSurface = Main::remixWorld && IsScreenBelow(player, Main::rockLayer);
    if (Main::bloodMoon) {
        Scale(0.3, 1.8f);
        if (upsideDownSurface) {
            ScaleWait(0.6);
        }
    }
    if (IsMoonEventUp() && (Main::remixWorld || IsAboveGround(player))) {
        Scale(0.2, 2);
        if (upsideDownSurface) {
            ScaleWait(0.6);
        }
    }
}

void ApplySkyEvents(const Player& player) {
    if (!Main::dayTime) {
        ApplyNightEvents(player);
    } else if (Main::eclipse) {
        Scale(0.2, 1.9f);
    }
}

void ApplyDepthAndHour(const Player& player) {
    const bool inRock = IsScreenBelow(player, Main::rockLayer);
    // The surface reaches one screen height below its line, so the night and its events still
    // count for a player in a shallow hole.
    const bool onSurface = !IsInUnderworld(player) && !inRock && !IsScreenBelow(player, Main::worldSurface);
    if (IsInUnderworld(player)) {
        ScaleLimit(2.0f);
    } else if (onSurface) {
        if (!Main::dayTime) {
            Scale(0.6, 1.3f);
        }
    } else if (inRock != Main::remixWorld) {
        // Reached in the rock of a normal world, or between surface and rock in an upside-down
        // one, where that layer plays the caverns. The rock of an upside-down world falls through
        // to the milder factors below.
        Scale(0.4, 1.9f);
    } else if (Main::hardMode) {
        Scale(0.45, 1.8f);
    } else {
        Scale(0.5, 1.7f);
    }

    // In an upside-down world the moon and the eclipse reach every depth.
    if (onSurface || Main::remixWorld) {
        ApplySkyEvents(player);
    }
}

// The harder the weather, the stronger the effect. A `cloudAlpha` of 0 leaves both numbers alone,
// 0.5 gives 1.5 times the limit and 0.75 of the wait, and 1 doubles the limit and halves the wait.
void ApplyBlizzard() {
    const float limit = ToFloat(NPC::maxSpawns);
    NPC::maxSpawns = ToInt(Main::cloudAlpha * limit + limit);
    NPC::spawnRate = ToInt((1 - Main::cloudAlpha + 1) * ToFloat(NPC::spawnRate) * 0.5f);
}

/// Each resident tames the jungle a little.
void ApplyJungle(float townNPCs) {
    if (townNPCs == 0) {
        Scale(0.4, 1.5f);
    } else if (townNPCs == 1) {
        Scale(0.55, 1.4);
    } else if (townNPCs == 2) {
        Scale(0.7, 1.3f);
    } else {
        Scale(0.85, 1.2f);
    }
}

// Only the first match counts, so the order ranks overlapping zones: a corrupted jungle gets the
// jungle's factors, and a dungeon overrides everything else here.
void ApplyMainBiome(const Player& player) {
    if (player.ZoneDungeon()) {
        Scale(0.3, 1.8f);
    } else if (player.ZoneSandstorm()) {
        Scale(Main::hardMode ? 0.4f : 0.9f, Main::hardMode ? 1.5f : 1.2f);
    } else if (player.ZoneUndergroundDesert()) {
        Scale(0.2f, 3.0f);
    } else if (player.ZoneJungle()) {
        ApplyJungle(player.townNPCs);
    } else if (IsInEvil(player)) {
        Scale(0.65, 1.3f);
    } else if (player.ZoneMeteor()) {
        Scale(0.4, 1.1f);
    }
}

bool IsInUpsideDownEvil(const Player& player) {
    return Main::remixWorld && IsInEvil(player) && IsAboveGround(player);
}

// Unlike the choice inside `ApplyMainBiome`, these conditions are independent and their factors
// pile up. In an upside-down world the Lihzahrd wall, for example, shortens the wait by 0.8 and
// then by 0.4.
void ApplySurroundings(const SpawnAttempt& attempt) {
    const Player& player = attempt.player;
    if (player.ZoneSnow() && IsAboveGround(player)) {
        ApplyBlizzard();
    }
    if (Main::drunkWorld && attempt.playerWall == WallID::HiveUnsafe) {
        Scale(0.3, 1.8f);
    }
    ApplyMainBiome(player);
    if (attempt.playerWall == WallID::LihzahrdBrickUnsafe) {
        Scale(0.8f, 1.2f);
        if (Main::remixWorld) {
            Scale(0.4, 1.5f);
        }
    }
    if (IsInUpsideDownEvil(player)) {
        Scale(0.5, 2);
    }
    if (player.ZoneHallow() && IsScreenBelow(player, Main::rockLayer)) {
        Scale(0.65, 1.3f);
    }
    if (Main::wofNPCIndex >= 0 && IsInUnderworld(player)) {
        // This comes on top of the doubled limit that `ApplyDepthAndHour` gives the underworld:
        // with no other factor, a limit of 5 becomes 10 and then 3.
        Scale(3, 0.3f);
    }
}

/// The emptier it is around the player, the sooner it fills.
void ApplyScarcity(const Player& player) {
    // The share is taken of the limit as scaled so far; buffs, candles and the later steps do not
    // count yet. With a limit of 10 and 3 creatures nearby, 0.2 gives 2, which is too few, and 0.4
    // gives 4, so the wait is scaled by 0.7.
    const auto fewerThan = [&](double share) { return NPC::maxSpawns * share > ToDouble(player.nearbyActiveNPCs); };
    if (fewerThan(0.2)) {
        ScaleWait(0.6f);
    } else if (fewerThan(0.4)) {
        ScaleWait(0.7f);
    } else if (fewerThan(0.6)) {
        ScaleWait(0.8f);
    } else if (fewerThan(0.8)) {
        ScaleWait(0.9f);
    }

    // A second helping for deep or evil places. Only the wait has changed since the first ladder,
    // so the shares are still the same: an almost empty cave gets 0.6 and then 0.7.
    if (Row(player) > MiddleOfDirtLayer() || IsInEvil(player)) {
        if (fewerThan(0.2)) {
            ScaleWait(0.7f);
        } else if (fewerThan(0.4)) {
            ScaleWait(0.9f);
        }
    }
}

// Each effect is tested by itself, so they stack: being invisible near a sunflower lengthens the
// wait by 1.2 twice, about 1.44 in all.
void ApplyBuffs(const Player& player) {
    if (player.invis) {
        Scale(1.2f, 0.8f);
    }
    if (player.calmed) {
        Scale(1.65f, 0.6f);
    }
    if (player.sunflower) {
        Scale(1.2f, 0.8f);
    }
    if (player.anglerSetSpawnReduction) {
        Scale(1.3f, 0.7f);
    }
    if (player.enemySpawns) {
        Scale(0.5, 2.0f);
    }
}

void ApplyCandles(Player& player) {
    const int held = player.HeldItem().type;
    const bool waterCandle = player.ZoneWaterCandle() || held == ItemID::WaterCandle;
    const bool peaceCandle = player.ZonePeaceCandle() || held == ItemID::PeaceCandle;
    // A water candle and a peace candle cancel each other out, whether placed nearby or held.
    if (waterCandle && !peaceCandle) {
        Scale(0.75, 1.5f);
    } else if (peaceCandle && !waterCandle) {
        Scale(1.3, 0.7f);
    }
    if (player.ZoneShadowCandle() || held == ItemID::ShadowCandle) {
        // This changes the player, not just the rates: `ApplyTown` reads the count later and finds
        // no residents, so candles must come before it. `ApplyJungle` has already used the real
        // count by then.
        player.townNPCs = 0;
    }
    if (player.ZoneWaterCandle() && Row(player) < SkyLine()) {
        ScaleWait(0.5);
    }
}

// These assign instead of scaling, so they discard the factors before them, the journey slider's
// included. Later rules win: the siege puts back the defaults over a moon event, and an invasion
// overrides the siege. The dungeon rule replaces only the wait and keeps the limit.
void ApplyEventOverrides(const SpawnAttempt& attempt) {
    const Player& player = attempt.player;
    const auto swarm = [&] {
        NPC::maxSpawns = attempt.census.CrowdLimit();
        NPC::spawnRate = kEventSpawnRate;
    };
    if (IsMoonEventUp() && (Main::remixWorld || IsAboveGround(player))) {
        swarm();
    }
    if (SiegeEvent::Ongoing && player.ZoneOldOneArmy()) {
        NPC::maxSpawns = NPC::defaultMaxSpawns;
        NPC::spawnRate = NPC::defaultSpawnRate;
    }
    if (attempt.invasionNearby) {
        swarm();
    }
    if (player.ZoneDungeon() && !NPC::downedBoss3) {
        NPC::spawnRate = kGuardedDungeonSpawnRate;
    }
}

/// Whether residents can keep the peace here and now.
bool TownsProtect(const SpawnAttempt& attempt) {
    const Player& player = attempt.player;
    // The night's half of the choice takes in both the blood moon and the moon events; an eclipse
    // counts only by day.
    const bool event = Main::dayTime ? Main::eclipse : Main::bloodMoon || IsMoonEventUp();
    return !attempt.invasionNearby && !event && !player.ZoneDungeon() && !IsInEvil(player) && !player.ZoneMeteor() &&
           !player.ZoneOldOneArmy();
}

void BringCritters(SpawnAttempt& attempt, double limitFactor) {
    attempt.townCritters = true;
    ScaleLimit(limitFactor);
}

// In the three rules below, `size` is 0 for one resident, 1 for two and 2 for more.

void ApplyUnderworldTown(SpawnAttempt& attempt, int size) {
    constexpr Array<int, 3> kDangerOdds{2, 4, 10};
    constexpr Array<int, 3> kCritterOdds{10, 5, 3};
    constexpr Array<double, 3> kWait{1.25, 1.5, 2.0};
    // A flag that is already set stays set. Otherwise one resident keeps danger out half the time,
    // two in 3 cases of 4, and more in 9 of 10.
    attempt.noDangerousSpawns = attempt.noDangerousSpawns || !OneIn(kDangerOdds[size]);
    if (OneIn(kCritterOdds[size])) {
        BringCritters(attempt, 0.5);
    } else {
        ScaleWait(kWait[size]);
    }
}

void ApplyGraveyardTown(SpawnAttempt& attempt, int size) {
    constexpr Array<int, 3> kCritterOdds{9, 6, 3};
    constexpr Array<double, 3> kWait{1.66, 2.33, 3.0};
    attempt.noDangerousSpawns = true;
    // The wait grows even when critters come, whereas the other two rules lengthen it only when
    // they do not.
    ScaleWait(kWait[size]);
    if (OneIn(kCritterOdds[size])) {
        BringCritters(attempt, 0.6);
    }
}

// One resident brings critters one time in three and two residents two times in three; failing
// that, the wait doubles or triples. From three on the limit always shrinks and critters are
// certain, except for one roll in 30 in expert mode.
void ApplyPeacefulTown(SpawnAttempt& attempt, int size) {
    attempt.noDangerousSpawns = true;
    if (size == 2) {
        ScaleLimit(0.6);
        attempt.townCritters = !(Main::expertMode() && OneIn(30));
    } else if (size == 0 ? OneIn(3) : !OneIn(3)) {
        BringCritters(attempt, 0.6);
    } else {
        ScaleWait(size == 0 ? 2.0f : 3.0f);
    }
}

void ApplyTown(SpawnAttempt& attempt) {
    const Player& player = attempt.player;
    const float residents = player.townNPCs;
    // The count is a float and is compared exactly, so 0 and fractions below 3, such as 1.5, leave
    // the rates alone. From 3 up, fractions do count: 4.5 is cut to 4, capped to 3, and gives size
    // 2.
    if (!TownsProtect(attempt) || (residents != 1 && residents != 2 && residents < 3)) {
        return;
    }

    const int size = Min(ToInt(residents), 3) - 1;
    if (player.Center().Y / kTileSize > ToFloat(Main::UnderworldLayer()) && !IsOverUpsideDownHome(player)) {
        ApplyUnderworldTown(attempt, size);
    } else if (player.ZoneGraveyard()) {
        ApplyGraveyardTown(attempt, size);
    } else {
        ApplyPeacefulTown(attempt, size);
    }
}

} // namespace

// An empty result means "no spawns at all", while 1 means "no change", which is also the answer
// outside journey mode and before the power is unlocked.
std::optional<float> JourneySpawnFactor(int playerIndex) {
    if (!Main::GameModeInfo.IsJourneyMode) {
        return 1;
    }
    const auto& slider = CreativePowerManager::Instance().GetPower<CreativePowers::SpawnRateSliderPerPlayerPower>();
    if (!slider.GetIsUnlocked()) {
        return 1;
    }
    if (slider.GetShouldDisableSpawnsFor(playerIndex)) {
        return std::nullopt;
    }
    float factor = 1;
    return slider.GetRemappedSliderValueFor(playerIndex, factor) ? factor : 1;
}

// `inTowerZone`, `playerWall` and `census` must be filled in beforehand. When this returns false,
// the two statics hold a half-finished result that should not be used.
bool WorkOutRates(SpawnAttempt& attempt) {
    Player& player = attempt.player;
    attempt.invasionNearby = IsInvasionNear(player) || attempt.inTowerZone;

    // Starting over from the defaults keeps the factors of the previous player from carrying over
    // into this one.
    NPC::spawnRate = NPC::defaultSpawnRate;
    NPC::maxSpawns = NPC::defaultMaxSpawns;
    if (Main::hardMode) {
        ScaleWait(0.9);
        NPC::maxSpawns++;
    }
    ApplyDepthAndHour(player);
    ApplySurroundings(attempt);
    ApplyScarcity(player);
    if (IsInUpsideDownEvil(player)) {
        Scale(0.8, 2);
        attempt.corruptRollDen = 25;
    }
    ApplyBuffs(player);
    ApplyCandles(player);
    if (player.isNearFairy()) {
        Scale(1.2f, 0.8f);
    }

    // What follows may go past these bounds.
    NPC::spawnRate = Max(NPC::spawnRate, NPC::defaultSpawnRate / 10);
    NPC::maxSpawns = Min(NPC::maxSpawns, NPC::defaultMaxSpawns * 3);
    if (Main::getGoodWorld) {
        Scale(0.8f, 1.2f);
    }

    const std::optional<float> journeyFactor = JourneySpawnFactor(attempt.playerIndex);
    if (!journeyFactor) {
        return false;
    }
    // A factor of 2 halves the wait and doubles the limit. It comes after the bounds, so the
    // slider can push past them.
    NPC::spawnRate = ToInt(ToFloat(NPC::spawnRate) / *journeyFactor);
    ScaleLimit(*journeyFactor);

    ApplyEventOverrides(attempt);
    // Last, because it needs `invasionNearby` and the resident count that `ApplyCandles` may have
    // cleared, and because its factors should act on whatever the events assigned.
    ApplyTown(attempt);
    return true;
}

} // namespace sod::Spawning
