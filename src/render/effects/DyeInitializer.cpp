/*
 * Gives the dye items their shaders and fills the registries in GameShaders. Load empties the
 * armour and hair registries and binds everything again: armour dyes first, then hair dyes, then
 * the shaders that are known by name. The armour dyes come from two tables, kFamilies with four
 * items to a row and kDyes with one. A dye's number follows from its turn to be bound, so the
 * order of tables, rows and calls carries meaning. The steps that look up armour numbers, for the
 * recipes and for ColorfulDyeValues, have to run after both tables are bound.
 */
#include "render/effects/DyeInitializer.h"

#include "content/ids/ItemSets.h"
#include "content/ids/TextureIDs.h"
#include "game/dyes/GameShaders.h"
#include "game/dyes/LegacyHairDyes.h"
#include "game/dyes/SpecialDyes.h"
#include "game/items/recipes/Recipe.h"
#include "game/state/Drawing.h"

namespace sod {
namespace {

using namespace ItemID;

constexpr const char* kNoise = "Images/Misc/noise";

// Builds the path from the number, so 5 gives "Images/Extra_5".
std::string ExtraImage(int extra) {
    return "Images/Extra_" + std::to_string(extra);
}

// Four items that share one colour and one saturation. kFamilies fills this by position and the
// first four fields are all int, so swapping two of them here would still compile but give the
// items each other's shaders.
struct DyeFamily {
    int base;
    int andBlack;
    int bright;
    int andSilver;
    // Used as it stands for three of the items and lightened for `bright`.
    Vector3 color;
    float saturation;
};

// The order of every table here numbers the dyes. Those numbers are saved and sent, so only ever add at the end.
constexpr DyeFamily kFamilies[] = {
    {RedDye, RedandBlackDye, BrightRedDye, RedandSilverDye, {1, 0, 0}, 1.2f},
    {OrangeDye, OrangeandBlackDye, BrightOrangeDye, OrangeandSilverDye, {1, 0.5f, 0}, 1.2f},
    {YellowDye, YellowandBlackDye, BrightYellowDye, YellowandSilverDye, {1, 1, 0}, 1.2f},
    {LimeDye, LimeandBlackDye, BrightLimeDye, LimeandSilverDye, {0.5f, 1, 0}, 1.2f},
    {GreenDye, GreenandBlackDye, BrightGreenDye, GreenandSilverDye, {0, 1, 0}, 1.2f},
    {TealDye, TealandBlackDye, BrightTealDye, TealandSilverDye, {0, 1, 0.5f}, 1.2f},
    {CyanDye, CyanandBlackDye, BrightCyanDye, CyanandSilverDye, {0, 1, 1}, 1.2f},
    {SkyBlueDye, SkyBlueandBlackDye, BrightSkyBlueDye, SkyBlueandSilverDye, {0.2f, 0.5f, 1}, 1.2f},
    {BlueDye, BlueandBlackDye, BrightBlueDye, BlueandSilverDye, {0, 0, 1}, 1.2f},
    {PurpleDye, PurpleandBlackDye, BrightPurpleDye, PurpleandSilverDye, {0.5f, 0, 1}, 1.2f},
    {VioletDye, VioletandBlackDye, BrightVioletDye, VioletandSilverDye, {1, 0, 1}, 1.2f},
    {PinkDye, PinkandBlackDye, BrightPinkDye, PinkandSilverDye, {1, 0.1f, 0.5f}, 1.3f},
    {BrownDye, BrownAndBlackDye, BrightBrownDye, BrownAndSilverDye, {0.4f, 0.2f, 0}, 1},
};

// Selects the class of shader data that MakeDye creates. A new value needs its own case there, or
// it falls through to the default and acts as Plain.
enum class Wearer { Plain, Reflective, Team, Twilight };

// One armour dye. The rows name only what differs from the defaults, by designated initializers,
// which have to follow the order of declaration. Moving a field here therefore breaks the rows
// that name it. Every row has to give `item` and `pass`, as leaving them out would make them zero
// and null.
struct DyeRow {
    int item;
    const char* pass;
    Wearer wearer = Wearer::Plain;
    // The components are not held between 0 and 1: MartianArmorDye goes up to 3 and DevDye down to
    // -1.
    Vector3 color{1, 1, 1};
    Vector3 secondary{1, 1, 1};
    float saturation = 1;
    // Null means that UseImage is not called for this dye.
    const char* image = nullptr;
};

// Written out because the constexpr rows hold plain pointers. ExtraImage returns a std::string,
// whose characters would be gone by the time that the row is used.
constexpr const char* kHallowGradient = "Images/Extra_156";

// These rows are bound after the 13 families, which take 52 turns, so BlackDye is the 53rd dye.
// Items may share a pass and differ only in their settings, as the three acid dyes do.
// LoadColorfulDyes relies on VoidDye being the last row, so a dye added below it has to take its
// place there.
constexpr DyeRow kDyes[] = {
    {.item = BlackDye, .pass = "ArmorBrightnessColored", .color = {0.6f, 0.6f, 0.6f}},
    {.item = SilverDye, .pass = "ArmorBrightnessColored", .color = {1, 1, 1}},
    {.item = BrightSilverDye, .pass = "ArmorBrightnessColored", .color = {1.5f, 1.5f, 1.5f}},
    {.item = ShadowDye, .pass = "ArmorBrightnessColored", .color = {0.05f, 0.05f, 0.05f}},
    {.item = SilverAndBlackDye, .pass = "ArmorColoredAndBlack", .color = {1, 1, 1}, .saturation = 1.2f},
    {.item = FlameDye, .pass = "ArmorColoredGradient", .color = {1, 0, 0}, .secondary = {1, 1, 0}, .saturation = 1.2f},
    {.item = FlameAndBlackDye,
     .pass = "ArmorColoredAndBlackGradient",
     .color = {1, 0, 0},
     .secondary = {1, 1, 0},
     .saturation = 1.5f},
    {.item = FlameAndSilverDye,
     .pass = "ArmorColoredAndSilverTrimGradient",
     .color = {1, 0, 0},
     .secondary = {1, 1, 0},
     .saturation = 1.5f},
    {.item = IntenseFlameDye, .pass = "ArmorBrightnessGradient", .color = {1, 0, 0}, .secondary = {1, 1, 0}},
    {.item = BlueFlameDye,
     .pass = "ArmorColoredGradient",
     .color = {0, 0, 1},
     .secondary = {0, 1, 1},
     .saturation = 1.2f},
    {.item = BlueFlameAndBlackDye,
     .pass = "ArmorColoredAndBlackGradient",
     .color = {0, 0, 1},
     .secondary = {0, 1, 1},
     .saturation = 1.5f},
    {.item = BlueFlameAndSilverDye,
     .pass = "ArmorColoredAndSilverTrimGradient",
     .color = {0, 0, 1},
     .secondary = {0, 1, 1},
     .saturation = 1.5f},
    {.item = IntenseBlueFlameDye, .pass = "ArmorBrightnessGradient", .color = {0, 0, 1}, .secondary = {0, 1, 1}},
    {.item = GreenFlameDye,
     .pass = "ArmorColoredGradient",
     .color = {0, 1, 0},
     .secondary = {1, 1, 0},
     .saturation = 1.2f},
    {.item = GreenFlameAndBlackDye,
     .pass = "ArmorColoredAndBlackGradient",
     .color = {0, 1, 0},
     .secondary = {1, 1, 0},
     .saturation = 1.5f},
    {.item = GreenFlameAndSilverDye,
     .pass = "ArmorColoredAndSilverTrimGradient",
     .color = {0, 1, 0},
     .secondary = {1, 1, 0},
     .saturation = 1.5f},
    {.item = IntenseGreenFlameDye, .pass = "ArmorBrightnessGradient", .color = {0, 1, 0}, .secondary = {1, 1, 0}},
    {.item = YellowGradientDye,
     .pass = "ArmorColoredGradient",
     .color = {0.5f, 1, 0},
     .secondary = {1, 0.5f, 0},
     .saturation = 1.5f},
    {.item = CyanGradientDye,
     .pass = "ArmorColoredGradient",
     .color = {0, 1, 0.5f},
     .secondary = {0, 0.5f, 1},
     .saturation = 1.5f},
    {.item = VioletGradientDye,
     .pass = "ArmorColoredGradient",
     .color = {1, 0, 0.5f},
     .secondary = {0.5f, 0, 1},
     .saturation = 1.5f},
    {.item = RainbowDye, .pass = "ArmorColoredRainbow"},
    {.item = IntenseRainbowDye, .pass = "ArmorBrightnessRainbow"},
    {.item = MidnightRainbowDye, .pass = "ArmorMidnightRainbow"},
    {.item = LivingFlameDye, .pass = "ArmorLivingFlame", .color = {1, 0.9f, 0}, .secondary = {1, 0.2f, 0}},
    {.item = LivingRainbowDye, .pass = "ArmorLivingRainbow"},
    {.item = LivingOceanDye, .pass = "ArmorLivingOcean"},
    {.item = ReflectiveSilverDye, .pass = "ArmorReflectiveColor", .wearer = Wearer::Reflective, .color = {1, 1, 1}},
    {.item = ReflectiveGoldDye,
     .pass = "ArmorReflectiveColor",
     .wearer = Wearer::Reflective,
     .color = {1.5f, 1.2f, 0.5f}},
    {.item = ReflectiveCopperDye,
     .pass = "ArmorReflectiveColor",
     .wearer = Wearer::Reflective,
     .color = {1.35f, 0.7f, 0.4f}},
    {.item = ReflectiveObsidianDye,
     .pass = "ArmorReflectiveColor",
     .wearer = Wearer::Reflective,
     .color = {0.25f, 0, 0.7f}},
    {.item = ReflectiveMetalDye,
     .pass = "ArmorReflectiveColor",
     .wearer = Wearer::Reflective,
     .color = {0.4f, 0.4f, 0.4f}},
    {.item = ReflectiveDye, .pass = "ArmorReflective", .wearer = Wearer::Reflective},
    {.item = TeamDye, .pass = "ArmorColored", .wearer = Wearer::Team},
    {.item = MartianArmorDye, .pass = "ArmorMartian", .color = {0, 2, 3}},
    {.item = NegativeDye, .pass = "ArmorInvert"},
    {.item = WispDye, .pass = "ArmorWisp", .color = {0.7f, 1, 0.9f}, .secondary = {0.35f, 0.85f, 0.8f}},
    {.item = PixieDye, .pass = "ArmorWisp", .color = {1, 1.2f, 0}, .secondary = {1, 0.6f, 0.3f}},
    {.item = InfernalWispDye, .pass = "ArmorWisp", .color = {1.2f, 0.8f, 0}, .secondary = {0.8f, 0.2f, 0}},
    {.item = UnicornWispDye, .pass = "ArmorWisp", .color = {1, 0, 1}, .secondary = {1, 0.3f, 0.6f}},
    {.item = ChlorophyteDye, .pass = "ArmorHighContrastGlow", .color = {0, 1, 0}},
    {.item = PurpleOozeDye, .pass = "ArmorFlow", .color = {1, 0.5f, 1}, .secondary = {0.6f, 0.1f, 1}},
    {.item = TwilightDye,
     .pass = "ArmorTwilight",
     .wearer = Wearer::Twilight,
     .color = {0.5f, 0.1f, 1},
     .image = kNoise},
    {.item = AcidDye, .pass = "ArmorAcid", .color = {0.5f, 1, 0.3f}},
    {.item = MushroomDye, .pass = "ArmorMushroom", .color = {0.05f, 0.2f, 1}},
    {.item = PhaseDye, .pass = "ArmorPhase", .color = {0.4f, 0.2f, 1.5f}, .image = kNoise},
    {.item = RedAcidDye, .pass = "ArmorAcid", .color = {0.9f, 0.2f, 0.2f}},
    {.item = GelDye, .pass = "ArmorGel", .color = {0.4f, 0.7f, 1.4f}, .secondary = {0, 0, 0.1f}, .image = kNoise},
    {.item = PinkGelDye,
     .pass = "ArmorGel",
     .color = {1.4f, 0.75f, 1},
     .secondary = {0.45f, 0.1f, 0.3f},
     .image = kNoise},
    {.item = DevDye, .pass = "ArmorGel", .color = {-0.5f, -1, 0}, .secondary = {1.5f, 1, 2.2f}, .image = kNoise},
    {.item = BloodbathDye,
     .pass = "ArmorGel",
     .color = {2.6f, 0.6f, 0.6f},
     .secondary = {0.2f, -0.2f, -0.2f},
     .image = kNoise},
    {.item = FogboundDye,
     .pass = "ArmorFog",
     .color = {0.95f, 0.95f, 0.95f},
     .secondary = {0.3f, 0.3f, 0.3f},
     .image = kNoise},
    {.item = HallowBossDye, .pass = "ArmorHallowBoss", .image = kHallowGradient},
    {.item = MirageDye, .pass = "ArmorMirage"},
    {.item = BlueAcidDye, .pass = "ArmorAcid", .color = {0.5f, 0.7f, 1.5f}},
    {.item = BlackAndWhiteDye, .pass = "ArmorPolarized"},
    {.item = ColorOnlyDye, .pass = "ColorOnly"},
    {.item = HadesDye, .pass = "ArmorHades", .color = {0.5f, 0.7f, 1.3f}, .secondary = {0.5f, 0.7f, 1.3f}},
    {.item = ShadowflameHadesDye, .pass = "ArmorHades", .color = {0.7f, 0.4f, 1.5f}, .secondary = {0.7f, 0.4f, 1.5f}},
    {.item = BurningHadesDye, .pass = "ArmorHades", .color = {1.5f, 0.6f, 0.4f}, .secondary = {1.5f, 0.6f, 0.4f}},
    {.item = GrimDye, .pass = "ArmorHades", .color = {0.1f, 0.1f, 0.1f}, .secondary = {0.4f, 0.05f, 0.025f}},
    {.item = VarnsDye, .pass = "ArmorVarn", .color = {0.1f, 0.1f, 0.1f}},
    {.item = ShiftingSandsDye,
     .pass = "ArmorShiftingSands",
     .color = {1.1f, 1, 0.5f},
     .secondary = {0.7f, 0.5f, 0.3f},
     .image = kNoise},
    {.item = ShiftingPearlSandsDye,
     .pass = "ArmorShiftingPearlsands",
     .color = {1.1f, 0.8f, 0.9f},
     .secondary = {0.35f, 0.25f, 0.44f},
     .image = kNoise},
    {.item = SolarDye, .pass = "ArmorSolar", .color = {1, 0, 0}, .secondary = {1, 1, 0}},
    {.item = NebulaDye, .pass = "ArmorNebula", .color = {1, 0, 1}, .secondary = {1, 1, 1}, .image = kNoise},
    {.item = VortexDye, .pass = "ArmorVortex", .color = {0.1f, 0.5f, 0.35f}, .secondary = {1, 1, 1}, .image = kNoise},
    {.item = StardustDye, .pass = "ArmorStardust", .color = {0.4f, 0.6f, 1}, .secondary = {1, 1, 1}, .image = kNoise},
    {.item = VoidDye, .pass = "ArmorVoid"},
};

// All the classes get the same effect and the pass name from the table. They are handed back as
// ArmorShaderData, so the callers can set up each of them in the same way.
std::unique_ptr<ArmorShaderData> MakeDye(Wearer wearer, const char* pass) {
    switch (wearer) {
    case Wearer::Reflective:
        return std::make_unique<ReflectiveArmorShaderData>(&Main::PixelShaderRef, pass);
    case Wearer::Team:
        return std::make_unique<TeamArmorShaderData>(&Main::PixelShaderRef, pass);
    case Wearer::Twilight:
        return std::make_unique<TwilightDyeShaderData>(&Main::PixelShaderRef, pass);
    default:
        return std::make_unique<ArmorShaderData>(&Main::PixelShaderRef, pass);
    }
}

// Binds one item, which uses up the next number, and passes ownership of the shader data to the
// registry. The returned reference is there for chaining the settings, so this must be called just
// once for each dye and in table order.
ArmorShaderData& BindArmor(int item, const char* pass, Wearer wearer = Wearer::Plain) {
    return GameShaders::Armor.BindShader(item, MakeDye(wearer, pass));
}

// Binds the four items of a family in a fixed order that is part of their numbering: RedDye,
// RedandBlackDye, BrightRedDye and RedandSilverDye are the first four dyes and OrangeDye is the
// fifth. Swapping two of the calls would renumber dyes in every family.
void LoadBasicColorDye(const DyeFamily& family) {
    const auto bind = [&family](int item, const char* pass, Vector3 color) {
        // The secondary colour is left as the shader data's constructor set it, unlike for the
        // rows of kDyes.
        BindArmor(item, pass).UseColor(color).UseSaturation(family.saturation);
    };
    bind(family.base, "ArmorColored", family.color);
    bind(family.andBlack, "ArmorColoredAndBlack", family.color);
    // Moves each component halfway to 1, so red (1, 0, 0) becomes (1, 0.5, 0.5) and brown (0.4,
    // 0.2, 0) becomes (0.7, 0.6, 0.5).
    bind(family.bright, "ArmorColored", family.color * 0.5f + Vector3(0.5f));
    bind(family.andSilver, "ArmorColoredAndSilverTrim", family.color);
}

/// The recipes were made before any dye had its number.
void FixRecipes() {
    for (Recipe& recipe : Main::recipe) {
        Item& result = recipe.createItem;
        // The number is stored as a byte, so armour numbers have to stay within 255. The two
        // tables bind 120 dyes.
        result.dye = ToByte(GameShaders::Armor.GetShaderIdFromItemId(result.type));
        result.hairDye = GameShaders::Hair.GetShaderIdFromItemId(result.type);
    }
}

void LoadArmorDyes() {
    for (const DyeFamily& family : kFamilies) {
        LoadBasicColorDye(family);
    }
    // The families have to come first, as swapping the two loops would change the number of every
    // armour dye.
    for (const DyeRow& row : kDyes) {
        ArmorShaderData& dye = BindArmor(row.item, row.pass, row.wearer);
        // Both colours and the saturation are set for every row, so a field that a row leaves out
        // takes the default from DyeRow and not one from the shader class.
        dye.UseColor(row.color).UseSecondaryColor(row.secondary).UseSaturation(row.saturation);
        if (row.image) {
            dye.UseImage(row.image);
        }
    }
    // Comes after both loops, because an armour dye has no number to look up until it is bound.
    FixRecipes();
}

void LoadHairDyes() {
    struct Row {
        int item;
        LegacyHairShaderData::ColorProcessingMethod method;
    };
    // These eleven get a colour method in place of an effect and a pass, hence the shader data
    // made without arguments. Hair dyes have a registry of their own, so they are counted apart
    // from the armour dyes, in the order of this list.
    for (const Row& row : {Row{LifeHairDye, LegacyHairDyes::Life}, Row{ManaHairDye, LegacyHairDyes::Mana},
                           Row{DepthHairDye, LegacyHairDyes::Depth}, Row{MoneyHairDye, LegacyHairDyes::Money},
                           Row{TimeHairDye, LegacyHairDyes::TimeOfDay}, Row{TeamHairDye, LegacyHairDyes::Team},
                           Row{BiomeHairDye, LegacyHairDyes::Biome}, Row{PartyHairDye, LegacyHairDyes::Party},
                           Row{RainbowHairDye, LegacyHairDyes::Rainbow}, Row{SpeedHairDye, LegacyHairDyes::Speed},
                           Row{MartianHairDye, LegacyHairDyes::Martian}}) {
        GameShaders::Hair.BindShader(row.item, std::make_unique<LegacyHairShaderData>()).UseLegacyMethod(row.method);
    }
    // Bound last, so it follows the eleven above in number. It has the pass, noise image and
    // colour of TwilightDye in kDyes, and a change to one of them has to be made in both places if
    // hair and armour are to match.
    GameShaders::Hair
        .BindShader(TwilightHairDye,
                    std::make_unique<TwilightHairDyeShaderData>(&Main::PixelShaderRef, "ArmorTwilight"))
        .UseImage(kNoise)
        .UseColor(0.5f, 0.1f, 1);
}

// These shaders are found by name and not by number, so their order is free and a new one can go
// anywhere.
void LoadMisc() {
    // The `auto&` return type matters: with plain `auto` the lambda would return by value, and the
    // UseImage calls chained to it would change a temporary and not the registered shader.
    const auto bind = [](const char* name, const char* pass, Ref<Effect*>& shader = Main::PixelShaderRef) -> auto& {
        return GameShaders::Misc.Bind(name, std::make_unique<MiscShaderData>(&shader, pass));
    };
    bind("ForceField", "ForceField");
    bind("WaterProcessor", "WaterProcessor");
    bind("WaterDistortionObject", "WaterDistortionObject");
    // The one shader here that comes from the screen effect and not from the default pixel effect.
    bind("WaterDebugDraw", "WaterDebugDraw", Main::ScreenShaderRef);
    bind("HallowBoss", "HallowBoss").UseImage1(ExtraImage(ExtrasID::HallowBossGradient));
    bind("MaskedFade", "MaskedFade").UseImage1(ExtraImage(ExtrasID::CreditsRollScene_Mask));
    bind("QueenSlime", "QueenSlime")
        .UseImage1(ExtraImage(ExtrasID::QueenSlimeGradient))
        .UseImage2(ExtraImage(ExtrasID::Voronoi));
    // The name and the pass may differ. This shares its pass with "MaskedFade" above but is
    // registered apart, so each keeps its own mask.
    bind("FarrowdaleFade", "MaskedFade").UseImage1(ExtraImage(ExtrasID::FarrowdalePortalMask));
    bind("RainbowTownSlime", "RainbowTownSlime");
    bind("RainbowTownSlimeOutline", "RainbowTownSlimeOutline");
}

void LoadColorfulDyes() {
    // Dye numbers serve as indexes, so the list needs one entry more than the highest number. If
    // VoidDye had number 7, there would be 8 entries, for 0 to 7.
    const int count = GameShaders::Armor.GetShaderIdFromItemId(VoidDye) + 1;
    ItemID::Sets::ColorfulDyeValues = List<bool>(count, true);
    // Dyes count as colourful unless they are listed here. Each listed item has to be a bound
    // armour dye, as its number is used directly as an index.
    for (const int item : ItemID::Sets::NonColorfulDyeItems) {
        ItemID::Sets::ColorfulDyeValues[GameShaders::Armor.GetShaderIdFromItemId(item)] = false;
    }
}

} // namespace

void DyeInitializer::Load() {
    // The dyes are numbered in the order that they come in, also when a game is started anew in the same process.
    GameShaders::Armor = {};
    GameShaders::Hair = {};
    LoadArmorDyes();
    LoadHairDyes();
    LoadMisc();
    // Reads armour numbers, so it cannot move ahead of LoadArmorDyes.
    LoadColorfulDyes();
    LoadMiscVertexShaders();
}

} // namespace sod
