#pragma once

#include "interface/input/cursors/Cursor.h"

namespace sod {

/// Pinching zooms the world and, past the camera's limit, the full-screen map. A larger pixel scale shows more.
class GUIZoom {
public:
    float GetDefaultWorldZoomScale() const;
    void LoadDefaultZoom();
    void UpdatePinchZoom();
    bool IsPinching() const { return _pinchZoomActive; }
    /// Opens or closes the full-screen map as the scale crosses the camera's limit.
    void ApplyPixelZoom(float pixelScale);
    /// Shows the world at the player's choice of scale, and remembers it.
    void ZoomWorld(float pixelScale);

    // The slider, which has no picture.
    void UpdatePixelZoom();
    bool IsCursorOver(Vector2 position, float& sliderValue) const;
    void Draw() {}

    /// The slider's position, from 0 to 1.
    float ZoomValue = 0.5f;
    /// What the camera starts with and returns to; 0 until it is known.
    float DefaultWorldZoomScale = 0;
    bool PinchZoomWorldEnabled = true;
    bool PinchZoomMapEnabled = true;

private:
    static constexpr int kLayerPriority = 99;

    void UpdateCursor(Cursor& cursor);
    void BeginPinch();
    void ContinuePinch(const Cursor& first, const Cursor& second);
    void OpenMap(float maxPixelScale);

    CursorInputLayer _inputLayer{kLayerPriority, [this](Cursor& cursor) { UpdateCursor(cursor); }};
    /// Owns the two pinching cursors, which keeps other layers off them.
    CursorInputLayer _inputlayerZoomPinch{kLayerPriority, [](Cursor&) {}};
    bool _pinchZoomActive = false;
    // The two that pinch, or last did. One that is still down then holds on to its layer.
    const Cursor* _zoomCursor0 = nullptr;
    const Cursor* _zoomCursor1 = nullptr;
    float _initialDistance = 0;
    float _initialZoom = 0;
    bool _lastFrameFullScreenMap = false;
    Vector2 _lastFrameGrabCentre;
};

} // namespace sod
