/*
 * Keeps the render states and texture slots that callers set, and turns them into engine materials
 * and meshes. The state setters go through Bind, which refuses null. GetMaterial takes a pooled
 * material for the bound pass and the four texture slots, then lets the pass write its values into
 * it. DrawGeometryWithSubMeshes numbers the render queues of the materials it is given and copies
 * the corners of the quads into the mesh of the current batch instance.
 */
#include "framework/graphics/GraphicsDevice.h"

#include "framework/graphics/Effect.h"
#include "framework/graphics/GeometryBuffer.h"
#include "framework/graphics/MaterialBuffer.h"
#include "framework/graphics/ShaderEffects.h"
#include "framework/graphics/SpriteBatchItem.h"

namespace sod {
namespace {

constexpr int kFirstRenderQueue = 3000;

// DrawGeometryWithSubMeshes copies vertices bit for bit, so size, colour bytes and texture
// coordinates have to lie at the same places in both types.
static_assert(sizeof(VertexData) == sizeof(engine::Vertex));
static_assert(offsetof(VertexData, Color) + offsetof(Color, R) == offsetof(engine::Vertex, color));
static_assert(offsetof(Color, G) == 1 && offsetof(Color, B) == 2 && offsetof(Color, A) == 3);
static_assert(offsetof(VertexData, TextureCoordinate) == offsetof(engine::Vertex, u));

} // namespace

GraphicsDevice::GraphicsDevice() : Adapter(GraphicsAdapter::DefaultAdapter()) {
    Instance = this;
    PresentationParameters.DepthStencilFormat = DepthFormat::Depth24;
    ScissorRectangle = Viewport().Bounds();
}

GraphicsDevice::~GraphicsDevice() {
    // A newer device may have taken over Instance, and its pointer must survive the end of an
    // older one.
    if (Instance == this) {
        Instance = nullptr;
    }
}

Rectangle GraphicsDevice::GetTitleSafeArea(int x, int y, int width, int height) {
    // Adding 19 before dividing by 20 rounds up: a width of 1366 gives a margin of 1385 / 20 = 69
    // and leaves 1228.
    const int marginX = (width + 19) / 20;
    const int marginY = (height + 19) / 20;
    return {x + marginX, y + marginY, width - 2 * marginX, height - 2 * marginY};
}

template <class State>
void GraphicsDevice::Bind(State*& current, State* value) {
    // Throwing before the assignment leaves the current state as it was.
    if (!value) {
        throw ArgumentNullException("value");
    }
    // Predefined states are shared and never change, so they need no binding.
    if (!value->IsPredefined()) {
        value->BindToGraphicsDevice(*this);
    }
    current = value;
}

void GraphicsDevice::SetBlendState(sod::BlendState* value) {
    // Setting the current state again does nothing, so a BlendFactor assigned separately since
    // then is kept.
    if (value != _blendState) {
        Bind(_blendState, value);
        BlendFactor = value->Values().BlendFactor;
    }
}

void GraphicsDevice::SetDepthStencilState(sod::DepthStencilState* value) {
    Bind(_depthStencilState, value);
}

void GraphicsDevice::SetRasterizerState(sod::RasterizerState* value) {
    // Null passes this test and is refused in Bind instead.
    if (value && !value->Values().DepthClipEnable) {
        throw InvalidOperationException("Cannot set RasterizerState.DepthClipEnable to false on this graphics device");
    }
    Bind(_rasterizerState, value);
}

Viewport GraphicsDevice::Viewport() {
    _viewport.Width = DisplayMode().Width;
    _viewport.Height = DisplayMode().Height;
    return _viewport;
}

engine::MaterialPtr GraphicsDevice::GetMaterial(int offset) {
    EffectPass& pass = EffectPass::BoundEffect ? *EffectPass::BoundEffect : *SpriteEffect::Pass();
    // Applying the pass's values can change slot 1. The earlier pointer shows whether that
    // happened after the material was bound, in which case a dye pass needs the new texture.
    Texture2D* const second = Textures[1];
    engine::MaterialPtr material = MaterialBuffer::GetMaterial(pass, Textures[0], second, Textures[2], Textures[3]);
    pass.ApplyValuesToMaterial(*material);
    if (pass.CarriesDye() && Textures[1] != second) {
        MaterialBuffer::SetSecondaryTexture(*material, Textures[1]);
    }
    if (offset >= 0) {
        material->renderQueue = kFirstRenderQueue + offset;
    }
    return material;
}

void GraphicsDevice::DrawGeometryWithSubMeshes(std::span<const SpriteBatchItem* const> quads,
                                               std::span<const std::uint16_t> indices,
                                               const engine::Placement& placement,
                                               std::span<const engine::MaterialPtr> materials,
                                               std::span<const engine::SubMesh> partitions) {
    GeometryBufferInstance* instance = GeometryBufferInstance::GetBatchInstance();
    if (!instance) {
        return;
    }
    for (std::size_t i = 0; i < materials.size(); i++) {
        // The first material takes the queue of the instance itself, so an _offset of 7 gives
        // 3007. Each further one draws a new offset, which gives it a queue number of its own.
        const int offset = i == 0 ? instance->_offset : GeometryBufferInstance::IncrementBufferOffset();
        materials[i]->renderQueue = kFirstRenderQueue + offset;
    }
    engine::Vertex* vertex = instance->Mesh.SetMesh(4 * quads.size(), indices, partitions, materials).data();
    for (const SpriteBatchItem* quad : quads) {
        // Four vertices to a quad, clockwise from the top left; the caller's indices have to count
        // on this order.
        for (const VertexData* corner : {&quad->vertexTL, &quad->vertexTR, &quad->vertexBR, &quad->vertexBL}) {
            *vertex++ = std::bit_cast<engine::Vertex>(*corner);
        }
    }
    instance->SetPosition(placement);
}

} // namespace sod
