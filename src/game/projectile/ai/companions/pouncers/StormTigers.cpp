// The storm tiger leaps through several enemies at once, and hovers over those that fly.

#include "base/utils/Geometry.h"
#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/companions/pouncers/Pouncer.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/state/FrameState.h"
#include "game/state/Palette.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/framing/Framing.h"

namespace sod::ProjectileAI {

using namespace ProjectileID;

namespace {

/// How far under a target it looks for ground, in tiles.
constexpr int kGroundSearch = 15;

/// Owner's machine only: the steps until the next leaps.
float& LeapCooldown(Projectile& tiger) {
    return tiger.localAI[0];
}

// Counts from the prey's top, so its own height is included: a top in row 10 above ground in row
// 13 gives 3. A result equal to kGroundSearch means that no tile was found.
int RowsAboveGround(const NPC& prey) {
    const Point top = prey.Top().ToTileCoordinates();
    for (int row = 0; row < kGroundSearch; row++) {
        if (Framing::GetTileSafely(top.X, top.Y + row).active()) {
            return row;
        }
    }
    return kGroundSearch;
}

/// Takes out the one whose centre is nearest to a point.
const NPC* TakeNearest(List<const NPC*>& candidates, Vector2 point) {
    const auto nearest = std::ranges::min_element(candidates, {}, [&](const NPC* npc) { return npc->Distance(point); });
    // An empty list has no nearest element, and null tells PlanLeaps so.
    if (nearest == candidates.end()) {
        return nullptr;
    }
    const NPC* taken = *nearest;
    // Taking it out keeps PlanLeaps from choosing the same enemy twice.
    candidates.RemoveAt(ToInt(nearest - candidates.begin()));
    return taken;
}

/// Through the enemy nearest to the tiger, some others, and last the one nearest to the owner.
List<Vector2> PlanLeaps(const Pouncer& tiger) {
    const Vector2 home = tiger.owner.Center();
    const Rectangle area(ToInt(home.X) - 800, ToInt(home.Y) - 400, 1600, 800);
    List<const NPC*> candidates;
    ForEachPrey(tiger.body, [&](const NPC& npc) {
        if (npc.Hitbox().Intersects(area)) {
            candidates.Add(&npc);
        }
    });

    List<Vector2> places;
    // The last target is picked first, so that it is secured even when there is only one enemy. In
    // that case there is no first one and the plan has a single stop.
    const NPC* last = TakeNearest(candidates, home);
    if (last == nullptr) {
        return places;
    }
    if (const NPC* first = TakeNearest(candidates, tiger.body.Center())) {
        places.Add(first->Center());
    }
    const int gems = tiger.owner.ownedProjectileCounts[StormTigerGem];
    // The last stop is added after this loop and is not held to the limit. With 3 gems and enough
    // enemies the tiger makes 4 stops: the first, two chosen at random and the last.
    for (int i = 1; !candidates.empty() && ToInt(places.size()) < gems; i++) {
        const int chosen = Main::rand().Next(ToInt(candidates.size()));
        // Later stops are reached later, so they aim further ahead of a moving enemy: by 4 steps
        // of its speed for the first pick, 8 for the second.
        places.Add(candidates[chosen]->Center() + candidates[chosen]->velocity * (4.0f * i));
        candidates.RemoveAt(chosen);
    }
    places.Add(last->Center());
    const Projectile& body = tiger.body;
    // The tiger would be stuck in tiles beside the last enemy, so it adds a leap to its owner.
    if (Collision::SolidCollision(last->Center() - body.Size() / 2, body.width, body.height)) {
        places.Add(home);
    }
    return places;
}

bool AI_067_TigerSpecialAttack(const Pouncer& tiger) {
    Projectile& body = tiger.body;
    const List<Vector2> places = PlanLeaps(tiger);
    // Also guards the division by the number of stops below.
    if (places.empty()) {
        return false;
    }
    // More stops mean shorter leaps: one stop allows 20 steps, four allow 7.
    const int longest = Min(20, 30 / ToInt(places.size()));
    Vector2 from = body.Center();
    int total = 0;
    for (const Vector2 place : places) {
        // It lands a little beyond.
        const Vector2 to = place + Vector2(from.X < place.X ? 20 : -20, 0);
        const Vector2 way = to - from;
        // A way of 200 pixels asks for 200 / 50 + 4 = 8 steps. With four stops that is cut to 7,
        // and 5 is the least.
        const int length = Max(Min(longest, ToInt(std::ceil(way.Length() / 50)) + 4), 5);
        // The whole way is passed as the velocity, and the two last values are the wait and the
        // length, both times four. After two leaps of 7 steps the third starts at -56 and waits 56
        // calls.
        Projectile::NewProjectile(body.GetProjectileSource_FromThis(), from, way, WhiteTigerPounce, body.damage, 0,
                                  body.owner, -4.0f * total, 4.0f * length);
        total += length;
        from = to;
    }
    // The tiger is at the end at once and stays there while the leaps play out, for as many steps
    // as they take together.
    body.SetCenter(from);
    tiger.Enter(Pouncer::kLeaping, ToFloat(total));
    return true;
}

void ShedStorm(const Projectile& tiger) {
    if (tiger.velocity != Vector2::Zero && OneIn(18)) {
        Dust& dust = Emit(tiger, {.type = DustID::Sandnado, .size = 0.3f, .fadeIn = 0.5f, .noLight = true});
        dust.velocity += tiger.velocity * 0.005f;
    }
}

Vector3 LightOf(int type) {
    switch (type) {
    case StormTigerTier1:
        return Vector3(0.5f);
    case StormTigerTier2:
        return Vector3(0.8f);
    default:
        return Color::Lerp(Main::OurFavoriteColor, Color::White, 0.8f).ToVector3();
    }
}

void Bounce(Projectile& tiger, const NPC& prey, float up) {
    // A rising tiger is left alone, so one touch does not bounce it again in each step.
    if (tiger.Hitbox().Intersects(prey.Hitbox()) && tiger.velocity.Y >= 0) {
        tiger.velocity = {tiger.direction * 10.0f, -up};
    }
}

} // namespace

void Prowl(const Pouncer& tiger) {
    Projectile& body = tiger.body;
    if (tiger.mode() != Pouncer::kLeaping) {
        ShedStorm(body);
        Glow(body, LightOf(body.type));
    }
    // Only the owner's machine plans leaps, so that they are not made twice.
    if (!IsOwnedHere(body)) {
        return;
    }
    float& cooldown = LeapCooldown(body);
    if (cooldown > 0) {
        cooldown--;
    } else if (body.damage != 0) {
        // The type ids must follow one another: the first tier rests 360 steps, the next id 300
        // and the one after it 240.
        const int rest = 360 - 60 * (body.type - StormTigerTier1);
        // Without an enemy in reach it looks again after 10 steps and does not spend the long
        // rest.
        cooldown = AI_067_TigerSpecialAttack(tiger) ? ToFloat(rest) : 10;
    }
}

Step MeetPrey(const Pouncer& tiger) {
    // With no ground under the prey the tiger could not stay near it by jumping. Ending the step
    // here keeps ChasePrey and Walk from acting on the old mode.
    if (RowsAboveGround(*tiger.prey) == kGroundSearch) {
        tiger.Enter(Pouncer::kHovering);
        return Step::Ends;
    }
    Bounce(tiger.body, *tiger.prey, 4);
    return Step::Continues;
}

void HoverOverPrey(const Pouncer& tiger) {
    constexpr float kTopSpeed = 20;
    Projectile& body = tiger.body;
    // Hovering starts when there is no ground within 15 rows but stops only at 6 or fewer. The gap
    // keeps the tiger from switching back and forth.
    if (!tiger.IsPreyInRange() || RowsAboveGround(*tiger.prey) <= 6) {
        tiger.mode() = Pouncer::kWalking;
        tiger.timer() = 0;
        return;
    }
    Bounce(body, *tiger.prey, 8);
    // The cosine takes 40 ticks for a full turn. The next line uses its size without the sign, so
    // the tiger bobs every 20 ticks between the prey's top and 40 pixels above it.
    const float wave = ToFloat(std::cos(Main::timeForVisualEffects / 40 * ToDouble(MathHelper::TwoPi)));
    const Vector2 goal = tiger.prey->Top() - Vector2(0, 40 * Abs(wave));
    // The wanted speed is the gap itself, 20 at most, and the speed may change by 4 in a step, so
    // it closes in without a jerk.
    body.velocity = body.velocity.MoveTowards(Capped(goal - body.Center(), kTopSpeed), 4);
    body.frame = tiger.IsSmallTiger() ? 8 : 10;
    body.rotation += body.spriteDirection * 0.6f;
}

} // namespace sod::ProjectileAI
