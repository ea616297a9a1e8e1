// Fairies. A wild one keeps to its place and flees from players; a helpful one leads its player to treasure.
#include "game/npc/ai/Behaviours.h"

#include "base/utils/Geometry.h"
#include "content/ids/AchievementHelperID.h"
#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPCPool.h"
#include "game/entities/OwnPlayers.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Wildlife.h"
#include "game/npc/NPCAIStyleID.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/Terrain.h"
#include "game/state/FrameState.h"
#include "game/state/NPCAimedTarget.h"
#include "game/state/NetMessage.h"
#include "game/state/SceneMetrics.h"
#include "game/state/TileSize.h"
#include "game/state/messages/Effects.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

// Five minutes at 60 ticks a second.
constexpr float kHelpfulTicks = 18000;
// The pause of 15 ticks plus three loops of 65.
constexpr float kShowTicks = 210;
constexpr float kFarewellTicks = 200;
constexpr float kPauseBeforeLoops = 15;
/// A fairy that has spent so long inside tiles no longer minds the ground.
constexpr float kBuriedLimit = 300;
// Out of the 49 cells of the 7 by 7 square that TreasureRank counts.
constexpr int kVeinSize = 40;

// A view of the NPC's slots, so copies share one state and const methods change it. A phase that
// gives the goal another meaning must write it before it is read again.
struct Fairy : FairyView<NPC> {
    // Kept as a number in npc.ai[2]. The order matters: IsHelpful takes everything after Fleeing
    // as helpful, Leaving included.
    enum class Phase { Wild, Fleeing, Approaching, Showing, Leading, Arrived, Searching, Leaving };

    /// The home of a wild fairy in pixels, or the tile of the treasure.
    Vector2 goal() const { return {npc.ai[0], npc.ai[1]}; }
    void SetGoal(Vector2 goal) const {
        npc.ai[0] = goal.X;
        npc.ai[1] = goal.Y;
    }
    Phase phase() const { return static_cast<Phase>(ToInt(npc.ai[2])); }
    float& buried() const { return npc.ai[3]; }
    float& isAloft() const { return npc.localAI[0]; }
    float& helpfulTicks() const { return npc.localAI[1]; }

    bool IsHelpful() const { return npc.ai[2] > 1; }
    // Restarts the tick count, which the pauses and loops rely on, and asks for a sync so that
    // guests follow.
    void Enter(Phase next) const {
        npc.ai[2] = static_cast<float>(next);
        ticks() = 0;
        npc.netUpdate = true;
    }
};

/// Whether a state looks after the fairy's facing itself.
enum class Facing { ByMotion, Own };

struct FairyColors {
    Color first;
    Color second;

    // Blends anew on each call, so motes of the same fairy differ in shade.
    Color Mix() const { return Color::Lerp(first, second, Main::rand().NextFloat()); }
};

// The default covers variant 0, the pink one, and any number out of range.
FairyColors ColorsOf(int variant) {
    switch (variant) {
    case 1:
        return {Color::LimeGreen, Color::LightSeaGreen};
    case 2:
        return {Color::RoyalBlue, Color::LightBlue};
    default:
        return {Color::HotPink, Color::LightPink};
    }
}

int VariantOf(const NPC& npc) {
    return npc.type - NPCID::FairyCritterPink;
}

/// Veins of ore count only when they are rich; -1 is no treasure.
int TreasureRank(int x, int y) {
    // Does no bounds check: the caller must stay at least 3 tiles from the edge of the world for
    // the count of the vein.
    const Tile tile = Main::tile(x, y);
    const int type = tile.type();
    if (!tile.active() || !TileID::Sets::FriendlyFairyCanLureTo[type] || !SceneMetrics::IsValidForOreFinder(tile)) {
        return -1;
    }
    if (TileID::Sets::Ore[type]) {
        int vein = 0;
        for (int i = x - 3; i <= x + 3; ++i) {
            for (int j = y - 3; j <= y + 3; ++j) {
                vein += Main::tile(i, j).active() && Main::tile(i, j).type() == type;
            }
        }
        if (vein < kVeinSize) {
            return -1;
        }
    }
    return Main::tileOreFinderPriority[type];
}

bool GetFairyTreasureCoords(const NPC& npc, Point& treasureCoords) {
    constexpr int kMargin = 40;
    const Point here = npc.Center().ToTileCoordinates();
    int bestRank = -1;
    float bestDistance = -1;
    treasureCoords = {};
    // Covers 152 columns by 102 rows, over 15000 cells, so it is too costly for every tick. The
    // margin of 40 also keeps TreasureRank's look at its neighbours inside the world.
    for (int x = Max(here.X - 75, kMargin); x <= Min(here.X + 76, Main::maxTilesX - kMargin); ++x) {
        for (int y = Max(here.Y - 50, kMargin); y <= Min(here.Y + 51, Main::maxTilesY - kMargin); ++y) {
            const int rank = TreasureRank(x, y);
            if (rank == -1 || rank < bestRank) {
                continue;
            }
            const float distance = npc.Distance(Point(x, y).ToWorldCoordinates());
            // A higher rank wins at any distance; among equals the nearer one does. The first find
            // always outranks the initial -1, so the initial distance is not compared.
            if (rank > bestRank || distance < bestDistance) {
                bestRank = rank;
                bestDistance = distance;
                treasureCoords = {x, y};
            }
        }
    }
    return bestRank != -1;
}

/// Whether a flyer had better sink (1), climb (-1) or keep its height.
int GetBirdFlightRecommendation(const NPC& npc, int downScanRange, int upRange) {
    const Point here = npc.Center().ToTileCoordinates();
    const std::optional<int> depth = DepthToSurface(here.X + npc.direction, here.Y, downScanRange);
    // With an upRange of 3, ground 2 tiles down means climb, ground at 3 or more means stay, and
    // none within the scan means sink.
    return !depth ? 1 : *depth < upRange ? -1 : 0;
}

// One unit of elapsedTime is a full turn. The angle starts at a quarter turn and UnitY is taken
// off, so the offset is zero at each whole turn and loops join without a jump. The ellipse is 6
// pixels wide to either side and circleHeight tall to either side, before it is tilted.
Vector2 GetFairyCircleOffset(const NPC& npc, float elapsedTime, float circleRotation, float circleHeight) {
    const float angle = MathHelper::TwoPi * elapsedTime + MathHelper::PiOver2;
    const Vector2 point = Vector2(std::cos(angle), std::sin(angle)) - Vector2::UnitY;
    return (point * Vector2(-6 * npc.direction, circleHeight)).RotatedBy(ToDouble(circleRotation));
}

void FacePlayer(NPC& npc) {
    // A sprite direction of -1 faces right, the reverse of npc.direction.
    npc.spriteDirection = ToTarget(npc).X > 0 ? -1 : 1;
}

void Chime(const NPC& npc) {
    SoundEngine::PlaySound(SoundID::Pixie, npc.position);
}

void Flee(Fairy fairy, Vector2 from) {
    NPC& npc = fairy.npc;
    npc.direction = from.X > npc.Center().X ? -1 : 1;
    // Flying toward the danger, it is turned at once instead of having to slow down first.
    if (npc.velocity.X * npc.direction < 0) {
        npc.velocity.X = 2 * npc.direction;
    }
    fairy.Enter(Fairy::Phase::Fleeing);
}

// The push has the same strength at any distance, so the fairy overshoots and sways about the
// point instead of settling. Only the vertical speed is held back.
void HoverToward(NPC& npc, Vector2 offset) {
    npc.velocity += Vector2(offset.X > 0 ? 0.04f : -0.04f, offset.Y > 0 ? 0.04f : -0.04f);
    if (Abs(npc.velocity.Y) > 2) {
        npc.velocity.Y *= 0.95f;
    }
}

void LiveWild(Fairy fairy) {
    NPC& npc = fairy.npc;
    npc.lavaImmune = npc.noTileCollide = false;
    // A goal of zero means that no home is set yet, so the place where it first lives becomes
    // home.
    if (fairy.goal() == Vector2::Zero) {
        fairy.SetGoal(npc.Center());
    }
    // Guests hear of its first leap, and would see another.
    if (fairy.isAloft() == 0 && Main::LogicHost()) {
        fairy.isAloft() = 1;
        // After the factor of 0.7 the leap is 1.4 to 2.8 sideways and 0.7 to 1.4 up or down.
        const Vector2 speed{2 + Main::rand().NextFloat() * 2, 1 + Main::rand().NextFloat()};
        const int sideX = OneIn(2) ? 1 : -1;
        npc.velocity = speed * Vector2(sideX, OneIn(2) ? 1 : -1) * 0.7f;
        npc.netUpdate = true;
    }
    const Vector2 toHome = fairy.goal() - npc.Center();
    if (toHome.Length() > 20) {
        HoverToward(npc, toHome);
    }
    // Chosen anew each tick, so whichever player comes nearest can scare it off.
    npc.TargetClosest();
    if (!npc.TargetPlayer().dead && TargetDistance(npc) < 250) {
        Flee(fairy, npc.TargetPlayer().Center());
    }
}

/// The depth of the highest ground in the 21 columns ahead.
std::optional<int> ScanGroundAhead(const NPC& npc) {
    // Facing left, the window begins 20 columns back, so that both ways it ends or starts at the
    // fairy's own column.
    const int x = ToInt(npc.Center().X / kTileSize) - (npc.direction < 0 ? 20 : 0);
    const int y = ToInt((npc.position.Y + npc.height) / kTileSize);
    std::optional<int> highest;
    for (int column = x; column <= x + 20; ++column) {
        if (const std::optional<int> depth = DepthToSurface(column, y, 8)) {
            // For the first hit value_or falls back on the depth itself, so nothing else is
            // compared.
            highest = Min(*depth, highest.value_or(*depth));
        }
    }
    return highest;
}

void FlyAway(Fairy fairy) {
    NPC& npc = fairy.npc;
    npc.lavaImmune = npc.noTileCollide = false;
    if (npc.collideX) {
        // The direction has to change too, since SteerAhead would otherwise drive it back into the
        // wall.
        npc.direction = -npc.direction;
        npc.velocity.X = 2 * npc.direction;
    }
    if (npc.collideY) {
        npc.velocity.Y = npc.oldVelocity.Y > 0 ? 1 : -1;
    }
    SteerAhead(npc, {.topSpeed = 4.5f, .acceleration = 0.04f, .catchUp = 0.4f, .turn = 0.2f});
    const std::optional<int> ground = ScanGroundAhead(npc);
    // With no ground within the scan it sinks gently; below 5 tiles of height it climbs hard, and
    // otherwise softly.
    npc.velocity.Y += !ground ? 0.05f : *ground < 5 ? -0.5f : -0.2f;
    npc.velocity.Y = Clamp(npc.velocity.Y, -5, 3);
}

/// Between the tiles and through them: the way is chosen by the ground until it has been buried for long.
void MindGround(Fairy fairy, int downRange, int upRange, Vector2 steps, Vector2 limits) {
    // steps.X is the push downward and steps.Y the push upward; limits holds the lowest and
    // highest vertical speed, negative being up.
    NPC& npc = fairy.npc;
    if (fairy.buried() < kBuriedLimit) {
        const int advice = GetBirdFlightRecommendation(npc, downRange, upRange);
        npc.velocity.Y += advice > 0 ? steps.X : advice < 0 ? -steps.Y : 0;
        npc.velocity.Y = Clamp(npc.velocity.Y, limits.X, limits.Y);
    }
    const Point here = npc.Center().ToTileCoordinates();
    if (WorldGen::InWorld(here.X, here.Y)) {
        // Rises by 2 in solid ground and falls by 1 outside: from 0 it takes 150 buried ticks to
        // reach the limit of 300. From the cap of 400, 101 open ticks pass before the ground
        // counts again.
        fairy.buried() = WorldGen::SolidTile(here) ? Min(fairy.buried() + 2, 400) : Max(fairy.buried() - 1, 0);
    }
}

// On failure the phase stays as it was, so Approach has to move on to Searching itself, while
// SearchOn just tries again later. On success the goal changes from pixels to tiles.
bool FindTreasure(Fairy fairy) {
    Point treasure;
    if (!GetFairyTreasureCoords(fairy.npc, treasure)) {
        return false;
    }
    fairy.SetGoal(treasure.ToVector2());
    fairy.Enter(Fairy::Phase::Showing);
    return true;
}

void Approach(Fairy fairy) {
    NPC& npc = fairy.npc;
    npc.noTileCollide = true;
    const NPCAimedTarget target = npc.GetTargetData();
    if (target.Type == NPCTargetType::Player && npc.TargetPlayer().dead) {
        Flee(fairy, target.Center());
        return;
    }
    // Reaches 30 pixels past the player on either side but covers only the middle half of the
    // height.
    const Rectangle goal = Utils::CenteredRectangle(target.Center(), Vector2(target.Width + 60, target.Height / 2));
    // Guests skip this and keep flying until the host's new phase arrives.
    if (Main::LogicHost() && npc.Hitbox().Intersects(goal)) {
        if (!FindTreasure(fairy)) {
            fairy.Enter(Fairy::Phase::Searching);
        }
        return;
    }
    const Vector2 offset = Utils::ClosestPointInRect(goal, npc.Center()) - npc.Center();
    const float distance = offset.Length();
    const float speed = distance > 150 ? 4 : distance > 80 ? 3 : 2;
    npc.velocity = Vector2::Lerp(npc.velocity, WithLength(offset, speed), 0.07f);
    MindGround(fairy, 6, 3, {0.05f, 0.02f}, {-4, 2});
}

/// Slows down before its loops. Tells whether it is still doing so.
bool PauseBeforeLoops(Fairy fairy) {
    // Ticks 0 to 15 each take a tenth off the speed, which leaves about 19 percent, and the chime
    // sounds on the last of them. The caller does the counting.
    if (fairy.ticks() == kPauseBeforeLoops) {
        Chime(fairy.npc);
    }
    if (fairy.ticks() <= kPauseBeforeLoops) {
        fairy.npc.velocity *= 0.9f;
        return true;
    }
    FacePlayer(fairy.npc);
    return false;
}

// The velocity is the step between two neighbouring points of the loop, so no centre has to be
// stored, and a whole loop brings the fairy back to where it began.
void FlyLoop(NPC& npc, float turn, float step, float rotation, float height) {
    npc.velocity =
        GetFairyCircleOffset(npc, turn + step, rotation, height) - GetFairyCircleOffset(npc, turn, rotation, height);
}

/// Three loops beside the player, each larger than the last.
Facing ShowOff(Fairy fairy) {
    constexpr float kLoopTicks = 65;
    constexpr float kTilt = MathHelper::Pi / 8;
    NPC& npc = fairy.npc;
    npc.noTileCollide = true;
    const bool isPausing = PauseBeforeLoops(fairy);
    if (!isPausing) {
        const float elapsed = fairy.ticks() - kPauseBeforeLoops;
        // Elapsed 65 still belongs to the first loop, 66 to the second and 131 to the third. Their
        // heights are 14, 18 and 22, tilted one way, then the other, then upright.
        const int loop = elapsed <= kLoopTicks ? 0 : elapsed <= 2 * kLoopTicks ? 1 : 2;
        const float tilt = loop == 0 ? kTilt : loop == 1 ? -kTilt : 0;
        FlyLoop(npc, elapsed / kLoopTicks, 1 / kLoopTicks, tilt * npc.direction, ToFloat(14 + 4 * loop));
    }
    if (++fairy.ticks() >= kShowTicks) {
        npc.TargetClosest();
        fairy.Enter(Fairy::Phase::Leading);
    }
    // FacePlayer has set the sprite during the loops, and facing by motion would flip it twice in
    // each.
    return isPausing ? Facing::ByMotion : Facing::Own;
}

/// Out in the open it bumps into walls like anything else.
void BounceInTheOpen(NPC& npc) {
    // Within tiles the caller's noTileCollide stays on, or the fairy would get stuck there.
    if (IsInsideTiles(npc)) {
        return;
    }
    npc.noTileCollide = false;
    npc.velocity *= {npc.collideX ? -1 : 1, npc.collideY ? -1 : 1};
}

// Called beyond 300 pixels from the player. Past 360 it drifts back and now and then chimes, below
// 330 it drifts on toward the treasure, and between the two it gets no push, which keeps it from
// jittering.
void WaitForPlayer(NPC& npc, float distance, Vector2 toTreasure) {
    if (distance < 400) {
        BounceInTheOpen(npc);
    }
    FacePlayer(npc);
    if (distance > 360) {
        npc.velocity += WithLength(ToTarget(npc), 0.1f);
        if (OneIn(30)) {
            Chime(npc);
        }
    } else if (distance < 330) {
        npc.velocity += WithLength(toTreasure, 0.1f);
    }
    if (npc.velocity.Length() > 1) {
        npc.velocity = WithLength(npc.velocity, 1);
    }
}

Facing Lead(Fairy fairy) {
    NPC& npc = fairy.npc;
    npc.noTileCollide = true;
    if (npc.TargetPlayer().dead) {
        Flee(fairy, npc.TargetPlayer().Center());
        return Facing::ByMotion;
    }
    // The goal is a tile, so it is scaled to pixels and moved by 8 toward the tile's middle.
    const Rectangle treasure = Utils::CenteredRectangle(fairy.goal() * kTileSize + Vector2(8, 8), {5, 5});
    if (npc.Hitbox().Intersects(treasure)) {
        fairy.Enter(Fairy::Phase::Arrived);
        return Facing::ByMotion;
    }
    const Vector2 toTreasure = Utils::ClosestPointInRect(treasure, npc.Center()) - npc.Center();
    if (const float distance = npc.Distance(npc.GetTargetData().Center()); distance > 300) {
        WaitForPlayer(npc, distance, toTreasure);
        return Facing::Own;
    }
    const float left = toTreasure.Length();
    // Slows from 3 to 2 to 1 on the last 150 and 80 pixels, so that it does not shoot past the
    // small box.
    npc.velocity = Vector2::Lerp(npc.velocity, WithLength(toTreasure, left > 150 ? 3 : left > 80 ? 2 : 1), 0.07f);
    MindGround(fairy, 4, 2, {0.05f, 0.05f}, {-1, 1});
    return Facing::ByMotion;
}

void Disappear(NPC& npc) {
    npc.active = false;
    if (Main::LogicClient()) {
        NPC::FairyEffects(npc.Center(), VariantOf(npc));
    }
    if (Main::NetHost()) {
        // Life and active are cleared before the state is sent, so clients learn that the fairy is
        // gone. The SightSeen message carries the place and colour along with it.
        npc.life = 0;
        npc.netSkip = -1;
        SendToClients(npc);
        Send(NetMessage::SightSeen{
            .sight = NetMessage::Sight::Fairy, .place = npc.Center().ToPoint(), .extent = VariantOf(npc)});
    }
}

Facing CircleTreasure(Fairy fairy) {
    constexpr float kLoopTicks = 50;
    NPC& npc = fairy.npc;
    // Keeps TireOfHelping from sending the fairy away in the middle of its farewell.
    fairy.helpfulTicks() = 0;
    npc.noTileCollide = true;
    const bool isPausing = PauseBeforeLoops(fairy);
    if (!isPausing) {
        const float turn = (fairy.ticks() - kPauseBeforeLoops) / kLoopTicks;
        // The whole turns alone choose tilt and height, so these change only between loops, where
        // the offset is zero. The first loop has a height of 18, the second about 3.8.
        const float loop = std::floor(turn);
        FlyLoop(npc, turn, 1 / kLoopTicks, std::cos(loop) * MathHelper::Pi / 8 * npc.direction,
                std::cos(loop * 2) * 10 + 8);
    }
    // Guests go on circling past the limit until the host tells them that it is gone.
    if (++fairy.ticks() > kFarewellTicks && Main::LogicHost()) {
        Disappear(npc);
    }
    return isPausing ? Facing::ByMotion : Facing::Own;
}

void SearchOn(Fairy fairy) {
    NPC& npc = fairy.npc;
    npc.noTileCollide = true;
    const float distance = TargetDistance(npc);
    // The player has moved on, so it catches up first; reaching the player starts another search.
    if (distance > 100) {
        npc.TargetClosest();
        fairy.Enter(Fairy::Phase::Approaching);
        return;
    }
    BounceInTheOpen(npc);
    if (distance > 20) {
        HoverToward(npc, ToTarget(npc));
    }
    // That looks through thousands of cells.
    constexpr int kLookEvery = 30;
    // Adding the slot spreads the work: fairies in neighbouring slots search on different ticks,
    // each once in 30.
    if (Main::LogicHost() && (Main::GameUpdateCount + npc.whoAmI) % kLookEvery == 0) {
        FindTreasure(fairy);
    }
}

void Depart(NPC& npc) {
    npc.noTileCollide = true;
    // The direction was set away from the player by TireOfHelping; from there it gathers speed
    // sideways and upward, through any tiles.
    npc.velocity.X = Clamp(npc.velocity.X + 0.05f * npc.direction, -10, 10);
    npc.velocity.Y = Clamp(npc.velocity.Y - 0.025f, -5, 5);
    npc.EncourageDespawn(10);
}

// Runs one phase for this tick. Those that may turn the sprite toward the player return their own
// answer, and the rest leave the facing to AI_112_FairyCritter.
Facing Behave(Fairy fairy) {
    switch (fairy.phase()) {
    case Fairy::Phase::Wild:
        LiveWild(fairy);
        break;
    case Fairy::Phase::Fleeing:
        FlyAway(fairy);
        break;
    case Fairy::Phase::Approaching:
        Approach(fairy);
        break;
    case Fairy::Phase::Showing:
        return ShowOff(fairy);
    case Fairy::Phase::Leading:
        return Lead(fairy);
    case Fairy::Phase::Arrived:
        return CircleTreasure(fairy);
    case Fairy::Phase::Searching:
        SearchOn(fairy);
        break;
    case Fairy::Phase::Leaving:
        Depart(fairy.npc);
        break;
    }
    return Facing::ByMotion;
}

void TireOfHelping(Fairy fairy) {
    NPC& npc = fairy.npc;
    // The count runs on across all helpful phases, because Enter restarts only ticks; it is
    // CircleTreasure that sets it back.
    if (Main::LogicHost() && fairy.IsHelpful() && ++fairy.helpfulTicks() >= kHelpfulTicks) {
        npc.ai[2] = static_cast<float>(Fairy::Phase::Leaving);
        npc.direction = ToTarget(npc).X < 0 ? 1 : -1;
        npc.netUpdate = true;
    }
}

void KeepApartFromFairies(NPC& npc) {
    for (int slot = 0; slot < Main::maxNPCs; ++slot) {
        const NPC& other = Main::npc[slot];
        if (slot == npc.whoAmI || !other.active || other.aiStyle != NPCAIStyleID::Fairy) {
            continue;
        }
        const Vector2 offset = npc.position - other.position;
        // Compares the sum of both distances with one and a half body widths. Only this fairy is
        // pushed, as the other does the same in its own update.
        if (Abs(offset.X) + Abs(offset.Y) < npc.width * 1.5f) {
            npc.velocity.Y += offset.Y < 0 ? -0.05f : 0.05f;
        }
    }
}

Dust& Sparkle(Vector2 center, const FairyColors& colors) {
    Dust& mote =
        Dust::NewDustDirect(center - Vector2(2, 2), 8, 8, DustID::FireworksRGB, 0, 0, 200, colors.Mix(), 0.65f);
    mote.noGravity = true;
    return mote;
}

void Shine(const NPC& npc) {
    const FairyColors colors = ColorsOf(VariantOf(npc));
    // One mote every other tick, placed where this machine draws the fairy.
    if (ToInt(Main::timeForVisualEffects) % 2 == 0) {
        Dust& mote = Sparkle(npc.Center() + npc.netOffset, colors);
        mote.velocity = npc.velocity * 0.3f;
        mote.noLight = true;
    }
    Lighting::AddLight(npc.Center(), colors.first.ToVector3() * 0.7f);
}

void BeFound(const NPC& npc) {
    if (!Main::LogicClient()) {
        return;
    }
    ForEachOwnPlayer([&](Player& player) {
        if (!player.dead && player.HitboxForBestiaryNearbyCheck().Intersects(npc.Hitbox())) {
            AchievementsHelper::HandleSpecialEvent(player, AchievementHelperID::Special::FindAFairy);
        }
    });
}

} // namespace

// Counts its patience, runs the phase, then applies what all phases share: protection, distance
// from other fairies, facing, light and the achievement.
void AI_112_FairyCritter(NPC& npc) {
    const Fairy fairy{npc};
    // Has to come before Behave, because the wild and fleeing phases take the immunity away again.
    npc.lavaImmune = true;
    TireOfHelping(fairy);
    const Facing facing = Behave(fairy);
    // CircleTreasure may just have removed it, and a vanished fairy must not shine or be found.
    if (!npc.active) {
        return;
    }
    // Read after Behave, so a fairy that has just fled is vulnerable in the same tick.
    npc.dontTakeDamage = npc.dontTakeDamageFromHostiles = fairy.IsHelpful();
    KeepApartFromFairies(npc);
    if (facing == Facing::ByMotion) {
        npc.direction = npc.velocity.X < 0 ? -1 : 1;
        npc.spriteDirection = -npc.direction;
    }
    Shine(npc);
    BeFound(npc);
}

void NPC::FairyEffects(Vector2 where, int colorVariant) {
    constexpr int kMotes = 40;
    const FairyColors colors = ColorsOf(colorVariant);
    for (int i = 0; i < kMotes; ++i) {
        Dust& mote = Sparkle(where, colors);
        // The burst has three rings: 20 motes at a factor of 1.5, 10 at 3 and 10 at 5.25.
        mote.velocity *= 1.5f * (i >= 30 ? 3.5f : i >= 20 ? 2 : 1);
        mote.fadeIn = RandomBetween(0, 16) * 0.1f;
    }
    SoundEngine::PlaySound(SoundID::Item4, where);
}

} // namespace sod
