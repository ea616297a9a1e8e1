/*
 * Draws the page shown while a world is generated: tips, a status line, and one bar for the whole
 * and one for the current pass. It draws from the progress object that the creation menu hands
 * over, and reads the generator's flags anew on each frame. Special kinds of world change the
 * words and the colours, not the progress itself.
 */
#include "interface/menus/GUIWorldGenerateMenu.h"

#include "base/core/SharedValue.h"
#include "base/core/Utf16.h"
#include "game/state/GameRandom.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldProgress.h"
#include "game/worldgen/pipeline/GenerationProgress.h"
#include "interface/layouts/WorldGenerateMenu_Layout.h"
#include "interface/menus/MenuControls.h"
#include "interface/widgets/GUIProgressBar.h"

namespace sod {

using namespace Menus;

namespace {

// One number, then up to three more, each with an even chance, run together into at most 36
// digits. It is drawn anew on every call, so the status line keeps changing.
std::string Gibberish() {
    constexpr int kLargestNumber = 999'999'999;
    std::string text = std::to_string(Main::rand().Next(kLargestNumber));
    for (int extra = 0; extra < 3; extra++) {
        if (Main::rand().Next(2) == 0) {
            text += std::to_string(Main::rand().Next(kLargestNumber));
        }
    }
    return text;
}

/// The pass's own words, unless a hidden mode makes a joke of them.
std::string StatusText(const GenerationProgress& progress) {
    if (ReadShared(WorldGen::getGoodWorldGen)) {
        std::u32string letters = ToUtf32(progress.Message());
        // Reversed letter by letter in UTF-32, so that no character is cut apart. The words stay
        // the right way round only when both of these flags are set.
        if (!WorldGen::goFlintWorldGen || !ReadShared(WorldGen::placingTraps)) {
            std::ranges::reverse(letters);
        }
        return ToUtf8(letters);
    }
    if (ReadShared(WorldGen::fedBigOwls)) {
        return Language::GetTextValue("UI.WorldGenEasterEgg_GeneratingBees");
    }
    return ReadShared(WorldGen::drunkWorldGenText) && !ReadShared(WorldGen::placingTraps) ? Gibberish()
                                                                                          : progress.Message();
}

} // namespace

void GUIWorldGenerateMenu::Draw() {
    if (!Progress) {
        return;
    }
    WorldGenerateMenu_Layout& layout = *WorldGenerateMenu_Layout::Instance;
    const bool hasCrimson = ReadShared(WorldGen::crimson);
    // In this mode a toss on each frame decides. With hasCrimson true, 1 gives crimson and 0
    // corruption, so the bar flickers between the two.
    const bool crimson = ReadShared(WorldGen::drunkWorldGen) ? (Main::rand().Next(2) == 1) == hasCrimson : hasCrimson;
    layout.Progress.Backing.Copy(crimson ? layout.BackingCrimson : layout.BackingCorrupt);
    layout.Progress.FillingColor = crimson ? layout.FillingColorCrimson : layout.FillingColorCorrupt;

    RestartBatch();
    DrawGameTips(layout.GameTip, layout.Progress.Location.Y);
    const bool festive = ReadShared(WorldGen::tenthAnniversaryWorldGen) && !ReadShared(WorldGen::remixWorldGen);
    GUIString::Draw(layout.Status, StatusText(*Progress), festive ? Color::HotPink : layout.Status.Color);
    GUIProgressBar::Draw(layout.Progress, ToFloat(Progress->TotalProgress()));
    GUIProgressBar::Draw(layout.StageProgress, ToFloat(Progress->Value()));
}

} // namespace sod
