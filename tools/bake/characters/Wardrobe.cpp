// Armour, vanity and accessories. Each piece has a sprite of its own, "slot.NAME", whose options say the rest.
#include "bake/characters/Figure.h"

#include <cmath>
#include <regex>
#include <sstream>
#include <utility>

namespace sod::bake::figure {
namespace {

// Turns the equipment ids of the game's own source into sheets, so that an id gets its picture
// from the sprite of the same name. BakeWardrobe goes through the slots; ForSlot reads the ids of
// a slot's class and passes on those whose image the tray lacks. AddPiece then finds the sprite,
// lets PaintPiece choose the painter by slot, and adds the sheet and any glow masks cut from it.
// Wings take their own way through AddWings, and two catalogues at the end add images by name,
// without ids. Since ForSlot skips what the tray already has, whatever is added first wins.
std::vector<std::string> Split(const std::string& text, char separator) {
    std::vector<std::string> parts;
    std::istringstream in(text);
    // Empty text gives no parts at all, which callers use to tell that an option is absent. An
    // empty part between two separators is kept, but one after the last separator is not.
    for (std::string part; std::getline(in, part, separator);) {
        parts.push_back(part);
    }
    return parts;
}

// `first` skips leading words that are not ramps, such as the name of a shoe. If nothing follows
// them, the result is empty.
std::vector<Ramp> RampsFrom(const ArtBook& art, const Entry& user, const std::vector<std::string>& names,
                            std::size_t first) {
    std::vector<Ramp> ramps;
    for (std::size_t i = first; i < names.size(); ++i) {
        ramps.push_back(art.RampOf(names[i], user));
    }
    return ramps;
}

/// The sleeves or trouser legs `RAMP:UNTIL:BULGE,...` of a sprite's option. The ramp "-" leaves a stretch bare.
Covering CoveringOf(const ArtBook& art, const Entry& header, std::string_view option) {
    Covering covering;
    int from = 0;
    for (const std::string& stretch : Split(header.Text(option), ',')) {
        const std::vector<std::string> parts = Split(stretch, ':');
        // Without an end, the stretch runs to the hand or foot at 100 percent.
        const int until = parts.size() > 1 ? header.ToNumber(parts[1]) : 100;
        if (parts[0] != "-") {
            const int bulge = parts.size() > 2 ? header.ToNumber(parts[2]) : 0;
            covering.push_back({art.RampOf(parts[0], header), from, until, bulge});
        }
        // Bands include both their ends, so the next one starts a percent later, also after a bare
        // stretch. "a:60:1,-:80,b" gives a from 0 to 60 with bulge 1, nothing from 61 to 80, and b
        // from 81 to 100.
        from = until + 1;
    }
    return covering;
}

/// A still picture rides on the body, or stands in every frame that has no sprite "NAME.3" of its own.
Canvas PaintRiding(const ArtBook& art, const Entry& sprite) {
    Canvas still = Placed(art, sprite.name);
    if (!sprite.Has("frames")) {
        Canvas wide(sprite.Number("width", kWidth), kHeight);
        wide.Draw(still, sprite.Number("shift", 0), 0);
        // By default `loose` lies at the bottom of the pose, so nothing trails.
        return Bobbing(wide, 0, sprite.Number("loose", kHeight));
    }
    std::vector<Canvas> frames;
    for (int i = 0; i < sprite.Number("frames", 1); ++i) {
        const std::string next = sprite.name + "." + std::to_string(i);
        // The picture found last carries on. With four frames and only "NAME.2" drawn, frames 0
        // and 1 show the still one, and 2 and 3 show "NAME.2".
        still = art.HasSprite(next) ? Placed(art, next) : still;
        frames.push_back(still);
    }
    return Stacked(frames);
}

// Both arms wear the same covering. Without a `pad` the shoulder is an empty canvas, which
// CompositeSheet accepts.
Canvas PaintUpperBody(const ArtBook& art, const Entry& sprite) {
    const Covering arm = CoveringOf(art, sprite, "arm");
    const std::string pad = sprite.Text("pad");
    return CompositeSheet({Placed(art, sprite.name), pad.empty() ? Canvas() : Placed(art, "pad." + pad), arm, arm});
}

// With no coverings the limbs come out clear, so the arm cells hold nothing but the glove, already
// placed and turned to fit each arm.
Canvas PaintGloves(const ArtBook& art, const Entry& sprite) {
    return CompositeSheet({{}, {}, {}, {}, art.Paint(sprite.name)});
}

/// `shoe=NAME:RAMP:RAMP`
Canvas ShoeOf(const ArtBook& art, const Entry& sprite) {
    const std::vector<std::string> shoe = Split(sprite.Text("shoe"), ':');
    // An empty canvas leaves the feet without shoes in LegSheet.
    return shoe.empty() ? Canvas() : art.Paint("shoe." + shoe[0], RampsFrom(art, sprite, shoe, 1));
}

/// The tails of a coat are open in front, unless it is buttoned.
Canvas PaintLegs(const ArtBook& art, const Entry& sprite, bool buttoned = false) {
    const std::vector<std::string> skirt = Split(sprite.Text("skirt"), ':');
    // The skirt option is ramp, trim ramp and hem row; a fourth part, whatever it says, makes it
    // open.
    const bool isOpen = skirt.size() > 3 && !buttoned;
    // The feet are held lower only where a closed skirt and shoes come in one sheet. LegSheet and
    // SkirtSheet must get the same stride, or the hem would follow other feet than those drawn.
    const Stride stride = !skirt.empty() && !isOpen && sprite.Has("shoe") ? Stride::Skirted : Stride::Free;
    Canvas sheet = LegSheet(CoveringOf(art, sprite, "leg"), ShoeOf(art, sprite), stride);
    if (!skirt.empty()) {
        // at() throws if the option has fewer than three parts, so a half-written skirt stops the
        // bake.
        sheet.Draw(SkirtSheet(art.RampOf(skirt.at(0), sprite), art.RampOf(skirt.at(1), sprite),
                              sprite.ToNumber(skirt.at(2)), isOpen, stride),
                   0, 0);
    }
    // Drawn last, so the sprite's own picture lies over both the legs and the skirt.
    sheet.Draw(PaintRiding(art, sprite), 0, 0);
    return sheet;
}

/// What is held on a string nods, while the hand keeps still. `held=yes` marks what is carried without one.
Canvas PaintBalloon(const ArtBook& art, const Entry& sprite) {
    constexpr int kHandRow = 19;
    constexpr int kHandColumn = 15;
    const Canvas balloon = art.Paint(sprite.name);
    const int left = sprite.Number("left", 0);
    const int top = sprite.Number("top", 0);
    Canvas still(26, kHeight);
    still.Draw(balloon, left, top);
    // Outlined before the string is drawn, so the string stays a bare line.
    still.OutlineInOwnShades();
    // The string hangs slack behind the back, where it can be seen.
    const int knotRow = top + balloon.height();
    const int knotColumn = left + balloon.width() / 2;
    for (int y = knotRow, from = knotColumn; y <= kHandRow; ++y) {
        const float along = static_cast<float>(y - knotRow) / static_cast<float>(kHandRow - knotRow);
        const float reach = static_cast<float>(kHandColumn - knotColumn) * along * along * along;
        // The cube keeps most of the way to the hand for the last rows, while the second term
        // pulls the string left by up to 3 pixels halfway down. From column 9, halfway gives 0.75
        // - 3, rounded to -2, so column 7; at the hand it is exactly 15.
        const int to = knotColumn + static_cast<int>(std::lround(reach - 12 * along * (1 - along)));
        // Each row spans from the last column to the new one, so the string has no gaps where it
        // runs sideways.
        still.Rect(std::min(from, to), y, std::abs(to - from) + 1, 1, art.RampOf("white", sprite)[kShadow]);
        from = to;
    }
    std::vector<Canvas> frames;
    for (const int sway : {0, 1, 0, -1}) {
        frames.push_back(Painted(still.width(), kHeight, [&](int x, int y) {
            // Whole-number division moves only the rows at least 10 above the hand, and those by
            // one pixel. Row 9 sways, while row 10 and all below it stand still.
            return still.At(x - sway * std::clamp(kHandRow - y, 0, 10) / 10, y);
        }));
    }
    return Stacked(frames);
}

// Slots not named here ride on the body, and so does a balloon marked `held`.
Canvas PaintPiece(const ArtBook& art, std::string_view slot, const Entry& sprite) {
    return slot == "body"                             ? PaintUpperBody(art, sprite)
           : slot == "hands"                          ? PaintGloves(art, sprite)
           : slot == "legs" || slot == "shoes"        ? PaintLegs(art, sprite)
           : slot == "balloon" && !sprite.Has("held") ? PaintBalloon(art, sprite)
                                                      : PaintRiding(art, sprite);
}

/// The pixels in the ramps that the sprite's `lights` lists.
Canvas LightsOf(const ArtBook& art, const Canvas& sheet, const Entry& sprite) {
    std::vector<Rgba> lights;
    for (const Ramp& ramp : RampsFrom(art, sprite, Split(sprite.Text("lights"), ','), 0)) {
        // Shadow and outline shades are left out, so the dark edges of a light do not glow.
        lights.insert(lights.end(), {ramp[kBase], ramp[kLight], ramp[kGlint]});
    }
    return Painted(sheet.width(), sheet.height(), [&](int x, int y) {
        const Rgba pixel = sheet.At(x, y);
        // Only an exact match counts: a colour that differs slightly from its ramp is treated as
        // unlit.
        return std::ranges::find(lights, pixel) == lights.end() ? kClear : pixel;
    });
}

const Entry& SpriteFor(const ArtBook& art, std::string_view slot, std::string_view name) {
    return art.SpriteOf(std::string(slot) + "." + std::string(name)).header;
}

/// The front arm of a composite sheet in the twenty poses of the others, where the game has it in each.
Canvas ArmInPoses(const Canvas& composite) {
    // Indexed by pose, so there must be an entry for each of the twenty. The cells are those of
    // the front arm, which CompositeSheet puts in the two upper rows; the back arm is two rows
    // further down.
    constexpr Spot kCells[] = {{2, 0}, {3, 0}, {4, 0}, {5, 0}, {6, 0}, {2, 1}, {3, 1}, {4, 1}, {4, 1}, {4, 1},
                               {4, 1}, {3, 1}, {3, 1}, {3, 1}, {5, 1}, {6, 1}, {6, 1}, {5, 1}, {3, 1}, {3, 1}};
    return PoseSheet([&](int pose) {
        const Spot cell = kCells[pose];
        const Canvas arm = composite.Cropped(cell.x * kWidth, cell.y * kHeight, kWidth, kHeight);
        // Starting one row lower moves the arm up with the body in the poses that Lift raises.
        return arm.Cropped(0, Lift(pose), kWidth, kHeight);
    });
}

void AddPiece(Tray& tray, const std::string& image, std::string_view slot, std::string_view name) {
    const ArtBook& art = tray.art();
    const Entry& sprite = SpriteFor(art, slot, name);
    // The lights below are picked from this finished sheet, so they line up with it pixel by
    // pixel.
    const Canvas sheet = Dimmed(PaintPiece(art, slot, sprite), sprite);
    const Canvas lights = sprite.Has("lights") ? LightsOf(art, sheet, sprite) : Canvas();
    // Body armour keeps its lights below its own cells, too.
    tray.Add(image, slot == "body" && lights.height() > 0 ? Stacked({sheet, lights}) : sheet);
    const Entry* masks = art.Find("glows", sprite.name);
    if (masks == nullptr) {
        return;
    }
    for (int i = 0; i < masks->WordCount(); ++i) {
        // A dash leaves out one mask but keeps its place, since for body armour the position
        // decides what is painted.
        if (masks->Word(i) == "-") {
            continue;
        }
        // For the body, the first two images show the lights of the torso cell and any later ones
        // those of the front arm, both spread over the twenty poses. Other slots use the lights as
        // they are.
        tray.Add(masks->Word(i), slot != "body" ? lights
                                 : i < 2        ? Bobbing(lights.Cropped(0, 0, kWidth, kHeight))
                                                : ArmInPoses(lights));
    }
}

/// The source text that names the ids of one of the `ArmorIDs` classes.
std::string IdsOf(const Tray& tray, const std::string& idClass) {
    const std::string header = tray.Read("src/content/ids/ArmorIDs.h");
    // If the class is not found, `start` is npos and substr throws, so a misspelt class name
    // cannot pass unnoticed.
    const std::size_t start = header.find("ArmorIDs::" + idClass + " {");
    // The class ends at the first closing brace, so its ids must come before any inner block
    // closes.
    const std::string body = header.substr(start, header.find('}', start) - start);
    // The match points into `body`, which is why that text is kept in a variable of its own.
    std::smatch list;
    return std::regex_search(body, list, std::regex("#include \"(.*)\"")) ? tray.Read("src/" + list.str(1)) : body;
}

/// Calls `add` with the image and the name of each id that has no image yet.
void ForSlot(Tray& tray, std::string_view prefix, const std::string& idClass,
             const std::function<void(const std::string& image, const std::string& name)>& add) {
    const std::string ids = IdsOf(tray, idClass);
    // Takes both "Name = 12;" and "Name, 12)", the latter as a list of macro calls would have it.
    // The iterator refers to this regex and to `ids`, so both must outlive the loop.
    const std::regex definition(R"((\w+)(?: =|,) (\d+)[;)])");
    for (std::sregex_iterator match(ids.begin(), ids.end(), definition), end; match != end; ++match) {
        const std::string name = match->str(1);
        // "Count" is no piece; as id 0 it falls out in the next test, together with a real id 0.
        const int id = name == "Count" ? 0 : std::stoi(match->str(2));
        // Of two names with the same number, the first to add its image keeps it.
        if (const std::string image = Numbered(prefix, id); id >= 1 && !tray.Has(image)) {
            add(image, name);
        }
    }
}

void AddWings(Tray& tray) {
    const ArtBook& art = tray.art();
    ForSlot(tray, "Wings_", "Wing", [&](const std::string& image, const std::string& name) {
        const Entry* line = art.Find("wings", name);
        if (line == nullptr) {
            // Every wing id that still needs an image must have a line, or the bake stops here.
            throw BakeError("nothing in [wings] fits " + name);
        }
        const Canvas sheet = WingSheet(art, *line, RampsFrom(art, *line, line->words, 1));
        tray.Add(image, sheet);
        if (const Entry* mask = art.Find("glows", "wings." + name)) {
            // The first word need not be a sprite, so that is asked before its header is read.
            // Without `lights` the whole wing glows.
            const bool inPart = art.HasSprite(line->Word(0)) && art.SpriteOf(line->Word(0)).header.Has("lights");
            tray.Add(mask->Word(0), inPart ? LightsOf(art, sheet, art.SpriteOf(line->Word(0)).header) : sheet);
        }
    });
}

} // namespace

void BakeWardrobe(Tray& tray) {
    struct Slot {
        std::string_view images;
        std::string_view name;
        std::string idClass;
    };
    // The name picks both the sprite prefix and the painter, so slots may share it: faces and
    // beards are drawn as head pieces, and the two hand classes both look under "hands.".
    const Slot slots[] = {
        {"Armor_Head_", "head", "Head"},
        {"Armor/Armor_", "body", "Body"},
        {"Armor_Legs_", "legs", "Legs"},
        {"Accessories/Acc_HandsOn_", "hands", "HandOn"},
        {"Accessories/Acc_HandsOff_", "hands", "HandOff"},
        {"Acc_Back_", "back", "Back"},
        {"Acc_Front_", "front", "Front"},
        {"Acc_Shoes_", "shoes", "Shoe"},
        {"Acc_Waist_", "waist", "Waist"},
        {"Acc_Shield_", "shield", "Shield"},
        {"Acc_Neck_", "neck", "Neck"},
        {"Acc_Face_", "head", "Face"},
        {"Acc_Beard_", "head", "Beard"},
        {"Acc_Balloon_", "balloon", "Balloon"},
    };
    for (const Slot& slot : slots) {
        ForSlot(tray, slot.images, slot.idClass,
                [&](const std::string& image, const std::string& name) { AddPiece(tray, image, slot.name, name); });
    }
    // The game swings these with the arm of a walking player from a sheet of whole poses.
    ForSlot(tray, "Acc_HandsOn_", "HandOn", [&](const std::string& image, const std::string& name) {
        const std::string sprite = "hands." + name;
        // Sprites without `walks` add nothing here and have just the composite sheet from the loop
        // above.
        if (tray.art().HasSprite(sprite) && tray.art().SpriteOf(sprite).header.Has("walks")) {
            tray.Add(image, ArmInPoses(PaintGloves(tray.art(), tray.art().SpriteOf(sprite).header)));
        }
    });
    AddWings(tray);

    const ArtBook& art = tray.art();
    // These lines name the image themselves, so no id is looked up and the tray is not asked
    // whether it has the image.
    for (const Entry& line : art.Catalogue("unnamed-legs")) {
        AddPiece(tray, line.name, "legs", line.Word(0));
    }
    for (const Entry& line : art.Catalogue("oddments")) {
        // One line can stand for several images, and each of them gets the same picture.
        for (const std::string& image : ExpandBraces(line, line.name)) {
            tray.Add(image, PaintRiding(art, art.SpriteOf(line.Word(0)).header));
        }
    }
}

} // namespace sod::bake::figure
