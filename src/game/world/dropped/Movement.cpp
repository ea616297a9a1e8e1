// How a dropped item falls, splashes and lands.
#include "content/ids/DustID.h"
#include "content/ids/ItemSets.h"
#include "content/ids/Limits.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/ItemPool.h"
#include "game/world/collision/Collision.h"
#include "game/world/dropped/Lifecycle.h"

namespace sod {
namespace {

// In ticks. The count drops once in the very tick of the splash, so the next splash can come 20
// ticks later at the earliest.
constexpr int kSplashCooldown = 20;
// Bounds the work for one item in a large heap. Every other shimmered item that is looked at
// counts, even one too far away to be pushed.
constexpr int kMostNeighboursPushed = 50;

/// Speeds an item up in a direction, unless it already goes that way as fast as the limit.
void Nudge(Item& item, float direction, float strength, float limit) {
    // Multiplying by the direction, which is 1 or -1, lets one test serve both ways. Going left at
    // -4 with a limit of 3 gives 4, so nothing is added.
    if (item.velocity.X * direction < limit) {
        item.velocity.X += direction * 0.1f * strength;
    }
}

/// Spreads out the items that hover over shimmer. Returns whether any overlapped this one.
bool PushFloatingNeighbours(Item& item, int slot) {
    bool crowded = false;
    int examined = 0;
    for (int otherSlot = 0; otherSlot < Main::maxItems; ++otherSlot) {
        Item& other = Main::item[otherSlot];
        if (otherSlot == slot || !other.active || !other.shimmered) {
            continue;
        }
        if (++examined > kMostNeighboursPushed) {
            break;
        }
        // Half the joint width serves as the reach in height too. It is an integer division:
        // widths of 16 and 21 give 18.
        const float reach = ToFloat((item.width + other.width) / 2);
        const Vector2 gap = item.Center() - other.Center();
        if (Abs(gap.X) > reach || Abs(gap.Y) > reach) {
            continue;
        }
        crowded = true;
        const float distance = gap.Length();
        // The closer the items, the harder the push: with a reach of 16, a distance of 4 gives 4,
        // and a distance of 1 is cut to 10. Items on the same spot get the full 10, which also
        // avoids dividing by zero.
        const float strength = distance > 0 ? Min(reach / distance, 10.0f) : 10.0f;
        if (gap.X != 0) {
            const float away = gap.X < 0 ? -1.0f : 1.0f;
            Nudge(item, away, strength, 3 * strength);
            Nudge(other, -away, strength, 3);
        } else if (otherSlot > slot) {
            // With equal centres there is no side to move away to, so the lower slot goes left and
            // the higher right. Only the lower slot's turn does this; otherwise the other turn
            // would push the pair back together.
            Nudge(item, -1, strength, 3 * strength);
            Nudge(other, 1, strength, 3 * strength);
        }
    }
    return crowded;
}

// Takes 5% off and drops anything below 0.1 to zero, so that an item comes to rest instead of
// creeping on: 2 becomes 1.9, and 0.105 becomes 0.
float Slowed(float speed) {
    const float slowed = speed * 0.95f;
    return Abs(slowed) < 0.1f ? 0 : slowed;
}

void Accelerate(Item& item, const FallingMedium& medium, int slot) {
    // Weightless items lose speed on both axes and skip gravity. Once shimmered, they follow the
    // medium like any other item.
    if (!item.shimmered && ItemID::Sets::ItemNoGravity[item.type]) {
        item.velocity = {Slowed(item.velocity.X), Slowed(item.velocity.Y)};
        return;
    }
    // This also changes the velocity of the neighbours and of this item, so it has to come before
    // the sideways slowing below.
    const bool crowded = item.shimmered && item.active && PushFloatingNeighbours(item, slot);
    // The limit holds for falling only; an upward speed may be greater.
    item.velocity.Y = Min(item.velocity.Y + medium.gravity, medium.maxFallSpeed);
    item.velocity.X = Slowed(item.velocity.X) * (crowded ? 0.8f : 1.0f);
}

Dust& Droplet(const Item& item, int type, float lift, int heightAboveMiddle = 8) {
    // The droplets start in a strip 24 high that sticks out 6 on either side of the item.
    const Vector2 corner = item.position + Vector2(-6, ToFloat(item.height / 2 - heightAboveMiddle));
    Dust& droplet = Dust::NewDustDirect(corner, item.width + 12, 24, type);
    droplet.velocity.Y -= lift;
    droplet.velocity.X *= 2.5f;
    droplet.noGravity = true;
    return droplet;
}

void SplashThickLiquid(const Item& item, int dustType, float lift) {
    for (int i = 0; i < 5; ++i) {
        Dust& droplet = Droplet(item, dustType, lift);
        droplet.scale = 1.3f;
        droplet.alpha = 100;
    }
}

// The first liquid that matches decides the look, lava before shimmer before honey; water is what
// remains.
void Splash(const Item& item, bool entering) {
    int soundStyle = 1;
    if (item.lavaWet) {
        SplashThickLiquid(item, DustID::Lava, 1.5f);
    } else if (item.shimmerWet) {
        for (int i = 0; i < 10; ++i) {
            Dust& droplet = Droplet(item, DustID::ShimmerSplash, 4);
            droplet.scale = 0.8f;
            droplet.color = RandomShimmerColor();
        }
        soundStyle = entering ? 4 : 5;
    } else if (item.honeyWet) {
        SplashThickLiquid(item, DustID::Honey, 1);
    } else {
        for (int i = 0; i < 10; ++i) {
            // On leaving, the strip starts at the item's middle and not 8 above it.
            Dust& droplet = Droplet(item, Dust::dustWater(), 4, entering ? 8 : 0);
            droplet.scale *= 0.8f;
            droplet.alpha = 100;
        }
    }
    SoundEngine::PlaySound(SoundID::Splash, item.position, soundStyle);
}

// Brings the liquid flags up to date and splashes when the item enters or leaves. A change during
// the cooldown still updates the flags but makes neither drops nor sound.
void TouchLiquids(Item& item) {
    item.lavaWet |= Collision::LavaCollision(item.position, item.width, item.height);
    const bool inLiquid = Collision::WetCollision(item.position, item.width, item.height);
    // These two are Collision's own flags and not the item's, read right after the wet test. Keep
    // other collision calls from coming between.
    item.honeyWet |= Collision::honey;
    item.shimmerWet |= Collision::shimmer;
    if (inLiquid != item.wet && item.wetCount == 0) {
        item.wetCount = kSplashCooldown;
        // Must come before the flags are cleared below, so that an item on its way out still
        // splashes in the liquid it leaves.
        Splash(item, inLiquid);
    }
    item.wet = inLiquid;
    if (!item.wet) {
        item.lavaWet = false;
        item.shimmerWet = false;
        item.honeyWet = false;
    }
    if (item.wetCount > 0) {
        --item.wetCount;
    }
}

void TouchTiles(Item& item, float gravity, Vector2& wetVelocity) {
    // Kept to tell which axis the tiles cut short. On such an axis a wet item must move by the
    // shortened speed, or `wetVelocity` would carry it into the tile.
    const Vector2 unhindered = item.velocity;
    item.velocity = Collision::TileCollision(item.position, item.velocity, item.width, item.height);
    if (item.wet && item.velocity.X != unhindered.X) {
        wetVelocity.X = item.velocity.X;
    }
    if (item.wet && item.velocity.Y != unhindered.Y) {
        wetVelocity.Y = item.velocity.Y;
    }
    // The result packs the new position into X and Y and the new velocity into Z and W.
    const Vector4 onSlope = Collision::SlopeCollision(item.position, item.velocity, item.width, item.height, gravity);
    item.position = {onSlope.X, onSlope.Y};
    item.velocity = {onSlope.Z, onSlope.W};
    Collision::StepConveyorBelt(item, 1);
}

} // namespace

// The order matters: the tiles must see the velocity with gravity already in it, and TouchTiles
// relies on the `wet` that TouchLiquids has just set.
void MoveInWorld(Item& item, const FallingMedium& medium, Vector2& wetVelocity, int slot) {
    Accelerate(item, medium, slot);
    TouchLiquids(item);
    TouchTiles(item, medium.gravity, wetVelocity);
}

} // namespace sod
