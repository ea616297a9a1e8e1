#include "game/items/ItemSize.h"

#include "game/entities/Item.h"
#include "game/items/ContentSamples.h"

namespace sod {

float GetSizeOutsideSlot(int type) {
    constexpr float kPlaceable = 0.65f;
    const Item& item = ContentSamples::ItemsByType[type];
    return item.createTile >= 0 || item.createWall > 0 ? kPlaceable : 1;
}

} // namespace sod
