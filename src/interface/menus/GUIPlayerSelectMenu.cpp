/*
 * Draws a user's character list and acts on it in the same pass: a button's draw call reports its
 * press, and the handler runs at once. SortPlayers copies the shared list and orders it;
 * SelectedItem then indexes that sorted copy, which the cards, the buttons and the name editor
 * read. Cards come before the buttons, so a tap changes the selection that the buttons use in the
 * same frame. Before a character is played or renamed it is read again from its file, as other
 * users may have saved it meanwhile.
 */
#include "interface/menus/GUIPlayerSelectMenu.h"

#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/platform/sessions/MPSessionManager.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerFileData.h"
#include "game/saves/SaveLists.h"
#include "game/saves/characters/PlayerFormat.h"
#include "game/state/InterfaceState.h"
#include "game/state/MenuState.h"
#include "game/state/TutorialLevel.h"
#include "game/state/WorldModes.h"
#include "interface/layouts/PlayerSelectMenu_Layout.h"
#include "interface/menus/GUIPlayerCreateMenu.h"
#include "interface/menus/MenuControls.h"
#include "interface/menus/Warnings.h"
#include "interface/menus/saves/GUIMenuNameEdit.h"
#include "interface/menus/saves/NaturalOrder.h"
#include "interface/menus/saves/SaveCards.h"

namespace sod {

using namespace Menus;

namespace {

using Controls = GUIControllerPlayerSelect::Controls;

PlayerSelectMenu_Layout& Layout() {
    return *PlayerSelectMenu_Layout::Instance;
}

// Any status other than 0 marks a character that failed to load. Its entry stays in the list so
// that it can be shown and deleted.
bool IsPlayable(const PlayerFileData& character) {
    return Deref(character.Player()).loadStatus == 0;
}

/// By somebody else, who would save over whatever is done to it here.
bool IsPlayedOnThisScreen(const PlayerFileData& character) {
    // The active user is left out, since their own character is no conflict. Another user counts
    // as playing when out of the menus, or still in them at Status. Paths are compared because two
    // users can hold separate objects for one file.
    return std::ranges::any_of(UserManagement::LocalUsers, [&](const auto& user) {
        const auto& played = user->GameState->ActivePlayerFileData;
        const bool plays = !user->GameState->gameMenu || user->GameState->menuMode == MenuModes::Status;
        return user.get() != LocalUser::Active && plays && played && played->Path == character.Path;
    });
}

// Gives the text key of the reason, or an empty view if there is none. Load status is tested
// first, so a damaged character that is also being played is reported as damaged.
std::string_view ObstacleTo(const PlayerFileData& character) {
    if (!IsPlayable(character)) {
        return character.Player()->loadStatus == PlayerLoadStatus::LaterVersion ? "UI.SaveIsNewer" : "UI.SaveIsDamaged";
    }
    return IsPlayedOnThisScreen(character) ? "UI.CharacterIsPlayed" : "";
}

/// What cannot be played always says why.
bool IsFree(const PlayerFileData& character) {
    return ObstacleTo(character).empty();
}

/// Somebody else on the screen may have played it since the list was made.
std::shared_ptr<PlayerFileData> AsStored(const std::shared_ptr<PlayerFileData>& character) {
    // A file that cannot be read or fails to load falls back to the entry from the list.
    const auto fresh = Player::GetFileData(character->Path, character->IsCloudSave);
    return fresh && IsPlayable(*fresh) ? fresh : character;
}

} // namespace

GUISaveList::Geometry GUIPlayerSelectMenu::Cards() const {
    return {Layout().PlayerGrid, Layout().ItemBacking, Layout().ItemSelectedBacking};
}

void GUIPlayerSelectMenu::Draw() {
    PlayerSelectMenu_Layout& layout = Layout();
    if (TakeFocus(_controllerInput)) {
        Navigation().UpdateCursorPosition();
    }
    RestartBatch();
    GUIPanel::Draw(layout.Backing);
    GUIPanel::Draw(layout.MenuDivider);
    DrawCards();
    if (SyncingPlayers) {
        DrawSyncNotice(layout.SyncInformation, layout.SyncIcon);
    }

    if (DrawActionButton(Navigation().CloseFileMenu, layout.Back, Language::GetTextValue(MenuText::Back), BackScale) ||
        EscapeReleased()) {
        Back();
    }
    // Counts the whole list, not the capped number of cards. With a limit of 16, both 16 and 20
    // characters disable New.
    const bool full = SortedPlayerData.Count() >= layout.PlatformMaxPlayers();
    if (DrawActionButton(Navigation().NewFile, layout.New, Language::GetTextValue("UI.New"), NewScale, full)) {
        CloseNameEditIf();
        SoundEngine::PlaySound(SoundID::MenuOpen);
        Gui().GUILowDiskSpacePopup->CheckDiskSpace([this] { ActionNew(); });
    }
    // An empty list or an index out of range leaves no character to act on, so the cloud button
    // gets a null one.
    if (SortedPlayerData.IndexInRange(SelectedItem)) {
        DrawSelectionButtons();
    } else {
        DrawCloudButton(layout.Cloud, layout.CloudIcons.Normal, nullptr, FavoriteScale);
    }
    GUIStringButton::DrawButton(layout.Title, Language::GetTextValue("UI.SelectPlayer"), TitleScale);
    // Set after the cards are drawn: if the flag was cleared on opening, the first frame ignores
    // taps and the next accepts them.
    allowItemClicking = true;
}

void GUIPlayerSelectMenu::DrawSelectionButtons() {
    PlayerSelectMenu_Layout& layout = Layout();
    // A copy of the pointer, because ToggleFavourite sorts the list below and another character
    // may then sit at this index.
    const std::shared_ptr<PlayerFileData> character = SortedPlayerData[SelectedItem];
    DrawObstacle(layout.SyncInformation, ObstacleTo(*character));
    if (DrawCardButton(layout.Play, "UI.Play", PlayScale, !IsFree(*character))) {
        CloseNameEditIf();
        SoundEngine::PlaySound(SoundID::MenuOpen);
        Choose(character);
    }

    // Saving a character that failed to load would replace its file with what little was read.
    if (DrawCardButton(layout.EditName, "UI.Rename", EditNameScale, !IsFree(*character))) {
        if (Gui().GUIMenuNameEdit->Enabled()) {
            CloseNameEditAndSave();
        } else {
            OpenNameEdit();
        }
    }

    // Unlike Play and Rename, this stays open to a character that failed to load. Only a
    // favourite, or one being played by somebody else, is protected.
    if (DrawCardButton(layout.Delete, MenuText::Delete, DeleteScale,
                       character->IsFavorite || IsPlayedOnThisScreen(*character))) {
        CloseNameEditIf();
        // The index must come from Main::PlayerList, whose order can differ from the sorted copy;
        // SelectedItem could point at another character there.
        Main::selectedPlayer = Main::PlayerList().IndexOf(character);
        GoTo(MenuModes::DeletePlayer, SoundID::MenuOpen);
        return;
    }

    layout.Favorite.IconTexture.Copy(character->IsFavorite ? layout.FavoriteIcons.Disabled
                                                           : layout.FavoriteIcons.Normal);
    if (DrawCardButton(layout.Favorite, character->IsFavorite ? "Mobile.UnfavoriteFrontEnd" : "Mobile.FavoriteFrontEnd",
                       FavoriteScale, false)) {
        ToggleFavourite(*character);
    }
    DrawCloudButton(layout.Cloud, character->IsCloudSave ? layout.CloudIcons.Disabled : layout.CloudIcons.Normal,
                    character.get(), FavoriteScale);
}

void GUIPlayerSelectMenu::DrawCard(int index, Rectangle region) {
    const PlayerSelectMenu_Layout& layout = Layout();
    const PlayerFileData& character = *SortedPlayerData[index];
    DrawMarks(layout, character, {&layout.ItemPlay, &layout.ItemEditName});
    SaveCards::DrawCharacter(character, region, index == SelectedItem);
    if (DrawName(index)) {
        HandleTouch(index, region);
    }
}

bool GUIPlayerSelectMenu::DrawName(int index) {
    const PlayerSelectMenu_Layout& layout = Layout();
    const PlayerFileData& character = *SortedPlayerData[index];
    GUIMenuNameEdit& editor = *Gui().GUIMenuNameEdit;
    // Once the selection has left the card whose name was being edited, the edit is dropped
    // without saving.
    if (SelectedItem != SelectedItemForTextEdit) {
        CloseNameEditIf();
    }
    if (!IsPlayable(character)) {
        GUIString::Draw(layout.ItemName, character.Name.empty() ? "?" : character.Name, Color::Red);
        return true;
    }
    if (index != SelectedItem || !editor.Enabled()) {
        GUIString::Draw(layout.ItemName, character.Name);
        return true;
    }

    // Escape drops the edit and Enter saves it. Either one skips drawing the name for this frame,
    // and the caller then skips touch handling too.
    const std::string shown = editor.GetInputText(GUITransactionButton::GetPickRegion(layout.PlayerName), kLongestName);
    if (Main::inputTextEscape) {
        CloseNameEditIf();
    } else if (Main::inputTextEnter) {
        CloseNameEditAndSave();
    } else {
        GUIString::Draw(layout.ItemName, shown);
    }
    return editor.Enabled();
}

void GUIPlayerSelectMenu::HandleTouch(int index, Rectangle region) {
    const PlayerSelectMenu_Layout& layout = Layout();
    const Tap tap = TrackTap(index, GUIInputRegionManager::Instance->RegisterInputRegion(region), allowItemClicking,
                             {&layout.Delete, &layout.Favorite, &layout.EditName, &layout.Play});
    if (tap == Tap::None) {
        return;
    }
    // A single tap only selects. Any other tap also plays the character, provided that nothing
    // stands in its way.
    if (tap == Tap::Single) {
        SoundEngine::PlaySound(SoundID::MenuTick);
    } else if (IsFree(*SortedPlayerData[index])) {
        CloseNameEditIf();
        DropFocus(_controllerInput);
        Choose(SortedPlayerData[index]);
    }

    SelectTapped(index);
    if (!PadActive()) {
        // Keeps a gamepad that takes over after the touch from resuming on the button that leaves
        // the list.
        if (_controllerInput.selectedControl == Controls::Back) {
            _controllerInput.selectedControl = Controls::New;
        }
        Navigation().UpdateCursorPosition();
    }
}

void GUIPlayerSelectMenu::Choose(std::shared_ptr<PlayerFileData> character) {
    character = AsStored(character);
    // A further user joins the world that is being played. The lessons are for everybody.
    const bool joining = Deref(LocalUser::Active).UserIndex != 0;
    // The tests stop early: the first user, index 0, and anybody in the tutorial skip the mismatch
    // check. For the rest, a mismatch means that the character is not selected here.
    if (!joining || TutorialLevel::Instance().Enabled ||
        !Gui().GUIPlayerAndGameModeMismatch->CheckMismatch(character->Player()->difficulty, Main::GameMode())) {
        Main::SelectPlayer(character);
    }
}

void GUIPlayerSelectMenu::ToggleFavourite(PlayerFileData& character) {
    CloseNameEditIf();
    SoundEngine::PlaySound(SoundID::MenuTick);
    character.ToggleFavorite();
    // Sorting moves the card, for example from index 5 to 0 when it becomes a favourite, so the
    // selection has to be found again by path.
    Sort();
    SelectAndHighlight(character);
    if (!PadActive()) {
        _controllerInput.selectedControl = Controls::Favourite;
        Navigation().UpdateCursorPosition();
    }
}

void GUIPlayerSelectMenu::Sort() {
    // Favourites come first whatever their names: a favourite "Zed" precedes a plain "Amy". Names
    // decide only within the two groups, and the stable sort keeps equal names in their former
    // order.
    std::ranges::stable_sort(SortedPlayerData, [](const auto& a, const auto& b) {
        return a->IsFavorite != b->IsFavorite ? a->IsFavorite : CompareNatural(a->Name, b->Name) < 0;
    });
}

void GUIPlayerSelectMenu::SortPlayers() {
    SortedPlayerData = Main::PlayerList();
    Sort();
    for (const auto& character : SortedPlayerData) {
        character->PreparePetProjectiles();
    }
    // Caps the number of cards, not the list: 20 characters with a limit of 16 give 16 cards.
    _playerCount = Min(SortedPlayerData.Count(), Layout().PlatformMaxPlayers());
}

void GUIPlayerSelectMenu::SelectAndHighlight(const PlayerFileData& playerData) {
    for (int index = 0; index < SortedPlayerData.Count(); index++) {
        if (SortedPlayerData[index]->Path == playerData.Path) {
            SelectedItem = index;
        }
    }
    ScrollToSelection(Layout().FavouriteVisualScroll);
}

void GUIPlayerSelectMenu::RefreshPlayers() {
    // Copied before the reload, since the file name is what finds the same character among the
    // newly loaded ones.
    const std::string activeFile = Main::ActivePlayerFileData()->GetFileName();
    Main::LoadPlayers();
    for (const auto& character : SortedPlayerData) {
        if (character->GetFileName() == activeFile) {
            Main::SelectPlayer(character);
        }
    }
}

void GUIPlayerSelectMenu::OpenNameEdit() {
    if (!PadActive()) {
        _controllerInput.Activate();
        Navigation().UpdateCursorPosition();
    }
    Gui().GUIMenuNameEdit->Enable(SortedPlayerData[SelectedItem]->Player()->name);
    // DrawName compares this with the selection to notice that the user has moved on.
    SelectedItemForTextEdit = SelectedItem;
}

void GUIPlayerSelectMenu::CloseNameEditAndSave() {
    SoundEngine::PlaySound(SoundID::MenuTick);
    const std::shared_ptr<PlayerFileData> character = SortedPlayerData[SelectedItem];
    // A name of nothing but blanks is discarded. The other users are checked again because one may
    // have started playing this character while the name was being typed.
    if (const std::string name = Trimmed(Gui().GUIMenuNameEdit->Name());
        !name.empty() && !IsPlayedOnThisScreen(*character)) {
        character->Name = character->Player()->name = name;
        // The name goes into both the listed entry and the fresh copy. Saving the copy keeps
        // whatever progress was stored after the list was made.
        const std::shared_ptr<PlayerFileData> stored = AsStored(character);
        stored->Name = stored->Player()->name = name;
        // The map in memory belongs to whoever played last.
        Player::SavePlayer(*stored, true);
        // A character of an earlier release has just got a file of its own.
        character->UpdatePath(stored->Path);
    }
    CloseNameEditIf();
}

void GUIPlayerSelectMenu::ActionNew() {
    Gui().GUIPlayerCreateMenu->Setup();
    Main::menuMode() = MenuModes::PlayerCreate;
}

void GUIPlayerSelectMenu::CreateIfEmpty() {
    if (SortedPlayerData.empty()) {
        Gui().GUILowDiskSpacePopup->CheckDiskSpace([this] { ActionNew(); });
    }
}

void GUIPlayerSelectMenu::Back() {
    CloseNameEditIf();
    DropFocus(_controllerInput);
    GoTo(MenuModes::Title, SoundID::MenuClose);
    Deref(MPSessionManager::Instance).CancelPending();
    // Only a further user quits altogether; the first, index 0, just returns to the title.
    if (LocalUser& user = Deref(LocalUser::Active); user.UserIndex != 0) {
        UserManagement::LocalUserQuit(user);
    }
}

} // namespace sod
