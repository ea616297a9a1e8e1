/*
 * Paints text as glyph quads in a sprite batch. The drawing methods gather their arguments in a
 * TextStyle and end in a TextPainter, which first works out how points of the text map to the
 * screen and then walks the text. The walk calls back for tags, letters and line feeds: a letter
 * becomes one batch item per copy, and a feed notes how many items exist so far. Alignment needs
 * the widest line, so it moves the queued vertices after the walk, before the batch may flush
 * them.
 */
#include "framework/graphics/DrawnText.h"
#include "framework/graphics/GeometryBuffer.h"
#include "framework/graphics/PixelGrid.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "framework/graphics/TextWalk.h"

namespace sod {
namespace {

// Stands in for an empty list of offsets, so that the loops over copies run once without
// displacement.
constexpr Vector2 kSingleCopy[] = {Vector2::Zero};

// The drawing methods fill this by position, so the order of the fields matters. The offsets are
// only a view and must outlive the painting.
struct TextStyle {
    Vector2 position;
    Color color;
    float rotation = 0;
    Vector2 origin = Vector2::Zero;
    Vector2 scale = Vector2::One;
    SpriteEffects effects = SpriteEffects::None;
    /// None is a single copy in its place.
    std::span<const Vector2> offsets = {};
    /// How much of the room beside a short line goes to its left: 0 aligns left, 1 right.
    float alignment = 0;
};

/// The glyphs of the text being painted, and where its lines end.
struct PaintedGlyphs {
    // The length is in the pen's units, before scaling. The end is one past the line's last entry
    // in `items`: three letters in two copies make an end of 6, and an empty line repeats the end
    // before it.
    struct Line {
        float length;
        std::size_t end;
    };

    std::vector<SpriteBatchItem*> items;
    std::vector<Line> lines;
};

class TextPainter {
public:
    TextPainter(SpriteBatch& batch, const SpriteFont& font, std::string_view text, const TextStyle& style)
        : _batch(batch), _font(font), _text(text), _style(style),
          _offsets(style.offsets.empty() ? kSingleCopy : style.offsets), _lettering(font, style.scale, _grid),
          _flipX(HasFlag(style.effects, SpriteEffects::FlipHorizontally)),
          _flipY(HasFlag(style.effects, SpriteEffects::FlipVertically)) {
        BuildTransform();
    }

    void Paint() {
        // Here the rounded offsets are all zero, so the copies would coincide. Opaque or black
        // ones are dropped whole; others are drawn once, since blending several would make a
        // translucent colour denser.
        if (LiesBeneathRim()) {
            // Black would only darken a text that fades, but a colour of its own gives it body.
            if (_style.color.A == 255 || _style.color == Color(0, 0, 0, int{_style.color.A})) {
                return;
            }
            _offsets = kSingleCopy;
        }
        // A tag may draw a text of its own in the middle of this one, which then must not share the lists.
        thread_local PaintedGlyphs reusable;
        // A painter started during the walk finds only moved-from lists here and fills its own.
        // Clearing drops the previous text's entries but keeps the storage.
        _painted = std::move(reusable);
        _painted.items.clear();
        _painted.lines.clear();

        // The last line has no feed of its own. Adding it here also guarantees AlignLines at least
        // one line, without which taking the maximum would be undefined.
        LineFeed(0, WalkText(_lettering, _text, *this));
        AlignLines();
        ReportToObserver();
        reusable = std::move(_painted);
        // Flushing comes last because until now the vertices are still being moved and read in
        // place.
        _batch.FlushIfNeeded();
    }

    bool Tag(int index, Vector2 pen, int& endIndex, float& width) {
        bool accepted = false;
        Vector2 size;
        for (const Vector2 offset : _offsets) {
            accepted = InlineTags::Print(_batch, _font, ToScreen(pen + offset * _lettering.resize), _style.color,
                                         _style.scale.Y, _text, index, endIndex, size);
        }
        width = size.X * _lettering.resize.X;
        return accepted;
    }

    void Letter(int, Vector2 pen, const Glyph& glyph) {
        const Rectangle& bounds = glyph.BoundsInTexture;
        // A flipped axis is negated, so the quad's left edge on the screen is the letter's far
        // edge in the text. In a text 100 wide, a pen at 10 and a letter 8 wide give 18 - 100 =
        // -82, which lands at 82 = 100 - 10 - 8.
        if (_flipX) {
            pen.X += bounds.Width;
        }
        // The line spacing taken off here cancels the one that BuildTransform adds to its vertical
        // offset.
        if (_flipY) {
            pen.Y += bounds.Height - _lettering.lineSpacing;
        }
        pen += Vector2(glyph.Cropping.X, glyph.Cropping.Y + _lettering.drop);
        Texture2D& page = *_lettering.letters->Textures()[glyph.TexureIndex];
        // The quad's size stays positive, so mirroring the picture itself is left to the texture
        // region.
        const TextureRegion region = TextureRegion::Of(page, bounds, _style.effects);
        const Vector2 size = Vector2(bounds.Width, bounds.Height) * _lettering.scale;
        for (const Vector2 offset : _offsets) {
            SpriteBatchItem& item = _batch.InsertNewBatchItem(page);
            if (_lettering.dot > 0) {
                // In a line that slants the letters stay upright.
                const Vector2 corner = _grid.Snap(ToScreen(pen + InDots(offset)));
                item.Set(corner.X, corner.Y, size.X, size.Y, _style.color, region.topLeft, region.bottomRight);
            } else {
                const Vector2 corner = ToScreen(pen + offset);
                item.Set(corner.X, corner.Y, 0, 0, size.X, size.Y, _sine, _cosine, _style.color, region.topLeft,
                         region.bottomRight);
            }
            _painted.items.push_back(&item);
        }
    }

    void LineFeed(int, Vector2 pen) { _painted.lines.push_back({pen.X, _painted.items.size()}); }

private:
    // Finds the axes and translation for ToScreen, so that the origin lands on the style's
    // position. At scale 2, unrotated and with `resize` at 1, position 100 and origin 10 give a
    // translation of 80, and the point 10 goes to 80 + 20 = 100.
    void BuildTransform() {
        Vector2 origin = _style.origin * _lettering.resize;
        if (_lettering.dot > 0 && origin.X != 0) {
            // The caller has measured the text before scaling it, when it may have had other letters.
            const float measured = _font.MeasureString(_text).X * _style.scale.X;
            origin.X *= measured > 0 ? _font.MeasureString(_text, _style.scale.X).X / measured : 1;
        }
        Vector2 flippedOffset;
        if (_flipX || _flipY) {
            const Vector2 size = _font.MeasureString(_text) * _lettering.resize;
            if (_flipX) {
                // The negated axis turns this sign back, so the origin still counts from the left
                // of the box. Shifting by the width brings the mirrored letters back into it.
                origin.X = -origin.X;
                flippedOffset.X = -size.X;
            }
            if (_flipY) {
                origin.Y = -origin.Y;
                flippedOffset.Y = _lettering.lineSpacing - size.Y;
            }
        }
        if (_style.rotation != 0) {
            _sine = static_cast<float>(std::sin(static_cast<double>(_style.rotation)));
            _cosine = static_cast<float>(std::cos(static_cast<double>(_style.rotation)));
        }
        _right = Vector2(_cosine, _sine) * (_flipX ? -_lettering.scale.X : _lettering.scale.X);
        _down = Vector2(-_sine, _cosine) * (_flipY ? -_lettering.scale.Y : _lettering.scale.Y);
        const Vector2 start = flippedOffset - origin;
        _translation = _right * start.X + _down * start.Y + _style.position;
        if (_lettering.dot > 0) {
            _translation = _grid.Snap(_translation);
        }
    }

    Vector2 ToScreen(Vector2 point) const { return _right * point.X + _down * point.Y + _translation; }

    /// Where a copy goes that makes an outline of that width. The rim of the letters is as much of it as a dot.
    Vector2 InDots(Vector2 offset) const {
        // With a dot of 2, an offset of -6 texels gives 6 / 2 - 1 = 2 dots, so -4. Offsets no
        // larger than a dot give 0.
        const auto beyondRim = [this](float texels) {
            return std::copysign(std::round(Max(Abs(texels) / _lettering.dot - 1, 0)), texels) * _lettering.dot;
        };
        return {beyondRim(offset.X * _lettering.resize.X), beyondRim(offset.Y * _lettering.resize.Y)};
    }

    // Asks the style's own offsets whether there are any: `_offsets` is never empty, and a plain
    // text with its single zero offset must not be taken for a hidden outline.
    bool LiesBeneathRim() const {
        return _lettering.dot > 0 && !_style.offsets.empty() &&
               std::ranges::all_of(_offsets, [this](Vector2 offset) { return InDots(offset) == Vector2::Zero; });
    }

    void AlignLines() {
        if (_style.alignment == 0) {
            return;
        }
        // Items lie in line order, so `next` runs on from line to line. With a widest line of 100,
        // a line of 60, alignment 0.5 and scale 2, the shift is 40 * 0.5 * 2 = 40.
        const float widest = std::ranges::max(_painted.lines, {}, &PaintedGlyphs::Line::length).length;
        std::size_t next = 0;
        for (const PaintedGlyphs::Line& line : _painted.lines) {
            float shift = (widest - line.length) * _style.alignment * _lettering.scale.X;
            if (_lettering.dot > 0) {
                shift = std::round(shift * _grid.density.X) / _grid.density.X;
            }
            for (; next < line.end; next++) {
                for (VertexData* vertex : _painted.items[next]->Corners()) {
                    vertex->Position.X += shift;
                }
            }
        }
    }

    void ReportToObserver() const {
        if (!DrawnText::Observer) {
            return;
        }
        // The box starts inside out so that the first corner sets both ends. If `min` is still
        // `far` afterwards, nothing with an extent was painted and the observer is not called.
        const Vector2 far(std::numeric_limits<float>::max());
        DrawnText drawn{_text, far, -far, _style.color, GeometryBuffer::RenderLayer};
        for (SpriteBatchItem* item : _painted.items) {
            if (item->vertexTL.Position == item->vertexBR.Position) {
                continue;
            }
            for (const VertexData* vertex : item->Corners()) {
                drawn.min = Vector2::Min(drawn.min, vertex->Position);
                drawn.max = Vector2::Max(drawn.max, vertex->Position);
            }
        }
        if (drawn.min != far) {
            DrawnText::Observer(drawn);
        }
    }

    SpriteBatch& _batch;
    const SpriteFont& _font;
    std::string_view _text;
    TextStyle _style;
    std::span<const Vector2> _offsets;
    // Must be declared before `_lettering`, which the constructor builds from it: members are
    // initialized in order of declaration.
    PixelGrid _grid = PixelGrid::OfLayer();
    Lettering _lettering;
    bool _flipX;
    bool _flipY;
    float _sine = 0;
    float _cosine = 1;
    /// Where one step along each axis of the text goes on the screen.
    Vector2 _right;
    Vector2 _down;
    Vector2 _translation;
    PaintedGlyphs _painted;
};

} // namespace

void SpriteBatch::CheckValid() const {
    if (!_beginCalled) {
        throw InvalidOperationException(
            "DrawString was called, but Begin has not yet been called. Begin must be called "
            "successfully before you can call DrawString.");
    }
}

void SpriteBatch::DrawString(FontRef font, std::string_view text, Vector2 position, Color color) {
    DrawString(font, text, position, color, 0, Vector2::Zero, Vector2::One);
}

void SpriteBatch::DrawString(FontRef font, std::string_view text, Vector2 position, Color color, float rotation,
                             Vector2 origin, float scale, SpriteEffects effects, float) {
    DrawString(font, text, position, color, rotation, origin, Vector2(scale, scale), effects);
}

void SpriteBatch::DrawString(FontRef font, std::string_view text, Vector2 position, Color color, float rotation,
                             Vector2 origin, Vector2 scale, SpriteEffects effects, float) {
    CheckValid();
    TextPainter(*this, *font, text, {position, color, rotation, origin, scale, effects}).Paint();
}

// The slice is cut first, so a range outside the text throws even before CheckValid asks for
// Begin.
void SpriteBatch::DrawString(FontRef font, std::string_view text, int start, int end, Vector2 position, Color color,
                             float rotation, Vector2 origin, Vector2 scale, SpriteEffects effects, float) {
    DrawString(font, SpriteFont::Slice(text, start, end), position, color, rotation, origin, scale, effects);
}

void SpriteBatch::DrawString(FontRef font, std::string_view text, int start, int end, Vector2 position, Color color,
                             float rotation, Vector2 origin, Vector2 scale, std::span<const Vector2> offsets) {
    DrawString(font, SpriteFont::Slice(text, start, end), position, color, rotation, origin, scale, offsets);
}

void SpriteBatch::DrawString(FontRef font, std::string_view text, Vector2 position, Color color, float rotation,
                             Vector2 origin, Vector2 scale, std::span<const Vector2> offsets) {
    CheckValid();
    TextPainter(*this, *font, text, {position, color, rotation, origin, scale, SpriteEffects::None, offsets}).Paint();
}

void SpriteBatch::DrawStringMultiLineRight(FontRef font, std::string_view text, Vector2 position, Color color,
                                           float rotation, Vector2 origin, Vector2 scale, SpriteEffects effects, float,
                                           std::span<const Vector2> offsets) {
    CheckValid();
    TextPainter(*this, *font, text, {position, color, rotation, origin, scale, effects, offsets, 1}).Paint();
}

void SpriteBatch::DrawStringMultiLineCentre(FontRef font, std::string_view text, Vector2 position, Color color,
                                            float rotation, Vector2 origin, Vector2 scale, SpriteEffects effects, float,
                                            std::span<const Vector2> offsets) {
    CheckValid();
    TextPainter(*this, *font, text, {position, color, rotation, origin, scale, effects, offsets, 0.5f}).Paint();
}

} // namespace sod
