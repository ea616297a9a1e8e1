#pragma once

namespace sod {

/// Where one arrangement of the interface puts everything.
class InterfaceProfile_Layout {
public:
    void InvalidateMinResolution();
};

class InterfaceStyles_Layout {
public:
    /// The current user's, for the full screen, the split screen and touch.
    static inline Array<std::shared_ptr<InterfaceProfile_Layout>, 3> CustomProfiles;

    /// The current user's profile; null until one is chosen.
    static InterfaceProfile_Layout* Active();
    static void SetActiveLayout(InterfaceProfile_Layout& profile);
    /// Gives the interface camera the active profile's resolution.
    static void LoadUIResolution();
};

} // namespace sod
