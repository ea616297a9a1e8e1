#include "content/assets/TextureManager.h"

#include "framework/content/ContentManager.h"
#include "framework/graphics/Texture2D.h"

namespace sod {

void TextureManager::Initialize() {
    BlankTexture = std::make_shared<Texture2D>(nullptr, 4, 4);
}

Texture2D* TextureManager::Load(const std::string& name) {
    static std::mutex mutex;
    static std::map<std::string, std::shared_ptr<Texture2D>> textures;
    const std::lock_guard lock(mutex);
    const auto [entry, firstRequest] = textures.try_emplace(name, BlankTexture);
    if (firstRequest && !name.empty()) {
        try {
            entry->second = Deref(ContentManager::Instance).Load<Texture2D>(name);
        } catch (const std::exception& failure) {
            Log::Warning("The texture {} cannot be loaded: {}", name, failure.what());
        }
    }
    return entry->second.get();
}

std::shared_ptr<Ref<Texture2D*>> TextureManager::Retrieve(const std::string& name) {
    return std::make_shared<Ref<Texture2D*>>(Ref<Texture2D*>{Load(name)});
}

} // namespace sod
