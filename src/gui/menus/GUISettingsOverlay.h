#pragma once

namespace sod {

class GUISettingsOverlay {
public:
    /// Builds the rows of settings.
    void Init();

    void Shutdown();
};

} // namespace sod
