/*
 * Grows, checks and recolours the one-wide spikes that hang from a ceiling or stand on a floor.
 * Everything about a placed spike is read back from its frame: frame X gives the material band and
 * the variation, frame Y gives the shape and which cell of it this is. PlaceTight rolls the look,
 * PlaceUncheckedStalactite writes the cells in a pure material, and CheckTight then tests the
 * result and lets UpdateStalagtiteStyle shift it to the band of its block. The bands, the style
 * numbers and the block types are three separate scales, joined by kBandOfStyle and BandForBlock.
 */
#include "game/world/objects/Stalactites.h"

#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/state/GenRandom.h"
#include "game/state/NetMessage.h"
#include "game/world/objects/Footprint.h"

namespace sod::WorldGen {
namespace {

/// The materials, in the order of the sheet's bands. Each band has three variations.
enum class Band {
    // The order is part of the saved frame X, since FrameXOf multiplies the enumerator by the band
    // width. Moving an entry would change the material of spikes already in a world.
    Ice,
    Stone,
    Web,
    Hive,
    Pearlstone,
    Ebonstone,
    Crimstone,
    Sandstone,
    Granite,
    Marble,
    HallowedIce,
    CorruptIce,
    FleshIce
};

constexpr int kBandWidth = 54;

/// By style number. Webs and hives have none, since they are never recoloured.
constexpr Band kBandOfStyle[] = {Band::Stone,       Band::Pearlstone, Band::Ebonstone, Band::Crimstone,
                                 Band::Sandstone,   Band::Granite,    Band::Marble,    Band::Ice,
                                 Band::HallowedIce, Band::CorruptIce, Band::FleshIce};

// The frame Y of each shape's top cell.
constexpr int kLargeHanging = 0;
constexpr int kLargeStanding = 36;
constexpr int kSmallHanging = 72;
constexpr int kSmallStanding = 90;

// BandOf undoes this by whole division, so the variation part has to stay below kBandWidth. A
// frame X of 120, for example, reads as 120 / 54 = 2, which is Web.
int FrameXOf(Band band, int variation) {
    return static_cast<int>(band) * kBandWidth + variation * kFrameStep;
}

Band BandOf(Tile tile) {
    return static_cast<Band>(tile.frameX() / kBandWidth);
}

/// -1 for a band without one.
int StyleOf(std::optional<Band> band) {
    // An empty optional equals no band, so a block without a material also ends at -1, just as Web
    // and Hive do. Pearlstone is found at index 1 and gets style 1.
    const Band* found = std::ranges::find(kBandOfStyle, band);
    return found != std::end(kBandOfStyle) ? static_cast<int>(found - kBandOfStyle) : -1;
}

std::optional<Band> BandForBlock(int type) {
    switch (type) {
    case TileID::Stone:
        return Band::Stone;
    case TileID::Pearlstone:
    case TileID::HallowHardenedSand:
    case TileID::HallowSandstone:
        return Band::Pearlstone;
    case TileID::Ebonstone:
    case TileID::CorruptHardenedSand:
    case TileID::CorruptSandstone:
        return Band::Ebonstone;
    case TileID::Crimstone:
    case TileID::CrimsonHardenedSand:
    case TileID::CrimsonSandstone:
        return Band::Crimstone;
    case TileID::Sandstone:
    case TileID::HardenedSand:
        return Band::Sandstone;
    case TileID::Granite:
        return Band::Granite;
    case TileID::Marble:
        return Band::Marble;
    case TileID::SnowBlock:
    case TileID::IceBlock:
        return Band::Ice;
    case TileID::HallowedIce:
        return Band::HallowedIce;
    case TileID::CorruptIce:
        return Band::CorruptIce;
    case TileID::FleshIce:
        return Band::FleshIce;
    case TileID::Hive:
        return Band::Hive;
    default:
        // Moss of any kind counts as plain stone; other unlisted blocks carry no spike.
        return Main::tileMoss[type] ? std::optional(Band::Stone) : std::nullopt;
    }
}

/// New ones start in the pure material, and none grows on infected sand.
std::optional<Band> BandToPlaceOn(int type) {
    switch (type) {
    case TileID::Pearlstone:
    case TileID::Ebonstone:
    case TileID::Crimstone:
        return Band::Stone;
    case TileID::HallowedIce:
    case TileID::CorruptIce:
    case TileID::FleshIce:
        return Band::Ice;
    default:
        const std::optional<Band> band = BandForBlock(type);
        // The infected stones were handled above, so one of these three bands can come only from
        // infected sand or sandstone here, and that is refused.
        return band == Band::Pearlstone || band == Band::Ebonstone || band == Band::Crimstone ? std::nullopt : band;
    }
}

struct Spike {
    Footprint cells;
    /// The row of the block it grows from.
    int root;
};

// Works from either cell of a large spike. For the lower cell of a large standing one, the top is
// y - 1 and the root is y + 1; for a hanging one, the root is the row above its top.
Spike SpikeAt(int x, int y) {
    const int frameY = Main::tile(x, y).frameY();
    const bool small = frameY == kSmallHanging || frameY == kSmallStanding;
    const bool lowerCell = frameY == kLargeHanging + kFrameStep || frameY == kLargeStanding + kFrameStep;
    const bool hanging = frameY < kLargeStanding || frameY == kSmallHanging;
    const Footprint cells{TileID::Stalactite, x, lowerCell ? y - 1 : y, 1, small ? 1 : 2};
    return {cells, hanging ? cells.top - 1 : cells.Floor()};
}

} // namespace

void PlaceTight(int x, int y, bool spiders) {
    const Tile tile = Main::tile(x, y);
    if (tile.liquid() > 0 && tile.shimmer()) {
        return;
    }
    // Both rolls are made before the site is examined, so a failed attempt still uses up these
    // random numbers.
    const bool preferSmall = genRand().Next(2) == 0;
    const int variation = genRand().Next(3);
    PlaceUncheckedStalactite(x, y, preferSmall, variation, spiders);
    // The handle reads the live cell, so this sees what was just written. The check also gives a
    // new spike on infected stone or ice its proper colour.
    if (tile.type() == TileID::Stalactite) {
        CheckTight(x, y);
    }
}

void PlaceUncheckedStalactite(int x, int y, bool preferSmall, int variation, bool spiders) {
    // Hanging is tried first and wins where both would fit. Two free cells are required even if
    // the spike turns out small.
    const bool hanging = SolidTile(x, y - 1) && Footprint{.left = x, .top = y, .height = 2}.IsVacant();
    if (!hanging && (spiders || !SolidTile(x, y + 1) || !Footprint{.left = x, .top = y - 1, .height = 2}.IsVacant())) {
        return;
    }
    const std::optional<Band> band = spiders ? Band::Web : BandToPlaceOn(Main::tile(x, hanging ? y - 1 : y + 1).type());
    // Webs were already limited to ceilings above; ice is limited to them here.
    if (!band || (band == Band::Ice && !hanging)) {
        return;
    }
    const int frameX = FrameXOf(*band, Clamp(variation, 0, 2));
    // Hive spikes come in the small size whatever was asked, and webs in the large one.
    if (band == Band::Hive || (preferSmall && !spiders)) {
        Footprint{TileID::Stalactite, x, y, 1, 1, {frameX, hanging ? kSmallHanging : kSmallStanding}}.Write();
    } else {
        Footprint{TileID::Stalactite, x, hanging ? y : y - 1, 1, 2, {frameX, hanging ? kLargeHanging : kLargeStanding}}
            .Write();
    }
}

void CheckTight(int x, int y) {
    const Tile cell = Main::tile(x, y);
    if (!cell.IsLoaded()) {
        return;
    }
    const Spike spike = SpikeAt(x, y);
    const bool whole = spike.cells.All(
        [cell](Tile tile, int, int) { return tile.type() == cell.type() && tile.frameX() == cell.frameX(); });
    // The order matters: the last call may rewrite frames, so it runs after the spike is known to
    // be whole and rooted. Both cells must agree in type and frame X, or a half left over from a
    // large spike would pass.
    if (!whole || !SolidTile(x, spike.root) || !UpdateStalagtiteStyle(x, spike.cells.top)) {
        const Demolition demolition;
        spike.cells.Kill();
    }
}

bool UpdateStalagtiteStyle(int x, int y) {
    const Tile cell = Main::tile(x, y);
    // A client accepts the spike as it stands and leaves recolouring to the host. A web has no
    // block of its own to match.
    if (Main::NetClientOnly() || !cell.IsLoaded() || BandOf(cell) == Band::Web) {
        return true;
    }
    // Hive has no style number, so it is settled here; further down it would fail as an unknown
    // style.
    if (BandOf(cell) == Band::Hive) {
        return Main::tile(x, SpikeAt(x, y).root).type() == TileID::Hive;
    }
    bool unknownStyle = false;
    bool unfitBlock = false;
    int style = 0;
    int desiredStyle = 0;
    Footprint cells{.left = x};
    GetStalagtiteStyle(x, y, style, unknownStyle);
    // Also fills in the height and top of the footprint that is recoloured below.
    GetDesiredStalagtiteStyle(x, y, unfitBlock, desiredStyle, cells.height, cells.top);
    if (unknownStyle || unfitBlock) {
        return false;
    }
    if (style != desiredStyle) {
        // Only frame X changes, so size and direction survive, while the variation is rolled
        // afresh. Stone (style 0) on ebonstone wants style 2, band 5, so its frame X starts at 5 *
        // 54 = 270.
        const int frameX = FrameXOf(kBandOfStyle[desiredStyle], genRand().Next(3));
        cells.ForEach([frameX](Tile tile, int, int) { tile.frameX(frameX); });
        if (Main::NetHost()) {
            NetMessage::SendTileSquare(-1, x, cells.top, 1, 2);
        }
    }
    return true;
}

void GetStalagtiteStyle(int x, int y, int& style, bool& fail) {
    style = StyleOf(BandOf(Main::tile(x, y)));
    fail = style < 0;
}

void GetDesiredStalagtiteStyle(int x, int y, bool& fail, int& desiredStyle, int& height, int& top) {
    const Spike spike = SpikeAt(x, y);
    height = spike.cells.height;
    top = spike.cells.top;
    // A hive block has a band but no style, so it fails here too, and a stone spike left under one
    // is broken.
    desiredStyle = StyleOf(BandForBlock(Main::tile(x, spike.root).type()));
    fail = desiredStyle < 0;
}

} // namespace sod::WorldGen
