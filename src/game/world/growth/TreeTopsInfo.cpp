/*
 * Keeps one tree-top style number for each area of the world, and saves, loads, syncs and rerolls
 * them. The position in the list is the area's id, so saving, syncing and the fallback from the
 * world's backdrops must agree on the order. A reroll by position first turns the ground's type
 * into an area, then draws until the style differs and broadcasts the world data.
 */
#include "game/world/growth/TreeTopsInfo.h"

#include "base/random/UnifiedRandom.h"
#include "content/ids/TileID.h"
#include "game/saves/world/WorldFormat.h"
#include "game/state/Backgrounds.h"
#include "game/state/TileSize.h"
#include "game/state/WorldProgress.h"
#include "game/world/WorldEvents.h"
#include "game/world/growth/OceanDepths.h"
#include "game/world/growth/WorldStyles.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// Saves older than this hold no style list, so Load reads nothing from them and derives the styles
// instead.
constexpr int kTreeTopsVersion = 211;
constexpr int kCommonStyleCount = 6;

// Looks at the type alone, so the caller has to check that the cell is active.
std::optional<int> AreaOfGround(int x, int y) {
    switch (Main::tile(x, y).type()) {
    case TileID::MushroomGrass:
        return StyleArea::GlowingMushroom;
    case TileID::Sand:
        return WorldGen::oceanDepths(x, y) ? StyleArea::Ocean : StyleArea::Desert;
    case TileID::CorruptGrass:
        return StyleArea::Corruption;
    case TileID::CrimsonGrass:
        return StyleArea::Crimson;
    case TileID::HallowedGrass:
    case TileID::GolfGrassHallowed:
        return StyleArea::Hallow;
    case TileID::SnowBlock:
        return StyleArea::Snow;
    case TileID::JungleGrass:
        return StyleArea::Jungle;
    case TileID::AshGrass:
        return StyleArea::Underworld;
    case TileID::Grass:
    case TileID::GolfGrass:
        // Forest zones are numbered from Forest1 on, so the zone at x serves as an offset.
        return StyleArea::Forest1 + WorldGen::ForestZoneAt(x);
    default:
        return std::nullopt;
    }
}

int RollStyle(UnifiedRandom& rand, int areaId) {
    switch (areaId) {
    case StyleArea::Corruption:
    case StyleArea::Hallow:
    case StyleArea::Desert:
        return rand.Next(5);
    case StyleArea::Snow:
        return rand.NextFromList({0, 1, 2, 21, 22, 3, 31, 32, 4, 41, 42, 5, 6, 7});
    case StyleArea::GlowingMushroom:
        return rand.Next(4);
    default:
        return rand.Next(kCommonStyleCount);
    }
}

} // namespace

// The count goes first, so that Load can read a list of another length than its own.
void TreeTopsInfo::Save(BinaryWriter& writer) const {
    writer.WriteInt32(_variations.Length());
    for (const int style : _variations) {
        writer.WriteInt32(style);
    }
}

void TreeTopsInfo::Load(BinaryReader& reader, int loadVersion) {
    if (loadVersion < kTreeTopsVersion) {
        CopyExistingWorldInfo();
        return;
    }
    const int count = WorldFile::ReadCount(reader, 4, "number of tree styles");
    // When the save holds fewer styles than there are areas, the remaining areas keep the values
    // they had.
    for (int area = 0; area < Min(count, _variations.Length()); ++area) {
        _variations[area] = reader.ReadInt32();
    }
    // Forests accept only the common styles, 0 to 5; a stored 6 or more gives way to the world's
    // own style for that band.
    for (int area = StyleArea::Forest1; area <= StyleArea::Forest4; ++area) {
        if (_variations[area] >= kCommonStyleCount) {
            _variations[area] = Main::treeStyle[area];
        }
    }
}

// No count is sent, so both ends must have the same number of areas. Each style must fit in a
// byte; the highest that RollStyle gives is 42.
void TreeTopsInfo::SyncSend(BinaryWriter& writer) const {
    for (const int style : _variations) {
        writer.WriteByte(style);
    }
}

void TreeTopsInfo::SyncReceive(BinaryReader& reader) {
    for (int& style : _variations) {
        style = reader.ReadByte();
    }
}

void TreeTopsInfo::CopyExistingWorldInfo() {
    // The order must match the StyleArea ids, since the other methods index this list by them.
    _variations = {Main::treeStyle[0],    Main::treeStyle[1], Main::treeStyle[2], Main::treeStyle[3],
                   WorldGen::corruptBG,   WorldGen::jungleBG, WorldGen::snowBG,   WorldGen::hallowBG,
                   WorldGen::crimsonBG,   WorldGen::desertBG, WorldGen::oceanBG,  WorldGen::mushroomBG,
                   WorldGen::underworldBG};
}

void TreeTopsInfo::RandomizeTreeStyleBasedOnWorldPosition(UnifiedRandom& rand, Vector2 worldPosition) {
    const int x = ToInt(worldPosition.X / kTileSize);
    // One row further down than the cell that holds the point, which is where the ground is
    // expected.
    const int y = ToInt(worldPosition.Y / kTileSize) + 1;
    if (const std::optional<int> area = AreaOfGround(x, y); area && Main::tile(x, y).active()) {
        RandomizeTreeStyle(rand, *area);
    }
}

void TreeTopsInfo::RandomizeTreeStyle(UnifiedRandom& rand, int areaId) {
    if (areaId < 0 || areaId >= StyleArea::Count) {
        return;
    }
    const int oldStyle = _variations[areaId];
    // Ends only because RollStyle has several outcomes for every area. An old style outside the
    // range of the roll is replaced by the first draw.
    while (_variations[areaId] == oldStyle) {
        _variations[areaId] = RollStyle(rand, areaId);
    }
    Main::BroadcastWorldData();
}

} // namespace sod
