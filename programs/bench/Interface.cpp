#include "Bench.h"
#include "engine/text/Text.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/layout/LineLayout.h"
#include "engine/ui/widgets/Button.h"

using namespace engine;

// A frame of an interface of 500 elements under a resting mouse: layouts, pointer and buttons, without the drawing.
// Nothing changes in it, or an object elsewhere comes and goes, as on a board at play.

namespace {

void Fill(World& world) {
    Object& screen = world.Create("Canvas");
    screen.Add<Canvas>();
    screen.Add<PointerRaycaster>();
    for (int i = 0; i < 20; ++i) {
        Object& panel = screen.AddChild("Panel");
        panel.Add<CanvasGroup>();
        panel.Add<Image>();
        panel.Add<ColumnLayout>().giveHeight = true;
        panel.SetSize({300, 600});
        for (int j = 0; j < 12; ++j) {
            Object& row = panel.AddChild("Row");
            row.Add<Image>();
            row.Add<Button>();
            row.SetSize({300, 40});
            row.AddChild("Label").Add<Text>().text = "Row " + std::to_string(j);
        }
    }
}

bench::Result Measure(bool playing) {
    World world(Headless, 1);
    Fill(world);
    Ref<Object> guest;
    return bench::Time(
        [&] {
            if (playing) {
                if (guest) guest->DestroyNow();
                guest = world.Create("Guest");
            }
            world.Step(1 / 60.f);
        },
        playing ? 0.1 : 0.05);
}

const bench::Line idle("interface-idle", [] { return Measure(false); });
const bench::Line playing("interface-playing", [] { return Measure(true); });

} // namespace
