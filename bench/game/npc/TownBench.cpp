/*
 * Times two parts of town life in the flat world: judging a room, and updating its residents. The
 * room benchmark builds one hall, then repeats the check, the needs and the score on it. The town
 * benchmark spawns a crowd of homeless residents around a standing player and updates them by day
 * or by night.
 */
#include "FlatWorld.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/npc/town/RoomCheck.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldTime.h"
#include "game/worldgen/RoomScan.h"

#include <benchmark/benchmark.h>

namespace sod {
namespace {

/// The largest room that is allowed, on bare ground: 40 by 17 cells of wooden walls.
void BuildHall(int left, int floor) {
    constexpr int kWidth = 40;
    constexpr int kHeight = 17;
    for (int x = left; x < left + kWidth; x++) {
        for (int y = floor - kHeight; y < floor; y++) {
            const bool isEdge = x == left || x == left + kWidth - 1 || y == floor - kHeight;
            Main::tile(x, y).ResetToType(TileID::WoodBlock);
            // Only the two side columns and the top row stay solid; the inside keeps just its
            // wall.
            Main::tile(x, y).active(isEdge);
            Main::tile(x, y).wall(WallID::Wood);
        }
    }
}

/// A check and the search for a home spot have a budget of 0.2 milliseconds.
void RoomCheck(benchmark::State& state) {
    LocalUserGameState user;
    const UserStateScope scope(user);
    MakeFlatWorld();
    BuildHall(300, 200);
    for (auto _ : state) {
        // The cell (320, 190) lies inside the hall. This check comes first, and a failure ends the
        // run with an error rather than a misleading time.
        if (!WorldGen::StartRoomCheck(320, 190)) {
            state.SkipWithError("the room is not fit");
            break;
        }
        WorldGen::RoomNeeds();
        WorldGen::ScoreRoom();
    }
    state.counters["cells"] = WorldGen::numRoomTiles;
}
BENCHMARK(RoomCheck)->Unit(benchmark::kMicrosecond);

/// A full town has a budget of 0.2 milliseconds a tick.
void TownTick(benchmark::State& state) {
    constexpr int kResidents = 35;
    constexpr Array<int, 7> kTownsfolk{NPCID::Guide, NPCID::Merchant, NPCID::Nurse,  NPCID::Demolitionist,
                                       NPCID::Dryad, NPCID::Stylist,  NPCID::TownCat};
    LocalUserGameState user;
    const UserStateScope scope(user);
    MakeFlatWorld();
    Main::dayTime = state.range(0) != 0;
    Main::maxActivePlayers = Main::myPlayer() + 1;
    Main::LocalPlayer().active = true;
    Main::LocalPlayer().SetBottom({4800, 3200});
    for (int i = 0; i < kResidents; i++) {
        // The seven kinds repeat, so 35 residents make five of each, 40 pixels apart from 4000 to
        // 5360.
        Main::npc[NPC::NewNPC({}, 4000 + i * 40, 3200, kTownsfolk[i % kTownsfolk.Length()])].homeless = true;
    }
    for (auto _ : state) {
        // Only slots 0 to 34 are updated, so the residents must occupy the start of the pool.
        for (int slot = 0; slot < kResidents; slot++) {
            Main::npc[slot].timeLeft = NPC::activeTime;
            Main::npc[slot].UpdateNPC(slot);
        }
    }
}
// Argument 1 is day and 0 is night.
BENCHMARK(TownTick)->Arg(1)->Arg(0)->Unit(benchmark::kMicrosecond)->Iterations(5000);

} // namespace
} // namespace sod
