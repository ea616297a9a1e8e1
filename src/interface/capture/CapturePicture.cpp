/*
 * Turns an area of the world into a PNG file piece by piece. The constructor settles the
 * reduction, the grid of pieces and the file; DrawPiece is then called until IsDone, going left to
 * right and top to bottom. Each piece is rendered with a margin, averaged down into the shared
 * _band, and the last piece of a row sends that band to the file. Bands must reach the writer in
 * order, so pieces cannot be skipped or repeated.
 */
#include "interface/capture/CapturePicture.h"

#include "engine/Files.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/services/FileUtilities.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"

namespace sod {
namespace {

/// The longest side of a picture that may be shrunk.
constexpr int kLargestSide = 4096;
// Both sizes are in tiles, not pixels.
constexpr int kPieceWidth = 96;
constexpr int kPieceHeight = 64;
/// How far what stands beside a piece may reach into it, like the crown of a tree.
constexpr int kReach = 12;
// Limits the band of an unreduced picture. With tiles of 16 pixels, an area 1000 tiles wide needs
// 1,024,000 bytes for a row of tiles, so a band holds 31 rows. A wider area still gets at least
// one.
constexpr int kMostBandBytes = 32'000'000;

// Rounds up for positive values: 97 tiles in pieces of 96 need 2 pieces.
int DivideUp(int value, int divisor) {
    return (value + divisor - 1) / divisor;
}

// Tries "name.png", then "name (2).png", "name (3).png" and so on, so an existing picture is not
// overwritten.
std::string FreePath(const std::string& name) {
    const std::string folder = CapturePicture::Folder();
    FileUtilities::CreateDirectory(folder);
    std::string path = fmt::format("{}/{}.png", folder, name);
    for (int copy = 2; engine::Files::Exists(path); ++copy) {
        path = fmt::format("{}/{} ({}).png", folder, name, copy);
    }
    return path;
}

/// The mean of a block of pixels, which may reach beyond the picture. Files hold colours that are not multiplied by
/// their opacity.
std::array<std::uint8_t, 4> MeanPixel(const engine::Image& image, int left, int top, int side) {
    // Clipping here makes the final division count real pixels. The block must start inside the
    // image, or that count would be zero.
    const int right = Min(left + side, image.width);
    const int bottom = Min(top + side, image.height);
    std::array<int, 4> sums{};
    for (int y = top; y < bottom; ++y) {
        const std::uint8_t* pixel = &image.pixels[(std::size_t(y) * image.width + left) * 4];
        for (int x = left; x < right; ++x, pixel += 4) {
            for (int channel = 0; channel < 4; ++channel) {
                sums[channel] += pixel[channel];
            }
        }
    }
    // Colours are divided by the summed opacity, not by the number of pixels, so clear pixels do
    // not darken the mean. Red 64 at opacity 128 beside a clear pixel gives red 64 * 255 / 128 =
    // 127 and opacity 64. The Min catches colours brighter than their opacity allows.
    const int alpha = sums[3];
    const auto straight = [alpha](int sum) { return ToByte(alpha == 0 ? 0 : Min(sum * 255LL / alpha, 255LL)); };
    return {straight(sums[0]), straight(sums[1]), straight(sums[2]), ToByte(alpha / ((right - left) * (bottom - top)))};
}

} // namespace

std::string CapturePicture::Folder() {
    return Main::SavePath() + "/Captures";
}

CapturePicture::CapturePicture(CaptureSettings settings) : _settings(std::move(settings)) {
    const Rectangle area = _settings.Area;
    if (area.Width < 1 || area.Height < 1) {
        throw ArgumentException("There is nothing in the area to take a picture of");
    }
    // Doubles until the longer side fits: at 16 pixels a tile, 1000 tiles are 16000 pixels, which
    // takes a reduction of 4 and leaves 4000.
    while (_settings.UseScaling && Max(area.Width, area.Height) * kTileSize > kLargestSide * _reduction) {
        _reduction *= 2;
    }
    _width = DivideUp(area.Width * kTileSize, _reduction);
    const int height = DivideUp(area.Height * kTileSize, _reduction);
    // A reduced picture is narrow enough for whole pieces, whose edges then lie between its pixels.
    _bandHeight = _reduction > 1 ? kPieceHeight : Clamp(kMostBandBytes / (_width * 4 * kTileSize), 1, kPieceHeight);
    _columns = DivideUp(area.Width, kPieceWidth);
    _rows = DivideUp(area.Height, _bandHeight);
    _band.resize(std::size_t(_width) * 4 * (_bandHeight * kTileSize / _reduction));
    _path = FreePath(_settings.OutputName);
    _file.emplace(_path, _width, height);
}

void CapturePicture::DrawPiece() {
    const Rectangle area = _settings.Area;
    // Pieces are numbered row by row: with 3 columns, piece 7 is column 1 of row 2.
    const int column = _piece % _columns;
    const int row = _piece / _columns;
    const Rectangle piece = Rectangle::Intersect(
        area, {area.X + column * kPieceWidth, area.Y + row * _bandHeight, kPieceWidth, _bandHeight});
    Rectangle drawn = piece;
    drawn.Inflate(kReach, kReach);
    drawn = Rectangle::Intersect(drawn, {0, 0, Main::maxTilesX, Main::maxTilesY});
    const engine::Image image = Main::DrawCapture(drawn, _settings);
    if (image.pixels.empty()) {
        throw InvalidOperationException("The graphics device gave no picture");
    }
    // The margin is cut short at the world's edge, so the piece's place in the image is worked out
    // from what was really drawn.
    const Rectangle part((piece.X - drawn.X) * kTileSize, (piece.Y - drawn.Y) * kTileSize, piece.Width * kTileSize,
                         piece.Height * kTileSize);
    CopyIntoBand(image, part, column * kPieceWidth * kTileSize / _reduction);
    // Must precede WriteBand, which asks IsDone to learn whether this was the last band.
    ++_piece;
    if (column == _columns - 1) {
        WriteBand(DivideUp(part.Height, _reduction));
    }
}

void CapturePicture::CopyIntoBand(const engine::Image& image, Rectangle part, int left) {
    // Steps in the picture's pixels. At the right and bottom ends a block may reach past the part,
    // into the margin.
    for (int y = 0; y * _reduction < part.Height; ++y) {
        std::uint8_t* pixel = &_band[(std::size_t(y) * _width + left) * 4];
        for (int x = 0; x * _reduction < part.Width; ++x, pixel += 4) {
            std::ranges::copy(MeanPixel(image, part.X + x * _reduction, part.Y + y * _reduction, _reduction), pixel);
        }
    }
}

void CapturePicture::WriteBand(int height) {
    // The last band may be lower than the buffer, so only its filled rows are written.
    _file->Write(std::span(_band).first(std::size_t(_width) * 4 * height));
    if (IsDone()) {
        _file->Finish();
    }
}

} // namespace sod
