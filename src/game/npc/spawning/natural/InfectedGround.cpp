// What the spreading biomes breed: the corruption, the crimson and the hallow.
#include "base/utils/AnyOf.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/npc/spawning/natural/SpawnChoice.h"

namespace sod::Spawning {
namespace {

bool IsHallowed(int ground) {
    return ground == TileID::HallowedGrass || IsHallowedRock(ground);
}

// An evil's ore counts as its ground only inside that evil.

bool IsCorrupt(int ground, const Player& player) {
    // Demonite lying outside the corruption falls through to the list, which does not hold it, and
    // so counts as ordinary ground.
    return (ground == TileID::Demonite && player.ZoneCorrupt()) ||
           IsAnyOf(ground, {TileID::CorruptGrass, TileID::Ebonstone, TileID::Ebonsand, TileID::CorruptIce,
                            TileID::CorruptJungleGrass});
}

bool IsCrimson(int ground, const Player& player) {
    return (ground == TileID::Crimtane && player.ZoneCrimson()) ||
           IsAnyOf(ground, {TileID::CrimsonGrass, TileID::FleshIce, TileID::Crimstone, TileID::Crimsand,
                            TileID::CrimsonJungleGrass});
}

/// The depths, in hard mode, where each evil has its worst.
bool IsHardAndDeep(const SpawnAttempt& attempt) {
    const int y = attempt.spawnTileY;
    // Rows grow downward, and the remix world turns the test around, so there the rows above the
    // rock layer are the deep ones. The row of the rock layer itself counts as deep in both.
    return Main::hardMode && (Main::remixWorld ? y <= Main::rockLayer : y >= Main::rockLayer);
}

// The rolls are made in turn, so each chance applies to what the earlier ones left. In hard mode
// above the depths this gives a third to the slimes, a third to the corruptor and a third to the
// eaters.
bool SpawnCorruptionDweller(SpawnAttempt& attempt) {
    const bool deep = IsHardAndDeep(attempt);
    // On a dangerless attempt only the hammer is ruled out, and the rest of the list still
    // applies.
    if (deep && OneIn(40) && !attempt.noDangerousSpawns) {
        return attempt.Spawn(NPCID::CursedHammer);
    }
    if (deep && OneIn(3)) {
        return attempt.SpawnRooted(NPCID::Clinger);
    }
    if (Main::hardMode && OneIn(3)) {
        return attempt.Spawn(OneIn(3) ? NPCID::Slimer : NPCID::CorruptSlime);
    }
    // In the depths this is certain once reached, so no eater of souls comes from there in hard
    // mode.
    if (Main::hardMode && (OneIn(2) || deep)) {
        return attempt.Spawn(NPCID::Corruptor);
    }
    return SpawnAnySize(attempt, {NPCID::EaterofSouls, NPCID::LittleEater, NPCID::BigEater}, 3);
}

bool SpawnCrimsonDweller(SpawnAttempt& attempt) {
    const bool dangerous = !attempt.noDangerousSpawns;
    // The shares are 1/40 for the axe, about 20% for the second and 39% for the sticker, and the
    // rest go on to the rolls below. Without dangerous spawns the first two drop out and the
    // sticker has an even chance.
    if (IsHardAndDeep(attempt) && TrySpawnWinner(attempt, {{If(dangerous, 40), NPCID::CrimsonAxe},
                                                           {If(dangerous, 5), NPCID::FloatyGross},
                                                           {2, NPCID::IchorSticker}})) {
        return true;
    }
    if (Main::hardMode && OneIn(3)) {
        return SpawnAnySize(attempt, {NPCID::Crimslime, NPCID::LittleCrimslime, NPCID::BigCrimslime}, 3);
    }
    // Underground in an ordinary hard mode world this is certain, so what follows serves the
    // surface, the remix world and the time before hard mode.
    if (Main::hardMode && (OneIn(2) || (attempt.IsUnderground() && !Main::remixWorld))) {
        return attempt.Spawn(NPCID::Herpling);
    }
    // In front of a wall the crawler comes with 3/4 + 1/4 * 1/8, about 78%, and in the open with
    // 1/8.
    if ((attempt.Wall() != WallID::None && !OneIn(4)) || OneIn(8)) {
        return attempt.Spawn(NPCID::BloodCrawler);
    }
    if (OneIn(2)) {
        return attempt.Spawn(NPCID::FaceMonster);
    }
    return SpawnAnySize(attempt, {NPCID::Crimera, NPCID::LittleCrimera, NPCID::BigCrimera}, 3);
}

} // namespace

// The denominator belongs to the attempt and must be set before this is called. In hard mode three
// worms in four are seekers.
bool TryCorruptionWorms(SpawnAttempt& attempt) {
    return attempt.player.ZoneCorrupt() && OneIn(attempt.corruptRollDen) && !attempt.noDangerousSpawns &&
           attempt.SpawnPastFirstSlot(Main::hardMode && !OneIn(4) ? NPCID::SeekerHead : NPCID::DevourerHead);
}

bool TryHallow(SpawnAttempt& attempt) {
    if (!Main::hardMode || attempt.water || !attempt.aboveCaverns || !IsHallowed(attempt.spawnGroundType)) {
        return false;
    }
    // The first half of the night is measured on the night's own clock. In the remix world this
    // holds at any hour.
    const bool beforeMidnight = Main::remixWorld || (!Main::dayTime && Main::time < Main::nightLength / 2);
    if (attempt.surface && NPC::downedPlantBoss && beforeMidnight && attempt.Lucky(10) &&
        !NPC::AnyNPCs(NPCID::EmpressButterfly)) {
        return attempt.Spawn(NPCID::EmpressButterfly);
    }
    if (attempt.rainy && !NPC::AnyNPCs(NPCID::RainbowSlime) && OneIn(12)) {
        return attempt.Release(NPCID::RainbowSlime);
    }
    // By day the unicorn has 10%, and a nearby candle adds a second entry that lifts it to 19%.
    // The pixie takes what is left, so it needs no roll.
    return attempt.Spawn(FirstWinner({{If(!Main::dayTime, 2), NPCID::Gastropod},
                                      {10, NPCID::Unicorn},
                                      {If(attempt.player.ZoneWaterCandle(), 10), NPCID::Unicorn}},
                                     NPCID::Pixie));
}

bool TryEvilGround(SpawnAttempt& attempt) {
    const int ground = attempt.spawnGroundType;
    // Hallowed ground gets nothing but this one chance in fifty here. When it fails, the attempt
    // goes on to the tests for the evils.
    if (!attempt.noDangerousSpawns && Main::hardMode && OneIn(50) && !attempt.water && attempt.belowRock &&
        IsHallowed(ground)) {
        return attempt.Spawn(NPCID::EnchantedSword);
    }
    if (IsCrimson(ground, attempt.player)) {
        return SpawnCrimsonDweller(attempt);
    }
    return IsCorrupt(ground, attempt.player) && SpawnCorruptionDweller(attempt);
}

} // namespace sod::Spawning
