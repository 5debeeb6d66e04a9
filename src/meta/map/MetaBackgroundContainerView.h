#pragma once

#include "meta/map/MetaBackgroundView.h"

namespace game {

// Holds the land behind the tree. Where a new one begins, the curtain closes over the old one and opens on the new.
class MetaBackgroundContainerView : public engine::Component {
public:
    void SetModel(const MetaGameModel& model);
    // From what was seen last to the present.
    void Play();

    // Whether a land is there, or never will be.
    bool IsLoaded() const { return !loading; }
    bool ChangeDone() const { return changeDone; }

    // Looked up in its template, without making one: how the tree looks in that land. Null for one that is missing.
    static const MetaBackgroundView* LookOf(int location);

private:
    // Some lands have to come from far away first.
    engine::Routine LoadLocationBackground(int location);
    engine::Routine ChangeLocation();

    MetaGameModel model;
    engine::Ref<MetaBackgroundView> view;
    bool loading = false;
    bool changeDone = false;
};

} // namespace game
