// How a fighter gets past steps, walls, gaps and doors.
#include "base/utils/AnyOf.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Terrain.h"
#include "game/npc/ai/fighters/Fighter.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"
#include "game/state/messages/Cells.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/objects/Doors.h"
#include "game/world/tiles/Tile.h"

namespace sod::Fighters {
namespace {

constexpr float kTicksPerKnock = 60;
// A door takes 5 per knock and a gate 2, so most fighters that open them need two knocks for a
// door and five for a gate. The angry bones add 6 and get through a door with one. The thief adds
// 1, which saves it a knock at a gate but none at a door.
constexpr float kDoorStrength = 10;

// ForgetDoor skips these types too. One that keeps its own counters in the door slots must be
// listed, or they would be cleared whenever it has no door in front of it.
constexpr auto kLeaveDoorsAlone = TypeSet({
    // clang-format off
    NPCID::CorruptBunny, NPCID::Crab, NPCID::Clown, NPCID::SkeletonArcher, NPCID::GoblinArcher, NPCID::ChaosElemental,
    NPCID::BlackRecluse, NPCID::WallCreeper, NPCID::SwampThing, NPCID::CorruptPenguin, NPCID::LihzahrdCrawler,
    NPCID::IcyMerman, NPCID::PirateDeadeye, NPCID::PirateCrossbower, NPCID::PirateCaptain, NPCID::CochinealBeetle,
    NPCID::CyanBeetle, NPCID::LacBeetle, NPCID::SeaSnail, NPCID::FlyingSnake, NPCID::BloodCrawler, NPCID::IceGolem,
    NPCID::Eyezor, NPCID::AnomuraFungus, NPCID::MushiLadybug, NPCID::Paladin, NPCID::SkeletonSniper,
    NPCID::TacticalSkeleton, NPCID::SkeletonCommando, NPCID::Scarecrow1, NPCID::Scarecrow2, NPCID::Scarecrow3,
    NPCID::Scarecrow4, NPCID::Scarecrow5, NPCID::Yeti, NPCID::Nutcracker, NPCID::NutcrackerSpinning, NPCID::ElfArcher,
    NPCID::Krampus, NPCID::CultistArcherBlue, NPCID::CultistArcherWhite, NPCID::BrainScrambler, NPCID::RayGunner,
    NPCID::MartianOfficer, NPCID::MartianEngineer, NPCID::Zorirar, NPCID::StardustSpiderBig, NPCID::StardustSoldier,
    NPCID::SolarDrakomire, NPCID::SolarSolenian, NPCID::NebulaSoldier, NPCID::VortexRifleman, NPCID::VortexHornetQueen,
    NPCID::VortexHornet, NPCID::VortexLarva, NPCID::ArmedZombie, NPCID::ArmedZombieEskimo, NPCID::ArmedZombiePincussion,
    NPCID::ArmedZombieSlimed, NPCID::ArmedZombieSwamp, NPCID::ArmedZombieTwiggy, NPCID::ArmedZombiePellam,
    NPCID::BoneThrowingSkeleton, NPCID::BoneThrowingSkeleton2, NPCID::BoneThrowingSkeleton3,
    NPCID::BoneThrowingSkeleton4, NPCID::CrimsonBunny, NPCID::Psycho, NPCID::VaDuzAzi, NPCID::ThePossessed,
    NPCID::CrimsonPenguin, NPCID::GoblinSummoner, NPCID::Medusa, NPCID::GreekSkeleton, NPCID::GraniteGolem,
    NPCID::Crawdad, NPCID::Crawdad2, NPCID::GiantShelly, NPCID::GiantShelly2, NPCID::Salamander, NPCID::Salamander2,
    NPCID::Salamander3, NPCID::Salamander4, NPCID::Salamander5, NPCID::Salamander6, NPCID::Salamander7,
    NPCID::Salamander8, NPCID::Salamander9, NPCID::GiantWalkingAntlion, NPCID::MartianWalker, NPCID::DesertGhoul,
    NPCID::DesertGhoulCorruption, NPCID::DesertGhoulCrimson, NPCID::DesertGhoulHallow, NPCID::DesertLamiaLight,
    NPCID::DesertLamiaDark, NPCID::DesertScorpionWalk, NPCID::DesertBeast, NPCID::WalkingAntlion, NPCID::LarvaeAntlion,
    NPCID::ArmedTorchZombie, NPCID::Gnome, NPCID::RockGolem,
    // clang-format on
});

/// Their knocks add up only under a blood moon or in a graveyard.
constexpr auto kOnlyKnock = TypeSet({
    // clang-format off
    NPCID::Zombie, NPCID::Skeleton, NPCID::UndeadMiner, NPCID::ArmoredSkeleton, NPCID::BaldZombie, NPCID::ZombieEskimo,
    NPCID::UndeadViking, NPCID::PincushionZombie, NPCID::SlimedZombie, NPCID::SwampZombie, NPCID::TwiggyZombie,
    NPCID::Nymph, NPCID::ArmoredViking, NPCID::FemaleZombie, NPCID::HeadacheSkeleton, NPCID::MisassembledSkeleton,
    NPCID::PantlessSkeleton, NPCID::ZombieRaincoat, NPCID::ZombieDoctor, NPCID::ZombieSkyvaunt, NPCID::ZombiePixie,
    NPCID::SkeletonTopHat, NPCID::SkeletonAstonaut, NPCID::SkeletonAlien, NPCID::ZombieXmas, NPCID::ZombieSweater,
    NPCID::ArmedZombie, NPCID::BoneThrowingSkeleton, NPCID::BoneThrowingSkeleton2, NPCID::BoneThrowingSkeleton3,
    NPCID::BoneThrowingSkeleton4, NPCID::GreekSkeleton, NPCID::TorchZombie, NPCID::SporeSkeleton,
    // clang-format on
});

/// These look for obstacles beyond their own width.
constexpr auto kWide =
    TypeSet({NPCID::Clown, NPCID::BlackRecluse, NPCID::WallCreeper, NPCID::LihzahrdCrawler, NPCID::JungleCreeper,
             NPCID::BloodCrawler, NPCID::AnomuraFungus, NPCID::MushiLadybug, NPCID::Paladin, NPCID::Zorirar,
             NPCID::SolarDrakomire, NPCID::VortexRifleman, NPCID::VortexHornetQueen, NPCID::VortexHornet,
             NPCID::GiantWalkingAntlion, NPCID::DesertScorpionWalk, NPCID::DesertBeast, NPCID::WalkingAntlion,
             NPCID::LarvaeAntlion});

// They step up as much as a tile and a half, where the others manage one.
constexpr auto kHighSteppers = TypeSet(
    {NPCID::BlackRecluse, NPCID::WallCreeper, NPCID::JungleCreeper, NPCID::BloodCrawler, NPCID::DesertScorpionWalk});

// Bone Lee also leaps at its target, with other figures, and Pounce tests for it separately.
constexpr auto kPouncers =
    TypeSet({NPCID::AngryBones, NPCID::CorruptBunny, NPCID::ArmoredSkeleton, NPCID::Werewolf, NPCID::CorruptPenguin,
             NPCID::Nymph, NPCID::AngryBonesBig, NPCID::AngryBonesBigMuscle, NPCID::AngryBonesBigHelmet,
             NPCID::GrayGrunt, NPCID::GigaZapper, NPCID::CrimsonBunny, NPCID::CrimsonPenguin, NPCID::DesertGhoul,
             NPCID::DesertGhoulCorruption, NPCID::DesertGhoulCrimson, NPCID::DesertGhoulHallow});

// Unknown means that part of the floor has not been loaded yet, so that neither of the other
// answers can be relied on.
enum class Footing { Airborne, Grounded, Unknown };

/// Grounded means that it could jump: a floor below, and no ceiling right above.
Footing TestGround(NPC& npc) {
    const int below = ToInt(npc.Bottom().Y + 7) / kTileSize;
    const int above = ToInt(npc.position.Y - 9) / kTileSize;
    bool grounded = false;
    bool unloaded = false;
    // The outer 8 pixels on each side are left out, so an edge it barely overlaps gives no
    // footing. A body 34 wide at 100 tests from 108 to 126, which is columns 6 and 7.
    for (int x = ToInt(npc.position.X + 8) / kTileSize; x <= ToInt(npc.Right().X - 8) / kTileSize; ++x) {
        if (!Main::tile(x, below).IsLoaded()) {
            unloaded = true;
        } else if (IsSolidCell(x, above)) {
            // A ceiling over one column outweighs a floor found in the columns before it.
            grounded = false;
            break;
        } else if (!unloaded && IsSolidCell(x, below)) {
            grounded = true;
        }
    }

    // Takes back a launch made earlier in this tick when there is no room or no floor for it.
    if (!grounded && npc.velocity.Y < 0) {
        npc.velocity.Y = 0;
    }
    // One unloaded column is enough to make the answer unknown, even if another one had a floor.
    return unloaded ? Footing::Unknown : grounded ? Footing::Grounded : Footing::Airborne;
}

void ForgetDoor(Fighter& fighter) {
    if (!kLeaveDoorsAlone[fighter.npc.type]) {
        // Progress on a door is lost as soon as the fighter advances with nothing to jump in front
        // of it, or is no longer standing.
        fighter.doorDamage() = fighter.knockTimer() = 0;
    }
}

void ForceDoor(Fighter& fighter, Point door, bool isGate) {
    NPC& npc = fighter.npc;
    if (npc.type == NPCID::GoblinPeon) {
        // The goblin peon breaks the door, so there is no opening that could fail.
        WorldGen::KillTile(door.X, door.Y);
        if (Main::NetHost()) {
            SendTileEdit(TileEdit::KillTile, door.X, door.Y);
        }
        return;
    }

    const bool opened =
        isGate ? WorldGen::ShiftTallGate(door.X, door.Y, false) : WorldGen::OpenDoor(door.X, door.Y, npc.direction);
    if (!opened) {
        // A door that will not open, for instance because it is blocked, makes the fighter give
        // up. This replaces the 0 that PressAgainstDoor has just written, and the next tick finds
        // it bored.
        fighter.boredom() = fighter.BoredomLimit();
        npc.netUpdate = true;
    } else if (Main::NetHost()) {
        using NetMessage::DoorEdit;
        Send(NetMessage::DoorMove{.edit = isGate ? DoorEdit::OpenGate : DoorEdit::OpenDoor,
                                  .cell = door,
                                  .direction = isGate ? 0 : npc.direction});
    }
}

bool KnocksAddUp(const NPC& npc) {
    // For the listed types a graveyard lets one knock in 60 build on the last, while a blood moon
    // lets each of them do so, except in a world where that rule is off.
    return !kOnlyKnock[npc.type] || (npc.TargetPlayer().ZoneGraveyard() && OneIn(60)) ||
           (Main::bloodMoon && !Main::getGoodWorld);
}

void PressAgainstDoor(Fighter& fighter, Point door, bool isGate) {
    NPC& npc = fighter.npc;
    // It stands still here, which CountBoredom takes for lack of progress. Without the reset it
    // would turn away before it had knocked often enough.
    fighter.boredom() = 0;
    if (++fighter.knockTimer() < kTicksPerKnock) {
        return;
    }

    fighter.knockTimer() = 0;
    // It recoils a little and has to come up to the door again.
    npc.velocity.X = -npc.direction * 0.5f;
    // If the knocks do not add up, each one starts from 0. A zombie on an ordinary night stays at
    // 5 on a door and does not reach the 10 that it needs.
    const float earlier = KnocksAddUp(npc) ? fighter.doorDamage() : 0;
    const float strength = npc.type == NPCID::GoblinThief ? 1
                           : IsAnyOf(npc.type, {NPCID::AngryBones, NPCID::AngryBonesBig, NPCID::AngryBonesBigMuscle,
                                                NPCID::AngryBonesBigHelmet})
                               ? 6
                               : 0;
    fighter.doorDamage() = Min(earlier + (isGate ? 2 : 5) + strength, kDoorStrength);
    // Strikes the door without removing it. Opening or breaking it is up to ForceDoor.
    WorldGen::KillTile(door.X, door.Y, true);
    // The Butcher gets through with its first knock. The damage is counted everywhere, but only
    // the side that runs the world acts on it.
    if (Main::LogicHost() && (fighter.doorDamage() >= kDoorStrength || npc.type == NPCID::Butcher)) {
        ForceDoor(fighter, door, isGate);
    }
}

/// A gnome leaps higher, and bounds back when there is a roof in the way.
void JumpBlockAsGnome(NPC& npc) {
    npc.velocity.Y = -8;
    // Looks eight rows above the floor, at its own column. With a roof there it springs back the
    // way it came, and the leap carries it away from the wall.
    if (WorldGen::SolidTile(CenterTile(npc).X, ToInt(npc.Bottom().Y) / kTileSize - 8)) {
        npc.spriteDirection = npc.direction = -npc.direction;
        npc.velocity.X = 3 * npc.direction;
    }
}

/// Jumps whatever is in the cell column ahead of its feet, and tells whether there was anything.
bool JumpObstacle(NPC& npc, Point ahead) {
    // Rows are counted upwards from the cell at its feet: 0 is that cell, 1 the one above it, and
    // -1 the floor ahead. The tests go from the highest obstacle down, so that the tallest one
    // sets the strength of the jump.
    const auto solidAbove = [&](int rows) { return IsSolidCell(ahead.X, ahead.Y - rows); };
    // Bodies lower than two tiles skip this test, and a block at that height does not make them
    // jump.
    if (npc.height >= 32 && solidAbove(2)) {
        npc.velocity.Y = solidAbove(3) ? -8 : -7;
    } else if (solidAbove(1)) {
        if (npc.type == NPCID::Gnome) {
            JumpBlockAsGnome(npc);
        } else {
            npc.velocity.Y = -6;
        }
    } else if (npc.Bottom().Y - ahead.Y * 16 > 20 && solidAbove(0) && !Main::tile(ahead.X, ahead.Y).topSlope()) {
        // With feet at 1600 the difference is 16, and a single block is left to ClimbStep. On a
        // half block, with feet at 1608, it is 24 and the block calls for a small jump.
        npc.velocity.Y = -5;
    } else if (npc.directionY < 0 && npc.type != NPCID::Crab && !solidAbove(-1) &&
               !IsSolidCell(ahead.X + npc.direction, ahead.Y + 1)) {
        // A gap two columns wide with the target level or higher. The extra speed carries it
        // across: 2 becomes 3. If the target is below, it walks over the edge.
        npc.velocity = {npc.velocity.X * 1.5f, -8};
    } else {
        return false;
    }
    npc.netUpdate = true;
    return true;
}

bool HasPlatformOverhead(const NPC& npc) {
    // This is the row of the floor, so the search covers the row it stands in and the five above.
    const int feetRow = ToInt(npc.Bottom().Y / kTileSize);
    for (int rows = 1; rows <= 6; ++rows) {
        const Tile tile = Main::tile(CenterTile(npc).X, feetRow - rows);
        if (tile.nactive() && TileID::Sets::Platforms[tile.type()]) {
            return true;
        }
    }
    return false;
}

void JumpAtTargetAbove(NPC& npc) {
    const Player& target = npc.TargetPlayer();
    // The target's feet must be above its head and less than three of the target's widths to the
    // side, in plain sight. Otherwise a jump straight up would not reach it.
    if (target.Bottom().Y >= npc.position.Y || Abs(ToTarget(npc).X) >= target.width * 3 || !SeesTarget(npc)) {
        return;
    }

    // By the height in tiles, from 6 or less to 11 or more.
    constexpr Array<float, 6> kMermanLeaps{-8.8f, -9.2f, -9.7f, -10.3f, -10.6f, -11};
    // With its own feet at 1600 and the target's at 1440, this gives 9, and the merman leaps at
    // -10.3.
    const int tilesUp = ToInt((npc.Bottom().Y - 16 - target.Bottom().Y) / kTileSize);
    if (npc.type == NPCID::ZombieMerman && tilesUp <= 13) {
        npc.velocity.Y = kMermanLeaps[Clamp(tilesUp, 6, 11) - 6];
    } else if (target.Bottom().Y > npc.position.Y - 96 || HasPlatformOverhead(npc)) {
        // Used up to 96 pixels above its head, or further if there is a platform it can land on
        // along the way. A merman whose target is more than 13 tiles up also ends here.
        npc.velocity.Y = -7.9f;
    }
}

void JumpWhileAdvancing(Fighter& fighter, Point ahead) {
    NPC& npc = fighter.npc;
    if (!JumpObstacle(npc, ahead)) {
        ForgetDoor(fighter);
    }
    // A jump just begun counts as being off the ground, so the hops below do not overwrite it.
    if (!IsOnGround(npc)) {
        return;
    }

    // Newly stuck on something that it cannot see, it tries a hop.
    if (fighter.wasIdle && fighter.boredom() == 1) {
        // CountBoredom has raised the count from 0 in this same tick. On the next one it stands at
        // 2, so one spell of being stuck gives one hop.
        npc.velocity.Y = -5;
    } else if (Main::expertMode() || npc.type == NPCID::ZombieMerman) {
        JumpAtTargetAbove(npc);
    }
}

void Pounce(NPC& npc) {
    const bool kicks = npc.type == NPCID::BoneLee;
    // It has to be moving towards the side it faces at a speed of at least 1, and a jump over an
    // obstacle from this tick takes precedence.
    if ((!kicks && !kPouncers[npc.type]) || !IsOnGround(npc) || npc.velocity.X * npc.direction < 1) {
        return;
    }
    const Vector2 offset = ToTarget(npc);
    if (Abs(offset.X) < (kicks ? 150 : 100) && Abs(offset.Y) < 50) {
        // The ordinary pounce doubles the speed up to 3, so 1.2 becomes 2.4 and 2 becomes 3. The
        // kick takes no account of the speed it had.
        npc.velocity = {kicks ? 8 * npc.direction : Clamp(npc.velocity.X * 2, -3, 3), -4};
        npc.netUpdate = true;
    }
}

Vector2 JumpBoost(int type) {
    switch (type) {
    case NPCID::ChaosElemental:
        return {1, 1.1f};
    case NPCID::Butcher:
        return {1.3f, 1.1f};
    case NPCID::BoneLee:
        return {1.2f, 1.1f};
    default:
        return Vector2::One;
    }
}

void MeetObstacles(Fighter& fighter) {
    NPC& npc = fighter.npc;
    // Measured from the centre. Wide bodies look 16 pixels past their edge, because 15 from the
    // centre would still lie inside them.
    const int lookAhead = kWide[npc.type] ? npc.width / 2 + 16 : 15;
    const Point ahead{ToInt((npc.Center().X + npc.direction * lookAhead) / 16), ToInt((npc.Bottom().Y - 15) / 16)};
    // The door is sought one row above the feet.
    const Tile door = Main::tile(ahead.X, ahead.Y - 1);
    if (!kLeaveDoorsAlone[npc.type] && door.nactive() &&
        (door.type() == TileID::ClosedDoor || door.type() == TileID::TallGateClosed)) {
        PressAgainstDoor(fighter, {ahead.X, ahead.Y - 1}, door.type() == TileID::TallGateClosed);
        // Nothing is jumped while it presses against a door, which would otherwise count as a wall
        // to leap.
        return;
    }

    // The rifleman's sprite faces the other way.
    const int facing = npc.type == NPCID::VortexRifleman ? -npc.spriteDirection : npc.spriteDirection;
    if (npc.velocity.X * facing > 0) {
        // Skipped while it moves backwards. The recoil from a knock therefore does not reach
        // ForgetDoor, and the damage done so far is kept.
        JumpWhileAdvancing(fighter, ahead);
    }
    Pounce(npc);
    if (npc.velocity.Y < 0) {
        // Comes after the pounce, so it strengthens whichever jump is under way: Bone Lee's kick
        // of 8 and -4 becomes 9.6 and -4.4.
        npc.velocity *= JumpBoost(npc.type);
    }
}

} // namespace

// Tests the ground first, since that can cancel a launch, then takes small steps, and jumps or
// knocks last. The order matters because stepping up depends on the vertical speed that the ground
// test leaves.
Tick CrossTerrain(Fighter& fighter) {
    NPC& npc = fighter.npc;
    // A launch has already given it an upward speed, so without `jumped` the test would be skipped
    // and it would pass for airborne.
    const Footing footing = IsOnGround(npc) || fighter.jumped ? TestGround(npc) : Footing::Airborne;
    if (footing == Footing::Unknown) {
        return Tick::Ends;
    }

    // While it rises it takes no steps, so a jump is not cut short by a ledge. A walking antlion
    // with its target below does not climb either.
    if (npc.velocity.Y >= 0 && !(npc.type == NPCID::WalkingAntlion && npc.directionY == 1)) {
        ClimbStep(npc, {.highest = kHighSteppers[npc.type] ? 24.1f : 16.1f});
    }
    // The larva climbs steps but does not jump or open doors.
    if (footing == Footing::Grounded && npc.type != NPCID::VortexLarva) {
        MeetObstacles(fighter);
    } else {
        ForgetDoor(fighter);
    }
    return Tick::GoesOn;
}

} // namespace sod::Fighters
