#include "render/npc/EntryIcons.h"

#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureManager.h"
#include "engine/graphics/Graphics.h"
#include "framework/graphics/BatchingHost.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/bestiary/EntryIcons.h"
#include "game/npc/town/TownNPCProfiles.h"
#include "render/npc/DrawNPCs.h"

namespace sod {
namespace {

/// The bestiary shows so many kinds of creatures at once that a frame would wait long for their images.
bool IsReady(Texture2D* image) {
    const engine::TexturePtr page = image != nullptr ? image->EmberTexture() : nullptr;
    return page == nullptr || engine::Graphics::ReadyLater(page);
}

} // namespace

void DrawEntryIcon(UnlockableNPCEntryIcon& icon, SpriteBatch& spriteBatch, const EntryIconDrawSettings& settings) {
    icon.UpdatePosition(settings);
    NPC& npc = icon.Specimen();
    if (Texture2D* const picture = icon.CustomTexture().empty() ? nullptr : TextureManager::Load(icon.CustomTexture());
        picture != nullptr && picture != TextureManager::BlankTexture.get()) {
        if (IsReady(picture)) {
            spriteBatch.Draw(picture, npc.Center(), Color::White, 0, Utils::Size(*picture) / 2, npc.scale);
        }
        return;
    }
    if (const ITownNPCProfile* profile = npc.townNPC ? TownNPCProfiles::GetProfile(npc.type) : nullptr) {
        TextureAssets::Npc[npc.type] = profile->GetTextureNPCShouldUse(npc);
    }
    if (IsReady(TextureAssets::Npc[npc.type].Value())) {
        const ScopedValue partsFollow(BatchingHost::ArePartsLate, true);
        Main::DrawNPCDirect(spriteBatch, npc, npc.behindTiles, Vector2::Zero);
    }
}

} // namespace sod
