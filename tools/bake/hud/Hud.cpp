// Life and mana in their three looks, the pictures of the touch buttons, the readouts and the boss bar.
#include "bake/hud/Marks.h"
#include "bake/kit/Family.h"

namespace sod::bake {
namespace {

// The outline of whatever passes through Icon.
constexpr Rgba kRim = Hex(0x241820);
constexpr Rgba kCream = Hex(0xfff3da);
constexpr Rgba kLit = Hex(0xffd466);
constexpr Rgba kDim = Hex(0xa89888);
constexpr Rgba kTrough = Hex(0x2e2028);
constexpr int kIconSize = 15;
constexpr int kReadoutIcons = 14;

/// In the middle of a square, with an outline.
Canvas Icon(const Canvas& picture, int size = kIconSize) {
    // The outline needs a clear pixel on each side, so a picture for the usual 15 may be at most
    // 13 across.
    Canvas icon(size, size);
    icon.Draw(picture, (size - picture.width()) / 2, (size - picture.height()) / 2);
    icon.Outline(kRim);
    return icon;
}

/// A dark rail that fills the box, with an outline around it; the box may overhang the canvas where the rail goes on.
Canvas Rail(Spot size, Spot corner, Spot box, const Ramp& wood) {
    // The order matters: the inner frame covers the edge of the trough, and the light line covers
    // the top of that frame. The outer frame lies one pixel outside the box, so a closed rail
    // needs a canvas two pixels larger than its box.
    Canvas rail(size.x, size.y);
    rail.Rect(corner.x, corner.y, box.x, box.y, kTrough);
    rail.Frame(corner.x - 1, corner.y - 1, box.x + 2, box.y + 2, wood[kOutline]);
    rail.Frame(corner.x, corner.y, box.x, box.y, wood[kBase]);
    rail.Line(corner, {corner.x + box.x - 1, corner.y}, wood[kLight]);
    return rail;
}

// Colour depends on the row alone, so every column is alike. At height 6 that is one light row,
// three of the base colour and two in shadow.
Canvas Fill(int width, int height, const Ramp& ramp) {
    return Painted(width, height, [&](int, int y) {
        return ramp[y == 0 ? kLight : y >= height - 2 ? kShadow : kBase];
    });
}

void BakeMeters(Tray& tray) {
    const ArtBook& art = tray.art();
    const Ramp wood = art.RampOf("wood");
    const std::string framed = "UI/PlayerResourceSets/FancyClassic/";
    for (const auto& [plain, fancy, picture] : {std::tuple("Heart", "Heart_Fill", art.Paint("heart")),
                                                {"Heart2", "Heart_Fill_B", art.Paint("heart", {art.RampOf("gold")})},
                                                {"Mana", "Star_Fill", art.Paint("star")}}) {
        // One picture serves both the plain look and the framed one.
        tray.Add(plain, picture);
        tray.Add(framed + fancy, picture);
    }

    // A side is left open by pushing the box past the canvas. The middle piece has its box from -1
    // to 18 on a canvas 10 wide, so neither upright edge shows, and copies of it join without a
    // seam. The right piece ends its box at 9, which puts the outer frame in the last column, 10.
    // The star pieces do the same from top to bottom.
    tray.Add(framed + "Heart_Left", Rail({12, 13}, {1, 1}, {20, 11}, wood));
    tray.Add(framed + "Heart_Middle", Rail({10, 13}, {-1, 1}, {20, 11}, wood));
    tray.Add(framed + "Heart_Right", Rail({11, 13}, {-1, 1}, {11, 11}, wood));
    tray.Add(framed + "Heart_Single_Fancy", Rail({9, 9}, {0, 0}, {9, 9}, wood));
    Canvas last(18, 15);
    last.Draw(Rail({11, 13}, {-1, 1}, {11, 11}, wood), 4, 2);
    tray.Add(framed + "Heart_Right_Fancy", last);
    tray.Add(framed + "Star_A", Rail({13, 11}, {1, 1}, {11, 20}, wood));
    tray.Add(framed + "Star_B", Rail({13, 9}, {1, -1}, {11, 20}, wood));
    tray.Add(framed + "Star_C", Rail({13, 11}, {1, -1}, {11, 11}, wood));
    tray.Add(framed + "Star_Single", Rail({13, 13}, {1, 1}, {11, 11}, wood));

    const std::string bars = "UI/PlayerResourceSets/HorizontalBars/";
    tray.Add(bars + "HP_Fill", Fill(4, 6, art.RampOf("red")));
    tray.Add(bars + "HP_Fill_Honey", Fill(4, 6, art.RampOf("gold")));
    tray.Add(bars + "MP_Fill", Fill(4, 6, art.RampOf("blue")));
    // One closed trough is drawn and then sliced. Its hollow is 6 rows high, as are the fills
    // above. The left slice takes the outline, the wood and one column of the hollow; the middle
    // takes four columns that are all alike, so it can be repeated.
    Canvas trough(12, 12);
    trough.Rect(1, 2, 10, 8, wood[kBase]);
    trough.Rect(2, 3, 8, 6, kTrough);
    trough.Outline(wood[kOutline]);
    tray.Add(bars + "Panel_Left", trough.Cropped(0, 0, 3, 12));
    for (const auto& [name, rise] : {std::pair("HP", 5), std::pair("MP", 3)}) {
        tray.Add(bars + name + "_Panel_Middle", trough.Cropped(4, 0, 4, 12));
        Canvas end(7, 12 + rise);
        // Only the wood and the outline of the right end are kept, behind five clear columns and
        // below `rise` clear rows: the HP piece is 17 high, the MP piece 15.
        end.Draw(trough.Cropped(10, 0, 2, 12), 5, rise);
        tray.Add(bars + name + "_Panel_Right", end);
    }

    for (const auto& [name, ramp] : {std::pair("Life", "red"), std::pair("Shield", "cyan")}) {
        tray.Add(std::string("UI/Hud/") + name + "Fill", Fill(6, 7, art.RampOf(ramp)));
        tray.Add(std::string("UI/Hud/") + name + "Cap", Canvas(2, 7, art.RampOf(ramp)[kGlint]));
    }
}

// One pixel thick: the clear oval has to replace the colour beneath it, not blend with it, to
// leave a hole.
Canvas Ring(int size, Rgba color) {
    Canvas ring(size, size);
    ring.Oval(0, 0, size, size, color);
    ring.Oval(1, 1, size - 2, size - 2, kClear);
    return ring;
}

/// A minus, a plus or a dot, five pixels across.
Canvas Mark(char sign) {
    Canvas mark(5, 5);
    if (sign == '.') {
        mark.Rect(1, 1, 3, 3, kLit);
        return mark;
    }
    mark.Rect(0, 2, 5, 1, kLit);
    // For a minus the height is 0, so only the level stroke remains.
    mark.Rect(2, 0, 1, sign == '+' ? 5 : 0, kLit);
    return mark;
}

// The handle goes first, so that the glass covers its upper end. The sign, 5 across at offset 2,
// sits in the middle of the 9 pixels of glass.
Canvas Lens(char sign) {
    Canvas lens(11, 11);
    lens.Line({7, 7}, {10, 10}, kDim, 2);
    lens.Oval(0, 0, 9, 9, kCream);
    lens.Oval(1, 1, 7, 7, kTrough);
    lens.Draw(Mark(sign), 2, 2);
    return Icon(lens);
}

// Four ticks of three pixels cross the ring at the middle of each side. The dot in the centre has
// no width unless `locked` is set.
Canvas Reticle(Rgba color, bool locked) {
    Canvas reticle(13, 13);
    reticle.Draw(Ring(11, color), 1, 1);
    for (const int edge : {0, 10}) {
        reticle.Rect(6, edge, 1, 3, color);
        reticle.Rect(edge, 6, 3, 1, color);
    }
    reticle.Rect(5, 5, locked ? 3 : 0, 3, color);
    return Icon(reticle);
}

Canvas Bolt(Rgba color) {
    Canvas bolt(9, 13);
    bolt.Polygon({{5, 0}, {8, 0}, {6, 5}, {9, 5}, {2, 13}, {4, 7}, {1, 7}}, color);
    return Icon(bolt);
}

// A clear colour makes the frame vanish and leaves the arrow alone, which is how the "off" picture
// is made.
Canvas SmartCursor(Rgba color) {
    Canvas cursor(13, 13);
    cursor.Frame(0, 0, 8, 8, color);
    cursor.Polygon({{4, 4}, {13, 8}, {9, 9}, {8, 13}}, kCream);
    return Icon(cursor);
}

void BakeButtons(Tray& tray) {
    const ArtBook& art = tray.art();
    const std::string controls = "UI/VirtualControls/";
    Canvas jump(11, 12);
    jump.Polygon({{5, 0}, {6, 0}, {11, 6}, {0, 6}}, kCream);
    jump.Rect(4, 6, 3, 3, kCream);
    // Two clear rows part the floor from the arrow, so that each has room for its own outline.
    jump.Rect(1, 11, 9, 1, kLit);
    tray.Add(controls + "Icon_Jump", Icon(jump));
    tray.Add(controls + "EmptyButton", Icon(Ring(9, kDim)));
    tray.Add(controls + "FiringOn", Bolt(kLit));
    tray.Add(controls + "FiringOff", Bolt(kDim));
    tray.Add(controls + "TargetLockOn", Reticle(Hex(0xff8a70), true));
    tray.Add(controls + "TargetIndicator", Reticle(kCream, false));
    tray.Add(controls + "SmartCursorOn", SmartCursor(kLit));
    tray.Add(controls + "SmartCursorOff", SmartCursor(kClear));
    Canvas profiles(11, 11);
    profiles.Rect(0, 0, 7, 7, kCream);
    // A dark square one pixel larger goes under the front card, since Icon outlines only the
    // finished shape and would not part the two cards.
    profiles.Rect(3, 3, 8, 8, kRim);
    profiles.Rect(4, 4, 7, 7, kDim);
    tray.Add(controls + "Profile", Icon(profiles));

    tray.Add("UI/SettingsIcons/GrappleStick", Icon(art.Paint("hook")));
    tray.Add("UI/SettingsIcons/GrappleButton", Icon(art.Paint("hook")));
    tray.Add("UI/ExtraIcons/InteractIcon", Icon(art.Paint("hand")));
    tray.Add("UI/ExtraIcons/AutoSelect", Icon(art.Paint("pick")));
    for (const auto& [name, sign] : {std::pair("UI/MapIcons/MapZoomIn", '+'),
                                     {"UI/MapIcons/MapZoomOut", '-'},
                                     {"UI/MapIcons/MiniMapPlus", '+'},
                                     {"UI/MapIcons/MiniMapMinus", '-'},
                                     {"UI/MapIcons/MiniMapReset", '.'},
                                     {"MiniMapButton_0", '.'}}) {
        tray.Add(name, Lens(sign));
    }

    tray.Add("UI/Hud/Touch", Icon(art.Paint("hand")));

    Canvas faces(32, 16);
    for (int frame = 0; frame < 2; ++frame) {
        Canvas face(11, 11);
        face.Oval(0, 0, 11, 11, frame == 0 ? kLit : kCream);
        face.Rect(3, 3, 1, 2, kRim);
        face.Rect(7, 3, 1, 2, kRim);
        face.Rect(3, 7, 5, 1, kRim);
        face.Rect(4, 8, 3, 1, kRim);
        // Each face is 15 across in a cell of 16, so the last column and row of a cell stay clear.
        faces.Draw(Icon(face), 16 * frame, 0);
    }
    tray.Add("UI/Emotes", faces);
}

void BakeReadouts(Tray& tray) {
    for (int icon = 0; icon < kReadoutIcons; ++icon) {
        const Canvas picture = Icon(tray.art().Paint("info." + std::to_string(icon)), 8);
        tray.Add(Numbered("UI/InfoIcon_", icon), picture);
        // The last icon gets no popup: icons run from 0 to 13, popups from 0 to 12. Scaling comes
        // after the outline, which is therefore two pixels thick in a popup.
        if (icon < kReadoutIcons - 1) {
            tray.Add(Numbered("UI/InfoPopup_", icon), picture.Scaled(2));
        }
    }
}

void BakeHud(Tray& tray) {
    BakeMeters(tray);
    BakeButtons(tray);
    BakeReadouts(tray);
    BakeMarks(tray);
}

// BakeHud is local to this file, so this entry is the way by which the rest of the program reaches
// it.
const FamilyRegistration kHud{{.name = "hud", .bake = BakeHud}};

} // namespace
} // namespace sod::bake
