// The touch controls as data. A hardware configuration places slots on the screen; a profile puts an action in each.
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/widgets/Axis_Layout.h"
#include "interface/widgets/QuickActionButton_Layout.h"

namespace sod {

/// What a slot does; `Count` is nothing. The names are stored in the profiles file.
enum class TouchAction {
    AutoFire,
    SmartCursor,
    CombatTargetting,
    Jump,
    Heal,
    Mana,
    Buff,
    Mount,
    Interact,
    Fire,
    GrappleAxis,
    AutoSelect,
    ZoomIn,
    ZoomOut,
    Move,
    Aim,
    GrappleFire,
    ProfileSwitch,
    InventoryToggle,
    Settings,
    Loadout1,
    Loadout2,
    Loadout3,
    LoadoutCycle,
    Count
};
LAYOUT_ENUM(TouchAction, AutoFire, SmartCursor, CombatTargetting, Jump, Heal, Mana, Buff, Mount, Interact, Fire,
            GrappleAxis, AutoSelect, ZoomIn, ZoomOut, Move, Aim, GrappleFire, ProfileSwitch, InventoryToggle, Settings,
            Loadout1, Loadout2, Loadout3, LoadoutCycle, Count)
LAYOUT_ENUM(GUIPageIcons::PageControlsType, Vertical, Bottom)

/// One style of button in its colours. The last two are the editor's.
struct VirtualControlsButtonConfiguration_Layout {
    enum class Style { Blue, Green, Teal, Bad };

    QuickActionButton_Layout& GetStyle(Style style) {
        return style == Style::Green  ? GreenLayout
               : style == Style::Teal ? TealLayout
               : style == Style::Bad  ? BadPositionLayout
                                      : BlueLayout;
    }

    std::string Id;
    QuickActionButton_Layout BlueLayout, GreenLayout, TealLayout, BadPositionLayout, ControlLayout;

    LAYOUT_FIELDS(Id, BlueLayout, GreenLayout, TealLayout, BadPositionLayout, ControlLayout)
};

/// The same for a stick.
struct VirtualControlsAxisConfiguration_Layout {
    enum class Style { Blue, Green, BadPosition };

    Axis_Layout& GetStyle(Style style) {
        return style == Style::Green ? GreenLayout : style == Style::BadPosition ? BadLayout : BlueLayout;
    }

    std::string Id;
    Axis_Layout BlueLayout, GreenLayout, BadLayout, ControlLayout;

    LAYOUT_FIELDS(Id, BlueLayout, GreenLayout, BadLayout, ControlLayout)
};

/// Names a slot's style.
struct VirtualControlsSlotTypeMapping_Layout {
    enum class SlotType { Axis, Button };

    // Null when no style of the kind has the id.
    VirtualControlsButtonConfiguration_Layout* ButtonConfiguration() const;
    VirtualControlsAxisConfiguration_Layout* AxisConfiguration() const;
    bool operator==(const VirtualControlsSlotTypeMapping_Layout&) const = default;

    std::string ControlTypeId;
    SlotType ControlType = SlotType::Axis;

    LAYOUT_FIELDS(ControlTypeId, ControlType)
};
LAYOUT_ENUM(VirtualControlsSlotTypeMapping_Layout::SlotType, Axis, Button)

/// A slot.
struct VirtualControlsHardwareConfigurationMapping_Layout {
    using ContolType = TouchAction;

    bool operator==(const VirtualControlsHardwareConfigurationMapping_Layout&) const = default;

    std::string SlotId;
    VirtualControlsSlotTypeMapping_Layout Style;
    TouchAction DefaultControl = TouchAction::AutoFire;
    ControlId AnchorControl = ControlId::LeftStick;
    AnchorType Anchor = AnchorType::CentreBoth;
    Vector2 Location;

    LAYOUT_FIELDS(SlotId, Style, DefaultControl, AnchorControl, Anchor, Location)
};

struct VirtualControlsHardwareConfiguration_Layout {
    std::string GetDisplayName() const;
    // Both leave out the id.
    void Copy(const VirtualControlsHardwareConfiguration_Layout& other);
    bool IsSame(const VirtualControlsHardwareConfiguration_Layout& other) const;
    /// Moves the page icons and the settings and menu buttons to where this has them.
    void LoadControlPositions() const;

    std::string Id;
    /// Empty until the player renames it.
    std::string EditedName;
    Vector2 LeftPagePosition, LeftControlsPosition, RightPagePosition, RightControlsPosition, SettingsPosition,
        MenuPosition;
    GUIPageIcons::PageControlsType PageControls = GUIPageIcons::PageControlsType::Vertical;
    List<VirtualControlsHardwareConfigurationMapping_Layout> Slots;

    LAYOUT_FIELDS(Id, EditedName, LeftPagePosition, LeftControlsPosition, RightPagePosition, RightControlsPosition,
                  SettingsPosition, MenuPosition, PageControls, Slots)
};

struct VirtualControlsBinding_Layout {
    std::string SlotId;
    TouchAction Action = TouchAction::AutoFire;

    LAYOUT_FIELDS(SlotId, Action)
};

struct VirtualControlsProfile_Layout {
    /// Null when `Hardware` names none.
    VirtualControlsHardwareConfiguration_Layout* HardwareConfig() const;
    /// It has a button that switches profiles.
    bool HasProfileMapping() const;
    std::string GetDisplayName() const;
    /// Cut short with "..." to fit that width.
    std::string GetDisplayName(float maxWidth) const;
    // Both go by the name and the bindings alone.
    void Copy(const VirtualControlsProfile_Layout& other);
    bool IsSame(const VirtualControlsProfile_Layout& other) const;

    std::string Id;
    std::string EditedName;
    std::string Hardware;
    /// In the order of the slots.
    List<VirtualControlsBinding_Layout> Controls;

    LAYOUT_FIELDS(Id, EditedName, Hardware, Controls)
};

struct VirtualControlsStyles_Layout : SingleLayoutDefinition<VirtualControlsStyles_Layout> {
    /// The id of the profile to start with. It follows the active one.
    static inline std::string LastUsedProfile;

    // Null for an unknown id.
    VirtualControlsHardwareConfiguration_Layout* GetHardwareConfiguration(std::string_view id);
    VirtualControlsButtonConfiguration_Layout* GetButtonConfiguration(std::string_view id);
    VirtualControlsAxisConfiguration_Layout* GetAxisConfiguration(std::string_view id);
    VirtualControlsProfile_Layout* GetProfile(std::string_view id);

    /// Null only if there is no profile at all.
    VirtualControlsProfile_Layout* ActiveProfile();
    void SetActiveProfile(VirtualControlsProfile_Layout* profile);

    /// Takes the four editable profiles from "VirtualControls.json". A damaged file is logged and copied aside.
    void LoadConfiguration();
    void SaveConfiguration();

    List<VirtualControlsButtonConfiguration_Layout> ButtonTypes;
    List<VirtualControlsAxisConfiguration_Layout> AxisTypes;
    List<VirtualControlsHardwareConfiguration_Layout> HardwareStyles;
    List<VirtualControlsProfile_Layout> Profiles;

    LAYOUT_FIELDS(ButtonTypes, AxisTypes, HardwareStyles, Profiles)

private:
    VirtualControlsProfile_Layout* _activeProfile = nullptr;
};

} // namespace sod
