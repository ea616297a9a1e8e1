// A block of loose material in flight: falling, fired from a gun, thrown by a creature or held under the cursor.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/TileSets.h"
#include "game/entities/Player.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/LocalUserGameState.h"
#include "game/world/collision/CellWindow.h"
#include "game/world/editing/CellEffects.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/SlopeTile.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod::ProjectileAI {
namespace {

// Flies a block of loose material through its phases: a fresh one is steered by its owner's cursor
// until let go, after which gravity takes over, while one thrown by a creature falls from the
// start with drag. Each tick sheds dust, settles whether the block is held, applies gravity,
// breaks or flattens what is in the way, and spins the sprite. Phase and counters live in the
// projectile's own ai slots. Only the owner's side decides on the release and edits tiles, so both
// are announced to the others.
enum class Phase { Fresh, Released, ThrownByCreature };

struct Block {
    Projectile& body;

    Phase phase() const { return static_cast<Phase>(ToInt(body.ai[0])); }
    // Counts only for released blocks from a gun, and stops at 60.
    float& stepsSinceFired() const { return body.ai[1]; }
    // Zero means that the debris has not yet drawn its frame and scale.
    float& debrisAge() const { return body.localAI[0]; }
    /// -1 while the owner holds it, else 0.
    float& heldMark() const { return body.localAI[1]; }

    // Only the owner's side gets here, so the others learn of the new phase through the net
    // update.
    void Release() const {
        body.ai[0] = static_cast<float>(Phase::Released);
        body.netUpdate = true;
    }
};

// These fly straight at first once released, where other blocks drop at once.
constexpr auto kFiredFromGun =
    ProjectileID::Sets::Factory.CreateBoolSet({ProjectileID::SandBallGun, ProjectileID::EbonsandBallGun,
                                               ProjectileID::PearlSandBallGun, ProjectileID::CrimsandBallGun});
// Debris can't be held, and draws a random look that also decides its spin.
constexpr auto kDebris = ProjectileID::Sets::Factory.CreateBoolSet(
    {ProjectileID::BlueDungeonDebris, ProjectileID::GreenDungeonDebris, ProjectileID::PinkDungeonDebris});

/// What a falling block smashes on its way.
constexpr auto kFragile = TileID::Sets::Factory.CreateBoolSet(
    {TileID::SmallPiles, TileID::LargePiles, TileID::LargePiles2, TileID::Stalactite, TileID::Heart,
     TileID::LifeCrystalBoulder, TileID::ManaCrystal, TileID::Statues, TileID::ExposedGems});

enum class Shedding { None, Crumbs, Grains, SinkingGrains, Ash, Glints, Rubble };

// The defaults mean no dust for types missing from kTrails, and a chance of one in two where an
// entry gives no number.
struct Trail {
    Shedding shedding = Shedding::None;
    int dust = 0;
    int oneIn = 2;
};

constexpr auto kTrails = ProjectileID::Sets::Factory.CreateGroupedSet<Trail>(
    {},
    {
        {{Shedding::Crumbs, DustID::Dirt, 20}, {ProjectileID::DirtBall, ProjectileID::ShellPileFalling}},
        {{Shedding::SinkingGrains, DustID::Sand}, {ProjectileID::SandBallFalling}},
        {{Shedding::Grains, DustID::Sand}, {ProjectileID::SandBallGun}},
        {{Shedding::SinkingGrains, DustID::Mud}, {ProjectileID::MudBall}},
        {{Shedding::Ash, DustID::Ash}, {ProjectileID::AshBallFalling}},
        {{Shedding::Grains, DustID::Corruption}, {ProjectileID::EbonsandBallFalling, ProjectileID::EbonsandBallGun}},
        {{Shedding::Grains, DustID::Pearlsand}, {ProjectileID::PearlSandBallFalling, ProjectileID::PearlSandBallGun}},
        {{Shedding::Grains, DustID::Silt}, {ProjectileID::SiltBall}},
        {{Shedding::Grains, DustID::Slush}, {ProjectileID::SlushBall}},
        {{Shedding::Grains, DustID::Ash}, {ProjectileID::CrimsandBallFalling, ProjectileID::CrimsandBallGun}},
        {{Shedding::Glints, DustID::Copper, 3}, {ProjectileID::CopperCoinsFalling}},
        {{Shedding::Glints, DustID::Silver, 3}, {ProjectileID::SilverCoinsFalling, ProjectileID::PlatinumCoinsFalling}},
        {{Shedding::Glints, DustID::GoldSpeck, 3}, {ProjectileID::GoldCoinsFalling}},
        {{Shedding::Rubble, DustID::DungeonBlue, 40}, {ProjectileID::BlueDungeonDebris}},
        {{Shedding::Rubble, DustID::DungeonGreen, 40}, {ProjectileID::GreenDungeonDebris}},
        {{Shedding::Rubble, DustID::DungeonPink, 40}, {ProjectileID::PinkDungeonDebris}},
    });

void Shed(Block block) {
    const Projectile& body = block.body;
    // Sand thrown by a creature borrows the gun's trail, whose grains don't take on the falling
    // speed.
    const bool thrownSand = body.type == ProjectileID::SandBallFalling && block.phase() == Phase::ThrownByCreature;
    const Trail& trail = kTrails[thrownSand ? ProjectileID::SandBallGun : body.type];
    if (trail.shedding == Shedding::None || !OneIn(trail.oneIn)) {
        return;
    }

    const Vector2 sinking(0, body.velocity.Y * 0.5f);
    switch (trail.shedding) {
    case Shedding::Grains:
        Emit(body, {.type = trail.dust}).velocity.X *= 0.4f;
        break;
    case Shedding::SinkingGrains:
        Emit(body, {.type = trail.dust, .speed = sinking}).velocity.X *= 0.4f;
        break;
    case Shedding::Ash:
        Emit(body, {.type = trail.dust, .speed = sinking, .pace = 0.4f});
        break;
    case Shedding::Glints:
        Emit(body, {.type = trail.dust, .speed = sinking, .push = body.velocity * -0.5f, .noGravity = true});
        break;
    case Shedding::Rubble:
        Emit(body, {.type = trail.dust, .pace = 0.5f, .push = body.velocity * 0.5f});
        break;
    // Crumbs end up here; None has already returned above.
    default:
        Emit(body, {.type = trail.dust});
        break;
    }
}

void AgeDebris(Block block) {
    // Runs once, on the first tick: one of three frames and a scale from 0.71 to 1. It has to come
    // before SpinOf, which reads the frame.
    if (block.debrisAge() == 0) {
        block.body.frame = Main::rand().Next(3);
        block.body.scale = 1 - Main::rand().Next(30) * 0.01f;
    }
    block.debrisAge()++;
}

void FollowCursor(Block block, const Player& owner) {
    constexpr float kTopSpeed = 12;
    Projectile& body = block.body;
    block.heldMark() = -1;

    // With gravity reversed the view is upside down, so the cursor's height is counted from the
    // other edge.
    const int cursorY = owner.gravDir == -1 ? Main::screenHeight() - Main::mouseY() : Main::mouseY();
    Vector2 step = Main::screenPosition() + Vector2(Main::mouseX(), cursorY) - (body.position + body.Size() / 2);
    // A cursor 30 pixels away is approached by 12 this tick; one 5 pixels away is reached exactly.
    if (step.Length() > kTopSpeed) {
        step = WithLength(step, kTopSpeed);
    }
    // Compared before the velocity is overwritten, so a block held still sends nothing. The |=
    // keeps an update that was already asked for.
    body.netUpdate |= step != body.velocity;
    body.velocity = step;
}

void HoldOrRelease(Block block) {
    const Player& owner = OwnerOf(block.body);
    const bool holdable = block.body.type != ProjectileID::AshBallFalling && !kDebris[block.body.type];
    // AI_010 turns collision on again at the start of each tick. Off, it also makes AI_010 skip
    // ClearTheWay, so a held block breaks nothing.
    block.body.tileCollide = false;
    if (owner.channel && holdable) {
        FollowCursor(block, owner);
    } else {
        // The new phase already counts in this tick's Fall.
        block.Release();
    }
}

// A block that is still fresh matches no branch and gets no gravity, so it stays where the cursor
// puts it.
void Fall(Block block) {
    constexpr float kStraightSteps = 60;
    constexpr float kAirDrag = 0.04f;
    Vector2& velocity = block.body.velocity;

    if (block.phase() == Phase::ThrownByCreature) {
        velocity.Y += 0.2f;
        // Drag stops at zero instead of pushing the block backwards: a sideways speed of 3 is gone
        // after about 75 ticks.
        velocity.X = Abs(velocity.X) > kAirDrag ? velocity.X - SignOf(velocity.X) * kAirDrag : 0;
    } else if (block.phase() == Phase::Released && !kFiredFromGun[block.body.type]) {
        velocity.Y += 0.41f;
    } else if (block.phase() == Phase::Released && ++block.stepsSinceFired() >= kStraightSteps) {
        block.stepsSinceFired() = kStraightSteps;
        velocity.Y += 0.2f;
    }
}

void ClearCell(Projectile& body, int x, int y) {
    const Tile tile = Main::tile(x, y);
    if (kFragile[tile.type()]) {
        WorldGen::KillTile(x, y);
        SendTileEdit(TileEdit::KillTile, x, y);
    } else if (tile.topSlope() && !TileID::Sets::Platforms[tile.type()]) {
        WorldGen::SlopeTile(x, y);
        SendTileEdit(TileEdit::Slope, x, y);
        // The flattened tile fills its cell, so the block is lifted by one tile to sit above it.
        body.position.Y -= 16;
    }
}

void ClearTheWay(Projectile& body) {
    using Collision::CellOf;
    // The bounds are read anew each time: flattening a slope lifts the block.
    for (int x = CellOf(body.position.X); x <= CellOf(body.position.X + body.width); x++) {
        for (int y = CellOf(body.position.Y); y <= CellOf(body.position.Y + body.height); y++) {
            // The world check has to come first, as a block at the edge of the map covers cells
            // that don't exist.
            if (WorldGen::InWorld(x, y) && Main::tile(x, y).active()) {
                ClearCell(body, x, y);
            }
        }
    }
}

// In radians per tick, about 5.7 degrees for 0.1. Debris turns backwards on frame 0 and faster on
// frame 2.
float SpinOf(const Projectile& body) {
    if (!kDebris[body.type]) {
        return 0.1f;
    }
    return body.frame == 0 ? -0.1f : body.frame == 1 ? 0.1f : 0.15f;
}

} // namespace

void AI_010(Projectile& projectile) {
    const Block block{projectile};
    Shed(block);
    if (kDebris[projectile.type]) {
        AgeDebris(block);
    }

    // Both are reset each tick, and HoldOrRelease then overrides them while the block is in hand.
    projectile.tileCollide = true;
    block.heldMark() = 0;
    if (IsOwnedHere(projectile) && block.phase() == Phase::Fresh) {
        HoldOrRelease(block);
    }
    if (projectile.type != ProjectileID::SnowBallHostile) {
        Fall(block);
    }
    // Skipped while the block is held and on the tick of its release, when collision is still off.
    if (IsOwnedHere(projectile) && projectile.tileCollide) {
        ClearTheWay(projectile);
    }

    projectile.rotation += SpinOf(projectile);
    LimitFallSpeed(projectile, 10);
}

} // namespace sod::ProjectileAI
