// Arrows, bullets, darts and bolts. Those that age drop after a short straight flight; the others fly on.

#include "content/ids/ProjectileSets.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/straight/Members.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileAI {
namespace {

// Moves straight-flying shots on by one step at a time, with the differences between types held in
// tables instead of in branches. AI_001 finds the type's FlyerMember, then fades the shot in, ages
// it, applies gravity, lights it, turns it and caps its speed, in that order. The member's three
// hooks run between those stages, and one that returns Step::Ends skips the rest of the step.
// Gravity and rotation each look the type up in a table whose row holds either plain numbers or a
// function that replaces them. The age slot links the stages: types in kAgeless are not aged by
// AI_001, so a rule that needs a count for them must keep its own.
constexpr auto kAgeless = ProjectileID::Sets::Factory.CreateBoolSet({ProjectileID::JestersArrow,
                                                                     ProjectileID::Bullet,
                                                                     ProjectileID::GreenLaser,
                                                                     ProjectileID::MeteorShot,
                                                                     ProjectileID::HarpyFeather,
                                                                     ProjectileID::Stinger,
                                                                     ProjectileID::EyeLaser,
                                                                     ProjectileID::PinkLaser,
                                                                     ProjectileID::PurpleLaser,
                                                                     ProjectileID::CrystalBullet,
                                                                     ProjectileID::PoisonDart,
                                                                     ProjectileID::DeathLaser,
                                                                     ProjectileID::CursedBullet,
                                                                     ProjectileID::BulletSnowman,
                                                                     ProjectileID::CopperCoin,
                                                                     ProjectileID::SilverCoin,
                                                                     ProjectileID::GoldCoin,
                                                                     ProjectileID::PlatinumCoin,
                                                                     ProjectileID::BulletDeadeye,
                                                                     ProjectileID::PoisonDartTrap,
                                                                     ProjectileID::BulletHighVelocity,
                                                                     ProjectileID::FlowerPowPetal,
                                                                     ProjectileID::FrostBeam,
                                                                     ProjectileID::EyeBeam,
                                                                     ProjectileID::PoisonFang,
                                                                     ProjectileID::Skull,
                                                                     ProjectileID::IchorBullet,
                                                                     ProjectileID::VenomBullet,
                                                                     ProjectileID::PartyBullet,
                                                                     ProjectileID::NanoBullet,
                                                                     ProjectileID::ExplosiveBullet,
                                                                     ProjectileID::GoldenBullet,
                                                                     ProjectileID::Shadowflames,
                                                                     ProjectileID::SniperBullet,
                                                                     ProjectileID::Stake,
                                                                     ProjectileID::FlamingWood,
                                                                     ProjectileID::FrostWave,
                                                                     ProjectileID::FrostShard,
                                                                     ProjectileID::Missile,
                                                                     ProjectileID::VenomFang,
                                                                     ProjectileID::HornetStinger,
                                                                     ProjectileID::ImpFireball,
                                                                     ProjectileID::MiniRetinaLaser,
                                                                     ProjectileID::MartianTurretBolt,
                                                                     ProjectileID::BrainScramblerBolt,
                                                                     ProjectileID::RayGunnerLaser,
                                                                     ProjectileID::LaserMachinegunLaser,
                                                                     ProjectileID::ElectrosphereMissile,
                                                                     ProjectileID::SaucerLaser,
                                                                     ProjectileID::ChargedBlasterOrb,
                                                                     ProjectileID::PhantasmalBolt,
                                                                     ProjectileID::CultistBossFireBall,
                                                                     ProjectileID::CultistBossFireBallClone,
                                                                     ProjectileID::BeeArrow,
                                                                     ProjectileID::WebSpit,
                                                                     ProjectileID::SeedlerThorn,
                                                                     ProjectileID::Hellwing,
                                                                     ProjectileID::Nail,
                                                                     ProjectileID::NebulaLaser,
                                                                     ProjectileID::VortexLaser,
                                                                     ProjectileID::ClothiersCurse,
                                                                     ProjectileID::MartianWalkerLaser,
                                                                     ProjectileID::AncientDoomProjectile,
                                                                     ProjectileID::PortalGunBolt,
                                                                     ProjectileID::ZorirarLaser,
                                                                     ProjectileID::VortexBeaterRocket,
                                                                     ProjectileID::NebulaBlaze1,
                                                                     ProjectileID::NebulaBlaze2,
                                                                     ProjectileID::MoonlordBullet,
                                                                     ProjectileID::MoonlordArrow,
                                                                     ProjectileID::SkyFracture,
                                                                     ProjectileID::BlackBolt,
                                                                     ProjectileID::SiegeLightningBugZap,
                                                                     ProjectileID::SiegeSquireSonicBoom,
                                                                     ProjectileID::SiegePhoenixBowShot,
                                                                     ProjectileID::MonkStaffT3_AltShot,
                                                                     ProjectileID::SiegeZedidArrow,
                                                                     ProjectileID::BookStaffShot,
                                                                     ProjectileID::ZapinatorLaser,
                                                                     ProjectileID::VenomDartTrap,
                                                                     ProjectileID::SilverBullet});

// Gravity.

struct Fall {
    /// The age at which it begins to fall, and at which its age is then held.
    float delay = 15;
    // Added to velocity.Y on each falling step. Y grows downwards, so a negative value makes the
    // shot rise.
    float gravity = 0.1f;
    /// Takes the place of the two above.
    void (*rule)(Projectile&) = nullptr;
};

/// True once the shot is old enough to fall.
bool FallAfter(Projectile& shot, float delay, float gravity) {
    // An age below zero lengthens the straight flight: from -10 with a delay of 15, the fall
    // begins on the 25th step.
    if (AgeOf(shot) < delay) {
        return false;
    }
    // Holding the age here keeps it from growing without end while the test above still passes.
    // With a delay of 15 and an age that starts at 0, steps 1 to 14 are straight and step 15 is
    // the first to fall. The next step raises the age to 16, and it is set back to 15.
    AgeOf(shot) = delay;
    shot.velocity.Y += gravity;
    return true;
}

// An empty rule is not the same as a gravity of 0. FallAfter would still write to the slot: with
// the default delay of 15, a stored 200 would become 15.
void Weightless(Projectile&) {}

/// It passes through tiles while it rises.
void FallAsPygmySpear(Projectile& spear) {
    // FallAfter has to stay on the left of the ||. With the operands swapped, a spear already
    // moving down would short-circuit past it and get no gravity. Collision comes on at age 40
    // even if the spear is still climbing, or sooner if it is moving down.
    spear.tileCollide = FallAfter(spear, 40, 0.15f) || spear.velocity.Y > 0;
}

// Names the ai[1] slot that FallAsCandy and TurnAsCandy share, so nothing else may store a value
// there for this type.
float& IsTumbling(Projectile& candy) {
    return candy.ai[1];
}

// Besides falling, this hands the tumbling flag to FirstTime. TurnAsCandy reads the same flag
// later in the step to choose between spinning and pointing along the flight.
void FallAsCandy(Projectile& candy) {
    if (FallAfter(candy, 30, 0.5f)) {
        FirstTime(IsTumbling(candy));
    }
}

void FallAsLantern(Projectile& lantern) {
    if (FallAfter(lantern, 20, 0.5f)) {
        // FallAfter has just set the age to 20, and this lifts it to 30. The next step brings 31,
        // which still passes the test for 20, so the lantern goes on falling and its age reads 30
        // between steps.
        AgeOf(lantern) = 30;
    }
}

void FallAsJavelin(Projectile& javelin) {
    if (AgeOf(javelin) > 60) {
        javelin.velocity.X *= 0.98f;
        javelin.velocity.Y += 0.3f;
    }
}

// The fall comes in two stages. From age 10 each step adds 0.1, and from age 20 FallAfter adds
// another 0.1, for 0.2 in all. FallAfter holds the age at 20, which still passes the first test,
// so both go on together.
void FallAsFireball(Projectile& fireball) {
    if (AgeOf(fireball) >= 10) {
        fireball.velocity.Y += 0.1f;
    }
    FallAfter(fireball, 20, 0.1f);
    // This drag has no age test and works from the first step. After 20 steps about 82% of the
    // sideways speed is left.
    fireball.velocity.X *= 0.99f;
}

void FallAsRubble(Projectile& rubble) {
    if (AgeOf(rubble) >= 5) {
        rubble.velocity.Y += 0.15f;
    }
}

// Goes by the time left because the arrow is in kAgeless and its age slot is not advanced by
// AI_001. The threshold grows with extraUpdates: 31 with none, 76 with one and 121 with two.
void FallNearTheEnd(Projectile& arrow) {
    if (arrow.timeLeft <= arrow.extraUpdates * 45 + 31) {
        arrow.velocity.Y += 0.1f;
    }
}

// Shared by FallAsNail and TurnAsNail, so that the nail starts to drop and to spin on the same
// step. This works because gravity is applied before rotation.
constexpr float kNailStraightSteps = 50;

void FallAsNail(Projectile& nail) {
    // The nail counts its own age because it is in kAgeless. If it were taken out of that set,
    // AI_001 would add to the age as well and the straight flight would be half as long.
    if (++AgeOf(nail) >= kNailStraightSteps) {
        nail.velocity.X *= 0.98f;
        nail.velocity.Y += 0.15f;
    }
}

/// One that starts with an age below 0 never falls.
void FallAsBurningArrow(Projectile& arrow) {
    // The first test short-circuits, so a negative age is left as it is and never climbs to 0.
    // From 0, the arrow flies straight for 19 steps and falls on the 20th. It is in kAgeless, so
    // this is where its steps are counted.
    if (AgeOf(arrow) < 0 || ++AgeOf(arrow) < 20) {
        return;
    }
    arrow.velocity.Y += 0.2f;
    if (arrow.velocity.Y > 0) {
        // Sideways drag waits until the arrow is moving down, so one shot upwards keeps its full
        // sideways speed until it passes the top of its arc.
        arrow.velocity.X *= 0.98f;
    }
    // A cap of its own, applied before the general one in LimitSpeed and before Rotate reads the
    // velocity.
    LimitFallSpeed(arrow, 12);
}

// Types without a row get the defaults of Fall, a delay of 15 and a gravity of 0.1. ShimmerArrow
// has a negative gravity and rises, while CrystalDart has 0 and keeps its course, though its age
// is still held at 20. A delay has no effect on a type in kAgeless unless something else raises
// its slot: Bullet has no row, and flies straight as long as its slot stays below 15.
constexpr auto kFalls = ProjectileID::Sets::Factory.CreateGroupedSet<Fall>(
    {}, {
            {{15, -0.1f}, {ProjectileID::ShimmerArrow}},
            {{20, 0.07f}, {ProjectileID::WoodenArrowHostile, ProjectileID::HolyArrow}},
            {{5, 0.07f}, {ProjectileID::VolatileGelatinBall}},
            {{35, 0.06f}, {ProjectileID::BoneArrow}},
            {{30, 0.05f}, {ProjectileID::FrostArrow}},
            {{15, 0.05f}, {ProjectileID::JungleSpike}},
            {{45, 0.05f}, {ProjectileID::MiniSharkron}},
            {{17, 0.085f}, {ProjectileID::FrostburnArrow}},
            {{5, 0.15f},
             {ProjectileID::IceSpike, ProjectileID::SpikedSlimeSpike, ProjectileID::QueenSlimeMinionBlueSpike,
              ProjectileID::QueenSlimeMinionPinkBall, ProjectileID::QueenSlimeGelAttack}},
            {{60, 0.15f}, {ProjectileID::Stynger}},
            {{20, 0.075f}, {ProjectileID::PoisonDartBlowgun, ProjectileID::CursedDart, ProjectileID::IchorDart}},
            {{20, 0}, {ProjectileID::CrystalDart}},
            {{35, 0.025f}, {ProjectileID::SeedDezazudi, ProjectileID::PoisonSeedDezazudi}},
            {{50, 0.5f}, {ProjectileID::PineNeedleFriendly, ProjectileID::PineNeedleHostile}},
            {{30, 0.04f}, {ProjectileID::ShadowFlameArrow}},
            {{.rule = FallAsPygmySpear}, {ProjectileID::PygmySpear}},
            {{.rule = FallAsCandy}, {ProjectileID::CandyCorn}},
            {{.rule = FallAsLantern}, {ProjectileID::JackOLantern}},
            {{.rule = FallAsJavelin},
             {ProjectileID::JavelinFriendly, ProjectileID::JavelinHostile, ProjectileID::SiegeJavelinHostile,
              ProjectileID::SiegeBallistraProj, ProjectileID::SiegeJavelinHostileT3}},
            {{.rule = FallAsFireball}, {ProjectileID::SiegeZedidFireball, ProjectileID::ApprenticeStaffT3Shot}},
            {{.rule = FallAsRubble}, {ProjectileID::RuruzedivRangedProjectile}},
            {{.rule = FallNearTheEnd}, {ProjectileID::MoonlordArrow}},
            {{.rule = FallAsNail}, {ProjectileID::Nail}},
            {{.rule = FallAsBurningArrow}, {ProjectileID::SiegeZedidArrow}},
            // These fall in their own way or not at all, and most keep something other than an age in its slot.
            {{.rule = Weightless},
             {ProjectileID::GigaZapperSpear, ProjectileID::FrostShard, ProjectileID::NorthPoleSnowflake,
              ProjectileID::ChlorophyteBullet, ProjectileID::BookOfSkullsSkull, ProjectileID::VortexBeaterRocket,
              ProjectileID::Blizzard, ProjectileID::PulseBolt, ProjectileID::Meteor1, ProjectileID::Meteor2,
              ProjectileID::Meteor3, ProjectileID::LunarFlare, ProjectileID::ElectrosphereMissile,
              ProjectileID::NebulaBlaze1, ProjectileID::NebulaBlaze2, ProjectileID::SiegeDarkMageBolt,
              ProjectileID::CultistBossFireBall, ProjectileID::CultistBossFireBallClone}},
        });

void ApplyGravity(Projectile& shot) {
    const Fall& fall = kFalls[shot.type];
    // A row with a rule ignores its delay and gravity, which then just hold their defaults.
    if (fall.rule != nullptr) {
        fall.rule(shot);
    } else {
        FallAfter(shot, fall.delay, fall.gravity);
    }
}

// Rotation.

struct Turn {
    /// Added to the angle of the flight.
    float spriteAngle = kUprightSprite;
    /// Takes the place of that.
    void (*rule)(Projectile&) = nullptr;
};

void KeepRotation(Projectile&) {}

// The Manhattan length is never negative, so the shot turns the same way whether it flies left or
// right. A velocity of (3, -4) gives 7 * 0.05 = 0.35 radians for the step.
void SpinForward(Projectile& shot) {
    shot.rotation += ManhattanLength(shot.velocity) * 0.05f;
}

// Spins as fast as SpinForward but backwards when flying left: (-3, -4) gives -0.35. A petal
// moving straight up or down has an X of 0 and counts as flying right.
void SpinAsPetal(Projectile& petal) {
    petal.rotation += ManhattanLength(petal.velocity) * (petal.velocity.X < 0 ? -0.05f : 0.05f);
}

void SpinAsGeode(Projectile& geode) {
    geode.rotation += ManhattanLength(geode.velocity) * SignOf(geode.velocity.X) * 0.05f;
}

void SpinAsBones(Projectile& bones) {
    // The constant 0.2 keeps the bones turning even without sideways speed. At a sideways speed of
    // 8 the step is 1.0 radian, in the same direction whichever way they fly.
    bones.rotation += Abs(bones.velocity.X) * 0.1f + 0.2f;
}

// The sign of velocity.X sets the direction of the roll, and it stops when X is 0. At an X of 10
// the lantern turns by 0.2 radians a step and other types by 0.3.
void RollAlong(Projectile& shot) {
    shot.rotation += shot.velocity.X * (shot.type == ProjectileID::JackOLantern ? 0.02f : 0.03f);
}

void TurnAsCandy(Projectile& candy) {
    if (IsTumbling(candy) != 0) {
        // The random part makes the tumble uneven and is drawn anew on each step, so the candy
        // shakes even when it has no sideways speed.
        candy.rotation += candy.velocity.X * 0.1f + Main::rand().Next(-10, 11) * 0.025f;
    } else {
        PointAlongFlight(candy);
    }
}

void TurnAsNail(Projectile& nail) {
    // The age read here has already been advanced by FallAsNail in the same step. Once spinning,
    // the nail adds to its last angle and no longer follows its flight.
    if (AgeOf(nail) >= kNailStraightSteps) {
        nail.rotation += nail.direction * 0.5f;
    } else {
        PointAlongFlight(nail);
    }
}

/// For a sprite that faces right and is mirrored when it flies left.
void FaceDirection(Projectile& shot) {
    shot.spriteDirection = shot.direction;
    // A mirrored sprite already faces left, so the velocity is reversed before its angle is taken.
    // For (-5, 0) flying left this gives 0, where the plain angle would be a half turn and show
    // the sprite upside down.
    shot.rotation = (shot.direction < 0 ? -shot.velocity : shot.velocity).ToRotation();
}

void FaceAgainstDirection(Projectile& shot) {
    FaceDirection(shot);
    // The half turn must come after FaceDirection, which assigns the rotation and would overwrite
    // anything added before it.
    shot.rotation += MathHelper::Pi;
}

void TurnAsBee(Projectile& arrow) {
    // The sprite is mirrored when the arrow flies right, the reverse of FaceDirection. An X of 0
    // counts as flying left.
    arrow.spriteDirection = arrow.velocity.X > 0 ? -1 : 1;
    PointAlongFlight(arrow);
}

// The old angle is saved first because PointAlongFlight replaces it. For the first five steps the
// dart takes the angle of its flight directly, so it does not swing round from whatever angle it
// was created with. After that it closes a third of the gap on each step: from 0 towards 0.3 it
// moves to 0.1.
void TurnSmoothly(Projectile& dart) {
    float& stepsTurned = dart.localAI[1];
    const float before = dart.rotation;
    PointAlongFlight(dart);
    if (stepsTurned < 5) {
        stepsTurned++;
    } else {
        dart.rotation = (2 * before + dart.rotation) / 3;
    }
}

void TurnWhileMoving(Projectile& shot) {
    // A zero velocity has no direction, so a shot that has stopped keeps its last angle.
    if (shot.velocity != Vector2::Zero) {
        PointAlongFlight(shot, MathHelper::PiOver2);
    }
}

// Types without a row are turned by kUprightSprite from their flight. The angles are in radians
// and are added to that of the flight, so the -225 degrees of the two siege javelins come to the
// same as +135. A type's row here is independent of its row in kFalls: SiegeBallistraProj falls
// like those javelins but has another sprite angle.
constexpr auto kTurns = ProjectileID::Sets::Factory.CreateGroupedSet<Turn>(
    {}, {
            {{-MathHelper::PiOver2}, {ProjectileID::FlamingWood}},
            {{MathHelper::PiOver2},
             {ProjectileID::SiegeBallistraProj, ProjectileID::SiegeSquireSonicBoom, ProjectileID::SiegeZedidFireball,
              ProjectileID::ApprenticeStaffT3Shot, ProjectileID::BookStaffShot}},
            {{MathHelper::PiOver4}, {ProjectileID::SkyFracture}},
            {{-MathHelper::Pi - MathHelper::PiOver4},
             {ProjectileID::SiegeJavelinHostile, ProjectileID::SiegeJavelinHostileT3}},
            {{.rule = KeepRotation}, {ProjectileID::NorthPoleSnowflake, ProjectileID::SiegeOgreSpit}},
            {{.rule = SpinForward},
             {ProjectileID::QueenSlimeMinionPinkBall, ProjectileID::QueenSlimeGelAttack,
              ProjectileID::VolatileGelatinBall}},
            {{.rule = SpinAsPetal}, {ProjectileID::FlowerPowPetal}},
            {{.rule = SpinAsGeode}, {ProjectileID::Geode}},
            {{.rule = SpinAsBones}, {ProjectileID::BoneGloveProj}},
            {{.rule = RollAlong}, {ProjectileID::JackOLantern, ProjectileID::SiegeDarkMageBolt}},
            {{.rule = TurnAsCandy}, {ProjectileID::CandyCorn}},
            {{.rule = TurnAsNail}, {ProjectileID::Nail}},
            {{.rule = FaceDirection},
             {ProjectileID::Skull, ProjectileID::ClothiersCurse, ProjectileID::PortalGunBolt,
              ProjectileID::SiegePhoenixBowShot, ProjectileID::BookOfSkullsSkull, ProjectileID::MiniSharkron,
              ProjectileID::MartianTurretBolt, ProjectileID::ChargedBlasterOrb, ProjectileID::SiegeLightningBugZap,
              ProjectileID::MonkStaffT3_AltShot}},
            {{.rule = FaceAgainstDirection}, {ProjectileID::BrainScramblerBolt}},
            {{.rule = FaceFlightMirrored}, {ProjectileID::Hellwing}},
            {{.rule = TurnAsBee}, {ProjectileID::BeeArrow}},
            {{.rule = TurnSmoothly}, {ProjectileID::CrystalDart}},
            {{.rule = TurnWhileMoving}, {ProjectileID::MoonlordArrowTrail}},
        });

void Rotate(Projectile& shot) {
    const Turn& turn = kTurns[shot.type];
    if (turn.rule != nullptr) {
        turn.rule(shot);
    } else {
        PointAlongFlight(shot, turn.spriteAngle);
    }
}

void LimitSpeed(Projectile& shot) {
    if (shot.type == ProjectileID::ShimmerArrow) {
        // This arrow accelerates upwards, where Y is negative, so its speed needs a lower bound as
        // well. LimitFallSpeed below deals with the downward side.
        shot.velocity.Y = Max(shot.velocity.Y, -kTerminalSpeed);
    }
    // VortexLaser is left out and keeps whatever downward speed it has.
    if (shot.type != ProjectileID::VortexLaser) {
        LimitFallSpeed(shot);
    }
}

// The table is built once, on the first call, and then each lookup is a plain index. It is not
// checked, so the type must be within ProjectileID::Room.
const FlyerMember& MemberOf(int type) {
    static constexpr FlyerMember kPlain;
    static const auto byType = [] {
        // Each slot starts out pointing at kPlain, so a type that no group lists still gets a
        // valid member. AI_001 calls the hooks without a test, so the defaults of FlyerMember must
        // be callable.
        auto members = Array<const FlyerMember*, ProjectileID::Room>::Filled(&kPlain);
        for (const auto& group : {HomingFlyers(), FlyersWithLifeCycles(), PlayerShots(), CreatureShots()}) {
            for (const FlyerMember& member : group) {
                // Stores an address, not a copy, so the members behind the four groups must live
                // as long as the table. If a type is listed twice the later entry wins, which
                // makes the order of the groups matter.
                members[member.type] = &member;
            }
        }
        return members;
    }();
    return *byType[type];
}

} // namespace

void AI_001(Projectile& projectile) {
    const FlyerMember& member = MemberOf(projectile.type);
    // Comes before the first hook, so a member that ends the step there does not skip this call.
    PlayLaunchSound(projectile);
    if (member.beforeFading(projectile) == Step::Ends) {
        return;
    }

    FadeInByType(projectile);
    if (!kAgeless[projectile.type]) {
        // BoneGloveProj ages twice as fast. With the default delay of 15 it reaches 16 on its 8th
        // step and starts to fall there, where others need 15 steps.
        AgeOf(projectile) += projectile.type == ProjectileID::BoneGloveProj ? 2 : 1;
    }
    // This hook sees the new age but a velocity without this step's gravity. If it ends the step,
    // the shot is also neither turned nor capped, so the member must do whatever it needs of that
    // itself.
    if (member.inFlight(projectile) == Step::Ends) {
        return;
    }

    ApplyGravity(projectile);
    if (member.afterFalling(projectile) == Step::Ends) {
        return;
    }

    // A light of zero means that the member gives none.
    if (member.light != Vector3::Zero) {
        Glow(projectile, member.light);
    }
    // The angle is taken from the velocity as gravity and the hooks left it, before LimitSpeed
    // cuts it down.
    Rotate(projectile);
    LimitSpeed(projectile);
}

} // namespace sod::ProjectileAI
