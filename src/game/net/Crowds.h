// How much of the world all guests change together. Fifty with the best tools, who never rest, may do so. Beyond that,
// whoever has had their share lately is heard later.
#pragma once

namespace sod::Netplay {

/// A guest has changed as much as takes an honest player so many ticks.
void NoteWorkInCrowd(int client, float ticks);
/// Whether all together do more than they may.
bool IsCrowdBusy();
/// Whether that is so, and the guest has had their own share.
bool MustLetOthersWork(int client);
/// Once a tick.
void AdvanceCrowds();
/// A new game begins.
void ForgetCrowds();

} // namespace sod::Netplay
