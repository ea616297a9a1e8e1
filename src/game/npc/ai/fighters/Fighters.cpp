// The order of a fighter's tick, and its choice between chasing and wandering off.
#include "game/npc/ai/fighters/Fighters.h"

#include "base/utils/AnyOf.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/NPCSets.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/fighters/Fighter.h"
#include "game/npc/defaults/Catalogue.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"

namespace sod {

namespace Fighters {
namespace {

/// These do not grow bored while they are busy.
constexpr auto kPatientWhileBusy = TypeSet({NPCID::SkeletonArcher,  NPCID::GoblinArcher,      NPCID::IcyMerman,
                                            NPCID::PirateDeadeye,   NPCID::PirateCrossbower,  NPCID::PirateCaptain,
                                            NPCID::SkeletonSniper,  NPCID::TacticalSkeleton,  NPCID::SkeletonCommando,
                                            NPCID::ElfArcher,       NPCID::CultistArcherBlue, NPCID::CultistArcherWhite,
                                            NPCID::BrainScrambler,  NPCID::RayGunner,         NPCID::StardustSpiderBig,
                                            NPCID::StardustSoldier, NPCID::NebulaSoldier,     NPCID::VortexHornetQueen,
                                            NPCID::Psycho,          NPCID::Salamander,        NPCID::Salamander2,
                                            NPCID::Salamander3,     NPCID::Salamander4,       NPCID::Salamander5,
                                            NPCID::Salamander6,     NPCID::Salamander7,       NPCID::Salamander8,
                                            NPCID::Salamander9,     NPCID::MartianWalker});

// While one of these types is busy and has no reason to chase, ChaseOrWander leaves it alone: it
// neither turns round nor is urged to despawn until its action counter is back at 0 or below. This
// is a separate matter from kPatientWhileBusy, which stops the boredom count. The salamanders and
// the cultist archers are patient without being listed here, so a new type with an action has to
// be weighed for both sets.
constexpr auto kFinishTheirAction =
    TypeSet({NPCID::SkeletonArcher,    NPCID::GoblinArcher,     NPCID::SwampThing,        NPCID::IcyMerman,
             NPCID::PirateDeadeye,     NPCID::PirateCrossbower, NPCID::PirateCaptain,     NPCID::SkeletonSniper,
             NPCID::TacticalSkeleton,  NPCID::SkeletonCommando, NPCID::ElfArcher,         NPCID::BrainScrambler,
             NPCID::RayGunner,         NPCID::MartianOfficer,   NPCID::GrayGrunt,         NPCID::MartianEngineer,
             NPCID::GigaZapper,        NPCID::Zorirar,          NPCID::StardustSpiderBig, NPCID::StardustSoldier,
             NPCID::SolarDrakomire,    NPCID::SolarSolenian,    NPCID::NebulaSoldier,     NPCID::VortexRifleman,
             NPCID::VortexHornetQueen, NPCID::Psycho,           NPCID::ThePossessed,      NPCID::GoblinSummoner,
             NPCID::MartianWalker});

/// The invasion that keeps a type out by day, although it shuns it.
constexpr auto kInvasionOf = NPCID::Sets::Factory.CreateGroupedSet<int>(
    InvasionID::None,
    {
        {InvasionID::GoblinArmy,
         {NPCID::GoblinPeon, NPCID::GoblinThief, NPCID::GoblinWarrior, NPCID::GoblinArcher, NPCID::GoblinSummoner}},
        {InvasionID::PirateInvasion,
         {NPCID::PirateDeckhand, NPCID::PirateCorsair, NPCID::PirateDeadeye, NPCID::PirateCrossbower,
          NPCID::PirateCaptain}},
        {InvasionID::MartianMadness,
         {NPCID::BrainScrambler, NPCID::RayGunner, NPCID::MartianOfficer, NPCID::GrayGrunt, NPCID::MartianEngineer,
          NPCID::GigaZapper, NPCID::Zorirar, NPCID::MartianWalker}},
    });

/// A noise made now and then during the chase.
struct Voice {
    // The chance per tick is one in this many. At 0, the value of a type without an entry, Utter
    // makes no sound and does not roll.
    int odds = 0;
    int sound = 0;
    int style = 1;
};

// Each entry pairs a voice with the types that share it, and a type has one voice at most. The
// zombie merman and the blood zombie pass their own type as the style of the common moan.
constexpr auto kVoices = NPCID::Sets::Factory.CreateGroupedSet<Voice>(
    {}, {
            {{1000, SoundID::ZombieMoan},
             {NPCID::Zombie,
              NPCID::Skeleton,
              NPCID::AngryBones,
              NPCID::ArmoredSkeleton,
              NPCID::SkeletonArcher,
              NPCID::BaldZombie,
              NPCID::ZombieEskimo,
              NPCID::Frankenstein,
              NPCID::UndeadViking,
              NPCID::PincushionZombie,
              NPCID::SlimedZombie,
              NPCID::SwampZombie,
              NPCID::TwiggyZombie,
              NPCID::ArmoredViking,
              NPCID::FemaleZombie,
              NPCID::HeadacheSkeleton,
              NPCID::MisassembledSkeleton,
              NPCID::PantlessSkeleton,
              NPCID::ZombieRaincoat,
              NPCID::RustyArmoredBonesAxe,
              NPCID::RustyArmoredBonesFlail,
              NPCID::RustyArmoredBonesSword,
              NPCID::RustyArmoredBonesSwordNoArmor,
              NPCID::BlueArmoredBones,
              NPCID::BlueArmoredBonesMace,
              NPCID::BlueArmoredBonesNoPants,
              NPCID::BlueArmoredBonesSword,
              NPCID::HellArmoredBones,
              NPCID::HellArmoredBonesSpikeShield,
              NPCID::HellArmoredBonesMace,
              NPCID::HellArmoredBonesSword,
              NPCID::SkeletonSniper,
              NPCID::TacticalSkeleton,
              NPCID::SkeletonCommando,
              NPCID::AngryBonesBig,
              NPCID::AngryBonesBigMuscle,
              NPCID::AngryBonesBigHelmet,
              NPCID::ZombieDoctor,
              NPCID::ZombieSkyvaunt,
              NPCID::ZombiePixie,
              NPCID::ZombieXmas,
              NPCID::ZombieSweater,
              NPCID::BoneThrowingSkeleton,
              NPCID::BoneThrowingSkeleton2,
              NPCID::BoneThrowingSkeleton3,
              NPCID::BoneThrowingSkeleton4,
              NPCID::GreekSkeleton,
              NPCID::TorchZombie,
              NPCID::ArmedTorchZombie,
              NPCID::MaggotZombie,
              NPCID::SporeSkeleton}},
            {{800, SoundID::ZombieMoan, NPCID::ZombieMerman}, {NPCID::ZombieMerman}},
            {{800, SoundID::ZombieMoan, NPCID::BloodZombie}, {NPCID::BloodZombie}},
            {{500, SoundID::Mummy}, {NPCID::Mummy, NPCID::DarkMummy, NPCID::LightMummy, NPCID::BloodMummy}},
            {{500, SoundID::Zombie, 7}, {NPCID::Vampire}},
            {{500, SoundID::Zombie, 8}, {NPCID::FaceMonster}},
        });
// Rolled apart from the moan that the table gives to the same type, so both can sound in one tick.
constexpr Voice kFrankensteinGrowl{500, SoundID::Zombie, 6};

void Utter(const NPC& npc, const Voice& voice) {
    if (voice.odds > 0 && OneIn(voice.odds)) {
        SoundEngine::PlaySound(voice.sound, npc.position, voice.style);
    }
}

/// What a type does in place of the walk, or before it.
Tick RunSpecialBehaviour(NPC& npc) {
    switch (npc.type) {
    case NPCID::Medusa:
        return RunMedusa(npc);
    case NPCID::GoblinSummoner:
        return RunGoblinSummoner(npc);
    case NPCID::SolarSolenian:
        return RunSolenian(npc);
    case NPCID::SolarDrakomire:
        return RunDrakomire(npc);
    case NPCID::VortexLarva:
    case NPCID::VortexHornet:
        return GrowVortexBrood(npc);
    // CarryTorch has no outcome of its own, so a torch bearer goes through the whole walk
    // afterwards.
    case NPCID::TorchZombie:
    case NPCID::ArmedTorchZombie:
        CarryTorch(npc);
        return Tick::GoesOn;
    default:
        // RunLurker has a second switch for the remaining types with a behaviour of their own, and
        // answers GoesOn for the others.
        return RunLurker(npc);
    }
}

// Moves the counter by at most one per tick, and ChaseOrWander compares it with the limit. With a
// limit of 60, a zombie held by a wall gives up after 60 ticks. From there the count climbs by
// itself, whatever the zombie does, until it passes 600 and returns to 0, which starts a new
// chase. A hit or contact with the target brings that forward.
void CountBoredom(Fighter& fighter) {
    NPC& npc = fighter.npc;
    if (IsAnyOf(npc.type, {NPCID::VortexRifleman, NPCID::GoblinSummoner}) ||
        (kPatientWhileBusy[npc.type] && fighter.IsBusy())) {
        return;
    }

    float& boredom = fighter.boredom();
    const float limit = fighter.BoredomLimit();
    // Sliding against the direction it faces counts as no progress, although its position changes.
    const bool drivenBack = IsOnGround(npc) && npc.velocity.X * npc.direction < 0;
    if (drivenBack || npc.position.X == npc.oldPosition.X || boredom >= limit) {
        ++boredom;
    } else if (Abs(npc.velocity.X) > 0.9f && boredom > 0) {
        // Slower progress, up to a speed of 0.9, leaves the count where it is. Past the limit this
        // branch is out of reach, so walking about does not shorten the wandering.
        --boredom;
    }

    if (boredom > limit * 10 || npc.justHit) {
        boredom = 0;
    }
    // The count moves in steps of one and leaves the limit on the next tick, so equality asks for
    // one update at the moment when the chase is given up.
    if (boredom == limit) {
        npc.netUpdate = true;
    }
    if (npc.TargetPlayer().Hitbox().Intersects(npc.Hitbox())) {
        boredom = 0;
    }
}

void Chase(NPC& npc) {
    // A fighter that has faded out completely makes no sound, but still picks its target below.
    if (npc.shimmerTransparency < 1) {
        Utter(npc, kVoices[npc.type]);
        if (npc.type == NPCID::Frankenstein) {
            Utter(npc, kFrankensteinGrowl);
        }
    }
    npc.TargetClosest();
    // A target on the same floor counts as above, so that it jumps the gaps between them.
    if (npc.directionY == 1 && npc.TargetPlayer().Center().Y <= npc.Bottom().Y) {
        // JumpObstacle leaps a gap only while this is negative, and CrossTerrain keeps a walking
        // antlion from stepping up while it is 1.
        npc.directionY = -1;
    }
}

// Keeps the direction it has and turns round when something stops it. Of two still ticks on the
// ground, the first brings the count to 1 and the second to 2, which flips the direction and
// clears the count. In the air a still tick leaves the count as it is.
void Wander(Fighter& fighter) {
    NPC& npc = fighter.npc;
    if (IsInDaylight(npc) && !IsAnyOf(npc.type, {NPCID::Gnome, NPCID::RockGolem})) {
        npc.EncourageDespawn(10);
    }

    if (npc.velocity.X != 0) {
        fighter.idleTicks() = 0;
    } else if (IsOnGround(npc) && ++fighter.idleTicks() >= 2) {
        npc.spriteDirection = npc.direction = -npc.direction;
        fighter.idleTicks() = 0;
    }
    // Negating 0 gives 0 again, so without this a fighter with no direction would stay that way,
    // and MeetObstacles would look for obstacles at its own centre.
    if (npc.direction == 0) {
        npc.direction = 1;
    }
}

void ChaseOrWander(Fighter& fighter) {
    NPC& npc = fighter.npc;
    if (fighter.boredom() < fighter.BoredomLimit() &&
        NPC::DespawnEncouragement_AIStyle3_Fighters_NotDiscouraged(npc.type, npc.position, &npc)) {
        // Both tests must pass: a fighter that is not bored still wanders if daylight keeps its
        // type away.
        Chase(npc);
    } else if (!fighter.IsBusy() || !DespawnEncouragement_AIStyle3_Fighters_CanBeBusyWithAction(npc.type)) {
        // The busy test reads the slot in which door users keep their knock timer. The type set is
        // what stops a zombie between two knocks from passing for one that aims. If neither branch
        // runs, the direction stays as the action left it.
        Wander(fighter);
    }
}

// Runs the steps in a fixed order, each of which reads what the earlier ones left in the NPC:
// boredom decides about the chase, the chase sets the direction, and speed and terrain follow it.
// A step that answers Ends skips everything after it, including the boredom count if it comes from
// the special behaviour.
void RunTick(Fighter& fighter) {
    NPC& npc = fighter.npc;
    if (npc.TargetPlayer().Bottom().Y == npc.Bottom().Y) {
        npc.directionY = -1;
    }
    if (RunSpecialBehaviour(npc) == Tick::Ends) {
        return;
    }

    // Taken before the walk changes the speed. JumpWhileAdvancing uses it at the end of the tick
    // to tell a fighter that is stuck from one that has just been stopped.
    fighter.wasIdle = npc.velocity.X == 0 && !npc.justHit;
    ChangeForm(fighter);
    CountBoredom(fighter);
    if (RunTrickBeforeChase(fighter) == Tick::Ends) {
        return;
    }

    ChaseOrWander(fighter);
    SetSpeed(fighter);
    RunTrickAfterSpeed(fighter);
    if (IsRangedAttacker(npc)) {
        AimAndShoot(fighter);
    } else if (npc.type == NPCID::Clown) {
        ThrowClownBombs(npc);
    }

    // CrossTerrain runs for each type that gets this far. It answers Ends when the ground below is
    // not loaded, and then there is no teleport either.
    if (CrossTerrain(fighter) == Tick::GoesOn && npc.type == NPCID::ChaosElemental) {
        TeleportIfBored(fighter);
    }
}

} // namespace

void SetKnockBackShare(NPC& npc, float share) {
    // Sets the value outright instead of scaling the present one, so a caller such as SwimOrWade
    // can repeat it every tick without the share shrinking.
    npc.knockBackResist = Main::GameModeInfo.KnockbackToEnemiesMultiplier * share;
}

} // namespace Fighters

void AI_003_Fighters(NPC& npc) {
    // Built anew each tick, which resets `jumped` and `wasIdle`. Whatever has to last longer lives
    // in the NPC's `ai` slots.
    Fighters::Fighter fighter{npc};
    Fighters::RunTick(fighter);
}

bool DespawnEncouragement_AIStyle3_Fighters_CanBeBusyWithAction(int npcID) {
    // Negative IDs would index in front of the table, so they are answered before the lookup.
    return npcID >= 0 && Fighters::kFinishTheirAction[npcID];
}

// True lets the type chase. The tests go from the general to the particular: the switch is reached
// only by day, above ground, without an eclipse, and for a type that shuns the day. Without an
// instance, the statue and graveyard tests are skipped and the types that depend on their state
// count as not discouraged.
bool NPC::DespawnEncouragement_AIStyle3_Fighters_NotDiscouraged(int npcID, Vector2 npcPosition,
                                                                const NPC* npcInstance) {
    if (Main::eclipse || !Main::IsItDay() || IsBelowSurface(npcPosition)) {
        return true;
    }
    if (npcInstance != nullptr && (npcInstance->SpawnedFromStatue || npcInstance->TargetPlayer().ZoneGraveyard())) {
        return true;
    }

    if (!NPCDefaults::Catalogue::Instance().Has(npcID, NPCDefaults::ShunsDay)) {
        return true;
    }
    switch (npcID) {
    case NPCID::Yeti:
    case NPCID::ElfArcher:
        return Main::snowMoon;
    case NPCID::BlackRecluse:
    case NPCID::WallCreeper:
        return Main::hungerwildWorld;
    case NPCID::RockGolem:
        return npcInstance == nullptr || Fighters::IsAwakeGolem(*npcInstance);
    case NPCID::StardustSoldier:
        return npcInstance == nullptr || !Fighters::IsHoldingBeam(*npcInstance);
    default:
        // A goblin peon stays during the goblin army and leaves during a pirate invasion. Types
        // outside the table map to None, which would equal the current invasion on a quiet day,
        // hence the second test.
        return Fighters::kInvasionOf[npcID] == Main::invasionType && Main::invasionType != InvasionID::None;
    }
}

} // namespace sod
