// A plain picture of workable size for every image that the game asks for, used until a family draws the real one.
#include "bake/kit/Family.h"

namespace sod::bake {
namespace {

constexpr Rgba kPutty = Hex(0xc9b8d4);

/// Cells of 16 texels on a pitch of 18, as tile sheets have them.
Rgba CellTexel(int x, int y) {
    const int across = x % 18;
    const int down = y % 18;
    if (across >= 16 || down >= 16) {
        return kClear;
    }
    return across >= 14 || down >= 14 ? Mix(kPutty, kInk, 40) : kPutty;
}

Canvas Lozenge(int width, int height) {
    Canvas frame(width, height);
    const int rim = std::min(width, height) > 8 ? 2 : 0;
    frame.Oval(0, 0, width, height, kInk);
    frame.Oval(rim, rim, width - 2 * rim, height - 2 * rim, kPutty);
    return frame;
}

/// A figure about as large as a player's body, standing on the bottom of the frame.
Canvas Figure(int width, int height) {
    Canvas frame(width, height);
    frame.Draw(Lozenge(20, 42), (width - 20) / 2, height - 44);
    return frame;
}

Canvas DrawFrame(const Entry& entry, int width, int height) {
    const std::string look = entry.Text("look", "lozenge");
    if (look == "lozenge") {
        return Lozenge(width, height);
    }
    if (look == "figure") {
        return Figure(width, height);
    }
    if (look == "cells") {
        return Painted(width, height, CellTexel);
    }
    if (look == "panel") {
        Canvas panel(width, height, kInk);
        panel.Rect(2, 2, width - 4, height - 4, Hex(0x5b6aa8));
        return panel;
    }
    if (look != "clear") {
        entry.Fail("there is no look '" + look + "'");
    }
    return Canvas(width, height);
}

void BakeStandIns(Tray& tray) {
    for (const Entry& entry : tray.art().Catalogue("images")) {
        const Canvas frame = DrawFrame(entry, entry.ToNumber(entry.Word(0)), entry.ToNumber(entry.Word(1)));
        const std::vector<std::string> names = ExpandBraces(entry, entry.name);
        tray.AddTexels(names.front(), Stacked(std::vector(static_cast<std::size_t>(entry.Number("frames", 1)), frame)));
        for (const std::string& name : std::span(names).subspan(1)) {
            tray.Alias(name, names.front());
        }
    }
}

const FamilyRegistration kStandIns{{.name = "standins", .bake = BakeStandIns, .standIn = true}};

} // namespace
} // namespace sod::bake
