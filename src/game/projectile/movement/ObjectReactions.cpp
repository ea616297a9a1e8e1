// What the balls, boulders and other solid things with a rule of their own do when they hit a tile.
#include "base/utils/Angles.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/localization/Names.h"
#include "content/localization/NetworkText.h"
#include "framework/services/NetMode.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/NPC.h"
#include "game/entities/views/Companions.h"
#include "game/entities/views/Objects.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/movement/TileHit.h"
#include "game/world/collision/TileContact.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileID;

/// A boulder that lands faster than this shakes the ground.
constexpr float kHardLanding = 5;

/// Bounces also off a floor that it only slides along, and loses as much speed again. Returns whether it bounced.
bool Tumble(const TileHit& hit, float shareX, float shareY, bool fromAnyHeight) {
    Projectile& object = hit.projectile;
    bool bounced = hit.BounceX(shareX);
    // The first test also holds when the object came in with no vertical speed, which is how
    // sliding counts as a bounce. Otherwise a floor needs an entry speed above 2, unless any
    // height will do.
    if (object.velocity.Y == 0 || (hit.HitY() && (fromAnyHeight || hit.entry.Y > 2))) {
        object.velocity.Y = hit.entry.Y * -shareY;
        bounced = true;
    }
    // Scales by the ratio of new speed to old. Entry (0, 8) with a share of 0.75 gives 6 upwards,
    // then 6 * 6 / 8 = 4.5. The zero check avoids a division by zero.
    if (bounced && hit.entry != Vector2::Zero) {
        object.velocity *= object.velocity.Length() / hit.entry.Length();
    }
    return bounced;
}

// Takes the entry velocity because the bounce has already changed the object's own, which may now
// point away from the tile.
void ChipTilesAlongEntry(const TileHit& hit) {
    const Projectile& object = hit.projectile;
    Collision::HitTiles(object.position, hit.entry, object.width, object.height);
}

void BounceDeadlySphere(const TileHit& hit) {
    Projectile& sphere = hit.projectile;
    if (!Tumble(hit, 1, 0.5f, true)) {
        return;
    }
    const float phase = ChargingMinionView{sphere}.phase();
    if (phase == 7 && sphere.velocity.Y < -0.1f) {
        sphere.velocity.Y += 0.1f;
    }
    if (phase >= 6 && phase < 9) {
        ChipTilesAlongEntry(hit);
    }
    // Each bounce adds to the weariness, whatever the phase.
    ChargingMinionView{sphere}.weariness() += 30;
}

void BounceFootball(const TileHit& hit) {
    Projectile& ball = hit.projectile;
    const bool firstBounce = FootballView{ball}.hasBounced() != 1;
    const float share = firstBounce ? 1 : 0.6f;
    hit.BounceX(share);
    hit.BounceUp(share, 0.7f);
    // Drops tiny vertical speeds to zero so that the ball settles.
    if (Abs(ball.velocity.Y) < 0.5f) {
        ball.velocity.Y = 0;
    }
    // The |= keeps an update that is already pending. Later bounces ask for none of their own.
    ball.netUpdate |= firstBounce;
    FootballView{ball}.hasBounced() = 1;
}

/// Tells how often a beach ball was kept in the air, if that was a feat.
void EndRally(Projectile& ball) {
    constexpr Color kNewsColor(255, 240, 20);
    // Reads the count and resets it in one step, so a short rally also starts again from zero. It
    // takes 11 touches to make the news.
    const int touches = ToInt(std::exchange(BeachBallView{ball}.kicks(), 0.0f));
    if (touches <= 10) {
        return;
    }
    const NetworkText news = NetworkText::FromKey(
        "Game.BallBounceResult", NetworkText::FromKey(Lang::GetProjectileName(ball.type).Key()), touches);
    // A client in a multiplayer game prints nothing itself, since the host broadcasts the message.
    if (Main::netMode == Main::kSinglePlayer) {
        Main::NewText(news.ToString(), kNewsColor.R, kNewsColor.G, kNewsColor.B);
    } else if (Main::NetHost()) {
        ChatHelper::BroadcastChatMessage(news, kNewsColor);
    }
}

/// A bunny that has come to rest hops off as a creature.
void LandBunny(const TileHit& hit) {
    constexpr float kDueForRelease = -1;
    constexpr float kExploding = -2;
    constexpr float kReleased = -3;
    Projectile& bunny = hit.projectile;
    float& state = ExplosiveView{bunny}.age();
    const bool settled = ManhattanLength(bunny.velocity) < 2 || state == kDueForRelease;
    // The released state must be excluded, or a bunny lying still would set free another creature
    // at each hit.
    if (!settled || state == kExploding || state == kReleased) {
        return hit.Bounce(0.5f);
    }
    if (IsOwnedHere(bunny)) {
        // The style packs direction and harm into 1 to 4. Moving right gives 1, anything else 2,
        // and a bunny without damage adds 2, so a harmless one moving left gets 4.
        const int style = (bunny.velocity.X > 0 ? 1 : 2) + (bunny.damage == 0 ? 2 : 0);
        NPC::ReleaseNPC(ToInt(bunny.Center().X), ToInt(bunny.Bottom().Y) - 4, NPCID::ExplosiveBunny, style,
                        bunny.owner);
        state = kReleased;
        bunny.netUpdate = true;
    }
}

void BurstSpikes(const Projectile& cactus) {
    if (!IsOwnedHere(cactus)) {
        return;
    }
    // The upper bound is exclusive, so 3 to 5 spikes appear.
    const int count = Main::rand().Next(3, 6);
    const float offset = Main::rand().NextFloat();
    for (int spike = 0; spike < count; spike++) {
        // Spreads the spikes evenly round a circle, turned by one shared random offset. Four
        // spikes lie a quarter turn apart.
        Vector2 velocity = Utils::ToRotationVector2((offset + ToFloat(spike) / count) * MathHelper::TwoPi) * 2;
        // A spike aimed into the ground is reversed on both axes and slowed: (1.2, 1.6) becomes
        // (-0.84, -1.12).
        if (velocity.Y > 0) {
            velocity *= -0.7f;
        }
        Spawn(cactus, {.type = RollingCactusSpike, .velocity = velocity, .damage = 30, .knockBack = 2});
    }
}

/// Bounces from a hard landing and breaks on a wall.
void CrashBoulder(const TileHit& hit) {
    Projectile& boulder = hit.projectile;
    const bool isCactus = boulder.type == RollingCactus;
    if (hit.HitY() && hit.entry.Y > kHardLanding) {
        hit.Thud();
        hit.BounceY(isCactus ? 0.65f : 0.2f);
        if (isCactus) {
            BurstSpikes(boulder);
        }
    }
    // Tested apart from the landing, so a boulder that lands hard in a corner both thuds and
    // breaks.
    if (hit.HitX()) {
        boulder.Kill();
        if (isCactus) {
            BurstSpikes(boulder);
        }
    }
}

void BounceBouncyBoulder(const TileHit& hit) {
    Projectile& boulder = hit.projectile;
    const auto share = [](float speed) {
        // Slow hits lose far more than fast ones, which brings the boulder to rest: 0.4 returns as
        // 0.04, but 2 as 1.9.
        return speed < 0.5f ? 0.1f : speed < 0.75f ? 0.25f : speed < 1 ? 0.5f : 0.95f;
    };
    const Vector2 speed(Abs(hit.entry.X), Abs(hit.entry.Y));
    // The bounce stands first because && would otherwise skip it on slow hits. The speed test only
    // decides whether the hit counts as hard.
    const bool hardOnWall = hit.BounceX(share(speed.X)) && speed.X > kHardLanding;
    const bool hardOnFloor = hit.BounceY(share(speed.Y)) && speed.Y > kHardLanding;
    float& hardHits = BoulderView{boulder}.hits();
    if (hardOnWall || hardOnFloor) {
        hardHits++;
        hit.Thud();
    }
    // Ends a boulder that has all but stopped once the age value is past 50, or any boulder on its
    // 21st hard hit, counting from zero.
    if ((boulder.velocity.Length() < 0.1f && BoulderView{boulder}.ageOrBlast() > 50) || hardHits > 20) {
        boulder.Kill();
    }
}

/// It rebounds from a few walls, but from none once it has begun to roll.
void BounceMoonBoulder(const TileHit& hit) {
    Projectile& boulder = hit.projectile;
    float& wallsHit = BoulderView{boulder}.hits();
    if (hit.HitY() && hit.entry.Y > 4) {
        hit.Thud();
        hit.BounceY(0.9f);
    } else if (hit.HitY() && hit.entry.Y > 0) {
        // A soft landing means it is rolling. The count jumps past the limit, so the next wall
        // breaks it, even one met in this same hit.
        wallsHit = 999;
    }
    if (!hit.HitX()) {
        return;
    }
    // Counting from zero, four walls turn it back and the fifth breaks it.
    if (wallsHit <= 3) {
        hit.BounceX(0.75f);
        wallsHit++;
    } else {
        boulder.Kill();
    }
}

bool ReactAsHeavyObject(const TileHit& hit) {
    switch (hit.projectile.type) {
    case Boulder:
    case BeeHive:
    case MiniBoulder:
    case LifeCrystalBoulder:
    case RollingCactus:
        CrashBoulder(hit);
        return true;
    case BouncyBoulder:
        BounceBouncyBoulder(hit);
        return true;
    case MoonBoulder:
        BounceMoonBoulder(hit);
        return true;
    case DeadlySphere:
        BounceDeadlySphere(hit);
        return true;
    case ExplosiveBunny:
        LandBunny(hit);
        return true;
    case SiegeGoblinBomb:
        // Cuts the remaining life short instead of killing it on the spot.
        hit.projectile.timeLeft = 4;
        return true;
    default:
        return false;
    }
}

} // namespace

bool ReactAsBouncingObject(const TileHit& hit) {
    Projectile& object = hit.projectile;
    switch (object.type) {
    case BoneGloveProj:
    case NurseSyringeHeal:
        // A hit too soft to bounce costs no penetration.
        if (Tumble(hit, 0.75f, 0.75f, false)) {
            object.penetrate--;
            if (object.type == BoneGloveProj) {
                ChipTilesAlongEntry(hit);
            }
        }
        return true;
    case VaskelsDrone:
        hit.BounceIfFast(0.25f, 0.25f);
        return true;
    case ReleaseDoves:
        hit.BounceX(0.8f);
        hit.BounceY(0.5f);
        return true;
    case ReleaseLantern:
        hit.BounceX();
        // A lantern that bumps a ceiling comes back at a quarter of its speed, while one that
        // lands keeps all of it.
        hit.BounceY(hit.entry.Y < 0 ? 0.25f : 1);
        return true;
    case Football:
        BounceFootball(hit);
        return true;
    case BeachBall:
        // The rally ends before the bounce, which the ball then shares with the spider.
        EndRally(object);
        [[fallthrough]];
    case BabySpider:
        hit.BounceX(0.6f);
        hit.BounceUp(0.6f, 2);
        return true;
    case BouncyGlowstick:
    case BouncyBomb:
    case BouncyGrenade:
    case BouncyDynamite:
        hit.BounceIfFast(0.9f, 0.9f);
        return true;
    case QueenSlimeMinionPinkBall:
    case QueenSlimeGelAttack:
    case VolatileGelatinBall:
        hit.BounceIfFast(0.4f, 0.95f);
        object.penetrate--;
        return true;
    default:
        return ReactAsHeavyObject(hit);
    }
}

} // namespace sod
