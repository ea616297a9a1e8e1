/*
 * Builds and combines 4x4 transforms that act on row vectors. The rotation, projection and view
 * makers fill in named cells and leave the others zero. Inverse, transpose and product read the
 * matrix as an indexed grid and give FromFormula an expression for each entry; it writes to a grid
 * of its own, so a result may be assigned back to one of its operands.
 */
#include "base/math/Matrix.h"

#include "base/core/Array.h"
#include "base/math/Quaternion.h"

#include <bit>
#include <cmath>

namespace sod {
namespace {

/// A matrix addressed as (row, column).
using Cells = Array2D<float, 4, 4>;

// Cosine comes first, and the callers' bindings rely on that order.
Vector2 CosineAndSine(float radians) {
    return {std::cos(ToDouble(radians)), std::sin(ToDouble(radians))};
}

/// The signed determinant of what remains without one row and one column.
float Cofactor(const Cells& cells, int row, int column) {
    const auto remainingRow = [&](int index) {
        // Indices from the removed row on move up by one: without row 1, the indices 0, 1 and 2
        // read rows 0, 2 and 3. The column choices below skip in the same way.
        const int source = index < row ? index : index + 1;
        return Vector3(cells(source, column < 1 ? 1 : 0), cells(source, column < 2 ? 2 : 1),
                       cells(source, column < 3 ? 3 : 2));
    };
    // One row dotted with the cross product of the other two is the 3x3 determinant. The sign
    // alternates like a chessboard.
    const float minor = Vector3::Dot(remainingRow(0), Vector3::Cross(remainingRow(1), remainingRow(2)));
    return (row + column) % 2 == 0 ? minor : -minor;
}

template <class Formula>
Matrix FromFormula(Formula entry) {
    Cells cells;
    for (int row = 0; row < 4; row++) {
        for (int column = 0; column < 4; column++) {
            cells(row, column) = entry(row, column);
        }
    }
    // This holds only while Matrix declares its fields row by row, as the grid stores them: M12 is
    // entry (0, 1).
    return std::bit_cast<Matrix>(cells);
}

} // namespace

// A quarter turn takes Y to Z: (0, 1, 0) becomes (0, 0, 1).
Matrix Matrix::CreateRotationX(float radians) {
    const auto [cosine, sine] = CosineAndSine(radians);
    return {.M11 = 1, .M22 = cosine, .M23 = sine, .M32 = -sine, .M33 = cosine, .M44 = 1};
}

Matrix Matrix::CreateRotationY(float radians) {
    const auto [cosine, sine] = CosineAndSine(radians);
    return {.M11 = cosine, .M13 = sine, .M22 = 1, .M31 = -sine, .M33 = cosine, .M44 = 1};
}

Matrix Matrix::CreateRotationZ(float radians) {
    const auto [cosine, sine] = CosineAndSine(radians);
    return {.M11 = cosine, .M12 = sine, .M21 = -sine, .M22 = cosine, .M33 = 1, .M44 = 1};
}

// Expects a unit quaternion; at another length the result is no pure rotation. With z and w both
// 0.7071, M12 is 1 and M21 is -1, a quarter turn from X to Y.
Matrix Matrix::CreateFromQuaternion(const Quaternion& rotation) {
    const auto [x, y, z, w] = rotation;
    return {.M11 = 1 - 2 * (y * y + z * z),
            .M12 = 2 * (x * y + z * w),
            .M13 = 2 * (x * z - y * w),
            .M21 = 2 * (x * y - z * w),
            .M22 = 1 - 2 * (x * x + z * z),
            .M23 = 2 * (y * z + x * w),
            .M31 = 2 * (x * z + y * w),
            .M32 = 2 * (y * z - x * w),
            .M33 = 1 - 2 * (x * x + y * y),
            .M44 = 1};
}

// Maps left..right and bottom..top to -1..1, and a z of -zNear to 0 and -zFar to 1. With left 0
// and right 800, an x of 800 gives 800 * 0.0025 - 1 = 1. Each pair of bounds must differ, or the
// scale divides by zero.
Matrix Matrix::CreateOrthographicOffCenter(float left, float right, float bottom, float top, float zNear, float zFar) {
    return {.M11 = 2 / (right - left),
            .M22 = 2 / (top - bottom),
            .M33 = 1 / (zNear - zFar),
            .M41 = (left + right) / (left - right),
            .M42 = (top + bottom) / (bottom - top),
            .M43 = zNear / (zNear - zFar),
            .M44 = 1};
}

Matrix Matrix::CreateLookAt(Vector3 camera, Vector3 target, Vector3 up) {
    // Points away from the target, so the view looks along negative Z. The camera must not sit on
    // the target, nor may up be parallel to this line, or an axis has no direction.
    const Vector3 back = Vector3::Normalize(camera - target);
    const Vector3 right = Vector3::Normalize(Vector3::Cross(up, back));
    const Vector3 above = Vector3::Cross(back, right);
    // The axes stand in the columns, so a row vector is dotted with each of them. The camera must
    // be moved to the origin before this turn, hence the order of the product.
    const Matrix turn{right.X, above.X, back.X, 0, right.Y, above.Y, back.Y, 0,
                      right.Z, above.Z, back.Z, 0, 0,       0,       0,      1};
    return CreateTranslation(-camera) * turn;
}

Matrix Matrix::Invert(const Matrix& matrix) {
    const auto cells = std::bit_cast<Cells>(matrix);
    float determinant = 0;
    for (int column = 0; column < 4; column++) {
        // Expands the determinant along the top row.
        determinant += cells(0, column) * Cofactor(cells, 0, column);
    }
    const float scale = 1 / determinant;
    // Row and column are swapped on purpose, as the inverse is the transposed cofactors over the
    // determinant. A diagonal of 2, 4, 5, 1 has determinant 40 and first cofactor 20, giving 0.5.
    return FromFormula([&](int row, int column) { return Cofactor(cells, column, row) * scale; });
}

Matrix Matrix::Transpose(const Matrix& matrix) {
    const auto cells = std::bit_cast<Cells>(matrix);
    return FromFormula([&](int row, int column) { return cells(column, row); });
}

Matrix Matrix::Multiply(const Matrix& first, const Matrix& second) {
    const auto a = std::bit_cast<Cells>(first);
    const auto b = std::bit_cast<Cells>(second);
    // Takes a row of the first and a column of the second. Moving by (1, 0, 0) and then scaling by
    // 2 gives M41 = 1 * 2 = 2, so the offset is scaled too.
    return FromFormula([&](int row, int column) {
        return a(row, 0) * b(0, column) + a(row, 1) * b(1, column) + a(row, 2) * b(2, column) +
               a(row, 3) * b(3, column);
    });
}

} // namespace sod
