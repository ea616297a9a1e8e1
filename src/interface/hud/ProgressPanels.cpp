// The boss bar, the event panel and the status texts.
#include "content/localization/Language.h"
#include "framework/platform/QelPlatform.h"
#include "game/state/Drawing.h"
#include "game/state/WorldTime.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/hud/GUIBossBar.h"
#include "interface/hud/GUIEvents.h"
#include "interface/hud/GUIMultiplayerChat.h"
#include "interface/hud/GUINetplayStatusText.h"
#include "interface/hud/GUITalkerList.h"
#include "interface/hud/HudContext.h"
#include "interface/hud/IconColumn.h"
#include "interface/layouts/Progress_Layouts.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUIString.h"
#include "interface/widgets/GUITransactionButton.h"

namespace sod {
namespace {

using Hud::Gui;

/// The crossover invasion ends with its last wave; the other wave events go on for points.
constexpr int kSiegeIcon = 3;

float Fraction(float amount, float maximum) {
    return maximum > 0 ? Clamp(amount / maximum, 0.0f, 1.0f) : 1;
}

void DrawCappedFill(Rectangle bar, float fraction, const Texture_Layout& fill, const Texture_Layout& cap) {
    const int length = ToInt(fraction * ToFloat(bar.Width));
    const int capWidth = Min(ToInt(cap.Size().X), length);
    if (length > capWidth) {
        GUIPanel::DrawBacking(bar.TopLeft(), Vector2(length - capWidth, bar.Height), fill.Texture(), Color::White);
    }
    if (length > 0) {
        GUIPanel::DrawBacking(Vector2(bar.X + length - capWidth, bar.Y), Vector2(capWidth, bar.Height), cap.Texture(),
                              Color::White);
    }
}

/// There is nothing to press, so fingers and clicks go through to the world.
void DrawIcon(const TransactionButton_Layout& layout, Texture2D* icon, Rectangle frame) {
    const ScopedValue notPickable(GUIInputRegionManager::Instance->_disableAllRegions, true);
    float scale = 0;
    GUITransactionButton::Draw(layout, icon, frame, "", false, scale);
}

void DrawFadingBar(const Panel_Layout& backing, Panel_Layout& fill, float fraction) {
    const float opacity = Main::invasionProgressAlpha;
    GUIPanel::Draw(backing, false, backing.BackingColor * opacity, backing.BorderColor * opacity);
    const ScopedValue fadedBacking(fill.BackingColor, fill.BackingColor * opacity);
    const ScopedValue fadedBorder(fill.BorderColor, fill.BorderColor * opacity);
    GUIPanel::DrawHorizontalFill(fill, GUIPanel::Region(backing), fraction);
}

void DrawProgressBar(Events_Layout& layout, float fraction) {
    const ScopedValue smallCorners(GUIPanel::scaleEdges, true);
    DrawFadingBar(layout.BarBacking, layout.BarFill, fraction);
}

void DrawInfiniteProgressBar(Events_Layout& layout) {
    DrawFadingBar(layout.InfiniteBarBacking, layout.InfiniteBarFill, 1);
}

} // namespace

void GUIBossBar::Draw(float life, float lifeMax, Texture2D* icon, Rectangle iconFrame, float shield, float shieldMax) {
    const bool touch = Gui().GUIPageIcons->DisplayTouchOptions();
    if (Hud::SideWidgetsHidden() || (touch && Gui().GUIMultiplayerChat->mode == GUIMultiplayerChat::ChatMode::Shown)) {
        return;
    }
    const BossBar_Layout& layout = BossBar_Layout::Instance(touch);
    const bool controller = Hud::ControllerConnected();
    const bool shielded = shield > 0;

    const Panel_Layout& backing = controller ? layout.ControllerBarBacking : layout.BarBacking;
    const Rectangle bar = GUIPanel::Region(backing);
    Hud::DrawInOrder();
    GUIPanel::Draw(backing);
    DrawCappedFill(bar, Fraction(life, lifeMax), layout.LifeFill, layout.LifeCap);
    if (shielded) {
        DrawCappedFill(bar, Fraction(shield, shieldMax), layout.ShieldFill, layout.ShieldCap);
    }
    GUIPanel::Draw(controller ? layout.ControllerBarFrame : layout.BarFrame);

    DrawIcon(controller ? layout.ControllerBossIcon : layout.BossIcon, icon, iconFrame);
    std::string amount = std::to_string(ToInt(shielded ? shield : life));
    if (!layout.RemainingOnly) {
        amount += fmt::format("/{}", ToInt(shielded ? shieldMax : lifeMax));
    }
    GUIString::DrawUnwrapped(layout.HealthAmount, amount);
}

void GUIEvents::DrawInvasionInfo(Color, const std::string& title, const std::string&, Texture2D* icon, float) {
    if (Hud::SideWidgetsHidden()) {
        return;
    }
    Events_Layout& layout = Events_Layout::Instance(Gui().GUIPageIcons->UsingTouchUI());
    const float opacity = Main::invasionProgressAlpha;
    const int wave = Main::invasionProgressWave;
    const int lastWave = Main::invasionWaveMax;
    const int progress = Main::invasionProgress;
    const int goal = Main::invasionProgressMax;
    const bool endless = wave >= 2 && wave >= lastWave && Main::invasionProgressIcon != kSiegeIcon;

    Hud::DrawInOrder();
    GUIPanel::Draw(layout.Backing, false, layout.Backing.BackingColor * opacity);
    if (endless) {
        DrawInfiniteProgressBar(layout);
    } else {
        DrawProgressBar(layout, Fraction(ToFloat(progress), ToFloat(goal)));
    }
    DrawIcon(layout.InvasionIcon, icon, icon != nullptr ? icon->Bounds() : Rectangle());

    GUIString::Draw(layout.InvasionTitle, title, layout.InvasionTitle.Color * opacity);
    const std::string standing = endless ? Language::GetTextValue("Game.InvasionPoints", progress)
                                         : fmt::format("{}%", goal != 0 ? progress * 100LL / goal : 100);
    GUIString::Draw(layout.Progress, standing, layout.Progress.Color * opacity);
    if (lastWave >= 2) {
        GUIString::Draw(layout.Waves, fmt::format("{}/{}", Max(wave, 1), lastWave),
                        (wave < lastWave ? layout.Waves.Color : layout.MaxWaveColour) * opacity);
    }
}

void GUITalkerList::Draw() {
    if (!QelPlatform::IsCurrentPlatform(QelPlatformType::XBOXONE)) {
        return;
    }
    const TalkersList_Layout& layout = *TalkersList_Layout::Instance;
    const IconColumns columns(layout.Backing, layout.BackingTLOffset, layout.BackingBROffset, layout.ItemScale);
    RefreshTalkersList();
    columns.Draw(layout.IconGrid, layout.Icon.Texture(), ActiveTalkers.Count(), [&](int index) {
        return IconColumns::Row{layout.Icon.Texture(), layout.IconColour, layout.ItemText, ActiveTalkers[index]};
    });
}

void GUINetplayStatusText::Draw(std::string_view status) {
    GUIString::DrawWithShadow(NetplayStatusText_Layout::Instance->StatusText, status);
}

} // namespace sod
