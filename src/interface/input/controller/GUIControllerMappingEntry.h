#pragma once

#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/layouts/ControllerMappingEntry_Layout.h"

namespace sod {

/// One action of the mapping page, with the table that its row edits. Exactly one of `vector` and `button` is set.
struct GUIControllerMappingEntry {
    const std::string& Id() const { return vector != nullptr ? vector->Id : button->Id; }
    bool HasMapping() const { return vector != nullptr ? vector->HasMapping() : button->HasMapping(); }
    void RemoveBinding();

    // Each frees the input in the tables that share it. `state` is 1 or 2 while a shoulder button is held, else 0.
    void RebindAxis(GUIControllerMappings& mappings, int state, Controller::Axis x, Controller::Axis y);
    void RebindButton(GUIControllerMappings& mappings, int state, Controller::AxisButtons direction);
    void RebindButton(GUIControllerMappings& mappings, int state, Controller::Buttons pressed);
    /// Binds the first input that the pad gives, if it gives one that the action can take.
    bool Capture(GUIControllerMappings& mappings, const ControllerDevice& pad);

    GUIControllerMappingStateTable* Table = nullptr;
    ControllerActionVector* vector = nullptr;
    ControllerActionButton* button = nullptr;
    MappingCategory Category = MappingCategory::Exploration;
    int SortOrder = 0;
    float scale = 0;
    float buttonScale = 0;

    /// The frame in which a button was last bound: its release must not open the row again.
    static inline int LastButtonMapped = -1;

private:
    void RemoveAxisBindings();
    bool TakesShoulders(const GUIControllerMappings& mappings) const;
};

} // namespace sod
