/*
 * Turns queued sprite items into sub-meshes and hands them to the device. Items come from a pool
 * and are chained in drawing order; building walks the chain, gathers pointers to the items as
 * quads, and closes a sub-mesh per run of a key or per item. The quads wait until FlushBatches or
 * until the quad limit is reached, so the pool can only start over when neither the chain nor the
 * quads still refer to it.
 */
#include "framework/graphics/SpriteBatcher.h"

#include "framework/graphics/BatchingHost.h"
#include "framework/graphics/Effect.h"
#include "framework/graphics/GraphicsDevice.h"

namespace sod {
namespace {

/// Two triangles for each quad, whose vertices go clockwise from the top left.
constexpr auto indexData = [] {
    // The second quad gives 4, 5, 6, 4, 6, 7. The highest index, 4 * 8192 - 1 = 32767, fits in 16
    // bits.
    constexpr int kCorners[] = {0, 1, 2, 0, 2, 3};
    std::array<std::uint16_t, SpriteBatcher::maxIndices> indices{};
    std::uint16_t* index = indices.data();
    for (int vertex = 0; vertex < 4 * SpriteBatcher::maxQuadCount; vertex += 4) {
        for (const int corner : kCorners) {
            *index++ = static_cast<std::uint16_t>(vertex + corner);
        }
    }
    return indices;
}();

engine::Placement GravityMirror() {
    if (!BatchingHost::IsGravityReversed()) {
        return {};
    }
    return {.y = static_cast<float>(BatchingHost::ScreenHeight()), .scaleY = -1};
}

} // namespace

SpriteBatcher::SpriteBatcher(GraphicsDevice& device) : _device(device) {
    _quads.reserve(maxQuadCount);
    GrowPool();
}

void SpriteBatcher::GrowPool() {
    const std::size_t size = _batchItemList.size();
    // Adds half and rounds up to a multiple of 64: 256 items grow to 447 & ~63 = 384, in a new
    // block of 128.
    const std::size_t grown = size == 0 ? InitialBatchSize : (size + size / 2 + 63) & ~std::size_t{63};
    for (SpriteBatchItem& item : _itemBlocks.emplace_back(grown - size)) {
        _batchItemList.push_back(&item);
    }
}

void SpriteBatcher::LinkToGroup(SpriteBatchItem& item, bool newGroupAtHead) {
    if (item.BatchKey != _lastBatchListId) {
        _lastBatchListId = item.BatchKey;
        _lastBatchList = &_activeBatchLists[item.BatchKey];
    }
    // A group from an older build is stale. In a picture whose new groups go to the tail, keys A,
    // B, A get places 1, 2 and 3: the second A finds its run at 1, below 2, and starts another
    // instead of going under B.
    const bool joins =
        _lastBatchList->Build == _build && (newGroupAtHead || !_inPicture || _lastBatchList->Place >= _picturePlace);
    int place = _lastBatchList->Place;
    if (joins) {
        LinkAfter(_lastBatchList->Last, item);
    } else if (newGroupAtHead) {
        LinkAfter(nullptr, item);
        place = --_headPlace;
    } else {
        LinkAfter(_lastItem, item);
        place = ++_tailPlace;
    }
    *_lastBatchList = {&item, _build, place};
    if (!newGroupAtHead) {
        _picturePlace = std::max(_picturePlace, place);
    }
}

void SpriteBatcher::ForgetItems() {
    _firstItem = nullptr;
    _lastItem = nullptr;
    FreeItems();
    // Makes the entries in `_activeBatchLists` stale at once without clearing the map.
    _build++;
    _headPlace = _tailPlace = 0;
    _picturePlace = std::numeric_limits<int>::min();
}

void SpriteBatcher::AddSubMesh(Effect* effect, const SpriteBatchItem& sample) {
    // The range starts where the last sub-mesh ended: after one covering indices 0 to 35, ten
    // quads leave 36 to 59. An effect with several passes repeats the same range once per pass.
    const int start = _submeshList.empty() ? 0 : _submeshList.back().firstIndex + _submeshList.back().indexCount;
    const int end = 6 * static_cast<int>(_quads.size());
    if (start == end) {
        return;
    }
    const auto addForBoundPass = [&] {
        _device.Textures[0] = sample.Texture;
        _submeshListMaterials.push_back(_device.GetMaterial(-1));
        _submeshList.push_back({start, end - start});
    };
    if (sample.OverloadedEffectPass) {
        EffectPass* const bound = std::exchange(EffectPass::BoundEffect, sample.OverloadedEffectPass);
        addForBoundPass();
        EffectPass::BoundEffect = bound;
    } else if (!effect) {
        addForBoundPass();
    } else {
        for (const auto& pass : effect->CurrentTechnique.Passes) {
            pass->Apply();
            addForBoundPass();
        }
    }
}

void SpriteBatcher::DrawBatch(Effect* effect) {
    const SpriteBatchItem* runStart = _firstItem;
    for (const SpriteBatchItem* item = _firstItem; item; item = item->NextBatchItem) {
        if (_quads.size() == maxQuadCount) {
            // The open run must be closed before rendering, which empties the quads. If a new key
            // begins right here, the next call finds an empty range and adds nothing.
            AddSubMesh(effect, *runStart);
            RenderVertexArrayWithSubMeshes();
        }
        if (item->BatchKey != runStart->BatchKey) {
            AddSubMesh(effect, *runStart);
            runStart = item;
        }
        _quads.push_back(item);
    }
    if (runStart) {
        AddSubMesh(effect, *runStart);
    }
    ForgetItems();
}

void SpriteBatcher::DrawImmediateBatch(Effect* effect) {
    for (const SpriteBatchItem* item = _firstItem; item; item = item->NextBatchItem) {
        // Quads left from an earlier build may already have reached the limit.
        if (_quads.size() == maxQuadCount) {
            RenderVertexArrayWithSubMeshes();
        }
        _quads.push_back(item);
        AddSubMesh(effect, *item);
        if (_quads.size() == maxQuadCount) {
            RenderVertexArrayWithSubMeshes();
        }
    }
    ForgetItems();
}

void SpriteBatcher::FlushBatches() {
    if (!_quads.empty()) {
        RenderVertexArrayWithSubMeshes();
        FreeItems();
    }
}

void SpriteBatcher::RenderVertexArrayWithSubMeshes() {
    _device.DrawGeometryWithSubMeshes(_quads, std::span(indexData).first(6 * _quads.size()), GravityMirror(),
                                      _submeshListMaterials, _submeshList);
    ForgetGeometry();
}

void SpriteBatcher::ForgetGeometry() {
    _submeshList.clear();
    _submeshListMaterials.clear();
    _quads.clear();
}

void SpriteBatcher::Abandon() {
    // The geometry goes first, as the pool is freed only when no quads are left.
    ForgetGeometry();
    ForgetItems();
}

} // namespace sod
