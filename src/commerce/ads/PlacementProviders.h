#pragma once

#include <string>
#include <vector>

namespace game {

// Names the place that a network of adverts fills, for managers that need one.
class IPlacementProvider {
public:
    virtual ~IPlacementProvider() = default;
    virtual std::string Id() const = 0;
    virtual int Index() const = 0;
    virtual void HandleLoad() = 0;
    virtual void HandleError() = 0;
};

class ConstantPlacementProvider : public IPlacementProvider {
public:
    explicit ConstantPlacementProvider(std::string id) : id(std::move(id)) {}
    std::string Id() const override { return id; }
    int Index() const override { return 0; }
    void HandleLoad() override {}
    void HandleError() override {}

private:
    std::string id;
};

// Goes on to the next place when one has nothing to show, and after some films back towards the first, which pays best.
// Where it stands is remembered on the device.
class RotatingPlacementProvider : public IPlacementProvider {
public:
    RotatingPlacementProvider(std::string label, int repeats, std::vector<std::string> ids);
    std::string Id() const override { return ids[static_cast<size_t>(currentIndex)]; }
    int Index() const override { return currentIndex; }
    void HandleLoad() override;
    void HandleError() override { MoveTo(currentIndex + 1); }

private:
    int Clamped(int index) const;
    void MoveTo(int index);

    std::string label;
    int repeats;
    std::vector<std::string> ids;
    int currentIndex = 0;
    int currentRepeat = 0;
};

} // namespace game
