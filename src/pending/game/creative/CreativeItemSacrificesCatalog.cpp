/*
 * Provides one shared catalog whose lookup always fails.
 */
#include "game/creative/CreativeItemSacrificesCatalog.h"

namespace sod {

CreativeItemSacrificesCatalog& CreativeItemSacrificesCatalog::Instance() {
    Pending();
    // Constructed on the first call and reused afterwards.
    static CreativeItemSacrificesCatalog only;
    return only;
}

void CreativeItemSacrificesCatalog::Initialize() {
    Pending();
}

// False leaves the int reference unwritten, so callers must not rely on it.
bool CreativeItemSacrificesCatalog::TryGetSacrificeCountCapToUnlockInfiniteItems(int, int&) const {
    Pending();
    return {};
}

} // namespace sod
