// Textures by name, for the menus' icons.
#pragma once

#include "base/collections/Ref.h"

namespace sod {

class Texture2D;

namespace TextureManager {

/// Stands in for what cannot be loaded; null until `Initialize`.
inline std::shared_ptr<Texture2D> BlankTexture;

void Initialize();
/// Any thread. A name is tried only once.
Texture2D* Load(const std::string& name);
/// `Load`'s result in a holder that can be shared.
std::shared_ptr<Ref<Texture2D*>> Retrieve(const std::string& name);

} // namespace TextureManager
} // namespace sod
