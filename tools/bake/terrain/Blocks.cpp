// The sheets of every tile type that takes its frame from its neighbours.
#include "bake/kit/Chance.h"
#include "bake/kit/Family.h"
#include "bake/kit/IdNames.h"
#include "bake/terrain/BlockCell.h"
#include "bake/terrain/Facets.h"
#include "bake/terrain/Lumps.h"
#include "content/ids/AllTiles.h"

namespace sod::bake {
namespace {

constexpr int kPitch = kCell + 1;
/// The rows of the plain frames, which is also how far apart animation frames and the fourth variant lie.
constexpr int kPlainRows = 5;
constexpr int kFirstSlopeColumn = 18;
/// Below all frames lies the face of rock, from which the game takes what is joined on all sides.
constexpr int kFacetRow = 22;
constexpr int kSlopeColumns = 8;

std::vector<SheetCell> CellsOf(const ArtBook& art, const Look& look) {
    std::vector<SheetCell> cells = SheetCells(art, "plainFrames");
    const auto append = [&cells](const std::vector<SheetCell>& more) {
        cells.insert(cells.end(), more.begin(), more.end());
    };
    if (look.entry->Has("large")) {
        for (const SheetCell& cell : SheetCells(art, "plainFrames")) {
            if (cell.variant == 2) {
                cells.push_back({cell.around, 3, {cell.place.x, cell.place.y + kPlainRows}});
            }
        }
    } else if (look.entry->Has("ways")) {
        append(SheetCells(art, "eightWayFrames"));
    } else if (look.FrameCount() == 1 && look.edge != Edge::Strand) {
        append(SheetCells(art, "blendFrames"));
    }
    if (look.IsTurf()) {
        append(SheetCells(art, "turfFrames"));
    }
    return cells;
}

/// Whether the slope frame at this column and row keeps the pixel. The rest of those frames are whole blocks.
bool SlopeKeeps(Spot slopeCell, int x, int y) {
    const bool isSlope = slopeCell.x < 6 && (slopeCell.y < 2 || (slopeCell.y < 4 && slopeCell.x >= 2));
    const int across = slopeCell.x % 2 == 1 ? x : kCell - 1 - x;
    const int down = slopeCell.y % 2 == 0 ? y : kCell - 1 - y;
    return !isSlope || down >= across;
}

void DrawSlopeFrames(Canvas& sheet, const Look& look, int frame) {
    const Canvas filling = look.Filling(0, frame);
    for (int row = 0; row < kPlainRows; ++row) {
        for (int column = 0; column < kSlopeColumns; ++column) {
            const auto pixel = [&](int x, int y) {
                return SlopeKeeps({column, row}, x, y) ? filling.At(x, y) : kClear;
            };
            sheet.Paste(Painted(kCell, kCell, pixel), (kFirstSlopeColumn + column) * kPitch,
                        (frame * kPlainRows + row) * kPitch);
        }
    }
}

/// The game draws beams and columns a pixel longer, into the gap below the cell.
void RunIntoGap(Canvas& sheet, const Canvas& picture, Spot corner) {
    sheet.Paste(picture.Cropped(0, 0, kCell, 1), corner.x, corner.y + kCell);
}

Canvas DrawSheet(const ArtBook& art, const Look& look) {
    if (look.IsVein()) {
        const std::string shapes = "lump." + look.entry->Text("vein");
        return DrawLumps(art.PaintStrip(shapes, kLumpSize, {look.accent}), SeedOf(shapes));
    }
    const std::string partnerName = look.entry->Text("blend", "Dirt");
    const Entry* partnerEntry = art.Find("blocks", partnerName);
    if (partnerEntry == nullptr) {
        look.entry->Fail("there is no block '" + partnerName + "'");
    }
    const Look partner = MakeLook(art, *partnerEntry, partnerName, false);
    const std::vector<SheetCell> cells = CellsOf(art, look);
    const bool hasSlopes = look.entry->HasWord("slopes");
    Spot extent{hasSlopes ? kFirstSlopeColumn + kSlopeColumns : 0, look.FrameCount() * kPlainRows};
    for (const SheetCell& cell : cells) {
        extent = {std::max(extent.x, cell.place.x + 1), std::max(extent.y, cell.place.y + 1)};
    }
    if (look.facets.width() > 0) {
        extent.y = kFacetRow + kFacetCells;
    }
    Canvas sheet(extent.x * kPitch, extent.y * kPitch);
    for (int cell = 0; look.facets.width() > 0 && cell < kFacetCells * kFacetCells; ++cell) {
        const Spot place{cell % kFacetCells, cell / kFacetCells};
        sheet.Paste(look.facets.Cropped(place.x * kCell, place.y * kCell, kCell, kCell), place.x * kPitch,
                    (kFacetRow + place.y) * kPitch);
    }
    for (int frame = 0; frame < look.FrameCount(); ++frame) {
        for (const SheetCell& cell : cells) {
            const Canvas picture = DrawBlockCell(look, partner, cell, frame);
            const Spot corner{cell.place.x * kPitch, (cell.place.y + frame * kPlainRows) * kPitch};
            sheet.Paste(picture, corner.x, corner.y);
            if (Matches("post|column", look.entry->Word(0))) {
                RunIntoGap(sheet, picture, corner);
            }
        }
        if (hasSlopes) {
            DrawSlopeFrames(sheet, look, frame);
        }
    }
    return sheet;
}

/// The marble column is drawn two pixels taller, from rows that lie that much further apart.
Canvas WithTallRows(const Canvas& sheet) {
    constexpr int kTallPitch = kPitch + 2;
    return Painted(sheet.width(), kPlainRows * kTallPitch,
                   [&](int x, int y) { return sheet.At(x, y / kTallPitch * kPitch + y % kTallPitch % kCell); });
}

/// The accent's pixels in grey, for the game to tint and draw unlit.
Canvas GlowMask(const Canvas& sheet, const Ramp& accent) {
    constexpr Rgba kGlows[] = {kClear, Hex(0x606060), Hex(0x989898), Hex(0xd0d0d0), kWhite};
    return Painted(sheet.width(), sheet.height(), [&](int x, int y) {
        const auto shade = std::ranges::find(accent.shades, sheet.At(x, y));
        return shade == accent.shades.end() ? kClear
                                            : Mix(kGlows[shade - accent.shades.begin()], *shade, 50)
                                                  .WithAlpha(shade == accent.shades.begin() ? 0 : 200);
    });
}

void BakeBlocks(Tray& tray) {
    for (int type = 0; type < TileID::Count; ++type) {
        const Entry* entry = tray.art().Find("blocks", TileName(type));
        if (entry == nullptr) {
            continue;
        }
        const Look look = MakeLook(tray.art(), *entry, TileName(type), false);
        const Canvas sheet = DrawSheet(tray.art(), look);
        const std::string name = Numbered("Tiles_", type);
        tray.Add(name, type == TileID::MarbleColumn ? WithTallRows(sheet) : sheet);
        const bool accentStandsOut = look.IsTurf() || look.IsVein();
        tray.SetMainColor(name, accentStandsOut ? look.accent[kBase] : look.ramp[kBase]);
        if (entry->Has("glow")) {
            tray.Add(Numbered("Glow_", entry->Number("glow", 0)), GlowMask(sheet, look.accent));
        }
    }
}

const FamilyRegistration kBlocks{{.name = "blocks", .bake = BakeBlocks}};

} // namespace
} // namespace sod::bake
