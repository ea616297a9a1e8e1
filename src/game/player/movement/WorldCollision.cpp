/*
 * Carries a player through the tile world for one tick: slopes and ledges first, then tracks, the
 * move itself, touched tiles and the world's edges. MoveThroughWorld runs the whole sequence and
 * fixes the Passage before the move, while MoveThroughMedium picks one way to move by what
 * surrounds the player. Each stage reads and rewrites position and velocity in place, so what one
 * leaves is the input of the next and their order matters. The flags in Collision, such as up and
 * stairFall, are shared, and must be read before a later collision call replaces them.
 */
#include "content/ids/AchievementHelperID.h"
#include "content/ids/MessageID.h"
#include "content/ids/MountID.h"
#include "content/ids/TileID.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/achievements/PlatformAwardNotifier.h"
#include "game/player/LocalOwner.h"
#include "game/player/combat/PlayerDeathReason.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/DeathCauses.h"
#include "game/player/movement/Movement.h"
#include "game/state/NetMessage.h"
#include "game/state/TileProperties.h"
#include "game/state/View.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/messages/Cells.h"
#include "game/world/collision/Collision.h"
#include "game/world/tiles/Tile.h"
#include "game/world/tracks/MinecartPhysics.h"
#include "game/world/wiring/PressurePlateHelper.h"
#include "game/world/wiring/Switches.h"

namespace sod::Motion {
namespace {

/// A longer move is cut into steps, so that it cannot pass through a tile.
constexpr float kLongestStep = 16;

/// How a move treats platforms.
struct Passage {
    bool fallThrough;
    bool ignorePlats;
};

// These mounts never take the step down in FollowGround and are refused the step up at walking
// speed, but ClimbsAtHighSpeed lets them through.
bool RidesOverLedges(const Player& player) {
    return Rides(player, {MountID::UFO, MountID::Drill, MountID::CuteFishron, MountID::PirateShip, MountID::LavaShark});
}

// Ignoring platforms implies falling through them. Holding down alone gives only fallThrough, so
// the collision code can still tell the two cases apart.
Passage PassageOf(const Player& player) {
    const bool ignorePlats = player.gravDir == -1 || RidesCart(player) || player.GoingDownWithGrapple ||
                             player.pulley ||
                             Rides(player, {MountID::UFO, MountID::Drill, MountID::CuteFishron, MountID::WitchBroom,
                                            MountID::PirateShip, MountID::DarkMageBook});
    return {ignorePlats || player.controlDown, ignorePlats};
}

// True for a fast move either way along Y, so it also covers reversed gravity. One tick's worth of
// gravity does not count, because a standing player can carry that much.
bool IsFalling(const Player& player) {
    return player.velocity.Y > player.gravity || player.velocity.Y < -player.gravity;
}

// Returns what tiles leave of the velocity and does not move the player. TakeDryStep reads
// Collision::up straight after it.
Vector2 FreeVelocity(const Player& player, Vector2 velocity, int height, Passage passage) {
    return Collision::TileCollision(player.position, velocity, player.width, height, passage.fallThrough,
                                    passage.ignorePlats, ToInt(player.gravDir));
}

void SlopeDownMovement(Player& player) {
    player.sloping = false;
    if (Rides(player, MountID::DarkMageBook)) {
        return;
    }
    const Vector4 result = Collision::WalkDownSlope(player.position, player.velocity, player.width, player.height,
                                                    player.gravity * player.gravDir);
    // Compared before the velocity is overwritten below: a changed vertical speed is the sign that
    // a slope took effect.
    player.sloping = result.W != player.velocity.Y;
    player.position = {result.X, result.Y};
    player.velocity = {result.Z, result.W};
}

/// Follows slopes and one-tile ledges. `climbs` says whether an upright player may step up.
void FollowGround(Player& player, bool (*climbs)(const Player&)) {
    // Comes first, because it may change the position and vertical speed that both ledge tests
    // below depend on.
    SlopeDownMovement(player);
    const int gravDir = ToInt(player.gravDir);
    // The exact match admits only a player whose vertical speed is a single step of gravity.
    // Someone jumping or already falling faster is not pulled down onto a lower tile.
    if (player.velocity.Y == player.gravity && !RidesCart(player) && !RidesOverLedges(player) &&
        !Rides(player, MountID::DarkMageBook)) {
        Collision::StepDown(player.position, player.velocity, player.width, player.height, player.stepSpeed,
                            player.gfxOffY, gravDir, player.waterWalk || player.waterWalk2);
    }
    const bool upright = gravDir == 1;
    // Upside down, the `climbs` test is not consulted and a mirrored one applies, in which holding
    // up instead of down prevents the step.
    if (upright ? climbs(player)
                : (player.carpetFrame != -1 || player.velocity.Y <= player.gravity) && !player.controlUp) {
        Collision::StepUp(player.position, player.velocity, player.width, player.height, player.stepSpeed,
                          player.gfxOffY, gravDir, upright && player.controlUp);
    }
}

// A player still rising from a jump fails the speed test and does not step up, unless the carpet
// is in use.
bool WalksIntoLedge(const Player& player) {
    return (player.carpetFrame != -1 || player.velocity.Y >= player.gravity) && !player.controlDown &&
           !RidesCart(player);
}

bool ClimbsAtWalkingSpeed(const Player& player) {
    return WalksIntoLedge(player) && !RidesOverLedges(player) && !IsHooked(player);
}

// Unlike at walking speed, a hooked player may climb here, and the mounts in RidesOverLedges climb
// even while down is held.
bool ClimbsAtHighSpeed(const Player& player) {
    return WalksIntoLedge(player) || RidesOverLedges(player);
}

void SlopingCollision(Player& player, Passage passage) {
    // Forced on before the call, since SlopeCollision takes stairFall as an argument.
    if (passage.ignorePlats || player.controlDown || IsHooked(player) || player.gravDir == -1) {
        player.stairFall = true;
    }
    const Vector4 result = Collision::SlopeCollision(player.position, player.velocity, player.width, player.height,
                                                     player.gravity, player.stairFall);
    // While the player falls through platforms, a false result is not copied back, so the true set
    // above survives. Otherwise the collision result decides.
    if (Collision::stairFall || !passage.fallThrough) {
        player.stairFall = Collision::stairFall;
    }

    const float rise = result.Y - player.position.Y;
    // A stair may shift the body much further than the walk explains. At a horizontal speed of 3
    // the limit is 11, so a rise of -16 passes it: position.Y drops by 16, gfxOffY grows by 16,
    // and their sum stays the same, which hides the jump on screen.
    if (Collision::stair && Abs(rise) > Abs(player.velocity.X) + 8) {
        player.stepSpeed = 4;
        player.gfxOffY -= rise;
    }
    player.position = {result.X, result.Y};
    // What a ceiling slope leaves of the speed; upside down, that ceiling is the floor.
    constexpr float kPushedOffCeiling = 0.0101f;
    // The comparison is exact, so it depends on SlopeCollision returning this very constant; other
    // speeds pass through unchanged.
    player.velocity = {result.Z, player.gravDir == -1 && result.W == kPushedOffCeiling ? 0 : result.W};
}

// Rebuilds TouchedTiles from two probes: one at the next position with a reach of a whole tile,
// and one at the current position, slopes included, reaching as far as the vertical speed. A
// vertical speed of zero searches upwards.
void UpdateTouchingTiles(Player& player) {
    constexpr int kDown = 2;
    constexpr int kUp = 3;
    const int gravDir = ToInt(player.gravDir);
    const auto probe = [&](Vector2 position, float reach, bool slopes) {
        if (Collision::IsClearSpotTest(position, reach, player.width, player.height, false, false, gravDir, true,
                                       true)) {
            return List<Point>();
        }
        return Collision::FindCollisionTile(player.velocity.Y > 0 ? kDown : kUp, position, reach, player.width,
                                            player.height, false, false, gravDir, true, slopes);
    };

    // Assigned rather than appended, so cells from an earlier step do not linger. The second probe
    // then adds only cells not yet in the list.
    player.TouchedTiles = probe(player.position + player.velocity, 16, false);
    for (const Point cell : probe(player.position, Abs(player.velocity.Y), true)) {
        if (!player.TouchedTiles.Contains(cell)) {
            player.TouchedTiles.Add(cell);
        }
    }
}

// Needs a vertical speed of at least 5, so slow contact does not bounce.
void TryBouncingBlocks(Player& player, bool falling) {
    if (player.wet || player.shimmering || Abs(player.velocity.Y) < 5) {
        return;
    }
    const auto bouncy = std::ranges::find_if(player.TouchedTiles, [](Point cell) {
        const Tile tile = Main::tile(cell.X, cell.Y);
        return tile.nactive() && Main::tileBouncy[tile.type()];
    });
    if (bouncy == player.TouchedTiles.end()) {
        return;
    }

    // A reference to the player's own velocity, so FloorVisuals below already sees the reversed
    // speed. A fall of 20 turns into -16, or -13 while jump is held.
    float& speed = player.velocity.Y;
    speed *= -0.8f;
    if (player.controlJump) {
        speed = Clamp(speed, -13, 13);
    }
    // Puts the body flush against the tile on the side it leaves from. For row 100 and a height of
    // 42, bouncing up sets Y to 1558 and bouncing down sets it to 1616.
    player.position.Y = ToFloat(bouncy->Y * 16 + (speed < 0 ? -player.height : 16));
    player.FloorVisuals(falling);
    speed = Clamp(speed, -20, 20);
    // A bounce away from the floor begins a new fall, so the height already fallen must not count
    // towards the next landing.
    if (FallSpeed(player) < 0) {
        RestartFall(player);
    }
}

void TryLandingOnDetonator(const Player& player) {
    // Only the owner's machine presses the switch and then reports it, so one landing is not acted
    // on by each machine that simulates the player.
    if (!IsLocalPlayer(player) || player.velocity.Y < 3) {
        return;
    }
    // The small offset tips feet that rest a hair above a tile into it: 1599.995 becomes 1600.005,
    // which is row 100 instead of 99.
    const Point cell = (player.Bottom() + Vector2(0, 0.01f)).ToTileCoordinates();
    const Tile tile = Main::tile(cell.X, cell.Y);
    if (tile.active() && tile.type() == TileID::Detonator && tile.frameY() == 0 && tile.frameX() < 36) {
        Wiring::HitSwitch(cell.X, cell.Y);
        Send(NetMessage::SwitchHit{.cell = cell});
    }
}

// The list has to be filled before the bounce reads it. A bounce off the floor turns the speed
// negative, and the detonator test then fails.
void TouchTiles(Player& player, bool falling) {
    UpdateTouchingTiles(player);
    TryBouncingBlocks(player, falling);
    TryLandingOnDetonator(player);
}

// Steers only the vertical speed. It runs after the position has been advanced, so it shapes the
// next move and not the one just made.
void TryFloatingInFluid(Player& player) {
    if (!player.ShouldFloatInWater()) {
        return;
    }
    if (IsLocalPlayer(player)) {
        player.sitting.SitUp(player);
    }
    float& speed = player.velocity.Y;
    float surface = 0;
    if (!Collision::GetWaterLine(player.Center().ToTileCoordinates(), surface)) {
        speed -= 0.4f;
        return;
    }

    const float waist = player.Center().Y - (Rides(player, MountID::Flamingo) ? 6 : 0);
    // Y grows downwards, so this means the floating point, 8 below the waist, will still be above
    // the surface after the move; the fall goes on unhindered.
    if (waist + 8 + speed < surface) {
        return;
    }
    // With the waist under water the player speeds up towards the surface by 0.4 a tick, to at
    // most 6.
    if (waist > surface) {
        speed = Max(speed - 0.4f, -6);
        return;
    }
    // Lands the floating point exactly on the surface. With the surface at 1000 and the waist at
    // 990, the speed becomes 2; at 998 it would be -6 and is held to -3.
    speed = Max(surface - (waist + 8), -3);
    if (speed == 0) {
        // Floating must not count as standing.
        speed = std::numeric_limits<float>::denorm_min();
    }
}

/// Covers only a share of the velocity, except along an axis on which a tile cuts the move short.
void Wade(Player& player, Passage passage, float share) {
    const Vector2 wanted = player.velocity;
    // The box keeps its top and loses 20 at the feet on a track, so the ground beneath the rails
    // does not block the move.
    const Vector2 free = FreeVelocity(player, wanted, player.height - (player.onTrack ? 20 : 0), passage);
    player.velocity = free;
    // Wanting (4, 6) and getting (4, 2) at a share of 0.5 moves the player by (2, 2). The blocked
    // axis takes its full remainder, or the body would stop short of the tile. The velocity itself
    // is not scaled.
    player.position += free * Vector2(free.X == wanted.X ? share : 1, free.Y == wanted.Y ? share : 1);
}

void WaterCollision(Player& player, Passage passage) {
    Wade(player, passage, 0.5f);
    TryFloatingInFluid(player);
}

void HoneyCollision(Player& player, Passage passage) {
    Wade(player, passage, 0.25f);
    TryFloatingInFluid(player);
}

void ShimmerCollision(Player& player, Passage passage, bool noCollision) {
    constexpr float kShare = 0.375f;
    // Without collision the player passes through tiles and keeps the full velocity.
    if (noCollision) {
        player.position += player.velocity * kShare;
        return;
    }
    Wade(player, passage, kShare);
    if (player.shimmerImmune) {
        TryFloatingInFluid(player);
    }
}

int DryHeight(const Player& player) {
    return player.height - (player.onTrack ? 10 : 0);
}

void TakeDryStep(Player& player, Passage passage) {
    player.velocity = FreeVelocity(player, player.velocity, DryHeight(player), passage);
    // Hitting a ceiling ends the jump, or the rest of it would keep pushing the head against the
    // tile.
    if (Collision::up && player.gravDir == 1) {
        player.jump = 0;
    }
    // Liquid is tested after tiles, on the velocity they left, so a surface can only shorten a
    // move that is already possible.
    if (player.waterWalk || player.waterWalk2) {
        const Vector2 onSurface =
            Collision::WaterCollision(player.position, player.velocity, player.width, player.height,
                                      passage.fallThrough, false, player.waterWalk);
        // Stores the new velocity and compares it with the old one. A difference means the
        // liquid's surface held the player up, which ends the fall.
        if (std::exchange(player.velocity, onSurface) != onSurface) {
            RestartFall(player);
        }
    }
    player.position += player.velocity;
}

// A speed of up to 16 takes one step. A faster move repeats the slope, ledge, tile and conveyor
// handling for each step, because a single pass at the end would miss what lies between.
void DryCollision(Player& player, Passage passage) {
    const float speed = player.velocity.Length();
    if (speed <= kLongestStep) {
        TakeDryStep(player, passage);
        return;
    }

    Vector2 heading = Vector2::Normalize(player.velocity);
    // If the whole move would leave no vertical speed, the steps run purely sideways instead of
    // pressing into the floor or ceiling each time.
    if (FreeVelocity(player, player.velocity, DryHeight(player), passage).Y == 0) {
        heading.Y = 0;
    }
    // The velocity of a remote player is whatever its machine says, and the steps must come to an end.
    constexpr float kLongestMove = 4096;
    Vector2 covered;
    // A speed of 40 gives steps of 16, 16 and 8. The cap limits the loop to 256 steps.
    for (float remaining = Min(speed, kLongestMove); remaining > 0; remaining -= kLongestStep) {
        // Set afresh from the heading, so a step cut short by a tile does not slow the ones after
        // it.
        player.velocity = heading * Min(remaining, kLongestStep);
        FollowGround(player, ClimbsAtHighSpeed);
        TakeDryStep(player, passage);
        TouchTiles(player, IsFalling(player));
        SlopingCollision(player, passage);
        Collision::StepConveyorBelt(player, player.gravDir);
        covered += player.velocity;
    }
    // The sum of what the steps achieved, so callers see one velocity for the tick, smaller than
    // the original if tiles got in the way.
    player.velocity = covered;
}

// The first match wins: being tongued ignores tiles altogether, and shimmer goes before honey and
// honey before water. A merman or a trident holder moves through water as if it were dry.
void MoveThroughMedium(Player& player, Passage passage) {
    if (player.tongued) {
        player.position += player.velocity;
    } else if (player.shimmerWet || player.shimmering) {
        ShimmerCollision(player, passage, player.shimmering);
    } else if (player.honeyWet && !player.ignoreWater) {
        HoneyCollision(player, passage);
    } else if (player.wet && !player.merman && !player.ignoreWater && !player.trident) {
        WaterCollision(player, passage);
    } else {
        DryCollision(player, passage);
        // Springy mounts rise and fall twice as fast.
        if (IsAirborne(player) &&
            ((RidesSlime(player) && !SlimeDontHyperJump(player)) || Rides(player, MountID::PogoStick))) {
            // Holding X at zero makes the second pass repeat only the vertical part; otherwise
            // sideways speed would double too.
            const ScopedValue straightUp(player.velocity.X, 0.0f);
            DryCollision(player, passage);
        }
    }
}

void RecordGroundTravel(Player& player) {
    if (!IsLocalPlayer(player) || player.mount.Active() || IsAirborne(player)) {
        return;
    }
    // Relies on oldPosition having been set just before the move, and counts only horizontal
    // distance.
    const float distance = Abs(player.position.X - player.oldPosition.X);
    AchievementsHelper::HandleRunning(player, distance);
    player.FractionalDistanceTraveled += distance / Player::PixelsPerMeter;
    // Reports whole metres and keeps the remainder: 0.7 carried over plus 1.6 makes 2.3, which
    // reports two and leaves 0.3.
    for (int meters = ToInt(player.FractionalDistanceTraveled); meters > 0; meters--) {
        player.FractionalDistanceTraveled -= 1;
        PlatformAwardNotifierUtility::NoteTraveledForPlayer(player, eDistanceStatistics::GroundTravel);
    }
}

void BumpHeadOrLand(Player& player, bool falling) {
    if (player.gravDir == 1 ? Collision::up : Collision::down) {
        // A slight fall instead of zero, since zero vertical speed would read as standing.
        SetFallSpeed(player, 0.01f);
        if (!player.merman) {
            player.jump = 0;
        }
    } else if (OnGround(player) && !IsHooked(player)) {
        player.FloorVisuals(falling);
    }
}

// Where the world may be left through the top, the player can rise past the ceiling and dies once
// the whole body is above it. With topWorld at 0 and a height of 42, death comes above 614 and the
// position is held at 336. Elsewhere the ceiling at 656 simply stops the player. Both ways gravity
// turns upright once the position is held, or the player would stay pinned there.
void ReachWorldTop(Player& player, float ceiling) {
    if (Main::remixWorld || player.forcedGravity > 0) {
        if (player.position.Y < ceiling - player.height && !player.dead) {
            player.KillMe(PlayerDeathReason::ByOther(DeathCause::LeftTheWorld), 10, 0);
        }
        if (const float edge = Main::topWorld + 336; player.position.Y < edge) {
            player.position.Y = edge;
            player.velocity.Y = Max(player.velocity.Y, 0);
            player.gravDir = 1;
        }
    } else {
        player.position.Y = ceiling;
        player.velocity.Y = Max(player.velocity.Y, 0.11f);
        player.gravDir = 1;
    }
    AchievementsHelper::HandleSpecialEvent(player, AchievementHelperID::Special::ReachWorldTop);
    PlatformAwardNotifierUtility::NoteTriggerForPlayer(player, eTrigger::HighestPosition);
}

} // namespace

void BordersMovement(Player& player) {
    constexpr float kNearMargin = 656;
    constexpr float kFarMargin = 672;
    const float left = Main::leftWorld + kNearMargin;
    const float right = Main::rightWorld - kFarMargin - player.width;
    if (player.position.X < left || player.position.X > right) {
        player.position.X = Clamp(player.position.X, left, right);
        player.velocity.X = 0;
        Main::cameraX = 0;
    }

    if (const float ceiling = Main::topWorld + kNearMargin; player.position.Y < ceiling) {
        ReachWorldTop(player, ceiling);
    }
    if (const float floor = Main::bottomWorld - kFarMargin - player.height; player.position.Y > floor) {
        player.position.Y = floor;
        player.velocity.Y = 0;
    }
    // This line lies 118 above the lowest allowed position, so it is crossed before the clamp
    // takes hold.
    if (player.position.Y > Main::bottomWorld - 790 - player.height) {
        AchievementsHelper::HandleSpecialEvent(player, AchievementHelperID::Special::ReachWorldBottom);
        PlatformAwardNotifierUtility::NoteTriggerForPlayer(player, eTrigger::LowestPosition);
    }
}

void MoveThroughWorld(Player& player) {
    if (!player.shimmering) {
        FollowGround(player, ClimbsAtWalkingSpeed);
    }
    player.slideDir = 0;
    // Recorded after the ledge handling, so the shift from a step or slope does not count as
    // distance travelled.
    player.oldPosition = player.position;
    player.oldDirection = player.direction;
    const Passage passage = PassageOf(player);
    // Taken before the move, because a landing would already have removed the speed it looks at.
    const bool falling = IsFalling(player);
    const bool hitTrackSwitch = FollowTrack(player);
    if (player.vortexDebuff) {
        // Damps the vertical speed and adds a push that depends on X and repeats every 120 pixels:
        // +1 at 0, -1 at 60.
        player.velocity.Y = 0.8f * player.velocity.Y + std::cos(MathHelper::TwoPi * Mod(player.Center().X, 120) / 120);
    }

    const float wantedSpeedX = player.velocity.X;
    MoveThroughMedium(player, passage);
    TouchTiles(player, falling);
    if (!player.shimmering && !player.tongued) {
        SlopingCollision(player, passage);
        if (!player.isLockedToATile()) {
            Collision::StepConveyorBelt(player, player.gravDir);
        }
    }

    RecordGroundTravel(player);
    if (hitTrackSwitch) {
        // The controls go out before the switch is hit, so the other side hears of the player's
        // state first.
        SyncControls(player);
        Minecart::HitTrackSwitch(player.position, player.width, player.height);
    }
    // Something took or changed the sideways speed, so slideDir points the way the player was
    // trying to go.
    if (player.velocity.X != wantedSpeedX) {
        player.slideDir = SignOf(wantedSpeedX);
    }
    BumpHeadOrLand(player, falling);

    if (IsLocalPlayer(player) && !player.shimmering) {
        Collision::SwitchTiles(player.position, player.width, player.height, player.oldPosition,
                               Collision::SwitchUser::Player);
    }
    PressurePlateHelper::UpdatePlayerPosition(player);
    BordersMovement(player);
}

void SyncControls(const Player& player) {
    NetMessage::SendData(MessageID::PlayerControls, -1, -1, {}, player.whoAmI);
}

} // namespace sod::Motion

namespace sod {

bool Player::CanFitSpace(int heightBoost) const {
    const int fullHeight = defaultHeight + heightBoost;
    // Grows the box upwards and keeps the feet in place: with a height and default height of 42
    // and a boost of 20, the corner moves up by 20. Adding the velocity tests where the player is
    // about to be.
    const Vector2 corner = position + Vector2(0, height - fullHeight) + velocity;
    return Collision::IsClearSpotTest(corner, 16, width, fullHeight, true, true, 1, true, false);
}

} // namespace sod
