/*
 * Draws the page on which a new world is set up and the prompt that asks for a missing name, and
 * starts the generation. The name lives in Main::newWorldName, which both pages write; the other
 * choices stay in the menu object. An open list or text field is drawn last, with a blocker
 * against presses on the rest. Create leads through a disk check, the reading of the seed and, for
 * a large world, a memory check to CreateWorld. That either hands its progress to the generating
 * page or turns to the prompt, from which Enter starts the same chain again.
 */
#include "interface/menus/GUIWorldCreateMenu.h"

#include "base/utils/Strings.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/content/ContentManager.h"
#include "framework/graphics/Texture2D.h"
#include "game/state/GameRandom.h"
#include "game/state/InterfaceState.h"
#include "game/state/MenuState.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/input/controller/ControllerActionManager.h"
#include "interface/layouts/WorldCreateMenu_Layout.h"
#include "interface/layouts/WorldName_Layout.h"
#include "interface/menus/GUIWorldGenerateMenu.h"
#include "interface/menus/GUIWorldSelectMenu.h"
#include "interface/menus/Warnings.h"
#include "interface/overlays/TextInput.h"

namespace sod {

using namespace Menus;

namespace {

/// One that another world shows names that world's options, too.
constexpr int kLongestSharedSeed = 100;
// Holds for the separate prompt alone; the box on the page takes its limit from the layout's
// WorldNameMaxLength.
constexpr int kLongestPromptedName = 20;

WorldCreateMenu_Layout& Layout() {
    return *WorldCreateMenu_Layout::Instance;
}

// Both the Create button and the name prompt come through here. The callback captures nothing and
// finds the menu through Gui(), so it does not depend on which of the two pages asked.
void CreateIfRoom() {
    Gui().GUILowDiskSpacePopup->CheckDiskSpace([] { Gui().GUIWorldCreateMenu->CreateWorldCheck(); });
}

} // namespace

// The textures are static, so one call serves the class, and it has to come before DrawImage
// indexes them.
void GUIWorldCreateMenu::LoadContent(ContentManager& content) {
    const auto load = [&](std::string_view name) {
        return content.Load<Texture2D>(fmt::format("Images/UI/WorldCreation/{}", name));
    };
    // Indexed by the difficulty's value, so the order must follow GameModeID. The fourth place,
    // journey's, has the normal background again, while its bunny below is its own.
    _previewBackgrounds = {load("PreviewDifficultyNormal1"), load("PreviewDifficultyExpert1"),
                           load("PreviewDifficultyMaster1"), load("PreviewDifficultyNormal1")};
    _previewBunnies = {load("PreviewDifficultyNormal2"), load("PreviewDifficultyExpert2"),
                       load("PreviewDifficultyMaster2"), load("PreviewDifficultyCreative2")};
    _previewSizes = {load("PreviewSizeSmall"), load("PreviewSizeMedium"), load("PreviewSizeLarge")};
    // Random comes first because DrawImage subtracts RandomEvil from the value: -1 becomes place
    // 0.
    _previewEvils = {load("PreviewEvilRandom"), load("PreviewEvilCorruption"), load("PreviewEvilCrimson")};
}

void GUIWorldCreateMenu::Setup(bool journeyCharacter) {
    _journeyCharacter = journeyCharacter;
    // This must be a mode that Choice leaves enabled for the character: journey alone for a
    // journey character, one of the other three for the rest.
    difficulty = journeyCharacter ? GameModeID::Creative : GameModeID::Normal;
    Main::SetGameMode(difficulty);
    worldSize = Medium;
    evilType = RandomEvil;
    // Left empty, it is filled with the default text by the next Draw, and stays so until an
    // option or a text field is picked.
    description.clear();
    GenerateSeed();
    GenerateName();
}

void GUIWorldCreateMenu::GenerateSeed() {
    newWorldSeed = std::to_string(Main::rand().Next());
}

void GUIWorldCreateMenu::GenerateName() {
    Main::newWorldName = RandomWorldName(Layout().WorldNameMaxLength);
}

// Builds the list's description afresh from the layout on each call. Every option ties its button
// to the value that ValueOf stores, so the numbers drawn here and those kept in the menu have to
// agree.
ChoiceField GUIWorldCreateMenu::Choice(Field field) const {
    WorldCreateMenu_Layout& page = Layout();
    if (field == Field::Size) {
        return {page.WorldValue,
                page.WorldSizeTitle,
                "Mobile.CreateWorldSizeTitle",
                page.OptionsGreyout,
                page.WorldOptionsBacking,
                {{&page.Small, Small, "UI.WorldSizeSmall", "UI.WorldDescriptionSizeSmall"},
                 {&page.Medium, Medium, "UI.WorldSizeMedium", "UI.WorldDescriptionSizeMedium"},
                 {&page.Large, Large, "UI.WorldSizeLarge", "UI.WorldDescriptionSizeLarge"}}};
    }
    if (field == Field::Difficulty) {
        const auto option = [this](TransactionButton_Layout& button, int mode, const char* label, const char* text) {
            // Journey characters and journey worlds go only with each other. For a journey
            // character, Journey gives true != true and stays enabled, while Expert gives false !=
            // true and is disabled; for other characters it is the reverse.
            const bool disabled = (mode == GameModeID::Creative) != _journeyCharacter;
            return ChoiceField::Option{&button, mode, label, text, disabled};
        };
        return {page.DifficultyValue,
                page.DifficultyTitle,
                "Mobile.CreateWorldDifficultyTitle",
                page.OptionsGreyout,
                page.DifficultyOptionsBacking,
                {option(page.Journey, GameModeID::Creative, "UI.Creative", "UI.WorldDescriptionCreative"),
                 option(page.Normal, GameModeID::Normal, "UI.Normal", "UI.WorldDescriptionNormal"),
                 option(page.Expert, GameModeID::Expert, "UI.Expert", "UI.WorldDescriptionExpert"),
                 option(page.Master, GameModeID::Master, "UI.Master", "UI.WorldDescriptionMaster")}};
    }
    // Whatever is neither size nor difficulty ends up here, so a text field must not be passed in.
    // ValueOf falls through to the evil in the same way.
    return {page.EvilTypeValue,
            page.EvilTypeTitle,
            "UI.WorldCreationEvil",
            page.OptionsGreyout,
            page.EvilTypeOptionsBacking,
            {{&page.EvilRandom, RandomEvil, MiscText::RandomEvil, "UI.WorldDescriptionEvilRandom"},
             {&page.EvilCorruption, Corruption, MiscText::Corruption, "UI.WorldDescriptionEvilCorrupt"},
             {&page.EvilCrimson, Crimson, MiscText::Crimson, "UI.WorldDescriptionEvilCrimson"}}};
}

// Returns a reference, through which DrawChoice writes the picked option straight into the new
// world's settings.
int& GUIWorldCreateMenu::ValueOf(Field field) {
    return field == Field::Size ? worldSize : field == Field::Difficulty ? difficulty : evilType;
}

// Measures how far the list would run past the bottom of the screen, and turns that into whole
// options to be moved from its start to its end. The size list is never wrapped.
int GUIWorldCreateMenu::WrapCount(Field field) {
    constexpr float kBottomMargin = 20;
    if (field == Field::Size) {
        return 0;
    }
    const ChoiceField list = Choice(field);
    const Rectangle tested =
        GUITransactionButton::GetRegion(field == Field::Difficulty ? Layout().Master : Layout().EvilRandom);
    // With a spacing of 100, no shift and a screen 720 high, a tested button at 650 gives 650 -
    // 720 + 100 + 20 = 50, which rounds up to one option. At 600 the result is 0, and below that
    // the negative count is raised to 0.
    const float overhang = ToFloat(tested.Y - LayoutCalculator::ScreenSize().Y) - list.Shift(ValueOf(field)) +
                           list.Spacing() + kBottomMargin;
    return Max(ToInt(std::ceil(overhang / list.Spacing())), 0);
}

void GUIWorldCreateMenu::Draw() {
    WorldCreateMenu_Layout& layout = Layout();
    // The exchange claims the navigation on every frame, but the controller input is activated
    // only on the frame in which something else had held it, and only with a pad in use.
    if (std::exchange(Navigation().CurrentNavigationItem, &_controllerInput) != &_controllerInput && PadActive()) {
        _controllerInput.Activate();
    }
    RestartBatch();
    GUIPanel::Draw(layout.Backing);
    DrawImage();
    GUIPanel::Draw(layout.MenuDivider2);
    if (description.empty()) {
        description = Language::GetTextValue("UI.WorldDescriptionDefault");
    }
    // A local that starts at 1 on each frame, so no change that DrawButton makes to it carries
    // over to the next.
    float descriptionScale = 1;
    DrawButton(layout.Description, description, descriptionScale);
    GUIPanel::Draw(layout.MenuDivider);

    // Before the fields, so that an open one covers them and the press that closes it does not reach them.
    DrawMainButtons();
    DrawRandomiseButtons();
    DrawFields();
    AddSelectHint();
}

void GUIWorldCreateMenu::DrawImage() const {
    const Panel_Layout& frame = Layout().Image;
    // The border takes 5/58 of the shorter side, both edges together. A frame 116 square gives 10,
    // so the layers are 106 square and, being centred, leave 5 at each edge.
    const float border = 5 * Min(frame.Size.X, frame.Size.Y) / 58;
    const Vector2 inner = frame.Size - Vector2(border, border);
    const ScopedValue stretched(GUIPanel::forceRescale, true);
    // Back to front: background, size, evil, bunny. The frame follows after the loop, so that it
    // covers their edges.
    for (const auto& layer : {_previewBackgrounds[difficulty], _previewSizes[worldSize],
                              _previewEvils[evilType - RandomEvil], _previewBunnies[difficulty]}) {
        GUIPanel::DrawBacking(LayoutCalculator::GetAnchoredPosition(frame) - inner / 2, inner, layer.get(),
                              Color::White);
    }
    GUIPanel::Draw(frame);
}

void GUIWorldCreateMenu::DrawFields() {
    const auto draw = [this](Field field) {
        if (field >= Field::Name) {
            DrawTextField(field);
        } else {
            DrawChoice(field);
        }
    };
    // An open list goes before a text field if both are set. Whichever it is gets skipped in the
    // loop and drawn after it, because its options or box lie over its neighbours.
    const std::optional<Field> onTop = openList ? openList : _editing;
    for (const Field field : {Field::Name, Field::Seed, Field::Evil, Field::Difficulty, Field::Size}) {
        if (field != onTop) {
            draw(field);
        }
    }
    if (onTop) {
        // The blocker is lifted only while the open field is drawn, so that this field can take
        // presses. The closed ones above were drawn with it on, and it goes back on for the
        // buttons of the next frame.
        _optionsBlocker.SetActive(false);
        draw(*onTop);
    }
    _optionsBlocker.SetActive(true);
}

// Does what lists and text fields have in common on opening. It does not record which field is
// open: the caller has to set openList or _editing itself.
void GUIWorldCreateMenu::Open(Field field) {
    SoundEngine::PlaySound(SoundID::MenuTick);
    _controllerInput.selectedItem = field;
    if (!PadActive()) {
        Navigation().UpdateCursorPosition();
    }
    // A press that arrives once the menu has gone to another page closes the field, and with it
    // the blocker. The answer is true either way.
    _optionsBlocker.Register([this](Vector2) {
        if (Main::menuMode() != MenuModes::WorldCreate) {
            CloseField();
        }
        return true;
    });
}

// Ends whichever kind of field is open. The text in _typed is not stored here, so a name that was
// not confirmed is dropped, and the next opening overwrites it.
void GUIWorldCreateMenu::CloseField() {
    if (_editing) {
        Main::CloseKeyboard();
    }
    _editing.reset();
    openList.reset();
    _optionsBlocker.Unregister();
}

void GUIWorldCreateMenu::DrawChoice(Field field) {
    constexpr float kOptionPadding = 60;
    const ChoiceField list = Choice(field);
    int& value = ValueOf(field);
    const bool open = openList == field;
    // The flag lasts until the mouse button is released. While it stands, the options below are
    // drawn but not acted on, so the press that opened the list cannot also pick from it.
    optionOpenClicked = optionOpenClicked && !Main::mouseLeftRelease();
    const bool clicked = list.DrawButton(value, open, false, openList.has_value(), _fieldScales[field]);
    if (!open) {
        if (clicked) {
            Open(field);
            openList = field;
            optionOpenClicked = true;
            // The controller starts on the option in force, not at the top of the list.
            _controllerInput.optionIndex = list.IndexOf(value);
        }
        return;
    }

    const ChoiceField::Option* chosen = list.DrawOptions(value, kOptionPadding, WrapCount(field), _optionScale);
    // A release that picked nothing gets past this test, so it closes the list and leaves the
    // value as it was.
    if (optionOpenClicked || (chosen == nullptr && !PointerReleased())) {
        return;
    }
    if (chosen != nullptr) {
        value = chosen->value;
        // Pressing the difficulty's own button while its list is open changes nothing, but brings
        // back the description of the mode in force. The other two lists keep the text that was
        // there.
        description = Language::GetTextValue(chosen->descriptionKey);
    } else if (clicked && field == Field::Difficulty) {
        description = Language::GetTextValue(list.options[list.IndexOf(value)].descriptionKey);
    }
    SoundEngine::PlaySound(SoundID::MenuTick);
    CloseField();
}

// Typing goes into _typed, not into the value. The name is copied over only when confirmed,
// whereas the seed is copied on each frame of typing.
void GUIWorldCreateMenu::DrawTextField(Field field) {
    WorldCreateMenu_Layout& page = Layout();
    const bool isName = field == Field::Name;
    const TextField box =
        isName ? TextField{page.WorldName, page.NameTitle, page.WorldNameEdit, page.Greyout, "Mobile.Name"}
               : TextField{page.WorldSeed, page.SeedTitle, page.SeedEdit, page.Greyout, "UI.WorldCreationSeed"};
    std::string& value = isName ? Main::newWorldName : newWorldSeed;
    const bool clicked = box.DrawButton(value, isName ? "Mobile.NameWorldEmpty" : "UI.EnterSeed", _editing == field,
                                        _fieldScales[field]);
    box.DrawTitle();
    if (_editing != field) {
        if (clicked) {
            description = Language::GetTextValue(isName ? "UI.WorldDescriptionName" : "UI.WorldDescriptionSeed");
            Open(field);
            Main::clrInput();
            _editing = field;
            _typed = value;
        }
        return;
    }

    const TextField::Outcome outcome = isName
                                           ? box.Edit(_typed, clicked, page.WorldNameMaxLength, page.WorldNameMaxLength)
                                           : box.Edit(_typed, clicked, kLongestSharedSeed);
    // A seed counts as it is typed, however its entry ends. Phones turn an apostrophe into a quotation mark.
    if (!isName) {
        value = _typed = Utils::ReplaceAll(_typed, "\u2019", "'");
    }
    if (outcome == TextField::Outcome::Confirmed) {
        if (isName) {
            // Trimming can leave nothing: a name of blanks becomes empty, and CreateWorld then
            // asks for one.
            value = Trimmed(_typed);
        } else {
            // A shared seed can bring options with it, so the page may show different choices from
            // here on. CreateWorldCheck does this again, for seeds whose entry ended in another
            // way.
            ProcessNewWorldSeed();
        }
    }
    if (outcome != TextField::Outcome::Typing) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        CloseField();
    }
}

void GUIWorldCreateMenu::DrawRandomiseButtons() {
    WorldCreateMenu_Layout& layout = Layout();
    const int focus = _controllerInput.selectedItem;
    const bool byPad = ControllerActionManager::AnyControllerConnected() && focus >= Field::Name &&
                       DrawActionButton(UIAction(LinkedControlType::Action3), layout.Randomise,
                                        Language::GetTextValue("Mobile.Randomize"), randomiseButtonScale, IsTyping());
    // Both results are fetched before they are tested. Inside the condition, a press on the first
    // would keep the second from being drawn in that frame.
    const bool newName = DrawButton(layout.GenerateName, "", generateNameScale);
    const bool newSeed = DrawButton(layout.GenerateSeed, "", generateSeedScale);
    if (byPad || newName || newSeed) {
        SoundEngine::PlaySound(SoundID::MenuTick);
    }
    if (newName || (byPad && focus == Field::Name)) {
        GenerateName();
    }
    if (newSeed || (byPad && focus == Field::Seed)) {
        GenerateSeed();
    }
}

// Create is disabled while a list is open or text is being typed. Back is disabled only during
// typing, since with a list open it closes the list and stays on the page.
void GUIWorldCreateMenu::DrawMainButtons() {
    WorldCreateMenu_Layout& layout = Layout();
    if (DrawActionButton(UIAction(LinkedControlType::Action4), layout.Create, Language::GetTextValue("UI.Create"),
                         _fieldScales[Field::Create], openList || IsTyping())) {
        Main::statusText = "";
        CreateIfRoom();
    }
    if (DrawActionButton(UIAction(LinkedControlType::Action2), layout.Back, Language::GetTextValue("UI.Back"),
                         _fieldScales[Field::Back], IsTyping()) ||
        EscapeReleased()) {
        if (openList) {
            SoundEngine::PlaySound(SoundID::MenuTick);
            CloseField();
        } else if (!IsTyping()) {
            Back();
        }
    }
}

void GUIWorldCreateMenu::CreateWorldCheck() {
    // First, because a shared seed can ask for a large world.
    ProcessNewWorldSeed();
    if (worldSize < Large) {
        CreateWorld();
    } else {
        // Sizes below Large skip this question; the world is made only if the popup calls back.
        Gui().GUILowMemoryPopup->CheckMemoryAction(GUILowMemoryPopup::MemoryAction::GenerateLarge,
                                                   [this] { CreateWorld(); });
    }
}

// Without a name nothing is generated yet. The prompt is opened instead, and on Enter it starts
// again from the disk check rather than returning here directly.
void GUIWorldCreateMenu::CreateWorld() {
    if (!Main::newWorldName.empty()) {
        DropFocus(_controllerInput);
        // The generating page draws nothing until it has this object.
        Gui().GUIWorldGenerateMenu->Progress = StartWorldGeneration(Main::newWorldName, *this);
        return;
    }
    Gui().GUIWorldNameMenu->editingWorldName = true;
    Gui().GUIWorldNameMenu->editWorldNameForCreate = true;
    GoTo(MenuModes::WorldName, SoundID::MenuOpen);
    Main::clrInput();
}

void GUIWorldCreateMenu::Back() {
    GoTo(MenuModes::WorldSelect, SoundID::MenuClose);
    // With no worlds there is nothing to select, so that page is left as well. Its Back sets the
    // menu mode itself and therefore has to come after the GoTo above.
    if (Gui().GUIWorldSelectMenu->SortedWorldData.empty()) {
        Gui().GUIWorldSelectMenu->Back();
    }
}

void GUIWorldNameMenu::Draw() {
    const WorldName_Layout& layout = *WorldName_Layout::Instance;
    std::string& name = Main::newWorldName;
    if (editingWorldName) {
        // The text goes straight into the shared name, so Escape calls off the creation but does
        // not restore what stood there before.
        name = ReadPrompt(layout.InputWorldName, name, kLongestPromptedName);
        if (Main::inputTextEscape || Main::inputTextEnter) {
            editingWorldName = false;
            name = Trimmed(name);
            // Also where a refused creation comes back to.
            Main::menuMode() = MenuModes::WorldCreate;
            // Only Enter with something left after trimming goes on to create, and only if the
            // prompt was opened for that. Otherwise the creation page just comes back.
            if (Main::inputTextEscape || name.empty() || !editWorldNameForCreate) {
                SoundEngine::PlaySound(SoundID::MenuClose);
            } else {
                CreateIfRoom();
            }
        }
    }

    RestartBatch();
    DrawPrompt(layout.Title, Language::GetTextValue(MenuText::WorldName), layout.InputWorldName, name);
}

} // namespace sod
