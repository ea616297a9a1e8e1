// The interface's panels, buttons, slots and sliders. Those that get stretched are plain along their middle lines.
#include "bake/kit/Family.h"

namespace sod::bake {
namespace {

// In art pixels.
constexpr int kPlateSize = 12;
constexpr int kWindowSize = 16;
constexpr int kSlotSize = 26;
constexpr Spot kBarSize{89, 8};

/// How many pixels (x, y) lies inside a box with rounded corners; negative outside.
int DepthIn(Spot size, int radius, int x, int y) {
    const int across = std::min(x, size.x - 1 - x);
    const int down = std::min(y, size.y - 1 - y);
    // Outside the corner squares the nearest straight edge decides. A radius of 0 brings every
    // pixel of the box here, which gives square corners.
    if (across >= radius || down >= radius) {
        return std::min(across, down);
    }
    // Twice the distance from the pixel's centre to the centre of the corner's circle, kept whole
    // by the doubling; hence the factor 4 below. At radius 3, pixel (0, 0) gives 25 + 25 = 50,
    // more than 36, and lies outside. Pixel (1, 0) gives 34 and has depth 0. Pixel (2, 2) reaches
    // depth 2, the same as the straight rule, so the rings join up.
    const int inX = 2 * (radius - across) - 1;
    const int inY = 2 * (radius - down) - 1;
    int depth = -1;
    while (depth + 1 < radius && inX * inX + inY * inY <= 4 * (radius - depth - 1) * (radius - depth - 1)) {
        ++depth;
    }
    return depth;
}

/// A ring's colour where it faces the light and where it faces away.
struct Ring {
    Rgba lit;
    // A ring given a single colour has it on both sides. This relies on `lit` being declared
    // first.
    Rgba shaded = lit;
};

/// Rings from the edge inward; the last one fills the middle.
Canvas Ringed(Spot size, int radius, const std::vector<Ring>& rings) {
    return Painted(size.x, size.y, [&](int x, int y) {
        const int depth = DepthIn(size, radius, x, y);
        if (depth < 0) {
            return kClear;
        }
        // Depths past the end use the last ring. The list must not be empty, since size() - 1
        // would then wrap round to a huge index.
        const Ring& ring = rings[std::min<std::size_t>(depth, rings.size() - 1)];
        // Splits the box by whether the top left or the bottom right edges are nearer. Ties, such
        // as the top right corner of a square, go to the shaded side.
        return std::min(x, y) < std::min(size.x - 1 - x, size.y - 1 - y) ? ring.lit : ring.shaded;
    });
}

Canvas Square(int size, int radius, const std::vector<Ring>& rings) {
    return Ringed({size, size}, radius, rings);
}

void AddPanels(Tray& tray) {
    const Ramp frame = tray.art().RampOf("frame");
    const Ramp cloth = tray.art().RampOf("cloth");
    const Ramp brass = tray.art().RampOf("brass");
    // White, for layouts and code to tint.
    tray.Add("UI/PanelBackground", Square(14, 4, {{kClear}, {kWhite}}));
    // The reverse of the background in the same size and radius, so that the two fit together when
    // laid over each other and can be tinted apart.
    tray.Add("UI/PanelBorder", Square(14, 4, {{kWhite}, {kClear}}));
    tray.Add("UI/Theme/Solid", Canvas(2, 2, kWhite));
    // Between slots. In an image of its own, it can be drawn beneath all of them at once. Where four of them meet,
    // round corners would leave a hole.
    tray.Add("UI/Theme/Ground", Square(kPlateSize, 0, {{frame[kOutline]}, {frame[kShadow]}}));

    tray.Add(
        "UI/Theme/Window",
        Square(
            kWindowSize, 5,
            {{frame[kOutline]}, {frame[kLight], frame[kShadow]}, {frame[kBase]}, {frame[kOutline]}, {cloth[kBase]}}));
    // Nothing shines through, since it lies over other texts.
    tray.Add("UI/Theme/Popup",
             Square(kPlateSize, 3, {{frame[kOutline]}, {frame[kBase], frame[kShadow]}, {cloth[kShadow]}}));
    // The game measures the first of these; the others are spare.
    tray.Add("HairStyleBack",
             Ringed({250, 60}, 3, {{frame[kOutline]}, {frame[kBase], frame[kShadow]}, {cloth[kShadow]}}));
    for (const char* spare : {"ClothesStyleBack", "Text_Back", "Chat_Back"}) {
        tray.Alias(spare, "HairStyleBack");
    }
    // The outline shade lies at the top left and the light one at the bottom right, the other way
    // round from the window's second ring, so the panel looks sunk in.
    tray.Add("UI/Theme/Inset", Square(kPlateSize, 3, {{cloth[kOutline], cloth[kLight]}, {cloth[kShadow]}}));
    // Neither dark trousers nor pale hair vanish in it.
    tray.Add("UI/Theme/Portrait", Square(kPlateSize, 3, {{cloth[kOutline], cloth[kLight]}, {Hex(0x7d93a3)}}));
    tray.Add("UI/Theme/Row",
             Square(kPlateSize, 3, {{cloth[kOutline]}, {cloth[kGlint], cloth[kBase]}, {cloth[kLight]}}));
    tray.Add("UI/Theme/RowSelected", Square(kPlateSize, 3, {{brass[kLight], brass[kBase]}, {cloth[kGlint]}}));
    tray.Add("UI/Theme/Focus", Square(kPlateSize, 3, {{brass[kGlint], brass[kLight]}, {kClear}}));
    for (const auto& [name, size] : {std::pair("BarFrame", Spot{100, 10}), {"LongBarFrame", Spot{200, 14}}}) {
        tray.Add(std::string("UI/Theme/") + name,
                 Ringed(size, 3, {{frame[kOutline]}, {frame[kLight], frame[kShadow]}, {kClear}}));
    }
}

void AddButtons(Tray& tray) {
    for (const Entry& entry : tray.art().Catalogue("buttons")) {
        const Ramp ramp = tray.art().RampOf(entry.Word(0), entry);
        const int size = entry.Number("size", kPlateSize);
        const int radius = entry.Number("radius", 3);
        // A joined button starts out filled with its outline shade, which then stands behind the
        // corners that rounding leaves clear.
        const auto plate = [&](const std::vector<Ring>& rings) {
            Canvas picture(size, size, entry.HasWord("joined") ? ramp[kOutline] : kClear);
            picture.Draw(Square(size, radius, rings), 0, 0);
            return picture;
        };
        // The edge is passed apart from the shades, so that hovering can light it in brass while
        // the face is tinted, faded or left alone.
        const auto raised = [&](const Ramp& shades, Rgba edge) {
            return plate({{edge}, {shades[kLight], shades[kShadow]}, {shades[kBase]}});
        };
        const auto sunken = [&](Rgba edge) { return plate({{edge}, {ramp[kOutline], ramp[kBase]}, {ramp[kShadow]}}); };
        const Ramp faded = ramp.Tinted(Hex(0x4a4248), 72);
        const Rgba lit = tray.art().RampOf("brass")[kGlint];
        const std::string name = "UI/Theme/" + entry.name;
        // Six states per entry. Only the plain hover also tints the face; the pressed and disabled
        // ones differ from their resting state in the edge alone. The disabled plate keeps the
        // unfaded outline.
        tray.Add(name, raised(ramp, ramp[kOutline]));
        tray.Add(name + "Hover", raised(ramp.Tinted(ramp[kGlint], 22), lit));
        tray.Add(name + "Pressed", sunken(ramp[kOutline]));
        tray.Add(name + "PressedHover", sunken(lit));
        tray.Add(name + "Disabled", raised(faded, ramp[kOutline]));
        tray.Add(name + "DisabledHover", raised(faded, lit));
    }
    // Both targets come from the loop above, so the catalogue needs an entry named "Round".
    tray.Alias("UI/VirtualControls/QuickActionBacking", "UI/Theme/Round");
    tray.Alias("UI/VirtualControls/Action_Backing", "UI/Theme/RoundPressed");
}

void AddSlots(Tray& tray) {
    const Ramp brass = tray.art().RampOf("brass");
    for (const Entry& entry : tray.art().Catalogue("slots")) {
        const Ramp ramp = tray.art().RampOf(entry.Word(0), entry);
        const Ramp rim = entry.Has("rim") ? tray.art().RampOf(entry.Text("rim"), entry) : ramp;
        // A hollow slot drops the well colour it is given, so its highlighted picture differs from
        // the resting one in the rim alone.
        const auto slot = [&](const Ramp& edge, Rgba well) {
            return Square(kSlotSize, 4,
                          {{edge[kOutline]}, {edge[kLight], edge[kBase]}, {entry.HasWord("hollow") ? kClear : well}});
        };
        tray.Add(entry.name, slot(rim, ramp[kBase]));
        tray.Add(entry.name + "H", slot(brass, Mix(ramp[kBase], ramp[kLight], 60)));
    }
    // Same size and radius as the slots and clear inside, so it can lie over any of them.
    tray.Add("UI/InventoryHighlight", Square(kSlotSize, 4, {{brass[kLight]}, {brass[kGlint]}, {kClear}}));
    tray.Alias("UI/Greyscale/ContextHighlight", "UI/InventoryHighlight");
}

void AddSliders(Tray& tray) {
    const Ramp frame = tray.art().RampOf("frame");
    const Ramp brass = tray.art().RampOf("brass");
    // The colour is painted only within the rounded shape, then the frame's two outer rings go on
    // top. Without the depth test it would show past the corners.
    const auto track = [&](auto colourAt) {
        Canvas bar = Painted(kBarSize.x, kBarSize.y,
                             [&](int x, int y) { return DepthIn(kBarSize, 3, x, y) >= 0 ? colourAt(x) : kClear; });
        bar.Draw(Ringed(kBarSize, 3, {{frame[kOutline]}, {frame[kShadow], frame[kLight]}, {kClear}}), 0, 0);
        return bar;
    };
    tray.Add("ColorBar", track([&](int) { return tray.art().RampOf("cloth")[kOutline]; }));
    // The frame hides two columns at each end, so the hues run over the 85 between: column 2 gives
    // 0 and column 86 gives 84 * 360 / 85 = 355. The clamp is for the hidden columns, which would
    // give -8 to 364.
    tray.Add("Hue", track([](int x) { return Hue(std::clamp((x - 2) * 360 / (kBarSize.x - 4), 0, 359)); }));
    tray.Add("UI/Slider_Highlight", Ringed(kBarSize, 3, {{kWhite}, {kClear}}));
    tray.Add("ColorSlider", Ringed({6, 12}, 2, {{brass[kOutline]}, {brass[kGlint], brass[kShadow]}, {brass[kLight]}}));
}

void BakeTheme(Tray& tray) {
    tray.AddNamedSprites();
    AddPanels(tray);
    AddButtons(tray);
    AddSlots(tray);
    AddSliders(tray);
    tray.Add("UI/VirtualControls/PickingRegion", Square(32, 0, {{kWhite}, {kWhite.WithAlpha(90)}}));
    // A radius of half the size turns the square into a circle, as every pixel then falls under
    // the corner rule of DepthIn.
    tray.Add("UI/VirtualControls/CircularPickingRegion", Square(32, 16, {{kWhite}, {kWhite.WithAlpha(90)}}));
}

const FamilyRegistration kTheme{{.name = "theme", .bake = BakeTheme}};

} // namespace
} // namespace sod::bake
