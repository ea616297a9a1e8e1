/*
 * Builds the predefined blend, depth, rasterizer and sampler states as file-local objects and
 * publishes a pointer to each through the class constants. The constructor that takes a name marks
 * them as predefined, and both methods at the end test that mark before anything else. Binding
 * records the device in `graphicsDevice`, and that same field is what later makes `ThrowIfBound`
 * refuse a change, so a custom state has to be set up before it is bound.
 */
#include "framework/graphics/RenderStates.h"

namespace sod {
namespace {

// The braces fill colour source, alpha source, colour destination and alpha destination in that
// order, so colour and alpha share their factors. Targets 1 to 3 keep the record's defaults.
BlendValues Blending(Blend source, Blend destination) {
    BlendValues values;
    values.Targets[0] = {source, source, destination, destination};
    return values;
}

SamplerValues Sampling(TextureFilter filter, TextureAddressMode address) {
    return {filter, address, address, address};
}

BlendState additive("BlendState.Additive", Blending(Blend::SourceAlpha, Blend::One));
// Expects colour already multiplied by alpha: 0.8 at alpha 0.5 arrives as 0.4, and over 0.6 the
// factors give 0.4 + 0.6 * 0.5 = 0.7.
BlendState alphaBlend("BlendState.AlphaBlend", Blending(Blend::One, Blend::InverseSourceAlpha));
// Takes colour as it is and multiplies it here: 0.8 * 0.5 + 0.6 * 0.5 = 0.7, the same result as
// above from unmultiplied input.
BlendState nonPremultiplied("BlendState.NonPremultiplied", Blending(Blend::SourceAlpha, Blend::InverseSourceAlpha));
BlendState opaque("BlendState.Opaque", Blending(Blend::One, Blend::Zero));
DepthStencilState depthDefault("DepthStencilState.Default", {});
// Depth is still tested, so hidden pixels are rejected, but what is drawn leaves no depth behind
// to hide later draws.
DepthStencilState depthRead("DepthStencilState.DepthRead", {.DepthBufferWriteEnable = false});
DepthStencilState depthNone("DepthStencilState.None", {.DepthBufferEnable = false, .DepthBufferWriteEnable = false});
RasterizerState cullClockwise("RasterizerState.CullClockwise", {CullMode::CullClockwiseFace});
RasterizerState cullCounterClockwise("RasterizerState.CullCounterClockwise", {CullMode::CullCounterClockwiseFace});
RasterizerState cullNone("RasterizerState.CullNone", {CullMode::None});
SamplerState anisotropicClamp("SamplerState.AnisotropicClamp",
                              Sampling(TextureFilter::Anisotropic, TextureAddressMode::Clamp));
SamplerState anisotropicWrap("SamplerState.AnisotropicWrap",
                             Sampling(TextureFilter::Anisotropic, TextureAddressMode::Wrap));
SamplerState linearClamp("SamplerState.LinearClamp", Sampling(TextureFilter::Linear, TextureAddressMode::Clamp));
SamplerState linearWrap("SamplerState.LinearWrap", Sampling(TextureFilter::Linear, TextureAddressMode::Wrap));
SamplerState pointClamp("SamplerState.PointClamp", Sampling(TextureFilter::Point, TextureAddressMode::Clamp));
SamplerState pointWrap("SamplerState.PointWrap", Sampling(TextureFilter::Point, TextureAddressMode::Wrap));

} // namespace

// These pointers are fixed addresses, but the objects behind them are constructed with this file's
// other statics. A static initialiser in another file must not read through them, because the
// order between files is not defined.
BlendState* const BlendState::Additive = &additive;
BlendState* const BlendState::AlphaBlend = &alphaBlend;
BlendState* const BlendState::NonPremultiplied = &nonPremultiplied;
BlendState* const BlendState::Opaque = &opaque;
DepthStencilState* const DepthStencilState::Default = &depthDefault;
DepthStencilState* const DepthStencilState::DepthRead = &depthRead;
DepthStencilState* const DepthStencilState::None = &depthNone;
RasterizerState* const RasterizerState::CullClockwise = &cullClockwise;
RasterizerState* const RasterizerState::CullCounterClockwise = &cullCounterClockwise;
RasterizerState* const RasterizerState::CullNone = &cullNone;
SamplerState* const SamplerState::AnisotropicClamp = &anisotropicClamp;
SamplerState* const SamplerState::AnisotropicWrap = &anisotropicWrap;
SamplerState* const SamplerState::LinearClamp = &linearClamp;
SamplerState* const SamplerState::LinearWrap = &linearWrap;
SamplerState* const SamplerState::PointClamp = &pointClamp;
SamplerState* const SamplerState::PointWrap = &pointWrap;

void RenderStateBase::BindToGraphicsDevice(GraphicsDevice& device) {
    if (_defaultStateObject) {
        throw InvalidOperationException("You cannot bind a default state object.");
    }
    // Binding again to the same device passes, so callers need not track whether a state was bound
    // before.
    if (graphicsDevice && graphicsDevice != &device) {
        throw InvalidOperationException(
            fmt::format("This {} state is already bound to a different graphics device.", Kind()));
    }
    graphicsDevice = &device;
}

void RenderStateBase::ThrowIfBound() const {
    if (_defaultStateObject) {
        throw InvalidOperationException(fmt::format("You cannot modify a default {} state object.", Kind()));
    }
    if (graphicsDevice) {
        throw InvalidOperationException(
            fmt::format("You cannot modify the {} state after it has been bound to the graphics device!", Kind()));
    }
}

} // namespace sod
