/*
 * Names the thing under a place on the map in two stages. The remembered map tile comes first:
 * places near the world's edge or remembered too dimly give an empty string, and its type then
 * picks the kind of name. Containers and dressers need more than the map keeps, so their style and
 * any given name come from the world's tile and chest at that place. Everything else is named from
 * the map type alone.
 */
#include "interface/map/MapObjectName.h"

#include "content/ids/TileID.h"
#include "content/localization/LegacyTexts.h"
#include "game/items/chests/ChestPool.h"
#include "game/map/MapHelper.h"
#include "game/map/WorldMap.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldSize.h"
#include "game/texts/MapLegend.h"
#include "game/world/tiles/Tile.h"
#include "interface/map/MapIcons.h"

namespace sod {
namespace {

constexpr int kMargin = 10;
constexpr int kDimmestNamed = 41;
constexpr int kChestWidth = 36;
constexpr int kDresserWidth = 54;

/// Whether the map shows some option of the tile type.
bool Shows(int mapType, int tileType) {
    // A tile type owns an unbroken run of map types: with a first of 40 and 3 options, 40 to 42
    // match and 43 does not.
    const int first = MapHelper::tileLookup[tileType];
    return mapType >= first && mapType < first + MapHelper::tileOptionCounts[tileType];
}

std::string ChestName(std::span<const LocalizedText> names, int x, int y) {
    const Tile tile = Main::tile(x, y);
    // Chests are looked up by their upper left tile. A frameX of 54 leaves 18 after division by
    // 36, so the cell is in the right column and the chest begins at x - 1; rows work alike.
    const int left = x - ToInt(tile.frameX() % kChestWidth != 0);
    const int top = y - ToInt(tile.frameY() % kChestWidth != 0);
    return Main::DrawMap_FindChestName(names, tile, left, top, kChestWidth);
}

std::string DresserName(int x, int y) {
    const Tile tile = Main::tile(x, y);
    // A dresser has three columns of 18: a frameX of 90 leaves 36, which is two columns, so it
    // begins at x - 2.
    const int left = x - tile.frameX() % kDresserWidth / 18;
    const int top = y - ToInt(tile.frameY() % 36 != 0);
    const int index = Chest::FindChest(left, top);
    if (index < 0) {
        return Lang::dresserType[0].Value();
    }
    const std::string& kind = StyleName(Lang::dresserType, tile.frameX() / kDresserWidth);
    const std::string& name = Main::chest[index]->name;
    return name.empty() ? kind : kind + ": " + name;
}

} // namespace

std::string NameOfMapCell(Vector2 place) {
    const int x = ToInt(place.X);
    const int y = ToInt(place.Y);
    // In a world 4200 wide, x from 10 to 4188 passes.
    if (x < kMargin || y < kMargin || x >= Main::maxTilesX - kMargin - 1 || y >= Main::maxTilesY - kMargin - 1) {
        return "";
    }
    ChunkHold chunk;
    const MapTile& seen = Main::Map().GetChunkTile(x, y, chunk);
    if (seen.Light < kDimmestNamed) {
        return "";
    }
    const int type = seen.Type;
    if (Shows(type, TileID::Containers)) {
        return ChestName(Lang::chestType, x, y);
    }
    if (Shows(type, TileID::Containers2)) {
        return ChestName(Lang::chestType2, x, y);
    }
    if (Shows(type, TileID::FakeContainers)) {
        return StyleName(Lang::chestType, Main::tile(x, y).frameX() / kChestWidth);
    }
    if (Shows(type, TileID::FakeContainers2)) {
        return StyleName(Lang::chestType2, Main::tile(x, y).frameX() / kChestWidth);
    }
    if (Shows(type, TileID::Dressers)) {
        return DresserName(x, y);
    }
    return Lang::GetMapObjectName(type);
}

} // namespace sod
