#include "FlatWorld.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldTime.h"

#include <benchmark/benchmark.h>

namespace sod {
namespace {

// The budgets for a full pool of creatures, all of them aware of one player, are 1 millisecond a tick for those of a
// first night and half of that for a mixture of all the other styles.
constexpr int kFirstNight[] = {NPCID::Zombie,  NPCID::BlueSlime, NPCID::DemonEye,      NPCID::Skeleton,
                               NPCID::CaveBat, NPCID::Bunny,     NPCID::GoblinWarrior, NPCID::GreenSlime};
constexpr int kMixture[] = {NPCID::Bird,     NPCID::Butterfly,     NPCID::Firefly,       NPCID::BlueDragonfly,
                            NPCID::LadyBug,  NPCID::Worm,          NPCID::Snail,         NPCID::Owl,
                            NPCID::FireImp,  NPCID::Unicorn,       NPCID::GiantTortoise, NPCID::Pixie,
                            NPCID::Vulture,  NPCID::CursedHammer,  NPCID::Herpling,      NPCID::FlyingFish,
                            NPCID::Mimic,    NPCID::GraniteFlyer,  NPCID::SandShark,     NPCID::FairyCritterPink,
                            NPCID::Goldfish, NPCID::BlueJellyfish, NPCID::Wraith,        NPCID::CursedSkull};
// An event's busiest wave has its whole update within 2 milliseconds, and never as many creatures as this.
constexpr int kSiege[] = {NPCID::SiegeGoblinT3,   NPCID::SiegeGoblinBomberT3, NPCID::SiegeJavelinstT3,
                          NPCID::SiegeDrakinT3,   NPCID::SiegeKoboldWalkerT3, NPCID::SiegeWitherBeastT3,
                          NPCID::SiegeWyvernT3,   NPCID::SiegeLightningBugT3, NPCID::SiegeSkeletonT3,
                          NPCID::SiegeDarkMageT3, NPCID::SiegeOgreT3};
constexpr int kMoons[] = {NPCID::MourningWood, NPCID::Everscream, NPCID::IceQueen,     NPCID::SantaNK1,
                          NPCID::ElfCopter,    NPCID::Flocko,     NPCID::Splinterling, NPCID::Krampus};

void CreatureTick(benchmark::State& state, std::span<const int> crowd) {
    LocalUserGameState user;
    const UserStateScope scope(user);
    MakeFlatWorld();
    Main::dayTime = false;
    Main::maxActivePlayers = Main::myPlayer() + 1;
    Main::LocalPlayer().active = true;
    Main::LocalPlayer().SetBottom({4800, 3200});
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        NPC& npc = Main::npc[NPC::NewNPC({}, 4000 + slot * 8, 3200, crowd[slot % crowd.size()])];
        // They are to last, though some attack the others.
        npc.life = npc.lifeMax = 100'000'000;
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
BENCHMARK_CAPTURE(CreatureTick, FirstNight, kFirstNight)->Unit(benchmark::kMicrosecond)->Iterations(2000);
BENCHMARK_CAPTURE(CreatureTick, Mixture, kMixture)->Unit(benchmark::kMicrosecond)->Iterations(2000);
BENCHMARK_CAPTURE(CreatureTick, Siege, kSiege)->Unit(benchmark::kMicrosecond)->Iterations(2000);
BENCHMARK_CAPTURE(CreatureTick, Moons, kMoons)->Unit(benchmark::kMicrosecond)->Iterations(2000);

} // namespace
} // namespace sod
