#pragma once

namespace sod {

/// One local user's custom skies.
class SkyManager {
public:
    static inline SkyManager* Instance = nullptr;
};

} // namespace sod
