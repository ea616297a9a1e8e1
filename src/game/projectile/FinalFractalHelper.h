#pragma once

namespace sod {

class Projectile;

namespace FinalFractalHelper {

struct FinalFractalProfile {
    float trailWidth = 0;
    Color trailColor{};
};

FinalFractalProfile GetFinalFractalProfile(int swordItem);

/// The ribbon behind a phantom blade.
void Draw(const Projectile& projectile);

/// The item type of a sword whose look a phantom blade can take.
int GetRandomProfileIndex();

} // namespace FinalFractalHelper

} // namespace sod
