#pragma once

#include "interface/menus/creation/FormFields.h"
#include "interface/menus/creation/GUIWorldCreateController.h"
#include "interface/menus/creation/NewWorld.h"

namespace sod {

/// The page on which a new world's size, difficulty, evil, name and seed are chosen.
class GUIWorldCreateMenu : public NewWorldOptions {
public:
    using Field = GUIWorldCreateController::Field;

    static void LoadContent(ContentManager& content);

    /// Starts afresh, with a random name and seed.
    void Setup(bool journeyCharacter);
    void Draw();
    void GenerateSeed();
    void GenerateName();
    /// Creates the world, once the device has been found able to hold it.
    void CreateWorldCheck();
    /// Asks for a name first if there is none.
    void CreateWorld();
    void Back();

    // Of the three fields that have a list.
    Menus::ChoiceField Choice(Field field) const;
    int& ValueOf(Field field);
    /// How many options move from the list's start to its end.
    int WrapCount(Field field);
    bool IsTyping() const { return _editing.has_value(); }
    bool IsTypingName() const { return _editing == Field::Name; }

    std::optional<Field> openList;

private:
    void DrawImage() const;
    void DrawFields();
    void DrawChoice(Field field);
    void DrawTextField(Field field);
    void DrawRandomiseButtons();
    void DrawMainButtons();
    void Open(Field field);
    void CloseField();

    // By the options' values; the evil's count from -1.
    static inline Array<std::shared_ptr<Texture2D>, 4> _previewBackgrounds;
    static inline Array<std::shared_ptr<Texture2D>, 4> _previewBunnies;
    static inline Array<std::shared_ptr<Texture2D>, 3> _previewSizes;
    static inline Array<std::shared_ptr<Texture2D>, 3> _previewEvils;

    GUIWorldCreateController _controllerInput{*this};
    Menus::InputBlocker _optionsBlocker;
    bool _journeyCharacter = false;
    /// The name or the seed, while it is being typed, and the text so far.
    std::optional<Field> _editing;
    std::string _typed;
    /// The press that opened the list is still held.
    bool optionOpenClicked = false;
    std::string description;

    Array<float, 7> _fieldScales{};
    float _optionScale = 1;
    float randomiseButtonScale = 0;
    float generateNameScale = 1;
    float generateSeedScale = 1;
};

/// Asks for the name of a world that was about to be created without one.
class GUIWorldNameMenu {
public:
    void Draw();

    bool editingWorldName = false;
    bool editWorldNameForCreate = false;
};

} // namespace sod
