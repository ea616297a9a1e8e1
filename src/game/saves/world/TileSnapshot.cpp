#include "game/saves/world/TileSnapshot.h"

#include "engine/Memory.h"
#include "engine/Parts.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/TileData.h"

namespace sod {
namespace {

constexpr std::size_t kParts = 4;
/// What the world may come to need until the copy is taken.
constexpr std::size_t kNewDefinitions = 1 << 16;

} // namespace

template <typename T>
void TileSnapshot::Layer<T>::MakeRoom(std::size_t count) {
    copy = std::make_unique_for_overwrite<T[]>(count);
    engine::ProvidePages(copy.get(), count * sizeof(T));
}

template <typename T>
void TileSnapshot::Layer<T>::Copy(const T* source, std::size_t first, std::size_t end) {
    std::copy(source + first, source + end, copy.get() + first);
}

TileSnapshot::TileSnapshot()
    : Width(Main::maxTilesX), Height(Main::maxTilesY), _storeWidth(TileData::Width()), _storeHeight(TileData::Height()),
      _definitions(TileData::DefinitionsEnd() + kNewDefinitions) {
    if (!TileData::ConfirmWidthHeight(Width, Height)) {
        Log::Warning("width height problem in SaveWorldTiles()");
    }
    if (!WorldGen::generatingWorld) {
        const std::size_t count = static_cast<std::size_t>(_storeWidth) * _storeHeight;
        _lookup.MakeRoom(count);
        _walls.MakeRoom(count);
        _liquids.MakeRoom(count);
    }
}

void TileSnapshot::Take() {
    if (!TileData::ConfirmWidthHeight(_storeWidth, _storeHeight)) {
        throw InvalidOperationException("The world has changed its size while it was about to be saved.");
    }
    CopyDefinitions();
    if (_lookup.copy) {
        CopyCells();
    }
    _lookup.cells = _lookup.copy ? _lookup.copy.get() : TileData::TileLookup;
    _walls.cells = _walls.copy ? _walls.copy.get() : TileData::TileWall;
    _liquids.cells = _liquids.copy ? _liquids.copy.get() : TileData::TileLiquid;
}

void TileSnapshot::CopyDefinitions() {
    const std::size_t count = TileData::DefinitionsEnd();
    _definitions.resize(std::max(_definitions.size(), count));
    engine::OnSeveralCores(kParts, [this, count](std::size_t part) {
        for (std::size_t id = count * part / kParts; id < count * (part + 1) / kParts; ++id) {
            _definitions[id] = {TileData::TileType[id],    static_cast<std::uint16_t>(TileData::TileSHeader[id]),
                                TileData::TileFrameX[id],  TileData::TileFrameY[id],
                                TileData::TileBHeader[id], TileData::TileBHeader3[id]};
        }
    });
}

void TileSnapshot::CopyCells() {
    // One core would take longer than a frame may last.
    const std::size_t count = static_cast<std::size_t>(_storeWidth) * _storeHeight;
    engine::OnSeveralCores(kParts, [this, count](std::size_t part) {
        const std::size_t first = count * part / kParts;
        const std::size_t end = count * (part + 1) / kParts;
        _lookup.Copy(TileData::TileLookup, first, end);
        _walls.Copy(TileData::TileWall, first, end);
        _liquids.Copy(TileData::TileLiquid, first, end);
    });
}

void TileSnapshot::ReadColumn(int x, List<Cell>& column) const {
    const int rows = x < _storeWidth ? Min(Height, _storeHeight) : 0;
    const std::size_t first = static_cast<std::size_t>(x) * _storeHeight;
    for (int y = 0; y < rows; ++y) {
        column[y] = {_lookup.cells[first + y], _walls.cells[first + y], _liquids.cells[first + y]};
    }
    std::fill(column.begin() + rows, column.end(), Cell{});
}

} // namespace sod
