/*
 * Item spawning functions that call Pending() and create no item in their own bodies.
 */
#include "items/Item.h"

namespace sod {

// All five overloads return the same 400, whatever the source, place, type or stack, so the result
// cannot tell two calls apart.
int Item::NewItem(const IEntitySource&, int, int, int, int, int, int, bool, int, bool, bool) {
    Pending();
    return 400;
}

int Item::NewItem(const IEntitySource&, Vector2, Vector2, int, int, bool, int, bool, bool) {
    Pending();
    return 400;
}

int Item::NewItem(const IEntitySource&, Vector2, int, int, int, int, bool, int, bool, bool) {
    Pending();
    return 400;
}

int Item::NewItem(int, int, int, int, int, int, bool, int, bool, bool) {
    Pending();
    return 400;
}

int Item::NewItem(Vector2, Vector2, int, int, bool, int, bool, bool) {
    Pending();
    return 400;
}

void Item::StartCachingType(int) {
    Pending();
}

void Item::DropCache(const IEntitySource&, Vector2, Vector2, int, bool) {
    Pending();
}

// False for every position and type, so a caller that spawns only on true will not do so.
bool Item::MechSpawn(float, float, int) {
    Pending();
    return false;
}

void Item::FindOwner(int, bool) {
    Pending();
}

} // namespace sod
