#pragma once

#include "board/views/SpecialViews.h"
#include "engine/animation/SkeletonAnimation.h"
#include "items/pictures/ItemPicture.h"

namespace game {

// A vase on a stack of pots. Each hit lets it crush the pot below it; hits that come while it drops wait for their
// turn. With the last pot it breaks, and is collected.
class ColumnPicture : public ItemPicture, public ColumnView {
public:
    void Init(ItemData& item) override;
    using ItemPicture::Select;
    void Select(int part) override;
    void UpdateView() override;

    void Update();

    template <class V> static void Fields(V& v) {
        ItemPicture::Fields(v);
        v("stack", &ColumnPicture::stack);
        v("head", &ColumnPicture::head);
        v("pot", &ColumnPicture::pot);
        v("goalPrefab", &ColumnPicture::goalPrefab);
        v("touchEffect", &ColumnPicture::touchEffect);
        v("breakEffect", &ColumnPicture::breakEffect);
    }

private:
    engine::Routine Drop();
    void End();

    engine::Ref<engine::Object> stack;
    engine::Ref<engine::SkeletonAnimation> head;
    engine::Ref<engine::Object> pot; // what all pots are copied from
    engine::Template goalPrefab;
    engine::Template touchEffect;
    engine::Template breakEffect;

    engine::Vec2 top;                                         // where the column stood at first
    std::vector<engine::Ref<engine::SkeletonAnimation>> pots; // from the top
    int waitingHits = 0;
    bool drops = false;
};

} // namespace game
