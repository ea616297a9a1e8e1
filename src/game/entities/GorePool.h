#pragma once

#include "game/entities/Gore.h"

namespace sod {

namespace Main {

/// The gore. A refused spawn returns entry 600, which takes any write and is never updated.
extern Array<Gore, 601> gore;

} // namespace Main

} // namespace sod
