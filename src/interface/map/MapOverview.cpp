#include "interface/map/MapOverview.h"

#include "game/state/FrameState.h"

namespace sod {
namespace {

int Across(int cells) {
    return (cells + MapOverview::kCells - 1) / MapOverview::kCells;
}

} // namespace

MapOverview::Sheet::Sheet(int width, int height)
    : texels(engine::Texture::Create(width, height)), picture(std::make_shared<Texture2D>(texels)) {
    texels->filter = engine::TextureFilter::Linear;
}

void MapOverview::Clear(int width, int height) {
    _shares = Sheet(Across(width), Across(height));
    _growth = Sheet(Across(width), Across(height));
}

bool MapOverview::Suits(int width, int height) const {
    return _shares.texels && _shares.texels->width() == Across(width) && _shares.texels->height() == Across(height);
}

void MapOverview::Replace(int x, int y, Look was, Look is) {
    const auto add = [&](Sheet& sheet, std::uint32_t change) {
        // The bottom row comes first.
        const int row = sheet.texels->height() - 1 - y / kCells;
        auto* texels = reinterpret_cast<std::uint32_t*>(sheet.texels->RawData().data());
        texels[row * sheet.texels->width() + x / kCells] += change;
        _hasChanged |= change != 0;
    };
    add(_shares, is.share - was.share);
    add(_growth, is.growth - was.growth);
}

void MapOverview::Refresh() {
    constexpr std::uint32_t kTicksBetween = 15;
    if (_hasChanged && Main::GameUpdateCount - _tick >= kTicksBetween) {
        _shares.texels->Apply();
        _growth.texels->Apply();
        _hasChanged = false;
        _tick = Main::GameUpdateCount;
    }
}

} // namespace sod
