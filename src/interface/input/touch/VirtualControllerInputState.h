#pragma once

#include "base/collections/EnumArray.h"
#include "interface/input/touch/CursorInputMode.h"

namespace sod {

class Item;
class Preferences;

// clang-format off
#define SOD_CONTROL_CATEGORIES(X) \
    X(None) X(Generic) X(Axe) X(PickAxe) X(Drills) X(Chainsaw) X(Broadsword) X(NonAutoFireMeleeStab) \
    X(NonAutoFireMeleeSwing) X(AutoFireMeleeSwing) X(AutoFireMeleeProjectile) X(AutoFireMeleeProjectileNoAim) \
    X(Spears) X(Boomerangs) X(Flails) X(FlailsAutoSwing) X(Yoyo) X(Bow) X(AutoFireBow) X(Repeaters) X(ManualGuns) \
    X(AutomaticGuns) X(GrapplingHooks) X(RocketConsuming) X(AutoFireRocketConsuming) X(SummoningMinion) \
    X(SummoningSentry) X(ThrowingWeapons) X(MagicWeapons) X(AutoFireMagicWeapons) X(ControlledMagicWeapons) \
    X(AutoFireControlledMagicWeapons) X(Torches) X(Hammer) X(PlacementSingle) X(PlacementMulti) \
    X(PlacementMultiWalls) X(HealingPotion) X(ManaPotion) X(BuffPotion) X(FoodAndDrink) X(Flasks) X(OtherPotions) \
    X(Seeds) X(FishingPoles) X(ExcludedAutoSwingAimUse) X(ExcludedAutoSwing) X(NonFireItems) X(HousingNPC) \
    X(AutoFireMeleeStab) X(MiscPlace) X(MiscPlaceWalls) X(MiscBreak) X(Instrument) X(GolfClubs) X(SummoningWhip) \
    X(Glowsticks)
// clang-format on

/// How the play controls behave for the kind of item that the user holds.
class VirtualControllerInputState {
public:
    using CursorInputMode = sod::CursorInputMode;

    enum class Category {
#define SOD_CATEGORY(name) name,
        SOD_CONTROL_CATEGORIES(SOD_CATEGORY)
#undef SOD_CATEGORY
            Count
    };

    struct Switches {
        bool smartCursor = false;
        /// Aiming also uses the item.
        bool aimAndUse = false;
        /// The part of the aim stick's throw in which it only aims.
        float noFireDeadZone = 0;
    };

    VirtualControllerInputState() { ResetConfiguration(); }

    static Category GetItemCategory(int itemId);
    static std::string_view CategoryName(Category category);
    static Switches GetCategoryDefaults(Category category);
    /// Whether holding the use control may repeat such an item.
    static bool GetCategoryAutoSwing(Category category);
    /// For developers: writes every item's category to `ConfigFile`.
    static void SaveDefaultCategories();
    static std::string ConfigFile();

    /// Once a frame, with the held item.
    void UpdateState(int itemId);
    void SetCatergoryState(Category category) { CurrentlyBoundCategory = category; }

    bool ForceAutoReuse() const { return ForceAutoSwingEnabled && GetCategoryAutoSwing(CurrentlyBoundCategory); }
    float NoFireDeadZone() const { return _switches[CurrentlyBoundCategory].noFireDeadZone; }
    float GetItemDeadZone(const Item& item) const;

    // As they stand for the device in use and the held item. A mode without a switch ignores the setters.
    bool SmartDigEnabled() const;
    void SetSmartDigEnabled(bool enabled);
    bool AimAndUseEnabled() const;
    void SetAimAndUseEnabled(bool enabled);

    /// Gives every category its defaults; the modes stay.
    void ResetConfiguration();
    void LoadConfiguration(const Preferences& settings);
    void SaveConfiguration(Preferences& settings);

    bool ForceAutoSwingEnabled = false;
    CursorInputMode TouchSmartCursor = CursorInputMode::Item;
    CursorInputMode TouchAimAndUse = CursorInputMode::Item;
    CursorInputMode ControllerSmartCursor = CursorInputMode::Item;
    CursorInputMode ControllerAimAndUse = CursorInputMode::Global;
    CursorInputMode MouseSmartCursor = CursorInputMode::Item;
    /// The smart cursor's switch while auto-select is held.
    bool AutoSelectSmartDigEnabled = false;
    bool GlobalSmartDigEnabled = true;
    bool GlobalAimAndUseEnabled = false;
    Category CurrentlyBoundCategory = Category::None;

private:
    CursorInputMode SmartCursorMode() const;
    CursorInputMode AimAndUseMode() const;
    bool NothingToAim() const;

    EnumArray<Category, Switches> _switches;
};

} // namespace sod
