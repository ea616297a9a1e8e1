#pragma once

#include "items/Item.h"

namespace sod {

/// One way to craft an item.
class Recipe {
public:
    static constexpr int maxRequirements = 15;
    static constexpr int maxRecipes = 3000;
    static inline int numRecipes = 0;

    Item createItem;
    /// The ingredients, up to the first of type 0.
    Array<Item, maxRequirements> requiredItem;
    List<Item> customShimmerResults;
    bool alchemy = false;

    /// Rebuilds the local player's list of what can be crafted.
    static void FindRecipes(bool canDelayCheck = false);
};

namespace Main {

/// The first `Recipe::numRecipes` are in use.
inline List<Recipe> recipe;

} // namespace Main

} // namespace sod
