// Armour, vanity and accessories. A piece's name picks its colours from [materials] and its shape from its slot's list.
#include "bake/characters/Figure.h"
#include "bake/kit/Chance.h"

#include <regex>

namespace sod::bake::figure {
namespace {

/// Main, trim and accent.
using Colors = std::vector<Ramp>;

const Entry& Lookup(const ArtBook& art, std::string_view catalogue, std::string_view name) {
    const Entry* entry = art.Find(catalogue, name);
    if (!entry) {
        throw BakeError("nothing in [" + std::string(catalogue) + "] fits " + std::string(name));
    }
    return *entry;
}

Colors ColorsOf(const ArtBook& art, std::string_view name) {
    // The pieces of a set that is not listed still match, since their names begin alike.
    const std::vector<Entry>& spare = art.Catalogue("spare-materials");
    const Entry* listed = art.Find("materials", name);
    const Entry& entry = listed ? *listed : spare[SeedOf(name.substr(0, 4)) % spare.size()];
    return {art.RampOf(entry.Word(0), entry), art.RampOf(entry.Word(1), entry),
            art.RampOf(entry.WordCount() > 2 ? entry.Word(2) : entry.Word(1), entry)};
}

/// What shines in the dark: the accent, and the brightest of the trim.
Canvas GlowOf(const Canvas& sheet, const Colors& colors) {
    return Painted(sheet.width(), sheet.height(), [&](int x, int y) {
        const Rgba pixel = sheet.At(x, y);
        return pixel == colors[2][kBase] || pixel == colors[2][kLight] || pixel == colors[1][kLight] ? pixel : kClear;
    });
}

/// The style's sprites, one over the other.
Canvas Assembled(const ArtBook& art, const Entry& style, const Colors& colors) {
    Canvas still(kWidth, kHeight);
    for (const std::string& sprite : style.words) {
        still.Draw(Placed(art, sprite, colors), 0, 0);
    }
    return still;
}

Canvas Worn(const ArtBook& art, const Entry& style, const Colors& colors) {
    const Canvas still = Assembled(art, style, colors);
    if (style.Has("frames")) {
        return Stacked(std::vector<Canvas>(static_cast<std::size_t>(style.Number("frames", 1)), still));
    }
    Canvas wide(style.Number("width", kWidth), kHeight);
    wide.Draw(still, style.Number("shift", 0), 0);
    return Bobbing(wide, 0, style.Number("loose", kHeight));
}

Canvas BodyArmor(const ArtBook& art, const Entry& style, const Colors& colors) {
    const Covering arm =
        style.Has("gloves") ? Covering{{colors[0]}, {colors[1], 70}} : Covering{{colors[1], 0, 82}, {colors[0], 0, 62}};
    const Canvas shoulder = style.Has("pad") ? Placed(art, "pad." + style.Text("pad"), colors) : Canvas();
    return CompositeSheet({Assembled(art, style, colors), shoulder, arm, arm});
}

Canvas LegArmor(const ArtBook& art, const Entry& style, const Colors& colors) {
    const std::string& kind = style.Word(0);
    if (kind == "tails") {
        return SkirtSheet(colors[0], colors[1], 25, true);
    }
    if (kind == "skirt") {
        return SkirtSheet(colors[0], colors[1], style.Number("hem", 26), false);
    }
    const Colors boots = kind == "plate" ? colors : Colors{colors[1], colors[1]};
    return LegSheet({{colors[0]}}, art.Paint("shoe." + kind, boots));
}

Canvas Shoes(const ArtBook& art, const Entry& style, const Colors& colors) {
    return LegSheet({}, art.Paint("shoe." + style.Word(0), colors));
}

Covering HandCovering(const Entry& style, const Colors& colors) {
    return style.HasWord("glove") ? Covering{{colors[1], 50}, {colors[0], 75}} : Covering{{colors[0], 55, 85}};
}

Canvas Gloves(const ArtBook&, const Entry& style, const Colors& colors) {
    return CompositeSheet({{}, {}, HandCovering(style, colors), HandCovering(style, colors)});
}

/// The string's end stays in the hand while the balloon nods.
Canvas Balloon(const ArtBook& art, const Entry& style, const Colors& colors) {
    if (style.Has("held")) {
        return Worn(art, style, colors);
    }
    std::vector<Canvas> frames;
    for (const int sway : {0, 1, 0, -1}) {
        Canvas frame(26, kHeight);
        for (int i = 0; i < style.Number("count", 1); ++i) {
            const Spot corner{17 + sway - i * 5, 1 + i % 2 * 2};
            Canvas ball(26, kHeight);
            ball.Draw(art.Paint(style.Word(0), {colors[static_cast<std::size_t>(i)]}), corner.x, corner.y);
            ball.OutlineInOwnShades();
            frame.Line({corner.x + 2, corner.y + 6}, {16, 19}, art.RampOf("white")[kShadow]);
            frame.Draw(ball, 0, 0);
        }
        frames.push_back(frame);
    }
    return Stacked(frames);
}

using Tailor = Canvas (*)(const ArtBook&, const Entry&, const Colors&);

void AddPiece(Tray& tray, const std::string& image, std::string_view catalogue, std::string_view name, Tailor tailor) {
    const ArtBook& art = tray.art();
    const Colors colors = ColorsOf(art, name);
    const Canvas sheet = tailor(art, Lookup(art, catalogue, name), colors);
    const Entry* glow = art.Find("glows", std::string(catalogue) + "." + std::string(name));
    // Body armour keeps its glow below its own cells; everything else has a mask.
    tray.Add(image, glow && glow->words.empty() ? Stacked({sheet, GlowOf(sheet, colors)}) : sheet);
    if (glow && !glow->words.empty()) {
        tray.Add(glow->Word(0), GlowOf(sheet, colors));
    }
}

/// The source text that names the ids of one of the `ArmorIDs` classes.
std::string IdsOf(const Tray& tray, const std::string& idClass) {
    const std::string header = tray.Read("src/content/ids/ArmorIDs.h");
    const std::size_t start = header.find("ArmorIDs::" + idClass + " {");
    const std::string body = header.substr(start, header.find('}', start) - start);
    std::smatch list;
    return std::regex_search(body, list, std::regex("#include \"(.*)\"")) ? tray.Read("src/" + list.str(1)) : body;
}

void AddSlot(Tray& tray, std::string_view prefix, std::string_view catalogue, const std::string& idClass,
             Tailor tailor) {
    const std::string ids = IdsOf(tray, idClass);
    const std::regex definition(R"((\w+)(?: =|,) (\d+)[;)])");
    for (std::sregex_iterator match(ids.begin(), ids.end(), definition), end; match != end; ++match) {
        const std::string name = match->str(1);
        const int id = name == "Count" ? 0 : std::stoi(match->str(2));
        if (const std::string image = Numbered(prefix, id); id >= 1 && !tray.Has(image)) {
            AddPiece(tray, image, catalogue, name, tailor);
        }
    }
}

} // namespace

void BakeWardrobe(Tray& tray) {
    AddSlot(tray, "Armor_Head_", "head", "Head", Worn);
    AddSlot(tray, "Armor/Armor_", "body", "Body", BodyArmor);
    AddSlot(tray, "Armor_Legs_", "legs", "Legs", LegArmor);
    AddSlot(tray, "Accessories/Acc_HandsOn_", "hands", "HandOn", Gloves);
    AddSlot(tray, "Accessories/Acc_HandsOff_", "hands", "HandOff", Gloves);
    AddSlot(tray, "Acc_Back_", "back", "Back", Worn);
    AddSlot(tray, "Acc_Front_", "front", "Front", Worn);
    AddSlot(tray, "Acc_Shoes_", "shoes", "Shoe", Shoes);
    AddSlot(tray, "Acc_Waist_", "waist", "Waist", Worn);
    AddSlot(tray, "Acc_Shield_", "shield", "Shield", Worn);
    AddSlot(tray, "Acc_Neck_", "neck", "Neck", Worn);
    AddSlot(tray, "Acc_Face_", "head", "Face", Worn);
    AddSlot(tray, "Acc_Beard_", "head", "Beard", Worn);
    AddSlot(tray, "Acc_Balloon_", "balloon", "Balloon", Balloon);
    AddSlot(tray, "Wings_", "wings", "Wing", WingSheet);

    for (const Entry& line : tray.art().Catalogue("unnamed-legs")) {
        AddPiece(tray, line.name, "legs", line.Word(0), LegArmor);
    }
    for (const Entry& line : tray.art().Catalogue("oddments")) {
        for (const std::string& image : ExpandBraces(line, line.name)) {
            tray.Add(image, Worn(tray.art(), line, ColorsOf(tray.art(), line.Text("like", "Steel"))));
        }
    }
}

} // namespace sod::bake::figure
