#include "game/items/Placers.h"

#include "content/ids/AllItems.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/items/defaults/Catalogue.h"

namespace sod::Placers {
namespace {

struct Table {
    Array<List<int>, TileID::Room> byTile;
    Array<int, WallID::Room> byWall{};

    Table() {
        constexpr int kSeveral = -1;
        for (const Item& item : ItemDefaults::Catalogue::Get().All()) {
            if (item.createWall > 0) {
                byWall[item.createWall] = item.type;
            }
            if (item.createTile < 0) {
                continue;
            }
            List<int>& styles = byTile[item.createTile];
            styles.Resize(Max(styles.Count(), item.placeStyle + 1));
            int& placer = styles[item.placeStyle];
            placer = placer == ItemID::None ? item.type : kSeveral;
        }
        for (List<int>& styles : byTile) {
            std::ranges::replace(styles, kSeveral, ItemID::None);
        }
    }
};

const Table& Get() {
    static const Table table;
    return table;
}

} // namespace

std::span<const int> OfTile(int tile) {
    return Get().byTile[tile];
}

int OfStyle(int tile, int style) {
    const std::span<const int> styles = OfTile(tile);
    return style >= 0 && style < std::ssize(styles) ? styles[style] : ItemID::None;
}

int OfWall(int wall) {
    return Get().byWall[wall];
}

} // namespace sod::Placers
