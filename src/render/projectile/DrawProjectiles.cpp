// The passes over all projectiles: the main one, and the lists of those that lie at another depth.

#include "render/projectile/DrawProjectiles.h"

#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileSets.h"
#include "game/camera/Camera.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerCopies.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Companions.h"
#include "game/entities/views/Shots.h"
#include "game/entities/views/Weapons.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/RenderState.h"
#include "game/state/TimeLogger.h"
#include "game/state/TypeProperties.h"
#include "render/player/PlayerRenderer.h"
#include "render/scene/DrawSteps.h"
#include "render/scene/DrawTimings.h"

namespace sod::Main {
namespace {

/// A javelin that sticks in a creature lies just behind it.
List<int>& LayerOfJavelin(const Projectile& javelin) {
    const int slot = ToInt(JavelinView{javelin}.victim());
    // The slot is checked before it is used as an index. A javelin still in flight has no host to
    // lie behind and takes the common layer.
    if (JavelinView{javelin}.isStuck() != 1 || slot < 0 || slot >= Main::maxNPCs) {
        return DrawCacheProjsBehindProjectiles;
    }
    const NPC& host = Main::npc[slot];
    // The slot may outlive its creature, so a host that is gone no longer decides the layer.
    if (!host.active || host.type == NPCID::PirateShipCannon) {
        return DrawCacheProjsBehindProjectiles;
    }
    // A host drawn behind the tiles takes its javelins there too; otherwise they would show in
    // front of the tiles that cover it.
    return host.behindTiles ? DrawCacheProjsBehindNPCsAndTiles : DrawCacheProjsBehindNPCs;
}

/// Null for the many that only the main pass draws.
List<int>* LayerOf(const Projectile& shot) {
    // A layer does not take a shot out of the main pass, which goes by the hide flag alone. A type
    // listed here must also be hidden, or it is drawn in both.
    switch (shot.type) {
    case ProjectileID::FirstFractal:
        return &DrawCacheFirstFractals;
    case ProjectileID::VortexVortexLightning:
    case ProjectileID::VortexVortexPortal:
    case ProjectileID::NebulaArcanum:
    case ProjectileID::MoonlordTurret:
    case ProjectileID::BloodNautilusTears:
        return &DrawCacheProjsBehindNPCsAndTiles;
    case ProjectileID::StardustDragon1:
    case ProjectileID::StardustDragon2:
    case ProjectileID::StardustDragon3:
    case ProjectileID::StardustDragon4:
    case ProjectileID::FlyingPiggyBank:
    case ProjectileID::LugboxPet:
    case ProjectileID::VoidLens:
    case ProjectileID::EmpressBlade:
        return &DrawCacheProjsBehindProjectiles;
    case ProjectileID::TitaniumStormShard:
        // The shards circle their owner, in front and then behind.
        return TitaniumShardView{shot}.depth() > 0 ? &DrawCacheProjsOverPlayers : &DrawCacheProjsBehindProjectiles;
    case ProjectileID::BabyBird:
        return &DrawCacheProjsOverPlayers;
    case ProjectileID::WireKite:
        return &DrawCacheProjsOverWiresUI;
    case ProjectileID::SiegeDarkMageRaise:
    case ProjectileID::SiegeDarkMageHeal:
    case ProjectileID::SiegeExplosiveTrapT1:
    case ProjectileID::SiegeExplosiveTrapT2:
    case ProjectileID::SiegeExplosiveTrapT3:
    case ProjectileID::FairyQueenSunDance:
        return &DrawCacheProjsBehindNPCs;
    case ProjectileID::Daybreak:
    case ProjectileID::BoneJavelin:
    case ProjectileID::TentacleSpike:
        return &LayerOfJavelin(shot);
    default:
        return nullptr;
    }
}

/// A projectile that cannot be drawn is removed, or it would fail again in every frame.
void DrawOrRemove(int index, void (*draw)(int)) {
    // Set only after draw returns, so it stays false when drawing is broken off by an error.
    bool drawn = false;
    DrawGuarded([&] {
        draw(index);
        drawn = true;
    });
    if (!drawn) {
        Main::projectile[index].active = false;
    }
}

// The entity and its shader are shared drawing state and are cleared together, so that no dye
// carries over into the next batch.
void ForgetDrawnEntity() {
    CurrentDrawnEntity = nullptr;
    CurrentDrawnEntityShader = 0;
}

// Without startSpriteBatch the caller must have a batch open, and it stays open afterwards.
// Neither active nor hide is tested here: the list alone decides, which is how hidden shots get
// drawn. Failures are guarded whatever ignoreErrors says.
void DrawEach(const List<int>& indices, bool startSpriteBatch, void (*draw)(int)) {
    if (startSpriteBatch) {
        BeginWorldBatch();
        // A dye left over from another batch would keep this one from switching to it.
        ForgetDrawnEntity();
    }
    for (const int index : indices) {
        spriteBatch->StartPicture();
        DrawOrRemove(index, draw);
    }
    spriteBatch->EndPictures();
    if (startSpriteBatch) {
        spriteBatch->End();
    }
}

Player& DressDouble(const Projectile& sword) {
    // There is one double for each owner. A second sword of the same owner overwrites it, so it
    // must be drawn before the next one is dressed.
    Player& image = playerVisualClone[sword.owner];
    image.CopyVisuals(Main::player[sword.owner]);
    image.isFirstFractalAfterImage = true;
    // The phantom fades together with its sword.
    image.firstFractalAfterImageOpacity = sword.Opacity();
    image.ResetEffects();
    image.ResetVisibleAccessories();
    image.UpdateDyes();
    image.DisplayDollUpdate();
    image.UpdateSocialShadow();
    return image;
}

/// A phantom of the owner flies along, holding the sword.
void DrawSwordBearer(int index) {
    const Projectile& sword = Main::projectile[index];
    Player& image = DressDouble(sword);
    image.itemAnimationMax = 60;
    // The swing follows the sword's age against the fixed 60 above, so age 15 stands at a quarter
    // of the maximum.
    image.itemAnimation = ToInt(PhantomSwordView{sword}.age());
    image.heldProj = index;
    // The bearer's centre trails 42 pixels behind the sword along its flight: with velocity (10,
    // 0) it is 42 to the left. A sword at rest has the bearer centred on it.
    image.SetCenter(sword.Center() - sword.velocity.SafeNormalize(Vector2::Zero) * 42);
    image.direction = sword.velocity.X > 0 ? 1 : -1;
    // The angle is measured from the side the bearer faces. Flying left at (-10, 0) is multiplied
    // by -1 and gives rotation 0, the same as flying right.
    image.itemRotation = (sword.velocity * ToFloat(image.direction)).ToRotation();
    // Any vertical speed gives the pose of flight.
    image.velocity.Y = 0.01f;
    image.wingFrame = 2;
    // Picks the body's pose from the fields set above, so it has to come after them.
    image.PlayerFrame();
    image.socialIgnoreLight = true;
    PlayerRenderer().DrawPlayer(camera(), image, image.position, 0, image.fullRotationOrigin);
}

/// The slot of the segment in front, or -1.
int SegmentAhead(const Projectile& segment) {
    // The segment holds an identity rather than a slot, and it has to be looked up among the
    // owner's projectiles.
    return Projectile::GetByUUID(segment.owner, DragonSegmentView{segment}.ahead());
}

/// Takes a dragon's segments out of the list, and returns them from the neck to the tail, then the head.
List<int> TakeDragon(List<int>& list, int tail) {
    List<int> dragon;
    // Walks from the tail towards the head. The Contains test ends the walk if the links ever form
    // a ring.
    for (int slot = tail; slot >= 0 && !dragon.Contains(slot); slot = SegmentAhead(Main::projectile[slot])) {
        const Projectile& segment = Main::projectile[slot];
        // Relies on the ids of head and body segments being consecutive.
        const bool bodyOrHead =
            segment.type >= ProjectileID::StardustDragon1 && segment.type <= ProjectileID::StardustDragon3;
        // The tail is taken without a check, so the result is never empty and the tail always
        // leaves the list.
        if (slot != tail && !(segment.active && bodyOrHead)) {
            break;
        }
        dragon.Add(slot);
        list.Remove(slot);
    }
    // The walk gave tail to head. All but the last are turned round: slots 9, 7, 5, 3 become 5, 7,
    // 9, 3, so the head is drawn last, on top of the rest.
    std::reverse(dragon.begin(), dragon.end() - 1);
    return dragon;
}

void CloseGap(Projectile& segment) {
    const int slot = SegmentAhead(segment);
    if (slot < 0 || !ProjectileID::Sets::StardustDragon[Main::projectile[slot].type]) {
        return;
    }
    const Projectile& ahead = Main::projectile[slot];
    const Vector2 way = ahead.Center() - segment.Center();
    // Leaves 16 pixels, times the scale of the one ahead, between the centres. At a distance of 40
    // and scale 1 the segment moves 24 forwards; at 10 it moves 6 back. This changes its real
    // position, not just the picture.
    segment.position += way - way.SafeNormalize(Vector2::Zero) * (16 * ahead.scale);
}

} // namespace

void CacheProjDraws() {
    // Every list that LayerOf can return must be cleared here, or its entries would pile up from
    // call to call.
    for (List<int>* layer :
         {&DrawCacheProjsBehindNPCsAndTiles, &DrawCacheProjsBehindNPCs, &DrawCacheProjsBehindProjectiles,
          &DrawCacheProjsOverPlayers, &DrawCacheProjsOverWiresUI, &DrawCacheFirstFractals}) {
        layer->Clear();
    }
    for (int index = 0; index < Main::maxProjectiles; index++) {
        const Projectile& shot = Main::projectile[index];
        if (List<int>* layer = shot.active ? LayerOf(shot) : nullptr) {
            layer->Add(index);
        }
    }
}

bool IsProjInView(const Projectile& shot) {
    const Point corner = camera().ScaledPosition().ToPoint();
    const Point size = camera().ScaledSize().ToPoint();
    const int margin = ProjectileID::Sets::DrawScreenCheckFluff[shot.type];
    Rectangle view(corner.X, corner.Y, size.X, size.Y);
    // The margin is added on all sides, as a picture can reach beyond its hitbox: with a margin of
    // 100, a shot 50 pixels outside still counts as in view.
    view.Inflate(margin, margin);
    return view.Intersects(shot.Hitbox());
}

void DrawProj(int index) {
    Projectile& shot = Main::projectile[index];
    // Being out of view is no failure: the call returns normally, so DrawOrRemove keeps the
    // projectile.
    if (IsProjInView(shot)) {
        DrawProjDirect(shot);
    }
}

void DrawProjectiles() {
    BeginWorldBatch();
    ForgetDrawnEntity();
    for (int index = 0; index < Main::maxProjectiles; index++) {
        const Projectile& shot = Main::projectile[index];
        // Hidden projectiles are left to the cached lists or to whatever else draws them.
        if (!shot.active || shot.type <= ProjectileID::None || shot.hide) {
            continue;
        }
        spriteBatch->StartPicture();
        // With ignoreErrors off, an error is not caught here and reaches the caller.
        if (ignoreErrors) {
            DrawOrRemove(index, DrawProj);
        } else {
            DrawProj(index);
        }
    }
    ForgetDrawnEntity();
    spriteBatch->EndPictures();
    spriteBatch->End();
    TimeLogger::DetailedDrawTime(DrawTiming::Projectiles);
}

void DrawCachedProjs(const List<int>& projCache, bool startSpriteBatch) {
    DrawEach(projCache, startSpriteBatch, DrawProj);
}

// Each entry is read as a phantom sword without a look at its type, so the list must hold nothing
// else.
void DrawSuperSpecialProjectiles(const List<int>& projCache, bool startSpriteBatch) {
    DrawEach(projCache, startSpriteBatch, DrawSwordBearer);
}

void SortBabyBirdProjectiles(List<int>& list) {
    // Moves the birds behind the rest, with both groups in their old order, and returns the birds'
    // part. With birds 4 and 9, the list 4, 7, 9, 12 becomes 7, 12, 4, 9, and after the reversal
    // 7, 12, 9, 4.
    const auto birds = std::ranges::stable_partition(
        list, [](int index) { return Main::projectile[index].type != ProjectileID::BabyBird; });
    std::ranges::reverse(birds);
    for (const int index : birds) {
        Projectile& bird = Main::projectile[index];
        // The last frame of the sheet is the perched pose.
        const bool perched = bird.frame == Main::projFrames[bird.type] - 1;
        if (perched) {
            // Puts the bird at its place on the owner as it is now, so it does not lag behind a
            // moving player.
            bird.SetCenter(
                Projectile::AI_158_GetHomeLocation(Main::player[bird.owner], ToInt(BabyBirdView{bird}.place())));
            bird.velocity = Vector2::Zero;
        }
    }
}

void SortStardustDragonProjectiles(List<int>& list) {
    const auto isTail = [](int index) { return Main::projectile[index].type == ProjectileID::StardustDragon4; };
    List<int> sorted;
    // The search starts afresh each time because TakeDragon changes the list. It ends because each
    // round removes at least the tail it found.
    for (auto tail = std::ranges::find_if(list, isTail); tail != list.end();
         tail = std::ranges::find_if(list, isTail)) {
        sorted.AddRange(TakeDragon(list, *tail));
    }
    // What belongs to no dragon with a tail follows in its old order.
    sorted.AddRange(list);
    list = std::move(sorted);

    // Must run after the sorting: from neck to tail, each segment closes up to one that has
    // already been moved. The head is left where it is.
    for (const int index : list) {
        Projectile& segment = Main::projectile[index];
        if (segment.type >= ProjectileID::StardustDragon2 && segment.type <= ProjectileID::StardustDragon4) {
            CloseGap(segment);
        }
    }
}

} // namespace sod::Main
