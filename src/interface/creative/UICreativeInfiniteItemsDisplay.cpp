/*
 * Shows two pages of the journey menu: the items the player can take without limit, and the press
 * that researches new ones. The constructor builds both, and ShowPage attaches the one asked for.
 * The item list is rebuilt when the search text, the tab or the player's research record changes;
 * Update notices the last by its edit id. A successful sacrifice starts a countdown, which Update
 * lowers before the elements run and UpdateVisualFrame turns into press frames, sparks and sounds.
 */
#include "interface/creative/UICreativeInfiniteItemsDisplay.h"

#include "base/utils/Interpolation.h"
#include "base/utils/Strings.h"
#include "content/assets/SpriteSheets.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "game/audio/SoundEngine.h"
#include "game/creative/CreativeUI.h"
#include "game/creative/LocalResearch.h"
#include "game/items/ContentSamples.h"
#include "game/state/Colors.h"
#include "game/state/LocalUserGameState.h"
#include "interface/creative/CreativeStrips.h"
#include "interface/creative/ResearchPress.h"
#include "interface/creative/UIDynamicItemCollection.h"
#include "interface/elements/UIImages.h"
#include "interface/elements/UIItemSlot.h"
#include "interface/elements/UIList.h"
#include "interface/elements/UIPanel.h"
#include "interface/elements/UISearchBar.h"
#include "interface/elements/UIText.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/overlays/MouseText.h"

namespace sod {
namespace {

// Length of the countdown in updates. The moments in UpdateVisualFrame are counted back from its
// end, so they have to be adjusted along with it.
constexpr int kAnimationFrames = 60;

StyleDimension Pixels(float pixels) {
    return StyleDimension::FromPixels(pixels);
}

// The parent's full size less some pixels: FillLess(38) in a parent 300 high gives 262.
StyleDimension FillLess(float pixels) {
    return StyleDimension::FromPixelsAndPercent(-pixels, 1);
}

std::shared_ptr<UIElement> MakePage() {
    const auto page = std::make_shared<UIElement>();
    page->Width = page->Height = StyleDimension::Fill();
    return page;
}

// Leaves 38 pixels free at the top for the row of tabs. The research page has no tabs and
// overrides the size and position.
std::shared_ptr<UIPanel> MakeBasicPanel() {
    const auto panel = std::make_shared<UIPanel>();
    panel->Width = StyleDimension::Fill();
    panel->Height = FillLess(38);
    panel->Top = Pixels(38);
    panel->BorderColor = panel->BorderColor * 0.8f;
    panel->BackgroundColor = panel->BackgroundColor * 0.8f;
    return panel;
}

// The offset is counted from the middle, so -20 puts the element 20 pixels above it.
void Centre(UIElement& element, float top) {
    element.HAlign = element.VAlign = 0.5f;
    element.Top = Pixels(top);
}

} // namespace

UICreativeInfiniteItemsDisplay::UICreativeInfiniteItemsDisplay() {
    _containerInfinites = BuildInfinitesMenuContents();
    _containerSacrifice = BuildSacrificeMenuContents();
    // Has to come after the pages are built, since it fills _itemGrid.
    UpdateContents();
}

void UICreativeInfiniteItemsDisplay::TakeMouse(UIElement& element) {
    element.OnUpdate.Add([](UIElement& self) { Main::LocalPlayer().mouseInterface |= self.IsMouseHovering; });
}

std::shared_ptr<UIElement> UICreativeInfiniteItemsDisplay::BuildInfinitesMenuContents() {
    const auto page = MakePage();
    const auto panel = MakeBasicPanel();
    TakeMouse(*panel);
    page->Append(panel);
    _itemGrid = std::make_shared<UIDynamicItemCollection>();
    _searchArea = std::make_shared<UISearchArea>("CreativePowers.TabSearch", "CreativeInfinitesSearch");
    // The filter must be set before the list is rebuilt, or the list would still show the previous
    // search.
    _searchArea->Bar().OnContentsChanged = [this](const std::string& text) {
        _filterer.SetSearchFilter(text);
        UpdateContents();
    };
    _searchArea->Bar().OnCanceledTakingInput = [] { Main::LocalPlayer().ToggleInv(); };
    panel->Append(_searchArea);

    const auto list = std::make_shared<UIList>();
    // The 25 pixels at the right leave room for the scrollbar, and the 28 at the top for the
    // search field.
    list->Width = FillLess(25);
    list->Height = FillLess(28);
    list->VAlign = 1;
    const auto scrollbar = std::make_shared<UIScrollbar>();
    scrollbar->Height = FillLess(36);
    scrollbar->Top = Pixels(-4);
    scrollbar->HAlign = scrollbar->VAlign = 1;
    panel->Append(list);
    panel->Append(scrollbar);
    list->SetScrollbar(scrollbar);
    list->Add(_itemGrid);

    const auto tabs = std::make_shared<UICreativeItemsInfiniteFilteringOptions>(_filterer, "CreativeInfinitesFilter");
    tabs->Left = Pixels(20);
    // The row changes _filterer through its own reference, so only the list is left to rebuild.
    tabs->OnClickingOption = [this] { UpdateContents(); };
    TakeMouse(*tabs);
    page->Append(tabs);
    return page;
}

std::shared_ptr<UIElement> UICreativeInfiniteItemsDisplay::BuildSacrificeMenuContents() {
    const auto page = MakePage();
    const auto panel = MakeBasicPanel();
    panel->Width = panel->Height = Pixels(170);
    panel->VAlign = 0.5f;
    panel->Top = {};
    // Tied to the panel, so cogs and press move only while this page is attached. The countdown
    // goes on without it, and a sound or spark whose moment passes meanwhile is skipped.
    panel->OnUpdate.Add([this](UIElement&) { UpdateVisualFrame(); });
    TakeMouse(*panel);
    page->Append(panel);
    AddCogs(*panel);

    const auto slots = std::make_shared<UIImage>(RequestInterfaceTexture("UI/Creative/Research_Slots"));
    Centre(*slots, -20);
    panel->Append(slots);

    const Asset<Texture2D> press = RequestInterfaceTexture("UI/Creative/Research_FramedPistons");
    _sacrificePistons = std::make_shared<UIImageFramed>(press, Utils::Frame(press, 1, ResearchPress::kFrames));
    Centre(*_sacrificePistons, -20);
    // The press lies over the item slot, so it has to let the mouse through for the slot to be
    // usable.
    _sacrificePistons->IgnoresMouseInteraction = true;
    panel->Append(_sacrificePistons);
    _pistonParticleSystem = std::make_shared<UIParticleLayer>();
    _pistonParticleSystem->Width = _pistonParticleSystem->Height = StyleDimension::Fill();
    // Particles start from the middle of the press.
    _pistonParticleSystem->AnchorPositionOffsetByPercents = {0.5f, 0.5f};
    _sacrificePistons->Append(_pistonParticleSystem);

    // A view of the menu's own slot and not a copy, so a change made here is what SacrificeItem
    // works on. The item must stay in place in memory while this element lives.
    const auto slot = std::make_shared<UIItemSlot>(std::span(&Main::CreativeMenu().GetItemByIndex(0), 1), 0,
                                                   ItemSlot::Context::CreativeSacrifice);
    Centre(*slot, 0);
    slot->SetSnapPoint("CreativeSacrificeSlot", 0);
    slots->Append(slot);

    const auto progress = std::make_shared<UIText>("(0/50)", 0.8f);
    Centre(*progress, 36);
    progress->IgnoresMouseInteraction = true;
    // Replaces the starting text in each update, so the numbers follow the slot without any
    // notification.
    progress->OnUpdate.Add([this, text = progress.get()](UIElement&) { text->SetText(ProgressText()); });
    panel->Append(progress);

    const auto confirm = std::make_shared<UIPanel>();
    confirm->Width = Pixels(124);
    confirm->Height = Pixels(30);
    confirm->HAlign = 0.5f;
    confirm->VAlign = 1;
    confirm->SetSnapPoint("CreativeSacrificeConfirm", 0);
    const auto caption =
        std::make_shared<UIText>(Language::GetTextValue("CreativePowers.ConfirmInfiniteItemSacrifice"), 0.8f);
    Centre(*caption, 0);
    caption->IgnoresMouseInteraction = true;
    confirm->Append(caption);
    confirm->OnLeftClick.Add([this](const UIMouseEvent&, UIElement&) { SacrificeWhatYouCan(); });
    confirm->OnMouseOver.Add([button = confirm.get()](const UIMouseEvent&, UIElement&) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        button->BackgroundColor = Color(73, 94, 171);
        button->BorderColor = Colors::FancyUIFatButtonMouseOver;
    });
    confirm->OnMouseOut.Add([button = confirm.get()](const UIMouseEvent&, UIElement&) {
        button->BackgroundColor = Color(63, 82, 151) * 0.8f;
        button->BorderColor = Color::Black;
    });
    confirm->OnUpdate.Add([](UIElement& self) {
        if (self.IsMouseHovering) {
            Main::MouseTextNoOverride(Language::GetTextValue("CreativePowers.ResearchButtonTooltip"));
        }
    });
    panel->Append(confirm);
    return page;
}

void UICreativeInfiniteItemsDisplay::AddCogs(UIElement& container) {
    // Centres are measured from the frame's left edge for the left cog and mirrored for the right
    // one. A cog 40 pixels wide and high with its centre at 88, 26 has its corner at 68, 6, and
    // its twin ends 68 pixels before the right edge.
    const struct {
        const char* texture;
        Vector2 centre;
    } pairs[] = {{"UI/Creative/Research_GearC", {88, 26}},
                 {"UI/Creative/Research_GearB", {82, 106}},
                 {"UI/Creative/Research_GearA", {76, 66}}};
    // Wider than the panel, so that the cogs stand out on both sides.
    const auto frame = std::make_shared<UIElement>();
    frame->IgnoresMouseInteraction = true;
    frame->Width = Pixels(280);
    frame->MaxWidth = Pixels(280);
    frame->Height = Pixels(170);
    frame->MaxHeight = Pixels(170);
    frame->HAlign = frame->VAlign = 0.5f;
    for (int pair = 0; pair < _cogs.Length(); pair++) {
        const Asset<Texture2D> texture = RequestInterfaceTexture(pairs[pair].texture);
        const Vector2 corner = pairs[pair].centre - Utils::Size(texture) / 2;
        for (int side = 0; side < 2; side++) {
            const auto cog = std::make_shared<UIImage>(texture);
            // The origin is the middle, so that a cog spins in place and does not swing around its
            // corner.
            cog->NormalizedOrigin = {0.5f, 0.5f};
            cog->HAlign = ToFloat(side);
            cog->Left = Pixels((side == 0 ? corner.X : -corner.X));
            cog->Top = Pixels(corner.Y);
            _cogs[pair][side] = cog;
            frame->Append(cog);
        }
    }
    container.Append(frame);
}

void UICreativeInfiniteItemsDisplay::SetPageTypeToShow(InfiniteItemsDisplayPage page) {
    _showSacrificesInsteadOfInfinites = page == InfiniteItemsDisplayPage::InfiniteItemsResearch;
    ShowPage();
}

// Does nothing if the right page is already attached, so Update can call it each time without
// taking the elements apart.
void UICreativeInfiniteItemsDisplay::ShowPage() {
    const auto& page = _showSacrificesInsteadOfInfinites ? _containerSacrifice : _containerInfinites;
    if (page->Parent != this) {
        RemoveAllChildren();
        Append(page);
    }
}

// Starts again from the player's full research record, so an item hidden by an earlier filter can
// return. Sorting comes last, when only the items to show are left.
void UICreativeInfiniteItemsDisplay::UpdateContents() {
    List<int> available;
    Main::LocalPlayerCreativeTracker().ItemSacrifices.FillListOfItemsThatCanBeObtainedInfinitely(available);
    List<int> shown;
    for (const int itemId : available) {
        if (_filterer.FitsFilter(ContentSamples::ItemsByType[itemId])) {
            shown.Add(itemId);
        }
    }
    SortingSteps::Sort(shown, _sorter);
    _itemGrid->SetContentsToShow(shown);
}

void UICreativeInfiniteItemsDisplay::Update(const GameTime& gameTime) {
    const CreativeUnlocksTracker& tracker = Main::LocalPlayerCreativeTracker();
    // Edit ids of two trackers can happen to be equal, so a change of tracker resets the
    // remembered version to -1 and forces a rebuild.
    if (std::exchange(_lastTrackerCheckedForEdits, &tracker) != &tracker) {
        _lastCheckedVersionForEdits = -1;
    }
    const int version = tracker.ItemSacrifices.LastEditId;
    if (std::exchange(_lastCheckedVersionForEdits, version) != version) {
        UpdateContents();
    }
    ShowPage();
    // Lowered once per update and before the elements run, so UpdateVisualFrame sees 56 in the
    // fourth update after a sacrifice and can compare for equality.
    _sacrificeAnimationTimeLeft = Max(_sacrificeAnimationTimeLeft - 1, 0);

    UIElement::Update(gameTime);
    // Tells the search area whether a click reached this display since the last update, and clears
    // the flag for the next one.
    _searchArea->FinishUpdate(std::exchange(_didClickSomething, false));
}

void UICreativeInfiniteItemsDisplay::LeftClick(const UIMouseEvent& evt) {
    UIElement::LeftClick(evt);
    _didClickSomething = true;
}

void UICreativeInfiniteItemsDisplay::RightClick(const UIMouseEvent& evt) {
    UIElement::RightClick(evt);
    _didClickSomething = true;
}

// Without a successful step nothing starts. The numbers are kept because the slot may be empty
// afterwards: 12 before and 5 taken of 50 needed is remembered as 17 of 50.
void UICreativeInfiniteItemsDisplay::SacrificeWhatYouCan() {
    if (const ResearchStep step = Main::CreativeMenu().SacrificeItem()) {
        _researchComplete = step.IsComplete();
        _sacrificeAnimationTimeLeft = kAnimationFrames;
        _lastResearch = {step.amountBefore + step.amountTaken, step.amountNeeded};
    }
}

void UICreativeInfiniteItemsDisplay::StopPlayingAnimation() {
    _lastResearch.reset();
    _sacrificeAnimationTimeLeft = 0;
    _pistonParticleSystem->ClearParticles();
    // Puts the press back to its rest frame at once, as the page may get no further update. The
    // countdown has to be 0 by then.
    UpdateVisualFrame();
}

std::string UICreativeInfiniteItemsDisplay::ProgressText() {
    const Item& item = Main::CreativeMenu().GetItemByIndex(0);
    if (!item.IsAir() || !Main::mouseItem().IsAir()) {
        _lastResearch.reset();
    }
    LastResearch shown;
    if (!item.IsAir()) {
        if (!Main::LocalPlayerCreativeTracker().ItemSacrifices.TryGetSacrificeNumbers(item.type, shown.have,
                                                                                      shown.needed)) {
            return "X";
        }
    } else if (_lastResearch && _lastResearch->have != _lastResearch->needed) {
        shown = *_lastResearch;
    } else {
        return "???";
    }
    return fmt::format("({}/{})", shown.have, shown.needed);
}

void UICreativeInfiniteItemsDisplay::UpdateVisualFrame() {
    constexpr int kSparksAt = 56;
    constexpr int kCompletedAt = 40;
    // Runs from 0 to 1: 45 updates left give 0.25. At rest it stays at 1.
    const float progress = 1 - ToFloat(_sacrificeAnimationTimeLeft) / kAnimationFrames;
    // The cogs run fast, and slow down at the end.
    const float haste = Utils::GetLerpValue(1.0f, 0.7f, progress, true);
    // Haste is 1 up to a progress of 0.7 and then falls to 0, so the speed goes from 0.15 through
    // 0.075 at 0.85 to 0.05, at which the cogs keep turning at rest.
    const float speed = (2 * haste * haste + 1) * 0.05f;
    // The third pair sits between the other two in height, so it turns against them, as meshing
    // cogs do.
    const float turns[] = {2 * speed, speed * 1.1428572f, -speed};
    for (int pair = 0; pair < _cogs.Length(); pair++) {
        _cogs[pair][0]->Rotation += turns[pair];
        // The right side mirrors the left, so it turns the other way.
        _cogs[pair][1]->Rotation -= turns[pair];
    }

    // Rest needs its own case, because progress is 1 then and FrameAt would give frame 8.
    _sacrificePistons->SetFrame(1, ResearchPress::kFrames, 0,
                                _sacrificeAnimationTimeLeft > 0 ? ResearchPress::FrameAt(progress) : 0);
    // Four updates into the animation.
    if (_sacrificeAnimationTimeLeft == kSparksAt) {
        SoundEngine::PlaySound(SoundID::Research);
        // Twenty updates in, while the press is shut. The exchange clears the flag, so one
        // completed research gives one sound.
        EmitSparks();
    } else if (_sacrificeAnimationTimeLeft == kCompletedAt && std::exchange(_researchComplete, false)) {
        SoundEngine::PlaySound(SoundID::ResearchComplete);
    }
}

// The layer holds the sparks from here on, and StopPlayingAnimation clears any that are left.
void UICreativeInfiniteItemsDisplay::EmitSparks() {
    for (const auto& spark : ResearchPress::MakeSparks()) {
        _pistonParticleSystem->AddParticle(spark);
    }
}

} // namespace sod
