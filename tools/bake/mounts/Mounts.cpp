// What players ride. A mount is drawn in layers, before and behind its rider; all its sheets have frames of one size.
#include "bake/creatures/Sheets.h"
#include "bake/kit/Family.h"
#include "bake/mounts/MountFacts.h"
#include "bake/projectiles/ImageNames.h"

namespace sod::bake::mounts {
namespace {

using creatures::Extent;
using creatures::Puppet;

struct Layer {
    std::string image;
    /// Equal squares whose centre is on the ground, under the middle of the rider.
    std::vector<Canvas> frames;
};

struct Sheets {
    MountFacts facts;
    std::vector<Layer> layers{};
    int width = 0;
    int height = 0;
};

/// The line as a puppet wants it: without the mount's name, and facing as players do.
Entry LookOf(const Entry& line) {
    Entry look = line;
    look.words.erase(look.words.begin());
    look.options.try_emplace("faces", "right");
    return look;
}

/// The smallest frame that holds every layer. The game turns its centre about the rider, so the ground lies that far
/// below the centre, and it never shows a frame's last row.
void FitCell(Sheets& sheets, const Entry& line) {
    for (const Layer& layer : sheets.layers) {
        const Extent extent = creatures::ExtentOf(layer.frames);
        const int half = std::max(extent.above - sheets.facts.ground, extent.below + sheets.facts.ground) + 1;
        sheets.width = std::max(sheets.width, 2 * (extent.side + std::abs(sheets.facts.ahead)));
        sheets.height = std::max(sheets.height, 2 * half);
    }
    sheets.width = line.Number("width", sheets.width);
    sheets.height = line.Number("height", sheets.height);
}

Canvas SheetOf(const Layer& layer, const Sheets& sheets) {
    std::vector<Canvas> frames = layer.frames;
    for (Canvas& frame : frames) {
        const int origin = frame.width() / 2;
        frame = frame.Cropped(origin + sheets.facts.ahead - sheets.width / 2,
                              origin - sheets.facts.ground - sheets.height / 2, sheets.width, sheets.height);
    }
    return Stacked(frames);
}

/// Pictures that the game places about their own middles, or hangs from their tops.
void AddExtras(Tray& tray) {
    for (const Entry& line : tray.art().Catalogue("mounts.extras")) {
        Entry look = line;
        look.options.try_emplace("faces", "right");
        std::vector<Canvas> frames = Puppet(tray.art(), look, line.name).Frames(line.Number("rows", 1));
        const Extent extent = creatures::ExtentOf(frames);
        for (Canvas& frame : frames) {
            const int origin = frame.width() / 2;
            frame = frame.Cropped(origin - extent.side, origin - extent.above, 2 * extent.side,
                                  extent.above + extent.below + 1);
        }
        const Canvas sheet = Stacked(frames);
        tray.Add(projectiles::ImageNamed(line.name, line),
                 Painted(sheet.width() * line.Number("columns", 1), sheet.height(),
                         [&](int x, int y) { return sheet.Wrapped(x, y); }));
    }
}

void BakeMounts(Tray& tray) {
    std::map<std::string, Sheets> mounts;
    for (const Entry& line : tray.art().Catalogue("mounts")) {
        const std::string& name = line.Word(0);
        Sheets& sheets = mounts.try_emplace(name, Sheets{FactsOfMount(name, line)}).first->second;
        const Entry look = LookOf(line);
        const Puppet puppet(tray.art(), look, name);
        // What turns as a whole is drawn about its hub, which is a frame's centre.
        if (puppet.Option("anchor") == "hub") {
            sheets.facts.ground = 0;
            sheets.facts.ahead = 0;
        }
        const int count = line.Number("rows", sheets.facts.frames);
        sheets.layers.push_back({projectiles::ImageNamed(line.name, line), puppet.Frames(count, line.Text("piece"))});
        FitCell(sheets, line);
    }
    for (const auto& [name, sheets] : mounts) {
        for (const Layer& layer : sheets.layers) {
            tray.Add(layer.image, SheetOf(layer, sheets));
        }
    }
    AddExtras(tray);
}

const FamilyRegistration kMounts{{.name = "mounts",
                                  .bake = BakeMounts,
                                  .inputs = {"tools/bake/creatures", "tools/bake/projectiles", "assets/art/creatures",
                                             "assets/art/characters", "src/game/mounts", "src/content/ids"}}};

} // namespace
} // namespace sod::bake::mounts
