#pragma once

namespace sod {

/// One local user's screen overlays.
class OverlayManager {};

namespace Overlays {
inline OverlayManager* Scene = nullptr;
}

} // namespace sod
