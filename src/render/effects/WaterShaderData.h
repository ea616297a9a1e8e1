#pragma once

#include "base/core/GameEvent.h"
#include "render/effects/ScreenShaderData.h"
#include "render/tiles/Ripple.h"

namespace sod {

class TileBatch;

/// The filter that makes liquids ripple around whatever moves in them. It keeps a field of waves: how a liquid is
/// pushed in red and green, where one half is not at all, and how strong the wave is in blue. Main thread only.
class WaterShaderData final : public ScreenShaderData {
public:
    explicit WaterShaderData(std::string passName);
    ~WaterShaderData() override;

    /// Whether liquids ripple at all. A shared screen goes without.
    static bool IsWanted();
    /// Those of all who share the screen; none before the screen effects are registered.
    static const List<WaterShaderData*>& OfEveryView() { return _everyView; }

    void Update(const GameTime& gameTime) override;
    void Apply() override;

    /// Drops a ripple for the next step. Those beyond `MAX_RIPPLES_QUEUED` are lost.
    void QueueRipple(Vector2 position, Color waveData, Vector2 size, RippleShape shape = RippleShape::Square,
                     float rotation = 0);
    void QueueRipple(Vector2 position, float strength, Vector2 size, RippleShape shape = RippleShape::Square,
                     float rotation = 0);
    void QueueRipple(Vector2 position, float strength = 1, RippleShape shape = RippleShape::Square, float rotation = 0);
    std::span<const Ripple> QueuedRipples() const {
        return {_rippleQueue.begin(), static_cast<size_t>(_rippleQueueCount)};
    }

    /// Further sources of waves. Handlers may be added from any thread.
    GameEvent<TileBatch&> OnWaveDraw;

    static constexpr int MAX_RIPPLES_QUEUED = 200;

private:
    static constexpr float DISTORTION_BUFFER_SCALE = 0.25f;
    static constexpr int MAX_QUEUED_STEPS = 1;

    /// Something that pushes the liquid aside.
    struct Wave {
        Vector2 direction;
        float strength;
    };

    void PreDraw(const GameTime& gameTime);
    void InitRenderTargets(int width, int height);
    void ReleaseRenderTargets() { _usingRenderTargets = false; }
    void ValidateRenderTargets();
    bool HasWaves() const { return _useProjectileWaves || _useRippleWaves || _useCustomWaves || _usePlayerWaves; }

    void StepLiquids();
    void DrawWaves();
    void DrawNPCWaves(TileBatch& batch);
    void DrawPlayerWaves(TileBatch& batch);
    void DrawProjectileWaves(TileBatch& batch);
    void DrawRipples(TileBatch& batch);
    /// How much of a wave honey and lava let through.
    float Thinness(bool viscous) const { return viscous && !_useViscosityFilter ? 0.3f : 1.0f; }
    void ClearField();

    static inline List<WaterShaderData*> _everyView;

    /// The local user whose view it bends.
    const int _user;
    bool _useViscosityFilter = true;
    bool _usingRenderTargets = false;
    Vector2 _lastDistortionDrawOffset;
    float _progress = 0;
    Array<Ripple, MAX_RIPPLES_QUEUED> _rippleQueue{};
    int _rippleQueueCount = 0;
    int _lastScreenWidth = 0;
    int _lastScreenHeight = 0;
    bool _useProjectileWaves = true;
    bool _useNPCWaves = true;
    bool _usePlayerWaves = true;
    bool _useRippleWaves = true;
    bool _useCustomWaves = true;
    bool _clearNextFrame = true;
    Asset<Texture2D> _rippleShapeTexture;
    bool _isWaveBufferDirty = true;
    int _queuedSteps = 0;
};

} // namespace sod
