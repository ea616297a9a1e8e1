/*
 * Checks matrices and quaternions by what they do to points and rotations rather than by their
 * elements, within the small tolerances of the helpers below.
 */
#include "unwired/base/math/Matrices.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

testing::AssertionResult Near(Vector3 actual, Vector3 expected) {
    return Vector3::Distance(actual, expected) < 1e-4f ? testing::AssertionSuccess()
                                                       : testing::AssertionFailure() << actual.ToString();
}

// The division by W is what makes a perspective matrix shrink distant points; where W stays 1 it
// changes nothing.
Vector3 Project(Vector3 point, const Matrix& matrix) {
    const Vector4 result = Vector4::Transform({point, 1}, matrix);
    return Vector3(result.X, result.Y, result.Z) / result.W;
}

// A quaternion and its negative stand for the same turn, so a dot product of -1 counts as much as
// 1. Both must have unit length.
bool SameRotation(Quaternion first, Quaternion second) {
    return Abs(Abs(Quaternion::Dot(first, second)) - 1) < 1e-5f;
}

TEST(Matrices, TakePointsWhereTheyShould) {
    // The plane y = 2. The reflection takes y from 5 to 2 * 2 - 5 = -1, and the shadow slides the
    // point three down and, along {2, 2, 0}, three left.
    const Plane floor = Plane::Through({0, 2, 0}, {0, 2, 1}, {1, 2, 0});
    // Depth runs from 0 at the near plane to 1 at the far one: z = -1 gives 0 and z = -10 gives 1.
    const Matrix perspective = Matrices::CreatePerspectiveFieldOfView(MathHelper::PiOver2, 2, 1, 10);
    const std::tuple<Matrix, Vector3, Vector3> cases[] = {
        {Matrices::CreateReflection(floor), {1, 5, 3}, {1, -1, 3}},
        {Matrices::CreateShadow({2, 2, 0}, floor), {1, 5, 3}, {-2, 2, 3}},
        {perspective, {2, 1, -1}, {1, 1, 0}},
        {perspective, {-20, 5, -10}, {-1, 0.5f, 1}},
        {Matrices::CreateOrthographic(8, 4, 1, 3), {4, -2, -3}, {1, -1, 1}},
        {Matrices::CreateWorld({1, 2, 3}, {5, 0, 0}, {1, 1, 0}), {0, 1, -1}, {2, 3, 3}},
        {Matrices::CreateBillboard({1, 0, 0}, {1, 0, 9}, Vector3::Up), Vector3::Forward, {1, 0, 1}},
        {Matrices::CreateBillboard({}, {}, Vector3::Up), Vector3::Forward, Vector3::Backward},
        {Matrices::CreateFromYawPitchRoll(MathHelper::PiOver2, MathHelper::PiOver2, 0), Vector3::Up, Vector3::Right},
    };
    for (const auto& [matrix, point, expected] : cases) {
        EXPECT_TRUE(Near(Project(point, matrix), expected)) << "from " << point.ToString();
    }
    EXPECT_THROW(Matrices::CreatePerspectiveFieldOfView(1, 1, 5, 2), ArgumentOutOfRangeException);
}

TEST(Matrices, DeterminantMatchesAKnownOne) {
    EXPECT_FLOAT_EQ(Matrices::Determinant({1, 2, 3, 4, 5, 6, 7, 8, 2, 6, 4, 8, 3, 1, 1, 2}), 72);
}

TEST(Matrices, DecomposeRecoversTheSteps) {
    for (const Vector3 axis : {Vector3::UnitX, Vector3::UnitY, Vector3::UnitZ, Vector3::Normalize({1, -2, 3})}) {
        // A half turn has a quaternion whose W is almost 0, where a conversion that divides by W
        // would break down.
        for (const float angle : {0.4f, 3.0f, MathHelper::Pi}) {
            const Quaternion turn = Quaternion::CreateFromAxisAngle(axis, angle);
            const auto steps = Matrices::Decompose(Matrix::CreateScale(-2, 3, 4) * Matrix::CreateFromQuaternion(turn) *
                                                   Matrix::CreateTranslation(5, 6, 7));
            ASSERT_TRUE(steps);
            EXPECT_TRUE(Near(steps->Scale, {-2, 3, 4}));
            EXPECT_TRUE(SameRotation(steps->Rotation, turn));
            EXPECT_TRUE(Near(steps->Translation, {5, 6, 7}));
        }
    }
    // A scale of 0 flattens an axis, so its direction is lost and there is no rotation to return.
    EXPECT_FALSE(Matrices::Decompose(Matrix::CreateScale(1, 0, 1)));
}

TEST(Quaternions, InterpolateTheShortWayRound) {
    const auto turn = [](float angle) { return Quaternion::CreateFromAxisAngle(Vector3::UnitZ, angle); };
    EXPECT_TRUE(SameRotation(Quaternion::Slerp(turn(0), -turn(2), 0.25f), turn(0.5f)));
    EXPECT_TRUE(SameRotation(Quaternion::Slerp(turn(1), turn(1), 0.25f), turn(1)));
    // Through Pi, 3 and -3 are about 0.28 apart, while through 0 they are 6 apart.
    EXPECT_TRUE(SameRotation(Quaternion::Lerp(turn(3), turn(-3), 0.5f), turn(MathHelper::Pi)));
    EXPECT_TRUE(SameRotation(turn(2) / turn(0.5f), turn(1.5f)));
}

} // namespace
} // namespace sod
