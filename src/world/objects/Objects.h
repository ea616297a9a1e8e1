#pragma once

// Every placer and check, for the code that routes tile types to them. A placer writes all of an object or nothing and
// does not frame it. A check takes any cell of an object, and breaks the whole if a cell or its support is gone.
#include "world/objects/Anchors.h"
#include "world/objects/Cannons.h"
#include "world/objects/Clinging.h"
#include "world/objects/Containers.h"
#include "world/objects/Doors.h"
#include "world/objects/Hanging.h"
#include "world/objects/LargeObjects.h"
#include "world/objects/OneCell.h"
#include "world/objects/OneWide.h"
#include "world/objects/Orbs.h"
#include "world/objects/PlaceObject.h"
#include "world/objects/Pots.h"
#include "world/objects/Signs.h"
#include "world/objects/Stalactites.h"
#include "world/objects/ThreeByTwo.h"
#include "world/objects/TwoByTwo.h"
#include "world/objects/TwoWide.h"
#include "world/objects/WallHangings.h"
#include "world/objects/XmasTree.h"
