/*
 * Defines the effects for plain sprites, for the screen and for tiles, each with one technique
 * whose passes are added from a list of names. The screen and tile effects also keep links that
 * tie a parameter of the effect to a property of the material. When a pass is applied,
 * `ApplyValuesToMaterial` runs the links to carry the current parameter values over. The accessors
 * at the end build each shared effect on first use and return the same object afterwards, while
 * `TileShader::CreateNew` makes separate ones.
 */
#include "framework/graphics/ShaderEffects.h"

#include "framework/graphics/ShaderLibrary.h"
#include "framework/platform/QelPlatform.h"

namespace sod {
namespace {

using ShaderLibrary::ParameterLink;
using As = ParameterLink::As;

constexpr ShaderLibrary::PassFolder kScreenFolder{"EffectShaders/ScreenShader/", "Default",
                                                  "Using Default as temporary replacement for new screen shader"};
// Passes are added in the order of this list, so inserting or moving a name shifts those after it.
constexpr std::string_view kScreenPasses[] = {"Default",
                                              "OverlayGlow",
                                              "FilterColor",
                                              "FilterInvert",
                                              "FilterMoonLord",
                                              "FilterGraveyard",
                                              "FilterSepia",
                                              "FilterTower",
                                              "MonoFix",
                                              "FilterBloodMoon",
                                              "FilterMiniTower",
                                              "FilterMoonLordShake",
                                              "FilterSandstormForeground",
                                              "FilterSandstormBackground",
                                              "FilterBlizzardForeground",
                                              "FilterBlizzardBackground",
                                              "FilterHeatDistortion",
                                              "FilterWaterDistortion",
                                              "WaterDebugDraw",
                                              "FilterCrystalDestructionColor",
                                              "FilterCrystalDestructionVortex",
                                              "FilterCrystalWin",
                                              "FilterTest",
                                              "FilterTest2",
                                              "FilterTest3"};
// The array takes its size from the list, so this catches a name dropped or added by accident.
// Change the number together with the list.
static_assert(std::size(kScreenPasses) == 25);

// Tiles have their own folder and their own replacement pass, `OldColor`, which is also the first
// name in the list below.
constexpr ShaderLibrary::PassFolder kTileFolder{"EffectShaders/TileShader/", "OldColor",
                                                "Using OldColor as temporary replacement for new tile shader"};
// The `TileGrass` prefix is more than a label: `TileEffect` tests for it to decide which passes
// receive the leaf values. A renamed or new grass pass has to keep it.
constexpr std::string_view kTilePasses[] = {
    "OldColor",        "TileRed",         "TileOrange",      "TileYellow",     "TileLime",       "TileGreen",
    "TileTeal",        "TileCyan",        "TileSkyBlue",     "TileBlue",       "TilePurple",     "TileViolet",
    "TilePink",        "TileDeepRed",     "TileDeepOrange",  "TileDeepYellow", "TileDeepLime",   "TileDeepGreen",
    "TileDeepTeal",    "TileDeepCyan",    "TileDeepSkyBlue", "TileDeepBlue",   "TileDeepPurple", "TileDeepViolet",
    "TileDeepPink",    "TileBlack",       "TileSilver",      "TileGray",       "TileGrassRed",   "TileGrassOrange",
    "TileGrassYellow", "TileGrassLime",   "TileGrassGreen",  "TileGrassTeal",  "TileGrassCyan",  "TileGrassSkyBlue",
    "TileGrassBlue",   "TileGrassPurple", "TileGrassViolet", "TileGrassPink",  "TileBrown",      "TileShadow",
    "TileNegative",    "WallNegative",    "DebugHSL"};
static_assert(std::size(kTilePasses) == 45);

// Has no parameters and no links, so it leaves `ApplyValuesToMaterial` as the base class has it.
class PlainEffect final : public Effect {
public:
    PlainEffect() {
        CurrentTechnique.Name = "Default";
        // The pass keeps to index 0, which is where `SpriteEffect::Pass` looks for it.
        CurrentTechnique.Passes.Add(std::make_unique<EffectPass>(
            *this, 0, "Default", ShaderLibrary::RequiredMaterial("EffectMaterials/Sprite_Default")));
    }
};

class ScreenEffect final : public Effect {
public:
    ScreenEffect() {
        // The parameters are filled in first, because the links below are made from this effect
        // and the name of one of its parameters.
        Parameters = {"uColor",          "uOpacity",        "uSecondaryColor", "uTime",       "uScreenResolution",
                      "uScreenPosition", "uTargetPosition", "uIntensity",      "uProgress",   "uDirection",
                      "uZoom",           "uImageOffset",    "uImageSize1",     "uImageSize2", "uImageSize3"};
        // The last argument selects how the value is handed over: as a colour, a single float or a
        // vector. It has to suit both what the game stores in the parameter and what the shader
        // property expects.
        _links.emplace_back(*this, "uColor", "_Color", As::Color);
        _links.emplace_back(*this, "uSecondaryColor", "_SecondaryColor", As::Color);
        _links.emplace_back(*this, "uOpacity", "_Opacity", As::Float);
        // The exception to the naming pattern: the other links swap the leading "u" for an
        // underscore, but `uTime` goes to `_ShaderTime`.
        _links.emplace_back(*this, "uTime", "_ShaderTime", As::Float);
        _links.emplace_back(*this, "uIntensity", "_Intensity", As::Float);
        _links.emplace_back(*this, "uProgress", "_Progress", As::Float);
        _links.emplace_back(*this, "uScreenResolution", "_ScreenResolution", As::Vector);
        _links.emplace_back(*this, "uScreenPosition", "_ScreenPosition", As::Vector);
        _links.emplace_back(*this, "uTargetPosition", "_TargetPosition", As::Vector);
        _links.emplace_back(*this, "uDirection", "_Direction", As::Vector);
        _links.emplace_back(*this, "uImageOffset", "_ImageOffset", As::Vector);
        _links.emplace_back(*this, "uImageSize1", "_ImageSize1", As::Vector);
        _links.emplace_back(*this, "uImageSize2", "_ImageSize2", As::Vector);
        _links.emplace_back(*this, "uImageSize3", "_ImageSize3", As::Vector);
        CurrentTechnique.Name = "Technique1";
        // Runs after the parameters and links are in place, so the effect is complete by the time
        // its passes are made.
        for (const std::string_view name : kScreenPasses) {
            ShaderLibrary::AddPass(*this, kScreenFolder, name);
        }
    }

    // The pass is ignored: whichever one is applied, its material receives the full set of linked
    // values.
    void ApplyValuesToMaterial(const EffectPass&, engine::Material& material) override {
        for (const ParameterLink& link : _links) {
            link.Forward(material);
        }
    }

private:
    std::vector<ParameterLink> _links;
};

class TileEffect final : public Effect {
public:
    TileEffect() {
        Parameters = {"leafHueTestOffset", "leafMinHue", "leafMaxHue",
                      "leafMinSat",        "leafMaxSat", "invertSpecialGroupResult"};
        // The property name is the parameter's own with an underscore in front, so `leafMinHue`
        // goes to `_leafMinHue`. A parameter added to the list above gets its link without further
        // code, but it is passed as a float.
        for (const EffectParameter& parameter : Parameters) {
            _links.emplace_back(*this, parameter.Name, "_" + parameter.Name, As::Float);
        }
        CurrentTechnique.Name = "Technique1";
        for (const std::string_view name : kTilePasses) {
            ShaderLibrary::AddPass(*this, kTileFolder, name);
        }
    }

    /// Only the grass passes tell leaves from the rest.
    void ApplyValuesToMaterial(const EffectPass& pass, engine::Material& material) override {
        // `TileGrassRed` passes this test, while `TileRed` and `TileGreen` do not and leave the
        // material's leaf properties untouched.
        if (pass.Name.starts_with("TileGrass")) {
            for (const ParameterLink& link : _links) {
                link.Forward(material);
            }
        }
    }

private:
    std::vector<ParameterLink> _links;
};

} // namespace

// The effect is built by the first call and not at program start, so the shader library must be
// able to supply the material by then.
Effect* SpriteEffect::Effect() {
    static PlainEffect effect;
    return &effect;
}

// Relies on `PlainEffect` adding its single pass in the constructor. The effect owns the pass, so
// callers must not delete it.
EffectPass* SpriteEffect::Pass() {
    return Effect()->CurrentTechnique.Passes[0];
}

// The first call adds all 25 screen passes, so it costs far more than later ones. Parameters set
// through the returned pointer are shared by every user of this effect.
Effect* ScreenShader::Effect() {
    static ScreenEffect effect;
    return &effect;
}

Effect* TileShader::Effect() {
    // Inside this method `Effect` means the method itself, so the class has to be written as
    // `sod::Effect`.
    static std::shared_ptr<sod::Effect> effect;
    // A first call from another thread gets null from `CreateNew`. Testing on each call, instead
    // of initialising the static once, lets a later call on the main thread still create the
    // effect.
    if (!effect) {
        effect = CreateNew();
    }
    return effect.get();
}

// Each successful call gives a new effect with its own parameter values, independent of the one
// that `Effect` shares. The result is null away from the main thread, so callers have to check it.
std::shared_ptr<Effect> TileShader::CreateNew() {
    if (!QelPlatform::IsMainThread()) {
        Log::Error("Attempting to create shader not on main thread!");
        return nullptr;
    }
    return std::make_shared<TileEffect>();
}

} // namespace sod
