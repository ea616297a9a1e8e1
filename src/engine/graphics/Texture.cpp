#include "engine/graphics/Texture.h"

#include "engine/graphics/GlTextures.h"
#include "engine/graphics/Image.h"

namespace sod::engine {
namespace {

std::size_t BytesPerTexel(TextureFormat format) {
    switch (format) {
    case TextureFormat::Rgba32:
        return 4;
    case TextureFormat::Rgb565:
    case TextureFormat::Rgba4444:
        return 2;
    case TextureFormat::Alpha8:
        break;
    }
    return 1;
}

/// Whoever draws it can keep it.
class FileTexture final : public Texture, public std::enable_shared_from_this<FileTexture> {
public:
    using Texture::Texture;
};

} // namespace

TexturePtr GlTextures::PointerTo(Texture& file) {
    return static_cast<FileTexture&>(file).shared_from_this();
}

Texture::Texture(Kind kind, int width, int height, TextureFormat format)
    : _kind(kind), _width(width), _height(height), _format(format) {
    if (width < 1 || height < 1) {
        throw std::invalid_argument(fmt::format("A texture cannot be {}x{}", width, height));
    }
    if (kind == Kind::Memory) {
        _texels.resize(BytesPerTexel(format) * width * height);
    }
}

Texture::~Texture() {
    GlTextures::ReleaseLater(device);
}

TexturePtr Texture::Create(int width, int height, TextureFormat format) {
    return std::make_shared<Texture>(Kind::Memory, width, height, format);
}

TexturePtr Texture::CreateRenderTarget(int width, int height) {
    return std::make_shared<Texture>(Kind::RenderTarget, width, height, TextureFormat::Rgba32);
}

TexturePtr Texture::FromFile(const std::string& file) {
    const std::optional<ImageSize> size = ReadPngSize(file);
    if (!size) {
        return nullptr;
    }
    auto texture = std::make_shared<FileTexture>(Kind::File, size->width, size->height, TextureFormat::Rgba32);
    texture->_file = file;
    return texture;
}

} // namespace sod::engine
