#pragma once

#include "game/bestiary/EntryFilters.h"
#include "game/entities/Item.h"
#include "interface/menus/MenuControls.h"
#include "interface/navigation/pages/GUIControllerBestiary.h"

namespace sod {

/// Lists every creature beside the page of the chosen one. Over them open the filters, the orders and the loot.
class GUIBestiary {
public:
    void Open();
    void Close();
    void Draw();

    void SetSearchTerm(const std::string& term);
    void CloseFilters();
    void CloseSortOrder();
    void CloseLootDrops();
    void CloseSearchInput();
    void RefreshSelectedStats();

    bool Enabled = false;
    bool OpenedFromInv = false;

    List<std::shared_ptr<BestiaryEntry>> SortedEntries;
    std::shared_ptr<BestiaryEntry> SelectedEntry;
    float ScrollOffset = 0;
    float LootScrollOffset = 0;
    /// For each filter, whether the player has it on.
    List<bool> filterEnabled;

    static void LoadContent();

private:
    using InputState = GUITransactionButton::InputState;

    struct GridScroll {
        float momentum = 0;
        int dragging = 0;
        Vector2 dragOffset;
    };

    // The list.
    void RefreshEntries();
    void RefreshFilters();
    bool PassesFilters(const BestiaryEntry& entry) const;
    int SortCompare(const BestiaryEntry& x, const BestiaryEntry& y) const;
    void DrawEntryGrid();
    void NPCOver(int index);
    void NPCDraw(int index, Vector2 position, float scale);
    void DrawProgressBar() const;
    void DrawBackButton();
    bool CloseOpenPanel();

    // The panels.
    void DrawFilters();
    void DrawFilterSearch();
    void EditSearch(Rectangle region);
    void FilterOver(int index);
    void FilterDraw(int index, Vector2 position);
    void DrawOrders();
    void OrderDraw(int index, Vector2 position);
    void OpenPanel(bool& panel);
    /// Whether the panel's own button was clicked, or the controller's action for it pressed.
    bool PanelButtonClicked(TransactionButton_Layout& button, ControllerActionButton* action, const std::string& label,
                            const std::string& hint, float& scale, bool isOpen);

    // The chosen entry.
    void DrawSelectedEntry();
    void DrawPortrait(const BestiaryUICollectionInfo& info);
    void DrawStats(const BestiaryUICollectionInfo& info);
    void DrawSpawnTags();
    void DrawLootDrops();
    void DrawCoins(float value, bool known) const;
    void DropOver(int index);
    void DropDraw(const ItemDropBestiaryInfoElement& drop, int index, Vector2 position,
                  const BestiaryUICollectionInfo& info);
    void ShowDropTooltip(const ItemDropBestiaryInfoElement& drop, int index, Rectangle button);

    GUIControllerBestiary _controllerInput{*this};
    GridScroll _entryScroll;
    GridScroll _lootScroll;
    int EntryOver = -1;
    int unlockedEntries = 0;
    /// The large picture, which moves on its own.
    std::optional<UnlockableNPCEntryIcon> _portrait;
    const BestiaryEntry* _portraitOwner = nullptr;
    /// Of a resident or critter, whose entry has none to sort and search by.
    std::optional<NPCStatsReportInfoElement> _peacefulStats;

    int SelectedSort = 0;
    List<bool> filterAvailable;
    int ActiveFilterCount = 0;
    bool editingSearch = false;
    std::string searchTerm;
    std::optional<Filters::BySearch> searchFilter;

    bool displayFilters = false;
    bool displayOrders = false;
    bool drawLootDrops = false;
    Menus::InputBlocker _filterBlocker;
    Menus::InputBlocker _orderBlocker;
    Menus::InputBlocker _lootBlocker;

    int DropItemOver = -1;
    int SelectedDropItem = -1;
    Item dropItemInfo;

    float TitleScale = 1;
    float BackScale = 1;
    float BeginSearchScale = 1;
    float filtersScale = 1;
    float ordersScale = 1;
    float lootScale = 1;
};

} // namespace sod
