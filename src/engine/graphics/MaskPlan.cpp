#include "engine/graphics/MaskPlan.h"

#include <algorithm>

namespace engine {

// Works out which masks touch each masked drawable, gives the drawable a stencil bit it can share
// with others, and later plays the resulting steps back. `Add` fills rounds of eight bits, and
// `Next` marks the shapes of a round when its first step comes up. The calls to `Next` must match
// those to `Add` in number and order.
static bool Has(const std::vector<int>& ids, int id) { return std::ranges::find(ids, id) != ids.end(); }

MaskPlan::MaskPlan(const std::vector<const SpriteMask*>& all) {
    masks.reserve(all.size());
    for (const SpriteMask* mask : all) masks.push_back({mask, mask->WorldBounds()});
}

void MaskPlan::Add(const Drawable& drawable, Sorting sorting) {
    User user{drawable.WorldBounds(), {}};
    for (size_t i = 0; i < masks.size(); ++i) {
        if (masks[i].mask->ActsOn(sorting) && masks[i].bounds.Overlaps(user.bounds))
            user.masks.push_back(static_cast<int>(i));
    }
    bool inside = drawable.mask == MaskMode::Inside;
    Step& step = steps.emplace_back();
    // Without a mask that reaches it, an inside drawable has nothing to show through, and an
    // outside one is drawn with the plain state.
    if (user.masks.empty()) {
        step.hidden = inside;
        return;
    }
    step.state.kind = inside ? DrawState::Kind::InsideMask : DrawState::Kind::OutsideMask;
    step.state.maskBits = static_cast<uint8_t>(1 << TakeBit(user));
    // Read after `TakeBit`, which may have opened the round.
    step.round = static_cast<int>(rounds.size()) - 1;
}

bool MaskPlan::Fits(const Bit& bit, const User& user) const {
    // No shape already in the bit may touch the newcomer unless it acts on him; then the same is
    // asked of his shapes and the earlier users. An empty bit passes both.
    for (int mask : bit.masks)
        if (!Has(user.masks, mask) && masks[mask].bounds.Overlaps(user.bounds)) return false;
    for (int mask : user.masks) {
        if (Has(bit.masks, mask)) continue;
        for (const User& other : bit.users)
            if (!Has(other.masks, mask) && masks[mask].bounds.Overlaps(other.bounds)) return false;
    }
    return true;
}

int MaskPlan::TakeBit(const User& user) {
    if (rounds.empty()) rounds.emplace_back();
    auto found = std::ranges::find_if(rounds.back(), [&](const Bit& bit) { return Fits(bit, user); });
    // A new round starts at its first bit. Earlier rounds aren't searched again, because their
    // shapes are gone once a later one is drawn.
    if (found == rounds.back().end()) found = rounds.emplace_back().begin();
    for (int mask : user.masks)
        if (!Has(found->masks, mask)) found->masks.push_back(mask);
    found->users.push_back(user);
    return static_cast<int>(found - rounds.back().begin());
}

const MaskPlan::Step& MaskPlan::Next(Batch& batch) {
    const Step& step = steps[next++];
    // Steps without a bit have round -1 and never cause drawing: rounds -1, 0, 0, 1 mark shapes
    // before the second and the fourth step.
    if (step.round > drawnRound) {
        drawnRound = step.round;
        DrawShapes(batch, rounds[drawnRound]);
    }
    return step;
}

void MaskPlan::DrawShapes(Batch& batch, const Round& round) const {
    batch.SetState({DrawState::Kind::ClearMasks});
    for (size_t i = 0; i < round.size(); ++i) {
        if (round[i].masks.empty()) continue;
        batch.SetState({DrawState::Kind::MaskShape, static_cast<uint8_t>(1 << i)});
        for (int mask : round[i].masks) masks[mask].mask->DrawShape(batch);
    }
}

} // namespace engine
