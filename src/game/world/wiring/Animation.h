// The short animations that a few tiles play once when they change state.
#pragma once

namespace sod::Animation {

/// Forgets every animation.
void Initialize();

/// Plays an animation (an `AnimationID`) on the object whose top-left cell this is, from the next update on and for
/// as long as the cell keeps its type. A host tells its clients.
void NewTemporaryAnimation(int type, int tileType, int x, int y);
void RemoveTemporaryAnimation(int x, int y);

void UpdateAll();

/// The frame that the cell's animation shows; false, and frame 0, when none plays there.
bool GetTemporaryFrame(int x, int y, int& frameData);

} // namespace sod::Animation
