// Helpers that float in the air: a lantern that shows treasure, a portal full of coins and a flying piggy bank.

#include "content/ids/DustID.h"
#include "content/ids/ItemID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Item.h"
#include "game/entities/ItemPool.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Siblings.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/RandomUtils.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/light/Lighting.h"
#include "game/world/tiles/Tile.h"
#include "game/world/tiles/TreasureSense.h"

namespace sod::ProjectileAI {
namespace {

// Takes tile coordinates and spreads the dust over that whole tile.
void SparkleAt(int x, int y) {
    Emit(
        {Vector2(x, y) * kTileSize, 16, 16},
        {.type = DustID::TreasureSparkle, .alpha = 150, .scale = 0.3f, .pace = 0.1f, .fadeIn = 0.75f, .noLight = true});
}

/// Makes valuable tiles around the lantern sparkle.
void ShowTreasure(const Projectile& lantern) {
    constexpr int kReach = 17;
    // The sparkles are only for show, so the scan is skipped when the lantern is more than a
    // screen's width and its own reach from the local player.
    if (lantern.Distance(Main::LocalPlayer().Center()) >= ToFloat(Main::screenWidth() + kReach * kTileSize)) {
        return;
    }
    const Point middle = lantern.Center().ToTileCoordinates();
    for (int x = middle.X - kReach; x <= middle.X + kReach; x++) {
        for (int y = middle.Y - kReach; y <= middle.Y + kReach; y++) {
            // Leaves out the world's outermost cells, and is tested before the tile is read.
            const bool inWorld = x > 0 && y > 0 && x < Main::maxTilesX - 1 && y < Main::maxTilesY - 1;
            // Three in four cells are passed over at random, so the tiles twinkle by turns. The
            // length test cuts the square down to a circle.
            if (!OneIn(4) || Vector2(x - middle.X, y - middle.Y).Length() >= kReach || !inWorld) {
                continue;
            }
            const Tile tile = Main::tile(x, y);
            if (tile.active() && Main::IsTileSpelunkable(tile)) {
                SparkleAt(x, y);
            }
        }
    }
}

/// Ahead of its owner and a little above.
void FloatBeside(Projectile& lantern, const Player& owner) {
    // Moves the lantern towards a point 40 ahead of the owner and 40 above, faster the farther it
    // has to go.
    const Vector2 goal = owner.Center() + Vector2(lantern.direction * 40, -40);
    const Vector2 way = goal - lantern.Center();
    const float distance = way.Length();
    // Hopelessly left behind, it jumps to the owner's own centre.
    if (distance > 1000) {
        lantern.SetCenter(owner.Center());
    }
    float speed = 4;
    if (distance > 200) {
        // Far away, the lantern flies through walls and speeds up: at a distance of 300 it makes 4
        // + 100 * 0.1 = 14.
        lantern.tileCollide = false;
        speed += (distance - 200) * 0.1f;
    }
    // Close to the goal it brakes and goes no faster than the distance left, so that it does not
    // shoot past.
    if (distance < speed) {
        lantern.velocity *= 0.25f;
        speed = distance;
    }
    // Two parts old velocity to one part new, which smooths the changes of direction.
    lantern.velocity = (lantern.velocity * 2 + WithLength(way, speed)) / 3;
}

// Leans the lantern into its flight and cycles through frames 4 to 7.
void PoseInHaste(Projectile& lantern) {
    constexpr float kFullTurn = 6.28f;
    const float wanted = lantern.velocity.ToRotation() + kUprightSprite;
    // Moves the rotation by a full turn when the gap is half a turn or more, so the blend takes
    // the short way. From 3.0 to -3.0, the rotation first becomes -3.28 and then eases to about
    // -3.22.
    if (Abs(lantern.rotation - wanted) >= kFullTurn / 2) {
        lantern.rotation += wanted < lantern.rotation ? -kFullTurn : kFullTurn;
    }
    lantern.rotation = (wanted + lantern.rotation * 4) / 5;
    if (++lantern.frameCounter > 4) {
        lantern.frameCounter = 0;
        lantern.frame = lantern.frame >= 7 ? 4 : lantern.frame + 1;
    }
    // Coming from a lower frame, the cycle is entered at 7, from which the next step wraps to 4.
    if (lantern.frame <= 3) {
        lantern.frame = 7;
    }
}

// Angles over half a turn are unwound first, so the lantern rights itself the short way. The tilt
// then shrinks by a tenth each tick and snaps to 0 when tiny.
void PoseAtRest(Projectile& lantern) {
    if (lantern.rotation > 3.14f) {
        lantern.rotation -= 6.28f;
    }
    lantern.rotation = Abs(lantern.rotation) < 0.01f ? 0 : lantern.rotation * 0.9f;
    Animate(lantern, 7, 4);
}

// Throws a gold coin in a random direction, up to 3 sideways and 2 up or down, at half to full
// strength. The extra 1 upwards makes the strongest throw -3 up but only 1 down.
void PourCoin(const Projectile& portal) {
    const int slot = Item::NewItem(portal.GetItemSource_FromThis(), portal.Center(), 0, 0, ItemID::GoldCoin);
    const Vector2 way = Utils::RotatedByRandom(Vector2::UnitY, ToDouble(MathHelper::TwoPi)) * Vector2(3, 2);
    Main::item[slot].velocity = way * (Main::rand().NextFloat() * 0.5f + 0.5f) - Vector2::UnitY;
}

} // namespace

void AI_090_MagicLantern(Projectile& projectile) {
    const Player& owner = OwnerOf(projectile);
    float& ticksSinceScan = projectile.localAI[0];
    if (owner.dead) {
        projectile.Kill();
    }
    // While the owner's flag is set the life is renewed each tick. Once it clears, the lantern
    // soon runs out.
    if (owner.magicLantern) {
        projectile.timeLeft = 2;
    }
    // Once the way to the owner is blocked, collision goes off, and nothing in this method turns
    // it on again.
    projectile.tileCollide = projectile.tileCollide && Collision::CanHit(projectile.position, projectile.width,
                                                                         projectile.height, owner.Center(), 1, 1);
    projectile.direction = projectile.spriteDirection = owner.direction;
    Lighting::AddLight(projectile.position, {0.35f, 0.35f, 0.1f});
    // With a scan every ten ticks and one cell in four taken, a valuable tile sparkles about once
    // in 40 ticks.
    if (++ticksSinceScan >= 10) {
        ticksSinceScan = 0;
        ShowTreasure(projectile);
    }

    FloatBeside(projectile, owner);
    if (projectile.velocity.Length() > 6) {
        PoseInHaste(projectile);
    } else {
        PoseAtRest(projectile);
    }
}

// Runs through four phases by age: it slows and fades in, stands still, pours coins, then shrinks
// away.
void AI_094_CoinPortal(Projectile& projectile) {
    // The age at which each phase ends.
    constexpr float kOpen = 40;
    // From here the pouring lasts 150 ticks, so an interval of 10, 15 or 30 yields 15, 10 or 5
    // coins.
    constexpr float kReady = 60;
    constexpr float kEmpty = 210;
    constexpr float kGone = 240;
    float& age = projectile.ai[0];
    float& ticksPerCoin = projectile.ai[1];
    float& ticksSinceCoin = projectile.localAI[0];
    Animate(projectile, 4);
    age++;
    if (age <= kOpen) {
        FadeIn(projectile, 5);
        projectile.velocity *= 0.85f;
        if (age == kOpen) {
            constexpr float kIntervals[] = {10, 15, 30};
            // Drawn at random, so the update that follows is needed for the machines to agree on
            // it.
            ticksPerCoin = kIntervals[Main::rand().Next(3)];
            projectile.netUpdate = true;
        }
    } else if (age <= kReady) {
        projectile.velocity = Vector2::Zero;
        projectile.netUpdate |= age == kReady;
    } else if (age <= kEmpty) {
        // Clients do not pour, or each would make its own coins. The counter does not advance
        // there either.
        if (!Main::NetClientOnly() && ++ticksSinceCoin >= ticksPerCoin) {
            ticksSinceCoin = 0;
            PourCoin(projectile);
        }
        projectile.netUpdate |= age == kEmpty;
    } else {
        // Thirty ticks of this take a scale of 1 down to nothing just as the portal is killed.
        projectile.scale -= 1.0f / 30;
        projectile.alpha += 15;
        projectile.netUpdate |= age == kGone - 1;
        if (age == kGone) {
            projectile.Kill();
        }
    }

    // Glitters only while fairly opaque, on an ellipse at 85% of the portal's half size, which
    // shrinks with it.
    if (projectile.alpha < 90 && OneIn(3)) {
        const Vector2 rim = Utils::RotatedByRandom(Vector2::UnitY, ToDouble(MathHelper::TwoPi)) * projectile.Size() *
                            (projectile.scale * 0.85f / 2);
        Emit(projectile.Center() + rim, {.type = DustID::GoldCoin, .pace = 0, .place = projectile.Center() + rim});
    }
    Glow(projectile, {0.24f, 0.21294118f, 0.08470589f});
}

// Glides until it has almost stopped, then parks for good and bobs in place, facing its owner.
void AI_097_FlyingPiggyBank(Projectile& projectile) {
    constexpr int kTicksPerFrame = 4;
    constexpr float kHalfBob = 90;
    float& isParked = projectile.ai[0];
    float& bob = projectile.ai[1];
    // The wings go down and up again.
    projectile.frameCounter = (projectile.frameCounter + 1) % (8 * kTicksPerFrame);
    // The counter runs from 0 to 31, which gives the frames 0, 1, 2, 3, 4, 3, 2, 1, each for four
    // ticks.
    projectile.frame = 4 - Abs(4 - projectile.frameCounter / kTicksPerFrame);

    Main::CurrentFrameFlags::HadAnActiveInteractibleProjectile = true;
    if (IsOwnedHere(projectile)) {
        ForEachSibling(projectile, [&](Projectile& other) {
            // The one with less time left goes. On a tie it is the other one.
            Projectile& older = projectile.timeLeft < other.timeLeft ? projectile : other;
            older.Kill();
        });
    }

    if (isParked == 0) {
        // Loses 6% of its speed each tick, so from a speed of 5 it parks after about 64 ticks.
        if (projectile.velocity.Length() >= 0.1f) {
            projectile.velocity *= 0.94f;
            projectile.direction = projectile.spriteDirection = projectile.velocity.X < 0 ? -1 : 1;
        } else {
            projectile.velocity = Vector2::Zero;
            isParked = 1;
            // Starts in the middle of the upward half. After 45 ticks the speed is -0.225, and
            // each later half of 90 ticks swings it between that and 0.225. Starting at 0 would
            // leave a steady upward drift.
            bob = kHalfBob / 2;
        }
        return;
    }
    const bool ownerIsLeft = OwnerOf(projectile).Center().X < projectile.Center().X;
    projectile.direction = projectile.spriteDirection = ownerIsLeft ? -1 : 1;
    bob++;
    projectile.velocity.Y += bob > 0 ? -0.005f : 0.005f;
    // Flips 90 to -90, from where it counts up through 0 again, so both halves last equally long.
    if (bob >= kHalfBob) {
        bob *= -1;
    }
}

} // namespace sod::ProjectileAI
