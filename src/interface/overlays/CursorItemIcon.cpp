// What hangs on the cursor: the icon of the item in use, a carried item, or a townsperson looking for a room.
#include "interface/overlays/CursorItemIcon.h"

#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ItemID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteEffects.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/audio/SoundEngine.h"
#include "game/chat/ChatHelper.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/npc/town/Housing.h"
#include "game/npc/town/TownNPCProfiles.h"
#include "game/state/Drawing.h"
#include "game/state/FlexibleTileWand.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/View.h"
#include "game/state/requests/PlayerRequests.h"
#include "game/texts/Lang.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/overlays/LayerBodies.h"
#include "interface/overlays/MouseText.h"

namespace sod {
namespace {

/// What a tool is about to use up, and where its picture goes beside the tool's.
struct Supply {
    // Not owned. Null means that no second picture is drawn.
    const Item* item = nullptr;
    Vector2 offset{28, 28};
};

// Paint tools are told apart by type before the tile wands are asked. Brushes put the paint at 22
// pixels, nearer than the default 28 that rollers and wands use.
Supply TryGetAmmo(Player& player, const Item& tool) {
    if (tool.type == ItemID::Paintbrush || tool.type == ItemID::SpectrePaintbrush) {
        return {player.FindPaintOrCoating(), {22, 22}};
    }
    if (tool.type == ItemID::PaintRoller || tool.type == ItemID::SpectrePaintRoller) {
        return {player.FindPaintOrCoating()};
    }

    // `TryGetPlacementOption` fills both of these. Only the material matters here, and it is read
    // only after the call succeeds.
    FlexibleTileWand::PlacementOption option;
    Item* material = nullptr;
    return tool.GetFlexibleTileWand() != nullptr && FlexibleTileWand::TryGetPlacementOption(player, option, material)
               ? Supply{material}
               : Supply{};
}

// Places the picture's top left corner 10 pixels right of and below the pointer, plus the offset,
// so an offset of 28 ends up 38 away. The scale comes on top of the cursor's own pulse.
void DrawIcon(int type, Vector2 offset, Color color, float scale, bool mirrored) {
    // Comes before the texture is asked for, so that the item's picture is loaded by then.
    Main::LoadItem(type);
    Main::spriteBatch->Draw(TextureAssets::Item[type].Value(), Main::MouseScreen() + Vector2(10, 10) + offset,
                            Item::GetDrawHitbox(type), color, 0, {}, Main::cursorScale() * scale,
                            mirrored ? SpriteEffects::FlipHorizontally : SpriteEffects::None);
}

// An icon set on the player wins over the held item. After that, a held torch or campfire is
// swapped for its biome variant when the player uses those. The result can therefore differ from
// the held type, and the caller then leaves out the supply.
int PicturedType(const Player& player) {
    const int held = player.HeldItem().type;
    if (player.cursorItemIconID != ItemID::None) {
        return player.cursorItemIconID;
    }
    if (player.UsingBiomeTorches() && held == ItemID::Campfire) {
        return player.BiomeCampfireHoldStyle(held);
    }
    return player.UsingBiomeTorches() && held == ItemID::Torch ? player.BiomeTorchHoldStyle(held) : held;
}

// Carrying an item ends any room assignment and drops the item icon, so just one thing hangs on
// the cursor.
void DrawCarriedItem() {
    Player& player = Main::LocalPlayer();
    Main::mouseNPCIndex() = -1;
    Main::mouseNPCType() = -1;
    player.cursorItemIconEnabled = false;
    player.cursorItemIconID = ItemID::None;
    Main::mouseText = true;

    // A finger would hide the item, so it hangs towards the middle of the screen.
    const int besideFinger = Main::mouseX() < Max(Main::screenWidth() / 2, 445) ? 40 : -80;
    // No shift while the keyboard mappings are enabled. Otherwise, on a screen 1920 wide, a
    // pointer at 500 gets 40 and one at 1200 gets -80; a screen 800 wide changes sides at 445
    // instead of 400.
    const int offset = GUIInstance::Active->GUIKeyboardMappings->KeyboardEnabled() ? 0 : besideFinger;
    // Slots are drawn at the inventory's scale, so it is swapped for the cursor's until the end of
    // this method.
    const ScopedValue scale(Main::inventoryScale(), Main::cursorScale());
    ItemSlot::Draw(*Main::spriteBatch, Main::mouseItem(), ItemSlot::Context::MouseItem,
                   Main::MouseScreen() + Vector2(offset, 0));
}

// A type of -1 ends the mode, because `DrawInterface_38_MouseCarriedObject` shows the head only
// from 0 up. Type 0 is the state that merely asks whether a room is suitable.
void StopAssigningRooms() {
    Main::mouseNPCIndex() = -1;
    Main::mouseNPCType() = -1;
}

// With type 0 it only tests the room under the pointer and reports a suitable one. Otherwise it
// moves the chosen creature there, provided the same test passes for its slot.
void ClickOnRoom() {
    const Vector2 pointer(Main::worldMouseX(), Main::worldMouseY());
    Vector2 spot = XNAEmberRunner::RenderingUI() ? XNAEmberRunner::AdjustScreenPositionForWorld(pointer)
                                                 : pointer + Main::screenPosition();
    const bool onlyAsking = Main::mouseNPCType() == 0;
    if (onlyAsking && IsGravityReversed()) {
        spot.Y = Main::screenPosition().Y + Main::screenHeight() - Main::mouseY();
    }

    const Point tile = spot.ToTileCoordinates();
    // A copy, because `StopAssigningRooms` resets the index before `moveRoom` needs it.
    const int slot = Main::mouseNPCIndex();
    if (onlyAsking) {
        // The slot -1 stands for no particular creature. When the test fails, nothing is printed
        // here.
        if (WorldGen::MoveTownNPC(tile.X, tile.Y, -1)) {
            Main::NewText(Language::GetTextValue(InterfaceText::SuitableHousing), 255, 240, 20);
        }
    } else if (slot >= 0 && WorldGen::MoveTownNPC(tile.X, tile.Y, slot)) {
        // With a controller active the mode stays on after a move, and the creature remains
        // chosen.
        if (!GUIInstance::Active->GUIVirtualInputController->ControllerActive) {
            StopAssigningRooms();
        }
        WorldGen::moveRoom(tile.X, tile.Y, slot);
        SoundEngine::PlaySound(SoundID::MenuTick);
    }
}

void DrawHomeSeeker() {
    if (const int slot = Main::mouseNPCIndex();
        slot >= 0 && (!Main::npc[slot].active || Main::npc[slot].type != Main::mouseNPCType())) {
        // The creature has gone, or its slot now holds another type. The mode falls back to asking
        // about rooms instead of moving whoever took the slot.
        Main::mouseNPCIndex() = -1;
        Main::mouseNPCType() = 0;
    }

    const int head = Main::mouseNPCIndex() < 0 ? NPC::TypeToDefaultHeadIndex(Main::mouseNPCType())
                                               : TownNPCProfiles::GetHeadIndexSafe(Main::npc[Main::mouseNPCIndex()]);
    // A negative head index shows entry 0 rather than reading before the start of the table.
    const auto& image = TextureAssets::NpcHead[Max(head, 0)];
    const float scale = Main::cursorScale();
    Main::spriteBatch->Draw(image.Value(), Vector2(Main::worldMouseX(), Main::worldMouseY()) + Vector2(26, 26) * scale,
                            Color::White, 0, Utils::Size(image) * 0.5f, scale);
    // The head is drawn by now; only the clicks are left out.
    if (PlayerInput::IgnoreMouseInterface()) {
        return;
    }

    // Marks the mouse as taken by the interface, which also keeps
    // `DrawInterface_40_InteractItemIcon` from drawing its icon.
    Main::LocalPlayer().mouseInterface = true;
    Main::mouseText = false;
    if (Main::mouseRight() && Main::mouseRightRelease()) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        StopAssigningRooms();
    }
    // If a right click has just ended the mode, type and index are both -1 and `ClickOnRoom` does
    // nothing.
    if (Main::worldMouseLeft() && Main::worldMouseLeftRelease()) {
        ClickOnRoom();
    }
}

} // namespace

// Remembers the pointer and the item, and restarts the countdown at 10.
void Main::ItemIconCacheUpdate(int selectedItemID) {
    Main::_itemIconCacheScreenPosition() = Main::MouseScreen();
    Main::_itemIconCacheSelectedItemID() = selectedItemID;
    Main::_itemIconCacheTime() = 10;
}

void Main::ItemIconCacheVerification() {
    int& time = Main::_itemIconCacheTime();
    const float distance = Vector2::Distance(Main::_itemIconCacheScreenPosition(), Main::MouseScreen());
    // The distance is measured from the remembered spot, not from the last call. A pointer exactly
    // on it costs nothing, one resting 3 pixels off loses 1 per call and runs out after 10, and
    // more than 4 ends the icon at once.
    if (distance > 4 || Main::_itemIconCacheSelectedItemID() != Main::LocalPlayer().HeldItem().type) {
        time = 0;
    } else if (distance != 0 && time > 0) {
        time--;
    }
}

void Main::DrawInterface_40_InteractItemIcon() {
    Player& player = Main::LocalPlayer();
    if (IsHousingPageOpen() || Main::HoveringOverAnNPC() || player.mouseInterface || !Main::mouseItem().IsAir()) {
        return;
    }

    const Item& held = player.HeldItem();
    const bool requested =
        player.cursorItemIconEnabled && (held.type > ItemID::None || player.cursorItemIconID != ItemID::None);
    // Has to run before the time is read below, or an outdated icon would last one more frame.
    ItemIconCacheVerification();
    if (!requested && Main::_itemIconCacheTime() < 1) {
        return;
    }

    const int type = PicturedType(player);
    // Without a request, the remembered item decides the colour while its time lasts.
    const int iconID = requested ? player.cursorItemIconID : Main::_itemIconCacheSelectedItemID();
    // The familiar shirt takes the player's shirt colour, other set icons stay white, and the held
    // item uses its own transparency.
    Color color = iconID == ItemID::FamiliarShirt ? player.shirtColor
                  : iconID != ItemID::None        ? Color::White
                                                  : held.GetAlpha(Color::White);
    ItemSlot::GetItemLight(color, type);
    if (type > ItemID::None) {
        DrawIcon(type, Vector2::One * ToFloat(player.cursorItemIconPush), color, 1, player.cursorItemIconReversed);
        // The supply belongs to the tool, so it appears only when the picture is the held item
        // itself.
        if (const Supply supply = type == held.type ? TryGetAmmo(player, held) : Supply{}; supply.item != nullptr) {
            DrawIcon(supply.item->type, supply.offset, supply.item->GetAlpha(Color::White), 0.8f,
                     player.cursorItemIconReversed);
        }
    }

    if (!player.cursorItemIconText.empty()) {
        Main::MouseText(player.cursorItemIconText);
    }
    // An item with a colour of its own gets a second, tinted pass over the first.
    if (iconID == ItemID::None && held.color != Color::Transparent) {
        DrawIcon(held.type, {}, held.GetColor(Color::White), 1, false);
    }
}

void Main::DrawInterface_38_MouseCarriedObject() {
    if (IsSettingsPageVisible()) {
        return;
    }

    // A carried item takes precedence over a creature looking for a room. With the keyboard
    // mappings enabled, the latter also needs a cursor in the world.
    if (!Main::mouseItem().IsAir()) {
        DrawCarriedItem();
    } else if (Main::mouseNPCType() >= 0 && (!GUIInstance::Active->GUIKeyboardMappings->KeyboardEnabled() ||
                                             XNAUIInputLayer::Instance->GetWorldCursor() != nullptr)) {
        DrawHomeSeeker();
    }
}

} // namespace sod
