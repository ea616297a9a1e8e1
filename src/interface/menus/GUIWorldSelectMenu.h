#pragma once

#include "interface/menus/saves/GUISaveList.h"
#include "interface/menus/saves/SaveListNavigators.h"

namespace sod {

class WorldFileData;

/// The list of worlds, with those that the chosen character can play first.
class GUIWorldSelectMenu final : public GUISaveList {
public:
    /// `Main::statusText` says why the user has been sent back here; it shows until they move on. Set on any thread.
    static inline std::atomic<bool> ShowsStatusText = false;

    static bool CanWorldBePlayed(const WorldFileData& world);
    /// Enters the active world, or goes on to hosting it.
    static void PlayWorld();
    /// The same, once the device has been found able to hold it.
    static void PlayWorldCheck();

    void Draw();
    void Back();
    void ActionNew();
    /// Goes on to the creation of a world if there is none.
    void CreateIfEmpty();

    /// Takes the list over from `Main::WorldList`, with nothing selected.
    void SortWorlds();
    /// The world stands among the favourites until the next sort.
    void SelectAndHighlight(const WorldFileData& world);

    Geometry Cards() const override;
    int Count() const override { return _worldCount; }

    List<std::shared_ptr<WorldFileData>> SortedWorldData;
    bool SyncingWorlds = false;

private:
    void DrawCard(int index, Rectangle region) override;
    /// False when an edit of the name has ended, and with it the card's frame.
    bool DrawName(int index, Rectangle region);
    void DrawSelectionButtons();
    void HandleTouch(int index, Rectangle region);
    void Play(WorldFileData& world);
    void ToggleFavourite(const std::shared_ptr<WorldFileData>& world);
    void Sort();

    void OpenNameEdit();
    void CloseNameEditAndSaveIf();

    float TitleScale = 1;
    float BackScale = 1;
    float NewScale = 1;
    float PlayScale = 1;
    float DeleteScale = 1;
    float FavoriteScale = 1;
    float RenameScale = 1;
    float SeedDisplayScale = 1;
    int _worldCount = 0;
    /// The selected card shows its seed in place of its date, size and mode.
    bool SeedVersionToggle = false;
    int LastSelectedItem = -1;
    GUIControllerWorldSelect _controllerInput{*this};
};

} // namespace sod
