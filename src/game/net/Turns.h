// How much each client may say and do before it waits for the others.
#pragma once

namespace sod::Netplay {

/// One message of a client has done as much as so many single edits, and counts like them.
void NoteEdits(int client, int count);

} // namespace sod::Netplay
