// What is said of creatures.
#pragma once

#include "base/math/Point.h"
#include "base/math/Vector2.h"
#include "content/ids/MessageID.h"
#include "game/state/NetMessage.h"

namespace sod::NetMessage {

/// A creature is struck. With a damage of -1 it vanishes.
struct Strike {
    static constexpr int kId = MessageID::DamageNPC;
    int creature;
    int damage;
    float knockBack = 0;
    int direction = 0;
    bool critical = false;
};

struct CreatureBuff {
    static constexpr int kId = MessageID::AddNPCBuff;
    int creature;
    int buff;
    int ticks;
};

/// A creature has picked coins up there. A guest tells what they were worth, the host what the creature has by now.
struct PocketedCoins {
    static constexpr int kId = MessageID::SyncExtraValue;
    int creature;
    int value;
    Vector2 place;
};

/// As `TownRoomManager::GetHouseholdStatus` tells it.
enum class HomeChange { None, Evict, Assign };

struct ResidentHome {
    static constexpr int kId = MessageID::NPCHome;
    int resident;
    Point room = {};
    HomeChange change = HomeChange::None;
};

} // namespace sod::NetMessage
