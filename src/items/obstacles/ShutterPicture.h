#pragma once

#include "items/pictures/ItemPicture.h"

namespace game {

// A wooden blind over a column of cells, one slat long for each life. A hit pulls its cord and it rolls up by a slat;
// the empty box falls off.
class ShutterPicture : public ItemPicture {
public:
    void Init(ItemData& item) override;
    void Select() override;
    void Hit() override;

    void Update();

    template <class V> static void Fields(V& v) {
        ItemPicture::Fields(v);
        v("slat", &ShutterPicture::slat);
        v("box", &ShutterPicture::box);
        v("bar", &ShutterPicture::bar);
        v("cord", &ShutterPicture::cord);
    }

protected:
    float PlayDeath() override;

private:
    void RollTo(float length);
    void PullCord();
    void Hang();

    engine::Ref<engine::Object> slat; // what all slats are copied from
    engine::Ref<engine::Object> box;
    engine::Ref<engine::Object> bar; // at the lower edge
    engine::Ref<engine::Object> cord;

    std::vector<engine::Ref<engine::Object>> slats; // from the top
    float length = 0;                               // in cells, as far as it hangs now
    engine::Ref<engine::Tween> roll;
    engine::Ref<engine::Tween> pull;
    engine::Vec2 cordPlace;
};

} // namespace game
