// The guardian floats beside its owner or stands guard where it was sent, and punches what comes near.

#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "game/dyes/GameShaders.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/companions/Companions.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/state/TypeProperties.h"

namespace sod::ProjectileAI {
namespace {

// Runs a companion as a small state machine whose phase and target slot live in the projectile's
// own ai values, which these const methods write through references. Each step the entry function
// settles the phase from the owner's rest target, works out the post once and hands both to the
// routine of that phase. Following and guarding look for prey and share the approach that may
// start an attack. Punching falls back to following when its prey is lost, and the next step turns
// that into guarding if a rest target is still set.
struct Guardian {
    static constexpr float kFollowing = 0;
    static constexpr float kGuarding = 1;
    static constexpr float kAttacking = 2;
    static constexpr float kVanishing = 3;

    /// How far from its post it fights.
    static constexpr float kLeash = 150;
    static constexpr float kRange = 500;

    Projectile& guard;
    Player& owner;

    float& phase() const { return guard.ai[0]; }
    // Holds the prey's slot as a float. Slot 0 is also what Punch writes on giving up, so the
    // value means something only while attacking; ApproachAndAttack sets it before it enters that
    // phase.
    float& target() const { return guard.ai[1]; }
    float& stepsSinceLook() const { return guard.localAI[0]; }

    void Enter(float next) const {
        phase() = next;
        guard.netUpdate = true;
    }
    /// Beside its owner, or where it was sent.
    Vector2 Post() const {
        const bool sent = phase() == kGuarding || phase() == kVanishing;
        if (sent && owner.HasMinionRestTarget()) {
            return owner.MinionRestTargetPoint;
        }
        // Behind the owner and a little above the centre: with a width of 20 and direction 1 this
        // is 15 to the left and 25 up.
        return {owner.Center().X - owner.direction * (owner.width / 2 + 5), owner.Center().Y - 25};
    }
    /// It fights only near its owner, wherever it was sent.
    bool CanReach(const NPC& prey) const {
        return guard.Distance(owner.Center()) < kRange && guard.Distance(prey.Center()) <= kRange;
    }
    void Face(float x) const { guard.direction = guard.spriteDirection = x > guard.Center().X ? 1 : -1; }
};

// Each pair is two dusts, so 30 pairs make 60. Both take the dye shader of the owner's pet slot,
// so the burst matches the dyed guardian.
void Glitter(const Guardian& guardian, int pairs) {
    const Player& owner = guardian.owner;
    auto* shader = GameShaders::Armor.GetSecondaryShader(owner.cPet, &owner);
    for (int i = 0; i < pairs; i++) {
        Emit(guardian.guard, {.type = DustID::IceTorch, .alpha = 200, .scale = 1.7f, .pace = 3, .noGravity = true})
            .shader = shader;
        Emit(guardian.guard, {.type = DustID::IceTorch, .alpha = 100, .pace = 2, .fadeIn = 2.5f, .noGravity = true})
            .shader = shader;
    }
}

/// The enemy nearest to the owner.
const NPC* AI_120_StardustGuardian_FindTarget(const Guardian& guardian) {
    const NPC* nearest = nullptr;
    // Shrinks to the distance of each closer enemy, measured from the owner and not from the
    // guardian. The comparison is strict, so of two equally near the first one stays, and an enemy
    // at exactly 500 is not taken.
    float range = Guardian::kRange;
    ForEachPrey(guardian.guard, [&](const NPC& npc) {
        if (const float distance = npc.Distance(guardian.owner.Center()); distance < range) {
            nearest = &npc;
            range = distance;
        }
    });
    return nearest;
}

struct Reach {
    /// How far from its post it goes, and how much farther it strikes.
    float leash, slack;
    /// How near it comes.
    float stop;
};

/// Moves along one axis. Beyond its leash it goes only where that also leads home.
void Approach(float& speed, float way, float strayed, float homeward, Reach reach) {
    const bool mayGo = Abs(way) > reach.stop && (strayed < reach.leash || homeward * way < 0);
    // The farther it has strayed, the nearer the prey must be. With leash 150, slack 100 and 50
    // already strayed, prey has to be less than 200 away on this axis.
    if (Abs(way) < reach.leash - strayed + reach.slack && mayGo) {
        speed += way > 0 ? 0.1f : -0.1f;
    } else {
        // Also reached when it is already within the stop distance, so it brakes there and does
        // not run through the prey.
        speed *= 0.7f;
    }
}

void ApproachAndAttack(const Guardian& guardian, const NPC& prey, Vector2 post) {
    Projectile& guard = guardian.guard;
    guardian.Face(prey.Center().X);
    const Vector2 homeward = post - guard.Center();
    const float feet = guard.Bottom().Y;
    const float across = prey.Center().X - guard.Center().X;
    Approach(guard.velocity.X, across, Abs(homeward.X), homeward.X, {Guardian::kLeash, 100, 20});
    // The vertical axis is measured from the feet, so it is the feet that are brought level with
    // the prey's centre.
    Approach(guard.velocity.Y, prey.Center().Y - feet, Abs(homeward.Y), post.Y - feet, {100, 10, 10});
    // The owning side alone starts the attack. The slot is written before Enter asks for a network
    // update, so phase and target go out together.
    if (Abs(across) < Guardian::kRange && guardian.CanReach(prey) && IsOwnedHere(guard)) {
        guardian.target() = ToFloat(prey.whoAmI);
        guardian.Enter(Guardian::kAttacking);
    }
}

void Follow(const Guardian& guardian, Vector2 post) {
    Projectile& guard = guardian.guard;
    guard.SetCenter(Vector2::Lerp(guard.Center(), post, 0.05f));
    // Wears off speed left from a punch. ApproachAndAttack adds at most 0.1 per axis after this
    // halving, so its drift while following settles at about 0.2. It must also come after the
    // facing set below, which it overrides.
    guard.velocity *= 0.5f;
    guard.direction = guard.spriteDirection = guardian.owner.direction;
    Animate(guard, 9, 8);
    if (Abs(post.X - guard.Center().X) <= Guardian::kLeash + 20) {
        if (const NPC* prey = AI_120_StardustGuardian_FindTarget(guardian)) {
            ApproachAndAttack(guardian, *prey, post);
        }
    }
}

void HoldPost(const Guardian& guardian, Vector2 post) {
    Projectile& guard = guardian.guard;
    const Vector2 way = post - guard.Center();
    // Three bands: beyond 190 it gives up walking and vanishes, between 20 and 190 it gathers
    // speed towards the post, and within 20 it brakes and turns its back to the owner. The
    // vertical axis does the same with 100 and 10.
    if (Abs(way.X) > Guardian::kLeash + 40) {
        guardian.Enter(Guardian::kVanishing);
    } else if (Abs(way.X) > 20) {
        guardian.Face(post.X);
        guard.velocity.X += guard.direction * 0.06f;
    } else {
        guard.velocity.X *= 0.8f;
        guard.direction = guard.spriteDirection = guardian.owner.Center().X < guard.Center().X ? 1 : -1;
    }
    if (Abs(way.Y) > 100) {
        guardian.Enter(Guardian::kVanishing);
    } else if (Abs(way.Y) > 10) {
        guard.velocity.Y += 0.06f * SignOf(way.Y);
    } else {
        guard.velocity.Y *= 0.8f;
    }
}

void StandGuard(const Guardian& guardian, Vector2 post) {
    Projectile& guard = guardian.guard;
    // The step goes on after this change. The post passed in already lies beside the owner, since
    // Post checks the same rest target, and if HoldPost then chooses vanishing, Vanish puts the
    // phase back to following.
    if (!guardian.owner.HasMinionRestTarget()) {
        guardian.Enter(Guardian::kFollowing);
    }
    const bool looks = Abs(post.X - guard.Center().X) <= Guardian::kLeash + 20;
    if (const NPC* prey = looks ? AI_120_StardustGuardian_FindTarget(guardian) : nullptr) {
        ApproachAndAttack(guardian, *prey, post);
    } else {
        HoldPost(guardian, post);
    }
    Animate(guard, 9, Main::projFrames[guard.type] - 4);
}

void PosePunches(Projectile& guard) {
    constexpr int kFirst = 12;
    constexpr int kLoop = 14;
    constexpr int kLast = 18;
    guard.frame = Max(guard.frame, kFirst);
    // Frames 12 and 13 wind up for 8 steps each, then 14 to 18 repeat at 3 steps each, a loop of
    // 15 steps.
    if (++guard.frameCounter >= (guard.frame < kLoop ? 8 : 3)) {
        guard.frameCounter = 0;
        guard.frame = guard.frame >= kLast ? kLoop : guard.frame + 1;
    }
}

void Punch(const Guardian& guardian) {
    Projectile& guard = guardian.guard;
    PosePunches(guard);
    const NPC* prey = PreyInSlot(guard, guardian.target());
    if (prey == nullptr || !guardian.CanReach(*prey)) {
        guardian.target() = 0;
        guardian.Enter(Guardian::kFollowing);
        guard.frame = Max(guard.frame, 18);
        return;
    }
    // It strikes from its owner's side.
    const int side = prey->Center().X - guardian.owner.Center().X > 1 ? 1 : -1;
    // For prey 40 wide to the right of the owner, this is 90 left of its centre and 10 above.
    const Vector2 place = prey->Center() - Vector2(side * (prey->width * 0.5f + 70), 10);
    const Vector2 way = place - guard.Center();
    // The pace grows with distance: 6 at 50 away, 15 at 225 and 24 at 400.
    const float speed = Utils::Remap(way.Length(), 50, 400, 1, 4) * 6;
    guard.velocity = guard.velocity.MoveTowards(Capped(way, speed), 32);
    guard.direction = guard.spriteDirection = side;
    // Every fourth step it switches to the enemy nearest the owner. If the search finds none, the
    // old target stays until CanReach drops it.
    if (++guardian.stepsSinceLook() >= 4) {
        guardian.stepsSinceLook() = 0;
        if (const NPC* nearer = AI_120_StardustGuardian_FindTarget(guardian)) {
            guardian.target() = ToFloat(nearer->whoAmI);
            guard.netUpdate = true;
        }
    }
}

/// Glides unseen to its post.
void Vanish(const Guardian& guardian) {
    Projectile& guard = guardian.guard;
    if (!guardian.owner.HasMinionRestTarget()) {
        guardian.Enter(Guardian::kFollowing);
        return;
    }
    // An alpha of 0 marks the first step of vanishing, which gets the large burst. The next line
    // ends that state, so the order matters.
    Glitter(guardian, guard.alpha == 0 ? 30 : 2);
    guard.alpha = guard.alpha == 0 ? kInvisible : guard.alpha;
    const Vector2 post = guardian.owner.MinionRestTargetPoint;
    guard.velocity *= 0.7f;
    guard.SetCenter(Vector2::Lerp(guard.Center(), post, 0.2f));
    // Closing a fifth of the gap each step, it goes from 100 away to 80, then 64. It stays
    // invisible on arrival; the entry function shows it again on the next step.
    if (guard.Distance(post) < 10) {
        guardian.Enter(Guardian::kGuarding);
    }
}

} // namespace

void AI_120_StardustGuardian(Projectile& projectile) {
    const Guardian guardian{projectile, OwnerOf(projectile)};
    if (!guardian.owner.active) {
        projectile.active = false;
        return;
    }
    LiveByBuff(projectile);
    Glow(projectile, {0.9f, 0.9f, 0.7f});
    // A new rest target takes effect from following, so it does not interrupt an attack.
    if (guardian.phase() == Guardian::kFollowing && guardian.owner.HasMinionRestTarget()) {
        guardian.Enter(Guardian::kGuarding);
    }
    // Ends the invisibility left by Vanish, whichever phase followed it, with a burst to match the
    // one at the start.
    if (guardian.phase() != Guardian::kVanishing && projectile.alpha == kInvisible) {
        projectile.alpha = 0;
        Glitter(guardian, 30);
    }
    if (guardian.phase() != Guardian::kFollowing) {
        guardian.owner.tankPet = projectile.whoAmI;
        guardian.owner.tankPetReset = false;
    }

    // Depends on the phase, so it has to be worked out after the corrections above.
    const Vector2 post = guardian.Post();
    if (guardian.phase() == Guardian::kFollowing) {
        Follow(guardian, post);
    } else if (guardian.phase() == Guardian::kGuarding) {
        StandGuard(guardian, post);
    } else if (guardian.phase() == Guardian::kAttacking) {
        Punch(guardian);
    }
    // Tested apart from the chain above, so that a guardian whom HoldPost has just sent off starts
    // to vanish in the same step.
    if (guardian.phase() == Guardian::kVanishing) {
        Vanish(guardian);
    }
}

} // namespace sod::ProjectileAI
