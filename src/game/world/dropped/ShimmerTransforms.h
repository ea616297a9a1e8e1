#pragma once

namespace sod::ShimmerTransforms {

/// Derives what shimmer undoes from the finished recipe table.
void UpdateRecipeSets();
/// The recipe that shimmer undoes for an item in this world, or -1.
int GetDecraftingRecipeIndex(int type);
/// Whether undoing the item would give a material that the world has not earned yet.
bool IsItemTransformLocked(int type);

} // namespace sod::ShimmerTransforms
