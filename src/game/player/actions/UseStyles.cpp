// The motion of the held item and the arms during a use.
#include "base/utils/Angles.h"
#include "base/utils/AnyOf.h"
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/ItemSets.h"
#include "content/ids/ItemUseIDs.h"
#include "framework/services/NetMode.h"
#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/player/actions/HeldItem.h"
#include "game/player/actions/ItemUse.h"
#include "game/state/GameRandom.h"
#include "game/state/HeldItemOffsets.h"
#include "game/state/Hsl.h"
#include "game/state/Weather.h"

namespace sod {
namespace {

using Stretch = CompositeArmStretchAmount;
using MathHelper::Pi;
using MathHelper::PiOver2;
using MathHelper::PiOver4;

/// One tick of a use.
struct Use {
    Player& player;
    const Item& item;
    Rectangle frame;
    float mountOffset;

    float Facing() const { return ToFloat(player.direction); }
    /// From 1 down to 0.
    float Remaining() const {
        // itemAnimation counts down from itemAnimationMax. A maximum of 0 gives 1, which avoids
        // the division and makes Progress() 0, the start of the use.
        return player.itemAnimationMax > 0 ? ToFloat(player.itemAnimation) / player.itemAnimationMax : 1;
    }
    float Progress() const { return 1 - Remaining(); }
    bool HasLessLeftThan(double share) const { return player.itemAnimation < player.itemAnimationMax * share; }
    /// Puts the item's middle ahead of the body's, less `inward`, and `down` from the top of the head.
    void Place(float inward, float down) const {
        // The sideways part is multiplied by the facing, so both directions mirror about the
        // body's middle. With a body 20 wide, a frame 40 wide and an inward of 10, the item lands
        // 20 from the left edge when facing right and 0 when facing left.
        player.itemLocation = player.position + Vector2(player.width * 0.5f + (frame.Width * 0.5f - inward) * Facing(),
                                                        down + mountOffset);
    }
};

/// How a swung item is held in one third of the swing.
struct SwingPhase {
    /// How far it is pulled in, by the width class of its frame.
    Array<int, 6> inward;
    /// The height of the grip, by the height class of its frame.
    Array<int, 4> grip;
    // For claws this replaces both tables: X is the pull inward and Y the height of the grip.
    Point claw;
    // This and keyBonus are added to what the tables give, for a few item types with unusual
    // frames.
    Point fishBonus;
    Point keyBonus;
    // Used for types in UsesBetterMeleeItemLocation that are not claws, and written for a player
    // facing right under normal gravity.
    Vector2 handShift;
};

// One row for each third of the swing, in order of time. The array lengths are tied to the
// threshold lists in Swing: five widths make six classes, three heights make four.
constexpr Array<SwingPhase, 3> kSwingPhases{
    SwingPhase{{6, 14, 18, 24, 28, 38}, {10, 10, 12, 14}, {6, 20}, {4, 4}, {8, 8}, {4, -2}},
    SwingPhase{{10, 18, 18, 24, 28, 38}, {10, 8, 12, 14}, {8, 24}, {4, 4}, {6, 10}, {-6, -4}},
    SwingPhase{{10, 14, 14, 24, 28, 38}, {24, 24, 24, 24}, {10, 26}, {8, 0}, {12, 0}, {-4, 1}},
};

// Counts the thresholds that the size reaches, which is a ready index from 0 up to their number. A
// width of 50 against {33, 48, 52, 64, 92} gives 2.
int SizeClass(int size, std::initializer_list<int> thresholds) {
    return ToInt(std::ranges::count_if(thresholds, [size](int threshold) { return size >= threshold; }));
}

// Picks the row for the current third, works out where the item is gripped, places it and then
// turns it. In the first third the pull is the frame's width less the grip, which mirrors the item
// to the other side of the body: width 40 and grip 18 give 2 behind the middle, where the later
// thirds give 2 ahead.
void Swing(const Use& use) {
    Player& player = use.player;
    // The smaller share must be tested first, since the last third passes both tests. With a
    // maximum of 30, ticks 30 to 20 are phase 0, 19 to 10 are phase 1, and 9 down are phase 2.
    const int third = use.HasLessLeftThan(0.333) ? 2 : use.HasLessLeftThan(0.666) ? 1 : 0;
    const SwingPhase& phase = kSwingPhases[third];
    const bool claw = Item::claw[use.item.type];
    Point hold = phase.claw;
    if (!claw) {
        const Point bonus = IsAnyOf(use.item.type, {ItemID::Rockfish, ItemID::PurpleClubberfish, ItemID::ReaverShark})
                                ? phase.fishBonus
                            : use.item.type == ItemID::Keybrand ? phase.keyBonus
                                                                : Point();
        hold = {phase.inward[SizeClass(use.frame.Width, {33, 48, 52, 64, 92})] + bonus.X,
                phase.grip[SizeClass(use.frame.Height, {33, 53, 65})] + bonus.Y};
    }
    // The swing starts behind the head.
    use.Place(ToFloat(third == 0 ? use.frame.Width - hold.X : hold.X), ToFloat(hold.Y));
    // Must follow Place, which overwrites itemLocation.
    if (!claw && ItemID::Sets::UsesBetterMeleeItemLocation[use.item.type]) {
        player.itemLocation += phase.handShift * player.Directions();
    }
    // Facing right, the angle runs from -2.05 radians at the start to 1.45 at the end; facing left
    // has the opposite signs.
    player.itemRotation = (use.Remaining() - 0.5f) * -use.Facing() * 3.5f - 0.3f * use.Facing();
}

/// An arm that pulls in as `stroke` goes from 0 to 1, and pushes out again up to 2.
Stretch StrokeStretch(float stroke) {
    // Each number is the inclusive upper end of its stage, so they must stay in rising order: the
    // first one that is not below the stroke wins. A stroke of 0.5 gives ThreeQuarters, 1 gives
    // None, and anything above 1.75 is Full again.
    constexpr std::pair<float, Stretch> kStages[] = {{0.25f, Stretch::Full},    {0.5f, Stretch::ThreeQuarters},
                                                     {0.75f, Stretch::Quarter}, {1.25f, Stretch::None},
                                                     {1.5f, Stretch::Quarter},  {1.75f, Stretch::ThreeQuarters}};
    for (const auto& [until, stretch] : kStages) {
        if (stroke <= until) {
            return stretch;
        }
    }
    return Stretch::Full;
}

/// Puts the item at the end of an arm that reaches `reach` when it is pulled in.
void PlaceAtHand(const Use& use, Stretch stretch, int reach, int lift) {
    // A longer arm carries the item further out, so it stays in the hand through the stroke.
    // EatFood passes 12, which becomes 18 at full stretch; with a frame 16 wide the item is then
    // 10 ahead.
    reach += stretch == Stretch::Full ? 6 : stretch == Stretch::ThreeQuarters ? 4 : stretch == Stretch::Quarter ? 2 : 0;
    use.player.itemLocation = use.player.MountedCenter() + Vector2(use.player.direction * (reach - use.frame.Width / 2),
                                                                   use.frame.Height / 2 - lift);
}

// Progress only runs to 1, so StrokeStretch gives just its inward half: both arms go once from
// full stretch to the mouth. The item gets the same stretch and so follows the hands.
void EatFood(const Use& use) {
    const Stretch stretch = StrokeStretch(use.Progress());
    PoseFrontArm(use.player, stretch, -PiOver2 * use.Facing());
    PoseBackArm(use.player, stretch, -PiOver2 * use.Facing());
    PlaceAtHand(use, stretch, 12, 4);
}

void Thrust(const Use& use) {
    Player& player = use.player;
    // For the first third the item is put far outside the world, so that it isn't seen before the
    // thrust. With a maximum of 30 that is ticks 30 to 20.
    if (player.itemAnimation > player.itemAnimationMax * 0.666) {
        player.itemLocation = {-1000, -1000};
        player.itemRotation = -1.3f * use.Facing();
        return;
    }
    // Shrinks as the use runs out, which moves the item forward. Halfway, a frame 40 wide at scale
    // 1 gives 0.5 * 40 * 1.2 - 10 = 14. Once it falls below 4 a fixed 8 takes its place, so the
    // item rests slightly further in at the end.
    const float drawnBack = use.Remaining() * use.frame.Width * player.GetAdjustedItemScale(use.item) * 1.2f - 10;
    const float umbrella = IsAnyOf(use.item.type, {ItemID::TragicUmbrella, ItemID::Umbrella}) ? 6 : 0;
    use.Place(4 + (drawnBack < 4 ? 8 : drawnBack) + umbrella, 24);
    player.itemRotation = 0.8f * use.Facing();
}

// Nothing here depends on the time left, so the item stays still for the whole use.
void HoldUp(const Use& use) {
    use.player.itemRotation = 0;
    use.Place(IsAnyOf(use.item.type, {ItemID::ZavuzezsFlower, ItemID::CelestialSigil, ItemID::DeerThing}) ? 23 : 13,
              use.frame.Height * 0.5f + (use.item.type == ItemID::ZavuzezsFlower ? 2 : 4));
}

void EmitMusicNote(const Player& player) {
    // The roll of 0 to 2 picks the gore, which needs the three note ids to follow one another, and
    // also moves wider notes back by 4 each.
    const int note = Main::rand().Next(3);
    Vector2 drift(2 * Main::windSpeedCurrent + 0.3f * player.direction, -0.5f);
    // Scales each axis on its own by 0.5 to 1.5, so that notes don't all drift along one line.
    drift.X *= 1 + Main::rand().Next(-50, 51) * 0.01f;
    drift.Y *= 1 + Main::rand().Next(-50, 51) * 0.01f;
    Gore::NewGore({player.Center().X + 30 * player.direction - 6 - 4 * note, player.itemLocation.Y - 30}, drift,
                  GoreID::Note1 + note, 0.8f);
}

void EmitScepterSparkles(const Player& player) {
    // The rotation is that of a mirrored item when facing left, so its vector has to be turned
    // round to point from the hand to the tip.
    const Vector2 aim = Utils::ToRotationVector2(player.itemRotation) * ToFloat(player.direction);
    const Vector2 tip = player.itemLocation + aim * 38;
    if (player.itemAnimation % 2 == 0) {
        Dust& glow = Dust::NewDustDirect(tip, 0, 0, DustID::RainbowMk2, 0, 0, 0, Main::hslToRgb(0.92f, 1, 0.5f));
        glow.position = tip - player.velocity + Main::rand().NextVector2Circular(10, 10);
        glow.noGravity = true;
        glow.scale = 0.3f;
        glow.fadeIn = Main::rand().NextFloat() * 1.2f;
        glow.velocity = Main::rand().NextVector2Circular(1, 1) + player.velocity;
        // A refused dust is no real one, so it gets no bright core. The clone comes after all the
        // settings above because it starts from them.
        if (glow.dustIndex != Dust::Refused) {
            Dust& core = Dust::CloneDust(glow);
            core.scale *= 0.5f;
            core.fadeIn *= 0.85f;
            core.color = Color::White;
        }
    }
    if (player.itemAnimation % 4 == 0) {
        ParticleOrchestrator::RequestParticleSpawn(
            true, ParticleOrchestraType::PrincessWeapon,
            {.PositionInWorld = tip,
             .MovementVector = aim * 0.5f + Main::rand().NextVector2Circular(2, 2) + player.velocity},
            player.whoAmI);
    }
}

// Two item types have their rotation reset to 0; the others keep the angle that is already set,
// and staffs are placed along it.
void Shoot(const Use& use) {
    Player& player = use.player;
    const Vector2 chest(player.Center().X, player.MountedCenter().Y);
    if (use.item.type == ItemID::MysticCoilSnake) {
        player.itemRotation = 0;
        player.itemLocation = chest - Vector2(use.frame.Width * 0.5f + 6 * player.direction, 6);
        if (Main::rand().Next(20) == 0) {
            EmitMusicNote(player);
        }
    } else if (use.item.type == ItemID::SpiritFlame) {
        player.itemRotation = 0;
        player.itemLocation = chest + Vector2(6 * player.direction, 6);
    } else if (Item::staff[use.item.type]) {
        const float reach = use.item.type == ItemID::NebulaArcanum ? 14 : 6;
        player.itemLocation =
            (player.MountedCenter() + Utils::ToRotationVector2(player.itemRotation) * reach * use.Facing()).Floor();
    } else {
        player.itemLocation = chest - use.frame.Size() * 0.5f - Vector2(2 * player.direction, 0);
    }
    // Has to come after the placing, since the sparkles start from itemLocation and itemRotation.
    if (use.item.type == ItemID::PrincessWeapon) {
        EmitScepterSparkles(player);
    }
}

/// Raises a bottle as `lowered` goes from 1 to 0.
void TipBottle(const Use& use, float lowered, bool atMouth) {
    // Runs from 0.6 when lowered to -1.4 when raised. It also drives the place: at the mouth,
    // fully raised, the pull is 9 - 16.8 = -7.8 and the height 38 - 5.6 = 32.4.
    const float tilt = lowered * 2 - 1.4f;
    use.player.itemRotation = tilt * use.Facing();
    use.Place(9 + tilt * (atMouth ? 12 : 16), 38 + tilt * (atMouth ? 4 : 1));
}

// The arms lie equally far to each side of the angle. The facing must already be in both numbers,
// as only gravity is applied further on.
void PoseGolfArms(Player& player, float angle, float spread, Stretch back) {
    PoseFrontArm(player, Stretch::Full, angle + spread);
    PoseBackArm(player, back, angle - spread);
}

// Three stages, told apart by itemAnimation against the item's own useAnimation: above it the club
// is wound up, at it or one below it rests at the ball, and lower down it swings through. Each
// stage sets the rotation and arms and leaves an offset for the shared placing at the end.
void GolfPlay(const Use& use) {
    Player& player = use.player;
    const float facing = use.Facing();
    Vector2 offset;
    if (player.itemAnimation > use.item.useAnimation) {
        // Goes from 0 at the maximum to 1 at five times the maximum, and is clamped there. With a
        // maximum of 20, a counter of 60 is halfway.
        const float wound = Utils::GetLerpValue(ToFloat(player.itemAnimationMax), 5.0f * player.itemAnimationMax,
                                                ToFloat(player.itemAnimation), true);
        player.itemRotation = (wound * Pi - PiOver2) * facing + Pi;
        offset = {10 * facing, 6 * wound};
        PoseGolfArms(player, -Pi / 5 * facing, -Pi / 10 * wound * facing, Stretch::ThreeQuarters);
    } else if (player.itemAnimation >= use.item.useAnimation - 1) {
        offset = PoseGolfAddress(player) * -2;
    } else {
        const float swung = use.Progress();
        // The extra quarter turn when facing right makes the sides mirror about 2 Pi: the swing
        // starts at 1.85 Pi facing right and 2.15 Pi facing left.
        const float arms = (swung * Pi * 0.6f + 2 * Pi / 5) * -facing + 2 * Pi - PiOver4 + (facing > 0 ? PiOver2 : 0);
        player.itemRotation = (swung * Pi * 1.6f - PiOver2) * -facing + Pi;
        offset = Utils::ToRotationVector2(arms + PiOver2) * (1 - swung) * -5;
        // The spread changes sign at about 0.45 of the swing, where the arms pass each other.
        PoseGolfArms(player, arms, (1 - 2.2f * swung) * -Pi / 10 * facing,
                     swung > 0.6f ? Stretch::Quarter : Stretch::ThreeQuarters);
    }
    player.itemLocation = (player.MountedCenter() + offset).Floor();
}

void DrinkLiquid(const Use& use) {
    Player& player = use.player;
    // The bottle is fully raised after 70 percent of the use and stays there for the rest.
    const float raised = Utils::GetLerpValue(0.0f, 0.7f, use.Progress(), true);
    const float arm = ((1 - raised) * 2 * Pi / 5 - Pi / 10 - PiOver2) * use.Facing();
    player.itemRotation = (0.7f - 2 * raised) * use.Facing();
    PoseFrontArm(player, Stretch::Full, arm);
    // Asks for the hand with the same stretch and angle as the pose above, so the two must be
    // changed together or the bottle leaves the hand. It is then held a little beyond the hand,
    // less so when raised.
    const Vector2 toHand = player.GetFrontHandPosition(Stretch::Full, arm) - player.MountedCenter();
    player.itemLocation = player.MountedCenter() + toHand * MathHelper::Lerp(1.5f, 1.2f, raised);
    player.itemLocation.X += MathHelper::Lerp(8, 2, raised) * use.Facing();
}

void PushMower(const Use& use) {
    // Doubling the progress gives a whole stroke in each use, in and out again, where EatFood
    // makes only half of one.
    const Stretch stretch = StrokeStretch(2 * use.Progress());
    PoseFrontArm(use.player, stretch, -PiOver4 * use.Facing());
    PoseBackArm(use.player, Stretch::Full, -Pi / 16);
    PlaceAtHand(use, stretch, 24, 8);
}

void EmitStrumSparkles(const Player& player, Rectangle frame) {
    UnifiedRandom& rand = Main::rand();
    const Vector2 strings = player.itemLocation + Vector2(frame.Width, -frame.Height) * player.Directions() * 0.3f;
    Dust& flash = Dust::NewDustPerfect(strings, DustID::GoldFlame, rand.NextVector2Unit() * 2);
    flash.noGravity = true;
    flash.noLight = true;
    // Four chances, one for each colour and side, each taken one time in three.
    for (const bool pink : {true, false}) {
        for (const float side : {0.0f, Pi}) {
            if (rand.Next(3) != 0) {
                continue;
            }
            // The quarter turn lays the downward unit vector flat, so sparks fly to the left or
            // right, up to 0.25 radians off.
            const Vector2 heading =
                Vector2::UnitY.RotatedBy(ToDouble(side + rand.NextFloatDirection() * 0.25f + PiOver2));
            const float speed = (pink ? 2 : 0.5f) + rand.NextFloat();
            const Color color =
                Color::Lerp(Color::White, pink ? Color::HotPink : Color::Gold, 0.5f + 0.5f * rand.NextFloat());
            Dust& spark =
                Dust::NewDustPerfect(strings, DustID::FireworksRGB, heading * speed * 0.5f, 150, color, 0.45f);
            spark.noGravity = true;
            spark.position += spark.velocity * 6;
            spark.customData = player;
        }
    }
}

void Strum(const Use& use) {
    Player& player = use.player;
    // Falls back to the item's own length, as the division below can't take a maximum of 0.
    const int length = player.itemAnimationMax != 0 ? player.itemAnimationMax : use.item.useAnimation;
    const float stroke = 2 * (1 - ToFloat(player.itemAnimation) / length);
    // Swings from 0.2 to -0.2 and back over one use, in step with the stroke.
    const float sway = std::cos(stroke * Pi) * 0.2f;
    const Stretch stretch = StrokeStretch(stroke);
    player.itemRotation = 0;
    player.itemLocation =
        Vector2(player.MountedCenter().X - 8 * use.Facing(), player.position.Y + 40 + use.mountOffset) +
        BodyBob(player);
    PoseFrontArm(player, stretch, (sway - PiOver4) * use.Facing());
    PoseBackArm(player, Stretch::Quarter, (-PiOver4 - sway / 2) * use.Facing());
    // Flipped here and not by the caller, because the sparkles below need the final itemLocation.
    // Strum's case returns early so that it isn't flipped twice.
    player.FlipItemLocationAndRotationForGravity();
    // The stretch is ThreeQuarters once on the way in and once on the way out. With a length of 40
    // that is ticks 34 to 30 and 9 to 5.
    if (use.item.type == ItemID::SparkleGuitar && stretch == Stretch::ThreeQuarters) {
        EmitStrumSparkles(player, use.frame);
    }
}

void Lunge(const Use& use) {
    Player& player = use.player;
    const int length = player.itemTimeMax != 0        ? player.itemTimeMax
                       : player.itemAnimationMax != 0 ? player.itemAnimationMax
                                                      : use.item.useAnimation;
    // The remainder restarts the reach for each thrust when the animation spans several. With a
    // length of 12, tick 12 gives 1 and Full, 11 to 9 give Quarter, 8 to 5 ThreeQuarters, and 4
    // down Full again.
    const float reach = 1 - ToFloat(Mod(player.itemAnimation, length)) / length;
    // PoseFrontArm multiplies by gravDir too, so for itemRotation the two cancel and the arm keeps
    // to the item's true angle, while the quarter turn still flips.
    PoseFrontArm(player,
                 reach <= 0.33f   ? Stretch::Quarter
                 : reach <= 0.66f ? Stretch::ThreeQuarters
                                  : Stretch::Full,
                 player.itemRotation * player.gravDir - PiOver2 * use.Facing());
}

void RaiseLamp(const Use& use) {
    Player& player = use.player;
    player.itemRotation = 0;
    player.itemLocation =
        Vector2(player.Center().X + 6 * use.Facing(), player.position.Y + 32 + use.mountOffset) + BodyBob(player);
    PoseBackArm(player, Stretch::Full, -3 * PiOver4 * use.Facing());
}

} // namespace

// Callers give angles for normal gravity; the flip happens here and in PoseBackArm, so it must not
// be applied beforehand.
void PoseFrontArm(Player& player, CompositeArmStretchAmount stretch, float rotation) {
    player.compositeFrontArm = {true, stretch, rotation * player.gravDir};
}

void PoseBackArm(Player& player, CompositeArmStretchAmount stretch, float rotation) {
    player.compositeBackArm = {true, stretch, rotation * player.gravDir};
}

// Poses the arms and the club's angle but leaves itemLocation to the caller. The result is the
// unit vector along the arms, which GolfPlay scales by -2 for its offset.
Vector2 PoseGolfAddress(Player& player) {
    const float arms = 2 * Pi - PiOver4 * player.direction;
    player.itemRotation = Pi - PiOver2 * player.direction;
    PoseGolfArms(player, arms, -Pi / 10 * player.direction, Stretch::ThreeQuarters);
    return Utils::ToRotationVector2(arms + PiOver2);
}

Vector2 BodyBob(const Player& player) {
    // Body frames are 56 high, so this turns the frame's position into its row: 112 is row 2.
    return Main::OffsetsPlayerHeadgear[player.bodyFrame.Y / 56];
}

// Sets itemLocation, itemRotation and the arms from the time left in the use. A style that ends in
// break gets the shared gravity flip at the bottom, one that returns does not, so a new style must
// choose one of the two.
void ItemCheck_ApplyUseStyle(Player& player, float mountOffset, const Item& sItem, Rectangle heldItemFrame) {
    if (Main::dedServ) {
        return;
    }
    const Use use{player, sItem, heldItemFrame, mountOffset};
    switch (sItem.useStyle) {
    case ItemUseStyleID::Swing:
        Swing(use);
        break;
    case ItemUseStyleID::EatFood:
        EatFood(use);
        break;
    case ItemUseStyleID::Thrust:
        Thrust(use);
        break;
    case ItemUseStyleID::HoldUp:
        HoldUp(use);
        break;
    case ItemUseStyleID::DrinkLong:
        // The bottle is up after a sixth of the use and counts as at the mouth from a twelfth on.
        // DrinkOld spreads the same motion over the whole use.
        TipBottle(use, 1 - Min(6 * use.Progress(), 1.0f), 6 * use.Progress() >= 0.5f);
        break;
    case ItemUseStyleID::DrinkOld:
        TipBottle(use, use.Remaining(), use.HasLessLeftThan(0.5));
        break;
    case ItemUseStyleID::GolfPlay:
        GolfPlay(use);
        break;
    case ItemUseStyleID::DrinkLiquid:
        DrinkLiquid(use);
        break;
    case ItemUseStyleID::MowTheLawn:
        PushMower(use);
        break;
    case ItemUseStyleID::RaiseLamp:
        RaiseLamp(use);
        break;
    // The rest see to gravity themselves.
    case ItemUseStyleID::Shoot:
        Shoot(use);
        return;
    case ItemUseStyleID::Guitar:
        Strum(use);
        return;
    case ItemUseStyleID::Rapier:
        Lunge(use);
        return;
    default:
        return;
    }
    player.FlipItemLocationAndRotationForGravity();
}

} // namespace sod
