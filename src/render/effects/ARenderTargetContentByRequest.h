#pragma once

#include "framework/graphics/RenderTarget2D.h"
#include "render/scene/RenderTargetContent.h"

namespace sod {

class SpriteBatch;

/// A picture that is drawn off screen only for the frames in which something has asked for it.
class ARenderTargetContentByRequest : public INeedRenderTargetContent {
public:
    void Request() { _wasRequested = true; }
    bool IsReady() const override { return _wasPrepared; }
    RenderTarget2D* GetTarget() const { return _target.get(); }

    /// Once a frame, before drawing: draws the content if it was requested since the last time.
    void PrepareRenderTarget(GraphicsDevice& device, SpriteBatch& spriteBatch) override {
        _wasPrepared = false;
        if (std::exchange(_wasRequested, false)) {
            HandleUseReqest(device, spriteBatch);
        }
    }

    void Reset() override {
        _wasPrepared = false;
        _wasRequested = false;
        _target.reset();
    }

protected:
    /// Draws the content, and sets `_wasPrepared` if that worked.
    virtual void HandleUseReqest(GraphicsDevice& device, SpriteBatch& spriteBatch) = 0;

    // The device binds no render targets, so there is none to make or resize.
    void PrepareARenderTarget_AndListenToEvents(std::unique_ptr<RenderTarget2D>&, GraphicsDevice&, int, int,
                                                RenderTargetUsage) {}
    void PrepareARenderTarget_WithoutListeningToEvents(std::unique_ptr<RenderTarget2D>&, GraphicsDevice&, int, int,
                                                       RenderTargetUsage) {}

    std::unique_ptr<RenderTarget2D> _target;
    bool _wasPrepared = false;

private:
    bool _wasRequested = false;
};

} // namespace sod
