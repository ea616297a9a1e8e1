// How much of the world guests change, beside what anyone could. Nothing of it is lost: whoever is ahead is heard
// later. A secure server turns them out instead.
#pragma once

namespace sod::Netplay {

/// A guest has dug, built or reworked so many cells.
void NoteWork(int client, int cells);
/// A guest has poured so much into a cell, or taken some out of it.
void NoteLiquid(int client, float buckets);
/// A guest has launched that. Explosives change far more than any tool.
void NoteShot(int client, int projectileType);
/// Whether the guest has changed more than the best tools can by now.
bool IsAheadOfTools(int client);
/// Once a tick: everybody may change some more.
void AdvanceWorkloads();
/// A guest has come, and goes on from where others from that network had left.
void BeginWorkload(int client);
void EndWorkload(int client);

} // namespace sod::Netplay
