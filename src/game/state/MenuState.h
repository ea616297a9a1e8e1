// State of the title screen and its menus that all local users share.
#pragma once

#include "base/core/List.h"

namespace sod {

class WorldFileData;

} // namespace sod

namespace sod::Main {

inline constexpr int maxMenuItems = 16;
// The most save files that are listed.
inline constexpr int maxLoadPlayer = 1000;
inline constexpr int maxLoadWorld = 1000;

inline constexpr const char* SodhavenSaveFolderPath = "Sodhaven";
inline constexpr const char* CloudWorldPath = "worlds";
inline constexpr const char* CloudPlayerPath = "players";

inline List<std::shared_ptr<WorldFileData>> WorldList;
inline int selectedPlayer = 0;
inline int selectedWorld = 0;
inline std::string newWorldName;
inline std::string DefaultSeed;

inline bool menuMultiplayer = false; ///< The choice of character leads to a network game.
inline bool menuServer = false;      ///< That game is hosted here.
inline bool skipMenu = false;
inline int fadeCounter = 0;
inline int setKey = -1;

// The scene behind the title.
inline int LogoA = 255;
inline float logoRotation = 0;
inline float logoRotationDirection = -1;
inline float logoRotationSpeed = 1;
inline float logoScale = 1;
inline float logoScaleDirection = 1;
inline float logoScaleSpeed = 1;
inline float MenuXMovement = 0;
inline bool menuBGChangedDay = false;
inline bool menuBGChangedNight = false;
inline bool lockMenuBGChange = false;

// The sun and the moon can be dragged about the title screen, and thrown at falling stars.
inline bool alreadyGrabbingSunOrMoon = false;
inline std::int16_t sunModY = 0;
inline std::int16_t moonModY = 0;
inline float controllerSunGrabPositionX = 0;
inline float controllerSunGrabPositionY = 0;
inline bool playOldTile = false;
inline bool starGame = false;
inline int starsHit = 0;

/// The credits may roll: by their music box, on their menu page, or because the last boss has fallen.
bool CanPlayCreditsRoll();

} // namespace sod::Main
