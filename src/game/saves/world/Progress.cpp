/*
 * Puts a percentage after a localized label in the status text, either as given or worked out from
 * a column's place.
 */
#include "game/state/requests/Progress.h"

#include "content/localization/LegacyTexts.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldSize.h"

namespace sod::WorldFile {

void ShowProgress(int text, int percent) {
    Main::statusText = fmt::format("{} {}%", Lang::gen[text].Value(), percent);
}

void ShowColumnProgress(int text, int x) {
    // Column 2100 of 4200 shows 51%.
    ShowProgress(text, ToInt(ToFloat(x) / ToFloat(Main::maxTilesX) * 100 + 1));
}

} // namespace sod::WorldFile
