#pragma once

namespace game {

// What shows something that depends on the language. Told whenever the player chooses another one; each also localises
// itself when it is enabled.
class ILocalizer {
public:
    virtual void Localize() = 0;

protected:
    ~ILocalizer() = default;
};

} // namespace game
