/*
 * Walks from an element up through its parents to tell whether it may be used or hit: one live
 * group that says no settles it, and without groups the answer is yes.
 */
#include "engine/ui/CanvasGroup.h"

namespace engine {

static const Register<CanvasGroup> known;

static bool AllSay(const Object& element, bool CanvasGroup::*yes) {
    for (const Object* object = &element; object; object = object->Parent()) {
        auto* group = object->Get<CanvasGroup>();
        if (group && group->IsLive() && !(group->*yes)) return false;
    }
    return true;
}

bool CanvasGroup::AllowUse(const Object& element) { return AllSay(element, &CanvasGroup::interactable); }
bool CanvasGroup::AllowHit(const Object& element) { return AllSay(element, &CanvasGroup::blocksRaycasts); }

} // namespace engine
