/*
 * Constructor that accepts a span of head textures; a span does not own its elements, and none are
 * copied here.
 */
#include "render/player/HeadRenderers.h"

namespace sod {

NPCHeadRenderer::NPCHeadRenderer(std::span<const Asset<Texture2D>>) {
    Pending();
}

} // namespace sod
