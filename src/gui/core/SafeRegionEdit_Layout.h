#pragma once

namespace sod {

class SafeRegionEdit_Layout {
public:
    /// Null until the layouts are loaded.
    static inline SafeRegionEdit_Layout* Instance = nullptr;

    /// The largest share of the screen by which an edge of the safe area may be moved in.
    float MaxEdgeMovementScale = 0;
};

} // namespace sod
