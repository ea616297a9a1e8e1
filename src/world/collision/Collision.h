#pragma once

// All that moves a box through the tiles or asks the tiles a question.
//
// A box is the position of its top-left corner with a width and a height, in pixels, Y growing downwards. The moves
// leave result flags for the caller to read right after the call, so they belong to the main thread.

#include "world/collision/LineGeometry.h"
#include "world/collision/LineOfSight.h"
#include "world/collision/LiquidQueries.h"
#include "world/collision/Slopes.h"
#include "world/collision/SolidQueries.h"
#include "world/collision/SpotTests.h"
#include "world/collision/Steps.h"
#include "world/collision/TileCollision.h"
#include "world/collision/TileContact.h"
