#include "bake/pages/BestiaryPictures.h"

#include "bake/kit/Chance.h"
#include "bake/pages/PictureFrames.h"

namespace sod::bake {
namespace {

constexpr int kTagColumns = 16;
constexpr int kTagRows = 5;
constexpr int kTagSize = 14;
constexpr int kIconSize = 12;
constexpr int kSlotSize = 36;
constexpr int kSkyWidth = 115;
constexpr int kSkyHeight = 65;

Canvas TagSheet(const ArtBook& art) {
    Canvas sheet(kTagColumns * kTagSize, kTagRows * kTagSize);
    int frame = 0;
    const auto add = [&](const Canvas& icon) {
        sheet.Draw(icon, frame % kTagColumns * kTagSize, frame / kTagColumns * kTagSize);
        frame++;
    };
    for (const Entry& entry : art.Catalogue("tags")) {
        add(Framed(PictureOf(art, entry), kTagSize));
    }
    // What has not been met yet.
    add(Framed(art.Paint("lock"), kTagSize).Faded(35));
    return sheet;
}

Canvas Disc(int size, const Ramp& ramp) {
    constexpr int kTop = 6;
    Canvas sky(kSkyWidth, kSkyHeight);
    const int left = kSkyWidth - size - 12;
    sky.Oval(left - 3, kTop - 3, size + 6, size + 6, ramp[kLight].WithAlpha(50));
    sky.Oval(left, kTop, size, size, ramp[kBase]);
    sky.Oval(left + 1, kTop + 1, size - 4, size - 4, ramp[kLight]);
    return sky;
}

Canvas WithCraters(Canvas moon, const Ramp& ramp) {
    for (const Spot crater : {Spot{92, 10}, {96, 16}, {89, 17}}) {
        moon.Oval(crater.x, crater.y, 3, 3, ramp[kBase]);
    }
    return moon;
}

Canvas EclipsedSun(const ArtBook& art) {
    Canvas sky = Disc(18, art.RampOf("orange"));
    sky.Oval(87, 8, 14, 14, art.RampOf("black")[kOutline]);
    return sky;
}

/// Streaks of whatever the wind or the rain brings.
Canvas Streaks(int count, Spot reach, Rgba color, std::uint32_t seed) {
    Canvas sky(kSkyWidth, kSkyHeight);
    Dice dice(seed);
    for (int i = 0; i < count; i++) {
        const Spot from{dice.Roll(0, kSkyWidth - 1), dice.Roll(0, kSkyHeight - 1)};
        sky.Line(from, {from.x + reach.x, from.y + reach.y}, color);
    }
    return sky;
}

Canvas FallingStar(const ArtBook& art) {
    Canvas sky(kSkyWidth, kSkyHeight);
    const Ramp fire = art.RampOf("orange");
    sky.Line({18, 22}, {44, 4}, fire[kBase].WithAlpha(150), 3);
    sky.Line({18, 22}, {34, 10}, fire[kLight], 2);
    sky.Oval(14, 19, 7, 7, art.RampOf("stone")[kShadow]);
    return sky;
}

void AddSkies(Tray& tray) {
    const ArtBook& art = tray.art();
    const Ramp bone = art.RampOf("bone");
    const Ramp pumpkin = art.RampOf("orange");
    const Ramp frost = art.RampOf("ice");
    tray.Add("MapBGOverlay1", Streaks(90, {9, 1}, art.RampOf("yellow")[kLight].WithAlpha(120), 11));
    tray.Add("MapBGOverlay2", Streaks(70, {-2, 5}, art.RampOf("blue")[kLight].WithAlpha(170), 12));
    tray.Add("MapBGOverlay3", Disc(16, art.RampOf("yellow")));
    tray.Add("MapBGOverlay4", WithCraters(Disc(16, bone), bone));
    tray.Add("MapBGOverlay5", EclipsedSun(art));
    tray.Add("MapBGOverlay6", Streaks(110, {2, 1}, frost[kGlint].WithAlpha(200), 13));
    tray.Add("MapBGOverlay7", FallingStar(art));
    tray.Add("MapBGOverlay8", WithCraters(Disc(18, pumpkin), pumpkin));
    tray.Add("MapBGOverlay9", WithCraters(Disc(18, frost), frost));
}

Canvas Frame(int width, int height, Rgba outer, Rgba inner) {
    Canvas frame(width, height);
    frame.Frame(0, 0, width, height, outer);
    frame.Frame(1, 1, width - 2, height - 2, inner);
    return frame;
}

void AddFrames(Tray& tray) {
    const Ramp wood = tray.art().RampOf("bark");
    const Ramp gold = tray.art().RampOf("gold");
    tray.Add("UI/Bestiary/Slot_Back", Canvas(kSlotSize, kSlotSize, wood[kOutline]));
    tray.Add("UI/Bestiary/Slot_Front", Frame(kSlotSize, kSlotSize, wood[kOutline], wood[kLight]));
    tray.Add("UI/Bestiary/Slot_Selection", Frame(kSlotSize, kSlotSize, gold[kBase], gold[kGlint]));
    tray.Add("UI/Bestiary/Slot_Overlay", Canvas(kSlotSize, kSlotSize, wood[kOutline].WithAlpha(90)));
    tray.Add("UI/Bestiary/Portrait_Front", Frame(97, 56, wood[kOutline], wood[kLight]));
    // White, for the game to colour.
    Canvas panel(16, 16);
    panel.Rect(1, 0, 14, 16, {255, 255, 255, 255});
    panel.Rect(0, 1, 16, 14, {255, 255, 255, 255});
    tray.Add("UI/Bestiary/Stat_Panel", panel);
}

/// The small buttons around a list: a lens, a cross and two arrows, and the frame that the pointer lights up.
void AddButtons(Tray& tray) {
    constexpr int kSize = 12;
    const Ramp bone = tray.art().RampOf("bone");
    const Canvas lit = Frame(kSize, kSize, tray.art().RampOf("gold")[kBase], kClear);
    tray.Add("UI/Bestiary/Button_Border", lit);
    tray.Add("UI/Bestiary/Button_Search_Border", lit);

    const Canvas plate = Frame(kSize, kSize, Hex(0x23'28'53), Hex(0x3f'52'97));
    Canvas lens = plate;
    lens.Line({6, 6}, {9, 9}, bone[kBase], 2);
    lens.Oval(2, 2, 6, 6, bone[kLight]);
    lens.Oval(3, 3, 4, 4, Hex(0x49'5e'ab));
    tray.Add("UI/Bestiary/Button_Search", lens);

    Canvas forward = plate;
    forward.Polygon({{4, 2}, {9, 6}, {4, 10}}, bone[kLight]);
    tray.Add("UI/Bestiary/Button_Forward", forward);
    Canvas back = plate;
    back.Polygon({{8, 2}, {3, 6}, {8, 10}}, bone[kLight]);
    tray.Add("UI/Bestiary/Button_Back", back);

    Canvas cross(8, 8);
    cross.Line({1, 1}, {6, 6}, bone[kLight], 2);
    cross.Line({6, 1}, {1, 6}, bone[kLight], 2);
    tray.Add("UI/SearchCancel", cross);
}

} // namespace

void BakeBestiaryPictures(Tray& tray) {
    const ArtBook& art = tray.art();
    tray.Add("UI/Bestiary/Icon_Tags_Shadow", TagSheet(art));
    for (const Entry& entry : art.Catalogue("book")) {
        tray.Add("UI/Bestiary/" + entry.name, Framed(PictureOf(art, entry), kIconSize));
    }
    tray.Add("UI/Bestiary/Icon_Locked", Framed(art.Paint("lock"), kIconSize).Scaled(2));
    tray.Add("UI/Bestiary/Icon_Rank_Light", Framed(art.Paint("rank"), kIconSize));
    tray.Add("UI/Bestiary/Icon_Rank_Dim", Framed(art.Paint("rank", {art.RampOf("black")}), kIconSize).Faded(60));
    AddSkies(tray);
    AddFrames(tray);
    AddButtons(tray);
}

} // namespace sod::bake
