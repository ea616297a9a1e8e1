/*
 * Times the projectile update with shots flying through a crowd of zombies. A volley is a list of
 * types, and the pool's slots take their turns from it. In a tick, an inactive slot prompts a new
 * shot before that slot is updated; then the hit immunity of the creatures counts down and the
 * game's tick number advances. The zombies are never updated, so they serve as fixed targets.
 */
#include "FlatWorld.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/CreaturesNear.h"
#include "game/entities/ProjectilePool.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"

#include <benchmark/benchmark.h>

namespace sod {
namespace {

using namespace ProjectileID;
using Volley = std::vector<int>;

const Volley kPlainShots{WoodenArrowFriendly, Bullet, Shuriken, FireArrow, SpikyBall};
const Volley kAllSorts{
    WoodenArrowFriendly, Bullet,   WaterBolt,        DemonScythe,      CursedFlameFriendly, Meowmere,
    CrystalStorm,        Bubble,   Typhoon,          RainCloudRaining, Electrosphere,       FlaironBubble,
    LunarFlare,          Starfury, MagnetSphereBall, NebulaBlaze1,     ChlorophyteBullet,   GoldenShowerFriendly};
/// What homes, swings, glitters and lingers.
const Volley kHunters{Bee,
                      TinyEater,
                      DiamondBolt,
                      SwordBeam,
                      FrostBoltStaff,
                      Leaf,
                      ScytheWhipProj,
                      WeatherPainShot,
                      Celeb2Rocket,
                      SuperStarSlash,
                      BeachBall,
                      Flare,
                      SporeCloud,
                      InfernoFriendlyBlast,
                      Flames,
                      OrnamentFriendly,
                      ThunderStaffShot};

/// A full pool of projectiles among a full pool of creatures has a budget of 1 millisecond a tick. A projectile that
/// ends is fired anew, so spawning, hits and deaths are all in the figure.
void ProjectileTick(benchmark::State& state, const Volley& volley) {
    LocalUserGameState user;
    const UserStateScope scope(user);
    MakeFlatWorld();
    Main::maxActivePlayers = Main::myPlayer() + 1;
    Main::LocalPlayer().active = true;
    Main::LocalPlayer().SetBottom({4800, 3200});
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        NPC& npc = Main::npc[NPC::NewNPC({}, 1800 + slot * 30, 3200, NPCID::Zombie)];
        // Enough life for the targets to outlast the run, so the crowd stays full.
        npc.life = npc.lifeMax = 1'000'000'000;
    }

    // The fixed seed gives a run the same sequence of random numbers each time.
    UnifiedRandom aim(1);
    for (auto _ : state) {
        // Lives for one tick, and holds true because nothing in the loop updates a creature.
        const CreaturesNear::StandingStill noCreatureMoves;
        for (int slot = 0; slot < Main::maxProjectiles; slot++) {
            if (!Main::projectile[slot].active) {
                // Starts lie above the stone, whose top is at pixel 3200, so shots do not begin
                // inside it.
                const Vector2 start{aim.Next(2000, 7600), aim.Next(2400, 3100)};
                Projectile::NewProjectile({}, start, aim.NextVector2CircularEdge(8, 8),
                                          volley[static_cast<std::size_t>(slot) % volley.size()], 10, 0);
            }
            Main::projectile[slot].Update(slot);
        }
        for (int slot = 0; slot < Main::maxNPCs; slot++) {
            // UpdateNPC is not called here, so the countdown is done by hand. Otherwise a creature
            // could stay immune after a hit, and later hits would drop out of the figure. A 10
            // becomes 9, and 0 stays 0.
            int& immunity = Main::npc[slot].immune[Main::myPlayer()];
            immunity = Max(immunity - 1, 0);
        }
        Main::GameUpdateCount++;
    }
}
BENCHMARK_CAPTURE(ProjectileTick, PlainShots, kPlainShots)->Unit(benchmark::kMicrosecond)->Iterations(1000);
BENCHMARK_CAPTURE(ProjectileTick, Hunters, kHunters)->Unit(benchmark::kMicrosecond)->Iterations(1000);
BENCHMARK_CAPTURE(ProjectileTick, AllSorts, kAllSorts)->Unit(benchmark::kMicrosecond)->Iterations(1000);

} // namespace
} // namespace sod
