#pragma once

#include "base/core/GameEvent.h"

namespace sod {

class MessageBuffer {
public:
    static inline GameEvent<int, int, int, TileChangeType> OnTileChangeReceived;
};

} // namespace sod
