/*
 * Builds a snapshot of a setting that is one of several options: its translated title, the option
 * texts, the place now in force and a callback that applies a place. The public ChoiceOf sends
 * settings whose options come from live objects to a builder of their own, and looks up the others
 * in the setting tables. A builder adds its options in the same order in which its callback
 * indexes them, so the two must be changed together. The snapshot does not follow later changes;
 * after choosing, ask for a new one to see the new state.
 */
#include "interface/menus/settings/SettingChoices.h"

#include "engine/input/Gamepads.h"
#include "framework/platform/QelPlatform.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/input/controller/ControllerDeviceManager.h"
#include "interface/input/controller/GUIControllerHardwareProfile.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/input/touch/VirtualControlsStyles.h"
#include "interface/menus/MenuControls.h"
#include "interface/menus/settings/SettingTable.h"

namespace sod {

using Menus::Gui;

namespace {

using Id = GUISettingID;
using Keys = std::initializer_list<const char*>;
using Setter = std::function<void(int option)>;

/// Every language that a device may start the game in, so that whoever leaves theirs can return to it.
constexpr Array<int, 8> LanguageMappingIndices{1, 2, 3, 4, 5, 6, 8, 10};

// The common start of the builders. With no option keys the list stays empty and the caller fills
// it afterwards; `current` is taken as given and not checked against the options.
SettingChoice Choice(const char* titleKey, Keys optionKeys, int current, Setter choose) {
    SettingChoice choice{Language::GetTextValue(titleKey), {}, current, std::move(choose)};
    for (const char* key : optionKeys) {
        choice.options.Add(Language::GetTextValue(key));
    }
    return choice;
}

// The callback keeps a reference to the row, not a copy, so the row must outlive the choice. It
// sets the option's value, not its place: with options worth 30 and 60, choosing place 1 sets 60.
SettingChoice ChoiceOf(const SettingRow& setting) {
    SettingChoice choice = Choice(setting.titleKey, {}, setting.ChosenOption(), [&setting](int option) {
        setting.value.set(ToFloat(setting.options.list[option].value));
    });
    for (int option = 0; option < setting.options.count; option++) {
        choice.options.Add(Language::GetTextValue(setting.options.list[option].titleKey));
    }
    return choice;
}

// Places and legacy ids part ways towards the end of the list: place 5 is id 6, but place 6 is id
// 8 and place 7 is id 10. That is why the callback goes through the array.
SettingChoice Languages() {
    SettingChoice choice = Choice("Mobile.LanguageOptionTitle", {}, 0, [](int option) {
        LanguageManager::Instance().SetLanguage(LanguageMappingIndices[option]);
        // Comes second, so that it runs with the new language already set.
        InterfaceStyles_Layout::Instance->RefreshProfileNames();
    });
    for (const int legacyId : LanguageMappingIndices) {
        // The count before adding is the place this language is about to take. If the active
        // language is not in the list, `current` stays 0 and the first option shows as chosen,
        // unlike the profiles below, which start from -1.
        choice.current = legacyId == Language::ActiveCulture().LegacyId ? choice.options.Count() : choice.current;
        choice.options.Add(GetLanguageFromLegacyId(legacyId));
    }
    return choice;
}

// The active profile is recognised by its address, not its name, and `current` stays -1 if it is
// none of the four. The ids are static so that the callback can use them after this function has
// returned.
SettingChoice TouchProfiles() {
    constexpr float kWidestName = 800;
    static constexpr Array<const char*, 4> kIds{"Profile1", "Profile2", "Profile3", "Profile4"};
    VirtualControlsStyles_Layout& styles = Deref(VirtualControlsStyles_Layout::Instance);
    SettingChoice choice = Choice("Mobile.VirtualControlProfile", {}, -1,
                                  [&styles](int option) { styles.SetActiveProfile(styles.GetProfile(kIds[option])); });
    for (const char* id : kIds) {
        const VirtualControlsProfile_Layout& profile = Deref(styles.GetProfile(id));
        choice.current = &profile == styles.ActiveProfile() ? choice.options.Count() : choice.current;
        choice.options.Add(profile.GetDisplayName(kWidestName));
    }
    return choice;
}

// Places lead to slots through `kSlots`, for the callback as well as for the list. As with the
// touch profiles, `current` is -1 while the active layout is not among those offered.
SettingChoice InterfaceProfiles() {
    using Styles = InterfaceStyles_Layout;
    // A phone has no split screen.
    static constexpr Array<int, 3> kSlots{
        Styles::FullscreenSlot,
        QelPlatform::IsCurrentPlatform(QelPlatformType::Mobile) ? Styles::TouchSlot : Styles::SplitscreenSlot,
        Styles::TouchSlot};
    SettingChoice choice = Choice("Mobile.InterfaceProfileTitle", {}, -1, [](int option) {
        Styles::SetActiveLayout(Styles::CustomProfiles[kSlots[option]].get());
    });
    // Only the Switch offers the third entry. Elsewhere the list ends after two, so a phone, whose
    // second and third slots are both the touch one, does not show it twice.
    for (int option = 0; option < (QelPlatform::IsCurrentPlatform(QelPlatformType::Switch) ? 3 : 2); option++) {
        const InterfaceProfile_Layout& profile = Deref(Styles::CustomProfiles[kSlots[option]]);
        choice.current = &profile == Styles::Active() ? option : choice.current;
        choice.options.Add(profile.ProfileName);
    }
    return choice;
}

// The callback holds a reference to the manager's live list and indexes it at the moment of
// choosing. A place therefore means the same pad only as long as that list has not changed since
// the choice was built.
SettingChoice UnconfiguredPads() {
    const auto& pads = ControllerDeviceManager::Instance()->UnconfiguredList;
    SettingChoice choice = Choice("Mobile.ControllerDeviceTitle", {},
                                  pads.IndexOf(GUIControllerHardwareProfile::CurrentDevice), [&pads](int option) {
                                      // Saving has to come before opening, while the profile in
                                      // use is still that of the pad being left.
                                      GUIControllerHardwareProfile::UpdateAndSaveCurrentProfile();
                                      GUIControllerHardwareProfile::Open(pads[option]);
                                  });
    for (const auto& pad : pads) {
        choice.options.Add(pad->Device->name);
    }
    return choice;
}

/// Its options have no words: the row draws their glyphs.
SettingChoice PadFaces() {
    constexpr int kSchemes = 8;
    // Place and scheme number are the same here, so neither direction needs a conversion.
    SettingChoice choice = Choice("Mobile.ControllerDeviceFaceTitle", {}, GUIControllerHardwareProfile::ActiveScheme,
                                  [](int option) { GUIControllerHardwareProfile::ActiveScheme = option; });
    choice.options = List<std::string>(kSchemes);
    return choice;
}

// The keys must stay in the order of ControllerMappingType, because the place is cast to that type
// and back without a table between them.
SettingChoice ButtonLayouts() {
    return Choice("Mobile.ControllerScheme",
                  {"ControllerSchemes.Default", "ControllerSchemes.Advanced", "ControllerSchemes.Console",
                   "ControllerSchemes.Custom"},
                  static_cast<int>(Gui().GUIControllerMappings->mapping), [](int option) {
                      Gui().GUIControllerMappings->SetMapping(static_cast<ControllerMappingType>(option));
                  });
}

} // namespace

SettingChoice ChoiceOf(GUISettingID id) {
    switch (id) {
    case Id::Language:
        return Languages();
    case Id::ActiveVCProfile:
        return TouchProfiles();
    case Id::InterfaceProfile:
        return InterfaceProfiles();
    case Id::Controls:
        return ButtonLayouts();
    case Id::ControllerDevice:
        return UnconfiguredPads();
    case Id::ControllerDeviceFace:
        return PadFaces();
    default:
        // A setting that is not a choice gives an empty SettingChoice: no options, `current` -1
        // and no callback. Calling its `choose` would throw std::bad_function_call, so look at the
        // options first.
        const SettingRow* setting = SettingTable::FindChoice(id);
        return setting != nullptr ? ChoiceOf(*setting) : SettingChoice();
    }
}

// Ids count from 1 and the array from 0: id 1 reads the first name, id 12 the last, while 0 and 13
// give an empty text.
std::string GetLanguageFromLegacyId(int legacyId) {
    constexpr Array<const char*, 12> kNames{"Language.English",
                                            "Language.German",
                                            "Language.Italian",
                                            "Language.French",
                                            "Language.Spanish",
                                            "Language.Russian",
                                            "Language.ChineseSimplified",
                                            "Language.Portuguese",
                                            "Language.Polish",
                                            "Language.Japanese",
                                            "Language.Korean",
                                            "Language.ChineseTraditional"};
    return legacyId >= 1 && legacyId <= kNames.Length() ? Language::GetTextValue(kNames[legacyId - 1]) : "";
}

} // namespace sod
