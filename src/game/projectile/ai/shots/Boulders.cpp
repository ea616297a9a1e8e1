// Boulders roll along the ground, and away from whatever stops them.

#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::ProjectileAI {
namespace {

// Moves a rolling boulder through one update: it pushes off one that has stopped, spins it by its
// speed, gathers pace up to a limit and lastly adds gravity. AI_025 drives this and asks ChooseWay
// for a first push only when the boulder neither falls nor moves sideways. The numbers come from
// Roll, whose defaults serve all but the moon boulder.
struct Roll {
    float topSpeed = 7;
    float acceleration = 0.05f;
    /// It gathers speed only while it falls no faster than this.
    float steepest = 6;
    float gravity = 0.3f;
};

constexpr Roll kMoonRoll{.topSpeed = 3.5f, .acceleration = 0.025f, .steepest = 1, .gravity = 0.06f};

/// Away from the nearest wall; in the open by its place.
float ChooseWay(const Projectile& boulder) {
    const int row = ToInt(boulder.position.Y / kTileSize);
    const auto isWall = [row](float x) {
        const int column = ToInt(x / kTileSize);
        return WorldGen::SolidTile(column, row) || WorldGen::SolidTile(column, row + 1);
    };
    // Short reaches are tried on both sides before longer ones, so the nearer wall decides. At
    // equal reach the left wall wins and the boulder goes right.
    for (const float reach : {8.0f, 24.0f, 40.0f}) {
        if (isWall(boulder.position.X - reach)) {
            return 0.5f;
        }
        if (isWall(boulder.position.X + ToFloat(boulder.width) + reach)) {
            return -0.5f;
        }
    }
    return ToInt(boulder.Center().X / kTileSize) % 2 == 0 ? 0.5f : -0.5f;
}

} // namespace

void AI_025(Projectile& projectile) {
    if (projectile.type == ProjectileID::BouncyBoulder) {
        projectile.localAI[0]++;
    } else if (projectile.type == ProjectileID::LifeCrystalBoulder) {
        projectile.frame = Main::tileFrame[TileID::LifeCrystalBoulder];
    }

    Vector2& velocity = projectile.velocity;
    if (!FirstTime(projectile.ai[0]) && velocity.Y <= 0 && velocity.X == 0) {
        velocity.X = ChooseWay(projectile);
    }
    projectile.rotation += velocity.X * 0.06f;
    LimitFallSpeed(projectile);

    const bool ofTheMoon = projectile.type == ProjectileID::MoonBoulder;
    const Roll roll = ofTheMoon ? kMoonRoll : Roll{};
    // A moon boulder rising fast gathers no speed either; for the others an upward speed is
    // negative and passes the test.
    const float fall = ofTheMoon ? Abs(velocity.Y) : velocity.Y;
    // The limit is tested before the gain, so 6.98 still passes and becomes 7.03. From a push of
    // 0.5, a default roll needs about 130 updates to reach 7.
    if (fall <= roll.steepest && Abs(velocity.X) < roll.topSpeed) {
        velocity.X += ToFloat(SignOf(velocity.X)) * roll.acceleration;
    }
    velocity.Y += roll.gravity;
    if (projectile.type == ProjectileID::BeeHive && projectile.wet) {
        projectile.Kill();
    }
}

} // namespace sod::ProjectileAI
