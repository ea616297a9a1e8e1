/*
 * Keeps track of which user's interface is current and closes groups of its windows. Constructing
 * an instance makes it Active at once, and destroying it clears Active only if that is still the
 * same instance. The closing methods build on each other: CloseDialoguesAndPopups starts with
 * ClosePopups and goes on to the larger windows, while CloseNonPageDialogues deals with just the
 * clothes, hair and NPC dialogues. The layout queries at the end read their style flags from the
 * active instance's page icons.
 */
#include "gui/core/GUIInstance.h"

#include "gui/core/LayoutDefinition.h"
#include "gui/hud/GUIAccessoryInfoToggles.h"
#include "gui/hud/GUIEmotesWindow.h"
#include "gui/hud/GUIZoom.h"
#include "gui/navigation/GUIControllerNavigationController.h"
#include "gui/pages/GUIBuilderAccToggles.h"
#include "gui/pages/GUIChestSplitStack.h"
#include "gui/pages/GUICraftGuidePopup.h"
#include "gui/pages/GUICrafting.h"
#include "gui/pages/GUIEquipmentLoadout.h"
#include "gui/pages/GUIInventorySplitStack.h"
#include "gui/pages/GUIItemDuplication.h"
#include "gui/pages/GUINPCDialogue.h"
#include "gui/pages/GUIPVPIcons.h"
#include "gui/pages/GUIPageIcons.h"
#include "gui/pages/GUIReforgePopup.h"
#include "gui/pages/GUIResearch.h"
#include "gui/pages/GUIRubbleMaker.h"
#include "gui/pages/GUIWiresUI.h"
#include "input/touch/GUIVirtualInputController.h"
#include "ui/interface/LookWindows.h"

namespace sod {

GUIInstance::GUIInstance() {
    // The parts that must exist before anyone asks for them, such as those that register an input layer.
    Active = this;
    GUIControllerNavigationController.get();
    GUIVirtualInputController.get();
    GUIZoom.get();
}

GUIInstance::~GUIInstance() {
    // Another instance may have become Active since this one was built; clearing the pointer
    // regardless would cut that user off from their interface.
    if (Active == this) {
        Active = nullptr;
    }
}

// Works on this instance's own members, whichever instance is Active.
void GUIInstance::ClosePopups() {
    GUIInventorySplitStack->Close();
    GUIChestSplitStack->Close();
    GUIBuilderAccToggles->Close();
    // The team grid has no closing call here, so both of its flags are cleared by hand.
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
    // The clothes and hair windows are reached through Main, not through this instance, so they
    // are cancelled whichever instance this runs on.
    Main::CancelClothesWindow(false);
    Main::CancelHairWindow();
}

void GUIInstance::CloseNonPageDialogues() {
    Main::CancelClothesWindow(false);
    Main::CancelHairWindow();
    Active->GUINPCDialogue->Close();
}

bool LayoutDefinition::UseConsoleStyle() {
    return Deref(GUIInstance::Active).GUIPageIcons->UseConsoleStyle;
}

bool LayoutDefinition::UsePageLeftStyle() {
    return Deref(GUIInstance::Active).GUIPageIcons->UsePageLeftStyle;
}

} // namespace sod
