// What whips and a staff leave behind to go on hunting: a dark bolt, a snowflake and a storm, and a fiery blast.

#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Gore.h"
#include "game/entities/Player.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Siblings.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/projectile/death/Blasts.h"
#include "game/projectile/death/Scatter.h"
#include "game/state/TypeProperties.h"

namespace sod::ProjectileAI {
namespace {

using namespace ProjectileID;

// Steers the hunters and plays out the effects that do not hunt. The bolt, the flake and the storm
// share KeepOrFindPrey, which remembers a target between steps, and each then bends its velocity
// towards the creature returned. Before that, the storm advances its age and the flake checks on
// its owner. The blast lives by a step counter, and the shards stay for as long as their owner
// keeps the buff, placed anew on a ring around the player at each step.
constexpr float kSight = 400;

/// Keeps the creature whose slot, plus 1, is in `ai[0]` for as long as it may be struck, else looks for the nearest.
const NPC* KeepOrFindPrey(Projectile& hunter, bool strikesEachOnce, bool mustSee) {
    float& target = hunter.ai[0];
    if (target != 0) {
        const NPC* prey = CreatureInSlot(target - 1);
        if (prey != nullptr && prey->CanBeChasedBy(&hunter)) {
            const int rest = std::as_const(hunter.localNPCImmunity)[prey->whoAmI];
            // At 0 the creature can be struck now, while above 0 it is still resting and the
            // hunter looks elsewhere. A negative rest turns away only hunters that strike each
            // creature once.
            if (rest == 0 || (rest < 0 && !strikesEachOnce)) {
                return prey;
            }
        }
        target = 0;
    }
    // `mustSee` matters only in this search. A target already held is kept even if it moves out of
    // sight.
    const NPC* prey = hunter.FindTargetWithinRange(kSight, mustSee);
    if (prey != nullptr) {
        // Stored plus 1, so that slot 0 differs from no target.
        target = ToFloat(prey->whoAmI + 1);
        hunter.netUpdate = true;
    }
    return prey;
}

struct Storm {
    // An older storm jumps to this age when a newer one appears, which leaves it 15 steps to die
    // down.
    static constexpr float kRetires = 555;
    static constexpr float kFades = 560;
    static constexpr float kLife = 570;
    Projectile& shot;

    float& age() const { return shot.ai[1]; }
    float& sound() const { return shot.localAI[1]; }
};

void Howl(Storm storm) {
    Projectile& shot = storm.shot;
    if (shot.soundDelay == 0) {
        // Any value but 0 marks the loop as started, so it is not started again on each step.
        shot.soundDelay = -1;
        storm.sound() = SoundEngine::PlayTrackedSound(SoundID::Siege_BookStaffTwisterLoop, shot.Center()).ToFloat();
    }
    if (ActiveSound* sound = SoundEngine::GetActiveSound(SlotId::FromFloat(storm.sound()))) {
        sound->Position = shot.Center();
        // Full volume up to step 555, two thirds at 560 and silent at 570, when the storm ends.
        sound->Volume = 1 - Max(storm.age() - Storm::kRetires, 0) / 15;
    } else {
        storm.sound() = SlotId::Invalid.ToFloat();
    }
}

/// A player's newest storm makes the older ones die down.
void Age(Storm storm) {
    Projectile& shot = storm.shot;
    Howl(storm);
    if (++storm.age() > Storm::kFades) {
        // Over the last 10 steps alpha climbs from 0 to 250: step 565 gives 125.
        shot.alpha = ToInt(MathHelper::Lerp(0, 250, (storm.age() - Storm::kFades) / 10));
    }
    if (storm.age() >= Storm::kLife) {
        shot.Kill();
    }
    ForEachSibling(shot, [&](Projectile& other) {
        // Less time left means older, so the newest storm retires the others and is not retired by
        // them. The age test leaves storms that are already dying down alone, which would
        // otherwise be set back to 555.
        if (other.timeLeft < shot.timeLeft && Storm{other}.age() < Storm::kRetires) {
            Storm{other}.age() = Storm::kRetires;
            other.netUpdate = true;
        }
    });
}

void ShowStorm(Projectile& storm) {
    storm.rotation = storm.velocity.X * 0.0125f;
    Animate(storm, 5);
    if (storm.timeLeft % 3 != 0) {
        return;
    }
    const DustLook cloud{
        .type = DustID::Cloud, .alpha = 120, .scale = 0.5f, .pace = 0.3f, .push = storm.velocity, .noGravity = true};
    Emit(storm, cloud).velocity.Y -= 2;
    for (int i = 0; i < 2; i++) {
        Dust& wisp = Emit(DustArea(storm.Bottom()).Grown(8), cloud);
        // The two wisps lie one and two steps of travel behind the storm and form a short tail.
        wisp.position -= storm.velocity * ToFloat(i + 1);
        wisp.scale *= 0.7f;
    }
}

void ShowFlake(Projectile& flake) {
    // The speed's size and not its sign sets the spin, so the flake turns one way only, and by 1.2
    // degrees a step even at rest.
    flake.rotation += Abs(flake.velocity.X) * 0.2f + MathHelper::Pi / 150;
    if (OneIn(3)) {
        Emit(flake.Center() + Main::rand().NextVector2Circular(10, 10),
             {.type = DustID::TintableDustLighted, .alpha = 254, .color = Color::White, .scale = 0.5f, .pace = 0.3f});
    }
}

/// False when its owner's buff, and so the flake, has ended.
bool KeepWithOwner(Projectile& flake) {
    Player& owner = OwnerOf(flake);
    if (!owner.active || owner.dead) {
        owner.coolWhipBuff = false;
        return false;
    }
    // A missing buff does not kill the flake here. Its time is just no longer renewed, and it runs
    // out after the 2 steps last granted.
    if (owner.coolWhipBuff) {
        flake.timeLeft = 2;
    }
    return true;
}

void HuntAsStorm(Projectile& shot, const NPC* prey) {
    constexpr float kSpeed = 8;
    constexpr float kNear = 25;
    // Without prey the storm keeps its own heading and drifts back to full speed along it.
    const Vector2 way = prey != nullptr ? prey->Center() - shot.Center() : shot.velocity;
    const float distance = way.Length();
    // Within 25 pixels the velocity is left alone, so the storm passes through its prey instead of
    // jittering around its center.
    if (prey == nullptr || distance >= kNear) {
        const float speed = prey != nullptr ? Min(kSpeed, distance) : kSpeed;
        shot.velocity = Vector2::Lerp(shot.velocity, WithLength(way, speed), 0.075f);
    }
}

void HuntAsFlake(Projectile& flake, const NPC* prey) {
    constexpr float kSpeed = 18;
    if (prey == nullptr) {
        // Without prey the flake coasts to a halt, losing about half its speed in 8 steps.
        flake.velocity *= 0.92f;
    } else if (const Vector2 way = prey->Center() - flake.Center(); way != Vector2::Zero) {
        // The wanted speed is capped by the distance: 6 pixels away it aims for 6 and not 18, so
        // the flake settles on its prey.
        flake.velocity = Vector2::Lerp(flake.velocity, WithLength(way, Min(kSpeed, way.Length())), 0.1f);
    }
}

void BurstIntoFire(const Projectile& blast) {
    using namespace ProjectileDeaths;
    SoundEngine::PlaySound(SoundID::Item14, blast.position);
    Scatter(4, blast, InDisc, {.type = DustID::Smoke, .alpha = 100, .scale = 1.5f});
    Scatter(30, blast, InDisc, {.type = DustID::Torch, .alpha = 200, .scale = 3.7f, .pace = 3, .noGravity = true});
    Scatter(30, blast, InDisc,
            {.type = DustID::Torch, .alpha = 100, .scale = 1.5f, .pace = 2, .fadeIn = 2.5f, .noGravity = true});
    const float width = ToFloat(blast.width);
    Scatter(10, blast, OnRim, width, {.type = DustID::Torch, .scale = 2.7f, .noGravity = true}, 6);
    Scatter(10, blast, OnRim, width, {.type = DustID::Smoke, .scale = 1.5f, .noGravity = true}, 6);
    PuffCloudInDisc(blast);
    PuffCloudInDisc(blast);
}

} // namespace

/// The scythe whip's bolt, which goes from one creature to the next and strikes each once.
void AI_176_EdgyLightning(Projectile& projectile) {
    // A creature that the bolt may not strike again is refused here, which sends the bolt on to
    // the next. With none within kSight it ends.
    const NPC* prey = KeepOrFindPrey(projectile, /*strikesEachOnce=*/true, /*mustSee=*/false);
    if (prey == nullptr) {
        projectile.Kill();
        return;
    }
    if (const Vector2 way = prey->Center() - projectile.Center(); way != Vector2::Zero) {
        // Full speed straight at the prey on each step, with no easing. Exactly on its center
        // there is no direction, and the old velocity stays.
        projectile.velocity = WithLength(way, 10);
    }
    projectile.rotation = projectile.velocity.ToRotation();
    if (++projectile.frameCounter >= 3) {
        projectile.frameCounter = 0;
        projectile.frame = Main::rand().Next(Main::projFrames[projectile.type]);
    }
}

/// The snow whip's flake, and the storm of a staff.
void AI_177_IceWhipSlicer(Projectile& projectile) {
    const bool isStorm = projectile.type == WeatherPainShot;
    if (isStorm) {
        Age({projectile});
    } else if (!KeepWithOwner(projectile)) {
        projectile.Kill();
        return;
    }
    // Only the storm needs a clear view to pick a target; the flake may pick one behind a wall.
    const NPC* prey = KeepOrFindPrey(projectile, /*strikesEachOnce=*/false, /*mustSee=*/isStorm);
    if (isStorm) {
        HuntAsStorm(projectile, prey);
        ShowStorm(projectile);
    } else {
        HuntAsFlake(projectile, prey);
        ShowFlake(projectile);
    }
}

/// The blast of the fire whip.
void AI_178_FireExplosion(Projectile& projectile) {
    constexpr float kLife = 10;
    float& age = projectile.localAI[0];
    // Age is 0 only on the first step, so the sound and dust come once, though the blast lasts 10
    // steps.
    if (age == 0) {
        BurstIntoFire(projectile);
    }
    if (++age >= kLife) {
        projectile.Kill();
    }
}

/// The shards that circle whoever wears titanium.
void AI_175_TitaniumStormShards(Projectile& projectile) {
    const Player& owner = OwnerOf(projectile);
    if (!owner.active || owner.dead || !owner.hasTitaniumStormBuff) {
        projectile.Kill();
        return;
    }
    if (projectile.frameCounter == 0) {
        PickLookOnce(projectile, 12);
        projectile.rotation = Main::rand().NextFloat() * MathHelper::TwoPi;
    }
    projectile.rotation += MathHelper::Pi / 200;

    int index = 0;
    int count = 0;
    projectile.AI_GetMyGroupIndexAndFillBlackList(nullptr, index, count);
    // Spreads the shards evenly and turns them together: of 4, index 1 is 90 degrees ahead of
    // index 0. Max keeps an empty group from dividing by zero.
    const float angle =
        (ToFloat(index) / ToFloat(Max(count, 1)) + owner.miscCounterNormalized() * 6) * MathHelper::TwoPi;
    // The shards behind the player are drawn behind the player.
    projectile.localAI[0] = std::sin(angle);
    // The ring is seen almost edge on, and it widens with the group: 4 shards give 48 pixels to
    // each side but only 2.4 up and down.
    const Vector2 onRing = Vector2(std::cos(angle), projectile.localAI[0] * 0.05f) * ToFloat(count * 6 + 24);
    // The owner's own movement is added in full, so a shard does not trail behind a running
    // player. Only the rest of the gap is eased, by 30 percent a step.
    const Vector2 center = projectile.Center() + owner.position - owner.oldPosition;
    projectile.SetCenter(Vector2::Lerp(center, owner.Center() + onRing, 0.3f));
}

} // namespace sod::ProjectileAI
