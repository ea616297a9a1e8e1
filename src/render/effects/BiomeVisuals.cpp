// The filters, skies, light decay and storm sounds that follow the local player's zones.

#include "game/player/surroundings/BiomeVisuals.h"

#include "base/collections/SlotId.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundStyle.h"
#include "framework/platform/users/PerUser.h"
#include "game/audio/ActiveSound.h"
#include "game/audio/KeptLoop.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/events/Sandstorm.h"
#include "game/state/Backgrounds.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/SceneMetrics.h"
#include "game/state/TileSize.h"
#include "game/state/UserSettings.h"
#include "game/state/Weather.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "render/effects/FilterManager.h"
#include "render/effects/StormOverlay.h"
#include "render/effects/WaterShaderData.h"
#include "render/sky/SkyManager.h"

namespace sod {
namespace {

// Tiles from either side edge of the world within which the water swells more and a surface desert
// does not shimmer.
constexpr int kOceanWidth = 380;
/// Rows above the world's bottom from which the heat shimmers.
constexpr int kHeatDepth = 320;

/// How a player hears the blizzard.
struct Howling {
    // Moves by 0.01 an update, towards 1 while the blizzard blows and towards 0 otherwise.
    float volume = 0;
    /// How much of it comes from out in the open.
    float outside = 0;
};

// Each user has an entry of their own, while the two sound slots below are shared, so
// SoundBlizzard has to merge the entries into one pair of volumes.
PerUser<Howling> _howlings;
SlotId _strongBlizzardSound = SlotId::Invalid;
SlotId _insideBlizzardSound = SlotId::Invalid;

float Clamp01(float value) {
    return Clamp(value, 0.0f, 1.0f);
}

// Null both for a name that is not registered and for a filter that is switched off.
Filter* ActiveFilter(std::string_view name) {
    Filter* filter = Filters::Scene->Find(name);
    return filter != nullptr && filter->IsActive() ? filter : nullptr;
}

// Calls the manager only when the state has to change, so callers may repeat their wish on every
// update without activating an effect twice.
template <class Manager>
void Switch(Manager& manager, std::string_view name, bool isOn, bool on, Vector2 source) {
    if (on && !isOn) {
        manager.Activate(name, source);
    } else if (isOn && !on) {
        manager.Deactivate(name);
    }
}

/// Returns the filter if it was on already and stays so.
Filter* SwitchFilter(std::string_view name, bool on, Vector2 source = {}) {
    Filter* filter = Filters::Scene->Find(name);
    if (filter == nullptr) {
        return nullptr;
    }
    // Read before the switch, so a filter that has just been turned on yields null and callers
    // first feed its shader on the next update.
    const bool wasOn = filter->IsActive();
    Switch(*Filters::Scene, name, wasOn, on, source);
    return wasOn && on ? filter : nullptr;
}

/// Its haze thins out where the filter takes over; what it drives along does not.
void ShowStormOverlay(std::string_view name, float haze, float drive) {
    if (auto* overlay = dynamic_cast<StormOverlay*>(Overlays::Scene->Find(name))) {
        overlay->GetShader().UseOpacity(haze);
        overlay->Drive = drive;
    }
}

/// The picture darkens before the shimmer shows, and brightens before it fades.
void FadeShimmer(bool visible) {
    // From 0 the alpha needs about 20 updates to reach 0.5, and only then does the darkening value
    // begin to climb. On the way out the darkening falls to 0 first, then the delay of 4 runs
    // down, and only after that does the alpha drop. If the shimmer is lost before the halfway
    // mark with no darkening or delay left, the alpha drops at once.
    if (visible) {
        Main::shimmerAlpha = Min(Main::shimmerAlpha + 0.025f, 1.0f);
        if (Main::shimmerAlpha >= 0.5f) {
            Main::shimmerDarken = Clamp01(Main::shimmerDarken + 0.025f);
            Main::shimmerBrightenDelay = 4;
        }
    } else if (Main::shimmerAlpha > 0) {
        Main::shimmerDarken = Clamp01(Main::shimmerDarken - 0.05f);
        if (Main::shimmerDarken == 0 && Main::shimmerBrightenDelay > 0) {
            Main::shimmerBrightenDelay--;
        }
        if (Main::shimmerBrightenDelay == 0) {
            Main::shimmerAlpha = Max(Main::shimmerAlpha - 0.05f, 0.0f);
        }
    }
}

// The Golem is tested first, so being near it gives 0.6 even inside the temple, which would
// otherwise give 0.88.
float GloomOfHarderWorld(const Player& player) {
    const int golem = NPC::FindFirstNPC(NPCID::Golem);
    if (golem >= 0 && player.Distance(Main::npc[golem].Center()) < 2000) {
        return 0.6f;
    }
    return player.ZoneLihzhardTemple() ? 0.88f : player.ZoneDungeon() ? 0.94f : 1;
}

void UpdateLightDecay(const Player& player, bool seesShimmer) {
    // Limits each update to a change of 0.005, so going from 1 to 0.7 takes about 60 updates and
    // crossing a zone's border causes no jump in the lighting.
    const auto approach = [](float& decay, float target) { decay = Clamp(target, decay - 0.005f, decay + 0.005f); };
    const float air = Main::getGoodWorld ? GloomOfHarderWorld(player) : 1;
    approach(Player::airLightDecay, air);
    approach(Player::solidLightDecay, seesShimmer ? air * 0.7f : air);
}

void UpdateGraveyardFilter(const Player& player) {
    const float intensity = Main::GraveyardVisualIntensity();
    if (Filter* filter = SwitchFilter("Graveyard", intensity > 0)) {
        filter->GetShader().UseTargetPosition(player.Center()).UseProgress(0.75f * intensity).UseIntensity(1.2f);
    }
}

void UpdateWaterDistortion(Point center) {
    SwitchFilter("WaterDistortion", WaterShaderData::IsWanted());
    // Looked up afresh instead of using SwitchFilter's result, so a filter that is active straight
    // after the switch gets its intensity in the same update.
    Filter* filter = ActiveFilter("WaterDistortion");
    if (filter == nullptr) {
        return;
    }
    const float halfWidth = Main::maxTilesX / 2.0f;
    const float weather = Abs(Main::windSpeedCurrent) * 1.25f + 1 + Clamp01(Main::maxRaining) * 1.25f;
    // 0 within the ocean strip and 1 from a hundred tiles further in. In a world 4200 tiles wide,
    // column 430 gives (2100 - 1670 - 380) / 100 = 0.5. The next line turns this into a shift from
    // +0.25 at the coast to -0.25 inland.
    const float inland = Clamp01((halfWidth - Abs(center.X - halfWidth) - kOceanWidth) / 100);
    const float surfaceWaves = weather - (inland * 0.5f - 0.25f);
    // Reaches 1 a third of the way from the surface to the rock layer; from there on wind and rain
    // no longer count.
    const float depth = Clamp01(ToFloat((center.Y - Main::worldSurface) / (Main::rockLayer - Main::worldSurface) * 3));
    const float aboveHell = Clamp01((Main::UnderworldLayer() - center.Y) / 300.0f);
    // Blends the surface waves into a steady 0.75 with depth, and adds up to 0.9 over the last 300
    // rows above the underworld. Calm inland water at the surface also gets 1 - 0.25 = 0.75, while
    // the underworld gets 1.65.
    filter->GetShader().UseIntensity(
        Clamp(depth * 0.75f + surfaceWaves * (1 - depth) + 0.9f - 0.9f * aboveHell, 0.0f, 2.5f));
}

bool IsInDryDesert(const Player& player, Point center) {
    const bool byOcean =
        player.ZoneOverworldHeight() && (center.X < kOceanWidth || center.X > Main::maxTilesX - kOceanWidth);
    // An active sandstorm filter rules out the desert's shimmer, so the two are not laid over each
    // other there.
    return player.ZoneDesert() && !byOcean && !Main::raining && ActiveFilter("Sandstorm") == nullptr;
}

void UpdateSandstormAndHeat(const Player& player, Point center) {
    // Despite the field's name, 1 means fully in the open and 0 fully sheltered.
    const float exposure = player._stormShaderObstruction;
    Filter* sandstorm = ActiveFilter("Sandstorm");
    if (sandstorm != nullptr) {
        // Filter and overlay share this density according to exposure. A severity of 0.4 gives
        // 0.6; at an exposure of 0.25 the filter takes 0.15 and the overlay's haze 0.45, while its
        // drive stays at 0.6.
        const float density = Min(1.0f, Sandstorm::Severity * 1.5f);
        sandstorm->GetShader()
            .UseIntensity(exposure * 0.4f * Min(1.0f, Sandstorm::Severity))
            .UseOpacity(density * exposure);
        ShowStormOverlay("Sandstorm", density * (1 - exposure), density);
    }

    const int intoHeat = center.Y - (Main::maxTilesY - kHeatDepth);
    Filter* heat = Filters::Scene->Find("HeatDistortion");
    if (heat == nullptr) {
        return;
    }
    if (intoHeat > 0) {
        // Grows over the first 120 rows to its full strength of 2.
        heat->GetShader().UseIntensity(2 * Min(1.0f, intoHeat / 120.0f));
        // A desert too dark or cloudy to shimmer may have left the filter hidden, so this has to
        // be undone here.
        heat->IsHidden = false;
    } else if (IsInDryDesert(player, center)) {
        const Vector3 sunlight = Main::tileColor.ToVector3();
        // Full daylight in the open under a clear sky gives 1 * 1 * 4 * 0.5 = 2, the same peak as
        // in the depths. At a cloud alpha of 0.5 or more nothing is left, and the filter is
        // hidden.
        const float intensity =
            (sunlight.X + sunlight.Y + sunlight.Z) / 3 * exposure * 4 * Max(0.0f, 0.5f - Main::cloudAlpha);
        heat->GetShader().UseIntensity(intensity);
        heat->IsHidden = intensity <= 0;
    }
}

/// The distant rain, which thins out where the nearer does: towards snow and space, and in a sandstorm.
void ShowRain(Player& player) {
    // 800 snow tiles or more suppress the rain completely.
    const float snow = Clamp01(Main::sceneMetrics().SnowTileCount / 800.0f);
    const bool falls = Main::cloudAlpha > 0 && !Main::remixWorld && ActiveFilter("Sandstorm") == nullptr;
    // Even a drizzle is made of many fine drops.
    const float rain = falls ? std::pow(Main::cloudAlpha, 0.45f) * (1 - snow) * std::pow(Main::atmo, 9.0f) : 0;
    player.ManageSpecialBiomeVisuals("Rain", rain > 0);
    ShowStormOverlay("Rain", 0, rain);
}

void ShowBlizzard(Player& player) {
    float& calm = player._ruruzedivBlizzardSmoothedEffect;
    // Takes 300 updates to go from one end to the other, and at its fullest halves the blizzard
    // through the thinning factor below.
    calm = Clamp01(calm + (NPC::IsARuruzedivNearScreen() ? 1 : -1) / 300.0f);
    // Full from a cloud alpha of 0.5 upwards; a remix world ignores the clouds and always uses
    // 0.8.
    const float snowfall = Min(1.0f, (Main::remixWorld ? 0.4f : Main::cloudAlpha) * 2);
    const float thickness = snowfall * player._stormShaderObstruction;
    const float thinning = 1 - calm / 2;
    Deref(Filters::Scene->Find("Blizzard"))
        .GetShader()
        .UseIntensity((thickness * 0.4f * 0.9f + 0.1f) * thinning)
        .UseOpacity(thickness * thinning);
    ShowStormOverlay("Blizzard", 1 - thickness * thinning, snowfall * thinning);
}

void Howl(SlotId& slot, const SoundStyle& style, float volume) {
    // The loop is asked for only while it has some volume, so silence does not keep it going.
    if (ActiveSound* howl = volume > 0 ? KeepLoop(slot, style) : nullptr) {
        howl->Volume = volume;
    }
}

/// Those who share the screen hear one blizzard, as loud as it is to whoever is nearest to it.
void SoundBlizzard(const Player& player, bool blowing) {
    Howling& mine = _howlings.Mine();
    mine.volume = Clamp01(mine.volume + (blowing ? 0.01f : -0.01f));
    mine.outside = Min(1.0f, Main::cloudAlpha * 2) * player._stormShaderObstruction;
    float strong = 0;
    float inside = 0;
    for (const auto& user : UserManagement::LocalUsers) {
        const auto [volume, outside] = _howlings.Of(user->UserIndex);
        // A user with volume 0.8 and an outside share of 0.25 adds 0.2 to the strong sound and 0.6
        // to the indoor one. The two maxima are taken separately and may come from different
        // users.
        strong = Max(strong, outside * volume);
        inside = Max(inside, (1 - outside) * volume);
    }
    Howl(_strongBlizzardSound, SoundID::BlizzardStrongLoop, strong);
    Howl(_insideBlizzardSound, SoundID::BlizzardInsideBuildingLoop, inside);
}

/// An effect that has failed once stays off, since it would fail on every tick.
template <class Step>
void RunUnlessDisabled(bool& disabled, Step step) {
    // The picture and the sound pass separate flags, so a failure in one leaves the other running.
    try {
        if (!disabled) {
            step();
        }
    } catch (const std::exception& error) {
        disabled = true;
        Log::Error("A blizzard effect was switched off: {}", error.what());
    }
}

bool IsInHeat(const Player& player, Point center) {
    return center.Y > Main::maxTilesY - kHeatDepth || (center.Y < Main::worldSurface && IsInDryDesert(player, center));
}

} // namespace

bool IsScreenAtShimmerDepth() {
    // Judged by the top edge of the screen, converted from pixels to tile rows, and not by where
    // the player stands.
    const double row = ToDouble(Main::screenPosition().Y) / kTileSize;
    return row > Main::worldSurface + 50 && row < Main::maxTilesY - 430;
}

bool CanSeeShimmerEffects(const Player& player) {
    constexpr int kForcedOn = 1;
    constexpr int kForcedOff = 2;
    const int monolith = Main::sceneMetrics().ShimmerMonolithState;
    // Forcing off wins even inside the shimmer zone. A player who is shimmering outside the zone
    // sees the effects only at the right depth.
    return monolith != kForcedOff && (player.ZoneShimmer() || player.shimmerMonolithShader || monolith == kForcedOn ||
                                      (player.shimmering && IsScreenAtShimmerDepth()));
}

// One name may stand for a sky, a filter and an overlay at once, and kinds without that name are
// skipped. It has to be called with false too, since that is what switches the effects off.
void Player::ManageSpecialBiomeVisuals(const std::string& biomeName, bool inZone, Vector2 activationSource) {
    if (CustomSky* sky = SkyManager::Instance != nullptr ? SkyManager::Instance->Find(biomeName) : nullptr) {
        Switch(*SkyManager::Instance, biomeName, sky->IsActive(), inZone, activationSource);
    }
    if (Filter* filter = SwitchFilter(biomeName, inZone, activationSource)) {
        filter->GetShader().UseTargetPosition(activationSource);
    }
    if (const Overlay* overlay = Overlays::Scene->Find(biomeName)) {
        Switch(*Overlays::Scene, biomeName, overlay->Mode != OverlayMode::Inactive, inZone, activationSource);
    }
}

void UpdateBiomeVisuals(Player& player, const PillarPositions& pillars) {
    const Point center = player.Center().ToTileCoordinates();
    const bool seesShimmer = CanSeeShimmerEffects(player);
    FadeShimmer(seesShimmer);
    UpdateLightDecay(player, seesShimmer);

    // In a remix world the blizzard belongs below the surface, and the rain flag replaces the
    // player's rain zone.
    const bool blizzard = player.ZoneSnow() &&
                          (Main::remixWorld ? Main::raining && player.ShoppingZone_BelowSurface() : player.ZoneRain());
    const Vector2 lift(0, 10);
    player.ManageSpecialBiomeVisuals("Stardust", player.ZoneTowerStardust(), pillars.stardust - lift);
    player.ManageSpecialBiomeVisuals("Nebula", player.ZoneTowerNebula(), pillars.nebula - lift);
    player.ManageSpecialBiomeVisuals("Vortex", player.ZoneTowerVortex(), pillars.vortex - lift);
    player.ManageSpecialBiomeVisuals("Solar", player.ZoneTowerSolar(), pillars.solar - lift);
    player.ManageSpecialBiomeVisuals("MoonLord", NPC::AnyNPCs(NPCID::MoonLordCore));
    player.ManageSpecialBiomeVisuals("BloodMoon", Main::bloodMoon || Main::sceneMetrics().BloodMoonMonolith ||
                                                      player.bloodMoonMonolithShader);
    player.ManageSpecialBiomeVisuals("Blizzard", Main::UseStormEffects() && blizzard);
    player.ManageSpecialBiomeVisuals("HeatDistortion", Main::UseHeatDistortion() && IsInHeat(player, center));
    ShowRain(player);
    UpdateGraveyardFilter(player);
    SwitchFilter("Sepia", player.hungerwildShader);
    UpdateWaterDistortion(center);

    // The value overshoots a little, so that passing a gap in a wall does not let the storm in at once.
    float& openness = player._shaderObstructionInternalValue;
    // Starting from -0.1 behind a wall, it takes 20 updates in the open before any storm shows,
    // and 240 to cross the whole range. This must come before the sandstorm, heat and blizzard
    // steps, which read the clamped result.
    openness = Clamp(openness + (player.behindBackWall ? -0.005f : 0.005f), -0.1f, 1.1f);
    player._stormShaderObstruction = Clamp01(openness);
    UpdateSandstormAndHeat(player, center);
    if (blizzard) {
        RunUnlessDisabled(Player::disabledBlizzardGraphic, [&] { ShowBlizzard(player); });
    }
    // Runs without a blizzard as well, because that is when the volume has to fade out. The
    // setting for storm effects does not silence it.
    RunUnlessDisabled(Player::disabledBlizzardSound, [&] { SoundBlizzard(player, blizzard); });
}

} // namespace sod
