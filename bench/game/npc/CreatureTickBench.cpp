#include "FlatWorld.h"
#include "content/ids/Limits.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldTime.h"

#include <benchmark/benchmark.h>

namespace sod {
namespace {

/// A full pool of the creatures of a first night, all chasing one player, has a budget of 1 millisecond a tick.
void CreatureTick(benchmark::State& state) {
    constexpr Array<int, 8> kCrowd{NPCID::Zombie,  NPCID::BlueSlime, NPCID::DemonEye,      NPCID::Skeleton,
                                   NPCID::CaveBat, NPCID::Bunny,     NPCID::GoblinWarrior, NPCID::GreenSlime};
    LocalUserGameState user;
    const UserStateScope scope(user);
    MakeFlatWorld();
    Main::dayTime = false;
    Main::maxActivePlayers = Main::myPlayer() + 1;
    Main::LocalPlayer().active = true;
    Main::LocalPlayer().SetBottom({4800, 3200});
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        NPC& npc = Main::npc[NPC::NewNPC({}, 4000 + slot * 8, 3200, kCrowd[slot % kCrowd.Length()])];
        // The bunnies are to last, and to look out for attackers on every tick.
        npc.life = npc.lifeMax = npc.catchItem > 0 ? 100'000'000 : npc.lifeMax;
    }

    for (auto _ : state) {
        NPC::ClearFoundActiveNPCs();
        NPC::UpdateFoundActiveNPCs();
        for (int slot = 0; slot < Main::maxNPCs; slot++) {
            Main::npc[slot].timeLeft = NPC::activeTime;
            Main::npc[slot].UpdateNPC(slot);
        }
    }
    state.counters["alive"] =
        Main::maxNPCs - NPC::GetAvailableAmountOfNPCsToSpawnUpToSlot(Main::maxNPCs, Main::maxNPCs);
}
BENCHMARK(CreatureTick)->Unit(benchmark::kMicrosecond)->Iterations(2000);

} // namespace
} // namespace sod
