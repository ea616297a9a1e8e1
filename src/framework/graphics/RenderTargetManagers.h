#pragma once

#include "engine/graphics/Camera.h"
#include "framework/graphics/Texture2D.h"

// The off-screen pictures that the water distortion samples. Main thread only.
namespace sod {

/// The water layer alone, with a margin around the largest view.
class WaterRenderTargetManager {
public:
    static WaterRenderTargetManager& Instance();

    void InitialiseCamera();
    /// Draws the water layer as it is now.
    void UpdateRenderTarget();

    engine::TexturePtr RenderTarget;
    /// Null until the first update.
    std::unique_ptr<Texture2D> GameRenderTarget;

private:
    WaterRenderTargetManager();

    engine::Camera& cameraObject;
};

/// The field of waves, at a quarter of the largest view's size, and the same field one step earlier.
class DistortionRenderTargetManager {
public:
    static DistortionRenderTargetManager& Instance();

    void InitialiseCamera();
    /// What the game's batches draw between these two goes into the field. Clearing leaves no displacement and a
    /// wave strength of `clearValue`.
    void BeginRenderTarget(bool clear, float clearValue);
    void EndRenderTarget();
    void ClearRenderTarget();
    void SwapTargets();

    engine::TexturePtr DistortionTarget;
    engine::TexturePtr DistortionTargetSwap;
    /// Null until first used.
    std::unique_ptr<Texture2D> GameDistortionTarget;
    std::unique_ptr<Texture2D> GameDistortionTargetSwap;

private:
    DistortionRenderTargetManager();

    engine::Camera& cameraObject;
};

} // namespace sod
