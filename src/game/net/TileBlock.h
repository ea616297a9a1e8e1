// A rectangle of the world with its chests, signs and tile entities, as a client first receives it.
#pragma once

namespace sod::NetMessage {

/// Writes the rectangle as the world has it.
void CompressTileBlock(int xStart, int yStart, int width, int height, BinaryWriter& writer);
/// Reads a whole block, and only then puts it into the world. Throws for one that is damaged or does not fit.
void DecompressTileBlock(BinaryReader& reader);

} // namespace sod::NetMessage
