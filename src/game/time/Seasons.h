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

} // namespace sod::Main
