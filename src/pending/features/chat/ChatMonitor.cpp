/*
 * The chat monitor's update, clearing and new-text calls. Each only calls Pending, so no line of
 * text is kept between them.
 */
#include "features/chat/ChatMonitor.h"

namespace sod {

void ChatMonitor::Update() {
    Pending();
}

void ChatMonitor::Clear() {
    Pending();
}

void ChatMonitor::OnResolutionChange() {
    Pending();
}

void ChatMonitor::NewText(const std::string&, std::uint8_t, std::uint8_t, std::uint8_t) {
    Pending();
}

void ChatMonitor::NewTextMultiline(const std::string&, bool, Color, int) {
    Pending();
}

} // namespace sod
