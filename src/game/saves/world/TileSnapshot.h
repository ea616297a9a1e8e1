#pragma once

namespace sod {

/// A copy of every cell, quick to take, that a worker can read while the game goes on changing the world. A world
/// that is being generated belongs to the thread that saves it, so its cells are read where they are.
class TileSnapshot {
public:
    /// What a definition of the tile store holds, as far as a file keeps it.
    struct Definition {
        std::uint16_t type;
        std::uint16_t sTileHeader;
        std::int16_t frameX;
        std::int16_t frameY;
        std::uint8_t bTileHeader;
        std::uint8_t bTileHeader3;
    };

    struct Cell {
        std::uint32_t definition = 0;
        std::uint16_t wall = 0;
        std::uint16_t liquid = 0;

        bool operator==(const Cell&) const = default;
    };

    /// Makes room for the copy, which takes longer than the copying.
    TileSnapshot();
    void Take();

    /// Fills `column`, which has a cell for each row. Cells that the store lacks are empty.
    void ReadColumn(int x, List<Cell>& column) const;
    const Definition& DefinitionOf(const Cell& cell) const { return _definitions[cell.definition]; }

    /// The size of the world, which is the store's unless something has gone wrong.
    const int Width;
    const int Height;

private:
    /// One of the store's arrays, or a copy of it.
    template <typename T>
    struct Layer {
        std::unique_ptr<T[]> copy;
        const T* cells = nullptr;

        void MakeRoom(std::size_t count);
        void Copy(const T* source, std::size_t first, std::size_t end);
    };

    void CopyDefinitions();
    void CopyCells();

    int _storeWidth;
    int _storeHeight;
    std::vector<Definition> _definitions;
    Layer<std::uint32_t> _lookup;
    Layer<std::uint16_t> _walls;
    Layer<std::uint8_t> _liquids;
};

} // namespace sod
