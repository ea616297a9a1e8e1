// Two small eyes, one of which shoots while the other charges, and a sphere that charges in three forms.

#include "base/utils/Pursuit.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/companions/Companions.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/RandomUtils.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/Framing.h"

namespace sod::ProjectileAI {

using namespace ProjectileID;

namespace {

// Drives two eyes and a sphere through one shared routine, with the phase in ai[0] and a cooldown
// or step count in ai[1]. A running charge or change of form takes the whole step; otherwise the
// minion finds a target, checks its distance from the owner, moves, poses, counts down and may
// attack. The target must be found first, because the later stages read it from a Charger that is
// built anew each step. An attack sets the timer going, and the next one waits until it is back at
// 0.
struct Charger {
    // The phases of an eye.
    static constexpr float kReturning = 1;
    static constexpr float kCharging = 2;
    // The sphere's phases come in threes, one for each form.
    static constexpr float kChanging = 3;
    static constexpr float kSphereCharging = 6;
    static constexpr float kSphereReturning = 9;

    Projectile& minion;
    Player& owner;
    NPC* prey = nullptr;
    Vector2 target{};
    Vector2 targetVelocity{};

    float& phase() const { return minion.ai[0]; }
    /// 0 when it may attack. While it charges or changes, the steps of that.
    float& timer() const { return minion.ai[1]; }
    float& chargesInForm() const { return minion.localAI[0]; }

    bool IsSphere() const { return minion.type == DeadlySphere; }
    // The sphere's phase holds state and form together: 0 to 2 idle, 3 to 5 changing, 6 to 8
    // charging, 9 and up returning. Phase 7 is the second form charging, and taking 6 away leaves
    // that form idle. Code that moves between states must keep the remainder.
    int form() const { return ToInt(phase()) % 3; }
    bool IsReturning() const { return IsSphere() ? phase() >= kSphereReturning : phase() == kReturning; }
};

struct ChargeForm {
    float length;
    int frame;
    float speed;
};

// Indexed by form. The first value is compared with the timer in ChargeAsSphere, the last is the
// launch speed.
constexpr ChargeForm kForms[] = {{40, 5, 10}, {30, 13, 10}, {30, 17, 12}};

void EndCharge(const Charger& charger) {
    // Starts the cooldown at 1, because AdvanceTimer leaves 0 alone and Attack reads 0 as ready.
    // The caller has to set the phase itself.
    charger.timer() = 1;
    charger.minion.extraUpdates = charger.minion.numUpdates = 0;
    charger.minion.netUpdate = true;
}

[[nodiscard]] Step ChargeAsEye(const Charger& eye) {
    Projectile& minion = eye.minion;
    eye.timer()++;
    minion.extraUpdates = 1;
    minion.rotation = minion.velocity.ToRotation() + MathHelper::Pi;
    Animate(minion, 2, 3);
    // Attack has already set the timer to 1, so the fortieth call brings it to 41 and ends the
    // charge. That call returns Continues, and the eye hunts or hovers within the same step.
    if (eye.timer() <= 40) {
        return Step::Ends;
    }
    eye.phase() = 0;
    EndCharge(eye);
    return Step::Continues;
}

void ChangeForm(const Charger& sphere) {
    Projectile& minion = sphere.minion;
    minion.velocity *= 0.9f;
    sphere.timer()++;
    // Each form owns a stretch of eight steps: 0 to 8, 8 to 16 and 16 to 24. For the second form,
    // timer 6 gives 8 + 3 = 11, which shows frame 0. The shared ends, 8 and 16, show frames 3 and
    // 13 for both neighbours.
    const int step = 8 * ToInt(sphere.phase() - Charger::kChanging) + ToInt(sphere.timer() / 2);
    // The first form folds up, the second unfolds, and the third turns inside out.
    minion.frame = step <= 3                               ? step + 17
                   : step == 4 || step == 11 || step == 20 ? 0
                   : step <= 7 || step >= 21               ? step - 4
                   : step <= 10                            ? 11 - step
                   : step <= 15                            ? step - 2
                                                           : 29 - step;
    if (sphere.timer() > 16) {
        // The phase was entered with the new form already in it, so taking off 3 leaves that form
        // idle. The timer goes to 0 and not 1, so it may attack without a cooldown.
        sphere.phase() -= Charger::kChanging;
        sphere.timer() = 0;
    }
}

void Spark(const Projectile& sphere, int corner, float size, bool clings) {
    const int type = Utils::SelectRandom(Main::rand(), {DustID::Electric, DustID::GoldFlame, DustID::CursedTorch});
    // One is a diagonal of length about 1.4, so the four corners lie some 14 from the centre and
    // turn with the sphere.
    const Vector2 way = Vector2::One.RotatedBy(ToDouble(corner * MathHelper::PiOver2 + sphere.rotation));
    Dust& spark = Emit(sphere.Center(), {.type = type,
                                         .pace = 0,
                                         .push = way,
                                         .place = sphere.Center() + way * 10,
                                         .size = size + Main::rand().NextFloat() * 0.5f,
                                         .noGravity = true,
                                         .noLight = clings});
    if (clings) {
        spark.customData = sphere;
    }
}

[[nodiscard]] Step ChargeAsSphere(const Charger& sphere) {
    Projectile& minion = sphere.minion;
    const int number = sphere.form();
    const ChargeForm& form = kForms[number];
    sphere.timer()++;
    minion.extraUpdates = 1;
    // The second form points along its flight; the other two spin by 30 degrees an update.
    minion.rotation =
        number == 1 ? minion.velocity.ToRotation() + MathHelper::Pi : minion.rotation + MathHelper::Pi / 6;
    minion.frame = form.frame;
    if (sphere.timer() > form.length) {
        // Keeps the form: 8 becomes 2. The count goes up when a charge ends, and AttackAsSphere
        // reads it to decide when to change form.
        sphere.phase() -= Charger::kSphereCharging;
        sphere.chargesInForm()++;
        EndCharge(sphere);
        return Step::Continues;
    }
    for (int corner = 0; corner < 4 && number == 2; corner++) {
        Spark(minion, corner, 0.6f, false);
    }
    return Step::Ends;
}

void FindTarget(Charger& charger) {
    constexpr float kRange = 2000;
    const Projectile& minion = charger.minion;
    charger.target = minion.position;
    charger.prey = ChoosePrey(
        minion, kRange, kRange * 3, [&](const NPC& npc) { return npc.Distance(minion.Center()); },
        [&](const NPC& npc) { return SeesWhole(minion, npc); });
    if (charger.prey != nullptr) {
        charger.target = charger.prey->Center();
        // It goes straight for what its owner has marked.
        const bool marked = charger.prey == minion.OwnerMinionAttackTargetNPC();
        charger.targetVelocity = marked ? Vector2::Zero : charger.prey->velocity;
    }
}

void ReturnWhenLeftBehind(const Charger& charger) {
    Projectile& minion = charger.minion;
    const bool hunts = charger.prey != nullptr;
    // Prey lets it stray farther: 1500 instead of 900 for the sphere, 1200 instead of 800 for an
    // eye.
    const float leash = charger.IsSphere() ? (hunts ? 1500 : 900) : hunts ? 1200 : 800;
    if (minion.Distance(charger.owner.Center()) <= leash) {
        return;
    }
    if (!charger.IsSphere()) {
        charger.phase() = Charger::kReturning;
    } else if (!charger.IsReturning()) {
        // Carries the form along, so an idle sphere in phase 2 returns in phase 11 and is back in
        // 2 on arrival.
        charger.phase() = Charger::kSphereReturning + ToFloat(charger.form());
    }
    minion.tileCollide = false;
    minion.netUpdate = true;
}

void Chase(const Charger& eye) {
    const Vector2 way = eye.target - eye.minion.Center();
    // A negative speed backs away from a target within 200, which keeps the eye at a distance
    // between its attacks.
    const float speed = way.Length() <= 200 ? -4 : eye.minion.type == Spazmamini ? 14 : 6;
    BlendVelocity(eye.minion, WithLength(way, speed), 41);
}

void Hover(const Charger& charger) {
    Projectile& minion = charger.minion;
    const Player& owner = charger.owner;
    const Vector2 way = owner.Center() + kAboveOwner - minion.Center();
    const float distance = way.Length();
    // Whether it returns is decided before it arrives.
    const bool returns = charger.IsReturning();
    float speed = returns ? 15 : charger.IsSphere() ? 12 : 6;
    speed = distance > 200 ? Max(speed, 8.0f) : speed;
    float inertia = 40;
    // Keeps up with a fast owner. For an eye with base speed 6 at distance 150 and an owner moving
    // at 10, speed becomes 13 and inertia 30.
    if (const float ownersSpeed = ManhattanLength(owner.velocity); speed < ownersSpeed) {
        inertia = distance > 200 ? 20 : 30;
        speed = ownersSpeed + (distance > 200 ? 4 : distance > 100 ? 3 : 0);
    }
    // It must be clear of solid tiles before it stops returning, since AI_066 switches tile
    // collision back on for a minion that does not return.
    if (returns && distance < (charger.IsSphere() ? 450 : 150) &&
        !Collision::SolidCollision(minion.position, minion.width, minion.height)) {
        charger.phase() -= charger.IsSphere() ? Charger::kSphereReturning : Charger::kReturning;
        minion.netUpdate = true;
    }
    if (distance > kTeleportDistance) {
        minion.SetCenter(owner.Center());
        minion.netUpdate = true;
    }
    if (returns && distance > 300) {
        speed += 6;
        inertia -= 10;
    }

    // Within 70 it coasts. One that stands quite still gets a small push, so that it keeps
    // drifting.
    if (distance > 70) {
        BlendVelocity(minion, WithLength(way, speed), inertia + 1);
    } else if (minion.velocity == Vector2::Zero) {
        minion.velocity = {-0.15f, -0.05f};
    }
    minion.velocity *= minion.velocity.Length() > speed ? 0.95f : 1;
}

void PoseSphere(const Charger& sphere) {
    Projectile& minion = sphere.minion;
    if (sphere.phase() >= Charger::kChanging && !sphere.IsReturning()) {
        return;
    }
    minion.rotation += minion.velocity.X * 0.04f;
    // Runs through 24 steps, which each form divides evenly: six frames of 4 steps, three of 8, or
    // four of 3 shown twice. The animation therefore wraps without a jump.
    minion.frameCounter = minion.frameCounter >= 23 ? 0 : minion.frameCounter + 1;
    switch (sphere.form()) {
    case 0:
        minion.frame = 4 + minion.frameCounter / 4;
        break;
    case 1:
        minion.frame = 14 + minion.frameCounter / 8;
        break;
    default:
        minion.frame = 17 + minion.frameCounter / 3 % 4;
        break;
    }
    // Phase 2 is the third form while idle; when returning it is in phase 11 and gives off no
    // sparks.
    if (sphere.phase() == 2 && OneIn(2)) {
        for (int corner = 0; corner < 4; corner++) {
            if (OneIn(2)) {
                Spark(minion, corner, 0.3f, true);
            }
        }
    }
}

void Pose(const Charger& charger) {
    if (charger.IsSphere()) {
        PoseSphere(charger);
        return;
    }
    Projectile& eye = charger.minion;
    const bool aims = eye.type == Retanimini && charger.prey != nullptr && !charger.IsReturning();
    const Vector2 way = aims ? charger.target - eye.Center() : eye.velocity;
    eye.rotation = way.ToRotation() + MathHelper::Pi;
    Animate(eye, 4, 3);
}

void AdvanceTimer(const Charger& charger) {
    float& timer = charger.timer();
    if (timer <= 0) {
        return;
    }
    // The sphere waits 10 steps. An eye adds 1 to 3 at random, about 2 on average, so limits of 90
    // and 40 last roughly 45 and 20 steps, and eyes that fired together drift apart.
    timer += charger.IsSphere() ? 1 : Main::rand().Next(1, 4);
    if (timer > (charger.IsSphere() ? 10 : charger.minion.type == Retanimini ? 90 : 40)) {
        timer = 0;
        charger.minion.netUpdate = true;
    }
}

/// Heads for where the target will be, if that is soon.
void AI_066_TryInterceptingTarget(Projectile& minion, Vector2 targetDir, Vector2 targetVelocity, float speed) {
    // These two charge with one extra update, so the target covers about half its velocity in each
    // of their updates.
    const bool leadsByHalf = minion.type == Spazmamini || minion.type == DeadlySphere;
    const auto chase =
        Utils::GetChaseResults(minion.Center(), speed, targetDir, targetVelocity / (leadsByHalf ? 2.0f : 1.0f));
    // If they would not meet within 35 updates, the straight course set by StartCharge stands.
    if (chase.InterceptionHappens && chase.InterceptionTime <= 35) {
        minion.velocity = chase.ChaserVelocity;
    }
}

void StartCharge(const Charger& charger, float phase, float speed, Vector2 fallback) {
    Projectile& minion = charger.minion;
    charger.phase() = phase;
    // The fallback serves when the target lies exactly on the minion's centre and there is no
    // direction to take.
    minion.velocity = (charger.target - minion.Center()).SafeNormalize(fallback) * speed;
    AI_066_TryInterceptingTarget(minion, charger.target, charger.targetVelocity, speed);
    minion.netUpdate = true;
}

void FireLaser(const Charger& eye) {
    Projectile& minion = eye.minion;
    // A blocked line costs the shot but not the wait: Attack has already started the cooldown.
    if (!Collision::CanHitLine(minion.position, minion.width, minion.height, eye.target, 0, 0)) {
        return;
    }
    const int laser = Projectile::NewProjectile(minion.GetProjectileSource_FromThis(), minion.Center(),
                                                WithLength(eye.target - minion.Center(), 8), MiniRetinaLaser,
                                                ToInt(minion.damage * 1.15f), 0, Main::myPlayer());
    Main::projectile[laser].timeLeft = 300;
    minion.netUpdate = true;
}

void AttackAsSphere(const Charger& sphere) {
    constexpr float kChargesPerForm = 3;
    if (sphere.chargesInForm() < kChargesPerForm) {
        StartCharge(sphere, sphere.phase() + Charger::kSphereCharging, kForms[sphere.form()].speed, Vector2::Zero);
    } else {
        // After three charges it moves on to the next form, and from the third back to the first:
        // (2 + 1) % 3 is 0, so the phase becomes 3.
        sphere.phase() = Charger::kChanging + ToFloat((sphere.form() + 1) % 3);
        sphere.chargesInForm() = 0;
        sphere.minion.netUpdate = true;
    }
}

void Attack(const Charger& charger) {
    Projectile& minion = charger.minion;
    const bool ready = charger.IsSphere() ? !charger.IsReturning() : charger.phase() == 0;
    const float range = charger.IsSphere()          ? 800
                        : minion.type == Spazmamini ? 500
                                                    : std::numeric_limits<float>::infinity();
    if (!ready || charger.prey == nullptr || charger.timer() != 0 || minion.Distance(charger.target) >= range) {
        return;
    }
    // The cooldown starts on every machine, but beyond the check below just the owning side picks
    // the phase, velocity or laser.
    charger.timer()++;
    if (!IsOwnedHere(minion)) {
        return;
    }
    if (charger.IsSphere()) {
        AttackAsSphere(charger);
    } else if (minion.type == Retanimini) {
        FireLaser(charger);
    } else {
        StartCharge(charger, Charger::kCharging, 8, minion.velocity);
    }
}

// Decides whether a phase takes up the whole step. For the sphere, charging is tested before
// changing, because its phases of 6 and up would also pass the test for 3; returning phases are
// kept out of both. Eyes are handled first, since their charging phase 2 means an idle third form
// for the sphere.
[[nodiscard]] Step GoOnWithPhase(const Charger& charger) {
    const float phase = charger.phase();
    if (!charger.IsSphere()) {
        const bool charges = charger.minion.type == Spazmamini && phase == Charger::kCharging;
        return charges ? ChargeAsEye(charger) : Step::Continues;
    }
    if (phase >= Charger::kSphereCharging && !charger.IsReturning()) {
        return ChargeAsSphere(charger);
    }
    if (phase >= Charger::kChanging && !charger.IsReturning()) {
        ChangeForm(charger);
        return Step::Ends;
    }
    return Step::Continues;
}

} // namespace

void AI_066(Projectile& projectile) {
    Charger charger{projectile, OwnerOf(projectile)};
    LiveByBuff(projectile);
    KeepApart(projectile, ToFloat(projectile.width), 0.05f, [&](int type) {
        return charger.IsSphere() ? type == DeadlySphere : type == Retanimini || type == Spazmamini;
    });
    if (charger.IsSphere()) {
        projectile.localAI[2] = Clamp(projectile.localAI[2] - 1, 0.0f, 60.0f);
        Glow(projectile, charger.form() == 2 ? Vector3(0.3f, 0.5f, 0.7f) : Vector3(0.8f, 0.3f, 0.1f));
    }
    if (GoOnWithPhase(charger) == Step::Ends) {
        return;
    }

    // Restores collision unless it is returning, then lifts it while its centre is in a solid
    // tile. Both must come before ReturnWhenLeftBehind, which may switch collision off for this
    // step.
    projectile.tileCollide |= !charger.IsReturning();
    // One inside a wall may leave it.
    projectile.tileCollide &= !WorldGen::SolidTile(Framing::GetTileSafely(projectile.Center().ToTileCoordinates()));
    FindTarget(charger);
    ReturnWhenLeftBehind(charger);
    if (!charger.IsSphere() && charger.prey != nullptr && charger.phase() == 0) {
        Chase(charger);
    } else {
        Hover(charger);
    }
    Pose(charger);
    // Runs before Attack, so a cooldown that ends here allows an attack in the same step.
    AdvanceTimer(charger);
    Attack(charger);
}

} // namespace sod::ProjectileAI
