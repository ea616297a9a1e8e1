#pragma once

#include <string_view>

#include "content/assets/TextureAtlasEntry.h"
#include "engine/graphics/Texture.h"

namespace sod {

/// One texture atlas: its index and its pages, which load when first drawn.
class TextureAtlasDB {
public:
    /// Reads the index of every atlas; must run before the first content is loaded.
    static void LoadTextureDBs();
    /// Finds the atlas and entry that hold a content path; both become null when none does.
    static bool LoadTexture(std::string_view path, TextureAtlasDB*& atlas, TextureAtlasEntry*& entry);
    /// Requests an unload at the next safe point.
    static void UnloadAssets();
    /// Whether a resolution switch or an unload is waiting.
    static bool PendingAssetUnload();
    static void ActionPendingUnloadAssets(bool fromLowMemory);

    /// The page's colour layer; loads all three layers if need be.
    engine::TexturePtr AltlasTexture(int page);
    /// The loaded alpha and palette layers, or null.
    engine::TexturePtr AltlasAlphaTexture(int page) const;
    engine::TexturePtr AltlasPalTexture(int page) const;
    /// Queues the page; the textures attached to its entries are refreshed when it arrives.
    void LoadTexturesAsync(int page);

    /// Per page.
    List<int> TextureWidth;
    List<int> TextureHeight;
    List<int> BatchTextureIndex;
};

} // namespace sod
