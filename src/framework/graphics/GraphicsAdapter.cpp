/*
 * Describes the display as a virtual screen of a chosen height whose width follows the real
 * screen's shape. The single adapter holds that mode, and new presentation parameters copy their
 * back buffer size from it. The mode is worked out when the adapter is made and when the height is
 * set, not when the real screen changes.
 */
#include "framework/graphics/GraphicsAdapter.h"

#include "engine/Screen.h"
#include "framework/graphics/GraphicsDevice.h"

namespace sod {
namespace {

// A real screen of 2560 by 1280 has an aspect of 2, so a height of 1080 gives 2160 by 1080. `Max`
// keeps a screen height of 0 from dividing by zero.
DisplayMode VirtualScreenOfHeight(int height) {
    const float aspect = ToFloat(engine::Screen::width) / ToFloat(Max(engine::Screen::height, 1));
    return {ToInt(aspect * static_cast<float>(height)), height};
}

} // namespace

Rectangle DisplayMode::TitleSafeArea() const {
    return GraphicsDevice::GetTitleSafeArea(0, 0, Width, Height);
}

std::string DisplayMode::ToString() const {
    const std::string format = Format == SurfaceFormat::Color ? "Color" : std::to_string(static_cast<int>(Format));
    return fmt::format("{{Width:{} Height:{} Format:{} AspectRatio:{}}}", Width, Height, format, AspectRatio());
}

DisplayModeCollection::DisplayModeCollection(std::vector<DisplayMode> modes) : _modes(std::move(modes)) {
    // Sorts by format first, then width, then height, so the modes picked for one format come out
    // in size order.
    std::ranges::sort(_modes, {},
                      [](const DisplayMode& mode) { return std::tuple(mode.Format, mode.Width, mode.Height); });
}

std::vector<DisplayMode> DisplayModeCollection::operator[](SurfaceFormat format) const {
    std::vector<DisplayMode> modes = _modes;
    std::erase_if(modes, [format](const DisplayMode& mode) { return mode.Format != format; });
    return modes;
}

GraphicsAdapter::GraphicsAdapter() : _currentDisplayMode(VirtualScreenOfHeight(_virtualScreenSize)) {}

GraphicsAdapter& GraphicsAdapter::DefaultAdapter() {
    static GraphicsAdapter adapter;
    return adapter;
}

void GraphicsAdapter::SetVirtualScreenSize(int height) {
    // Stored before the adapter is fetched, since a first call to `DefaultAdapter` constructs it
    // from this value.
    _virtualScreenSize = height;
    DefaultAdapter()._currentDisplayMode = VirtualScreenOfHeight(height);
}

bool GraphicsAdapter::QueryRenderTargetFormat(SurfaceFormat& format) const {
    using enum SurfaceFormat;
    constexpr SurfaceFormat kUnrenderable[] = {Dxt1,   Dxt3,     Dxt5,     NormalizedByte2, NormalizedByte4,
                                               Alpha8, Dxt1SRgb, Dxt3SRgb, Dxt5SRgb,        Dxt1a};
    if (std::ranges::count(kUnrenderable, format) == 0) {
        return true;
    }
    format = Color;
    return false;
}

PresentationParameters::PresentationParameters()
    : BackBufferWidth(GraphicsAdapter::DefaultAdapter().CurrentDisplayMode().Width),
      BackBufferHeight(GraphicsAdapter::DefaultAdapter().CurrentDisplayMode().Height) {}

} // namespace sod
