#include "engine/graphics/MeshRenderer.h"

namespace sod::engine {
namespace {

// Renderers held by other statics unregister during exit, so the list must outlast them all.
[[clang::no_destroy]] constinit std::vector<MeshRenderer*> renderers;
constinit std::uint64_t lastRevision = 0;

} // namespace

MeshRenderer::MeshRenderer() {
    renderers.push_back(this);
}

MeshRenderer::~MeshRenderer() {
    std::erase(renderers, this);
}

std::span<MeshRenderer* const> MeshRenderer::All() {
    return renderers;
}

std::span<Vertex> MeshRenderer::SetMesh(std::size_t vertexCount, std::span<const std::uint16_t> indices,
                                        std::span<const SubMesh> subMeshes, std::span<const MaterialPtr> materials) {
    if (subMeshes.size() != materials.size()) {
        throw std::invalid_argument("A mesh needs one material per sub-mesh");
    }
    _vertexCount = vertexCount;
    if (_vertices.size() < _vertexCount) {
        _vertices.resize(_vertexCount);
    }
    _indices = indices;
    _subMeshes.assign(subMeshes.begin(), subMeshes.end());
    _materials.assign(materials.begin(), materials.end());
    _revision = ++lastRevision;
    return std::span(_vertices).first(_vertexCount);
}

Placement MeshRenderer::WorldPlacement() const {
    if (!parent) {
        return placement;
    }
    return {parent->x + placement.x * parent->scaleX, parent->y + placement.y * parent->scaleY,
            placement.scaleX * parent->scaleX, placement.scaleY * parent->scaleY};
}

} // namespace sod::engine
