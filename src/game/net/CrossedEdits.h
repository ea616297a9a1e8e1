// Edits of the world that pass each other on their way between the server and a client.
#pragma once

#include "base/math/Rectangle.h"

namespace sod::CrossedEdits {

/// Notes that clients are being told of those cells: all but one, or with `onlyClient` just that one.
void NoteSent(Rectangle cells, int exceptClient, int onlyClient);
/// Once a tick. Asks those who were sent something, once a second at the most, to answer when they have heard it.
/// However long a line stalls, and however long a client waits to be heard, its answer comes between what it did before
/// and after. Older copies of the game never answer.
void AskWhatIsHeard();
/// The client has answered.
void NoteAnswer(int client);
/// Whether it has done so lately.
bool Answers(int client);
/// Whether a client may have edited those cells before it heard what was sent about them. The two then applied both
/// changes in different orders, and the client has to be told once more.
bool MayHaveCrossed(int client, Rectangle cells);
/// Whether somebody has changed those cells, and the client may not know yet. What it alone is told again is no change.
bool HasJustChanged(int client, Rectangle cells);
/// `MayHaveCrossed` for each of those cells, column by column. However much was sent, it costs little more than to read
/// them.
std::vector<bool> FindCrossed(int client, Rectangle cells);
/// A new game begins, of which nobody has been told anything yet.
void Forget();

} // namespace sod::CrossedEdits
