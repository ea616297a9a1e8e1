#include "render/scene/CalmOthers.h"

#include "base/core/Clock.h"
#include "content/ids/Limits.h"
#include "framework/platform/users/PerUser.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/state/ChangeTimes.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/MountData.h"
#include "game/state/TileSize.h"
#include "game/world/light/AreaToLight.h"

#include <map>

namespace sod {
namespace {

/// Where a thing was when the last frame was drawn.
struct Trace {
    /// Of nothing.
    static constexpr int kNone = -1;

    int kind = kNone;
    Rectangle box;
    /// Where it was at first.
    Rectangle begun{};
    /// The last one of any length.
    Vector2 step{};

    /// Whether the thing appears, vanishes, becomes another or turns sharply: whatever just goes its way or grows, as
    /// most do in a fight, does not.
    bool Jumps(const Trace& last) {
        constexpr float kShort = 8;
        if (kind != last.kind) {
            begun = box;
            return true;
        }
        begun = last.begun;
        step = box.Center().ToVector2() - last.box.Center().ToVector2();
        const float length = step.Length();
        if (length < kShort) {
            step = last.step;
            return false;
        }
        return Vector2::Dot(step, last.step) < length * last.step.Length() / 2;
    }
};

/// What a player's own machine tells of how they look.
struct Body {
    Vector2 position;
    int height = 0;
    Mount mount;
    bool ghost = false;
    int heldProj = -1;

    explicit Body(const Player& player)
        : position(player.position), height(player.height), mount(player.mount), ghost(player.ghost),
          heldProj(player.heldProj) {}

    void Exchange(Player& player) {
        std::swap(position, player.position);
        std::swap(height, player.height);
        std::swap(mount, player.mount);
        std::swap(ghost, player.ghost);
        std::swap(heldProj, player.heldProj);
    }
};

bool IsOthers(const Player& player) {
    return player.active && player.whoAmI != Main::myPlayer();
}

bool IsOwnOrWorlds(const Projectile& shot) {
    return shot.active && (shot.owner == Main::myPlayer() || shot.owner >= Main::maxPlayers);
}

Trace TraceOf(const Projectile& shot) {
    return shot.active && !IsOwnOrWorlds(shot) ? Trace{.kind = shot.type, .box = shot.Hitbox()} : Trace{};
}

Trace TraceOf(const Player& player) {
    if (!IsOthers(player) || player.ghost) {
        return {};
    }
    Rectangle box = player.Hitbox();
    if (player.mount.Active()) {
        const MountData& mount = *player.mount._data;
        const int height = mount.textureHeight / Max(mount.totalFrames, 1);
        box = {box.Center().X - mount.textureWidth / 2, box.Bottom() - height, mount.textureWidth, height};
    }
    return {.kind = player.mount.Active() ? player.mount.Type() + 1 : 0, .box = box};
}

/// What one user sees.
class Sight {
public:
    /// Whether the others make a good part of the view flash.
    bool Follow(TimeSpan now);
    void Exchange();

private:
    void Follow(Trace& last, Trace trace);
    void NoteJump(Rectangle box);

    TimeSpan _now;
    /// In steps of two cells, as are the spots.
    Rectangle _view;
    std::array<Trace, Main::maxProjectiles> _shotTraces;
    std::array<Trace, Main::maxPlayers> _playerTraces;
    /// Those where something has just jumped.
    std::map<std::pair<int, int>, ChangeTimes> _spots;
    TimeSpan _flashesUntil;

    // As they were at the last beat.
    std::int64_t _beat = 0;
    std::vector<Projectile> _shots;
    std::vector<Body> _bodies;
};

bool Sight::Follow(TimeSpan now) {
    // Eight who fight side by side reach less than that.
    constexpr int kGoodPart = 16;
    _now = now;
    int left = 0;
    int right = 0;
    int top = 0;
    int bottom = 0;
    Main::GetAreaToLight(left, right, top, bottom);
    _view = {left / 2, top / 2, (right - left) / 2, (bottom - top) / 2};
    for (int i = 0; i < Main::maxProjectiles; i++) {
        Follow(_shotTraces[i], TraceOf(Main::projectile[i]));
    }
    for (int i = 0; i < Main::maxPlayers; i++) {
        Follow(_playerTraces[i], TraceOf(Main::player[i]));
    }
    std::erase_if(_spots, [=](const auto& spot) { return spot.second.AreOver(now); });
    const auto flashing = std::ranges::count_if(_spots, [=](const auto& spot) { return spot.second.Flicker(now); });
    if (flashing * kGoodPart > _view.Width * _view.Height) {
        _flashesUntil = now + TimeSpan::FromSeconds(1);
    }
    if (now >= _flashesUntil) {
        return false;
    }
    if (const std::int64_t beat = ChangeTimes::BeatAt(now); std::exchange(_beat, beat) != beat) {
        _shots.assign(Main::projectile.begin(), Main::projectile.end());
        _bodies.clear();
        for (int i = 0; i < Main::maxPlayers; i++) {
            _bodies.emplace_back(Main::player[i]);
        }
    }
    return true;
}

void Sight::Follow(Trace& last, Trace trace) {
    if (trace.Jumps(last)) {
        // An explosion that has flown there and grown does not flash by its end.
        NoteJump(trace.kind == Trace::kNone ? Rectangle::Intersect(last.begun, last.box) : last.box);
        NoteJump(trace.box);
    }
    last = trace;
}

void Sight::NoteJump(Rectangle box) {
    constexpr int kStep = 2 * kTileSize;
    const auto firstFrom = [](int pixel) { return (pixel + kStep - 1) / kStep; };
    for (int x = Max(firstFrom(box.X), _view.X); x < Min(firstFrom(box.Right()), _view.Right()); x++) {
        for (int y = Max(firstFrom(box.Y), _view.Y); y < Min(firstFrom(box.Bottom()), _view.Bottom()); y++) {
            _spots[{x, y}].Note(_now);
        }
    }
}

void Sight::Exchange() {
    for (std::size_t i = 0; i < _shots.size(); i++) {
        Projectile& shot = Main::projectile[i];
        if ((shot.active || _shots[i].active) && !IsOwnOrWorlds(shot) && !IsOwnOrWorlds(_shots[i])) {
            std::swap(shot, _shots[i]);
        }
    }
    for (std::size_t i = 0; i < _bodies.size(); i++) {
        if (IsOthers(Main::player[i])) {
            _bodies[i].Exchange(Main::player[i]);
        }
    }
}

PerUser<Sight> sights;
/// Whose others are seen otherwise than they are, if any.
Sight* calmed = nullptr;

} // namespace

CalmOthers::CalmOthers() {
    Sight& sight = sights.Mine();
    calmed = sight.Follow(Clock::Now()) ? &sight : nullptr;
    Exchange();
}

CalmOthers::~CalmOthers() {
    Exchange();
    calmed = nullptr;
}

void CalmOthers::Exchange() {
    if (calmed != nullptr) {
        calmed->Exchange();
    }
}

} // namespace sod
