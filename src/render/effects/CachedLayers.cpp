// When a world layer's geometry is kept from the last frame, and where it is then shown.
#include "framework/graphics/BatchingHost.h"
#include "framework/graphics/PlayerBatchBuffers.h"
#include "framework/graphics/RenderTargetManagers.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/UserSettings.h"
#include "render/effects/WaterShaderData.h"

namespace sod {
namespace {

// Ending the batch hands over what it has queued, so sprites from one side of a layer's boundary
// do not end up on the other.
void Restart(SpriteBatch& batch) {
    batch.End();
    batch.Begin();
}

bool KeepsLayers() {
    return BatchingHost::IncrementalBatching() && !Main::gameMenu();
}

void Hide(CachedLayer& layer) {
    // A zoom of 0 matches no usable view, so StillHolds refuses the layer and it is rebuilt when
    // next begun.
    layer.zoom = 0;
    layer.position = Main::screenPosition();
    layer.Clear();
    layer.instances.FinaliseInstances();
}

// Kept geometry is good only for the same gravity, the same zoom to a thousandth and a view that
// has moved no further than the margin. With a margin of 100, a move of 100 keeps the layer and
// 101 rebuilds it. A render count equal to the given one forces a rebuild.
bool StillHolds(const CachedLayer& layer, int renderCountRefresh) {
    if (layer.useAntiGrav != BatchingHost::IsGravityReversed() || Main::renderCount() == renderCountRefresh ||
        ToInt(layer.zoom * 1000) != ToInt(BatchingHost::WorldZoom() * 1000)) {
        return false;
    }
    const Vector2 moved = layer.position - Main::screenPosition();
    const Vector2 margin = BatchingHost::IncrementalBatchingOffset();
    if (Abs(moved.X) <= margin.X && Abs(moved.Y) <= margin.Y) {
        return true;
    }
    Log::Message("Forcing refresh!");
    return false;
}

/// How far the layer's geometry has to move to line up with the current view.
Vector2 OffsetOf(BatchBuffer id, const CachedLayer& layer) {
    if (id == BatchBuffer::Distortion) {
        return Vector2::Zero;
    }
    Vector2 offset = layer.position - Main::screenPosition();
    if (id == BatchBuffer::Background) {
        offset.X *= Main::caveParallax();
    }
    // Kept layers are shifted by the margin as well: one built at X 1000 and seen from 1030 with a
    // margin of 100 gets -30 - 100 = -130. The sign of Y is flipped last, so that it covers the
    // margin too.
    if (KeepsLayers()) {
        if (id != BatchBuffer::BackgroundWater) {
            offset -= BatchingHost::IncrementalBatchingOffset();
        }
        if (BatchingHost::IsGravityReversed()) {
            offset.Y = -offset.Y;
        }
    }
    return offset;
}

} // namespace

void GeometryBufferInstance::ClearInstances() {
    PlayerBatchBuffers& buffers = PlayerBatchBuffers::Active();
    if (LocalUserGameState::Instance && (Main::gameMenu() || Main::mapFullscreen())) {
        for (CachedLayer& layer : buffers.bufferList) {
            Hide(layer);
        }
    }
    GeometryCursor::EnterFrame();
    buffers.list.ClearInstances();
    buffers.list_8.ClearInstances();
    buffers.list_10.ClearInstances();
}

// Returns true when the caller must draw the layer anew, and false when last time's geometry still
// serves. The layer has been entered in both cases, so EndBuffer must follow either way to set the
// offset and leave it.
bool GeometryBufferInstance::BeginBuffer(BatchBuffer bufferListId, int renderCountRefresh) {
    if (bufferListId != BatchBuffer::Distortion) {
        Restart(Deref(Main::spriteBatch));
        Main::FlushBatches();
    }
    GeometryCursor::EnterLayer(bufferListId);
    CachedLayer& layer = PlayerBatchBuffers::Active().Layer(bufferListId);
    if (!KeepsLayers()) {
        // Marks the geometry as stale, so that it is not reused if layers begin to be kept later.
        layer.zoom = 0;
    } else if (bufferListId != BatchBuffer::Distortion) {
        if (StillHolds(layer, renderCountRefresh)) {
            return false;
        }
        layer.useAntiGrav = BatchingHost::IsGravityReversed();
        layer.zoom = BatchingHost::WorldZoom();
    }
    // The layer's meshes stay until it is next begun, so their materials must not go back with the frame's.
    MaterialBuffer::SetUsedMaterialList(&layer.materials);
    // StillHolds and OffsetOf both measure the view's movement from this point, so it must be the
    // view that the new geometry is drawn for.
    layer.position = Main::screenPosition();
    layer.Clear();
    return true;
}

void GeometryBufferInstance::EndBuffer() {
    if (!GeometryCursor::BatchBufferList) {
        return;
    }
    // Copied, because the id is still needed after LeaveLayer.
    const BatchBuffer id = *GeometryCursor::BatchBufferList;
    if (id != BatchBuffer::Distortion) {
        Restart(Deref(Main::spriteBatch));
        if (Main::spriteBatch2 && Main::spriteBatch2->IsBegun()) {
            Restart(*Main::spriteBatch2);
        }
    }
    Main::FlushBatches();
    CachedLayer& layer = PlayerBatchBuffers::Active().Layer(id);
    layer.instances.FinaliseInstances();
    layer.instances.SetOffset(OffsetOf(id, layer));
    GeometryCursor::LeaveLayer();

    if (id == BatchBuffer::Water && WaterShaderData::IsWanted()) {
        Main::sceneWaterPos = Main::screenPosition() - BatchingHost::IncrementalBatchingOffset();
        WaterRenderTargetManager::Of(ActiveUser()).UpdateRenderTarget(Main::sceneWaterPos);
    }
}

} // namespace sod
