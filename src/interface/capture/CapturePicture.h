#pragma once

#include "engine/graphics/Image.h"
#include "render/scene/DrawCapture.h"

namespace sod {

/// A capture on its way into a PNG file: the world is drawn in pieces, and written in bands as soon as each is whole,
/// so that a picture of any size takes little memory.
class CapturePicture {
public:
    /// Where all of them are kept.
    static std::string Folder();

    /// Creates the file, beside any of the same name. Throws when that fails.
    explicit CapturePicture(CaptureSettings settings);

    /// Draws the next piece. Only before a frame has begun to draw. Throws when drawing or writing fails.
    void DrawPiece();
    bool IsDone() const { return _piece == _columns * _rows; }
    /// From 0 to 1.
    float Progress() const { return ToFloat(_piece) / ToFloat(_columns * _rows); }
    const std::string& Path() const { return _path; }

private:
    void CopyIntoBand(const engine::Image& image, Rectangle part, int left);
    void WriteBand(int height);

    CaptureSettings _settings;
    std::string _path;
    /// How many pixels of the world, each way, make one of the picture's.
    int _reduction = 1;
    int _width = 0;
    /// The tiles in a band.
    int _bandHeight = 0;
    int _columns = 0;
    int _rows = 0;
    int _piece = 0;
    std::vector<std::uint8_t> _band;
    std::optional<engine::PngWriter> _file;
};

} // namespace sod
