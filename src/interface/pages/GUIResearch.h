#pragma once

#include "content/assets/Asset.h"
#include "game/creative/LocalResearch.h"
#include "game/particles/ParticleRenderer.h"
#include "interface/core/GUIInputRegionManager.h"

namespace sod {

class Item;
struct Research_Layout;

/// The popup in which a press crushes the copies of an item that are given up for research.
class GUIResearch {
public:
    enum class ResearchState { Invalid, Valid, Complete };

    static void LoadContent();
    static ResearchState CanBeResearched(const Item& item);

    /// Beside the inventory: leads the selected item here.
    void DrawInventoryResearchBinding();
    void Open(int inventorySlot);
    void Close();
    void Draw();
    bool IsOver(Vector2 position);

    bool Displaying = false;
    /// From a piece of research until the popup is opened anew.
    bool ResearchAnimationInProgress = false;

private:
    struct Counts {
        int done = 0;
        int pending = 0;
        int needed = 0;
    };

    bool DrawInventoryButton(int slot, bool researchable);
    const Item& GetResearchItem() const;
    Counts CountCopies(const Item& item) const;
    /// Gives the press's frame.
    int UpdateResearchAnimation();
    void DrawCogs(const Research_Layout& layout);
    void DrawItemProgress(const Research_Layout& layout) const;
    void DrawMainButtons(Research_Layout& layout);
    void ActionResearch();

    int OpenedFrame = 0;
    GUIInputRegionManager::Interceptor PickingInterceptor;
    int selectedResearchItem = 0;
    float inventoryResearchScale = 1;
    float closeScale = 1;
    float researchScale = 1;

    // The research that is being shown.
    TimeSpan ResearchAnimationTime;
    int ResearchItemType = 0;
    ResearchStep _research;
    int ResearchFrame = 0;
    ParticleRendererSettings ResearchParticleSettings;
    std::vector<std::shared_ptr<IParticle>> ResearchParticles;

    float _smallRotation = 0;
    float _mediumRotation = 0;
    float _largeRotation = 0;
};

} // namespace sod
