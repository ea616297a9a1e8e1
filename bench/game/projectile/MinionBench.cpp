/*
 * Times the projectile update for a player's minions with a crowd of zombies as targets. The
 * set-up empties the projectile pool, then adds the owner, the zombies and eleven minions of one
 * type. A tick renews the owner's companion state and updates the whole projectile pool, which
 * takes in the minions' own shots. The zombies themselves are not updated.
 */
#include "FlatWorld.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/NPCPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/player/buffs/CompanionBuffs.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"

#include <benchmark/benchmark.h>

namespace sod {
namespace {

/// Eleven minions among a full pool of creatures have a budget of 300 microseconds a tick, with all that they fire.
void MinionTick(benchmark::State& state, int type) {
    LocalUserGameState user;
    const UserStateScope scope(user);
    MakeFlatWorld();
    // MakeFlatWorld does not reset projectiles, so those of an earlier run are removed here.
    for (Projectile& left : Main::projectile) {
        left = {};
    }
    Main::maxActivePlayers = Main::myPlayer() + 1;
    Player& owner = Main::LocalPlayer();
    owner.active = true;
    owner.maxMinions = 11;
    owner.SetBottom({4800, 3200});
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        NPC& npc = Main::npc[NPC::NewNPC({}, 1800 + slot * 30, 3200, NPCID::Zombie)];
        // So much life keeps the crowd from thinning out under thousands of ticks of hits.
        npc.life = npc.lifeMax = 1'000'000'000;
    }
    for (int i = 0; i < 11; i++) {
        Projectile& minion =
            Main::projectile[Projectile::NewProjectile({}, owner.Center(), Vector2::Zero, type, 10, 0)];
        minion.originalDamage = 10;
    }

    for (auto _ : state) {
        // The flag is raised and both tallies start from zero before the updates. Without the
        // reset, the counts would carry over from tick to tick.
        owner.*CompanionFlagOf(type) = true;
        owner.numMinions = 0;
        owner.slotsMinions = 0;
        for (int slot = 0; slot < Main::maxProjectiles; slot++) {
            Main::projectile[slot].Update(slot);
        }
        Main::GameUpdateCount++;
    }
    // Shows the tally of the last tick, a check that the minions have lasted.
    state.counters["minions"] = owner.numMinions;
}
BENCHMARK_CAPTURE(MinionTick, Hornets, ProjectileID::Hornet)->Unit(benchmark::kMicrosecond)->Iterations(2000);
BENCHMARK_CAPTURE(MinionTick, Slimes, ProjectileID::BabySlime)->Unit(benchmark::kMicrosecond)->Iterations(2000);
BENCHMARK_CAPTURE(MinionTick, Pirates, ProjectileID::OneEyedPirate)->Unit(benchmark::kMicrosecond)->Iterations(2000);
BENCHMARK_CAPTURE(MinionTick, Birds, ProjectileID::BabyBird)->Unit(benchmark::kMicrosecond)->Iterations(2000);

} // namespace
} // namespace sod
