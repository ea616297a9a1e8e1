/*
 * Calls Pending() and gives 0 from each int lookup, whatever style is asked for.
 */
#include "world/objects/ObjectDrops.h"

namespace sod {

// `{}` is an empty span with size 0 and a null data pointer, so callers must check the size before
// indexing.
std::span<const int> WorldGen::ObjectDropsByStyle(int) {
    Pending();
    return {};
}

int WorldGen::GetObjectItemDrop(int, int) {
    Pending();
    return {};
}

int WorldGen::GetItemDrop_Chair(int) {
    Pending();
    return {};
}

int WorldGen::GetItemDrop_Benches(int) {
    Pending();
    return {};
}

int WorldGen::GetItemDrop_PicnicTables(int) {
    Pending();
    return {};
}

int WorldGen::GetItemDrop_Toilet(int) {
    Pending();
    return {};
}

int WorldGen::GetCampfireItemDrop(int) {
    Pending();
    return {};
}

int WorldGen::GetDresserItemDrop(int) {
    Pending();
    return {};
}

} // namespace sod
