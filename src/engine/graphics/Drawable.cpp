/*
 * Tells the world's draw list to sort again when a sorting is set that differs from the present
 * one.
 */
#include "engine/graphics/Drawable.h"

#include "engine/graphics/DrawList.h"

namespace engine {

void Drawable::SetSorting(Sorting sorting) {
    if (sorting == Sorting{sortingLayer, order}) return;
    sortingLayer = sorting.layer;
    order = sorting.order;
    SortingChanged();
}

void Drawable::SortingChanged() { GetWorld().Get<DrawList>().Resort(); }

} // namespace engine
