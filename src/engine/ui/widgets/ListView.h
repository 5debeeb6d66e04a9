#pragma once

#include "engine/scenes/Templates.h"
#include "engine/ui/layout/LayoutElement.h"
#include "engine/ui/layout/LayoutGroup.h"
#include "engine/ui/widgets/ScrollView.h"

namespace engine {

class ListView;

// One entry of a list that is in sight. When it scrolls out, the same object is filled again for another entry.
class ListCell : public Component {
public:
    int Index() const { return index; }

    // The list gives the cell an element that holds its length; a cell may change it, and the list follows.
    virtual void OnLayoutElementComponentAdd(LayoutElement&) {}
    // Asked for by `ListView::Refresh`: the data has changed, but not the number of entries or their lengths.
    virtual void Refresh() {}

private:
    friend class ListView;
    int index = -1;
    const Object* original = nullptr; // what it was copied from
};

// What a list shows.
class ListSource {
public:
    virtual int CellCount(ListView& list) = 0;
    // Along the list, in reference pixels.
    virtual float CellSize(ListView& list, int index) = 0;
    // Takes a cell from `list.TakeCell` and fills it.
    virtual ListCell& MakeCell(ListView& list, int index) = 0;

protected:
    ~ListSource() = default;
};

// A long list in a scroll view on the same object. Only the entries in sight exist as objects, so a thousand of them
// cost no more than ten:
//
//     ListCell& Ranking::MakeCell(ListView& list, int index) {
//         auto& row = list.TakeCell<RankingRow>(rowTemplate);
//         row.Show(players[index]);
//         return row;
//     }
class ListView : public Component {
public:
    float spacing = 0;
    Edges padding;
    bool vertical = false;

    void SetSource(ListSource& to) { source = &to; }
    // Makes everything anew and shows the given part of the way, 0 the start. The content has its full length at once.
    void Reload(float position = 0);
    // Lets the cells in sight show what has changed.
    void Refresh();

    // A cell that is free, or a new copy. The original may be an object of the scene, which is best switched off.
    ListCell& TakeCell(const Object& original);
    template <class T> T& TakeCell(const Object& original) { return static_cast<T&>(TakeCell(original)); }
    template <class T> T& TakeCell(const Template& original) {
        return TakeCell<T>(GetWorld().Get<Templates>().Get(original.Address()));
    }

    // Null for what is out of sight.
    ListCell* CellAt(int index) const;
    int Count() const { return static_cast<int>(sizes.size()); }
    // From the start of the content to the start of the entry.
    float PlaceOf(int index) const { return places[index]; }
    float Length() const { return places.empty() ? 0 : places.back() - spacing + EndPadding(); }

    void Awake() { Prepare(); }
    void Update();

    template <class V> static void Fields(V& v) {
        v("spacing", &ListView::spacing);
        v("padding", &ListView::padding);
        v("vertical", &ListView::vertical);
    }

private:
    Axis Line() const { return vertical ? Axis::Y : Axis::X; }
    float EndPadding() const { return vertical ? padding.bottom : padding.right; }
    void Prepare();
    void Measure();
    void FollowCells();
    void ShowRange();
    void AddCell(int index);
    void Free(ListCell& cell);
    void PlaceCell(ListCell& cell);

    Ref<ScrollView> scroll;
    Ref<ListSource> source;
    std::vector<float> sizes;
    std::vector<float> places; // one more than entries: the last is the end
    std::vector<Ref<ListCell>> shown;
    std::vector<Ref<ListCell>> spare;
};

} // namespace engine
