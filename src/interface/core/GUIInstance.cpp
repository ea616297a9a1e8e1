/*
 * Sets up one user's interface, withdraws it on destruction, and closes what lies over its pages.
 * Parts are reached through GUIPart, so closing one that was never used creates it first.
 * CloseDialoguesAndPopups includes ClosePopups, while CloseNonPageDialogues is a separate,
 * narrower set that shares only the clothes and hair windows with it. The style queries of
 * LayoutDefinition read the active user's page icons and need an active instance.
 */
#include "interface/core/GUIInstance.h"

#include "game/state/LookWindows.h"
#include "interface/core/LayoutDefinition.h"
#include "interface/hud/GUIAccessoryInfoToggles.h"
#include "interface/hud/GUIEmotesWindow.h"
#include "interface/hud/GUIZoom.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/navigation/GUIControllerNavigationController.h"
#include "interface/pages/GUIBuilderAccToggles.h"
#include "interface/pages/GUIChestSplitStack.h"
#include "interface/pages/GUICraftGuidePopup.h"
#include "interface/pages/GUICrafting.h"
#include "interface/pages/GUIEquipmentLoadout.h"
#include "interface/pages/GUIInventorySplitStack.h"
#include "interface/pages/GUIItemDuplication.h"
#include "interface/pages/GUINPCDialogue.h"
#include "interface/pages/GUIPVPIcons.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/pages/GUIReforgePopup.h"
#include "interface/pages/GUIResearch.h"
#include "interface/pages/GUIRubbleMaker.h"
#include "interface/pages/GUIWiresUI.h"

namespace sod {

GUIInstance::GUIInstance() {
    // The parts that must exist before anyone asks for them, such as those that register an input layer.
    Active = this;
    // Active is already set here, so the constructors of these parts can reach their owner through
    // it.
    GUIControllerNavigationController.get();
    GUIVirtualInputController.get();
    GUIZoom.get();
}

GUIInstance::~GUIInstance() {
    // Another instance may have become Active since. This body runs before the parts are
    // destroyed, so their destructors no longer find this instance through Active.
    if (Active == this) {
        Active = nullptr;
    }
}

void GUIInstance::ClosePopups() {
    GUIInventorySplitStack->Close();
    GUIChestSplitStack->Close();
    GUIBuilderAccToggles->Close();
    GUIPVPIcons->TeamGridActive = false;
    GUIPVPIcons->ShowTeamGrid = false;
    GUIAccessoryInfoToggles->CloseExpandedFilter();
    GUIEquipmentLoadout->CloseExpandedFilter();
    GUICrafting->Filter.CloseExpandedFilter();
    GUIItemDuplication->Filter.CloseExpandedFilter();
}

void GUIInstance::CloseDialoguesAndPopups() {
    ClosePopups();
    GUIWiresUI->Close();
    GUIRubbleMaker->Close();
    GUIResearch->Close();
    GUIReforgePopup->ClosePopup();
    GUICraftGuidePopup->ClosePopup();
    GUIEmotesWindow->SetDisplayingEmotes(false);
    GUIPVPIcons->DrawSelectedPlayerOverlay = false;
    Main::CancelClothesWindow(false);
    Main::CancelHairWindow();
}

void GUIInstance::CloseNonPageDialogues() {
    Main::CancelClothesWindow(false);
    Main::CancelHairWindow();
    // The conversation is closed here and not in CloseDialoguesAndPopups, so a caller that wants
    // both gone must call both.
    Active->GUINPCDialogue->Close();
}

bool LayoutDefinition::UseConsoleStyle() {
    return Deref(GUIInstance::Active).GUIPageIcons->UseConsoleStyle;
}

bool LayoutDefinition::UsePageLeftStyle() {
    return Deref(GUIInstance::Active).GUIPageIcons->UsePageLeftStyle;
}

} // namespace sod
