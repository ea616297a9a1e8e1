// The two wave events of the night, and the holidays that the calendar or a good run of them brings.
#pragma once

namespace sod::Main {

void startPumpkinMoon();
void startSnowMoon();
void stopMoonEvent();
// At dawn, before the event is stopped.
void CheckForMoonEventsScoreDisplay();
void CheckForMoonEventsStartingTemporarySeasons();

void checkXMas();
void checkHalloween();

/// Ends the skies, filters and weather of a world that has been left.
void ClearVisualPostProcessEffects();

} // namespace sod::Main
