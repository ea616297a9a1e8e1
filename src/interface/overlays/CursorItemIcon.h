#pragma once

namespace sod::Main {

/// Keeps a tool's icon at the cursor for a few frames, so that it does not flicker between quick taps.
void ItemIconCacheUpdate(int selectedItemID);
/// Ages that icon, and drops it when the cursor has left or another item is selected.
void ItemIconCacheVerification();

} // namespace sod::Main
