// Drags the sides of the area.
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/View.h"
#include "interface/capture/CaptureModes.h"

namespace sod {
namespace {

enum Side : int { NoSide = -1, Top, Bottom, Left, Right };

/// How far from a side the pointer still takes hold of it.
constexpr int kReach = 8;

class DragBoundsMode : public CaptureMode {
public:
    void Update() override {
        if (!Selected || CaptureInterface::JustActivated) {
            return;
        }
        if (Main::mouseLeft() && !(CaptureInterface::EdgeA && CaptureInterface::EdgeB)) {
            StartArea();
        }
        const Rectangle area = CaptureView::MarkedAreaOnScreen();
        if (area.IsEmpty()) {
            return;
        }
        _dragging = Main::mouseLeft() && _aim != NoSide;
        if (_dragging) {
            Drag();
        } else {
            FindSide(area);
        }
        CaptureInterface::ConstraintPoints();
    }

    void Draw(SpriteBatch& spriteBatch) override {
        if (Selected) {
            CaptureView::DrawMarkedArea(spriteBatch, Color::Silver, _aim, _dragging);
        }
    }

    void ToggleActive(bool tickedOn) override {
        if (!tickedOn) {
            _aim = NoSide;
        }
    }

    bool UsingMap() const override { return _caught != nullptr; }

private:
    using Edge = std::optional<Point>;

    /// A press where nothing is marked puts both corners there, and goes on as a drag of the second one.
    void StartArea() {
        const std::optional<Point> tile = CaptureView::TileUnderPointer();
        for (Edge* edge : {&CaptureInterface::EdgeA, &CaptureInterface::EdgeB}) {
            if (!*edge) {
                *edge = tile;
            }
        }
        _aim = Right;
        _caught = &CaptureInterface::EdgeB;
    }

    void Drag() {
        const std::optional<Point> tile = CaptureView::TileUnderPointer();
        if (!tile || _caught == nullptr || !*_caught) {
            return;
        }
        if (_aim == Top || _aim == Bottom) {
            (*_caught)->Y = tile->Y;
        } else {
            (*_caught)->X = tile->X;
        }
    }

    void FindSide(Rectangle area) {
        _aim = NoSide;
        _caught = nullptr;
        const Rectangle sides[] = {{area.X, area.Y - 2, area.Width, 2},
                                   {area.X, area.Bottom(), area.Width, 2},
                                   {area.X - 2, area.Y, 2, area.Height},
                                   {area.Right(), area.Y, 2, area.Height}};
        for (int side = Top; side <= Right && _aim == NoSide; ++side) {
            Rectangle reach = sides[side];
            reach.Inflate(kReach, kReach);
            if (reach.Contains(Main::MouseScreen().ToPoint())) {
                _aim = side;
                _caught = EdgeAt(side);
            }
        }
    }

    /// The corner that forms a side of the screen's picture.
    static Edge* EdgeAt(int side) {
        Edge& a = CaptureInterface::EdgeA;
        Edge& b = CaptureInterface::EdgeB;
        if (side == Left) {
            return a->X < b->X ? &a : &b;
        }
        if (side == Right) {
            return a->X < b->X ? &b : &a;
        }
        const bool upsideDown = Main::LocalPlayer().gravDir == -1 && !Main::mapFullscreen();
        const bool wantsUpper = (side == Top) != upsideDown;
        return (a->Y < b->Y) == wantsUpper ? &a : &b;
    }

    int _aim = NoSide;
    Edge* _caught = nullptr;
    bool _dragging = false;
};

} // namespace

std::unique_ptr<CaptureMode> MakeDragBoundsMode() {
    return std::make_unique<DragBoundsMode>();
}

} // namespace sod
