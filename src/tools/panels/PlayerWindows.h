#pragma once

#include "engine/scenes/Templates.h"
#include "engine/ui/widgets/TextField.h"
#include "playerdata/apicore/files/OffersData.h"
#include "tools/panels/DeveloperTools.h"

// The windows for what the player has, for the level, the clock, the offers, and for a fresh start.
namespace game {

// clang-format off
ENUM(EntitiesType, Gold50, Cups5, ResetGold, ResetStars, StartBooster1, StartBooster2, StartBooster3, Hammer, Hand, Rake,
     Chainsaw, ResetBoosters, UnlockBoosters, UnlimitedLiveDisable, UnlimitedLive1, UnlimitedLive30, LiveAdd1,
     LiveRemove1)
// clang-format on

// Gives something with one press, or takes it all away.
class AddEntitiesCheatButton : public ButtonComponent {
public:
    void OnClick() override;

    template <class V> static void Fields(V& v) { v("entity", &AddEntitiesCheatButton::entity); }

private:
    EntitiesType entity = EntitiesType::Gold50;
};

// What the player has paid, and every offer there is.
class OffersDataWindow : public CheatWindow {
public:
    void Awake();
    void OnEnable();

    template <class V> static void Fields(V& v) {
        CheatWindow::Fields(v);
        v("paymentAmountTf", &OffersDataWindow::paymentAmountTf);
        v("paymentCountTf", &OffersDataWindow::paymentCountTf);
        v("lastPaymentDateTf", &OffersDataWindow::lastPaymentDateTf);
        v("pendingOffersTf", &OffersDataWindow::pendingOffersTf);
        v("button", &OffersDataWindow::button);
        v("buttonsContainer", &OffersDataWindow::buttonsContainer);
    }

private:
    engine::Ref<engine::Text> paymentAmountTf;
    engine::Ref<engine::Text> paymentCountTf;
    engine::Ref<engine::Text> lastPaymentDateTf;
    engine::Ref<engine::Text> pendingOffersTf;
    engine::Template button;
    engine::Ref<engine::Object> buttonsContainer;
};

// Starts its offer, due or not.
class CheatStartOfferButton : public ButtonComponent {
public:
    void Init(const Offer& from);
    void OnClick() override;

    template <class V> static void Fields(V& v) { v("buttonText", &CheatStartOfferButton::buttonText); }

private:
    engine::Ref<engine::Text> buttonText;
    Offer offer;
};

// Deletes the account on the server, then everything that this device remembers.
class ResetDataWindow : public CheatWindow {
public:
    void DeletePlayerAccount();
    void Close();

    template <class V> static void Operations(V& v) {
        v("DeletePlayerAccount", &ResetDataWindow::DeletePlayerAccount);
        v("Close", &ResetDataWindow::Close);
    }
};

class SelectLevelWindow : public CheatWindow {
public:
    void Select();

    template <class V> static void Fields(V& v) {
        CheatWindow::Fields(v);
        v("textField", &SelectLevelWindow::textField);
    }
    template <class V> static void Operations(V& v) { v("Select", &SelectLevelWindow::Select); }

private:
    engine::Ref<engine::TextField> textField;
};

// Moves the game's clock. A field that is left empty stays at what its placeholder says.
class TimeCorrectionWindow : public CheatWindow {
public:
    void SetDate();
    void Reset() { Correct(0); }
    void Add(int seconds);

    void OnEnable();
    void Update();

    template <class V> static void Fields(V& v) {
        CheatWindow::Fields(v);
        v("timeWithoutLapse", &TimeCorrectionWindow::timeWithoutLapse);
        v("timeWithLapse", &TimeCorrectionWindow::timeWithLapse);
        v("timeInformation", &TimeCorrectionWindow::timeInformation);
        v("date", &TimeCorrectionWindow::date);
    }
    template <class V> static void Operations(V& v) {
        v("SetDate", &TimeCorrectionWindow::SetDate);
        v("Reset", &TimeCorrectionWindow::Reset);
        v("Add", &TimeCorrectionWindow::Add);
    }

private:
    void Correct(int64_t timeLapse);

    engine::Ref<engine::Text> timeWithoutLapse;
    engine::Ref<engine::Text> timeWithLapse;
    engine::Ref<engine::Text> timeInformation;
    std::vector<engine::Ref<engine::TextField>> date; // year, month, day, hour, minute
};

// Shows the game's clock beside the server's.
class CompareServerTimeButton : public ButtonComponent {
public:
    void OnClick() override;
    void OnEnable() { text->Owner().SetActive(false); }

    template <class V> static void Fields(V& v) { v("text", &CompareServerTimeButton::text); }

private:
    engine::Ref<engine::Text> text;
};

// A place on the map and the levels of its five buildings: the fields below it, each kept within its range.
class MetaEditWindow : public CheatWindow {
public:
    static constexpr int HighestBuildingLevel = 3;

    void Start();
};

// Steps the number in a field of the window up or down.
class NumberStepButton : public ButtonComponent {
public:
    void OnClick() override;

    template <class V> static void Fields(V& v) {
        v("input", &NumberStepButton::input);
        v("step", &NumberStepButton::step);
    }

private:
    engine::Ref<engine::TextField> input;
    int step = 1;
};

} // namespace game
