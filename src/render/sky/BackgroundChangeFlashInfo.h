#pragma once

namespace sod {

class BackgroundChangeFlashInfo {
public:
    /// Starts a flash in every area whose style has changed.
    void UpdateCache();
    void UpdateFlashValues();
};

namespace WorldGen {

inline BackgroundChangeFlashInfo BackgroundsCache;

} // namespace WorldGen

} // namespace sod
