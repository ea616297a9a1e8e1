// A magic snake rises from the ground until something stops it, and turns into a rope that can be climbed for a while.

#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Gore.h"
#include "game/entities/Player.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod::ProjectileAI {
namespace {

// Sends a projectile upwards and, when its way is blocked or long enough, fills the column below
// it with climbable tiles that are taken away again later. The phase in ai[1] leads from a single
// setup step through Rise, which ends by calling LayRope, to Stand, which ends by removing the
// rope. Column, foot and top are worked out anew from the projectile, so laying, decorating and
// removing agree only as long as its position and ai[0] are left alone. The owner's machine lays
// the rope and normally removes it.
constexpr int kRope = TileID::MysticSnakeRope;

// Stored as a number in ai[1], so the order of the names decides what a stored value means.
enum class Phase { New, Rising, Rope };

// A view that holds only a reference, so passing it by value is cheap and each copy changes the
// same projectile.
struct Snake {
    static constexpr int kRopeTicks = 1800;
    /// Somewhat more than it rises before it is stopped.
    static constexpr int kMostRows = 110;
    Projectile& coil;

    Phase phase() const { return static_cast<Phase>(ToInt(coil.ai[1])); }
    void Enter(Phase phase) const { coil.ai[1] = static_cast<float>(phase); }
    float& hasAppeared() const { return coil.localAI[0]; }
    float& risingTicks() const { return coil.localAI[1]; }

    int Column() const { return ToInt(coil.Center().X) / kTileSize; }
    // Rows grow downwards, so Min keeps the foot within 110 rows of the top: with ai[0] at 8000
    // the foot is row 500, but with the top in row 380 it becomes 490. The cap must stay above the
    // 99 rows in MustStop, or that length test could never succeed.
    int FootRow() const { return Min(ToInt(coil.ai[0]) / kTileSize, TopRow() + kMostRows); }
    int TopRow() const { return ToInt(coil.position.Y) / kTileSize; }

    /// From the foot upwards.
    template <class Visit>
    void ForEachRopeTile(Visit visit) const {
        const int x = Column();
        for (int y = FootRow(); y >= TopRow(); y--) {
            // Other tiles in the column are skipped, so removal cannot take what was already there
            // or was built later.
            if (const Tile tile = Main::tile(x, y); tile.active() && tile.type() == kRope) {
                visit(x, y);
            }
        }
    }
};

void AI_155_RemoveRope(Snake snake) {
    snake.ForEachRopeTile([](int x, int y) {
        WorldGen::KillTile(x, y);
        if (Main::netMode != Main::kSinglePlayer) {
            SendTileEdit(TileEdit::KillTile, x, y);
        }
    });
}

// Shows a puff for one tile, both when the rope appears and when it vanishes.
void AI_155_SpawnRopeIn(int x, int y) {
    const Vector2 center(x * kTileSize + 8, y * kTileSize + 8);
    // Three tiles in four give off smoke, pushed a little further the way it already drifts.
    if (!OneIn(4)) {
        const Vector2 drift = Main::rand().NextVector2Circular(1.5f, 0.8f);
        const int type = Main::rand().NextFromList({GoreID::Smoke1, GoreID::Smoke2, GoreID::Smoke3});
        Gore::NewGoreDirect(center - Vector2(16, 16), drift + Vector2(ToFloat(SignOf(drift.X)) * 0.3f, 0.0f), type)
            .alpha = 170;
    }
    for (int i = 0; i < 5; i++) {
        if (OneIn(8)) {
            Emit({Vector2(x, y) * kTileSize, 16, 16}, {.type = DustID::Smoke});
        }
        Emit({Vector2(x, y) * 16, 16, 16}, {.type = DustID::Shadowflame, .scale = 1.7f, .noGravity = true});
    }
}

void ShedMagic(Vector2 corner, int width) {
    Dust& spark = Emit({corner, width, 16},
                       {.type = DustID::Shadowflame, .alpha = 150, .scale = 0.6f, .fadeIn = 1.2f, .noGravity = true});
    spark.velocity = {spark.velocity.X * 0.5f, -3};
}

// Plants that can be cut and rope of the same kind do not stop the snake; LayRope later replaces
// the plants and leaves that rope as it is.
bool IsBlocked(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return tile.active() && !Main::tileCut[tile.type()] && tile.type() != kRope;
}

// Looks at the whole column each time and not just at the head, so a tile put in behind the snake
// stops it too. The world margins are tested first, so the loop reads only cells between two ends
// that lie inside the world.
bool MustStop(Snake snake) {
    constexpr int kLongest = 99;
    constexpr int kWorldMargin = 40;
    const int x = snake.Column();
    const int foot = snake.FootRow();
    const int top = snake.TopRow();
    if (foot - top > kLongest || !WorldGen::InWorld(x, top, kWorldMargin) ||
        !WorldGen::InWorld(x, foot, kWorldMargin)) {
        return true;
    }
    for (int y = foot; y >= top; y--) {
        if (IsBlocked(x, y)) {
            return true;
        }
    }
    return false;
}

void LayRope(Snake snake) {
    Projectile& coil = snake.coil;
    const int x = snake.Column();
    const int top = snake.TopRow();
    // Stops short of the top row, which may hold the very tile that blocked the snake.
    for (int y = snake.FootRow(); y > top; y--) {
        const Tile tile = Main::tile(x, y);
        if (WorldGen::TileEmpty(x, y) || Main::tileCut[tile.type()]) {
            // Reported only if the tile was really placed, so that others are not told of rope
            // that isn't there.
            if (WorldGen::PlaceTile(x, y, kRope, false, false, coil.owner)) {
                ReportTileEdit(TileEdit::PlaceTile, x, y, kRope);
            }
        }
    }
    // Stand reads this countdown to know when the rope has to go.
    coil.timeLeft = Snake::kRopeTicks;
    snake.Enter(Phase::Rope);
    // Other machines do not test MustStop themselves, so they learn of the new phase through this
    // update.
    coil.netUpdate = true;
    // One row lower than before, so that TopRow now gives the highest row the loop could fill.
    coil.SetTop(Vector2(x * kTileSize + 8, (top + 1) * kTileSize));
    coil.velocity = {};
}

/// Creeps up, waits, and shoots up after a second.
void Rise(Snake snake) {
    constexpr float kShootsUp = 60;
    Projectile& coil = snake.coil;
    const float ticks = ++snake.risingTicks();
    // 0 up to tick 15, rising to 1 at tick 30.
    const float waiting = Utils::Remap(ticks, 15, 30, 0, 1);
    // The speed is -3 at first, fades to 0 by tick 30 and jumps to -32, two tiles a step, at tick
    // 60. At tick 21 waiting is 0.4, which gives -1.8 and is cut to -1.
    coil.velocity.Y = ToFloat(ToInt((ticks >= kShootsUp ? -32.0f : 0.0f) - (1 - waiting) * 3));

    const Vector2 corner = coil.position - Vector2(6, 0);
    // The condition on ticks is part of the loop, so the burst of 30 comes in a single step.
    for (int i = 0; ticks == kShootsUp && i < 30; i++) {
        ShedMagic(corner, 24);
    }
    if (ticks >= kShootsUp || (waiting == 0 && OneIn(6))) {
        ShedMagic(corner, 24);
    }
    FadeIn(coil, 5);
    Animate(coil, 12, 4);
    if (IsOwnedHere(coil) && MustStop(snake)) {
        LayRope(snake);
    }
}

void Stand(Snake snake) {
    constexpr int kVanishing = 4;
    constexpr int kWorldMargin = 20;
    Projectile& coil = snake.coil;
    // The rope may be laid before the fade in Rise has finished.
    coil.alpha = 0;
    if (FirstTime(snake.hasAppeared())) {
        snake.ForEachRopeTile(AI_155_SpawnRopeIn);
    } else {
        snake.ForEachRopeTile([](int x, int y) {
            if (OneIn(80)) {
                Emit({Vector2(x * kTileSize - 6, y * kTileSize), 28, 16},
                     {.type = DustID::Shadowflame, .alpha = 150, .scale = 0.6f, .fadeIn = 1.2f, .noGravity = true})
                    .velocity.X = 0;
            }
        });
    }

    // Has to come before the removal below, because only rope tiles that still stand are visited.
    if (coil.timeLeft == kVanishing) {
        snake.ForEachRopeTile(AI_155_SpawnRopeIn);
    }
    // The rope is taken down a few ticks early, while the projectile still exists to say where it
    // is. The tiles are the owner's task, but each machine ends its own projectile.
    if (coil.timeLeft <= kVanishing) {
        const int x = snake.Column();
        if (IsOwnedHere(coil) && WorldGen::InWorld(x, snake.TopRow(), kWorldMargin) &&
            WorldGen::InWorld(x, snake.FootRow(), kWorldMargin)) {
            AI_155_RemoveRope(snake);
        }
        coil.Kill();
    }
}

} // namespace

void AI_155_MysticSnakeCoil(Projectile& projectile) {
    const Snake snake{projectile};
    const Player& owner = OwnerOf(projectile);
    // A player who has left can no longer remove the rope, so the host does it, whatever the
    // phase.
    if (!Main::NetClientOnly() && !owner.active) {
        AI_155_RemoveRope(snake);
        projectile.Kill();
        return;
    }

    switch (snake.phase()) {
    case Phase::New:
        projectile.spriteDirection = owner.Center().X > projectile.Center().X ? -1 : 1;
        projectile.velocity.Y = -5;
        snake.Enter(Phase::Rising);
        break;
    case Phase::Rising:
        Rise(snake);
        break;
    case Phase::Rope:
        Stand(snake);
        break;
    }
}

} // namespace sod::ProjectileAI
