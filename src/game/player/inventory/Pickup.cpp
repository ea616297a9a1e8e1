// Attracting and picking up the items that lie in the world.

#include "content/ids/ItemSets.h"
#include "content/ids/MessageID.h"
#include "content/ids/PlayerIDs.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/creative/CreativePowerManager.h"
#include "game/entities/ItemPool.h"
#include "game/entities/Player.h"
#include "game/player/LocalOwner.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/messages/Players.h"

namespace sod {
namespace {

constexpr int kHeartLife = 20;
constexpr int kStarMana = 100;
constexpr int kCloakStarMana = 50;
/// An item that shimmer has thrown out is left alone until it is this slow.
constexpr float kShimmerRestSpeed = 0.2f;

bool IsHeart(const Item& item) {
    return item.type == ItemID::Heart || item.type == ItemID::CandyApple || item.type == ItemID::CandyCane;
}

bool IsManaStar(const Item& item) {
    return item.type == ItemID::Star || item.type == ItemID::SoulCake || item.type == ItemID::SugarPlum;
}

// Needs both creative difficulty and the power switched on. It widens the range in
// GetItemGrabRange and also selects the pull in Attract.
bool HasFarReach(const Player& player) {
    return player.difficulty == PlayerDifficultyID::Creative &&
           CreativePowerManager::Instance().GetPower<CreativePowers::FarPlacementRangePower>().IsEnabledForPlayer(
               player.whoAmI);
}

// The bonuses add up, so a nebula pickup near a player with far reach gets 340 on top of the
// default. GrabItems compares the result with the gap between edges, not between centres.
int GetItemGrabRange(const Player& player, const Item& item) {
    int range = Player::defaultItemGrabRange;
    range += player.goldRing && item.IsACoin() ? Item::coinGrabRange : 0;
    // A ManaCloakStar gets the mana range even without the magnet. Being a single term, the bonus
    // is added once at most.
    range += (player.manaMagnet && IsManaStar(item)) || item.type == ItemID::ManaCloakStar ? Item::manaGrabRange : 0;
    range += player.lifeMagnet && IsHeart(item) ? Item::lifeGrabRange : 0;
    range += player.treasureMagnet ? Item::treasureGrabRange : 0;
    range += item.type == ItemID::SiegeEnergyCrystal ? 50 : 0;
    range += ItemID::Sets::NebulaPickup[item.type] ? 100 : 0;
    range += HasFarReach(player) ? 240 : 0;
    return range;
}

/// Turns the item toward the player over `acc` ticks.
void PullItem_Pickup(const Player& player, Item& itemToPickUp, float speed, int acc) {
    const Vector2 itemCenter =
        itemToPickUp.position + Vector2(ToFloat(itemToPickUp.width / 2), ToFloat(itemToPickUp.height / 2));
    const Vector2 toPlayer = player.Center() - itemCenter;
    // When the centres coincide there is no direction to take and the division would be by zero,
    // so the item keeps its velocity.
    if (const float distance = toPlayer.Length(); distance > 0) {
        // A weighted average of `acc - 1` parts old velocity and one part full speed toward the
        // player. With speed 12 and acc 5, an item at rest gets 2.4 on the first tick and about
        // 4.3 on the second. With acc 1 the old velocity is dropped at once.
        itemToPickUp.velocity =
            (itemToPickUp.velocity * ToFloat(acc - 1) + toPlayer * (speed / distance)) / ToFloat(acc);
    }
}

void PullItem_ToVoidVault(const Player& player, Item& itemToPickUp) {
    PullItem_Pickup(player, itemToPickUp, 12, 5);
}

/// Pulls harder while the item still moves the wrong way.
void PullAlongAxis(float& velocity, bool forward, float playerVelocity, float turnBoost) {
    // Multiplying by the sign lets the same comparisons serve both directions.
    const float sign = forward ? 1.0f : -1.0f;
    // The limit moves with the player, so an item can still catch up with one who is running away
    // from it.
    if (velocity * sign < Player::itemGrabSpeedMax + playerVelocity * sign) {
        velocity += Player::itemGrabSpeed * sign;
    }
    // Comes on top of the step above. With a boost of 0.75, an item still moving away after that
    // step gains 1.75 times itemGrabSpeed in the tick.
    if (velocity * sign < 0) {
        velocity += Player::itemGrabSpeed * turnBoost * sign;
    }
}

void PullItem_Common(const Player& player, Item& itemToPickUp, float xPullSpeed) {
    const auto middle = [](float start, int size) { return ToDouble(start) + size * 0.5; };
    const bool isLeft = middle(itemToPickUp.position.X, itemToPickUp.width) < middle(player.position.X, player.width);
    const bool isAbove =
        middle(itemToPickUp.position.Y, itemToPickUp.height) < middle(player.position.Y, player.height);
    PullAlongAxis(itemToPickUp.velocity.X, isLeft, player.velocity.X, xPullSpeed);
    // Passing 0 keeps the vertical limit independent of how fast the player rises or falls.
    PullAlongAxis(itemToPickUp.velocity.Y, isAbove, 0, xPullSpeed);
}

void Attract(const Player& player, Item& item, bool goesToVoidVault) {
    // Without this the pull could take a shimmered item past kShimmerRestSpeed, and IsWaitingFor
    // would reject it on the next pass.
    item.shimmered = false;
    item.beingGrabbed = true;
    // The first match wins, so far reach sets the pull even for hearts that a life magnet would
    // draw faster.
    if (HasFarReach(player)) {
        PullItem_Pickup(player, item, 7, 1);
    } else if (player.lifeMagnet && IsHeart(item)) {
        PullItem_Pickup(player, item, 15, 5);
    } else if (goesToVoidVault) {
        PullItem_ToVoidVault(player, item);
    } else if ((player.manaMagnet && IsManaStar(item)) || ItemID::Sets::NebulaPickup[item.type] ||
               (player.goldRing && item.IsACoin())) {
        PullItem_Pickup(player, item, 12, 5);
    } else {
        PullItem_Common(player, item, 0.75f);
    }
}

/// Hearts, stars and nebula boosters take effect on touch.
bool TryConsumeOnTouch(Player& player, int playerIndex, const Item& item) {
    const bool isBooster = ItemID::Sets::NebulaPickup[item.type];
    if (!isBooster && !IsHeart(item) && !IsManaStar(item) && item.type != ItemID::ManaCloakStar) {
        return false;
    }
    SoundEngine::PlaySound(SoundID::Grab, ToInt(player.position.X), ToInt(player.position.Y));
    if (isBooster) {
        Send(NetMessage::TeamBoost{.player = playerIndex, .buff = item.buffType, .origin = player.Center()});
        // The host sends it back to whoever is near.
        if (Main::LogicHost()) {
            player.NebulaLevelup(item.buffType);
        }
    } else if (IsHeart(item)) {
        player.Heal(kHeartLife);
    } else {
        const int mana = IsManaStar(item) ? kStarMana : kCloakStarMana;
        // The total stops at the maximum, but ManaEffect is passed the full amount: a star at 190
        // of 200 ends at 200 and passes 100.
        player.statMana = Min(player.statMana + mana, player.statManaMax2);
        if (player.whoAmI == Main::myPlayer()) {
            player.ManaEffect(mana);
        }
    }
    return true;
}

void PickupItem(Player& player, int playerIndex, int worldItemArrayIndex) {
    Item& item = Main::item[worldItemArrayIndex];
    // `item` refers to the world slot itself, so this overwrites it: with an empty item when the
    // touch used it up, otherwise with whatever GetItem returns.
    item = TryConsumeOnTouch(player, playerIndex, item)
               ? Item()
               : player.GetItem(playerIndex, item, GetItemSettings::PickupItemFromWorld);
    // Sent after the slot has its new content, because a client has changed only its own copy so
    // far.
    if (Main::NetClient()) {
        NetMessage::SendItem(worldItemArrayIndex);
    }
}

// The reservation must name this player, which keeps two players from pulling at the same item. A
// shimmered item also has to slow down first.
bool IsWaitingFor(const Item& item, int playerIndex) {
    return item.active && item.shimmerTime == 0 && item.noGrabDelay == 0 &&
           item.playerIndexTheItemIsReservedFor == playerIndex &&
           (!item.shimmered || item.velocity.Length() < kShimmerRestSpeed);
}

} // namespace

void Player::GrabItems(int i) {
    const Point center(ToInt(position.X) + width / 2, ToInt(position.Y) + height / 2);
    for (int slot = 0; slot < Main::maxItems; slot++) {
        Item& item = Main::item[slot];
        if (!IsWaitingFor(item, i) || !CanAcceptItemIntoInventory(item)) {
            continue;
        }
        // The distance between centres less both half widths gives the gap between the facing
        // edges, negative on overlap. A player 20 wide and an item 10 wide with centres 40 apart
        // leave 40 - 15 = 25.
        const int gapX = Abs(center.X - item.width / 2 - ToInt(item.position.X)) - (width / 2 + item.width / 2);
        const int gapY = Abs(center.Y - item.height / 2 - ToInt(item.position.Y)) - (height / 2 + item.height / 2);
        // The wider gap decides, so the reach is a box rather than a circle, and a negative value
        // means overlap on both axes.
        const int gap = Max(gapX, gapY);
        if (gap >= GetItemGrabRange(*this, item)) {
            continue;
        }
        if (gap < 0) {
            // Only the local player's own game picks things up. An empty hand in the middle of a
            // use animation holds the pickup back until the animation ends.
            if (i == Main::myPlayer() && (HeldItem().type != ItemID::None || itemAnimation <= 0)) {
                PickupItem(*this, i, slot);
            }
        } else if (const ItemSpaceStatus space = ItemSpace(item); space.CanTakeItem) {
            // Requires room for the item, so one that does not fit is left where it lies.
            // Overlapping items take the branch above and are not pulled.
            Attract(*this, item, space.ItemIsGoingToVoidVault);
        }
    }
}

// Takes a space status the caller already has and repeats only the acceptance test.
bool Player::CanPullItem(const Item& item, ItemSpaceStatus status) const {
    return status.CanTakeItem && CanAcceptItemIntoInventory(item);
}

} // namespace sod
