/*
 * Renders whatever a callback queues into a texture of its own instead of the screen. Draw flushes
 * earlier batches, gathers the callback's meshes and materials, then points the offscreen camera
 * at the texture and renders once; Read fetches the result. The mesh list and the camera are
 * shared, so scope guards clear them on every way out.
 */
#include "render/effects/OffscreenCanvas.h"

#include "engine/graphics/Graphics.h"
#include "framework/graphics/PlayerBatchBuffers.h"
#include "framework/graphics/SceneCameras.h"
#include "game/state/Drawing.h"

namespace sod {

OffscreenCanvas::OffscreenCanvas(int width, int height) : _target(engine::Texture::CreateRenderTarget(width, height)) {}

void OffscreenCanvas::Draw(const std::function<void()>& draw, Vector2 offset, float scale) {
    GeometryBufferInstanceList& meshes = PlayerBatchBuffers::Active().list_21;
    // What was queued before is for the screen.
    Main::FlushBatches();
    meshes.ClearInstances();
    MaterialEntryList materials;
    MaterialBuffer::SetUsedMaterialList(&materials);
    // Whatever happens, the frame goes on with its own materials and does not see these meshes.
    const ScopeGuard finish([&] {
        meshes.FinaliseInstances();
        meshes.ClearInstances();
        meshes.FinaliseInstances();
        MaterialBuffer::SetUsedMaterialList(nullptr);
        MaterialBuffer::Release(materials);
    });
    {
        const ScopedValue layer(GeometryBuffer::RenderLayer, EngineLayer::Offscreen);
        draw();
        // This flush must come while the layer is still Offscreen, or the last batch would be
        // queued for the layer before it.
        Main::FlushBatches();
    }
    meshes.FinaliseInstances();

    engine::Camera& camera = Deref(SceneCameras::Find("OffscreenCamera"));
    // Inverts pixel = point * scale + offset: a target 200 wide with offset 20 and scale 2 shows x
    // from -10 to 90, so point 0 lands on pixel 20.
    const Vector2 corner = -offset / scale;
    const Vector2 size = Vector2(_target->width(), _target->height()) / scale;
    camera.x = camera.y = 0;
    camera.projection = {.left = corner.X, .right = corner.X + size.X, .bottom = corner.Y + size.Y, .top = corner.Y};
    camera.target = _target;
    const ScopeGuard release([&camera] { camera.target.reset(); });
    camera.Render();
}

engine::Image OffscreenCanvas::Read() const {
    return engine::Graphics::ReadTexture(*_target);
}

} // namespace sod
