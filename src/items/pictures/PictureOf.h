#pragma once

#include "board/views/ItemView.h"

namespace game {

// What a template must have on its top object to show a record of the board: an item, a wall or a blanket.
template <class Record> class PictureOf : public virtual ItemView {
public:
    // Right after the template was copied, when nothing in the copy has started yet.
    virtual void Init(Record& record) = 0;
};

} // namespace game
