#pragma once

#include <span>
#include <string>
#include <vector>

#include "framework/graphics/SurfaceFormat.h"

namespace sod {

enum class GraphicsProfile { Reach, HiDef };

struct DisplayMode {
    int Width = 0;
    int Height = 0;
    SurfaceFormat Format = SurfaceFormat::Color;

    float AspectRatio() const { return static_cast<float>(Width) / static_cast<float>(Height); }
    Rectangle TitleSafeArea() const;
    std::string ToString() const;
    bool operator==(const DisplayMode&) const = default;
};

/// Display modes, from the smallest up.
class DisplayModeCollection {
public:
    explicit DisplayModeCollection(std::vector<DisplayMode> modes);

    std::vector<DisplayMode> operator[](SurfaceFormat format) const;
    auto begin() const { return _modes.begin(); }
    auto end() const { return _modes.end(); }

private:
    std::vector<DisplayMode> _modes;
};

/// The one adapter. Its display mode is a virtual screen with the shape of the real one.
class GraphicsAdapter {
public:
    enum class DriverType { Hardware, Reference };

    static GraphicsAdapter& DefaultAdapter();
    static std::span<GraphicsAdapter> Adapters() { return {&DefaultAdapter(), 1}; }
    /// The height of the display mode.
    static int VirtualScreenSize() { return _virtualScreenSize; }
    static void SetVirtualScreenSize(int height);
    static bool UseReferenceDevice() { return UseDriverType == DriverType::Reference; }

    const DisplayMode& CurrentDisplayMode() const { return _currentDisplayMode; }
    DisplayModeCollection SupportedDisplayModes() const { return DisplayModeCollection({_currentDisplayMode}); }
    bool IsProfileSupported(GraphicsProfile) const { return false; }
    bool IsWideScreen() const { return _currentDisplayMode.AspectRatio() >= 1.6f; }
    /// Replaces a format that cannot be rendered to by `Color`; true when it was left alone.
    bool QueryRenderTargetFormat(SurfaceFormat& format) const;

    static inline DriverType UseDriverType = DriverType::Hardware;

    const std::string Description = "EmberAdapter";
    const std::string DeviceName = Description;
    const bool IsDefaultAdapter = true;

private:
    GraphicsAdapter();

    static inline int _virtualScreenSize = 1080;

    DisplayMode _currentDisplayMode;
};

struct PresentationParameters {
    static constexpr int DefaultPresentRate = 60;

    /// The back buffer has the display mode's size.
    PresentationParameters();

    void Clear() { *this = {}; }
    Rectangle Bounds() const { return {0, 0, BackBufferWidth, BackBufferHeight}; }

    int BackBufferWidth;
    int BackBufferHeight;
    SurfaceFormat BackBufferFormat = SurfaceFormat::Color;
    DepthFormat DepthStencilFormat = DepthFormat::None;
    int MultiSampleCount = 0;
    bool IsFullScreen = false;
    PresentInterval PresentationInterval = PresentInterval::Default;
    sod::RenderTargetUsage RenderTargetUsage = sod::RenderTargetUsage::DiscardContents;
};

} // namespace sod
