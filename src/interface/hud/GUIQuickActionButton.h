// The round buttons of the touch controls and the map. This only draws and reports; the callers act on presses. Each
// keeps its button's animated `scale`, which may start at 0.
#pragma once

#include "interface/widgets/GUIButton.h"
#include "interface/widgets/QuickActionButton_Layout.h"

namespace sod {

class ContentManager;
class Item;
class NPC;
class Player;

namespace GUIQuickActionButton {

using Action = QuickActionButton_Layout::QuickActionControl;

enum class InteractionState { Disabled, Pressed, Normal };

/// The editor of the touch controls shows every button in `ForcedState`.
inline bool ForceOverrideState = false;
inline InteractionState ForcedState = InteractionState::Normal;

/// Null until `LoadContent`.
struct Textures {
    Texture2D *_jump{}, *_grappleAxis{}, *_grappleFire{}, *_unbound{};
    Texture2D *_zoomIn{}, *_zoomOut{}, *_zoomDefault{};
    Texture2D *_mapZoomIn{}, *_mapZoomOut{}, *_mapZoomDefault{};
    Texture2D *_minimapZoomIn{}, *_minimapZoomOut{}, *_minimapZoomDefault{};
    Texture2D *_autoFireOn{}, *_autoFireOff{}, *_combatTargetLockOn{}, *_combatTargetIndicator{};
    Texture2D *_smartCursorOn{}, *_smartCursorOff{}, *_inventory{}, *_inventoryOpen{};
    Texture2D *_interact{}, *_autoSelect{}, *_fire{}, *_map{}, *_mapOpen{}, *_controlsProfile{};
    /// Of townsfolk who have yet to be rescued.
    Array<Texture2D*, 9> _uncollecedHeads{};
};
inline Textures Icons;

void LoadContent(ContentManager& content);

/// The action's button as it stands for the local player now.
void Draw(Action action, const QuickActionButton_Layout& layout, bool pressed, float& scale);
/// `icon` may be null.
void Draw(const QuickActionButton_Layout& layout, Texture2D* icon, InteractionState state, float& scale);
/// Gel and rainbow bricks, named by `itemType`, tint their icon.
void DrawFrame(const QuickActionButton_Layout& layout, Texture2D* icon, Rectangle srcRect, InteractionState state,
               float& scale, int itemType = 0, Color itemColor = Color::Transparent);
/// Takes no notice of `ForcedState`.
void DrawAtPosition(const QuickActionButton_Layout& layout, Vector2 position, Texture2D* icon, InteractionState state,
                    float& scale);

/// The action's fixed icon, for labels and the editor.
void GetIconFrame(Action action, Texture2D*& texture, Rectangle& srcRect);

/// Whether the interact button has something to do, and a picture of it. An icon passed in counts as found.
bool CanInteract(Player& player, const Item& item, Texture2D*& icon, Rectangle& srcRect, bool& useFrame);
/// The head of the resident whose banner is pointed at, or else of the one who is being housed. It may be null.
Texture2D* HousingHead();
/// The NPC that can be talked to under the world cursor and within reach, or null.
NPC* GetMouseNPC();

bool CanHeal(Player& player, const Item* item);
bool CanMana(Player& player, const Item* item);
bool CanBuff(Player& player);
bool CanMount(Player& player, const Item* item);
bool CanFire(Player& player, const Item* item);
bool CanGrappleSelect(Player& player, const Item* item);
bool IsMounted(Player& player);

inline bool IsCursorOver(Vector2 position, const QuickActionButton_Layout& layout) {
    return GUIButton::IsCursorOver(position, layout, layout.BackingNormal.Texture());
}

inline bool IsCursorOverExpanded(Vector2 position, const QuickActionButton_Layout& layout, float& expanded) {
    return GUIButton::IsCursorOverExpanded(position, layout, layout.BackingNormal.Texture(), expanded);
}

inline bool IsCursorOverAtPosition(Vector2 position, const QuickActionButton_Layout& layout, Vector2 buttonPosition) {
    return GUIButton::IsCursorOverAtPosition(position, layout, buttonPosition, layout.BackingNormal.Texture());
}

inline bool RegisterPickingRegion(const QuickActionButton_Layout& layout) {
    return GUIButton::RegisterPickingRegion(layout, layout.BackingNormal.Texture());
}

} // namespace GUIQuickActionButton
} // namespace sod
