// The whole town waves to the player.
#include "base/utils/AnyOf.h"
#include "content/ids/EmoteID.h"
#include "content/ids/NPCSets.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/Player.h"
#include "render/sky/credits/Stage.h"

namespace sod::Credits {
namespace {

namespace Npcs = Actions::NPCs;
namespace Players = Actions::Players;

constexpr int kLength = 640;
constexpr int kShortEmote = 60;
constexpr Vector2 kEmoteAbove(14, -38);

struct Manner {
    int type;
    /// It stands with its back to the middle at first.
    bool turned = false;
    bool wearsHat = false;
    bool blinks = false;
    int greeting = -1;
};

constexpr Manner kManners[] = {
    {NPCID::Clothier, true, false, false, EmoteID::PartyPresent},
    {NPCID::GoblinTinkerer, true, false, false, EmoteID::EmotionLove},
    {NPCID::Wizard, false, false, true},
    {NPCID::DyeTrader, false, true},
    {NPCID::PartyGirl, false, true, false, EmoteID::PartyBalloons},
    {NPCID::Cyborg, false, true},
    {NPCID::Painter, true},
    {NPCID::WitchDoctor, false, true},
    {NPCID::Pirate, true, false, false, EmoteID::ItemGoldpile},
    {NPCID::Stylist, true, false, false, EmoteID::EmoteHappiness},
    {NPCID::TravellingMerchant, false, true, false, EmoteID::EmoteLaugh},
    {NPCID::Angler, false, true},
    {NPCID::SiegeBartender, true},
    {NPCID::Princess, true, false, true},
};

Manner MannerOf(int type) {
    const auto* manner = std::ranges::find(kManners, type, &Manner::type);
    return manner == std::end(kManners) ? Manner{type} : *manner;
}

void Greet(const Stage& stage, int emote, int time, Vector2 place, int direction) {
    stage.Emote(emote, time, place + kEmoteAbove, direction == 1, kShortEmote);
}

/// Stands, turns to the middle, jumps for joy once and fades.
void AddWavingNPC(const Stage& stage, int type, Vector2 place, int lookDirection, int timeToJumpAt) {
    const Manner manner = MannerOf(type);
    const int lag = 6 * NPCID::Sets::AttackType[type] + 2 * (type % 13);
    const int facing = manner.turned ? -lookDirection : lookDirection;
    if (type == NPCID::Princess) {
        Greet(stage, EmoteID::EmoteNote, kLength - lag - 20, place, lookDirection);
    }
    if (manner.greeting != -1) {
        Greet(stage, manner.greeting, 60 + 20 * (type % 6), place, facing);
    }
    Actor npc = stage.Npc(type, 0, place);
    npc.Appear().With(Npcs::LookAt(facing));
    if (manner.wearsHat) {
        npc.With(Npcs::PartyHard());
    }
    npc.Wait(240)
        .Look(lookDirection)
        .Wait(timeToJumpAt)
        .Then(Npcs::MoveWithAcceleration({0, -4}, {0, 0.2f}, 40))
        .With(Npcs::Move({0, 0.00001f}, 40))
        .Wait(kLength + lag - timeToJumpAt - 310)
        .Wait(70 - lag);
    if (manner.blinks) {
        npc.With(Npcs::Blink(180));
    }
    npc.Then(Npcs::Fade(3, 85));
}

struct HalfRow {
    std::initializer_list<int> types;
    /// The first one's place, in columns and rows from the middle.
    Vector2 first;
    float step;
};

const HalfRow kCrowd[] = {
    {{NPCID::WitchDoctor, NPCID::Steampunker, NPCID::SiegeBartender, NPCID::PartyGirl, NPCID::Truffle, NPCID::Cyborg},
     {-2, -1},
     -1},
    {{NPCID::Guide, NPCID::ArmsDealer, NPCID::Nurse, NPCID::Merchant, NPCID::Demolitionist, NPCID::Clothier,
      NPCID::Wizard},
     {-1.5f, 0},
     -1},
    {{NPCID::Stylist, NPCID::BestiaryGirl, NPCID::DyeTrader, NPCID::Golfer, NPCID::Painter, NPCID::TravellingMerchant},
     {2, -1},
     1},
    {{NPCID::Princess, NPCID::Dryad, NPCID::TaxCollector, NPCID::GoblinTinkerer, NPCID::Mechanic, NPCID::Pirate,
      NPCID::Angler},
     {1.5f, 0},
     1},
};

} // namespace

int PrincessAndEveryoneThanksPlayer(const Stage& stage) {
    constexpr Vector2 kGround(0, 40);
    constexpr Vector2 kCell(26, 24);
    stage
        .Sprite(0, kGround,
                {.texture = Segments::ExtraTexture(ExtrasID::CreditsRollObject_FinaleScene), .originShift = {0, -92}})
        .Appear()
        .Wait(kLength)
        .Vanish(85);
    for (const HalfRow& row : kCrowd) {
        Vector2 place = row.first;
        for (const int type : row.types) {
            // The jump runs through the crowd from right to left.
            const int timeToJumpAt = ToInt(place.X * -8) + (kLength - 240) / 2 - 20;
            AddWavingNPC(stage, type, kGround + place * kCell, place.X > 0 ? -1 : 1, timeToJumpAt);
            place.X += row.step;
        }
    }

    auto player =
        std::make_unique<Segments::PlayerSegment>(stage.StartTime() + 231, stage.Anchor() + kGround + Vector2(0, -90));
    player->Then(Players::Fade(0)).With(Players::LookAt(1)).With(Players::Fade(1, 60));
    player->Then(Players::Wait(200)).With(Players::MoveWithAcceleration({0, 3}, {0, -0.05f}, 60));
    player->Then(Players::Wait(140)).With(Players::LookAt(-1));
    player->Then(Players::Wait(120)).With(Players::LookAt(1));
    player->Then(Players::Fade(0, 85));
    stage.Add(std::move(player));
    return 785;
}

} // namespace sod::Credits
