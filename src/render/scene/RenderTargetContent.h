#pragma once

namespace sod {

class GraphicsDevice;
class SpriteBatch;

class INeedRenderTargetContent {
public:
    virtual ~INeedRenderTargetContent() = default;

    /// Called at the start of every frame.
    virtual void PrepareRenderTarget(GraphicsDevice&, SpriteBatch&) {}
};

namespace Main {

inline List<std::shared_ptr<INeedRenderTargetContent>> ContentThatNeedsRenderTargets;

} // namespace Main

} // namespace sod
