/*
 * Gives the active world its seed and starts generating it, and draws the version number in the
 * menu's colour.
 */
#include "unwired/app/loop/OnSeedSelected.h"

#include "content/assets/FontAssets.h"
#include "framework/services/Release.h"
#include "game/entities/WorldFileData.h"
#include "game/state/Drawing.h"
#include "game/state/View.h"
#include "game/state/WorldInfo.h"
#include "game/worldgen/pipeline/CreateWorld.h"
#include "interface/menus/MenuControls.h"
#include "render/effects/DrawText.h"

namespace sod::Main {

void OnSeedSelected(std::string_view text) {
    // An active world must already be chosen, as its data receives the seed.
    WorldFileData& world = Deref(ActiveWorldFileData);
    // Trimming comes first, so a text of spaces alone also gives a random seed.
    if (const std::string seed = Menus::Trimmed(text); seed.empty()) {
        world.SetSeedToRandom();
    } else {
        world.SetSeed(seed);
    }
    menuMode() = MenuModes::Status;
    WorldGen::CreateNewWorld();
}

void DrawVersionNumber(Color menuColor, float upBump) {
    constexpr float kMargin = 8;
    const FontRef font = FontAssets::MouseText.Value();
    // On a screen 1080 high, a text 28 high with an upBump of 10 starts at 1042.
    const float top = ToFloat(screenHeight()) - font->MeasureString(versionNumber).Y - upBump;
    // The black border takes the alpha of the text, so both fade together.
    Utils::DrawBorderStringFourWay(*spriteBatch, font, versionNumber, kMargin, top, menuColor,
                                   Color(Color::Black, ToInt(menuColor.A)), Vector2::Zero);
}

} // namespace sod::Main
