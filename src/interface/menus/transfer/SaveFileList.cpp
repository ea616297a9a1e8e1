/*
 * Lists the players and worlds of this device and of the connected one, and moves a chosen save
 * between them. CurrentFilter picks one of the four lists, and the cards, the count, the selection
 * and the direction of a transfer all follow from it. The lists belong to the manager's local and
 * remote states, so this screen must be drawn only while the manager exists.
 */
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/WorldFileData.h"
#include "game/transfer/SaveSummaries.h"
#include "game/transfer/SaveSynchronisationManager.h"
#include "interface/layouts/PlayerSelectMenu_Layout.h"
#include "interface/layouts/SaveSynchronisation_Layouts.h"
#include "interface/layouts/WorldSelectMenu_Layout.h"
#include "interface/menus/MenuControls.h"
#include "interface/menus/saves/SaveCards.h"
#include "interface/menus/saves/WorldIcon.h"
#include "interface/menus/transfer/TransferLists.h"

namespace sod {

using namespace Menus;

namespace {

constexpr const char* kOldAchievements = "/OldSaves/achievements.dat";

SaveDataCategory_Layout& Layout() {
    return *SaveDataCategory_Layout::Instance;
}

SaveSynchronisationManager& Manager() {
    return Deref(SaveSynchronisationManager::Instance);
}

const SaveSynchronisationState& StateOf(bool local) {
    return local ? Manager().LocalState : Manager().RemoteState;
}

// A save without a name shows a question mark, and one that does not load is drawn in red.
void DrawName(const String_Layout& layout, const FileData& save, bool loads) {
    GUIString::Draw(layout, save.Name.empty() ? "?" : save.Name, loads ? Color::White : Color::Red);
}

} // namespace

GUISaveList::Geometry GUISaveSynchronisation_FileList::Cards() const {
    return {Layout().FileGrid, PlayerSelectMenu_Layout::Instance->ItemBacking, Layout().ItemSelectedBacking};
}

int GUISaveSynchronisation_FileList::Count() const {
    const SaveSynchronisationState& state = StateOf(ShowsLocal());
    return ShowsWorlds() ? state.worldFiles.Count() : state.playerFiles.Count();
}

// Gives null for no selection and also for an index past the end, since the lists belong to the
// manager and may change under the screen. The pointer stays owned by the list, so use it at once
// and do not keep it.
const FileData* GUISaveSynchronisation_FileList::Selected() const {
    if (SelectedItem < 0 || SelectedItem >= Count()) {
        return nullptr;
    }
    const SaveSynchronisationState& state = StateOf(ShowsLocal());
    // The cast gives both branches one type; pointers to the two kinds of save have no common type
    // of their own.
    return ShowsWorlds() ? static_cast<const FileData*>(state.worldFiles[SelectedItem].get())
                         : state.playerFiles[SelectedItem].get();
}

void GUISaveSynchronisation_FileList::Draw() {
    SaveDataCategory_Layout& layout = Layout();
    RestartBatch();
    TakeFocus(_controllerInput);
    GUIPanel::Draw(layout.Backing);
    GUIPanel::Draw(layout.MenuDivider);
    GUIPanel::Draw(layout.MenuDivider2);
    DrawCards();
    GUIStringButton::DrawButton(
        layout.Title, Language::GetTextValue(ShowsWorlds() ? "UI.SelectWorld" : "UI.SelectPlayer"), TitleScale);
    // Comes before the transfer buttons, so that a change of list in this frame has already
    // cleared the selection when they look it up.
    DrawCategories();
    DrawTransferButtons();
    if (DrawActionButton(Navigation().CloseFileMenu, layout.Back, Language::GetTextValue(MenuText::Back), _backScale) ||
        EscapeReleased()) {
        DropFocus(_controllerInput);
        // Leaves the connection but keeps the manager, whereas going back from the device list
        // closes the transfer.
        Manager().Restart();
    }
}

void GUISaveSynchronisation_FileList::DrawCard(int index, Rectangle region) {
    const SaveSynchronisationState& state = StateOf(ShowsLocal());
    if (ShowsWorlds()) {
        const WorldSelectMenu_Layout& card = *WorldSelectMenu_Layout::Instance;
        WorldFileData& world = *state.worldFiles[index];
        SaveCards::DrawWorldFigures(world);
        GUIPanel::Draw(card.ItemNameDivider);
        DrawMarks(card, world, {&card.ItemPlay});
        GUIPanel::Draw(card.ItemImage);
        DrawWorldIcon(world, card.ItemImage);
        DrawName(card.ItemName, world, world.IsValid);
    } else {
        const PlayerSelectMenu_Layout& card = *PlayerSelectMenu_Layout::Instance;
        const PlayerFileData& character = *state.playerFiles[index];
        DrawMarks(card, character, {&card.ItemPlay});
        SaveCards::DrawCharacter(character, region, index == SelectedItem);
        DrawName(card.ItemName, character, character.Player()->loadStatus == 0);
    }

    const Tap tap = TrackTap(index, GUIInputRegionManager::Instance->RegisterInputRegion(region), true, {});
    // Both kinds of tap only select; a double tap does not start a transfer here. The sound is
    // kept to single taps, so a pair does not play it twice.
    if (tap != Tap::None) {
        if (tap == Tap::Single) {
            SoundEngine::PlaySound(SoundID::MenuTick);
        }
        SelectTapped(index);
    }
}

// The scroll position and the index belong to the list being left, so both are reset. Choosing the
// present list again clears them too.
void GUISaveSynchronisation_FileList::Choose(int filter) {
    SoundEngine::PlaySound(SoundID::MenuOpen);
    CurrentFilter = filter;
    ScrollOffset = 0;
    SelectedItem = -1;
}

void GUISaveSynchronisation_FileList::DrawCategories() {
    const SaveDataCategory_Layout& layout = Layout();
    AddHint(Navigation().NextPage, "Mobile.ControlsPageNext");
    AddHint(Navigation().PreviousPage, "Mobile.ControlsPagePrevious");
    // Pressing both ways in one frame gives 0 and changes nothing.
    if (const int turn = Navigation().NextPagePressed() - Navigation().PreviousPagePressed(); turn != 0) {
        // Adding kFilters keeps the remainder from going negative: with four lists, one step back
        // from 0 gives (0 - 1 + 4) % 4 = 3.
        Choose((CurrentFilter + turn + kFilters) % kFilters);
    }
    // The filter number also picks the button's entry in _categoryScales, so each button keeps its
    // own scale.
    for (const auto& [button, key, filter] :
         {std::tuple(&layout.LocalPlayers, "SaveTransfer.LocalPlayers", LocalPlayers),
          std::tuple(&layout.RemotePlayers, "SaveTransfer.RemotePlayers", ServerPlayers),
          std::tuple(&layout.LocalWorlds, "SaveTransfer.LocalWorlds", LocalWorlds),
          std::tuple(&layout.RemoteWorlds, "SaveTransfer.RemoteWorlds", ServerWorlds)}) {
        if (GUITransactionButton::Draw(*button, nullptr, Language::GetTextValue(key), false, _categoryScales[filter],
                                       CurrentFilter == filter) == InputState::Clicked) {
            Choose(filter);
        }
    }
}

void GUISaveSynchronisation_FileList::DrawTransferButtons() {
    SaveDataCategory_Layout& layout = Layout();
    const FileData* selected = Selected();
    // The list on show sets the direction: a local save is sent to the peer, a remote one is
    // requested from it. Focus is dropped because the status view takes over during the operation.
    const auto transfer = [this](const std::string& path) {
        SaveSynchronisationPeer& peer = Manager().ActivePeer();
        DropFocus(_controllerInput);
        if (ShowsLocal()) {
            peer.SendFile(path);
        } else {
            peer.RequestFile(path);
        }
    };
    // Disabling the button when nothing is selected is what keeps the next line from following a
    // null pointer.
    if (DrawActionButton(Navigation().NewFile, layout.Transfer,
                         Language::GetTextValue(ShowsLocal() ? "SaveTransfer.Upload" : "SaveTransfer.Download"),
                         _transferScale, selected == nullptr)) {
        transfer(SaveSummaries::RelativePath(selected->Path));
    }
    if (DrawActionButton(Navigation().FavouriteFile, layout.TransferSettings,
                         Language::GetTextValue(ShowsLocal() ? "SaveTransfer.UploadAchievements"
                                                             : "SaveTransfer.DownloadAchievements"),
                         _settingsScale, ShowsLocal() && selected == nullptr)) {
        // Uses a fixed path, the same for both directions, in place of the selected save's path.
        transfer(kOldAchievements);
    }
}

} // namespace sod
