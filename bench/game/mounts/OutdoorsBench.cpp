// A ride, a bite and a putt.
#include "FlatWorld.h"
#include "content/ids/ItemID.h"
#include "content/ids/MountID.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/golf/BallCollision.h"
#include "game/projectile/golf/GolfHelper.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldSize.h"
#include "game/world/tracks/MinecartPhysics.h"
#include "game/world/tracks/MinecartTracks.h"

#include <benchmark/benchmark.h>

namespace sod {
namespace {

constexpr int kFloor = 200;

/// A tick of the fastest cart, with the two probes that tilt it, has a budget of 20 microseconds.
void CartTick(benchmark::State& state) {
    LocalUserGameState user;
    const UserStateScope scope(user);
    MakeFlatWorld();
    Mount::Initialize();
    for (int x = 10; x < 400; x++) {
        Minecart::PlaceTrack(Main::tile(x, kFloor - 1), 0);
    }
    for (int x = 10; x < 400; x++) {
        Minecart::FrameTrack(x, kFloor - 1, false);
    }
    Player& player = Main::LocalPlayer();
    player.mount.SetMount(MountID::Minecart, player);
    Vector2 start{320, 3140};
    Minecart::GetOnTrack(20, kFloor - 1, start, player.width, player.height);

    for (auto _ : state) {
        Vector2 position = start;
        Vector2 velocity{20, 0.4f};
        Vector2 lastBoost;
        const auto& hooks = player.mount.Delegations();
        Minecart::TrackCollision(player, position, velocity, lastBoost, player.width, player.height, false, false, 0,
                                 false, hooks);
        float rotation = 0;
        benchmark::DoNotOptimize(Minecart::TrackRotation(player, rotation, position + velocity, player.width,
                                                         player.height, false, false, hooks));
    }
}
BENCHMARK(CartTick)->Unit(benchmark::kMicrosecond);

/// The preview of a golf shot runs twenty ticks in every frame of the aim, in 100 microseconds.
void GolfPreview(benchmark::State& state) {
    LocalUserGameState user;
    const UserStateScope scope(user);
    MakeFlatWorld();
    for (auto _ : state) {
        Entity ball;
        ball.width = ball.height = 7;
        ball.position = {3200, kFloor * 16 - 8};
        ball.velocity = {20, -10};
        float spin = 0;
        for (int tick = 0; tick < 20; tick++) {
            GolfHelper::StepGolfBall(ball, spin);
        }
        benchmark::DoNotOptimize(ball.position);
    }
}
BENCHMARK(GolfPreview)->Unit(benchmark::kMicrosecond);

/// A chance of a bite in a sea of 30,000 cells comes every few seconds, and may not cost more than a millisecond.
void BiteInTheSea(benchmark::State& state) {
    LocalUserGameState user;
    const UserStateScope scope(user);
    MakeFlatWorld();
    for (int x = 20; x < 320; x++) {
        for (int y = kFloor; y < kFloor + 100; y++) {
            Main::tile(x, y).active(false);
            Main::tile(x, y).liquid(255);
        }
    }
    Player& player = Main::LocalPlayer();
    player.inventory[0].SetDefaults(ItemID::GoldenFishingRod);
    player.inventory[1].SetDefaults(ItemID::MasterBait);
    Projectile& bobber = Main::projectile[0];
    bobber.owner = 0;
    bobber.position = {1600, kFloor * 16 + 2};
    for (auto _ : state) {
        bobber.FishingCheck();
    }
}
BENCHMARK(BiteInTheSea)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace sod
