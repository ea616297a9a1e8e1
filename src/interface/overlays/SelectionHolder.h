#pragma once

#include "base/core/OrderedMap.h"
#include "content/assets/Asset.h"
#include "game/saves/Preferences.h"

#include <memory>

namespace sod {

/// Named options of which one is active, remembered in the settings file. An option gives `ConfigKey()` and
/// `NameKey()`.
template <class T>
class SelectionHolder {
public:
    virtual ~SelectionHolder() = default;

    /// The holder must outlive the store's last load and save.
    void BindTo(Preferences& preferences) {
        preferences.OnLoad.Add<&SelectionHolder::Wrapped_Configuration_OnLoad>(*this);
        preferences.OnSave.Add<&SelectionHolder::Configuration_Save>(*this);
    }

    void LoadContent(AssetRequestMode mode) {
        PopulateOptionsAndLoadContent(mode);
        LoadedContent = true;
        SetActiveMinimapFromLoadedConfigKey();
    }

    void SetActiveMinimapFromLoadedConfigKey() { SetActiveFrame(ActiveSelectionConfigKey); }

    /// The option of that name, or else the first.
    void SetActiveFrame(std::string_view frameName) {
        const std::shared_ptr<T>* named = Options.Find(frameName);
        SetActiveFrame(named != nullptr ? *named : Options.Values().First());
    }

    void SetActiveFrame(std::shared_ptr<T> frame) {
        ActiveSelection = std::move(frame);
        ActiveSelectionConfigKey = ActiveSelection->ConfigKey();
        ActiveSelectionKeyName = ActiveSelection->NameKey();
    }

    /// Steps backwards through the options, from the first round to the last.
    void CycleSelection() {
        const List<std::shared_ptr<T>> options = Options.Values();
        const int active = options.IndexOf(ActiveSelection);
        SetActiveFrame(active > 0 ? options[active - 1] : options.Last());
    }

    OrderedMap<std::string, std::shared_ptr<T>> Options;
    std::shared_ptr<T> ActiveSelection;
    std::string ActiveSelectionConfigKey;
    /// The text key of the active option's name.
    std::string ActiveSelectionKeyName;

protected:
    // These two read and write `ActiveSelectionConfigKey`.
    virtual void Configuration_OnLoad(Preferences& preferences) = 0;
    virtual void Configuration_Save(Preferences& preferences) = 0;
    virtual void PopulateOptionsAndLoadContent(AssetRequestMode mode) = 0;

    bool LoadedContent = false;

private:
    void Wrapped_Configuration_OnLoad(Preferences& preferences) {
        Configuration_OnLoad(preferences);
        if (LoadedContent) {
            SetActiveMinimapFromLoadedConfigKey();
        }
    }
};

} // namespace sod
