#pragma once

#include <span>

#include "engine/graphics/MeshRenderer.h"
#include "framework/graphics/GraphicsAdapter.h"
#include "framework/graphics/RenderStates.h"
#include "framework/graphics/Viewport.h"

namespace sod {

class RenderTarget2D;
class Texture2D;
class SpriteBatchItem;

/// Holds the render states and the texture slots, and turns batched geometry into engine meshes. Clearing and
/// off-screen drawing are the engine cameras' business, so those operations do nothing here. Main thread only.
class GraphicsDevice {
public:
    GraphicsDevice();
    ~GraphicsDevice();
    GraphicsDevice(const GraphicsDevice&) = delete;
    GraphicsDevice& operator=(const GraphicsDevice&) = delete;

    /// The rectangle less 5 % on each side, rounded up.
    static Rectangle GetTitleSafeArea(int x, int y, int width, int height);

    /// The states last set, which must outlive their use. Setting one binds it to the device.
    sod::BlendState* BlendState() const { return _blendState; }
    void SetBlendState(sod::BlendState* value);
    sod::DepthStencilState* DepthStencilState() const { return _depthStencilState; }
    void SetDepthStencilState(sod::DepthStencilState* value);
    sod::RasterizerState* RasterizerState() const { return _rasterizerState; }
    void SetRasterizerState(sod::RasterizerState* value);

    /// Always has the display mode's size.
    sod::Viewport Viewport();
    void SetViewport(const sod::Viewport& value) { _viewport = value; }
    const sod::DisplayMode& DisplayMode() const { return Adapter.CurrentDisplayMode(); }
    DepthFormat ActiveDepthFormat() const { return PresentationParameters.DepthStencilFormat; }
    /// Multisampling is not offered.
    int GetClampedMultisampleCount(int) const { return 0; }
    int RenderTargetCount() const { return 0; }
    bool IsRenderTargetBound() const { return false; }

    void Clear(Color) {}
    void SetRenderTarget(RenderTarget2D*) {}
    void Present() {}
    void Reset(const sod::PresentationParameters& parameters) { PresentationParameters = parameters; }

    /// A material of the bound effect pass and the texture slots, holding the pass's current values. An offset of
    /// 0 or more sets its render queue.
    engine::MaterialPtr GetMaterial(int offset);
    /// Shows one mesh of quads, a material to each partition, after everything handed over before it.
    void DrawGeometryWithSubMeshes(std::span<const SpriteBatchItem* const> quads,
                                   std::span<const std::uint16_t> indices, const engine::Placement& placement,
                                   std::span<const engine::MaterialPtr> materials,
                                   std::span<const engine::SubMesh> partitions);

    /// The device constructed last.
    static inline GraphicsDevice* Instance = nullptr;
    static constexpr Color DiscardColor{255, 0, 0, 0};

    /// Slot 0 is the main texture; effect passes may sample the others.
    Array<Texture2D*, 4> Textures{};
    Color BlendFactor = Color::White;
    Rectangle ScissorRectangle;
    GraphicsAdapter& Adapter;
    sod::PresentationParameters PresentationParameters;
    sod::GraphicsProfile GraphicsProfile = sod::GraphicsProfile::Reach;

private:
    template <class State>
    void Bind(State*& current, State* value);

    sod::Viewport _viewport;
    sod::BlendState* _blendState = sod::BlendState::Opaque;
    sod::DepthStencilState* _depthStencilState = sod::DepthStencilState::Default;
    sod::RasterizerState* _rasterizerState = sod::RasterizerState::CullCounterClockwise;
};

} // namespace sod
