/*
 * Gets players into minecarts, keeps the carts on their tracks and lets a digging cart lengthen
 * its track. The Player methods at the end gather nearby tracks and launch a hook at one.
 * BoardCartAt then takes the hook's position and swaps the hook for a cart. From there FollowTrack
 * moves the cart along and turns the track's flags into boosts, ramp time and sounds. The rotation
 * in DelegateMethods::Minecart is shared state, so it is seeded before the steps that may run a
 * mount's callbacks.
 */
#include "content/ids/MountSets.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "game/entities/Item.h"
#include "game/entities/Projectile.h"
#include "game/mounts/MountCallbacks.h"
#include "game/player/LocalOwner.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/MinecartDiggerHelper.h"
#include "game/player/movement/Movement.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/Collision.h"
#include "game/world/tiles/Tile.h"
#include "game/world/tracks/MinecartPhysics.h"
#include "game/world/tracks/MinecartTracks.h"

namespace sod::Motion {
namespace {

/// The share of its speed that a cart covers in the liquid it is in.
float LiquidShare(const Player& player) {
    // The share is never 0, which FollowTrack relies on when it divides by it.
    if (player.ignoreWater || player.merman) {
        return 1;
    }
    // Tested before wet, which is also set in honey and shimmer and would give the milder 0.5.
    if (player.shimmerWet || player.honeyWet) {
        return 0.25f;
    }
    return player.wet ? 0.5f : 1;
}

void PlayCartSound(Player& player, MountDelegatesData::Sound sound) {
    // A mount may leave a sound unset, and then nothing plays.
    if (sound != nullptr) {
        sound(player, player.position, player.width, player.height);
    }
}

void BounceOffBumper(Player& player) {
    // cartFlip changes only while left or right is held, but the direction is taken anew from
    // Heading in either case.
    if (player.controlLeft || player.controlRight) {
        player.cartFlip = !player.cartFlip;
    }
    player.direction = Heading(player);
    PlayCartSound(player, player.mount.Delegations().MinecartBumperSound);
}

bool IsTrack(Point cell) {
    const Tile tile = Main::tile(cell.X, cell.Y);
    return tile.active() && tile.type() == TileID::MinecartTrack;
}

List<Point> TracksIn(Vector2 topLeft, Vector2 bottomRight) {
    List<Point> cells;
    Collision::GetTilesIn(topLeft, bottomRight, cells);
    List<Point> tracks;
    for (const Point cell : cells) {
        if (IsTrack(cell)) {
            tracks.Add(cell);
        }
    }
    return tracks;
}

List<Point> TracksInReach(const Player& player) {
    // Keeps both corners at least 10 cells inside the world before turning cells into positions.
    // In a world 4200 wide, column -3 becomes 10 and column 4195 becomes 4190.
    const auto corner = [](int column, int row) {
        return Vector2(Clamp(column, 10, Main::maxTilesX - 10), Clamp(row, 10, Main::maxTilesY - 10)) * kTileSize;
    };
    const int rangeX = Player::tileRangeX();
    const int rangeY = Player::tileRangeY();
    return TracksIn(corner(CellOf(player.position.X) - rangeX + 1, CellOf(player.position.Y) - rangeY + 1),
                    corner(CellOf(player.Right().X) + rangeX - 1, CellOf(player.Bottom().Y) + rangeY - 2) +
                        Vector2(16, 16));
}

List<Point> TracksAtHand(const Player& player) {
    // Only tracks within 24 units of the body's box count as at hand.
    constexpr Vector2 kMargin{24, 24};
    return TracksIn(player.position - kMargin, player.BottomRight() + kMargin);
}

bool SeesTrack(const Player& player, Point track) {
    return Collision::CanHitLine(player.Center(), 0, 0, track.ToWorldCoordinates(), 0, 0);
}

bool SeesAnyTrack(const Player& player, const List<Point>& tracks) {
    return std::ranges::any_of(tracks, [&](Point track) { return SeesTrack(player, track); });
}

/// Aims at the nearest track in sight, or failing that at the first.
bool HookOntoTrack(Player& player, const List<Point>& tracks) {
    if (tracks.Count() == 0) {
        return false;
    }
    // The first track is the starting choice whether or not it is in sight; another replaces it
    // only if it is both nearer and visible. With hidden tracks at 100 and 80 and a visible one at
    // 90, in that order, the one at 90 is chosen.
    Point best = tracks[0];
    for (const Point track : tracks) {
        if (player.Distance(track.ToWorldCoordinates()) < player.Distance(best.ToWorldCoordinates()) &&
            SeesTrack(player, track)) {
            best = track;
        }
    }
    player.LaunchMinecartHook(best.X, best.Y);
    return true;
}

int PreferredCart(const Player& player) {
    // The cart slot is used only if it holds a real cart that this world allows, and otherwise the
    // wooden cart stands in. The check for a negative mountType must come before it is used as an
    // index.
    const Item& item = player.miscEquips[Player::miscSlotCart];
    const bool usable = item.stack > 0 && item.mountType >= 0 && MountID::Sets::Cart[item.mountType] &&
                        (!item.expertOnly || Main::expertMode());
    return usable ? item.mountType : MountID::MinecartWood;
}

} // namespace

void SeedCartRotation(const Player& player) {
    // These values belong to no single player, so they must be set again for the player at hand
    // before cart callbacks use them.
    DelegateMethods::Minecart::rotation = player.fullRotation;
    DelegateMethods::Minecart::rotationOrigin = player.fullRotationOrigin;
}

bool FollowTrack(Player& player) {
    // Cleared before the cart test, so a player who has left the cart does not keep an old
    // onTrack.
    const bool wasOnTrack = std::exchange(player.onTrack, false);
    if (!RidesCart(player)) {
        return false;
    }
    CountDown(player.fartKartCloudDelay);
    const MountDelegatesData& hooks = player.mount.Delegations();
    const float share = LiquidShare(player);
    // The track is followed at the reduced speed, and the division further down restores the
    // scale, so liquid does not slow the cart more with each tick. A speed of 8 in water goes in
    // as 4 and comes out as 8 if the track leaves it alone.
    player.velocity *= share;
    SeedCartRotation(player);
    const BitsByte flags =
        Minecart::TrackCollision(player, player.position, player.velocity, player.lastBoost, player.width,
                                 player.height, player.controlDown, player.controlUp, player.fallStart, false, hooks);

    player.onTrack = flags[Minecart::Flag_OnTrack];
    if (player.onTrack) {
        // The tilt is measured where the cart will be after this tick's move, using the speed
        // still scaled for liquid.
        player.gfxOffY =
            Minecart::TrackRotation(player, player.fullRotation, player.position + player.velocity, player.width,
                                    player.height, player.controlDown, player.controlUp, hooks);
        player.fullRotationOrigin = {player.width / 2, player.height};
    } else if (wasOnTrack) {
        PlayCartSound(player, hooks.MinecartJumpingSound);
    }
    if (flags[Minecart::Flag_BouncyBumper]) {
        BounceOffBumper(player);
    }
    player.velocity /= share;

    if (flags[Minecart::Flag_UsedRamp]) {
        // Ramp time grows with speed: 20 at the mount's full run speed, 10 at half of it.
        player.cartRampTime = ToInt(Abs(player.velocity.X) / player.mount.RunSpeed() * 20);
    }
    // Boosts add up in trackBoost, negative to the left, and both flags in one tick cancel out.
    if (flags[Minecart::Flag_BoostLeft]) {
        player.trackBoost -= Minecart::BoosterSpeed;
    }
    if (flags[Minecart::Flag_BoostRight]) {
        player.trackBoost += Minecart::BoosterSpeed;
    }
    return flags[Minecart::Flag_HitSwitch] && IsLocalPlayer(player);
}

void BoardCartAt(Player& player, Vector2 hookCenter) {
    const Point cell = hookCenter.ToTileCoordinates();
    if (!IsTrack(cell)) {
        return;
    }
    // The hook is gone from here on, even if the cart turns out not to fit below.
    player.RemoveAllGrapplingHooks();

    const int cart = PreferredCart(player);
    // The cart's extra height is counted before mounting, so the fit is tested for the body as it
    // will be.
    const int height = player.height + Mount::GetHeightBoost(cart);
    Vector2 place = hookCenter - player.Size() / 2;
    if (Minecart::GetOnTrack(cell.X, cell.Y, place, player.width, height) &&
        !Collision::SolidCollision(place, player.width, height - 20)) {
        player.position = place;
        SeedCartRotation(player);
        // minecartLeft was recorded by LaunchMinecartHook, so the cart gets the way the player
        // faced at launch, not at arrival.
        player.mount.SetMount(cart, player, player.minecartLeft);
        Minecart::WheelSparks(player.mount.Delegations().MinecartDust, player.position, player.width, player.height,
                              25);
    }
}

void TryUsingDiggerCart(Player& player) {
    if (!IsLocalPlayer(player) || !Rides(player, MountID::DiggingMoleMinecart) || IsAirborne(player)) {
        return;
    }
    const auto pointAhead = [&player](int distance) {
        return player.RotatedRelativePoint(player.Center() + Vector2(distance, 20) * player.Directions()) +
               Vector2(0, 10 * player.gravDir);
    };
    // Looks 12 units ahead first and falls back to 6 when that point is already past the end of
    // the track. If neither is on a track, TryDigging turns the call down.
    Vector2 digPoint = pointAhead(12);
    if (!IsTrack(digPoint.ToTileCoordinates())) {
        digPoint = pointAhead(6);
    }
    // Digging needs a held direction key, so a cart left to roll does not tunnel on its own.
    if (player.controlUp || player.controlDown || player.controlLeft || player.controlRight) {
        MinecartDiggerHelper::TryDigging(player, digPoint, player.direction, player.controlDown - player.controlUp);
    }
}

} // namespace sod::Motion

namespace sod {

void Player::QuickMinecart() {
    Motion::HookOntoTrack(*this, Motion::TracksInReach(*this));
}

bool Player::QuickMinecartSnap() {
    return Motion::HookOntoTrack(*this, Motion::TracksAtHand(*this));
}

// Only answers whether a track within reach is in sight; no hook is launched.
bool Player::UseQuickMineCartHook() {
    return Motion::SeesAnyTrack(*this, Motion::TracksInReach(*this));
}

bool Player::UseQuickMineCartSnapHook() {
    return Motion::SeesAnyTrack(*this, Motion::TracksAtHand(*this));
}

void Player::LaunchMinecartHook(int myX, int myY) {
    // Remembers the facing now, for BoardCartAt to use once the hook is in place.
    minecartLeft = direction < 1;
    RemoveAllGrapplingHooks();
    // The hook appears on the track itself with no speed of its own. It is made after the old
    // hooks are removed, or it would be removed with them.
    Projectile::NewProjectile(GetProjectileSource_TileInteraction(myX, myY), Point(myX, myY).ToWorldCoordinates(),
                              Vector2::Zero, ProjectileID::TrackHook, 0, 0, whoAmI);
    releaseHook = false;
}

} // namespace sod
