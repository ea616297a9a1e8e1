#include "world/Picture.h"
#include "content/ids/AllTiles.h"
#include "content/ids/AllWalls.h"

#include "content/assets/ImageTable.h"
#include "engine/graphics/Image.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Tile.h"

namespace sod {

namespace {

Color MainColor(const char* family, int type) {
    const auto entry = ImageTable::Find(fmt::format("Images/{}_{}", family, type));
    return entry ? Color(ToInt(entry->mainColor >> 16 & 255), ToInt(entry->mainColor >> 8 & 255),
                         ToInt(entry->mainColor & 255))
                 : Color::Magenta;
}

class Palette {
public:
    Palette() {
        for (int type = 0; type < TileID::Count; type++) {
            _tiles[type] = MainColor("Tiles", type);
        }
        for (int type = 0; type < WallID::Count; type++) {
            _walls[type] = Color::Lerp(MainColor("Wall", type), Color::Black, 0.4f);
        }
    }

    Color At(int x, int y) const {
        static constexpr Color kLiquids[] = {{30, 90, 220}, {255, 70, 10}, {250, 190, 30}, {200, 150, 255}};
        const Tile tile = Main::tile(x, y);
        if (tile.active()) {
            return _tiles[tile.type()];
        }
        if (tile.liquid() > 0) {
            return kLiquids[tile.liquidType()];
        }
        if (tile.wall() != WallID::None) {
            return _walls[tile.wall()];
        }
        return y < Main::worldSurface ? Color(150, 195, 250) : Color(18, 14, 14);
    }

private:
    Array<Color, TileID::Room> _tiles;
    Array<Color, WallID::Room> _walls;
};

} // namespace

void SaveWorldPicture(const std::string& path) {
    const Palette palette;
    engine::Image image{Main::maxTilesX, Main::maxTilesY, {}};
    for (int y = 0; y < Main::maxTilesY; y++) {
        for (int x = 0; x < Main::maxTilesX; x++) {
            const int dx = Abs(x - Main::spawnTileX());
            const int dy = Abs(y - Main::spawnTileY());
            const Color pixel = dx * dy == 0 && dx + dy < 5 ? Color::Red : palette.At(x, y);
            image.pixels.insert(image.pixels.end(), {pixel.R, pixel.G, pixel.B, 255});
        }
    }
    if (!engine::WritePng(image, path)) {
        throw IOException(path + " could not be written.");
    }
}

} // namespace sod
