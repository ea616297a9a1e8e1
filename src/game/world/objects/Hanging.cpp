/*
 * Places and checks lanterns, banners, chandeliers and pigronatas, and converts the chandeliers of
 * old worlds. A placer turns a style number into a sheet frame and silently does nothing if the
 * spot is unfit. The matching check turns the frame back into the style to choose the drop, so
 * both must use the same layout constants. The checks do nothing while destroyObject is set.
 */
#include "game/world/objects/Hanging.h"

#include "content/ids/ItemID.h"
#include "content/ids/TileSets.h"
#include "game/entities/Item.h"
#include "game/state/GameRandom.h"
#include "game/state/TileSize.h"
#include "game/world/objects/Footprint.h"

namespace sod::WorldGen {
namespace {

// Banner styles run along the sheet: style 115 is column 4 of row 1, at frame (72, 54), and
// CheckBanner gets back 1 * 111 + 4.
constexpr int kBannersPerRow = 111;
// Chandelier styles run down the sheet: style 40 is row 3 of the second pair, at frame (108, 162),
// and CheckChand gets back 3 + 1 * 37.
constexpr int kChandeliersPerColumn = 37;
/// A chandelier's lit and unlit pictures lie side by side.
constexpr int kChandelierPairWidth = 108;
constexpr int kThreeCells = 3 * kFrameStep;

/// The tile types that old worlds used for the chandelier styles from 1 up. They have other meanings now.
constexpr int kLegacyChandelierTypes[] = {35, 36, 170, 171, 172};

/// 0 when the cell is no old chandelier.
int LegacyChandelierStyle(Tile tile) {
    // The style is the position in the list plus one, so type 170 gives 3. The cell must also be
    // active, since an empty one keeps its old type.
    const int* found = std::ranges::find(kLegacyChandelierTypes, tile.type());
    return found != std::end(kLegacyChandelierTypes) && tile.active()
               ? static_cast<int>(found - kLegacyChandelierTypes) + 1
               : 0;
}

bool IsPlatformOrPlanter(int type) {
    return TileID::Sets::Platforms[type] || type == TileID::PlanterBox;
}

bool HoldsBanner(int x, int y) {
    const Tile tile = Main::tile(x, y);
    const int type = tile.type();
    // Platforms and planters pass without this test. Other tiles need a flat underside, so a top
    // slope or half brick will do but a bottom slope will not.
    const bool wholeBottom = (Main::tileSolid[type] || tile.topSlope() || tile.halfBrick()) &&
                             !Main::tileSolidTop[type] && !TileID::Sets::NotReallySolid[type] && !tile.bottomSlope();
    return tile.nactive() && (IsPlatformOrPlanter(type) || wholeBottom);
}

/// Spawns a random total in stacks of random size, `spread` pixels further out than an ordinary drop.
void Scatter(Point cell, int item, int total, IntRange stacks, int spread) {
    // The last stack is cut to what is left: a total of 12 with rolls of 9 and 5 gives 9 and 3.
    // The lower bound of `stacks` must be above 0, or the loop might not end.
    while (total > 0) {
        const int stack = Min(Main::rand().Next(stacks), total);
        Item::NewItem({}, cell.X * kTileSize - spread, cell.Y * kTileSize - spread, 32 + 2 * spread, 32 + 2 * spread,
                      item, stack);
        total -= stack;
    }
}

void SpillPigronata(Point cell) {
    constexpr int kWide = 10;
    // Rolls 0 to 8. The two lowest fall through to the default and spill nothing, while 7 and 8
    // have one chance in nine each.
    switch (Main::rand().Next(9)) {
    case 2:
    case 3:
    case 4:
        Scatter(cell, ItemID::SilverCoin, Main::rand().Next(10, 31), {2, 10}, 0);
        break;
    case 5:
    case 6:
        Scatter(cell, ItemID::SilverCoin, Main::rand().Next(60, 80), {3, 15}, kWide);
        DropAt(cell, ItemID::FlaskofParty);
        break;
    case 7:
        Scatter(cell, ItemID::SilverCoin, Main::rand().Next(10, 31), {2, 8}, kWide);
        // Two separate rolls of one in eight, so there can be no bacon, one or two.
        for (int rasher = 0; rasher < 2; rasher++) {
            if (Main::rand().Next(8) == 0) {
                DropAt(cell, ItemID::Bacon);
            }
        }
        DropAt(cell, ItemID::GoldCoin);
        break;
    case 8:
        Scatter(cell, ItemID::SilverCoin, 100, {3, 15}, kWide);
        Scatter(cell, ItemID::PartyBullet, Main::rand().Next(30, 91), {7, 13}, kWide);
        DropAt(cell, ItemID::FlaskofParty);
        DropAt(cell, ItemID::GoldCoin);
        break;
    default:
        break;
    }
}

} // namespace

void Place1x2Top(int x, int y, int type, int style) {
    // The vacancy test covers the lower cell. The caller has to know that (x, y) itself is free,
    // because Write replaces it.
    if (IsCeiling(x, y - 1) && Footprint{.left = x, .top = y + 1}.IsVacant()) {
        Footprint{type, x, y, 1, 2, {0, style * 2 * kFrameStep}}.Write();
    }
}

void Check1x2Top(int x, int j, int type) {
    if (destroyObject) {
        return;
    }
    const Footprint lantern = Footprint::Around(x, j, type, 1, 2);
    // Frame X is not compared, so a lantern counts as whole whatever its column on the sheet.
    const bool whole = lantern.All([&](Tile tile, int, int row) {
        return tile.type() == type && tile.frameY() == lantern.frame.Y + row * kFrameStep;
    });
    const Tile above = Main::tile(x, lantern.top - 1);
    if (!whole || !((above.active() && IsPlatformOrPlanter(above.type())) || lantern.HangsFrom(IsCeiling))) {
        lantern.Break({x, lantern.top}, lantern.StyleRow());
    }
}

void PlaceBanner(int x, int y, int type, int style) {
    const Footprint banner{type, x, y,
                           1,    3, {style % kBannersPerRow * kFrameStep, style / kBannersPerRow * kThreeCells}};
    if (banner.HangsFrom(IsCeiling) && banner.IsVacant()) {
        banner.Write();
    }
}

void CheckBanner(int x, int y, int type) {
    const Footprint banner = Footprint::Around(x, y, type, 1, 3);
    if (!destroyObject && !(banner.IsWhole() && banner.HangsFrom(HoldsBanner))) {
        banner.Break({x, banner.top + 1}, banner.StyleRow() * kBannersPerRow + banner.StyleColumn());
    }
}

void PlaceChand(int x, int y, int type, int style) {
    const Point frame(style / kChandeliersPerColumn * kChandelierPairWidth,
                      style % kChandeliersPerColumn * kThreeCells);
    // `x` is the middle column, and the cell above it is the single anchor.
    const Footprint chandelier{type, x - 1, y, 3, 3, frame};
    if (chandelier.IsVacant() && IsCeiling(x, y - 1)) {
        chandelier.Write();
    }
}

void CheckChand(int x, int y, int type) {
    const Footprint object = Footprint::Around(x, y, type, type == TileID::Pigronata ? 4 : 3, 3);
    // The anchor is above the second column, which is the middle of a chandelier but left of the
    // middle of a pigronata, four cells wide.
    if (destroyObject || (object.IsWhole() && IsCeiling(object.left + 1, object.top - 1))) {
        return;
    }
    object.Break({x, y}, object.StyleRow() + object.frame.X / kChandelierPairWidth * kChandeliersPerColumn);
    if (type == TileID::Pigronata) {
        SpillPigronata({x, y});
    }
    // Break's Demolition has ended by now, so this framing lets the checks of neighbouring objects
    // run.
    object.ReframeAround();
}

void FixChands() {
    // Around may reach two cells to either side of the one visited, and the margin keeps those
    // inside the world.
    constexpr int kMargin = 5;
    for (int x = kMargin; x < Main::maxTilesX - kMargin; x++) {
        for (int y = kMargin; y < Main::maxTilesY - kMargin; y++) {
            FixChand(x, y);
        }
    }
}

void FixChand(int x, int y) {
    const int style = LegacyChandelierStyle(Main::tile(x, y));
    if (style == 0) {
        return;
    }
    const Footprint old = Footprint::Around(x, y, Main::tile(x, y).type(), 3, 3);
    // Converts the whole chandelier at its first cell. Its other cells then no longer have an old
    // type, so FixChands does not shift them again. Style 2 moves frame Y down by 108.
    old.ForEach([&](Tile tile, int, int) {
        if (old.Owns(tile)) {
            tile.type(TileID::Chandeliers);
            tile.OffsetFrameY(style * kThreeCells);
        }
    });
}

} // namespace sod::WorldGen
