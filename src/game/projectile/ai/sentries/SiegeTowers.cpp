// The flame towers and the ballistas of the siege: they turn to an enemy in reach, take aim and fire.

#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/companions/Companions.h"
#include "game/projectile/ai/sentries/Sentries.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/state/LocalUserGameState.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace ProjectileAI {

using namespace ProjectileID;

namespace {

// Moves a siege tower through three phases kept in ai[0], while ai[1] counts the reload down in
// Idle and the firing steps up in Firing. New takes the owner's side once, Idle waits and looks
// for an enemy, and Firing shoots at one fixed step before it returns to Idle with a fresh reload.
// Only the owner's side decides to fire; the phase change is flagged for the network so that the
// others follow. No target is stored, so it is sought again at the moment of the shot. The flame
// shot's own flight is here too.
struct Tower {
    enum Phase { New, Idle, Firing };

    Projectile& tower;
    Player& owner;

    Phase phase() const { return static_cast<Phase>(ToInt(tower.ai[0])); }
    /// The reload, or the steps since it began to fire.
    float& timer() const { return tower.ai[1]; }

    // Phase and timer change together because the timer means something else in each phase; a
    // leftover reload would be read as firing steps.
    void Enter(Phase next, float time = 0) const {
        tower.ai[0] = static_cast<float>(next);
        timer() = time;
    }
    // Idle starts with no reload, so a new tower may open fire on its next step.
    void Begin() const {
        tower.direction = tower.spriteDirection = owner.direction;
        Enter(Idle);
        tower.netUpdate = true;
    }
    void StartFiring(const NPC& target) const {
        tower.direction = target.Center().X < tower.Center().X ? -1 : 1;
        Enter(Firing);
        tower.netUpdate = true;
    }
    // Falls back to straight ahead when the target is gone by the time of the shot, or sits
    // exactly on the muzzle and gives no direction.
    Vector2 AimFrom(Vector2 muzzle, const NPC* target) const {
        const Vector2 ahead(tower.direction, 0);
        return target == nullptr ? ahead : (target->Center() - muzzle).SafeNormalize(ahead);
    }
    void Fire(Vector2 muzzle, Vector2 velocity, int type) const {
        if (IsOwnedHere(tower)) {
            Projectile::NewProjectile(tower.GetProjectileSource_FromThis(), muzzle, velocity, type, tower.damage,
                                      tower.knockBack, Main::myPlayer());
        }
    }
};

/// The nearest enemy in a clear line from the muzzle whose direction `isInAngle`.
template <class IsInAngle>
NPC* FindTarget(const Projectile& tower, float range, Vector2 muzzle, IsInAngle isInAngle) {
    // No limit is set here because the filter below checks the range itself, measured from the
    // muzzle.
    constexpr float kAnyDistance = std::numeric_limits<float>::infinity();
    return ChoosePrey(
        tower, kAnyDistance, kAnyDistance, [&](const NPC& npc) { return npc.Distance(muzzle); },
        [&](const NPC& npc) {
            // The cheap tests come first and the line trace last. An enemy exactly on the muzzle
            // gets the direction straight down, which both towers' angle tests refuse.
            return npc.Distance(muzzle) <= range && isInAngle((npc.Center() - muzzle).SafeNormalize(Vector2::UnitY)) &&
                   Collision::CanHitLine(muzzle, 0, 0, npc.Center(), 0, 0);
        });
}

// The flame tower.

struct FlameTier {
    float muzzleHeight;
    int shot;
    float speed;
    // Must exceed the step at which the flame leaves, 12, or the tower would go back to Idle
    // without a shot.
    float firingSteps;
    float reload;
    float light;
};

const FlameTier& FlameTierOf(int type) {
    static constexpr FlameTier kTiers[] = {{40, SiegeFlameBurstTowerT1Shot, 12, 24, 80, 1},
                                           {44, SiegeFlameBurstTowerT2Shot, 15, 32, 70, 1.2f},
                                           {46, SiegeFlameBurstTowerT3Shot, 18, 32, 60, 1.5f}};
    // Relies on the tower types lying two apart in rising order: an offset of 4 from the first
    // gives row 2.
    return kTiers[(type - SiegeFlameBurstTowerT1) / 2];
}

// Without the skill the enemy must be within 45 degrees of level, above or below; with it the
// factor 0.1 widens that to about 84 degrees. An idle tower may turn, so both sides count. Once it
// fires its side is fixed, and enemies behind it are left out.
NPC* AI_130_FlameBurstTower_FindTarget(const Tower& turret, Vector2 muzzle, bool canTurn) {
    const bool skilled = turret.owner.setApprenticeT2;
    return FindTarget(turret.tower, skilled ? 1350 : 900, muzzle, [&](Vector2 way) {
        const bool behind = way.X * turret.tower.direction < 0;
        return Abs(way.X) >= Abs(way.Y) * (skilled ? 0.1f : 1) && (canTurn || !behind);
    });
}

void BurnAsTorch(const Projectile& tower, const FlameTier& tier) {
    const Vector3 light = Vector3(0.4f, 0.2f, 0.1f) * tier.light;
    Glow(tower, light);
    Lighting::AddLight(tower.Bottom() - Vector2(0, 10), light);
    if (OneIn(2)) {
        Emit({tower.BottomLeft() - Vector2(0, 16), tower.width, 6},
             {.type = DustID::FlameBurst, .speed = Vector2(-tower.direction, 0), .noGravity = true});
    }
    // Gives 1, 2 or 3 tries by tier, so a higher tower sheds more sparks.
    const int tries = (tower.type - SiegeFlameBurstTowerT1) / 2 + 1;
    const int width = tower.width / 4;
    for (int i = 0; i < tries; i++) {
        if (OneIn(5)) {
            // The area starts at the middle of the top and reaches a quarter of the width to the
            // side the tower faces, so facing left it must begin one such width earlier.
            const float side = tower.direction > 0 ? 0 : ToFloat(-width);
            Emit({tower.Top() + Vector2(side, 10), width, 10}, {.type = DustID::Torch, .noGravity = true});
        }
    }
}

// The ballista.

NPC* AI_134_Ballista_FindTarget(const Tower& turret, Vector2 muzzle) {
    // It cannot aim straight down.
    return FindTarget(turret.tower, 900, muzzle,
                      [](Vector2 way) { return way.Y <= 0 || Abs(way.X) >= Abs(way.Y) * 0.75f; });
}

// The angle is wrapped first because the easing may leave it outside half a turn either way: 6
// radians is about -0.28 and still faces right, while 3 faces left.
void FaceBow(Projectile& ballista) {
    ballista.direction = Abs(MathHelper::WrapAngle(ballista.rotation)) > MathHelper::PiOver2 ? -1 : 1;
}

void Reload(const Tower& turret, Vector2 muzzle) {
    Projectile& ballista = turret.tower;
    ballista.frame = 0;
    // Cuts short a reload that is already running, so the effect is felt at once: 140 steps left
    // become 60, or 30. The caps equal the delays in GetBallistraShotDelay and have to change with
    // them.
    if (turret.owner.ballistaPanic) {
        turret.timer() = Min(turret.timer(), turret.owner.setSquireT3 ? 30.0f : 60.0f);
    }
    // Read before the countdown, so the step that brings the timer from 1 to 0 does not fire yet;
    // the next one may.
    const bool isLoaded = turret.timer() <= 0;
    turret.timer() -= isLoaded ? 0 : 1;

    const NPC* target = AI_134_Ballista_FindTarget(turret, muzzle);
    if (target == nullptr) {
        // With nobody to shoot at, the bow eases back to level on the side it faces, by a
        // twentieth of the remaining angle per step.
        ballista.rotation = Utils::AngleLerp(ballista.rotation, ballista.direction == -1 ? MathHelper::Pi : 0, 0.05f);
        return;
    }
    // The bow follows its target even while it reloads. It need not have caught up when firing
    // starts, since ShootBolt sets the exact angle.
    ballista.rotation = Utils::AngleLerp(ballista.rotation, turret.AimFrom(muzzle, target).ToRotation(), 0.08f);
    FaceBow(ballista);
    if (isLoaded && IsOwnedHere(ballista)) {
        turret.StartFiring(*target);
    }
}

void ShootBolt(const Tower& turret, Vector2 muzzle) {
    constexpr float kLoosed = 5;
    constexpr float kDone = 25;
    Projectile& ballista = turret.tower;
    // The timer runs from 0 to 24 here, which gives frames 1 to 5.
    ballista.frame = 1 + ToInt(turret.timer() / 5);
    // Exact comparison works because the timer enters at 0 and grows by whole steps.
    if (turret.timer() == kLoosed) {
        SoundEngine::PlaySound(SoundID::Siege_BallistaTowerShot, ballista.Center());
        const Vector2 aim = turret.AimFrom(muzzle, AI_134_Ballista_FindTarget(turret, muzzle));
        ballista.rotation = aim.ToRotation();
        FaceBow(ballista);
        turret.Fire(muzzle, aim * (turret.owner.setSquireT2 ? 21.0f : 16.0f), SiegeBallistraProj);
    }
    if (++turret.timer() >= kDone) {
        // Counted from one start of firing to the next, a delay of 160 makes 186 steps: 25 of
        // firing, 160 of reload and the step that finds the target.
        turret.Enter(Tower::Idle, ToFloat(Projectile::GetBallistraShotDelay(turret.owner)));
    }
}

} // namespace

void AI_130_FlameBurstTower(Projectile& projectile) {
    constexpr float kFlameLeaves = 12;
    const Tower turret{projectile, OwnerOf(projectile)};
    const FlameTier& tier = FlameTierOf(projectile.type);
    // Taken before the phases run, so it uses the side the tower faced when the step began. A turn
    // made in StartFiring moves the muzzle from the next step on, well before the flame leaves.
    const Vector2 muzzle = projectile.Bottom() + Vector2(6 * projectile.direction, -tier.muzzleHeight);
    float& cycle = projectile.localAI[0];
    BurnAsTorch(projectile, tier);
    cycle = cycle >= 299 ? 0 : cycle + 1;

    switch (turret.phase()) {
    case Tower::New:
        turret.Begin();
        break;
    case Tower::Idle:
        projectile.frame = 0;
        // The reload counts down everywhere, but only the owner's side goes on to look for a
        // target.
        if (turret.timer() > 0) {
            turret.timer()--;
        } else if (IsOwnedHere(projectile)) {
            if (const NPC* target = AI_130_FlameBurstTower_FindTarget(turret, muzzle, true)) {
                turret.StartFiring(*target);
            }
        }
        break;
    case Tower::Firing:
        // Four steps to a frame: 24 firing steps show frames 1 to 6, and 32 show 1 to 8.
        projectile.frame = 1 + ToInt(turret.timer() / 4);
        if (turret.timer() == kFlameLeaves) {
            const NPC* target = AI_130_FlameBurstTower_FindTarget(turret, muzzle, false);
            const float speed = tier.speed * (turret.owner.setApprenticeT2 ? 1.4f : 1);
            turret.Fire(muzzle, turret.AimFrom(muzzle, target) * speed, tier.shot);
        }
        if (++turret.timer() >= tier.firingSteps) {
            turret.Enter(Tower::Idle, tier.reload);
        }
        break;
    }
    projectile.spriteDirection = projectile.direction;
    StandOnGround(projectile);
}

void AI_131_FlameBurstShot(Projectile& projectile) {
    if (FirstTime(projectile.localAI[0])) {
        SoundEngine::PlaySound(SoundID::Siege_FlameburstTowerShot, projectile.Center());
    }
    FadeIn(projectile, 25);
    PointAlongFlight(projectile, MathHelper::PiOver2);
    // With shot types two apart this is 1, 2 or 3 by tier, each try giving a spark half the time.
    const int tries = 3 - (SiegeFlameBurstTowerT3Shot - projectile.type) / 2;
    for (int i = 0; i < tries; i++) {
        if (OneIn(2)) {
            Emit(projectile, {.type = DustID::Torch,
                              .speed = projectile.velocity * 0.2f,
                              .scale = 1.5f,
                              .pace = 0.3f,
                              .noGravity = true});
        }
    }
}

void AI_134_Ballista(Projectile& projectile) {
    const Tower turret{projectile, OwnerOf(projectile)};
    const Vector2 muzzle = projectile.Center() - Vector2(0, projectile.type == SiegeBallistraTowerT1 ? 4 : 0);
    switch (turret.phase()) {
    case Tower::New:
        turret.Begin();
        // Has to follow Begin, which has just set the side that the bow's angle is taken from.
        projectile.rotation = projectile.direction == -1 ? MathHelper::Pi : 0;
        break;
    case Tower::Idle:
        Reload(turret, muzzle);
        break;
    case Tower::Firing:
        ShootBolt(turret, muzzle);
        break;
    }
    // Copied after the phases, since they may have turned the ballista in this step.
    projectile.spriteDirection = projectile.direction;
    StandOnGround(projectile);
}

} // namespace ProjectileAI

int Projectile::GetBallistraShotDelay(const Player& player) {
    if (player.ballistaPanic) {
        return player.setSquireT3 ? 30 : 60;
    }
    return player.setSquireT3 ? 100 : 160;
}

} // namespace sod
