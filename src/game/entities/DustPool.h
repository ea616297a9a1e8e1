#pragma once

#include "game/entities/Dust.h"

namespace sod {

namespace Main {

/// The dust. A refused spawn returns entry 6000, which takes any write and is never shown.
extern Array<Dust, 6001> dust;

} // namespace Main

} // namespace sod
