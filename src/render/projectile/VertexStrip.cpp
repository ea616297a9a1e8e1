/*
 * Turns the past places of a projectile into a textured ribbon and draws it through the sprite
 * batch. One of the two prepare methods must run first; it clears and refills the vertices and
 * sets `_pairCount`, which `DrawTrail` then reads without changing. Every place adds two vertices,
 * one on each side, so place `i` owns the entries `2 * i` and `2 * i + 1`. The texture is whatever
 * is bound to slot 0 at the time of drawing, and its position on an atlas page is worked out only
 * then.
 */
#include "render/projectile/VertexStrip.h"

#include "framework/graphics/GraphicsDevice.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "framework/graphics/Texture2D.h"
#include "framework/graphics/TextureAtlasEntry.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"

namespace sod {
namespace {

/// Where a texture lies on its page: `corner + size * uv`, with v growing downwards.
struct PageArea {
    // These defaults cover the whole page, which is right for a texture that is not packed.
    Vector2 corner{};
    Vector2 size{1, 1};

    explicit PageArea(const Texture2D& texture) {
        if (const TextureAtlasEntry* entry = texture.PackedEntry) {
            const Vector2 page(texture.EmberWidth.load(), texture.EmberHeight.load());
            corner = Vector2(entry->TextureOffsetX, entry->TextureOffsetY) / page;
            // The size is divided by the entry's scale: 128 pixels on a page of 1024 with a scale
            // of 2 give 0.0625.
            size = Vector2(entry->TextureWidth, entry->TextureHeight) / page / ToFloat(entry->TextureScale);
        }
    }

    Vector2 Map(Vector2 uv) const {
        const Vector2 place = corner + size * uv;
        // Flips v after mapping: with corner 0.25 and size 0.5, a v of 1 lands on 0.75 and is
        // returned as 0.25.
        return {place.X, 1 - place.Y};
    }
};

// Old places are top left corners in the world. This moves them to the middle and onto the screen
// in one step.
Vector2 OffsetOf(const Projectile& projectile) {
    return projectile.Size() / 2 - Main::screenPosition();
}

} // namespace

void VertexStrip::AddVertex(const Look& look, Vector2 pos, float rot, float progressOnStrip) {
    const Color color = look.color(progressOnStrip);
    // Points at right angles to the direction of travel. At rotation 0 it points up, so the edge
    // with v = 1 lies above.
    const Vector2 across = Vector2(0, -look.halfWidth(progressOnStrip)).RotatedBy(ToDouble(rot));
    _vertices.push_back({pos + across, color, {progressOnStrip, 1}});
    _vertices.push_back({pos - across, color, {progressOnStrip, 0}});
}

void VertexStrip::PrepareStrip(const Projectile& projectile, const Look& look) {
    const int count = projectile.oldPos.Count();
    const Vector2 offset = OffsetOf(projectile);
    _vertices.clear();
    _pairCount = count;
    for (int i = 0; i < count; i++) {
        // If the first empty slot is 5, five pairs have been stored but only four are drawn.
        if (projectile.oldPos[i] == Vector2::Zero) {
            // The last place before a gap is still being reached.
            _pairCount = Max(i - 1, 0);
            break;
        }
        // Progress is measured against the full number of slots, so a trail that is only partly
        // filled does not reach 1.
        AddVertex(look, projectile.oldPos[i] + offset, projectile.oldRot[i], ToFloat(i) / ToFloat(count - 1));
    }
}

// Adds extra points on a curve wherever the direction changes by 15 degrees or more, so that bends
// look round. The lists hold the padded path, and the vertices are built from them afterwards.
void VertexStrip::PrepareStripWithProceduralPadding(const Projectile& projectile, const Look& look) {
    constexpr float kSharpestTurn = MathHelper::Pi / 12;
    const auto& places = projectile.oldPos;
    const int count = places.Count();
    _temporaryPositionsCache.clear();
    _temporaryRotationsCache.clear();
    const auto add = [&](Vector2 place, float rotation) {
        _temporaryPositionsCache.push_back(place);
        _temporaryRotationsCache.push_back(rotation);
    };

    for (int i = 0; i < count && places[i] != Vector2::Zero; i++) {
        const float rotation = MathHelper::WrapAngle(projectile.oldRot[i]);
        add(places[i], rotation);
        if (i + 1 == count || places[i + 1] == Vector2::Zero) {
            break;
        }

        const float next = MathHelper::WrapAngle(projectile.oldRot[i + 1]);
        // The difference is wrapped too, so that crossing from pi to -pi counts as a small turn. A
        // change of 50 degrees gives 3, and below 15 degrees nothing is added.
        const int turns = ToInt(Abs(MathHelper::WrapAngle(next - rotation)) / kSharpestTurn);
        if (turns == 0) {
            continue;
        }
        const Vector2 reach(places[i].Distance(places[i + 1]), 0);
        // The curve runs through the two real places. These outer points only shape it, so that it
        // follows the rotation at each end.
        const Vector2 before = places[i] + reach.RotatedBy(ToDouble(rotation));
        const Vector2 after = places[i + 1] - reach.RotatedBy(ToDouble(next));
        // Both ends are left out, as the outer loop adds them. With 3 turns, four points are
        // placed at 1/5 to 4/5 of the way.
        for (int step = 1; step < turns + 2; step++) {
            const Vector2 place =
                Vector2::CatmullRom(before, places[i], places[i + 1], after, ToFloat(step) / ToFloat(turns + 2));
            // The angle looks back to the point added last, so it must be read before this one is
            // stored.
            add(place, place.AngleTo(_temporaryPositionsCache.back()));
        }
    }

    const Vector2 offset = OffsetOf(projectile);
    _vertices.clear();
    _pairCount = ToInt(_temporaryPositionsCache.size());
    for (int i = 0; i < _pairCount; i++) {
        const auto index = static_cast<size_t>(i);
        // Progress counts points, not distance, so padded bends take up more of it. `Max` avoids
        // dividing zero by zero for a single point.
        AddVertex(look, _temporaryPositionsCache[index] + offset, _temporaryRotationsCache[index],
                  ToFloat(i) / ToFloat(Max(_pairCount - 1, 1)));
    }
}

void VertexStrip::DrawTrail(bool includeBacksides) const {
    Texture2D* texture = Deref(GraphicsDevice::Instance).Textures[0];
    // A single pair has no area, so at least two are needed.
    if (_pairCount < 2 || texture == nullptr) {
        return;
    }
    const PageArea area(*texture);
    const auto corner = [&](int index) {
        const CustomVertexInfo& vertex = _vertices[static_cast<size_t>(index)];
        return VertexData{vertex.Position, vertex.Color, area.Map(vertex.TexCoord)};
    };
    // A quad with two equal corners.
    const auto draw = [&](const VertexData& a, const VertexData& b, const VertexData& c) {
        // The returned item belongs to the batch and is filled in place.
        SpriteBatchItem& item = Main::spriteBatch->InsertNewBatchItem(texture);
        item.vertexTL = a;
        item.vertexTR = b;
        item.vertexBR = item.vertexBL = c;
    };

    // Each triangle shares two vertices with the one before it: 2 pairs give 2 triangles, 5 pairs
    // give 8.
    for (int first = 0; first < 2 * _pairCount - 2; first++) {
        // Every other triangle of a strip winds the other way.
        const bool even = first % 2 == 0;
        const VertexData a = corner(even ? first : first + 1);
        const VertexData b = corner(even ? first + 1 : first);
        const VertexData c = corner(first + 2);
        draw(a, b, c);
        if (includeBacksides) {
            // The reverse order winds the other way, so the triangle also shows when culling drops
            // the first.
            draw(c, b, a);
        }
    }
}

} // namespace sod
