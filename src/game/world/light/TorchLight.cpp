/*
 * Holds the light colour and the dust of each torch style. TorchColor is the way in for light: it
 * hands the style to LightOf, which computes the three changing styles from global pulses and
 * looks the others up in a table built at compile time. The dust table stands apart from that
 * path.
 */
#include "game/world/light/TorchLight.h"

#include "content/ids/DustID.h"
#include "content/ids/SetFactory.h"
#include "game/state/Pulses.h"

namespace sod::TorchID {
namespace {

constexpr SetFactory<Count> Factory;

// clang-format off
constexpr Array<Vector3, Count> kSteadyLights = Factory.CreateCustomSet<Vector3>({}, {
    {Torch, {1, 0.95f, 0.8f}},
    {Blue, {0, 0.1f, 1.3f}},
    {Red, {1, 0.1f, 0.1f}},
    {Green, {0, 1, 0.1f}},
    {Purple, {0.9f, 0, 0.9f}},
    {White, {1.4f, 1.4f, 1.4f}},
    {Yellow, {0.9f, 0.9f, 0}},
    {Cursed, {1, 1.6f, 0.5f}},
    {Ice, {0.75f, 0.85f, 1.4f}},
    {Orange, {1, 0.5f, 0}},
    {Ichor, {1.4f, 1.4f, 0.7f}},
    {UltraBright, {0.75f, 1.3499999f, 1.5f}},
    {Bone, {0.95f, 0.75f, 1.3f}},
    {Pink, {1, 0, 1}},
    {Desert, {1.4f, 0.85f, 0.55f}},
    {Coral, {0.25f, 1.3f, 0.8f}},
    {Corrupt, {0.95f, 0.4f, 1.4f}},
    {Crimson, {1.4f, 0.7f, 0.5f}},
    {Hallowed, {1.25f, 0.6f, 1.2f}},
    {Jungle, {0.75f, 1.45f, 0.9f}},
    {Mushroom, {0.3f, 0.78f, 1.2f}},
});
// clang-format on

Vector3 DemonTorchLight() {
    const float swing = Main::demonTorch;
    return {0.5f * swing + (1 - swing), 0.3f, swing + 0.5f * (1 - swing)};
}

Vector3 DiscoTorchLight() {
    return {Main::DiscoR / 255.0f, Main::DiscoG / 255.0f, Main::DiscoB / 255.0f};
}

Vector3 ShimmerTorchLight() {
    const float pulse = 270.0f - Main::mouseTextColor;
    // At a pulse of 15 the violet weight is 15 / 900 + 0.9 = 0.917, and it reaches its cap of 1 at
    // a pulse of 90. The green weight would be 15 / 125 + 0.9 = 1.02 and is already cut to 1.
    const float violet = Clamp(pulse / 900 + 0.9f, 0.0f, 1.0f);
    const float green = Clamp(pulse / 125 + 0.9f, 0.0f, 1.0f);
    return {0.9f * violet, 0.55f * green, 1.2f * violet};
}

Vector3 LightOf(int style) {
    switch (style) {
    case Demon:
        return DemonTorchLight();
    case Rainbow:
        return DiscoTorchLight();
    case Shimmer:
        return ShimmerTorchLight();
    default:
        // Demon, rainbow and shimmer have no row in the table, so their cases above must catch
        // them first. A style outside the table gives black.
        return kSteadyLights.IndexInRange(style) ? kSteadyLights[style] : Vector3{};
    }
}

} // namespace

// clang-format off
constexpr Array<int, Count> Dust = Factory.CreateIntSet({
    {Torch, DustID::Torch},
    {Blue, DustID::BlueTorch},
    {Red, DustID::RedTorch},
    {Green, DustID::GreenTorch},
    {Purple, DustID::PurpleTorch},
    {White, DustID::WhiteTorch},
    {Yellow, DustID::YellowTorch},
    {Demon, DustID::DemonTorch},
    {Cursed, DustID::CursedTorch},
    {Ice, DustID::IceTorch},
    {Orange, DustID::OrangeTorch},
    {Ichor, DustID::IchorTorch},
    {UltraBright, DustID::UltraBrightTorch},
    {Bone, DustID::BoneTorch},
    {Rainbow, DustID::RainbowTorch},
    {Pink, DustID::PinkTorch},
    {Desert, DustID::DesertTorch},
    {Coral, DustID::CoralTorch},
    {Corrupt, DustID::CorruptTorch},
    {Crimson, DustID::CrimsonTorch},
    {Hallowed, DustID::HallowedTorch},
    {Jungle, DustID::JungleTorch},
    {Mushroom, DustID::MushroomTorch},
    {Shimmer, DustID::ShimmerTorch},
});
// clang-format on

void TorchColor(int torchID, float& R, float& G, float& B) {
    const Vector3 light = LightOf(torchID);
    // All three outputs are written for every style, an unknown one included, so the caller need
    // not set them beforehand.
    R = light.X;
    G = light.Y;
    B = light.Z;
}

} // namespace sod::TorchID
