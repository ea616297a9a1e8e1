// Building and refreshing the specimens of every item and creature. Start-up calls these in the order given here.
#pragma once

#include "game/entities/Item.h"

namespace sod {

class BestiaryDatabase;

namespace ContentSamples {

/// One untouched specimen of every item.
extern List<Item> ItemsByType;

void Initialize();
void RebuildBestiarySortingIDsByBestiaryDatabaseContents(BestiaryDatabase& database);
/// Marks the samples that the recipes use as materials.
void FixItemsAfterRecipesAreAdded();
void RebuildItemCreativeSortingIDsAfterRecipesAreSetUp();

namespace CommonlyUsedContentSamples {

inline int TeamDyeShaderIndex = -1;
inline int ColorOnlyShaderIndex = -1;

void PrepareAfterEverythingElseLoaded();

} // namespace CommonlyUsedContentSamples

/// Gives the sample items the variants of the world that was just loaded.
void RefreshItemsOnWorldLoad();
/// Has the sample items word their tooltips anew.
void ResetItemTooltips();

} // namespace ContentSamples

} // namespace sod
