// The saves that the game asks for while it goes on. Each is called on the main thread and does its work on a worker.
#pragma once

namespace sod::WorldGen {

/// The autosave of the world and of everybody in it on this device. `onceSaved` runs on the worker, if all went well.
void saveAndPlay(const std::function<void()>& onceSaved = nullptr);
/// The autosave of the active user's character and settings, for a world that is saved elsewhere.
void saveToonWhilePlaying();
/// The same for the character alone, which takes so little that it can be done every few seconds.
void saveToonAlone();

} // namespace sod::WorldGen
