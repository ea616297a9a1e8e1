// The front end: the title's moving sky, and the choice of the screen that is drawn over it.
#pragma once

#include "content/ids/WorldInteractionIDs.h"

namespace sod {

class Player;
class PlayerFileData;
enum class TileChangeType : std::uint8_t;

/// The values of `Main::menuMode`.
namespace MenuModes {
inline constexpr int Blank = -1;
inline constexpr int Title = 0;
inline constexpr int PlayerSelect = 1;
inline constexpr int PlayerCreate = 2;
inline constexpr int PlayerName = 3;
inline constexpr int DeletePlayer = 5;
inline constexpr int WorldSelect = 6;
inline constexpr int WorldName = 7;
inline constexpr int DeleteWorld = 9;
inline constexpr int Status = 10;
inline constexpr int DeleteServer = 11;
inline constexpr int Multiplayer = 12;
inline constexpr int ServerIP = 13;
inline constexpr int NetStatus = 14;
inline constexpr int Error = 15;
inline constexpr int WorldCreate = 16;
inline constexpr int ServerPassword = 30;
inline constexpr int RequestedPassword = 31;
inline constexpr int ServerPort = 131;
inline constexpr int LoadBackup = 200;
inline constexpr int NoBackup = 201;
inline constexpr int QuitConfirm = 202;
inline constexpr int WorldGenerate = 444;
inline constexpr int Achievements = 445;
inline constexpr int Lobby = 446;
inline constexpr int Host = 448;
inline constexpr int Join = 449;
inline constexpr int InterfaceState = 888;
inline constexpr int ResetSettings = 889;
inline constexpr int WaitingForHost = 900;
inline constexpr int LanguageSelect = 1212;
inline constexpr int Credits = 3000;
inline constexpr int SeedEntry = 5000;
} // namespace MenuModes

namespace Main {

inline Array<float, 16> menuItemScale{};
inline bool quickSplash = false;
/// If set, it is given the next character that is chosen, in place of the usual way on.
inline std::function<void(const std::shared_ptr<PlayerFileData>&)> pendingCharacterSelect;

void UpdateMenu();
/// The caller has begun the sprite batch; this ends it.
void DrawMenu();
void RandomizeTitleBackgrounds();

void SelectPlayer(const std::shared_ptr<PlayerFileData>& data);
void GoToWorldSelect();
void StartClientGameplay();
void OnTileChangeEvent(int x, int y, int count, TileChangeType eventType);
bool IsValidPlayerStyle(const Player& character);
} // namespace Main
} // namespace sod
