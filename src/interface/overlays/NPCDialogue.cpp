/*
 * Draws the dialogue panel and the chat bubble beside a resident, and carries out two small
 * actions of a conversation: setting the shop's index and spending a golden key. When the panel is
 * closed, its draw step takes the controller's focus off it. The bubble switches the shared sprite
 * batch to the world's zoom and hands it back set up for the interface.
 */
#include "interface/overlays/NPCDialogue.h"

#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "framework/graphics/RenderStates.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteEffects.h"
#include "framework/graphics/SpriteViewMatrix.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/entities/Chest.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/TownActivity.h"
#include "game/items/recipes/Recipe.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/View.h"
#include "interface/core/GUIInstance.h"
#include "interface/navigation/GUIControllerNavigationController.h"
#include "interface/overlays/LayerBodies.h"
#include "interface/pages/GUINPCDialogue.h"

namespace sod {
namespace {

void DrawDialogueOrDropFocus() {
    GUIInstance& gui = *GUIInstance::Active;
    if (GUINPCDialogue::IsOpen()) {
        gui.GUINPCDialogue->Draw();
        return;
    }
    // A reference to the controller's own pointer, so the assignment below really clears the
    // focus. It is left alone if it rests on something other than the panel.
    GUIControllerItem*& focus = gui.GUIControllerNavigationController->CurrentNavigationItem;
    if (focus == gui.GUINPCDialogue->Navigator()) {
        focus = nullptr;
    }
}

} // namespace

void Main::GUIChatDraw() {
    DrawGuarded(DrawDialogueOrDropFocus);
}

void Main::DrawNPCChatBubble(int npcIndex) {
    constexpr int kSideGap = 8;
    constexpr int kStretchedCatHeight = 18;
    const NPC& npc = Main::npc[npcIndex];
    const int width = Utils::Width(TextureAssets::Chat);
    const int height = Utils::Height(TextureAssets::Chat);

    Vector2 corner =
        XNAEmberRunner::AdjustWorldPositionForUI({npc.position.X + ToFloat(npc.width / 2), npc.position.Y});
    corner.Y -= ToFloat(height);
    if (npc.type == NPCID::TownCat && ActivityOf(npc) == TownActivity::Sitting) {
        corner.Y -= kStretchedCatHeight;
    }
    const bool facesLeft = npc.spriteDirection == -1;
    // Puts the bubble on the side the creature faces. For a creature 18 wide and a bubble 32 wide,
    // the left edge is 33 left of the centre when facing left and 1 right of it when facing right.
    corner.X -= ToFloat(width / 2 + (facesLeft ? npc.width / 2 + kSideGap : -(npc.width / 2) - kSideGap));

    SpriteEffects flip = facesLeft ? SpriteEffects::FlipHorizontally : SpriteEffects::None;
    if (IsGravityReversed()) {
        flip = static_cast<SpriteEffects>(static_cast<int>(flip) | static_cast<int>(SpriteEffects::FlipVertically));
        // Mirrors the place as well as the picture. The height is subtracted because `corner` is
        // the top edge: 200 with a height of 28 on a screen of 720 gives 492.
        corner.Y = ToFloat(Main::screenHeight()) - corner.Y - ToFloat(height);
    }

    const int glow = Main::mouseTextColor;
    SpriteBatch& batch = *Main::spriteBatch;
    // The batch must already be open here. It is reopened with point sampling and the zoom matrix
    // for this one picture, then with the interface's scale for whatever is drawn next.
    batch.End();
    batch.Begin(SpriteSortMode::Deferred, nullptr, SamplerState::PointClamp, nullptr, nullptr, nullptr,
                Main::GameViewMatrix.ZoomMatrix());
    batch.Draw(TextureAssets::Chat.Value(), corner, std::nullopt, Color(glow, glow, glow, glow), 0, Vector2::Zero, 1,
               flip);
    batch.End();
    batch.Begin(SpriteSortMode::Deferred, nullptr, nullptr, nullptr, nullptr, nullptr, Main::UIScaleMatrix);
}

void Main::SetNPCShopIndex(int index) {
    Main::npcShop() = index;
}

bool Main::TryFreeingElderSlime(int /*npcIndex*/) {
    Player& player = Main::LocalPlayer();
    bool inVoidBag = false;
    const int slot = player.FindItemInInventoryOrOpenVoidBag(ItemID::GoldenKey, inVoidBag);
    if (slot < 0) {
        return false;
    }

    // The slot number counts within the bag or the inventory, so the flag must decide which of
    // them it indexes.
    Item& key = inVoidBag ? player.bank4.item[slot] : player.inventory[slot];
    if (--key.stack <= 0) {
        key.TurnToAir();
    }
    // The key's stack has changed, so the recipes are searched again.
    Recipe::FindRecipes();
    return true;
}

} // namespace sod
