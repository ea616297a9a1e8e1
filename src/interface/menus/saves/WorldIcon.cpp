/*
 * Chooses a world's icon from its flags and stretches it over a layout box. The flags are turned
 * into an image name, the texture is loaded by that name, and `FillBox` draws all of it or, for a
 * glitched world, one cell of an animation sheet. The animation's state lives in the world and
 * advances with each draw.
 */
#include "interface/menus/saves/WorldIcon.h"

#include "content/assets/SpriteSheets.h"
#include "game/entities/WorldFileData.h"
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

// Takes the anchored position as the box's centre: at (300, 200) with a size of 60 by 60, drawing
// starts at (270, 170). The rescale flag is restored on return.
void FillBox(const Panel_Layout& box, Texture2D& icon, Rectangle frame) {
    const ScopedValue stretched(GUIPanel::forceRescale, true);
    GUIPanel::DrawBacking(LayoutCalculator::GetAnchoredPosition(box) - box.Size / 2, box.Size, &icon, Color::White,
                          frame);
}

// Counts draws, not time, so a world drawn twice in a frame runs twice as fast.
void UpdateGlitchAnimation(WorldFileData& world) {
    // Drawn anew in each call. Frame 0 therefore lasts at least 15 draws and at most 120, with the
    // chance to move on growing in between; the other frames last 3, as the upper bound is
    // exclusive.
    const int wait = world._glitchFrame == 0 ? Main::rand().Next(15, 121) : Main::rand().Next(3, 4);
    if (++world._glitchFrameCounter < wait) {
        return;
    }
    world._glitchFrameCounter = 0;
    world._glitchFrame = (world._glitchFrame + 1) % kGlitchFrames;
    // The variation can change only at frames 4, 8 and 12, with a chance of one in three, and may
    // come out the same.
    if (world._glitchFrame != 0 && world._glitchFrame % 4 == 0 && Main::rand().Next(3) == 0) {
        world._glitchVariation = Main::rand().Next(kGlitchVariations);
    }
}

/// The image that also shows its special mode.
std::string WorldIconName(const WorldFileData& world) {
    // The order matters: this pair of flags includes `DrunkWorld`, so the next test would
    // otherwise catch it.
    if (IsGlitched(world)) {
        return "Images/UI/IconEverythingAnimated";
    }
    if (world.ZenithWorld || world.DrunkWorld) {
        return fmt::format("Images/UI/Icon{}{}", world.IsHardMode ? "Hallow" : "",
                           world.ZenithWorld ? "Everything" : "CorruptionCrimson");
    }
    const std::string name = PlainWorldIconName(world.IsHardMode, world.HasCorruption);
    // A hard mode world with corruption and `FedBigOwls` gives
    // "Images/UI/IconHallowCorruptionFedBigOwls". Further flags are ignored after the first match.
    for (const auto& [mode, suffix] : kModeSuffixes) {
        if (world.*mode) {
            return name + suffix;
        }
    }
    return name;
}

} // namespace

std::string PlainWorldIconName(bool hardMode, bool corruption) {
    return fmt::format("Images/UI/Icon{}{}", hardMode ? "Hallow" : "", corruption ? "Corruption" : "Crimson");
}

void DrawWorldIcon(const std::string& name, const Panel_Layout& box) {
    const Texture_Layout image(name);
    Texture2D& icon = Deref(image.Texture());
    FillBox(box, icon, icon.Bounds());
}

// Takes the world as non-const because drawing advances its animation.
void DrawWorldIcon(WorldFileData& world, const Panel_Layout& box) {
    const Texture_Layout image(WorldIconName(world));
    Texture2D& icon = Deref(image.Texture());
    Rectangle frame = icon.Bounds();
    if (IsGlitched(world)) {
        UpdateGlitchAnimation(world);
        // Variations are the sheet's columns and frames its rows.
        frame = Utils::Frame(icon, kGlitchVariations, kGlitchFrames, world._glitchVariation, world._glitchFrame);
    }
    FillBox(box, icon, frame);
}

} // namespace sod
