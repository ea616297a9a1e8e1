#include "game/player/PlayerCopies.h"

namespace sod::Main {

Player clientPlayer;

} // namespace sod::Main
