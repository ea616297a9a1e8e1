/*
 * Neither the texture pointer nor the rectangle is written, so a caller reads back what it passed
 * in.
 */
#include "render/scene/ItemFrames.h"

namespace sod {

void Main::GetItemDrawFrame(int, Texture2D*&, Rectangle&) {
    Pending();
}

} // namespace sod
