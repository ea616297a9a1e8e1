#include "game/world/dropped/ShimmerTransforms.h"

#include "content/ids/ItemSets.h"
#include "game/entities/NPC.h"
#include "game/items/recipes/Recipe.h"
#include "game/state/WorldProgress.h"

namespace sod::ShimmerTransforms {
namespace {

// By recipe: has an ingredient that this boss guards.
Array<bool, Recipe::maxRecipes> PostSkeletron{};
Array<bool, Recipe::maxRecipes> PostGolem{};

bool ContainsIngredient(const Recipe& recipe, int type) {
    return std::ranges::count(recipe.requiredItem, type, &Item::type) > 0;
}

} // namespace

void UpdateRecipeSets() {
    for (int i = 0; i < Recipe::numRecipes; ++i) {
        PostSkeletron[i] = ContainsIngredient(Main::recipe[i], ItemID::Bone);
        PostGolem[i] = ContainsIngredient(Main::recipe[i], ItemID::LihzahrdBrick);
    }
}

int GetDecraftingRecipeIndex(int type) {
    const int recipe = ItemID::Sets::IsCrafted[type];
    if (recipe < 0) {
        return -1;
    }
    const int ofThisEvil =
        WorldGen::crimson ? ItemID::Sets::IsCraftedCrimson[type] : ItemID::Sets::IsCraftedCorruption[type];
    return ofThisEvil >= 0 ? ofThisEvil : recipe;
}

bool IsItemTransformLocked(int type) {
    const int recipe = GetDecraftingRecipeIndex(type);
    return recipe >= 0 &&
           ((!NPC::downedBoss3 && PostSkeletron[recipe]) || (!NPC::downedGolemBoss && PostGolem[recipe]));
}

} // namespace sod::ShimmerTransforms
