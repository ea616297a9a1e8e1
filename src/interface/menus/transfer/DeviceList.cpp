/*
 * Shows the devices found for a save transfer and starts a connection to one of them. While
 * drawing, the lobby refreshes the shared search results, mends the selection and draws a card for
 * each result. A double tap, the connect button or a typed address all end in the manager's
 * Connect. The address prompt takes the place of the whole list while _typesAddress is set, and
 * Back closes the transfer altogether.
 */
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/platform/QelPlatform.h"
#include "game/state/InterfaceState.h"
#include "game/transfer/SaveSynchronisationFinder.h"
#include "game/transfer/SaveSynchronisationManager.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/layouts/SaveSynchronisation_Layouts.h"
#include "interface/layouts/WorldName_Layout.h"
#include "interface/menus/creation/FormFields.h"
#include "interface/menus/transfer/GUISaveSynchronisation.h"
#include "interface/menus/transfer/TransferLists.h"
#include "interface/overlays/ScreenKeys.h"
#include "interface/pages/PageContext.h"

namespace sod {

using namespace Menus;
using SaveSynchronisationFinder::Results;

namespace {

SaveSynchronisationLobby_Layout& Layout() {
    return *SaveSynchronisationLobby_Layout::Instance;
}

// The platform is a set of bits, so more than one kind may match: mobile is tried first, then
// console. A value with neither bit, 0 included, gets the PC icon.
Texture2D* DeviceIcon(int platform) {
    const SaveSynchronisationLobby_Layout& layout = Layout();
    const auto isAmong = [platform](QelPlatformType kind) { return (platform & static_cast<int>(kind)) != 0; };
    return (isAmong(QelPlatformType::Mobile)    ? layout.Phone_Icon
            : isAmong(QelPlatformType::Console) ? layout.Console_Icon
                                                : layout.PC_Icon)
        .Texture();
}

} // namespace

GUISaveList::Geometry GUISaveSynchronisation_Lobby::Cards() const {
    return {Layout().HostDevicesGrid, Layout().ItemBacking, Layout().ItemSelectedBacking};
}

int GUISaveSynchronisation_Lobby::Count() const {
    return Results.Count();
}

// Keeps SelectedItem either a valid index or -1 as devices come and go. If item 2 is selected and
// only two results remain, the selection moves to 0; with none left it becomes -1. A first device
// to appear is selected in the same way.
void GUISaveSynchronisation_Lobby::RefreshServers() {
    SaveSynchronisationFinder::UpdateResults();
    if (!Results.IndexInRange(SelectedItem)) {
        SelectedItem = Results.empty() ? -1 : 0;
    }
}

void GUISaveSynchronisation_Lobby::Draw() {
    SaveSynchronisationLobby_Layout& layout = Layout();
    RestartBatch();
    if (_typesAddress) {
        DrawAddressPrompt();
        return;
    }
    TakeFocus(_controllerInput);
    GUIPanel::Draw(layout.Backing);
    GUIPanel::Draw(layout.MenuDivider);
    // Must come before the cards and the connect button, so that both work with the present
    // results and a mended selection.
    RefreshServers();
    DrawCards();
    GUIString::Draw(layout.SearchingText, Language::GetTextValue("Mobile.SearchingSaveDevices"), Page::TitleColour());
    DrawSpinner(layout.SearchingIcon);
    GUIStringButton::DrawButton(layout.Title, Language::GetTextValue("Mobile.SelectSaveDevice"), TitleScale);
    if (DrawActionButton(UIAction(LinkedControlType::Action4), layout.ConnectViaIP,
                         Language::GetTextValue("Mobile.ConnectSaveServerIP"), ConnectIPScale)) {
        SoundEngine::PlaySound(SoundID::MenuOpen);
        _typesAddress = true;
        ScreenKeys::ExpectAddress();
    }
    // Disabled without a selection, because ConnectToSelected uses the index without checking it.
    if (DrawActionButton(Navigation().PlayFile, layout.Connect, Language::GetTextValue("Mobile.SaveServerConnect"),
                         connectButtonScale, SelectedItem < 0)) {
        SoundEngine::PlaySound(SoundID::MenuOpen);
        ConnectToSelected();
    }
    if (DrawActionButton(Navigation().CloseFileMenu, layout.Back, Language::GetTextValue(MenuText::Back),
                         backButtonScale) ||
        EscapeReleased()) {
        Back();
    }
}

void GUISaveSynchronisation_Lobby::DrawAddressPrompt() {
    const WorldName_Layout& layout = *WorldName_Layout::Instance;
    // The text is read and stored again on each frame, so _address holds what has been typed so
    // far.
    _address = ReadPrompt(layout.InputWorldName, _address);
    DrawPrompt(layout.Title, Language::GetTextValue("Mobile.ConnectSaveServerIP"), layout.InputWorldName, _address);
    if (Main::inputTextEnter || Main::inputTextEscape) {
        _typesAddress = false;
        // The trimmed address stays in the member, so the next prompt starts from it, even after
        // an escape.
        _address = Trimmed(_address);
        // Escape, or an address of nothing but spaces, just returns to the list. If both keys
        // arrive in one frame, enter wins.
        if (Main::inputTextEnter && !_address.empty()) {
            SaveSynchronisationManager::Instance->Connect(_address);
        }
    }
}

// Needs SelectedItem to be a valid index into Results. Focus is dropped first, since another
// screen takes over once the connection starts.
void GUISaveSynchronisation_Lobby::ConnectToSelected() {
    DropFocus(_controllerInput);
    SaveSynchronisationManager::Instance->Connect(Results[SelectedItem].ServerAddress);
}

void GUISaveSynchronisation_Lobby::DrawCard(int index, Rectangle region) {
    const SaveSynchronisationLobby_Layout& layout = Layout();
    const TransferAnnouncement& device = Results[index].Device;
    GUIPanel::Draw(layout.ItemNameDivider);
    GUIPanel::Draw(layout.ItemImage);
    if (Texture2D* icon = DeviceIcon(device.Platform)) {
        // Forces rescaling for this icon only; the former setting returns at the end of the block.
        const ScopedValue stretched(GUIPanel::forceRescale, true);
        const Vector2 size = layout.ItemImage.Size;
        // The anchored position is taken as the centre, so half the size is taken off to reach the
        // corner: a 100 by 60 image centred at (200, 100) starts at (150, 70).
        GUIPanel::DrawBacking(LayoutCalculator::GetAnchoredPosition(layout.ItemImage) - size / 2, size, icon,
                              Color::White);
    }
    GUIString::Draw(layout.ItemName, ShortenEnd(layout.ItemName, device.HostName, ToFloat(layout.ItemNameMaxWidth)));
    for (const auto& [label, count] : {std::pair(&layout.ItemPlayers, device.PlayerFileCount),
                                       std::pair(&layout.ItemWorlds, device.WorldFileCount)}) {
        GUITransactionButton::Draw(*label, nullptr, std::to_string(count), false, _labelScale, false, false, false,
                                   true);
    }

    const Tap tap = TrackTap(index, GUIInputRegionManager::Instance->RegisterInputRegion(region), true, {});
    // Connects to SelectedItem and not to index, so it relies on the first tap of the pair having
    // selected this card.
    if (tap == Tap::Double) {
        ConnectToSelected();
    } else if (tap == Tap::Single) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        SelectTapped(index);
    }
}

// Close destroys the manager, so nothing that runs after this in the frame may use it.
void GUISaveSynchronisation_Lobby::Back() {
    DropFocus(_controllerInput);
    GUISaveSynchronisation::Close();
}

} // namespace sod
