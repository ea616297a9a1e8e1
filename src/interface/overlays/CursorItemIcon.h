#pragma once

namespace sod::Main {

/// Ages the tool's icon at the cursor, and drops it when the cursor has left or another item is selected.
void ItemIconCacheVerification();

} // namespace sod::Main
