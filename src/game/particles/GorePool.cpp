#include "game/entities/GorePool.h"

namespace sod {

Array<Gore, 601> Main::gore;

} // namespace sod
