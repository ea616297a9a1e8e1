#pragma once

#include "game/state/GameEvent.h"

namespace sod {

class MessageBuffer {
public:
    static inline GameEvent<int, int, int, TileChangeType> OnTileChangeReceived;
};

} // namespace sod
