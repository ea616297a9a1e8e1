#pragma once

namespace sod {

class GraphicsDevice;
class SpriteBatch;

class INeedRenderTargetContent {
public:
    virtual ~INeedRenderTargetContent() = default;

    virtual bool IsReady() const { return false; }
    /// Called at the start of every frame.
    virtual void PrepareRenderTarget(GraphicsDevice&, SpriteBatch&) {}
    /// Forgets what was prepared.
    virtual void Reset() {}
};

namespace Main {

inline List<std::shared_ptr<INeedRenderTargetContent>> ContentThatNeedsRenderTargets;

inline void ResetAllContentBasedRenderTargets() {
    for (const std::shared_ptr<INeedRenderTargetContent>& content : ContentThatNeedsRenderTargets) {
        content->Reset();
    }
}

} // namespace Main

} // namespace sod
