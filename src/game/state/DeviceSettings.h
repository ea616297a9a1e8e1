// Settings of the device as a whole. Each user's own are in LocalUserGameState.
#pragma once

#include "base/core/Array.h"

namespace sod::Main {

/// What makes the window ask for attention; a set of flags.
enum class GameNotificationType { None = 0, Damage = 1, SpawnOrDeath = 2, WorldGen = 4, All = 7 };

inline bool _needsLanguageSelect = true;
inline GameNotificationType _flashNotificationType = GameNotificationType::All;
inline std::uint8_t HealthBarDrawSettings = 1;
inline bool SettingsEnabled_AutoReuseAllItems = false;
inline bool Setting_UseReducedMaxLiquids = false;

// Saving. The periods are in milliseconds.
inline int AutoSavePlayerTime = 300000;
inline int AutoSaveWorldTime = 600000;
inline bool useBackupFiles = true;
inline bool validateSaves = true;
inline int WorldRollingBackupsCountToKeep = 1;

// The display.
inline int FrameSkipMode = 2;
inline bool _target60FPS = true;
inline bool screenMaximized = true;
inline bool screenBorderless = true;
inline bool Support4K = true;
inline int PendingResolutionWidth = 800;
inline int PendingResolutionHeight = 600;
inline int numDisplayModes = 0;
inline Array<int, 99> displayWidth{};
inline Array<int, 99> displayHeight{};
inline bool shouldSetDefaultUIScale = true;
inline float newDefaultUIScale = 0;
inline float temporaryGUIScaleSlider = -1; ///< -1 while no slider is being dragged.

// Key bindings as the oldest settings files name them.
inline std::string cUp = "W";
inline std::string cLeft = "A";
inline std::string cDown = "S";
inline std::string cRight = "D";
inline std::string cJump = "Space";
inline std::string cThrowItem = "T";
inline std::string cHeal = "H";
inline std::string cMana = "J";
inline std::string cBuff = "B";
inline std::string cHook = "E";
inline std::string cTorch = "LeftShift";
inline std::string cInv = "Escape";
inline std::string cSmart = "LeftControl";
inline std::string cMount = "R";
inline std::string cFavoriteKey = "LeftAlt";
inline std::string cMapZoomIn = "Add";
inline std::string cMapZoomOut = "Subtract";
inline std::string cMapAlphaUp = "PageUp";
inline std::string cMapAlphaDown = "PageDown";
inline std::string cMapFull = "M";
inline std::string cMapStyle = "Tab";
/// The key code of the left Alt key.
inline int FavoriteKey = 164;

} // namespace sod::Main
