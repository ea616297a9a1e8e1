#pragma once

#include "engine/graphics/FlashWatch.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Scroll.h"

namespace sod::engine {

class GlBackend;

/// Holds back whatever flashes in the finished picture, be it the world, the sky or a page. Others can make one's
/// screen flash in more ways than could be guarded one by one. Costs next to nothing while nothing flashes.
class FlashGuard {
public:
    FlashGuard();

    /// Tells where the view of the world is, in screens to the right and up, since what scrolls does not flash.
    void Follow(Vector2 view) { _scroll.Follow(view); }

    /// Watches the frame, and returns what is to be shown: the frame itself, or one in which the parts that flash
    /// grow hardly brighter than they have just been.
    TexturePtr Calm(GlBackend& gl, const TexturePtr& frame);

    /// The part of the frames that flashes so fast that it is held back.
    float FlashingShare() const { return _watch.HarmfulShare(); }

private:
    void Watch(GlBackend& gl, const TexturePtr& frame, TimeSpan now);

    FlashWatch _watch;
    Material _picking;
    Material _calming;
    /// The cells of this frame and of those before it, the newest first.
    std::array<TexturePtr, 3> _cells;
    TexturePtr _limits;
    /// None while nothing is held back.
    TexturePtr _calmed;
    Scroll _scroll;
    std::size_t _frames = 0;
};

} // namespace sod::engine
