// The front end's pictures: its icons, and the little landscapes that stand for worlds.
#include <cmath>
#include <numbers>

#include "bake/kit/Family.h"

namespace sod::bake {
namespace {

// As large as the layouts show them.
constexpr int kIconSize = 32;
constexpr int kPreviewSize = 36;

Canvas Sky(int size, const Ramp& ramp) {
    return Painted(size, size, [&](int, int y) { return Mix(ramp[kBase], ramp[kGlint], y / 4 * 400 / size); });
}

/// Rolling ground with `hills` crests, about a third of the picture deep.
Canvas Ground(const ArtBook& art, int size, const Ramp& turf, int hills) {
    const Ramp dirt = art.RampOf("dirt");
    return Painted(size, size, [&](int x, int y) {
        const double wave = std::sin(x * hills * 2 * std::numbers::pi / size);
        const int depth = y - size * 2 / 3 - static_cast<int>(std::lround(wave * 1.6));
        return depth < 0    ? kClear
               : depth == 0 ? turf[kLight]
               : depth < 3  ? turf[kBase]
                            : dirt[depth == 3 ? kShadow : kBase];
    });
}

/// Two trees, each in the colour of an evil.
Canvas WorldIcon(const ArtBook& art, bool hallowed, const char* left, const char* right, const std::string& emblem) {
    Canvas icon = Sky(kIconSize, art.RampOf(hallowed ? "fairy" : "menuSky"));
    icon.Draw(art.Paint("menu.tree", {art.RampOf(left), art.RampOf("wood")}), 3, 12);
    icon.Draw(art.Paint("menu.tree", {art.RampOf(right), art.RampOf("wood")}), 18, 10);
    icon.Draw(Ground(art, kIconSize, art.RampOf("grass"), 1), 0, 0);
    if (!emblem.empty()) {
        icon.Draw(art.Paint("menu.emblem." + emblem), kIconSize - 11, kIconSize - 10);
    }
    icon.Frame(0, 0, kIconSize, kIconSize, art.RampOf("wood")[kOutline]);
    return icon;
}

/// Seven variations across and sixteen frames down, in which bands of the picture slip sideways.
Canvas Scrambled(const Canvas& icon) {
    return Painted(kIconSize * 7, kIconSize * 16, [&](int x, int y) {
        const int frame = y / kIconSize;
        const int band = y % kIconSize / 4;
        const int slip = frame == 0 ? 0 : (band * 5 + frame * 3 + x / kIconSize * band) % 7 - 3;
        return icon.At((x + slip + kIconSize) % kIconSize, y % kIconSize);
    });
}

void BakeWorldIcons(Tray& tray) {
    const ArtBook& art = tray.art();
    for (const bool hallowed : {false, true}) {
        const std::string stem = hallowed ? "UI/IconHallow" : "UI/Icon";
        for (const std::string mode : {"", "AAM", "FedBigOwls", "Anniversary", "Hungerwild", "Remix", "Traps"}) {
            tray.Add(stem + "Corruption" + mode, WorldIcon(art, hallowed, "leaf", "purple", mode));
            tray.Add(stem + "Crimson" + mode, WorldIcon(art, hallowed, "leaf", "red", mode));
        }
        tray.Add(stem + "CorruptionCrimson", WorldIcon(art, hallowed, "purple", "red", ""));
        tray.Add(stem + "Everything", WorldIcon(art, hallowed, "purple", "red", "Anniversary").FlippedDown());
    }
    tray.Add("UI/IconEverythingAnimated", Scrambled(WorldIcon(art, false, "purple", "red", "Remix")));
}

void BakePreviews(Tray& tray) {
    const ArtBook& art = tray.art();
    const auto add = [&](const std::string& name, const Canvas& picture, int left = 0, int top = 0) {
        Canvas layer(kPreviewSize, kPreviewSize);
        layer.Draw(picture, left, top);
        tray.Add("UI/WorldCreation/Preview" + name, layer);
    };
    for (const auto& [name, sky] : {std::pair{"Normal", "menuSky"}, {"Expert", "orange"}, {"Master", "menuNight"}}) {
        add(std::string("Difficulty") + name + "1", Sky(kPreviewSize, art.RampOf(sky)));
    }
    for (const auto& [name, fur] :
         {std::pair{"Normal", "white"}, {"Expert", "gold"}, {"Master", "red"}, {"Creative", "pink"}}) {
        const Canvas bunny = art.Paint("menu.bunny", {art.RampOf(fur)});
        add(std::string("Difficulty") + name + "2", bunny, 4, 19);
        tray.Add(std::string("UI/WorldCreation/IconDifficulty") + name, bunny);
    }
    for (const auto& [name, evil] : {std::pair{"Random", "gray"}, {"Corruption", "purple"}, {"Crimson", "red"}}) {
        add(std::string("Evil") + name, art.Paint("menu.tree", {art.RampOf(evil), art.RampOf("wood")}), 23, 14);
    }

    // A larger world has more mountains behind it.
    Canvas mountains(kPreviewSize, kPreviewSize);
    int count = 0;
    for (const char* name : {"SizeSmall", "SizeMedium", "SizeLarge"}) {
        const int middle = 6 + 11 * count;
        const int top = 16 - 5 * count++;
        Canvas land(kPreviewSize, kPreviewSize);
        land.Polygon({{middle - 18, 33}, {middle, top}, {middle + 18, 33}},
                     art.RampOf("slate")[count % 2 ? kLight : kBase]);
        land.Draw(mountains, 0, 0);
        mountains = land;
        land.Draw(Ground(art, kPreviewSize, art.RampOf("grass"), count), 0, 0);
        add(name, land);
    }

    constexpr int kBorderSize = kPreviewSize + 4;
    Canvas border(kBorderSize, kBorderSize);
    border.Frame(0, 0, kBorderSize, kBorderSize, art.RampOf("wood")[kOutline]);
    border.Frame(1, 1, kBorderSize - 2, kBorderSize - 2, art.RampOf("wood")[kLight]);
    tray.Add("UI/WorldCreation/PreviewBorder", border);
}

void BakeMenus(Tray& tray) {
    tray.AddNamedSprites();
    // One strip of a colour slider's track.
    tray.AddTexels("ColorBlip", Canvas(1, 8, kWhite));
    BakeWorldIcons(tray);
    BakePreviews(tray);
}

const FamilyRegistration kMenus{{.name = "menus", .bake = BakeMenus}};

} // namespace
} // namespace sod::bake
