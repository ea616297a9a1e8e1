/*
 * Selection gives a null pointer for every item type, meaning no variant.
 */
#include "items/ItemVariants.h"

namespace sod {

const ItemVariant* ItemVariants::SelectVariant(int) {
    Pending();
    return nullptr;
}

} // namespace sod
