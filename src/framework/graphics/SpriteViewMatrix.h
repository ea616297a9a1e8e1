#pragma once

#include "framework/graphics/SpriteEffects.h"
#include "framework/graphics/Viewport.h"

namespace sod {

class GraphicsDevice;

/// The matrices that zoom the view about the screen's centre and mirror it, rebuilt when read after a change.
class SpriteViewMatrix {
public:
    /// Without a device it follows the current one.
    constexpr explicit SpriteViewMatrix(GraphicsDevice* graphicsDevice = nullptr) : _graphicsDevice(graphicsDevice) {}

    Vector2 Zoom() const { return _zoom; }
    void SetZoom(Vector2 zoom);
    SpriteEffects Effects() const { return _effects; }
    void SetEffects(SpriteEffects effects);

    /// The screen offset that is taken away before zooming.
    Vector2 Translation() { return Current()._translation; }
    Matrix ZoomMatrix() { return Current()._zoomMatrix; }
    Matrix EffectMatrix() { return Current()._effectMatrix; }
    /// Mirrors, then zooms.
    Matrix TransformationMatrix() { return Current()._transformationMatrix; }
    /// The same, on to clip space.
    Matrix NormalizedTransformationmatrix() { return Current()._normalizedTransformationMatrix; }

    /// Replaces the device's viewport from the next rebuild on; does not cause one.
    void SetViewportOverride(const Viewport& viewport);
    void ClearViewportOverride() { _overrideSystemViewport = false; }

private:
    const SpriteViewMatrix& Current();
    Viewport DeviceViewport() const;
    bool ShouldRebuild() const;
    void Rebuild();

    Vector2 _zoom = Vector2::One;
    Vector2 _translation;
    Matrix _zoomMatrix = Matrix::Identity;
    Matrix _transformationMatrix = Matrix::Identity;
    Matrix _normalizedTransformationMatrix = Matrix::Identity;
    SpriteEffects _effects = SpriteEffects::None;
    Matrix _effectMatrix = Matrix::Identity;
    GraphicsDevice* _graphicsDevice;
    Viewport _viewport;
    bool _overrideSystemViewport = false;
    bool _needsRebuild = true;
};

} // namespace sod
