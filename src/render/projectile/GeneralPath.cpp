// The path of every projectile that no other claims: its frame or its whole texture, placed by the type's offsets.

#include "base/random/FastRandom.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ArmorIDs.h"
#include "content/ids/ItemSets.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Common.h"
#include "game/entities/views/Companions.h"
#include "game/entities/views/Objects.h"
#include "game/player/actions/ContainerProjectiles.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/state/Colors.h"
#include "game/state/DrawAnimation.h"
#include "game/state/GameRandom.h"
#include "game/state/ItemAnimations.h"
#include "game/state/Pulses.h"
#include "game/state/RenderState.h"
#include "game/state/TypeProperties.h"
#include "game/world/light/Lighting.h"
#include "render/projectile/DrawnProjectile.h"
#include "render/projectile/SpecialDraws.h"

namespace sod::ProjectileDrawing {
namespace {

/// Four ever fainter copies behind the sprite, `spacing` steps of its velocity apart.
void DrawSmear(const Projectile& shot, const Sprite& sprite, float spacing) {
    for (int i = 1; i <= 4; i++) {
        // Strength falls by a tenth a copy: 0.4, 0.3, 0.2, 0.1. With a spacing of 0.5 they lie
        // 0.5, 1, 1.5 and 2 velocities back. A fifth copy would have no strength left.
        sprite.Moved(shot.velocity * (-spacing * i)).Faded(0.5f - 0.1f * i).Draw();
    }
}

/// The same for everything that is drawn until the tiles' flames next flicker.
Vector2 Jitter(uint64_t& seed) {
    // Each call advances the caller's seed, so successive calls differ while the whole series
    // repeats for the same starting seed. Braces fix the order of the two draws, x before y;
    // parentheses would not.
    return Vector2{Utils::RandomInt(seed, -2, 3), Utils::RandomInt(seed, -2, 3)};
}

/// Without the offset that smooths a step up or down.
Sprite Unsmoothed(const Projectile& shot, const Sprite& sprite) {
    return sprite.Moved({0, -shot.gfxOffY});
}

// Sheets of several frames.

void DrawTurretHead(const Projectile& turret, const Sprite& body) {
    // The head bobs between 33 and 29 pixels above the centre, twice for each run of
    // mouseTextColor from 0 to 255.
    const Vector2 head(0, -31 + std::cos(Main::mouseTextColor / 255.0f * MathHelper::TwoPi * 2) * 2);
    const Vector2 anchor = turret.Center() + head;
    const Player& owner = OwnerOf(turret);
    // The eye looks at the owner, or straight right if the owner is dead. An active NPC that the
    // turret watches takes precedence over both.
    Vector2 gaze = owner.dead ? Vector2::UnitX : owner.Center() - anchor;
    if (const NPC& watched = NPCInSlot(GroundSentryView{turret}.watched()); watched.active) {
        gaze = watched.Center() - anchor;
    }

    const auto row = [&](int index) {
        // DrawAnimated has cut one row off the source, so the height plus one is the true distance
        // between frames. With frames of 40 rows the source is 39 high and row 2 starts at 80. The
        // row is counted from the top of the sheet, whatever frame the body shows.
        return body.Showing({0, index * (body.source.Height + 1), body.source.Width, body.source.Height});
    };
    row(1).Moved(head).Draw();
    // The eye slides three pixels toward its target, after a shift of one pixel up and left. A
    // gaze of zero length normalizes to zero and leaves only that shift.
    row(2).Moved(head - Vector2::One + gaze.SafeNormalize(Vector2::Zero) * 3).Draw();
}

void DrawHoverOutline(const DrawnProjectile& drawn, const Sprite& body) {
    constexpr int kSelected = 2;
    Projectile& bank = drawn.projectile;
    // Registration and the attempt to interact come before the early return, so they happen on
    // every draw, even where it is too dark for an outline.
    Main::LocalPlayer().interactableProjectiles.Add(bank.whoAmI);
    const int selection = Main::TryInteractingWithMoneyTrough(bank);
    const int brightness = (drawn.projLightColor.R + drawn.projLightColor.G + drawn.projLightColor.B) / 3;
    // Brightness is the mean of the three channels in whole numbers: light of 12, 9 and 9 gives
    // 10, which is still too dark.
    if (selection == 0 || brightness <= 10) {
        return;
    }

    const int outline =
        bank.type == ProjectileID::FlyingPiggyBank ? ExtrasID::MoneyTroughOutline : ExtrasID::LugboxOutline;
    body.From(TextureAssets::Extra[outline])
        .Tinted(Colors::GetSelectionGlowColor(selection == kSelected, brightness))
        .AtScale(1)
        .Draw();
}

/// The sword's slashes take the colour of the undershirt, on one who wears its maker's shirt.
void DrawSlashAura(const Player& owner, const Sprite& slash) {
    // The owner is tested in the loop condition, so anyone else gets no copies. The six copies
    // grow from 0.8 to 1.3 while their alpha falls from 120 to 60.
    for (int i = 0; owner.active && owner.body == ArmorIDs::Body::OstrelShirt && i <= 5; i++) {
        slash.Tinted({owner.underShirtColor, 120 - 12 * i}).Scaled(0.8f + 0.1f * i).Draw();
    }
}

// Draws what must lie beneath the frame, so DrawAnimated calls it before drawing the sprite
// itself. Types without a case get nothing.
void DrawUnderFrame(const DrawnProjectile& drawn, const Sprite& sprite) {
    const Projectile& shot = drawn.projectile;
    switch (shot.type) {
    case ProjectileID::FlowerPetal:
        for (int i = 1; i <= 9; i++) {
            // The petals are placed anew from the full frame, not from the sprite whose last row
            // was cut. They reach 4.5 velocities back, fading from 0.9 to 0.1.
            drawn.Placed(drawn.frame()).Moved(shot.velocity * (-0.5f * i)).Faded(1 - 0.1f * i).Draw();
        }
        break;
    case ProjectileID::NorthPoleSnowflake:
        for (const float behind : {0.9f, 0.65f, 0.4f, 0.15f}) {
            // The trail lengthens until the age reaches 60. From then on the farthest copy lies
            // 0.33 * 0.9 * 60 * 0.5, about 8.9 velocities back, and the nearest about 1.5. The
            // farthest comes first, so that nearer and stronger copies cover it.
            const Vector2 offset = shot.velocity * (-0.33f * behind * Min(AgeingView{shot}.age(), 60) * 0.5f);
            sprite.Moved(offset).Faded(1 - behind).Faded(0.75f).Scaled(1 - 0.6f * behind).Draw();
        }
        break;
    case ProjectileID::QueenSlimeMinionBlueSpike:
        for (const float behind : {0.25f, 0.75f}) {
            // Two copies, one velocity back and three velocities back, the nearer one three times
            // as strong.
            sprite.Moved(shot.velocity * (-4 * behind)).Faded(1 - behind).Faded(0.75f).Draw();
        }
        break;
    }
}

void DrawOverFrame(const DrawnProjectile& drawn, const Sprite& sprite) {
    const Projectile& shot = drawn.projectile;
    // Only the texture is exchanged here; placement and source rectangle come from the sprite, so
    // a mask must be laid out like the sheet it covers.
    const auto glowMask = [&](int id) { return sprite.From(TextureAssets::GlowMask[id]); };
    switch (shot.type) {
    case ProjectileID::HoundiusShootius:
        DrawTurretHead(shot, sprite);
        break;
    case ProjectileID::OrnamentFriendly:
        sprite.Tinted({100, 100, 100, 0}).Draw();
        break;
    case ProjectileID::EverscreamPet:
        glowMask(GlowMaskID::EverscreamPet).Tinted(Color::White).Draw();
        break;
    case ProjectileID::MartianPet:
        glowMask(GlowMaskID::MartianPet).Tinted(Color::White).Draw();
        break;
    case ProjectileID::GolemPet:
        glowMask(GlowMaskID::GolemPet).Tinted(PulsingGrey(100)).Draw();
        break;
    case ProjectileID::Ostrel:
        DrawSlashAura(OwnerOf(shot), sprite);
        break;
    case ProjectileID::Retanimini:
        // The eyes use the full frame again, including the row that DrawAnimated cut from the
        // sprite.
        sprite.From(TextureAssets::EyeLaserSmall).Showing(drawn.frame()).Tinted(Color::TransparentWhite).Draw();
        break;
    case ProjectileID::FlyingPiggyBank:
    case ProjectileID::LugboxPet:
        DrawHoverOutline(drawn, sprite);
        break;
    }
}

void DrawAnimated(const DrawnProjectile& drawn) {
    Projectile& shot = drawn.projectile;
    Sprite sprite = drawn.Placed(drawn.frame());
    if (shot.type == ProjectileID::Bunny) {
        // The light is worked out with the owner's shirt colour as the base, so the fur is both
        // dyed and shaded. The bunny returns before the last row is cut and before any extra
        // layers.
        const Color fur(OwnerOf(shot).shirtColor, 255);
        sprite.Tinted(shot.GetAlpha(Lighting::GetColor(shot.Center().ToTileCoordinates(), fur))).Draw();
        return;
    }

    // The last row is left out, lest the next frame bleed into this one.
    sprite.source.Height--;
    if (shot.type == ProjectileID::Wisp && Main::CurrentDrawnEntityShader != 0) {
        // Set before the layers are drawn, since they copy their colour from this sprite.
        sprite.color.A = 127;
    }
    DrawUnderFrame(drawn, sprite);
    sprite.Draw();
    DrawOverFrame(drawn, sprite);
}

// Bobbers.

/// The catch hangs from the line, turned toward the pole.
void DrawCatch(const DrawnProjectile& drawn, int item) {
    const Projectile& bobber = drawn.projectile;
    // The item's texture has to be loaded before its size and frames are read below.
    Main::LoadItem(item);
    Sprite sprite =
        drawn.Centred({}).WholeOf(TextureAssets::Item[item]).At(ToScreen(bobber.Center())).Tinted(drawn.projLightColor);
    if (ItemID::Sets::IsFood[item] && Main::itemAnimations[item]) {
        // An animated food's texture holds several frames, and drawing it whole would show them
        // all at once.
        sprite.source = Main::itemAnimations[item]->GetFrame(Deref(sprite.texture), 0);
    }
    // Worked out after the source is final, so that a single food frame turns about its own
    // middle. The division is in whole numbers: a width of 25 gives 12.
    sprite.origin = {sprite.source.Width / 2, sprite.source.Height / 2};

    // Items are drawn on the slant, all but this one.
    const float slant = item == ItemID::SawtoothShark ? 0 : 0.785f;
    // A bobber without sideways speed counts as moving left.
    const float way = bobber.velocity.X > 0 ? 1 : -1;
    // Moving left, the direction is reversed to suit the mirrored picture. With the pole 100
    // pixels to the left, (-100, 0) becomes (100, 0), an angle of 0, and the slant is then taken
    // off instead of added.
    sprite.rotation = ((drawn.poleTip - bobber.Center()) * way).ToRotation() + slant * way;
    sprite.effects = way > 0 ? SpriteEffects::None : SpriteEffects::FlipHorizontally;
    sprite.Draw();
}

void DrawBobber(const DrawnProjectile& drawn, const Sprite& sprite) {
    constexpr float kReelingIn = 1;
    Projectile& bobber = drawn.projectile;
    // The load is checked against the range of item ids before it is used as an index. While
    // reeling in with no valid item, the bobber itself is still drawn, because the next test only
    // stops states above this one.
    if (BobberView{bobber}.state() == kReelingIn && BobberView{bobber}.load() > 0 &&
        BobberView{bobber}.load() < ItemID::Count) {
        DrawCatch(drawn, ToInt(BobberView{bobber}.load()));
        return;
    }
    if (BobberView{bobber}.state() > kReelingIn) {
        return;
    }

    sprite.Draw();
    if (bobber.glowMask != GlowMaskID::None) {
        const Asset<Texture2D>& mask = TextureAssets::GlowMask[bobber.glowMask];
        const Color glow = bobber.type == ProjectileID::FishingBobberGlowingRainbow
                               ? Color(Main::DiscoR, Main::DiscoG, Main::DiscoB)
                               : Color::White;
        // The mask is shown by its own frame, so it need not have the size of the bobber's
        // picture.
        sprite.From(mask).Showing(Utils::Frame(mask)).Tinted(bobber.GetAlpha(glow)).Draw();
    }
}

// Single frames.

void DrawUnderSprite(const DrawnProjectile& drawn, const Sprite& sprite) {
    const Projectile& shot = drawn.projectile;
    if (shot.type == ProjectileID::PaladinsHammerFriendly ||
        (shot.type == ProjectileID::CrystalStorm && BoltView{shot}.age() > 6)) {
        // Nine copies on the earlier positions, both fading and shrinking: the newest is at 9/9,
        // the oldest at 1/9. CrystalStorm gets them only once its age has passed 6.
        for (int age = 0; age < 9; age++) {
            const float strength = (9 - age) / 9.0f;
            sprite.Moved(drawn.BackTo(age)).Faded(strength).Scaled(strength).Draw();
        }
    } else if (shot.type == ProjectileID::Stake && shot.alpha == 0) {
        for (int i = 1; i <= 7; i++) {
            // Each step back costs a tenth of strength and size, from 0.7 and 0.9 down to 0.1 and
            // 0.3. The stake's own scale plays no part.
            sprite.Moved(shot.velocity * ToFloat(-i)).Faded(0.8f - 0.1f * i).AtScale(1 - 0.1f * i).Draw();
        }
    } else if (shot.type == ProjectileID::BoneArrow && AgeingView{shot}.age() > 3) {
        DrawSmear(shot, sprite, 1);
    }
}

void DrawBeamTail(const Projectile& beam, const Sprite& sprite) {
    // The tail gains one copy per unit of age up to six. The limit also keeps the strength
    // positive: it is 0.04 at the sixth copy and would be -0.02 at a seventh.
    for (int i = 1; i <= Min(ToInt(BoltView{beam}.age()), 6); i++) {
        const Color color = HalfAlpha(sprite.color * ((0.4f - 0.06f * i) * beam.Opacity()));
        sprite.Moved(beam.velocity * (-1.5f * i)).Tinted(color).AtScale(beam.scale - 0.1f * i).Draw();
    }
}

void DrawOverSprite(const Projectile& shot, const Sprite& sprite) {
    // A copy, so that jittering does not advance the shared seed. Each draw starts the same
    // series, which holds the flames still until the shared seed changes.
    uint64_t seed = Main::TileFrameSeed;
    switch (shot.type) {
    case ProjectileID::SpelunkerGlowstick:
        sprite.Tinted({255, 255, 0, 0}).Draw();
        break;
    case ProjectileID::ToxicCloud:
    case ProjectileID::ToxicCloud2:
    case ProjectileID::ToxicCloud3:
        // The haze swells with opacity, from a factor of 1 when invisible to 2.75 when fully
        // opaque.
        sprite.Faded(0.25f).Scaled(shot.Opacity() * 1.75f + 1).Draw();
        break;
    case ProjectileID::JackOLantern:
        // These four faint copies come on top of the steady glow that DrawPlacedSprite has already
        // drawn from the same mask. Without a mask the loop does not run, which keeps None from
        // being used as an index.
        for (int i = 0; shot.glowMask != GlowMaskID::None && i < 4; i++) {
            sprite.From(TextureAssets::GlowMask[shot.glowMask]).Moved(Jitter(seed)).Tinted(Color::White * 0.2f).Draw();
        }
        break;
    case ProjectileID::LightDisc:
        Unsmoothed(shot, sprite)
            .From(TextureAssets::LightDisc)
            .Showing(Utils::Frame(TextureAssets::LightDisc))
            .Tinted({200, 200, 200, 0})
            .Draw();
        break;
    case ProjectileID::GreekFire1:
    case ProjectileID::GreekFire2:
    case ProjectileID::GreekFire3:
        for (int i = 0; i < 4; i++) {
            Unsmoothed(shot, sprite)
                .Moved(Jitter(seed) - shot.velocity * (0.25f * i))
                .Tinted({120, 120, 120, 60})
                .AtScale(shot.scale - 0.2f * i)
                .Draw();
        }
        break;
    case ProjectileID::HelFire:
        DrawSmear(shot, sprite, 0.4f);
        break;
    case ProjectileID::Kraken:
    case ProjectileID::Sodhavener:
        DrawSmear(shot, sprite, 0.5f);
        break;
    case ProjectileID::SodhavenerBeam:
        DrawBeamTail(shot, sprite);
        break;
    }
}

void DrawPlacedSprite(const DrawnProjectile& drawn) {
    const Projectile& shot = drawn.projectile;
    Sprite sprite = drawn.Placed(Utils::Frame(drawn.texture()));
    // Bobbers leave here, so they get none of the layers below and handle their glow mask
    // themselves.
    if (shot.bobber) {
        DrawBobber(drawn, sprite);
        return;
    }

    DrawUnderSprite(drawn, sprite);
    // A tool in the hand of one who is upside down.
    const Player& owner = OwnerOf(shot);
    // The flip is set after the layers beneath are drawn, so only the sprite, its glow and the
    // layers above take it.
    if (shot.ownerHitCheck && owner.gravDir == -1) {
        sprite.effects = owner.direction == 1 ? SpriteEffects::FlipHorizontally : SpriteEffects::None;
    }
    sprite.Draw();
    if (shot.glowMask != GlowMaskID::None) {
        // The projectile's alpha goes straight into the glow's alpha channel: one with alpha 0
        // gets a glow with alpha 0.
        sprite.From(TextureAssets::GlowMask[shot.glowMask]).Tinted({250, 250, 250, shot.alpha}).Draw();
    }
    DrawOverSprite(shot, sprite);
}

// Chooses how a single picture is anchored. Tests on type come before those on aiStyle, so a type
// named early keeps its anchor whatever style it has. What matches nothing goes to
// DrawPlacedSprite.
void DrawSingleFrame(DrawnProjectile& drawn) {
    Projectile& shot = drawn.projectile;
    const int type = shot.type;
    // A function rather than a value, so the sprite is built only in the branches that use it.
    const auto centred = [&] { return Unsmoothed(shot, drawn.Centred(Utils::Frame(drawn.texture()))); };

    if (type == ProjectileID::MolotovCocktail || type == ProjectileID::Anchor) {
        centred().Draw();
    } else if (type == ProjectileID::SpiderEgg || type == ProjectileID::NightBeam ||
               type == ProjectileID::SkeletronHand || type == ProjectileID::EatersBite) {
        const Sprite sprite = centred();
        // Rounding the pivot down keeps it on a whole pixel: (7.5, 11) becomes (7, 11).
        sprite.Pivoted(sprite.origin.Floor()).Draw();
    } else if (shot.aiStyle == ProjectileStyle::Spear) {
        Main::DrawProj_Spear(shot, drawn.projLightColor, drawn.drawEffects);
    } else if (shot.aiStyle == ProjectileStyle::SwordBeam || type == ProjectileID::InfluxWaver) {
        // A sword's point is the top right corner of its picture.
        centred().Pivoted({Utils::Width(drawn.texture()), 0}).Draw();
    } else if (type == ProjectileID::ZorirarLaserFriendly) {
        DrawMountLaser(drawn);
    } else {
        DrawPlacedSprite(drawn);
    }
}

} // namespace

void DrawGeneralPath(DrawnProjectile& drawn) {
    // Types with fewer than two frames, an entry of 0 included, are treated as a single picture.
    if (Main::projFrames[drawn.projectile.type] >= 2) {
        DrawAnimated(drawn);
    } else {
        DrawSingleFrame(drawn);
    }
}

} // namespace sod::ProjectileDrawing
