/*
 * Defines one shared effect with a table of pixel shader passes and carries its parameters over to
 * engine materials. The constructor declares the parameters, links them to material properties
 * through kValues and adds a pass for each row of kPasses. When a material is prepared,
 * ApplyValuesToMaterial finds the row by the pass index and forwards the values whose bits are set
 * there. It also writes where the texture in slot 0 lies on its atlas page, so the device's slots
 * and uSourceRect have to be set beforehand.
 */
#include "framework/graphics/AtlasTile.h"
#include "framework/graphics/GraphicsDevice.h"
#include "framework/graphics/ShaderEffects.h"
#include "framework/graphics/ShaderLibrary.h"
#include "framework/graphics/Texture2D.h"

namespace sod {
namespace {

using ShaderLibrary::ParameterLink;
using As = ParameterLink::As;

/// The values that a pass can ask for.
enum Value : unsigned {
    // One bit for each value, so that a pass can combine those it needs in a single number.
    Tint = 1 << 0,
    SecondTint = 1 << 1,
    Saturation = 1 << 2,
    Time = 1 << 3,
    Opacity = 1 << 4,
    LightSource = 1 << 5,
    SourceRect = 1 << 6,
    ImageSize0 = 1 << 7,
    ImageSize1 = 1 << 8,
    Rotation = 1 << 9,
    Direction = 1 << 10,
    TargetPosition = 1 << 11,
    SpecificData = 1 << 12,
};

// Ties a bit to the effect parameter it is read from, the material property it is written to and
// the type it is written as.
struct ValueRow {
    Value value;
    std::string_view parameter;
    std::string_view property;
    As as;
};

// Each parameter named here must also be in the list that the PixelEffect constructor declares,
// since the links are made by name.
constexpr ValueRow kValues[] = {
    {Tint, "uColor", "_Color", As::Color},
    {SecondTint, "uSecondaryColor", "_SecondaryColor", As::Color},
    {Saturation, "uSaturation", "_Saturation", As::Float},
    {Time, "uTime", "_ShaderTime", As::Float},
    {Opacity, "uOpacity", "_Opacity", As::Float},
    {LightSource, "uLightSource", "_LightSource", As::Vector},
    {SourceRect, "uSourceRect", "_SourceRect", As::Vector},
    {ImageSize0, "uImageSize0", "_ImageSize0", As::Vector},
    {ImageSize1, "uImageSize1", "_ImageSize1", As::Vector},
    {Rotation, "uRotation", "_Rotation", As::Float},
    {Direction, "uDirection", "_Direction", As::Float},
    {TargetPosition, "uTargetPosition", "_TargetPosition", As::Vector},
    {SpecificData, "uShaderSpecificData", "_ShaderSpecificData", As::Vector},
};

// What one pass is called and which values it takes; a row with a name alone takes none.
struct PassRow {
    std::string_view name;
    unsigned values = 0;
    /// When not 0, the time wraps after this many seconds, starting from `timeStart`.
    float timePeriod = 0;
    // Added after the wrapping and ignored when the period is 0. With a period of 10 and a start
    // of 10, a time of 23 becomes 3 + 10 = 13, so the shader sees 10 up to 20.
    float timeStart = 0;
};

// The order matters: passes are added in it, and ApplyValuesToMaterial uses the pass index to find
// the row again. ArmorPlaid stands at both 19 and 21; dropping one would shift the rows after it.
constexpr PassRow kPasses[] = {
    {"Default"},
    {"ColorOnly"},
    {"ArmorMartian"},
    {"ArmorColored", Tint | Saturation},
    {"ArmorColoredAndBlack", Tint | Saturation},
    {"ArmorColoredAndSilverTrim", Tint | Saturation},
    {"ArmorSilverTrim", Tint | Saturation},
    {"ArmorBrightnessColored", Tint},
    {"ArmorColoredGradient", Tint | Saturation | SecondTint},
    {"ArmorColoredAndBlackGradient", Tint | Saturation | SecondTint},
    {"ArmorBrightnessGradient", Tint | SecondTint},
    {"ArmorColoredRainbow", Saturation},
    {"ArmorBrightnessRainbow", Saturation},
    {"ArmorLivingRainbow", Tint | Time},
    {"ArmorInvert"},
    {"ArmorLivingOcean", Tint | Time},
    {"ArmorLivingFlame", Tint | SecondTint | Time},
    {"ArmorWisp", Tint | SecondTint},
    {"ArmorHighContrastGlow", Tint | Saturation},
    {"ArmorPlaid", Tint | ImageSize0 | SourceRect},
    {"ArmorDev", Direction | ImageSize0 | Time},
    {"ArmorPlaid", Tint | ImageSize0 | SourceRect},
    {"ArmorReflectiveColor", Tint | ImageSize0 | LightSource},
    {"ArmorBasicColor", Opacity | Tint},
    {"ArmorHades", Tint | SecondTint | Time | Rotation | ImageSize0 | SourceRect, MathHelper::TwoPi},
    {"ArmorTwilight", Tint | ImageSize0 | ImageSize1 | SourceRect | Direction | TargetPosition},
    {"ArmorAcid", ImageSize0 | SourceRect | Tint | Time},
    {"ArmorMushroom", Tint},
    {"ArmorPhase", Tint | SecondTint | ImageSize0 | ImageSize1 | SourceRect | Saturation | Time, 10},
    {"ArmorReflective", Tint | ImageSize0 | LightSource},
    {"ArmorSolar", Tint | SecondTint | ImageSize0 | Time},
    {"ArmorNebula", Tint | SecondTint | ImageSize0 | SourceRect | Saturation | Time},
    {"ArmorVortex", Tint | SecondTint | ImageSize0 | SourceRect | Time},
    {"ArmorStardust", Tint | SecondTint | ImageSize0 | SourceRect | Time},
    {"ArmorVoid", Time | ImageSize0, MathHelper::TwoPi},
    {"ArmorShiftingSands", Tint | SecondTint | ImageSize0 | ImageSize1 | SourceRect | Saturation | Time},
    {"ArmorShiftingPearlsands", Tint | SecondTint | ImageSize0 | ImageSize1 | SourceRect | Saturation | Time},
    {"ArmorFog", Tint | ImageSize0 | ImageSize1 | SourceRect | Time | SecondTint},
    {"ArmorHallowBoss", ImageSize0 | SourceRect | Time, 2},
    {"ArmorMirage", ImageSize0 | SourceRect | Tint | Time},
    {"ArmorMidnightRainbow", Time | ImageSize0, 2.5f},
    {"ArmorColoredAndSilverTrimGradient", Tint | Saturation | SecondTint},
    {"ArmorPolarized"},
    {"ArmorGel", Tint | SecondTint | Time | Rotation | ImageSize0 | SourceRect, 40},
    {"ArmorFlow", Tint | SecondTint | Time},
    {"ArmorForceField", ImageSize0 | SourceRect | Tint | Time},
    {"ArmorVarn", Tint | Time | Rotation | ImageSize0 | SourceRect},
    {"ForceField", ImageSize0 | SourceRect | Tint | Time},
    {"WaterProcessor", ImageSize0},
    {"WaterDistortionObject"},
    {"HallowBoss", ImageSize0 | SourceRect | Time, 2},
    {"TitaniumStorm", ImageSize0 | SourceRect | Time | Tint | Opacity},
    {"QueenSlime", ImageSize0 | SourceRect | Time, 10, 10},
    {"MagicMissile", ImageSize0 | SourceRect | Time | Opacity | Saturation},
    {"FinalFractal", ImageSize0 | SourceRect | Time | Opacity | Saturation | SecondTint | SpecificData},
    {"FinalFractalVertex", ImageSize0 | SourceRect | Time | Opacity | Saturation | SecondTint | SpecificData},
    {"MaskedFade", SpecificData},
    {"RainbowTownSlime", ImageSize0 | SourceRect | Time},
    {"RainbowTownSlimeOutline", ImageSize0 | SourceRect | Time},
    {"Outline"},
    {"RevSub"},
};
// Catches a row added or lost by accident, which would move the index of the passes behind it.
static_assert(std::size(kPasses) == 61);

constexpr ShaderLibrary::PassFolder kFolder{"EffectShaders/PixelShader/", "Default",
                                            "Using Default as temporary replacement for new pixel shader"};

/// Where the whole texture would lie on its page, as x, y, width and height from the page's top left. For a sheet
/// packed frame by frame, that is where it would lie around the frame under the centre of `sourceRect`.
engine::Float4 TextureRect(Texture2D* texture, const engine::Float4& sourceRect) {
    // A texture that is not packed fills its page, so the rectangle is the whole of it.
    if (!texture || !texture->PackedEntry) {
        return {0, 0, 1, 1};
    }
    const TextureAtlasEntry& entry = *texture->PackedEntry;
    // The entry's width and height are divided by this scale, while its offsets already count in
    // page pixels. A width of 64 at scale 2 on a page 1024 wide gives 64 / 2048 = 0.03125, and an
    // offset of 128 gives 0.125.
    const int scale = entry.TextureScale;
    Point corner(entry.TextureOffsetX, entry.TextureOffsetY);
    if (entry.TileDataOffset >= 0) {
        // The centre of the source rectangle picks the frame, as it lies well inside where an edge
        // could touch a neighbour.
        const AtlasTile tile =
            AtlasTile::At(entry, {sourceRect[0] + sourceRect[2] / 2, sourceRect[1] + sourceRect[3] / 2});
        // The tile's shift is brought to page pixels before it is added to the offset. An empty
        // tile has no place on the page, so the corner falls back to zero.
        corner =
            tile.empty ? Point::Zero : Point(corner.X + Div(tile.shift.X, scale), corner.Y + Div(tile.shift.Y, scale));
    }
    const Vector2 page(texture->EmberTextureWidth(), texture->EmberTextureHeight());
    return {corner.X / page.X, corner.Y / page.Y, entry.TextureWidth / (page.X * scale),
            entry.TextureHeight / (page.Y * scale)};
}

class PixelEffect final : public Effect {
public:
    PixelEffect() {
        // Parameters without a row in kValues, such as uWorldPosition and uImageSize2, can be set
        // by callers but are not forwarded to the material.
        Parameters = {"uColor",
                      "uSaturation",
                      "uSecondaryColor",
                      "uTime",
                      "uOpacity",
                      "uLightSource",
                      "uSourceRect",
                      "uLegacyArmorSourceRect",
                      "uLegacyArmorSheetSize",
                      "uWorldPosition",
                      "uImageSize0",
                      "uImageSize1",
                      "uImageSize2",
                      "uRotation",
                      "uDirection",
                      "uTargetPosition",
                      "uShaderSpecificData",
                      "uMatrixTransform0"};
        // The lookup has to follow the assignment above. The pointer is kept, so the parameters
        // must not be replaced afterwards.
        _uSourceRect = Parameters["uSourceRect"];
        for (const ValueRow& row : kValues) {
            _links.emplace_back(row.value, ParameterLink(*this, row.parameter, row.property, row.as));
        }
        CurrentTechnique.Name = "Technique1";
        // Adding the passes in table order keeps their indices in step with the rows.
        for (const PassRow& row : kPasses) {
            ShaderLibrary::AddPass(*this, kFolder, row.name);
        }
    }

    void ApplyValuesToMaterial(const EffectPass& pass, engine::Material& material) override {
        const PassRow& row = kPasses[pass.PassIndex];
        for (const auto& [value, link] : _links) {
            // A period takes precedence over the plain forwarding below. With a period of 2, a
            // time of 7.5 reaches the shader as 1.5, while the effect's own parameter keeps 7.5.
            if (value == Time && row.timePeriod != 0) {
                material.SetFloat(link.Property, std::fmod(link.Parameter.Float(), row.timePeriod) + row.timeStart);
            } else if ((row.values & value) != 0) {
                link.Forward(material);
            }
        }
        // There may be no device yet, or nothing in slot 0; TextureRect answers both with the full
        // page.
        Texture2D* main = GraphicsDevice::Instance ? GraphicsDevice::Instance->Textures[0] : nullptr;
        // This is set for each pass, whatever its row asks for. Even a pass without the SourceRect
        // bit depends on uSourceRect when its sheet is packed frame by frame.
        material.SetVector(_textureRectId, TextureRect(main, _uSourceRect->Vector()));
    }

private:
    std::vector<std::pair<Value, ParameterLink>> _links;
    const EffectParameter* _uSourceRect;
    engine::PropertyId _textureRectId = engine::PropertyToId("_TextureRect");
};

} // namespace

// The effect is built on the first call and shared by all callers, who must not delete it.
// Parameter values set through one pointer are therefore seen through the others.
Effect* PixelShader::Effect() {
    static PixelEffect effect;
    return &effect;
}

} // namespace sod
