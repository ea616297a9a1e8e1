#include "game/particles/GorePool.h"

namespace sod {

Array<Gore, 601> Main::gore;

} // namespace sod
