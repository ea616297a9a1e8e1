#include "game/entities/DustPool.h"

namespace sod {

Array<Dust, 6001> Main::dust;

} // namespace sod
