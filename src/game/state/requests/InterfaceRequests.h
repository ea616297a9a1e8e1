// What the network's messages ask of the current user's interface. A dedicated server has none, and nothing happens.
#pragma once

namespace sod {
enum class SkyEntityType : std::uint8_t;
}

namespace sod::NetRequests {

// The tally of traffic.
void CountReadMessage(int message, int length);
void CountSentMessage(int message, int length);
void CountReadModuleMessage(int module, int length);
void CountSentModuleMessage(int module, int length);
void ResetTraffic();

/// Has the user type the server's password.
void AskForPassword();
void OpenChestPage();
void OpenDisplayDollPage();
void OpenHatRackPage();
/// Clears the screen for a sign's text.
void OpenSignPage();
/// The pages take the focus again.
void ReleasePageFocus();
/// The server has finished telling about the world.
void OnFinishedConnecting();
/// Whether an item that arrives is to be marked as new.
bool HighlightsNewItems();
/// The tool of the wiring wheel, as its bits.
int WireToolMode();
void SetWireToolMode(int mode);

/// Marks a place on the map for a while.
void ShowPing(Vector2 position);
/// Something crosses the sky near a player.
void SpawnSkyEntity(int player, SkyEntityType type, int seed);
/// The backdrops or the trees may have changed their looks.
void OnBackdropsChanged();

/// Keeps the recent servers' file in step with the first entry.
void SaveRecentServers();

} // namespace sod::NetRequests
