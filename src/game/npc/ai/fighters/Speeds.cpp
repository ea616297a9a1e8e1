// How fast each fighter walks, and the few that hop, charge or stop to swing instead.
#include "content/ids/NPCSets.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/fighters/Fighter.h"
#include "game/state/WorldModes.h"

namespace sod::Fighters {
namespace {

// SetSpeed changes a fighter's velocity according to its type. Most types take their row of kGaits
// through GaitOf, which adjusts it for the moment, and hand it to Walk, which speeds up, skids or
// brakes. Scarecrows, antlions and the zombies and crawdads that swing have routines of their own,
// and ranged attackers are skipped because AimAndShoot walks them with the same Walk. A gait made
// by Sized is scaled by 2 minus the NPC's scale, so bigger ones are slower. Apart from the swing
// timer in ai[2], what carries over between calls is mainly the velocity itself.
constexpr Gait Sized(float topSpeed) {
    return {.topSpeed = topSpeed, .bySize = true};
}

// A type without a row gets a default Gait; Scarecrow5 is one, and its hop uses that default top
// speed. A row with a single number sets the top speed alone.
constexpr auto kGaits = NPCID::Sets::Factory.CreateGroupedSet<Gait>(
    {},
    {
        // Zombies.
        {Sized(1), {NPCID::Zombie, NPCID::ZombieXmas, NPCID::ZombieSweater}},
        {Sized(0.8f), {NPCID::TwiggyZombie}},
        {Sized(0.87f), {NPCID::FemaleZombie}},
        {Sized(0.95f), {NPCID::BaldZombie}},
        {Sized(1.05f), {NPCID::ZombieRaincoat}},
        {Sized(0.9f), {NPCID::SlimedZombie, NPCID::MisassembledSkeleton}},
        {Sized(1.1f), {NPCID::PincushionZombie, NPCID::HeadacheSkeleton}},
        {Sized(1.2f), {NPCID::SwampZombie, NPCID::PantlessSkeleton}},
        // Skeletons.
        {Sized(1.5f), {NPCID::Skeleton, NPCID::GingerbreadMan, NPCID::SporeSkeleton, NPCID::RustyArmoredBonesSword}},
        {Sized(1), {NPCID::RustyArmoredBonesFlail}},
        {Sized(1.25f), {NPCID::BlueArmoredBones}},
        {Sized(1.3f), {NPCID::HellArmoredBonesMace}},
        {Sized(1.8f), {NPCID::HellArmoredBonesSpikeShield}},
        {Sized(2), {NPCID::RustyArmoredBonesAxe, NPCID::BlueArmoredBonesSword}},
        {Sized(2.5f), {NPCID::HellArmoredBonesSword}},
        {Sized(2.75f), {NPCID::HellArmoredBones}},
        {Sized(3), {NPCID::RustyArmoredBonesSwordNoArmor, NPCID::BlueArmoredBonesMace}},
        {Sized(3.25f), {NPCID::BlueArmoredBonesNoPants}},
        // Those that differ only in their top speed.
        {{0.75f}, {NPCID::Nailhead}},
        {{0.8f}, {NPCID::MaggotZombie}},
        {{0.9f}, {NPCID::RockGolem}},
        {{1.25f}, {NPCID::AngryBonesBigHelmet, NPCID::ZombieElfBeard, NPCID::Scarecrow2, NPCID::Scarecrow7}},
        {{1.5f}, {NPCID::GoblinPeon,     NPCID::AngryBones,   NPCID::CorruptBunny,   NPCID::GoblinScout,
                  NPCID::PossessedArmor, NPCID::WallCreeper,  NPCID::UndeadViking,   NPCID::CorruptPenguin,
                  NPCID::FaceMonster,    NPCID::SnowFlinx,    NPCID::Lihzahrd,       NPCID::CochinealBeetle,
                  NPCID::CyanBeetle,     NPCID::LacBeetle,    NPCID::FlyingSnake,    NPCID::BloodCrawler,
                  NPCID::ZombieMushroom, NPCID::CrimsonBunny, NPCID::CrimsonPenguin, NPCID::GraniteGolem,
                  NPCID::Scarecrow4,     NPCID::Scarecrow9}},
        {{1.75f}, {NPCID::AngryBonesBigMuscle, NPCID::ZombieElf}},
        {{1.8f}, {NPCID::GrayGrunt}},
        {{2},
         {NPCID::GoblinThief,
          NPCID::ArmoredSkeleton,
          NPCID::Werewolf,
          NPCID::Frankenstein,
          NPCID::BlackRecluse,
          NPCID::Nymph,
          NPCID::ArmoredViking,
          NPCID::PirateDeckhand,
          NPCID::JungleCreeper,
          NPCID::AnomuraFungus,
          NPCID::Splinterling,
          NPCID::Yeti,
          NPCID::Nutcracker,
          NPCID::Krampus,
          NPCID::CreatureFromTheDeep,
          NPCID::DesertGhoul,
          NPCID::DesertGhoulCorruption,
          NPCID::DesertGhoulCrimson,
          NPCID::DesertGhoulHallow,
          NPCID::DesertScorpionWalk,
          NPCID::AngryBonesBig,
          NPCID::ZombieElfGirl,
          NPCID::Scarecrow1,
          NPCID::Scarecrow6}},
        {{2.25f}, {NPCID::GigaZapper, NPCID::Scarecrow3, NPCID::Scarecrow8}},
        {{2.5f}, {NPCID::Gnome}},
        {{3.25f}, {NPCID::ThePossessed}},
        {{4}, {NPCID::VortexSoldier, NPCID::Fritz}},
        {{6}, {NPCID::VortexRifleman}},
        // Top speed, acceleration and brake.
        {{0.5f, 0.03f, 0.7f}, {NPCID::Crab, NPCID::SeaSnail, NPCID::VortexLarva}},
        {{1, 0.05f, 0.7f}, {NPCID::Mummy, NPCID::LightMummy}},
        {{1.5f, 0.05f, 0.7f}, {NPCID::DarkMummy, NPCID::BloodMummy}},
        {{1.5f, 0.15f, 0.7f}, {NPCID::MartianEngineer}},
        {{2, 0.04f, 0.8f}, {NPCID::Clown}},
        {{4, 0.1f, 0.95f}, {NPCID::SolarDrakomire}},
        {{5, 0.1f, 0.95f}, {NPCID::SolarSpearman}},
        {{5, 0.15f, 0.98f}, {NPCID::DesertBeast}},
        {{5, 0.2f, 0.7f}, {NPCID::BoneLee}},
        {{5, 0.25f, 0.7f}, {NPCID::Zorirar}},
        {{6, 0.15f, 0.85f}, {NPCID::SolarSolenian}},
        {{6, 0.2f, 0.8f}, {NPCID::VortexHornet}},
        // Those that skid to turn.
        {{.topSpeed = 3, .skid = 0.99f},
         {NPCID::ChaosElemental, NPCID::SwampThing, NPCID::PirateCorsair, NPCID::MushiLadybug, NPCID::DesertLamiaLight,
          NPCID::DesertLamiaDark}},
        {{.topSpeed = 6, .skid = 0.99f}, {NPCID::Vampire, NPCID::NutcrackerSpinning}},
        {{.topSpeed = 4, .acceleration = 0.1f, .skid = 0.8f}, {NPCID::LihzahrdCrawler}},
        {{.topSpeed = 3.75f, .skid = 0.9f, .skidAbove = 2, .skidsInAir = true}, {NPCID::Psycho}},
        // Those that wounds enrage.
        {{.brake = 0.7f, .rageSpeed = 1.5f, .rageAcceleration = 0.15f}, {NPCID::IceGolem}},
        {{.acceleration = 0.08f, .brake = 0.7f, .rageSpeed = 2, .rageAcceleration = 0.2f}, {NPCID::Eyezor}},
        {{.topSpeed = 1.5f, .rageSpeed = 2}, {NPCID::Medusa}},
        {{.topSpeed = 1.5f, .rageSpeed = 3.5f, .skid = 0.9f, .skidAbove = 1}, {NPCID::ZombieMerman}},
        {{.topSpeed = 3, .brake = 0.7f, .rageSpeed = 3, .skid = 0.93f, .skidsInAir = true}, {NPCID::Butcher}},
    });

// A swing starts at 1 and ends when the count reaches 20, so it lasts 19 more calls unless it is
// cut short.
constexpr float kSwingTicks = 20;

/// The faster the butcher runs, the more slowly he gains speed.
float ButcherAcceleration(float speed) {
    float acceleration = speed <= 2 ? 0.1f : 0.08f;
    // Each threshold passed takes off another fifth. At a speed of 3.2 two are passed, which gives
    // 0.08 * 0.8 * 0.8 = 0.0512.
    for (const float threshold : {2.5f, 3.0f, 3.5f, 4.0f, 4.5f, 5.0f, 5.5f}) {
        if (speed > threshold) {
            acceleration *= 0.8f;
        }
    }
    return acceleration;
}

Gait GaitOf(const NPC& npc) {
    // This is a copy, so the changes below last for one call and never reach the shared table.
    Gait gait = kGaits[npc.type];
    switch (npc.type) {
    case NPCID::Mummy:
    case NPCID::DarkMummy:
    case NPCID::LightMummy:
    case NPCID::BloodMummy:
        // Below half life a mummy doubles both values: the dark mummy goes from 1.5 and 0.05 to 3
        // and 0.1.
        if (npc.life < npc.lifeMax / 2) {
            gait.topSpeed *= 2;
            gait.acceleration *= 2;
        }
        break;
    case NPCID::FaceMonster:
        if (Main::remixWorld) {
            gait.topSpeed = 3.75f;
        }
        break;
    case NPCID::Butcher:
        gait.acceleration = ButcherAcceleration(Abs(npc.velocity.X));
        break;
    // The table plays no part here. Outside expert mode the top speed, before scaling by size, is
    // 0.8 from 600 away and beyond, 1.6 at 200 and 2 at no distance; expert mode adds 0.4
    // throughout.
    case NPCID::BloodZombie:
        // It quickens as it closes in.
        return Sized(((Main::expertMode() ? 3 : 2.5f) - Min(TargetDistance(npc) * 0.0025f, 1.5f)) * 0.8f);
    default:
        break;
    }
    return gait;
}

void HopAsScarecrow(Fighter& fighter) {
    NPC& npc = fighter.npc;
    const float speed = kGaits[npc.type].topSpeed;
    if (!IsOnGround(npc)) {
        if (npc.spriteDirection == npc.direction) {
            // In the air the speed moves an eleventh of the way to its goal on each call, and only
            // while the sprite faces the way it wants to go. At a goal of 2 and a speed of 1 the
            // result is 12 / 11, about 1.09.
            npc.velocity.X = (speed * npc.spriteDirection + 10 * npc.velocity.X) / 11;
        }
        return;
    }

    npc.velocity.X *= 0.85f;
    // After landing it slides to a near stop before it hops again. From a speed of 2 that takes
    // twelve calls at 0.85 each.
    if (Abs(npc.velocity.X) < 0.3f) {
        npc.velocity.X = speed * npc.direction;
        fighter.Launch(-7);
    }
}

/// An antlion gathers speed in three stages, each with more inertia than the last.
void ChargeAsAntlion(NPC& npc) {
    struct Stage {
        float above;
        float inertia;
        float goal;
    };
    // The stages run from fastest to slowest, and the last one's threshold is never read. Each
    // goal has to lie above the threshold of the next faster stage, as 2.5 does above 2.25, or the
    // antlion could never leave its stage.
    constexpr Array<Stage, 3> kAdult{Stage{2.75f, 90, 3.5f}, Stage{2.25f, 70, 3}, Stage{0, 10, 2.5f}};
    constexpr Array<Stage, 3> kLarva{Stage{2.5f, 82, 3}, Stage{2, 62, 2.75f}, Stage{0, 7, 2.25f}};

    const bool isLarva = npc.type == NPCID::LarvaeAntlion;
    const auto& stages = isLarva ? kLarva : kAdult;
    const float speed = Abs(npc.velocity.X);
    // This has to be a copy, because the inertia is raised below for antlions in the air.
    Stage stage = stages[speed > stages[0].above ? 0 : speed > stages[1].above ? 1 : 2];
    if (Abs(npc.velocity.Y) < 0.5f && npc.velocity.X * npc.direction < 0) {
        npc.velocity *= 0.95f;
    }
    // A vertical speed above one step of gravity counts as being in the air, where the higher
    // inertia makes steering weaker.
    if (Abs(npc.velocity.Y) > NPC::gravity) {
        stage.inertia *= isLarva ? 2 : 3;
    }

    if (npc.direction != 0 && npc.velocity.X * npc.direction >= 0) {
        // A weighted mean of the present speed and the goal. An adult at 2 gets (10 * 2 + 2.5) /
        // 11, about 2.05, while at 3 the inertia of 90 adds less than 0.01.
        npc.velocity.X = (stage.inertia * npc.velocity.X + stage.goal * npc.direction) / (stage.inertia + 1);
    } else if (Abs(ToTarget(npc).X) > 20 && npc.velocity.Y <= NPC::gravity) {
        // Turning round is slow on purpose of the numbers: -3 becomes -2.945 when it wants to go
        // right. Within 20 of the target sideways it does not steer back at all, so it runs on
        // past.
        npc.velocity.X = 0.99f * npc.velocity.X + 0.025f * npc.direction;
    }
}

// The count in ai[2] separates the two states: 0 is walking, anything else is a swing in progress.
// The reach is the distance to the target at which a swing may begin.
void WalkAndSwing(Fighter& fighter, float reach) {
    NPC& npc = fighter.npc;
    float& swingTicks = npc.ai[2];
    if (swingTicks != 0) {
        // Worked out from defDamage and not from the current damage, so repeating it on every call
        // of the swing does not make it grow.
        npc.damage = ToInt(npc.defDamage * 1.5f);
        fighter.boredom() = 1;
        Brake(npc.velocity.X, 0.9f);
        // Leaving the ground or coming into daylight ends the swing early. The raised damage stays
        // until the next call, which puts it back on the walking path.
        if (++swingTicks >= kSwingTicks || !IsOnGround(npc) || IsInDaylight(npc)) {
            swingTicks = 0;
        }
        return;
    }

    npc.damage = npc.defDamage;
    Walk(npc, Sized(1));
    if (IsOnGround(npc) && !IsInDaylight(npc) && !npc.TargetPlayer().dead && TargetDistance(npc) < reach &&
        SeesTargetCenter(npc)) {
        npc.velocity.X *= 0.7f;
        swingTicks = 1;
    }
}

} // namespace

void Walk(NPC& npc, const Gait& gait) {
    // This is 0 at full life and nears 1 close to death, and it scales both rage values. A
    // ZombieMerman at half life has a top speed of 1.5 + 3.5 * 0.5 = 3.25.
    const float wounds = 1 - npc.GetLifePercent();
    const float topSpeed = (gait.topSpeed + gait.rageSpeed * wounds) * (gait.bySize ? 2 - npc.scale : 1);
    // Speed above the limit, from a knock or a leap for instance, is kept in the air and braked
    // only on the ground. No acceleration is added on such a call.
    if (Abs(npc.velocity.X) > topSpeed) {
        if (IsOnGround(npc)) {
            npc.velocity *= gait.brake;
        }
        return;
    }
    // The last line multiplies by the direction, so without this return a direction of 0 would
    // wipe out the horizontal speed.
    if (npc.direction == 0) {
        return;
    }

    // Positive when moving the way it faces, negative when it has yet to turn round. With a
    // direction of 1 or -1, multiplying by it again at the end restores the sign.
    float forward = npc.velocity.X * npc.direction;
    // The skid sheds backward speed before the acceleration is added. Psycho skids only when going
    // backwards faster than 2, so 3 drops to 2.7, and it does so in the air too.
    if (forward < -gait.skidAbove && (gait.skidsInAir || IsOnGround(npc))) {
        forward *= gait.skid;
    }
    // The cap keeps the last step from overshooting: at 1.95 with an acceleration of 0.1 and a
    // limit of 2, the result is 2.
    npc.velocity.X = Min(forward + (gait.acceleration + gait.rageAcceleration * wounds), topSpeed) * npc.direction;
}

void SetSpeed(Fighter& fighter) {
    NPC& npc = fighter.npc;
    switch (npc.type) {
    case NPCID::Scarecrow1:
    case NPCID::Scarecrow2:
    case NPCID::Scarecrow3:
    case NPCID::Scarecrow4:
    case NPCID::Scarecrow5:
        // Only these five hop. The scarecrows numbered 6 to 9 have rows in kGaits and walk through
        // the default case.
        HopAsScarecrow(fighter);
        break;
    case NPCID::GiantWalkingAntlion:
    case NPCID::WalkingAntlion:
    case NPCID::LarvaeAntlion:
        ChargeAsAntlion(npc);
        break;
    case NPCID::ArmedZombie:
    case NPCID::ArmedZombieEskimo:
    case NPCID::ArmedZombiePincussion:
    case NPCID::ArmedZombieSlimed:
    case NPCID::ArmedZombieSwamp:
    case NPCID::ArmedZombieTwiggy:
    case NPCID::ArmedZombiePellam:
    case NPCID::ArmedTorchZombie:
        WalkAndSwing(fighter, 50);
        break;
    case NPCID::Crawdad:
    case NPCID::Crawdad2:
        WalkAndSwing(fighter, 42);
        break;
    case NPCID::MartianEngineer:
        // A busy engineer does not walk; it slows down on the ground and keeps its speed in the
        // air.
        if (!fighter.IsBusy()) {
            Walk(npc, GaitOf(npc));
        } else if (IsOnGround(npc)) {
            npc.velocity.X *= 0.8f;
        }
        break;
    case NPCID::Vampire:
        // This loss comes before Walk and applies in the air as well, on top of the skid in the
        // vampire's gait.
        if (npc.velocity.X * npc.direction < 0) {
            npc.velocity.X *= 0.95f;
        }
        Walk(npc, GaitOf(npc));
        break;
    case NPCID::Fritz:
        Walk(npc, GaitOf(npc));
        // Tested after Walk, so it acts only if Fritz is still moving backwards once this call's
        // acceleration has been added.
        if (IsOnGround(npc) && npc.velocity.X * npc.direction < 0) {
            npc.velocity.X *= 0.9f;
        }
        break;
    default:
        // AimAndShoot moves ranged attackers itself. Walking them here too would accelerate them
        // twice and push them along while they stand to aim.
        if (!IsRangedAttacker(npc)) {
            Walk(npc, GaitOf(npc));
        }
        break;
    }
}

} // namespace sod::Fighters
