// The fighters that stop, aim for a while, shoot and walk on.
#include "base/utils/AnyOf.h"
#include "base/utils/Pursuit.h"
#include "content/ids/NPCSets.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/entities/views/Fighters.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/fighters/Fighter.h"
#include "game/state/GameRandom.h"
#include "game/state/WorldTime.h"
#include "game/world/collision/LineOfSight.h"

namespace sod::Fighters {
namespace {

// AimAndShoot runs one step of an NPC that shoots: it picks a weapon, counts the timer down, lets
// a hit or confusion spoil the aim, and then holds an aim, starts one or walks. A Weapon row from
// kWeapons supplies the numbers, while the state lives in the NPC: the timer, the pose in ai[2]
// and a counter in localAI[2]. TakeAim starts the timer, HoldAim calls Fire when it reaches the
// weapon's fireAt, and Fire passes the shot to Release on the logic host only. The order of the
// steps matters, because each one reads the timer and pose that the one before has left.
constexpr int kBulletsPerCannonball = 20;
/// The martian walker's turret, from the top of its head.
constexpr Vector2 kTurretOffset{0, 20};

/// The frames show these.
enum class Aim { None, SteeplyDown, Down, Level, Up, SteeplyUp };

// The pose is stored as a float in ai[2], and IsAiming relies on Aim::None being 0 and the other
// poses being 1 to 5. The two localAI[2] accessors share one slot, which works because each is
// used for a single NPC type.
struct Shooter : ShooterView<NPC> {
    bool IsAiming() const { return npc.ai[2] > 0; }
    void SetAim(Aim aim) const { npc.ai[2] = static_cast<float>(aim); }
    /// The pirate captain's.
    float& shotsSinceCannonball() const { return npc.localAI[2]; }
    // The martian walker's.
    float& turretTimer() const { return npc.localAI[2]; }
};

// A default Weapon has no projectile, and IsRangedAttacker takes that to mean that the type does
// not shoot. The field order matters: fireAt is worked out from aimTicks, so aimTicks has to come
// first. A row with aimTicks 180 and no fireAt of its own fires at 90.
struct Weapon {
    int projectile = ProjectileID::None;
    float damage = 0;
    /// 0 when the damage does not depend on the game mode.
    float expertDamage = 0;
    float speed = 11;
    int aimTicks = 70;
    /// The timer's value when the shot leaves.
    int fireAt = aimTicks / 2;
    float range = 700;
    /// From the centre; the horizontal part follows the sprite's facing.
    Vector2 muzzle{};
    /// It aims higher by this share of the horizontal distance, times a roll if it has one.
    float lob = 0.1f;
    // Equal ends mean no roll, and the lower end is used as it is. A negative roll aims lower
    // instead of higher.
    std::pair<int, int> lobRoll{1, 1};
    /// The aim is off by a roll of up to `spreadRoll` either way on each axis, times this.
    float spread = 1;
    int spreadRoll = 40;
    Gait gait{};
    /// It holds its ground this near a target that it can hit.
    float standOff = 0;
    bool walksWhileAiming = false;
};

// From a standstill, Walk brings this gait to its top speed of 2 in four calls, at 0.5 each.
constexpr Gait kSprint{2, 0.5f, 0.8f};
// The captain's cannon keeps the default speed, range and lob. It fires with the timer at 30,
// against 4 for his bullets.
constexpr Weapon kCannon{.projectile = ProjectileID::CannonballHostile, .damage = 100, .aimTicks = 60};

// Types without a row get the empty Weapon. The timer counts down, so a fireAt just below aimTicks
// means that the shot leaves on the next call and the rest of the time is spent holding the pose:
// the nebula soldier starts at 180 and fires at 179.
constexpr auto kWeapons = NPCID::Sets::Factory.CreateGroupedSet<Weapon>(
    {},
    {
        {{.projectile = ProjectileID::FlamingArrow, .damage = 35}, {NPCID::SkeletonArcher}},
        {{.projectile = ProjectileID::WoodenArrowHostile, .damage = 11, .speed = 9, .aimTicks = 180},
         {NPCID::GoblinArcher}},
        {{.projectile = ProjectileID::IcewaterSpit, .damage = 37, .speed = 7, .aimTicks = 50, .muzzle = {0, -10}},
         {NPCID::IcyMerman}},
        {{.projectile = ProjectileID::BulletDeadeye,
          .damage = 25,
          .speed = 14,
          .aimTicks = 40,
          .range = 550,
          .lob = 0,
          .gait = {2, 0.09f}},
         {NPCID::PirateDeadeye}},
        {{.projectile = ProjectileID::FlamingArrow,
          .damage = 40,
          .speed = 16,
          .aimTicks = 80,
          .range = 800,
          .lob = 0.08f,
          .gait = {1.5f, 0.08f}},
         {NPCID::PirateCrossbower}},
        {{.projectile = ProjectileID::BulletDeadeye, .damage = 30, .aimTicks = 8, .lob = 0}, {NPCID::PirateCaptain}},
        {{.projectile = ProjectileID::PaladinsHammerHostile,
          .damage = 60,
          .expertDamage = 45,
          .speed = 9,
          .aimTicks = 30,
          .muzzle = {0, -10}},
         {NPCID::Paladin}},
        {{.projectile = ProjectileID::SniperBullet, .damage = 100, .aimTicks = 200, .lob = 0, .spread = 0.2f},
         {NPCID::SkeletonSniper}},
        {{.projectile = ProjectileID::BulletDeadeye, .damage = 50, .speed = 12, .aimTicks = 120, .lob = 0, .spread = 0},
         {NPCID::TacticalSkeleton}},
        {{.projectile = ProjectileID::RocketSkeleton, .damage = 60, .speed = 4, .aimTicks = 90},
         {NPCID::SkeletonCommando}},
        {{.projectile = ProjectileID::FlamingArrow, .damage = 45, .aimTicks = 110}, {NPCID::ElfArcher}},
        {{.projectile = ProjectileID::WoodenArrowHostile, .damage = 40, .aimTicks = 80},
         {NPCID::CultistArcherBlue, NPCID::CultistArcherWhite}},
        {{.projectile = ProjectileID::BrainScramblerBolt,
          .damage = 24,
          .expertDamage = 19.2f,
          .aimTicks = 80,
          .muzzle = {0, 6},
          .lob = 0,
          .spread = 0,
          .gait = kSprint,
          .standOff = 300,
          .walksWhileAiming = true},
         {NPCID::BrainScrambler}},
        {{.projectile = ProjectileID::RayGunnerLaser,
          .damage = 30,
          .expertDamage = 24,
          .speed = 7,
          .aimTicks = 80,
          .muzzle = {0, 6},
          .lob = 0,
          .spread = 0,
          .gait = kSprint,
          .standOff = 300,
          .walksWhileAiming = true},
         {NPCID::RayGunner}},
        {{.speed = 4, .aimTicks = 60, .gait = kSprint}, {NPCID::StardustSpiderBig}},
        {{.projectile = ProjectileID::StardustSoldierLaser,
          .damage = 60,
          .expertDamage = 45,
          .speed = 1,
          .aimTicks = 330,
          .fireAt = 220,
          .gait = kSprint,
          .walksWhileAiming = true},
         {NPCID::StardustSoldier}},
        {{.projectile = ProjectileID::NebulaBolt,
          .damage = 60,
          .expertDamage = 45,
          .aimTicks = 180,
          .fireAt = 179,
          .spread = 0},
         {NPCID::NebulaSoldier}},
        {{.projectile = ProjectileID::VortexAcid,
          .damage = 60,
          .expertDamage = 45,
          .speed = 7,
          .aimTicks = 60,
          .fireAt = 59,
          .muzzle = {2, -12},
          .spread = 0.3f,
          .spreadRoll = 30,
          .gait = {4, 0.6f, 0.95f}},
         {NPCID::VortexHornetQueen}},
        {{.projectile = ProjectileID::SkeletonBone,
          .damage = 15,
          .speed = 7,
          .range = 200,
          .lob = 0.01f,
          .lobRoll = {10, 49}},
         {NPCID::BoneThrowingSkeleton, NPCID::BoneThrowingSkeleton2, NPCID::BoneThrowingSkeleton3,
          NPCID::BoneThrowingSkeleton4}},
        {{.projectile = ProjectileID::VaDuzAziFlask,
          .damage = 50,
          .speed = 7.5f,
          .range = 400,
          .lob = 0.01f,
          .lobRoll = {10, 49}},
         {NPCID::VaDuzAzi}},
        {{.projectile = ProjectileID::JavelinHostile,
          .damage = 18,
          .speed = 8,
          .aimTicks = 100,
          .range = 400,
          .muzzle = {0, -14},
          .lob = 0.0035f,
          .lobRoll = {-10, 10},
          .spread = 0.4f},
         {NPCID::GreekSkeleton}},
        {{.projectile = ProjectileID::SalamanderSpit,
          .damage = 14,
          .speed = 7,
          .range = 190,
          .muzzle = {0, -8},
          .lob = 0.0025f,
          .lobRoll = {1, 10},
          .spread = 0.3f},
         {NPCID::Salamander, NPCID::Salamander2, NPCID::Salamander3, NPCID::Salamander4, NPCID::Salamander5,
          NPCID::Salamander6, NPCID::Salamander7, NPCID::Salamander8, NPCID::Salamander9}},
        {{.projectile = ProjectileID::MartianWalkerLaser,
          .damage = 35,
          .speed = 8,
          .aimTicks = 15,
          .lob = 0,
          .spread = 0,
          .gait = {4, 1, 0.7f},
          .standOff = 400,
          .walksWhileAiming = true},
         {NPCID::MartianWalker}},
    });

// The captain fires bullets while the counter goes from 0 to 20, then one cannonball, after which
// Fire sets it back to 0.
bool HasCannonLoaded(Shooter shooter) {
    return shooter.npc.type == NPCID::PirateCaptain && shooter.shotsSinceCannonball() >= kBulletsPerCannonball;
}

bool CanActHere(const NPC& npc) {
    return IsOnGround(npc) || npc.type == NPCID::VortexHornetQueen;
}

/// The stardust soldier walks through most of its aim, but not while it fires.
bool StandsToAim(Shooter shooter, const Weapon& weapon) {
    // The timer runs down from 330, so the soldier walks until 240, stands from 239 to 120, which
    // takes in the shot at 220, and then walks again.
    return !weapon.walksWhileAiming ||
           (shooter.npc.type == NPCID::StardustSoldier && shooter.timer() >= 120 && shooter.timer() < 240);
}

// Y grows downwards. A heading counts as steep or level when one part is more than twice the
// other: (10, 30) is SteeplyDown, (30, 10) is Level and (10, -15) is Up. A zero heading passes
// neither test and ends as Up.
Aim AimAlong(Vector2 heading) {
    if (Abs(heading.Y) > 2 * Abs(heading.X)) {
        return heading.Y > 0 ? Aim::SteeplyDown : Aim::SteeplyUp;
    }
    if (Abs(heading.X) > 2 * Abs(heading.Y)) {
        return Aim::Level;
    }
    return heading.Y > 0 ? Aim::Down : Aim::Up;
}

// The two axes are stretched by separate rolls, which turns the aim as well as scaling it. With a
// stretch of 0.01 the factors run from 0.85 to 1.15. The final length does not matter, because
// ShotVelocity sets it afterwards.
void Scatter(Vector2& aim, float offset, float stretch) {
    aim += RandomOffset(100) * offset;
    aim *= Vector2{RandomBetween(85, 115), RandomBetween(85, 115)} * stretch;
}

Vector2 ShotVelocity(const NPC& npc, const Weapon& weapon, Vector2 origin) {
    const Player& target = npc.TargetPlayer();
    Vector2 aim = ExactCenter(target) - origin;
    const auto [lowest, highest] = weapon.lobRoll;
    // Taking from Y raises the aim. A skeleton archer with a target 400 away sideways aims 40
    // higher, and a bone thrower at 200 aims at least 20 higher, from 200 * 0.01 * 10.
    aim.Y -= Abs(aim.X) * weapon.lob * (lowest < highest ? RandomBetween(lowest, highest) : lowest);
    if (weapon.spread > 0) {
        aim += RandomOffset(weapon.spreadRoll) * weapon.spread;
    }
    // These three have a spread of 0 in the table and get their inaccuracy here instead. The
    // martian walker goes through Scatter twice.
    if (IsAnyOf(npc.type, {NPCID::BrainScrambler, NPCID::RayGunner, NPCID::MartianWalker})) {
        Scatter(aim, 0.4f, 0.01f);
    }
    if (npc.type == NPCID::MartianWalker) {
        Scatter(aim, 0.6f, 0.015f);
    }

    // The hornet queen leads a moving target: she picks a random point in its hitbox and solves
    // for the meeting point, then corrects for a downward pull of 0.1. If there is no meeting
    // point, the plain aim from above is used.
    if (npc.type == NPCID::VortexHornetQueen) {
        const Vector2 mark = Main::rand().NextVector2FromRectangle(target.Hitbox());
        if (const auto chase = Utils::GetChaseResults(origin, weapon.speed, mark, target.velocity);
            chase.InterceptionHappens) {
            return Utils::FactorAcceleration(chase.ChaserVelocity, chase.InterceptionTime, {0, 0.1f}, 15);
        }
    }
    return WithLength(aim, weapon.speed);
}

void Release(const NPC& npc, const Weapon& weapon, Vector2 origin, Vector2 velocity) {
    Shot shot{weapon.projectile, weapon.expertDamage > 0
                                     ? npc.GetAttackDamage_ForProjectiles(weapon.damage, weapon.expertDamage)
                                     : ToInt(weapon.damage)};
    // These shots stay tied to whoever fired them.
    if (IsAnyOf(npc.type, {NPCID::StardustSoldier, NPCID::NebulaSoldier})) {
        shot.ai1 = npc.whoAmI;
    }

    switch (npc.type) {
    case NPCID::TacticalSkeleton: {
        const Vector2 aim = ExactCenter(npc.TargetPlayer()) - origin;
        // Each pellet gets its own offset before the scaling, so the group is tighter in angle at
        // long range. At a distance of 400, an offset of 40 changes the speed by 40 * 12 / 400 =
        // 1.2. Max keeps a target right on the origin from causing a division by zero.
        for (int pellet = 0; pellet < 4; ++pellet) {
            Shoot(npc, origin, (aim + RandomOffset(40)) * (weapon.speed / Max(aim.Length(), 1)), shot);
        }
        break;
    }
    case NPCID::StardustSpiderBig:
        // The big spider throws a small one instead of a projectile, so the shot goes unused here.
        // Summon can come back empty, hence the test. Taking 6 from Y tosses the spiderling
        // upwards.
        if (NPC* spiderling = Summon(npc, npc.Center(), NPCID::StardustSpiderSmall, npc.whoAmI)) {
            spiderling->velocity = velocity - Vector2(0, 6);
        }
        break;
    case NPCID::NebulaSoldier:
        // The four bolts ignore the computed velocity and drift up slowly from near the soldier's
        // centre. The lanes give sideways speeds of -0.45, -0.15, 0.15 and 0.45, and the roll
        // gives a rise of 0.1, 0.3 or 0.5.
        for (const int lane : {-3, -1, 1, 3}) {
            Shoot(npc, npc.Center() + Vector2(-4 * npc.spriteDirection, 6),
                  {lane * 0.15f, -0.1f - 0.2f * Main::rand().Next(3)}, shot);
        }
        break;
    default:
        Shoot(npc, origin, velocity, shot);
        break;
    }
}

// The pose is set outside the host check, so it changes wherever this runs, while projectiles come
// from the host alone.
void Fire(Shooter shooter, const Weapon& weapon) {
    NPC& npc = shooter.npc;
    if (npc.type == NPCID::PirateCaptain) {
        // The weapon was chosen before this call, so resetting the counter does not change the
        // shot now being fired.
        shooter.shotsSinceCannonball() = HasCannonLoaded(shooter) ? 0 : shooter.shotsSinceCannonball() + 1;
    }

    // The facing mirrors the horizontal part only: a muzzle of {2, -12} becomes {-2, -12} when the
    // sprite faces left.
    Vector2 origin = ExactCenter(npc) + weapon.muzzle * Vector2(npc.spriteDirection, 1);
    if (npc.type == NPCID::MartianWalker) {
        origin.Y = npc.position.Y + kTurretOffset.Y;
    }
    const Vector2 velocity = ShotVelocity(npc, weapon, origin);
    npc.netUpdate = true;
    if (Main::LogicHost()) {
        // The shot starts one step of its own velocity ahead of the muzzle.
        Release(npc, weapon, origin + velocity, velocity);
    }
    shooter.SetAim(AimAlong(velocity));
}

// Runs after the timer has been lowered for this call. It turns towards the target, fires if the
// moment has come, and then either ends the aim or slows the NPC down.
void HoldAim(Shooter shooter, const Weapon& weapon) {
    NPC& npc = shooter.npc;
    // The stardust soldier cannot turn once its beam is out.
    if (npc.type != NPCID::StardustSoldier || shooter.timer() > weapon.fireAt) {
        npc.TargetClosest();
    }
    // The timer falls by one per call, so an exact match fires once per aim. A weapon's fireAt
    // must stay below its aimTicks: the first HoldAim already sees the timer one lower, and an
    // equal value would never match.
    if (shooter.timer() == weapon.fireAt) {
        Fire(shooter, weapon);
    }

    // Losing the ground cancels the aim. Clearing the timer together with the pose lets
    // AimAndShoot start a new aim as soon as the other conditions hold.
    if (!CanActHere(npc) || shooter.timer() <= 0) {
        shooter.timer() = 0;
        shooter.SetAim(Aim::None);
    } else if (StandsToAim(shooter, weapon)) {
        npc.velocity.X *= 0.9f;
        npc.spriteDirection = npc.direction;
    }
}

bool CanPickOutTarget(const NPC& npc) {
    const Player& target = npc.TargetPlayer();
    // A stealth of 0 hides the player only while no item is in use; swinging or firing something
    // gives the player away.
    if (target.dead || (target.stealth == 0 && target.itemAnimation == 0)) {
        return false;
    }
    return npc.type == NPCID::MartianWalker
               ? Collision::CanHitLine(npc.Top() + kTurretOffset, 0, 0, target.position, target.width, target.height)
               : SeesTarget(npc);
}

// This aim serves only for the range check and the first pose, and Fire works out the real one
// afresh. The random offset blurs the edge of the range, so a target near the limit may be refused
// on one call and accepted on the next. A refusal leaves the timer alone.
void TakeAim(Shooter shooter, const Weapon& weapon) {
    NPC& npc = shooter.npc;
    Vector2 aim = ToTarget(npc);
    aim.Y -= 0.1f * Abs(aim.X);
    aim += RandomOffset(40);
    if (aim.Length() < weapon.range) {
        npc.netUpdate = true;
        npc.velocity.X *= 0.5f;
        shooter.timer() = weapon.aimTicks;
        shooter.SetAim(AimAlong(aim));
    }
}

// With a standOff of 0 the distance test cannot pass, so most weapons go straight to Walk. Within
// the standOff the NPC brakes on the ground and its boredom is cleared, so that standing still on
// purpose does not count towards it.
void Advance(Fighter& fighter, const Weapon& weapon) {
    NPC& npc = fighter.npc;
    if (TargetDistance(npc) < weapon.standOff && HasLineToTarget(npc)) {
        fighter.boredom() = 0;
        if (IsOnGround(npc)) {
            npc.velocity *= weapon.gait.brake;
        }
    } else {
        Walk(npc, weapon.gait);
    }
}

void SwivelTurret(Shooter shooter) {
    // The angle is refreshed on every sixth call, from the same point that CanPickOutTarget looks
    // from.
    if (++shooter.turretTimer() >= 6) {
        shooter.turretTimer() = 0;
        shooter.turretAngle() = (shooter.npc.Top() + kTurretOffset).AngleTo(shooter.npc.TargetPlayer().Center());
    }
}

} // namespace

// The big stardust spider has to be named because its row has no projectile. SetSpeed uses this
// answer to leave the walking to AimAndShoot.
bool IsRangedAttacker(const NPC& npc) {
    return kWeapons[npc.type].projectile != ProjectileID::None || npc.type == NPCID::StardustSpiderBig;
}

// True from 90 up to but not including 180. It looks at neither the type nor the pose, so the
// caller has to know that the timer means a beam.
bool IsHoldingBeam(const NPC& npc) {
    const float aimTimer = npc.ai[1];
    return aimTimer >= 90 && aimTimer < 180;
}

void AimAndShoot(Fighter& fighter) {
    NPC& npc = fighter.npc;
    const Shooter shooter{npc};
    const Weapon& weapon = HasCannonLoaded(shooter) ? kCannon : kWeapons[npc.type];
    // This comes before HoldAim, so a fresh aim of 60 is first seen there as 59.
    if (shooter.timer() > 0) {
        --shooter.timer();
    }
    // A hit replaces whatever time was left with a pause of 30 calls before the next aim.
    // Confusion drops the pose but leaves the timer running, so the rest of the aim becomes the
    // wait.
    if (npc.justHit) {
        shooter.timer() = 30;
    }
    if (npc.justHit || npc.confused) {
        shooter.SetAim(Aim::None);
    }
    if (shooter.IsAiming()) {
        HoldAim(shooter, weapon);
    }

    // The timer is never 0 in the middle of an aim.
    const bool inTheMood = npc.type != NPCID::VaDuzAzi || Main::eclipse;
    if (inTheMood && shooter.timer() <= 0 && CanActHere(npc) && CanPickOutTarget(npc)) {
        TakeAim(shooter, weapon);
    }
    // Tested after TakeAim, so an NPC that has just begun to aim already stands still on this
    // call, unless its weapon lets it walk.
    if (!shooter.IsAiming() || !StandsToAim(shooter, weapon)) {
        Advance(fighter, weapon);
    }
    if (npc.type == NPCID::MartianWalker) {
        SwivelTurret(shooter);
    }
}

} // namespace sod::Fighters
