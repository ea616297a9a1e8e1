/*
 * Registers the vertex shaders that draw ribbon trails. Each row of a constant table gives a
 * shader's name, its pass and the pictures it samples; LoadMiscVertexShaders binds one shader per
 * row and attaches the gradient, the shape and, if there is one, the erosion as images 0, 1 and 2.
 */
#include "content/ids/TextureIDs.h"
#include "game/dyes/GameShaders.h"
#include "game/state/Drawing.h"
#include "render/effects/DyeInitializer.h"

namespace sod {
namespace {

struct RibbonShader {
    const char* name;
    const char* pass;
    int gradient;
    int shape;
    /// What eats into the ribbon as it ages, if anything does.
    int erosion = 0;
};

// Several names share a pass and differ only in their pictures. The FinalFractalVertex rows leave
// erosion at its default of 0.
constexpr RibbonShader kRibbons[] = {
    {"MagicMissile", "MagicMissile", ExtrasID::MagicMissileTrailColorGradient, ExtrasID::MagicMissileTrailShape,
     ExtrasID::MagicMissileTrailErosion},
    {"FlameLash", "MagicMissile", ExtrasID::FlameLashTrailColorGradient, ExtrasID::FlameLashTrailShape,
     ExtrasID::FlameLashTrailErosion},
    {"RainbowRod", "MagicMissile", ExtrasID::RainbowRodTrailColorGradient, ExtrasID::RainbowRodTrailShape,
     ExtrasID::RainbowRodTrailErosion},
    {"FinalFractal", "FinalFractalVertex", ExtrasID::RainbowRodTrailColorGradient, ExtrasID::RainbowRodTrailShape},
    {"EmpressBlade", "FinalFractalVertex", ExtrasID::EmpressBladeTrail, ExtrasID::EmpressBladeErosion},
    {"LightDisc", "MagicMissile", ExtrasID::RainbowRodTrailColorGradient, ExtrasID::RainbowRodTrailColorGradient,
     ExtrasID::LightDisc},
};

// Turns a picture's number into its asset path: 156 gives Images/Extra_156.
std::string ImageOf(int extra) {
    return "Images/Extra_" + std::to_string(extra);
}

} // namespace

void DyeInitializer::LoadMiscVertexShaders() {
    for (const RibbonShader& ribbon : kRibbons) {
        MiscShaderData& shader = GameShaders::Misc.Bind(
            ribbon.name, std::make_unique<MiscShaderData>(&Main::VertexPixelShaderRef, ribbon.pass));
        shader.UseImage0(ImageOf(ribbon.gradient)).UseImage1(ImageOf(ribbon.shape));
        // Since 0 means no erosion, picture 0 cannot serve as one; image 2 is then left unset.
        if (ribbon.erosion != 0) {
            shader.UseImage2(ImageOf(ribbon.erosion));
        }
    }
}

} // namespace sod
