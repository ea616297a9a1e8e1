#pragma once

#include "base/math/Color.h"

namespace sod {

class Item;

/// Carries an item's colour across its re-creation from a network message.
struct ItemSyncPersistentStats {
    Color color;
    int type = 0;

    void CopyFrom(const Item& item);
    /// Does nothing when the item has become another type.
    void PasteInto(Item& item) const;
};

} // namespace sod
