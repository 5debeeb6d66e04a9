#pragma once

#include "board/model/GameItem.h"
#include "engine/fields/WordList.h"
#include "foundation/ports/TutorialPort.h"
#include "foundation/screens/ScreenType.h"
#include "playerdata/apicore/player/UserBoosters.h"

namespace game {

// What the hand does; the numbers are those of its animator.
ENUM(TutorialPointerMode, Pointer, Click, SwipeUp, SwipeDown, SwipeRight, SwipeLeft, DoubleClick)

// The shape of the window over one cell. Rounded where the lit place ends: turned by 0 at its left or top left.
ENUM(CellWindow, Square, Round, RoundOneSide, RoundOneCorner)

// As the board counts them: 1 1 is the first one of a level file.
struct BoardCell {
    int x = 0;
    int y = 0;

    bool operator==(const BoardCell&) const = default;
};
bool FromText(std::string_view text, BoardCell& cell);
void ToText(const BoardCell& cell, std::string& out);

// "5 2 RoundOneSide 180": a window over a cell, and how far it is turned.
struct CellMaskData {
    BoardCell cell;
    CellWindow window = CellWindow::Square;
    float rotation = 0;
};
bool FromText(std::string_view text, CellMaskData& mask);
void ToText(const CellMaskData& mask, std::string& out);

// One thing that a tutorial shows. It ends with a press on `uiContinue`, with a move on its cells, or, where it has
// neither, with a tap anywhere.
struct TutorialStep {
    std::string text; // its key; none: no bubble
    float textX = 0;
    float textY = 0;
    bool pivotOnCenter = true;    // else the bubble begins there
    float showDelay = 0;          // after the step before
    bool followsPrevious = false; // makes no sense unless the step before was done just now

    engine::WordList<std::string> highlightedObjects;
    std::string uiContinue;
    float uiContinueInteractableDelay = 0;
    std::string additional; // a child of the tutorials' canvas that is shown along with it
    bool showOverlay = true;
    bool showTapToContinue = false;

    TutorialPointerMode pointerMode = TutorialPointerMode::Pointer;
    float pointerShowDelay = 0;
    std::string pointerObject; // none: it shows the move on the board
    bool pointerAsArrow = false;
    float pointerRotation = 0;
    bool pointerMirror = false;
    bool invisibleHand = false;

    engine::WordList<BoardCell> swipeCells; // the first two say where the hand goes; all of them may be touched
    engine::WordList<CellMaskData> masks;
    engine::WordList<GameItem> usesBonus; // one of these, which the move sets off

    bool CellIsTutorCell(BoardCell cell) const { return std::ranges::find(swipeCells, cell) != swipeCells.end(); }
    bool IsPlayedOnBoard() const { return !swipeCells.empty(); }

    template <class V> static void Fields(V& v);
};

// A tutorial, and which player it is for. 0 and None set no condition.
struct Tutorial {
    int id = 0;
    TutorialType type = TutorialType::Meta;
    ScreenType currentScreen = ScreenType::None; // must be open
    int metaLevel = 0;
    int gameLevel = 0;
    int maxGameLevel = 0;
    int minGameLevel = 0;
    int maxMetaLevel = 0;
    BoosterType needsBooster = BoosterType::None; // the player must own one
    int needsCups = 0;                            // with none of the rewards for them taken yet
    bool repeats = false;                         // never counts as complete
    std::vector<TutorialStep> steps;

    template <class V> static void Fields(V& v);
};

template <class V> void TutorialStep::Fields(V& v) {
    using S = TutorialStep;
    v("text", &S::text);
    v("textX", &S::textX);
    v("textY", &S::textY);
    v("pivotOnCenter", &S::pivotOnCenter);
    v("showDelay", &S::showDelay);
    v("followsPrevious", &S::followsPrevious);
    v("highlightedObjects", &S::highlightedObjects);
    v("uiContinue", &S::uiContinue);
    v("uiContinueInteractableDelay", &S::uiContinueInteractableDelay);
    v("additional", &S::additional);
    v("showOverlay", &S::showOverlay);
    v("showTapToContinue", &S::showTapToContinue);
    v("pointerMode", &S::pointerMode);
    v("pointerShowDelay", &S::pointerShowDelay);
    v("pointerObject", &S::pointerObject);
    v("pointerAsArrow", &S::pointerAsArrow);
    v("pointerRotation", &S::pointerRotation);
    v("pointerMirror", &S::pointerMirror);
    v("invisibleHand", &S::invisibleHand);
    v("swipeCells", &S::swipeCells);
    v("masks", &S::masks);
    v("usesBonus", &S::usesBonus);
}

template <class V> void Tutorial::Fields(V& v) {
    v("id", &Tutorial::id);
    v("type", &Tutorial::type);
    v("currentScreen", &Tutorial::currentScreen);
    v("metaLevel", &Tutorial::metaLevel);
    v("gameLevel", &Tutorial::gameLevel);
    v("maxGameLevel", &Tutorial::maxGameLevel);
    v("minGameLevel", &Tutorial::minGameLevel);
    v("maxMetaLevel", &Tutorial::maxMetaLevel);
    v("needsBooster", &Tutorial::needsBooster);
    v("needsCups", &Tutorial::needsCups);
    v("repeats", &Tutorial::repeats);
    v("steps", &Tutorial::steps).Xml("Step");
}

} // namespace game
