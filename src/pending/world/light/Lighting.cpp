/*
 * Reports full, even light: colour queries give white or the caller's own colour, brightness is 1,
 * and the vector forms are (1, 1, 1). These bodies store nothing between calls, so AddLight,
 * SetMode and Clear do not affect what the queries return.
 */
#include "world/light/Lighting.h"

#include "common/core/Pending.h"

namespace sod {

LightMode Lighting::Mode() {
    Pending();
    return LightMode::Color;
}

// Mode() still gives LightMode::Color afterwards, since the argument is not kept.
void Lighting::SetMode(LightMode) {
    Pending();
}

void Lighting::NextLightMode() {
    Pending();
}

bool Lighting::NotRetro() {
    Pending();
    return true;
}

bool Lighting::UsingNewLighting() {
    Pending();
    return true;
}

bool Lighting::UpdateEveryFrame() {
    Pending();
    return true;
}

void Lighting::Initialize(bool) {
    Pending();
}

void Lighting::LightTiles(int, int, int, int) {
    Pending();
}

void Lighting::ResetLighting() {
    Pending();
}

void Lighting::Clear() {
    Pending();
}

// The pointer is null and the Rectangle& is not filled in, so callers must test the pointer before
// using either.
LightMap* Lighting::GetLightMap(Rectangle&) {
    Pending();
    return nullptr;
}

Rectangle Lighting::GetScanRegion() {
    Pending();
    return {};
}

void Lighting::AddLight(int, int, float, float, float) {
    Pending();
}

void Lighting::AddLight(Vector2, float, float, float) {
    Pending();
}

void Lighting::AddLight(Vector2, Vector3) {
    Pending();
}

void Lighting::AddLight(Vector2, int) {
    Pending();
}

void Lighting::AddLight(int, int, int, float) {
    Pending();
}

Color Lighting::GetColor(int, int) {
    Pending();
    return Color::White;
}

Color Lighting::GetColor(Point) {
    Pending();
    return Color::White;
}

// Hands the colour back unchanged, as scaling by full white would: an input of (200, 100, 50)
// stays (200, 100, 50).
Color Lighting::GetColor(int, int, Color color) {
    Pending();
    return color;
}

Color Lighting::GetColor(Point, Color color) {
    Pending();
    return color;
}

Color Lighting::GetColorClamped(int, int, Color color) {
    Pending();
    return color;
}

Vector3 Lighting::GetColorVector3(int, int) {
    Pending();
    return {1, 1, 1};
}

float Lighting::Brightness(int, int) {
    Pending();
    return 1;
}

Vector3 Lighting::GetSubLight(Vector2) {
    Pending();
    return {1, 1, 1};
}

// The slice functions write nothing into the span, so its elements must already hold usable values
// when it is passed.
void Lighting::GetColor9Slice(int, int, std::span<Color>) {
    Pending();
}

void Lighting::GetColor9Slice(int, int, std::span<Vector3>) {
    Pending();
}

void Lighting::GetColor4Slice(int, int, std::span<Color>) {
    Pending();
}

void Lighting::GetColor4Slice(int, int, std::span<Vector3>) {
    Pending();
}

void Lighting::GetCornerColors(int, int, VertexColors&, float) {
    Pending();
}

} // namespace sod
