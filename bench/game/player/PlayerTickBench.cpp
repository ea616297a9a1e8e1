#include "FlatWorld.h"
#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"

#include <benchmark/benchmark.h>

namespace sod {
namespace {

/// A full set, five accessories and a row of potions, so that the effect steps have work to do.
void Outfit(Player& player) {
    int slot = 0;
    for (const int type : {ItemID::BeetleHelmet, ItemID::BeetleShell, ItemID::BeetleLeggings, ItemID::LightningBoots,
                           ItemID::BeetleWings, ItemID::AnkhShield, ItemID::FireGauntlet, ItemID::PanicNecklace}) {
        player.armor[slot++].SetDefaults(type);
    }
    for (const int buff : {BuffID::Ironskin, BuffID::Swiftness, BuffID::Regeneration, BuffID::Gills, BuffID::WellFed}) {
        player.AddBuff(buff, 100'000'000);
    }
}

/// One player's tick has a budget of 50 microseconds, the scene scan aside. The remote player runs and jumps to and
/// fro; the local one takes its controls from the input, and so stands.
void PlayerTick(benchmark::State& state) {
    LocalUserGameState user;
    const UserStateScope scope(user);
    MakeFlatWorld();
    const int slot = state.range(0) != 0 ? Main::myPlayer() : 1;
    Player& player = Main::player[slot];
    player.active = true;
    player.SetBottom({3200, 3200});
    player.fallStart = 200;
    Outfit(player);

    int tick = 0;
    for (auto _ : state) {
        player.controlRight = ++tick % 200 < 100;
        player.controlLeft = !player.controlRight;
        player.controlJump = tick % 50 < 10;
        player.Update(slot);
    }
    state.counters["simulated"] = !player.outOfRange;
}
BENCHMARK(PlayerTick)->ArgName("local")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace sod
