/*
 * Gives access to the one catalog object and to its set-up call.
 */
#include "features/creative/CreativeItemSacrificesCatalog.h"

namespace sod {

CreativeItemSacrificesCatalog& CreativeItemSacrificesCatalog::Instance() {
    Pending();
    // Constructed on the first call; later calls return the same object.
    static CreativeItemSacrificesCatalog only;
    return only;
}

void CreativeItemSacrificesCatalog::Initialize() {
    Pending();
}

} // namespace sod
