/*
 * Lets a Journey mode player give up copies of an inventory item for research, in a popup with an
 * animated press. The inventory's binding or touch button leads to Open, which remembers the slot;
 * Draw then shows that item, its progress and the buttons. ActionResearch takes the copies at once
 * and keeps the resulting step, and later draws merely replay it by the clock.
 * ResearchAnimationInProgress decides whether the item and counts come from the live slot or from
 * that replay, and both Open and Close reset it.
 */
#include "interface/pages/GUIResearch.h"

#include "base/core/Clock.h"
#include "content/assets/AssetRepository.h"
#include "content/assets/SpriteSheets.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/audio/SoundEngine.h"
#include "game/items/ContentSamples.h"
#include "game/state/Drawing.h"
#include "game/world/wiring/WiresUI.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/creative/ResearchPress.h"
#include "interface/layouts/Research_Layout.h"
#include "interface/navigation/pages/GUIControllerResearchPage4Page.h"
#include "interface/pages/GUIInventory.h"
#include "interface/pages/GUIResearchPage.h"
#include "interface/pages/ItemPicture.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUIString.h"

namespace sod {

using namespace Page;

namespace {

constexpr int kFramesPerSecond = 60;
/// From here on the press hides the item.
constexpr int kClosingPressFrame = 3;

// Filled by LoadContent, which has to run before the first Draw.
Asset<Texture2D> pistonsAsset;
Asset<Texture2D> cogsSmall;
Asset<Texture2D> cogsMedium;
Asset<Texture2D> cogsLarge;

void DrawCog(const Asset<Texture2D>& cog, const Panel_Layout& panel, float rotation) {
    const Texture2D& texture = Deref(cog.Value());
    const Rectangle region = GUIPanel::Region(panel);
    const Vector2 size(texture.Width, texture.Height);
    // Position and origin are both centres, so the cog turns in place. The scale comes from the
    // widths alone: a texture 64 wide in a panel 32 wide is drawn at 0.5.
    Main::spriteBatch->Draw(cog.Value(), region.TopLeft() + region.Size() / 2, std::nullopt, panel.BackingColor,
                            rotation, size / 2, ToFloat(region.Width) / size.X);
}

/// The inventory's slot of the item that its buttons act on; -1 if that lies elsewhere.
int SelectedInventorySlot() {
    auto& inventory = Main::LocalPlayer().inventory;
    const Item* item = Gui().GUIInventory->GetSelectedItem();
    // The selected item may belong to another container, so its address is checked against the
    // inventory's bounds before the distance is used as an index.
    return item >= inventory.begin() && item < inventory.end() ? ToInt(item - inventory.begin()) : -1;
}

} // namespace

void GUIResearch::LoadContent() {
    const auto load = [](const char* name) {
        return Main::Assets->Request<Texture2D>(std::string("Images/UI/Creative/") + name,
                                                AssetRequestMode::ImmediateLoad);
    };
    // ImmediateLoad has each texture ready on return, so drawing never has to wait for one.
    pistonsAsset = load("Research_FramedPistons");
    cogsSmall = load("Research_GearC");
    cogsMedium = load("Research_GearB");
    cogsLarge = load("Research_GearA");
}

GUIResearch::ResearchState GUIResearch::CanBeResearched(const Item& item) {
    int have = 0;
    int needed = 0;
    // Air and items without a research count are Invalid, and have and needed are compared only
    // once the tracker has filled them. 40 of 100 is Valid, 100 of 100 is Complete.
    if (item.IsAir() ||
        !Main::LocalPlayerCreativeTracker().ItemSacrifices.TryGetSacrificeNumbers(item.type, have, needed)) {
        return ResearchState::Invalid;
    }
    return have < needed ? ResearchState::Valid : ResearchState::Complete;
}

void GUIResearch::DrawInventoryResearchBinding() {
    if (!JourneyMode()) {
        return;
    }
    const int slot = SelectedInventorySlot();
    // The test for -1 must stay first, as it guards the index.
    const bool researchable =
        slot != -1 && CanBeResearched(Main::LocalPlayer().inventory[slot]) == ResearchState::Valid;
    const bool byTouch = Icons().DisplayTouchOptions();
    if (byTouch && CoinsCollapsed()) {
        return;
    }
    // The button exists for touch only; the binding below can open the popup as well.
    bool opens = byTouch && DrawInventoryButton(slot, researchable);
    // The binding counts only while the inventory has the focus and the hand is empty.
    if (Gui().GUIInventory->HasFocus() && !HoldingItem()) {
        Offer(ActionSource::InterfaceLeft, Mappings().ResearchItem, Language::GetTextValue("Mobile.Research"),
              !researchable);
        opens |= PadConnected() && WentUp(Mappings().ResearchItem);
    }
    // Both ways in can report a press for an item that cannot be researched, so this is checked
    // once more.
    if (opens && researchable) {
        // The page is selected before the popup opens, because IsOver closes a popup whose page is
        // not selected.
        Icons().OpenUI(PageCategory::Research, PageCategory::None);
        Navigators().ResearchPage->Activate();
        Focus() = Navigators().ResearchPage.get();
        Open(slot);
    }
}

bool GUIResearch::DrawInventoryButton(int slot, bool researchable) {
    Research_Layout& layout = Research_Layout::Instance();
    const Vector2 aside =
        WiresUI::Settings::DrawToolModeUI() ? layout.InventoryResearchControllerWiringOffset : Vector2::Zero;
    // Shifted for this call only. The old location returns at the end, so the offset does not grow
    // with each frame.
    const ScopedValue moved(layout.InventoryResearchController.Location,
                            layout.InventoryResearchController.Location + aside);
    // With no slot the button gets no item, and the caller has already marked it as not
    // researchable.
    const Item* item = slot != -1 ? &Main::LocalPlayer().inventory[slot] : nullptr;
    return GUITransactionButton::Draw(layout.InventoryResearch, item, Language::GetTextValue("Mobile.Research"),
                                      !researchable, inventoryResearchScale) == InputState::Clicked;
}

void GUIResearch::Open(int inventorySlot) {
    // Calling this on an open popup just moves it to another slot, without registering a second
    // interceptor.
    if (!Displaying) {
        Gui().CloseDialoguesAndPopups();
        OpenedFrame = XNAEmberRunner::_frame;
        PickingInterceptor = GUIInputRegionManager::Instance->RegisterPickingInterceptor(
            [this](Vector2 position) { return IsOver(position); });
        PickingInterceptor->Active = true;
    }
    // Drops any replay still running, so that GetResearchItem reads the new slot and not the item
    // researched before.
    ResearchAnimationInProgress = false;
    Displaying = true;
    Navigators().ResearchPage->ResearchButton = 0;
    // Must be a valid inventory index, since GetResearchItem and ActionResearch use it unchecked.
    selectedResearchItem = inventorySlot;
    Gui().GUIResearchPage->FocusSlot(inventorySlot);
}

void GUIResearch::Close() {
    // Does nothing when already closed, so IsOver may call it on every test.
    if (std::exchange(Displaying, false)) {
        ResearchAnimationInProgress = false;
        GUIInputRegionManager::Instance->UnregisterPickingInterceptor(PickingInterceptor);
    }
}

bool GUIResearch::IsOver(Vector2 position) {
    // A layout without a group for the research page has no page to select, so there the popup
    // stays open regardless of the selection.
    const bool hasPage = InterfaceStyles_Layout::Active()->GetCategoryGrouping(PageCategory::Research) != nullptr;
    if (!Displaying || (hasPage && !Icons().IsPageSelected(PageCategory::Research))) {
        Close();
        return false;
    }
    const Research_Layout& layout = Research_Layout::Instance();
    const Point point(ToInt(position.X), ToInt(position.Y));
    // Applies the anchor that Draw also uses, so that the tested button regions match the painted
    // ones.
    const ScopedValue anchor(ControlAnchor::_gridItemRegion(), GUIPanel::Region(layout.Backing));
    return ControlAnchor::_gridItemRegion().Contains(point) ||
           GUITransactionButton::GetRegion(layout.Close).Contains(point) ||
           GUITransactionButton::GetRegion(layout.ActionResearch).Contains(point);
}

const Item& GUIResearch::GetResearchItem() const {
    // Research may have emptied the slot, so during the replay a sample of the remembered type
    // stands in for it.
    return ResearchAnimationInProgress ? ContentSamples::ItemsByType[ResearchItemType]
                                       : Main::LocalPlayer().inventory[selectedResearchItem];
}

void GUIResearch::Draw() {
    Main::spriteBatch->End();
    Main::FlushBatches();
    Main::spriteBatch->Begin(SpriteSortMode::Deferred, false, false);
    // This copy outlives a press on Close further down, so that ownControls can still restore
    // Active.
    const GUIInputRegionManager::Interceptor interceptor = PickingInterceptor;
    const ScopedValue ownControls(interceptor->Active, false);

    Research_Layout& layout = Research_Layout::Instance();
    GUIPanel::RegisterPickingRegion(layout.Backing);
    ControlAnchor::SetGridItemRegion(GUIPanel::Region(layout.Backing));
    GUIPanel::Draw(layout.Backing);

    GUIPanel::Draw(layout.ImageBacking);
    // Has to run before the item, counts and sparks are drawn, as it moves ResearchFrame on and
    // ages the particles.
    const int pressFrame = UpdateResearchAnimation();
    if (pressFrame < kClosingPressFrame) {
        ItemPicture::DrawUnenlarged(GetResearchItem(), layout.ResearchItem);
    }
    // Painted after the item so that the pistons cover it. The sheet is one column, and the press
    // frame picks the row.
    Main::spriteBatch->Draw(pistonsAsset.Value(), GUIPanel::Region(layout.ResearchItemBacking),
                            Utils::Frame(pistonsAsset, 1, ResearchPress::kFrames, 0, pressFrame),
                            layout.ResearchItemBacking.BackingColor);
    DrawCogs(layout);
    DrawItemProgress(layout);
    if (ResearchAnimationInProgress) {
        for (const auto& particle : ResearchParticles) {
            particle->Draw(ResearchParticleSettings, *Main::spriteBatch);
        }
    }
    GUIPanel::Draw(layout.Divider);
    GUIPanel::Draw(layout.Divider2);
    // The press that opened the popup must not reach its buttons.
    if (OpenedFrame != XNAEmberRunner::_frame) {
        DrawMainButtons(layout);
    }
}

void GUIResearch::DrawCogs(const Research_Layout& layout) {
    // Radians per draw, not per second. The small cogs turn twice as fast as the large ones, about
    // 63 draws for a full turn against 126, and the large ones turn the other way.
    _smallRotation += 0.1f;
    _mediumRotation += 0.05714286f;
    _largeRotation -= 0.05f;
    for (const Panel_Layout* panel : {&layout.ResearchCogLeft1, &layout.ResearchCogRight1}) {
        DrawCog(cogsSmall, *panel, _smallRotation);
    }
    for (const Panel_Layout* panel : {&layout.ResearchCogLeft2, &layout.ResearchCogRight2}) {
        DrawCog(cogsMedium, *panel, _mediumRotation);
    }
    for (const Panel_Layout* panel : {&layout.ResearchCogLeft3, &layout.ResearchCogRight3}) {
        DrawCog(cogsLarge, *panel, _largeRotation);
    }
}

GUIResearch::Counts GUIResearch::CountCopies(const Item& item) const {
    constexpr float kCountingFrames = 50;
    Counts counts;
    if (!Main::LocalPlayerCreativeTracker().ItemSacrifices.TryGetSacrificeNumbers(item.type, counts.done,
                                                                                  counts.needed)) {
        // An item that cannot be researched gets the default counts.
        return counts;
    }
    if (ResearchAnimationInProgress) {
        // Moves the taken copies over during the first 50 frames. With 30 taken, frame 25 has
        // moved 15 and leaves 15 pending; from frame 50 on all are done. The sum of done and
        // pending stays the same throughout.
        const int moved =
            ToInt(Clamp(ToFloat(ResearchFrame) / kCountingFrames, 0.0f, 1.0f) * ToFloat(_research.amountTaken));
        counts.done = _research.amountBefore + moved;
        counts.pending = _research.amountTaken - moved;
    } else {
        // What a press would take now: with 40 of 100 done, a stack of 75 offers 60 and a stack of
        // 25 offers 25. The clamp keeps a finished item at 0.
        counts.pending = Min(Clamp(counts.needed - counts.done, 0, counts.needed), item.stack);
    }
    return counts;
}

void GUIResearch::DrawItemProgress(const Research_Layout& layout) const {
    const Item& item = GetResearchItem();
    // An empty slot has no name or progress to show.
    if (item.stack < 1) {
        return;
    }
    const Counts counts = CountCopies(item);
    GUIString::Draw(layout.ItemName, item.Name());
    GUIString::Draw(layout.Description, Language::GetTextValue("Mobile.ResearchDescription"));

    const auto share = [&counts](int copies) {
        // A needed count of 0 gives an empty bar instead of a division by zero.
        return counts.needed > 0 ? Clamp(ToFloat(copies) / ToFloat(counts.needed), 0.0f, 1.0f) : 0;
    };
    {
        const ScopedValue smallCorners(GUIPanel::scaleEdges, true);
        const Rectangle bar = GUIPanel::Region(layout.BarBacking);
        GUIPanel::Draw(layout.BarBacking);
        // The longer fill goes first and the finished part over it. With 40 done and 25 pending of
        // 100, the fills reach 0.65 and 0.4, so the strip between them shows what is pending.
        GUIPanel::DrawHorizontalFill(layout.NewProgress, bar, share(counts.done + counts.pending));
        GUIPanel::DrawHorizontalFill(layout.CurrentProgress, bar, share(counts.done));
    }
    GUIString::Draw(layout.Progress, fmt::format("{} / {}", counts.done, counts.needed));
    GUIString::Draw(layout.StackCount, std::to_string(counts.pending));
}

void GUIResearch::DrawMainButtons(Research_Layout& layout) {
    const auto clicked = [](ControllerActionButton* action, TransactionButton_Layout& button, const char* key,
                            float& scale) {
        return GUITransactionButton::DrawWithBanner(ActionSource::NPCDialogue, action, button, nullptr,
                                                    Language::GetTextValue(key), false, scale, false, PadActive(),
                                                    false, false, true, true) == InputState::Clicked;
    };
    // Remembered here and acted on only after the other button is drawn, so the popup does not
    // close halfway through.
    const bool closes =
        clicked(Icons().excludeFocus ? nullptr : BackAction(), layout.Close, InterfaceText::Close, closeScale);
    // The button is left out during the replay, so the same press cannot be started twice.
    if (!ResearchAnimationInProgress && clicked(nullptr, layout.ActionResearch, "Mobile.Research", researchScale)) {
        ActionResearch();
    }
    if (closes) {
        Close();
    }
}

void GUIResearch::ActionResearch() {
    Item& item = Main::LocalPlayer().inventory[selectedResearchItem];
    // Read before ResearchItem takes copies, which may leave the slot empty.
    const int type = item.type;
    const ResearchStep step = ResearchItem(item);
    // Nothing was researched, so the popup stays as it was and no replay starts.
    if (!step) {
        return;
    }
    ResearchAnimationInProgress = true;
    ResearchAnimationTime = Clock::Now();
    ResearchItemType = type;
    // Holds the count before and the copies taken, from which CountCopies works out the replay.
    _research = step;
    ResearchFrame = 0;
    ResearchParticles.clear();
    const Rectangle press = GUIPanel::Region(Research_Layout::Instance().ResearchItemBacking);
    ResearchParticleSettings.AnchorPosition = press.TopLeft() + press.Size() / 2;
    // The inventory has fewer copies now, so the available recipes may have changed.
    FindRecipes();
}

int GUIResearch::UpdateResearchAnimation() {
    constexpr int kSparksFrame = 4;
    constexpr int kCompletedFrame = 20;
    if (!ResearchAnimationInProgress) {
        return 0;
    }

    // By the clock, so that a slow frame rate does not slow the press.
    const int target =
        ToInt((Clock::Now() - ResearchAnimationTime).TotalSeconds() * static_cast<double>(kFramesPerSecond));
    // Catches up one frame at a time, so the exact frame tests below are met even after a slow
    // draw: at 0.25 seconds the target is 15, and from frame 10 the loop runs five times. It stops
    // at 600 frames, which also bounds the work after a long pause.
    while (ResearchFrame < Min(target, 10 * kFramesPerSecond)) {
        ResearchFrame++;
        for (const auto& particle : ResearchParticles) {
            particle->Update(ResearchParticleSettings);
        }
        // Removed after the update and before drawing, so a spark that has just ended is not
        // painted again.
        std::erase_if(ResearchParticles, [](const auto& particle) { return particle->ShouldBeRemovedFromRenderer; });
        if (ResearchFrame == kSparksFrame) {
            SoundEngine::PlaySound(SoundID::Research);
            // Made after this frame's update, so new sparks age from the next frame on.
            ResearchParticles = ResearchPress::MakeSparks();
        } else if (ResearchFrame == kCompletedFrame && _research.IsComplete()) {
            SoundEngine::PlaySound(SoundID::ResearchComplete);
        }
    }
    // Turns the frame back into seconds, 15 into 0.25, so the picture agrees with the counts and
    // sounds.
    return ResearchPress::FrameAt(ToFloat(ResearchFrame) / kFramesPerSecond);
}

} // namespace sod
