#pragma once

namespace sod {

/// Who asks for a prompt in the controls banner; also known as `GUIControlsBanner::ActionSource`.
enum class ActionSource {
    MainMenu,
    World,
    InterfaceLeft,
    InterfaceRight,
    NPCDialogue,
    Dresser,
    HairStylist,
    Map,
    Count
};

} // namespace sod
