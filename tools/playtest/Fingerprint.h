#pragma once

#include <string>

namespace sod::playtest {

/// Hashes of the world, of what moves in it, of the player and of the random stream, each after its name, so that two
/// runs that differ show where. Takes nothing from the stream.
std::string Fingerprint();

/// A hash of the section of the world that holds a cell, as a client would be sent it.
std::string FingerprintOfSection(Point cell);

/// Prints what that hash is made of, a line for each cell.
void PrintCellsOfSection(Point cell);

} // namespace sod::playtest
