/*
 * Shows the local player's active buffs as a grid with remaining times and a description of the
 * hovered one, and lets the player end a buff. Draw gathers the used buff slots in activeBuffs,
 * through which the grid callbacks turn an index into a slot. ItemOver just records the hovered
 * slot and the one to remove; Draw acts on them once the grid is done, so the buffs do not change
 * while they are drawn. UpdateBuffNavigation handles the controller before the list is rebuilt, so
 * it works with the list of the draw before.
 */
#include "interface/hud/GUIBuffs.h"

#include "content/assets/FontAssets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/BuffID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Drawing.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TypeProperties.h"
#include "game/state/WorldModes.h"
#include "game/texts/Lang.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/hud/HudContext.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/keyboard/KeyboardInput.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/Resources_Layouts.h"
#include "interface/overlays/MouseText.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/widgets/GUIItemGrid.h"

namespace sod {
namespace {

using Hud::Gui;

constexpr float kDoubleTapSeconds = 0.5f;
constexpr float kHoverFadeStep = 0.1f;
constexpr int kWeaponImbueRarity = -10;

float ItemScale(int) {
    return Buffs_Layout::Instance().ItemScale;
}

bool InterfaceTextVisible() {
    // 1 / 255 is the smallest step of an 8-bit alpha; anything less counts as invisible.
    return XNAUIInputLayer::UITextAlpha() >= 1.0f / 255;
}

bool CanBeEnded(int type) {
    return !Main::debuff[type] && type != BuffID::LeafCrystal && type != BuffID::SoulDrain;
}

bool ShowsTime(const Player& player, int slot) {
    const int type = player.buffType[slot];
    // Honey and Chilled count as endless while the player is still in the liquid, and show their
    // time again outside it.
    const bool endless = Main::buffNoTimeDisplay[type] || (type == BuffID::Honey && player.honeyWet) ||
                         (type == BuffID::Chilled && player.wet);
    return !endless && player.buffTime[slot] >= 3;
}

void ShowDescription(const Player& player, int type) {
    // Has to come first: it replaces the shared string to which the percentage is added. A
    // reduction of 0.25 is shown as 26%.
    GUIBuffs::ChangeBuffString(type);
    if (type == BuffID::ManaSickness) {
        Main::buffString += fmt::format("{}%", ToInt(player.manaSickReduction * 100) + 1);
    } else if (type == BuffID::MonsterBanner) {
        Main::bannerMouseOver = true;
    }

    MouseTextCache request;
    request.cursorText = Lang::GetBuffName(type);
    request.rare = Main::meleeBuff[type] ? kWeaponImbueRarity : 0;
    request.buffTooltip = Main::buffString;
    Main::MouseText(request);
}

} // namespace

ItemGrid_Layout& GUIBuffs::Grid() {
    Buffs_Layout& layout = Buffs_Layout::Instance();
    return Gui().GUIPageIcons->UseHorizontalInventory ? layout.HorizontalBuffsGrid : layout.BuffsGrid;
}

Texture2D* GUIBuffs::CellTexture() {
    return TextureAssets::Buff[1].Value();
}

std::string GUIBuffs::TimeText(int ticks) {
    // There are 60 ticks to a second. 6000 ticks are 100 seconds, which rounds to 2 minutes; 3599
    // seconds still read as 60 minutes, and hours begin at 3600.
    const int seconds = ticks / 60;
    if (seconds >= 3600) {
        return Language::GetTextValue("GameUI.HoursLeft", ToInt(Round(seconds / 3600.0)));
    }
    // What still lasts has some time left.
    return seconds >= 60 ? Language::GetTextValue("GameUI.MinutesLeft", ToInt(Round(seconds / 60.0)))
                         : Language::GetTextValue("GameUI.SecondsLeft", Max(seconds, 1));
}

// Uses the count from the last Draw, so it is out of date until the next one if buffs came or
// went.
Rectangle GUIBuffs::GetRegion() const {
    return GUIItemGrid::CalculateRegion(Grid(), ItemScale, numActiveBuffs, CellTexture());
}

void GUIBuffs::ChangeBuffString(int buffType) {
    Main::buffString = buffType == BuffID::WellFed && Main::expertMode()
                           ? Language::GetTextValue("BuffDescription.WellFed_Expert")
                           : Lang::GetBuffDescription(buffType);
}

void GUIBuffs::Draw() {
    if (Hud::SettingsVisible() || Gui().GUIPageIcons->AnyPageSelected()) {
        return;
    }
    Hud::LoadInventoryAnchor();
    const Player& player = Main::LocalPlayer();
    if (!player.ghost && !player.dead) {
        UpdateBuffNavigation();
    }
    if (lastdoubleClickTimer > 0) {
        lastdoubleClickTimer -= Hud::FrameSeconds();
    }

    // Used slots need not be adjacent. With buffs in slots 0, 3 and 5 the grid has three cells,
    // and index 1 stands for slot 3.
    activeBuffs.Clear();
    for (int slot = 0; slot < Player::maxBuffs; slot++) {
        if (player.buffType[slot] > 0) {
            activeBuffs.Add(slot);
        }
    }
    numActiveBuffs = activeBuffs.Count();

    buffOver = -1;
    buffToRemove = -1;
    GUIItemGrid::Draw(Grid(), ItemScale, std::bind_front(&GUIBuffs::ItemOver, this),
                      std::bind_front(&GUIBuffs::ItemDraw, this), numActiveBuffs, CellTexture());
    // Kept for the next draw, in which ItemOver accepts taps just for the buff that was already
    // hovered here.
    lastDrawBuffText = buffOver;
    if (buffOver >= 0) {
        // Looks the type up again by slot, so it must run before RemoveBuff can empty or refill
        // that slot.
        ShowDescription(player, player.buffType[buffOver]);
    }
    if (buffToRemove >= 0) {
        RemoveBuff(buffToRemove);
    }
}

void GUIBuffs::ItemOver(int index) {
    const int slot = activeBuffs[index];
    ItemSlot::UpdateTooltipContext(ItemSlot::GUIFakeTooltipContext::Buffs, index);
    // With faded text buffOver stays at -1, so no description appears and taps do not add up to a
    // removal.
    if (InterfaceTextVisible()) {
        if (!Hud::GamepadMode() && Main::mouseLeft()) {
            SelectRow();
            XNAUIInputLayer::Instance->ResetTimeWithoutCursor();
        }
        buffOver = slot;
    }

    bool secondTap = false;
    if (slot != lastDrawBuffText) {
        // Coming from another buff, or from none, drops a tap that was waiting; the press that
        // brings the pointer here does not count as a first tap.
        lastdoubleClickTimer = -1;
    } else if (!Hud::GamepadMode() && Hud::FreshPress()) {
        // The first press starts half a second, and a second one before the timer turns negative
        // removes the buff. -1 means that no tap is waiting.
        secondTap = lastdoubleClickTimer >= 0;
        lastdoubleClickTimer = secondTap ? -1 : kDoubleTapSeconds;
    }
    // The right button needs neither a second press nor an earlier hover.
    const bool rightClick = XNAUIInputLayer::Instance->GetUICursor() != nullptr && Hud::KeyboardEnabled() &&
                            KeyboardInput::GetKeyDown(KeyCode::Mouse1);
    if (secondTap || rightClick) {
        buffToRemove = slot;
    }
}

void GUIBuffs::ItemDraw(const ItemGrid_Layout&, int index, Vector2 position, float scale) const {
    const Player& player = Main::LocalPlayer();
    const Buffs_Layout& layout = Buffs_Layout::Instance();
    const int slot = activeBuffs[index];
    float& hover = Main::buffAlpha[slot];
    // Steps once a draw, so a full fade takes about ten draws. The value is kept by buff slot, not
    // by grid index, and so stays with the buff when the cells before it close up.
    hover = Clamp(hover + (slot == buffOver ? kHoverFadeStep : -kHoverFadeStep), 0.0f, 1.0f);

    Texture2D* icon = TextureAssets::Buff[player.buffType[slot]].Value();
    const float drawnScale = MathHelper::Lerp(layout.ItemScale, layout.SelectedScale, hover);
    // Moves the corner back by half the growth, so the icon grows about its centre: a cell of 32
    // going from scale 1 to 1.5 shifts by 8.
    if (scale < drawnScale) {
        position -= GUIItemGrid::CellSize(icon) * (drawnScale - scale) / 2;
    }
    Main::spriteBatch->Draw(icon, position, Color::Lerp(layout.NormalColour, layout.SelectedColour, hover), 0,
                            Vector2::Zero, drawnScale);
    if (ShowsTime(player, slot)) {
        Main::spriteBatch->DrawString(FontAssets::ItemStack.Value(), TimeText(player.buffTime[slot]),
                                      position + layout.TextOffset * drawnScale,
                                      Color::Lerp(layout.NormalTextColour, layout.SelectedTextColour, hover), 0,
                                      Vector2::Zero, drawnScale * layout.BaseTextScale, SpriteEffects::None, 0);
    }
}

void GUIBuffs::RemoveBuff(int slot) {
    Player& player = Main::LocalPlayer();
    const int type = player.buffType[slot];
    if (!CanBeEnded(type)) {
        return;
    }
    // Worked out before Dismount changes the mount, and needed again at the end: after a dismount
    // DelBuff is skipped and the buff is left to Dismount.
    const bool dismounts = player.mount.Active() && player.mount.CheckBuff(type);
    if (dismounts) {
        player.mount.Dismount(player);
    }
    // A pet or light pet that stayed on show would bring its buff straight back.
    for (const int petSlot : {0, 1}) {
        if (player.miscEquips[petSlot].buffType == type) {
            player.hideMisc[petSlot] = true;
        }
    }
    SoundEngine::PlaySound(SoundID::MenuTick);
    if (!dismounts) {
        player.DelBuff(slot);
    }
}

bool GUIBuffs::CanRemoveBuff() const {
    // The selection can lie past the end once buffs have run out. Without this check activeBuffs
    // would be read out of range.
    if (buffController.selectedItem >= numActiveBuffs) {
        return false;
    }
    const int type = Main::LocalPlayer().buffType[activeBuffs[buffController.selectedItem]];
    return type > 0 && CanBeEnded(type);
}

void GUIBuffs::RemoveBuff() {
    if (CanRemoveBuff()) {
        RemoveBuff(activeBuffs[buffController.selectedItem]);
    }
}

void GUIBuffs::UpdateBuffNavigation() {
    const GUIControllerMappings& mappings = *Gui().GUIControllerMappings;
    const auto offer = [](ControllerActionButton* action, int label, bool enabled) {
        // Prompts that cannot be used are still listed, with the last argument set to tell the
        // banner so.
        Gui().GUIControlsBanner->AddAction(ActionSource::World, action, Lang::mobile[label].Value(), nullptr, nullptr,
                                           !enabled);
    };
    const bool any = numActiveBuffs > 0;
    offer(mappings.BuffNext, MobileLangID::ControlsBuffNext, any);
    offer(mappings.BuffPrevious, MobileLangID::ControlsBuffPrevious, any);
    offer(mappings.BuffRemove, MobileLangID::ControlsBuffRemove, buffActive && CanRemoveBuff());

    // The selection is lost when no buffs are left or the text has faded, and this line does not
    // bring it back; SelectRow does.
    buffActive = buffActive && any && InterfaceTextVisible();
    if (!any) {
        return;
    }
    ControllerDevice* controller = Hud::ActiveController();
    if (mappings.BuffNext->GetButtonUp(controller)) {
        NextItem();
    } else if (mappings.BuffPrevious->GetButtonUp(controller)) {
        PreviousItem();
    }
    // Tested after the step above, so a removal in the same draw acts on the newly selected buff.
    if (buffActive && mappings.BuffRemove->GetButtonDown(controller)) {
        RemoveBuff();
    }
}

void GUIBuffs::SelectRow() {
    buffActive = true;
    buffController.Activate();
}

// Takes the step as a member pointer, so both directions share one rule: while the text is faded,
// a press selects the row without moving the selection. Either way the idle time starts again and
// the cursor goes to the selected buff.
void GUIBuffs::StepSelection(void (GUIControllerBuff::*step)()) {
    if (InterfaceTextVisible()) {
        (buffController.*step)();
    } else {
        SelectRow();
    }
    XNAUIInputLayer::Instance->ResetTimeWithoutCursor();
    Hud::PointCursorAt(buffController);
}

} // namespace sod
