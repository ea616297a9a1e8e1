#pragma once

#include "game/world/light/ILightingEngine.h"

namespace sod {

/// The engine of the white, retro and trippy modes: light fades by an amount with every tile, and a cycle takes six
/// frames. The three modes differ only in how they are drawn.
class LegacyLighting final : public ILightingEngine {
public:
    /// A scan runs in the frame after this many.
    static inline int RenderPhases = 5;
    static constexpr int MAX_TEMP_LIGHTS = 2000;

    /// Also forgets the added lights.
    void Rebuild() override;
    void AddLight(int x, int y, Vector3 color) override;
    void ProcessArea(Rectangle area) override;

    bool IsColorOrWhiteMode() const { return Mode < 2; }

    /// 1 white, 2 retro, 3 trippy; 0 while the colour engine is in use.
    int Mode = 0;

private:
    void PreRenderPhase(Rectangle area);
    void DoColors();
    void UpdateLightDecay();
    void UpdateMap();
    void UpdateLightToSkyColor(Vector3 sky);

    float _skyColor = 0;
    /// The lights added since the last scan, by column and row.
    std::map<std::pair<int, int>, Vector3> tempLights;
};

} // namespace sod
