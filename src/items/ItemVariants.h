#pragma once

namespace sod {

class ItemVariant;

/// The other sets of values that some items take in special worlds.
namespace ItemVariants {

/// The variant that applies now, or null.
const ItemVariant* SelectVariant(int itemId);

} // namespace ItemVariants

} // namespace sod
