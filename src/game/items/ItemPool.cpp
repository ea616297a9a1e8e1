#include "game/entities/ItemPool.h"

namespace sod {

Array<Item, 401> Main::item;

} // namespace sod
