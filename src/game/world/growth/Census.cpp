/*
 * Measures how much of the counted ground is hallowed, corrupt or crimson, one column per call.
 * Each column is tallied by tile type in tileCounts, then folded into running totals whose names
 * end in 2. When column 0 comes round, those totals move to the published ones and become
 * percentages, so the figures on show belong to the sweep before the current one.
 */
#include "game/world/growth/Census.h"

#include "content/ids/MessageID.h"
#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/achievements/PlatformAwardNotifier.h"
#include "game/state/NetMessage.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {
namespace {

/// What the percentages are shares of.
constexpr int kCountedGround[] = {
    TileID::Grass,
    TileID::GolfGrass,
    TileID::Stone,
    TileID::JungleGrass,
    TileID::Sand,
    TileID::IceBlock,
    TileID::HallowedIce,
    TileID::HallowedGrass,
    TileID::GolfGrassHallowed,
    TileID::Pearlstone,
    TileID::Pearlsand,
    TileID::CorruptGrass,
    TileID::CorruptJungleGrass,
    TileID::CorruptIce,
    TileID::Ebonsand,
    TileID::Ebonstone,
    TileID::CrimsonGrass,
    TileID::CrimsonJungleGrass,
    TileID::Crimsand,
    TileID::Crimstone,
    TileID::FleshIce,
};

int Sum(const auto& types) {
    int sum = 0;
    for (const int type : types) {
        sum += tileCounts[type];
    }
    return sum;
}

/// The least trace shows as one percent.
uint8_t PercentOfGround(int total) {
    // One tile in 1000 is 0.1 percent, which rounds to 0 and is lifted to 1; a total of 0 stays 0.
    // Testing totalSolid first avoids dividing by zero.
    return total > 0 && totalSolid > 0 ? ToByte(Clamp(ToInt(Round(total / ToDouble(totalSolid) * 100)), 1, 100)) : 0;
}

// The exchange empties each running total as it is published, so the new sweep starts from zero.
// totalSolid must be moved before the percentages are worked out.
void PublishSweep() {
    totalGood = std::exchange(totalGood2, 0);
    totalEvil = std::exchange(totalEvil2, 0);
    totalBlood = std::exchange(totalBlood2, 0);
    totalSolid = std::exchange(totalSolid2, 0);
    tGood = PercentOfGround(totalGood);
    tEvil = PercentOfGround(totalEvil);
    tBlood = PercentOfGround(totalBlood);
    if (Main::NetHost()) {
        NetMessage::SendData(MessageID::EvilShares);
    }
    if (tGood >= 50) {
        PlatformAwardNotifierUtility::NoteTriggerForAllLocalUsers(eTrigger::HallowedWorld);
    } else if (tEvil >= 50) {
        PlatformAwardNotifierUtility::NoteTriggerForAllLocalUsers(eTrigger::CorruptedWorld);
    }
}

} // namespace

void CountTiles(int X) {
    if (X == 0) {
        PublishSweep();
    }
    const int surfaceRows = ToInt(Main::worldSurface + 1);
    for (int y = 0; y < Main::maxTilesY; y++) {
        // Surface rows weigh five times as much in both the totals and the ground they are divided
        // by.
        tileCounts[Main::tile(X, y).type()] += y < surfaceRows ? 5 : 1;
    }
    AddUpAlignmentCounts();
}

void AddUpAlignmentCounts(bool clearCounts) {
    if (clearCounts) {
        totalGood2 = totalEvil2 = totalBlood2 = totalSolid2 = 0;
    }
    totalGood2 += Sum(TileID::Sets::HallowCountCollection);
    totalEvil2 += Sum(TileID::Sets::CorruptCountCollection);
    totalBlood2 += Sum(TileID::Sets::CrimsonCountCollection);
    totalSolid2 += Sum(kCountedGround);
    // Without this the next column would add the same tallies again.
    tileCounts.Fill(0);
}

} // namespace sod::WorldGen
