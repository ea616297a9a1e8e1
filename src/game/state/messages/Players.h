// What is said of players, beside how each is now.
#pragma once

#include "base/math/Vector2.h"
#include "content/ids/MessageID.h"
#include "game/state/NetMessage.h"

namespace sod::NetMessage {

/// What is in that slot of the player's, from `PlayerItemSlotID`.
struct CarriedItem {
    static constexpr int kId = MessageID::SyncEquipment;
    int player;
    int slot;
    int prefix;
};

struct PlayerBuff {
    static constexpr int kId = MessageID::AddPlayerBuff;
    int player;
    int buff;
    int ticks;
};

/// A nebula booster works on all of the player's team who are near.
struct TeamBoost {
    static constexpr int kId = MessageID::NebulaLevelupRequest;
    int player;
    int buff;
    Vector2 origin;
};

} // namespace sod::NetMessage
