#pragma once

namespace sod {

/// Before the current user enters a world: gives them their character as its file has it by now, and opens the world,
/// unless that is elsewhere. False if a server has it open, which the menu then says.
bool OpenSavesForPlay(bool withWorld);
/// Gives the current user's character what its file holds, if that loads.
void ReadCharacterAgain();

} // namespace sod
