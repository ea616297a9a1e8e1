#include "game/entities/PlayerCopies.h"

namespace sod::Main {

Player clientPlayer;

} // namespace sod::Main
