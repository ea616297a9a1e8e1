#pragma once

namespace sod {

/// Before the current user enters a world: opens their character, as its file has it by now, and the world, unless that
/// is elsewhere. False if another game or server has one of them open, which the menu then says.
bool OpenSavesForPlay(bool withWorld);
/// Gives the current user's character what its file holds, if that loads.
void ReadCharacterAgain();

} // namespace sod
