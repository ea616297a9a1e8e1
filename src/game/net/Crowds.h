// How much of the world guests change together: all who come from one network, and all of a host. Twenty with the best
// tools, who never rest, may do so from one address. Beyond that, whoever has had their share lately is heard later.
#pragma once

namespace sod::Netplay {

/// A guest has changed as much as takes an honest player so many ticks.
void NoteWorkInCrowd(int client, float ticks);
/// Takes one of the locks that a guest may put on chests of others, who may have no key, if there is one.
bool MayShutIn(int client);
/// Whether one of the guest's crowds does more than it may.
bool IsInBusyCrowd(int client);
/// Whether that is so, and the guest has had their own share.
bool MustLetOthersWork(int client);
/// Once a tick.
void AdvanceCrowds();
/// A new game begins.
void ForgetCrowds();

} // namespace sod::Netplay
