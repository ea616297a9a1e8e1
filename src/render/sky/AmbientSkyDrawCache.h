#pragma once

namespace sod {

/// What the backdrop's drawing tells the ambient sky.
class AmbientSkyDrawCache {
public:
    struct OceanLineCache {
        float YScreenPosition = 0;
        float OceanOpacity = 0;
    };

    static AmbientSkyDrawCache Instance;

    void SetOceanLineInfo(float yScreenPosition, float oceanOpacity) {
        OceanLineInfo = {yScreenPosition, oceanOpacity};
    }

    OceanLineCache OceanLineInfo;
};

inline AmbientSkyDrawCache AmbientSkyDrawCache::Instance;

} // namespace sod
