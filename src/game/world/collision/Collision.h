#pragma once

// All that moves a box through the tiles or asks the tiles a question.
//
// A box is the position of its top-left corner with a width and a height, in pixels, Y growing downwards. The moves
// leave result flags for the caller to read right after the call, so they belong to the main thread.

#include "game/world/collision/LineGeometry.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/LiquidQueries.h"
#include "game/world/collision/Slopes.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/collision/SpotTests.h"
#include "game/world/collision/StepClimbing.h"
#include "game/world/collision/TileCollision.h"
#include "game/world/collision/TileContact.h"
