// The sheet of every creature, and the heads and portraits that are made from them.
#include "bake/creatures/Sheets.h"

#include <map>

namespace sod::bake::creatures {
namespace {

constexpr int kBossHeadSize = 16;
constexpr int kPortraitSize = 28;

/// One frame of a creature, or its head if it has one, drawn again small enough for a square.
Canvas Miniature(Creature creature, int size, std::string_view piece) {
    piece = creature.Still(piece).width() > 0 ? piece : std::string_view();
    const Canvas whole = creature.Still(piece);
    const int longest = std::max(whole.width(), whole.height());
    if (longest > size) {
        creature.puppet.Resize((size - 2.0) / (longest - 2));
    }
    return creature.Still(piece);
}

/// The first frame of a sheet that was drawn pixel by pixel, small enough for a square.
Canvas Reduced(const Canvas& sheet, int frames, int size) {
    const int height = sheet.height() / frames;
    const int step = (std::max(sheet.width(), height) + size - 1) / size;
    return Painted(sheet.width() / step, height / step, [&](int x, int y) {
        const Canvas block = sheet.Cropped(x * step, y * step, step, step);
        const auto filled = std::ranges::count_if(block.pixels(), [](Rgba pixel) { return pixel.visible(); });
        return 2 * filled >= step * step ? block.MeanColor().WithAlpha(255) : kClear;
    });
}

void AddSheets(Tray& tray, const std::vector<Creature>& creatures) {
    for (int type = 0; const Creature& creature : creatures) {
        const std::string image = creature.puppet.Option("image", Numbered("NPC_", type++));
        if (image != "none" && !tray.Has(image)) {
            tray.Add(image, SheetOf(creature.puppet, creature.facts));
        }
        const std::string bossHead = Numbered("NPC_Head_Boss_", creature.facts.bossHead);
        if (creature.facts.bossHead >= 0 && !tray.Has(bossHead)) {
            tray.Add(bossHead, Miniature(creature, kBossHeadSize, "head"));
        }
    }
}

/// How vivid a pixel is.
int BrillianceOf(Rgba pixel) {
    const auto [dark, bright] = std::minmax({pixel.r, pixel.g, pixel.b});
    return pixel.visible() ? 2 * bright + (bright - dark) : 0;
}

/// What stands out most on a sheet: lamps, flames and eyes. That is its most vivid colours, up to a sixth of it.
Canvas BrightestOf(const Canvas& sheet) {
    std::map<int, std::size_t, std::greater<>> counts;
    std::size_t visible = 0;
    for (const Rgba pixel : sheet.pixels()) {
        ++counts[BrillianceOf(pixel)];
        visible += pixel.visible();
    }
    int dimmest = counts.begin()->first;
    std::size_t taken = 0;
    for (const auto& [brilliance, count] : counts) {
        taken += count;
        if (taken > visible / 6 || 100 * brilliance < 88 * counts.begin()->first) {
            break;
        }
        dimmest = brilliance;
    }
    return Painted(sheet.width(), sheet.height(), [&](int x, int y) {
        const Rgba pixel = sheet.At(x, y);
        return pixel.visible() && BrillianceOf(pixel) >= dimmest ? pixel : kClear;
    });
}

/// The white of a sheet.
Canvas WhitesOf(const Canvas& sheet) {
    return Painted(sheet.width(), sheet.height(), [&sheet](int x, int y) {
        const Rgba pixel = sheet.At(x, y);
        return pixel.visible() && std::min({pixel.r, pixel.g, pixel.b}) > 224 ? pixel : kClear;
    });
}

/// A line names an image and the creature whose shining parts it shows, or all of it with `whole=yes`, or only what is
/// white with `white=yes`, for creatures of several colours that share the image.
void AddLamps(Tray& tray, const std::vector<Creature>& creatures) {
    for (const Entry& line : tray.art().Catalogue("lamps")) {
        const Creature& creature = CreatureNamed(creatures, line.Word(0), line);
        const auto type = &creature - creatures.data();
        const std::string image = creature.puppet.Option("image", Numbered("NPC_", static_cast<int>(type)));
        const Canvas& sheet = *tray.images().at(image).pixels;
        for (const std::string& name : ExpandBraces(line, line.name)) {
            if (!tray.Has(name)) {
                tray.AddTexels(name, line.Has("whole")   ? sheet
                                     : line.Has("white") ? WhitesOf(sheet)
                                                         : BrightestOf(sheet));
            }
        }
    }
}

/// A line names an image, whose other look it is, and what differs.
void AddCostumes(Tray& tray, const std::vector<Creature>& creatures) {
    for (const Entry& line : tray.art().Catalogue("costumes")) {
        const Creature& usual = CreatureNamed(creatures, line.Word(0), line);
        const Entry look = LookOf(line, *tray.art().Find("creatures", usual.name));
        Creature dressed{line.name, usual.facts, Puppet(tray.art(), look, line.name)};
        dressed.puppet.FitTo(usual.facts.width / 2.0, usual.facts.height / 2.0);
        tray.Add(line.name, SheetOf(dressed.puppet, usual));
        if (line.Has("icon")) {
            tray.Add("NPC_Head_" + line.Text("icon"), Miniature(dressed, kBossHeadSize, "head"));
        }
    }
}

/// A line names an image and then a creature; a run of images takes a run of creatures.
void AddHeads(Tray& tray, const std::vector<Creature>& creatures) {
    for (const Entry& line : tray.art().Catalogue("likenesses")) {
        for (int index = 0; const std::string& image : ExpandBraces(line, line.name)) {
            const Creature& creature = CreatureNamed(creatures, line.Word(index++ % line.WordCount()), line);
            Canvas head = Miniature(creature, kBossHeadSize, "head");
            if (line.Has("tint")) {
                head = head.Tinted(tray.art().ColorOf(line.Text("tint"), line), line.Number("by", 35));
            }
            tray.Add(image, head);
        }
    }
}

void AddPortraits(Tray& tray, const std::vector<Creature>& creatures) {
    for (const Entry& line : tray.art().Catalogue("portraits")) {
        for (const std::string& type : ExpandBraces(line, line.name)) {
            const Creature& creature = creatures.at(static_cast<std::size_t>(line.ToNumber(type)));
            const std::string sheet = "NPC_" + type;
            tray.Add("UI/Bestiary/NPCs/" + sheet,
                     tray.art().HasSprite("Images/" + sheet)
                         ? Reduced(*tray.images().at(sheet).pixels, creature.facts.frames, kPortraitSize)
                         : Miniature(creature, kPortraitSize, {}));
        }
    }
}

void BakeCreatures(Tray& tray) {
    const std::vector<Creature> creatures = AllCreatures(tray.art());
    AddDrawnSprites(tray, [](std::string_view image) { return !image.starts_with("Gore_"); });
    AddCollages(tray);
    AddSheets(tray, creatures);
    AddLamps(tray, creatures);
    AddCostumes(tray, creatures);
    AddTownTrappings(tray, creatures);
    AddHeads(tray, creatures);
    AddPortraits(tray, creatures);
    AddPictures(tray, "trappings");
}

const FamilyRegistration kCreatures{{.name = "creatures", .bake = BakeCreatures, .inputs = kCreatureInputs}};

} // namespace
} // namespace sod::bake::creatures
