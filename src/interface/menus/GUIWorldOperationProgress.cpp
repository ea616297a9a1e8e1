/*
 * Draws a small mark during a game while something is saved or uploaded, or while the world turns
 * to hard mode. Both cases share a backing, a spinner and a pulsing icon; the conversion adds its
 * percentage. Nothing is stored but the icon's place in its two curves, which moves on only while
 * the mark is drawn.
 */
#include "interface/menus/GUIWorldOperationProgress.h"

#include "content/localization/LegacyTexts.h"
#include "framework/platform/files/CacheFileManager.h"
#include "framework/platform/files/FileManager.h"
#include "game/saves/world/WorldFile.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "interface/hud/GUIMultiplayerChat.h"
#include "interface/layouts/WorldOperationProgress_Layout.h"
#include "interface/menus/MenuControls.h"

namespace sod {

using namespace Menus;

namespace {

/// Advances `time` round the curve, and gives its value there.
float Loop(const engine::Curve& curve, float& time) {
    time += FrameSeconds();
    // The last key's time is the length of a round: with 2 seconds, 2.02 becomes 0.02, so the
    // overshoot is kept and the pulse does not jerk. An empty curve has no length and is not
    // wrapped.
    if (const float period = curve.keys.empty() ? 0 : curve.keys.back().time; period > 0 && time > period) {
        time = std::fmod(time, period);
    }
    return curve.Evaluate(time);
}

Texture2D* GetIcon() {
    return Texture_Layout(fmt::format("Images/UI/Icon{}{}", Main::hardMode ? "Hallow" : "",
                                      WorldGen::crimson ? "Crimson" : "Corruption"))
        .Texture();
}

} // namespace

void GUIWorldOperationProgress::Draw() {
    const WorldOperationProgress_Layout& layout = *WorldOperationProgress_Layout::Instance;
    const bool converting = WorldGen::IsGeneratingHardMode;
    const bool saving = WorldFile::SavingWorld || WorldGen::SavingSettings || WorldGen::SavingPlayer ||
                        IsUploadingFiles(Deref(FileManager::Instance));
    if (!layout.Enabled || (!converting && !saving)) {
        return;
    }

    GUIPanel::Draw(layout.Backing);
    DrawSpinner(layout.ProgressIcon);
    PulseIcon();
    // With the chat shown, only the backing and the spinner remain. The pulse has already moved on
    // above, so the icon comes back in step.
    if (Gui().GUIMultiplayerChat->mode == GUIMultiplayerChat::ChatMode::Shown) {
        return;
    }

    std::string text;
    if (converting) {
        const std::string caption = layout.FullHMStatus ? Lang::gen[GenText::WaitingForHardmode].Value() + " " : "";
        text = fmt::format("{}{}%", caption, WorldGen::HardModeProgress.load());
    }
    GUITransactionButton::Draw(layout.HMConversionIcon, GetIcon(), text, false, HMConversionIconScale);
}

// Writes into the shared layout, from which Draw then takes the icon's size and colours. The two
// curves keep separate times, as their lengths may differ. An alpha of 1 becomes 255.
void GUIWorldOperationProgress::PulseIcon() {
    WorldOperationProgress_Layout& layout = *WorldOperationProgress_Layout::Instance;
    TransactionButton_Layout& icon = layout.HMConversionIcon;
    icon.ForcedItemScale = icon.ForcedIconScale = Loop(layout.HMIconScale, scaleAnimationTime);
    icon.IconColour.A = icon.ItemColour.A = icon.PressedIconColour.A = icon.PressedItemColour.A =
        ToByte(Loop(layout.HMIconAlpha, alphaAnimationTime) * 255);
}

} // namespace sod
