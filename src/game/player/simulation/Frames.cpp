/*
 * Picks the row of the body and leg sheets that a player shows, by moving the Y of the two frame
 * rectangles. PlayerFrame refreshes the swim time and the visible equipment, and goes on to
 * Animate unless the player or the game is held still. Animate poses the legs, then the body, and
 * then the outfits that override the legs. That order matters, because a walking body copies the
 * row of the legs, while the djinn's tail reads the row of the body.
 */
#include "base/utils/AnyOf.h"
#include "content/ids/ArmorIDs.h"
#include "content/ids/DustID.h"
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/MountID.h"
#include "content/ids/TileID.h"
#include "game/entities/Item.h"
#include "game/entities/ProjectilePool.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/Movement.h"
#include "game/player/movement/MovementDust.h"
#include "game/player/simulation/Appearance.h"
#include "game/state/FrameState.h"
#include "game/state/HeldItemOffsets.h"
#include "game/state/LocalUserGameState.h"

namespace sod::Motion {
namespace {

namespace Wing = ArmorIDs::Wing;

// Rows of the body and leg sheets.
constexpr int kStanding = 0;
constexpr int kArmBack = 1;
constexpr int kArmUp = 2;
constexpr int kArmForward = 3;
constexpr int kArmDown = 4;
constexpr int kJumping = 5;
constexpr int kAstride = 6;
constexpr int kGliding = 6;
constexpr int kFirstStride = 7;
constexpr int kGuarding = 10;
constexpr int kShouldering = 11;
constexpr int kLastStride = 19;

void Show(Rectangle& frame, int row) {
    frame.Y = row * frame.Height;
}

// The inverse of Show, as long as Y is a multiple of the frame's height.
int RowOf(Rectangle frame) {
    return Div(frame.Y, frame.Height);
}

// Clears the counter as well, so that the next walk starts without progress left over from the
// last one.
void PoseLegs(Player& player, int row) {
    player.legFrameCounter = 0;
    Show(player.legFrame, row);
}

void PoseBody(Player& player, int row) {
    player.bodyFrameCounter = 0;
    Show(player.bodyFrame, row);
}

// Moves on one row for every 8 of progress and keeps the rest, between 0 and 8, in the counter. A
// counter that reaches 20 gives ceil(2.5) - 1 = 2 steps and leaves 4.
void Stride(Rectangle& frame, double& counter, double progress) {
    int row = RowOf(frame);
    counter += progress;
    if (counter > 8) {
        const double steps = std::ceil(counter / 8) - 1;
        counter -= steps * 8;
        row += ToInt(steps);
    }
    // Coming from a pose below the walking rows, the walk starts at row 19, and its next step
    // wraps to row 7. An overshoot past 19 also lands on 7, however many steps were taken.
    if (row < kFirstStride) {
        row = kLastStride;
    } else if (row > kLastStride) {
        row = kFirstStride;
    }
    Show(frame, row);
}

bool StandsOnBoard(const Player& player) {
    return IsAnyOf(player.wings, {Wing::Hoverboard, Wing::BrevinsBarrierPlatform, Wing::LongTrailRainbowWings});
}

void SprinkleUnderHooves(const Player& player) {
    const int shift = player.direction == -1 ? 0 : 10;
    for (const int hoof : {-32, 2}) {
        if (OneIn(4)) {
            Dust& dust = Emit({player.Bottom() + Vector2(hoof + shift, -6), 20, 10}, DustID::YellowTorch, 255, 1,
                              player.velocity / 4);
            // Slows whatever speed the dust was given to a tenth, so that it hangs behind the
            // moving player.
            dust.velocity *= 0.1f;
            dust.noLight = true;
        }
    }
}

// Picks the mount's own frame and seats the rider's legs. On the ground it returns early, so the
// calls that begin or end flight run only for a mount in the air.
void AnimateRider(Player& player) {
    Mount& mount = player.mount;
    PoseLegs(player,
             Rides(player, {MountID::WitchBroom, MountID::SpookyWood, MountID::DarkMageBook}) ? kStanding : kAstride);
    if (OnGround(player)) {
        mount.UpdateFrame(player, mount.GetIntendedGroundedFrame(player), player.velocity);
        return;
    }
    // Counts as flying only once the jump itself is used up and the button is still held. A mount
    // that can hover keeps to the in-air or swimming frames.
    const bool flying = mount.FlyTime() > 0 && player.jump == 0 && player.controlJump && !mount.CanHover();
    if (!flying && player.wet) {
        mount.UpdateFrame(player, Mount::FrameSwimming, player.velocity);
        return;
    }

    if (flying && Rides(player, MountID::Rudolph)) {
        SprinkleUnderHooves(player);
    }
    const int state = flying ? Mount::FrameFlying : Mount::FrameInAir;
    mount.TryBeginningFlight(player, state);
    mount.UpdateFrame(player, state, player.velocity);
    mount.TryLanding(player);
}

void EndAirTime(Player& player) {
    ResetAirTime(player);
    player.jumping = false;
}

void AnimateLegs(Player& player) {
    // Swimming adds a fixed 2 per call, a new row every four calls, whatever the speed.
    if (player.swimTime > 0) {
        Stride(player.legFrame, player.legFrameCounter, 2);
        return;
    }
    if (IsAirborne(player) || IsHooked(player)) {
        PoseLegs(player, StandsOnBoard(player) && player.ShouldDrawWingsThatAreAlwaysAnimated() ? kStanding : kJumping);
        return;
    }

    // Past this point the player is neither swimming, airborne nor hooked, so the air time can
    // end.
    EndAirTime(player);
    // On slippery ground or in pushing wind, a player who holds neither left nor right slides
    // along with its legs still.
    const bool skids =
        (player.slippy || player.slippy2 || player.windPushed) && !player.controlLeft && !player.controlRight;
    if (player.velocity.X == 0 || skids) {
        PoseLegs(player, kStanding);
    } else {
        // The stride keeps pace with the speed: at 4 it adds 5.2 per call, so a row lasts about
        // one and a half calls.
        Stride(player.legFrame, player.legFrameCounter, ToDouble(Abs(player.velocity.X)) * 1.3);
    }
}

// Turns the player round on every fourth count, unless an item is in use, to look like spinning.
void SpinInSandstorm(Player& player) {
    if (player.miscCounter % 4 == 0 && player.itemAnimation == 0) {
        player.ChangeDir(-player.direction);
        const Item& held = player.HeldItem();
        const bool heldUp = held.holdStyle == ItemHoldStyleID::HoldUp;
        if (heldUp && IsAnyOf(held.type, {ItemID::Umbrella, ItemID::TragicUmbrella})) {
            // The place of these items depends on the facing, so it has to be worked out again
            // after the turn.
            player.itemLocation.X = player.Center().X - 16 * player.direction;
        } else if (heldUp && held.type == ItemID::BreathingReed) {
            player.itemLocation.X = player.Center().X + 6 * player.direction;
            player.itemRotation = -0.79f * player.direction;
        }
    }
    // Replaces the row that AnimateLegs chose just before.
    PoseLegs(player, kStanding);
}

/// The arm for pointing up or down in the world.
int ArmTowards(const Player& player, bool upwards) {
    // Flipped gravity swaps the two rows: pointing up with a gravDir of -1 gives kArmDown.
    return upwards == (player.gravDir == 1) ? kArmUp : kArmDown;
}

int AimingRow(const Player& player) {
    if (IsAnyOf(player.HeldItem().type, {ItemID::Blowgun, ItemID::Blowpipe})) {
        return kArmUp;
    }
    // Multiplying by the direction makes a negative tilt mean upwards for both facings. Facing
    // left with a rotation of 1 gives -1, which is below -0.75 and raises the arm.
    const float tilt = player.itemRotation * player.direction;
    return tilt < -0.75f || tilt > 0.6f ? ArmTowards(player, tilt < 0) : kArmForward;
}

int UsingRow(const Player& player) {
    const Item& held = player.HeldItem();
    // The share of the animation still to come. BusyRow calls this only while itemAnimation is
    // above 0.
    const float left = ToFloat(player.itemAnimation) / player.itemAnimationMax;
    // An empty hand is posed as a swing.
    switch (held.type == ItemID::None ? ItemUseStyleID::Swing : held.useStyle) {
    case ItemUseStyleID::Swing:
    case ItemUseStyleID::Rapier:
        // As the share falls, the arm goes from back over up to forward. With a maximum of 30, a
        // count of 30 gives kArmBack, 15 gives kArmUp and 5 gives kArmForward.
        if (left < 0.333f) {
            return kArmForward;
        }
        return left < 0.666f ? kArmUp : kArmBack;
    case ItemUseStyleID::EatFood:
    case ItemUseStyleID::Thrust:
    case ItemUseStyleID::Guitar:
        return kArmForward;
    case ItemUseStyleID::HoldUp:
        return kArmUp;
    case ItemUseStyleID::Shoot:
        return AimingRow(player);
    case ItemUseStyleID::DrinkLong:
        // The arm is up for the first twelfth of the animation and forward after that.
        return 6 * (1 - left) >= 0.5f ? kArmForward : kArmUp;
    case ItemUseStyleID::DrinkOld:
        return left > 0.5f ? kArmForward : kArmUp;
    case ItemUseStyleID::GolfPlay:
    case ItemUseStyleID::DrinkLiquid:
        return kStanding;
    case ItemUseStyleID::MowTheLawn:
        if (left > 0.5f) {
            return kArmDown;
        }
        return left > 0.15f ? kArmForward : kArmUp;
    default:
        // Other styles keep the row that the body already shows.
        return RowOf(player.bodyFrame);
    }
}

// An empty result means that the held item leaves the arms free, so that BusyRow can go on to the
// shield and AnimateBody to its other poses.
std::optional<int> HoldingRow(const Player& player) {
    const Item& held = player.HeldItem();
    if (!player.CanVisuallyHoldItem(held)) {
        return std::nullopt;
    }
    const bool doused = player.wet && held.noWet;
    switch (held.holdStyle) {
    case ItemHoldStyleID::HoldFront:
        // Water frees the arms from an item that must stay dry, and happyFunTorchTime does the
        // same for torches.
        return doused || (player.happyFunTorchTime && held.createTile == TileID::Torches) ? std::nullopt
                                                                                          : std::optional(kArmForward);
    case ItemHoldStyleID::HoldUp:
        return doused ? std::nullopt : std::optional(kArmUp);
    case ItemHoldStyleID::HoldHeavy:
    case ItemHoldStyleID::HoldGuitar:
        return kArmForward;
    case ItemHoldStyleID::HoldGolfClub:
        return kStanding;
    case ItemHoldStyleID::HoldRadio:
        return kShouldering;
    default:
        return std::nullopt;
    }
}

/// The row for arms that are busy with an item, a rope or a shield.
std::optional<int> BusyRow(const Player& player) {
    const Item& held = player.HeldItem();
    // The first claim wins: using an item, then the rope, then merely holding something, then the
    // shield. The two exceptions here are treated as if no item were in use.
    if (player.itemAnimation > 0 && held.useStyle != ItemUseStyleID::HiddenAnimation &&
        held.type != ItemID::FairyQueenMagicItem) {
        return UsingRow(player);
    }
    if (player.pulley) {
        return player.pulleyDir == 2 ? kArmBack : kArmUp;
    }
    if (const std::optional<int> row = HoldingRow(player)) {
        return row;
    }
    return player.shieldRaised ? std::optional(kGuarding) : std::nullopt;
}

void ReachForHooks(Player& player) {
    CancelAllJumpVisualEffects(player);
    Vector2 line;
    for (int i = 0; i < player.grapCount; i++) {
        // Adds up the lines from the player to each hook, so the arm follows their common pull.
        // Hooks at (30, -50) and (-20, -40) give (10, -90), which points up.
        line += Main::projectile[player.grappling[i]].Center() - player.Center();
    }
    // A tie, or hooks that cancel out, gives the forward arm.
    Show(player.bodyFrame, Abs(line.Y) > Abs(line.X) ? ArmTowards(player, line.Y < 0) : kArmForward);
}

int AirborneRow(const Player& player) {
    if (player.sliding) {
        return kArmForward;
    }
    if (player.carpetFrame >= 0 || player.eocDash > 0) {
        return kGliding;
    }
    if (StandsOnBoard(player)) {
        return kStanding;
    }
    // Wings spread while rising or while jump is held; a plain fall shows the jumping row.
    return player.wings > 0 && (player.velocity.Y < 0 || player.controlJump) ? kGliding : kJumping;
}

void AnimateBody(Player& player) {
    if (IsHooked(player)) {
        // Must come before the choice below, where a sandstorm would win over everything else.
        player.sandStorm = false;
    }
    const double speed = ToDouble(Abs(player.velocity.X));
    // The first branch that fits decides, so a busy arm shows even on a mount, on hooks or in
    // water.
    if (player.sandStorm) {
        SpinInSandstorm(player);
    } else if (const std::optional<int> row = BusyRow(player)) {
        Show(player.bodyFrame, *row);
    } else if (player.mount.Active()) {
        PoseBody(player, player.mount.BodyFrame());
    } else if (IsHooked(player)) {
        ReachForHooks(player);
    } else if (IsFloating(player)) {
        Show(player.bodyFrame, kGuarding);
    } else if (player.swimTime > 0) {
        EndAirTime(player);
        // Swim times from 11 to 20 show the stroke, all others the resting arms.
        Show(player.bodyFrame, player.swimTime > 10 && player.swimTime <= 20 ? kJumping : kStanding);
    } else if (IsAirborne(player)) {
        PoseBody(player, AirborneRow(player));
    } else if (speed == 0) {
        PoseBody(player, kStanding);
    } else if (player.legs == ArmorIDs::Legs::DjinnsCurse) {
        // AnimateLegs is skipped for this outfit, so there is no walking row to copy and the body
        // strides by itself.
        Stride(player.bodyFrame, player.bodyFrameCounter, speed * 0.5);
    } else {
        player.bodyFrameCounter += speed * 1.5;
        // Copies the row of the legs to keep arms and feet in step, which relies on AnimateLegs
        // having run first.
        player.bodyFrame.Y = player.legFrame.Y;
    }
}

/// The djinn's tail does not walk; it bobs with the head.
void PoseDjinnTail(Player& player) {
    if (IsAnyOf(player.wings, {Wing::Hoverboard, Wing::BrevinsBarrierPlatform})) {
        PoseLegs(player, kStanding);
    } else if (Main::OffsetsPlayerHeadgear[RowOf(player.bodyFrame)].Y == 0) {
        PoseLegs(player, kFirstStride);
    } else {
        PoseLegs(player, IsAirborne(player) ? 1 : 0);
    }
}

void Animate(Player& player) {
    player.drawingFootball = ShouldDrawFootball(player);
    if (player.drawingFootball) {
        // Turns the arm by 18 degrees, mirrored for the facing and for flipped gravity.
        player.compositeBackArm = {true, CompositeArmStretchAmount::Full,
                                   -MathHelper::Pi / 10 * player.direction * player.gravDir};
    }
    // Asking for the size starts the held item's texture loading.
    Item::GetDrawHitbox(player.HeldItem().type, &player);

    const bool djinn = player.legs == ArmorIDs::Legs::DjinnsCurse;
    if (player.mount.Active()) {
        AnimateRider(player);
    } else if (!djinn) {
        AnimateLegs(player);
    }
    // On the carpet the legs stand, whatever the steps above chose.
    if (player.carpetFrame >= 0) {
        PoseLegs(player, kStanding);
    }
    AnimateBody(player);

    if (djinn) {
        PoseDjinnTail(player);
    } else if (player.legs == ArmorIDs::Legs::MoonLordLegs && player.isLockedToATile()) {
        PoseLegs(player, kJumping);
    }
    if (player.head == ArmorIDs::Head::RabbitOrder && !player.skipAnimatingValuesInPlayerFrame) {
        player.rabbitOrderFrame.Update();
    }
}

} // namespace
} // namespace sod::Motion

namespace sod {

void Player::PlayerFrame() {
    // Counts down by one per call in water and drops to 0 at once on leaving it.
    swimTime = wet ? Max(swimTime - 1, 0) : 0;
    ChooseVisibleEquipment(*this);
    ChooseArmorEffects(*this);
    // Equipment and armour effects are refreshed before this exit, so they stay current while the
    // pose is frozen. A pause does not stop the animation in the main menu.
    if (CCed() || (Main::gamePaused && !Main::gameMenu())) {
        return;
    }
    EmitArmorSetParticles(*this);
    Motion::Animate(*this);
}

} // namespace sod
