// What the siege's own files share about the run that is on.
#pragma once

#include "base/core/List.h"
#include "base/math/Color.h"
#include "base/math/Vector2.h"
#include "game/events/SiegeEvent.h"

namespace sod::SiegeEvent {

inline constexpr Color INFO_NEW_WAVE_COLOR{175, 55, 255, 255};
inline constexpr Color INFO_START_INVASION_COLOR{50, 255, 130, 255};
inline constexpr Color INFO_FAILURE_INVASION_COLOR{255, 0, 0, 255};

struct Run {
    // What each tier's last wave waits for.
    bool darkMageDowned = false;
    bool ogreDowned = false;
    bool dragonSummoned = false;

    // The energy crystals that the wave's enemies leave.
    int crystalsWave = 0;
    int crystalsToDrop = 0;
    int crystalsDropped = 0;

    List<Vector2> deadGoblinSpots;
};

inline Run run;

struct InvasionStatus {
    int wave;
    int required; ///< Points; 0 for none.
    int current;
};

/// What the progress display shows. Asked while the score is being counted, it also starts the victory scene after the
/// last wave.
InvasionStatus GetInvasionStatus(bool currentlyInCheckProgress = false);
/// Names a wave's enemies, and sets how fast the gates send them.
List<int> GetEnemiesForWave(int wave);
/// The wave that only the dragon's death ends.
bool IsDragonWave();
/// Calls the dragon to the player nearest to the crystal, once a run.
void SummonZedid();
void DropMedals(int count);
/// Forgets the arena.
void ResetArena();

} // namespace sod::SiegeEvent
