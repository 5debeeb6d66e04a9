/*
 * Builds a small interface from text, lets the draw list fill a batch for one camera and compares
 * the colours that come out. The batch becomes a list of texts from back to front, so one
 * comparison checks both the colours and the order of drawing. The test then changes the
 * components and draws again.
 */
#include "engine/graphics/DrawList.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Interface.h"
#include "engine/ui/widgets/Button.h"

namespace {

using namespace engine;
using testing::ElementsAre;

struct CanvasDrawingTest : Interface {
    Camera* camera = &world.Create("Camera").Add<Camera>();

    // The colours of what is drawn, from the back to the front.
    std::vector<std::string> Drawn() {
        Batch batch;
        world.Get<DrawList>().Draw(batch, *camera, nullptr, {{0, 0}, {1280, 720}});
        std::vector<std::string> colors;
        for (size_t i = 0; i < batch.VertexCount(); i += 4) {
            uint32_t c = batch.Vertices()[i].color;
            std::string text;
            // The lowest byte comes first, so a text reads red, green, blue, alpha, with 255 shown
            // as 15.
            for (int channel = 0; channel < 4; ++channel) text += std::to_string((c >> 8 * channel & 255) / 16) + " ";
            colors.push_back(text);
        }
        return colors;
    }
};

TEST_F(CanvasDrawingTest, GroupsAndCanvasesActOnEverythingInThem) {
    Read(
        "<Object name='Outer'><CanvasGroup alpha='0.5'/>"
        "  <Object size='9 9'><Image color='#FF0000'/><Object name='Inner'><CanvasGroup alpha='0.5'/>"
        "    <Object size='9 9'><Image color='#FF0000'/></Object></Object></Object></Object>"
        "<Object name='Lifted' size='9 9'><Image color='#00FF00'/><Canvas sorting='UI -1' "
        "overrideSorting='true'/></Object>"
        "<Object name='Locked' size='9 9'><Image color='#0000FF'/><Button interactable='false' "
        "disabledTint='#000080'/></Object>");
    // Alpha scales the colour too: one group gives 7 0 0 7, the nested one halves that to 3 0 0 3.
    // Lifted comes first because of its sorting of -1.
    EXPECT_THAT(Drawn(), ElementsAre("0 15 0 15 ", "7 0 0 7 ", "3 0 0 3 ", "0 0 7 15 "));
    Get<Canvas>("Lifted").SetOverrideSorting(false);
    Get<CanvasGroup>("Outer").alpha = 0;
    Get<Button>("Locked").interactable = true;
    // At alpha 0 both red images are left out of the batch.
    EXPECT_THAT(Drawn(), ElementsAre("0 15 0 15 ", "0 0 15 15 "));
}

} // namespace
