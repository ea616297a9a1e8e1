// What is said of furniture that holds things, such as mannequins.
#pragma once

#include "content/ids/MessageID.h"
#include "game/state/NetMessage.h"

namespace sod::NetMessage {

/// A player wants to use a stand, or is the one who does; -1 for none.
struct StandUse {
    static constexpr int kId = MessageID::RequestTileEntityInteraction;
    int stand;
    int player;
};

} // namespace sod::NetMessage
