/*
 * Builds the entities for a requested type and supplies the functions that steer them afterwards.
 * CreateSkyEntities looks for the type among the swarms first and otherwise picks a maker for a
 * single entity. The makers draw chance, set the depth, place the entity and give it a life, while
 * a constant kind holds the functions that SkyEntity::Update and its colouring call later. The
 * order and number of the random draws are part of the result, so adding, dropping or swapping one
 * changes what a seed yields.
 */
#include "render/sky/ambience/SkyEntityKinds.h"

#include "game/camera/Camera.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/sky/AmbienceServer.h"
#include "game/state/Backgrounds.h"
#include "game/state/Colors.h"
#include "game/state/TileSize.h"
#include "game/state/UserSettings.h"
#include "game/state/Weather.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "render/sky/SurfaceBackground.h"

namespace sod {
namespace {

namespace Style = Main::BackdropStyle;

// When they leave.

bool IsNoFineDay(const SkyEntity&) {
    return Main::IsItRaining() || !Main::dayTime || Main::eclipse;
}

// Rain is missing here on purpose of the rule itself: kites stay up in it, and FlyKite speeds them
// up in a storm.
bool IsNoKiteWeather(const SkyEntity&) {
    return !Main::dayTime || Main::eclipse;
}

bool IsNoBalloonWeather(const SkyEntity& entity) {
    return !Main::IsItAHappyWindyDay() || IsNoFineDay(entity);
}

bool IsEvilMoon() {
    return Main::bloodMoon || Main::pumpkinMoon || Main::snowMoon;
}

// The first test is true when a night posse meets the day or a day posse meets the night, since
// isNocturnal is fixed when the posse is made.
bool IsNoPixieHour(const SkyEntity& entity) {
    return entity.isNocturnal == Main::dayTime || Main::IsItRaining() || Main::eclipse || IsEvilMoon();
}

bool IsNoCalmNight(const SkyEntity&) {
    return Main::IsItRaining() || Main::dayTime || IsEvilMoon();
}

// How they move.

/// The faster, the stronger the wind.
template <float perWind, float base>
void Fly(SkyEntity& entity, int) {
    // The wind counts by its strength alone and Heading gives the direction. With 0.8 per wind, a
    // base of 3 and a wind of -0.5, an entity facing left moves at -3.4 pixels a tick.
    entity.velocity = {(perWind * Abs(Main::windSpeedCurrent) + base) * entity.Heading(), 0};
}

void FlyKite(SkyEntity& entity, int tick) {
    // Fly sets the velocity afresh on each tick, so the storm's factor of 1.5 does not build up.
    // The faster framing is not reset and stays after the storm.
    Fly<3.0f, 1.2f>(entity, tick);
    if (Main::IsItStorming()) {
        entity.framingSpeed = 4;
        entity.velocity.X *= 1.5f;
    }
}

/// Balloons rise, slower the higher they are.
void Rise(SkyEntity& entity, int) {
    // The halvings add up. In still air the lift is 3 below all three heights, then 1.5, 0.75 and
    // at last 0.375. The sideways speed takes the signed wind, so Heading plays no part.
    float lift = Abs(Main::windSpeedCurrent) + 3;
    for (const double share : {12.0, 8.0, 4.0}) {
        if (ToDouble(entity.position.Y) < Main::worldSurface * share) {
            lift /= 2;
        }
    }
    entity.velocity = {Main::windSpeedCurrent * 4, -lift};
}

// MakeMeteor has already set a constant velocity. The function must still exist, because Update
// calls move without testing for null.
void Fall(SkyEntity&, int) {}

/// Members swing around the swarm's point without ever coming to rest, so that the swarm wobbles.
void Swarm(SkyEntity& entity, Vector2 drift) {
    // The acceleration depends on the side of the point and not on the distance to it. A member
    // gains speed until it passes the point and is then slowed by the same amount, with no
    // damping. Its place relative to the point is kept apart from its place in the world, which
    // Update moves by the swing plus the drift.
    const Vector2 pull = entity.magnetPoint - entity.positionVsMagnet;
    entity.velocityVsMagnet += entity.magnetAcceleration * Vector2(SignOf(pull.X), SignOf(pull.Y));
    entity.positionVsMagnet += entity.velocityVsMagnet;
    entity.velocity = entity.velocityVsMagnet + drift;
}

void Flutter(SkyEntity& entity, int) {
    Swarm(entity, {(0.8f * Abs(Main::windSpeedCurrent) + 3) * entity.Heading(), 0});
}

void Soar(SkyEntity& entity, int) {
    Swarm(entity, {4 * entity.Heading(), 0});
}

// The slight negative Y lets the swarm climb a pixel in 100 ticks. The tilt follows the swing, so
// a sideways speed of 2 leans a balloon by 0.2 radians.
void Dangle(SkyEntity& entity, int) {
    Swarm(entity, {(Abs(Main::windSpeedCurrent) + 1) * entity.Heading(), -0.01f});
    entity.rotation = entity.velocity.X * 0.1f;
}

void Crawl(SkyEntity& entity, int) {
    Swarm(entity, {(0.2f * Abs(Main::windSpeedCurrent) + 1.5f) * entity.Heading(), 0});
    entity.rotation = entity.velocity.X * 0.1f;
}

void Prowl(SkyEntity& eye, int tick) {
    constexpr float kTopSpeed = 18;
    constexpr float kNear = 100;
    if (eye.zigzags) {
        // The cosine takes 1200 ticks for a full wave, with the vertical speed staying between
        // minus and plus waviness.
        eye.velocity = {eye.direction * 3.0f, eye.waviness * std::cos(ToFloat(tick) / 1200 * MathHelper::TwoPi)};
    } else {
        const Vector2 target = Main::LocalPlayer().Center() + Vector2(0, -500);
        // Each axis gains 0.1 a tick towards a point 500 pixels above the player, so reaching the
        // top speed of 18 from rest takes about 180 ticks. Within 100 pixels the eye keeps its
        // velocity, and so it overshoots and turns back instead of stopping there.
        if (Vector2::Distance(eye.position, target) >= kNear) {
            const Vector2 way = target - eye.position;
            eye.velocity += Vector2(SignOf(way.X), SignOf(way.Y)) * 0.1f;
            eye.velocity = {Clamp(eye.velocity.X, -kTopSpeed, kTopSpeed), Clamp(eye.velocity.Y, -kTopSpeed, kTopSpeed)};
        }
    }
    eye.rotation = eye.velocity.ToRotation();
}

// How they are lit.

Color GlowAsGastropod(const SkyEntity& entity, Color sky) {
    // A kind's own tint replaces SkyTintOf, so the fade at the ocean line does not apply to it.
    return Color::Lerp(sky, Colors::AmbientNPCGastropodLight, entity.brightness);
}

Color GlowInHell(const SkyEntity& entity, Color) {
    // The sky's colour is left out. A bat at depth 7.5 is halfway from white to gray, and the
    // factor of 0 hides it when backgrounds are switched off.
    return Color::Lerp(Color::White, Color::Gray, entity.depth / 15) * (Main::BackgroundEnabled() ? 1.0f : 0.0f);
}

// Entities keep a pointer to their kind, so these objects have to outlive all of them.
const SkyEntityKind kBirds{.move = Fly<0.8f, 3.0f>, .leaves = IsNoFineDay};
const SkyEntityKind kWyvern{.move = Fly<0.8f, 3.0f>};
const SkyEntityKind kAirship{.move = Fly<1.6f, 6.0f>, .leaves = IsNoFineDay};
const SkyEntityKind kAirBalloon{.move = Rise, .leaves = IsNoFineDay};
const SkyEntityKind kMeteor{.move = Fall};
const SkyEntityKind kButterflies{.move = Fly<0.05f, 0.1f>, .leaves = IsNoFineDay};
const SkyEntityKind kKite{.move = FlyKite, .leaves = IsNoKiteWeather, .turnsWithWind = true};
const SkyEntityKind kVulture{
    .move = Fly<0.8f, 3.0f>, .leaves = IsNoFineDay, .backdrops = {Style::Desert, Style::TaintedDesert}};
const SkyEntityKind kPixies{.move = Fly<0.08f, 0.12f>, .leaves = IsNoPixieHour, .sizeLoss = 0.1f};
const SkyEntityKind kPegasus{.move = Fly<0.6f, 1.5f>, .leaves = IsNoFineDay, .backdrops = {Style::Hallow}};
const SkyEntityKind kEye{.move = Prowl};
const SkyEntityKind kEater{.move = Prowl, .backdrops = {Style::Corruption}};
const SkyEntityKind kCrimera{.move = Prowl, .backdrops = {Style::Crimson}};
const SkyEntityKind kBats{.move = Flutter,
                          .leaves = IsNoFineDay,
                          .backdrops = {Style::Jungle, Style::Forest1, Style::Forest2, Style::Forest3, Style::Forest4}};
// The size loss leaves 1.5 of the usual 3, which halves a gull compared with a kind without loss
// at the same depth.
const SkyEntityKind kSeagulls{.move = Soar, .leaves = IsNoFineDay, .backdrops = {Style::Ocean}, .sizeLoss = 1.5f};
const SkyEntityKind kSlimeBalloons{.move = Dangle, .leaves = IsNoBalloonWeather, .turnsWithWind = true};
const SkyEntityKind kGastropods{.move = Crawl, .leaves = IsNoCalmNight, .tint = GlowAsGastropod, .sizeLoss = 0.1f};
const SkyEntityKind kHellbats{.move = Flutter, .tint = GlowInHell};

// How they are made. The draws are made in this order on every machine.

float SurfaceLine() {
    return ToFloat(Main::worldSurface) * kTileSize;
}

float HellLine() {
    return ToFloat(Main::UnderworldLayer() * kTileSize);
}

/// Just beyond the edge of the view that it comes from.
float EntryOf(const VirtualCamera& view, bool fromRight) {
    // An entity that enters from the right must be flipped, or it would fly away from the view.
    return fromRight ? view.Position().X + view.Size().X + 100 : view.Position().X - 100;
}

/// Between two heights.
struct Band {
    float top;
    float bottom;
};

struct Passage {
    const SkyEntityKind& kind;
    Band band;
    float depth = 3;
    bool picksSide = false;
};

SkyEntity Enter(const Passage& passage, const Player& player, FastRandom& random) {
    // This takes the address of the constant behind the reference, not of the short-lived Passage.
    SkyEntity entity{.kind = &passage.kind};
    // Without picksSide the entity flies with the wind and no draw is used for the side; still air
    // counts as wind to the left.
    entity.flipped = passage.picksSide ? random.Next(2) != 0 : Main::windSpeedCurrent <= 0;
    const float x = EntryOf(VirtualCamera(player), entity.flipped);
    // With a surface line of 5600 the high band runs from 2400 to 4000, and a draw of 0.25 gives
    // 2800.
    const float y = passage.band.top + random.NextFloat() * (passage.band.bottom - passage.band.top);
    entity.depth = passage.depth + 3 * random.NextFloat();
    // The depth has to be known by now, because the placement scales with it.
    entity.SetPositionInWorldBasedOnScreenSpace({x, y});
    return entity;
}

// Ticks are counted at 60 a second, and both fades get the same share: 80 seconds with 0.15 make
// 4800 ticks with 720 for each fade.
void Live(SkyEntity& entity, int seconds, float fadedIn, int framingSpeed) {
    entity.lifeTime = seconds * 60;
    entity.fadedIn = fadedIn;
    entity.fadingOut = 1 - fadedIn;
    entity.framingSpeed = framingSpeed;
}

SkyEntity MakePassing(SkyEntityType type, const Player& player, FastRandom& random) {
    const Band high{2400, SurfaceLine() - 1600};
    const Band low{4000, SurfaceLine()};
    const auto enter = [&](const SkyEntityKind& kind, Band band, const std::string& sheet, int rows) {
        SkyEntity entity = Enter({.kind = kind, .band = band}, player, random);
        entity.SetSheet(sheet, rows);
        return entity;
    };
    SkyEntity entity;
    switch (type) {
    case SkyEntityType::Wyvern:
        entity = enter(kWyvern, high, "Wyvern", 5);
        Live(entity, random.Next(40, 71), 0.15f, 4);
        break;
    case SkyEntityType::Airship:
        // The side is drawn here, so an airship can also fly against the wind. That costs one more
        // draw before the height and the depth.
        entity = Enter({.kind = kAirship, .band = high, .picksSide = true}, player, random);
        entity.SetSheet("FlyingShip", 4);
        Live(entity, random.Next(40, 71), 0.05f, 4);
        break;
    case SkyEntityType::Butterflies: {
        entity = Enter({.kind = kButterflies, .band = low}, player, random);
        // One draw decides both the sheet and its row count, which must match.
        const bool second = random.Next(2) != 0;
        entity.SetSheet(second ? "ButterflySwarm2" : "ButterflySwarm1", second ? 19 : 17);
        Live(entity, random.Next(60, 121), 0.15f, 5);
        break;
    }
    case SkyEntityType::LostKite:
        entity = enter(kKite, high, "LostKite", 42);
        Live(entity, random.Next(60, 121), 0.15f, 6);
        // A random first row keeps kites from starting in the same pose; it comes after SetSheet,
        // which would reset it.
        entity.AdvanceFrames(random.Next(42));
        break;
    case SkyEntityType::Vulture:
        entity = enter(kVulture, high, "Vulture", 10);
        Live(entity, random.Next(60, 121), 0.15f, 5);
        break;
    case SkyEntityType::PixiePosse:
        entity = Enter({.kind = kPixies, .band = low, .depth = 2}, player, random);
        entity.isNocturnal = !Main::dayTime;
        entity.SetSheet(entity.isNocturnal ? "PixiePosse2" : "PixiePosse1", 25);
        Live(entity, random.Next(60, 121), 0.15f, 5);
        entity.brightness = 0.6f;
        break;
    case SkyEntityType::Pegasus:
        entity = enter(kPegasus, high, "Pegasus", 11);
        Live(entity, random.Next(60, 121), 0.15f, 5);
        break;
    // Birds also stand in for a type that reaches this function without a case of its own.
    default:
        entity = enter(kBirds, high, "BirdsVShape", 4);
        Live(entity, random.Next(60, 121), 0.15f, 5);
        break;
    }
    return entity;
}

SkyEntity MakeAirBalloon(const Player& player, FastRandom& random) {
    constexpr float RANDOM_TILE_SPAWN_RANGE = 100;
    SkyEntity entity{.kind = &kAirBalloon};
    // This merely mirrors the picture, as Rise does not use Heading.
    entity.flipped = random.Next(2) != 0;
    const float column = ToFloat(ToInt(player.Center().X / kTileSize));
    // The draw is stretched to the range from -1 to 1, which puts the balloon up to 100 tiles to
    // either side of the player's column.
    entity.position.X = (column + (random.NextFloat() * 2 - 1) * RANDOM_TILE_SPAWN_RANGE) * kTileSize;
    entity.position.Y = SurfaceLine() - ToFloat(random.Next(50, 81) * kTileSize);
    entity.depth = random.NextFloat() * 3 + 3;
    entity.SetSheet(random.Next(2) != 0 ? "AirBalloons_Small" : "AirBalloons_Large", 5);
    entity.AdvanceFrames(random.Next(5));
    // Never freezes the row chosen above, so that row serves as the balloon's design and not as a
    // step of an animation.
    Live(entity, random.Next(20, 51), 0.05f, SkyEntity::Never);
    return entity;
}

SkyEntity MakeMeteor(const Player& player, FastRandom& random) {
    constexpr int kTicks = 1200;
    SkyEntity entity{.kind = &kMeteor};
    entity.flipped = random.Next(2) != 0;
    entity.depth = random.NextFloat() * 3 + 3;
    entity.SetSheet("Meteor", 4);
    // The angle lies between 45 and 135 degrees, so the meteor falls steeply and way.Y stays at
    // about 0.7 or more, which keeps the division below away from zero.
    const float angle = random.NextFloat() * MathHelper::PiOver2 + MathHelper::PiOver4;
    const Vector2 way(std::cos(angle), std::sin(angle));
    // The speed is chosen so that the fall covers the height of the surface line in 1200 ticks.
    // For a line at 6000 that is 5 pixels down a tick, whatever the angle.
    entity.velocity = way * (SurfaceLine() / way.Y / kTicks);
    const Vector2 scatter{random.Next(-100, 101), random.Next(-100, 101)};
    // Starting half the path back brings the meteor within 100 pixels of the player's present
    // centre on each axis at mid-life.
    entity.position = player.Center() + scatter - entity.velocity * kTicks * 0.5f;
    Live(entity, kTicks / 60, 0.05f, 5);
    entity.brightness = 0.5f;
    entity.rotation = entity.velocity.ToRotation() + MathHelper::PiOver2;
    return entity;
}

/// The eaters and the crimeras look smaller the farther they are.
int VariantAt(float depth) {
    // MakeEye draws depths from 4.5 to 7.5, so all three variants occur.
    return depth <= 5 ? 1 : depth <= 6 ? 2 : 3;
}

SkyEntity MakeEye(SkyEntityType type, const Player& player, FastRandom& random) {
    const VirtualCamera view(player);
    SkyEntity entity{.kind = &kEye};
    entity.SetSheet("EOC", 3);
    entity.depth = random.NextFloat() * 3 + 4.5f;
    // Three in four cross the view in a wave; the rest start inside it and home in on the player.
    // The two branches use different numbers of draws.
    entity.zigzags = random.Next(4) != 0;
    Vector2 place;
    if (entity.zigzags) {
        entity.direction = random.Next(2) == 1 ? 1 : -1;
        Live(entity, random.Next(18, 31), 0.1f, 5);
        entity.waviness = random.NextFloat() + 1;
        place = {EntryOf(view, entity.direction == -1), view.Position().Y};
    } else {
        Live(entity, random.Next(18, 31), 0.1f, 5);
        // Braces evaluate from left to right, so X gets the first draw. Function arguments in
        // parentheses would not promise that order.
        const Vector2 share{random.NextFloat(), random.NextFloat()};
        place = view.Position() + view.Size() * share;
    }
    entity.SetPositionInWorldBasedOnScreenSpace(place);
    // The kind and sheet are swapped after all draws, so the three types share the same path for
    // the same seed. The depth is final here, as the variant depends on it.
    if (type == SkyEntityType::EaterOfSouls) {
        entity.kind = &kEater;
        entity.SetSheet("EOS" + std::to_string(VariantAt(entity.depth)), 4);
    } else if (type == SkyEntityType::Crimera) {
        entity.kind = &kCrimera;
        entity.SetSheet("Crimera" + std::to_string(VariantAt(entity.depth)), 3);
    }
    return entity;
}

// One row describes a swarm. MakeMember reads what concerns the looks of a member, and MakeSwarm
// reads the numbers, places and forces.
struct SwarmRow {
    SkyEntityType type;
    const SkyEntityKind& kind;
    const char* sheet;
    int rows;
    /// How many sheets there are; 0 for a single one without a number.
    int variants = 0;
    /// All show a frame of their own; otherwise they keep the one that they are made with.
    bool flaps = true;
    float fade = 0.1f;
    float brightness = 0.2f;

    // Their number and their life in seconds, each from the first up to but without the second.
    Point count;
    Point seconds;
    float top = 2400;
    float depth = 3;
    float depthRange = 3;
    // Multiplies offsets of up to 10 sideways and 3 downwards, so 50 scatters members by 500
    // pixels to either side and 150 down.
    float spread = 50;
    Vector2 acceleration{0.5f, 0.5f};
    // X is the fixed share of the acceleration and Y the most that chance adds, so these values
    // give 0.85 to 1.15.
    Vector2 factor{0.85f, 0.3f};
    float radius = 100;
};

const SwarmRow kSwarms[] = {
    {.type = SkyEntityType::Bats,
     .kind = kBats,
     .sheet = "Bat",
     .rows = 10,
     .variants = 3,
     .count = {20, 40},
     .seconds = {30, 61}},
    {.type = SkyEntityType::Seagulls,
     .kind = kSeagulls,
     .sheet = "Seagull",
     .rows = 9,
     .count = {5, 9},
     .seconds = {30, 61},
     .depth = 1,
     .depthRange = 2},
    {.type = SkyEntityType::SlimeBalloons,
     .kind = kSlimeBalloons,
     .sheet = "SlimeBalloons",
     .rows = 7,
     .flaps = false,
     .fade = 0.025f,
     .count = {5, 10},
     .seconds = {80, 121},
     .spread = 80,
     .acceleration = {0.1f, 0.1f},
     .factor = {0, 0.2f},
     .radius = 150},
    {.type = SkyEntityType::Gastropods,
     .kind = kGastropods,
     .sheet = "Gastropod",
     .rows = 1,
     .flaps = false,
     .brightness = 0.75f,
     .count = {3, 8},
     .seconds = {30, 61},
     .top = 3200,
     .depth = 2,
     .spread = 60,
     .acceleration = {0.1f, 0.3f},
     .factor = {0, 0.5f},
     .radius = 120},
    {.type = SkyEntityType::Hellbats,
     .kind = kHellbats,
     .sheet = "HellBat",
     .rows = 10,
     .variants = 2,
     .count = {20, 40},
     .seconds = {30, 61},
     .depthRange = 5},
};

/// What a member decides for itself. It draws from a copy of the swarm's chance, and drops its own place and depth.
SkyEntity MakeMember(const SwarmRow& row, FastRandom random) {
    // Taking the generator by value leaves the caller's sequence untouched, however many draws a
    // member uses.
    SkyEntity entity{.kind = &row.kind, .flipped = Main::windSpeedCurrent <= 0};
    // The two results are discarded, yet the draws must stay, as the variant and frames below
    // depend on their place in the sequence.
    random.NextFloat();
    random.NextFloat();
    const std::string variant = row.variants > 0 ? std::to_string(random.Next(1, row.variants + 1)) : "";
    entity.SetSheet(row.sheet + variant, row.rows);
    if (!row.flaps && row.rows > 1) {
        entity.AdvanceFrames(random.Next(row.rows));
    }
    // Another discarded draw that holds its place; MakeSwarm sets the life.
    random.Next(60, 121);
    if (row.flaps) {
        entity.framingSpeed = 4;
        // Update adds this to the tick before testing it, so members change frames on different
        // ticks.
        entity.frameOffset = random.Next(row.rows);
        entity.AdvanceFrames(random.Next(row.rows));
    }
    entity.fadedIn = row.fade;
    entity.fadingOut = 1 - row.fade;
    entity.brightness = row.brightness;
    return entity;
}

std::vector<SkyEntity> MakeSwarm(const SwarmRow& row, const Player& player, FastRandom& random) {
    std::vector<SkyEntity> swarm(static_cast<std::size_t>(random.Next(row.count.X, row.count.Y)));
    // MakeMember uses the same wind test for flipped. The two must agree for the swarm to fly into
    // the view.
    const float x = EntryOf(VirtualCamera(player), Main::windSpeedCurrent <= 0);
    const float height = random.NextFloat();
    // Hellbats start up to 800 pixels below the underworld's line. For bats and a surface line of
    // 8000, the height lies between 2400 and 6400.
    const float y = row.type == SkyEntityType::Hellbats ? HellLine() + 800 * height
                                                        : row.top + height * (SurfaceLine() - 1600 - row.top);
    const float depth = row.depth + row.depthRange * random.NextFloat();
    const int seconds = random.Next(row.seconds.X, row.seconds.Y);
    const Vector2 chance{random.NextFloat(), random.NextFloat()};
    // Each axis gets between one and two times the row's value, shared by the whole swarm: 0.5
    // with a chance of 0.4 becomes 0.7.
    const Vector2 acceleration = row.acceleration + row.acceleration * chance;
    const Vector2 target{random.NextFloat() * 2 - 1, random.NextFloat() * 2 - 1};
    for (SkyEntity& entity : swarm) {
        // This replaces the whole entity, so everything set below has to come after it.
        entity = MakeMember(row, random);
        entity.depth = depth + 0.5f * random.NextFloat();
        const Vector2 offset{random.NextFloat() * 20 - 10, random.NextFloat() * 3};
        entity.SetPositionInWorldBasedOnScreenSpace(Vector2(x, y) + offset * row.spread);
        // Up to 300 extra ticks make members vanish one after another over as much as five
        // seconds.
        entity.lifeTime = seconds * 60 + random.Next(301);
        // The factor is drawn for each member, so they drift out of step although they share one
        // point. An acceleration of 0.7 with a factor of 1 yields 0.035 a tick.
        entity.magnetAcceleration = acceleration * (row.factor.X + row.factor.Y * random.NextFloat()) * 0.05f;
        entity.magnetPoint = target * row.radius;
    }
    return swarm;
}

} // namespace

// The generator is a copy, so the caller's own stays as it was.
std::vector<SkyEntity> CreateSkyEntities(SkyEntityType type, const Player& player, FastRandom random) {
    const auto* swarm = std::ranges::find(kSwarms, type, &SwarmRow::type);
    if (swarm != std::end(kSwarms)) {
        return MakeSwarm(*swarm, player, random);
    }
    switch (type) {
    case SkyEntityType::AirBalloon:
        return {MakeAirBalloon(player, random)};
    case SkyEntityType::Meteor:
        return {MakeMeteor(player, random)};
    case SkyEntityType::Eyeball:
    case SkyEntityType::EaterOfSouls:
    case SkyEntityType::Crimera:
        return {MakeEye(type, player, random)};
    case SkyEntityType::BoneSerpent:
        return {};
    default:
        // Values past the last known type make nothing, while the remaining ones go on to the
        // single passers-by.
        if (type > SkyEntityType::Hellbats) {
            return {};
        }
        return {MakePassing(type, player, random)};
    }
}

} // namespace sod
