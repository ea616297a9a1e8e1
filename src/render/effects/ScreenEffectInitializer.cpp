/*
 * Binds the filters, overlays and skies to the names by which they are switched on, and gives the
 * shaders their passes and starting parameters. Load fills whichever managers the Scene and
 * Instance pointers name at the time, so these must be set beforehand. Each manager's own Load
 * follows the last of its binds. AddFilter does the common work, and AddCelestial and AddStorm
 * build pairs of effects on top of it.
 */
#include "render/effects/ScreenEffectInitializer.h"

#include "render/effects/FilterManager.h"
#include "render/effects/OverlayManager.h"
#include "render/effects/ScreenFilters.h"
#include "render/effects/StormOverlay.h"
#include "render/effects/WaterShaderData.h"
#include "render/sky/SkyCatalog.h"
#include "render/sky/SkyManager.h"

namespace sod::Initializers::ScreenEffectInitializer {
namespace {

using enum EffectPriority;

constexpr std::string_view kNoise = "Images/Misc/noise";

// Wraps a new shader of type Data in a filter, gives the filter to the manager and returns the
// shader for chained settings. The extra arguments go to Data's constructor after the pass name.
// The reference has the base type and is valid only while the filter lives.
template <class Data = ScreenShaderData, class... Arguments>
ScreenShaderData& AddFilter(std::string name, EffectPriority priority, std::string pass, Arguments... arguments) {
    auto filter = std::make_unique<Filter>(std::make_unique<Data>(std::move(pass), arguments...), priority);
    return Filters::Scene->Bind(std::move(name), std::move(filter)).GetShader();
}

// Makes two filters of one look: Nebula with High priority, and MonolithNebula with Medium
// priority and a pass of its own.
void AddCelestial(const std::string& name, Vector3 color, float opacity) {
    AddFilter(name, High, "FilterTower").UseColor(color).UseOpacity(opacity);
    AddFilter("Monolith" + name, Medium, "FilterMiniTower").UseColor(color).UseOpacity(opacity);
}

/// A storm is a filter over the picture and an overlay between the backdrop and the world.
template <class Data>
void AddStorm(const std::string& name, StormOverlay::Load load, Vector3 color, Vector3 shade, Vector2 imageScale) {
    // For Sandstorm the overlay uses the pass FilterSandstormBackground and the filter
    // FilterSandstormForeground.
    auto overlay = std::make_unique<StormOverlay>(load, std::make_unique<Data>("Filter" + name + "Background"));
    // The two shaders are separate objects, each with its own scroll position, so both have to be
    // given the same settings.
    for (ScreenShaderData* data :
         {&AddFilter<Data>(name, High, "Filter" + name + "Foreground"), &overlay->GetShader()}) {
        data->UseColor(color)
            .UseSecondaryColor(shade)
            .UseImage("Images/Misc/Perlin")
            .UseIntensity(0.4f)
            .UseImageScale(imageScale);
    }
    // Comes last because the loop still reaches the shader through this pointer, which is empty
    // after the move. Filter and overlay share the name but sit in different managers, so each has
    // to be switched on separately.
    Overlays::Scene->Bind(name, std::move(overlay));
}

void LoadSkies() {
    // The sky manager has to exist by now.
    SkyManager& skies = Deref(SkyManager::Instance);
    for (const char* name : {"Party", "Martian", "Nebula", "Stardust", "Vortex", "Solar", "Slime", "MoonLord",
                             "CreditsRoll", "MonolithNebula", "MonolithStardust", "MonolithVortex", "MonolithSolar",
                             "MonolithMoonLord", "Sandstorm", "Blizzard", "Ambience", "Lantern"}) {
        // The name both selects the sky to create and becomes its key, so a new entry must be one
        // that SkyCatalog can create.
        skies.Bind(name, SkyCatalog::Create(name));
    }
    skies.Load();
}

} // namespace

void Load() {
    AddCelestial("Nebula", {1.0f, 0.0f, 0.9f}, 0.35f);
    AddCelestial("Solar", {1.0f, 0.7f, 0.0f}, 0.3f);
    AddCelestial("Stardust", {0.0f, 0.5f, 1.0f}, 0.5f);
    AddCelestial("Vortex", {0.0f, 0.7f, 0.7f}, 0.5f);
    // The last argument chooses the aim: false centres the effect on the boss, true on the local
    // player, as for the monolith below.
    AddFilter<MoonLordScreenShaderData>("MoonLord", VeryHigh, "FilterMoonLord", false);
    AddFilter<MoonLordScreenShaderData>("MoonLordShake", VeryHigh, "FilterMoonLordShake", false);
    AddFilter<MoonLordScreenShaderData>("MonolithMoonLord", Medium, "FilterMoonLord", true);

    AddFilter("Graveyard", Medium, "FilterGraveyard");
    // The components may lie outside 0 to 1. The opacity is not set here because this shader's
    // Update computes it.
    AddFilter<BloodMoonScreenShaderData>("BloodMoon", Medium, "FilterBloodMoon").UseColor(2, -0.8f, -0.6f);
    AddFilter<SepiaScreenShaderData>("Sepia", Medium, "FilterSepia").UseImage("Images/HWDNoise");
    AddStorm<SandstormShaderData>("Sandstorm", StormOverlay::Load::Sand, {1.1f, 1.0f, 0.5f}, {0.7f, 0.5f, 0.3f},
                                  Vector2::One);
    AddStorm<BlizzardShaderData>("Blizzard", StormOverlay::Load::Snow, Vector3::One, {0.7f, 0.7f, 1.0f}, {3, 0.75f});
    // Rain has an overlay but no filter, so it is bound directly instead of through AddStorm.
    Overlays::Scene->Bind("Rain", std::make_unique<StormOverlay>(StormOverlay::Load::Rain,
                                                                 std::make_unique<ScreenShaderData>("Default")));
    AddFilter("HeatDistortion", Low, "FilterHeatDistortion").UseImage(kNoise).UseIntensity(4);
    AddFilter<WaterShaderData>("WaterDistortion", VeryHigh, "FilterWaterDistortion").UseImage(kNoise);

    AddFilter("CrystalDestructionColor", VeryHigh, "FilterCrystalDestructionColor")
        .UseColor(1, 0, 0.75f)
        .UseOpacity(0.8f);
    AddFilter("CrystalDestructionVortex", VeryHigh, "FilterCrystalDestructionVortex").UseImage(kNoise);
    AddFilter("CrystalWin", VeryHigh, "FilterCrystalWin");

    AddFilter("testInvert", VeryHigh, "FilterInvert");
    AddFilter("Test", VeryHigh, "FilterTest");
    AddFilter("Test2", VeryHigh, "FilterTest2");
    AddFilter("CRT", VeryHigh, "FilterCRT");
    AddFilter("Test3", VeryHigh, "FilterTest3").UseImage("Images/Extra_156");

    // Loading waits until every filter and overlay above is bound.
    Overlays::Scene->Load();
    Filters::Scene->Load();
    LoadSkies();
}

} // namespace sod::Initializers::ScreenEffectInitializer
