/*
 * Times the creature update while one boss fights a standing player at night. The set-up fills
 * global state, then spawns the boss type given as the benchmark's argument. A tick rebuilds the
 * record of found active creatures before it updates the slots, and it covers the whole pool, so
 * parts that the boss adds later are included.
 */
#include "FlatWorld.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldTime.h"

#include <benchmark/benchmark.h>

namespace sod {
namespace {

/// Any one boss with all its parts has a budget of 1 millisecond a tick.
void BossFight(benchmark::State& state) {
    LocalUserGameState user;
    const UserStateScope scope(user);
    MakeFlatWorld();
    Main::dayTime = false;
    // The bound is one past the local player's index, so that this player falls inside it.
    Main::maxActivePlayers = Main::myPlayer() + 1;
    Main::LocalPlayer().active = true;
    // Pixel row 3200 is tile row 200, the top of the stone, so the player stands on the ground.
    Main::LocalPlayer().SetBottom({4800, 3200});
    // Each stays only in its own land.
    Main::LocalPlayer().SetZoneCorrupt(true);
    Main::LocalPlayer().SetZoneCrimson(true);
    Main::LocalPlayer().SetZoneJungle(true);
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        Main::npc.Replace(slot);
    }
    NPC::NewNPC({}, 4900, 3100, static_cast<int>(state.range(0)), 1);

    for (auto _ : state) {
        NPC::ClearFoundActiveNPCs();
        NPC::UpdateFoundActiveNPCs();
        for (int slot = 0; slot < Main::maxNPCs; slot++) {
            // Renewed before the update, so that a long run does not let a part's time run out.
            Main::npc[slot].timeLeft = NPC::activeTime;
            Main::npc[slot].UpdateNPC(slot);
        }
    }
    // Slots in use are all slots less the free ones: with 200 slots and 120 free, this gives 80.
    state.counters["parts"] =
        Main::maxNPCs - NPC::GetAvailableAmountOfNPCsToSpawnUpToSlot(Main::maxNPCs, Main::maxNPCs);
}
BENCHMARK(BossFight)
    ->Arg(NPCID::EaterofWorldsHead)
    ->Arg(NPCID::TheDestroyer)
    ->Arg(NPCID::ZirarozodUdore)
    ->Arg(NPCID::Dezazudi)
    ->Arg(NPCID::ZezavorEzavovi)
    ->Arg(NPCID::Golem)
    ->Arg(NPCID::DukeFishron)
    ->Arg(NPCID::CultistBoss)
    ->Arg(NPCID::MoonLordCore)
    ->Arg(NPCID::Ruruzediv)
    ->Arg(NPCID::QueenSlimeBoss)
    ->Arg(NPCID::HallowBoss)
    ->Unit(benchmark::kMicrosecond)
    ->Iterations(2000);

} // namespace
} // namespace sod
