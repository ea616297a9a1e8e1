#pragma once

#include "engine/graphics/Camera.h"
#include "framework/graphics/Texture2D.h"

// The off-screen pictures that the water distortion samples, of which every local user has their own. Main thread only.
namespace sod {

/// The water layer alone, with a margin around the largest view.
class WaterRenderTargetManager {
public:
    static WaterRenderTargetManager& Of(int user);

    void InitialiseCamera();
    /// Draws the water layer as it is now. `place` is the picture's corner in the world.
    void UpdateRenderTarget(Vector2 place);

    Vector2 Place;
    engine::TexturePtr RenderTarget;
    /// Null until the first update.
    std::unique_ptr<Texture2D> GameRenderTarget;

private:
    explicit WaterRenderTargetManager(int user);

    engine::Camera& cameraObject;
};

/// The field of waves, at a quarter of the largest view's size, and the same field one step earlier.
class DistortionRenderTargetManager {
public:
    static DistortionRenderTargetManager& Of(int user);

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
    explicit DistortionRenderTargetManager(int user);

    engine::Camera& cameraObject;
};

} // namespace sod
