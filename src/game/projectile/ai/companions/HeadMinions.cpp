// What gathers over its owner's head: birds that perch there, gems that count the minion slots, and small stars.

#include "base/utils/Angles.h"
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/MountID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/companions/Companions.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/state/FrameState.h"
#include "game/state/HeldItemOffsets.h"
#include "game/state/TypeProperties.h"
#include "game/world/collision/SolidQueries.h"

namespace sod {
namespace ProjectileAI {

using namespace ProjectileID;

namespace {

/// How far a body's pose moves what sits on the head.
Vector2 HeadgearOffset(const Player& owner) {
    // Dividing the pixel offset by the frame height gives the pose number, so with a height of 56
    // a Y of 112 means pose 2. Max keeps a height of zero from dividing by zero.
    const int frame = owner.bodyFrame.Y / Max(owner.bodyFrame.Height, 1);
    return Main::OffsetsPlayerHeadgear[frame] - Vector2(0, 2);
}

// Where a minion stands among its group: a position that counts from 0, and the size of the group.
// The homes of birds, gems and stars are derived from it.
struct Place {
    int index = 0;
    int total = 0;
};

Place PlaceOf(const Projectile& minion) {
    Place place;
    minion.AI_GetMyGroupIndexAndFillBlackList(nullptr, place.index, place.total);
    return place;
}

// The slot stays at -1 unless the search writes one into it. Both callers test the result for null
// and take that as having no target.
const NPC* FindTarget(Projectile& minion) {
    int slot = -1;
    minion.Minion_FindTargetInRange(800, slot, false);
    return CreatureInSlot(ToFloat(slot));
}

// Birds.

int PerchedFrame(const Projectile& bird) {
    // The last frame of the sheet shows the bird at rest. AI_158_BabyBird passes the same number
    // to Animate as the frame count, which leaves this frame out of the flight loop.
    return Main::projFrames[bird.type] - 1;
}

void FlyTilted(Projectile& bird, float tilt) {
    FaceFlight(bird);
    bird.rotation = bird.velocity.X * tilt;
}

Vector2 SignsOf(Vector2 way) {
    return {SignOf(way.X), SignOf(way.Y)};
}

// Three ranges steer the bird: inside the prey it speeds up along its course, beyond 150 it blends
// towards a speed of 6, and in between it gains 0.35 on each axis. Tile collision comes back only
// when the body is clear of solid tiles, since HeadHome may have left it inside one, and the two
// near ranges switch it off again.
void Peck(Projectile& bird, const NPC& prey) {
    constexpr float kTopSpeed = 8;
    if (!Collision::SolidCollision(bird.position, bird.width, bird.height)) {
        bird.tileCollide = true;
    }
    const Vector2 way = prey.Center() - bird.Center();
    if (bird.Hitbox().Intersects(prey.Hitbox())) {
        bird.tileCollide = false;
        // The sum of both axes is tested here, not the true length: at (5, 4) the sum is 9 and the
        // bird gains nothing, though its length is about 6.4.
        bird.velocity *= ManhattanLength(bird.velocity) < kTopSpeed ? 1.1f : 1;
        bird.velocity = Capped(bird.velocity, kTopSpeed);
    } else if (way.Length() > 150) {
        bird.velocity = Vector2::Lerp(bird.velocity, WithLength(way, 6), 0.15f);
    } else {
        bird.tileCollide = false;
        bird.velocity = Capped(bird.velocity + SignsOf(way) * 0.35f, kTopSpeed);
    }
    KeepApart(bird, 3.0f * bird.width, 0.025f);
    FlyTilted(bird, 0.1f);
}

// The bird is placed anew each time this runs, so its velocity must be zero or it would drift off
// the head between steps.
void Perch(Projectile& bird, const Player& owner, Vector2 home) {
    bird.SetCenter(home);
    bird.frameCounter = 0;
    bird.frame = PerchedFrame(bird);
    bird.velocity = Vector2::Zero;
    bird.rotation = 0;
    bird.spriteDirection = bird.direction = owner.direction;
}

// The nearer the bird gets, the gentler it flies: a jump beyond kTeleportDistance, a blended chase
// beyond 40, a slow nudge below that, and at last the perch. Tiles are ignored throughout, so
// walls can't keep it from its owner.
void HeadHome(Projectile& bird, const Player& owner) {
    bird.tileCollide = false;
    const int index = PlaceOf(bird).index;
    bird.localAI[0] = ToFloat(index);
    const Vector2 home = Projectile::AI_158_GetHomeLocation(owner, index);
    const Vector2 way = home - bird.Center();
    const float distance = way.Length();
    // A perched bird has no rotation of its own, so it doesn't settle on a flipped, turned or
    // tilted head. Close to such a head no branch runs and it keeps its velocity.
    const bool upright = owner.gravDir > 0 && owner.fullRotation == 0 && owner.headRotation == 0;
    if (distance > kTeleportDistance) {
        Perch(bird, owner, home);
    } else if (distance > 40) {
        // At a distance of 400 the top speed is 8.4 and haste about 2.9. The bird blends 2.5% of
        // the way towards a speed of about 24, then is capped at 8.4, so haste sharpens the turn
        // without raising the limit.
        const float topSpeed = 0.006f * distance + 6;
        const float haste = MathHelper::Lerp(1, 5, Utils::GetLerpValue(40, 800, distance, true));
        bird.velocity = Capped(Vector2::Lerp(bird.velocity, WithLength(way, haste * topSpeed), 0.025f), topSpeed);
        KeepApart(bird, ToFloat(bird.width), 0.05f);
        FlyTilted(bird, 0.04f);
    } else if (distance > owner.velocity.Length() + 8) {
        bird.velocity = Capped(bird.velocity + SignsOf(way) * 0.05f, 6);
        FlyTilted(bird, 0.1f);
    } else if (upright) {
        Perch(bird, owner, home);
    }
}

// Counters.

/// Rows of four that spin over the head; what is left over stands in a fan on top.
Vector2 AI_164_GetHomeLocation(const Player& master, Place place) {
    constexpr int kRow = 4;
    const int row = place.index / kRow;
    const bool isLastRow = row == (place.total - 1) / kRow;
    // With six gems, row 1 has 2 left over and is spread as a pair. With eight, the remainder is
    // 0, and the row counts as a full four rather than as empty.
    const int left = (place.total - kRow * row) % kRow;
    const int count = isLastRow && left > 0 ? left : kRow;
    const int index = place.index % count;
    float turn = ToFloat(index) / count;
    // The rows are set an eighth of a turn apart, and all spin twice while the counter runs from 0
    // to 1.
    float spin = 0.125f * row + 2 * master.miscCounterNormalized();
    // The top row stands still unless it is also the first. A single gem points straight up, two
    // stand at a quarter and three quarters of a turn, and four run from -0.25 to 0.25 of a turn
    // in steps of a sixth.
    if (row > 0 && isLastRow) {
        spin = 0;
        turn = count == 1 ? 0 : count == 2 ? 0.25f + 0.5f * index : (index - (count - 1) / 2.0f) / 6;
    }
    // Each row lies 12 farther out than the one before: row 0 at a radius of 8, row 1 at 20.
    const Vector2 offset = Vector2(0, -12 * row - 8).RotatedBy(ToDouble((turn + spin) * MathHelper::TwoPi));
    const Vector2 overHead = HeadgearOffset(master) - Vector2(0, 61 * master.gravDir);
    return (master.MountedCenter() + overHead + offset + Vector2(0, master.gfxOffY)).Floor();
}

// Stars.

struct Star {
    // The dispatcher compares the phase with idle and recoiling alone, so any other value counts
    // as attacking.
    static constexpr float kRecoiling = -1;
    static constexpr float kIdle = 0;
    static constexpr float kAttacking = 60;

    Projectile& star;
    Player& owner;

    float& phase() const { return star.ai[0]; }
    /// The target's slot, or the steps since a hit.
    float& target() const { return star.ai[1]; }

    // The target falls back to 0 because Recoil reads that field as its step count and plays its
    // burst at 0. Changing phase without clearing it would skip the burst.
    void Enter(float phase, float target = 0) const {
        star.ai[0] = phase;
        star.ai[1] = target;
        star.netUpdate = true;
    }
};

/// They run around a flat ring, which widens with their number.
Vector2 PlaceInRing(const Star& star) {
    const Place place = PlaceOf(star.star);
    // The period grows with the group, so a star takes the place of its neighbour after 0.66
    // seconds whatever their number. Five stars need 3.3 seconds for a lap of a ring that reaches
    // 24 sideways and 4.8 up and down; a lone star gets a radius of 0.
    const float period = 0.66f * Max(place.total, 1);
    const float angle = MathHelper::TwoPi * (ToFloat(place.index) / Max(place.total, 1) +
                                             Mod(Main::GlobalTimeWrappedHourly, period) / period);
    const Vector2 ring = Vector2::UnitY.RotatedBy(ToDouble(angle)) * Vector2(6, 1.2f) * ToFloat(place.total - 1);
    return (star.owner.Top() + Vector2(0, star.owner.gfxOffY - 30) + ring).Floor();
}

// The velocity is the whole way to the place, so a star within reach lands on it in one step. The
// cap rises from 10 to 40 between distances of 200 and 600. When prey turns up, this step still
// heads for the ring and the dive begins with the next.
void Circle(const Star& star) {
    Projectile& body = star.star;
    const Vector2 place = PlaceInRing(star);
    if (body.Distance(place) >= 3000) {
        body.SetCenter(place);
    }
    const Vector2 way = place - body.Center();
    const float distance = way.Length();
    body.velocity = Capped(way, 10 + 30 * Utils::GetLerpValue(200, 600, distance, true));
    if (const NPC* prey = FindTarget(body)) {
        star.Enter(Star::kAttacking, ToFloat(prey->whoAmI));
    }
    const Vector2 heading = distance < 40 ? Vector2::UnitY : body.velocity.SafeNormalize(Vector2::UnitY);
    body.rotation = Utils::AngleLerp(body.rotation, heading.ToRotation() + MathHelper::PiOver2, 0.2f);
}

// Prey that is gone sends the star into its recoil, with sound and dust as after a hit. Prey that
// is 900 or more from the owner sends it straight back to the ring.
void Dive(const Star& star) {
    Projectile& body = star.star;
    const NPC* prey = PreyInSlot(body, star.target());
    if (prey == nullptr) {
        star.Enter(Star::kRecoiling);
    } else if (prey->Distance(star.owner.Center()) >= 900) {
        star.Enter(Star::kIdle);
    } else {
        body.velocity = Capped(prey->Center() - body.Center(), 16);
        body.rotation = Utils::AngleLerp(body.rotation, body.velocity.ToRotation() + MathHelper::PiOver2, 0.4f);
    }
    KeepApart(body, 5.0f * body.width, 0.1f);
}

void Recoil(const Star& star) {
    Projectile& body = star.star;
    float& steps = star.target();
    if (steps == 0) {
        SoundEngine::PlaySound(SoundID::Dig, body.position);
        for (int i = 0; i < 2; i++) {
            Dust& dust = Emit(
                body,
                {.type = DustID::BlueMagic, .pace = 0, .push = body.velocity * 0.2f, .size = 1.4f, .noGravity = true});
            if (!OneIn(3)) {
                dust.scale *= 1.3f;
                dust.velocity *= 1.1f;
            }
        }
        body.velocity += Main::rand().NextVector2CircularEdge(4, 4);
    }
    steps++;
    body.rotation += body.velocity.X * 0.1f + body.velocity.Y * 0.05f;
    body.velocity *= 0.92f;
    // The count rises before this test, so a recoil lasts nine steps, in which the drag leaves
    // about 47% of the speed.
    if (steps >= 9) {
        star.phase() = Star::kIdle;
        steps = 0;
    }
}

} // namespace

void AI_158_BabyBird(Projectile& projectile) {
    const Player& owner = OwnerOf(projectile);
    LiveByBuff(projectile);
    // This must come before HeadHome, because Perch overwrites the frame with the resting one.
    Animate(projectile, 6, PerchedFrame(projectile));
    const NPC* prey = FindTarget(projectile);
    // The distance is measured from the owner, so a bird that has strayed doesn't follow prey ever
    // farther away.
    if (prey != nullptr && prey->Distance(owner.Center()) <= 800) {
        Peck(projectile, *prey);
    } else {
        HeadHome(projectile, owner);
    }
}

void AI_164_StormTigerGem(Projectile& projectile) {
    const Player& owner = OwnerOf(projectile);
    // The count is tested first, so a counter that is alone doesn't reach FirstTime and keeps its
    // sound for when another joins it.
    if (projectile.type == ZavuzezCounter && owner.ownedProjectileCounts[ZavuzezCounter] > 1 &&
        FirstTime(projectile.localAI[0])) {
        SoundEngine::PlaySound(SoundID::ZavuzezUpgrade, projectile.Center());
    }
    LiveByBuff(projectile);
    Animate(projectile, 4, 6);
    projectile.SetCenter(AI_164_GetHomeLocation(owner, PlaceOf(projectile)));
}

void AI_169_Smolstars(Projectile& projectile) {
    const Star star{projectile, OwnerOf(projectile)};
    LiveByBuff(projectile);
    if (star.phase() == Star::kIdle) {
        Circle(star);
    } else if (star.phase() != Star::kRecoiling) {
        Dive(star);
    } else {
        Recoil(star);
    }
}

} // namespace ProjectileAI

Vector2 Projectile::AI_158_GetHomeLocation(const Player& master, int stackedIndex) {
    constexpr int kLayer = 6;
    constexpr Vector2 kPlaces[kLayer] = {{0, 0}, {8, -2}, {-10, -2}, {0, -10}, {10, -10}, {-12, -10}};
    const Vector2 flip(master.direction, master.gravDir);
    // Six places make a layer, and further birds repeat them 16 higher. Index 8 takes place 2,
    // (-10, -2), in layer 1. The flip mirrors the places with the owner's facing and gravity.
    Vector2 place = ProjectileAI::HeadgearOffset(master) + kPlaces[stackedIndex % kLayer] * flip -
                    Vector2(0, 16 * master.gravDir) * ToFloat(stackedIndex / kLayer);
    if (master.mount.Active() && master.mount.Type() == MountID::Wolf) {
        place += Vector2(-10 * master.direction, 6);
    }
    const Vector2 head = master.RotatedRelativePoint(master.MountedCenter());
    return (head + Vector2(0, -21 * master.gravDir) + place).Floor();
}

} // namespace sod
