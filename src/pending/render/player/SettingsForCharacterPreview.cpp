/*
 * Does not change the projectile it is applied to, nor the settings, as the method is const.
 */
#include "render/player/SettingsForCharacterPreview.h"

#include "common/core/Pending.h"

namespace sod {

void SettingsForCharacterPreview::ApplyTo(Projectile&, bool) const {
    Pending();
}

} // namespace sod
