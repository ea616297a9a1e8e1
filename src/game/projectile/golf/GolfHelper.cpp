/*
 * Turns the drag between a ball and the club's helper projectile into a shot, and strikes the
 * ball. The drag runs from the ball to the helper; ValidateShot bends it to an allowed angle, and
 * CalculateShotStrength limits its length by the ovals of the held club. HitGolfBall takes a
 * finished velocity, lets the ground dampen it and hands the ball to the local GolfState. That
 * state later knows the ball by its stroke count, so the count must rise before the swing is
 * recorded.
 */
#include "game/projectile/golf/GolfHelper.h"

#include "content/ids/ItemID.h"
#include "content/ids/ProjectileSets.h"
#include "game/entities/GolfState.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Objects.h"
#include "game/state/LocalUserGameState.h"
#include "game/world/objects/TileMaterials.h"
#include "game/world/tiles/Tile.h"

namespace sod::GolfHelper {
namespace {

/// The least and the most that a club can give, as the radii of two ovals: those of drivers are wide, those of wedges
/// high.
struct ClubProperties {
    // A length of 1 stands for a drag of 300 pixels and gives 32 pixels per tick, so a putter's
    // 0.25 tops out at 8.
    Vector2 MinimumStrength;
    Vector2 MaximumStrength;
    float RoughLandResistance = 0;
};

// This list also decides what counts as a club: IsPlayerHoldingClub is false for an item without a
// case here.
std::optional<ClubProperties> GetClubProperties(int itemId) {
    switch (itemId) {
    case ItemID::GolfClubIron:
    case ItemID::GolfClubStoneIron:
    case ItemID::GolfClubMythrilIron:
    case ItemID::GolfClubTitaniumIron:
        return ClubProperties{{0.25f, 0.25f}, {1, 1}};
    case ItemID::GolfClubPutter:
    case ItemID::GolfClubRustyPutter:
    case ItemID::GolfClubLeadPutter:
    case ItemID::GolfClubShroomitePutter:
        return ClubProperties{{0, 0}, {0.25f, 0.25f}};
    case ItemID::GolfClubWedge:
    case ItemID::GolfClubBronzeWedge:
    case ItemID::GolfClubGoldWedge:
    case ItemID::GolfClubDiamondWedge:
        return ClubProperties{{0.25f, 0.25f}, {0.65f, 1.5f}, 1};
    case ItemID::GolfClubDriver:
    case ItemID::GolfClubWoodDriver:
    case ItemID::GolfClubPearlwoodDriver:
    case ItemID::GolfClubChlorophyteDriver:
        return ClubProperties{{0.25f, 0.25f}, {1.5f, 0.65f}};
    default:
        return std::nullopt;
    }
}

/// How far an oval reaches in a direction.
float ReachOfOval(Vector2 direction, Vector2 radii) {
    // Avoids dividing by zero for a putter, whose least strength is nothing.
    if (Abs(radii.X) < 0.0001f || Abs(radii.Y) < 0.0001f) {
        return 0;
    }
    // Dividing by the radii turns the oval into a unit circle, and multiplying brings the point on
    // it back. With radii 1.5 and 0.65, a level shot reaches 1.5, a vertical one 0.65 and one at
    // 45 degrees about 0.84.
    return ((direction / radii).SafeNormalize(Vector2::Zero) * radii).Length();
}

ShotStrength CalculateShotStrength(Vector2 shotVector, const ClubProperties& club) {
    constexpr float kTopSpeed = 32;
    constexpr float kLeastCharge = 0.001f;
    const float least = ReachOfOval(shotVector, club.MinimumStrength);
    const float most = ReachOfOval(shotVector, club.MaximumStrength);
    // An iron dragged 150 pixels has strength 0.5 between 0.25 and 1, which gives a charge of a
    // third and a speed of 16. Beyond 300 pixels nothing more is gained.
    const float strength = Clamp(shotVector.Length(), least, most);
    // A drag of no length has no direction, and so no range either.
    const float charge = most > least ? (strength - least) / (most - least) : 0;
    return {.RelativeStrength = Max(charge, kLeastCharge),
            .AbsoluteStrength = strength * kTopSpeed,
            .RoughLandResistance = club.RoughLandResistance};
}

} // namespace

bool IsPlayerHoldingClub(const Player& player) {
    return GetClubProperties(player.HeldItem().type).has_value();
}

Projectile* FindGolfBallForHelper(const Projectile& helper) {
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        Projectile& ball = Main::projectile[slot];
        // A copy for ValidateShot to turn; only its verdict is used here. If several balls
        // qualify, the lowest slot wins.
        Vector2 shot = helper.Center() - ball.Center();
        if (ball.active && ProjectileID::Sets::IsAGolfBall[ball.type] && ball.owner == helper.owner &&
            ValidateShot(ball, Main::player[helper.owner], shot)) {
            return &ball;
        }
    }
    return nullptr;
}

ShotStrength CalculateShotStrength(const Projectile& helper, const Entity& ball) {
    constexpr float kFullDrag = 300;
    const std::optional<ClubProperties> club = GetClubProperties(Main::player[helper.owner].HeldItem().type);
    // Once the swing has begun, or without a club in hand, the result is all zeros. An aimed shot
    // always has a charge of at least 0.001.
    const bool isAiming = GolfClubView{helper}.isSwinging() == 0;
    return isAiming && club ? CalculateShotStrength((helper.Center() - ball.Center()) / kFullDrag, *club)
                            : ShotStrength{};
}

bool ValidateShot(const Entity& ball, const Player& player, Vector2& shotVector) {
    // A ball is struck forwards: from level to just short of straight up.
    constexpr float kSteepest = -MathHelper::PiOver2 + 0.05f;
    const float length = shotVector.Length();
    // Mirrors the aim so that forwards is always to the right, and the last mirroring undoes it.
    // The length is kept, and the aim is turned even when the result is false.
    shotVector.X *= player.direction;
    const float angle = shotVector.ToRotation();
    // Y grows downwards, so a positive angle points below level. An aim backwards and down also
    // lands here and becomes level; one backwards and up becomes the steepest.
    if (angle > 0) {
        shotVector = {length, 0};
    } else if (angle < kSteepest) {
        // The cosine and sine of kSteepest, written out. They have to change together with it.
        shotVector = Vector2(0.04997908f, -0.99875027f) * length;
    }
    shotVector.X *= player.direction;
    return IsGolfShotValid(ball, player);
}

bool IsGolfShotValid(const Entity& ball, const Player& player) {
    // Mirrored so that X counts forwards: the ball may lie 16 pixels behind the feet but 32 ahead.
    const Vector2 fromFeet = (ball.Center() - player.Bottom()) * Vector2(player.direction, 1);
    return fromFeet.Between({-16, -16}, {32, 16});
}

bool IsGolfBallResting(const Projectile& ball) {
    // A ball still marked as moving counts as resting too if it is within a pixel of its last kept
    // position. With no kept positions, the state alone decides.
    return GolfBallView{ball}.state() == 0 ||
           (ball.oldPos.Count() > 0 && ball.oldPos[ball.oldPos.Count() - 1].Distance(ball.position) < 1);
}

void HitGolfBall(Entity& entity, Vector2 velocity, float roughLandResistance) {
    constexpr int kLifeTicks = 18000;
    // One pixel below the ball, to find the tile it lies on rather than its own cell.
    const Point cell = (entity.Bottom() + Vector2(0, 1)).ToTileCoordinates();
    if (const Tile ground = Main::tile(cell.X, cell.Y); ground.active()) {
        const TileGolfPhysics& physics = TileMaterials::GetByTileId(ground.type()).GolfPhysics;
        // Resistance wins back part of what the ground takes. With a dampening of 0.5 and an
        // efficiency of 0.6, a wedge keeps 0.8 of the speed and the other clubs 0.5.
        velocity = Vector2::Lerp(velocity * physics.ClubImpactDampening, velocity,
                                 physics.ImpactDampeningResistanceEfficiency * roughLandResistance);
    }
    entity.velocity = velocity;
    if (auto* ball = dynamic_cast<Projectile*>(&entity)) {
        ball->timeLeft = kLifeTicks;
        // A negative count is treated as zero, so the first stroke always gives 1.
        GolfBallView{*ball}.strokes() = Max(GolfBallView{*ball}.strokes(), 0) + 1;
        GolfBallView{*ball}.state() = 1;
        Main::LocalGolfState().RecordSwing(*ball);
    }
}

} // namespace sod::GolfHelper
