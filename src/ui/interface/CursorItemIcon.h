#pragma once

namespace sod::Main {

/// Keeps the item's icon beside the cursor for a moment after the cursor leaves the player's reach.
void ItemIconCacheUpdate(int selectedItemID);

} // namespace sod::Main
