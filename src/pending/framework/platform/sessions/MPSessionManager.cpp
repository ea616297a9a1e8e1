/*
 * Session changes, player selection and UI updates each call Pending() and change no session
 * member in these bodies.
 */
#include "framework/platform/sessions/MPSessionManager.h"

namespace sod {

void MPSessionManager::SetPendingLocalSession() {
    Pending();
}

void MPSessionManager::NoteClientInSession() {
    Pending();
}

void MPSessionManager::LeaveCurrentSession() {
    Pending();
}

void MPSessionManager::OnPlayerSelected() {
    Pending();
}

void MPSessionManager::UpdateUI() {
    Pending();
}

} // namespace sod
