#include "game/net/messages/ItemSyncPersistentStats.h"

#include "game/entities/Item.h"

namespace sod {

void ItemSyncPersistentStats::CopyFrom(const Item& item) {
    type = item.type;
    color = item.color;
}

void ItemSyncPersistentStats::PasteInto(Item& item) const {
    if (item.type == type) {
        item.color = color;
    }
}

} // namespace sod
