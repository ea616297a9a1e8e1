// Edits of the world that pass each other on their way between the server and a client.
#pragma once

#include "base/math/Rectangle.h"

namespace sod::CrossedEdits {

/// Notes that clients are being told of those cells: all but one, or with `onlyClient` just that one.
void NoteSent(Rectangle cells, int exceptClient, int onlyClient);
/// Whether a client may have edited those cells before it heard what was sent about them. The two then applied both
/// changes in different orders, and the client has to be told once more.
bool MayHaveCrossed(int client, Rectangle cells);
/// The same for each of those cells, column by column. However much was sent, it costs little more than to read them.
std::vector<bool> FindCrossed(int client, Rectangle cells);
/// A new game begins, of which nobody has been told anything yet.
void Forget();

} // namespace sod::CrossedEdits
