#include "game/items/CombatText.h"

#include "content/assets/FontAssets.h"
#include "framework/graphics/SpriteFont.h"
#include "framework/services/NetMode.h"
#include "game/entities/PlayerPool.h"
#include "game/items/PopupText.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"

namespace sod {
namespace {

Vector2 Measure(const std::string& text, bool dramatic) {
    const SpriteFont* font = FontAssets::CombatText[dramatic ? 1 : 0].Value();
    return font != nullptr ? font->MeasureString(text) : Vector2();
}

float Jitter(int extent) {
    return ToFloat(Main::rand().Next(-(extent / 2), extent / 2 + 1));
}

float Shared(float start, float length, float otherStart, float otherLength) {
    return Max(Min(start + length, otherStart + otherLength) - Max(start, otherStart), 0.0f);
}

/// A text slows down by about a twelfth with each tick.
float TicksToRest(const CombatText& text) {
    return text.crit ? 5.75f : 11.5f;
}

/// How far a text still rises. One of a wound that festers falls back.
float Rise(const CombatText& text) {
    if (text.dot) {
        const float left = ToFloat(text.lifeTime);
        return -(text.velocity.Y * left + 0.15f * left * left / 2);
    }
    return -text.velocity.Y * TicksToRest(text);
}

/// Lets a text come to rest above or below a name that it would cover or cross, on the side where it is now.
void KeepOff(CombatText& text, Vector2 size, Rectangle name) {
    constexpr int kGap = 4;
    name.Inflate(0, kGap);
    constexpr float kTicksOfDrift = 13;
    const float left = text.position.X + Min(text.velocity.X, 0) * kTicksOfDrift;
    const float width = size.X + Abs(text.velocity.X) * kTicksOfDrift;
    const float top = text.position.Y;
    const float rest = top - Rise(text);
    const bool meets = Min(top, rest) < ToFloat(name.Bottom()) && Max(top, rest) + size.Y > ToFloat(name.Y);
    if (text.dot || !meets || Shared(left, width, ToFloat(name.X), ToFloat(name.Width)) <= 0) {
        return;
    }
    const bool isBelow = top + size.Y / 2 > ToFloat(name.Y + name.Height / 2);
    text.velocity.Y = ((isBelow ? ToFloat(name.Bottom()) : ToFloat(name.Y) - size.Y) - top) / TicksToRest(text);
}

/// How much a text would in the end cover of the others, and of whom it is about.
float Covered(const CombatText& text, Vector2 size, Rectangle location) {
    // Numbers side by side would read as one.
    constexpr float kGap = 10;
    const Vector2 rest = text.position - Vector2(0, Rise(text));
    float covered = Shared(rest.X, size.X, ToFloat(location.X), ToFloat(location.Width)) *
                    Shared(rest.Y, size.Y, ToFloat(location.Y), ToFloat(location.Height)) / 4;
    for (const CombatText& other : Main::combatText) {
        if (other.active && &other != &text) {
            const float width = size.X * ToFloat(other.text.size()) / ToFloat(text.text.size());
            covered += Shared(rest.X - kGap, size.X + 2 * kGap, other.position.X, width) *
                       Shared(rest.Y, size.Y, other.position.Y - Rise(other), size.Y);
        }
    }
    // Names of what was picked up stay longer than numbers.
    for (PopupText& name : Main::popupText()) {
        if (name.active) {
            const Rectangle box = name.RestingBox();
            covered += Shared(rest.X, size.X, ToFloat(box.X), ToFloat(box.Width)) *
                       Shared(rest.Y, size.Y, ToFloat(box.Y), ToFloat(box.Height));
        }
    }
    return covered;
}

/// Starts the text near the head of whoever it is about, moving away from the ground to where it can be read.
void Place(CombatText& text, Rectangle location, Vector2 size) {
    // In a crowd it moves a little further off with each try.
    constexpr int kTries = 12;
    constexpr int kFurther = 12;
    const Vector2 middle(ToFloat(location.X) + ToFloat(location.Width) * 0.5f - size.X * 0.5f,
                         ToFloat(location.Y) + ToFloat(location.Height) * 0.25f - size.Y * 0.5f);
    float least = std::numeric_limits<float>::max();
    const Vector2 usual = text.velocity;
    Vector2 start;
    Vector2 velocity;
    for (int i = 0; i < kTries && least > 0; i++) {
        const float across = Jitter(location.Width + i * kFurther);
        text.position = middle + Vector2(across, Jitter(location.Height + i * kFurther));
        text.velocity = usual;
        for (PopupText& name : Main::popupText()) {
            if (name.active) {
                KeepOff(text, size, name.RestingBox());
            }
        }
        if (const float covered = Covered(text, size, location); covered < least) {
            least = covered;
            start = text.position;
            velocity = text.velocity;
        }
    }
    text.position = start;
    text.velocity = velocity;
    if (Main::LocalPlayer().gravDir == -1) {
        text.velocity.Y = text.dot ? usual.Y : -usual.Y;
        text.position.Y = ToFloat(location.Y) + ToFloat(location.Height) * 0.75f + size.Y * 0.5f;
    }
}

void Dramatise(CombatText& text) {
    text.velocity.X = ToFloat(Main::rand().Next(-25, 26)) * 0.05f;
    text.rotation = text.velocity.X < 0 ? -0.12f : 0.12f;
}

void Pulse(CombatText& text) {
    text.alpha = Clamp(text.alpha + ToFloat(text.alphaDir) * 0.05f, 0.0f, 1.0f);
    if (text.alpha <= 0.6f) {
        text.alphaDir = 1;
    } else if (text.alpha >= 1) {
        text.alphaDir = -1;
    }
}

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
    // A sentence takes longer to read than a number.
    const int ticksToRead = Max(60, 5 * ToInt(text.size()));
    CombatText& shown = *free;
    shown = {.alpha = 1,
             .alphaDir = -1,
             .text = text,
             .scale = 0,
             .color = color,
             .active = true,
             .lifeTime = dot        ? 40
                         : dramatic ? 120
                                    : ticksToRead,
             .crit = dramatic,
             .dot = dot};
    shown.velocity.Y = dot ? -4 : dramatic ? -14 : -7;
    if (dramatic) {
        Dramatise(shown);
    }
    Place(shown, location, Measure(text, dramatic));
    return static_cast<int>(free - Main::combatText.begin());
}

void CombatText::MakeWayFor(Rectangle name) {
    for (CombatText& text : Main::combatText) {
        if (!text.active) {
            continue;
        }
        const Vector2 size = Measure(text.text, text.crit);
        const float before = text.velocity.Y;
        KeepOff(text, size, name);
        // All that the name drives off would else come to rest in one row, where numbers read as one.
        constexpr int kRows = 6;
        const float row = (text.velocity.Y < before ? -size.Y : size.Y) / TicksToRest(text);
        for (int i = 0; i < kRows && text.velocity.Y != before && Covered(text, size, {}) > 0; i++) {
            text.velocity.Y += row;
        }
    }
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
