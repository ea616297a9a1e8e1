// Wind, clouds and lightning. The host decides them; every machine shows them.
#pragma once

namespace sod::Main {

/// Called `dayRate` times a tick. Lightning and thunder only advance in the first of those calls.
void UpdateWeather(int currentDayRateIteration);
void ResetWindCounter(bool resetExtreme = false);
void NewLightning();
/// The flags that choose the music of a windy day and of a storm.
void UpdateWindyDayState();
/// Brings the overcast backdrop and takes it away.
void updateCloudLayer();

} // namespace sod::Main
