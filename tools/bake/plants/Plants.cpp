// What grows or lies about by itself: grasses, flowers, herbs, saplings, coral, dripstones and rubble.
#include "bake/kit/Family.h"
#include "bake/kit/IdNames.h"
#include "bake/plants/Motifs.h"
#include "content/ids/AllTiles.h"

namespace sod::bake {
namespace {

// The side of a tile cell in pixels, and the default for the width and height of a picture.
constexpr int kCell = 8;

// There is at least one part, even for an empty text, so callers may take the first without
// asking. Separators side by side give empty parts.
std::vector<std::string> Split(const std::string& text, char separator) {
    std::vector<std::string> parts(1);
    for (const char letter : text) {
        if (letter == separator) {
            parts.emplace_back();
        } else {
            parts.back() += letter;
        }
    }
    return parts;
}

Spot FrameOf(const Entry& line) {
    return {line.Number("w", kCell), line.Number("h", kCell)};
}

/// `fields` are the motif, its ramp and perhaps its accents. `index` counts the repeats, `row` the line's rows.
Canvas DrawPicture(const ArtBook& art, const Entry& line, const std::vector<std::string>& fields, int index, int row,
                   Dice& dice) {
    if (fields.size() < 2) {
        line.Fail("'" + fields.front() + "' needs a ramp");
    }
    const Spot frame = FrameOf(line);
    // Each picture gets dice of its own, seeded by one draw from the sheet's. However many rolls a
    // motif makes, the pictures after it keep their look.
    Seedbed bed{art, frame, art.RampOf(fields[1], line), std::nullopt, Dice(dice.NewSeed())};
    if (fields.size() > 2) {
        const std::vector<std::string> accents = Split(fields[2], ',');
        // The accents take turns over the repeats: with two of them, repeats 0, 1 and 2 get the
        // first, the second and the first again.
        bed.accent = art.RampOf(accents[static_cast<std::size_t>(index) % accents.size()], line);
    }
    // A motif wins over a sprite of the same name, since the art book is asked only when nothing
    // has grown.
    if (const std::optional<Canvas> grown = GrowMotif(fields[0], bed)) {
        return *grown;
    }
    if (!art.HasSprite(fields[0])) {
        line.Fail("there is no motif '" + fields[0] + "'");
    }
    const int width = art.SpriteOf(fields[0]).header.Number("width", kCell);
    const std::vector<Canvas> variants = art.PaintStrip(fields[0], width, {bed.ramp, bed.accent.value_or(bed.ramp)});
    const bool rowsDiffer = !line.HasWord("cut");
    // Each row starts one variant further on, so with 3 variants row 0 shows 0, 1, 2 and row 1
    // shows 1, 2, 0. On a cut line the rows repeat the same variants.
    const Canvas& sprite = variants[static_cast<std::size_t>(index + (rowsDiffer ? row : 0)) % variants.size()];
    // The sprite is centred across but keeps its bottom edge, so what stands on the ground still
    // does after cropping.
    return sprite.Cropped((width - frame.x) / 2, sprite.height() - frame.y, frame.x, frame.y);
}

/// Opens a one-pixel gap after every cell. A last odd row, which sinks into the ground, stays with the cell above it.
Canvas SpreadOverCells(const Canvas& picture) {
    const int columns = picture.width() / kCell;
    const int rows = picture.height() / kCell;
    // A picture of 16 by 18 has 2 columns and 2 rows and becomes 17 by 19. Its last row is 10
    // pixels high and starts at 9.
    Canvas spread(columns * (kCell + 1) - 1, picture.height() + rows - 1);
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            const int height = row == rows - 1 ? picture.height() - row * kCell : kCell;
            spread.Paste(picture.Cropped(column * kCell, row * kCell, kCell, height), column * (kCell + 1),
                         row * (kCell + 1));
        }
    }
    return spread;
}

Canvas Placed(const Canvas& upright, const Entry& line) {
    const Spot frame = FrameOf(line);
    // Two quarter turns are done as a flip, which keeps the left side on the left.
    const Canvas turned = line.Number("turn", 0) == 2 ? upright.FlippedDown() : upright.Turned(line.Number("turn", 0));
    // A quarter turn swaps width and height, so the picture is brought back to the line's frame.
    // Pictures on one line thus stay equal in size, which DrawSheet relies on.
    const Canvas framed =
        turned.Cropped((turned.width() - frame.x) / 2, (turned.height() - frame.y) / 2, frame.x, frame.y);
    return line.HasWord("cut") ? SpreadOverCells(framed) : framed;
}

std::vector<Canvas> DrawRow(const ArtBook& art, const Entry& line, const std::vector<std::string>& words, int row,
                            Dice& dice) {
    std::vector<Canvas> pictures;
    for (const std::string& word : words) {
        // This word is a flag for the whole line and shares the list with the pictures.
        if (word == "cut") {
            continue;
        }
        const std::vector<std::string> repeated = Split(word, '*');
        // The text after the star is the number of repeats, and a word without one gives a single
        // picture. The index starts at 0 again for the next word.
        const int count = repeated.size() > 1 ? line.ToNumber(repeated[1]) : 1;
        for (int index = 0; index < count; ++index) {
            pictures.push_back(Placed(DrawPicture(art, line, Split(repeated[0], ':'), index, row, dice), line));
        }
    }
    return pictures;
}

/// Empty when no line names the tile type.
Canvas DrawSheet(const ArtBook& art, std::string_view tileName) {
    Canvas sheet;
    // Seeding by name makes the sheet the same on every call and independent of the other tile
    // types.
    Dice dice(SeedOf(tileName));
    const std::vector<std::string>* words = nullptr;
    for (const Entry& line : art.Catalogue("plants")) {
        if (!Matches(line.name, tileName)) {
            continue;
        }
        // A line with "again" reuses the words of the last matching line that had its own. Its
        // size, turn, rows and "cut" are still read from the line itself.
        words = line.HasWord("again") && words != nullptr ? words : &line.words;
        for (int row = 0; row < line.Number("rows", 1); ++row) {
            const std::vector<Canvas> pictures = DrawRow(art, line, *words, row, dice);
            if (pictures.empty()) {
                line.Fail("the line has no pictures");
            }
            const Spot pitch{pictures.front().width() + 1, pictures.front().height() + 1};
            const int top = sheet.height();
            // Cropping to a larger size extends the sheet downwards and, if needed, to the right.
            // Three pictures of 8 by 8 take 27 by 9, gaps included.
            sheet = sheet.Cropped(0, 0, std::max(sheet.width(), pitch.x * static_cast<int>(pictures.size())),
                                  top + pitch.y);
            for (std::size_t i = 0; i < pictures.size(); ++i) {
                sheet.Paste(pictures[i], static_cast<int>(i) * pitch.x, top);
            }
        }
    }
    return sheet;
}

void BakePlants(Tray& tray) {
    for (int type = 0; type < TileID::Count; ++type) {
        if (const Canvas sheet = DrawSheet(tray.art(), TileName(type)); sheet.width() > 0) {
            tray.Add(Numbered("Tiles_", type), sheet);
        }
    }
    // The glow is made from the sheet in the tray, so the loop above has to run first.
    const auto addGlow = [&tray](const char* mask, int type, int strength) {
        tray.AddTexels(mask, tray.images().at(Numbered("Tiles_", type)).pixels->Tinted(kWhite, 40).Faded(strength));
    };
    addGlow("Glow_127", TileID::LongMoss, 70);
    addGlow("Glow_329", TileID::GlowTulip, 60);

    // Only the heads of sunflowers shine: 13 rows, and the gap between their two cells.
    constexpr int kHeadRows = 14;
    // The same name gives the same dice, so this matches the sheet added above pixel for pixel.
    const Canvas sunflowers = DrawSheet(tray.art(), TileName(TileID::Sunflower));
    // The canvas keeps the full size of the sheet, so that the glow has the same coordinates as
    // the tiles under it.
    Canvas heads(sunflowers.width(), sunflowers.height());
    heads.Paste(sunflowers.Cropped(0, 0, sunflowers.width(), kHeadRows), 0, 0);
    tray.Add("Flame_14", heads.Faded(45));
}

const FamilyRegistration kPlants{{.name = "plants", .bake = BakePlants}};

} // namespace
} // namespace sod::bake
