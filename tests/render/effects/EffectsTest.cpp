#include "content/ids/ItemID.h"
#include "framework/graphics/SpriteViewMatrix.h"
#include "framework/runner/GameTime.h"
#include "game/camera/CameraModifiers.h"
#include "game/dyes/GameShaders.h"
#include "game/entities/Player.h"
#include "render/effects/FilterManager.h"
#include "render/effects/OverlayManager.h"
#include "render/effects/ScreenPostProcessor.h"
#include "support/DrawingStage.h"

namespace sod {
namespace {

using testing::ElementsAre;

GameTime After(int milliseconds) {
    return {{}, {}, {}, TimeSpan::FromMilliseconds(milliseconds)};
}

class EffectsTest : public testing::Test {
protected:
    Filter& AddFilter(const std::string& name, EffectPriority priority = EffectPriority::Low) {
        return filters.Bind(name, std::make_unique<Filter>(std::make_unique<ScreenShaderData>("Default"), priority));
    }
    static std::unique_ptr<ArmorShaderData> Dye() {
        return std::make_unique<ArmorShaderData>(&Main::PixelShaderRef, "ArmorColored");
    }
    static float Parameter(std::string_view name) { return Main::pixelShader()->Parameters[name]->Float(); }

    DrawingStage stage;
    FilterManager filters;
};

TEST_F(EffectsTest, AFilterFadesBackInFromWhereItWas) {
    Filter& filter = AddFilter("Mist");
    filters.Activate("Mist");
    filters.Update(After(750));
    filters.Deactivate("Mist");
    filters.Update(After(250));
    filters.Activate("Mist");
    EXPECT_EQ(filter.Opacity, 0.5f);
    filters.Deactivate("Mist");
    filters.Update(After(2000));
    EXPECT_FALSE(filters.HasActiveFilter());
    EXPECT_THROW(filters.Activate("mist"), MissingEffectException);
}

TEST_F(EffectsTest, FiltersBeyondTheLimitFadeAndTheRestReachTheCameraInOrder) {
    Filter& low = AddFilter("Low");
    Filter& high = AddFilter("High", EffectPriority::High);
    Filter& medium = AddFilter("Medium", EffectPriority::Medium);
    for (const char* name : {"Low", "High", "Medium"}) {
        filters.Activate(name);
    }
    filters.Update(After(1000));
    filters.Update(After(0));
    LocalUserGameState& user = LocalUserGameState::Current();
    engine::Camera camera("Test");
    user.ScreenPostProcessor_Instances = ScreenPostProcessor::AttachedTo(&camera);
    ScreenPostProcessor::Enabled() = true;
    stage.Frame([&] {
        ScreenPostProcessor::BeginUpdate();
        filters.UpdateFilters();
        ScreenPostProcessor::EndUpdate();
    });
    EXPECT_THAT(user.ScreenPostProcessor_Filters, ElementsAre(&low, &high, &medium));
    EXPECT_EQ(engine::Graphics::LastFrame().blits, 3);

    for (int extra = 0; extra < 14; extra++) {
        AddFilter(std::to_string(extra));
        filters.Activate(std::to_string(extra));
    }
    filters.Update(After(1000));
    EXPECT_TRUE(low.Active);
    EXPECT_EQ(low.Opacity, 0);
    EXPECT_EQ(high.Opacity, 1);
}

TEST_F(EffectsTest, AnOverlayReplacesOnlyThoseOfItsPriority) {
    struct Probe : Overlay {
        Probe(EffectPriority priority, std::vector<Overlay*>& drawn)
            : Overlay(priority, RenderLayers::Sky), drawn(drawn) {}
        bool IsVisible() override { return true; }
        void Activate(Vector2, const EffectArguments&) override { Mode = OverlayMode::FadeIn; }
        void Deactivate(const EffectArguments&) override {}
        void Draw(SpriteBatch&) override { drawn.push_back(this); }
        void Update(const GameTime&) override {}
        std::vector<Overlay*>& drawn;
    };
    OverlayManager overlays;
    std::vector<Overlay*> drawn;
    const auto show = [&](const char* name, EffectPriority priority) {
        overlays.Bind(name, std::make_unique<Probe>(priority, drawn));
        Overlay* overlay = &overlays.Activate(name);
        overlays.Update(After(500));
        return overlay;
    };
    Overlay* first = show("First", EffectPriority::High);
    Overlay* under = show("Under", EffectPriority::Low);
    Overlay* second = show("Second", EffectPriority::High);
    overlays.Draw(*Main::spriteBatch, RenderLayers::All);
    overlays.Draw(*Main::spriteBatch, RenderLayers::Sky);
    EXPECT_THAT(drawn, ElementsAre(under, first, second));
    overlays.Update(After(500));
    EXPECT_EQ(first->Mode, OverlayMode::Inactive);
    EXPECT_EQ(second->Mode, OverlayMode::Active);
    EXPECT_EQ(under->Mode, OverlayMode::Active);
}

TEST_F(EffectsTest, DyesAreNumberedInOrderAndFollowTheDraw) {
    ArmorShaderDataSet dyes;
    dyes.BindShader(ItemID::RedDye, Dye());
    dyes.BindShader(ItemID::BlueDye, Dye());
    dyes.BindShader(ItemID::RedDye, Dye());
    EXPECT_EQ(dyes.GetShaderIdFromItemId(ItemID::RedDye), 3);
    EXPECT_EQ(dyes.GetShaderIdFromItemId(ItemID::Torch), 0);

    const auto texture = DrawingStage::Solid(2, 2);
    const DrawData flipped(texture.get(), {}, Color::White, 0.5f, {}, 1.0f, SpriteEffects::FlipHorizontally);
    dyes.Apply(1, nullptr, flipped);
    EXPECT_EQ(EffectPass::BoundEffect->Name, "ArmorColored");
    EXPECT_EQ(Parameter("uRotation"), -0.5f);
    EXPECT_EQ(Parameter("uDirection"), -1);
    dyes.Apply(1, std::make_unique<Player>().get(), flipped);
    EXPECT_EQ(Parameter("uDirection"), 1);
    dyes.Apply(4, nullptr);
    EXPECT_EQ(EffectPass::BoundEffect->Name, "Default");

    HairShaderDataSet hair;
    const auto bindHair = [&] { hair.BindShader(ItemID::LifeHairDye, std::make_unique<HairShaderData>(nullptr, "")); };
    for (int i = 0; i < 255; i++) {
        bindHair();
    }
    EXPECT_THROW(bindHair(), Exception);
    EXPECT_EQ(hair.GetShaderIdFromItemId(ItemID::LifeHairDye), 255);
}

TEST_F(EffectsTest, DustOfTwoDyesSharesADeferredBatch) {
    const std::array dyes = {Dye(), Dye()};
    dyes[0]->UseColor(0.25f, 0, 0);
    dyes[1]->UseColor(0.75f, 0, 0);
    const auto texture = DrawingStage::Solid(2, 2);
    stage.Sprites([&](SpriteBatch& batch) {
        for (const int dye : {0, 1, 0}) {
            batch.OverloadedEffectPass = dyes[dye]->GetDustEffect();
            batch.Draw(texture, Vector2::Zero, Color::White);
        }
    });
    std::vector<float> reds;
    for (const engine::DrawCall& call : engine::Graphics::LastFrame().draws) {
        reds.push_back(Deref(call.material->FindVector(engine::PropertyToId("_Color")))[0]);
    }
    EXPECT_THAT(reds, ElementsAre(0.25f, 0.75f));
}

TEST_F(EffectsTest, TheViewZoomsAboutItsCentreAndMirrors) {
    SpriteViewMatrix view;
    view.SetViewportOverride({0, 0, 1920, 1080});
    view.SetZoom(Vector2(2));
    EXPECT_EQ(view.Translation(), Vector2(480, 270));
    view.SetEffects(SpriteEffects::FlipVertically);
    EXPECT_EQ(Vector2::Transform({970, 550}, view.TransformationMatrix()), Vector2(980, 520));
}

TEST_F(EffectsTest, PunchesDieDownAndReplaceTheirNamesakes) {
    CameraModifierStack stack;
    const auto offset = [&] {
        Vector2 position;
        stack.ApplyTo(position, 1);
        return position.X;
    };
    const auto punch = [&](std::optional<std::string> identity, float falloff) {
        stack.Add(std::make_unique<PunchCameraModifier>(Vector2(32, 132), Vector2::UnitX, 20, 0, 2, falloff, identity));
    };
    punch("Boss", -1);
    punch("Boss", -1);
    punch(std::nullopt, 200);
    punch(std::nullopt, 50);
    EXPECT_EQ(offset(), 30);
    EXPECT_EQ(offset(), 15);
    EXPECT_EQ(offset(), 0);
}

} // namespace
} // namespace sod
