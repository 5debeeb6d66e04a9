/*
 * Opens screens and popups directly, sets the language and checks that texts fit. Names of screens
 * come from the script as words and are turned into enum values by one helper, which fails on an
 * unknown name. Some screens need more than a type, so their steps fill in a data object and pass
 * that to the same Screens service.
 */
#include "Driver.h"
#include "engine/graphics/SpriteCatalogue.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/screens/Screens.h"
#include "meta/hud/InstructionScreen.h"
#include "meta/hud/OtherPlayerScreen.h"
#include "tools/TightTexts.h"

// Screens that can't be reached by a press on what there is.
namespace drive {

using namespace game;
using Words = Driver::Words;

// Callers must name T, as it can't be deduced from the word. The value has no content until
// FromText succeeds, so it is returned only after that check, and a misspelt name fails before a
// screen is asked for.
template <class T> static T Known(const std::string& word) {
    T value;
    if (!engine::TextTypeOf<T>().FromText(&value, word)) throw Failure("there is no " + word);
    return value;
}

static const Command popup("popup", "TYPE: opens it, after those that are open; `screen MainMeta` closes them", 1,
                           [](Driver&, const Words& words) {
                               Screens::Instance().ShowPopup(Known<ScreenType>(words[0]));
                           });

static const Command screen("screen", "TYPE: goes there", 1, [](Driver&, const Words& words) {
    Screens::Instance().ShowScreen(Known<ScreenType>(words[0]), true);
});

// A language is passed on as the plain word from the script, not as an enum value, so Known has no
// part here.
static const Command language("language", "RU: of the game", 1, [](Driver&, const Words& words) {
    LocalizationService::Instance().SetCurrentLanguage(words[0]);
});

static const Command texts("texts", "that are seen must fit their places in every language", 0,
                           [](Driver& driver, const Words&) {
                               std::string all;
                               // Gathers all texts before failing, each on a line of its own, so
                               // that one run shows the whole list.
                               for (const std::string& text : FindTightTexts(driver.GetWorld())) all += "\n" + text;
                               if (!all.empty()) throw Failure("too long for their places:" + all);
                           });

static const Command explain("explain", "PAGE: of the screen that explains how things work", 1,
                             [](Driver&, const Words& words) {
                                 InstructionScreenData page{Known<InstructionScreenType>(words[0])};
                                 Screens::Instance().ShowScreen(page, true);
                             });

static const Command garden("garden", "NAME COINS... [attack]: visits another player, who hides these coins", 2,
                            [](Driver& driver, const Words& words) {
                                OtherPlayerData visit{words[0], engine::Sprites().Find("avatars/2")};
                                // The first word is the name, so the loop starts at the second.
                                // `garden Ann 3 7 attack` hides 3 and 7 and sets the attack flag;
                                // the flag may stand anywhere among the coins.
                                for (const std::string& word : std::vector(words.begin() + 1, words.end()))
                                    if (word == "attack")
                                        visit.attack = true;
                                    else
                                        visit.finds.push_back(static_cast<int>(Number(word)));
                                Screens::Instance().ShowScreen(visit, true);
                                driver.Wait(0.05f);
                            });

} // namespace drive
