#pragma once

namespace sod {

class Item;

namespace ItemDefaults {

/// Changes the ordinary stats of an item into those of its `Variant`, which may be null.
void ApplyVariantStats(Item& item);

} // namespace ItemDefaults

} // namespace sod
