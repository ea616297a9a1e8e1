/*
 * Answers size and layout questions about surface formats, and turns a present interval into a
 * count of refreshes. GetSize and GetBlockSize belong together: the first gives the bytes of a
 * block, the second the pixels it covers, which is one pixel when uncompressed.
 */
#include "framework/graphics/SurfaceFormat.h"

namespace sod::GraphicsExtensions {

int GetSize(SurfaceFormat format) {
    using enum SurfaceFormat;
    switch (format) {
    case Alpha8:
        return 1;
    case Bgr565:
    case Bgra5551:
    case Bgra4444:
    case NormalizedByte2:
        return 2;
    case Color:
    case NormalizedByte4:
    case Single:
        return 4;
    case Vector2:
    case Dxt1:
    case Dxt1SRgb:
    case Dxt1a:
    case RgbPvrtc2Bpp:
    case RgbPvrtc4Bpp:
    case RgbaPvrtc2Bpp:
    case RgbaPvrtc4Bpp:
    case RgbEtc1:
        return 8;
    case Vector4:
    case Dxt3:
    case Dxt5:
    case Dxt3SRgb:
    case Dxt5SRgb:
    case RgbaAtc:
        return 16;
    }
    // Reached only by a value outside the enumeration, as each named format has a case.
    throw ArgumentException("Unsupported surface format");
}

Point GetBlockSize(SurfaceFormat format) {
    if (format == SurfaceFormat::RgbPvrtc2Bpp || format == SurfaceFormat::RgbaPvrtc2Bpp) {
        return {8, 4};
    }
    return IsCompressedFormat(format) ? Point(4, 4) : Point(1, 1);
}

bool IsCompressedFormat(SurfaceFormat format) {
    // Relies on the order of the enumeration: a format added after Dxt1SRgb counts as compressed.
    return (format >= SurfaceFormat::Dxt1 && format <= SurfaceFormat::Dxt5) || format >= SurfaceFormat::Dxt1SRgb;
}

int GetSyncInterval(PresentInterval interval) {
    if (interval == PresentInterval::Immediate) {
        return 0;
    }
    return interval == PresentInterval::Two ? 2 : 1;
}

} // namespace sod::GraphicsExtensions
