#pragma once

#include "interface/core/LayoutFields.h"

namespace sod {

class ContentManager;
class Texture2D;

/// A texture by its content path. Each path is loaded once, on first use, and kept.
class Texture_Layout {
public:
    /// Sets where textures come from, the current content manager until then, and forgets those already loaded.
    static void Setup(ContentManager* contentManager);

    Texture_Layout() = default;
    explicit Texture_Layout(std::string textureId) : TextureId(std::move(textureId)) {}

    /// Null for an empty id. Follows changes to `TextureId`.
    Texture2D* Texture() const;
    /// Zero without a texture.
    Vector2 Size() const;

    void Copy(const Texture_Layout& other) { TextureId = other.TextureId; }
    void Write(BinaryWriter& writer) const { writer.WriteString(TextureId); }
    void Load(int /*version*/, BinaryReader& reader) { TextureId = reader.ReadString(); }

    std::string TextureId;

    LAYOUT_FIELDS(TextureId)

private:
    mutable std::shared_ptr<Texture2D> _texture;
    mutable std::string _lastTextureId;
};

} // namespace sod
