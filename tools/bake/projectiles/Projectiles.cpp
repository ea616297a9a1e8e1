// The sheets of projectiles, and the chains, glows and outlines that are drawn with them.
#include "bake/creatures/Sheets.h"
#include "bake/icons/ItemIcon.h"
#include "bake/kit/Family.h"
#include "bake/kit/IdNames.h"
#include "bake/projectiles/ImageNames.h"
#include "bake/projectiles/Studio.h"
#include "content/ids/AllProjectiles.h"

namespace sod::bake::projectiles {
namespace {

Canvas SideBySide(const std::vector<Canvas>& frames) {
    const int width = frames.front().width();
    return Painted(width * static_cast<int>(frames.size()), frames.front().height(),
                   [&](int x, int y) { return frames[static_cast<std::size_t>(x / width)].At(x % width, y); });
}

Canvas SheetOf(const std::vector<Canvas>& frames, const Entry& line) {
    const Canvas strip = line.Has("across") ? SideBySide(frames) : Stacked(frames);
    const Canvas further = line.Has("flower") ? BrightPartsOf(strip) : strip;
    return Painted(strip.width() * line.Number("columns", 1), strip.height() * line.Number("rows", 1),
                   [&](int x, int y) { return (x < strip.width() ? strip : further).Wrapped(x, y); })
        .Faded(line.Number("opacity", 100));
}

/// The outermost pixels in white, for the game to tint.
Canvas RimOf(const Canvas& sheet) {
    return Painted(sheet.width(), sheet.height(), [&](int x, int y) {
        const bool inside =
            sheet.Filled(x - 1, y) && sheet.Filled(x + 1, y) && sheet.Filled(x, y - 1) && sheet.Filled(x, y + 1);
        return sheet.Filled(x, y) && !inside ? kWhite : kClear;
    });
}

/// An oval of light as large as each column of the sheet and in the colour of its middle, for what the game enlarges
/// many times or strings together.
Canvas SoftenedIn(int texelsToPixel, const Canvas& sheet, int columns) {
    const int width = sheet.width() / columns * texelsToPixel;
    const int height = sheet.height() * texelsToPixel;
    const Rgba light = sheet.At(sheet.width() / columns / 2, sheet.height() / 2);
    return Painted(width * columns, height, [&](int x, int y) {
        const double across = (2 * (x % width) + 1.0) / width - 1;
        const double down = (2 * y + 1.0) / height - 1;
        const double nearness = std::max(0.0, 1 - across * across - down * down);
        return Mix(kClear, light, static_cast<int>(100 * nearness * nearness));
    });
}

void AddWithLayers(Tray& tray, const std::string& image, const Canvas& sheet, const Entry& line) {
    if (const int texels = line.Number("soft", 0)) {
        tray.AddTexels(image, SoftenedIn(texels, sheet, line.Number("columns", 1)));
    } else {
        tray.Add(image, sheet);
    }
    if (line.Has("glow")) {
        tray.Add(ImageNamed(line.Text("glow"), line),
                 Stacked(std::vector(static_cast<std::size_t>(line.Number("glows", 1)), BrightPartsOf(sheet))));
    }
    if (line.Has("rim")) {
        tray.Add(ImageNamed(line.Text("rim"), line), RimOf(sheet));
    }
}

/// A coloured edge lies around the body, which may fill its frame. Nothing moves by this: the game centres a frame
/// sideways, and hangs some from their top, where a single pixel does no harm.
void MakeRoomForEdge(std::vector<Canvas>& frames, const Entry& line) {
    if (line.Has("bare") || line.Has("across")) {
        return;
    }
    for (Canvas& frame : frames) {
        frame = frame.Cropped(-2, -1, frame.width() + 4, frame.height() + 2);
    }
}

void AddProjectiles(Tray& tray, const Studio& studio) {
    std::string missing;
    for (int type = 0; type < ProjectileID::Count; ++type) {
        const std::string name(ProjectileName(type));
        const Entry* line = tray.art().Find("projectiles", name.empty() ? "None" : name);
        if (line == nullptr) {
            missing += " " + name;
            continue;
        }

        const ProjectileFacts facts = FactsOfProjectile(type);
        std::vector<Canvas> frames = studio.Frames(*line, name, facts);
        if (facts.hostile && !line->Has("unmarked")) {
            MakeRoomForEdge(frames, *line);
            creatures::MarkAsHostile(frames);
        } else if (!facts.hostile && line->Has("own")) {
            MakeRoomForEdge(frames, *line);
            for (Canvas& frame : frames) {
                frame.Outline(Hex(0xfff4c0));
            }
        }
        const Canvas sheet = SheetOf(frames, *line);
        AddWithLayers(tray, Numbered("Projectile_", type), sheet, *line);
        if (facts.glowMask >= 0) {
            tray.Add(Numbered("Glow_", facts.glowMask), BrightPartsOf(sheet));
        }
    }
    if (!missing.empty()) {
        throw BakeError("no line in [projectiles] for" + missing);
    }
}

void BakeProjectiles(Tray& tray) {
    const Studio studio(tray.art());
    AddProjectiles(tray, studio);
    for (const Entry& line : tray.art().Catalogue("projectiles.extras")) {
        for (const std::string& name : ExpandBraces(line, line.name)) {
            std::vector<Canvas> frames = studio.Frames(line, name, {});
            if (line.Has("foe")) {
                creatures::MarkAsHostile(frames);
            }
            AddWithLayers(tray, ImageNamed(name, line), SheetOf(frames, line), line);
        }
    }
}

const FamilyRegistration kProjectiles{{.name = "projectiles", .bake = BakeProjectiles, .inputs = kIconInputs}};

} // namespace
} // namespace sod::bake::projectiles
