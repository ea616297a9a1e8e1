#pragma once

namespace sod {

/// A rectangle of floats: screen pixels, or fractions of the screen.
struct Rect {
    float x = 0;
    float y = 0;
    float width = 0;
    float height = 0;

    static constexpr Rect FromEdges(float xMin, float yMin, float xMax, float yMax) {
        return {xMin, yMin, xMax - xMin, yMax - yMin};
    }
    constexpr float xMax() const { return x + width; }
    constexpr float yMax() const { return y + height; }
    constexpr bool operator==(const Rect&) const = default;
};

enum class DeviceOrientation { Unknown, Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight, FaceUp, FaceDown };

/// The screen of the device we play: a large tablet whose glass is the window. The window, or a test, writes these.
namespace engine::Screen {

/// Makes the default window a tablet six inches high, and a full-HD one nine.
constexpr float kDesktopDpi = 120;

inline int width = 1280;
inline int height = 720;
/// Zero when unknown.
inline float dpi = kDesktopDpi;
inline DeviceOrientation orientation = DeviceOrientation::LandscapeLeft;
/// Pixels hidden by a notch at either side.
inline float insetLeft = 0;
inline float insetRight = 0;

inline Rect SafeArea() {
    return Rect::FromEdges(insetLeft, 0, static_cast<float>(width) - insetRight, static_cast<float>(height));
}

} // namespace engine::Screen
} // namespace sod
