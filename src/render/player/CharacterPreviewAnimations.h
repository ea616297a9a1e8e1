#pragma once

#include "base/core/Array.h"
#include "content/ids/ProjectileID.h"
#include "render/player/SettingsForCharacterPreview.h"

namespace sod::ProjectileID::Sets {

/// How a pet is posed beside its owner in the character menu. Other types are neither moved nor animated.
extern const Array<SettingsForCharacterPreview, Room> CharacterPreviewAnimations;

} // namespace sod::ProjectileID::Sets
