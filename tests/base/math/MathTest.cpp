#include "base/math/Color.h"
#include "base/math/HalfVector2.h"
#include "base/math/Matrix.h"
#include "base/math/Quaternion.h"
#include "base/math/Rectangle.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

using MathHelper::Pi;

TEST(Vector2, KeepsItsEdgeCases) {
    EXPECT_TRUE(Vector2::Normalize(Vector2::Zero).HasNaNs());
    EXPECT_EQ(Vector2::Zero.SafeNormalize(Vector2::UnitY), Vector2::UnitY);
    EXPECT_EQ(Vector2::Clamp({std::nanf(""), 0}, Vector2::Zero, Vector2::One), Vector2(1, 0));
    EXPECT_EQ((Vector2(5, 0) / 3).X, 5 * (1.0f / 3));
    EXPECT_EQ(Vector2(-0.5f, 15.9f).ToTileCoordinates(), Point(0, 0));
    EXPECT_EQ(Vector2(-17, 16).ToTileCoordinates(), Point(-2, 1));
    EXPECT_EQ(Vector2::SmoothStep(Vector2::Zero, {8, 4}, 0.25f), Vector2(1.25f, 0.625f));
    EXPECT_EQ(Vector2::CatmullRom({0, 0}, {1, 0}, {2, 8}, {3, 8}, 0.5f), Vector2(1.5f, 4));
    EXPECT_EQ(Vector2(1.5f, -2).ToString(), "{X:1.5 Y:-2}");
}

TEST(MathHelper, WrapsAnglesButKeepsBothEnds) {
    EXPECT_FLOAT_EQ(MathHelper::WrapAngle(3 * Pi / 2), -Pi / 2);
    EXPECT_EQ(MathHelper::WrapAngle(Pi), Pi);
    EXPECT_EQ(MathHelper::WrapAngle(-Pi), -Pi);
}

TEST(Rectangle, ExcludesItsFarEdges) {
    const Rectangle box(0, 0, 10, 10);
    EXPECT_FALSE(box.Contains(10, 5));
    EXPECT_TRUE(box.Contains(box));
    EXPECT_FALSE(box.Intersects({10, 0, 5, 5}));
    EXPECT_TRUE(box.Intersects({0, 0, 0, 10}));
    EXPECT_FALSE(Rectangle(0, 0, 0, 10).Intersects(box));
    EXPECT_EQ(Rectangle::Intersect(box, {5, -5, 10, 7}), Rectangle(5, 0, 5, 2));
    EXPECT_EQ(Rectangle::Union(box, {5, -5, 10, 7}), Rectangle(0, -5, 15, 15));
}

TEST(Matrix, AppliesLeftToRightAndInverts) {
    const Matrix transform =
        Matrix::CreateScale(2) * Matrix::CreateRotationZ(Pi / 2) * Matrix::CreateTranslation(10, 0, 3);
    const Vector2 moved = Vector2::Transform({1, 2}, transform);
    EXPECT_LT(moved.Distance({6, 2}), 1e-5f);
    EXPECT_LT(Vector2::Transform(moved, Matrix::Invert(transform)).Distance({1, 2}), 1e-5f);
    EXPECT_FALSE(std::isfinite(Matrix::Invert({}).M11));
    EXPECT_EQ(Matrix::CreateRotationY(Pi / 2).M13, 1);
    EXPECT_FLOAT_EQ(Matrix::CreateFromQuaternion(Quaternion::CreateFromAxisAngle(Vector3::UnitZ, 1)).M12,
                    std::sin(1.0f));
}

TEST(Color, WrapsInPlaceOfClamping) {
    const std::pair<Color, Color> cases[] = {
        {Color(300, -1, 256), {44, 255, 0}},
        {Color(1.2f, 0.5f, -0.1f), {50, 128, 230}},
        {Color(Vector3(2, 0.5f, 0)), {255, 128, 0}},
        {Color::White * 0.5f, {127, 127, 127, 127}},
        {Color(200, 200, 200) * 1.5f, {44, 44, 44, 126}},
        {Color::Lerp(Color::Black, Color::White, 0.5f), {128, 128, 128}},
        {Color::Lerp(Color::Black, {200, 0, 0}, 2), {144, 0, 0}},
        {Color::FromPackedValue(0x04030201), {1, 2, 3, 4}},
    };
    for (const auto& [actual, expected] : cases) {
        EXPECT_EQ(actual.ToString(), expected.ToString());
    }
    EXPECT_EQ(Color(0, 4, 0).RGB565(), 0x0020);
    EXPECT_EQ(Color(255, 0, 0, 0).ARGB4444(), 0xF000);
}

TEST(HalfVector2, RoundsToNearestEven) {
    const std::pair<float, uint32_t> cases[] = {
        {1, 0x3C00},    {-2, 0xC000}, {1 + 0x1p-11f, 0x3C00}, {1 + 0x3p-11f, 0x3C02}, {65519, 0x7BFF}, {65520, 0x7C00},
        {1e9f, 0x7C00}, {1e-8f, 0},   {0x3p-25f, 2}};
    for (const auto& [value, packed] : cases) {
        EXPECT_EQ(HalfVector2(0, value).PackedValue, packed << 16) << value;
    }
    HalfVector2 half;
    for (half.PackedValue = 0; half.PackedValue <= 0x7C00; half.PackedValue++) {
        ASSERT_EQ(HalfVector2(half.ToVector2()), half);
    }
    EXPECT_EQ(HalfVector2(1e9f, 0.1f).ToVector2(), Vector2(65536, 0.0999755859375f));
}

} // namespace
} // namespace sod
