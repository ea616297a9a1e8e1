#pragma once

#include "framework/graphics/Texture2D.h"

namespace sod {

/// A size and a usage with no pixels behind them: the device binds no render targets. What the game draws off
/// screen goes through an engine camera.
class RenderTarget2D : public Texture2D {
public:
    RenderTarget2D(GraphicsDevice* device, int width, int height, bool mipMap = false,
                   SurfaceFormat = SurfaceFormat::Color, DepthFormat preferredDepthFormat = DepthFormat::None,
                   int /*preferredMultiSampleCount*/ = 0,
                   sod::RenderTargetUsage usage = sod::RenderTargetUsage::DiscardContents, bool /*shared*/ = false,
                   int arraySize = 1)
        : Texture2D(device, width, height, mipMap, SurfaceFormat::Bgra4444, arraySize),
          DepthStencilFormat(preferredDepthFormat), RenderTargetUsage(usage) {}

    bool IsContentLost() const { return false; }

    const DepthFormat DepthStencilFormat;
    const int MultiSampleCount = 0;
    const sod::RenderTargetUsage RenderTargetUsage;
};

struct RenderTargetBinding {
    RenderTargetBinding(RenderTarget2D* renderTarget) : RenderTarget(renderTarget) {
        if (!renderTarget) {
            throw ArgumentNullException("renderTarget");
        }
        DepthFormat = renderTarget->DepthStencilFormat;
    }

    Texture* RenderTarget;
    sod::DepthFormat DepthFormat;
};

} // namespace sod
