#pragma once

// What night, dawn and dusk do to the clouds and the hills, beyond the light that the sky sheds on them.

namespace sod::Main {

/// From 0 by day to 1 in the deep of night. It is halfway when the sun sets and when it rises.
float NightShare();
/// The same, but also under a red moon, and while the sun is hidden.
float Darkness();

/// What falls and drifts in a snowstorm is pale even under its darkest clouds.
Color SnowLight();

/// The light in a sandstorm, which keeps the warmth of its sand by night.
Color SandLight();

/// The sky's light on clouds and distant hills, which the moon turns blue.
Color MoonlitSky();

/// By night distant hills pale into the glow of the horizon, and near ones are dark before them. `nearness` goes from
/// 0, for the farthest mountains, to 1.
Color AtDistance(Color hill, float nearness);

/// What the moon adds along the upper edge of a hill to whatever lies behind it, and how many pixels wide that is.
Color MoonlitRidge(Color hill);
inline constexpr int kMoonlitEdge = 4;

/// The same light on the near layers of a `BackdropStyle`. Each land keeps a hint of its own colour through the night.
Color MoonlitLand(int backdropStyle);

/// The glow along the horizon from the given row of the screen upwards: warm before sunrise and around sunset, faint
/// and blue through the night.
void DrawTwilight(int horizon);

/// What one sees from space of the air far below.
void DrawAirBelow();

} // namespace sod::Main
