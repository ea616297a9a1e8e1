/*
 * Turns table rows into recipes. DeclareAll runs the topics in a fixed order, and a topic such as
 * AddTinkering passes its rows to Declare. DeclareRow then fills the shared Recipe::currentRecipe
 * from one row at a time and finishes with Recipe::AddRecipe, so reordering calls or rows moves
 * the recipes that follow.
 */
#include "game/items/recipes/table/RecipeTable.h"

#include "game/items/recipes/Recipe.h"

namespace sod::RecipeTable {
namespace {

constexpr std::pair<Flags, bool Recipe::*> kFlagFields[] = {
    {kNeedHoney, &Recipe::needHoney},
    {kNeedWater, &Recipe::needWater},
    {kNeedLava, &Recipe::needLava},
    {kAnyWood, &Recipe::anyWood},
    {kAnyIronBar, &Recipe::anyIronBar},
    {kAnyPressurePlate, &Recipe::anyPressurePlate},
    {kAnySand, &Recipe::anySand},
    {kAnyFragment, &Recipe::anyFragment},
    {kAlchemy, &Recipe::alchemy},
    {kNeedSnowBiome, &Recipe::needSnowBiome},
    {kNeedGraveyardBiome, &Recipe::needGraveyardBiome},
    {kNeedEverythingSeed, &Recipe::needEverythingSeed},
    {kNotDecraftable, &Recipe::notDecraftable},
    {kCrimson, &Recipe::crimson},
    {kCorruption, &Recipe::corruption},
};

void DeclareRow(const Row& row) {
    Recipe& recipe = Recipe::currentRecipe;
    recipe.createItem.SetDefaults(row.result.type);
    recipe.createItem.stack = row.result.stack;

    List<int> ingredients;
    // Flattens the amounts into type and stack pairs: {{Silk, 5}, Torch} becomes Silk, 5, Torch,
    // 1. Unused slots of the fifteen hold None and are left out.
    for (const Amount& ingredient : row.ingredients) {
        if (ingredient.type != ItemID::None) {
            ingredients.AddRange({ingredient.type, ingredient.stack});
        }
    }
    recipe.SetIngredients(ingredients);
    recipe.SetCraftingStation({row.stations.first, row.stations.second});

    // Writes false as well as true, so a flag set by the previous row cannot linger in the shared
    // recipe.
    for (const auto& [flag, field] : kFlagFields) {
        recipe.*field = (row.flags & flag) != 0;
    }
    // The group ids are read here through their pointers, so they must have their values before
    // any row is declared.
    for (const int* group : row.groups) {
        if (group != nullptr) {
            recipe.RequireGroup(*group);
        }
    }
    for (const Amount& result : row.shimmerResults) {
        if (result.type != ItemID::None) {
            recipe.AddCustomShimmerResult(result.type, result.stack);
        }
    }
    Recipe::AddRecipe();
}

} // namespace

void Declare(std::span<const Row> rows) {
    for (const Row& row : rows) {
        DeclareRow(row);
    }
}

void DeclareAll() {
    AddLightAndFood();
    AddPotionsAndAmmunition();
    AddPlatformsAndOrnaments();
    AddBricksAndWalls();
    AddWoodenFurniture();
    AddCavernFurniture();
    AddLunarFurniture();
    AddSeasideFurniture();
    AddCarpentry();
    AddWorkshopFurniture();
    AddGrimFurniture();
    AddClothAndStatues();
    AddEarlyGear();
    AddHardmodeGear();
    AddCagesAndDyes();
    AddTinkering();
}

} // namespace sod::RecipeTable
