#pragma once

#include "base/core/DateTime.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

class ContentManager;
class FileData;

/// What the list of characters and the list of worlds share: scrolling cards, of which the selected one is larger and
/// carries the buttons.
class GUISaveList {
public:
    /// The parts of a list's layout record that place its cards.
    struct Geometry {
        const DraggableItemGrid_Layout& grid;
        const Panel_Layout& card;
        const Panel_Layout& selectedCard;

        float TopOf(int index) const { return (card.Size.Y + grid.ExtraElementSpacing.Y) * ToFloat(index); }
        /// Scrolls that card into view, and anchors the buttons to where it will be drawn.
        void Reveal(int index, float& scrollOffset) const;
    };

    /// In milliseconds.
    static constexpr double DOUBLE_CLICK_TIME = 500;
    /// A touch that travels this far is a drag.
    static constexpr float SINGLE_CLICK_DISTANCE = 30;

    static void LoadContent(ContentManager& content);

    virtual ~GUISaveList() = default;
    virtual Geometry Cards() const = 0;
    virtual int Count() const = 0;

    /// Closes the name editor; true if it was open.
    bool CloseNameEditIf();

    /// -1 for none.
    int SelectedItem = -1;
    float ScrollOffset = 0;
    float ScrollMomentum = 0;

protected:
    enum class Tap { None, Single, Double };

    /// Calls `DrawCard` for those in view, with the card's rectangle as the grid item.
    void DrawCards();
    virtual void DrawCard(int index, Rectangle region) = 0;
    /// The small pictures that mark a card.
    template <class Layout>
    static void DrawMarks(const Layout& layout, const FileData& save,
                          std::initializer_list<const Button_Layout*> playMarks) {
        for (const Button_Layout* mark : playMarks) {
            DrawMark(*mark, _buttonPlayTexture);
        }
        DrawMark(layout.ItemDelete, _buttonDeleteTexture);
        DrawSaveMarks(save, layout.ItemFavourite, layout.ItemCloud);
    }
    /// A button of the selected card, cut off at the list's edges.
    bool DrawCardButton(TransactionButton_Layout& layout, std::string_view labelKey, float& scale, bool disabled);
    /// Draws the button that moves the save between the stores, where there is a cloud.
    void DrawCloudButton(TransactionButton_Layout& layout, const Texture_Layout& icon, FileData* save, float& scale);
    static void DrawSyncNotice(const String_Layout& text, const Button_Layout& spinner);
    /// Tells why the selected save cannot be played. An empty key says nothing.
    static void DrawObstacle(const String_Layout& text, std::string_view key);
    static void DrawFavouriteMark(const Button_Layout& layout, bool favourite);

    /// Follows a touch on the card. One that ends on any of `buttons` of the selected card is theirs.
    Tap TrackTap(int index, bool hit, bool mayBegin, std::initializer_list<const TransactionButton_Layout*> buttons);
    void SelectTapped(int index);
    void ScrollToSelection(bool glide);

    /// The card under the pointer in this frame, or -1.
    int _cardOver = -1;

private:
    static void DrawMark(const Button_Layout& layout, const std::shared_ptr<Texture2D>& texture);
    static void DrawSaveMarks(const FileData& save, const Button_Layout& favourite, const Button_Layout& cloud);

    static inline std::shared_ptr<Texture2D> _buttonCloudActiveTexture;
    static inline std::shared_ptr<Texture2D> _buttonCloudInactiveTexture;
    static inline std::shared_ptr<Texture2D> _buttonFavoriteActiveTexture;
    static inline std::shared_ptr<Texture2D> _buttonFavoriteInactiveTexture;
    static inline std::shared_ptr<Texture2D> _buttonPlayTexture;
    static inline std::shared_ptr<Texture2D> _buttonDeleteTexture;

    int ScrollDragging = 0;
    Vector2 DragOffset;
    Rectangle fullClipRegion;
    Rectangle dragClipRegion;

    TimeSpan LastSelectTime;
    /// Where the touch that is being followed began.
    std::optional<Vector2> LastTouchMouse;
};

} // namespace sod
