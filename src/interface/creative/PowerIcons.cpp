/*
 * Loads the strip of power pictures on first use and cuts single icons out of it.
 */
#include "interface/creative/PowerIcons.h"

#include "content/assets/AssetRepository.h"
#include "content/assets/SpriteSheets.h"

namespace sod {

Texture2D& PowerIcons::Sheet() {
    static Asset<Texture2D> sheet;
    if (!sheet.IsLoaded()) {
        sheet = Main::Assets->Request<Texture2D>("Images/UI/Creative/Infinite_Powers", AssetRequestMode::ImmediateLoad);
    }
    return Deref(sheet.Value());
}

// An icon's value is its column in a strip of one row: TimeNoon is column 12 of 21, counted from
// 0.
Rectangle PowerIcons::FrameOf(PowerIcon icon) {
    return Utils::Frame(Sheet(), static_cast<int>(PowerIcon::Count), 1, static_cast<int>(icon));
}

} // namespace sod
