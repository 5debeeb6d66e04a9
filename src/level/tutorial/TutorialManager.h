#pragma once

#include "foundation/base/Singleton.h"
#include "level/tutorial/TutorialCanvas.h"
#include "level/tutorial/TutorialMachine.h"
#include "level/tutorial/TutorialMarkers.h"

namespace game {

struct CellData;

// Plays the tutorials, which stand beside it in its template. When what comes next is up to its `TutorialMachine`; here
// each step finds its things on the screen, lights them and points at them.
//
// While another screen or a popup lies over the place of a tutorial, it steps aside and lets the player deal with that.
class TutorialManager : public Singleton<TutorialManager>, private TutorialStage {
public:
    static constexpr const char* TutorialIsOffKey = "TutorialIsOff";
    static constexpr int seasonPassid = 12;
    static constexpr int seasonPass2id = 13;

    bool TutorsIsOff() const override;
    // This is what everybody asks before doing anything.
    bool TutorialIsActive() const { return machine.ActiveTutorial() && !aside; }
    const TutorialMachine& Machine() const { return machine; }

    void ShowTutorial(TutorialType type) { machine.ShowTutorial(type); }
    void ShowTutorial(int tutorialId, bool checkTutorOff) { machine.ShowTutorial(tutorialId, checkTutorOff); }
    void NextTutorialStep() { machine.NextTutorialStep(); }
    void CancelTutorial() { machine.CancelTutorial(); }
    void ResetTutorialData() { machine.ResetTutorialData(); }

    // A cell of the running step, where it is now: a cascade may have taken a bonus down with it, and the step follows.
    CellData* FindCell(BoardCell cell) const;
    BoardCell NamedAs(const CellData& cell) const;

    void Awake();
    void Update();

    template <class V> static void Fields(V& v) {
        v("canvas", &TutorialManager::canvas);
        v("tutorials", &TutorialManager::tutorials).Xml("Tutorial");
    }

private:
    void FillPort();
    bool IsCovered() const;
    void StepAside(bool on);
    bool IsOver() const;

    // --- what the machine wants
    bool TutorialComplete(const Tutorial& tutorial) const override;
    void SetComplete(const Tutorial& tutorial) override;
    bool IsValid(const Tutorial& tutorial) const override;
    bool CanPlay(const TutorialStep& step) const override;
    bool MakesSense(const TutorialStep& step) override;
    bool ShowStep(const TutorialStep& step) override;
    void EndStep() override;
    void HideAll() override;
    void ShowTapToContinue(bool on) override;
    void Report(std::string_view event, const Tutorial& tutorial, int step) override;

    void Highlight(const TutorialStep& step);
    bool MarkContinue(const TutorialStep& step);
    void ShowAdditional(const std::string& name);
    void ShowPointer(const TutorialStep& step);
    std::optional<engine::Vec2> PlaceOf(BoardCell named) const; // in the world
    void PointAtMove(const TutorialStep& step);
    void CutWindows(const TutorialStep& step);

    engine::Ref<TutorialCanvas> canvas;
    std::vector<Tutorial> tutorials;
    TutorialMachine machine{tutorials, *this};
    bool aside = false;
    int fallen = 0;                                          // cells
    std::vector<engine::Ref<TutorialHighlightedUI>> markers; // of the step that is shown
    engine::Ref<AnimatedUI> additional;
};

} // namespace game
