/*
 * The texture atlas calls, each of which goes through Pending. Loading reports failure, the three
 * texture getters return null whatever the index, and no unload is ever reported as outstanding.
 */
#include "content/assets/TextureAtlasDB.h"

namespace sod {

void TextureAtlasDB::LoadTextureDBs() {
    Pending();
}

bool TextureAtlasDB::LoadTexture(std::string_view, TextureAtlasDB*& atlas, TextureAtlasEntry*& entry) {
    Pending();
    // Both out parameters are cleared, so a caller that ignores the false result finds null
    // instead of a stale pointer.
    atlas = nullptr;
    entry = nullptr;
    return false;
}

void TextureAtlasDB::UnloadAssets() {
    Pending();
}

bool TextureAtlasDB::PendingAssetUnload() {
    Pending();
    return false;
}

void TextureAtlasDB::ActionPendingUnloadAssets(bool) {
    Pending();
}

engine::TexturePtr TextureAtlasDB::AltlasTexture(int) {
    Pending();
    return nullptr;
}

engine::TexturePtr TextureAtlasDB::AltlasAlphaTexture(int) const {
    Pending();
    return nullptr;
}

engine::TexturePtr TextureAtlasDB::AltlasPalTexture(int) const {
    Pending();
    return nullptr;
}

void TextureAtlasDB::LoadTexturesAsync(int) {
    Pending();
}

} // namespace sod
