// The worlds and characters that the menus offer. The lists are rebuilt from the folders, never edited.
#pragma once

namespace sod::Main {

/// A world that cannot be read is listed as invalid, so that it can be deleted.
void LoadWorlds();
/// The current user's. A character that cannot be read is left out.
void LoadPlayers();
// Each deletes the entry's file with its backup, and rebuilds the list.
void EraseWorld(int index);
/// With the character's maps.
void ErasePlayer(int index);

} // namespace sod::Main
