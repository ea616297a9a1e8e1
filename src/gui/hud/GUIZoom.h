/*
 * Handles pinch zoom, which has separate switches for the world and the map, and supplies the
 * default world zoom.
 */
#pragma once

namespace sod {

class GUIZoom {
public:
    void UpdatePinchZoom();
    void Draw();
    float GetDefaultWorldZoomScale() const;
    float DefaultWorldZoomScale = 1;
    bool PinchZoomWorldEnabled = true;
    bool PinchZoomMapEnabled = true;
};

} // namespace sod
