/*
 * Hands out pooled meshes for the active user's geometry and numbers them with render-queue
 * offsets. A request picks a list by render layer and open cached layer, takes the next offset of
 * the current band, and reuses an idle mesh or makes one. Entering and leaving a cached layer
 * moves the offset from band to band. A list is cleared before it is filled and finalised
 * afterwards. The active user, the cursor and the offset are shared, so a request depends on what
 * was set before it.
 */
#include "framework/graphics/GeometryBuffer.h"

#include "framework/graphics/PlayerBatchBuffers.h"

namespace sod {
namespace {

constexpr int kFramesPerCheckedMesh = 10;

/// The render-queue offset at the start and after the end of each cached layer.
constexpr int bufferListOffsets[] = {300, 400, 600, 1200, 1800, 2400, 3000, 3600, 4200, 4800, 5400, 6000, 8000, 9000};
// Two entries per layer: the walls, at index 2, run from 1800 to 2400, and what is drawn after
// them from 2400 to 3000.
static_assert(std::size(bufferListOffsets) == 2 * static_cast<std::size_t>(BatchBuffer::Count));

constinit int activeUser = 0;
constinit int _bufferOffest = 0;
constinit int bandEnd = bufferListOffsets[0];

void EnterBand(std::size_t band) {
    _bufferOffest = bufferListOffsets[band];
    bandEnd = bufferListOffsets[band + 1];
}

// An open cached layer diverts world geometry only. Interface, magnifier and offscreen meshes keep
// to their usual lists, though they still take offsets from that layer's band.
GeometryBufferInstanceList* ListForRenderLayer() {
    PlayerBatchBuffers& buffers = PlayerBatchBuffers::Active();
    const std::optional<BatchBuffer> cached = GeometryCursor::BatchBufferList;
    switch (GeometryBuffer::RenderLayer) {
    case EngineLayer::World:
        return cached ? &buffers.Layer(*cached).instances : &buffers.list;
    case EngineLayer::Interface:
        return &buffers.list_8;
    case EngineLayer::Magnifier:
        return &buffers.list_10;
    case EngineLayer::Offscreen:
        return &buffers.list_21;
    default:
        return nullptr;
    }
}

} // namespace

// Layer and parent are set only when a mesh is made, so `_forcedLayer` must be in place before the
// first request. The parent points into this list, which therefore has to stay where it is.
GeometryBufferInstance& GeometryBufferInstanceList::GetBatchInstance(int bufferOffest) {
    if (_usedCount == _instances.size()) {
        engine::MeshRenderer& mesh = _instances.emplace_back(std::make_unique<GeometryBufferInstance>())->Mesh;
        mesh.layer = _forcedLayer;
        mesh.parent = &_parentTransform;
    }
    GeometryBufferInstance& instance = *_instances[_usedCount++];
    instance.Mesh.active = true;
    instance._offset = bufferOffest;
    return instance;
}

void GeometryBufferInstanceList::ClearInstances() {
    if (_finalPending) {
        Log::Message("Final Pending");
    }
    _finalPending = true;
    _usedCount = 0;
    // A mesh keeps the room of the largest batch that it ever took, until its turn comes to give back what lies idle.
    if (++_timesCleared % kFramesPerCheckedMesh == 0 && !_instances.empty()) {
        // One mesh is checked every 10 clears: with four meshes, clear 30 looks at index 3 and
        // clear 40 at index 0. Erasing is possible here because no mesh counts as used any more.
        const std::size_t turn = _timesCleared / kFramesPerCheckedMesh % _instances.size();
        if (const auto instance = _instances.begin() + turn; (*instance)->Mesh.HasIdleRoom()) {
            _instances.erase(instance);
        }
    }
}

void GeometryBufferInstanceList::DestroyInstances() {
    _instances.clear();
    _usedCount = 0;
}

// Without this, meshes that were used last time but not this time would stay active and show their
// old geometry.
void GeometryBufferInstanceList::FinaliseInstances() {
    _finalPending = false;
    for (std::size_t idle = _usedCount; idle < _instances.size(); idle++) {
        _instances[idle]->Mesh.active = false;
    }
}

void CachedLayer::Clear() {
    MaterialBuffer::Release(materials);
    instances.ClearInstances();
}

PlayerBatchBuffers::PlayerBatchBuffers(int user) {
    for (CachedLayer& layer : bufferList) {
        layer.instances._forcedLayer = EngineLayer::WorldOf(user);
    }
    // These two override what the loop has just set. User 2 gets 15 for the world, 16 for water
    // and 25 for distortion.
    Layer(BatchBuffer::Water).instances._forcedLayer = EngineLayer::WaterOf(user);
    Layer(BatchBuffer::Distortion).instances._forcedLayer = EngineLayer::DistortionOf(user);
    list._forcedLayer = EngineLayer::WorldOf(user);
    list_8._forcedLayer = EngineLayer::InterfaceOf(user);
    list_10._forcedLayer = EngineLayer::MagnifierOf(user);
    list_21._forcedLayer = EngineLayer::Offscreen;
}

PlayerBatchBuffers& PlayerBatchBuffers::Of(int user) {
    static std::array<PlayerBatchBuffers, UserCount> playerBatchBuffers = {
        PlayerBatchBuffers(0), PlayerBatchBuffers(1), PlayerBatchBuffers(2), PlayerBatchBuffers(3)};
    return playerBatchBuffers.at(user);
}

PlayerBatchBuffers& PlayerBatchBuffers::Active() {
    return Of(activeUser);
}

void GeometryCursor::EnterFrame() {
    BatchBufferList.reset();
    _bufferOffest = 0;
    bandEnd = bufferListOffsets[0];
}

void GeometryCursor::EnterLayer(BatchBuffer layer) {
    BatchBufferList = layer;
    EnterBand(2 * static_cast<std::size_t>(layer));
}

// A layer must be open. The distortion has the last band of the table, so there is none after it
// to enter.
void GeometryCursor::LeaveLayer() {
    const BatchBuffer layer = *std::exchange(BatchBufferList, std::nullopt);
    // The distortion is drawn before the frame proper, which then starts from the beginning.
    if (layer == BatchBuffer::Distortion) {
        EnterFrame();
    } else {
        EnterBand(2 * static_cast<std::size_t>(layer) + 1);
    }
    MaterialBuffer::SetUsedMaterialList(nullptr);
}

void GeometryBufferInstance::SetActive(int index) {
    activeUser = index;
}

int GeometryBufferInstance::ActiveUser() {
    return activeUser;
}

GeometryBufferInstance* GeometryBufferInstance::GetBatchInstance() {
    GeometryBufferInstanceList* list = ListForRenderLayer();
    if (!list) {
        Log::Error("Unhandled layer!");
        return nullptr;
    }
    return &list->GetBatchInstance(IncrementBufferOffset());
}

// Returns the current offset and stores the next. In the walls' band the count reaches 2399, which
// is then handed out for every further mesh.
int GeometryBufferInstance::IncrementBufferOffset() {
    return std::exchange(_bufferOffest, Min(_bufferOffest + 1, bandEnd - 1));
}

void GeometryBufferInstance::FinaliseInstances() {
    PlayerBatchBuffers& buffers = PlayerBatchBuffers::Active();
    buffers.list.FinaliseInstances();
    buffers.list_8.FinaliseInstances();
    buffers.list_10.FinaliseInstances();
}

// A zoom of 0 marks a layer as stale. Only the active user's layers are marked.
void GeometryBufferInstance::InvalidateBuffers() {
    for (int layer = 0; layer < static_cast<int>(BatchBuffer::Distortion); layer++) {
        PlayerBatchBuffers::Active().bufferList[layer].zoom = 0;
    }
}

// Finalising hides leftover meshes and lowers the pending flag, which the next clear would
// otherwise log. Leaving comes last because it empties `BatchBufferList`, which names the layer.
void GeometryBufferInstance::AbandonBuffer() {
    if (GeometryCursor::BatchBufferList) {
        CachedLayer& layer = PlayerBatchBuffers::Active().Layer(*GeometryCursor::BatchBufferList);
        layer.instances.FinaliseInstances();
        layer.zoom = 0;
        GeometryCursor::LeaveLayer();
    }
}

} // namespace sod
