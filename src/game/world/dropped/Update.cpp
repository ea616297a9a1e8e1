// One tick in the life of a dropped item.
#include "content/ids/DustID.h"
#include "content/ids/ItemSets.h"
#include "content/ids/MessageID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Dust.h"
#include "game/entities/ItemPool.h"
#include "game/entities/PlayerPool.h"
#include "game/items/DroppedItemSlots.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/world/dropped/Lifecycle.h"
#include "game/world/dropped/Reservation.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/light/Lighting.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

constexpr FallingMedium kAir{.gravity = 0.1f, .maxFallSpeed = 7, .drag = 0.5f};
constexpr FallingMedium kWater{.gravity = 0.08f, .maxFallSpeed = 5, .drag = 0.5f};
constexpr FallingMedium kHoney{.gravity = 0.05f, .maxFallSpeed = 3, .drag = 0.25f};
constexpr FallingMedium kShimmer{.gravity = 0.065f, .maxFallSpeed = 4, .drag = 0.375f};

/// An item that has lain still for this many ticks only moves on one tick in `kFrozenInterval`.
constexpr int kTicksToFreeze = 7;
constexpr int kFrozenInterval = 6;
constexpr int kReservationTicks = 300;
constexpr int kOldestAge = std::numeric_limits<int>::max() - 101;

Vector2 Middle(const Item& item) {
    return item.position + Vector2(ToFloat(item.width / 2), ToFloat(item.height / 2));
}

/// A client must not let an item fall through ground that it has not been sent yet.
bool IsOverUnloadedGround(const Item& item) {
    const Vector2 middle = Middle(item);
    const int x = ToInt(middle.X) / kTileSize;
    const int y = ToInt(middle.Y) / kTileSize;
    return Main::NetClientOnly() && WorldGen::InWorld(x, y) && !Main::tile(x, y).IsLoaded();
}

FallingMedium MediumOf(Item& item) {
    FallingMedium air = kAir;
    if (IsOverUnloadedGround(item)) {
        item.velocity = {};
        air.gravity = 0;
    }
    return item.shimmerWet ? kShimmer : item.honeyWet ? kHoney : item.wet ? kWater : air;
}

void CountDownClaims(Item& item) {
    if (item.ownTime > 0) {
        --item.ownTime;
    } else {
        item.ownIgnore = -1;
    }
    if (item.keepTime > 0) {
        --item.keepTime;
    }
}

void Glitter(const Item& item) {
    UnifiedRandom& random = Main::rand();
    if (random.Next(30) == 0) {
        Dust& spark = Dust::NewDustDirect(item.position, item.width, item.height, DustID::ShimmerSpark);
        spark.position.X += ToFloat(random.Next(-8, 5));
        spark.position.Y += ToFloat(random.Next(-8, 5));
        spark.scale *= 1.1f;
        spark.velocity *= 0.3f;
        spark.color = RandomShimmerColor();
    }
    const float glow = (1 - item.shimmerTime) * 0.8f;
    Lighting::AddLight(item.Center(), glow, glow, glow);
}

bool IsJustAboveShimmer(const Item& item) {
    const int x = ToInt(item.Center().X / kTileSize);
    const int top = ToInt(item.Center().Y / kTileSize);
    for (int y = top; y < top + 2; ++y) {
        if (WorldGen::InWorld(x, y) && Main::tile(x, y).shimmer() && Main::tile(x, y).liquid() > 0) {
            return true;
        }
    }
    return false;
}

/// What shimmer has made rises out of it, and hovers there.
void Float(Item& item) {
    if (!item.shimmerWet && !IsJustAboveShimmer(item)) {
        item.velocity.Y *= 0.9f;
    } else if (item.velocity.Y > -4) {
        item.velocity.Y -= 0.05f;
    }
}

void TemptEnemies(Item& item, int slot) {
    if (item.timeLeftInWhichTheItemCannotBeTakenByEnemies > 0) {
        --item.timeLeftInWhichTheItemCannotBeTakenByEnemies;
    }
    if (item.timeLeftInWhichTheItemCannotBeTakenByEnemies == 0 && Main::LogicClient() &&
        IsReservedForLocalPlayer(item)) {
        GetPickedUpByMonsters_Special(item, slot);
        if (Main::expertMode() && item.IsACoin()) {
            GetPickedUpByMonsters_Money(item, slot);
        }
    }
}

/// Everything that happens to an item which no player is pulling in.
void Drift(Item& item, FallingMedium medium, Vector2& wetVelocity, int slot) {
    if (item.shimmered) {
        Glitter(item);
        Float(item);
        medium.gravity = 0;
    }
    if (item.shimmerWet && !item.shimmered) {
        Shimmering(item);
    } else if (item.shimmerTime > 0) {
        item.shimmerTime = Max(0.0f, item.shimmerTime - 0.01f);
    }
    TemptEnemies(item, slot);
    if (!item.frozen || static_cast<int>(Main::GameUpdateCount % kFrozenInterval) == slot % kFrozenInterval) {
        if (item.shimmerTime == 0) {
            item.TryCombiningIntoNearbyItems(slot);
        }
        MoveInWorld(item, medium, wetVelocity, slot);
    }
    if (item.lavaWet) {
        CheckLavaDeath(item, slot);
    }
    DespawnIfMeetingConditions(item, slot);
}

/// Whether a guest has left an item lying that may now go to somebody else.
bool IsWantedByOthers(const Item& item) {
    const int owner = item.playerIndexTheItemIsReservedFor;
    return NearestTaker(item) != owner || NearestTaker(item, owner) != kReservedForNobody;
}

/// A player who does not collect an item loses the claim after a while. A guest may have taken it by now, and is asked
/// first. Whoever has not answered by then has to let others try.
void AgeReservation(Item& item, int slot) {
    constexpr int kTicksToAnswer = kReservationTicks / 2;
    // If it would be theirs again, they are only asked once in a while, in case they do not know that they may take it.
    constexpr int kAsked = 4 * kReservationTicks;
    const int owner = item.playerIndexTheItemIsReservedFor;
    if (!(IsSplitScreen() || Main::NetHost()) || item.instanced || owner == kReservedForNobody) {
        return;
    }
    int& ticks = item.timeSinceTheItemHasBeenReservedForSomeone;
    ticks++;
    const bool isGuests = Main::NetHost() && owner != Main::myPlayer() && Main::player[owner].active;
    if (isGuests && ticks <= kAsked) {
        if (ticks == kAsked || (ticks % kTicksToAnswer == 0 && IsWantedByOthers(item))) {
            ticks = kAsked + 1;
            NetMessage::SendData(MessageID::ReleaseItemOwnership, owner, -1, {}, slot);
        }
    } else if (ticks >= (isGuests ? kAsked + kTicksToAnswer : kReservationTicks)) {
        item.playerIndexTheItemIsReservedFor = kReservedForNobody;
        if (isGuests) {
            item.ownIgnore = owner;
            item.ownTime = kReservationTicks;
        }
        ticks = 0;
    }
}

void FreezeIfStill(Item& item) {
    if ((item.position - item.oldPosition).LengthSquared() >= 0.15f) {
        item.frozen = false;
        item.frozenCount = 0;
    } else if (!item.frozen) {
        item.frozen = ++item.frozenCount >= kTicksToFreeze;
    }
}

bool CanCombineStackInWorld(const Item& item) {
    switch (item.type) {
    case ItemID::FallenStar:
        return false;
    case ItemID::EmptyBucket:
    case ItemID::WaterBucket:
    case ItemID::LavaBucket:
    case ItemID::HoneyBucket:
    case ItemID::Wire:
        return true;
    default:
        return item.createTile >= 0 || item.createWall > 0 || (item.ammo > 0 && !item.notAmmo) || item.consumable ||
               item.dye != 0 || item.PaintOrCoating() || item.material;
    }
}

/// The more items a tick spawns, the farther they reach to merge, so that an explosion does not fill the pool.
float CombiningRadius() {
    float radius = 30;
    for (int threshold = 40; threshold <= 240 && Item::numberOfNewItems > threshold; threshold += 40) {
        radius *= 2;
    }
    return radius;
}

void CombineWithNearbyItems(Item& item, int slot) {
    if (item.stack >= item.maxStack || !CanCombineStackInWorld(item)) {
        return;
    }
    const float radius = CombiningRadius();
    for (int otherSlot = slot + 1; otherSlot < Main::maxItems; ++otherSlot) {
        Item& other = Main::item[otherSlot];
        if (!other.active || other.type != item.type || other.shimmered != item.shimmered || other.stack < 1 ||
            other.playerIndexTheItemIsReservedFor != item.playerIndexTheItemIsReservedFor ||
            // Whoever has most on the ground loses some of it first, and nobody else should lose theirs with it.
            PlayerBehind(slot) != PlayerBehind(otherSlot)) {
            continue;
        }
        const Vector2 gap = Middle(item) - Middle(other);
        if (Abs(gap.X) + Abs(gap.Y) >= radius) {
            continue;
        }
        item.position = (item.position + other.position) / 2;
        item.velocity = (item.velocity + other.velocity) / 2;
        const int moved = Min(other.stack, item.maxStack - item.stack);
        item.stack += moved;
        other.stack -= moved;
        if (other.stack < 1) {
            RemoveDroppedItem(other);
        }
        if (Main::netMode != Main::kSinglePlayer) {
            SyncDroppedItem(slot);
            SyncDroppedItem(otherSlot);
        }
    }
}

} // namespace

void Item::TryCombiningIntoNearbyItems(int i) {
    const bool decidedHere =
        IsInLocalHands(*this) || (Main::NetHost() && playerIndexTheItemIsReservedFor == kReservedForNobody);
    if (decidedHere && !ItemID::Sets::NebulaPickup[type] && !IsACoin()) {
        CombineWithNearbyItems(*this, i);
    }
}

void Item::UpdateItem(int i) {
    whoAmI = i;
    if (int& blockedTicks = Main::timeItemSlotCannotBeReusedFor[i]; blockedTicks > 0) {
        blockedTicks = Main::NetHost() ? blockedTicks - 1 : 0;
    }
    if (!active) {
        return;
    }
    if (instanced) {
        noGrabDelay = 0;
        ownTime = 0;
        keepTime = 6000;
    }
    if (Main::netMode == Main::kSinglePlayer && !IsSplitScreen()) {
        playerIndexTheItemIsReservedFor = Main::myPlayer();
    }
    const FallingMedium medium = MediumOf(*this);
    oldPosition = position;
    Vector2 wetVelocity = velocity * medium.drag;
    CountDownClaims(*this);
    if (!std::exchange(beingGrabbed, false)) {
        Drift(*this, medium, wetVelocity, i);
    }
    UpdateItem_VisualEffects(*this);
    if (timeSinceItemSpawned <= kOldestAge) {
        timeSinceItemSpawned += ItemID::Sets::ItemSpawnDecaySpeed[type];
    }
    AgeReservation(*this, i);
    position += wet ? wetVelocity : velocity;
    if (noGrabDelay > 0) {
        --noGrabDelay;
    }
    FreezeIfStill(*this);
}

} // namespace sod
