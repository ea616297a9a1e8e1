// The cultist's ice mist, the circle of his ritual, and the particles that fly to him from the broken tablet.

#include "base/utils/Angles.h"
#include "base/utils/AnyOf.h"
#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPCPool.h"
#include "game/npc/NPCTypeSet.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/world/light/Lighting.h"

namespace sod::ProjectileAI {
namespace {

// Runs three separate effects, each with its own entry point and its own use of the ai slots. The
// ice mist counts its age in ai[0] and chooses by ai[1] between a spinning mist that spawns others
// and a still one that spreads frost. The ritual circle also ages in ai[0], but keeps in ai[1] the
// slot of the creature it depends on, or -1 when it is broken. The particle reads both slots as
// the point it flies to, and ends there.
constexpr Vector3 kIceLight{0.3f, 0.75f, 0.9f};
constexpr float kSummonsNothing = -1;

void Fade(Projectile& projectile, int amount) {
    projectile.alpha = Clamp(projectile.alpha + amount, 0, 255);
}

/// Spins, and sheds a small mist every half second.
void SpinMist(Projectile& mist) {
    const float age = mist.ai[0];
    Fade(mist, age < 130 ? -10 : 10);
    // Ends before the spawn below, so age 150 sheds nothing: the mists come at 30, 60, 90 and 120.
    if (age >= 150) {
        mist.Kill();
        return;
    }
    // Only the host spawns, or each machine would add a mist of its own.
    if (Mod(age, 30.0f) == 0 && Main::LogicHost()) {
        Spawn(mist, {.type = ProjectileID::CultistBossIceMist,
                     .velocity = Utils::ToRotationVector2(mist.rotation),
                     .damage = mist.damage,
                     .knockBack = mist.knockBack});
    }
    // Thirty steps make half a turn, so each mist leaves in the opposite direction to the one
    // before.
    mist.rotation += MathHelper::Pi / 30;
    Glow(mist, kIceLight);
}

/// Stands still while a ring of frost runs out from it.
void SpreadFrost(Projectile& mist) {
    constexpr float kLife = 45;
    constexpr float kReach = 720;
    const float age = mist.ai[0];
    // Undoes the movement of the step. The velocity itself has to stay, since its angle sets where
    // the spokes point.
    mist.position -= mist.velocity;
    Fade(mist, age < 40 ? -40 : 3);
    if (age >= kLife) {
        mist.Kill();
        return;
    }
    // The spoke grows by 16 per step, from 16 at age 1 to 704 at age 44. The mist is gone at 45,
    // before Mod would wrap it back to zero.
    const Vector2 spoke =
        Vector2(0, -kReach).RotatedBy(ToDouble(mist.velocity.ToRotation())) * (Mod(age, kLife) / kLife);
    for (int index = 0; index < 6; ++index) {
        const Vector2 point = mist.Center() + spoke.RotatedBy(index * std::numbers::pi / 3);
        Lighting::AddLight(point, kIceLight);
        for (int flake = 0; flake < 2; ++flake) {
            const Vector2 stray = Main::rand().NextVector2Square(-8, 8) / 2;
            Emit({point + stray, 8, 8}, {.type = DustID::SnowflakeIce, .alpha = 100, .noGravity = true});
        }
    }
}

Vector2 RandomHeading() {
    const int x = Main::rand().Next(-10, 11);
    const int y = Main::rand().Next(-10, 11);
    // Both numbers can be zero, and then the fallback is a zero vector: the spark gets no offset
    // and no speed.
    return Vector2(x, y).SafeNormalize({});
}

Dust& RitualSpark(const Projectile& circle, Vector2 at) {
    return Emit(circle,
                {.type = DustID::GoldFlame, .alpha = 100, .scale = 2, .place = at, .noGravity = true, .noLight = true});
}

/// Sparks run in from the rim and out toward it.
void Sparkle(const Projectile& circle) {
    constexpr float kRim = 204;
    for (const bool inward : {true, false}) {
        const float speed = Main::rand().Next(2, 4);
        const Vector2 heading = RandomHeading();
        // The circle sparkles only at alpha 0, where its scale is 0.6: inward sparks start 122.4
        // from the centre, outward ones about 51.4.
        const float distance = kRim * circle.scale * (inward ? 1 : 0.42f);
        Dust& spark = RitualSpark(circle, circle.Center() + heading * distance);
        spark.velocity = heading * speed * (inward ? -1 : 0.75f);
        if (OneIn(8)) {
            spark.velocity *= 2;
            spark.scale += 0.5f;
        }
    }
}

void SparkleInMiddle(const Projectile& circle) {
    const float speed = Main::rand().Next(1, 3);
    const Vector2 heading = RandomHeading();
    Dust& spark = RitualSpark(circle, circle.Center());
    spark.velocity = heading * speed;
    if (OneIn(2)) {
        spark.velocity *= 2;
        spark.scale += 0.5f;
    }
    spark.fadeIn = 2;
}

/// A dragon comes out of it, or something worse if there is one already.
void CompleteRitual(Projectile& circle) {
    const int type = NPC::AnyNPCs(NPCID::CultistDragonHead) ? NPCID::AncientCultistSquidhead : NPCID::CultistDragonHead;
    // The new creature's slot replaces the summoner's, so from here on the circle lasts only as
    // long as what it called up.
    circle.ai[1] =
        NPC::NewNPC(circle.GetNPCSource_FromThis(), ToInt(circle.Center().X), ToInt(circle.Center().Y), type);
}

bool HasLostSummoner(const Projectile& circle) {
    // Has to come first: -1 is no valid slot, and the test below would end a broken circle before
    // it had faded out.
    if (circle.ai[1] == kSummonsNothing) {
        return circle.alpha == 255;
    }
    const int slot = ToInt(circle.ai[1]);
    return slot < 0 || slot >= Main::maxNPCs || !Main::npc[slot].active ||
           !IsAnyOf(Main::npc[slot].type,
                    {NPCID::CultistBoss, NPCID::CultistDragonHead, NPCID::AncientCultistSquidhead});
}

} // namespace

void AI_086_IceMist(Projectile& projectile) {
    const bool isLarge = projectile.ai[1] == 1;
    if (FirstTime(projectile.localAI[1])) {
        SoundEngine::PlaySound(SoundID::Item120, projectile.position);
    }
    ++projectile.ai[0];
    if (isLarge) {
        SpinMist(projectile);
    } else {
        SpreadFrost(projectile);
    }
}

void AI_089_CultistRitual(Projectile& projectile) {
    float& age = projectile.ai[0];
    const bool isBroken = projectile.ai[1] == kSummonsNothing;
    // Age is read before it is counted. A whole circle fades on the steps from 300 to 319, twenty
    // times 12, and so is at alpha 240 when it is removed at 320.
    Fade(projectile, isBroken || age >= 300 ? 12 : -5);
    projectile.rotation += MathHelper::Pi / 210;
    projectile.scale = (1 - projectile.alpha / 255.0f) * 0.6f;
    if (FirstTime(projectile.localAI[1])) {
        SoundEngine::PlaySound(SoundID::Item123, projectile.position);
    }
    if (projectile.alpha == 0) {
        Sparkle(projectile);
    }
    if (++age >= 60) {
        SparkleInMiddle(projectile);
    }

    // An exact match, so the summoning happens on a single step. A circle broken before then calls
    // nothing.
    if (age == 300 && !isBroken && Main::LogicHost()) {
        CompleteRitual(projectile);
    } else if (age == 320) {
        projectile.Kill();
        return;
    }
    if (HasLostSummoner(projectile)) {
        projectile.Kill();
        return;
    }
    Glow(projectile, {1.1f, 0.9f, 0.4f});
}

void AI_098_CultistParticle(Projectile& projectile) {
    const Vector2 gap = Vector2(projectile.ai[0], projectile.ai[1]) - projectile.Center();
    // Less than one step from the goal it ends, as the next move would carry it past and make it
    // circle.
    if (gap.Length() < projectile.velocity.Length()) {
        projectile.Kill();
        return;
    }
    // Takes a tenth of the way to the wanted velocity: (0, -10) with (15, 0) wanted becomes (1.5,
    // -9), so the path bends in gradually.
    projectile.velocity = Vector2::Lerp(projectile.velocity, WithLength(gap, 15), 0.1f);
    for (int mote = 0; mote < 2; ++mote) {
        Dust& spark = Emit(projectile.Center(), {.type = DustID::GoldFlame, .alpha = 100, .noGravity = true});
        spark.position += Vector2(4, 4);
        spark.scale += Main::rand().NextFloat();
    }
}

} // namespace sod::ProjectileAI
