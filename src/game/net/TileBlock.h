// A rectangle of the world with its chests, signs and tile entities, as a client first receives it.
#pragma once

namespace sod {

class TileEntity;

} // namespace sod

namespace sod::NetMessage {

/// Writes the rectangle as the world has it.
void CompressTileBlock(int xStart, int yStart, int width, int height, BinaryWriter& writer);
/// Reads a whole block, and only then puts it into the world. Throws for one that is damaged or does not fit.
void DecompressTileBlock(BinaryReader& reader);
/// Enters what the server has told of, in place of whatever had its id or its place. With the entities locked.
void StoreEntity(const std::shared_ptr<TileEntity>& entity);

/// While one lives, nothing may change the world: a block that several clients need is then compressed only once.
class SharedTileBlocks {
public:
    SharedTileBlocks();
    ~SharedTileBlocks();
    SharedTileBlocks(const SharedTileBlocks&) = delete;
    SharedTileBlocks& operator=(const SharedTileBlocks&) = delete;

private:
    using Blocks = std::map<std::array<int, 4>, std::vector<std::uint8_t>>;
    friend void CompressTileBlock(int xStart, int yStart, int width, int height, BinaryWriter& writer);

    static inline thread_local Blocks* _current = nullptr;
    Blocks _blocks;
};

} // namespace sod::NetMessage
