#include "bake/map/MapArt.h"

namespace sod::bake {
namespace {

constexpr Rgba kRim = Hex(0x241820);

Canvas Outlined(const Canvas& picture) {
    Canvas icon(picture.width() + 2, picture.height() + 2);
    icon.Draw(picture, 1, 1);
    icon.Outline(kRim);
    return icon;
}

/// Rings that spread from a point.
Canvas Ping() {
    constexpr int kFrames = 5;
    constexpr int kSize = 17;
    std::vector<Canvas> frames;
    for (int frame = 0; frame < kFrames; ++frame) {
        Canvas rings(kSize, kSize);
        const int size = 5 + 3 * frame;
        const int corner = (kSize - size) / 2;
        const Rgba gold = Hex(0xffd84c).WithAlpha(255 - 40 * frame);
        rings.Oval(corner, corner, size, size, gold);
        rings.Oval(corner + 2, corner + 2, size - 4, size - 4, kClear);
        rings.Oval(6, 6, 5, 5, Hex(0xe84838));
        rings.Rect(7, 7, 1, 1, kWhite);
        frames.push_back(std::move(rings));
    }
    // The sheet leaves two texels between its cells.
    return Stacked(frames, 1);
}

Canvas Portal(const Ramp& ramp) {
    Canvas portal(13, 17);
    portal.Oval(0, 0, 13, 17, ramp[kShadow]);
    portal.Oval(1, 1, 11, 15, ramp[kBase]);
    portal.Oval(3, 4, 7, 9, ramp[kLight]);
    portal.Oval(5, 6, 3, 5, ramp[kGlint]);
    return Outlined(portal);
}

/// A cut stone that floats above its foot.
Canvas Pylon(const Ramp& ramp) {
    Canvas pylon(9, 14);
    pylon.Polygon({{4, 0}, {8, 4}, {8, 6}, {4, 10}, {0, 6}, {0, 4}}, ramp[kBase]);
    pylon.Polygon({{4, 0}, {4, 10}, {0, 6}, {0, 4}}, ramp[kLight]);
    pylon.Polygon({{4, 3}, {6, 5}, {4, 7}, {2, 5}}, ramp[kGlint]);
    pylon.Rect(2, 12, 5, 1, Hex(0xc8c8d8));
    pylon.Rect(1, 13, 7, 1, Hex(0x8c8ca0));
    return Outlined(pylon);
}

Canvas Pylons(const ArtBook& art) {
    const std::vector<Entry>& kinds = art.Catalogue("pylons");
    const Canvas first = Pylon(art.RampOf(kinds.front().Word(0)));
    const int step = first.width() + 1;
    Canvas sheet(step * static_cast<int>(kinds.size()), first.height());
    for (int i = 0; i < static_cast<int>(kinds.size()); ++i) {
        const Entry& kind = kinds[static_cast<std::size_t>(i)];
        sheet.Draw(Pylon(art.RampOf(kind.Word(0), kind)), i * step, 0);
    }
    return sheet;
}

/// A hill under a sky, eight pixels wide and nine apart. The second row goes on to the right of the first.
Canvas Choices(const ArtBook& art) {
    constexpr int kStep = 9;
    Canvas sheet(14 * kStep, 8);
    for (const Entry& entry : art.Catalogue("choices")) {
        const Ramp land = art.RampOf(entry.Word(0), entry);
        const Ramp air = art.RampOf(entry.Word(1), entry);
        Canvas view(8, 8, air[kLight]);
        view.Rect(0, 0, 8, 3, air[kBase]);
        view.Oval(-2, 4, 9, 9, land[kBase]);
        view.Oval(3, 5, 8, 8, land[kShadow]);
        sheet.Draw(view, entry.ToNumber(entry.name) * kStep, 0);
    }
    return sheet;
}

/// A parchment between two rollers, in texels. The map covers all but its edge.
Canvas Scroll(const ArtBook& art) {
    constexpr int kWidth = 928;
    constexpr int kHeight = 248;
    constexpr int kRoller = 26;
    constexpr int kMargin = 6;
    const Ramp paper = art.RampOf("bone");
    const Ramp wood = art.RampOf("mahogany");
    const Ramp knob = art.RampOf("gold");
    Canvas scroll(kWidth, kHeight);
    scroll.Rect(kMargin + kRoller, 0, kWidth - 2 * (kMargin + kRoller), kHeight, paper[kBase]);
    constexpr int kShades[] = {kOutline, kShadow, kBase,   kLight,  kLight,  kGlint,  kLight,
                               kBase,    kBase,   kShadow, kShadow, kShadow, kOutline};
    for (const int left : {kMargin, kWidth - kMargin - kRoller}) {
        for (int x = 0; x < kRoller; ++x) {
            const int shade = kShades[x / 2];
            scroll.Rect(left + x, 4, 1, kHeight - 8, wood[shade]);
            scroll.Rect(left + x, 10, 1, kHeight - 20, paper[shade]);
        }
        for (const int top : {0, kHeight - 4}) {
            scroll.Rect(left + 7, top, 12, 4, knob[kShadow]);
            scroll.Rect(left + 8, top, 8, 4, knob[kBase]);
            scroll.Rect(left + 9, top, 3, 4, knob[kGlint]);
        }
    }
    return scroll;
}

void BakeCamera(Tray& tray) {
    constexpr const char* kPictures[] = {"camera", "cog", "corners", "sides", "broom", "cross", "folder", "eye"};
    for (int i = 0; i < static_cast<int>(std::size(kPictures)); ++i) {
        tray.Add(Numbered("UI/Camera_", i), Outlined(tray.art().Paint(kPictures[i])));
    }
    tray.Add("UI/CaptureBiomes", Choices(tray.art()));
}

} // namespace

void BakeMapIcons(Tray& tray) {
    const ArtBook& art = tray.art();
    tray.AddTexels("Map", Scroll(art));
    tray.Add("MapDeath", Outlined(art.Paint("skull")));
    tray.Add("UI/MapPing", Ping());
    tray.Add("UI/SpawnPoint", Outlined(art.Paint("spawn")));
    tray.Add("UI/SpawnBed", Outlined(art.Paint("bed")));
    tray.Add("Extra_173", Portal(art.RampOf("amethyst")));
    tray.Add("Extra_175", Portal(art.RampOf("sapphire")));
    tray.Add("Extra_176", Outlined(art.Paint("ball")).Scaled(2));
    tray.Add("Extra_182", Pylons(art));
    // The later ones show the map put away, the earlier ones the map unrolled.
    const Canvas open = Outlined(art.Paint("scroll"));
    for (int i = 0; i < 8; ++i) {
        tray.Add(Numbered("Map_", i), i < 4 ? open : open.Turned(1));
    }
    BakeCamera(tray);
}

namespace {

const FamilyRegistration kMap{{.name = "map", .bake = [](Tray& tray) {
                                   BakeMapBackdrops(tray);
                                   BakeMinimapFrames(tray);
                                   BakeMapIcons(tray);
                               }}};

} // namespace
} // namespace sod::bake
