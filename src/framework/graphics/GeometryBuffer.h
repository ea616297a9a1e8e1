#pragma once

#include <array>

#include "engine/graphics/MeshRenderer.h"

namespace sod {

/// The engine layers that the game draws on.
namespace EngineLayer {

constexpr int World = 0;
constexpr int Water = 4;
constexpr int Interface = 8;
constexpr int Magnifier = 10;
constexpr int Distortion = 11;
/// What an `OffscreenCanvas` takes in.
constexpr int Offscreen = 21;

/// Every local user has a world, a water and an interface layer of their own, and so on.
constexpr int WorldOf(int user) {
    return user == 0 ? World : 12 + 3 * (user - 1);
}

constexpr int WaterOf(int user) {
    return user == 0 ? Water : WorldOf(user) + 1;
}

constexpr int InterfaceOf(int user) {
    return user == 0 ? Interface : WorldOf(user) + 2;
}

constexpr int MagnifierOf(int user) {
    return user == 0 ? Magnifier : Offscreen + 2 * user - 1;
}

constexpr int DistortionOf(int user) {
    return user == 0 ? Distortion : MagnifierOf(user) + 1;
}

} // namespace EngineLayer

namespace GeometryBuffer {

/// Where new geometry goes, for whichever user is active: `EngineLayer::World`, `Interface`, `Magnifier` or
/// `Offscreen`.
inline int RenderLayer = EngineLayer::World;

} // namespace GeometryBuffer

/// The world layers whose geometry can be kept from one frame to the next, from back to front.
enum class BatchBuffer { BackgroundWater, Background, Walls, TileNonSolid, TilesSolid, Water, Distortion, Count };

/// One pooled mesh of a frame, and the operations on the active local user's pools. Main thread only.
class GeometryBufferInstance {
public:
    static void SetActive(int index);
    static int ActiveUser();

    /// Brackets the drawing of a frame. Meshes that were not used again are hidden at its end.
    static void ClearInstances();
    static void FinaliseInstances();

    /// Starts a cached layer. False means that its kept geometry still holds and drawing it can be skipped; call
    /// `EndBuffer` either way. A layer is always rebuilt when `Main::renderCount` equals `renderCountRefresh`.
    static bool BeginBuffer(BatchBuffer bufferListId, int renderCountRefresh);
    static void EndBuffer();
    /// Makes every layer but the distortion be rebuilt next time.
    static void InvalidateBuffers();
    /// Leaves the layer being built, if any, and has it rebuilt next time; for when drawing has failed half-way.
    static void AbandonBuffer();

    /// The instance for the next mesh; null, with an error logged, when `RenderLayer` is none of the four.
    static GeometryBufferInstance* GetBatchInstance();
    /// Takes the next render-queue offset. Offsets stop at the end of their band, where the engine keeps to the order
    /// of submission, so that a crowd of sprites never overtakes the next cached layer.
    static int IncrementBufferOffset();

    void SetPosition(const engine::Placement& placement) { Mesh.placement = placement; }

    engine::MeshRenderer Mesh;
    /// The render-queue offset of the mesh's first material.
    int _offset = 0;
};

} // namespace sod
