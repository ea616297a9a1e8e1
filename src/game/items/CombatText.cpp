/*
 * Runs a fixed pool of short floating texts. A new text takes the first inactive slot and gets its
 * start position and speed. Each update then pulses its opacity, moves it and counts down its
 * life. While life remains the text grows; afterwards it shrinks until it frees the slot.
 */
#include "game/items/CombatText.h"

#include "content/assets/FontAssets.h"
#include "framework/graphics/SpriteFont.h"
#include "framework/services/NetMode.h"
#include "game/entities/PlayerPool.h"
#include "game/state/GameRandom.h"

namespace sod {
namespace {

Vector2 Measure(const std::string& text, bool dramatic) {
    const SpriteFont* font = FontAssets::CombatText[dramatic ? 1 : 0].Value();
    return font != nullptr ? font->MeasureString(text) : Vector2();
}

float Jitter(int extent) {
    return ToFloat(Main::rand().Next(-(extent / 2), extent / 2 + 1));
}

/// Starts the text near the head of whoever it is about, moving away from the ground.
void Place(CombatText& text, Rectangle location, Vector2 size) {
    text.position.X = ToFloat(location.X) + ToFloat(location.Width) * 0.5f - size.X * 0.5f + Jitter(location.Width);
    text.position.Y = ToFloat(location.Y) + ToFloat(location.Height) * 0.25f - size.Y * 0.5f + Jitter(location.Height);
    text.velocity = {0, -7};
    if (Main::LocalPlayer().gravDir == -1) {
        text.velocity.Y = 7;
        text.position.Y = ToFloat(location.Y) + ToFloat(location.Height) * 0.75f + size.Y * 0.5f;
    }
}

// Needs velocity and lifeTime set beforehand, since it doubles both. A life of 60 becomes 120 and
// the tilt 60 * 0.002 = 0.12, which Grow takes back by 0.001 per tick.
void Dramatise(CombatText& text) {
    text.lifeTime *= 2;
    text.velocity.Y *= 2;
    text.velocity.X = ToFloat(Main::rand().Next(-25, 26)) * 0.05f;
    text.rotation = ToFloat(text.lifeTime / 2) * (text.velocity.X < 0 ? -0.002f : 0.002f);
}

void Pulse(CombatText& text) {
    text.alpha = Clamp(text.alpha + ToFloat(text.alphaDir) * 0.05f, 0.0f, 1.0f);
    if (text.alpha <= 0.6f) {
        text.alphaDir = 1;
    } else if (text.alpha >= 1) {
        text.alphaDir = -1;
    }
}

// A dot text is pulled down, so a start of -4 turns after about 27 ticks. The others only slow
// down: a start of 7 covers about 80 in all, and a crit, started at 14 but damped twice, about 77.
void Move(CombatText& text) {
    if (text.dot) {
        text.velocity.Y += 0.15f;
    } else {
        text.velocity.Y *= text.crit ? 0.92f * 0.92f : 0.92f;
    }
    text.velocity.X *= 0.93f;
    text.position += text.velocity;
}

void Shrink(CombatText& text) {
    text.lifeTime = 0;
    text.scale -= 0.1f;
    // Tested before a crit gets 0.07 back. A crit thus loses 0.03 per tick and needs about 28
    // ticks to vanish, where other full-sized texts need about ten.
    text.active = text.scale >= 0.1f;
    if (text.crit) {
        text.alphaDir = -1;
        text.scale += 0.07f;
    }
}

void Grow(CombatText& text) {
    if (text.crit) {
        text.rotation += text.velocity.X < 0 ? 0.001f : -0.001f;
    }
    text.scale = text.dot ? Min(text.scale + 0.5f, 0.8f) : Min(text.scale + 0.1f, CombatText::TargetScale);
}

} // namespace

int CombatText::NewText(Rectangle location, Color color, int amount, bool dramatic, bool dot) {
    return NewText(location, color, std::to_string(amount), dramatic, dot);
}

int CombatText::NewText(Rectangle location, Color color, const std::string& text, bool dramatic, bool dot) {
    const auto free = std::ranges::find(Main::combatText, false, &CombatText::active);
    if (Main::NetHostOnly() || free == Main::combatText.end()) {
        return Main::maxCombatText;
    }
    CombatText& shown = *free;
    // Replaces the whole object, so nothing, such as a tilt, survives from the slot's last text.
    shown = {.alpha = 1,
             .alphaDir = -1,
             .text = text,
             .scale = 0,
             .color = color,
             .active = true,
             .lifeTime = 60,
             .crit = dramatic,
             .dot = dot};
    Place(shown, location, Measure(text, dramatic));
    if (dramatic) {
        Dramatise(shown);
    }
    // Comes last, so that its speed and life win over the dramatic ones.
    if (dot) {
        shown.velocity.Y = -4;
        shown.lifeTime = 40;
    }
    return static_cast<int>(free - Main::combatText.begin());
}

void CombatText::UpdateCombatText() {
    for (CombatText& text : Main::combatText) {
        if (text.active) {
            text.Update();
        }
    }
}

void CombatText::clearAll() {
    for (CombatText& text : Main::combatText) {
        text.active = false;
    }
}

void CombatText::Update() {
    Pulse(*this);
    Move(*this);
    if (--lifeTime <= 0) {
        Shrink(*this);
    } else {
        Grow(*this);
    }
}

} // namespace sod
