/*
 * Shows the town's residents as a grid of heads and puts the one picked on the cursor, through
 * Main's mouse NPC. Each frame the list is rebuilt from the NPC slots, then the grid calls back
 * for the cell under the pointer and for each cell to draw. Cell 0 is the housing query, so
 * residents start at cell 1. While the world has the focus, hotbar buttons, stick and wheel move
 * the same selection through the page's navigator. The name found during the grid pass is shown as
 * mouse text afterwards.
 */
#include "interface/pages/GUIHousingMenu.h"

#include "base/core/Clock.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/NPCID.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/npc/town/TownNPCProfiles.h"
#include "game/state/Drawing.h"
#include "game/state/Palette.h"
#include "game/state/WorldTime.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/input/controller/ControllerActionManager.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/HousingMenu_Layout.h"
#include "interface/menus/GUISettings.h"
#include "interface/navigation/pages/GUIControllerHousing.h"
#include "interface/overlays/MouseText.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIDraggableItemGrid.h"
#include "interface/widgets/GUIScrollControl.h"
#include "interface/widgets/GUIString.h"

namespace sod {
namespace {

using namespace Page;

// Counts the cells after the query, filled or not; one more is kept while Main::xMas is set.
constexpr int kFewestCells = 37;
// Stands both for the first cell and for the mouse NPC type that goes with it.
constexpr int kQuery = 0;
// Marks an empty entry, a missing head, no hovered cell and an unset mouse NPC type alike.
constexpr int kNobody = -1;
constexpr float kLargestHead = 36;
constexpr int kMaxWheelSteps = 3;
constexpr float kStickThreshold = 0.5f;

DraggableItemGrid_Layout& Grid() {
    return HousingMenu_Layout::Instance().DisplayNPCGrid();
}

Texture2D* HeadOf(const NPC& npc) {
    return TextureAssets::NpcHead[TownNPCProfiles::GetHeadIndexSafe(npc)].Value();
}

} // namespace

bool GUIHousingMenu::collapsed() const {
    return IsCollapsed(PageCategory::Housing);
}

bool GUIHousingMenu::HasFocus() const {
    // Without a gamepad the page always counts as focused, since a pointer needs no navigator.
    return !PadActive() || Focus() == Navigators().Housing();
}

void GUIHousingMenu::LoadPageRegion() {
    ControlAnchor::PageContentRegion() =
        GUIItemGrid::CalculateRegion(Grid(), UniformScale(HousingMenu_Layout::Instance().NPCScale));
}

void GUIHousingMenu::RefreshNPCEntries() {
    // In the order of their heads, and each head once.
    std::map<int, int> slotsByHead;
    // The map sorts by head, and emplace keeps the first slot when a head comes twice. If slots 5,
    // 8 and 9 have the heads 7, 4 and 7, the entries become 8, 5. Inactive NPCs get -1 and fall
    // out at the comparison.
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const NPC& npc = Main::npc[slot];
        if (const int head = npc.active ? TownNPCProfiles::GetHeadIndexSafe(npc) : kNobody;
            head > NPCHeadID::HousingQuery && head != NPCHeadID::TravellingMerchant) {
            slotsByHead.emplace(head, slot);
        }
    }

    _activeNPCEntries.Clear();
    for (const auto& [head, slot] : slotsByHead) {
        _activeNPCEntries.Add(slot);
    }
    // Counted before the padding, so it gives residents rather than cells.
    ActiveNPCCount = _activeNPCEntries.Count();
    while (_activeNPCEntries.Count() < kFewestCells + (Main::xMas ? 1 : 0)) {
        _activeNPCEntries.Add(kNobody);
    }
}

const NPC* GUIHousingMenu::ResidentAt(int cell) const {
    // The query takes cell 0, so cell 1 is entry 0. For cell 0 the entry is -1, which is out of
    // range and gives null; callers must tell the query from an empty cell by its number.
    const int entry = cell - 1;
    return _activeNPCEntries.IndexInRange(entry) && _activeNPCEntries[entry] != kNobody
               ? &Main::npc[_activeNPCEntries[entry]]
               : nullptr;
}

void GUIHousingMenu::Draw() {
    const HousingMenu_Layout& layout = HousingMenu_Layout::Instance();
    if (!Icons().UsingTouchUI()) {
        GUIString::Draw(layout.Title, Language::GetTextValue(InterfaceText::HousingPage), TitleColour());
    }
    // Keeps the last frame's hover before anything in this frame changes it.
    LastNPCHousingHover = NPCHousingHover;
    const Player& player = Main::LocalPlayer();
    // Hotbar input belongs to this page only while it is selected and the world, not the page, has
    // the focus. It is also ignored under the settings and for a dead or ghost player.
    if (Icons().excludeFocus && Icons().IsPageSelected(PageCategory::Housing) && !Gui().GUISettings->Visible() &&
        !player.ghost && !player.dead) {
        UpdateHotbarNavigation();
    }
    // While the page is up something is always picked, and the query is what it falls back to.
    if (Main::mouseNPCType() == kNobody) {
        Main::mouseNPCType() = kQuery;
    }

    // Must come before the grid, whose callbacks turn cells into residents through this list.
    RefreshNPCEntries();
    npcString.clear();
    over = kNobody;
    // The wheel scrolls the grid only with the mouse over it.
    const bool wheelScrolls =
        GUIItemGrid::CalculateRegion(Grid(), UniformScale(layout.NPCScale)).Contains(Main::mouseX(), Main::mouseY());
    // The count has one added for the query cell.
    GUIDraggableItemGrid::Draw(
        Grid(), UniformScale(layout.NPCScale), [this](int cell) { NPCOver(cell); },
        [this](const ItemGrid_Layout&, int cell, Vector2 position, float scale) { NPCDraw(cell, position, scale); },
        ActiveNPCCount + 1, scrollOffset, scrollMomentum, scrollDragging, dragOffset,
        static_cast<const Texture2D*>(nullptr), true, wheelScrolls, KeyboardMode());
    // A finger is scrolling, so the navigator must not pull the grid back to its own selection
    // until that changes.
    if (scrollDragging == GUIDraggableItemGrid::kDragging && Icons().UseConsoleStyle) {
        Navigators().Housing4Page->GridNav().DisableScrollUntilChange();
    }

    const bool named = !npcString.empty() && Main::mouseItem().IsAir();
    // Pick compares with this in the next frame, so resting on one cell does not tick again and
    // again. A frame without a name sets it to -1, and coming back to the same resident ticks once
    // more.
    _lastNPCOVer = named ? Main::mouseNPCType() : kNobody;
    if (named) {
        Main::mouseText = true;
        Main::MouseText(npcString);
    }
}

void GUIHousingMenu::NPCOver(int cell) {
    over = cell;
    ItemSlot::UpdateTooltipContext(ItemSlot::GUIFakeTooltipContext::HousingMenu, cell);
    const NPC* resident = ResidentAt(cell);
    if (resident == nullptr && cell != kQuery) {
        return;
    }
    npcString = resident != nullptr ? resident->FullName() : Language::GetTextValue("Mobile.HousingQuery");
    // A gamepad picks by moving onto a cell, while a mouse or finger must press. An item on the
    // cursor blocks both, as the cursor cannot carry an item and a resident.
    if (!(Main::mouseLeft() || PadActive()) || !Main::mouseItem().IsAir()) {
        return;
    }
    // Brings the navigator to the touched cell, so that a gamepad used next goes on from there.
    if (!PadActive() && !Icons().DisplayTouchOptions() && Icons().UseConsoleStyle) {
        Navigators().Housing4Page->GridNav().Activate(cell);
        MoveFocus(Navigators().Housing());
    }
    Pick(resident);
}

void GUIHousingMenu::Pick(const NPC* resident) {
    const int type = resident != nullptr ? resident->type : kQuery;
    // FreshPress is asked before the release flag is cleared at the end, which marks the press as
    // used.
    if ((FreshPress() && !PadActive()) || _lastNPCOVer != type) {
        Tick();
    }
    // A banner hovered in the world would keep NPCDraw from highlighting the picked resident, so a
    // pick on the page clears it.
    NPCHousingHover = kNobody;
    if (resident != nullptr) {
        Main::SetMouseNPC(resident->whoAmI, type);
    } else {
        Main::SetMouseNPC_ToHousingQuery();
    }
    Main::mouseLeftRelease() = false;
}

void GUIHousingMenu::NPCDraw(int cell, Vector2 position, float scale) const {
    const HousingMenu_Layout& layout = HousingMenu_Layout::Instance();
    const NPC* resident = ResidentAt(cell);
    const bool empty = resident == nullptr && cell != kQuery;
    // The query is matched by type and a resident by its NPC slot, so two residents of one type
    // could not both light up. A resident's highlight is also held back while a banner in the
    // world is hovered.
    const bool picked = cell == kQuery
                            ? Main::mouseNPCType() == kQuery
                            : !empty && resident->whoAmI == Main::mouseNPCIndex() && NPCHousingHover == kNobody;
    const Vector2 slotSize = Utils::Size(TextureAssets::InventoryBack);
    if (picked) {
        // Moves the corner back by half of the growth, so that the picked cell grows about its
        // centre.
        position -= slotSize / 2 * (layout.NPCHighlightScale - scale);
        scale = layout.NPCHighlightScale;
    }

    SpriteBatch& batch = *Main::spriteBatch;
    Main::inventoryScale() = scale;
    LayoutCalculator::DrawPlate(batch, position, scale,
                                (picked ? TextureAssets::InventoryBack14 : TextureAssets::InventoryBack11).Value(),
                                picked  ? Color::White
                                : empty ? layout.EmptySlot.BackingColor
                                        : Main::inventoryBack);
    if (cell == over && HasPointer() && !empty) {
        // The highlight may reach past the grid's edge, so the clipping is widened for it alone.
        // Push and pop must stay paired.
        SpriteBatchItem::PushExpandedClippingRegion();
        LayoutCalculator::DrawPlate(batch, position, scale, TextureAssets::InventoryHighlight.Value());
        SpriteBatchItem::PopExpandedClippingRegion();
    }

    Texture2D* const head = resident != nullptr ? HeadOf(*resident)
                            : cell == kQuery    ? layout.HousingQuery.IconTexture.Texture()
                                                : layout.EmptySlot.HeadTexture.Texture();
    if (head != nullptr) {
        // Shrinks a large head to 36 on its longer side but never enlarges a small one: 48 gives
        // 0.75, and 24 stays at 1. The cell's scale is applied on top.
        const float largerSide = ToFloat(Max(head->Width, head->Height));
        LayoutCalculator::DrawCentred(batch, position + slotSize / 2 * scale,
                                      scale * Min(kLargestHead / largerSide, 1.0f), head,
                                      empty ? layout.EmptySlot.ItemColor : Color::White);
    }
}

// Choosing while the world has the focus.

void GUIHousingMenu::UpdateHotbarNavigation() {
    // In keyboard mode there is no controller, and the mappings are asked with null.
    ControllerDevice* controller = KeyboardMode() ? nullptr : ControllerActionManager::Instance->ActiveController();
    ControllerActionVector* axis = Mappings().HotbarAxis;
    Offer(ActionSource::World, Mappings().HotbarNext, Language::GetTextValue("Mobile.ControlsHotbarNext"));
    Offer(ActionSource::World, Mappings().HotbarPrevious, Language::GetTextValue("Mobile.ControlsHotbarPrevious"));
    Gui().GUIControlsBanner->AddAction(ActionSource::World, axis, Language::GetTextValue("Mobile.ControlsHotbar"));

    // The buttons act on release, and only while the axis is idle, so one movement is not counted
    // both ways.
    if (!axis->Active(controller)) {
        hotbarActive = false;
        if (Mappings().HotbarNext->GetButtonUp(controller)) {
            Step(1);
        } else if (Mappings().HotbarPrevious->GetButtonUp(controller)) {
            Step(-1);
        }
    } else if (std::exchange(hotbarActive, true)) {
        const Vector2 stick = axis->GetValue(controller);
        // Each direction must reach half of its travel on its own: a stick at (0.8, 0.3) moves by
        // (0.8, 0), without drifting into another row. NavigationDelay then spaces the steps while
        // the stick is held.
        const Vector2 step(Abs(stick.X) < kStickThreshold ? 0 : stick.X, Abs(stick.Y) < kStickThreshold ? 0 : stick.Y);
        const float waited = ToFloat((Clock::Now() - NavigationTick).TotalSeconds());
        if (step != Vector2::Zero && waited > Gui().GUIControllerNavigationController->NavigationDelay) {
            NavigationTick = Clock::Now();
            Navigators().Housing()->Navigate(step);
            PointAtSelection(Navigators().Housing());
        }
    }
    UpdateHotbarScroll();
}

void GUIHousingMenu::UpdateHotbarScroll() {
    if (!KeyboardMode() || !Gui().GUIScrollControl->IsGlobalScrollValid()) {
        return;
    }
    const float turned = XNAEmberRunner::GetMouseScrollDelta();
    ScrollAmount += Icons().UseHorizontalPages() ? -turned : turned;
    // Whole steps are taken and the rest is kept for later frames: 1.25 gives one step and leaves
    // 0.25. A fast turn is cut to three steps and the surplus is dropped, so 5.25 moves by three
    // and still keeps only 0.25.
    const int steps = ToInt(ScrollAmount);
    ScrollAmount -= ToFloat(steps);
    for (int i = 0; i < Min(Abs(steps), kMaxWheelSteps); i++) {
        Step(SignOf(steps));
    }
}

void GUIHousingMenu::Step(int direction) {
    // The navigator moves first, as the pointer is then placed on its new selection.
    direction > 0 ? Navigators().Housing()->NextItem() : Navigators().Housing()->PreviousItem();
    PointAtSelection(Navigators().Housing());
}

} // namespace sod
