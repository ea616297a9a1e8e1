/*
 * Prepares no white list directly; it takes no arguments and returns nothing.
 */
#include "ui/itemslot/ItemSorting.h"

namespace sod {

void ItemSorting::SetupWhiteLists() {
    Pending();
}

} // namespace sod
