#pragma once

#include <limits>
#include <unordered_map>
#include <vector>

#include "engine/graphics/MeshRenderer.h"
#include "framework/graphics/SpriteBatchItem.h"

namespace sod {

class Effect;
class GraphicsDevice;

/// The run of one batch key in the chain of items.
struct SpriteBatchItemList {
    SpriteBatchItem* Last = nullptr;
    /// The build that `Last` belongs to. Groups are kept between builds so that queueing allocates nothing.
    std::uint64_t Build = 0;
    /// Grows along the chain.
    int Place = 0;
};

/// A sprite batch's pool of items, their drawing order, and the geometry built from them until it is flushed.
class SpriteBatcher {
public:
    static constexpr int InitialBatchSize = 256;
    static constexpr int maxQuadCount = 8192;
    static constexpr int maxIndices = maxQuadCount * 6;

    explicit SpriteBatcher(GraphicsDevice& device);

    /// A free item, to be linked with one of the two operations below.
    SpriteBatchItem& CreateBatchItem() {
        if (_batchItemCount == _batchItemList.size()) {
            GrowPool();
        }
        return *_batchItemList[_batchItemCount++];
    }
    void LinkToTail(SpriteBatchItem& item) { LinkAfter(_lastItem, item); }
    /// Links the item after the others of its key; the first of a key goes to the head or the tail of the chain.
    void LinkToGroup(SpriteBatchItem& item, bool newGroupAtHead);
    /// No item from here on goes under an earlier one, save at the head. Its key may get a second run for that.
    void StartPicture() {
        _inPicture = true;
        _picturePlace = std::numeric_limits<int>::min();
    }
    void EndPictures() { _inPicture = false; }

    /// Builds the queued items into sub-meshes, one per run of equal keys.
    void DrawBatch(Effect* effect);
    /// Builds every queued item into a sub-mesh of its own.
    void DrawImmediateBatch(Effect* effect);
    /// Hands the geometry built so far to the engine.
    void FlushBatches();
    /// Drops the queued items and the geometry.
    void Abandon();

private:
    void GrowPool();
    /// A null `previous` is the head of the chain.
    void LinkAfter(SpriteBatchItem* previous, SpriteBatchItem& item) {
        SpriteBatchItem*& link = previous ? previous->NextBatchItem : _firstItem;
        item.NextBatchItem = link;
        link = &item;
        if (previous == _lastItem) {
            _lastItem = &item;
        }
    }
    void ForgetItems();
    void ForgetGeometry();
    /// Lets the pool be used from its start again, unless some of it is still to be drawn.
    void FreeItems() {
        if (!_firstItem && _quads.empty()) {
            _batchItemCount = 0;
        }
    }
    /// Closes the quads appended since the last sub-mesh, which look like `sample`.
    void AddSubMesh(Effect* effect, const SpriteBatchItem& sample);
    void RenderVertexArrayWithSubMeshes();

    GraphicsDevice& _device;
    /// The pool grows by whole blocks, so that items never move.
    std::vector<std::vector<SpriteBatchItem>> _itemBlocks;
    std::vector<SpriteBatchItem*> _batchItemList;
    std::size_t _batchItemCount = 0;
    SpriteBatchItem* _firstItem = nullptr;
    SpriteBatchItem* _lastItem = nullptr;

    std::unordered_map<int, SpriteBatchItemList> _activeBatchLists;
    std::uint64_t _build = 1;
    int _lastBatchListId = -1;
    SpriteBatchItemList* _lastBatchList = nullptr;
    int _headPlace = 0;
    int _tailPlace = 0;
    bool _inPicture = false;
    /// Of the rearmost run that the current picture has come to.
    int _picturePlace = 0;

    /// What has been built and not yet flushed. Only the engine's mesh gets a copy.
    std::vector<const SpriteBatchItem*> _quads;
    std::vector<engine::SubMesh> _submeshList;
    std::vector<engine::MaterialPtr> _submeshListMaterials;
};

} // namespace sod
