#pragma once

/// The largest lights that stay where they begin, as other players' machines tell of them: to this one they are only a
/// sight. Where one went sooner than any weapon ends it, it stays dark for a while, or its flashes could follow each
/// other so fast that they set off a fit.
namespace sod::OthersLights {

/// A shot has appeared in the slot, or has jumped elsewhere.
void NoteBegun(int slot);
/// A shot has been ended by its owner.
void NoteEnded();

} // namespace sod::OthersLights
