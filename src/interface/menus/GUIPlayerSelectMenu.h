#pragma once

#include "interface/menus/saves/GUISaveList.h"
#include "interface/menus/saves/SaveListNavigators.h"

namespace sod {

class PlayerFileData;

/// The list of the user's characters.
class GUIPlayerSelectMenu final : public GUISaveList {
public:
    static constexpr int kLongestName = 20;

    void Draw();
    void Back();
    void ActionNew();
    /// Goes on to the creation of a character if there is none.
    void CreateIfEmpty();

    /// Takes the list over from `Main::PlayerList`, favourites first.
    void SortPlayers();
    void SelectAndHighlight(const PlayerFileData& playerData);
    /// Reloads the characters, and chooses the active one again.
    void RefreshPlayers();

    Geometry Cards() const override;
    int Count() const override { return _playerCount; }

    List<std::shared_ptr<PlayerFileData>> SortedPlayerData;
    /// Cleared by whoever opens the list, so that the same press does not land on a card.
    bool allowItemClicking = false;
    bool SyncingPlayers = false;

private:
    void DrawCard(int index, Rectangle region) override;
    /// False when an edit of the name has ended, and with it the card's frame.
    bool DrawName(int index);
    void DrawSelectionButtons();
    void HandleTouch(int index, Rectangle region);
    void Choose(std::shared_ptr<PlayerFileData> character);
    void ToggleFavourite(PlayerFileData& character);
    void Sort();

    void OpenNameEdit();
    void CloseNameEditAndSave();

    float TitleScale = 1;
    float BackScale = 1;
    float NewScale = 1;
    float PlayScale = 1;
    float EditNameScale = 1;
    float DeleteScale = 1;
    float FavoriteScale = 1;
    int _playerCount = 0;
    int SelectedItemForTextEdit = 0;
    GUIControllerPlayerSelect _controllerInput{*this};
};

} // namespace sod
