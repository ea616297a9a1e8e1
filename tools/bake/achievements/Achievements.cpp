// The achievements' pictures, bright for those that are done and dim for the others, and what frames them.
#include "bake/creatures/Portraits.h"
#include "bake/icons/ItemIcon.h"

namespace sod::bake {
namespace {

constexpr int kColumns = 8;
constexpr int kIconSize = 32;
// One clear art pixel parts an icon from the next.
constexpr int kIconPitch = 33;
constexpr int kCategorySize = 16;
constexpr int kCategoryPitch = 17;
// The order here is the order of the columns in the sheet, and the names complete the keys of the
// paintings.
constexpr std::string_view kCategories[] = {"slayer", "collector", "explorer", "challenger"};

/// Light falls on the upper left corner of the backing, and its rim is darker.
Canvas Backing(const Ramp& ramp) {
    return Painted(kIconSize, kIconSize, [&](int x, int y) {
        const int rim = std::min({x, y, kIconSize - 1 - x, kIconSize - 1 - y});
        const Rgba cloth = x + y < kIconSize - 4 ? Mix(ramp[kBase], ramp[kLight], 40) : ramp[kBase];
        return rim < 2 ? Mix(cloth, ramp[kOutline], 60) : cloth;
    });
}

/// As if carved in the wood of the list.
Canvas Dim(const Canvas& picture, int brightness) {
    Canvas dim = picture;
    for (Rgba& pixel : dim.pixels()) {
        // A weighted grey, then a percentage of it. White at brightness 95 gives 242, which the
        // shades below turn into a brown of 242, 203 and 183. Alpha stays, so the shape of the
        // picture does too.
        const int light = (pixel.r * 3 + pixel.g * 6 + pixel.b) / 10 * brightness / 100;
        const auto shade = [&](int percent) { return static_cast<std::uint8_t>(light * percent / 100); };
        pixel = Rgba{shade(100), shade(84), shade(76), pixel.a};
    }
    return dim;
}

/// Most items are drawn for a slot, and would be lost on the backing.
Canvas Filling(const Canvas& subject, Spot room) {
    // Up to 13 art pixels on the longer side fit the room of 26 when doubled.
    const bool isSmall = 2 * std::max(subject.width(), subject.height()) <= room.x;
    return isSmall ? subject.Scaled(2) : ShrunkToFit(subject, room.x);
}

// The catalogue line gives the ramp of the backing, then the kind of subject, then its name; any
// kind but "item" is looked up as a creature.
Canvas Icon(const ArtBook& art, const Portraits& portraits, const Entry& line) {
    constexpr Spot kRoom{26, 26};
    Canvas icon = Backing(art.RampOf(line.Word(0), line));
    const Canvas subject =
        line.Word(1) == "item" ? portraits.Item(line, line.Word(2)) : portraits.Creature(line, line.Word(2), kRoom);
    // Trimmed first, so that clear margins neither count towards the size nor push the subject off
    // the centre.
    DrawCentred(icon, Filling(subject.Trimmed(), kRoom), {kIconSize / 2, kIconSize / 2});
    return icon;
}

void AddIcons(Tray& tray) {
    const Portraits portraits(tray.art());
    const auto& lines = tray.art().Catalogue("achievements");
    // Rounds up, so that a last row that is not full still gets its place: 9 lines make 2 rows.
    const int rows = (static_cast<int>(std::size(lines)) + kColumns - 1) / kColumns;
    Canvas sheet(2 * kColumns * kIconPitch, rows * kIconPitch);
    int index = 0;
    for (const Entry& line : lines) {
        const Canvas icon = Icon(tray.art(), portraits, line);
        const int left = index % kColumns * kIconPitch;
        const int top = index / kColumns * kIconPitch;
        sheet.Draw(icon, left, top);
        // The dim copy lies in the same row, eight columns or 264 art pixels further right, so
        // both halves share one index.
        sheet.Draw(Dim(icon, 95), left + kColumns * kIconPitch, top);
        ++index;
    }
    tray.Add("UI/Achievements", sheet);
}

void AddCategories(Tray& tray) {
    Canvas sheet(static_cast<int>(std::size(kCategories)) * kCategoryPitch, 2 * kCategoryPitch);
    int left = 0;
    for (const std::string_view category : kCategories) {
        Canvas sign(kCategorySize, kCategorySize);
        DrawCentred(sign, tray.art().Paint("category." + std::string(category)),
                    {kCategorySize / 2, kCategorySize / 2});
        // Before the copies are made, so that the bright and the dim sign have the same outline.
        sign.OutlineInOwnShades();
        sheet.Draw(sign, left, 0);
        sheet.Draw(Dim(sign, 60), left, kCategoryPitch);
        left += kCategoryPitch;
    }
    tray.Add("UI/Achievement_Categories", sheet);
}

/// Two art pixels stand out on every side of the icon.
void AddFrame(Tray& tray) {
    const Ramp brass = tray.art().RampOf("brass");
    constexpr int kSize = kIconSize + 4;
    Canvas frame(kSize, kSize);
    frame.Frame(0, 0, kSize, kSize, brass[kOutline]);
    frame.Frame(1, 1, kSize - 2, kSize - 2, brass[kBase]);
    // This innermost ring lies on the outermost art pixels of the icon, which begins 2 in from the
    // corner of the frame.
    frame.Frame(2, 2, kSize - 4, kSize - 4, brass[kOutline]);
    // Drawn over the ring of plain brass, so that light comes from the upper left as on the
    // backing.
    frame.Line({1, 1}, {kSize - 2, 1}, brass[kLight]);
    frame.Line({1, 1}, {1, kSize - 2}, brass[kLight]);
    for (const Spot corner : {Spot{0, 0}, Spot{kSize - 1, 0}, Spot{0, kSize - 1}, Spot{kSize - 1, kSize - 1}}) {
        frame.Set(corner.x, corner.y, kClear);
    }
    tray.Add("UI/Achievement_Borders", frame);
}

/// A strip or a box whose middle is stretched. In texels, since its pieces have odd widths.
Canvas Plate(Spot size, int corner, const Ramp& cloth) {
    Canvas plate(size.x, size.y, cloth[kShadow].WithAlpha(200));
    plate.Frame(0, 0, size.x, size.y, cloth[kOutline]);
    for (int cut = 0; cut < corner; ++cut) {
        // Cuts the corners in steps, on the left and right at once: with a corner of 2, the outer
        // column loses 2 texels at top and bottom and the next one loses 1. With 0 the plate stays
        // square.
        for (const int x : {cut, size.x - 1 - cut}) {
            plate.Rect(x, 0, 1, corner - cut, kClear);
            plate.Rect(x, size.y - corner + cut, 1, corner - cut, kClear);
        }
    }
    return plate;
}

void BakeAchievements(Tray& tray) {
    AddIcons(tray);
    AddCategories(tray);
    AddFrame(tray);
    const Ramp cloth = tray.art().RampOf("strip");
    tray.AddTexels("UI/Achievement_InnerPanelTop", Plate({6, 26}, 0, cloth));
    tray.AddTexels("UI/Achievement_InnerPanelBottom", Plate({19, 42}, 2, cloth));
    tray.AddTexels("UI/Achievement_InnerPanelBottom_Large", Plate({19, 62}, 2, cloth));
}

const FamilyRegistration kAchievementFamily{{.name = "achievements", .bake = BakeAchievements, .inputs = kIconInputs}};

} // namespace
} // namespace sod::bake
