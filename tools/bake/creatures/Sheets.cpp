#include "bake/creatures/Sheets.h"

#include "bake/kit/IdNames.h"

namespace sod::bake::creatures {
namespace {

/// A frame stands on the bottom of the hitbox and turns about its own middle.
Extent CellOf(const Puppet& puppet, const CreatureFacts& facts, const Extent& drawn) {
    const std::string anchor = puppet.Option("anchor", "middle");
    const int overhang = facts.overhang / 2 + puppet.Number("sink", 0);
    Extent cell{drawn.side, drawn.above + 1, overhang};
    if (anchor != "feet") {
        cell.below = std::max(drawn.below + 1, facts.height / 4 + overhang);
        cell.above = std::max(cell.above, cell.below);
        cell.below = anchor == "hub" ? cell.above : cell.below;
    }
    return {puppet.Number("side", cell.side), puppet.Number("above", cell.above), puppet.Number("below", cell.below)};
}

Canvas Cut(std::vector<Canvas> frames, const Extent& cell) {
    for (Canvas& frame : frames) {
        const int origin = frame.width() / 2;
        frame = frame.Cropped(origin - cell.side, origin - cell.above, 2 * cell.side, cell.above + cell.below);
    }
    return Stacked(frames);
}

/// Side by side, each after the first a little way towards a colour of its own, as paint would make it.
Canvas InEveryPaint(const Canvas& strip, int columns) {
    constexpr int kHues = 12;
    Canvas sheet(strip.width() * columns, strip.height());
    for (int column = 0; column < columns; ++column) {
        const bool isHue = column > 0 && column <= 2 * kHues;
        sheet.Paste(isHue ? strip.Tinted(Hue((column - 1) % kHues * 360 / kHues), 55) : strip, column * strip.width(),
                    0);
    }
    return sheet;
}

/// One below the other, in columns of `rows`.
Canvas InColumns(const std::vector<Canvas>& frames, int rows) {
    const Canvas& first = frames.front();
    const int columns = (static_cast<int>(frames.size()) + rows - 1) / rows;
    Canvas sheet(first.width() * columns, first.height() * rows);
    for (int index = 0; const Canvas& frame : frames) {
        sheet.Paste(frame, index / rows * first.width(), index % rows * first.height());
        ++index;
    }
    return sheet;
}

/// Two whole numbers with a separator between them.
std::pair<int, int> NumbersIn(const Entry& line, std::string_view text, char separator) {
    const std::vector<std::string> parts = Split(text, separator);
    if (parts.size() != 2) {
        line.Fail("two numbers expected in \"" + std::string(text) + "\"");
    }
    return {line.ToNumber(parts[0]), line.ToNumber(parts[1])};
}

/// The first and the last pixels of each row. What is cut into pieces, like a beam, still fits together.
void SetSides(Canvas& frame, Rgba color) {
    for (int y = 0; y < frame.height(); ++y) {
        int first = 0;
        int last = frame.width() - 1;
        while (first <= last && !frame.Filled(first, y)) {
            ++first;
        }
        while (last > first && !frame.Filled(last, y)) {
            --last;
        }
        const int thickness = last - first >= 14 ? 2 : 1;
        for (int step = 0; first < last && step < thickness; ++step) {
            frame.Set(first + step, y, color);
            frame.Set(last - step, y, color);
        }
    }
}

bool IsAtEdge(const Canvas& frame, int x, int y) {
    return !frame.Filled(x - 1, y) || !frame.Filled(x + 1, y) || !frame.Filled(x, y - 1) || !frame.Filled(x, y + 1);
}

/// The body's own outermost pixels, in ink.
Canvas Inked(const Canvas& frame) {
    return Painted(frame.width(), frame.height(), [&](int x, int y) {
        const Rgba color = frame.At(x, y);
        return color.visible() && IsAtEdge(frame, x, y) ? Mix(color, kInk.WithAlpha(color.a), 72) : color;
    });
}

} // namespace

Extent ExtentOf(const std::vector<Canvas>& frames) {
    Extent extent;
    for (const Canvas& frame : frames) {
        const int origin = frame.width() / 2;
        for (int y = 0; y < frame.height(); ++y) {
            for (int x = 0; x < frame.width(); ++x) {
                if (frame.Filled(x, y)) {
                    extent.side = std::max({extent.side, origin - x, x + 1 - origin});
                    extent.above = std::max(extent.above, origin - y);
                    extent.below = std::max(extent.below, y + 1 - origin);
                }
            }
        }
    }
    return extent;
}

std::vector<Creature> AllCreatures(const ArtBook& art) {
    std::vector<Creature> creatures;
    std::string missing;
    for (int type = 0; type < CreatureCount(); ++type) {
        const std::string name(NpcName(type));
        const Entry* look = art.Find("creatures", name);
        if (look == nullptr) {
            missing += " " + name;
            continue;
        }
        Creature& creature = creatures.emplace_back(name, FactsOfCreature(type), Puppet(art, *look, name));
        creature.puppet.FitTo(creature.facts.width / 2.0, creature.facts.height / 2.0);
    }
    if (!missing.empty()) {
        throw BakeError("no line in [creatures] for" + missing);
    }
    return creatures;
}

const Creature& CreatureNamed(const std::vector<Creature>& creatures, std::string_view name, const Entry& user) {
    const auto found = std::ranges::find(creatures, name, &Creature::name);
    if (found == creatures.end()) {
        user.Fail("no creature \"" + std::string(name) + "\"");
    }
    return *found;
}

void MarkAsHostile(std::vector<Canvas>& frames) {
    constexpr int kLargest = 32;
    constexpr int kLeastWithCore = 6;
    // Barbs and shadows would leave little of these. They get a pale heart, in the thinnest the whole body.
    constexpr int kSlim = 7;
    constexpr int kThin = 3;
    constexpr Rgba kSpark = Hex(0xfff0dc);
    constexpr Rgba kEmbers[] = {Hex(0xe83c24), Hex(0xfc8430)};
    for (int index = 0; Canvas& frame : frames) {
        const Canvas picture = frame.Trimmed();
        if (std::max(picture.width(), picture.height()) > kLargest) {
            SetSides(frame, kEmbers[0]);
            continue;
        }
        const int thickness = std::min(picture.width(), picture.height());
        if (thickness <= kSlim) {
            frame = Painted(frame.width(), frame.height(), [&](int x, int y) {
                const Rgba color = frame.At(x, y);
                const int light = thickness <= kThin ? 85 : IsAtEdge(frame, x, y) ? 25 : 70;
                return color.visible() ? Mix(color, kSpark, light).WithAlpha(255) : color;
            });
            frame.Outline(kEmbers[0]);
            frame.Outline(kInk);
            continue;
        }
        frame = frame.Tinted(kInk, 22);
        // Between a fiery body and the embers, or they would be one.
        if (std::min(picture.width(), picture.height()) >= kLeastWithCore) {
            frame = Inked(frame);
        }
        frame.Outline(kEmbers[index % 2]);
        const Canvas edged = frame;
        for (int y = 0; y < frame.height(); ++y) {
            for (int x = 0; x < frame.width(); ++x) {
                const bool isBarb = (x + 2 * y + index) % 4 == 0 && !edged.Filled(x, y);
                if (isBarb && (edged.Filled(x - 1, y) || edged.Filled(x + 1, y) || edged.Filled(x, y - 1) ||
                               edged.Filled(x, y + 1))) {
                    frame.Set(x, y, kEmbers[(index + 1) % 2]);
                }
            }
        }
        ++index;
    }
}

Canvas SheetOf(const Puppet& puppet, const CreatureFacts& facts) {
    const std::vector<Canvas> frames = puppet.Frames(facts.frames);
    return Cut(frames, CellOf(puppet, facts, ExtentOf(frames)));
}

Canvas SheetOf(const Puppet& dressed, const Creature& usual, std::string_view piece) {
    const std::vector<Canvas> worn = usual.puppet.Frames(usual.facts.frames);
    return Cut(dressed.Frames(usual.facts.frames, piece), CellOf(usual.puppet, usual.facts, ExtentOf(worn)));
}

Entry LookOf(const Entry& costume, const Entry& usual) {
    Entry look = usual;
    look.place = costume.place;
    look.words.resize(std::max(look.words.size(), costume.words.size()), "-");
    for (std::size_t ramp = 1; ramp < costume.words.size(); ++ramp) {
        if (costume.words[ramp] != "-") {
            look.words[ramp] = costume.words[ramp];
        }
    }
    for (const auto& [key, value] : costume.options) {
        look.options[key] = value;
    }
    return look;
}

void AddDrawnSprites(Tray& tray, bool (*isWanted)(std::string_view image)) {
    constexpr std::string_view kPrefix = "Images/";
    for (const auto& [name, sprite] : tray.art().sprites()) {
        if (!name.starts_with(kPrefix)) {
            continue;
        }
        for (const std::string& image : ExpandBraces(sprite.header, name.substr(kPrefix.size()))) {
            if (isWanted(image)) {
                tray.AddTexels(image, tray.art().Paint(name).Scaled(sprite.header.Number("scale", 2)));
            }
        }
    }
}

void AddCollages(Tray& tray) {
    const ArtBook& art = tray.art();
    for (const Entry& line : art.Catalogue("collages")) {
        // Each word after the size is a frame: sprites with their places, "a@0,4+~b@9,0", mirrored after a tilde.
        const auto [width, height] = NumbersIn(line, line.Word(0), 'x');
        std::vector<Canvas> frames;
        for (int word = 1; word < line.WordCount(); ++word) {
            Canvas& frame = frames.emplace_back(width, height);
            for (const std::string& text : Split(line.Word(word), '+')) {
                std::string_view layer = text;
                const bool isMirrored = layer.starts_with('~');
                layer.remove_prefix(isMirrored ? 1 : 0);
                const std::size_t at = layer.find('@');
                const Canvas sprite = art.Paint(layer.substr(0, at));
                const auto [left, top] =
                    at == layer.npos ? std::pair(0, 0) : NumbersIn(line, layer.substr(at + 1), ',');
                frame.Draw(isMirrored ? sprite.FlippedAcross() : sprite, left, top);
            }
        }
        if (frames.empty()) {
            line.Fail("a collage needs frames");
        }
        const Canvas sheet = InColumns(frames, line.Number("rows", static_cast<int>(frames.size())));
        // Frames may be cut a little larger than they are, the last ones too.
        const int margin = line.Number("margin", 0);
        tray.AddTexels(
            line.name,
            sheet.Cropped(0, 0, sheet.width() + margin, sheet.height() + margin).Scaled(line.Number("scale", 2)));
    }

    for (const Entry& line : art.Catalogue("shines")) {
        const Sprite& sprite = art.SpriteOf(line.Word(0));
        const Canvas picture = art.Paint(line.Word(0));
        tray.Add(line.name, Painted(picture.width(), picture.height(), [&](int x, int y) {
                     const char shade = sprite.rows[static_cast<std::size_t>(y)][static_cast<std::size_t>(x)];
                     return line.Word(1).find(shade) != std::string::npos ? picture.At(x, y) : kClear;
                 }));
    }
}

void AddPictures(Tray& tray, std::string_view catalogue) {
    for (const Entry& look : tray.art().Catalogue(catalogue)) {
        int index = 0;
        for (const std::string& image : ExpandBraces(look, look.name)) {
            Puppet puppet(tray.art(), look, NameBehindImage(image));
            puppet.Resize(1 + index++ * look.Number("growing", 0) / 100.0);

            const bool isSheet = puppet.Number("count", 1) > 1;
            const Canvas picture = isSheet ? SheetOf(puppet, {.frames = puppet.Number("count", 1)}) : puppet.Still(1);
            tray.Add(image, InEveryPaint(picture, puppet.Number("columns", 1)).Faded(puppet.Number("opacity", 100)));
        }
    }
}

} // namespace sod::bake::creatures
