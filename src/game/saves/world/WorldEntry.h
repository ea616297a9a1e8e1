// The ways into and out of a world. Each is called on the main thread and does its work on a worker.
#pragma once

#include "framework/threading/ThreadManager.h"
#include "game/state/requests/SaveRequests.h"

namespace sod {

class WorldFileData;

namespace WorldGen {

/// Loads the active world and puts the primary user's player into it, or shows why it cannot. `open` runs on the main
/// thread just before that; the player stays out if it is false.
void playWorld(std::function<bool()> open = nullptr);
/// Puts the active split-screen user into the world that is already loaded.
void JoinLocalWorld();
/// Loads the active world for a dedicated server, falling back on its backup.
ManagedThreadPtr serverLoadWorld();

/// Saves the world and everybody in it on this device; then returns to the menus, the primary user with all the others.
void SaveAndQuit();
/// Returns the active user to the menus, and ends what they have open, hear and see of the world: once on every way out
/// of it, before their character is saved. The others on a shared screen play on when a guest leaves.
void EndWorld();
/// Returns to the menus without saving, on the calling thread.
void JustQuit();

/// Loads an entry and saves it under a new name, then calls back with that name.
void RenameWorld(WorldFileData& entry, const std::string& newName, std::function<void(const std::string&)> callback);

} // namespace WorldGen

} // namespace sod
