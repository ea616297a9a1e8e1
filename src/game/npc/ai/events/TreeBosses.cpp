// The haunted tree of the pumpkin moon and the festive one of the frost moon. They walk up to their target and let fly,
// ever more often as they are hurt.
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Dust.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/events/MoonGiants.h"
#include "game/state/WorldTime.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

// Each tree alternates between Charge, which fills a counter, and LetFly, which runs the volley
// that Charge picked. The state is kept in npc.ai: the attack in slot 0, and in slot 1 a tick
// count that both phases share and Enter resets. VolleyOf turns the attack and the kind of tree
// into a duration, an interval and a shooting function, and LetFly calls that function on the
// logic host. By day the attacks stand still and the tree only glides away and is urged to
// despawn.
constexpr float kChargeTicks = 300;
constexpr float kRunningAway = 8;

// The order matters: Charge picks a straight attack or the one right after it by adding a random 0
// or 1, so each lobbed kind must directly follow its straight kind. The value is also stored as a
// number in npc.ai[0], where 0 means charging.
enum class Attack { Charging, Straight, Lobbed, FierceStraight, FierceLobbed };

struct Tree {
    NPC& npc;

    Attack attack() const { return static_cast<Attack>(ToInt(npc.ai[0])); }
    float& ticks() const { return npc.ai[1]; }

    bool isFestive() const { return npc.type == NPCID::Everscream; }

    void Enter(Attack next) const {
        npc.ai[0] = static_cast<float>(next);
        ticks() = 0;
    }
};

/// Where a tree aims at: the middle of the player's head.
Vector2 HeadOf(const Player& target) {
    return {target.position.X + target.width / 2, target.position.Y};
}

/// A point in the crown, well inside the box.
Vector2 AnyBranch(const NPC& npc, int top) {
    // The margins are 20 pixels at the sides and at the bottom, and `top` above. The box has to be
    // wider than 40 and taller than `top` + 20, or there is no range left to draw from.
    const int x = 20 + Main::rand().Next(npc.width - 40);
    const int y = top + Main::rand().Next(npc.height - top - 20);
    return npc.position + Vector2(x, y);
}

Vector2 Mouth(const NPC& npc) {
    return npc.Center() + Vector2(0, 30);
}

/// Aims above the target, the higher the farther off it is.
Vector2 AimHigh(const NPC& npc, Vector2 from, float lift) {
    const Vector2 way = HeadOf(npc.TargetPlayer()) - from;
    const int aside = RandomBetween(-50, 50);
    const int above = RandomBetween(50, 200);
    // With a lift of 0.3 and a target 400 pixels to the side, the aim rises by 120 pixels plus the
    // random 50 to 200. Callers rescale the result with WithLength, so only its direction counts.
    return {way.X + aside, way.Y - Abs(way.X) * lift - above};
}

void ThrowNeedles(const NPC& npc) {
    const Vector2 from = AnyBranch(npc, 20);
    Vector2 aim = HeadOf(npc.TargetPlayer()) - from + RandomOffset(50);
    // Raises the aim by up to a fifth of the sideways distance, so at 500 pixels a needle may be
    // aimed as much as 100 pixels higher.
    aim.Y -= Abs(aim.X) * RandomBetween(0, 20) * 0.01f;
    const Vector2 velocity = Scatter(WithLength(aim, 12.5f), 20, 0.02f);
    const float look = RandomBetween(0, 30);
    Shoot(npc, from, velocity, {.type = ProjectileID::PineNeedleHostile, .damage = 43, .ai0 = look});
}

void ThrowOrnament(const NPC& npc) {
    const Vector2 from = AnyBranch(npc, 60);
    // Speed grows with sideways distance and has no upper limit here: 500 pixels give 2 + 4.5 =
    // 6.5.
    const float speed = Abs(HeadOf(npc.TargetPlayer()).X - from.X) * 0.004f + 4.5f;
    const Vector2 velocity = Scatter(WithLength(AimHigh(npc, from, 0.3f), speed), 30, 0.01f);
    const float look = RandomBetween(0, 1);
    Shoot(npc, from, velocity, {.type = ProjectileID::OrnamentHostile, .damage = 57, .ai1 = look});
}

void ThrowWood(const NPC& npc, float speed, float scatter, int damage) {
    const Vector2 from = Mouth(npc);
    const Vector2 aim = HeadOf(npc.TargetPlayer()) - from;
    Shoot(npc, from, Scatter(WithLength(aim, speed), 20, scatter),
          {.type = ProjectileID::FlamingWood, .damage = damage});
}

// `speed` is what a lob has at no sideways distance, and `speedPerPixel` adds to it until
// `topSpeed`. `lift` is how many pixels the aim rises for each pixel of that distance.
struct Lob {
    float lift;
    float speedPerPixel;
    float speed;
    float topSpeed;
    float scatter;
    int damage;
};

void LobFire(const NPC& npc, const Lob& lob) {
    const Vector2 from = Mouth(npc);
    const float distance = Abs(HeadOf(npc.TargetPlayer()).X - from.X);
    // The plain fire reaches its limit at 1000 pixels (4 + 10 = 14), the fierce one at 2000 (4 +
    // 12 = 16).
    const float speed = Min(distance * lob.speedPerPixel + lob.speed, lob.topSpeed);
    const Vector2 velocity = Scatter(WithLength(AimHigh(npc, from, lob.lift), speed), 30, lob.scatter);
    Shoot(npc, from, velocity, {.type = AnyFirePot(), .damage = lob.damage});
}

void ShedTinsel(const NPC& npc) {
    if (!OneIn(5)) {
        return;
    }
    const Vector2 spot{Main::rand().Next(npc.width), Main::rand().Next(npc.height)};
    Dust::NewDustDirect(npc.position + spot - Vector2(1, 2), 10, 14, DustID::SilverCoin, 0, 0, 254, Color::Transparent,
                        0.25f)
        .velocity *= 0.2f;
}

/// A volley: how long it lasts, the ticks between two shots, and the shot.
struct Volley {
    float ticks;
    // Used as a divisor in LetFly, so it must not be 0.
    int interval;
    void (*shoot)(const NPC&);
};

void ThrowPlainWood(const NPC& npc) {
    ThrowWood(npc, 10, 0.01f, 50);
}

void ThrowFierceWood(const NPC& npc) {
    ThrowWood(npc, 16, 0.001f, 75);
}

void LobPlainFire(const NPC& npc) {
    LobFire(npc, {.lift = 0.3f, .speedPerPixel = 0.004f, .speed = 10, .topSpeed = 14, .scatter = 0.01f, .damage = 40});
}

void LobFierceFire(const NPC& npc) {
    LobFire(npc, {.lift = 0.2f, .speedPerPixel = 0.002f, .speed = 12, .topSpeed = 16, .scatter = 0.005f, .damage = 50});
}

// LetFly asks for this only outside the charging state, so the default case stands for
// FierceLobbed alone.
Volley VolleyOf(Tree tree) {
    switch (tree.attack()) {
    case Attack::Straight:
        // A straight volley makes 180 / 5 = 36 needle shots or 120 / 15 = 8 pieces of wood, the
        // last of them on its final tick.
        return tree.isFestive() ? Volley{180, 5, ThrowNeedles} : Volley{120, 15, ThrowPlainWood};
    case Attack::Lobbed:
        return tree.isFestive() ? Volley{300, 15, ThrowOrnament} : Volley{300, 8, LobPlainFire};
    case Attack::FierceStraight:
        return {120, 30, ThrowFierceWood};
    default:
        return {240, 10, LobFierceFire};
    }
}

void LetFly(Tree tree) {
    const NPC& npc = tree.npc;
    const Volley volley = VolleyOf(tree);
    const float ticks = ++tree.ticks();
    // The lobbed volley has a moment of stillness before and after it.
    const bool isHolding = tree.attack() == Attack::Lobbed && (ticks <= 60 || ticks >= 240);
    // For the lobbed volley only ticks 61 to 239 count. At an interval of 15 that gives shots from
    // tick 75 to 225, eleven in all; at 8, from 64 to 232, twenty-two in all.
    if (!isHolding && ToInt(ticks) % volley.interval == 0 && Main::LogicHost()) {
        volley.shoot(npc);
    }
    if (tree.isFestive() && tree.attack() == Attack::Straight) {
        ShedTinsel(npc);
    }
    // Checked after shooting, so a shot due on the last tick still goes out. No random choice is
    // involved, so every machine can end the volley by itself.
    if (ticks >= volley.ticks) {
        tree.Enter(Attack::Charging);
    }
}

void Charge(Tree tree) {
    const int quartersLost = LifeQuartersLost(tree.npc);
    // With up to one quarter of its life lost the counter gains 1 per tick, with two lost 2, and
    // with three lost 3. Charging thus takes 300, 150 or 100 ticks.
    tree.ticks() += 1 + Max(quartersLost - 1, 0);
    // The next attack is random, so the logic host alone draws it. Other machines go on counting
    // past 300 until they receive the result.
    if (tree.ticks() < kChargeTicks || !Main::LogicHost()) {
        return;
    }
    const bool isFierce = quartersLost == 3 && !tree.isFestive();
    const int first = static_cast<int>(isFierce ? Attack::FierceStraight : Attack::Straight);
    tree.Enter(static_cast<Attack>(first + RandomBetween(0, 1)));
    tree.npc.netUpdate = true;
}

} // namespace

void AI_057_TreeBosses(NPC& npc) {
    const Tree tree{npc};
    // With gravity and tile collision off, no ground holds the tree up; its movement is left to
    // GlideOverGround.
    npc.noGravity = true;
    npc.noTileCollide = true;
    if (!Main::dayTime) {
        npc.TargetClosest();
    }
    const Vector3 glow = tree.isFestive() ? Vector3(0.3f, 0.16f, 0.125f) : Vector3(0.3f, 0.125f, 0.06f);
    Lighting::AddLight(npc.Bottom() - Vector2(0, 30), glow);

    if (Main::dayTime) {
        npc.EncourageDespawn(10);
        GlideOverGround(npc, kRunningAway, false);
        return;
    }
    if (tree.attack() == Attack::Charging) {
        Charge(tree);
    } else {
        LetFly(tree);
    }
    // Walking speed is 2 at first, 3 with one quarter of its life lost and 4 from two quarters on.
    // LetFly may just have ended the volley, so the attack is read anew here.
    GlideOverGround(npc, 2 + Min(LifeQuartersLost(npc), 2), tree.attack() == Attack::Lobbed);
}

} // namespace sod
