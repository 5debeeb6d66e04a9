/*
 * Builds the quads of a sprite and cuts them down to its filled part. AddSprite remembers a mark
 * in the batch, adds quads for the chosen mode, and has CutToFill clip or drop whatever came after
 * the mark. Places have y running up while the texture runs down, so the lower edge of an area
 * goes with `uv.max.y`.
 */
#include "engine/graphics/Shapes.h"

namespace engine {

namespace {

// One direction of a sprite: where its cuts lie in the area and in the texture.
struct Cuts {
    float place[4];
    float uv[4];
};

// `first` and `last` are the widths of the two edges, in units and as parts of the texture.
Cuts CutSide(float from, float to, float uvFrom, float uvTo, Vec2 edges, Vec2 uvEdges) {
    float total = edges.x + edges.y;
    // Edges too wide for the area shrink by one factor until they meet: 30 and 10 in a width of 20
    // become 15 and 5. Their parts of the texture stay whole, so they are squeezed, not cropped.
    if (total > to - from && total > 0) edges *= (to - from) / total;
    return {{from, from + edges.x, to - edges.y, to}, {uvFrom, uvFrom + uvEdges.x, uvTo - uvEdges.y, uvTo}};
}

void AddArea(Batch& batch, float layer, uint32_t color, const Rect& area, Vec2 uvFrom, Vec2 uvTo) {
    // Strips without width or height, such as those of a missing border, add no quad.
    if (area.max.x <= area.min.x || area.max.y <= area.min.y) return;
    Vertex* v = batch.Add(1);
    // The corners go around from `area.min`, which gets `uvFrom`; AddSpriteAt keeps the same
    // order.
    v[0] = {area.min, uvFrom, layer, color};
    v[1] = {{area.max.x, area.min.y}, {uvTo.x, uvFrom.y}, layer, color};
    v[2] = {area.max, uvTo, layer, color};
    v[3] = {{area.min.x, area.max.y}, {uvFrom.x, uvTo.y}, layer, color};
}

void AddSliced(Batch& batch, const SpriteData& sprite, const Rect& area, uint32_t color, float edgeScale) {
    const Rect& uv = sprite.region.uv;
    const SpriteBorder& border = sprite.border;
    float units = edgeScale / sprite.pixelsPerUnit;
    // Texture per pixel of the picture. It is negated for the vertical cuts, since CutSide adds
    // the first edge and subtracts the second: from 0.5 down to 0.25, edges of 0.01 give cuts at
    // 0.49 and 0.26.
    Vec2 texture = uv.Size() / sprite.pixels;
    Cuts x = CutSide(area.min.x, area.max.x, uv.min.x, uv.max.x, Vec2{border.left, border.right} * units,
                     Vec2{border.left, border.right} * texture.x);
    // The texture runs from the top down.
    Cuts y = CutSide(area.min.y, area.max.y, uv.max.y, uv.min.y, Vec2{border.bottom, border.top} * units,
                     Vec2{border.bottom, border.top} * -texture.y);
    for (int row = 0; row < 3; ++row) {
        for (int column = 0; column < 3; ++column) {
            AddArea(batch, static_cast<float>(sprite.region.layer), color,
                    {{x.place[column], y.place[row]}, {x.place[column + 1], y.place[row + 1]}},
                    {x.uv[column], y.uv[row]}, {x.uv[column + 1], y.uv[row + 1]});
        }
    }
}

void AddTiled(Batch& batch, const SpriteData& sprite, const Rect& area, uint32_t color, float scale) {
    Vec2 tile = sprite.Size() * scale;
    // A tile without size would never move the loops below forward.
    if (tile.x <= 0 || tile.y <= 0) return;
    const Rect& uv = sprite.region.uv;
    Vec2 perUnit = uv.Size() / tile;
    for (float y = area.min.y; y < area.max.y; y += tile.y) {
        for (float x = area.min.x; x < area.max.x; x += tile.x) {
            // The last column and row end with the area and show only that part of the texture:
            // tiles 1 wide in an area of 2.5 give two whole columns and a half one.
            Vec2 end{std::min(x + tile.x, area.max.x), std::min(y + tile.y, area.max.y)};
            Vec2 uvEnd{uv.min.x + (end.x - x) * perUnit.x, uv.max.y - (end.y - y) * perUnit.y};
            AddArea(batch, static_cast<float>(sprite.region.layer), color, {{x, y}, end}, {uv.min.x, uv.max.y}, uvEnd);
        }
    }
}

// Keeps a slice of at most half a turn, from one angle to the next, clockwise from the top.
void CutToSlice(Batch& batch, size_t mark, Vec2 center, float from, float to) {
    // Each line keeps one side, and what both keep is the slice: 0 to 90 leaves the top right
    // quarter. Beyond half a turn the two sides would overlap in too little, which is why
    // CutToTurn splits larger fills.
    const Line lines[] = {Line::Through(center, Vec2{1, 0}.Rotated(-from)),
                          Line::Through(center, Vec2{-1, 0}.Rotated(-to))};
    batch.Clip(mark, lines);
}

void CutToTurn(Batch& batch, size_t mark, Vec2 center, const Fill& fill) {
    float turn = fill.amount * 360;
    // A reversed fill ends at `start` instead: a quarter from 0 covers -90 to 0, the top left.
    float from = fill.reverse ? fill.start - turn : fill.start;
    if (turn <= 180) return CutToSlice(batch, mark, center, from, from + turn);
    auto since = batch.Since(mark);
    // The first cut changes the quads in the batch, so the second half needs its own copy of them.
    std::vector<Vertex> whole(since.begin(), since.end());
    CutToSlice(batch, mark, center, from, from + 180);
    // A new mark keeps the second cut away from the first half. For an amount of 0.75 the halves
    // are 0 to 180 and 180 to 270.
    size_t rest = batch.Mark();
    std::ranges::copy(whole, batch.Add(whole.size() / 4));
    CutToSlice(batch, rest, center, from + 180, from + turn);
}

} // namespace

void CutToFill(Batch& batch, size_t mark, const Rect& area, const Fill& fill) {
    if (fill.method == FillMethod::None || fill.amount >= 1) return;
    if (fill.amount <= 0) return batch.Drop(mark);
    if (fill.method == FillMethod::Radial) return CutToTurn(batch, mark, area.Center(), fill);

    Vec2 along = fill.method == FillMethod::Horizontal ? Vec2{1, 0} : Vec2{0, 1};
    float amount = fill.reverse ? 1 - fill.amount : fill.amount;
    // Only the point's position in the fill direction matters, as the line runs across it. In a
    // width of 10, an amount of 0.3 keeps the left 3; reversed, it cuts at 7 and keeps the right
    // 3.
    Line end = Line::Through(area.min + area.Size() * amount, fill.reverse ? along : -along);
    batch.Clip(mark, {&end, 1});
}

void AddSprite(Batch& batch, const SpriteData& sprite, const Rect& area, uint32_t color, const SpriteLook& look) {
    size_t mark = batch.Mark();
    // A sliced sprite without borders takes the last branch, since slicing would leave just the
    // middle quad.
    if (look.mode == SpriteDrawMode::Tiled)
        AddTiled(batch, sprite, area, color, look.edgeScale);
    else if (look.mode == SpriteDrawMode::Sliced && sprite.border.Any())
        AddSliced(batch, sprite, area, color, look.edgeScale);
    else
        AddSpriteAt(batch, sprite, area, {}, color);
    CutToFill(batch, mark, area, look.fill);
}

Rect BoundsIn(const Matrix& world, const Rect& area) {
    Vec2 size = area.Size();
    // Absolute values add up how far both sides reach, whichever way they turn: a unit square
    // turned by 45 degrees gets a half width of about 0.71.
    Vec2 half{(std::abs(world.a) * size.x + std::abs(world.c) * size.y) / 2,
              (std::abs(world.b) * size.x + std::abs(world.d) * size.y) / 2};
    Vec2 center = world * area.Center();
    return {center - half, center + half};
}

} // namespace engine
