#pragma once

#include "interface/core/GUIInstance.h"
#include "interface/core/InterfaceProfile_Layout.h"
#include "interface/core/LayoutDefinition.h"

namespace sod {

/// The default interface profiles, and the current user's own three, which "InterfaceProfiles.json" keeps.
class InterfaceStyles_Layout : public SingleLayoutDefinition<InterfaceStyles_Layout> {
public:
    // Indices of `CustomProfiles`.
    static constexpr int FullscreenSlot = 0;
    static constexpr int SplitscreenSlot = 1;
    static constexpr int TouchSlot = 2;

    /// The current user's profile; null until the settings have been loaded.
    static InterfaceProfile_Layout* Active() { return GUIInstance::Active->_active; }
    /// Switches profile, carrying the open pages and their filters over.
    static void SetActiveLayout(InterfaceProfile_Layout* active);
    static void SetActiveLayout(InterfaceProfile_Layout& active) { SetActiveLayout(&active); }
    /// Makes the interface as high as the active profile wants it.
    static void LoadUIResolution();

    /// Resets the user's profiles and, with `allowLoad`, reads the file over them. A damaged file is copied aside.
    void LoadConfiguration(bool allowLoad);
    /// Throws when the file cannot be written.
    void SaveConfiguration() const;
    void RefreshProfileNames();
    InterfaceProfile_Layout* GetDefaultProfile(std::string_view profileName) const;

    /// The second is always shown at its lowest resolution.
    List<std::shared_ptr<InterfaceProfile_Layout>> Profiles;
    /// Shared with the local user whose state is loaded.
    static inline Array<std::shared_ptr<InterfaceProfile_Layout>, 3> CustomProfiles;

    template <class Visitor>
    void Visit(Visitor& visitor) {
        visitor.Fields("Profiles, CustomProfiles", Profiles, _storedSlots);
    }

private:
    /// What the resource holds in the place of `CustomProfiles`; every user brings their own.
    Array<std::shared_ptr<InterfaceProfile_Layout>, 3> _storedSlots;
};

} // namespace sod
