#pragma once

#include <optional>
#include <unordered_map>
#include <vector>

#include "framework/graphics/GeometryBuffer.h"
#include "framework/graphics/MaterialBuffer.h"

namespace sod {

/// The pooled meshes of one engine layer, handed out in the same order every frame.
class GeometryBufferInstanceList {
public:
    GeometryBufferInstance& GetBatchInstance(int bufferOffest);
    /// Makes every mesh available again; they stay visible until `FinaliseInstances` hides those not taken.
    void ClearInstances();
    void FinaliseInstances();
    /// Between frames: drops every mesh, and with it the hold on its materials.
    void DestroyInstances();
    /// Moves every mesh of the list.
    void SetOffset(Vector2 offset) { _parentTransform = {offset.X, offset.Y}; }

    int _forcedLayer = EngineLayer::World;

private:
    std::vector<std::unique_ptr<GeometryBufferInstance>> _instances;
    std::size_t _usedCount = 0;
    int _timesCleared = 0;
    engine::Placement _parentTransform;
    bool _finalPending = false;
};

/// A world layer's kept geometry, and the view it was built for.
struct CachedLayer {
    GeometryBufferInstanceList instances;
    MaterialEntryList materials;
    Vector2 position;
    /// 0 forces a rebuild.
    float zoom = 0;
    bool useAntiGrav = false;

    /// Frees its materials and meshes for a rebuild.
    void Clear();
};

/// The meshes and materials of one local user.
struct PlayerBatchBuffers {
    static constexpr int UserCount = 4;

    explicit PlayerBatchBuffers(int user);
    PlayerBatchBuffers(const PlayerBatchBuffers&) = delete;

    static PlayerBatchBuffers& Of(int user);
    static PlayerBatchBuffers& Active();

    CachedLayer& Layer(BatchBuffer layer) { return bufferList.at(static_cast<std::size_t>(layer)); }

    std::array<CachedLayer, static_cast<std::size_t>(BatchBuffer::Count)> bufferList;
    /// The geometry of the world outside the cached layers, of the interface, the magnifier and an off-screen canvas.
    GeometryBufferInstanceList list;
    GeometryBufferInstanceList list_8;
    GeometryBufferInstanceList list_10;
    GeometryBufferInstanceList list_21;

    /// By the effect pass's batch index.
    std::unordered_map<int, MaterialPartition> _availableMaterials;
    MaterialEntryList _usedMaterialsDefault;
    MaterialEntryList* _usedMaterials = &_usedMaterialsDefault;
};

/// Where the geometry being drawn goes, and in which part of the render queue.
struct GeometryCursor {
    /// The cached layer being built.
    static inline std::optional<BatchBuffer> BatchBufferList;

    /// Moves on to the start of the frame, to a cached layer, or to what is drawn after one.
    static void EnterFrame();
    static void EnterLayer(BatchBuffer layer);
    static void LeaveLayer();
};

} // namespace sod
