/*
 * Turns a catalogue line into a `Look`: colours first, then the cell pictures painted with them,
 * then the larger faces, overlays and transparency. The order matters, because each step reads
 * what the earlier ones left in the ramps and fillings. Walls pass through an extra darkening
 * before anything is painted. `Filling` later picks and shifts one of the finished pictures for an
 * animation step, and `SheetCells` reads the separate list of where each frame stands on a sheet.
 */
#include "bake/terrain/Look.h"

#include "bake/kit/Chance.h"
#include "bake/kit/Leaves.h"
#include "bake/terrain/Facets.h"

namespace sod::bake {
namespace {

// A new `Edge` needs a line here too, or no catalogue can name it.
constexpr std::pair<std::string_view, Edge> kEdges[] = {
    {"rough", Edge::Rough},   {"soft", Edge::Soft},     {"puffy", Edge::Puffy},
    {"square", Edge::Square}, {"spiked", Edge::Spiked}, {"bare", Edge::Bare},
    {"strand", Edge::Strand}, {"fence", Edge::Fence},   {"drifted", Edge::Drifted},
};

/// Which quarter of a great stone each variant of the first large-frame scheme falls on.
constexpr int kQuarterOfVariant[] = {2, 0, 3, 1};

Edge EdgeOf(const ArtBook& art, const Entry& entry) {
    // The line's own edge comes first, then the one in its pattern's header.
    const std::string name = entry.Text("edge", art.SpriteOf(entry.Word(0)).header.Text("edge"));
    for (const auto& [known, edge] : kEdges) {
        if (known == name) {
            return edge;
        }
    }
    entry.Fail("there is no edge '" + name + "'");
}

Ramp RampAt(const ArtBook& art, const Entry& entry, int word, std::string_view name) {
    // A ramp may be left out, with a flag in its place. Then word 1 serves instead, so an accent
    // that is not given equals the main ramp. A flag that can stand where a ramp is expected must
    // be listed here, or it is read as a ramp.
    const bool given = word < entry.WordCount() && !Matches("bright|slopes|clumps|billows|veined", entry.Word(word));
    const std::string& text = entry.Word(given ? word : 1);
    // A dash borrows the ramp of the material called `name`. Without such a material the dash
    // itself is looked up.
    const Entry* material = text == "-" ? art.Find("materials", name) : nullptr;
    return material != nullptr ? art.RampOf(material->Word(0), *material) : art.RampOf(text, entry);
}

int Luminance(Rgba color) {
    return (color.r * 30 + color.g * 59 + color.b * 11) / 100;
}

/// How bright a wall is drawn. What grows or lies in the wild is so dark that the palest still lies behind the darkest
/// floor. What people put up at home lights the room, each kind by its own colour, and stays behind what stands there.
int WallLevel(const Entry& entry, int level) {
    // An explicit `light` overrides both formulas. For a level of 120 they give 52 with a motif
    // and 90 without.
    return entry.Number("light", entry.Has("motif") ? 32 + level / 6 : 42 + level * 2 / 5);
}

Rgba Scaled(Rgba color, int percent) {
    const auto channel = [percent](int value) {
        return static_cast<std::uint8_t>(std::min(value * percent / 100, 255));
    };
    return {channel(color.r), channel(color.g), channel(color.b), color.a};
}

/// The shades of rock in the wild lie far apart, so that its shapes still show by a torch some way off.
Ramp Carved(Rgba base) {
    // Darkest first, in the order of the ramp's indices, with the base unchanged in the middle.
    return {{Scaled(base, 44), Scaled(base, 68), base, Scaled(base, 138), Scaled(base, 180)}};
}

/// A wall is greyer than a block of the same material, and one that people build is flatter too.
Ramp Recessed(const Ramp& ramp, const Entry& entry) {
    const bool isWild = entry.Has("motif");
    Ramp recessed = ramp.Flattened(isWild ? 30 : 20);
    const int level = Luminance(recessed[kBase]);
    // A wall is only ever darkened: at level 60 without a motif the formula gives 66, and 60
    // stays.
    const int wanted = std::min(level, WallLevel(entry, level));
    for (Rgba& shade : recessed.shades) {
        const auto grey = static_cast<std::uint8_t>(Luminance(shade));
        // Rock that lies further back leans to plum, which a torch does not turn green.
        const Rgba distant = isWild ? Rgba{static_cast<std::uint8_t>(grey), static_cast<std::uint8_t>(grey * 92 / 100),
                                           static_cast<std::uint8_t>(std::min(grey * 122 / 100, 255)), shade.a}
                                    : Rgba{grey, grey, grey, shade.a};
        // The second mix darkens all shades by one share. From level 120 to a wanted 52 it is 100
        // - 43 = 57 percent black.
        shade = Mix(Mix(shade, distant, isWild ? 34 : 18), kBlack.WithAlpha(shade.a), 100 - 100 * wanted / level);
    }
    // In the wild only the base outlives the loop, and the other four shades are derived from it
    // afresh.
    return isWild ? Carved(recessed[kBase]) : recessed.Tinted(kInk, 10);
}

} // namespace

Canvas Look::Filling(int variant, int frame) const {
    const std::string flow = entry->Text("flow");
    if (flow == "vanish" && frame > 0) {
        return Canvas(kCell, kCell);
    }
    if (entry->Number("large", 0) == 1) {
        // The table has four entries, so `variant` must be 0 to 3 here. It is looked up before the
        // animation adds its frame.
        variant = kQuarterOfVariant[variant];
    }
    if (flow == "variants") {
        variant += frame;
    } else if (flow == "turn") {
        variant = frame;
    }
    const bool hasEnd = edge == Edge::Strand || edge == Edge::Fence;
    // Strands and fences keep their last picture for `End`, so it is left out of the cycle. With
    // five fillings, variant 6 becomes 6 % 4 = 2. Such a look needs at least two fillings.
    const Canvas& still = fillings[static_cast<std::size_t>(variant) % (fillings.size() - (hasEnd ? 1 : 0))];
    const Spot drift{flow == "across" ? frame : 0, flow == "down" ? frame : 0};
    // Reading from `x - drift.x` moves the picture right by a pixel a frame: at frame 3, pixel 1
    // comes from -2, which wraps to 6.
    return Painted(kCell, kCell, [&](int x, int y) { return still.Wrapped(x - drift.x, y - drift.y); });
}

Look MakeLook(const ArtBook& art, const Entry& entry, std::string_view name, bool recessed) {
    if (!art.HasSprite(entry.Word(0))) {
        entry.Fail("there is no pattern '" + entry.Word(0) + "'");
    }
    Look look{.entry = &entry,
              .ramp = RampAt(art, entry, 1, name).Tinted(kInk, entry.Number("dim", 0)),
              .accent = RampAt(art, entry, 2, name),
              .edge = EdgeOf(art, entry),
              .alphaPercent = entry.Number("alpha", 100)};
    for (int shade = kShadow; shade <= kLight; ++shade) {
        Rgba& color = look.ramp.shades[static_cast<std::size_t>(shade)];
        // Each of the three middle shades takes on the accent shade one step darker. Outline and
        // glint stay as they are.
        color = Mix(color, look.accent[shade - 1], entry.Number("stain", 0));
    }
    if (recessed && !entry.HasWord("bright")) {
        look.ramp = Recessed(look.ramp, entry);
        const int shadow = entry.Has("motif") ? 55 : 40;
        // The last tint uses the ramp that was just recessed, so this must come after it.
        look.accent = look.accent.Flattened(15).Tinted(kInk, shadow).Tinted(look.ramp[kBase], 20);
    }
    look.fillings = art.PaintStrip(entry.Word(0), kCell, {look.ramp, look.accent});
    // Copied before the overlay and the thinning, so the grounds keep neither.
    look.grounds = look.fillings;
    if (entry.Has("facets")) {
        // The same number means the chunks' width for facets but the spacing for veins. The cases
        // below replace this picture if they apply as well, and the last one wins.
        look.facets = (entry.HasWord("veined") ? DrawVeins : DrawFacets)(look.ramp, entry.Number("facets", 0),
                                                                         SeedOf(entry.Word(0)));
    }
    if (entry.HasWord("clumps")) {
        look.facets = DrawLeafBed(look.ramp, kFacetCells * kCell, SeedOf(entry.Word(0)));
    }
    if (entry.HasWord("billows")) {
        look.facets = DrawBillows(look.ramp, SeedOf(entry.Word(0)));
    }
    if (entry.Has("shards")) {
        look.facets = DrawShards(look.ramp, entry.Number("shards", 0), SeedOf(entry.Word(0)));
    }
    if (entry.Has("motif")) {
        look.motif = art.PaintStrip(entry.Text("motif"), 3 * kCell, {look.ramp, look.accent}).front();
    }
    if (entry.Has("over")) {
        const std::vector<Canvas> overlays = art.PaintStrip(entry.Text("over"), kCell, {look.accent});
        for (std::size_t i = 0; i < look.fillings.size(); ++i) {
            // Fewer overlays than fillings are used in turn: two over five go 0, 1, 0, 1, 0.
            look.fillings[i].Draw(overlays[i % overlays.size()], 0, 0);
        }
    }
    const auto thin = [&look](Canvas& filling) {
        for (Rgba& pixel : filling.pixels()) {
            // Gleams and leading stay solid in glass.
            if (pixel != look.ramp[kGlint] && pixel != look.ramp[kOutline]) {
                pixel = pixel.WithAlpha(pixel.a * look.alphaPercent / 100);
            }
        }
    };
    std::ranges::for_each(look.fillings, thin);
    thin(look.facets);
    return look;
}

std::vector<SheetCell> SheetCells(const ArtBook& art, std::string_view catalogue) {
    std::vector<SheetCell> cells;
    for (const Entry& entry : art.Catalogue(catalogue)) {
        if (entry.name.size() != 9 || entry.name.find_first_not_of("JB./") != std::string::npos) {
            entry.Fail("expected four sides, a slash and four corners");
        }
        const int motifCellNumber = entry.Number("motifCell", -1);
        // The number counts along rows of three: 5 is column 2, row 1.
        const std::optional<Spot> motifCell =
            motifCellNumber < 0 ? std::nullopt : std::optional<Spot>({motifCellNumber % 3, motifCellNumber / 3});
        for (int variant = 0; variant < entry.WordCount(); ++variant) {
            const std::string& place = entry.Word(variant);
            const std::size_t comma = place.find(',');
            // The name `JJ.B/J..J` splits into sides `JJ.B` and corners `J..J`. Each word of the
            // line adds one cell, and its position is the variant.
            cells.push_back({{entry.name.substr(0, 4), entry.name.substr(5)},
                             variant,
                             {entry.ToNumber(place.substr(0, comma)), entry.ToNumber(place.substr(comma + 1))},
                             motifCell});
        }
    }
    return cells;
}

} // namespace sod::bake
