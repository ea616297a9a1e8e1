#pragma once

#include "game/world/light/ILightingEngine.h"

namespace sod {

/// The engine of the colour mode: light fades by a factor with every tile, and a cycle takes five frames.
class LightingEngine final : public ILightingEngine {
public:
    void Rebuild() override;
    void AddLight(int x, int y, Vector3 color) override;
    void ProcessArea(Rectangle area) override;
    void Clear() override;

private:
    enum class EngineState { MinimapUpdate, ExportMetrics, Scan, Blur, Blur2, Count };

    struct PerFrameLight {
        Point Position;
        Vector3 Color;
    };

    void ProcessScan(Rectangle area);
    void ProcessBlur();
    /// Above ground a hearth's embers shine like a torch, to the eye only. Their own light would end in a red ring,
    /// where the sky's is stronger than all else of it.
    void FindEmbers();
    void BrightenEmbers();
    /// Spreads the light that is to be shown next. The last step of the cycle only colours it, so that neither of the
    /// two frames takes much longer than others.
    void SpreadNextLight();
    void UpdateLightDecay();
    void ApplyPerFrameLights();
    /// Adds to the light that is seen, not to what rules count.
    void ShowDiver();
    /// Leaves stop light as soil does, but to the eye the sun shines through a canopy and the boughs in it.
    void ShineThroughLeaves();
    /// Above ground, what little daylight a room gets lingers in its darkest corners, so that no black spot stays
    /// between two lit ends.
    void DimRoomsSoftly();
    /// Slopes let light through, but their hues blend with those of the ground that they belong to.
    void CountSlopesAsGround();
    /// Lets light that is shown turn warm near its source and deepen in hue, not into grey, where it ends.
    void ToneLight();

    List<PerFrameLight> _perFrameLights;
    LightMap _nextLightMap;
    /// By cell, how much farther the light of embers gets; empty if there are none.
    std::vector<float> _embers;
};

} // namespace sod
