/*
 * Initialisation hook for rarities that fills no colour table directly.
 */
#include "ui/overlays/ItemRarity.h"

namespace sod {

void ItemRarity::Initialize() {
    Pending();
}

} // namespace sod
