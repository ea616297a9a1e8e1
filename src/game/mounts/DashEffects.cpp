// What some mounts shed as they gather speed.
#include "game/mounts/MountEffects.h"

#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/MountID.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/player/movement/MovementDust.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/light/Lighting.h"
#include "game/world/tiles/Tile.h"

namespace sod::MountEffects {
namespace {

using Motion::Spot;

int RandomSparkle() {
    return Main::rand().NextFromList({DustID::BlueSparkle, DustID::PinkSparkle, DustID::PurpleSparkle});
}

// Steeds are dyed by cMount, where carts use cMinecart.
Dust& Ridden(Dust& dust, const Player& player) {
    return Motion::Dyed(dust, player.cMount, player);
}

float RandomBetween(float least, float most) {
    return Main::rand().NextFloat(FloatRange(least, most));
}

/// Calls `spawn(place, outward)` at equal steps around an ellipse one body's width ahead, from a random start.
template <class Spawn>
void Ring(const Player& player, int count, Vector2 radii, Spawn spawn) {
    const Vector2 middle = player.Center() + Vector2(player.direction * player.width, 0);
    // The random start keeps the dust of successive rings from lining up along the same spokes.
    const float start = Main::rand().NextFloat() * MathHelper::TwoPi;
    for (int i = 0; i < count; i++) {
        // With a count of 20 the steps are 18 degrees. `outward` keeps length 1 and only the place
        // is stretched by the radii, so the outward speed is the same all around the ellipse.
        const Vector2 outward = Utils::ToRotationVector2(start + i * MathHelper::TwoPi / count);
        spawn(middle + outward * radii, outward);
    }
}

/// The burst with which ships and burning trees leap ahead.
void LeapingRing(const Player& player, int type) {
    const float runSpeed = player.mount.RunSpeed();
    const float pace = player.velocity.X == 0 ? runSpeed : runSpeed - 1;
    Ring(player, 20, {32, 24}, [&](Vector2 place, Vector2 outward) {
        Dust& dust = Ridden(Dust::NewDustPerfect(place, type), player);
        dust.velocity = outward + Vector2(pace, 0);
        // The dust is built to fly right and mirrored when the rider moves right, so it streams
        // backwards in both directions. With a run speed of 10 and an outward X of 0.5, a rider
        // moving right gets 0.5 + 9 = 9.5, turned into -9.5.
        if (player.velocity.X > 0) {
            dust.velocity.X *= -1;
        }
        // About half the dust flies at half speed, which spreads the ring in depth.
        if (OneIn(2)) {
            dust.velocity *= 0.5f;
        }
        dust.noGravity = true;
        dust.scale = RandomBetween(1.5f, 2.3f);
        dust.fadeIn = 0;
    });
}

void BurnHoofprint(const Player& player) {
    // One pixel below the feet lies the cell that the rider stands on, not the one the body fills.
    const Point floor = (player.Bottom() + Vector2(0, 1)).ToTileCoordinates();
    const Tile tile = Main::tile(floor.X, floor.Y);
    // Flames need a solid block with no liquid in its cell; a hoof over air or a flooded block
    // leaves nothing.
    if (tile.active() && tile.liquid() == 0 && WorldGen::SolidTileAllowBottomSlope(floor.X, floor.Y)) {
        ParticleOrchestrator::RequestParticleSpawn(true, ParticleOrchestraType::WallOfFleshGoatMountFlames,
                                                   {.PositionInWorld = floor.ToWorldCoordinates(8, 16)}, player.whoAmI);
    }
}

// FloorVisuals works from where the player is, so the player is moved 24 pixels ahead for the call
// and put back at once. Nothing else may read the position in between.
void KickUpFloorAhead(Player& player) {
    const float ahead = 24 * player.direction;
    player.position.X += ahead;
    player.FloorVisuals(false);
    player.position.X -= ahead;
}

/// The glowing breath of a basilisk that runs the way it looks.
void Breathe(const Player& player, float pace) {
    // The charge decides how many flames come per call: none below a third, one from a third, two
    // from two thirds, and three only at the full charge of 1.
    for (int i = 0; i < ToInt(player.basiliskCharge * 3); i++) {
        const Vector2 mouth = player.RotatedRelativePoint(player.Center() + Vector2(38 * player.direction, -4));
        Dust& dust = Ridden(Motion::Emit({mouth - Vector2(4, 4), 8, 8}, DustID::Torch), player);
        // Pace and charge both scale the forward speed, up to 4 at a full charge and a pace of 1.
        dust.velocity = dust.velocity * 0.3f +
                        Vector2(player.direction * 4 * pace * player.basiliskCharge, RandomBetween(-0.5f, 0.5f));
        dust.noGravity = true;
        dust.scale = RandomBetween(0.8f, 1.4f);
    }
}

} // namespace

void RingInDash(const Player& player, int dashTicks) {
    const bool isGoat = player.mount.Type() == MountID::WallOfFleshGoat;
    // The ellipse grows with the dash: at tick 1 its radii are 8 by 6, at tick 5 they are 40 by
    // 30.
    const float growth = dashTicks * 0.2f;
    const float pace = player.mount.RunSpeed() - 2 * dashTicks * SignOf(player.velocity.X);
    Ring(player, 14, Vector2(40, 30) * growth, [&](Vector2 place, Vector2 outward) {
        Dust& dust = Ridden(Dust::NewDustPerfect(place, isGoat ? DustID::Torch : RandomSparkle()), player);
        dust.velocity = outward + Vector2(pace, 0);
        dust.noGravity = true;
        dust.noLightEmittence = isGoat;
        dust.scale = RandomBetween(1, 1.8f);
        dust.fadeIn = RandomBetween(0, 2);
    });
}

// The goat burns prints only while it neither rises nor falls, whereas the unicorn sheds a sparkle
// on every call, in the air too. Other mounts leave nothing here.
void TrailHooves(const Player& player) {
    if (player.mount.Type() == MountID::WallOfFleshGoat) {
        if (player.velocity.Y == 0) {
            BurnHoofprint(player);
        }
    } else if (player.mount.Type() == MountID::Unicorn) {
        Dust& dust = Ridden(Motion::Emit(Motion::BodySpot(player), RandomSparkle()), player);
        dust.noGravity = true;
        dust.velocity = Vector2::Zero;
        dust.scale = RandomBetween(0.5f, 1.3f);
        dust.fadeIn = RandomBetween(1, 3);
    }
}

void ChargeBasilisk(Player& player, int frameState) {
    const float pace = Abs(player.velocity.X) / player.mount.RunSpeed();
    // The charge is lost at once, not run down, when the mount leaves the running state or falls
    // to half its run speed or less.
    if (frameState != Mount::FrameRunning || pace <= 0.5f) {
        player.basiliskCharge = 0;
        return;
    }
    // A full charge takes 180 calls in a row and then stays at 1.
    player.basiliskCharge = Min(player.basiliskCharge + 1.0f / 180, 1);
    // worldSurface counts tiles while the position is in pixels, hence the factor. The red glow
    // starts 160 pixels below that line.
    if (ToDouble(player.position.Y) > Main::worldSurface * kTileSize + 160) {
        Lighting::AddLight(player.Center(), 0.5f, 0.1f, 0.1f);
    }
    if (player.velocity.Y == 0) {
        for (int i = 0; i < 2; i++) {
            Dust& dust =
                Ridden(Motion::Emit({player.BottomLeft() - Vector2(0, 4), player.width, 6}, DustID::Smoke), player);
            dust.velocity = {player.velocity.X * 0.15f, RandomBetween(-2, 0)};
            dust.noLight = true;
        }
        // The floor's own dust does not pass through Ridden, so it is kicked up only when cMount
        // is 0.
        if (player.cMount == 0) {
            KickUpFloorAhead(player);
        }
    }
    // A basilisk pushed backwards, against its facing, keeps its charge but does not breathe.
    if (SignOf(player.velocity.X) == player.direction) {
        Breathe(player, pace);
    }
}

void TrailGold(const Player& player, bool entersDash) {
    if (entersDash) {
        LeapingRing(player, DustID::GoldFlame);
    }
    // The nearer to run speed, the more often gold falls: with a run speed of 12, speed 9 gives
    // one call in three and 11 gives every call. The minimum of 1 keeps the odds valid when the
    // mount is faster than its run speed.
    if (OneIn(Max(1, ToInt(player.mount.RunSpeed()) - ToInt(Abs(player.velocity.X))))) {
        // The area reaches 10 pixels past the body on both sides and 22 pixels up from the feet.
        const Spot keel{player.BottomLeft() - Vector2(10, 22), player.width + 20, 22};
        Dust& dust = Ridden(Motion::Emit(keel, DustID::GoldFlame), player);
        dust.velocity = Vector2::Zero;
        dust.noGravity = true;
        dust.noLight = true;
        dust.scale = RandomBetween(0.25f, 1.05f);
    }
}

void TrailEmbers(const Player& player, bool entersDash) {
    if (entersDash) {
        LeapingRing(player, DustID::Torch);
    }
    // Torch is listed twice to make it twice as likely as smoke.
    const int type = Main::rand().NextFromList({DustID::Torch, DustID::Torch, DustID::Smoke});
    Dust& dust = Ridden(Motion::Emit({player.Center() + Vector2(-6, 6), 12, 12}, type), player);
    dust.velocity = player.velocity * 0.1f;
    dust.noGravity = OneIn(2);
    dust.scale = RandomBetween(0.7f, 1.5f);
    if (OneIn(3)) {
        dust.fadeIn = 0.1f;
    }
    // This must follow the general settings, since it overrides them: smoke never falls, and its
    // scale ends between 1.05 and 2.25.
    if (type == DustID::Smoke) {
        dust.noGravity = true;
        dust.scale *= 1.5f;
        dust.fadeIn = 0.2f;
    }
}

} // namespace sod::MountEffects
