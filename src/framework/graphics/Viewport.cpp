/*
 * Converts points between model space and a viewport's screen rectangle, doing the perspective
 * divide that the plain transform leaves out.
 */
#include "framework/graphics/Viewport.h"

#include "framework/graphics/GraphicsDevice.h"

namespace sod {
namespace {

Vector3 TransformWithPerspective(Vector3 point, const Matrix& matrix) {
    // Points are row vectors, so w comes from the fourth column.
    const float w = point.X * matrix.M14 + point.Y * matrix.M24 + point.Z * matrix.M34 + matrix.M44;
    return Vector3::Transform(point, matrix) / w;
}

} // namespace

float Viewport::AspectRatio() const {
    return Width != 0 && Height != 0 ? static_cast<float>(Width) / static_cast<float>(Height) : 0;
}

Rectangle Viewport::TitleSafeArea() const {
    return GraphicsDevice::GetTitleSafeArea(X, Y, Width, Height);
}

Vector3 Viewport::Project(Vector3 source, const Matrix& projection, const Matrix& view, const Matrix& world) const {
    const Vector3 clip = TransformWithPerspective(source, world * view * projection);
    // Clip y points up and screen y down, hence the flip: in an 800 by 600 viewport at 0, 0, clip
    // (0.5, 0.5) lands at (600, 150).
    return {X + (clip.X + 1) * 0.5f * Width, Y + (1 - clip.Y) * 0.5f * Height,
            MinDepth + clip.Z * (MaxDepth - MinDepth)};
}

Vector3 Viewport::Unproject(Vector3 source, const Matrix& projection, const Matrix& view, const Matrix& world) const {
    // Needs a non-empty viewport and two different depths, or it divides by zero.
    const Vector3 clip((source.X - X) / Width * 2 - 1, 1 - (source.Y - Y) / Height * 2,
                       (source.Z - MinDepth) / (MaxDepth - MinDepth));
    return TransformWithPerspective(clip, Matrix::Invert(world * view * projection));
}

} // namespace sod
