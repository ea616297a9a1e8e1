// The members of page layouts that choose among their fields by how the game is being played.
#include "framework/platform/QelPlatform.h"
#include "game/state/TileSize.h"
#include "interface/core/GUIInstance.h"
#include "interface/hud/GUIHearts.h"
#include "interface/input/controller/ControllerActionManager.h"
#include "interface/layouts/Chest_Layout.h"
#include "interface/layouts/CraftGuide_Layout.h"
#include "interface/layouts/Crafting_Layout.h"
#include "interface/layouts/Equipment_Layout.h"
#include "interface/layouts/HousingMenu_Layout.h"
#include "interface/layouts/Map_Layout.h"
#include "interface/layouts/PVPIcons_Layout.h"
#include "interface/layouts/PageIconsExtended_Layout.h"
#include "interface/layouts/PlayerSelectMenu_Layout.h"
#include "interface/layouts/Reforge_Layout.h"
#include "interface/layouts/ResearchPage_Layout.h"
#include "interface/layouts/WorldSelectMenu_Layout.h"
#include "interface/map/GUIMap.h"
#include "interface/pages/GUICraftGuide.h"
#include "interface/pages/GUICrafting.h"
#include "interface/pages/GUIHousingMenu.h"
#include "interface/pages/GUIItemDuplication.h"
#include "interface/pages/GUIPVPIcons.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/pages/GUIReforge.h"
#include "interface/pages/GUIResearchPage.h"

namespace sod {
namespace {

// Takes the place of the limit in the layout record on consoles; see SaveLimit.
constexpr int kConsoleSaveLimit = 30;

// Looks up Active on each call, so the answer is for whichever instance is active at that moment.
// Active must be set before this is called.
const GUIInstance& Gui() {
    return *GUIInstance::Active;
}

bool TouchOptions() {
    return Gui().GUIPageIcons->DisplayTouchOptions();
}

bool HorizontalBars() {
    return Gui().GUIHearts->ActiveSet == GUIHearts::ResourceSet::HorizontalBars;
}

// The pages that call this borrow one of the eight grids in PageIconsExtended_Layout. Two pages
// with the same side and collapsed state therefore get the same object, and a change made through
// one shows in the other. Since the grid belongs to another record, the const methods below can
// still hand out a mutable reference. That record must be loaded first.
DraggableItemGrid_Layout& GroupGrid(bool right, bool collapsed) {
    return PageIconsExtended_Layout::Instance->GetDisplayGrid(right, collapsed);
}

// Stadia is tested first, so its limit wins even where the Console test would hold too. With usual
// 20 and streamed 10, the result is 10 on Stadia, 30 on a console and 20 elsewhere.
int SaveLimit(int usual, int streamed) {
    if (QelPlatform::IsCurrentPlatform(QelPlatformType::Stadia)) {
        return streamed;
    }
    return QelPlatform::IsCurrentPlatform(QelPlatformType::Console) ? kConsoleSaveLimit : usual;
}

// Divides the frame's width by the number of tiles that the world width covers. If a tile were 16
// units, a frame 200 wide and a world width of 1600 would give 100 tiles and a scale of 2. The
// world width must not be 0, which is what the fields in Map_Layout hold until they are set.
float MinimapScaleFor(const Panel_Layout& frame, int worldWidth) {
    // A frame sized by anchors spans from Location to SizeLocation, and Abs keeps the width
    // positive whichever of the two lies further right. Otherwise Size holds the width directly.
    const float width = frame.AnchorForSize ? Abs(frame.SizeLocation.X - frame.Location.X) : frame.Size.X;
    return width / ToFloat(worldWidth / kTileSize);
}

} // namespace

int PlayerSelectMenu_Layout::PlatformMaxPlayers() const {
    return SaveLimit(MaxPlayers, MaxPlayers_Stadia);
}

int WorldSelectMenu_Layout::PlatformMaxWorlds() const {
    return SaveLimit(MaxWorlds, MaxWorlds_Stadia);
}

// Three yes-or-no choices pick one of eight grids: the side and the collapsed state come from the
// caller, the page direction from the active interface. Right and not collapsed, with horizontal
// pages, gives Right_ConsoleGrid.
DraggableItemGrid_Layout& PageIconsExtended_Layout::GetDisplayGrid(bool rightGrid, bool collapsedGrid) {
    const bool horizontal = Gui().GUIPageIcons->UseHorizontalPages();
    // The two flags have to be tested together before either alone. With the plain rightGrid test
    // first, a collapsed right page would get the expanded grid.
    if (rightGrid && collapsedGrid) {
        return horizontal ? Right_ConsoleGridCollapsed : Right_TouchGridCollapsed;
    }
    if (rightGrid) {
        return horizontal ? Right_ConsoleGrid : Right_TouchGrid;
    }
    if (collapsedGrid) {
        return horizontal ? Left_ConsoleGridCollapsed : Left_TouchGridCollapsed;
    }
    return horizontal ? Left_ConsoleGrid : Left_TouchGrid;
}

DraggableItemGrid_Layout& Crafting_Layout::CraftGrid() const {
    return GroupGrid(RightPageController(), Gui().GUICrafting->Collapsed());
}

// Takes the same side as CraftGrid but follows the collapsed state of the duplication page, so the
// two can return different grids at the same time.
DraggableItemGrid_Layout& Crafting_Layout::DuplicateGrid() const {
    return GroupGrid(RightPageController(), Gui().GUIItemDuplication->Collapsed());
}

DraggableItemGrid_Layout& CraftGuide_Layout::DisplayGrid() const {
    return GroupGrid(RightPageController(), Gui().GUICraftGuide->Collapsed());
}

DraggableItemGrid_Layout& HousingMenu_Layout::DisplayNPCGrid() const {
    return GroupGrid(RightPageController(), Gui().GUIHousingMenu->collapsed());
}

DraggableItemGrid_Layout& Reforge_Layout::DisplayItemGrid() const {
    return GroupGrid(RightPageController(), Gui().GUIReforge->Collapsed());
}

DraggableItemGrid_Layout& ResearchPage_Layout::DisplayItemGrid() const {
    return GroupGrid(RightPageController(), Gui().GUIResearchPage->Collapsed());
}

DraggableItemGrid_Layout& PVPIcons_Layout::Grid() const {
    return GroupGrid(RightPageController(), Gui().GUIPVPIcons->Collapsed());
}

// This and the next two methods ask the same question, so the team grid, the PVP button and the
// team button come from one matching set.
ItemGrid_Layout& PVPIcons_Layout::TeamGridLayout() {
    return TouchOptions() ? TeamGrid : TeamGrid_Horizontal;
}

TransactionButton_Layout& PVPIcons_Layout::PVPIcon() {
    return TouchOptions() ? PVP : PVP_Horizontal;
}

TransactionButton_Layout& PVPIcons_Layout::PlayerTeamIcon() {
    return TouchOptions() ? PlayerTeam : PlayerTeam_Horizontal;
}

// Follows the direction of the pages, as GetDisplayGrid does, and not TouchOptions as the
// equipment and PVP layouts do.
ItemGrid_Layout& Chest_Layout::DisplayChestGrid() {
    return Gui().GUIPageIcons->UseHorizontalPages() ? HorizontalChestGrid : ChestGrid;
}

Button_Layout& Equipment_Layout::DisplaySetBonus() {
    return TouchOptions() ? SetBonus_Horizontal : SetBonus;
}

String_Layout& Equipment_Layout::DisplaySetBonusText() {
    return TouchOptions() ? SetBonusText_Horizontal : SetBonusText;
}

// The touch test comes first, so a connected controller makes no difference while touch options
// are shown.
TransactionButton_Layout& Equipment_Layout::InfoToggleCollapsed() {
    if (TouchOptions()) {
        return InfoToggleButtonCollapsed_Horizontal;
    }
    return ControllerActionManager::AnyControllerConnected() ? InfoToggleControllerButtonCollapsed
                                                             : InfoToggleButtonCollapsed;
}

// Has to make the same tests in the same order as InfoToggleCollapsed, or the button would switch
// to another form when it is expanded.
TransactionButton_Layout& Equipment_Layout::InfoToggleExpanded() {
    if (TouchOptions()) {
        return InfoToggleButtonExpanded_Horizontal;
    }
    return ControllerActionManager::AnyControllerConnected() ? InfoToggleControllerButtonExpanded
                                                             : InfoToggleButtonExpanded;
}

TransactionButton_Layout& Equipment_Layout::LoadoutToggle() {
    return TouchOptions() ? LoadoutToggleButton_Horizontal : LoadoutToggleButton;
}

ItemGrid_Layout& Equipment_Layout::DisplayInfoAccessories() {
    return TouchOptions() ? InfoAccessories_Horizontal : InfoAccessories;
}

ItemGrid_Layout& Equipment_Layout::DisplayLoadouts() {
    return TouchOptions() ? Loadouts_Horizontal : Loadouts;
}

// Returns a reference into the active instance, so assigning to the result changes the setting
// itself. It goes to Active directly because Gui() gives a const object, to which a plain bool&
// cannot bind.
bool& Map_Layout::UseLargeMinimap() {
    return GUIInstance::Active->UseLargeMinimap;
}

Panel_Layout& Map_Layout::DisplayMinimap() {
    return UseLargeMinimap() ? MinimapLarge : Minimap;
}

// Changes the layout record as well as reading it: the chosen texture is written into the frame
// before the frame is returned. The large and small frames have separate texture ids, so a choice
// for one leaves the other alone.
Panel_Layout& Map_Layout::DisplayMinimapFrame() {
    Panel_Layout& frame = UseLargeMinimap() ? MinimapLargeFrame : MinimapFrame;
    const std::string& chosen =
        UseLargeMinimap() ? Gui().GUIMap->BackingLargeTextureId : Gui().GUIMap->BackingMiniTextureId;
    // With no texture chosen, the one already in the record stays.
    if (!chosen.empty()) {
        frame.Backing.TextureId = chosen;
    }
    return frame;
}

// The widest world gives the smallest scale, since more tiles share the same frame. With a
// 200-pixel frame and 16-unit tiles, a width of 3200 gives 1, while a width of 800 gives 4.
float Map_Layout::MinMinimapScale() const {
    return MinimapScaleFor(MinimapFrame, MaxMiniMapWorldWidth);
}

float Map_Layout::MaxMinimapScale() const {
    return MinimapScaleFor(MinimapFrame, MinMiniMapWorldWidth);
}

// Falls between the two limits as long as DefaultMiniMapWorldWidth lies between the minimum and
// maximum widths, since all three divide the same frame width.
float Map_Layout::DefaultMinimapScale() const {
    return MinimapScaleFor(MinimapFrame, DefaultMiniMapWorldWidth);
}

QuickActionButton_Layout& Map_Layout::HUDMap() {
    return HorizontalBars() ? MapHorizontal : Map;
}

// Uses the same test as HUDMap, so the map button and the minimap toggle switch together when the
// style of the bars changes.
QuickActionButton_Layout& Map_Layout::HUDMiniMapToggle() {
    return HorizontalBars() ? MinimapToggleHorizontal : MinimapToggle;
}

} // namespace sod
