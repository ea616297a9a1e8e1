// Naming what lies under the pointer in the world.
#include "base/utils/AnyOf.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "framework/graphics/SpriteFont.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/audio/SoundEngine.h"
#include "game/chat/WordWrap.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Item.h"
#include "game/entities/ItemPool.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Fighters.h"
#include "game/items/ItemRarity.h"
#include "game/items/chests/OpenContainer.h"
#include "game/items/chests/SignPool.h"
#include "game/items/recipes/Recipe.h"
#include "game/npc/town/Speakers.h"
#include "game/state/Drawing.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/LookWindows.h"
#include "game/state/Pulses.h"
#include "game/state/TutorialLevel.h"
#include "game/state/requests/PlayerRequests.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/input/cursors/CursorManager.h"
#include "interface/layouts/Settings.h"
#include "interface/overlays/Cursors.h"
#include "interface/overlays/LayerBodies.h"
#include "interface/overlays/MouseText.h"
#include "interface/overlays/NPCDialogue.h"
#include "interface/overlays/TooltipStyle.h"
#include "interface/pages/GUINPCDialogue.h"
#include "interface/pages/GUIPageIcons.h"
#include "render/effects/DrawText.h"

namespace sod {
namespace {

// Queues a name as the pending cursor text and hides the item icon beside the cursor. Setting
// `mouseText` is what makes the searches below stop, so the first hit keeps the text.
void Show(const std::string& text, int rarity = 0, int difficulty = 0) {
    Main::LocalPlayer().cursorItemIconEnabled = false;
    Main::MouseText(text, rarity, ToByte(difficulty));
    Main::mouseText = true;
}

// A box of the given size whose bottom edge is centred on `bottom`. With bottom (100, 200) and 32
// by 48 it starts at (84, 152) and ends at (116, 200).
Rectangle StandingOn(Vector2 bottom, int width, int height) {
    return {ToInt(bottom.X - 0.5f * width), ToInt(bottom.Y - height), width, height};
}

// The lowest slot under the pointer wins, because `Show` sets `mouseText` and that ends the loop.
// If the flag is already set on entry, no slot is looked at.
void HoverOverItems(Rectangle pointer) {
    for (int slot = 0; slot < Main::maxItems && !Main::mouseText; slot++) {
        const Item& item = Main::item[slot];
        // An empty slot gets an empty box, so no hitbox is looked up for its type.
        const Rectangle frame = item.active ? Item::GetDrawHitbox(item.type) : Rectangle();
        if (!item.active || !pointer.Intersects(StandingOn(item.Bottom(), frame.Width, frame.Height))) {
            continue;
        }

        std::string text = item.stack > 1 ? fmt::format("{} ({})", item.AffixName(), item.stack) : item.AffixName();
        // The bound is tested before the index is used on `Main::player`; an index of `maxPlayers`
        // or above means there is no owner to name.
        if (item.playerIndexTheItemIsReservedFor < Main::maxPlayers && Main::showItemOwner) {
            text += " <" + Main::player[item.playerIndexTheItemIsReservedFor].name + ">";
        }
        // An expert item takes the expert colour whatever its own rarity is. The value goes
        // through the shared `Main::rare`, which `ShowHoverItemName` also reads.
        Main::rare() = item.expert ? ItemRarityColor::Expert : item.rare;
        Show(text, Main::rare());
    }
}

// Compares the pointer with a fixed box of 32 by 48 on each player's feet. The local player, the
// dead, the undrawn and those with a `stealth` of 0.5 or less give no name.
void HoverOverPlayers(Rectangle pointer) {
    for (int slot = 0; slot < Main::maxPlayers && !Main::mouseText; slot++) {
        const Player& other = Main::player[slot];
        if (other.active && slot != Main::myPlayer() && !other.dead && !other.ShouldNotDraw() && other.stealth > 0.5f &&
            pointer.Intersects(StandingOn(other.Bottom(), 32, 48))) {
            const std::string flag = other.hostile ? " " + Language::GetTextValue("Game.PvPFlag") : std::string();
            // Life is raised to 0 for display, so a negative value is not shown. The difficulty
            // goes along because `TextColor` looks at it before the rarity.
            Show(fmt::format("{}: {}/{}{}", other.name, Max(other.statLife, 0), other.statLifeMax2, flag), 0,
                 other.difficulty);
        }
    }
}

/// True once per press, and not when the same press already used a tile.
bool TakeInteractionPress(Player& player) {
    if (!Main::worldMouseRight() || !Main::worldMouseRightRelease()) {
        return false;
    }
    Main::npcChatRelease() = false;
    // A gamepad press sets the flag to false; with the mouse it keeps its value.
    player.releaseInventory &= !PlayerInput::UsingGamepad();
    // The flags above have changed even if a tile took the press and the answer is false.
    return !player.tileInteractionHappened;
}

void OfferKeyToElderSlime(Player& player, int slot) {
    player.cursorItemIconEnabled = true;
    player.cursorItemIconID = ItemID::GoldenKey;
    player.cursorItemIconText.clear();
    player.noThrow = 2;
    // The order matters: `TryFreeingElderSlime` spends a key, so it stands last and runs only once
    // every other condition holds. Without a key it returns false and the slime stays as it is.
    if (!player.dead && TakeInteractionPress(player) && player.talkNPC != slot && Main::TryFreeingElderSlime(slot)) {
        NPC::TransformElderSlime(slot);
        SoundEngine::PlaySound(SoundID::Unlock);
    }
}

// Puts away whatever else was open (shop, guide's crafting, old dialogue, icon page, chest) before
// the new partner is set, and asks for the first line of chat after that.
void StartTalking(Player& player, int slot) {
    GUIInstance& gui = *GUIInstance::Active;
    Main::CancelHairWindow();
    Main::SetNPCShopIndex(0);
    Main::InGuideCraftMenu() = false;
    player.dropItemCheck();
    gui.GUINPCDialogue->Close();
    gui.GUIPageIcons->Close(true);
    player.chest = ContainerID::None;

    player.SetTalkNPC(slot);
    gui.GUIControllerMappings->UpdateUIInteractionOverloads(GUIControllerMappings::InteractionOverloadState::NPC);
    Main::playerInventory() = false;
    // Runs after the chest, the guide's menu and the talk partner have changed, so the search
    // works on the new state.
    Recipe::FindRecipes();
    Main::npcChatText() = Main::npc[slot].GetChat();
    gui.GUIPageIcons->excludeFocus = false;
    if (TutorialLevel& tutorial = TutorialLevel::Instance();
        tutorial.Enabled && tutorial.GetGuideState() != GuideOverLoadState::None) {
        tutorial.OnGuideDialogueOpen();
    }
    SoundEngine::PlaySound(SoundID::Chat);
}

// The reach is counted in tiles of 16 units to each side of the player's centre. A range of 5
// tiles gives 80 units each way, an area 160 wide; it is enough that the creature's hitbox
// overlaps it.
bool IsWithinTalkingReach(const NPC& npc, const Player& player) {
    const Point reach(16 * Player::tileRangeX(), 16 * Player::tileRangeY());
    const Rectangle area(ToInt(player.position.X + player.width / 2 - reach.X),
                         ToInt(player.position.Y + player.height / 2 - reach.Y), 2 * reach.X, 2 * reach.Y);
    return SpeaksToPlayers(npc) && area.Intersects(npc.Hitbox());
}

// Target dummies and mimics that are not awake. `HoverOverNPCs` passes over them, so the pointer
// does not give a waiting mimic away.
bool IsDisguised(const NPC& npc) {
    constexpr int kBiomeMimicStyle = 87;
    const bool mimic =
        npc.aiStyle == kBiomeMimicStyle || IsAnyOf(npc.type, {NPCID::Mimic, NPCID::PresentMimic, NPCID::IceMimic});
    return npc.type == NPCID::TargetDummy || (mimic && MimicView{npc}.isAwake() == 0);
}

Rectangle HoverBox(const NPC& npc) {
    // Relies on the wyvern's parts having consecutive ids from head to tail. Lowering the centre
    // by 32 under a box 64 high puts the box evenly around the centre, where other creatures have
    // theirs on their feet.
    if (npc.type >= NPCID::WyvernHead && npc.type <= NPCID::WyvernTail) {
        return StandingOn(npc.Center() + Vector2(0, 32), 64, 64);
    }
    return StandingOn(npc.Bottom(), npc.frame.Width, npc.frame.Height);
}

void ShowName(const NPC& npc) {
    // A `realLife` of 0 or more is the slot of the creature that holds the life for this one. The
    // numbers come from there, while the name stays that of the part pointed at.
    const NPC& lifeOwner = npc.realLife >= 0 ? Main::npc[npc.realLife] : npc;
    // Life is left out for a maximum of 1 or less and for an owner that takes no damage.
    const bool mortal = lifeOwner.lifeMax > 1 && !lifeOwner.dontTakeDamage;
    Show(mortal ? fmt::format("{}: {}/{}", npc.GivenOrTypeName(), lifeOwner.life, lifeOwner.lifeMax)
                : npc.GivenOrTypeName());
}

void NameUnlessBusy(const NPC& npc) {
    if (!Main::mouseText && !Main::LocalPlayer().mouseInterface && !IsHousingPageOpen()) {
        ShowName(npc);
    }
}

// Ends at the first slot that is neither passed over nor handled with `continue`, so one call
// offers at most one resident to talk to. Disguised creatures, the old slime and critters let the
// search go on to higher slots.
void HoverOverNPCs(Rectangle pointer) {
    Player& player = Main::LocalPlayer();
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        NPC& npc = Main::npc[slot];
        if (!npc.active || (npc.shimmerTransparency != 0 && !npc.CanApplyHunterPotionEffects())) {
            continue;
        }

        Main::LoadNPC(npc.type);
        // Moves the creature by its `netOffset` for the rest of this pass, so that the hover and
        // reach tests use the same shifted place.
        const ScopedValue smoothed(npc.position, npc.position + npc.netOffset);
        const bool pointedAt = pointer.Intersects(HoverBox(npc));
        // Whoever was chosen may have gone since, and left the slot to another creature.
        const bool smartTarget =
            Main::SmartInteractShowingGenuine() && Main::SmartInteractNPC() == slot && SpeaksToPlayers(npc);
        if (!(pointedAt || smartTarget) || IsDisguised(npc)) {
            continue;
        }
        // Comes before the talking branch, so a press here spends a key and does not open a
        // dialogue.
        if (npc.type == NPCID::BoundTownSlimeOld) {
            OfferKeyToElderSlime(player, slot);
            continue;
        }
        if (npc.CountsAsACritter()) {
            // A penguin has nothing to say, but whoever stands behind it may.
            NameUnlessBusy(npc);
            continue;
        }

        // A smart target needs no reach test, and `SpeaksToPlayers` has been checked for it above;
        // for the others `IsWithinTalkingReach` checks both.
        if ((smartTarget || IsWithinTalkingReach(npc, player)) &&
            player.ownedProjectileCounts[ProjectileID::WireKite] < 1 && !IsHousingPageOpen() && !player.dead) {
            Main::HoveringOverAnNPC() = true;
            Main::currentNPCShowingChatBubble() = slot;
            if (TakeInteractionPress(player)) {
                StartTalking(player, slot);
            }
        }
        // A smart target may be chosen while the pointer is elsewhere; it can then be talked to,
        // but its name is not shown.
        if (pointedAt) {
            NameUnlessBusy(npc);
        }
        return;
    }
}

void DrawSignText(const std::string& text) {
    constexpr float kWidth = 330;
    constexpr int kMaxLines = 10;
    const float scale = TooltipStyle::Scale();
    const SpriteFont& font = TooltipStyle::Font();
    int lastLine = 0;
    // Wrapping measures unscaled text, so the width is divided by the scale: at 1.5 the 330 become
    // 220. `lastLine` is an index, hence the 1 added below: a value of 2 keeps three lines.
    List<std::string> lines = Utils::WordwrapString(text, font, ToInt(kWidth / scale), kMaxLines, lastLine);
    lines.Resize(Clamp(lastLine + 1, 1, kMaxLines));

    float width = 0;
    for (const std::string& line : lines) {
        // The lower bound is the width so far, which makes this a running maximum capped at
        // `kWidth`. Lines of 120, 90 and 400 give 120, 120 and 330.
        width = Clamp(font.MeasureString(line, scale).X, width, kWidth);
    }
    const float lineHeight = font.LineSpacing * scale;
    const Vector2 inset = TooltipStyle::Inset();
    // Sideways the panel, its insets and the set distance stay on the screen. Downwards 30 pixels
    // are reserved for each line: ten lines on a screen 720 high start at 420 or above.
    const Vector2 corner(Min(Main::worldMouseX() + 16.0f,
                             Main::screenWidth() - (width + 2 * inset.X + Settings::Instance->Tooltips.Distance.X)),
                         ToFloat(Min(Main::worldMouseY() + 16, Main::screenHeight() - 30 * lines.Count())));

    const float brightness = Main::mouseTextColor / 255.0f;
    TooltipStyle::DrawPanel(corner, {width, lines.Count() * lineHeight}, brightness);
    for (int line = 0; line < lines.Count(); line++) {
        Utils::DrawBorderStringFourWay(*Main::spriteBatch, font, lines[line], corner.X + inset.X,
                                       corner.Y + inset.Y + line * lineHeight, Color::White * brightness, Color::Black,
                                       {}, scale);
    }
}

} // namespace

void Main::DrawInterface_WorldMouse() {
    if (!CursorManager::Instance->ActivateMouseMode && !IsSettingsPageVisible()) {
        DrawWorldCursor(false);
    }
}

void Main::DrawInterface_WorldMouseOver() {
    if (!GUI::AimsAtWorld() || IsSettingsPageVisible()) {
        // Drops both the flag and the stored request, so a text asked for earlier is not drawn
        // once the pointer has left the world.
        Main::mouseText = false;
        Main::DiscardPendingMouseText();
        return;
    }

    // Until this method returns, `mouseX` and `mouseY` hold the world pointer, and the calls below
    // read those values.
    const ScopedValue x(Main::mouseX(), Main::worldMouseX());
    const ScopedValue y(Main::mouseY(), Main::worldMouseY());
    // The order matters: the instrument's note gives way to a request that is already stored, and
    // the last call draws what is pending and forgets it.
    DrawMouseOver();
    DrawInterface_InstrumentMouseText();
    DrawInterface_40_InteractItemIcon();
    Main::DrawPendingMouseText(true);
}

void Main::DrawMouseOver() {
    // Reversed gravity mirrors the height: on a screen 1080 high, 300 becomes 780. The result is
    // turned into a box of one unit in the world, which the searches intersect with.
    const Vector2 onScreen(Main::worldMouseX(),
                           IsGravityReversed() ? Main::screenHeight() - Main::mouseY() : Main::worldMouseY());
    const Vector2 inWorld = XNAEmberRunner::AdjustScreenPositionForWorld(onScreen);
    const Rectangle pointer(ToInt(inWorld.X), ToInt(inWorld.Y), 1, 1);

    // An item or another player in front of a resident gives its name, but must not keep anybody from talking. The
    // interface does, unless a gamepad's pointer merely rests there.
    const bool canTalk = !Main::mouseText || (Main::SmartInteractShowingGenuine() && Main::SmartInteractNPC() >= 0);
    // These two set `mouseText` themselves, so `canTalk` has to be worked out before them.
    HoverOverItems(pointer);
    HoverOverPlayers(pointer);
    // Reset on each call, so it stays true only if `HoverOverNPCs` finds a resident to talk to
    // this time.
    Main::HoveringOverAnNPC() = false;
    if (canTalk) {
        HoverOverNPCs(pointer);
    }

    // Signs come last and give way to any name found above. An index of -1 means no sign, and the
    // slot itself may be empty.
    if (!Main::mouseText && Main::signHover() != -1 && Main::sign[Main::signHover()] &&
        !Main::LocalPlayer().mouseInterface) {
        const std::string& text = Main::sign[Main::signHover()]->text;
        // A sign holding nothing but blanks draws no panel and leaves `mouseText` unset.
        if (text.find_first_not_of(" \t\r\n") != std::string::npos) {
            DrawSignText(text);
            Main::mouseText = true;
        }
    }
}

void Main::MouseOversClear() {
    Player& player = Main::LocalPlayer();
    player.cursorChestItemIconID = ItemID::None;
    player.cursorItemIconEnabled = false;
    player.cursorItemIconID = ItemID::None;
    player.cursorItemIconText.clear();
    player.cursorItemIconPush = 0;
    // Moves the current sign into `lastSignHover` and resets `signHover` to -1 in one step, so the
    // old index is kept for comparison.
    Main::lastSignHover() = std::exchange(Main::signHover(), -1);
}

} // namespace sod
