// Passes dig and build without framing, and so may cut through an object that an earlier pass has placed.
#pragma once

namespace sod::WorldGen {

/// The cells of the object that a cell is part of, judged by the cell's frame.
Rectangle ObjectAt(int x, int y);
/// Whether the cell is part of an object that lacks some of its cells.
bool HoldsBrokenObject(int x, int y);
/// Lets what is left of every such object fall apart. A chest, which would hold on to its contents, is made whole.
void RemoveBrokenObjects();

} // namespace sod::WorldGen
