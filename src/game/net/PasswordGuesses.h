// How fast strangers may try passwords.
#pragma once

namespace sod::PasswordGuesses {

/// Whether whoever comes from that network must wait before the next password is looked at.
bool MustWait(const std::string& network);
void NoteWrong(const std::string& network);

} // namespace sod::PasswordGuesses
