// Pitched battles with the held weapon, and picking up the spoils.
#include "content/ids/NPCID.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/ItemPool.h"
#include "game/entities/PlayerPool.h"
#include "playtest/Fighter.h"
#include "playtest/Names.h"
#include "playtest/Places.h"
#include "playtest/Travel.h"
#include "playtest/Verbs.h"

namespace sod::playtest {
namespace {

/// Walks toward each item, the nearest first, until it is picked up or for as long as that should have taken.
void Gather(Session& session, const Command&) {
    const std::unique_ptr<Hands> hands = Hands::ForDeviceInUse(session);
    constexpr float kReach = 250 * 16;
    constexpr int kFramesForEach = 1500;
    const Player& player = Main::LocalPlayer();
    List<const Item*> left;
    for (const Item& item : Main::item) {
        if (item.active && item.Distance(player.Center()) < kReach) {
            left.Add(&item);
        }
    }
    while (!left.empty()) {
        const auto nearest =
            std::ranges::min_element(left, {}, [&](const Item* item) { return item->Distance(player.Center()); });
        const Item& item = **nearest;
        for (int frame = 0; frame < kFramesForEach && item.active; frame++) {
            hands->Run(item.Center().X < player.Left().X ? -1 : item.Center().X > player.Right().X ? 1 : 0);
            session.Step();
        }
        left.RemoveAt(ToInt(nearest - left.begin()));
    }
    hands->LetGo();
}

/// Whoever is at the player's throat comes first, and a boss that nothing can hurt yet is reached through its limbs.
const NPC& TargetFor(const NPC& quarry) {
    constexpr float kArmsLength = 130;
    const NPC* inSight = NearestFoeInSight();
    const NPC* nearest = inSight != nullptr ? inSight : NearestFoe(NPCID::None);
    const bool pressing = nearest != nullptr && nearest->Distance(Main::LocalPlayer().Center()) < kArmsLength;
    return nearest != nullptr && (quarry.dontTakeDamage || pressing) ? *nearest : quarry;
}

/// What flies or digs. Only the wall leaves no way back.
bool ComesAlong(const NPC& quarry) {
    return quarry.boss && quarry.noGravity && quarry.type != NPCID::WallofFlesh;
}

/// Few bosses follow far, and one that flees at the same pace is never hit.
bool HasLostTouch(const NPC& quarry, int framesWithoutHarm) {
    constexpr float kLongestLeash = 100 * 16;
    constexpr int kLongestLull = 600;
    // Some take a while to arrive.
    constexpr int kLongestAbsence = 300;
    const bool isFar = quarry.Distance(Main::LocalPlayer().Center()) > kLongestLeash;
    return framesWithoutHarm > (isFar ? kLongestAbsence : kLongestLull);
}

/// Between the walls of a cave nobody can dodge, and few arrows reach what flies outside.
bool HasFallen(const NPC& quarry, Point stand) {
    constexpr int kDeepestFall = 25;
    return ComesAlong(quarry) && Main::LocalPlayer().Bottom().ToTileCoordinates().Y > stand.Y + kDeepestFall;
}

/// On open ground, if the foe comes there, and else where it is.
void MeetAgain(Session& session, const NPC& quarry, Point post) {
    if (IsEvilAbout()) {
        TravelTo(session, post);
    } else if (ComesAlong(quarry)) {
        RunCommand(session, {0, "take-field", {}});
    } else if (const std::optional<Point> place = PlaceToFight(quarry)) {
        TravelTo(session, *place);
    } else if (!ApproachNearest(session, [&](const NPC& npc) { return &npc == &quarry; })) {
        TravelTo(session, post);
    }
}

void Fight(Session& session, const Command& command) {
    const std::unique_ptr<Hands> hands = Hands::ForDeviceInUse(session);
    Fighter fighter(*hands);
    const List<int> types = IdsNamed(NPCID::Names(), command.Word(0));
    const int percentLeft = command.IntOr(1, 0);
    const NPC* quarry = nullptr;
    int frames = 0;
    int wounds = 0;
    int quarryLife = 0;
    bool wasBoss = false;
    const Point post = Main::LocalPlayer().Bottom().ToTileCoordinates();
    Point stand = post;
    fighter.KeepToField();
    int lull = 0;
    int life = Main::LocalPlayer().statLife;
    const auto isWon = [&] {
        if (Main::LocalPlayer().dead) {
            throw ScriptFailure("the player lost the fight");
        }
        if (quarry != nullptr && quarry->life * 100.0 <= ToDouble(quarry->lifeMax) * percentLeft) {
            return true;
        }
        wounds += Max(life - Main::LocalPlayer().statLife, 0);

        // Others are cut down meanwhile, or they would leave no room for the quarry to spawn.
        quarry = nullptr;
        for (const int type : types) {
            quarry = quarry == nullptr ? NearestFoe(type) : quarry;
        }
        if (quarry == nullptr && wasBoss) {
            throw ScriptFailure(fmt::format("the boss got away after {} s with {} life", frames / 60, quarryLife));
        }
        wasBoss = quarry != nullptr && quarry->boss;
        if (const NPC* foe = quarry != nullptr ? &TargetFor(*quarry) : NearestFoe(NPCID::None)) {
            fighter.Fight(*foe);
            fighter.HealIfHurt();
        } else {
            hands->LetGo();
        }
        const bool harmed = quarry != nullptr && quarry->life != quarryLife;
        quarryLife = quarry != nullptr ? quarry->life : 0;
        lull = quarry == nullptr || harmed ? 0 : lull + 1;
        if (session.sustained && quarry != nullptr &&
            (HasLostTouch(*quarry, lull) || HasLeftEvil() || HasFallen(*quarry, stand))) {
            hands->LetGo();
            MeetAgain(session, *quarry, post);
            stand = Main::LocalPlayer().Bottom().ToTileCoordinates();
            fighter.KeepToField();
            lull = 0;
        }
        life = Main::LocalPlayer().statLife;
        frames += quarry != nullptr ? 1 : 0;
        return false;
    };
    const ScopeGuard release([&] { hands->LetGo(); });
    session.StepUntil(isWon, 40 * Session::kDefaultPatience, "the fight to be won");
    fmt::print("fought {} for {} s, lost {} life, drank {} potions\n", command.Word(0), frames / 60, wounds,
               fighter.potions);
}

/// To the death, whoever's it is.
void Duel(Session& session, const Command& command) {
    constexpr int kLongestFight = 15 * Session::kDefaultPatience;
    const List<int> types = IdsNamed(NPCID::Names(), command.Word(0));
    const std::unique_ptr<Hands> hands = Hands::ForDeviceInUse(session);
    const ScopeGuard release([&] { hands->LetGo(); });
    Fighter fighter(*hands);
    fighter.KeepToField();
    const Player& player = Main::LocalPlayer();
    const NPC* quarry = nullptr;
    int frames = 0;
    for (; frames < kLongestFight && !player.dead; frames++) {
        const NPC* next = NearestWhere([&](const NPC& npc) { return types.Contains(npc.type); });
        if (next == nullptr) {
            break;
        }
        quarry = next->realLife < 0 ? next : &Main::npc[next->realLife];
        fighter.Duel(*next, TargetFor(*next));
        fighter.HealIfHurt();
        session.Step();
    }
    if (quarry == nullptr) {
        throw ScriptFailure("there is nobody to fight");
    }
    // A foe that got away keeps its life.
    const int left = Max(quarry->life, 0);
    fmt::print("{} after {} s with {} life, and the foe had {}\n", !player.dead && left == 0 ? "won" : "lost",
               frames / 60, player.statLife, left);
}

constexpr Verb kVerbs[] = {
    {"fight", "NPC [PERCENT]", Fight},
    {"duel", "NPC", Duel},
    {"gather", "", Gather},
};

} // namespace

std::span<const Verb> CombatVerbs() {
    return kVerbs;
}

} // namespace sod::playtest
