#pragma once

namespace sod::Main {

/// A small life bar, by the middle of its top edge: in world pixels, unless `inUISpace`.
void DrawHealthBar(float X, float Y, int Health, int MaxHealth, float alpha, float scale = 1, bool noFlip = false,
                   bool inUISpace = false);

} // namespace sod::Main
