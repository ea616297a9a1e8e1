#include "interface/menus/saves/WorldIcon.h"

#include "content/assets/SpriteSheets.h"
#include "game/saves/world/WorldFileData.h"
#include "game/state/GameRandom.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/widgets/GUIPanel.h"

namespace sod {

namespace {

constexpr int kGlitchVariations = 7;
constexpr int kGlitchFrames = 16;

/// The first that a world has decides its icon.
constexpr std::pair<bool WorldFileData::*, const char*> kModeSuffixes[] = {
    {&WorldFileData::AskAnyMarten, "AAM"},        {&WorldFileData::FedBigOwls, "FedBigOwls"},
    {&WorldFileData::Anniversary, "Anniversary"}, {&WorldFileData::Hungerwild, "Hungerwild"},
    {&WorldFileData::RemixWorld, "Remix"},        {&WorldFileData::GoFlintWorld, "Traps"},
};

bool IsGlitched(const WorldFileData& world) {
    return world.DrunkWorld && world.RemixWorld;
}

void UpdateGlitchAnimation(WorldFileData& world) {
    const int wait = world._glitchFrame == 0 ? Main::rand().Next(15, 121) : Main::rand().Next(3, 4);
    if (++world._glitchFrameCounter < wait) {
        return;
    }
    world._glitchFrameCounter = 0;
    world._glitchFrame = (world._glitchFrame + 1) % kGlitchFrames;
    if (world._glitchFrame != 0 && world._glitchFrame % 4 == 0 && Main::rand().Next(3) == 0) {
        world._glitchVariation = Main::rand().Next(kGlitchVariations);
    }
}

} // namespace

std::string WorldIconName(const WorldFileData& world) {
    if (IsGlitched(world)) {
        return "Images/UI/IconEverythingAnimated";
    }
    std::string name = std::string("Images/UI/Icon") + (world.IsHardMode ? "Hallow" : "");
    if (world.ZenithWorld || world.DrunkWorld) {
        return name + (world.ZenithWorld ? "Everything" : "CorruptionCrimson");
    }
    name += world.HasCorruption ? "Corruption" : "Crimson";
    for (const auto& [mode, suffix] : kModeSuffixes) {
        if (world.*mode) {
            return name + suffix;
        }
    }
    return name;
}

void DrawWorldIcon(WorldFileData& world, const Panel_Layout& box) {
    const Texture_Layout image(WorldIconName(world));
    Texture2D& icon = Deref(image.Texture());
    Rectangle frame = icon.Bounds();
    if (IsGlitched(world)) {
        UpdateGlitchAnimation(world);
        frame = Utils::Frame(icon, kGlitchVariations, kGlitchFrames, world._glitchVariation, world._glitchFrame);
    }
    const ScopedValue stretched(GUIPanel::forceRescale, true);
    GUIPanel::DrawBacking(LayoutCalculator::GetAnchoredPosition(box) - box.Size / 2, box.Size, &icon, Color::White,
                          frame);
}

} // namespace sod
