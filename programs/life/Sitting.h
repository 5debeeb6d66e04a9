#pragma once

#include <map>
#include <set>

#include "../drive/Driver.h"
#include "Books.h"
#include "Calendar.h"
#include "Person.h"
#include "Watch.h"
#include "engine/ui/widgets/Button.h"

namespace life {

// One time that somebody has the game open. They look at what is on the screen and do what it asks for: they make the
// next move, follow a tutorial, press the button that promises most. Nothing is done to the game but through the
// pointer.
class Sitting {
public:
    Sitting(const Person& person, engine::Random& chance, Calendar& calendar, Books& books, Watch& watch);
    ~Sitting();

    // Until so many levels have been won or lost and the player is back on the map. Now and then something comes in
    // between, and the game is closed wherever it is.
    void Play(int levels);
    void ChangeLanguage();

private:
    struct Choice {
        engine::Button* button = nullptr;
        std::string screen;
        std::string name;
        std::string FullName() const { return screen + "/" + name; }
    };

    void Turn();
    void CountRewards();
    void Read(const std::string& newScreen);
    // --- in a level
    bool IsAtBoard() const;
    void PlayOn();
    bool UseBooster();
    void AimBooster();
    // --- elsewhere
    bool FollowTutorial();
    std::vector<Choice> Choices();
    float Urge(const Choice& choice);
    bool IsCuriousAbout(const Choice& choice, bool isKnown);
    bool WantsBonus(int index) const;
    bool CanPay(const Choice& question) const;
    void Press(const Choice& choice);
    void TapAnywhere();
    void NoticeScreen(const std::string& screen);

    const Person& person;
    engine::Random& chance;
    Calendar& calendar;
    Books& books;
    Watch& watch;
    engine::Program program;
    drive::Driver driver{program};

    std::string screen;                 // the one in front
    std::map<std::string, int> pressed; // since it came
    std::set<std::string> tried;        // out of curiosity
    double screenSince = 0;
    int quiet = 0; // frames for which the board has been at rest
    bool fedUp = false;
};

} // namespace life
