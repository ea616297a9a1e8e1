/*
 * Brings a few fairies to a fallen log on a quiet night, at most once for each call of StartNight.
 * StartNight arms the event and lists the logs, UpdateTime counts down to the next attempt, and
 * TrySpawningFairies picks a log from that list. StartWorld and FallenLogDestroyed renew the list
 * without arming the event. Network clients do not scan.
 */
#include "game/events/MysticLogFairiesEvent.h"

#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPC.h"
#include "game/state/Chance.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/editing/TileVisibility.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// Measured in world time, as UpdateTime subtracts dayRate: 60 updates at a dayRate of 1, but every
// update from 60 upward.
constexpr int DELAY_BETWEEN_ATTEMPTS = 60;

/// In rows, the lower bound first.
std::pair<int, int> RowsWithLogs() {
    // Rows grow downward, so the lower bound is the larger number and FindStumps counts down from
    // it.
    if (Main::remixWorld) {
        return {Main::maxTilesY - 350, ToInt(Main::rockLayer)};
    }
    return {ToInt(Main::worldSurface) - 10, 100};
}

Point GetStumpTopLeft(Point cell) {
    const Tile tile = Main::tile(cell.X, cell.Y);
    // Each cell takes 18 units of the frame, so a frameX of 36 means two cells right of the left
    // edge.
    return {cell.X - tile.frameX() / 18, cell.Y - tile.frameY() / 18};
}

/// A log is met once for each of its cells on the grid, so it may be listed more than once.
List<Point> FindStumps() {
    List<Point> stumps;
    const auto [lowest, highest] = RowsWithLogs();
    // Steps of 3 and 2 cannot miss anything at least three cells wide and two high, and read only
    // a sixth of the cells.
    for (int x = 100; x < Main::maxTilesX - 100; x += 3) {
        for (int y = lowest; y >= highest; y -= 2) {
            const Tile tile = Main::tile(x, y);
            if (tile.active() && tile.type() == TileID::FallenLog && tile.liquid() == 0) {
                stumps.Add(GetStumpTopLeft({x, y}));
            }
        }
    }
    return stumps;
}

/// The quiet middle of the night.
bool IsAGoodTime() {
    if (Main::dayTime) {
        return false;
    }
    // With a night of 1000 the window runs from 200 to 800. A remix world allows the whole night.
    return Main::remixWorld ||
           (Main::time >= Main::nightLength * ToDouble(0.2f) && Main::time <= Main::nightLength * ToDouble(0.8f));
}

int GetOneOverSpawnChance() {
    return Main::moonPhase == 0 || Main::moonPhase == 4 ? 60 : 180;
}

bool IsPeaceful() {
    return Main::maxRaining <= 0 && !Main::bloodMoon && NPC::MoonLordCountdown <= 0 && !Main::snowMoon &&
           !Main::pumpkinMoon && Main::invasionType <= 0;
}

bool DrawChance() {
    // A faster clock gives more draws per attempt, and a dayRate of 0 gives none.
    for (int draw = 0; draw < Main::dayRate; draw++) {
        if (OneIn(GetOneOverSpawnChance())) {
            return true;
        }
    }
    return false;
}

int PickFairy() {
    const int kind =
        Main::rand().NextFromList({NPCID::FairyCritterBlue, NPCID::FairyCritterGreen, NPCID::FairyCritterPink});
    // In an anniversary world three of four are pink outright, and the rest keep the even draw, so
    // 5 in 6 are pink overall.
    return Main::tenthAnniversaryWorld && !OneIn(4) ? NPCID::FairyCritterPink : kind;
}

void SpawnFairies(Vector2 spot) {
    // The upper bound is exclusive, so this gives 1 to 3, and the next line makes it 4 at most.
    int count = Main::rand().Next(1, 4);
    count += OneIn(7);
    for (int fairy = 0; fairy < count; fairy++) {
        const int slot = NPC::NewNPC(EntitySource_WorldEvent(), ToInt(spot.X), ToInt(spot.Y) - 50, PickFairy());
        if (Main::NetHost() && slot < Main::maxNPCs) {
            NetMessage::SendData(MessageID::SyncNPC, -1, -1, {}, slot);
        }
    }
}

} // namespace

void MysticLogFairiesEvent::WorldClear() {
    *this = {};
}

void MysticLogFairiesEvent::StartWorld() {
    if (!Main::NetClient()) {
        ScanWholeOverworldForLogs();
    }
}

void MysticLogFairiesEvent::StartNight() {
    if (!Main::NetClient()) {
        _canSpawnFairies = true;
        _delayUntilNextAttempt = 0;
        ScanWholeOverworldForLogs();
    }
}

void MysticLogFairiesEvent::FallenLogDestroyed() {
    // Only the list is renewed, so breaking a log does not earn a second visit in the same night.
    StartWorld();
}

void MysticLogFairiesEvent::UpdateTime() {
    if (Main::NetClientOnly() || !_canSpawnFairies || !IsAGoodTime()) {
        return;
    }
    _delayUntilNextAttempt = Max(0, _delayUntilNextAttempt - Main::dayRate);
    if (_delayUntilNextAttempt == 0) {
        // The delay is set before the attempt, so it applies whether or not fairies come.
        _delayUntilNextAttempt = DELAY_BETWEEN_ATTEMPTS;
        TrySpawningFairies();
    }
}

void MysticLogFairiesEvent::ScanWholeOverworldForLogs() {
    _stumpCoords = FindStumps();
    // The flag must change together with the list, as it tells whether any log is left.
    NPC::fairyLog = !_stumpCoords.empty();
}

void MysticLogFairiesEvent::TrySpawningFairies() {
    // The draw comes last, so no random numbers are used up when the night is not peaceful or no
    // log is known.
    if (!IsPeaceful() || _stumpCoords.empty() || !DrawChance()) {
        return;
    }
    // They come unseen; a log in view may still get them later this night.
    const Point stump = Main::rand().NextFromList(_stumpCoords);
    if (!WorldGen::PlayerLOS(stump.X, stump.Y)) {
        SpawnFairies(Vector2(stump.X * kTileSize + 24, stump.Y * kTileSize + 8));
        _canSpawnFairies = false;
    }
}

} // namespace sod
