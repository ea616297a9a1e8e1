#pragma once

namespace sod {

class RemoteClient;

/// Logs what a peer has caused, at most once in a few seconds for each connection, so that nobody can fill the log.
void WarnAboutPeer(int slot, std::string_view text);

/// Logs how a client comes and goes. Whoever does nothing else, all day long and as fast as they can, fills no log
/// either: of one network it has some hundred such lines, and then one in some seconds.
void LogVisit(const RemoteClient& client, std::string_view text);

} // namespace sod
