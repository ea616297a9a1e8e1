/*
 * Sorts without arguments, moves no item directly and returns no result.
 */
#include "ui/itemslot/ItemSorting.h"

namespace sod {

void ItemSorting::SortChest() {
    Pending();
}

} // namespace sod
