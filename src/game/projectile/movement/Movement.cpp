// Moving a projectile against the tiles.
#include "game/projectile/movement/Movement.h"

#include "base/utils/AnyOf.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/TileSets.h"
#include "game/entities/views/Shots.h"
#include "game/entities/views/Weapons.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/hits/CutTiles.h"
#include "game/state/TypeProperties.h"
#include "game/world/collision/CellWindow.h"
#include "game/world/collision/Slopes.h"
#include "game/world/collision/TileCollision.h"
#include "game/world/collision/TileContact.h"

namespace sod {
namespace {

using namespace ProjectileID;
using ProjectileAI::IsOwnedHere;
namespace Style = ProjectileStyle;

constexpr int kSwitchedByProjectile = 4;
constexpr int kMostSubSteps = 300;

/// A growing laser that has struck stands still while its streak runs in.
bool IsSpentLaser(const Projectile& projectile) {
    return LaserView{projectile}.hasStruck() == 1 &&
           IsAnyOf(projectile.type, {LaserMachinegunLaser, SaucerLaser, ZorirarLaser});
}

// TileSweep::Run stops at once for these. Their velocity stays as it was, so HitTile is false and
// the same strike gets no second reaction.
bool HasAlreadyStruck(const Projectile& projectile) {
    return IsSpentLaser(projectile) ||
           (projectile.type == CultistBossLightningOrbArc && LightningView{projectile}.growth() == 1) ||
           (IsAnyOf(projectile.type, {VortexLightning, MoonlordArrowTrail}) && LightningView{projectile}.growth() > 0);
}

/// For these the velocity is only a direction.
bool IsHeldInPlace(const Projectile& projectile) {
    // UpdatePosition returns early for these, which also skips its slope step. The tile sweep has
    // run before that and can still report a hit.
    switch (projectile.aiStyle) {
    case Style::ThornChain:
    case Style::FlamethrowerTrap:
    case Style::Deathray:
    case Style::FallingStarSpawner:
        return true;
    case Style::Hook:
        return HookView{projectile}.phase() == 2;
    case Style::Nail:
        return NailView{projectile}.hold() < 0;
    default:
        return IsSpentLaser(projectile) || Sets::IsAGolfBall[projectile.type] ||
               IsAnyOf(projectile.type, {StardustTowerMark, SharpTears, WhiteTigerPounce, SparkleGuitar, FinalFractal,
                                         RuruzedivIceSpike});
    }
}

/// From a projectile's corner to that of a box with the same middle.
Vector2 CenteringOffset(const Projectile& projectile, const TileBox& box) {
    // Half the difference in size on each axis: a projectile 20 wide with a box 8 wide gives 10 -
    // 4 = 6.
    return {projectile.width / 2 - box.width / 2, projectile.height / 2 - box.height / 2};
}

/// One pass's collision: it cuts the projectile's velocity down to what the tiles allow.
class TileSweep {
public:
    // The entry velocity is copied before anything cuts it, since hits are found by comparing with
    // it. An anchor places the box by the projectile's centre: the box's size times the anchor is
    // taken off that centre to find its corner.
    TileSweep(Projectile& projectile, const TileBox& box, bool pressesPlates)
        : _projectile(projectile), _box(box), _entryVelocity(projectile.velocity),
          _corner(box.anchor ? projectile.Center() - Vector2(box.width, box.height) * *box.anchor
                             : projectile.position + CenteringOffset(projectile, box)),
          _fallThrough(FallsThroughPlatforms(projectile)), _pressesPlates(pressesPlates) {}

    void Run(Vector2& wetVelocity) {
        if (HasAlreadyStruck(_projectile)) {
            return;
        }
        if (_projectile.aiStyle == Style::FallingBlock) {
            Fall();
        } else if (_projectile.wet) {
            Wade(wetVelocity);
        } else {
            Fly();
        }
    }

    Vector2 EntryVelocity() const { return _entryVelocity; }
    // The comparison is exact, so the smallest difference counts as a hit. FlyInSteps snaps its
    // sums for this reason.
    bool HitTile() const { return _metSlope || _projectile.velocity != _entryVelocity; }
    /// The sub-steps have pressed the plates along the way, or there are none.
    bool HasPressedPlates() const { return _split || _inOpenAir; }

private:
    /// Whether there is not one tile on its way or beside it, as is so for most shots.
    bool FliesInOpenAir() const {
        constexpr float kShortWay = 100;
        // Written as a negation so that a NaN speed also fails and goes on to the full tile tests.
        if (!(_entryVelocity.Length() < kShortWay)) {
            return false;
        }
        Collision::Box way(_corner, _box.width, _box.height);
        // Stretches the box over the whole move. A velocity of (12, -5) pushes the right edge out
        // by 12 and the top up by 5, and leaves the other two alone.
        way.left += Min(_entryVelocity.X, 0);
        way.top += Min(_entryVelocity.Y, 0);
        way.right += Max(_entryVelocity.X, 0);
        way.bottom += Max(_entryVelocity.Y, 0);
        const auto window = Collision::CellWindow::Touched(way);
        for (int x = window.left; x < window.right; x++) {
            for (int y = window.top; y < window.bottom; y++) {
                // Any active tile counts here, solid or not, because plates and slopes must also
                // be ruled out before the tests are skipped.
                if (Main::tile(x, y).active()) {
                    return false;
                }
            }
        }
        return true;
    }

    Vector2 Allowed(Vector2 move) const {
        if (_inOpenAir) {
            return move;
        }
        return Collision::TileCollision(_corner, move, _box.width, _box.height, _fallThrough, _fallThrough);
    }

    void Fall() {
        Projectile& block = _projectile;
        // Falling blocks collide with their own position and full size, not with the tile box, and
        // take no sub-steps or slopes.
        block.velocity = Collision::TileCollision(block.position, block.velocity, block.width, block.height,
                                                  _fallThrough, _fallThrough);
        // Coin piles are not solid, yet stack.
        if (IsAnyOf(block.type, {CopperCoinsFalling, SilverCoinsFalling, GoldCoinsFalling, PlatinumCoinsFalling})) {
            block.velocity = Collision::AnyCollisionWithSpecificTiles(block.position, block.velocity, block.width,
                                                                      block.height, TileID::Sets::Falling, true);
        }
    }

    void Wade(Vector2& wetVelocity) {
        const float drag = _projectile.shimmerWet ? 0.375f : _projectile.honeyWet ? 0.25f : 0.5f;
        const Vector2 allowed = Allowed(_entryVelocity);
        _projectile.velocity = allowed;
        // Drag applies only to an axis the tiles left alone. With 8 allowed out of 8, water gives
        // a move of 4; with 3 allowed out of 8, the move is the full 3, so the projectile still
        // reaches the tile. The velocity itself keeps its undragged value, and UpdatePosition
        // moves a wet projectile by wetVelocity.
        wetVelocity.X = allowed.X == _entryVelocity.X ? allowed.X * drag : allowed.X;
        wetVelocity.Y = allowed.Y == _entryVelocity.Y ? allowed.Y * drag : allowed.Y;
        FollowSlopes();
    }

    void Fly() {
        // Must come first, as Allowed and FollowSlopes both read the result and skip their tile
        // work when it is true.
        _inOpenAir = FliesInOpenAir();
        // The shorter side sets the step, held between 3 and 16. A box 2 wide steps by 3 and one
        // 40 wide by 16, so a tiny box does not cause a flood of steps.
        const float longestStep = Clamp(Min(_box.width, _box.height), 3, 16);
        if (_entryVelocity.Length() > longestStep) {
            FlyInSteps(longestStep);
        } else {
            _projectile.velocity = Allowed(_entryVelocity);
        }
        FollowSlopes();
    }

    /// Steps no longer than the box keep a fast shot from passing through a thin wall.
    void FlyInSteps(float longestStep) {
        _split = true;
        Vector2 direction = _entryVelocity.SafeNormalize(Vector2::Zero);
        // When the whole move would end with no vertical speed, the steps run level. The direction
        // is not normalised again, so the sideways distance stays right: entry (12, 9) has length
        // 15 and direction (0.8, 0.6), and 15 * 0.8 is still 12.
        if (Allowed(_entryVelocity).Y == 0) {
            direction.Y = 0;
        }

        Vector2 travelled;
        float remaining = _entryVelocity.Length();
        // The remainder shrinks by the planned length, not by the distance covered, so the loop
        // ends even against a wall. Steps of at least 3 and the cap of 300 allow for a speed of
        // 900 or more.
        for (int step = 0; remaining > 0 && step < kMostSubSteps; step++) {
            const Vector2 from = _corner;
            const float length = Min(longestStep, remaining);
            _projectile.velocity = Allowed(direction * length);
            _corner += _projectile.velocity;
            FollowSlopes();
            // Plates are pressed step by step so that a fast shot does not jump over one. A step
            // that went nowhere presses nothing.
            if (_pressesPlates && !_inOpenAir && _corner != from) {
                Collision::SwitchTiles(_corner, _box.width, _box.height, from, kSwitchedByProjectile);
            }
            travelled += _projectile.velocity;
            remaining -= length;
        }

        // Rounding must not look like a hit.
        const auto snapped = [](float sum, float entry) { return Abs(sum - entry) < 0.0001f ? entry : sum; };
        // The velocity becomes the sum of all steps, which UpdatePosition then applies as one
        // move. A sum of 29.99995 against an entry of 30 turns back into 30, while a real cut
        // stays.
        _projectile.velocity = {snapped(travelled.X, _entryVelocity.X), snapped(travelled.Y, _entryVelocity.Y)};
    }

    /// Companions meet slopes after their move instead.
    void FollowSlopes() {
        if (_inOpenAir || Main::projPet[_projectile.type]) {
            return;
        }
        // The result holds the new corner in X and Y and the new velocity in Z and W.
        const Vector4 slid = Collision::SlopeCollision(_corner, _projectile.velocity, _box.width, _box.height, 0, true);
        const bool staysInColumn = _projectile.aiStyle == Style::LightningAura;
        const Vector2 corner(staysInColumn ? _corner.X : slid.X, slid.Y);
        const Vector2 velocity(staysInColumn ? _projectile.velocity.X : slid.Z, slid.W);
        // Gathered with |= because a slope met in an early sub-step must still count as a hit
        // after the last one.
        _metSlope |= corner != _corner || velocity != _projectile.velocity;
        // The projectile shifts by as much as the box, so the offset between them survives.
        _projectile.position += corner - _corner;
        _projectile.velocity = velocity;
        _corner = corner;
    }

    Projectile& _projectile;
    const TileBox _box;
    const Vector2 _entryVelocity;
    // Advances with each sub-step, whereas the projectile's position changes during the sweep only
    // by slope shifts. The move itself waits for UpdatePosition.
    Vector2 _corner;
    const bool _fallThrough;
    const bool _pressesPlates;
    bool _metSlope = false;
    bool _split = false;
    bool _inOpenAir = false;
};

void PressPlates(const Projectile& projectile, const TileBox& box) {
    if (projectile.position != projectile.oldPosition) {
        const Vector2 offset = CenteringOffset(projectile, box);
        Collision::SwitchTiles(projectile.position + offset, box.width, box.height, projectile.oldPosition + offset,
                               kSwitchedByProjectile);
    }
}

} // namespace

void UpdatePosition(Projectile& projectile, Vector2 wetVelocity) {
    if (IsHeldInPlace(projectile)) {
        return;
    }
    projectile.position += projectile.wet ? wetVelocity : projectile.velocity;
    if (Main::projPet[projectile.type] && projectile.tileCollide) {
        const bool flies = projectile.aiStyle == Style::ShootingMinion ||
                           IsAnyOf(projectile.type, {Raven, Retanimini, Spazmamini, DeadlySphere, BabyBird});
        // FollowSlopes skips companions, so this is their slope test. It starts from the position
        // they have just reached and uses their full size, not the tile box.
        const Vector4 slid = Collision::SlopeCollision(projectile.position, projectile.velocity, projectile.width,
                                                       projectile.height, 0, flies);
        projectile.position = {slid.X, slid.Y};
        projectile.velocity = {slid.Z, slid.W};
    }
}

void Projectile::HandleMovement(Vector2 wetVelocity, int& overrideWidth, int& overrideHeight) {
    const std::optional<bool> forcedPlates = Sets::ForcePlateDetection[type];
    const TileBox box = tileCollide ? TileBoxOf(*this) : TileBox{width, height};
    // An override of -1 tells the caller that the box has the projectile's own size on that axis.
    overrideWidth = box.width == width ? -1 : box.width;
    overrideHeight = box.height == height ? -1 : box.height;

    bool platesPressed = false;
    if (tileCollide) {
        // The plate setting has three states: unset follows tile collision, true presses even
        // without it, and false presses nothing. Only the owner's side presses.
        TileSweep sweep(*this, box, IsOwnedHere(*this) && forcedPlates.value_or(true));
        sweep.Run(wetVelocity);
        platesPressed = sweep.HasPressedPlates();
        if (sweep.HitTile()) {
            BreakBrittleTiles(*this);
            // A false result ends the pass here, so neither the move nor the plate press below
            // takes place.
            if (!ReactToTileHit(*this, sweep.EntryVelocity(), wetVelocity)) {
                return;
            }
        }
    }

    UpdatePosition(*this, wetVelocity);
    // Runs after the move because PressPlates compares the new position with the old one.
    // Sub-steps that have done the work, or open air, make it needless.
    if (!platesPressed && IsOwnedHere(*this) && forcedPlates.value_or(tileCollide)) {
        PressPlates(*this, box);
    }
}

} // namespace sod
