// Values that swing or cycle every update, so that everything that glows keeps step.
#pragma once

#include "base/math/Color.h"
#include "base/math/Vector3.h"

namespace sod::Main {

// The rainbow colour and the stage of its cycle.
inline int DiscoR = 255;
inline int DiscoG = 0;
inline int DiscoB = 0;
inline int DiscoStyle = 0;

inline Color DiscoColor() {
    return Color(DiscoR, DiscoG, DiscoB);
}

inline std::uint8_t mouseTextColor = 255;
inline int mouseTextColorChange = 1;

inline float demonTorch = 1;
inline int demonTorchDir = 1;
inline float martianLight = 1;
inline int martianLightDir = 1;
inline float masterColor = 1;
inline int masterColorDir = 1;
inline float essScale = 1;
inline int essDir = -1;
inline float invAlpha = 1;
inline float invDir = 1;

// The frame of liquid surfaces and waterfalls, which the wind drives.
inline float wFrame = 0;
inline float wFrCounter = 0;
inline int weatherVaneBobframe = 0;
inline int magmaBGFrame = 0;
inline int magmaBGFrameCounter = 0;

// The fade of the scene while the player is in shimmer.
inline float shimmerAlpha = 0;
inline float shimmerDarken = 0;
inline float shimmerBrightenDelay = 0;
inline Vector3 shimmerShine{1.0f, 0.5f, 1.0f};

} // namespace sod::Main
