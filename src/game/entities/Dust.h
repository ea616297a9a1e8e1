#pragma once

namespace sod {

class ArmorShaderData;
class NPC;
class Player;
class Projectile;

/// What some kinds of dust carry: an entity to follow, a number or a point. Assign any of them, or `{}` for nothing.
class DustAttachment {
public:
    DustAttachment() = default;
    DustAttachment(const Player& player);
    DustAttachment(const NPC& npc);
    DustAttachment(const Projectile& projectile);
    DustAttachment(int value) : _content(value) {}
    DustAttachment(float value) : _content(value) {}
    DustAttachment(Vector2 value) : _content(value) {}

    explicit operator bool() const { return _content.index() != 0; }

    // Each is null unless the attachment is of that kind.
    Player* AsPlayer() const;
    NPC* AsNPC() const;
    Projectile* AsProjectile() const;
    const int* AsInt() const { return std::get_if<int>(&_content); }
    const float* AsFloat() const { return std::get_if<float>(&_content); }
    const Vector2* AsVector2() const { return std::get_if<Vector2>(&_content); }

private:
    // Dust outlives frames, so entities are remembered by slot.
    enum class PlayerSlot : int {};
    enum class NPCSlot : int {};
    enum class ProjectileSlot : int {};

    std::variant<std::monostate, PlayerSlot, NPCSlot, ProjectileSlot, int, float, Vector2> _content;
};

/// The cheapest effect: a small sprite whose type chooses its picture and its behaviour.
class Dust {
public:
    /// The index that stands for no dust.
    static constexpr int Refused = 6000;

    static inline int activeDustCount = 0;
    static inline int freeDustCount = 0;
    /// How many dust the running update has handled; it narrows the view in which dust may spawn more dust.
    static inline float dCount = 0;
    // Counted by the last update.
    static inline int lavaBubbles = 0;
    static inline int SandStormCount = 0;

    int dustIndex = 0;
    /// Only `SetNotActive` may clear it, or the entry is lost to the pool.
    bool active = false;
    int type = 0;
    Vector2 position{};
    Vector2 velocity{};
    /// The scale to grow to before shrinking, or 0.
    float fadeIn = 0;
    float scale = 0;
    float rotation = 0;
    bool noGravity = false;
    bool noLight = false;
    bool noLightEmittence = false;
    bool firstFrame = false;
    Color color{};
    int alpha = 0;
    Rectangle frame{};
    ArmorShaderData* shader = nullptr;
    DustAttachment customData{};

    /// Frees every entry.
    static void Reset();
    /// Spawns a dust somewhere in a box and returns its index in `Main::dust`; `Refused` when nobody would see it.
    static int NewDust(Vector2 Position, int Width, int Height, int Type, float SpeedX = 0, float SpeedY = 0,
                       int Alpha = 0, Color newColor = {}, float Scale = 1);
    static Dust& NewDustDirect(Vector2 Position, int Width, int Height, int Type, float SpeedX = 0, float SpeedY = 0,
                               int Alpha = 0, Color newColor = {}, float Scale = 1);
    /// Spawns a dust at exactly this position and, when given, with exactly this velocity.
    static Dust& NewDustPerfect(Vector2 Position, int Type, std::optional<Vector2> Velocity = std::nullopt,
                                int Alpha = 0, Color newColor = {}, float Scale = 1);
    static void SetNotActive(Dust& dust);
    /// Returns the copy, or the original when that is not active.
    static Dust& CloneDust(int index);
    static Dust& CloneDust(Dust& original);
    /// The type of the splashes of the current water style.
    static int dustWater();

    // Still markers that show rooms and help debugging.
    static Dust& QuickDust(int tileX, int tileY, Color tint);
    static Dust& QuickDust(Point tileCoords, Color tint);
    static Dust& QuickDust(Vector2 pos, Color tint);
    static Dust& QuickDustSmall(Vector2 pos, Color tint, bool floorPositionValues = false);
    static void QuickDustLine(Vector2 start, Vector2 end, float splits, Color tint);
    static void QuickBox(Vector2 topLeft, Vector2 bottomRight, int divisions, Color tint,
                         const std::function<void(Dust&)>& manipulator = {});
    static void DrawDebugBox(Rectangle box);

    static void UpdateDust();
    static void InitAlphaTable();
    /// The colour to draw with, given the light at the dust.
    [[nodiscard]] Color GetAlpha(Color newColor) const;
    /// The colour of the tint layer, given the colour to draw with.
    [[nodiscard]] Color GetColor(Color newColor) const;
    float GetVisualRotation() const;
    float GetVisualScale() const;
};

} // namespace sod
