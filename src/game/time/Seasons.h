// The two wave events of the night, and the holidays that the calendar or a good run of them brings.
#pragma once

namespace sod::Main {

void startPumpkinMoon();
void startSnowMoon();
void stopMoonEvent();
/// A blood moon gives way to the other two at once.
bool CanStartBloodMoon();
// At dawn, before the event is stopped.
void CheckForMoonEventsScoreDisplay();
void CheckForMoonEventsStartingTemporarySeasons();

void checkXMas();
void checkHalloween();

/// Ends the skies and filters of a world that has been left.
void ClearVisualPostProcessEffects();
/// Ends the weather and the celebrations of one. Not while it is being saved or another loaded, which would lose
/// theirs.
void ClearWorldEvents();

} // namespace sod::Main
