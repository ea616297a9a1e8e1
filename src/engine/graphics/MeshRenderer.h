#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/graphics/Material.h"

namespace sod::engine {

struct Vertex {
    float x = 0;
    float y = 0;
    std::array<std::uint8_t, 4> color{};
    float u = 0;
    float v = 0;
};
static_assert(sizeof(Vertex) == 20);

/// A run of triangles in a mesh's indices.
struct SubMesh {
    int firstIndex = 0;
    int indexCount = 0;
};

/// Maps a point p to `position + p * scale`.
struct Placement {
    float x = 0;
    float y = 0;
    float scaleX = 1;
    float scaleY = 1;
};

/// A mesh that every camera seeing its layer draws for as long as it exists and is active. It is never culled.
/// Main thread only.
class MeshRenderer {
public:
    MeshRenderer();
    ~MeshRenderer();
    MeshRenderer(const MeshRenderer&) = delete;
    MeshRenderer& operator=(const MeshRenderer&) = delete;

    /// Takes geometry with one material per sub-mesh, and gives the room for its vertices, which the caller fills at
    /// once. The indices stay where they are, and must last.
    std::span<Vertex> SetMesh(std::size_t vertexCount, std::span<const std::uint16_t> indices,
                              std::span<const SubMesh> subMeshes, std::span<const MaterialPtr> materials);

    std::span<const Vertex> vertices() const { return {_vertices.data(), _vertexCount}; }
    std::span<const std::uint16_t> indices() const { return _indices; }
    std::span<const SubMesh> subMeshes() const { return _subMeshes; }
    std::span<const MaterialPtr> materials() const { return _materials; }
    /// Grows with every `SetMesh` of any renderer.
    std::uint64_t revision() const { return _revision; }
    /// Whether it shows nothing, or has room for thousands of vertices more.
    bool HasIdleRoom() const { return !active || _vertices.capacity() - _vertexCount > 8192; }
    /// `placement` within `parent`.
    Placement WorldPlacement() const;

    /// Every renderer that exists.
    static std::span<MeshRenderer* const> All();

    bool active = true;
    int layer = 0;
    Placement placement;
    /// Lets a group of renderers move together; may be null.
    const Placement* parent = nullptr;

private:
    std::vector<Vertex> _vertices;
    std::size_t _vertexCount = 0;
    std::span<const std::uint16_t> _indices;
    std::vector<SubMesh> _subMeshes;
    std::vector<MaterialPtr> _materials;
    std::uint64_t _revision = 0;
};

} // namespace sod::engine
