#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace sod::engine {

using Float4 = std::array<float, 4>;

enum class TextureFormat { Rgba32, Rgb565, Rgba4444, Alpha8 };
enum class TextureFilter { Point, Linear };
enum class TextureWrap { Clamp, Repeat };

class Texture;
using TexturePtr = std::shared_ptr<Texture>;

/// Pixels that materials sample or a camera draws into. Texture coordinate v grows upwards, so row 0 is the bottom
/// one. Nothing reaches the graphics driver before a rasterised frame needs it, which makes creating, loading and
/// dropping a texture safe on any thread.
class Texture {
public:
    enum class Kind { Memory, File, RenderTarget };

    /// A transparent texture to be filled through `RawData` and `Apply`.
    static TexturePtr Create(int width, int height, TextureFormat format = TextureFormat::Rgba32);
    /// A texture that a camera can draw into.
    static TexturePtr CreateRenderTarget(int width, int height);
    /// The texture of a PNG file, or null when there is none. Only the header is read now; the file has straight
    /// alpha and is premultiplied when it is decoded.
    static TexturePtr FromFile(const std::string& file);

    Texture(Kind kind, int width, int height, TextureFormat format);
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    Kind kind() const { return _kind; }
    int width() const { return _width; }
    int height() const { return _height; }
    TextureFormat format() const { return _format; }
    const std::string& file() const { return _file; }

    /// The texels of a created texture (premultiplied, bottom row first); empty for the other kinds.
    std::span<std::uint8_t> RawData() { return _texels; }
    /// Publishes what was written to `RawData`.
    void Apply() { device.stale = true; }

    TextureFilter filter = TextureFilter::Point;
    TextureWrap wrap = TextureWrap::Clamp;

    /// The back end's bookkeeping.
    struct DeviceState {
        unsigned name = 0;
        unsigned framebuffer = 0;
        /// The context that the names belong to.
        unsigned context = 0;
        bool stale = true;
        /// What a stale render target is filled with: the last clear that was recorded but not rasterised.
        Float4 fill{};
    } device;

private:
    Kind _kind;
    int _width;
    int _height;
    TextureFormat _format;
    std::string _file;
    std::vector<std::uint8_t> _texels;
};

} // namespace sod::engine
