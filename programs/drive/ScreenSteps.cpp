#include "Driver.h"
#include "foundation/screens/Screens.h"
#include "meta/hud/InstructionScreen.h"

// Screens that can't be reached by a press on what there is.
namespace drive {

using namespace game;
using Words = Driver::Words;

template <class T> static T Known(const std::string& word) {
    T value;
    if (!engine::TextTypeOf<T>().FromText(&value, word)) throw Failure("there is no " + word);
    return value;
}

static const Command popup("popup", "TYPE: opens it", 1, [](Driver&, const Words& words) {
    Screens::Instance().ShowPopup(Known<ScreenType>(words[0]));
});

static const Command screen("screen", "TYPE: goes there", 1, [](Driver&, const Words& words) {
    Screens::Instance().ShowScreen(Known<ScreenType>(words[0]), true);
});

static const Command explain("explain", "PAGE: of the screen that explains how things work", 1,
                             [](Driver&, const Words& words) {
                                 InstructionScreenData page{Known<InstructionScreenType>(words[0])};
                                 Screens::Instance().ShowScreen(page, true);
                             });

} // namespace drive
