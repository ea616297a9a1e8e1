#pragma once

namespace sod {

class Preferences;

namespace Main {

/// The current user's file of input profiles.
Preferences& InputProfiles();

} // namespace Main

namespace PlayerInput {

/// Puts each list of the file on one line, and each opening brace on a line of its own.
void PrettyPrintProfiles(std::string& text);
void PrettyPrintProfilesOld(std::string& text);

} // namespace PlayerInput
} // namespace sod
