/*
 * Resolves content paths to textures through two caches: a map shared by all layouts, and a
 * pointer kept in each layout that spares it the map lookup.
 */
#include "interface/widgets/Texture_Layout.h"

#include "framework/content/ContentManager.h"
#include "framework/graphics/Texture2D.h"

namespace sod {
namespace {

ContentManager* _contentManager = nullptr;
std::unordered_map<std::string, std::shared_ptr<Texture2D>> _textureDictionary;

} // namespace

void Texture_Layout::Setup(ContentManager* contentManager) {
    _contentManager = contentManager;
    // Empties only the shared map. A layout that has already resolved its texture keeps it alive
    // until its id changes.
    _textureDictionary.clear();
}

Texture2D* Texture_Layout::Texture() const {
    if (TextureId.empty()) {
        return nullptr;
    }
    if (!_texture || TextureId != _lastTextureId) {
        // A new path gets an empty entry here, which the load below fills through the reference.
        std::shared_ptr<Texture2D>& shared = _textureDictionary[TextureId];
        if (!shared) {
            shared = Deref(_contentManager != nullptr ? _contentManager : ContentManager::Instance)
                         .Load<Texture2D>(TextureId);
        }
        _texture = shared;
        _lastTextureId = TextureId;
    }
    return _texture.get();
}

Vector2 Texture_Layout::Size() const {
    const Texture2D* texture = Texture();
    return texture != nullptr ? texture->Bounds().Size() : Vector2::Zero;
}

} // namespace sod
