#include "content/assets/TextureLoaders.h"
#include "base/core/SparseWarnings.h"

#include "content/assets/AssetRepository.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ArmorSets.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "framework/graphics/Texture2D.h"
#include "game/state/Backgrounds.h"

namespace sod {
namespace {

/// These backdrops are drawn at half their stored size.
constexpr int kDoubleSizeBackgrounds[] = {219, 220, 221, 235, 271, 272, 273, 281};

/// The texture, if this very call loaded it. Nothing is loaded where nothing is drawn.
Texture2D* LoadSlot(const Asset<Texture2D>& slot) {
    if (Main::Assets == nullptr || slot.State() != AssetState::NotLoaded || slot.IsEmpty()) {
        return nullptr;
    }
    return Main::Assets->Request<Texture2D>(slot.Name(), AssetRequestMode::ImmediateLoad).Value();
}

void BatchAlone(Texture2D& texture) {
    texture.SharedBatching = false;
    texture.RefreshBatchIndex();
}

void LoadTerrainSheet(const Asset<Texture2D>& slot, bool batchAlone) {
    if (Texture2D* texture = LoadSlot(slot)) {
        if (batchAlone) {
            BatchAlone(*texture);
        }
        texture->TextureOffsetScale = 0.5f;
    }
}

} // namespace

void Main::LoadGore(int id) {
    LoadSlot(TextureAssets::Gore[id]);
}

void Main::LoadNPC(int id) {
    LoadSlot(TextureAssets::Npc[id]);
}

void Main::LoadItem(int id) {
    LoadSlot(TextureAssets::Item[id]);
}

void Main::LoadWings(int id) {
    LoadSlot(TextureAssets::Wings[id]);
}

void Main::LoadArmorHead(int id) {
    LoadSlot(TextureAssets::ArmorHead[id]);
}

void Main::LoadArmorLegs(int id) {
    LoadSlot(TextureAssets::ArmorLeg[id]);
}

void Main::LoadAccBack(int id) {
    LoadSlot(TextureAssets::AccBack[id]);
}

void Main::LoadAccFront(int id) {
    LoadSlot(TextureAssets::AccFront[id]);
}

void Main::LoadAccShoes(int id) {
    LoadSlot(TextureAssets::AccShoes[id]);
}

void Main::LoadAccWaist(int id) {
    LoadSlot(TextureAssets::AccWaist[id]);
}

void Main::LoadAccShield(int id) {
    LoadSlot(TextureAssets::AccShield[id]);
}

void Main::LoadAccNeck(int id) {
    LoadSlot(TextureAssets::AccNeck[id]);
}

void Main::LoadAccFace(int id) {
    LoadSlot(TextureAssets::AccFace[id]);
}

void Main::LoadAccBalloon(int id) {
    LoadSlot(TextureAssets::AccBalloon[id]);
}

void Main::LoadAccBeard(int id) {
    LoadSlot(TextureAssets::AccBeard[id]);
}

void Main::LoadProjectile(int id) {
    Texture2D* texture = LoadSlot(TextureAssets::Projectile[id]);
    if (texture && id == ProjectileID::MechanicWrench) {
        BatchAlone(*texture);
    }
}

void Main::LoadWall(int id) {
    LoadTerrainSheet(TextureAssets::Wall[id], id == WallID::WhiteDynasty);
}

void Main::LoadTiles(int id) {
    LoadTerrainSheet(TextureAssets::Tile[id], id == TileID::Platforms);
}

void Main::LoadBackground(int id) {
    Texture2D* texture = id < 0 ? nullptr : LoadSlot(TextureAssets::Background[id]);
    if (!texture) {
        return;
    }
    texture->EmberTexture();
    const int divisor = std::ranges::count(kDoubleSizeBackgrounds, id) > 0 ? 2 : 1;
    backgroundWidth[id] = texture->Width / divisor;
    backgroundHeight[id] = texture->Height / divisor;
}

void Main::LoadUnderworld(int id) {
    LoadSlot(TextureAssets::Underworld[id]);
}

void Main::LoadItemFlames(int id) {
    const Asset<Texture2D>& slot = TextureAssets::ItemFlame[id];
    try {
        LoadSlot(slot);
    } catch (const std::exception& failure) {
        // The slot stays without a texture, and the item is drawn without a flame.
        static SparseWarnings missing;
        missing.Add(fmt::format("Item {} has no flame: {}", id, failure.what()));
    }
}

void Main::LoadHair(int id) {
    if (LoadSlot(TextureAssets::PlayerHair[id])) {
        LoadSlot(TextureAssets::PlayerHairAlt[id]);
    }
}

void Main::LoadArmorBody(int id) {
    if (ArmorIDs::Body::Sets::UsesNewFramingCode[id]) {
        LoadSlot(TextureAssets::ArmorBodyComposite[id]);
    } else if (TextureAssets::ArmorBody[id].State() == AssetState::NotLoaded) {
        LoadSlot(TextureAssets::FemaleBody[id]);
        LoadSlot(TextureAssets::ArmorBody[id]);
        LoadSlot(TextureAssets::ArmorArm[id]);
    }
}

void Main::LoadAccHandsOn(int id) {
    const bool composite = ArmorIDs::HandOn::Sets::UsesNewFramingCode[id];
    if (!composite || ArmorIDs::HandOn::Sets::UsesOldFramingTexturesForWalking[id]) {
        LoadSlot(TextureAssets::AccHandsOn[id]);
    }
    if (composite) {
        LoadSlot(TextureAssets::AccHandsOnComposite[id]);
    }
}

void Main::LoadAccHandsOff(int id) {
    const bool composite = ArmorIDs::HandOff::Sets::UsesNewFramingCode[id];
    LoadSlot(composite ? TextureAssets::AccHandsOffComposite[id] : TextureAssets::AccHandsOff[id]);
}

void Main::LoadFlameRing() {
    LoadSlot(TextureAssets::FlameRing);
}

} // namespace sod
