// Switching lights. Each routine flips the whole object through (i, j), or with a forced state lights it (true) or puts
// it out (false), and tells the other machines. `doSkipWires` keeps the signal under way from flipping it again.
#pragma once

#include "game/world/tiles/Tile.h"

#include <optional>

namespace sod::Wiring {

void ToggleTorch(int i, int j, Tile tile, std::optional<bool> forcedStateWhereTrueIsOn);
void ToggleCandle(int i, int j, Tile tile, std::optional<bool> forcedStateWhereTrueIsOn);
void ToggleHolidayLight(int i, int j, Tile tile, std::optional<bool> forcedStateWhereTrueIsOn);
void ToggleHangingLantern(int i, int j, Tile tile, std::optional<bool> forcedStateWhereTrueIsOn, bool doSkipWires);
void ToggleLamp(int i, int j, Tile tile, std::optional<bool> forcedStateWhereTrueIsOn, bool doSkipWires);
void ToggleLampPost(int i, int j, Tile tile, std::optional<bool> forcedStateWhereTrueIsOn, bool doSkipWires);
void Toggle2x2Light(int i, int j, Tile tile, std::optional<bool> forcedStateWhereTrueIsOn, bool doSkipWires);
void ToggleChandelier(int i, int j, Tile tile, std::optional<bool> forcedStateWhereTrueIsOn, bool doSkipWires);
void ToggleCampFire(int i, int j, Tile tile, std::optional<bool> forcedStateWhereTrueIsOn, bool doSkipWires);
void ToggleFirePlace(int i, int j, Tile tile, std::optional<bool> forcedStateWhereTrueIsOn, bool doSkipWires);

/// Picks the routine by the cell's tile; false when that is no light.
bool ToggleLight(int i, int j, std::optional<bool> forcedStateWhereTrueIsOn, bool doSkipWires);

} // namespace sod::Wiring
