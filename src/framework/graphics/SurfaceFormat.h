#pragma once

namespace sod {

enum class SurfaceFormat {
    Color,
    Bgr565,
    Bgra5551,
    Bgra4444,
    Dxt1,
    Dxt3,
    Dxt5,
    NormalizedByte2,
    NormalizedByte4,
    Alpha8,
    Single,
    Vector2,
    Vector4,
    Dxt1SRgb,
    Dxt3SRgb,
    Dxt5SRgb,
    Dxt1a,
    RgbPvrtc2Bpp,
    RgbPvrtc4Bpp,
    RgbaPvrtc2Bpp,
    RgbaPvrtc4Bpp,
    RgbEtc1,
    RgbaAtc,
};

enum class DepthFormat { None, Depth16, Depth24, Depth24Stencil8 };
enum class RenderTargetUsage { DiscardContents, PreserveContents, PlatformContents };
enum class PresentInterval { Default, One, Two, Immediate };

namespace GraphicsExtensions {

/// The bytes of one pixel, or of one block of a compressed format.
int GetSize(SurfaceFormat format);
/// The pixels that one block covers.
Point GetBlockSize(SurfaceFormat format);
bool IsCompressedFormat(SurfaceFormat format);
/// The screen refreshes to wait between frames.
int GetSyncInterval(PresentInterval interval);

} // namespace GraphicsExtensions
} // namespace sod
