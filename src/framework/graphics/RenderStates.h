/*
 * Keeps each kind of pipeline setting as a plain record of values and wraps it in a state object
 * that controls when the record may change. `RenderState` holds the record and gives out read
 * access freely, while write access first goes through the check in `RenderStateBase`. The four
 * final classes add just the word used in error messages and the pointers to their predefined
 * states. To vary a predefined or bound state, clone it, modify the clone and bind that.
 */
#pragma once

#include <array>
#include <limits>

#include "framework/graphics/GraphicsResource.h"

// Render states are recorded and validated but never reach the picture: the bound effect pass decides how a draw is
// shaded, and all blending is premultiplied.
namespace sod {

enum class Blend {
    One,
    Zero,
    SourceColor,
    InverseSourceColor,
    SourceAlpha,
    InverseSourceAlpha,
    DestinationColor,
    InverseDestinationColor,
    DestinationAlpha,
    InverseDestinationAlpha
};
enum class BlendFunction { Add, Subtract, ReverseSubtract, Min, Max };
// Bit flags, one for each channel: 1 + 2 + 4 + 8 = 15 gives `All`.
enum class ColorWriteChannels { None = 0, Red = 1, Green = 2, Blue = 4, Alpha = 8, All = 15 };
enum class CompareFunction { Always, Never, Less, LessEqual, Equal, GreaterEqual, Greater, NotEqual };
enum class StencilOperation { Keep, Zero, Replace, Increment, Decrement, Invert };
enum class CullMode { None, CullClockwiseFace, CullCounterClockwiseFace };
enum class FillMode { Solid, WireFrame };
enum class TextureFilter { Linear, Point, Anisotropic };
enum class TextureAddressMode { Wrap, Clamp, Mirror, Border };

// The defaults replace what is there: source times one plus destination times zero. `Blending`
// fills the first four members by position, so their order must not change.
struct TargetBlendState {
    Blend ColorSourceBlend = Blend::One;
    Blend AlphaSourceBlend = Blend::One;
    Blend ColorDestinationBlend = Blend::Zero;
    Blend AlphaDestinationBlend = Blend::Zero;
    BlendFunction ColorBlendFunction = BlendFunction::Add;
    BlendFunction AlphaBlendFunction = BlendFunction::Add;
    // The member hides the enum of the same name inside the struct, so the type has to be written
    // with `sod::`.
    sod::ColorWriteChannels ColorWriteChannels = sod::ColorWriteChannels::All;
};

struct BlendValues {
    std::array<TargetBlendState, 4> Targets{};
    Color BlendFactor = Color::White;
    // The largest int has every bit but the sign bit set, which leaves samples 0 to 30 enabled.
    int MultiSampleMask = std::numeric_limits<int>::max();
    bool IndependentBlendEnable = false;
};

// An untouched record is exactly `DepthStencilState::Default`. The other predefined states name
// the members they change, and C++ wants those names in declaration order.
struct DepthStencilValues {
    bool DepthBufferEnable = true;
    bool DepthBufferWriteEnable = true;
    // Equal depth passes, so of two draws at the same depth the later one covers the earlier.
    CompareFunction DepthBufferFunction = CompareFunction::LessEqual;
    bool StencilEnable = false;
    bool TwoSidedStencilMode = false;
    int ReferenceStencil = 0;
    int StencilMask = std::numeric_limits<int>::max();
    int StencilWriteMask = std::numeric_limits<int>::max();
    CompareFunction StencilFunction = CompareFunction::Always;
    StencilOperation StencilPass = StencilOperation::Keep;
    StencilOperation StencilFail = StencilOperation::Keep;
    StencilOperation StencilDepthBufferFail = StencilOperation::Keep;
    CompareFunction CounterClockwiseStencilFunction = CompareFunction::Always;
    StencilOperation CounterClockwiseStencilPass = StencilOperation::Keep;
    StencilOperation CounterClockwiseStencilFail = StencilOperation::Keep;
    StencilOperation CounterClockwiseStencilDepthBufferFail = StencilOperation::Keep;
};

// The defaults match `RasterizerState::CullCounterClockwise`. The predefined states set the cull
// mode by position, so it has to stay the first member.
struct RasterizerValues {
    sod::CullMode CullMode = sod::CullMode::CullCounterClockwiseFace;
    sod::FillMode FillMode = sod::FillMode::Solid;
    float DepthBias = 0;
    float SlopeScaleDepthBias = 0;
    bool MultiSampleAntiAlias = true;
    bool ScissorTestEnable = false;
    bool DepthClipEnable = true;
};

// The defaults match `SamplerState::LinearWrap`. `Sampling` fills the filter and the three address
// modes by position, so these four must stay first and in this order.
struct SamplerValues {
    TextureFilter Filter = TextureFilter::Linear;
    TextureAddressMode AddressU = TextureAddressMode::Wrap;
    TextureAddressMode AddressV = TextureAddressMode::Wrap;
    TextureAddressMode AddressW = TextureAddressMode::Wrap;
    Color BorderColor = Color::White;
    int MaxAnisotropy = 1;
    int MaxMipLevel = 0;
    float MipMapLevelOfDetailBias = 0;
    CompareFunction ComparisonFunction = CompareFunction::Never;
};

/// The rules of every state: a predefined one is never changed or bound, and a bound one is never changed.
class RenderStateBase : public GraphicsResource {
public:
    // Throws for a predefined state and for one that already belongs to another device.
    void BindToGraphicsDevice(GraphicsDevice& device);
    bool IsPredefined() const { return _defaultStateObject; }

protected:
    // Completes the error messages, as in "This blend state is already bound to a different
    // graphics device."
    virtual const char* Kind() const = 0;
    void ThrowIfBound() const;

    // Set by the constructor that takes a name. A clone goes through the other constructor and so
    // starts with false.
    bool _defaultStateObject = false;
};

// `State` is the class that derives from this template, which lets `Clone` return the concrete
// type. That class must be constructible from a `Record`, which the inherited constructors
// provide.
template <class State, class Record>
class RenderState : public RenderStateBase {
public:
    explicit RenderState(const Record& values = {}) : _values(values) {}
    /// Makes a predefined state.
    RenderState(const char* name, const Record& values) : _values(values) {
        // Both members belong to base classes, so they are set in the body and not in the
        // initialiser list.
        Name = name;
        _defaultStateObject = true;
    }

    const Record& Values() const { return _values; }
    /// The values, for changing them; throws for a predefined or bound state.
    Record& Modify() {
        // The check runs when the reference is taken, not when it is written through. Take a new
        // reference for each change and do not keep one past a bind.
        ThrowIfBound();
        return _values;
    }
    /// An unbound copy that is not predefined.
    std::unique_ptr<State> Clone() const {
        // Copies the record by value, so later changes to the clone leave the source as it was.
        auto clone = std::make_unique<State>(_values);
        // The name is not part of the record and has to be carried over separately.
        clone->Name = Name;
        return clone;
    }

private:
    Record _values;
};

class BlendState final : public RenderState<BlendState, BlendValues> {
public:
    using RenderState::RenderState;

    static BlendState* const Additive;
    static BlendState* const AlphaBlend;
    static BlendState* const NonPremultiplied;
    static BlendState* const Opaque;

private:
    const char* Kind() const override { return "blend"; }
};

class DepthStencilState final : public RenderState<DepthStencilState, DepthStencilValues> {
public:
    using RenderState::RenderState;

    static DepthStencilState* const Default;
    static DepthStencilState* const DepthRead;
    static DepthStencilState* const None;

private:
    const char* Kind() const override { return "depth stencil"; }
};

class RasterizerState final : public RenderState<RasterizerState, RasterizerValues> {
public:
    using RenderState::RenderState;

    static RasterizerState* const CullClockwise;
    static RasterizerState* const CullCounterClockwise;
    static RasterizerState* const CullNone;

private:
    const char* Kind() const override { return "rasterizer"; }
};

class SamplerState final : public RenderState<SamplerState, SamplerValues> {
public:
    using RenderState::RenderState;

    static SamplerState* const AnisotropicClamp;
    static SamplerState* const AnisotropicWrap;
    static SamplerState* const LinearClamp;
    static SamplerState* const LinearWrap;
    static SamplerState* const PointClamp;
    static SamplerState* const PointWrap;

private:
    const char* Kind() const override { return "sampler"; }
};

} // namespace sod
