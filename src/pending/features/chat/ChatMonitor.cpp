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

} // namespace sod
