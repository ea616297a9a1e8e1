// Bats and blades wait in a formation around their owner and swing through enemies on looping paths.

#include "base/utils/Angles.h"
#include "base/utils/Interpolation.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/companions/Companions.h"
#include "game/state/TypeProperties.h"
#include "game/world/editing/CellActions.h"

namespace sod {
namespace ProjectileAI {
namespace {

// A view of the minion whose state lives in ai[0]: -1 returns to the post, 0 waits there, and a
// positive value is the time left in an attack.
struct Diver {
    static constexpr float kReturning = -1;
    static constexpr float kIdle = 0;
    // How long an attack takes.
    static constexpr float kLoop = 66;
    // For blades the phase alone tells the attacks apart: up to 40 is a slash, and a thrust counts
    // from 80 down to 41. SwingAsBlade relies on these ranges not meeting.
    static constexpr float kSlash = 40;
    static constexpr float kThrust = 80;

    Projectile& minion;
    Player& owner;

    /// Counts down through an attack.
    float& phase() const { return minion.ai[0]; }
    float& target() const { return minion.ai[1]; }
    Vector2 start() const { return {minion.localAI[0], minion.localAI[1]}; }

    bool IsBat() const { return minion.type == ProjectileID::BatOfLight; }
    float AnySwing() const { return IsBat() ? kLoop : Main::rand().NextFromList({kSlash, kThrust}); }

    // Leaving out the target resets it to slot 0, which means nothing unless an attack is running.
    void Enter(float phase, float target = 0) const {
        minion.ai[0] = phase;
        minion.ai[1] = target;
        minion.netUpdate = true;
    }
    void Attack(int slot, float swing) const {
        // Lets the new attack hit creatures that the previous one has already struck.
        minion.ResetLocalNPCHitImmunity();
        Enter(swing, ToFloat(slot));
    }
    void MarkStart() const {
        minion.localAI[0] = minion.Center().X;
        minion.localAI[1] = minion.Center().Y;
    }
};

/// The creature to attack next: the marked one, or the nearest to the owner.
int AI_156_TryAttackingNPCs(const Diver& diver, bool throughWalls) {
    constexpr float kReach = 1000;
    const Projectile& minion = diver.minion;
    const Vector2 home = diver.owner.Center();
    const auto canAttack = [&](const NPC& npc) {
        return npc.Distance(home) <= kReach && (throughWalls || minion.CanHitWithOwnBody(npc));
    };
    const NPC* marked = minion.OwnerMinionAttackTargetNPC();
    // A marked creature is taken even if others are nearer, but it has to pass the same test of
    // reach and walls.
    if (marked != nullptr && marked->CanBeChasedBy(&minion) && canAttack(*marked)) {
        return marked->whoAmI;
    }
    int nearest = -1;
    float nearestDistance = kReach;
    ForEachPrey(minion, [&](const NPC& npc) {
        // Of two equally near the later one wins.
        const float distance = npc.Distance(home);
        if (distance <= nearestDistance && canAttack(npc)) {
            nearest = npc.whoAmI;
            nearestDistance = distance;
        }
    });
    return nearest;
}

// Bats leave the rotation at 0.
struct Post {
    Vector2 place;
    float rotation = 0;
};

Post AI_156_GetIdlePosition(const Diver& diver) {
    int index = 0;
    int total = 0;
    diver.minion.AI_GetMyGroupIndexAndFillBlackList(nullptr, index, total);
    // Guards the division and the remainder below against an empty group.
    total = Max(total, 1);
    const Player& owner = diver.owner;
    if (diver.IsBat()) {
        // Spreads the bats evenly about the point 40 pixels above the owner. Three of them stand
        // at -84, 0 and 84 degrees; a single one is straight above.
        const float turn = 1.4f * MathHelper::Pi / total * (index - (total - 1) / 2.0f);
        return {owner.Center() - Vector2::UnitY.RotatedBy(ToDouble(turn)) * 40};
    }
    const int side = owner.direction;
    // Each further blade leans 6 degrees more, mirrored with the side the owner faces.
    const float angle = MathHelper::WrapAngle((index + 1) * MathHelper::TwoPi / 60 * side + MathHelper::PiOver2);
    const int next = (index + 1) % total;
    // Turns the wobble, a circle of radius 2. It depends on the index, so the blades do not move
    // in step.
    const float sway = MathHelper::TwoPi * (0.5f * next + (next + 2) * owner.miscCounterNormalized() + 1.3f * side);
    const Vector2 wobble = Vector2(0, 0.5f).RotatedBy(ToDouble(sway)) * 4;
    return {owner.MountedCenter() + Utils::ToRotationVector2(angle) * 10 +
                Vector2(side * (-22 - 6 * index), owner.gravDir * -15) + wobble,
            angle + MathHelper::PiOver2};
}

void Return(const Diver& diver) {
    Projectile& minion = diver.minion;
    const Post post = AI_156_GetIdlePosition(diver);
    minion.velocity = Vector2::Zero;
    // The position is set directly, at most 32 pixels an update, so the velocity is zeroed to keep
    // it from adding to the move.
    minion.SetCenter(minion.Center().MoveTowards(post.place, 32));
    minion.rotation = Utils::AngleLerp(minion.rotation, post.rotation, 0.2f);
    if (minion.Distance(post.place) < 2) {
        diver.phase() = Diver::kIdle;
        minion.netUpdate = true;
    }
}

void Wait(const Diver& diver) {
    Projectile& minion = diver.minion;
    const Post post = AI_156_GetIdlePosition(diver);
    minion.velocity = Vector2::Zero;
    // SmoothStep eases the 0.45 to about 0.43, the share of the gap closed on each update.
    minion.SetCenter(Vector2::SmoothStep(minion.Center(), post.place, 0.45f));
    if (!diver.IsBat()) {
        minion.rotation = Utils::AngleLerp(minion.rotation, post.rotation, 0.45f);
    }
    // Searches on one update in twenty on average, which also keeps the minions from all diving at
    // once.
    if (!OneIn(20)) {
        return;
    }
    if (const int slot = AI_156_TryAttackingNPCs(diver, false); slot != -1) {
        // From rest a blade opens with a thrust; slashes come only from ChooseNextSwing.
        diver.Attack(slot, diver.IsBat() ? Diver::kLoop : Diver::kThrust);
    }
}

/// Goes on with another attack, or ends.
void ChooseNextSwing(const Diver& diver) {
    // Blades already in action pick their next target through walls, while bats need a clear way
    // each time.
    if (const int slot = AI_156_TryAttackingNPCs(diver, !diver.IsBat()); slot != -1) {
        diver.Attack(slot, diver.AnySwing());
    } else {
        // A blade may end far off and flies back first. A bat's loop already ends at its owner, so
        // it can wait at once.
        diver.Enter(diver.IsBat() ? Diver::kIdle : Diver::kReturning);
    }
}

/// A closed loop from the start through the target and back. Returns the heading.
float FlyLoop(Projectile& minion, Vector2 start, Vector2 target, float progress, float side, float width) {
    const float axis = (target - start).ToRotation();
    // Runs from side * Pi through 0 to -side * Pi. At progress 0 and 1 the offset is (-1, 0),
    // which is the start; at 0.5 it is (1, 0), which is the target.
    const float angle = side * MathHelper::Pi * (1 - 2 * progress);
    const Vector2 offset(std::cos(angle), std::sin(angle) * width);
    const float heading = MathHelper::WrapAngle(axis + angle);
    minion.SetCenter((start + target) / 2 + offset.RotatedBy(ToDouble(axis)) * (start.Distance(target) / 2));
    // The step's movement then takes it there.
    minion.velocity = Utils::ToRotationVector2(heading) * 10;
    minion.position -= minion.velocity;
    return heading;
}

float WidthOfLoop(const Projectile& minion) {
    // Fixed for each projectile and between -1 and 1, so minions that attack together fly
    // different loops. A negative value flips the bat's loop to the other side.
    return std::sin(minion.identity * 2.3f);
}

void LoopAsBat(const Diver& bat, const NPC& prey) {
    constexpr float kSwingBegins = 59;
    Projectile& minion = bat.minion;
    bat.phase()--;
    // From 66 the phase drops to 65 at first, so the bat slows for seven updates, 65 to 59. The
    // start is marked on the last of them, once the drift is over.
    if (bat.phase() >= kSwingBegins) {
        minion.velocity *= 0.8f;
        if (bat.phase() == kSwingBegins) {
            bat.MarkStart();
        }
        return;
    }
    const float progress = Utils::GetLerpValue(kSwingBegins, 0, bat.phase(), true);
    // The way back leads to wherever the owner is now. The loop meets the target halfway whatever
    // its start, so changing the start there makes hardly any jump.
    const Vector2 start = progress >= 0.5f ? bat.owner.Center() : bat.start();
    const float side = prey.Center().X > start.X ? -1 : 1;
    FlyLoop(minion, start, prey.Center(), progress, side, WidthOfLoop(minion) * 0.5f);
    if (bat.phase() == 0) {
        ChooseNextSwing(bat);
    }
}

/// Rises, then goes straight through the target.
void Thrust(const Diver& blade, Vector2 target, float progress) {
    constexpr float kTurnPerStep = 0.62831855f;
    Projectile& minion = blade.minion;
    // The rise of 100 pixels takes the first 0.4 of the attack. The dash to the target lasts until
    // 0.6, and the rest carries the blade beyond it.
    const Vector2 raised = blade.start() - Vector2(0, 100 * Utils::GetLerpValue(0, 0.4f, progress, true));
    const Vector2 way = target - raised;
    // The blade overshoots by as much as its approach was long, but by no less than 60 and no more
    // than 150 pixels.
    const Vector2 exit = target + WithLength(way, Clamp(way.Length(), 60.0f, 150.0f));
    minion.rotation = Utils::AngleTowards(minion.rotation, way.ToRotation() + MathHelper::PiOver2, kTurnPerStep);
    const float beyond = Utils::GetLerpValue(0.6f, 1, progress, true);
    minion.SetCenter(beyond > 0 ? Vector2::Lerp(target, exit, beyond)
                                : Vector2::Lerp(raised, target, Utils::GetLerpValue(0.4f, 0.6f, progress, true)));
}

void SwingAsBlade(const Diver& blade, const NPC& prey) {
    Projectile& minion = blade.minion;
    const Vector2 target = prey.Center();
    // Has to be read before the phase is lowered: a thrust's last update begins at 42 and ends at
    // 41, where the next swing is chosen.
    const bool slashes = blade.phase() < 41;
    const float begins = slashes ? 39 : 79;
    const float ends = slashes ? 0 : 41;
    blade.phase()--;
    if (blade.phase() >= begins) {
        // Set only as an attack begins, so the side of a slash cannot flip when the blade passes
        // its target.
        minion.direction = minion.Center().X < target.X ? 1 : -1;
        if (blade.phase() == begins) {
            blade.MarkStart();
        }
    }
    const float progress = Utils::GetLerpValue(begins, ends, blade.phase(), true);
    if (slashes) {
        // The second half ends midway between target and owner, so a follow-up attack starts
        // closer to home.
        const Vector2 start = progress >= 0.5f ? (target + blade.owner.Center()) / 2 : blade.start();
        // Stays between 0.3 and 0.5, so a slash never flattens into a line as a bat's loop can.
        const float width = 0.5f * (0.8f + 0.2f * WidthOfLoop(minion));
        minion.rotation =
            FlyLoop(minion, start, target, progress, ToFloat(-minion.direction), width) + MathHelper::PiOver2;
    } else {
        Thrust(blade, target, progress);
    }
    if (blade.phase() == ends) {
        ChooseNextSwing(blade);
    }
}

void Attack(const Diver& diver) {
    const NPC* prey = PreyInSlot(diver.minion, diver.target());
    // The prey is looked up again on each update and may be gone in the middle of an attack. A bat
    // then breaks off, while a blade looks for another target at once.
    if (prey == nullptr) {
        if (diver.IsBat()) {
            diver.phase() = Diver::kIdle;
            diver.minion.netUpdate = true;
        } else {
            ChooseNextSwing(diver);
        }
    } else if (diver.IsBat()) {
        LoopAsBat(diver, *prey);
    } else {
        SwingAsBlade(diver, *prey);
    }
}

void Flap(Projectile& bat, const Player& owner) {
    // The sheet's last frame is no part of the flight.
    Animate(bat, 6, Main::projFrames[bat.type] - 1);
    // Waiting and returning zero the velocity, so a bat at its post faces the way its owner does.
    bat.spriteDirection = bat.velocity.X == 0 ? owner.direction : SignOf(bat.velocity.X);
}

} // namespace

void AI_156_BatOfLight(Projectile& projectile) {
    const Diver diver{projectile, OwnerOf(projectile)};
    LiveByBuff(projectile);
    const Point middle = projectile.Center().ToTileCoordinates();
    // The colour is handed over through shared state, so it has to be set right before the light
    // is cast.
    DelegateMethods::v3_1 = projectile.AI_156_GetColor().ToVector3();
    DelegateMethods::CastLightOpen(middle.X, middle.Y);
    if (diver.IsBat()) {
        Flap(projectile, diver.owner);
    }

    // Comes before the state is read, so a minion left behind drops its attack and closes in
    // through Wait within the same update.
    if (diver.owner.active && projectile.Distance(diver.owner.Center()) > kTeleportDistance) {
        diver.Enter(Diver::kIdle);
    }
    if (diver.phase() == Diver::kReturning) {
        Return(diver);
    } else if (diver.phase() == Diver::kIdle) {
        Wait(diver);
    } else {
        Attack(diver);
    }
}

} // namespace ProjectileAI

Color Projectile::AI_156_GetColor() const {
    // Transparent has no red, green or blue, so of these minions only the bats shed light.
    return type == ProjectileID::BatOfLight ? Color::Crimson : Color::Transparent;
}

} // namespace sod
