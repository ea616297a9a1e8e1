// Nails, javelins and spikes that stay in what they hit.

#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/state/RandomUtils.h"

namespace sod::ProjectileAI {
namespace {

// Moves shots that arc through the air and then stay in what they struck. Nail and Javelin are
// thin views that give names to a projectile's `ai` and `localAI` floats, so copying one still
// works on the same shot. AI_093_StickingNail tells flight, tile and creature apart by `ai[0]`,
// and a nail that loses its creature falls out and flies again. AI_113_StickingJavelin chooses
// between flight and Stick, and sends a stardust cell after its prey instead of along an arc. In a
// creature, the velocity no longer moves the shot but tells how far from the creature's centre it
// sits.
struct Nail {
    static constexpr float kInTile = 1;
    Projectile& shot;

    /// 0 in flight, `kInTile`, or below 0 one less than the slot of the creature with its sign turned.
    float& hold() const { return shot.ai[0]; }
    float& ticks() const { return shot.ai[1]; }
    // Undoes the encoding: -1 gives slot 0 and -5 gives slot 4. The shift by one keeps slot 0
    // apart from the 0 that means flight.
    float Victim() const { return -hold() - 1; }
};

void FallOut(Nail nail) {
    Projectile& shot = nail.shot;
    // AI_093_StickingNail switched this off while the nail was stuck, and a flying nail needs it
    // again.
    shot.tileCollide = true;
    nail.hold() = 0;
    // Skips the level part of the flight: the next step counts to 21, past the limit of 20, so the
    // nail drops at once.
    nail.ticks() = 20;
    const int x = Main::rand().Next(-100, 101);
    const int y = Main::rand().Next(-100, 101);
    // If both random parts are 0 there is no direction to scale, and the fallback sends the nail
    // straight down.
    shot.velocity = Vector2(x, y).SafeNormalize(Vector2::UnitY) * 6;
    shot.netUpdate = true;
}

/// While it sticks in a creature, the velocity holds the way to that creature's centre.
void StickInCreature(Nail nail) {
    Projectile& shot = nail.shot;
    const NPC* victim = CreatureInSlot(nail.Victim());
    if (victim == nullptr || !victim->active || victim->life < 0) {
        FallOut(nail);
        return;
    }
    shot.SetCenter(victim->Center() - shot.velocity);
    // Lets a nail that sits far out creep inwards by 1% a tick. In a creature of 30 by 30 the
    // limit is 60 / 3 = 20, and an offset within that stays as it is.
    if (shot.velocity.Length() > ToFloat((victim->width + victim->height) / 3)) {
        shot.velocity *= 0.99f;
    }
}

struct Javelin {
    Projectile& shot;

    float& isStuck() const { return shot.ai[0]; }
    // Shares `ai[1]` with victim(). A shot on its arc counts ticks there, while a stuck shot or a
    // stardust cell keeps a creature's slot in it, so FollowArc must not run for those two.
    float& ticksFlown() const { return shot.ai[1]; }
    float& victim() const { return shot.ai[1]; }
    float& stepsStuck() const { return shot.localAI[0]; }
    float& isPosed() const { return shot.localAI[1]; }
};

bool IsWound(const Projectile& shot) {
    return shot.type == ProjectileID::TentacleSpike || shot.type == ProjectileID::BloodButcherer;
}

int SecondsStuck(const Projectile& shot) {
    // Stick multiplies this by 60 and counts one per update. With two updates a tick, Daybreak
    // gets 5 * 2 * 60 = 600 steps, which pass in 300 ticks.
    return shot.type == ProjectileID::Daybreak ? 5 * shot.MaxUpdates() : IsWound(shot) ? 9 * shot.MaxUpdates() : 15;
}

Step SeekCell(Javelin javelin) {
    Projectile& shot = javelin.shot;
    const NPC* prey = CreatureInSlot(javelin.victim());
    if (prey == nullptr || !prey->CanBeChasedBy(&shot)) {
        // The returned value tells the AI to stop there, so a killed cell gives off no glow.
        return KillAndEnd(shot);
    }
    BlendVelocity(shot, WithLength(prey->Center() - shot.Center(), 14), 5);
    return Step::Continues;
}

void FollowArc(Javelin javelin) {
    Projectile& shot = javelin.shot;
    if (++javelin.ticksFlown() >= 45) {
        const bool isDaybreak = shot.type == ProjectileID::Daybreak;
        // Held at 45, so from then on each step bends the path. Daybreak loses less sideways speed
        // and falls more slowly, which makes its arc flatter.
        javelin.ticksFlown() = 45;
        shot.velocity.X *= isDaybreak ? 0.995f : 0.98f;
        shot.velocity.Y += isDaybreak ? 0.15f : 0.35f;
    }
    PointAlongFlight(shot, MathHelper::PiOver2);
}

void OozeFromTentacle(const Projectile& spike, Vector2 wound, const NPC& victim) {
    const Vector2 speed = victim.velocity + Vector2(Main::rand().NextFloatDirection() * 0.35f, 2.5f);
    Dust& drop = Dust::NewDustPerfect(wound - WithLength(spike.velocity, 8), DustID::TintableDust, speed, 0,
                                      Color(120, 50, 120), 0.65f);
    drop.fadeIn = 0.25f;
    drop.noGravity = true;
}

Vector2 Waver(Vector2 speed) {
    return speed.RotatedBy(ToDouble(Main::rand().NextFloatDirection() * MathHelper::TwoPi * 0.025f));
}

void SpurtBlood(const Projectile& wound, Vector2 place) {
    const Vector2 inward = WithLength(wound.velocity, 1);
    // Back out of the wound at 7, less a jittered push of 1 inwards, leaves about 6. Scaling by
    // 0.85 makes that about 5.1 before a small downward pull is added.
    Vector2 spurt = inward * -7 + Utils::RotatedByRandom(inward, ToDouble(MathHelper::Pi / 16));
    Dust& drop = Dust::NewDustPerfect(place, DustID::Blood, Vector2::Zero, 0, {}, 1.5f);
    drop.scale = 1.1f;
    spurt = spurt * 0.85f + Vector2(0.0f, 0.85f);
    drop.velocity = Waver(spurt);

    Dust& second = Dust::CloneDust(drop);
    second.velocity = Waver(spurt);
    // Sets the copy one step ahead of the first drop, so the two don't lie on the same spot.
    second.position += second.velocity;
    if (OneIn(3)) {
        Dust& third = Dust::CloneDust(second);
        third.velocity = Utils::RotatedByRandom(third.velocity, ToDouble(MathHelper::Pi / 8)) * 0.9f;
    }
}

void ShowWound(Javelin javelin, Vector2 place, const NPC& victim) {
    Projectile& shot = javelin.shot;
    const bool isTentacle = shot.type == ProjectileID::TentacleSpike;
    if (victim.whoAmI >= 1 && shot.timeLeft % 2 == 0) {
        if (isTentacle) {
            OozeFromTentacle(shot, place, victim);
        } else {
            SpurtBlood(shot, place);
        }
    }
    // What follows happens once per shot. A stuck wound isn't turned along its flight by FollowArc
    // any more, so its angle is fixed here.
    if (!FirstTime(javelin.isPosed())) {
        return;
    }
    PointAlongFlight(shot, MathHelper::PiOver2);
    for (int i = 0; !isTentacle && i < 10; i++) {
        Dust::NewDustPerfect(place, DustID::Blood, Main::rand().NextVector2CircularEdge(4, 4), 0, {}, 1.5f).noGravity =
            true;
    }
}

void Stick(Javelin javelin) {
    Projectile& shot = javelin.shot;
    // Taken before the shot is moved along with its victim, so blood appears where the last step
    // left it.
    const Vector2 place = shot.Center();
    shot.ignoreWater = true;
    shot.tileCollide = false;

    const int steps = ToInt(++javelin.stepsStuck());
    NPC* victim = CreatureInSlot(javelin.victim());
    if (victim == nullptr || steps >= SecondsStuck(shot) * 60 || !victim->active || victim->dontTakeDamage) {
        shot.Kill();
        return;
    }

    // The speed of the strike now only says how deep it is in.
    shot.SetCenter(victim->Center() - shot.velocity * 2);
    // Takes over the creature's drawing offset, so that the shot doesn't seem to slip when the
    // creature is drawn higher or lower than it stands.
    shot.gfxOffY = victim->gfxOffY;
    if (steps % 30 == 0) {
        victim->HitEffect(0, 1);
    }
    if (IsWound(shot)) {
        ShowWound(javelin, place, *victim);
    }
}

} // namespace

void AI_093_StickingNail(Projectile& projectile) {
    const Nail nail{projectile};
    FadeIn(projectile, 25);
    LimitFallSpeed(projectile, 18);
    if (nail.hold() == 0) {
        if (++nail.ticks() > 20) {
            projectile.velocity.X *= 0.992f;
            projectile.velocity.Y += 0.1f;
        }
        PointAlongFlight(projectile);
        return;
    }

    projectile.tileCollide = false;
    if (nail.hold() == Nail::kInTile) {
        // Comes to rest within a few ticks instead of stopping dead: a speed of 10 goes to 6, then
        // 3.6, then 2.16.
        projectile.velocity *= 0.6f;
    } else {
        StickInCreature(nail);
    }
    // Asks for the hold again because StickInCreature may just have let the nail fall out. Without
    // that check, the fresh flight would have its ticks counted here as time stuck.
    if (nail.hold() != 0 && ++nail.ticks() > 90) {
        projectile.Kill();
    }
}

void AI_113_StickingJavelin(Projectile& projectile) {
    const Javelin javelin{projectile};
    const bool isCell = projectile.type == ProjectileID::StardustCellMinionShot;
    FadeIn(projectile, isCell ? 63 : 25);
    if (javelin.isStuck() == 1) {
        Stick(javelin);
    } else if (!isCell) {
        FollowArc(javelin);
    } else if (SeekCell(javelin) == Step::Ends) {
        return;
    }

    if (isCell) {
        Glow(projectile, {0.2f, 0.6f, 0.7f});
    } else if (projectile.type == ProjectileID::Daybreak) {
        Glow(projectile, {0.8f, 0.7f, 0.4f});
    }
}

} // namespace sod::ProjectileAI
