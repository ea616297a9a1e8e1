/*
 * Adds to a slime's tick what sets its type apart: `RunSlimeVariant` picks by type and gives some
 * light or dust, one a quicker timer, and some an attack. An attack goes through `Reload`, which
 * counts down the cooldown and checks the footing, then through the type's own test of range and
 * sight, then through `Brace`, which holds the slime down. Only the logic host goes on to shoot
 * and set the cooldown again. `Reload` has to run each tick, even out of range, or the cooldown
 * stands still.
 */
#include "game/npc/ai/SlimeVariants.h"

#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TorchID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Dust.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/Hsl.h"
#include "game/state/Pulses.h"
#include "game/state/WorldModes.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

constexpr float kGrasshopperGraceTicks = 90;

/// A fan of spikes thrown upward, in expert worlds only.
struct Burst {
    /// Spikes on either side of the middle one.
    int flank;
    // Upward part of each heading, against a sideways part from -`flank` to `flank`; the larger it
    // is, the narrower the fan.
    float rise;
    // Stretches each axis at random: an offset of 50 adds a quarter at 0.005 and doubles it at
    // 0.02.
    float scatter;
    float speed;
    float cooldown;
};

/// Holds the slime on the ground for an attack, and tells whether this machine fires now.
bool Brace(Slime slime, float jumpDelay = 40) {
    // A negative timer delays the next jump, and it is set again for as long as the attack holds.
    // The test for exactly 0 needs whole cooldowns, since `Reload` steps by 1: 0.5 would go to
    // -0.5 and never fire again.
    slime.jumpTimer() = -jumpDelay;
    slime.npc.velocity.X *= 0.9f;
    return Main::LogicHost() && slime.shotCooldown() == 0;
}

void FireBurst(Slime slime, Vector2 origin, const Burst& burst, const Shot& shot, float boost = 1) {
    if (!Brace(slime)) {
        return;
    }
    // Throws twice `flank` plus one spikes, so 5 for 2. The middle one has no sideways part and
    // goes straight up whatever the scatter. `boost` comes after the speed is drawn, so it scales
    // the random part too.
    for (int spike = -burst.flank; spike <= burst.flank; ++spike) {
        const Vector2 heading = Vector2(spike, -burst.rise) * (Vector2::One + RandomOffset(50) * burst.scatter);
        const float speed = burst.speed + RandomBetween(-50, 50) * 0.01f;
        Shoot(slime.npc, origin, WithLength(heading, speed) * boost, shot);
    }
    slime.shotCooldown() = burst.cooldown;
}

/// One shot at a point somewhere above the target's head.
void Lob(Slime slime, Vector2 origin, float speed, float cooldown, const Shot& shot) {
    if (!Brace(slime)) {
        return;
    }
    Vector2 aim = slime.npc.TargetPlayer().Top() - origin;
    aim.Y -= Main::rand().Next(200);
    Shoot(slime.npc, origin, WithLength(aim, speed), shot);
    slime.shotCooldown() = cooldown;
}

void ShootSpikes(Slime slime, int projectile) {
    const NPC& npc = slime.npc;
    const Vector2 origin = ExactCenter(npc);
    const float distance = origin.Distance(npc.TargetPlayer().Top());
    if (distance >= 200 || !SeesTarget(npc)) {
        return;
    }

    if (Main::expertMode() && distance < 120) {
        FireBurst(slime, origin, {.flank = 2, .rise = 4, .scatter = 0.005f, .speed = 4, .cooldown = 30},
                  {projectile, npc.GetAttackDamage_ForProjectiles(9, 9)});
    } else {
        Lob(slime, origin, 4.5f, 50, {projectile, 9});
    }
}

void ShootJungleSpikes(Slime slime) {
    const NPC& npc = slime.npc;
    const Player& target = npc.TargetPlayer();
    const Vector2 origin = ExactCenter(npc);
    const float distance = origin.Distance(target.Top());
    // It peers over low obstacles.
    if (distance >= 400 || !Collision::CanHit(npc.position - Vector2(0, 20), npc.width, npc.height + 20,
                                              target.position, target.width, target.height)) {
        return;
    }

    if (Main::expertMode() && distance < 200) {
        FireBurst(slime, origin, {.flank = 2, .rise = 2, .scatter = 0.02f, .speed = 3, .cooldown = 80},
                  {ProjectileID::JungleSpike, npc.GetAttackDamage_ForProjectiles(13, 13)});
    }
    // Runs after a burst too, but by then the cooldown is 80 and `Brace` says no, so no extra
    // spike follows. It still lengthens the wait for the next jump to 80 and slows the slime
    // again, to 0.81 of its speed in all.
    if (Brace(slime, 80)) {
        Vector2 aim = target.position - origin;
        // Aims higher with distance to make up for the drop: 15 pixels at 300, besides the random
        // part.
        aim.Y -= RandomBetween(-30, 19) + distance * 0.05f;
        aim.X -= RandomBetween(-20, 19);
        Shoot(npc, origin, WithLength(aim, 7), {ProjectileID::JungleSpike, 13});
        slime.shotCooldown() = 65;
    }
}

void ShootAsQueensMinion(Slime slime) {
    const NPC& npc = slime.npc;
    const Vector2 offset = ToTarget(npc);
    if (!npc.TargetPlayer().active || npc.TargetPlayer().dead || Abs(offset.X) >= 500 || Abs(offset.Y) >= 550 ||
        !SeesTarget(npc)) {
        return;
    }

    const float distance = offset.Length();
    const int damage = npc.GetAttackDamage_ForProjectiles_MultiLerp(15, 17, 20);
    if (npc.type == NPCID::QueenSlimeMinionPink) {
        // Throws harder at a farther target: beyond 350 pixels 9 becomes 15.75, beyond 250 it
        // becomes 11.25.
        const float boost = distance > 350 ? 1.75f : distance > 250 ? 1.25f : 1;
        Lob(slime, npc.Center(), 9 * boost, Main::expertMode() ? 30 : 40,
            {ProjectileID::QueenSlimeMinionPinkBall, damage});
        return;
    }

    const float boost = distance > 350 ? 2 : distance > 250 ? 1.5f : 1;
    const Shot spike{ProjectileID::QueenSlimeMinionBlueSpike, damage};
    // With more than four blue minions alive, each lobs single spikes instead of fans of three,
    // which keeps the number of spikes down.
    if (Main::expertMode() && NPC::CountNPCS(NPCID::QueenSlimeMinionBlue) <= 4) {
        FireBurst(slime, npc.Center(), {.flank = 1, .rise = 4, .scatter = 0.005f, .speed = 6, .cooldown = 25}, spike,
                  boost);
    } else {
        Lob(slime, npc.Center(), 9 * boost, 50, spike);
    }
}

/// Runs down the cooldown, and tells whether the slime is in a position to attack.
bool Reload(Slime slime) {
    const NPC& npc = slime.npc;
    // Counts down in water and in the air as well, so a slime may land ready to fire.
    if (slime.shotCooldown() > 0) {
        --slime.shotCooldown();
    }
    return !npc.wet && IsOnGround(npc) && !npc.TargetPlayer().npcTypeNoAggro[npc.type];
}

void ShedFrost(const NPC& npc, Vector2 offset, float drift) {
    Dust& flake = Dust::NewDustDirect(npc.position + npc.netOffset + offset, npc.width, npc.height, DustID::Snow);
    flake.noGravity = true;
    flake.velocity *= drift;
}

void GlitterWithGold(const NPC& npc) {
    Lighting::AddLight(npc.Center(), Color(204, 181, 72).ToVector3() * 1.1f);
    if (npc.velocity.Length() > 1 || !OneIn(4)) {
        Dust& glint =
            Dust::NewDustDirect(npc.position - Vector2(8, 8), npc.width + 16, npc.height + 16, DustID::GoldCoin);
        glint.noGravity = true;
        glint.noLightEmittence = true;
        glint.velocity *= 0.2f;
        glint.scale = 1.5f;
    }
}

void Shimmer(const NPC& npc) {
    Lighting::AddLight(npc.Center(), TorchID::Shimmer);
    // Moving, it gets past this with a chance of 1/3 or else 1/5, which makes 7/15 in all; at rest
    // with 1/5.
    if (!(npc.velocity.Length() > 1 && OneIn(3)) && !OneIn(5)) {
        return;
    }

    Dust& spark = Dust::NewDustPerfect(Main::rand().NextVector2FromRectangle(npc.Hitbox()), DustID::SparkForLightDisc);
    spark.noGravity = true;
    spark.noLightEmittence = true;
    spark.alpha = 127;
    // Runs through all hues in 300 units of time, with a random spread of a tenth, and `Mod` wraps
    // 1.03 round to 0.03.
    const float hue = Mod(ToFloat(Main::timeForVisualEffects) / 300 + Main::rand().NextFloat() * 0.1f, 1.0f);
    spark.color = Main::hslToRgb(hue, 1, 0.65f, 0);
    const Vector2 outward = (spark.position - npc.Center()) * 0.1f;
    // Drifts upward even from below the centre: 40 pixels to the right and 20 below gives (1, -2).
    spark.velocity = {outward.X * 0.25f, -Abs(outward.Y)};
    spark.fadeIn = 0.9f;
    spark.scale = 0.5f + Main::rand().NextFloat() * 0.3f;
}

} // namespace

void RunSlimeVariant(Slime slime) {
    NPC& npc = slime.npc;
    switch (npc.type) {
    case NPCID::CorruptSlime:
        if (OneIn(30)) {
            BodyDust(npc, DustID::Corruption, {}, npc.alpha, npc.color).velocity *= 0.3f;
        }
        break;
    case NPCID::RainbowSlime:
        Lighting::AddLight(npc.Center(), Color(Main::DiscoR, Main::DiscoG, Main::DiscoB).ToVector3());
        npc.AI_001_SetRainbowSlimeColor();
        // Moves the timer on by 2 more each tick, which shortens the wait between jumps.
        slime.jumpTimer() += 2;
        break;
    case NPCID::IceSlime:
        if (OneIn(10)) {
            ShedFrost(npc, {}, 0.1f);
        }
        break;
    case NPCID::GoldenSlime:
        GlitterWithGold(npc);
        break;
    case NPCID::ShimmerSlime:
        Shimmer(npc);
        break;
    case NPCID::SpikedIceSlime:
        if (OneIn(8)) {
            ShedFrost(npc, -npc.velocity, 0.15f);
        }
        if (Reload(slime)) {
            ShootSpikes(slime, ProjectileID::IceSpike);
        }
        break;
    case NPCID::SlimeSpiked:
        if (Reload(slime)) {
            ShootSpikes(slime, ProjectileID::SpikedSlimeSpike);
        }
        break;
    case NPCID::QueenSlimeMinionBlue:
    case NPCID::QueenSlimeMinionPink:
        if (Reload(slime)) {
            ShootAsQueensMinion(slime);
        }
        break;
    case NPCID::SpikedJungleSlime:
        if (Reload(slime)) {
            ShootJungleSpikes(slime);
        }
        break;
    case NPCID::Grasshopper:
    case NPCID::GoldGrasshopper:
        // The swing that cut the grass must not kill what jumps out of it.
        if (slime.age() < kGrasshopperGraceTicks) {
            ++slime.age();
        }
        if (slime.age() >= kGrasshopperGraceTicks) {
            npc.friendly = false;
        }
        break;
    case NPCID::LavaSlime:
        Lighting::AddLight(npc.Center(), 1, 0.3f, 0.1f);
        BodyDust(npc, DustID::Torch, npc.velocity * 0.2f, 100, {}, 1.7f).noGravity = true;
        break;
    default:
        break;
    }
}

void NPC::AI_001_SetRainbowSlimeColor() {
    color = Color(Main::DiscoR, Main::DiscoG, Main::DiscoB, 100);
    alpha = 175;
}

} // namespace sod
