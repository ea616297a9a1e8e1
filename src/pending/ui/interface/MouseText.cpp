/*
 * Hover text requests and their later drawing. The text is not copied here.
 */
#include "ui/interface/MouseText.h"

namespace sod {

void Main::MouseText(const std::string&, int) {
    Pending();
}

void Main::DrawPendingMouseText(bool) {
    Pending();
}

} // namespace sod
