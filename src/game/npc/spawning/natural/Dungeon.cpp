// The dungeon's dead. Each kind of wall has its own, and a second host of them wakes late in the game.
#include "base/utils/AnyOf.h"
#include "content/ids/NPCID.h"
#include "content/ids/WallID.h"
#include "framework/services/NetMode.h"
#include "game/npc/spawning/natural/SpawnChoice.h"

#include "game/entities/views/Wildlife.h"
#include "game/npc/NPCAIStyleID.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"

namespace sod::Spawning {
namespace {

enum class Masonry { Brick, Slab, Tiled };

/// The late host of one kind of wall.
struct Garrison {
    int gunner;
    int firstArmoredBones; ///< Of four.
    int firstCaster;       ///< Of two.
};

Garrison GarrisonOf(Masonry masonry) {
    switch (masonry) {
    case Masonry::Slab:
        return {NPCID::SkeletonSniper, NPCID::RustyArmoredBonesAxe, NPCID::RaggedCaster};
    case Masonry::Tiled:
        return {NPCID::TacticalSkeleton, NPCID::HellArmoredBones, NPCID::DiabolistRed};
    default:
        return {NPCID::SkeletonCommando, NPCID::BlueArmoredBones, NPCID::Necromancer};
    }
}

/// That of the walls at the spawn tile, but now and then a wanderer comes from another part.
Masonry RollMasonry(const SpawnAttempt& attempt) {
    // The draw is even over all three kinds, so a wanderer may still turn out to match the walls
    // here.
    if (attempt.Lucky(7)) {
        return Main::rand().NextFromList({Masonry::Brick, Masonry::Slab, Masonry::Tiled});
    }
    // Looks at the spawn tile and the one above it. Tiled is tested before slab, so if one of the
    // two tiles has each, the answer is tiled. All other walls, and none at all, count as brick.
    const auto hasWall = [&](std::initializer_list<int> walls) {
        return IsAnyOf(attempt.Wall(), walls) ||
               IsAnyOf(Main::tile(attempt.spawnTileX, attempt.spawnTileY - 1).wall(), walls);
    };
    if (hasWall({WallID::BlueDungeonTileUnsafe, WallID::PinkDungeonTileUnsafe, WallID::GreenDungeonTileUnsafe})) {
        return Masonry::Tiled;
    }
    if (hasWall({WallID::BlueDungeonSlabUnsafe, WallID::PinkDungeonSlabUnsafe, WallID::GreenDungeonSlabUnsafe})) {
        return Masonry::Slab;
    }
    return Masonry::Brick;
}

// Searches a square of 600 pixels centred on the corner of the spawn tile. It compares the point a
// ball swings around and not the ball itself, so the answer does not change with the swing.
bool NearSpikeBall(int x, int y) {
    constexpr int kReach = 300;
    const Rectangle around{x * kTileSize - kReach, y * kTileSize - kReach, 2 * kReach, 2 * kReach};
    for (int index = 0; index < Main::maxNPCs; index++) {
        // A ball keeps the point it swings around in its second and third behaviour slots.
        const NPC& npc = Main::npc[index];
        if (npc.active && npc.aiStyle == NPCAIStyleID::SpikeBall &&
            around.Intersects({ToInt(SpikeBallView{npc}.pivotX()), ToInt(SpikeBallView{npc}.pivotY()), 20, 20})) {
            return true;
        }
    }
    return false;
}

// Until `downedBoss3` is set the dungeon is closed. In a drunk world, players higher than 40 tiles
// below `dungeonY` are let off.
bool IsTrespassing(const Player& player) {
    const bool inSunkenEntrance = Main::drunkWorld && player.position.Y / kTileSize < ToFloat(Main::dungeonY + 40);
    return !NPC::downedBoss3 && !inSunkenEntrance;
}

bool TryMechanic(const SpawnAttempt& attempt) {
    // She must be at least a fifth of the way down from the surface to the rock layer. With those
    // at 400 and 600 the limit is (1600 + 600) / 5 = 440. A bound mechanic already in the world
    // stops a second.
    return NPC::downedBoss3 && !NPC::savedMech && OneIn(5) && !attempt.water && !NPC::AnyNPCs(NPCID::BoundMechanic) &&
           attempt.spawnTileY > (Main::worldSurface * 4 + Main::rockLayer) / 5 && attempt.Release(NPCID::BoundMechanic);
}

bool TryLateHost(SpawnAttempt& attempt, Masonry masonry) {
    const Garrison garrison = GarrisonOf(masonry);
    const bool brick = masonry == Masonry::Brick;
    // Only brick walls have paladins, and only one at a time. The giant cursed skull belongs to
    // the other two kinds.
    if (TrySpawnWinner(attempt, {{30, NPCID::BoneLee},
                                 {15, garrison.gunner},
                                 {If(brick && !NPC::AnyNPCs(NPCID::Paladin), 35), NPCID::Paladin},
                                 {If(!brick, 30), NPCID::GiantCursedSkull}})) {
        return true;
    }
    if (OneIn(20)) {
        // Adds 0 or 1 to the first id, so the two casters of a host must have neighbouring ids. If
        // the drawn caster is already alive, `kNothing` is spawned, and the armored bones below
        // get no roll.
        const int caster = garrison.firstCaster + Main::rand().Next(2);
        return attempt.Spawn(NPC::AnyNPCs(caster) ? kNothing : caster);
    }
    // Adds 0 to 3, so the four armored bones must have ids in a row. One time in three this
    // returns false, and `TryDungeon` turns to the early host.
    return !OneIn(3) && attempt.Spawn(garrison.firstArmoredBones + Main::rand().Next(4));
}

bool SpawnEarlyHost(SpawnAttempt& attempt, Masonry masonry) {
    if (attempt.Lucky(35)) {
        return attempt.Spawn(NPCID::DungeonSlime);
    }
    // Spike balls hang only in slab halls, and never where another one has its pivot near.
    if (masonry == Masonry::Slab && OneIn(3) && !NearSpikeBall(attempt.spawnTileX, attempt.spawnTileY)) {
        return attempt.Spawn(NPCID::SpikeBall);
    }
    if (TrySpawnWinner(attempt, {{If(masonry == Masonry::Tiled, 5), NPCID::BlazingWheel},
                                 {If(masonry == Masonry::Brick, 7), NPCID::CursedSkull},
                                 {7, NPCID::DarkCaster}})) {
        return true;
    }

    // `AngryBones` stands in the list twice, which gives it two chances in five.
    const int bones = PickFrom({NPCID::AngryBonesBig, NPCID::AngryBonesBigMuscle, NPCID::AngryBonesBigHelmet,
                                NPCID::AngryBones, NPCID::AngryBones});
    attempt.Spawn(bones);
    // Only the plain `AngryBones` may change its type afterwards, so `Spawn` has to come before
    // `Become`. The three big kinds stay as drawn.
    return bones != NPCID::AngryBones || attempt.Become(FirstWinner({{4, NPCID::BigBoned}, {5, NPCID::ShortBones}}));
}

} // namespace

bool TryDungeon(SpawnAttempt& attempt) {
    // A guest says where they are.
    if (!attempt.player.ZoneDungeon() || attempt.playerTileY < Main::worldSurface) {
        return false;
    }
    const Masonry masonry = RollMasonry(attempt);
    // Comes before every other choice, so a trespasser meets nothing but the guardian.
    if (IsTrespassing(attempt.player)) {
        return attempt.Spawn(NPCID::DungeonGuardian);
    }
    const bool plantHardMode = NPC::downedPlantBoss && Main::hardMode;
    // Each step runs only if the one before it returned false. The early host stands last and has
    // no condition of its own, so it fills in for the late one even after the plant boss has
    // fallen.
    return TryMechanic(attempt) || (plantHardMode && TryLateHost(attempt, masonry)) || SpawnEarlyHost(attempt, masonry);
}

} // namespace sod::Spawning
