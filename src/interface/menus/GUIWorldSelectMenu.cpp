/*
 * Lists the saved worlds as cards, and plays, deletes, renames, stars or creates them.
 * SortedWorldData holds the order on screen and SelectedItem is a place in it, so whatever sorts
 * the list must find the selection again. Draw first ends a name edit whose card is no longer
 * selected, then draws the cards, then the buttons for the selected one. Playing goes from Play
 * through the disk check and PlayWorldCheck to PlayWorld, and relies on the world having been made
 * the active one at the start.
 */
#include "interface/menus/GUIWorldSelectMenu.h"

#include "base/core/ScopeGuard.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/PlayerIDs.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/platform/files/OpenSaves.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/WorldFileData.h"
#include "game/saves/world/WorldEntry.h"
#include "game/saves/world/WorldFile.h"
#include "game/state/InterfaceState.h"
#include "game/state/MenuState.h"
#include "game/state/WorldInfo.h"
#include "interface/layouts/WorldCreateMenu_Layout.h"
#include "interface/layouts/WorldSelectMenu_Layout.h"
#include "interface/menus/GUIMultiplayerLobby.h"
#include "interface/menus/GUIWorldCreateMenu.h"
#include "interface/menus/MenuControls.h"
#include "interface/menus/Warnings.h"
#include "interface/menus/saves/GUIMenuNameEdit.h"
#include "interface/menus/saves/NaturalOrder.h"
#include "interface/menus/saves/SaveCards.h"
#include "interface/menus/saves/WorldIcon.h"
#include "interface/menus/transfer/GUISaveSynchronisation.h"

namespace sod {

using namespace Menus;

namespace {

using Controls = GUIControllerWorldSelect::Controls;

// Worlds up to and including this width are played without the memory check.
constexpr int kWidestSmallerWorld = 6800;

WorldSelectMenu_Layout& Layout() {
    return *WorldSelectMenu_Layout::Instance;
}

// A character whose data is not there counts as softcore, and so as one that cannot enter journey
// worlds.
int CharacterDifficulty() {
    const std::shared_ptr<Player>& character = Main::ActivePlayerFileData()->Player();
    return character ? character->difficulty : PlayerDifficultyID::SoftCore;
}

/// A server has it open, and would save over whatever is done to it here.
bool IsInUse(const WorldFileData& world) {
    return OpenSaves::IsOpenElsewhere(world.Path);
}

// Gives the text key of what keeps a world from being played, or an empty string if nothing does.
// Validity is tested first, so a damaged world that is also open elsewhere is reported as damaged.
std::string_view ObstacleTo(const WorldFileData& world) {
    if (!world.IsValid) {
        return world.IsFromLaterRelease ? "UI.SaveIsNewer" : "UI.SaveIsDamaged";
    }
    return IsInUse(world) ? "UI.SaveIsOpen" : "";
}

void DrawSeed(const WorldFileData& world) {
    GUIPanel::Draw(Layout().ItemSeedBacking);
    GUIString::Draw(Layout().ItemSeed, Language::GetTextValue("UI.WorldCreationSeed") + " " +
                                           (world.HasValidSeed() ? world.GetFullSeedText() : "???"));
}

} // namespace

// Journey worlds take only journey characters, and other worlds only the others. During save
// synchronisation no character matters, so every world passes.
bool GUIWorldSelectMenu::CanWorldBePlayed(const WorldFileData& world) {
    return GUISaveSynchronisation::Enabled ||
           (world.GameMode == GameModeID::Creative) == (CharacterDifficulty() == PlayerDifficultyID::Creative);
}

GUISaveList::Geometry GUIWorldSelectMenu::Cards() const {
    return {Layout().WorldGrid, Layout().ItemBacking, Layout().ItemSelectedBacking};
}

void GUIWorldSelectMenu::Draw() {
    WorldSelectMenu_Layout& layout = Layout();
    RestartBatch();
    GUIPanel::Draw(layout.Backing);
    GUIPanel::Draw(layout.MenuDivider);
    if (TakeFocus(_controllerInput)) {
        Navigation().UpdateCursorPosition();
    }
    // Compares with the selection of the frame before. A name edit or a displayed seed belongs to
    // one card and must not pass to the next.
    if (std::exchange(LastSelectedItem, SelectedItem) != SelectedItem) {
        CloseNameEditIf();
        SeedVersionToggle = false;
    }
    DrawCards();
    if (ShowsStatusText) {
        GUIString::Draw(layout.SyncInformation, Main::statusText.Value(), Color::Salmon);
    } else if (SyncingWorlds) {
        DrawSyncNotice(layout.SyncInformation, layout.SyncIcon);
    }

    if (DrawActionButton(Navigation().CloseFileMenu, layout.Back, Language::GetTextValue(MenuText::Back), BackScale) ||
        EscapeReleased()) {
        Back();
    }
    const bool full = SortedWorldData.Count() >= layout.PlatformMaxWorlds();
    if (DrawActionButton(Navigation().NewFile, layout.New, Language::GetTextValue("UI.New"), NewScale, full)) {
        CloseNameEditIf();
        SeedVersionToggle = false;
        SoundEngine::PlaySound(SoundID::MenuOpen);
        // ActionNew waits for the disk check, so the creation page is set up only once that has
        // let it through.
        Gui().GUILowDiskSpacePopup->CheckDiskSpace([this] { ActionNew(); });
    }
    // Nothing is selected after SortWorlds, which sets -1. Only the cloud button is then drawn,
    // without a world.
    if (SortedWorldData.IndexInRange(SelectedItem)) {
        DrawSelectionButtons();
    } else {
        DrawCloudButton(layout.Cloud, layout.CloudIcons.Normal, nullptr, FavoriteScale);
    }
    GUIStringButton::DrawButton(layout.Title, Language::GetTextValue("UI.SelectWorld"), TitleScale);
}

void GUIWorldSelectMenu::DrawSelectionButtons() {
    WorldSelectMenu_Layout& layout = Layout();
    // Held by its own pointer, because starring the world below sorts the list again, and
    // SelectedItem is then a different place.
    const std::shared_ptr<WorldFileData> world = SortedWorldData[SelectedItem];
    const bool inUse = IsInUse(*world);
    const std::string_view obstacle = ObstacleTo(*world);
    if (!ShowsStatusText) {
        DrawObstacle(layout.SyncInformation, obstacle);
    }
    if (DrawCardButton(layout.Play, "UI.Play", PlayScale, !obstacle.empty())) {
        Play(*world);
    }

    // A favourite has to be unstarred before it can be deleted, and a world that is open elsewhere
    // cannot be deleted at all.
    if (DrawCardButton(layout.Delete, MenuText::Delete, DeleteScale, world->IsFavorite || inUse)) {
        CloseNameEditIf();
        SeedVersionToggle = false;
        // The index is one into Main::WorldList, whose order is not that of the cards.
        Main::selectedWorld = Main::WorldList.IndexOf(world);
        GoTo(MenuModes::DeleteWorld, SoundID::MenuOpen);
        // The page has been left, so the remaining buttons are not drawn or tried in this frame.
        return;
    }

    layout.Favorite.IconTexture.Copy(world->IsFavorite ? layout.FavoriteIcons.Disabled : layout.FavoriteIcons.Normal);
    if (DrawCardButton(layout.Favorite, world->IsFavorite ? "Mobile.UnfavoriteFrontEnd" : "Mobile.FavoriteFrontEnd",
                       FavoriteScale, false)) {
        ToggleFavourite(world);
    }

    // Old formats are barred from renaming only where the layout says so. Elsewhere
    // CloseNameEditAndSaveIf renames them by loading and saving.
    const bool tooOld =
        !world->CurrentSaveFormat && layout.worldRenameOption == WorldRenameOption::DontRenameOldFormatWorlds;
    if (DrawCardButton(layout.Rename, "UI.Rename", RenameScale, tooOld || !world->IsValid || inUse)) {
        SeedVersionToggle = false;
        // The same button opens the editor and, pressed again, saves what was typed.
        if (Gui().GUIMenuNameEdit->Enabled()) {
            CloseNameEditAndSaveIf();
        } else {
            OpenNameEdit();
        }
    }

    if (DrawCardButton(layout.SeedDisplay, "Mobile.ShowSeed", SeedDisplayScale, !world->HasValidSeed())) {
        CloseNameEditIf();
        SeedVersionToggle = !SeedVersionToggle;
    }
    DrawCloudButton(layout.Cloud, world->IsCloudSave ? layout.CloudIcons.Disabled : layout.CloudIcons.Normal,
                    world.get(), FavoriteScale);
}

void GUIWorldSelectMenu::DrawCard(int index, Rectangle region) {
    const WorldSelectMenu_Layout& layout = Layout();
    WorldFileData& world = *SortedWorldData[index];
    const bool selected = index == SelectedItem;
    // The seed takes the place of the figures, and on the selected card alone.
    if (selected && SeedVersionToggle) {
        DrawSeed(world);
    } else {
        SaveCards::DrawWorldFigures(world);
    }
    GUIPanel::Draw(layout.ItemNameDivider);
    DrawMarks(layout, world, {&layout.ItemPlay, &layout.ItemRename, &layout.ItemSeedDisplay});
    GUIPanel::Draw(layout.ItemImage);
    DrawWorldIcon(world, layout.ItemImage);
    // False means that the name edit ended in this very frame. The rest of the card is then left
    // out, its touch handling too, so the input that ended the edit does not also count as a tap.
    if (!DrawName(index, region)) {
        return;
    }

    if (!CanWorldBePlayed(world)) {
        GUIPanel::Draw(selected || index == _cardOver ? layout.ItemSelectedGreyout : layout.ItemGreyout);
    }
    if (world.DefeatedMoonlord) {
        GUIPanel::Draw(layout.CompletedItemImage);
    }
    HandleTouch(index, region);
}

// Draws the name, or the editor in its place if this is the selected card and it is being renamed.
// An invalid world never gets the editor; its name is shown in red, or as a question mark if it
// has none.
bool GUIWorldSelectMenu::DrawName(int index, Rectangle region) {
    const String_Layout& name = Layout().ItemName;
    const WorldFileData& world = *SortedWorldData[index];
    GUIMenuNameEdit& editor = *Gui().GUIMenuNameEdit;
    if (!world.IsValid) {
        GUIString::Draw(name, world.Name.empty() ? "?" : world.Name, Color::Red);
        return true;
    }
    if (index != SelectedItem || !editor.Enabled()) {
        GUIString::Draw(name, world.Name);
        return true;
    }

    ClaimWholeScreen();
    const std::string shown = editor.GetInputText(region, WorldCreateMenu_Layout::Instance->WorldNameMaxLength);
    if (Main::inputTextEscape) {
        CloseNameEditIf();
    } else if (Main::inputTextEnter) {
        CloseNameEditAndSaveIf();
    } else {
        GUIString::Draw(name, shown);
    }
    // Still true while typing goes on, and false once Escape or Enter has closed the editor.
    return editor.Enabled();
}

// A single tap selects the card; a second one plays the world, unless something stands in the way.
// A world that does not suit the character can still be tapped, and Play then explains the
// mismatch.
void GUIWorldSelectMenu::HandleTouch(int index, Rectangle region) {
    const WorldSelectMenu_Layout& layout = Layout();
    const Tap tap = TrackTap(index, GUIInputRegionManager::Instance->RegisterInputRegion(region), true,
                             {&layout.Play, &layout.Delete, &layout.Favorite, &layout.Rename, &layout.SeedDisplay});
    if (tap == Tap::None) {
        return;
    }
    if (tap == Tap::Single) {
        SoundEngine::PlaySound(SoundID::MenuTick);
    } else if (ObstacleTo(*SortedWorldData[index]).empty()) {
        DropFocus(_controllerInput);
        Play(*SortedWorldData[index]);
    }

    SelectTapped(index);
    if (!PadActive()) {
        // After a touch, a focus left on New or Back moves to Play, which acts on the card just
        // chosen.
        if (int& focus = _controllerInput.selectedControl; focus == Controls::New || focus == Controls::Back) {
            focus = Controls::Play;
        }
        Navigation().UpdateCursorPosition();
    }
}

void GUIWorldSelectMenu::Play(WorldFileData& world) {
    // Has to come first, as it makes the renamed world the active one, and the world to be played
    // must be set after that.
    CloseNameEditAndSaveIf();
    if (Main::menuMode() != MenuModes::WorldSelect) {
        // The rename has had to load the world, and that is under way.
        return;
    }
    if (!CanWorldBePlayed(world)) {
        Gui().GUIPlayerAndGameModeMismatch->CheckMismatch(CharacterDifficulty(), world.GameMode);
        return;
    }
    ShowsStatusText = false;
    // The checks that follow are given no world. PlayWorldCheck reads the width from the active
    // one, so it must be set before they start.
    world.SetAsActive();
    SoundEngine::PlaySound(SoundID::MenuOpen);
    Gui().GUILowDiskSpacePopup->CheckDiskSpace(PlayWorldCheck);
}

void GUIWorldSelectMenu::PlayWorldCheck() {
    if (Deref(Main::ActiveWorldFileData).WorldSizeX <= kWidestSmallerWorld) {
        PlayWorld();
    } else {
        Gui().GUILowMemoryPopup->CheckMemoryAction(GUILowMemoryPopup::MemoryAction::PlayLarge, PlayWorld);
    }
}

// In multiplayer the host page comes next and the world is not started here. Otherwise the status
// page is put up before the loading begins.
void GUIWorldSelectMenu::PlayWorld() {
    if (Main::menuMultiplayer) {
        Main::menuMode() = MenuModes::Host;
        return;
    }
    Navigation().CurrentNavigationItem = nullptr;
    Main::menuMode() = MenuModes::Status;
    WorldGen::playWorld();
}

void GUIWorldSelectMenu::ToggleFavourite(const std::shared_ptr<WorldFileData>& world) {
    CloseNameEditIf();
    SeedVersionToggle = false;
    SoundEngine::PlaySound(SoundID::MenuTick);
    world->ToggleFavorite();
    Sort();
    // Starring moves the card to another group, so its old place may now hold a different world.
    // The selection follows the world, and the scrolling follows the selection.
    SelectedItem = SortedWorldData.IndexOf(world);
    ScrollToSelection(Layout().FavouriteVisualScroll);
    if (!PadActive()) {
        _controllerInput.selectedControl = Controls::Favourite;
        Navigation().UpdateCursorPosition();
    }
}

void GUIWorldSelectMenu::Sort() {
    const auto group = [](const WorldFileData& world) {
        // False sorts before true, so playable worlds come before unplayable ones, and favourites
        // lead within each half. A playable world without a star, (false, true), still precedes a
        // starred one that cannot be played, (true, false).
        return std::pair(!CanWorldBePlayed(world), !world.IsFavorite);
    };
    std::ranges::stable_sort(SortedWorldData, [&](const auto& a, const auto& b) {
        // Names decide only within a group, and the stable sort leaves worlds with equal names in
        // the order they had.
        return group(*a) != group(*b) ? group(*a) < group(*b) : CompareNatural(a->Name, b->Name) < 0;
    });
}

void GUIWorldSelectMenu::SortWorlds() {
    SelectedItem = -1;
    SortedWorldData = Main::WorldList;
    Sort();
    // Capped at the platform's limit: 25 worlds with a limit of 20 count as 20.
    _worldCount = Min(SortedWorldData.Count(), Layout().PlatformMaxWorlds());
}

void GUIWorldSelectMenu::SelectAndHighlight(const WorldFileData& world) {
    SoundEngine::PlaySound(SoundID::MenuTick);
    // Looked up by path, so the argument need not be the very object in the list. If it is not
    // listed, the selection stays as it was.
    const auto listed = std::ranges::find(SortedWorldData, world.Path, &WorldFileData::Path);
    if (listed == SortedWorldData.end()) {
        return;
    }
    // Kept as a pointer of its own, because the sort moves the list's elements about beneath the
    // iterator.
    const std::shared_ptr<WorldFileData> entry = *listed;
    // Counts as a favourite for this one sort, which lifts it to the front group of its half. The
    // flag goes back on return, and the next sort puts the world in its usual place.
    const ScopedValue promoted(entry->IsFavorite, true);
    Sort();
    SelectedItem = SortedWorldData.IndexOf(entry);
    ScrollToSelection(false);
}

void GUIWorldSelectMenu::OpenNameEdit() {
    if (!PadActive()) {
        _controllerInput.Activate();
        Navigation().UpdateCursorPosition();
    }
    // Without this, a selection made in the same frame would look like a change to the next Draw,
    // which would close the editor at once.
    LastSelectedItem = SelectedItem;
    Gui().GUIMenuNameEdit->Enable(SortedWorldData[SelectedItem]->Name);
}

void GUIWorldSelectMenu::CloseNameEditAndSaveIf() {
    SoundEngine::PlaySound(SoundID::MenuTick);
    // Read before the editor is closed in the condition below. Closing comes first there, so a
    // blank name ends the edit as well, and the old name stays.
    const std::string name = Trimmed(Gui().GUIMenuNameEdit->Name());
    if (!CloseNameEditIf() || !SortedWorldData.IndexInRange(SelectedItem) || name.empty() ||
        IsInUse(*SortedWorldData[SelectedItem])) {
        return;
    }

    WorldFileData& world = *SortedWorldData[SelectedItem];
    // The rename calls take a name but no world, so the one meant has to be active first.
    world.SetAsActive();
    if (!world.CurrentSaveFormat || Layout().worldRenameOption == WorldRenameOption::RenameAllFormatsWithLoadSave) {
        WorldFile::RenameWorldUsingLoadAndSave(name);
    } else if (WorldFile::RenameWorld(name, world.IsCloudSave)) {
        // The card's name changes only once the file has been renamed; on failure it goes on
        // showing the old one.
        world.Name = name;
    }
}

void GUIWorldSelectMenu::ActionNew() {
    ShowsStatusText = false;
    Main::menuMode() = MenuModes::WorldCreate;
    Gui().GUIWorldCreateMenu->Setup(CharacterDifficulty() == PlayerDifficultyID::Creative);
}

// An empty list leads straight on to the creation page, which is why that page's Back passes over
// this one when there are still no worlds.
void GUIWorldSelectMenu::CreateIfEmpty() {
    if (SortedWorldData.empty()) {
        Gui().GUILowDiskSpacePopup->CheckDiskSpace([this] { ActionNew(); });
    }
}

// Clears what belongs to the visit, the unsaved name edit included, before leaving. In multiplayer
// the way back is the lobby, which is started up again; otherwise it is the choice of character.
void GUIWorldSelectMenu::Back() {
    ShowsStatusText = false;
    SeedVersionToggle = false;
    CloseNameEditIf();
    DropFocus(_controllerInput);
    GoTo(Main::menuMultiplayer ? MenuModes::Lobby : MenuModes::PlayerSelect, SoundID::MenuClose);
    if (Main::menuMultiplayer) {
        Gui().GUIMultiplayerLobby->Startup();
    }
}

} // namespace sod
