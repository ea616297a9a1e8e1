/*
 * Creates the off-screen targets for water and distortion, keeps them in step with the largest
 * view and has their cameras draw into them. Both managers compare the target's size with the
 * wanted one before drawing and make new targets when it differs. Water is drawn in one call,
 * whereas distortion collects the batches drawn between `BeginRenderTarget` and `EndRenderTarget`
 * and renders at the end. `SwapTargets` exchanges the two distortion pictures, so that the last
 * one can be read while the next is drawn.
 */
#include "framework/graphics/RenderTargetManagers.h"

#include "framework/graphics/BatchingHost.h"
#include "framework/graphics/PlayerBatchBuffers.h"
#include "framework/graphics/SceneCameras.h"

namespace sod {
namespace {

constexpr float kDistortionScale = 0.25f;
/// The distortion layer is never kept, so no render count has to force it.
constexpr int kNoRefreshCount = -1;

// The margin lies on both sides, hence the doubling: a margin of 100 makes a view 1920 wide need
// 2120.
Point WaterTargetSize(Point view) {
    const Vector2 margin = BatchingHost::IncrementalBatchingOffset();
    return {view.X + 2 * ToInt(margin.X), view.Y + 2 * ToInt(margin.Y)};
}

// A view of 1920 by 1080 gives 480 by 270. The lower bound of 1 keeps a tiny or empty view from
// asking for a texture without size.
Point DistortionTargetSize(Point view) {
    return {Max(ToInt(view.X * kDistortionScale), 1), Max(ToInt(view.Y * kDistortionScale), 1)};
}

/// The window can be resized, and with it the largest view.
bool HasSize(const engine::TexturePtr& target, Point size) {
    // A null target counts as the wrong size, so the same test also covers the first use.
    return target && target->width() == size.X && target->height() == size.Y;
}

/// Shader data and texture slots point at the wrappers, so an outgrown one is kept, without its pixels.
void Wrap(std::unique_ptr<Texture2D>& wrapper, const engine::TexturePtr& target) {
    // Nothing removes entries from this list, so pointers to old wrappers stay valid for the rest
    // of the run.
    static std::vector<std::unique_ptr<Texture2D>> outgrown;
    auto grown = std::make_unique<Texture2D>(target);
    if (wrapper) {
        // Materials are kept for each of these numbers, and with them the pixels that they drew last.
        grown->BatchTextureIndex = wrapper->BatchTextureIndex;
        wrapper->ReleaseRenderTexture();
        outgrown.push_back(std::move(wrapper));
    }
    wrapper = std::move(grown);
}

} // namespace

WaterRenderTargetManager::WaterRenderTargetManager(int user) : cameraObject(SceneCameras::WaterTarget(user)) {}

WaterRenderTargetManager& WaterRenderTargetManager::Of(int user) {
    // The managers have no default constructor, so a larger `UserCount` needs more entries here to
    // compile. `at` throws for a user outside the array.
    static std::array<WaterRenderTargetManager, PlayerBatchBuffers::UserCount> managers = {
        WaterRenderTargetManager(0), WaterRenderTargetManager(1), WaterRenderTargetManager(2),
        WaterRenderTargetManager(3)};
    return managers.at(user);
}

void WaterRenderTargetManager::InitialiseCamera() {
    const Point view = BatchingHost::LargestWorldView();
    const Point size = WaterTargetSize(view);
    cameraObject.target = RenderTarget = engine::Texture::CreateRenderTarget(size.X, size.Y);
    Wrap(GameRenderTarget, RenderTarget);
    // The centre is that of the view without its margin, so the surplus spreads evenly. With a
    // view 1920 wide and a margin of 100, the camera covers -100 to 2020.
    SceneCameras::Aim(cameraObject, Vector2(view.X / 2, view.Y / 2), size.X, size.Y);
}

void WaterRenderTargetManager::UpdateRenderTarget(Vector2 place) {
    Place = place;
    if (!HasSize(RenderTarget, WaterTargetSize(BatchingHost::LargestWorldView()))) {
        InitialiseCamera();
    }
    cameraObject.Render();
}

DistortionRenderTargetManager::DistortionRenderTargetManager(int user)
    : cameraObject(SceneCameras::DistortionTarget(user)) {}

DistortionRenderTargetManager& DistortionRenderTargetManager::Of(int user) {
    static std::array<DistortionRenderTargetManager, PlayerBatchBuffers::UserCount> managers = {
        DistortionRenderTargetManager(0), DistortionRenderTargetManager(1), DistortionRenderTargetManager(2),
        DistortionRenderTargetManager(3)};
    return managers.at(user);
}

void DistortionRenderTargetManager::InitialiseCamera() {
    const Point size = DistortionTargetSize(BatchingHost::LargestWorldView());
    // Both targets get the same size and the same neutral fill: 0.5 in the first two channels is
    // no displacement, and 0 in the third is no wave strength.
    for (engine::TexturePtr* target : {&DistortionTarget, &DistortionTargetSwap}) {
        *target = engine::Texture::CreateRenderTarget(size.X, size.Y);
        (*target)->device.fill = {0.5f, 0.5f, 0, 1};
    }
    cameraObject.target = DistortionTarget;
    Wrap(GameDistortionTarget, DistortionTarget);
    Wrap(GameDistortionTargetSwap, DistortionTargetSwap);
    SceneCameras::Aim(cameraObject, Vector2(size.X / 2, size.Y / 2), size.X, size.Y);
}

void DistortionRenderTargetManager::BeginRenderTarget(bool clear, float clearValue) {
    if (!HasSize(DistortionTarget, DistortionTargetSize(BatchingHost::LargestWorldView()))) {
        InitialiseCamera();
    }
    // The colour is set anew on each call, so a clear asked for once does not carry over to the
    // next pass.
    cameraObject.clearColor = clear ? std::optional(engine::Float4{0.5f, 0.5f, clearValue, 1}) : std::nullopt;
    GeometryBufferInstance::BeginBuffer(BatchBuffer::Distortion, kNoRefreshCount);
}

void DistortionRenderTargetManager::EndRenderTarget() {
    // The buffer has to be closed before the camera renders, because the batches of this pass go
    // into it.
    GeometryBufferInstance::EndBuffer();
    cameraObject.Render();
}

void DistortionRenderTargetManager::ClearRenderTarget() {
    BeginRenderTarget(true, 0);
    EndRenderTarget();
}

void DistortionRenderTargetManager::SwapTargets() {
    // Only a missing target is handled here; a changed size is picked up by the next
    // `BeginRenderTarget`.
    if (!DistortionTarget) {
        InitialiseCamera();
    }
    std::swap(DistortionTarget, DistortionTargetSwap);
    // Wrappers and targets swap together, so each wrapper still stands for its own pixels.
    std::swap(GameDistortionTarget, GameDistortionTargetSwap);
    // The camera holds its own pointer to the target and would otherwise go on drawing into the
    // picture just swapped out.
    cameraObject.target = DistortionTarget;
}

} // namespace sod
