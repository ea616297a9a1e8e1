#pragma once

namespace sod::Main {

/// Gives the current user, who has just joined, what was last saved with their gamepad since the game began.
void ResumeGuestSettings();

} // namespace sod::Main
