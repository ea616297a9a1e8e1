#include "engine/graphics/FlashGuard.h"

#include "base/core/Clock.h"
#include "base/random/UnifiedRandom.h"
#include "engine/graphics/GlBackend.h"

namespace sod::engine {
namespace {

constexpr int kColumns = FlashWatch::kColumns;
constexpr int kRows = FlashWatch::kRows;

/// The square roots of the light and the saturated red of a spot half as wide as its cell, so that a large screen is
/// judged like a small one: below, the cells that stay where they are, and above, those of the world. The blue of the
/// former tells by how many columns the view has moved, that of the latter by how many rows.
constexpr const char* kPick = R"(
uniform sampler2D _MainTex;
uniform sampler2D _SpotTex;
uniform vec2 _Cells;
uniform vec2 _Moved;
const int kSamples = 4;
void main() {
    bool ofWorld = vUv.y > 0.5;
    vec2 cell = floor(vec2(vUv.x, fract(vUv.y * 2.0)) * _Cells);
    vec2 moved = ofWorld ? _Moved : vec2(0.0);
    vec2 place = cell + texture(_SpotTex, (cell + floor(moved) + 0.5) / (2.0 * _Cells)).rg - fract(moved);
    vec2 sum = vec2(0.0);
    for (int index = 0; index < kSamples * kSamples; index++) {
        vec2 fromMiddle = (vec2(index % kSamples, index / kSamples) - 1.5) / 8.0;
        vec3 color = texture(_MainTex, (place + fromMiddle) / _Cells).rgb;
        vec3 light = color * color;
        float others = light.g + light.b;
        sum += vec2(dot(light, vec3(0.2126, 0.7152, 0.0722)), light.r >= 4.0 * others ? light.r - others : 0.0);
    }
    fragColor = vec4(sqrt(sum / float(kSamples * kSamples)), floor(ofWorld ? _Moved.y : _Moved.x) / 255.0, 1.0);
}
)";

/// Nothing becomes brighter than its place has just been by as much as a flash, and yet all can be told apart.
constexpr const char* kCalm = R"(
uniform sampler2D _MainTex;
uniform sampler2D _LimitTex;
const float kUnseen = 0.08;
void main() {
    vec3 color = texture(_MainTex, vUv).rgb;
    vec4 limit = texture(_LimitTex, vUv);
    vec3 light = color * color;
    float glare = dot(light, vec3(0.2126, 0.7152, 0.0722)) + max(light.r - light.g - light.b, 0.0);
    float excess = max(glare - limit.r * limit.r, 0.0);
    float calm = glare - excess + excess * kUnseen / (excess + kUnseen);
    fragColor = vec4(color * mix(1.0, sqrt(calm / max(glare, 0.001)), limit.a), 1.0);
}
)";

/// Where in its cell each spot lies, in the world for as far as two pictures reach. Nobody can know it, or they could
/// make everything flash but the spots.
TexturePtr SpotsByChance() {
    const TexturePtr spots = Texture::Create(2 * kColumns, 2 * kRows);
    spots->wrap = TextureWrap::Repeat;
    UnifiedRandom().NextBytes(spots->RawData());
    spots->Apply();
    return spots;
}

PixelRect WholeOf(const Texture& texture) {
    return {0, 0, texture.width(), texture.height()};
}

Material MaterialOf(std::string name, const char* source) {
    return Material(std::make_shared<Shader>(Shader{std::move(name), source}));
}

} // namespace

FlashGuard::FlashGuard()
    : _picking(MaterialOf("picking", kPick)), _calming(MaterialOf("calming", kCalm)),
      _limits(Texture::Create(kColumns, kRows)) {
    std::ranges::generate(_cells, [] { return Texture::CreateRenderTarget(kColumns, 2 * kRows); });
    _picking.SetVector(PropertyToId("_Cells"), {kColumns, kRows, 0, 0});
    _picking.SetTexture(PropertyToId("_SpotTex"), SpotsByChance());
    _limits->filter = TextureFilter::Linear;
    _calming.SetTexture(PropertyToId("_LimitTex"), _limits);
}

void FlashGuard::Watch(GlBackend& gl, const TexturePtr& frame, TimeSpan now) {
    if (const auto pixels = gl.TakeRead()) {
        std::array<FlashWatch::Picture, 2> pictures;
        const auto level = [&](std::size_t at) {
            const float root = static_cast<float>((*pixels)[at]) / 255;
            return root * root;
        };
        for (std::size_t cell = 0; cell < 2 * FlashWatch::kCells; cell++) {
            pictures[cell / FlashWatch::kCells][cell % FlashWatch::kCells] = {level(cell * 4), level(cell * 4 + 1)};
        }
        _watch.Add(pictures[0], pictures[1], {(*pixels)[2], (*pixels)[FlashWatch::kCells * 4 + 2]}, now);
    }
    // What has just been drawn would have to be waited for.
    std::ranges::rotate(_cells, _cells.end() - 1);
    if (_frames++ >= _cells.size() - 1) {
        gl.ReadLater(*_cells.back());
    }
    _picking.SetTexture(PropertyToId("_MainTex"), frame);
    _picking.SetVector(PropertyToId("_Moved"), {_scroll.Cells().X, _scroll.Cells().Y, 0, 0});
    gl.Cover(*_cells[0], WholeOf(*_cells[0]), _picking);
}

TexturePtr FlashGuard::Calm(GlBackend& gl, const TexturePtr& frame) {
    const TimeSpan now = Clock::Now();
    Watch(gl, frame, now);
    const std::vector<FlashWatch::Limit> limits = _watch.Limits(now);
    if (limits.empty()) {
        _calmed = nullptr;
        return frame;
    }
    for (std::size_t cell = 0; cell < limits.size(); cell++) {
        _limits->RawData()[cell * 4] = static_cast<std::uint8_t>(std::sqrt(limits[cell].light) * 255);
        _limits->RawData()[cell * 4 + 3] = static_cast<std::uint8_t>(limits[cell].strength * 255);
    }
    _limits->Apply();
    if (!_calmed || _calmed->width() != frame->width() || _calmed->height() != frame->height()) {
        _calmed = Texture::CreateRenderTarget(frame->width(), frame->height());
    }
    _calming.SetTexture(PropertyToId("_MainTex"), frame);
    gl.Cover(*_calmed, WholeOf(*frame), _calming);
    return _calmed;
}

} // namespace sod::engine
