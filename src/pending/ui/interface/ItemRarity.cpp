/*
 * A value-initialised Color for any rarity, so rarities cannot be told apart by it.
 */
#include "ui/interface/ItemRarity.h"

namespace sod {

Color ItemRarity::GetColor(int) {
    Pending();
    return {};
}

} // namespace sod
