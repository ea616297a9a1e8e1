/*
 * Caches the view's matrices and rebuilds them together on demand. The setters only store values
 * and mark the cache stale; reading a matrix goes through Current, which rebuilds when that mark
 * is set or, without an override, when the device viewport has changed size. Rebuild then derives
 * the mirror, the zoom and their products from one viewport and clears the mark.
 */
#include "framework/graphics/SpriteViewMatrix.h"

#include "framework/graphics/GraphicsDevice.h"

namespace sod {

void SpriteViewMatrix::SetZoom(Vector2 zoom) {
    // Or-ing keeps a mark that an earlier change left, even when this call sets an equal value.
    _needsRebuild |= zoom != _zoom;
    _zoom = zoom;
}

void SpriteViewMatrix::SetEffects(SpriteEffects effects) {
    _needsRebuild |= effects != _effects;
    _effects = effects;
}

void SpriteViewMatrix::SetViewportOverride(const Viewport& viewport) {
    _viewport = viewport;
    _overrideSystemViewport = true;
}

const SpriteViewMatrix& SpriteViewMatrix::Current() {
    if (ShouldRebuild()) {
        Rebuild();
    }
    return *this;
}

Viewport SpriteViewMatrix::DeviceViewport() const {
    if (GraphicsDevice* device = _graphicsDevice ? _graphicsDevice : GraphicsDevice::Instance) {
        return device->Viewport();
    }
    const DisplayMode& mode = GraphicsAdapter::DefaultAdapter().CurrentDisplayMode();
    return {0, 0, mode.Width, mode.Height};
}

bool SpriteViewMatrix::ShouldRebuild() const {
    // Under an override the device is not asked, so only the mark counts.
    if (_needsRebuild || _overrideSystemViewport) {
        return _needsRebuild;
    }
    const Viewport current = DeviceViewport();
    return current.Width != _viewport.Width || current.Height != _viewport.Height;
}

void SpriteViewMatrix::Rebuild() {
    if (!_overrideSystemViewport) {
        _viewport = DeviceViewport();
    }
    const Vector2 area(_viewport.Width, _viewport.Height);
    _effectMatrix = Matrix::Identity;
    if (HasFlag(_effects, SpriteEffects::FlipHorizontally)) {
        // Mirroring alone would leave the picture at negative x, so it is moved back by the width:
        // in a view 800 wide, x = 10 goes to -10 and then to 790.
        _effectMatrix = _effectMatrix * (Matrix::CreateScale(-1, 1, 1) * Matrix::CreateTranslation(area.X, 0, 0));
    }
    if (HasFlag(_effects, SpriteEffects::FlipVertically)) {
        _effectMatrix = _effectMatrix * (Matrix::CreateScale(1, -1, 1) * Matrix::CreateTranslation(0, area.Y, 0));
    }
    const Vector2 half = area * 0.5f;
    // Keeps the centre in place: with width 800 and zoom 2 this is 400 - 200 = 200, and x = 400
    // becomes (400 - 200) * 2 = 400.
    _translation = half - half / _zoom;
    _zoomMatrix =
        Matrix::CreateTranslation(-_translation.X, -_translation.Y, 0) * Matrix::CreateScale(_zoom.X, _zoom.Y, 1);
    _transformationMatrix = _effectMatrix * _zoomMatrix;
    _normalizedTransformationMatrix =
        Matrix::Invert(_effectMatrix) * _zoomMatrix * Matrix::CreateOrthographicOffCenter(0, area.X, area.Y, 0, 0, 1);
    _needsRebuild = false;
}

} // namespace sod
