#pragma once

// Repeatable noise from 0 to 1. The dynamic forms rise and fall once in each unit of time.

namespace sod::NoiseHelper {

float GetStaticNoise(int index);
float GetDynamicNoise(int index, float time);

// A field of 32 by 32 that tiles.
float GetStaticNoise(int x, int y);
float GetDynamicNoise(int x, int y, float time);

// The same field, smoothed, with ten cells to the unit.
float GetStaticNoise(Vector2 position);
float GetDynamicNoise(Vector2 position, float time);

} // namespace sod::NoiseHelper
