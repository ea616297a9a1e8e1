// The loaded world's difficulty, its stage and its special modes.
#pragma once

#include "game/state/GameModeData.h"

namespace sod::Main {

/// The wall boss has fallen in this world.
inline bool hardMode = false;

// The special modes that a seed can select.
inline bool drunkWorld = false;            ///< Both evils.
inline bool getGoodWorld = false;          ///< Harder in every way.
inline bool tenthAnniversaryWorld = false; ///< The celebration.
inline bool hungerwildWorld = false;       ///< Darkness and hunger.
inline bool fedBigOwlsWorld = false;       ///< Bees everywhere.
inline bool remixWorld = false;            ///< Upside down.
inline bool goFlintWorld = false;          ///< Traps everywhere.
inline bool zenithWorld = false;           ///< All of them at once.
inline bool afterPartyOfDoom = false;

inline bool specialSeedWorld() {
    return drunkWorld || getGoodWorld || tenthAnniversaryWorld || fedBigOwlsWorld || hungerwildWorld || remixWorld ||
           goFlintWorld || zenithWorld;
}

/// The rules of the current game mode; SetGameMode changes it.
inline GameModeData GameModeInfo = GameModeData::NormalMode;

// Journey mode's difficulty slider overrules the world's own mode through these.
inline std::optional<bool> _overrideForExpertMode;
inline std::optional<bool> _overrideForMasterMode;

/// The known game modes by id.
const std::map<int, GameModeData>& RegisteredGameModes();

/// The id of the active world's mode, or 0 without a world.
int GameMode();
/// Changes the active world's mode. Does nothing without a world, or for an unknown id.
void SetGameMode(int id);

/// The difficulty in effect: an override wins, and the harder special world raises the mode by one.
bool expertMode();
bool masterMode();

} // namespace sod::Main
