// Creatures that show their speed and their attacks by copies of themselves.
#include "content/ids/NPCID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/NPC.h"
#include "game/entities/views/Bosses.h"
#include "game/npc/BuffColor.h"
#include "render/npc/Copies.h"
#include "render/npc/SpecialDraws.h"

namespace sod {
namespace {

/// Copies of one sheet that show the current frame.
struct Copies {
    // Both are held by reference, so this must not outlive the drawing call that makes it.
    const NPCDraw& draw;
    const Asset<Texture2D>& sheet;

    NPCSprite Copy(Vector2 center, Color color) const {
        // Starts from the body's sprite and replaces only texture, place and colour; all else
        // about the copy follows the body.
        NPCSprite sprite = draw.Body();
        sprite.texture = sheet.Value();
        sprite.position = CentredPosition(draw, center, FrameSize(sheet, draw.npc.type));
        sprite.color = color;
        return sprite;
    }
    void At(Vector2 center, Color color) const { draw.Queue(Copy(center, color)); }
    /// The creature itself, over its copies.
    void Body(Color color) const { At(draw.npc.Center(), color); }
};

/// How the sea boss looks at one moment. Its behaviour numbers its states so.
struct SeaBossLook {
    // The order matters as well as the values, since colours and glow are chosen with `>` and
    // `>=`. Numbers without a name here, such as 6, 7 and 11, fall into those ranges and into the
    // default trail.
    enum State {
        Intro = -1,
        Hover,
        Dash,
        Volley,
        Calling,
        Enraging,
        Raging = 5,
        RagingCalling = 8,
        Fading,
        Veiled,
        Leap = 12
    };

    int state;
    float ticks;

    // The state is cut to a whole number once, so that it can be compared and switched on.
    explicit SeaBossLook(const NPC& npc) : state(ToInt(SeaBossView{npc}.state())), ticks(SeaBossView{npc}.ticks()) {}

    /// The body turns from its own colours to those of its rage.
    Color Tinted(Color light) const {
        // Tested from the highest state down, because the next test would also hold for these.
        if (state > Fading) {
            return Main::buffColor(light, 0.4f, 0.8f, 0.4f, 1);
        }
        if (state > Enraging) {
            return Main::buffColor(light, 0.5f, 0.7f, 0.5f, 1);
        }
        if (state == Enraging && ticks > 120) {
            // Runs from 0 at tick 120 to 1 at tick 180, where the factors meet the fixed ones of
            // the raging states. At tick 150 they are 0.75, 0.85 and 0.75.
            const float rage = (ticks - 120) / 60;
            return Main::buffColor(light, 1 - 0.5f * rage, 1 - 0.3f * rage, 1 - 0.5f * rage, 1);
        }
        return light;
    }

    // One more than the oldest age shown, as the loops start at 1 and stop below it. With 7, the
    // body trail shows ages 1, 3 and 5; with 0, none.
    int TrailLength() const {
        switch (state) {
        case Intro:
            return 0;
        case Hover:
        case Raging:
        case Veiled:
            return 7;
        default:
            return 10;
        }
    }

    struct Ring {
        float radius;
        /// From 0 to 2/3 and back.
        float spread;
    };

    /// The echoes that burst out of it while it roars.
    std::optional<Ring> Echoes() const {
        const auto ring = [](float radius, float ticksIn, float period) {
            // Starts at 0, so the echoes leave from the body itself. While calling, tick 75 is
            // half a period: the spread is 2/3, the copies stand about 27 from the centre and keep
            // a third of their colour.
            return Ring{radius, (1 - std::cos(ticksIn / period * MathHelper::TwoPi)) / 3};
        };
        if ((state == Calling || state == RagingCalling) && ticks > 60) {
            return ring(40, ticks - 60, 30);
        }
        if ((state == Enraging || state == Fading) && ticks > 120) {
            return ring(60, ticks - 120, 60);
        }
        if (state == Leap) {
            return ring(20, ticks, 30);
        }
        return std::nullopt;
    }

    /// How strongly the markings glow.
    float Glow() const {
        if (state == Enraging) {
            // Rises from 0 to 1 over the same ticks in which `Tinted` turns the body.
            return (ticks - 120) / 60;
        }
        if (state == Leap) {
            const float phase = ticks / 30;
            // Dims and returns: 1 at tick 0, 0 at tick 15 and 1 again at tick 30.
            return 1 - 2 * (phase > 0.5f ? 1 - phase : phase);
        }
        return 1;
    }
};

void DrawSeaBossGlow(const NPCDraw& draw, const SeaBossLook& look, int trailLength) {
    const NPC& npc = draw.npc;
    const Copies markings{draw, TextureAssets::DukeFishron};
    const Color yellow = Color::Yellow * look.Glow();
    // Shows every age, where the body trail skips every other one. The weight falls from 9/15 to
    // 1/15 for a length of 10.
    for (int age = 1; age < trailLength; ++age) {
        markings.At(PastCenter(npc, age), yellow * ((trailLength - age) / 15.0f));
    }
    // Only the presence of echoes counts here, not their size: the markings sit on a fixed ring of
    // radius 5. Counting from 1 leaves one of its six places empty.
    if (look.Echoes()) {
        for (int echo = 1; echo < 6; ++echo) {
            markings.At(OnRing(npc, echo, 6, 5), npc.GetAlpha(yellow) * 0.5f);
        }
    }
    markings.At(npc.Center(), Color::Lerp(Color::White, Color::Yellow, 0.5f) * look.Glow());
}

} // namespace

void DrawSeaHunter(NPCDraw& draw) {
    const NPC& npc = draw.npc;
    const SeaBossLook look(npc);
    const bool isBoss = npc.type == NPCID::DukeFishron;
    const Copies bodies{draw, TextureAssets::Npc[npc.type]};
    if (isBoss) {
        // Written back into `draw`, so the trail and the body below use the tinted colour, and so
        // does the caller afterwards.
        draw.npcColor = look.Tinted(draw.npcColor);
    }

    // Not tied to the boss: any creature drawn here whose state is 1 gets the trail that is half
    // blue.
    const bool isDashing = look.state == SeaBossLook::Dash;
    const Color trailColor = npc.GetAlpha(Color::Lerp(draw.npcColor, Color::Blue, isDashing ? 0.5f : 0));
    const int trailLength = isBoss ? look.TrailLength() : 10;
    for (int age = 1; age < trailLength; age += 2) {
        bodies.At(PastCenter(npc, age), trailColor * ((trailLength - age) / 15.0f));
    }
    const Color bodyColor = npc.GetAlpha(draw.npcColor);
    // The echoes fade as they widen, and are queued before the body so that it covers them while
    // they are close.
    if (const auto ring = isBoss ? look.Echoes() : std::nullopt) {
        for (int echo = 0; echo < 6; ++echo) {
            bodies.At(OnRing(npc, echo, 6, ring->radius * ring->spread), bodyColor * (1 - ring->spread));
        }
    }
    bodies.Body(bodyColor);
    if (isBoss && look.state >= SeaBossLook::Enraging) {
        DrawSeaBossGlow(draw, look, trailLength);
    }
}

void DrawCultist(NPCDraw& draw) {
    const NPC& npc = draw.npc;
    const float state = CultistView{npc}.state();
    const float ticks = CultistView{npc}.ticks();
    const Asset<Texture2D>& sheet = TextureAssets::Npc[npc.type];
    const Vector2 cell = FrameSize(sheet, npc.type);

    // Two shadows, one of the figure at rest and one of it casting.
    const Asset<Texture2D>& shadows = TextureAssets::Extra[ExtrasID::CultistBossShadow];
    // The row of the current frame decides: with cells 50 high, a frame at 200 is row 4 and takes
    // the casting shadow.
    const bool isCasting = Div(npc.frame.Y, ToInt(cell.Y)) >= 4;
    NPCSprite shadow = draw.Body();
    shadow.texture = shadows.Value();
    shadow.source = Utils::Frame(shadows, 1, 2, 0, isCasting ? 1 : 0);

    // A length of 6 shows ages 1, 3 and 5 at 5/6, 3/6 and 1/6 of the colour; a length of 4 shows
    // ages 1 and 3; 0 shows none.
    const int trailLength = state == -1 && ticks >= 320 && ticks < 960 ? 6 : state == 1 ? 4 : 0;
    for (int age = 1; age < trailLength; age += 2) {
        shadow.position = CentredPosition(draw, PastCenter(npc, age), shadow.source.Size());
        shadow.color =
            npc.GetAlpha(Color::Lerp(draw.npcColor, Color::White, 0.5f)) * (ToFloat(trailLength - age) / trailLength);
        // Set after the weighting, which would otherwise scale it, so each copy has the same alpha
        // at whatever age.
        shadow.color.A = 100;
        draw.Queue(shadow);
    }

    constexpr float kFadeTicks = 30;
    if (state == 5 && ticks >= 0 && ticks < kFadeTicks) {
        // Eases from 0 towards 1. At tick 15 it is 0.5: four shadows stand 35 from the centre at
        // half their colour.
        const float spread = (1 - std::cos(ticks / kFadeTicks * MathHelper::Pi)) / 2;
        shadow.color = npc.GetAlpha(draw.npcColor) * (1 - spread);
        for (int copy = 0; copy < 4; ++copy) {
            shadow.position = CentredPosition(draw, OnRing(npc, copy, 4, 70 * spread), cell);
            draw.Queue(shadow);
        }
    }
    Copies{draw, sheet}.Body(npc.GetAlpha(draw.npcColor));
}

void DrawCorruptorTrail(const NPCDraw& draw) {
    const NPC& npc = draw.npc;
    NPCSprite image = draw.Body();
    // Kept aside because the loop overwrites the sprite's colour; each copy must be weighted from
    // the original.
    const Color body = image.color;
    for (int age = 1; age < 6; age += 2) {
        // Ages 1, 3 and 5 weigh 9, 7 and 5 fifteenths, in whole numbers: a red of 200 becomes 120
        // at age 1. The body itself is not queued here.
        const int weight = 10 - age;
        image.position = draw.BareBodyPosition(npc.oldPos[age]);
        image.color = npc.GetShimmerColor(
            {body.R * weight / 15, body.G * weight / 15, body.B * weight / 15, body.A * weight / 15});
        draw.Queue(image);
    }
}

} // namespace sod
