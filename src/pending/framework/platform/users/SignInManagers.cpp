/*
 * Both sign-in classes route each step through Pending(); none returns a result, so callers learn
 * nothing directly from the call.
 */
#include "framework/platform/users/SignInManagers.h"

namespace sod {

void AndroidSignIn::Update() {
    Pending();
}

void AndroidSignIn::RequestLogin() {
    Pending();
}

void AndroidSignIn::Logout() {
    Pending();
}

void IOSSignIn::Setup() {
    Pending();
}

void IOSSignIn::Update() {
    Pending();
}

void IOSSignIn::RequestSignIn() {
    Pending();
}

} // namespace sod
