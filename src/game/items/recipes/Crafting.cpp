// Finding what the local player can craft, and crafting it.

#include "content/ids/TileID.h"
#include "framework/platform/users/PerUser.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/entities/Chest.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Slots.h"
#include "game/items/chests/OpenContainer.h"
#include "game/items/recipes/Recipe.h"
#include "game/items/recipes/RecipeGroup.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldModes.h"
#include "game/state/requests/InventoryRequests.h"

namespace sod {
namespace {

/// By net id, and by the fake item id of each recipe group.
PerUser<std::unordered_map<int, int>> _ownedItems;
// Raised by `FindRecipes(true)` and lowered by the next `GetThroughDelayedFindRecipes`, separately
// for each user.
PerUser<bool> _hasDelayedFindRecipes;

// Looks up with `find`, because `operator[]` would insert a zero for each missing key. Such extra
// keys would make the map differ from a fresh count and cause a needless rebuild in
// `GetThroughDelayedFindRecipes`.
int OwnedCount(int key) {
    const auto found = _ownedItems.Mine().find(key);
    return found == _ownedItems.Mine().end() ? 0 : found->second;
}

// Adds to what is already counted, so separate stacks and separate containers sum up: stacks of 30
// and 12 with the same net id give 42. The caller clears the map first.
void CollectItems(std::span<const Item> currentInventory) {
    for (const Item& item : currentInventory) {
        if (item.stack > 0) {
            _ownedItems.Mine()[item.netID] += item.stack;
        }
    }
}

void AddFakeCountsForItemGroups() {
    for (const RecipeGroup& group : RecipeGroup::recipeGroups) {
        const int count = group.CountUsableItems(_ownedItems.Mine());
        // Assigned, not added, so the total must be taken once all sources are in. With 5 `Wood`
        // and 7 `Ebonwood` the wood group's fake id gets 12. A group with no items gets an entry
        // of 0.
        _ownedItems.Mine()[group.GetGroupFakeItemId()] = count;
    }
}

/// The void vault supplies ingredients once, whether it is carried, open or both.
bool CraftsFromVoidBag(const Player& player) {
    return player.chest != ContainerID::VoidVault && player.useVoidBag();
}

void AddToAvailableRecipes(int recipeIndex) {
    Main::availableRecipe()[Main::numAvailableRecipes()++] = recipeIndex;
}

// Keeps the focus on the same recipe when its position in the list has changed. If the recipe is
// gone, the old position stays, limited to the new length.
void TryRefocusingRecipe(int oldRecipe) {
    int& focus = Main::focusRecipe();
    const int count = Main::numAvailableRecipes();
    for (int position = 0; position < count; position++) {
        if (Main::availableRecipe()[position] == oldRecipe) {
            focus = position;
            break;
        }
    }
    // With 5 recipes left, a focus of 7 becomes 4. For an empty list the inner `Min` gives -1,
    // which the outer `Max` lifts to 0, so the order of the two matters.
    focus = Max(0, Min(focus, count - 1));
    GUI::RefreshCraftingGrid();
}

/// An alchemy table saves each unit with a chance of one in three.
int AmountAfterAlchemy(int amount) {
    int needed = amount;
    // Draws once per unit of the original amount, not of the shrinking `needed`. For 3 units and
    // draws of 0, 2, 0 one unit is still needed; the result can also be 0, and then nothing is
    // taken.
    for (int unit = 0; unit < amount; unit++) {
        if (Main::rand().Next(3) == 0) {
            needed--;
        }
    }
    return needed;
}

/// Lowers `amount` by what it takes out of the slot.
bool TakeIngredient(const Recipe& recipe, const Item& required, Item& slot, int& amount) {
    if (amount <= 0 || !recipe.Accepts(slot, required)) {
        return false;
    }
    // Strictly greater, so that a stack used up exactly is replaced by a blank item and not left
    // with a stack of 0. For an amount of 5, a stack of 8 keeps 3, a stack of 5 is cleared, and a
    // stack of 2 is cleared with 3 still to find.
    if (slot.stack > amount) {
        slot.stack -= std::exchange(amount, 0);
    } else {
        amount -= std::exchange(slot, {}).stack;
    }
    // Means that the slot has changed, which `Create` uses to decide what to sync.
    return true;
}

} // namespace

void Recipe::FindRecipes(bool canDelayCheck) {
    if (canDelayCheck) {
        _hasDelayedFindRecipes.Mine() = true;
        return;
    }
    const auto& available = Main::availableRecipe();
    // Remembered before the list is cleared, as a recipe index and not a position, since positions
    // shift in a rebuild. A focus outside the list falls back to recipe 0.
    const int oldRecipe = available.IndexInRange(Main::focusRecipe()) ? available[Main::focusRecipe()] : 0;
    Main::lastRecipeUpdateId()++;
    ClearAvailableRecipes();

    const Player& player = Main::LocalPlayer();
    CollectItemsToCraftWithFrom(player);
    for (int index = 0; index < numRecipes; index++) {
        const Recipe& recipe = Main::recipe[index];
        // The counts are consulted last, only for recipes whose stations and surroundings already
        // fit.
        if (PlayerMeetsTileRequirements(player, recipe) && PlayerMeetsEnvironmentConditions(player, recipe) &&
            CollectedEnoughItemsToCraftRecipeNew(recipe)) {
            AddToAvailableRecipes(index);
        }
    }
    TryRefocusingRecipe(oldRecipe);
}

void Recipe::GetThroughDelayedFindRecipes() {
    // Much takes things away without a word to this list: shots, prices, and others at the same chest.
    const auto counted = std::exchange(_ownedItems.Mine(), {});
    CollectItemsToCraftWithFrom(Main::LocalPlayer());
    // The exchange stands on the left of `||` so that it runs, and lowers the flag, in either
    // case. The comparison sees changes in items only: moving away from a station alters no count
    // and needs its own call to `FindRecipes`.
    if (std::exchange(_hasDelayedFindRecipes.Mine(), false) || _ownedItems.Mine() != counted) {
        FindRecipes();
    }
}

void Recipe::ClearAvailableRecipes() {
    Main::availableRecipe().Fill(0);
    Main::numAvailableRecipes() = 0;
}

// Appends without clearing or refocusing, so both are up to the caller. Neither the stack offered
// nor the stations matter here, and a recipe is added once even if several of its ingredients
// match.
void Recipe::CollectGuideRecipes() {
    const Item& offered = Main::guideItem();
    for (int index = 0; index < numRecipes; index++) {
        const Recipe& recipe = Main::recipe[index];
        if (std::ranges::any_of(recipe.requiredItem,
                                [&](const Item& required) { return recipe.Accepts(offered, required); })) {
            AddToAvailableRecipes(index);
        }
    }
}

void Recipe::CollectItemsToCraftWithFrom(const Player& player) {
    _ownedItems.Mine().clear();
    CollectItems(CarriedItems(player));
    if (CraftsFromVoidBag(player)) {
        CollectItems(player.bank4.item);
    }
    if (const Chest* container = OpenContainerOf(player)) {
        CollectItems(container->item);
    }
    AddFakeCountsForItemGroups();
}

bool Recipe::CollectedEnoughItemsToCraftRecipeNew(const Recipe& tempRec) {
    for (const RequiredItemEntry& entry : tempRec.requiredItemQuickLookup) {
        if (entry.itemIdOrRecipeGroup == 0) {
            break;
        }
        if (OwnedCount(entry.itemIdOrRecipeGroup) < entry.stack) {
            return false;
        }
    }
    return true;
}

bool Recipe::CollectedEnoughItemsToCraftRecipeOld(const Recipe& tempRec) {
    return std::ranges::all_of(tempRec.requiredItem, [&](const Item& required) {
        int substitutes = 0;
        for (const auto& [type, count] : _ownedItems.Mine()) {
            if (tempRec.AcceptsSubstitute(type, required.type)) {
                substitutes += count;
            }
        }
        // Substitutes replace the plain count and are not added to it, because a group that holds
        // the required type has counted it already. With `anyIronBar`, 4 `IronBar` and 3 `LeadBar`
        // make 7; adding the plain count would give 11.
        return (substitutes > 0 ? substitutes : OwnedCount(required.netID)) >= required.stack;
    });
}

bool Recipe::PlayerMeetsTileRequirements(const Player& player, const Recipe& tempRec) {
    for (const int station : tempRec.requiredTile) {
        if (station == -1) {
            break;
        }
        if (!player.adjTile[station]) {
            return false;
        }
    }
    return true;
}

bool Recipe::PlayerMeetsEnvironmentConditions(const Player& player, const Recipe& tempRec) {
    return (!tempRec.needWater || player.adjWater || player.adjTile[TileID::Sinks]) &&
           (!tempRec.needHoney || player.adjHoney) && (!tempRec.needLava || player.adjLava) &&
           (!tempRec.needSnowBiome || player.ZoneSnow()) && (!tempRec.needGraveyardBiome || player.ZoneGraveyard()) &&
           (!tempRec.needEverythingSeed || (Main::remixWorld && Main::getGoodWorld));
}

// Takes from the carried items first, then the open container, then the void bag. It doesn't test
// whether there is enough: if items run short it takes what it finds, so the caller must have
// checked beforehand.
void Recipe::Create() const {
    Player& player = Main::LocalPlayer();
    Chest* container = OpenContainerOf(player);
    // Asked once, since the bag may itself be an ingredient.
    const bool usesVoidBag = CraftsFromVoidBag(player);
    for (const Item& required : requiredItem) {
        int amount = alchemy && player.alchemyTable ? AmountAfterAlchemy(required.stack) : required.stack;
        for (Item& item : CarriedItems(player)) {
            TakeIngredient(*this, required, item, amount);
        }
        for (int slot = 0; container != nullptr && slot < Chest::maxItems; slot++) {
            // Once the amount reaches 0 the call returns false for the remaining slots, so only
            // slots that really changed are synced.
            if (TakeIngredient(*this, required, container->item[slot], amount)) {
                SyncOpenChestSlot(player, slot);
            }
        }
        for (int slot = 0; usesVoidBag && slot < Chest::maxItems; slot++) {
            TakeIngredient(*this, required, player.bank4.item[slot], amount);
        }
    }
    AchievementsHelper::NotifyItemCraft(*this);
    AchievementsHelper::NotifyItemPickup(player, createItem);
    // Rebuilt at once, not delayed, so that the list already reflects the ingredients just taken.
    FindRecipes();
}

} // namespace sod
