/*
 * Drawing a shadowed, colour-coded string calls Pending and leaves the sprite batch untouched.
 */
#include "features/chat/ChatDrawing.h"

namespace sod::ChatManager {

void DrawColorCodedStringWithShadow(SpriteBatch&, FontRef, const std::string&, Vector2, Color, float, Vector2, Vector2,
                                    float, float) {
    Pending();
}

} // namespace sod::ChatManager
