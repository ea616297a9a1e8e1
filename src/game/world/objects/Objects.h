#pragma once

// Every placer and check, for the code that routes tile types to them. A placer writes all of an object or nothing and
// does not frame it. A check takes any cell of an object, and breaks the whole if a cell or its support is gone.
#include "game/world/objects/Anchors.h"
#include "game/world/objects/Cannons.h"
#include "game/world/objects/Clinging.h"
#include "game/world/objects/Containers.h"
#include "game/world/objects/Doors.h"
#include "game/world/objects/Hanging.h"
#include "game/world/objects/LargeObjects.h"
#include "game/world/objects/OneCell.h"
#include "game/world/objects/OneWide.h"
#include "game/world/objects/Orbs.h"
#include "game/world/objects/PlaceObject.h"
#include "game/world/objects/Pots.h"
#include "game/world/objects/Signs.h"
#include "game/world/objects/Stalactites.h"
#include "game/world/objects/ThreeByTwo.h"
#include "game/world/objects/TwoByTwo.h"
#include "game/world/objects/TwoWide.h"
#include "game/world/objects/WallHangings.h"
#include "game/world/objects/XmasTree.h"
