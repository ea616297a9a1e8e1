// Wall sheets. A frame is twice the size of its cell, so that a wall can reach past its open sides.
#include "bake/kit/Chance.h"
#include "bake/kit/Family.h"
#include "bake/kit/IdNames.h"
#include "bake/terrain/Look.h"
#include "bake/terrain/WallFace.h"
#include "bake/terrain/WallMarks.h"
#include "content/ids/AllWalls.h"

namespace sod::bake {
namespace {

constexpr int kMargin = kCell / 2;
constexpr int kFrame = 2 * kCell;
constexpr int kPitch = kFrame + 2;
constexpr int kColumns = 13;
constexpr int kPlainRows = 5;
constexpr int kLargeRows = 7;

/// The natural, the crafted and the plain variety of a wall look the same.
std::string PlainName(std::string_view wallName) {
    std::string name(wallName);
    for (const std::string_view noise : {"Unsafe", "Echo", "Unused", "Wall"}) {
        if (const std::size_t found = name.find(noise); found != std::string::npos) {
            name.erase(found, noise.size());
        }
    }
    return name.empty() ? std::string(wallName) : name;
}

/// How far the wall reaches past an open side, outline included. It is least at the ends, since in an inner corner the
/// outline of one cell lies over the next.
int Overhang(const Look& look, int along, int variant) {
    constexpr std::string_view kRagged[] = {"22233322", "22333222", "22223322"};
    if (look.edge == Edge::Square || look.edge == Edge::Bare) {
        return 1;
    }
    return kRagged[variant % 3][static_cast<std::size_t>(Canvas::Wrap(along, kCell))] - '0';
}

/// (x, y) is measured from the cell's corner. Past a joined side the wall counts as going on.
bool IsWall(const Look& look, const SheetCell& cell, int x, int y) {
    const int beyond[] = {-y, -x, x - (kCell - 1), y - (kCell - 1)};
    int outside = 0;
    for (const Side side : {kUp, kLeft, kRight, kDown}) {
        if (cell.around.At(side) == '.' && beyond[side] > 0) {
            outside += beyond[side];
            if (beyond[side] > Overhang(look, side == kUp || side == kDown ? x : y, cell.variant + side)) {
                return false;
            }
        }
    }
    return outside <= 3;
}

/// The outline, and in the wild a rim within it that catches the light, so that it stands out from the depths behind.
std::optional<Rgba> EdgePixel(const Look& look, const SheetCell& cell, int x, int y) {
    const auto endsWithin = [&](int reach) {
        return !IsWall(look, cell, x - reach, y) || !IsWall(look, cell, x, y - reach)   ? kGlint
               : !IsWall(look, cell, x + reach, y) || !IsWall(look, cell, x, y + reach) ? kLight
                                                                                        : kOutline;
    };
    if (endsWithin(1) != kOutline) {
        return look.ramp[kOutline];
    }
    const Shade rim = look.entry->Has("motif") ? endsWithin(2) : kOutline;
    return rim == kOutline ? std::nullopt : std::optional(look.ramp[rim]);
}

bool IsNeighbours(const SheetCell& cell, int x, int y) {
    const Neighbourhood& around = cell.around;
    return (y < 0 && around.At(kUp) == 'J') || (x < 0 && around.At(kLeft) == 'J') ||
           (x >= kCell && around.At(kRight) == 'J') || (y >= kCell && around.At(kDown) == 'J');
}

/// The motif where the cell shows it: on itself, and over the neighbours that the game draws earlier.
Rgba MotifPixel(const Look& look, const SheetCell& cell, int x, int y) {
    if (!cell.motifCell || look.motif.width() == 0 || x >= kCell || y >= kCell) {
        return kClear;
    }
    // The shapes that do not go on into the next cell are left out now and then.
    const bool standsAlone = cell.motifCell->y != 1;
    return standsAlone && cell.variant == 2
               ? kClear
               : look.motif.Wrapped(cell.motifCell->x * kCell + x, cell.motifCell->y * kCell + y);
}

Canvas DrawWallFrame(const Look& look, const SheetCell& cell, int frame) {
    const Canvas filling = look.Filling(cell.variant, frame);
    if (look.edge == Edge::Fence) {
        return (cell.around.At(kUp) == '.' ? look.End() : filling).Cropped(-kMargin, -kMargin, kFrame, kFrame);
    }
    return Painted(kFrame, kFrame, [&](int frameX, int frameY) {
        const int x = frameX - kMargin;
        const int y = frameY - kMargin;
        if (const Rgba motif = MotifPixel(look, cell, x, y); motif.visible()) {
            return motif;
        }
        if (IsNeighbours(cell, x, y) || !IsWall(look, cell, x, y)) {
            return kClear;
        }
        return EdgePixel(look, cell, x, y).value_or(filling.Wrapped(x, y));
    });
}

Canvas DrawSheet(const Look& look, const std::vector<SheetCell>& cells) {
    const bool large = look.entry->Has("large");
    const int framesHeight = (large ? kLargeRows : kPlainRows * look.FrameCount()) * kPitch;
    // The game knows by its height that a sheet ends in a face.
    const bool hasFace = look.entry->Has("strewn") ||
                         Matches("boulders|clods|plates|folds|layers|fronds|burrows|ribcage|toadstools|clinker",
                                 look.entry->Text("motif"));
    Canvas sheet(kColumns * kPitch, framesHeight + (hasFace ? kWallFaceCells.y * kCell : 0));
    if (hasFace) {
        sheet.Paste(DrawWallFace(look, SeedOf(look.entry->name)), 0, framesHeight);
    }
    for (int frame = 0; frame < look.FrameCount(); ++frame) {
        for (const SheetCell& cell : cells) {
            if (large || cell.place.y < kPlainRows) {
                sheet.Paste(DrawWallFrame(look, cell, frame), cell.place.x * kPitch,
                            (cell.place.y + frame * kPlainRows) * kPitch);
            }
        }
    }
    return sheet;
}

void BakeWalls(Tray& tray) {
    const ArtBook& art = tray.art();
    const std::vector<SheetCell> cells = SheetCells(art, "wallFrames");
    tray.Add("Wall_0", Canvas(1, 1));
    tray.Add("Wall_Outline", DrawWallOverlays(art));
    for (int type = 1; type < WallID::Count; ++type) {
        const Look look = WallLook(art, type);
        tray.Add(Numbered("Wall_", type), DrawSheet(look, cells));
        tray.SetMainColor(Numbered("Wall_", type), look.ramp[kBase]);
    }
}

const FamilyRegistration kWalls{{.name = "walls", .bake = BakeWalls}};

} // namespace

Look WallLook(const ArtBook& art, int type, bool recessed) {
    const std::string plainName = PlainName(WallName(type));
    const Entry* entry = art.Find("walls", WallName(type));
    entry = entry != nullptr ? entry : art.Find("walls", plainName);
    entry = entry != nullptr ? entry : art.Find("blocks", plainName);
    if (entry == nullptr) {
        throw BakeError("assets/art/terrain/walls.art: nothing describes the wall '" + plainName + "'");
    }
    return MakeLook(art, *entry, plainName, recessed);
}

} // namespace sod::bake
