// The level of graphics features that the game asks for.
#pragma once

#include "framework/graphics/GraphicsAdapter.h"

namespace sod::Main {

inline GraphicsProfile _selectedGraphicsProfile = GraphicsProfile::Reach;
inline GraphicsProfile _currentGraphicsProfile = GraphicsProfile::Reach;

/// Records the wish; every device runs the same renderer, so nothing is rebuilt.
inline void SetGraphicsProfile(GraphicsProfile profile, bool forceSet = false) {
    if (forceSet || profile != _currentGraphicsProfile) {
        _selectedGraphicsProfile = profile;
    }
}

} // namespace sod::Main
