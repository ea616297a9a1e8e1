// The animation state of critters in cages, bowls and jars.
#pragma once

#include "base/core/Array.h"

namespace sod::Main {

/// Cages of one kind are spread over this many independent animations, so that neighbours do not move as one.
inline constexpr int cageFrames = 25;

using CageFrames = Array<int, cageFrames>;
using CageModes = Array<std::uint8_t, cageFrames>;

/// A cage is in view, so the critters must move.
inline bool critterCage = false;
/// Steps of the warm-up still to run; it pulls the animations out of step before the first cage is seen.
inline int AnimateCritterPages = 0;

/// Advances every caged critter by one tick while critterCage is set.
void AnimateTiles_CritterCages();

inline CageFrames bunnyCageFrame{};
inline CageFrames bunnyCageFrameCounter{};
inline CageFrames squirrelCageFrame{};
inline CageFrames squirrelCageFrameCounter{};
inline CageFrames mallardCageFrame{};
inline CageFrames mallardCageFrameCounter{};
inline CageFrames duckCageFrame{};
inline CageFrames duckCageFrameCounter{};
inline CageFrames grebeCageFrame{};
inline CageFrames grebeCageFrameCounter{};
inline CageFrames seagullCageFrame{};
inline CageFrames seagullCageFrameCounter{};
inline CageFrames birdCageFrame{};
inline CageFrames birdCageFrameCounter{};
inline CageFrames blueBirdCageFrame{};
inline CageFrames blueBirdCageFrameCounter{};
inline CageFrames redBirdCageFrame{};
inline CageFrames redBirdCageFrameCounter{};
inline CageFrames macawCageFrame{};
inline CageFrames macawCageFrameCounter{};
inline CageFrames penguinCageFrame{};
inline CageFrames penguinCageFrameCounter{};
inline CageFrames turtleCageFrame{};
inline CageFrames turtleCageFrameCounter{};
inline CageFrames seahorseCageFrame{};
inline CageFrames seahorseCageFrameCounter{};
inline CageFrames owlCageFrame{};
inline CageFrames owlCageFrameCounter{};
inline CageFrames snailCageFrame{};
inline CageFrames snailCageFrameCounter{};
inline CageFrames snail2CageFrame{};
inline CageFrames snail2CageFrameCounter{};
inline CageFrames frogCageFrame{};
inline CageFrames frogCageFrameCounter{};
inline CageFrames mouseCageFrame{};
inline CageFrames mouseCageFrameCounter{};
inline CageFrames wormCageFrame{};
inline CageFrames wormCageFrameCounter{};
inline CageFrames grasshopperCageFrame{};
inline CageFrames grasshopperCageFrameCounter{};
inline CageFrames maggotCageFrame{};
inline CageFrames maggotCageFrameCounter{};
inline CageFrames ladybugCageFrame{};
inline CageFrames ladybugCageFrameCounter{};
inline CageFrames ratCageFrame{};
inline CageFrames ratCageFrameCounter{};
inline CageFrames waterStriderCageFrame{};
inline CageFrames waterStriderCageFrameCounter{};
inline CageFrames fairyJarFrame{};
inline CageFrames fairyJarFrameCounter{};
inline CageFrames fishBowlFrame{};
inline CageFrames fishBowlFrameCounter{};
inline CageFrames lavaFishBowlFrame{};
inline CageFrames lavaFishBowlFrameCounter{};
inline CageFrames squirrelCageFrameOrange{};
inline CageFrames squirrelCageFrameCounterOrange{};
inline CageModes fishBowlFrameMode{};

// Kinds with several species are indexed (species, animation).
inline Array2D<int, 2, cageFrames> scorpionCageFrame{};
inline Array2D<int, 2, cageFrames> scorpionCageFrameCounter{};
inline Array2D<int, 3, cageFrames> slugCageFrame{};
inline Array2D<int, 3, cageFrames> slugCageFrameCounter{};
inline Array2D<int, 7, cageFrames> dragonflyJarFrame{};
inline Array2D<int, 7, cageFrames> dragonflyJarFrameCounter{};
inline Array2D<int, 9, cageFrames> butterflyCageFrame{};
inline Array2D<int, 9, cageFrames> butterflyCageFrameCounter{};
inline Array2D<int, 3, cageFrames> jellyfishCageFrame{};
inline Array2D<int, 3, cageFrames> jellyfishCageFrameCounter{};
inline Array2D<std::uint8_t, 9, cageFrames> butterflyCageMode{};
inline Array2D<std::uint8_t, 3, cageFrames> jellyfishCageMode{};

} // namespace sod::Main
