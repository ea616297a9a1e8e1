// The armies that march on the spawn point, and the progress display that they share with the wave events.
#pragma once

namespace sod::Main {

/// Does nothing while one runs, or if no player has 200 life.
void StartInvasion(int type);
bool CanStartInvasion(int type, bool ignoreDelay = false);
/// One tick of the march, with its warnings, or the end of a beaten army.
void UpdateInvasion();
/// Estimates the start size of an invasion from a world file that does not hold it.
void FakeLoadInvasionStart();

/// Finds out whether an event's enemy is near the current user's view.
void CheckInvasionProgressDisplay();
void ReportInvasionProgress(int progress, int progressMax, int icon, int progressWave);
/// Shows it on every machine.
void ShareInvasionProgress(int progress, int progressMax, int icon, int progressWave);
/// Tells a joining client how far the running event has come.
void SyncAnInvasion(int toWho);

} // namespace sod::Main
