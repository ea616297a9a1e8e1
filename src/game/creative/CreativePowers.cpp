/*
 * Turns the powers' settings into changes of the game. A shared slider keeps its position, from 0
 * to 1, in `_sliderCurrentValueCache`, and its UpdateInfoFromSliderValueCache derives what the
 * game reads: a rate, a multiplier, or the wind and rain in Main. Sliders saved with the world
 * derive it again after Load and Reset. Wind and rain also go the other way and take their
 * position back from Main. The four buttons all end in SkipTo.
 */
#include "game/creative/CreativePowers.h"

#include "base/core/BinaryReader.h"
#include "base/core/BinaryWriter.h"
#include "base/utils/Interpolation.h"
#include "framework/platform/QelPlatform.h"
#include "framework/services/NetMode.h"
#include "game/entities/PlayerRecords.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Weather.h"
#include "game/time/Rainfall.h"
#include "game/time/WorldClock.h"

namespace sod::CreativePowers {
namespace {

constexpr int kNoon = 27000;
constexpr int kMidnight = 16200;
constexpr float kStrongestWind = 0.8f;

/// The clients hear of it with the world's data.
void SkipTo(int time, bool day) {
    if (!Main::NetClientOnly()) {
        Main::SkipToTime(time, day);
    }
}

} // namespace

// Time counts from the start of the day or of the night, so 0 is daybreak with `true` and
// nightfall with `false`.
void StartDayImmediately::UsePower() {
    SkipTo(0, true);
}

void StartNoonImmediately::UsePower() {
    SkipTo(kNoon, true);
}

void StartNightImmediately::UsePower() {
    SkipTo(0, false);
}

void StartMidnightImmediately::UsePower() {
    SkipTo(kMidnight, false);
}

GodmodePower::GodmodePower() : APerPlayerTogglePower(&SavedPlayerDataWithAnnoyingRules::godmodePowerEnabled, false) {}

FarPlacementRangePower::FarPlacementRangePower()
    : APerPlayerTogglePower(
          &SavedPlayerDataWithAnnoyingRules::farPlacementRangePowerEnabled,
          !QelPlatform::IsCurrentPlatform(QelPlatformType::PS4 | QelPlatformType::XBOXONE | QelPlatformType::Switch)) {}

void SavedSliderPower::Save(BinaryWriter& writer) const {
    writer.WriteSingle(_sliderCurrentValueCache);
}

void SavedSliderPower::Load(BinaryReader& reader) {
    _sliderCurrentValueCache = ReadSliderValue(reader, 0);
    // Only the position is in the file, so what depends on it has to be worked out again here.
    UpdateInfoFromSliderValueCache();
}

void SavedSliderPower::ValidateWorld(BinaryReader& reader) const {
    // Must consume exactly what Save wrote, or whatever is read next would start at the wrong
    // byte.
    reader.ReadSingle();
}

void SavedSliderPower::Reset() {
    _sliderCurrentValueCache = 0;
    // A change still waiting to be committed would otherwise outlive the reset.
    _needsToCommitChange = false;
    UpdateInfoFromSliderValueCache();
}

void ModifyTimeRate::UpdateInfoFromSliderValueCache() {
    // 0 gives 1, 0.25 gives 6.75 and so 7, and 1 gives 24.
    TargetTimeRate = ToInt(Round(Utils::Remap(_sliderCurrentValueCache, 0, 1, 1, 24)));
}

// Two straight lines meet at 0.33, where the multiplier is 1: below it falls to 0.5, above it
// climbs to 3. The result is rounded to steps of 0.05. At 0.5 the upper line gives about 1.507,
// times 20 is about 30.1, and 30 / 20 leaves 1.5.
void DifficultySliderPower::UpdateInfoFromSliderValueCache() {
    constexpr float kNormal = 0.33f;
    constexpr float kStepsPerUnit = 20;
    const float strength = _sliderCurrentValueCache <= kNormal
                               ? Utils::Remap(_sliderCurrentValueCache, 0, kNormal, 0.5f, 1)
                               : Utils::Remap(_sliderCurrentValueCache, kNormal, 1, 1, 3);
    StrengthMultiplierToGiveNPCs = Round(strength * kStepsPerUnit) / kStepsPerUnit;
}

void ModifyWindDirectionAndStrength::UpdateInfoFromSliderValueCache() {
    // The middle of the slider is calm: 0.5 gives 0, 0 gives -0.8 and 0.75 gives 0.4.
    Main::windSpeedTarget = MathHelper::Lerp(-kStrongestWind, kStrongestWind, _sliderCurrentValueCache);
    Main::windSpeedCurrent = Main::windSpeedTarget;
}

float ModifyWindDirectionAndStrength::GetSliderValueInner() const {
    // The inverse of the Lerp above: a wind of 0.4 puts the slider at 1.2 / 1.6 = 0.75.
    return Utils::GetLerpValue(-kStrongestWind, kStrongestWind, Main::windSpeedTarget);
}

void ModifyRainPower::UpdateInfoFromSliderValueCache() {
    if (_sliderCurrentValueCache != 0) {
        Main::StartRain();
    } else {
        Main::StopRain();
    }
    // Set after the calls above, so that the slider's value stands whatever they leave in these
    // two.
    Main::cloudAlpha = _sliderCurrentValueCache;
    Main::maxRaining = _sliderCurrentValueCache;
}

float ModifyRainPower::GetSliderValueInner() const {
    return Main::cloudAlpha;
}

SpawnRateSliderPerPlayerPower::SpawnRateSliderPerPlayerPower()
    : APerPlayerSliderPower(&SavedPlayerDataWithAnnoyingRules::spawnRatePowerSliderValue, 0.5f) {}

float SpawnRateSliderPerPlayerPower::RemapSliderValueToPowerValue(float sliderValue) const {
    // Both halves give 1 at 0.5, so the rate does not jump there. 0.25 gives 0.55 and 0.75 gives
    // 5.5.
    return sliderValue < 0.5f ? Utils::Remap(sliderValue, 0, 0.5f, 0.1f, 1) : Utils::Remap(sliderValue, 0.5f, 1, 1, 10);
}

// The bottom needs its own test, since the remapped rate is still 0.1 there. The local player is
// judged by the live slider, others by their cached value, and an index outside the cache leaves
// spawns on.
bool SpawnRateSliderPerPlayerPower::GetShouldDisableSpawnsFor(int playerIndex) const {
    if (!_cachePerPlayer.IndexInRange(playerIndex)) {
        return false;
    }
    return (playerIndex == Main::myPlayer() ? _sliderCurrentValueCache : _cachePerPlayer[playerIndex]) == 0;
}

} // namespace sod::CreativePowers
