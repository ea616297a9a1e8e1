/*
 * Builds a new character: Setup puts a fresh player in the pending slot, the pages edit that
 * player in place, and CreateAndSave writes it to a file and returns to the character list. Each
 * frame, Draw handles the tabs and main buttons before the page, so that a change of tab shows at
 * once. The name field and the difficulty list lie over the first page and share one input
 * blocker, which is registered on opening and unregistered on closing. A character without a name
 * is sent to the separate name screen, which can finish the creation itself.
 */
#include "interface/menus/GUIPlayerCreateMenu.h"

#include "content/assets/TextureLoaders.h"
#include "content/ids/PlayerIDs.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/content/ContentManager.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerFileData.h"
#include "game/saves/SaveLists.h"
#include "game/state/InterfaceState.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/layouts/PlayerCreateMenu_Layout.h"
#include "interface/layouts/PlayerName_Layout.h"
#include "interface/menus/GUIPlayerSelectMenu.h"
#include "interface/menus/Warnings.h"
#include "interface/menus/creation/FormFields.h"
#include "interface/menus/creation/NewCharacter.h"
#include "interface/menus/saves/CharacterPreview.h"
#include "interface/overlays/TextInput.h"

namespace sod {

using namespace Menus;

namespace {

using Layout = PlayerCreateMenu_Layout;
using Controller = GUIPlayerCreateController;

constexpr int kLongestName = GUIPlayerSelectMenu::kLongestName;
/// From the centre of the large picture to the character's corner.
constexpr Vector2 kCharacterDrawOffset{-10.0f, 4.0f};

// One page of the screen. The button is a pointer to a member, so the table can be constant while
// TabButton looks it up in the current layout.
struct Tab {
    TransactionButton_Layout Layout::* button;
    const char* icon;
    const char* labelKey;
    const char* titleKey;
    /// Tints the icon, and is what a page of sliders edits.
    Color Player::* colour;
};

// The rows must keep the order of the page constants, because CurrentSelection and the loops over
// the tabs index this table directly. Only the Info row may lack an icon and a colour: LoadContent
// starts after it, and Draw gives it a page of its own.
constexpr Tab kTabs[] = {
    {&Layout::Info, nullptr, MenuText::Hair, "Mobile.PlayerCreateGeneral", nullptr},
    {&Layout::Gender, "Images/UI/CharCreation/ClothStyle", "Mobile.PlayerCreateGender", "Mobile.PlayerCreateGender",
     &Player::skinColor},
    {&Layout::Skin, "Images/UI/CharCreation/ColorSkin", MenuText::EyeColor, MenuText::SkinColor, &Player::skinColor},
    {&Layout::Eyes, "Images/UI/CharCreation/ColorEye", MenuText::SkinColor, MenuText::EyeColor, &Player::eyeColor},
    {&Layout::ChangeHair, "Images/UI/CharCreation/HairStyle", MenuText::Hair, MenuText::HairStyle, &Player::hairColor},
    {&Layout::Hair, "Images/UI/CharCreation/ColorHair", MenuText::Hair, MenuText::HairColor, &Player::hairColor},
    {&Layout::Shirt, "Images/UI/CharCreation/ColorShirt", MenuText::Shirt, MenuText::Shirt, &Player::shirtColor},
    {&Layout::Undershirt, "Images/UI/CharCreation/ColorUndershirt", MenuText::Undershirt, MenuText::Undershirt,
     &Player::underShirtColor},
    {&Layout::Pants, "Images/UI/CharCreation/ColorPants", MenuText::Pants, MenuText::Pants, &Player::pantsColor},
    {&Layout::Shoes, "Images/UI/CharCreation/ColorShoes", MenuText::Shoes, MenuText::Shoes, &Player::shoeColor},
};

// Needs a pending player, which Setup provides; what the pages change here is what gets saved.
Player& Character() {
    return Deref(Main::PendingPlayer());
}

void DrawPreview() {
    const Panel_Layout& box = Layout::Instance->CharacterPosition;
    GUIPanel::Draw(box);
    Character().PlayerFrame();
    CharacterPreview::UpdateAnim(Character(), true);
    CharacterPreview::DrawPlayerUI(Character(), LayoutCalculator::GetAnchoredPosition(box) + kCharacterDrawOffset,
                                   box.Size);
}

// Ties each option's button to its value, name and description. For example, SoftCore is at index
// 1, so DrawDifficulty takes the description MenuText::DeathCostsCoins from that entry.
ChoiceField DifficultyField() {
    Layout& layout = *Layout::Instance;
    return {
        layout.Difficulty,
        layout.DifficultyTitle,
        "Mobile.Difficulty",
        layout.OptionsGreyout,
        layout.OptionsBacking,
        {{&layout.JourneyOption, PlayerDifficultyID::Creative, "UI.Creative", "UI.CreativeDescriptionPlayer"},
         {&layout.SoftcoreOption, PlayerDifficultyID::SoftCore, "UI.Softcore", MenuText::DeathCostsCoins},
         {&layout.MediumCoreOption, PlayerDifficultyID::MediumCore, "UI.Mediumcore", MenuText::DeathDropsEverything},
         {&layout.HardCoreOption, PlayerDifficultyID::Hardcore, "UI.Hardcore", MenuText::OneLife}}};
}

// The position is ignored: an open field claims the whole screen, not just its own area.
bool IsOverOptions(Vector2) {
    // An invitation can take the user off the screen while a field is open.
    return Main::menuMode() == MenuModes::PlayerCreate;
}

} // namespace

void GUIPlayerCreateMenu::LoadContent(ContentManager& content) {
    // Info is left out, as its row has no icon to load.
    for (int tab = Gender; tab < TabCount; tab++) {
        _tabIcons[tab] = content.Load<Texture2D>(kTabs[tab].icon);
    }
}

const TransactionButton_Layout& GUIPlayerCreateMenu::TabButton(int tab) {
    return Layout::Instance->*kTabs[tab].button;
}

void GUIPlayerCreateMenu::Setup() {
    // A new object each time, so nothing of an abandoned character is carried over.
    Main::PendingPlayer() = std::make_shared<Player>();
    Character().name.clear();
    Character().difficulty = PlayerDifficultyID::SoftCore;
    CurrentSelection = Info;
    // The hair styles on offer depend on the screen.
    Main::menuMode() = MenuModes::PlayerCreate;
    RandomisePlayer(Character());
}

void GUIPlayerCreateMenu::Draw() {
    const Layout& layout = *Layout::Instance;
    TakeFocus(_controllerInput);
    RestartBatch();
    GUIPanel::Draw(layout.Backing);
    GUIPanel::Draw(layout.CharacterBacking);
    DrawTabs();
    DrawMainButtons();
    DrawPreview();

    if (CurrentSelection == Info) {
        DrawInfoPage();
    } else if (CurrentSelection == Gender) {
        DrawStylePage();
    } else if (CurrentSelection == ChangeHair) {
        DrawHairPage();
    } else {
        // Safe to dereference only because Info has been handled above: the pages that get here
        // all have a colour in the table. They return early and so go without the select hint.
        DrawColourPage(Character().*kTabs[CurrentSelection].colour);
        return;
    }
    AddSelectHint();
}

// Used for paging and for clicks alike, so that whatever is open on the old page is closed either
// way.
void GUIPlayerCreateMenu::SelectTab(int tab) {
    CurrentSelection = tab;
    // These are globals shared by the colour pages, so what one page left in them would otherwise
    // still be there on the next.
    Main::hBar() = Main::sBar() = Main::lBar() = -1;
    // Only the first page can close these, so they must not outlast it.
    if (displayOptions) {
        CloseOptions();
    }
    if (editingPlayerName) {
        CloseNameEdit();
    }
}

void GUIPlayerCreateMenu::DrawTabs() {
    const Layout& layout = *Layout::Instance;
    AddHint(Navigation().NextPage, "Mobile.ControlsPageNext");
    AddHint(Navigation().PreviousPage, "Mobile.ControlsPagePrevious");
    if (const int turn = Navigation().NextPagePressed() - Navigation().PreviousPagePressed(); turn != 0) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        // TabCount is added because a C++ remainder keeps the sign. With ten tabs, one back from
        // the first is 0 - 1 + 10 = 9, the last; one on from the last is 20 % 10 = 0.
        SelectTab((CurrentSelection + turn + TabCount) % TabCount);
        _controllerInput.NavigateIntoCurrentPage(true);
    }

    Main::LoadHair(Character().hair);
    for (int tab = 0; tab < TabCount; tab++) {
        // Read anew on each draw, so an icon follows its colour while that is being edited.
        const std::optional<Color> tint =
            kTabs[tab].colour ? std::optional(Character().*kTabs[tab].colour) : std::nullopt;
        if (GUITransactionButton::Draw(TabButton(tab), TabIcon(tab), Language::GetTextValue(kTabs[tab].labelKey), false,
                                       _tabScales[tab], tint, tab == CurrentSelection) == InputState::Clicked) {
            SoundEngine::PlaySound(SoundID::MenuOpen);
            SelectTab(tab);
            // A click goes straight to the hair style that is worn, whereas paging enters the page
            // in the general way.
            if (tab == ChangeHair) {
                _controllerInput.SelectCurrentHair();
            }
        }
    }

    GUITransactionButton::LoadButtonRegion(TabButton(CurrentSelection), TabButton(CurrentSelection).Scale);
    // Taken after the loop, so the title already fits a tab that was clicked in this frame.
    GUIStringButton::DrawButton(layout.Title, Language::GetTextValue(kTabs[CurrentSelection].titleKey), TitleScale);
    GUIPanel::Draw(layout.MenuDivider);
    GUIPanel::Draw(layout.MenuDivider2);
}

void GUIPlayerCreateMenu::DrawMainButtons() {
    Layout& layout = *Layout::Instance;
    if (DrawActionButton(UIAction(LinkedControlType::Action4), layout.Create, Language::GetTextValue(MenuText::Create),
                         createButtonScale, IsBusy())) {
        SoundEngine::PlaySound(SoundID::MenuOpen);
        // Creation is handed over as a callback, so it goes through the disk space check and is
        // not started directly.
        Gui().GUILowDiskSpacePopup->CheckDiskSpace([this] { CreatePlayer(); });
    }
    if (DrawActionButton(UIAction(LinkedControlType::Action2), layout.Back, Language::GetTextValue(MenuText::Back),
                         backButtonScale, IsBusy()) ||
        EscapeReleased()) {
        // One press undoes one step: it closes an open list before it leaves the screen. While a
        // name is being typed nothing happens here, as DrawName gets the outcome from the field
        // itself.
        if (displayOptions) {
            SoundEngine::PlaySound(SoundID::MenuTick);
            CloseOptions();
        } else if (!editingPlayerName) {
            Back();
        }
    }
}

// Returns true on a press and leaves it to the caller what to randomise. The caller also passes
// the place of the button.
bool GUIPlayerCreateMenu::DrawRandomiseButton(TransactionButton_Layout& layout) {
    if (!DrawActionButton(UIAction(LinkedControlType::Action3), layout, Language::GetTextValue("Mobile.Randomize"),
                          randomiseButtonScale, IsBusy())) {
        return false;
    }
    SoundEngine::PlaySound(SoundID::MenuTick);
    // After a press without a pad, the pad's position is moved to this button, so that navigation
    // goes on from there.
    if (!PadActive()) {
        _controllerInput.area = Controller::Area::MainButtons;
        _controllerInput.mainButton = Controller::Randomise;
        Navigation().UpdateCursorPosition();
    }
    return true;
}

// Brings the pad's position in line after a press made without it; an active pad keeps its own.
// Without an element, the page is entered but no item in it is chosen.
void GUIPlayerCreateMenu::FocusPage(int* element, int value) {
    if (PadActive()) {
        return;
    }
    _controllerInput.NavigateIntoCurrentPage(true);
    if (element != nullptr) {
        *element = value;
    }
    Navigation().UpdateCursorPosition();
}

void GUIPlayerCreateMenu::DrawInfoPage() {
    if (DrawRandomiseButton(Layout::Instance->Randomise)) {
        RandomisePlayer(Character());
    }
    // The description is filled in by DrawDifficulty further down, so the text drawn here comes
    // from the draw before.
    GUITransactionButton::Draw(Layout::Instance->TypeDescription, nullptr, typeDescription, false, DifficultyScale,
                               displayOptions);

    // What is open lies on top.
    if (displayOptions) {
        DrawName();
        DrawDifficulty();
    } else {
        DrawDifficulty();
        DrawName();
    }
}

void GUIPlayerCreateMenu::DrawName() {
    Layout& layout = *Layout::Instance;
    const TextField field{layout.PlayerName, layout.NameTitle, layout.PlayerNameEdit, layout.Greyout, "Mobile.Name"};
    // The blocker would also shut out the open field, so it is lifted while the field is drawn and
    // set again below for what comes after.
    if (editingPlayerName) {
        _optionsBlocker.SetActive(false);
    }
    const bool clicked = field.DrawButton(Character().name, "Mobile.NamePlayerEmpty", editingPlayerName, NameScale);
    field.DrawTitle();
    if (clicked && !editingPlayerName) {
        FocusPage();
        EnterName();
    }
    // A name wanted for creation is typed on the separate name screen, so the field here leaves
    // the input alone. A click that has just opened the field passes this test and is edited in
    // the same frame.
    if (!editingPlayerName || editPlayerNameForCreate) {
        return;
    }

    _optionsBlocker.SetActive(true);
    const TextField::Outcome outcome = field.Edit(_playerName, clicked, kLongestName);
    // Typing goes to a copy, and only confirming writes it back, so any other ending keeps the old
    // name.
    if (outcome == TextField::Outcome::Confirmed) {
        Character().name = Trimmed(_playerName);
    }
    if (outcome != TextField::Outcome::Typing) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        CloseNameEdit();
    }
}

// Opens the field on the page itself. It clears the flag for creation, which a visit to the name
// screen may have left set, and drops earlier input so that it does not end up in the name.
void GUIPlayerCreateMenu::EnterName() {
    editingPlayerName = true;
    editPlayerNameForCreate = false;
    SoundEngine::PlaySound(SoundID::MenuTick);
    Main::clrInput();
    _playerName = Character().name;
    _optionsBlocker.Register(IsOverOptions);
    _controllerInput.infoElement = Controller::Name;
}

// Undoes EnterName. SelectTab calls it too, so it must not rely on the first page being drawn.
void GUIPlayerCreateMenu::CloseNameEdit() {
    Main::CloseKeyboard();
    editingPlayerName = false;
    _optionsBlocker.Unregister();
    _controllerInput.infoElement = Controller::Name;
}

void GUIPlayerCreateMenu::DrawDifficulty() {
    constexpr float kOptionPadding = 40;
    const ChoiceField field = DifficultyField();
    const int difficulty = Character().difficulty;
    _pulldownShift = field.Shift(difficulty);
    typeDescription = Language::GetTextValue(field.options[field.IndexOf(difficulty)].descriptionKey);
    // Stays set until the button counts as released. The test at the end waits for this; otherwise
    // the click that opened the list could also choose from it or close it.
    optionOpenClicked = optionOpenClicked && !Main::mouseLeftRelease();

    const bool wasOpen = displayOptions;
    if (wasOpen) {
        _optionsBlocker.SetActive(false);
    }
    const bool clicked = field.DrawButton(difficulty, wasOpen, editingPlayerName, false, DifficultyScale);
    if (clicked && !wasOpen) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        optionOpenClicked = true;
        displayOptions = true;
        _optionsBlocker.Register(IsOverOptions);
        _controllerInput.NavigateIntoCurrentPage(true);
    }
    if (!displayOptions) {
        return;
    }

    // Null unless an option was chosen. A release elsewhere or the pad's back button still closes
    // the list, and the old difficulty is then written back unchanged.
    const ChoiceField::Option* chosen = field.DrawOptions(difficulty, kOptionPadding, 0, DifficultyScale);
    _optionsBlocker.SetActive(true);
    if (!optionOpenClicked && (chosen != nullptr || PointerReleased() || PadBackReleased())) {
        Character().difficulty = ToByte(chosen != nullptr ? chosen->value : difficulty);
        SoundEngine::PlaySound(SoundID::MenuTick);
        CloseOptions();
    }
}

// Reached by a choice, by Back and by a change of tab. The pad's position is left on the
// difficulty button.
void GUIPlayerCreateMenu::CloseOptions() {
    displayOptions = false;
    _optionsBlocker.Unregister();
    _controllerInput.infoElement = Controller::Difficulty;
}

// A name of nothing but spaces counts as missing. Both flags are then needed: the first makes the
// name screen read input, the second makes Enter there create the character at once.
void GUIPlayerCreateMenu::CreatePlayer() {
    if (!Trimmed(Character().name).empty()) {
        CreateAndSave();
        return;
    }
    editingPlayerName = true;
    editPlayerNameForCreate = true;
    Main::menuMode() = MenuModes::PlayerName;
    Main::clrInput();
}

void GUIPlayerCreateMenu::CreateAndSave() {
    Character().name = Trimmed(Character().name);
    // Has to come before saving, so that the items are in the file. The list is then loaded again
    // before the new character is selected in it.
    SetupStartingItems(Character());
    const std::shared_ptr<PlayerFileData> saved = PlayerFileData::CreateAndSave(Main::PendingPlayer());
    Main::LoadPlayers();
    GoTo(MenuModes::PlayerSelect, SoundID::MenuOpen);
    Gui().GUIPlayerSelectMenu->SelectAndHighlight(*saved);
}

void GUIPlayerCreateMenu::Back() {
    GoTo(MenuModes::PlayerSelect, SoundID::MenuClose);
    // With no characters there is nothing to select, so it goes back one screen further.
    if (Gui().GUIPlayerSelectMenu->SortedPlayerData.empty()) {
        Gui().GUIPlayerSelectMenu->Back();
    }
}

void GUIPlayerNameMenu::Draw() {
    const PlayerName_Layout& layout = *PlayerName_Layout::Instance;
    GUIPlayerCreateMenu& creation = *Gui().GUIPlayerCreateMenu;
    // Input is read only while this flag is set, and Escape or Enter clears it. The prompt below
    // is drawn either way.
    if (creation.editingPlayerName) {
        editPlayerName = ReadPrompt(layout.InputCharacterName, editPlayerName, kLongestName);
        if (Main::inputTextEscape || Main::inputTextEnter) {
            creation.editingPlayerName = false;
            // Escape wins if both keys arrive together, and the name then stays as it was.
            if (!Main::inputTextEscape) {
                Character().name = Trimmed(editPlayerName);
            }
            // Creates only if Enter was pressed, the trimmed name is not empty and CreatePlayer
            // asked for it. Entering just spaces therefore leads back to the creation screen with
            // an empty name.
            if (!Main::inputTextEscape && !Character().name.empty() && creation.editPlayerNameForCreate) {
                creation.CreateAndSave();
            } else {
                GoTo(MenuModes::PlayerCreate, SoundID::MenuClose);
            }
        }
    }

    RestartBatch();
    DrawPrompt(layout.Title, Language::GetTextValue(MenuText::CharacterName), layout.InputCharacterName,
               editPlayerName);
}

} // namespace sod
