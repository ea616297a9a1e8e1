// What the interact button would act on, and its picture.
#include "content/assets/TextureAssets.h"
#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/items/chests/SignPool.h"
#include "game/npc/town/TownNPCProfiles.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/world/tileentities/TEItemFrame.h"
#include "game/world/tileentities/TEWeaponsRack.h"
#include "game/world/tiles/Tile.h"
#include "game/world/tracks/MinecartTracks.h"
#include "game/world/wiring/WiresUI.h"
#include "interface/hud/ButtonIcon.h"
#include "interface/hud/GUIQuickActionButton.h"
#include "interface/hud/HudContext.h"
#include "interface/input/touch/VirtualControllerInputState.h"
#include "interface/pages/GUIHousingMenu.h"

namespace sod::GUIQuickActionButton {
namespace {

/// Those who can be talked to without being townsfolk, with their entry of `_uncollecedHeads`.
constexpr int kNoHead = -1;
constexpr std::pair<int, int> kStrangers[] = {
    {NPCID::SleepingAngler, 0},       {NPCID::SkeletonMerchant, 2}, {NPCID::BoundMechanic, 3},
    {NPCID::BoundGoblin, 4},          {NPCID::BoundWizard, 5},      {NPCID::WebbedStylist, 6},
    {NPCID::BartenderUnconscious, 7}, {NPCID::GolferRescue, 8},     {NPCID::BoundTownSlimeOld, kNoHead},
};
constexpr int kOldManHead = 1;

const std::pair<int, int>* FindStranger(int type) {
    const auto* found = std::ranges::find(kStrangers, type, &std::pair<int, int>::first);
    return found != std::end(kStrangers) ? found : nullptr;
}

Texture2D* ItemPicture(int type) {
    return TextureAssets::Item[type].Value();
}

Texture2D* HeadPicture(int head) {
    return head >= 0 && head < TextureAssets::NpcHead.Count() ? TextureAssets::NpcHead[head].Value() : nullptr;
}

Texture2D* HeadOf(const NPC& npc) {
    if (const int head = NPC::TypeToDefaultHeadIndex(npc.type); head >= 0) {
        return HeadPicture(head);
    }
    if (npc.type == NPCID::OldMan) {
        return Icons._uncollecedHeads[kOldManHead];
    }
    const auto* stranger = FindStranger(npc.type);
    if (stranger == nullptr) {
        return nullptr;
    }
    return stranger->second == kNoHead ? ItemPicture(ItemID::GoldenKey) : Icons._uncollecedHeads[stranger->second];
}

Rectangle PictureOf(const NPC& npc) {
    const Vector2 size = npc.frame.Size();
    return TruncatedRectangle(npc.Bottom() - size * Vector2(0.5f, 1), size);
}

Point PlaceUnderCursor() {
    const Vector2 onScreen(Main::worldMouseX(), Main::worldMouseY());
    const Vector2 place = XNAEmberRunner::RenderingUI() ? XNAEmberRunner::AdjustScreenPositionForWorld(onScreen)
                                                        : onScreen + Main::screenPosition();
    return place.ToPoint();
}

/// The item that the display there holds, or else the display's own.
template <class Entity>
int ShownOn(Point target, int cellsWide, int displayItem) {
    const Tile tile = Main::tile(target.X, target.Y);
    const auto cellsIn = [](int texels) { return (texels + kFramePitch - 1) / kFramePitch; };
    const int id =
        Entity::Find(target.X - cellsIn(tile.frameX() % (cellsWide * kFramePitch)), target.Y - cellsIn(tile.frameY()));
    const auto found = TileEntity::ByID.find(id);
    const auto* entity = found != TileEntity::ByID.end() ? dynamic_cast<const Entity*>(found->second.get()) : nullptr;
    return entity != nullptr && entity->item.type > 0 ? entity->item.type : displayItem;
}

/// The picture of a rack or frame that the player aims at, or null.
Texture2D* TargetedDisplay(bool showContents) {
    const Point target(Player::tileTargetX(), Player::tileTargetY());
    switch (Main::tile(target.X, target.Y).type()) {
    case TileID::WeaponsRack:
        return ItemPicture(ItemID::WeaponRack);
    case TileID::WeaponsRack2:
        return ItemPicture(showContents ? ShownOn<TEWeaponsRack>(target, 3, ItemID::WeaponRack) : ItemID::WeaponRack);
    case TileID::ItemFrame:
        return ItemPicture(showContents ? ShownOn<TEItemFrame>(target, 2, ItemID::ItemFrame) : ItemID::ItemFrame);
    }
    return nullptr;
}

int ItemOfSign(Tile tile) {
    switch (tile.type()) {
    case TileID::Signs:
        return ItemID::Sign;
    case TileID::Tombstones: {
        const int style = tile.frameX() / (2 * kFramePitch);
        if (style >= 1 && style <= 5) {
            return ItemID::GraveMarker + style - 1;
        }
        return style >= 6 && style <= 10 ? ItemID::RichGravestone1 + style - 6 : ItemID::Tombstone;
    }
    case TileID::ItemFrame:
        return ItemID::ItemFrame;
    case TileID::AnnouncementBox:
        return ItemID::AnnouncementBox;
    case TileID::TatteredWoodSign:
        return ItemID::TatteredWoodSign;
    }
    return ItemID::None;
}

/// What the cursor points at. Nothing when no rule applies; null when one does and has no picture.
std::optional<Texture2D*> PointedAt(Player& player, const Item& item, Texture2D* chosen) {
    if (player.IsRightClickItemActive()) {
        Texture2D* display = TargetedDisplay(true);
        return display != nullptr ? display : chosen == nullptr && item.type > 0 ? ItemPicture(item.type) : nullptr;
    }
    if (Main::mouseNPCType() >= 0) {
        return HousingHead();
    }

    const bool digs = item.pick != 0;
    if (const NPC* npc = digs ? nullptr : GetMouseNPC()) {
        return HeadOf(*npc);
    }
    if (const int hovered = Main::signHover(); hovered >= 0 && Main::sign[hovered] && !digs) {
        return ItemPicture(ItemOfSign(Main::tile(Main::sign[hovered]->x, Main::sign[hovered]->y)));
    }
    if (item.hammer > 0 && Minecart::CanSwitchTrack(Player::tileTargetX(), Player::tileTargetY())) {
        return ItemPicture(item.type);
    }

    const bool otherIcon = player.cursorItemIconID >= 1 && player.cursorItemIconID != item.type;
    if (!digs && (otherIcon || player.cursorChestItemIconID >= 1)) {
        const int type = player.cursorItemIconID >= 1 ? player.cursorItemIconID : player.cursorChestItemIconID;
        if (type >= TextureAssets::Item.Count()) {
            Log::Error("Invalid icon type {}", type);
            return nullptr;
        }
        return ItemPicture(type);
    }
    if (Texture2D* display = TargetedDisplay(false)) {
        return display;
    }
    return std::nullopt;
}

} // namespace

Texture2D* HousingHead() {
    if (const int banner = Hud::Gui().GUIHousingMenu->NPCHousingHover; banner >= 0) {
        return HeadPicture(banner);
    }
    const int index = Main::mouseNPCIndex();
    return HeadPicture(index >= 0 && index < Main::maxNPCs ? TownNPCProfiles::GetHeadIndexSafe(Main::npc[index])
                                                           : NPC::TypeToDefaultHeadIndex(Main::mouseNPCType()));
}

bool CanInteract(Player& player, const Item& item, Texture2D*& icon, Rectangle& srcRect, bool& useFrame) {
    srcRect = {};
    useFrame = false;
    bool usable = !Main::gameMenu();
    if (usable) {
        if (const std::optional<Texture2D*> pointed = PointedAt(player, item, icon)) {
            icon = *pointed != nullptr ? *pointed : icon;
        } else if (item.type > 0) {
            const ButtonIcon held =
                WiresUI::Settings::DrawToolModeUI() ? ButtonIcon::OfWiringTool() : ButtonIcon::OfItem(item.type);
            icon = held.texture;
            srcRect = held.frame;
            useFrame = icon != nullptr;
            usable = VirtualControllerInputState::GetItemCategory(item.type) !=
                         VirtualControllerInputState::Category::NonFireItems ||
                     (player.cursorItemIconEnabled && player.cursorItemIconID == item.type);
        }
    }

    if (icon == nullptr) {
        icon = Icons._interact;
        return false;
    }
    return usable;
}

NPC* GetMouseNPC() {
    const Point cursor = PlaceUnderCursor();
    const Vector2 reachSize(Player::tileRangeX() * 32, Player::tileRangeY() * 32);
    const Rectangle reach = TruncatedRectangle(Main::LocalPlayer().Center() - reachSize / 2, reachSize);

    for (int i = 0; i < Main::maxNPCs; i++) {
        NPC& npc = Main::npc[i];
        if (!npc.active || (!npc.townNPC && FindStranger(npc.type) == nullptr)) {
            continue;
        }
        const bool pointedAt =
            PictureOf(npc).Contains(cursor) || (Main::SmartInteractShowingGenuine() && Main::SmartInteractNPC() == i);
        if (pointedAt && npc.Hitbox().Intersects(reach)) {
            return &npc;
        }
    }
    return nullptr;
}

} // namespace sod::GUIQuickActionButton
