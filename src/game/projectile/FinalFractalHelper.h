#pragma once

namespace sod {

class Projectile;

/// The looks that the phantom blades of the final sword take from other swords.
namespace FinalFractalHelper {

struct FinalFractalProfile {
    /// Half the blade's length.
    float trailWidth = 0;
    Color trailColor{};

    /// Now and then, sparks in the sword's colour that fly the way it points.
    void StripDust(Vector2 centerPosition, float rotation) const;
};

/// A plain one for an item that is none of those swords.
FinalFractalProfile GetFinalFractalProfile(int swordItem);

/// The ribbon behind a phantom blade.
void Draw(const Projectile& projectile);

/// The item type of a sword whose look a phantom blade can take.
int GetRandomProfileIndex();

} // namespace FinalFractalHelper

} // namespace sod
