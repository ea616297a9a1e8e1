// What the game lays over the walls of caves.
#pragma once

#include "bake/kit/Canvas.h"

namespace sod::bake {

class ArtBook;

/// The outline of a cell; beside it a row for each kind of ground, with what hangs from its ceilings and the marks on
/// its walls. All is translucent, so that it suits any rock.
Canvas DrawWallOverlays(const ArtBook& art);

} // namespace sod::bake
