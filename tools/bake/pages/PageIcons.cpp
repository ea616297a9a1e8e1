// The icons of the pages and their buttons, and the small pictures of the equipment page.
#include "bake/pages/BestiaryPictures.h"
#include "bake/pages/JourneyPictures.h"
#include "bake/pages/PictureFrames.h"

namespace sod::bake {

// Trimming first keeps clear margins from pulling the picture off centre. Nothing is scaled, so a
// picture needs to be at least two pixels smaller than the square to leave room for its outline.
// An odd remainder goes to the right and bottom: 9 wide in 14 starts at 2 and leaves 3.
Canvas Framed(const Canvas& picture, int size, Rgba outline) {
    const Canvas trimmed = picture.Trimmed();
    Canvas frame(size, size);
    frame.Draw(trimmed, (size - trimmed.width()) / 2, (size - trimmed.height()) / 2);
    frame.Outline(outline);
    return frame;
}

// The first word names the sprite. A second word names a ramp to paint it in, and without one the
// sprite is painted with no ramp given.
Canvas PictureOf(const ArtBook& art, const Entry& entry) {
    return entry.WordCount() > 1 ? art.Paint(entry.Word(0), {art.RampOf(entry.Word(1), entry)})
                                 : art.Paint(entry.Word(0));
}

namespace {

constexpr Rgba kGold = Hex(0xffd466);
constexpr int kIconSize = 14;
constexpr int kAidSize = 18;
constexpr int kWireToolSize = 16;

// Each picture gets its own cell of 18 pixels, so the position in the vector decides the position
// in the strip.
Canvas Strip(const std::vector<Canvas>& pictures) {
    Canvas strip(kAidSize * static_cast<int>(pictures.size()), kAidSize);
    for (int left = 0; const Canvas& picture : pictures) {
        strip.Draw(Framed(picture, kAidSize), left, 0);
        left += kAidSize;
    }
    return strip;
}

/// A row for each loadout: its locked look, its icon and its highlight.
Canvas LoadoutSheet(const ArtBook& art) {
    Canvas sheet(3 * kIconSize, 3 * kIconSize);
    for (int top = 0; const char* ramp : {"steel", "copper", "amethyst"}) {
        const Canvas mail = art.Paint("mail", {art.RampOf(ramp)});
        // The fading follows the framing here, so the outline fades along with the mail.
        sheet.Draw(Framed(mail, kIconSize).Faded(50), 0, top);
        sheet.Draw(Framed(mail, kIconSize), kIconSize, top);
        sheet.Draw(Framed(mail, kIconSize, Hex(0xffffff)), 2 * kIconSize, top);
        top += kIconSize;
    }
    return sheet;
}

/// The lights beside the cursor of a wiring tool: a box, what glows in it, and the mark for cutting. They are tinted.
Canvas WireLights() {
    constexpr int kBox = 5;
    constexpr Rgba kWhite = Hex(0xffffff);
    Canvas sheet(80, kBox);
    // The first 64 columns stay unpainted, and the three marks start at 64, 70 and 74.
    sheet.Rect(64, 0, kBox, kBox, kWhite);
    sheet.Rect(70, 1, 3, 3, kWhite);
    // Two diagonals that cross at 75, 2 make the mark for cutting.
    for (int i = 0; i < 3; i++) {
        sheet.Rect(74 + i, 1 + i, 1, 1, kWhite);
        sheet.Rect(76 - i, 1 + i, 1, 1, kWhite);
    }
    return sheet;
}

void BakePageIcons(Tray& tray) {
    const ArtBook& art = tray.art();
    for (const Entry& icon : art.Catalogue("icons")) {
        tray.Add("UI/PageIcons/" + icon.name, Framed(PictureOf(art, icon), kIconSize));
        tray.Add("UI/PageIcons/" + icon.name + "Selected", Framed(PictureOf(art, icon), kIconSize, kGold));
    }

    for (const Entry& service : art.Catalogue("services")) {
        tray.Add("UI/Services/" + service.name, Framed(PictureOf(art, service), kIconSize));
    }

    // Each image in turn is plain, then lit.
    for (const Entry& button : art.Catalogue("buttons")) {
        // The index restarts for each button, so the names with an even place in the expansion get
        // the dark outline and those with an odd place the gold one. The order within the braces
        // therefore matters. The picture is turned before it is framed, which centres the turned
        // shape.
        for (int index = 0; const std::string& name : ExpandBraces(button, button.name)) {
            tray.Add(name, Framed(PictureOf(art, button).Turned(button.Number("quarters", 0)),
                                  button.Number("size", kIconSize), index++ % 2 == 0 ? kInk : kGold));
        }
    }

    std::vector<Canvas> aids;
    for (const Entry& aid : art.Catalogue("aids")) {
        aids.push_back(PictureOf(art, aid));
    }
    tray.Add("UI/BuilderTools", Strip(aids));
    tray.Add("UI/BuilderIcons", WireLights());
    tray.Add("UI/Wires_6", Framed(art.Paint("spanner"), kWireToolSize));
    tray.Add("UI/Wires_7", Framed(art.Paint("scissors"), kWireToolSize));
    // The second block is faded before Strip frames it, so the outline is added after the fading,
    // unlike in LoadoutSheet.
    tray.Add("UI/BlockSwap", Strip({art.Paint("block"), art.Paint("block").Faded(40)}));
    tray.Add("UI/BiomeTorch", Strip({art.Paint("torch"), art.Paint("torch", {art.RampOf("cyan")})}));
    tray.AddTexels("Inventory_Tick_On", Framed(art.Paint("tick"), 14));
    tray.AddTexels("Inventory_Tick_Off", Framed(art.Paint("tick").Faded(35), 14));
    // Scaling before framing doubles the shield but not its outline.
    tray.Add("Extra_58", Framed(art.Paint("shield").Scaled(2), 24));
    tray.Add("Extra_259", LoadoutSheet(art));
    tray.AddNamedSprites();
    // The journey pictures register no family of their own, so they are baked as part of this one.
    BakeJourneyPictures(tray);
    BakeBestiaryPictures(tray);
}

const FamilyRegistration kPageIcons{{.name = "pages", .bake = BakePageIcons}};

} // namespace
} // namespace sod::bake
