// Finding the craftable recipes runs after every change to an inventory; its budget is 0.5 ms.

#include "game/entities/PlayerPool.h"
#include "game/entities/Slots.h"
#include "game/items/chests/ChestPool.h"
#include "game/items/recipes/Recipe.h"
#include "game/state/LocalUserGameState.h"

#include <benchmark/benchmark.h>

namespace sod {
namespace {

/// The worst case: every station is near, and every slot holds plenty of some ingredient.
void FindRecipesWithFullInventoryAndChest(benchmark::State& state) {
    LocalUserGameState user;
    const UserStateScope scope(user);
    Main::player.Reset();
    Recipe::SetupRecipes();
    Player& player = Main::LocalPlayer();
    player.adjTile.Fill(true);
    player.chest = 0;
    Main::chest[0] = std::make_unique<Chest>();
    int recipe = 0;
    for (const std::span<Item> slots : {CarriedItems(player), std::span<Item>(Main::chest[0]->item)}) {
        for (Item& slot : slots) {
            slot = MakeItem(Main::recipe[recipe += 27].requiredItem[0].type, 99);
        }
    }
    for (auto _ : state) {
        Recipe::FindRecipes();
    }
    state.counters["craftable"] = Main::numAvailableRecipes();
}
BENCHMARK(FindRecipesWithFullInventoryAndChest)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace sod
