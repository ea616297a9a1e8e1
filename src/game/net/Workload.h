// How much of the world guests change, and how far they shoot, beside what anyone could. Nothing of it is lost:
// whoever is ahead is heard later. A secure server turns out instead who changes too much.
#pragma once

#include "base/math/Point.h"
#include "base/math/Vector2.h"

namespace sod::Netplay {

/// Nobody opens chests or stands all the time, nor needs a new sign every second, or new words for one.
inline constexpr int kOpeningWork = 40;
/// A guest has dug, built or reworked so many cells.
void NoteWork(int client, int cells);
/// A guest has turned soil, rock or walls into others of their like. Says for how many of them no solution or powder of
/// theirs accounts, which then count as work. Those fly only so far from the guest.
int NoteConversion(int client, int cells, Point where);
/// A guest has poured so much into a cell, or taken some out of it.
void NoteLiquid(int client, float buckets);
/// A guest has launched that. Explosives change far more than any tool.
void NoteShot(int client, int projectileType);
/// The host has a guest's machine fire a portal, since a signal has reached a cannon.
void NotePortalAskedFor(int client);
/// Whether that is why a guest launches it. Each bolt that was asked for may open one portal.
bool ClaimPortalAskedFor(int client, int projectileType);
/// A guest has laid explosives that a signal sets off.
void NoteMine(int client);
/// A guest's message has put a shot of theirs there.
void NoteFlight(int client, Vector2 to);
/// Whether the guest has changed more than the best tools can by now.
bool IsAheadOfTools(int client);
/// Whether that would be so if nobody else from their network had changed anything before.
bool IsAheadByThemselves(int client);
/// Whether the guest has laid more explosives, or launched more bombs that fill, than anyone can by now.
bool IsAheadWithBombs(int client);
/// Whether the guest's shots have been in more places than anyone's can by now.
bool ShootsEverywhere(int client);
/// How many cells the guest may change with one message.
int MostCellsAtOnce(int client);
/// Once a tick: everybody may change some more.
void AdvanceWorkloads();
/// A guest has come, and has no more than others from that network had left. What those owed is forgotten, for somebody
/// else may have come.
void BeginWorkload(int client);
void EndWorkload(int client);

} // namespace sod::Netplay
