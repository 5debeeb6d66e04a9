#pragma once

#include <optional>

#include "board/FieldRule.h"
#include "board/targets/FlyBonusActivator.h"

namespace game {

// Airplanes take off from the board, choose what the level needs most, fly there and strike, some with a bomb or a line
// on board. While any is in the air the board does not count as calm.
class Airplanes : public FieldRule {
public:
    explicit Airplanes(GameField& field) : FieldRule(field) {}

    static constexpr engine::Vec2 UsualDirection{-1, 1};

    void TakeOff(ItemData& plane, AirplaneMode mode, engine::Vec2 direction = UsualDirection);
    void TakeOffWithDelay(ItemData& plane, AirplaneMode mode, float delay);

    FlyBonusActivator& Targets() { return *targets; }
    bool AirplaneTargetsExist() const { return !flights.empty(); }

    // For a new board.
    void Reset(FieldData& fieldData);
    void Update(float deltaTime);

private:
    struct Flight {
        ItemData* plane;
        AirplaneMode mode;
        float time = 0;
        FlyTarget target;
        CellData* strikeCell = nullptr; // where a hit on the target lands
        bool carpetLies = false;        // there, since the target was chosen
        bool landed = false;

        bool IsLoaded() const { return mode >= AirplaneMode::WithBomb; }
    };

    void HitAround(ItemData& plane);
    void ChooseTarget(Flight& flight);
    void FollowTarget(Flight& flight);
    void Aim(Flight& flight);
    bool TargetIsGone(const Flight& flight) const;
    void Release(const Flight& flight);
    void Land(const Flight& flight);
    void DropLoad(const Flight& flight);

    std::optional<FlyBonusActivator> targets;
    std::vector<Flight> flights;
};

} // namespace game
