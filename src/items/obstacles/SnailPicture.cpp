/*
 * Moves a snail along a path of cells and draws the trail under it. Init copies one trail piece
 * for each cell, and the pointer in the snail's data tells on which cell the body belongs. Update
 * carries the cells' appearance over to the pictures and fades chips near the body. Crawl goes one
 * cell further or, next to the last cell, drinks instead. DestroySnail starts TakeDown, which
 * shortens parts from the back, so parts can be shorter than the path.
 */
#include "items/obstacles/SnailPicture.h"

#include "engine/scenes/Cloner.h"
#include "foundation/sound/SoundSheduler.h"
#include "items/flights/GoalFlights.h"
#include "items/surface/SurfaceCodes.h"
#include "items/surface/TileRenderer.h"

namespace game {

using engine::Vec2;

static const engine::Register<SnailPicture> known;

void SnailPicture::Init(ItemData& item) {
    auto& path = static_cast<SnailData&>(item).cells;
    for (size_t i = 0; i < path.size(); ++i) {
        engine::Object& made = engine::Cloner::Copy(*part, part->Parent());
        made.SetActive(true);
        parts.push_back(made.Get<TileRenderer>());
    }
    ItemPicture::Init(item);
    LayTrail();
    heading = HeadingAt(Snail().pointer);
    RotateSnail(heading, 0);
    SetIdleAnimation();
}

// Relative to the item's own cell, because the trail, body and droplet are all placed by local
// position.
Vec2 SnailPicture::PlaceOf(int pathIndex) const { return Snail().cells[pathIndex]->position - Data().position; }

void SnailPicture::LayTrail() {
    for (size_t i = 0; i < parts.size(); ++i) parts[i]->Owner().SetLocalPosition(PlaceOf(static_cast<int>(i)));
    UpdateTileViews();
    body->SetLocalPosition(PlaceOf(Snail().pointer));
    droplet->Owner().SetLocalPosition(PlaceOf(static_cast<int>(parts.size()) - 1));
}

void SnailPicture::UpdateTileViews() {
    // Only cells that still have a piece count. As TakeDown removes pieces, the codes are worked
    // out anew for the shorter path.
    std::vector path(Snail().cells.begin(), Snail().cells.begin() + static_cast<long>(parts.size()));
    for (size_t i = 0; i < parts.size(); ++i) parts[i]->SetCode(TrailCode(path, static_cast<int>(i)));
}

// Its parts come with their own cells when the level appears.
void SnailPicture::Update() {
    ItemPicture::Update();
    if (!HasData()) return;
    const SnailData& data = Snail();
    for (size_t i = 0; i < parts.size(); ++i)
        if (parts[i]) parts[i]->color.a = Views().Appearance(*data.cells[i]);
    snail->color.a = Views().Appearance(*data.cells[data.pointer]);
    droplet->color.a = Views().Appearance(*data.cells.back());
    CoverChips();
}

// --- chips that it sits on

void SnailPicture::CoverChips() {
    const SnailData& data = Snail();
    // Both the pointer's cell and the one after it are looked at, since Crawl slides the body from
    // one to the other.
    for (int index : {data.pointer, data.pointer + 1}) {
        const CellData* cell = data.PathCell(index);
        auto* chip = cell && cell->itemData && cell->itemData != &Data()
                         ? dynamic_cast<ItemPicture*>(cell->itemData->view.Get())
                         : nullptr;
        if (chip && std::ranges::find(covered, chip, &engine::Ref<ItemPicture>::Get) == covered.end())
            covered.push_back(chip);
    }
    constexpr float Near = 0.35f, Far = 0.85f;
    std::erase_if(covered, [&](const engine::Ref<ItemPicture>& chip) {
        if (!chip) return true;
        // At a distance of 0.6 this gives (0.6 - 0.35) / 0.5 = 0.5, so the chip is half faded.
        // From 0.85 on it is 1: the chip gets its full fade back first and only then leaves the
        // list.
        float seen = engine::Clamp01((Distance(chip->Owner().Position(), body->Position()) - Near) / (Far - Near));
        chip->SetFade(seen);
        return seen >= 1;
    });
}

// Also called from OnDestroy, so that no chip keeps a partial fade when the snail's picture goes.
// Chips may have died in the meantime, hence the check.
void SnailPicture::UncoverChips() {
    for (const auto& chip : covered)
        if (chip) chip->SetFade(1);
    covered.clear();
}

// --- where it looks

SnailPicture::Heading SnailPicture::HeadingAt(int pathIndex) const {
    const CellData *here = Snail().PathCell(pathIndex), *next = Snail().PathCell(pathIndex + 1);
    // At the end of the path there is no next cell to look at, so the present heading stays.
    if (!here || !next) return heading;
    // A vertical step keeps the mirroring of the last horizontal one: a snail that came from the
    // right turns up or down still mirrored.
    if (next->y != here->y) return {next->y < here->y ? 90.f : -90.f, heading.upright};
    return next->x < here->x ? Heading{180, -1} : Heading{0, 1};
}

// The short way round.
void SnailPicture::RotateSnail(const Heading& to, float duration) {
    Heading from = heading;
    // From 180 to -90 the plain difference is -270; the remainder makes it 90, so the body turns
    // on to 270, which looks the same as -90.
    float way = std::remainder(to.angle - from.angle, 360.f);
    heading = to;
    auto show = [this, from, way, to](float t) {
        body->SetLocalRotation(from.angle + way * t);
        // Mirrored in one go, not through a thin line.
        constexpr float Thinnest = 0.6f;
        // From 1 to -1, t = 0.4 gives 0.2, shown as 0.6, and t = 0.6 gives -0.2, shown as -0.6.
        // The flip falls in the middle of the turn.
        float upright = engine::Lerp(from.upright, to.upright, t);
        body->SetLocalScale({1, std::copysign(std::max(std::abs(upright), Thinnest), upright)});
    };
    if (turn) turn->Stop();
    if (duration <= 0)
        show(1);
    else
        turn = Animate(duration, show).By(engine::Ease::QuadInOut);
}

// --- what it does

void SnailPicture::Play(const char* animation, const char* sound) {
    snail->Set(animation);
    SoundSheduler::Play(sound);
}

void SnailPicture::SetIdleAnimation() {
    // A moving or blocked snail gets no idle, which would otherwise follow its creeping or hiding.
    if (!Snail().moving && !Snail().nextCellBlocked) snail->Add("5_Idle", snail->Loop);
}

void SnailPicture::Select() {
    if (Snail().moving || Snail().nextCellBlocked) return;
    Play("2_hide_and_open", "r_m3_obstacle_snail_tap_snd");
    SetIdleAnimation();
}

void SnailPicture::SetRecieveDamageAnimation() {
    // Unlike Select, a blocked snail reacts here too; SetIdleAnimation then adds nothing after it.
    if (Snail().moving) return;
    Play("4_tap", "r_m3_obstacle_snail_damage_snd");
    SetIdleAnimation();
}

// Hidden it leans against what blocks its way.
void SnailPicture::MoveShell(float forward) {
    constexpr float Time = 0.2f;
    engine::Object& shell = snail->Owner();
    Animate(Time, [&shell, from = shell.LocalPosition().x, forward](float t) {
        shell.SetLocalPosition({engine::Lerp(from, forward, t), 0});
    });
}

void SnailPicture::SetCloseAnimation() {
    constexpr float Near = 0.05f;
    Play("2_hide", "r_m3_obstacle_snail_hide_snd");
    MoveShell(Near);
}

void SnailPicture::SetOpenAnimation() {
    Play("3_open", "r_m3_obstacle_snail_appear_snd");
    MoveShell(0);
    SetIdleAnimation();
}

void SnailPicture::Crawl() {
    constexpr float CrawlTime = 0.4f, TurnTime = 0.3f;
    int next = Snail().pointer + 1;
    // The last cell belongs to the droplet and is not entered. With five cells, pointer 2 still
    // crawls to cell 3, while pointer 3 gives next = 4 and drinks.
    if (next >= static_cast<int>(Snail().cells.size()) - 1) return Drink();

    SoundSheduler::Play("r_m3_obstacle_snail_move_snd");
    MoveShell(0);
    snail->Set("1_creeps", snail->Loop).timeScale = 2;
    Vec2 from = body->LocalPosition(), to = PlaceOf(next);
    if (move) move->Stop();
    move =
        Animate(CrawlTime, [this, from, to](float t) { body->SetLocalPosition(Lerp(from, to, t)); }).Then([this, next] {
            // The flag is read on arrival, not at the start. If the snail is still moving, the
            // creeping loop runs on into the next step.
            if (!Snail().moving) snail->Set("5_Idle", snail->Loop);
            RotateSnail(HeadingAt(next), TurnTime);
        });
}

void SnailPicture::Drink() {
    const CellData &here = *Snail().cells[Snail().pointer], &drop = *Snail().cells.back();
    Play("8_snail_eat", "r_m3_obstacle_snail_drink_snd");
    // Indexed by the numeric value of the side on which the drop lies, so the order must follow
    // those values.
    constexpr const char* ways[] = {"", "6_4_eat_down", "6_1_eat_left", "6_3_eat_Up", "6_2_eat_right"};
    droplet->Set(ways[static_cast<int>(GetCellSide(here, drop))]);
}

// --- its end

void SnailPicture::DestroySnail() {
    UncoverChips();
    GoalFlights(*this).FlyAs(goalPrefab, body->Position(), 0);
    body->SetActive(false);
    droplet->Owner().SetActive(false);
    SoundSheduler::Play("r_m3_obstacle_snail_grass_dead_snd");
    Run(TakeDown());
}

// Takes one piece every 0.05 seconds, so ten pieces last half a second. The effect needs the
// piece's position and comes before its removal; the tile codes follow after pop_back, when the
// piece no longer counts. The picture itself goes last.
engine::Routine SnailPicture::TakeDown() {
    constexpr float Interval = 0.05f;
    while (!parts.empty()) {
        engine::Object& last = parts.back()->Owner();
        Views().CreateEffect(brokenEffect, last.Position(), 2);
        last.DestroyNow();
        parts.pop_back();
        UpdateTileViews();
        co_await engine::Seconds(Interval);
    }
    Owner().Destroy();
}

} // namespace game
