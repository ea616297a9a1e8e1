#include "game/world/dropped/Reservation.h"

#include "content/ids/ItemID.h"
#include "content/ids/MessageID.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/services/NetMode.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/items/DroppedItemSlots.h"
#include "game/state/FrameState.h"
#include "game/state/Guests.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"

namespace sod {
namespace {

/// Each slot has its turn once in this many ticks.
constexpr int kDecisionInterval = 6;
/// An item farther than this from the only local player is not worth a search.
constexpr float kOutOfReach = 2270;

float DistanceTo(const Item& item, const Player& player) {
    return Abs(player.position.X + player.width / 2 - item.position.X - item.width / 2) +
           Abs(player.position.Y + player.height / 2 - item.position.Y - item.height);
}

/// How much nearer than it is the item counts for a player who attracts it.
int MagnetBonus(const Item& item, const Player& player) {
    switch (item.type) {
    case ItemID::Star:
    case ItemID::SoulCake:
    case ItemID::SugarPlum:
        return player.manaMagnet ? Item::manaGrabRange : 0;
    case ItemID::Heart:
    case ItemID::CandyApple:
    case ItemID::CandyCane:
        return player.lifeMagnet ? Item::lifeGrabRange : 0;
    case ItemID::ManaCloakStar:
        return Item::manaGrabRange;
    default:
        return 0;
    }
}

bool MustAnnounceHandover(int previous) {
    if (previous == kReservedForNobody) {
        return Main::NetHost();
    }
    return previous == Main::myPlayer() || !Main::player[previous].active;
}

/// Whether everybody knows where the item is, and what. Most have their first owner at once, and a crowd that throws
/// many would fill the server's line with saying it all twice.
bool WasJustTold(int slot) {
    constexpr std::uint32_t kMoment = 2 * kDecisionInterval;
    const std::uint32_t told = Main::itemLastTold[slot];
    return Main::NetHost() && told > 0 && Main::GameUpdateCount + 1 - told <= kMoment;
}

} // namespace

int NearestTaker(const Item& item, std::optional<int> other) {
    constexpr float kClose = 200;
    // A doll that was thrown away must be left to burn.
    if (item.shimmerTime > 0 || (item.type == ItemID::GuideVoodooDoll && item.ownIgnore != -1)) {
        return kReservedForNobody;
    }
    int nearest = kReservedForNobody;
    float nearestDistance = other ? kClose : NPC::sWidth;
    for (int i = 0; i < Main::maxActivePlayers; ++i) {
        const Player& player = Main::player[i];
        if (i == item.ownIgnore || i == other || !player.active || player.dead || player.ghost) {
            continue;
        }
        const float distance = DistanceTo(item, player) - ToFloat(MagnetBonus(item, player));
        if (distance < nearestDistance && player.CanPullItem(item, player.ItemSpace(item))) {
            nearest = i;
            nearestDistance = distance;
        }
    }
    return nearest;
}

bool IsSplitScreen() {
    return UserManagement::LocalUsers.Count() > 1;
}

bool IsReservedForLocalPlayer(const Item& item) {
    // Whoever shares a screen plays on this device.
    return item.playerIndexTheItemIsReservedFor == Main::myPlayer() ||
           (IsSplitScreen() && item.playerIndexTheItemIsReservedFor != kReservedForNobody);
}

bool IsInLocalHands(const Item& item) {
    return IsReservedForLocalPlayer(item) &&
           (!Main::NetClientOnly() || Netplay::IsBeside(item.playerIndexTheItemIsReservedFor, item.position));
}

void SyncDroppedItem(int slot) {
    NetMessage::SendItem(slot);
}

void RemoveDroppedItem(Item& item) {
    item.TurnToAir();
    item.active = false;
}

void Item::FindOwner(int slot, bool ignoreDistance) {
    if (Main::NetClientOnly() && shimmerTime > 0) {
        keepTime = 0;
    }
    if (keepTime > 0 || instanced ||
        static_cast<int>(Main::GameUpdateCount % kDecisionInterval) != slot % kDecisionInterval) {
        return;
    }
    const int previous = std::exchange(playerIndexTheItemIsReservedFor, kReservedForNobody);
    if (!ignoreDistance && !Main::NetHost() && !IsSplitScreen() &&
        DistanceTo(*this, Main::LocalPlayer()) >= kOutOfReach) {
        return;
    }
    playerIndexTheItemIsReservedFor = NearestTaker(*this);
    if (playerIndexTheItemIsReservedFor == previous) {
        return;
    }
    timeSinceTheItemHasBeenReservedForSomeone = 0;
    if (IsSplitScreen()) {
        keepTime = 15;
    } else if (MustAnnounceHandover(previous)) {
        if (!active || !WasJustTold(slot)) {
            SyncDroppedItem(slot);
        }
        if (active) {
            NetMessage::SendData(MessageID::ItemOwner, -1, -1, {}, slot);
        }
    }
}

} // namespace sod
