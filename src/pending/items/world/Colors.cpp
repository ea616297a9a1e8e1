/*
 * Colour and hitbox queries on an item, none of which reads the item's fields.
 */
#include "items/Item.h"

namespace sod {

// The incoming colour comes back unchanged, whereas GetColor ignores its argument and returns a
// default one.
Color Item::GetAlpha(Color newColor) const {
    Pending();
    return newColor;
}

Color Item::GetAlphaFaded(Color newColor) const {
    Pending();
    return newColor;
}

Color Item::GetColor(Color) const {
    Pending();
    return {};
}

Rectangle Item::GetDrawHitbox(int, const Player*) {
    Pending();
    return {};
}

} // namespace sod
