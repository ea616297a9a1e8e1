/*
 * Works out whether the interact control has a target where the cursor points, and words the
 * prompts for interacting and firing. Small tests each match one kind of target against an item:
 * CanInteract joins most of them into a yes or no, while InteractText asks them in a fixed order,
 * so that the first match names the action. The prompts all go through AddWorldPrompt, which also
 * decides what a ghost may still do. Everything is read afresh from the player, the tile target
 * and the active GUIInstance, and nothing is kept here between calls.
 */
#include "interface/input/touch/Interaction.h"

#include "base/utils/AnyOf.h"
#include "content/ids/ItemSets.h"
#include "content/ids/TileID.h"
#include "content/localization/Language.h"
#include "content/localization/LegacyTexts.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/items/ContentSamples.h"
#include "game/items/chests/SignPool.h"
#include "game/state/LocalUserGameState.h"
#include "game/world/tiles/Tile.h"
#include "game/world/tracks/MinecartTracks.h"
#include "game/world/wiring/WiresUI.h"
#include "interface/core/GUIInstance.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/hud/GUIQuickActionButton.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/pages/GUIHousingMenu.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/pages/GUIRubbleMaker.h"

namespace sod {
namespace {

int TargetTileType() {
    return Main::tile(Player::tileTargetX(), Player::tileTargetY()).type();
}

// A pickaxe digs at what anything else would interact with.
bool AtCreature(const Item& item) {
    return GUIQuickActionButton::GetMouseNPC() != nullptr && item.pick == 0;
}

bool AtSign(int signIndex, const Item& item) {
    // A negative index means that no sign is hovered, and a slot can also be empty. Both give null
    // here, which the next line tests before it reads the sign's position.
    const Sign* sign = signIndex >= 0 ? Main::sign[signIndex].get() : nullptr;
    return sign != nullptr && item.pick == 0 && item.type != Main::tile(sign->x, sign->y).type();
}

/// The bait on a rod, and the like, shows beside the cursor without anything to interact with there.
bool IsSupplyFor(const Item& item, int icon) {
    const Item& supply = ContentSamples::ItemsByType[icon];
    // The check for useAmmo above 0 is needed because an item without ammunition has 0 there, and
    // would otherwise match every icon whose own ammo is 0.
    return (item.fishingPole > 0 && supply.bait > 0) || (item.useAmmo > 0 && supply.ammo == item.useAmmo);
}

bool AtCursorIcon(const Player& player, const Item& item) {
    const int icon = player.cursorItemIconID;
    // The supply test looks at the item really in hand, not at the one passed in. MappedControls
    // also asks with an empty item, and the bait of a held rod must not count as a target then
    // either. The test for a positive icon has to come first, as the icon is used to look up a
    // sample item.
    const bool otherItem = icon > 0 && icon != item.type && !IsSupplyFor(player.HeldItem(), icon);
    // The icon itself gives way to the name of whoever stands there, too.
    return (otherItem || player.cursorChestItemIconID > 0) && item.pick == 0;
}

/// What takes the held item, though nothing beside the cursor says so.
bool AtStand() {
    return IsAnyOf(TargetTileType(),
                   {TileID::WeaponsRack, TileID::WeaponsRack2, TileID::ItemFrame, TileID::FoodPlatter});
}

bool AtTrackSwitch(const Item& item) {
    return item.hammer > 0 && Minecart::CanSwitchTrack(Player::tileTargetX(), Player::tileTargetY());
}

bool AtExtractinator(const Item& item) {
    // Mode 0 is accepted as well; only a negative mode means that the machine does not take the
    // item.
    return IsAnyOf(TargetTileType(), {TileID::Extractinator, TileID::ChlorophyteExtractinator}) &&
           ItemID::Sets::ExtractinatorMode[item.type] >= 0;
}

std::string RightClickText(const Item& item) {
    using namespace ItemID;
    if (!Main::SmartInteractShowingGenuine()) {
        if (IsAnyOf(item.type, {Shellphone, ShellphoneSpawn, ShellphoneOcean, ShellphoneHell})) {
            return Language::GetTextValue("Mobile.Transform");
        }
        if (IsAnyOf(item.type, {DontHurtCrittersBook, DontHurtNatureBook, DontHurtComboBook,
                                DontHurtCrittersBookInactive, DontHurtNatureBookInactive, DontHurtComboBookInactive})) {
            return Lang::mobile[MobileLangID::UseItem].Value();
        }
    }
    return Language::GetTextValue(MiscText::Use);
}

std::string InteractText(const Player& player, const Item& item) {
    // The order settles overlaps: a hammer held over a creature reads Talk, and only with no
    // creature or sign there does a track switch get its say. The last line gives a label in any
    // case, even where CanInteract would answer no.
    if (AtCreature(item)) {
        return Language::GetTextValue(MiscText::Talk);
    }
    if (AtSign(Main::lastSignHover(), item)) {
        return Language::GetTextValue(MiscText::Read);
    }
    if (AtTrackSwitch(item)) {
        return Language::GetTextValue(MiscText::Interact);
    }
    if (AtExtractinator(item)) {
        return Language::GetTextValue(MiscText::Use);
    }
    if (AtCursorIcon(player, item) || AtStand()) {
        return Language::GetTextValue(MiscText::Interact);
    }
    if (IsAnyOf(item.type, {ItemID::RubblemakerSmall, ItemID::RubblemakerMedium, ItemID::RubblemakerLarge})) {
        return Language::GetTextValue("ControllerMappings.Setup");
    }
    const bool wiringTool = IsAnyOf(item.type, {ItemID::WireKite, ItemID::MulticolorWrench});
    return Language::GetTextValue(wiringTool ? "Mobile.WiringOptions" : "ControllerMappings.Interact");
}

void AddHousingBanner() {
    const GUIInstance& gui = *GUIInstance::Active;
    // -1 stands for no resident under the cursor. A hovered resident wins over the type being
    // carried: with a hover of -1, a type of 22 gives the move-in label and a type of 0 the query
    // label.
    const bool overResident = gui.GUIHousingMenu->LastNPCHousingHover != -1;
    const std::string label = Language::GetTextValue(overResident               ? "Mobile.HousingKickout"
                                                     : Main::mouseNPCType() > 0 ? "Mobile.HousingMoveIn"
                                                                                : "Mobile.HousingQuery");
    AddWorldPrompt(gui.GUIControllerMappings->Fire, label);
    // The same label goes to the second button while a page has the focus, which is also when
    // ReadFire in MappedControls accepts HousingQuery as a way to fire.
    if (gui.GUIPageIcons->AnyPageSelected() && !gui.GUIPageIcons->excludeFocus && gui.GUIHousingMenu->HasFocus()) {
        AddWorldPrompt(gui.GUIControllerMappings->HousingQuery, label);
    }
}

} // namespace

void AddWorldPrompt(ControllerActionButton* action, const std::string& label, bool disabled) {
    const GUIControllerMappings& pad = *GUIInstance::Active->GUIControllerMappings;
    // Actions are compared by pointer. A ghost keeps jumping and zooming; any other prompt is
    // disabled for it, even if the caller passed false.
    const bool isForGhosts = std::ranges::count(std::array{pad.Jump, pad.ZoomIn, pad.ZoomOut}, action) > 0;
    GUIInstance::Active->GUIControlsBanner->AddAction(ActionSource::World, action, label, nullptr, nullptr,
                                                      disabled || (Main::LocalPlayer().ghost && !isForGhosts));
}

bool GUIVirtualInputController::CanInteract(Player& player, const Item& item) {
    // An extractinator does not count by itself, so a button shared with firing stays with the
    // item that is to be put into it.
    return !Main::gameMenu() && (player.IsRightClickItemActive() || WiresUI::Settings::DrawToolModeUI() ||
                                 GUIRubbleMaker::DrawRubbleModeUI() || Main::SmartInteractShowingGenuine() ||
                                 Main::mouseNPCType() >= 0 || AtCreature(item) || AtSign(Main::signHover(), item) ||
                                 AtTrackSwitch(item) || AtCursorIcon(player, item) || AtStand());
}

void AddInteractBanner(Player& player, const Item& item) {
    ControllerActionButton* interact = GUIInstance::Active->GUIControllerMappings->Interact;
    if (Main::gameMenu()) {
        return;
    }
    // For housing, the prompt is listed under Fire instead of Interact; ReadFire leaves out its
    // own banner then, so Fire is not given two labels.
    if (player.IsRightClickItemActive() && item.type != ItemID::None) {
        AddWorldPrompt(interact, RightClickText(item));
    } else if (Main::mouseNPCType() >= 0) {
        AddHousingBanner();
    } else {
        AddWorldPrompt(interact, InteractText(player, item));
    }
}

void AddFireBanner(const Item& item, bool disabled) {
    // Ammunition can carry damage without being a weapon, so an arrow with damage 5 is not
    // labelled Attack. Tile 0 is a real tile, while walls count from 1, hence the different
    // limits.
    const bool attacks = item.damage >= 1 && item.ammo == 0;
    const bool builds = item.createTile >= 0 || item.createWall >= 1;
    const char* text = AtExtractinator(item) ? MiscText::Use
                       : attacks             ? MiscText::Attack
                       : builds              ? MiscText::Build
                                             : MiscText::Use;
    AddWorldPrompt(GUIInstance::Active->GUIControllerMappings->Fire, Language::GetTextValue(text), disabled);
}

} // namespace sod
