/*
 * Looks through the world of a running game for faults on the screen and returns each as a
 * sentence, in a set that lists it once. Texts are gathered as rectangles in pixels and compared
 * with the window and with each other; buttons and cells are tested by asking what the pointer
 * would hit there. The check for stale texts does more than look: it sends the game an update and
 * compares what was written before and after.
 */
#include "Glance.h"

#include "../drive/Buttons.h"
#include "../drive/LevelHands.h"
#include "engine/graphics/ClipArea.h"
#include "engine/graphics/Display.h"
#include "engine/text/Text.h"
#include "engine/ui/pointer/PointerEvents.h"
#include "foundation/screens/ScreenBase.h"
#include "playerdata/UserDataManager.h"

namespace life {

using engine::Object;
using engine::Rect;
using engine::Text;

namespace {

struct Label {
    const Text* text;
    const game::ScreenBase* screen;
    Rect letters; // in pixels
};

std::string NameOf(const Object& object) {
    auto* screen = object.GetInParents<game::ScreenBase>();
    std::string place = screen ? std::string(engine::EnumName(screen->Type())) : "";
    std::string parent = object.Parent() ? object.Parent()->name + "/" : "";
    return place + "/" + parent + object.name;
}

// Tints multiply all the way up the parents: a text of alpha 0.5 under two tints of 0.4 comes to
// 0.08, less than Faint, and counts as unseen.
bool IsSeen(const Text& text) {
    constexpr float Faint = 0.1f;
    float alpha = text.color.a;
    for (const Object* object = &text.Owner(); object; object = object->Parent())
        for (const auto& part : object->Components())
            if (auto* enclosure = part->As<engine::Enclosure>()) alpha *= enclosure->Tint().a;
    return text.IsLive() && text.visible && !text.text.empty() && alpha > Faint;
}

float Area(const Rect& rect) { return std::max(rect.Size().x, 0.f) * std::max(rect.Size().y, 0.f); }

// Rectangles that don't meet give a max below the min here; Area turns that into 0.
Rect Common(const Rect& a, const Rect& b) {
    return {{std::max(a.min.x, b.min.x), std::max(a.min.y, b.min.y)},
            {std::min(a.max.x, b.max.x), std::min(a.max.y, b.max.y)}};
}

std::vector<Label> Labels(drive::Driver& driver) {
    std::vector<Label> labels;
    for (const Text* text : driver.GetWorld().FindAll<Text>()) {
        auto* screen = text->Owner().GetInParents<game::ScreenBase>();
        if (!screen || !screen->IsShow() || !IsSeen(*text)) continue;
        Rect letters = text->WorldBounds();
        // Only the part inside the list counts, so what is scrolled away can't lie on anything.
        if (auto* list = text->Owner().GetInParents<engine::ClipArea>()) letters = Common(letters, list->WorldArea());
        Rect pixels{driver.OnScreen(letters.min, text->Owner()), driver.OnScreen(letters.max, text->Owner())};
        if (Area(pixels) > 0) labels.push_back({text, screen, pixels});
    }
    return labels;
}

// Null where the button answers in the middle or at its foot: a chest on it may have an answer of its own.
const Object* TouchedInsteadOf(drive::Driver& driver, const engine::Button& button) {
    const Object& object = button.Owner();
    const Rect area = object.LocalRect();
    const Object* touched = nullptr;
    // Both heights have to hit something that isn't the button's own; what is returned is what lay
    // at the middle, tried last.
    for (float height : {0.1f, 0.5f}) {
        engine::Vec2 place =
            object.ToWorld() * engine::Vec2{area.Center().x, engine::Lerp(area.min.y, area.max.y, height)};
        touched = driver.GetWorld().Get<engine::PointerEvents>().ElementAt(driver.OnScreen(place, object));
        if (!touched || touched->GetInParents<engine::Button>() == &button) return nullptr;
    }
    return touched;
}

} // namespace

std::set<std::string> FindMisplaced(drive::Driver& driver) {
    constexpr float Slip = 3, Much = 0.3f;
    std::set<std::string> found;
    const engine::Vec2 window = driver.GetWorld().Get<engine::Display>().Size();
    const std::vector<Label> labels = Labels(driver);
    for (const Label& label : labels) {
        const auto& [min, max] = label.letters;
        if (min.x < -Slip || min.y < -Slip || max.x > window.x + Slip || max.y > window.y + Slip)
            found.insert(NameOf(label.text->Owner()) + " runs out of the window");
        // Only the labels before this one are compared, so each pair is judged once.
        for (const Label& other : labels) {
            if (&other == &label) break;
            float common = Area(Common(label.letters, other.letters));
            // The smaller label sets the measure: with areas of 100 and 2000, more than 30 in
            // common is too much.
            if (other.screen == label.screen && common > Much * std::min(Area(label.letters), Area(other.letters)))
                found.insert(NameOf(label.text->Owner()) + " lies on " + NameOf(other.text->Owner()));
        }
    }
    for (engine::Button* button : drive::ButtonsInSight(driver)) {
        auto* screen = button->Owner().GetInParents<game::ScreenBase>();
        auto* list = button->Owner().GetInParents<engine::ClipArea>();
        // A button whose middle is scrolled out of its list may well be covered, so it is passed
        // over.
        if (!screen || !button->IsUsable() || (list && !list->WorldArea().Contains(button->Owner().Center()))) continue;
        const Object* touched = TouchedInsteadOf(driver, *button);
        // Only what belongs to the same screen counts; another screen may lie on top.
        if (touched && touched->GetInParents<game::ScreenBase>() == screen)
            found.insert(NameOf(button->Owner()) + " lies under " + NameOf(*touched));
    }
    return found;
}

std::set<std::string> FindHiddenCells(drive::Driver& driver) {
    const Rect window{{}, driver.GetWorld().Get<engine::Display>().Size()};
    // The first cell that fails ends the search, so a covered board gives one finding and not one
    // for each cell.
    for (const game::CellData& cell : drive::Field().Data().cellsData) {
        if (!cell.exist) continue;
        engine::Vec2 place = drive::PixelOf(driver, cell);
        const Object* above = driver.GetWorld().Get<engine::PointerEvents>().ElementAt(place);
        if (above) return {"Cells lie under " + NameOf(*above)};
        if (!window.Contains(place)) return {"Cells lie outside the window"};
    }
    return {};
}

std::set<std::string> FindStaleTexts(drive::Driver& driver) {
    std::map<Text*, std::string> before;
    for (Text* text : driver.GetWorld().FindAll<Text>())
        if (IsSeen(*text)) before[text] = text->text;
    game::UserDataManager::Instance().SendDataUpdatedEvent();
    std::set<std::string> found;
    // The world is searched again, since the update may have removed texts; the old pointers serve
    // only as keys and are never followed.
    for (Text* text : driver.GetWorld().FindAll<Text>())
        if (before.contains(text) && before[text] != text->text)
            found.insert(NameOf(text->Owner()) + " showed " + before[text] + " instead of " + text->text);
    return found;
}

} // namespace life
