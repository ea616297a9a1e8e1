// What is said of chests, dressers and signs.
#pragma once

#include "base/math/Point.h"
#include "content/ids/MessageID.h"
#include "content/ids/TileID.h"
#include "game/state/NetMessage.h"

namespace sod::NetMessage {

/// A guest wants to see into the chest whose top left cell that is.
struct ChestRequest {
    static constexpr int kId = MessageID::RequestChestOpen;
    Point cell;
};

/// What lies in a slot of a chest.
struct ChestItem {
    static constexpr int kId = MessageID::SyncChestItem;
    int chest;
    int slot;
};

/// The chest that a guest has open from now on; -1 for none. A guest also says what the one before is called now.
struct OpenChest {
    static constexpr int kId = MessageID::SyncPlayerChest;
    int chest;
    std::optional<std::string> newName = {};
};

/// The same, for the others.
struct ChestUser {
    static constexpr int kId = MessageID::SyncPlayerChestIndex;
    int player;
    int chest;
};

struct ChestName {
    static constexpr int kId = MessageID::ChestName;
    /// A guest who does not know it asks with -1.
    int chest;
    /// Its top left one.
    Point cell;
};

enum class ContainerEdit { PlaceChest, BreakChest, PlaceDresser, BreakDresser, PlaceSecondChest, BreakSecondChest };

constexpr ContainerEdit PlacingOf(int tileType) {
    return tileType == TileID::Dressers      ? ContainerEdit::PlaceDresser
           : tileType == TileID::Containers2 ? ContainerEdit::PlaceSecondChest
                                             : ContainerEdit::PlaceChest;
}

constexpr ContainerEdit BreakingOf(int tileType) {
    return static_cast<ContainerEdit>(static_cast<int>(PlacingOf(tileType)) + 1);
}

/// A guest places or breaks a container, or the host has done so.
struct ContainerChange {
    static constexpr int kId = MessageID::ChestUpdates;
    ContainerEdit edit;
    Point cell;
    int style = 0;
    /// Only the host knows.
    int chest = 0;
};

/// A guest wants to read the sign there, or to write on it.
struct SignRequest {
    static constexpr int kId = MessageID::RequestSign;
    Point cell;
};

struct SignWords {
    static constexpr int kId = MessageID::SignText;
    int sign;
    /// Who has written them, or has asked.
    int player = 0;
    /// Whoever has asked then reads them at once.
    bool opens = true;
};

/// A guest puts what is in that slot into the chests nearby.
struct QuickStack {
    static constexpr int kId = MessageID::QuickStackChests;
    int slot;
};

} // namespace sod::NetMessage
