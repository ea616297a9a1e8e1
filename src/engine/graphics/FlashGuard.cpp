#include "engine/graphics/FlashGuard.h"

#include "base/core/Clock.h"
#include "engine/graphics/GlBackend.h"

namespace sod::engine {
namespace {

constexpr int kColumns = FlashWatch::kColumns;
constexpr int kRows = FlashWatch::kRows;

/// The square roots of the light and the saturated red in the midst of each cell: below, the cells that stay where they
/// are, and above, those of the world. The blue of the former tells by how many columns the view has moved, that of the
/// latter by how many rows. No pattern can hide all its changes from them, since every other row and column is shifted.
constexpr const char* kShrink = R"(
uniform sampler2D _MainTex;
uniform vec2 _Cells;
uniform vec2 _Moved;
const int kSamples = 4;
void main() {
    bool ofWorld = vUv.y > 0.5;
    vec2 cell = floor(vec2(vUv.x, fract(vUv.y * 2.0)) * _Cells);
    vec2 middle = cell + 0.25 + 0.5 * mod(cell.yx + floor(_Moved.yx), 2.0) - (ofWorld ? fract(_Moved) : vec2(0.0));
    vec2 sum = vec2(0.0);
    for (int index = 0; index < kSamples * kSamples; index++) {
        vec2 place = (vec2(index % kSamples, index / kSamples) - 1.5) / 6.0;
        vec3 color = texture(_MainTex, (middle + place) / _Cells).rgb;
        vec3 light = color * color;
        float others = light.g + light.b;
        sum += vec2(dot(light, vec3(0.2126, 0.7152, 0.0722)), light.r >= 4.0 * others ? light.r - others : 0.0);
    }
    fragColor = vec4(sqrt(sum / float(kSamples * kSamples)), floor(ofWorld ? _Moved.y : _Moved.x) / 255.0, 1.0);
}
)";

/// The grain lets a pixel take steps that are smaller than a shade.
constexpr const char* kCalm = R"(
uniform sampler2D _MainTex;
uniform sampler2D _ShownTex;
uniform sampler2D _RestraintTex;
uniform vec2 _Pace;
void main() {
    vec3 color = texture(_MainTex, vUv).rgb;
    float restraint = texture(_RestraintTex, vUv).a;
    if (restraint > 0.0) {
        float grain = fract(sin(dot(gl_FragCoord.xy, vec2(12.9898, 78.233)) + _Pace.y) * 43758.5453) - 0.5;
        color = mix(color, texture(_ShownTex, vUv).rgb, exp(-_Pace.x / restraint)) + grain / 255.0;
    }
    fragColor = vec4(color, 1.0);
}
)";

PixelRect WholeOf(const Texture& texture) {
    return {0, 0, texture.width(), texture.height()};
}

Material MaterialOf(std::string name, const char* source) {
    return Material(std::make_shared<Shader>(Shader{std::move(name), source}));
}

} // namespace

FlashGuard::FlashGuard()
    : _shrinking(MaterialOf("shrinking", kShrink)), _calming(MaterialOf("calming", kCalm)),
      _restraint(Texture::Create(kColumns, kRows)) {
    std::ranges::generate(_cells, [] { return Texture::CreateRenderTarget(kColumns, 2 * kRows); });
    _shrinking.SetVector(PropertyToId("_Cells"), {kColumns, kRows, 0, 0});
    _restraint->filter = TextureFilter::Linear;
    _calming.SetTexture(PropertyToId("_RestraintTex"), _restraint);
}

void FlashGuard::Follow(Vector2 view) {
    // Whoever is thrown about by teleporters sees flashes, too.
    constexpr float kJump = 0.05f;
    const Vector2 cells(kColumns, kRows);
    const Vector2 moved = (view - std::exchange(_view, view)) * cells;
    if (moved == Vector2::Zero) {
        // At rest the cells of the world lie on those of the picture.
        _moved = _moved.Floor();
    } else if (std::max(std::abs(moved.X) / kColumns, std::abs(moved.Y) / kRows) < kJump) {
        _moved += moved;
    }
    const auto wrap = [](float way, int count) {
        return way < 0 ? way + 2 * count : way >= 2 * count ? way - 2 * count : way;
    };
    _moved = {wrap(_moved.X, kColumns), wrap(_moved.Y, kRows)};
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
    std::swap(_cells[0], _cells[1]);
    if (_frames++ > 0) {
        gl.ReadLater(*_cells[1]);
    }
    _shrinking.SetTexture(PropertyToId("_MainTex"), frame);
    _shrinking.SetVector(PropertyToId("_Moved"), {_moved.X, _moved.Y, 0, 0});
    gl.Cover(*_cells[0], WholeOf(*_cells[0]), _shrinking);
}

TexturePtr FlashGuard::Calm(GlBackend& gl, const TexturePtr& frame) {
    constexpr double kSecondsOfMean = 0.8;
    const TimeSpan now = Clock::Now();
    const double seconds = (now - std::exchange(_lastTime, now)).TotalSeconds();
    Watch(gl, frame, now);
    const auto restraint = _watch.Restraint(now);
    if (std::ranges::none_of(restraint, [](float held) { return held > 0; })) {
        _shown = {};
        return frame;
    }
    for (int cell = 0; cell < FlashWatch::kCells; cell++) {
        _restraint->RawData()[cell * 4 + 3] = static_cast<std::uint8_t>(restraint[cell] * 255);
    }
    _restraint->Apply();
    if (!_shown[0] || _shown[0]->width() != frame->width() || _shown[0]->height() != frame->height()) {
        std::ranges::generate(_shown, [&] { return Texture::CreateRenderTarget(frame->width(), frame->height()); });
        gl.Copy(*frame, WholeOf(*frame), *_shown[0], WholeOf(*frame));
    }
    _calming.SetTexture(PropertyToId("_MainTex"), frame);
    _calming.SetTexture(PropertyToId("_ShownTex"), _shown[0]);
    _calming.SetVector(PropertyToId("_Pace"),
                       {static_cast<float>(seconds / kSecondsOfMean), static_cast<float>(_frames % 64), 0, 0});
    std::swap(_shown[0], _shown[1]);
    gl.Cover(*_shown[0], WholeOf(*frame), _calming);
    return _shown[0];
}

} // namespace sod::engine
