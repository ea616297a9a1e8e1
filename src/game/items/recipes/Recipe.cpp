// Declaring a recipe, and what it accepts as an ingredient.

#include "game/items/recipes/Recipe.h"

#include "content/ids/RecipeGroupID.h"
#include "content/ids/TileID.h"
#include "game/items/recipes/RecipeGroup.h"
#include "game/state/WorldProgress.h"

namespace sod {
namespace {

// The id is used directly as an index into `recipeGroups`, so the group must be registered. The
// test is symmetric, and a member also passes when paired with itself.
bool GroupHoldsBoth(int groupId, int first, int second) {
    const List<int>& members = RecipeGroup::recipeGroups[groupId].ValidItems;
    return members.Contains(first) && members.Contains(second);
}

/// The accepted groups, without the free slots.
std::span<const int> GroupsOf(const Recipe& recipe) {
    return {recipe.acceptedGroups.begin(), std::ranges::find(recipe.acceptedGroups, -1)};
}

} // namespace

Recipe Recipe::currentRecipe;

void Recipe::Ingredients::Set(int slot, int type, int stack) {
    // Grows the list just far enough: setting slot 3 when one slot is used makes it four long,
    // with slots 1 and 2 as blank items. `Trim` would later cut at that gap.
    if (CheckIndex(slot, maxRequirements) >= _used.Count()) {
        _used.Resize(slot + 1);
    }
    _used[slot].SetDefaults(type);
    // Written after `SetDefaults`, so that this count stands whatever the defaults put there.
    _used[slot].stack = stack;
}

void Recipe::Ingredients::Trim() {
    if (const int gap = _used.FindIndex([](const Item& item) { return item.IsAir(); }); gap >= 0) {
        _used.Resize(gap);
    }
}

void Recipe::AddRecipe() {
    // Only the first station is looked at, so a recipe that lists bottles second doesn't get the
    // flag from here.
    if (currentRecipe.requiredTile[0] == TileID::Bottles) {
        currentRecipe.alchemy = true;
    }
    currentRecipe.requiredItem.Trim();
    Recipe& slot = Main::recipe[numRecipes];
    // Moves the finished recipe into the table and leaves a blank one behind, so no flag, group or
    // ingredient carries over to the next declaration. The table must already have a slot at
    // `numRecipes`.
    slot = std::exchange(currentRecipe, {});
    numRecipes++;
}

void Recipe::SetIngredients(const List<int>& ingredients) {
    if (ingredients.Count() == 1) {
        requiredItem.Set(0, ingredients[0], 1);
        return;
    }
    if (ingredients.Count() % 2 != 0) {
        throw Exception("Bad ingredients amount");
    }
    // The list `{a, 3, b, 5}` fills slot 0 with 3 of a and slot 1 with 5 of b. An empty list
    // passes the check above and sets nothing.
    for (int slot = 0; slot < ingredients.Count() / 2; slot++) {
        requiredItem.Set(slot, ingredients[2 * slot], ingredients[2 * slot + 1]);
    }
}

void Recipe::SetCraftingStation(std::initializer_list<int> tileIDs) {
    int slot = 0;
    for (const int tile : tileIDs) {
        // The slots behind the last tile are left alone; in a fresh recipe they hold -1, which
        // ends the list for readers.
        requiredTile[slot++] = tile;
    }
}

Item& Recipe::AddCustomShimmerResult(int itemType, int itemStack) {
    Item& result = customShimmerResults.Emplace();
    result.SetDefaults(itemType);
    result.stack = itemStack;
    return result;
}

void Recipe::RequireGroup(const std::string& name) {
    if (const auto found = RecipeGroup::recipeGroupIDs.find(name); found != RecipeGroup::recipeGroupIDs.end()) {
        RequireGroup(found->second);
    }
}

void Recipe::RequireGroup(int id) {
    if (const int slot = acceptedGroups.IndexOf(-1); slot >= 0) {
        acceptedGroups[slot] = id;
    }
}

int Recipe::GetRequiredTileStyle(int tileID) {
    return tileID == TileID::DemonAltar && WorldGen::crimson ? 1 : 0;
}

bool Recipe::ContainsIngredient(int itemType) const {
    for (const RequiredItemEntry& entry : requiredItemQuickLookup) {
        if (entry.itemIdOrRecipeGroup == 0) {
            break;
        }
        if (entry.itemIdOrRecipeGroup == itemType) {
            return true;
        }
    }
    return false;
}

bool Recipe::AcceptsGroup(int groupId) const {
    return std::ranges::count(GroupsOf(*this), groupId) > 0;
}

// A single group must hold both types. Two accepted groups with one type each don't make them
// interchangeable.
bool Recipe::AcceptedByItemGroups(int invType, int reqType) const {
    return std::ranges::any_of(GroupsOf(*this), [=](int group) { return GroupHoldsBoth(group, invType, reqType); });
}

bool Recipe::ProcessGroupsForText(int type, std::string& theText) const {
    for (const int id : GroupsOf(*this)) {
        if (const RecipeGroup& group = RecipeGroup::recipeGroups[id]; group.ValidItems.Contains(type)) {
            theText = group.GetText();
            return true;
        }
    }
    // Clears the text on failure, so the caller never keeps a name from an earlier call.
    theText.clear();
    return false;
}

// This and the four rules below need both the recipe's flag and membership of the two types in the
// fixed group; the group alone permits nothing.
bool Recipe::useWood(int invType, int reqType) const {
    return anyWood && GroupHoldsBoth(RecipeGroupID::Wood, invType, reqType);
}

bool Recipe::useSand(int invType, int reqType) const {
    return anySand && GroupHoldsBoth(RecipeGroupID::Sand, invType, reqType);
}

bool Recipe::useFragment(int invType, int reqType) const {
    return anyFragment && GroupHoldsBoth(RecipeGroupID::Fragment, invType, reqType);
}

bool Recipe::useIronBar(int invType, int reqType) const {
    return anyIronBar && GroupHoldsBoth(RecipeGroupID::IronBar, invType, reqType);
}

bool Recipe::usePressurePlate(int invType, int reqType) const {
    return anyPressurePlate && GroupHoldsBoth(RecipeGroupID::PressurePlate, invType, reqType);
}

bool Recipe::AcceptsSubstitute(int invType, int reqType) const {
    return useWood(invType, reqType) || useSand(invType, reqType) || useFragment(invType, reqType) ||
           useIronBar(invType, reqType) || usePressurePlate(invType, reqType) || AcceptedByItemGroups(invType, reqType);
}

// Compares kinds only. Stack sizes are left to the callers, which count or take items across many
// slots.
bool Recipe::Accepts(const Item& offered, const Item& required) const {
    return offered.IsTheSameAs(required) || AcceptsSubstitute(offered.type, required.type);
}

} // namespace sod
