/*
 * Keeps one program-wide lock-on mode, initially ThreeDS, beside two functions without parameters.
 */
#pragma once

namespace sod {

namespace LockOnHelper {

enum class LockOnMode { FocusTarget, TargetClosest, ThreeDS };
inline LockOnMode UseMode = LockOnMode::ThreeDS;
void SetUP();
void SetDOWN();

} // namespace LockOnHelper

} // namespace sod
