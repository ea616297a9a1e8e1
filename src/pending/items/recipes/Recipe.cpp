/*
 * FindRecipes calls Pending() and gives the same result for either flag value.
 */
#include "items/recipes/Recipe.h"

namespace sod {

void Recipe::FindRecipes(bool) {
    Pending();
}

} // namespace sod
