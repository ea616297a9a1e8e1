#pragma once

namespace sod {

class GUIZoom {
public:
    float GetDefaultWorldZoomScale() const;
    float DefaultWorldZoomScale = 1;
    bool PinchZoomWorldEnabled = true;
    bool PinchZoomMapEnabled = true;
};

} // namespace sod
