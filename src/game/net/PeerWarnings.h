#pragma once

namespace sod {

/// Logs what a peer has caused, at most once in a few seconds for each connection, so that nobody can fill the log.
void WarnAboutPeer(int slot, std::string_view text);

} // namespace sod
