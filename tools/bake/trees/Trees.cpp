// Trunks, crowns and branches of trees, palms, giant mushrooms and cacti.
#include "bake/kit/Family.h"
#include "bake/kit/IdNames.h"
#include "bake/trees/Crowns.h"
#include "content/ids/AllTiles.h"

namespace sod::bake {
namespace {

constexpr int kTrunkCell = 10;
// One more than the cell, which leaves an empty pixel between neighbours; the branch pitch does
// the same for branches 20 wide.
constexpr int kTrunkPitch = 11;
constexpr int kTrunkColumns = 8;
constexpr int kVariants = kCrownVariants;
constexpr int kBranchPitch = 21;
constexpr int kPalmStyle = 15;
constexpr int kOasisPalmStyle = 21;
constexpr int kAshStyle = 31;

/// What each cell of a trunk sheet shows, a line to every three rows. T trunk, 1-4 a mark on it, < > branch sockets,
/// ( ) root sockets, S sawn off, B broken off; l r a bare branch and L R a root, to the left and right of the trunk.
constexpr std::string_view kTrunkLayout[4][kTrunkColumns] = {
    {"T", "T1", "T", "l", "T<", "TS", "T<S", "T(S"},
    {"T4", "T3", "T2", "T>", "r", "T<>", "T>S", "T)S"},
    {"T)", "R", "L", "T(", "T()", "", "T<>S", "T()S"},
    {"TB", "T", "", "", "", "", "", ""},
};

/// What a cut or a break lays bare: the tree's own wood, paler than its bark.
Ramp HeartwoodOf(const Ramp& bark) {
    constexpr Rgba kCream{255, 236, 196, 255};
    return bark.Tinted(kCream, 40);
}

// Paints the letters of `parts` from left to right, each over the one before, so 'T' has to come
// first. An empty string gives an empty cell.
Canvas DrawTrunkCell(const ArtBook& art, std::string_view parts, int variant, std::string_view trunk,
                     const std::vector<Ramp>& ramps) {
    // The cut wood takes the place of the leaf ramp as second ramp, so the sawn and broken tops
    // are painted in bark and heartwood.
    const std::vector<Ramp> wood{ramps.front(), HeartwoodOf(ramps.front())};
    const auto piece = [&](std::string_view sprite, int index) {
        return art.PaintStrip(sprite, kTrunkCell, ramps).at(static_cast<std::size_t>(index));
    };
    Canvas cell(kTrunkCell, kTrunkCell);
    for (const char part : parts) {
        // Sprites with a side are drawn for the left only; the right one is the mirror image.
        const auto drawSided = [&](const Canvas& leftward, char leftLetter) {
            cell.Draw(part == leftLetter ? leftward : leftward.FlippedAcross(), 0, 0);
        };
        if (part == 'T') {
            cell.Draw(piece(trunk, variant), 0, 0);
        } else if (part == '<' || part == '>') {
            drawSided(piece("branchSocket", 0), '<');
        } else if (part == '(' || part == ')') {
            drawSided(piece("rootSocket", 0), '(');
        } else if (part == 'l' || part == 'r') {
            drawSided(piece("bareBranch", variant), 'l');
        } else if (part == 'L' || part == 'R') {
            drawSided(piece("root", variant), 'L');
        } else if (part == 'S') {
            cell.Paste(art.Paint("sawnTop", wood), 0, 0);
        } else if (part == 'B') {
            // Only the marks fall through to the last branch, and mark '2' appears in the first
            // variant alone. A new letter needs its own branch before this one, or it would be
            // used as an index into the marks.
            cell.Paste(art.PaintStrip("brokenTop", kTrunkCell, wood).at(static_cast<std::size_t>(variant)), 0, 0);
        } else if (part != '2' || variant == 0) {
            // '1' to '4' become 0 to 3. The mark sits one row higher in the first variant and one
            // lower in the third, so the variants do not look stamped.
            cell.Draw(piece("marks", part - '1'), 0, variant - 1);
        }
    }
    return cell;
}

/// `species` names the ramps of its bark and leaves, and may name the sprite of its trunk.
Canvas DrawTrunkSheet(const ArtBook& art, const Entry& species) {
    const std::string trunk = species.WordCount() > 2 ? species.Word(2) : "trunk";
    const std::vector<Ramp> ramps{art.RampOf(species.Word(0), species), art.RampOf(species.Word(1), species)};
    Canvas sheet(kTrunkColumns * kTrunkPitch, 4 * kVariants * kTrunkPitch);
    for (int row = 0; row < 4 * kVariants; ++row) {
        for (int column = 0; column < kTrunkColumns; ++column) {
            sheet.Paste(DrawTrunkCell(art, kTrunkLayout[row / kVariants][column], row % kVariants, trunk, ramps),
                        column * kTrunkPitch, row * kTrunkPitch);
        }
    }
    return sheet;
}

// Each line of "barks" becomes a block in the common sheet, side by side in catalogue order. Those
// after the first are also added as sheets of their own, and tile types listed in "trunks" get
// theirs as well.
void AddTrunks(Tray& tray) {
    const ArtBook& art = tray.art();
    const std::vector<Entry>& barks = art.Catalogue("barks");
    const int sheetWidth = kTrunkColumns * kTrunkPitch;
    Canvas common(sheetWidth * static_cast<int>(barks.size()), 4 * kVariants * kTrunkPitch);
    // Starts at -1 because the first bark goes into the common sheet only. The third line has
    // ground 1: it is pasted at 2 * 88 = 176 and added again as number 1.
    int ground = -1;
    for (const Entry& bark : barks) {
        const Canvas sheet = DrawTrunkSheet(art, bark);
        common.Paste(sheet, (ground + 1) * sheetWidth, 0);
        if (ground >= 0) {
            tray.Add(Numbered("Tiles_5_", ground), sheet);
        }
        ++ground;
    }
    tray.Add(Numbered("Tiles_", TileID::Trees), common);
    tray.SetMainColor(Numbered("Tiles_", TileID::Trees), art.RampOf("bark")[kLight]);
    for (int type = 0; type < TileID::Count; ++type) {
        if (const Entry* trunk = art.Find("trunks", TileName(type))) {
            tray.Add(Numbered("Tiles_", type), DrawTrunkSheet(art, *trunk));
        }
    }
}

/// Only the pixels of the ramp's bright shades: the embers of an ash tree, which the game draws unlit.
Canvas Embers(const Canvas& texels, const Ramp& fire) {
    return Painted(texels.width(), texels.height(), [&](int x, int y) {
        const Rgba color = texels.At(x, y);
        // Compares exact colours, so it finds shades that were painted straight from the ramp; a
        // pixel mixed with anything else is cleared.
        return color == fire[kBase] || color == fire[kLight] || color == fire[kGlint] ? color : kClear;
    });
}

// Makes two sheets for each crown. The tops stand in one row; the branch sheet has a row per frame
// with the left branch, the right branch, the narrow boughs and the wide ones.
void AddCrowns(Tray& tray) {
    const ArtBook& art = tray.art();
    for (const Entry& crown : art.Catalogue("crowns")) {
        const int frames = crown.Number("frames", kVariants);
        // The fallback of 40 for width and height must match the one in DrawCrown, or the crowns
        // would no longer fit their cells.
        const int pitch = crown.Number("width", 40) + 1;
        Canvas tops(frames * pitch, crown.Number("height", 40) + 1);
        Canvas branches(2 * kBranchPitch + kNarrowBoughs + 1 + kWideBoughs, frames * kBranchPitch);
        Dice dice(SeedOf(crown.name));
        for (int frame = 0; frame < frames; ++frame) {
            tops.Paste(DrawCrown(art, crown, frame), frame * pitch, 0);
            // A branch takes its frame from its own column, beside the trunk's.
            const int ofTrunkToTheRight = (frame + kVariants) % frames;
            const int ofTrunkToTheLeft = (frame + frames - kVariants) % frames;
            // A fresh seed for every branch, since DrawLeafyBranch gets its dice by value and does
            // not move these on.
            branches.Paste(DrawLeafyBranch(art, crown, ofTrunkToTheRight, Dice(dice.NewSeed())), 0,
                           frame * kBranchPitch);
            branches.Paste(DrawLeafyBranch(art, crown, ofTrunkToTheLeft, Dice(dice.NewSeed())).FlippedAcross(),
                           kBranchPitch, frame * kBranchPitch);
            int left = 2 * kBranchPitch;
            for (const int width : {kNarrowBoughs, kWideBoughs}) {
                branches.Paste(DrawBoughs(art, crown, frame, width), left, frame * kBranchPitch);
                left += width + 1;
            }
        }
        tray.Add("Tree_Tops_" + crown.name, tops);
        tray.Add("Tree_Branches_" + crown.name, branches);
    }
    // The glows are filtered from images already in the tray, so this has to follow the loop
    // above, which adds the tops and branches by style.
    const std::pair<const char*, std::string> ashGlows[] = {{"Glow_315", Numbered("Tiles_", TileID::TreeAsh)},
                                                            {"Glow_316", Numbered("Tree_Tops_", kAshStyle)},
                                                            {"Glow_317", Numbered("Tree_Branches_", kAshStyle)}};
    for (const auto& [glow, image] : ashGlows) {
        tray.AddTexels(glow, Embers(*tray.images().at(image).pixels, art.RampOf("fire")));
    }
}

/// A row of a palm sheet: three lengths of trunk, the foot, three crown cells left empty, three cut tops, the stump.
void DrawPalmRow(Canvas& sheet, int row, const ArtBook& art, const Ramp& bark) {
    // The index of the piece in the strip for each column; -1 leaves the cell empty. Columns 7 to
    // 10 repeat the four pieces and get a cut on top.
    constexpr int kPieceOfColumn[] = {0, 1, 2, 3, -1, -1, -1, 0, 1, 2, 3};
    constexpr int kFirstCutColumn = 7;
    const std::vector<Canvas> pieces = art.PaintStrip("palmTrunk", kTrunkCell, {bark});
    int column = 0;
    for (const int piece : kPieceOfColumn) {
        if (piece >= 0) {
            sheet.Paste(pieces[static_cast<std::size_t>(piece)], column * kTrunkPitch, row * kTrunkPitch);
        }
        if (column >= kFirstCutColumn) {
            // A dark line with a bright one below it, four pixels wide, reads as the cut face.
            // Both go over the piece, so it must be pasted first.
            sheet.Rect(column * kTrunkPitch + 3, row * kTrunkPitch, 4, 1, bark[kOutline]);
            sheet.Rect(column * kTrunkPitch + 3, row * kTrunkPitch + 1, 4, 1, bark[kGlint]);
        }
        ++column;
    }
}

void AddPalms(Tray& tray) {
    const ArtBook& art = tray.art();
    // All sheets have room for this many lines of "palms". The trunk sheet holds each row twice,
    // four rows apart, so a fifth line would overwrite the second copy of the first.
    constexpr int kSands = 4;
    constexpr Spot kBeachCrown{40, 40};
    constexpr Spot kOasisCrown{57, 49};
    Canvas trunks(11 * kTrunkPitch, 2 * kSands * kTrunkPitch);
    Canvas beachTops(kVariants * (kBeachCrown.x + 1), kSands * (kBeachCrown.y + 1));
    // Unlike the beach crowns, these rows follow each other without a spare pixel, which is why
    // the paste below uses the bare height.
    Canvas oasisTops(kVariants * (kOasisCrown.x + 1), kSands * kOasisCrown.y);
    Canvas fronds(kVariants * (kPalmFronds.x + 1), kSands * (kPalmFronds.y + 1));
    int sand = 0;
    for (const Entry& palm : art.Catalogue("palms")) {
        const Ramp bark = art.RampOf(palm.Word(0), palm);
        const Ramp leaves = art.RampOf(palm.Word(1), palm);
        DrawPalmRow(trunks, sand, art, bark);
        DrawPalmRow(trunks, sand + kSands, art, bark);
        for (int variant = 0; variant < kVariants; ++variant) {
            // Passed by value each time, so all three drawings start from the same rolls. The
            // fronds of the beach crown and the larger oasis crown therefore sway alike.
            const Dice dice(Scatter(sand, variant, 0));
            beachTops.Paste(DrawPalmCrown(kBeachCrown, bark, leaves, dice), variant * (kBeachCrown.x + 1),
                            sand * (kBeachCrown.y + 1));
            oasisTops.Paste(DrawPalmCrown(kOasisCrown, bark, leaves, dice), variant * (kOasisCrown.x + 1),
                            sand * kOasisCrown.y);
            fronds.Paste(DrawPalmFronds(leaves, dice), variant * (kPalmFronds.x + 1), sand * (kPalmFronds.y + 1));
        }
        ++sand;
    }
    tray.Add(Numbered("Tiles_", TileID::PalmTree), trunks);
    tray.Add(Numbered("Tree_Tops_", kPalmStyle), beachTops);
    tray.Add(Numbered("Tree_Tops_", kOasisPalmStyle), oasisTops);
    // Both palm styles share the same fronds, added once under each number.
    for (const int style : {kPalmStyle, kOasisPalmStyle}) {
        tray.Add(Numbered("Tree_Branches_", style), fronds);
    }
}

void AddGiantMushrooms(Tray& tray) {
    const ArtBook& art = tray.art();
    constexpr Spot kCapFrame{30, 21};
    constexpr std::string_view kCapRamps[kVariants] = {"shroom", "cyan", "amethyst"};
    const std::vector<Canvas> stalks = art.PaintStrip("shroomStalk", 8, {art.RampOf("stalk")});
    Canvas stems(3 * 9, kVariants * 9);
    Canvas caps(kVariants * (kCapFrame.x + 1), kCapFrame.y + 1);
    Dice dice(SeedOf("caps"));
    for (int variant = 0; variant < kVariants; ++variant) {
        // The three columns repeat the same stalk; only the rows differ.
        for (int column = 0; column < 3; ++column) {
            stems.Paste(stalks[static_cast<std::size_t>(variant)], column * 9, variant * 9);
        }
        // Cells are 31 apart, and the extra pixel per variant centres the narrower caps: the third
        // is 26 wide and starts at 64, two into its cell. Height 20 - variant at row `variant`
        // keeps the lower edges level.
        caps.Draw(DrawCap({kCapFrame.x - 2 * variant, 20 - variant}, art.RampOf(kCapRamps[variant]), dice),
                  variant * (kCapFrame.x + 2), variant);
    }
    tray.Add(Numbered("Tiles_", TileID::MushroomTrees), stems);
    tray.Add("Shroom_Tops", caps);
}

void AddCacti(Tray& tray) {
    // One sprite serves for all cacti and only the ramp changes, so the sheets keep the same
    // arrangement.
    const auto cactus = [&tray](std::string_view ramp) {
        return tray.art().Paint("cactus", {tray.art().RampOf(ramp)}).Cropped(0, 0, 63, 27);
    };
    tray.Add(Numbered("Tiles_", TileID::Cactus),
             Stacked({cactus("cactus"), cactus("blight"), cactus("fairy"), cactus("gore")}));
    tray.Add("Evil_Cactus", cactus("blight"));
    tray.Add("Good_Cactus", cactus("fairy"));
    tray.Add("Crimson_Cactus", cactus("gore"));
}

// AddTrunks has to run before AddCrowns, which reads the ash tree's trunk sheet back from the tray
// for its glow.
void BakeTrees(Tray& tray) {
    AddTrunks(tray);
    AddCrowns(tray);
    AddPalms(tray);
    AddGiantMushrooms(tray);
    AddCacti(tray);
}

// Nothing here calls BakeTrees by name; it is handed over through this object, and without it no
// tree would be baked.
const FamilyRegistration kTrees{{.name = "trees", .bake = BakeTrees}};

} // namespace
} // namespace sod::bake
