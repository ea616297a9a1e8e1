// What the interface puts on slots and over the world: marks, aids, banners and the emblems of events.
#include "bake/hud/Marks.h"

namespace sod::bake {
namespace {

constexpr Rgba kRim = Hex(0x241820);
constexpr Rgba kCream = Hex(0xfff3da);
constexpr Rgba kLit = Hex(0xffd466);
constexpr Rgba kCloth = Hex(0x3a2a2b);

/// With a pixel of room all round, and an outline in it.
Canvas Rimmed(const Canvas& picture) {
    Canvas rimmed(picture.width() + 2, picture.height() + 2);
    rimmed.Draw(picture, 1, 1);
    rimmed.Outline(kRim);
    return rimmed;
}

Canvas Disc(int size, Rgba fill, Rgba edge) {
    Canvas disc(size, size);
    disc.Oval(0, 0, size, size, edge);
    disc.Oval(1, 1, size - 2, size - 2, fill);
    return disc;
}

void BakeSlotMarks(Tray& tray) {
    const ArtBook& art = tray.art();
    const auto mark = [&](const char* name) { return Rimmed(art.Paint(std::string("mark.") + name)); };
    tray.Add("Extra_258", mark("skull"));
    tray.Add("OneDropLogo", mark("yoyo"));
    tray.Add("UI/ExtraIcons/EquipmentVisibility", mark("eye"));
    tray.Add("UI/ExtraIcons/MinecartSuper", mark("cart"));
    tray.Add("UI/PageIcons/Settings", mark("cog"));
    tray.Add("UI/PageIcons/SettingsSelected", mark("cog").Tinted(kLit, 60));
    tray.Add("UI/VirtualControls/Icon_Inventory_48", mark("satchel"));
    tray.Add("UI/VirtualControls/Icon_InventoryOpen_48", mark("satchel").Tinted(kLit, 40));

    Canvas forbidden = Disc(14, kClear, art.RampOf("red")[kBase]);
    forbidden.Line({3, 10}, {10, 3}, art.RampOf("red")[kBase], 2);
    tray.Add("CoolDown", Rimmed(forbidden));

    // Large, medium and small rubble.
    Canvas sizes(21, 7);
    for (int column = 0; column < 3; ++column) {
        const int side = 5 - column * 3 / 2;
        Canvas stone(side, side);
        stone.Oval(0, 0, side, side, art.RampOf("stone")[kBase]);
        stone.Oval(0, 0, side - 1, side - 1, art.RampOf("stone")[kGlint]);
        sizes.Draw(Rimmed(stone), 7 * column + (5 - side) / 2, 5 - side);
    }
    tray.Add("Extra_257", sizes);

    for (int radial = 0; radial < 3; ++radial) {
        tray.Add(Numbered("UI/HotbarRadial_", radial),
                 Rimmed(Disc(22, kCloth.WithAlpha(220), art.RampOf(radial == 1 ? "gold" : "wood")[kLight])));
    }
    Canvas quick(5, 7);
    quick.Polygon({{3, 0}, {5, 0}, {3, 3}, {5, 3}, {1, 7}, {2, 4}, {0, 4}}, kLit);
    tray.Add("UI/UI_quickicon1", Rimmed(quick));
}

/// Columns: a lodger who took the room, and one who was given it. Rows: townsfolk, and their smaller pets.
Canvas HouseBanners(const ArtBook& art) {
    constexpr int kWidth = 16;
    constexpr int kHeight = 20;
    Canvas sheet(2 * kWidth, 2 * kHeight);
    for (int frame = 0; frame < 4; ++frame) {
        const bool given = frame % 2 == 1;
        const int hem = frame < 2 ? 18 : 16;
        const Ramp cloth = art.RampOf(frame < 2 ? "teal" : "brown");
        Canvas banner(kWidth - 2, kHeight - 2);
        banner.Polygon({{0, 1}, {14, 1}, {14, hem - 3}, {7, hem}, {0, hem - 3}}, given ? kLit : cloth[kShadow]);
        banner.Polygon({{1, 1}, {13, 1}, {13, hem - 4}, {7, hem - 1}, {1, hem - 4}}, cloth[kBase]);
        banner.Rect(0, 0, 14, 1, art.RampOf("wood")[kLight]);
        sheet.Draw(Rimmed(banner), frame % 2 * kWidth, frame / 2 * kHeight);
    }
    return sheet;
}

/// Four corners that close in on the minions' target.
Canvas TargetMarker() {
    constexpr int kSize = 17;
    std::vector<Canvas> frames;
    for (const int inset : {0, 1, 2, 1}) {
        Canvas corner(kSize, kSize);
        corner.Rect(inset, inset, 4, 1, kLit);
        corner.Rect(inset, inset, 1, 4, kLit);
        Canvas frame(kSize, kSize + 1);
        for (int quarter = 0; quarter < 4; ++quarter) {
            frame.Draw(corner.Turned(quarter), 0, 0);
        }
        frames.push_back(frame);
    }
    return Stacked(frames);
}

void BakeGolfAids(Tray& tray) {
    Canvas trough(27, 7, kRim);
    trough.Rect(1, 1, 25, 5, kCloth);
    tray.Add("UI/GolfSwingBarPanel", trough);
    tray.Add("UI/GolfSwingBarFill", Painted(27, 7, [&](int x, int y) {
                 const char* strength = x < 12 ? "green" : x < 21 ? "yellow" : "red";
                 const bool inside = x >= 1 && x <= 25 && y >= 1 && y <= 5;
                 return inside ? tray.art().RampOf(strength)[y == 1 ? kLight : kBase] : kClear;
             }));

    // White, for the game to tint. Both sheets have two columns.
    Canvas arrows(18, 10);
    for (const int left : {0, 9}) {
        arrows.Rect(left + 3, 0, 3, 5, Hex(0xffffff));
        arrows.Polygon({{left, 5}, {left + 9, 5}, {left + 5, 10}, {left + 4, 10}}, Hex(0xffffff));
    }
    tray.Add("UI/GolfBall_Arrow", arrows);
    tray.Add("UI/GolfBall_Arrow_Shadow", arrows.Tinted(kRim, 100).Faded(40));
}

void BakeWorldMarks(Tray& tray) {
    tray.Add("UI/House_Banner", HouseBanners(tray.art()));
    tray.Add("Extra_199", TargetMarker());

    // A creature's speech, and a sign's lines of writing.
    Canvas bubble(13, 11);
    bubble.Oval(0, 0, 13, 9, kCream);
    bubble.Polygon({{2, 6}, {7, 8}, {1, 11}}, kCream);
    Canvas writing = bubble;
    writing.Rect(3, 3, 7, 1, kRim);
    writing.Rect(3, 5, 5, 1, kRim);
    tray.Add("Chat2", Rimmed(writing));
    for (const int x : {3, 6, 9}) {
        bubble.Set(x, 4, kRim);
    }
    tray.Add("Chat", Rimmed(bubble));
    tray.Add("UI/Hud/Chat", Rimmed(bubble));
}

void BakeEventEmblems(Tray& tray) {
    for (const auto& [extra, emblem] : {std::pair(7, "snowman"),
                                        {8, "fir"},
                                        {9, "banner"},
                                        {10, "saucer"},
                                        {11, "anchor"},
                                        {12, "pumpkin"},
                                        {79, "crystal"}}) {
        tray.Add(Numbered("Extra_", extra), Rimmed(tray.art().Paint(std::string("event.") + emblem)));
    }
}

} // namespace

void BakeMarks(Tray& tray) {
    BakeSlotMarks(tray);
    BakeWorldMarks(tray);
    BakeGolfAids(tray);
    BakeEventEmblems(tray);
}

} // namespace sod::bake
