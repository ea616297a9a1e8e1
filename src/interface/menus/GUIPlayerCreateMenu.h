#pragma once

#include "interface/menus/MenuControls.h"
#include "interface/menus/creation/GUIPlayerCreateController.h"
#include "interface/widgets/ColourSliders.h"

namespace sod {

/// Builds `Main::PendingPlayer`: its name, difficulty and looks, a tab for each.
class GUIPlayerCreateMenu {
public:
    enum ItemSelection { Info, Gender, Skin, Eyes, ChangeHair, Hair, Shirt, Undershirt, Pants, Shoes, TabCount };

    static void LoadContent(ContentManager& content);
    static const TransactionButton_Layout& TabButton(int tab);
    /// Null for the first tab, whose picture is in the layout.
    static Texture2D* TabIcon(int tab) { return _tabIcons[tab].get(); }

    /// Starts on a new character with random looks.
    void Setup();
    void Draw();
    /// Asks for a name first if there is none.
    void CreatePlayer();
    void CreateAndSave();
    void Back();

    int CurrentSelection = Info;
    /// The list of difficulties is open.
    bool displayOptions = false;
    /// The name is being typed, here or on the screen that asks for it.
    bool editingPlayerName = false;
    /// That screen goes on to create the character.
    bool editPlayerNameForCreate = false;
    float _pulldownShift = 0;
    float hairScrollOffset = 0;

private:
    bool IsBusy() const { return displayOptions || editingPlayerName; }
    void SelectTab(int tab);
    void DrawTabs();
    void DrawMainButtons();
    bool DrawRandomiseButton(TransactionButton_Layout& layout);
    /// After a touch, a gamepad goes on from where the finger was.
    void FocusPage(int* element = nullptr, int value = 0);

    void DrawInfoPage();
    void DrawName();
    void EnterName();
    void CloseNameEdit();
    void DrawDifficulty();
    void CloseOptions();

    void DrawStylePage();
    void StyleDraw(int style, Vector2 position);
    void DrawHairPage();
    void HairDraw(int index, Vector2 position, float scale);
    void DrawColourPage(Color& colour);

    static inline Array<std::shared_ptr<Texture2D>, TabCount> _tabIcons;

    GUIPlayerCreateController _controllerInput{*this};
    Menus::InputBlocker _optionsBlocker;
    /// The press that opened the list is still held.
    bool optionOpenClicked = false;
    std::string _playerName;
    std::string typeDescription;
    int styleOver = -1;
    int hairOver = -1;
    float hairScrollMomentum = 0;
    int hairScrollDragging = 0;
    Vector2 hairDragOffset;
    ColourSliders _colourSliders;

    Array<float, TabCount> _tabScales{};
    float createButtonScale = 1;
    float backButtonScale = 1;
    float randomiseButtonScale = 1;
    float TitleScale = 1;
    float NameScale = 0;
    float DifficultyScale = 0;
};

/// Asks for the name of a character that was about to be created without one.
class GUIPlayerNameMenu {
public:
    void Draw();

private:
    std::string editPlayerName;
};

} // namespace sod
