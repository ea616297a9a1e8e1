#pragma once

#include "game/creative/ItemEntryFilters.h"
#include "game/creative/SortingSteps.h"
#include "interface/elements/UIElement.h"

namespace sod {

class CreativeUnlocksTracker;
class UIDynamicItemCollection;
class UIImage;
class UIImageFramed;
class UIParticleLayer;
class UISearchArea;

/// Two pages: the items that a journey character can take without end, and the press that researches more of them.
class UICreativeInfiniteItemsDisplay : public UIElement {
public:
    enum class InfiniteItemsDisplayPage { InfiniteItemsPickup, InfiniteItemsResearch };

    UICreativeInfiniteItemsDisplay();
    void SetPageTypeToShow(InfiniteItemsDisplayPage page);
    /// Researches what lies in the research slot.
    void SacrificeWhatYouCan();
    void StopPlayingAnimation();

    void Update(const GameTime& gameTime) override;
    void LeftClick(const UIMouseEvent& evt) override;
    void RightClick(const UIMouseEvent& evt) override;

private:
    /// What the progress shows once the slot is empty again.
    struct LastResearch {
        int have = 0;
        int needed = 0;
    };

    std::shared_ptr<UIElement> BuildInfinitesMenuContents();
    std::shared_ptr<UIElement> BuildSacrificeMenuContents();
    void AddCogs(UIElement& container);
    /// Keeps clicks on the element from the world.
    static void TakeMouse(UIElement& element);
    void UpdateContents();
    void ShowPage();
    void UpdateVisualFrame();
    void EmitSparks();
    std::string ProgressText();

    ItemFilterer _filterer = MakeItemFilterer();
    CreativeItemSorter _sorter = SortingSteps::MakeItemSorter();
    const CreativeUnlocksTracker* _lastTrackerCheckedForEdits = nullptr;
    int _lastCheckedVersionForEdits = -1;

    std::shared_ptr<UISearchArea> _searchArea;
    std::shared_ptr<UIDynamicItemCollection> _itemGrid;
    std::shared_ptr<UIElement> _containerInfinites;
    std::shared_ptr<UIElement> _containerSacrifice;
    bool _showSacrificesInsteadOfInfinites = false;
    bool _didClickSomething = false;

    /// The small, the medium and the big pair.
    Array<Array<std::shared_ptr<UIImage>, 2>, 3> _cogs{};
    std::shared_ptr<UIImageFramed> _sacrificePistons;
    std::shared_ptr<UIParticleLayer> _pistonParticleSystem;
    /// Frames left.
    int _sacrificeAnimationTimeLeft = 0;
    bool _researchComplete = false;
    std::optional<LastResearch> _lastResearch;
};

} // namespace sod
