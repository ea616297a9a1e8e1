/*
 * Finds the shader pass that draws a painted tile, wall or tree. CreateTileShaders runs once and
 * fills a table by group and paint, making one shader for each group that is painted only in part.
 * After that a lookup turns the tile type, or the sheet of a tree top, into a group and reads the
 * table with the paint. The lookups write nothing, so they need the table to be complete before
 * the first of them runs.
 */
#include "render/tiles/TilePaintSystemV2.h"

#include "content/ids/TileID.h"
#include "framework/graphics/Effect.h"
#include "framework/graphics/ShaderEffects.h"
#include "game/state/Drawing.h"

namespace sod {
namespace {

// Paints run from 0 to 31, and a paint colour is used directly as an index, so it must stay below
// this count.
constexpr int kPaintCount = 32;

/// The things on which the twelve plain paints colour only a part: the grass and not the soil, the leaves and not
/// the bark.
enum TreePaintingSettingsId {
    // The ids index specialShaders and TileShaders. None must have no entry in kGroups, as its row
    // is filled from the common shader; every other id before Count needs one, or its row would
    // never be filled.
    None,
    DefaultDirt,
    CullMud,
    WoodPurity,
    WoodCorruption,
    WoodJungle,
    WoodHallow,
    WoodSnow,
    WoodCrimson,
    WoodJungleUnderground,
    WoodGlowingMushroom,
    VanityCherry,
    VanityYellowWillow,
    GemTree,
    PalmTreePurity,
    PalmTreeCorruption,
    PalmTreeCrimson,
    PalmTreeHallow,
    Count,
};

/// The window of hue and saturation that picks the pixels to paint.
struct TreePaintingSettings {
    TreePaintingSettingsId Id;
    float SpecialGroupMinimalHueValue = 0;
    float SpecialGroupMaximumHueValue = 1;
    float SpecialGroupMinimumSaturationValue = 0;
    float SpecialGroupMaximumSaturationValue = 1;
    /// The pixels outside the window are painted instead.
    bool InvertSpecialGroupResult = false;
    /// Turns the hues first, so that a window can span red.
    float HueTestOffset = 0;
};

// Values left out keep the defaults of the struct, which accept the whole range. GemTree, for
// example, matches every hue with a saturation up to 1/360 and then inverts, so all but the grey
// pixels are painted.
constexpr TreePaintingSettings kGroups[] = {
    {DefaultDirt, 0.03f, 0.08f, 0.38f, 0.53f, true},
    {CullMud, 0.42f, 0.55f, 0.2f, 0.27f, true, 0.5f},
    {WoodPurity, 1 / 6.0f, 5 / 6.0f},
    {WoodCorruption, 0.5f, 1, 0.27f},
    {WoodJungle, 1 / 6.0f, 5 / 6.0f},
    {WoodHallow, 0, 1, 0, 0.34f, true},
    {WoodSnow, 0, 25 / 360.0f},
    {WoodCrimson, 1 / 3.0f, 2 / 3.0f, 0, 1, true},
    {WoodJungleUnderground, 1 / 6.0f, 5 / 6.0f},
    {WoodGlowingMushroom, 0.5f, 5 / 6.0f},
    {VanityCherry, 5 / 6.0f},
    {VanityYellowWillow, 0, 0.025f, 0, 1, true},
    {GemTree, 0, 1, 0, 1 / 360.0f, true},
    {PalmTreePurity, 55 / 360.0f, 0.25f, 0.88f},
    {PalmTreeCorruption, 0, 1, 0.4f},
    {PalmTreeCrimson, 1 / 3.0f, 190 / 360.0f, 0, 1, false, 0.5f},
    {PalmTreeHallow, 0.5f, 220 / 360.0f},
};

using PassesByPaint = Array<EffectPass*, kPaintCount>;

// Owns the groups' shaders. TileShaders holds only bare pointers to their passes, so these must
// live as long as the table is in use.
Array<std::shared_ptr<Effect>, Count> specialShaders;
Array<PassesByPaint, Count> TileShaders;
PassesByPaint WallEffects;

/// With a group's own shader, the plain paints use that one's grass passes.
PassesByPaint FindPasses(Effect* groupShader, bool UseWallShaderHacks) {
    PassesByPaint passes;
    // Starts at 1, so that paint 0 is never given a pass.
    for (int paint = 1; paint < kPaintCount; paint++) {
        // Only the plain paints, up to pink, come from the group's shader. Deeper and special
        // paints use the common tile shader and so colour the whole tile, even in a group.
        const bool isGrassPass = groupShader && paint <= PaintID::PinkPaint;
        const Effect& shader = Deref(isGrassPass ? groupShader : Main::tileShader());
        // Index 0 stands for the pass that changes nothing. It is not stored, so such a paint
        // reads the same as no paint.
        if (const int index = Main::ConvertPaintIdToTileShaderIndex(paint, isGrassPass, UseWallShaderHacks)) {
            passes[paint] = shader.CurrentTechnique.Passes[index];
        }
    }
    return passes;
}

Effect& InitShader(const TreePaintingSettings& settings) {
    // Taken by reference, so that the new shader is stored in the array. A second call for the
    // same group finds it there and sets nothing again.
    std::shared_ptr<Effect>& shader = specialShaders[settings.Id];
    if (!shader) {
        // Each group needs a shader of its own because the window is held in the effect's
        // parameters, not in the pass; with a shared one, the last group set would win for all.
        shader = TileShader::CreateNew();
        EffectParameterCollection& parameters = Deref(shader).Parameters;
        parameters.Set("leafHueTestOffset", settings.HueTestOffset);
        parameters.Set("leafMinHue", settings.SpecialGroupMinimalHueValue);
        parameters.Set("leafMaxHue", settings.SpecialGroupMaximumHueValue);
        parameters.Set("leafMinSat", settings.SpecialGroupMinimumSaturationValue);
        parameters.Set("leafMaxSat", settings.SpecialGroupMaximumSaturationValue);
        parameters.Set("invertSpecialGroupResult", settings.InvertSpecialGroupResult);
    }
    return *shader;
}

// Biomes 0 to 6 pick from the list, in its order. Anything else, such as -1, is treated as an
// ordinary wood.
TreePaintingSettingsId TrunkGroup(int biome) {
    constexpr Array kByBiome{WoodCorruption,        WoodJungle,         WoodHallow, WoodSnow, WoodCrimson,
                             WoodJungleUnderground, WoodGlowingMushroom};
    return kByBiome.IndexInRange(biome) ? kByBiome[biome] : WoodPurity;
}

TreePaintingSettingsId PalmGroup(int biome) {
    constexpr Array kBySand{PalmTreePurity, PalmTreeCrimson, PalmTreeHallow, PalmTreeCorruption};
    // Two runs of four sands share the same groups: biome 5 gives 5 % 4 = 1, the crimson palm.
    // Outside 0 to 7 the plain wood group is used.
    return biome >= 0 && biome < 8 ? kBySand[biome % 4] : WoodPurity;
}

// The style matters only for trees and palms, where it is the biome. Types without a group return
// None and are painted as a whole.
TreePaintingSettingsId GetTileSettings(int tileType, int tileStyle) {
    switch (tileType) {
    case TileID::Dirt:
    case TileID::Grass:
    case TileID::CorruptGrass:
    case TileID::HallowedGrass:
    case TileID::CrimsonGrass:
    case TileID::GolfGrass:
    case TileID::GolfGrassHallowed:
    case TileID::AshGrass:
        return DefaultDirt;
    case TileID::Trees:
        return TrunkGroup(tileStyle);
    case TileID::Mud:
    case TileID::JungleGrass:
    case TileID::MushroomGrass:
        return CullMud;
    case TileID::PalmTree:
        return PalmGroup(tileStyle);
    case TileID::VanityTreeSakuraSaplings:
    case TileID::VanityTreeSakura:
        return VanityCherry;
    case TileID::VanityTreeWillowSaplings:
    case TileID::VanityTreeYellowWillow:
        return VanityYellowWillow;
    default:
        // Relies on the gem tree ids being one unbroken run from Topaz to Amber.
        return tileType >= TileID::TreeTopaz && tileType <= TileID::TreeAmber ? GemTree : None;
    }
}

TreePaintingSettingsId GetTreeFoliageSettings(int foliageIndex, int foliageStyle) {
    // In the order of the sheets of tree tops.
    constexpr Array kBySheet{WoodPurity,        WoodCorruption, WoodJungle, WoodHallow, WoodSnow,
                             WoodCrimson,       WoodPurity,     WoodPurity, WoodPurity, WoodPurity,
                             WoodPurity,        WoodJungle,     WoodSnow,   WoodJungle, WoodGlowingMushroom,
                             PalmTreePurity,    WoodSnow,       WoodSnow,   WoodSnow,   WoodHallow,
                             WoodHallow,        PalmTreePurity, GemTree,    GemTree,    GemTree,
                             GemTree,           GemTree,        GemTree,    GemTree,    VanityCherry,
                             VanityYellowWillow};
    // A sheet past the end of the list falls back to the dirt group, not to plain wood.
    const TreePaintingSettingsId group = kBySheet.IndexInRange(foliageIndex) ? kBySheet[foliageIndex] : DefaultDirt;
    // In the list, PalmTreePurity only marks a sheet as a palm's; the style then decides which
    // palm group it really is. A style of 2 gives the hallowed palm.
    return group == PalmTreePurity ? PalmGroup(foliageStyle) : group;
}

} // namespace

void TilePaintSystemV2::CreateTileShaders() {
    // Tiles without a group take every pass from the common shader. Walls do too, but need a row
    // of their own because negative paint has a separate pass for them.
    TileShaders[None] = FindPasses(nullptr, false);
    WallEffects = FindPasses(nullptr, true);
    for (const TreePaintingSettings& settings : kGroups) {
        TileShaders[settings.Id] = FindPasses(&InitShader(settings), false);
    }
}

// Neither index is checked here: the group comes from the enum, and the paint must be one of the
// 32.
EffectPass* TilePaintSystemV2::GetTileEffect(int tileType, int tileStyle, int paintColor) {
    return TileShaders[GetTileSettings(tileType, tileStyle)][paintColor];
}

// The type of the wall plays no part, as walls have no groups.
EffectPass* TilePaintSystemV2::GetWallEffect(int /*wallType*/, int paintColor) {
    return WallEffects[paintColor];
}

EffectPass* TilePaintSystemV2::GetTreeTopEffect(int treeTopIndex, int treeTopStyle, int paintColor) {
    return TileShaders[GetTreeFoliageSettings(treeTopIndex, treeTopStyle)][paintColor];
}

// Branches share the group of their tree top, so both are painted alike.
EffectPass* TilePaintSystemV2::GetTreeBranchEffect(int treeTopIndex, int treeTopStyle, int paintColor) {
    return GetTreeTopEffect(treeTopIndex, treeTopStyle, paintColor);
}

} // namespace sod
