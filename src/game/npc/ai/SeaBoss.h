#pragma once

namespace sod {

/// The sea boss fights in three forms, and its behaviour, animation and drawing tell them apart by these states.
enum class SeaBossState {
    Rising = -1,

    Hovering = 0,
    Dashing,
    BlowingBubbles,
    CallingStorms,
    Enraging,

    RagingHover = 5,
    RagingDash,
    CirclingInBubbles,
    RagingCall,
    Fading,

    VeiledHover = 10,
    VeiledDash,
    Teleporting,
};

} // namespace sod
