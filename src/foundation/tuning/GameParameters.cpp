/*
 * Keeps one shared set of tuning values per world, read from a JSON file and written back to it.
 * The set is loaded when its service is built, and Instance hands out a reference to it, so a
 * change is seen by later readers at once but reaches the disk only through Save. Fields is the
 * list that ties stored names to members; reading, writing and the record table rest on it. A file
 * that is missing or can't be parsed leaves the built-in defaults in force.
 */
#include "foundation/tuning/GameParameters.h"

#include "engine/Platform.h"
#include "engine/fields/JsonFields.h"
#include "engine/platform/Log.h"
#include "engine/storage/Files.h"

namespace game {

namespace {

// The initializer runs while the service is being built, so Load and what it calls must not go
// through GameParameters::Instance(), which would ask for this same service. Load does ask the
// current world for its Platform, which has to be available by then.
struct Held : engine::Service {
    GameParameters parameters = GameParameters::Load();
};

// Worked out at each call, so loading and saving use the same place in the current world. The file
// is saved in the shipped folder itself; where that can't be written, Save ends in its log line.
engine::Path ParametersPath() {
    return engine::World::Current().Get<engine::Platform>().folders.shipped / "gameParameters.json";
}

// An index into the fall speeds must always find one.
void MendFallSpeed(GameParameters& parameters) {
    // Just the empty list is replaced. A list with a single speed is kept as the file has it.
    if (!parameters.fallSpeed.empty()) return;
    engine::LogError("No fall speeds in the parameters file, taking the usual ones");
    // A default-constructed set supplies the list without reading a file. Instance() can't serve
    // here, since this also runs while Held is being built.
    parameters.fallSpeed = GameParameters{}.fallSpeed;
}

} // namespace

// Names each value, points to its member and describes it. A new member needs a line here, or it
// is neither loaded nor saved, and a renamed string no longer matches files written before. The
// visitor's call must return something that offers Heading and Describe. Because the template is
// defined in this .cpp, the functions that instantiate it, such as FromJson, ToJson and Table,
// have to stand here too.
template <class V> void GameParameters::Fields(V& v) {
    using P = GameParameters;
    // A heading, here "Main", is given once, on the first field of its group. A new field belongs
    // after that line; put before it, it would follow the previous group.
    v("timeScale", &P::timeScale)
        .Heading("Основное")
        .Describe("game speed: the engine's time scale while a level plays");
    v("shadowAlpha", &P::shadowAlpha).Describe("opacity of item shadows");
    // Heading: "Falling". This is a list from which a speed is picked by index, hence the refill
    // of an empty one after reading.
    v("fallSpeed", &P::fallSpeed).Heading("Падение").Describe("fall speeds of chips");
    v("moveWaitingTime", &P::moveWaitingTime).Describe("wait before a chip starts to fall");
    v("diagonalUpMoveWaitingTime", &P::diagonalUpMoveWaitingTime)
        .Describe("wait before a chip above a diagonally sliding chip starts to move");
    // A factor, not a speed: 1 changes nothing, 0.5 halves the pace.
    v("diagonalFallSpeedMult", &P::diagonalFallSpeedMult).Describe("speed factor for diagonal sliding");
    // This wait and the next follow one another. With 0.1 here and 0.5 for maxMatchTime, a chip
    // counts as settled 0.1 after it stops and then waits up to 0.5 for its match.
    v("maxIdleTime", &P::maxIdleTime)
        .Describe("time after which a chip that stopped moving counts as settled and its cell is checked for a match");
    v("maxMatchTime", &P::maxMatchTime)
        .Describe("longest time a settled chip waits for its match before the wait is reset");
    v("maxFlyZ", &P::maxFlyZ).Describe("greatest virtual height of a falling chip above its shadow");
    v("swipeTime", &P::swipeTime).Heading("Свайп").Describe("duration of a swap");
    v("freeMove", &P::freeMove).Describe("a swap is allowed even when it makes no match");
    // The two scales work as a pair: 1.2 on top and 0.8 underneath make one chip seem nearer,
    // while 1 for both keeps their size.
    v("swipeTopChipScale", &P::swipeTopChipScale).Describe("scale of the chip that passes on top during a swap");
    v("swipeBottomChipScale", &P::swipeBottomChipScale)
        .Describe("scale of the chip that passes underneath during a swap");
    v("createBonuses", &P::createBonuses)
        .Heading("Бонусы")
        .Describe("matches create bonuses (when false, match shapes carry no bonus)");
    // A multiplier on playback, so larger means shorter: 30 frames take 0.5 seconds at 1 and 0.25
    // seconds at 2.
    v("colorBombFormTimeScale", &P::colorBombFormTimeScale)
        .Describe("speed of the colour-bomb forming animation, relative to 60 frames a second (above 1 faster)");
    v("createLightEffectDelay", &P::createLightEffectDelay)
        .Describe("delay before the glow of a forming bonus appears");
    v("createColorBombDelay", &P::createColorBombDelay).Describe("delay before a colour bomb is created");
    v("createLineDelay", &P::createLineDelay).Describe("delay before a line bonus (rocket) is created");
    v("createAirplaneDelay", &P::createAirplaneDelay).Describe("delay before an airplane bonus is created");
    v("createBombDelay", &P::createBombDelay).Describe("delay before a bomb is created");
    // The delay adds up over a row of bonuses: at 0.2, the third appears 0.4 after the first.
    v("createStartBonusDelay", &P::createStartBonusDelay)
        .Describe("delay between the creation of successive start and win-stack bonuses");
    v("lineActivationDelay", &P::lineActivationDelay).Describe("delay before a line bonus fires");
    // The lineHorizontalBooster values belong to the arrow booster and the lineVerticalBooster
    // values to the cannon. lineActivationDelay above is for the line bonus, so changing it leaves
    // both boosters alone.
    v("lineHorizontalBoosterTargetStopTime", &P::lineHorizontalBoosterTargetStopTime)
        .Describe("time the arrow of the arrow booster rests on its target");
    v("lineHorizontalBoosterActivationDelay", &P::lineHorizontalBoosterActivationDelay)
        .Describe("delay before the arrow booster's line fires");
    v("lineHorizontalBoosterMoveTime", &P::lineHorizontalBoosterMoveTime)
        .Describe("flight time of the arrow booster's arrow");
    // One value times several movements, so a change made for the cannon's entrance also alters
    // how the board moves aside and back.
    v("lineVerticalBoosterFieldScaleTime", &P::lineVerticalBoosterFieldScaleTime)
        .Describe("time to move the board aside and back and roll the cannon in, for the cannon booster");
    v("lineVerticalBoosterActivationDelay", &P::lineVerticalBoosterActivationDelay)
        .Describe("delay before the cannon booster fires");
    v("lineVerticalBoosterMoveTime", &P::lineVerticalBoosterMoveTime).Describe("flight time of the cannon ball");
    v("airplaneComboStartSpeed", &P::airplaneComboStartSpeed)
        .Describe("speed at which bonuses scatter in an airplane combination");
    v("airplaneComboBonusRotateSpeed", &P::airplaneComboBonusRotateSpeed)
        .Describe("rotation speed of the bonuses in an airplane combination");
    v("airplaneComboBonusDistance", &P::airplaneComboBonusDistance)
        .Describe("distance between the bonuses carried in an airplane combination");
    v("airplaneComboDistanceZMult", &P::airplaneComboDistanceZMult).Describe("how that distance grows with depth (Z)");
    // This value and the next ones follow the course of the effect: the wait after the swap, the
    // flight to a cell, the stagger between cells, the hit, and last the bonuses it sets off.
    v("colorBombEffectDelay", &P::colorBombEffectDelay)
        .Describe("delay between the swap and the start of the colour-bomb effect");
    v("colorBombEffectFlyTime", &P::colorBombEffectFlyTime).Describe("flight time of the colour-bomb effect to a cell");
    // The stagger grows with the number of cells: at 0.05, the tenth cell's effect starts 9 * 0.05
    // = 0.45 after the first.
    v("colorBombEffectEachCellDelay", &P::colorBombEffectEachCellDelay)
        .Describe("delay between the colour-bomb effects of successive cells");
    v("colorBombHitDelay", &P::colorBombHitDelay).Describe("delay before chips are hit after the colour-bomb effect");
    v("colorBonusActivationDelay", &P::colorBonusActivationDelay)
        .Describe("delay between the activations of bonuses after the colour-bomb effect");
    v("bombsComboScaleTime", &P::bombsComboScaleTime).Describe("scaling time of the bomb-and-bomb combination");
    v("bombsComboAdditionalScale", &P::bombsComboAdditionalScale)
        .Describe("extra scale of the bomb-and-bomb combination");
    v("bombsComboTimeScale", &P::bombsComboTimeScale).Describe("animation speed of the bomb-and-bomb combination");
    v("bombsComboActivationDelay", &P::bombsComboActivationDelay)
        .Describe("delay before the bomb-and-bomb combination fires");
    v("barrelOfHoneyAirplaneDelay", &P::barrelOfHoneyAirplaneDelay)
        .Describe("delay before the colour bomb picks its target chips when a honey barrel is the airplane's target");
    // The heading means "Helicopter", though names and descriptions speak of an airplane; both are
    // the same bonus.
    v("airplaneTakeOffRadius", &P::airplaneTakeOffRadius)
        .Heading("Вертолет")
        .Describe("radius of the airplane's take-off circle");
    v("airplaneTakeOffTime", &P::airplaneTakeOffTime).Describe("duration of the airplane's take-off");
    // Start speed, acceleration and top speed belong together: from 2, gaining 4 a second, a top
    // speed of 10 is reached after (10 - 2) / 4 = 2 seconds. A start at or above the top leaves
    // nothing to accelerate.
    v("airplaneStartSpeed", &P::airplaneStartSpeed).Describe("airplane speed at the start of its flight");
    v("airplaneSpeedIncrease", &P::airplaneSpeedIncrease).Describe("airplane acceleration");
    v("airplaneMaxSpeed", &P::airplaneMaxSpeed).Describe("airplane top speed");
    v("flyDurationOfFlyingBonus", &P::flyDurationOfFlyingBonus)
        .Describe("flight time of an airplane that carries a bonus");
    v("highlightDelay", &P::highlightDelay).Heading("Ячейки").Describe("delay of the cell highlight");
    v("highlightTime", &P::highlightTime).Describe("duration of the cell highlight");
    v("highlightHelpTime", &P::highlightHelpTime).Describe("duration of the hint highlight");
    v("highlightForce", &P::highlightForce).Describe("strength of the cell highlight");
    v("highlightScale", &P::highlightScale).Describe("scale at the peak of the highlight");
    // Heading: "Deformation". Width and height are separate so that a chip can be squashed: 1.2 by
    // 0.8 makes it wide and flat, equal values merely resize it.
    v("chipBonusDeformationScaleWidth", &P::chipBonusDeformationScaleWidth)
        .Heading("Деформация")
        .Describe("width scale of a chip while a bonus forms from it");
    v("chipBonusDeformationScaleHeight", &P::chipBonusDeformationScaleHeight)
        .Describe("height scale of a chip while a bonus forms from it");
    v("idleBonusTime", &P::idleBonusTime).Describe("period of the bonuses' idle animation");
    v("idleBonusRotation", &P::idleBonusRotation).Describe("tilt of the bonuses' idle animation");
    v("idleBonusScale", &P::idleBonusScale).Describe("scale of the bonuses' idle animation");
    v("hitTime", &P::hitTime).Describe("duration of the hit animation");
    v("hitScale", &P::hitScale).Describe("scale of the hit animation");
    // A lower bound for the width, paired with an upper bound for the height in maxFlyY: together
    // they limit how thin and long a flying chip may get.
    v("minFlyX", &P::minFlyX).Describe("least X scale of a chip in flight");
    v("maxFlyY", &P::maxFlyY).Describe("greatest Y scale of a chip in flight");
    v("diagonalOffsetX", &P::diagonalOffsetX).Describe("X offset during a diagonal fall");
    v("diagonalOffsetY", &P::diagonalOffsetY).Describe("Y offset during a diagonal fall");
    v("diagonalRotationMultiplier", &P::diagonalRotationMultiplier)
        .Describe("factor of the Z rotation during a diagonal fall");
    v("bounceTime", &P::bounceTime).Describe("duration of the bounce that ends a deformation");
    // Heading: "Freeing of cells". The values of this group mostly decide when data goes and a
    // cell can be used again, not how long an effect is seen.
    v("damageRecievedTime", &P::damageRecievedTime)
        .Heading("Освобождение ячеек")
        .Describe("time a cell stays unavailable after it took damage");
    // Counted from chip to chip: at 0.05, the third chip of a match goes 0.1 after the first.
    v("chipDieDelay", &P::chipDieDelay).Describe("stagger between the removals of the chips of one match");
    v("makeBonusTime", &P::makeBonusTime).Describe("time in which matched chips gather into a bonus");
    v("makeComboTime", &P::makeComboTime).Describe("time in which two bonuses gather into a combination");
    v("combinationRemoveDataDelay", &P::combinationRemoveDataDelay)
        .Describe("time before a cell is freed after its combination was gathered");
    v("lineRemoveDelay", &P::lineRemoveDelay).Describe("delay before the data of a cell hit by a line is removed");
    v("lineBoosterRemoveDelay", &P::lineBoosterRemoveDelay).Describe("the same for the line of a booster");
    // From here on each kind of hit item has its own delay, tuned apart from the length of its
    // break effect, which brokeTime and groundBrokeTime set.
    v("chipDataRemoveDelay", &P::chipDataRemoveDelay).Describe("delay before a hit chip's data is removed");
    v("chainDataRemoveDelay", &P::chainDataRemoveDelay).Describe("delay before the data of a hit chain is removed");
    v("snailDataRemoveDelay", &P::snailDataRemoveDelay).Describe("delay before the data of a hit snail is removed");
    v("cloudDataRemoveDelay", &P::cloudDataRemoveDelay).Describe("delay before the data of a hit cloud is removed");
    v("iceDataRemoveDelay", &P::iceDataRemoveDelay).Describe("delay before the data of hit ice is removed");
    v("jellyDataRemoveDelay", &P::jellyDataRemoveDelay).Describe("delay before the data of hit jelly is removed");
    v("bushDataRemoveDelay", &P::bushDataRemoveDelay)
        .Describe("delay before the data of a hit bush (candle) is removed");
    v("cookieDataRemoveDelay", &P::cookieDataRemoveDelay).Describe("delay before the data of a hit cookie is removed");
    v("compassDataRemoveDelay", &P::compassDataRemoveDelay)
        .Describe("delay before the data of a hit compass is removed");
    v("boxDataRemoveDelay", &P::boxDataRemoveDelay).Describe("delay before the data of a hit box is removed");
    v("groundDataRemoveDelay", &P::groundDataRemoveDelay).Describe("delay before the data of hit ground is removed");
    v("stoneDataRemoveDelay", &P::stoneDataRemoveDelay).Describe("delay before the data of a hit stone is removed");
    v("logDataRemoveDelay", &P::logDataRemoveDelay).Describe("delay before the data of a hit log is removed");
    v("bulbsDataRemoveDelay", &P::bulbsDataRemoveDelay).Describe("delay before the data of hit bulbs is removed");
    v("shutterDataRemoveDelay", &P::shutterDataRemoveDelay)
        .Describe("delay before the data of a hit shutter (curtain) is removed");
    v("wallDataRemoveDelay", &P::wallDataRemoveDelay).Describe("delay before the data of a hit wall is removed");
    v("columnDataRemoveDelay", &P::columnDataRemoveDelay)
        .Describe("delay before the data of a hit column is removed, after one of its cells is destroyed");
    v("flowerDataRemoveDelay", &P::flowerDataRemoveDelay)
        .Describe("delay before the data of a hit flower is removed, after it is destroyed");
    // Counts from the last damage in the group: with flowers hit at 0, 1 and 3 and a delay of 0.5,
    // all of them die at 3.5.
    v("mushroomsDieDelay", &P::mushroomsDieDelay)
        .Describe("delay before all flowers of a group die after the last of them took damage");
    v("chipFlyToGoalTime", &P::chipFlyToGoalTime).Describe("flight time of a collected chip to its goal counter");
    // A separate value from lineRemoveDelay above, despite the similar name. Each of the two has
    // its own twin for boosters, so tuning a line may take up to four values.
    v("dataLineRemoveDelay", &P::dataLineRemoveDelay)
        .Describe("delay before a cell is freed when a line fires through it");
    v("dataBoosterLineRemoveDelay", &P::dataBoosterLineRemoveDelay).Describe("the same for the line of a booster");
    v("snailStartMoveDelay", &P::snailStartMoveDelay).Describe("delay before the snail starts to move");
    v("lineEffectScale", &P::lineEffectScale).Heading("Эффекты").Describe("the line effect shrinks as it goes");
    v("lineEffectScaleTime", &P::lineEffectScaleTime).Describe("duration of the line effect's scaling");
    v("rocketSpeed", &P::rocketSpeed).Describe("flight speed of a rocket");
    // Heading: "Blast wave".
    v("explosionTime", &P::explosionTime).Heading("Взрывная волна").Describe("duration of an explosion");
    v("explosionForce", &P::explosionForce).Describe("push strength of a bomb's explosion wave");
    v("lineExplosionForce", &P::lineExplosionForce).Describe("push strength of a line's explosion");
    // A speed, so the delay grows with distance: at 10, something 3 away is reached 0.3 after the
    // wave sets out, and explosionWaveDelay comes before that.
    v("bombExplosionSpeed", &P::bombExplosionSpeed).Describe("speed at which the explosion wave spreads");
    v("explosionWaveDelay", &P::explosionWaveDelay).Describe("delay before the explosion wave");
    // This one concerns the item and the next one the cell it leaves, so the two can be set apart.
    v("explosionDieDelay", &P::explosionDieDelay)
        .Describe("delay before an item reached by the explosion wave is removed");
    v("explosionDataRemoveDelay", &P::explosionDataRemoveDelay)
        .Describe("delay before a cell emptied by an explosion is freed");
    v("colorChipParticlesDelay", &P::colorChipParticlesDelay)
        .Heading("Разрушение")
        .Describe("delay before the break particles of a coloured chip appear");
    v("brokeTime", &P::brokeTime).Describe("duration of the break effect of boxes, chains, logs and the like");
    v("groundBrokeTime", &P::groundBrokeTime).Describe("duration of the break effect of ground");
    // Heading: "Board". The board, the goals and the interface each have their own delay, so their
    // order at level start follows from the numbers, not from the order of these lines.
    v("fieldAppearanceDelay", &P::fieldAppearanceDelay)
        .Heading("Поле")
        .Describe("delay before the board appears at level start");
    v("goalsAppearanceDelay", &P::goalsAppearanceDelay).Describe("delay before the goals appear");
    v("uiAppearanceDelay", &P::uiAppearanceDelay).Describe("delay before the level's interface appears");
    // The wave speed sets how soon a cell's turn comes, cellAppearanceSpeed how fast that cell
    // then appears.
    v("cellAppearanceWaveSpeed", &P::cellAppearanceWaveSpeed).Describe("speed of the wave in which the cells appear");
    v("cellAppearanceSpeed", &P::cellAppearanceSpeed).Describe("speed at which one cell appears");
    v("startGoalToMainGoalFlyTime", &P::startGoalToMainGoalFlyTime)
        .Describe("flight time of a start goal into the main goal");
    v("sheddingOnStart", &P::sheddingOnStart).Describe("the generated chips fall in when a level starts");
    v("secondFieldSize", &P::secondFieldSize)
        .Describe("the board area counts 9 cells instead of 8 (the camera fit and the level editor's frame)");
    // The keys are bare sound names such as "map_click_snd", without folder or extension.
    // SoundsResources::SetParameters clears this map and fills it with 1, the factor that leaves a
    // sound as loud as it is.
    v("soundsVolume", &P::soundsVolume).Heading("Звуки").Describe("volume factor per sound name");
    v("turnCompassesDelay", &P::turnCompassesDelay).Describe("delay before the compass arrows turn");
    v("chipFlyToPlaidGoalTime", &P::chipFlyToPlaidGoalTime)
        .Heading("Плед")
        .Describe("flight time of a chip into the plaid's goal");
    v("chipFlyToPlaidGoalScale", &P::chipFlyToPlaidGoalScale)
        .Describe("final scale of a chip flying into the plaid's goal");
    // Relative to the goal plate: with the plate at x = 100, an offset of 20 puts the control
    // point at 120. It bends the path, while the flight time stays with chipFlyToPlaidGoalTime.
    v("plaidGoalXOffset", &P::plaidGoalXOffset)
        .Describe("X offset from the goal plate of the control point of that flight's curve");
    v("plaidGoalYOffset", &P::plaidGoalYOffset).Describe("Y offset of the same control point");
    v("plaidScaleAnimTime", &P::plaidScaleAnimTime).Describe("duration of the plaid's resize animation when it dies");
    v("plaidGoalForce", &P::plaidGoalForce).Describe("push one chip gives the plaid's goal");
    // Lower limit of the push; it has to stay at or below plaidGoalMaxForce for the range to hold
    // any value.
    v("plaidGoalMinForce", &P::plaidGoalMinForce).Describe("least push on the plaid's goal");
    v("plaidGoalMaxForce", &P::plaidGoalMaxForce).Describe("greatest push on the plaid's goal");
    v("plaidGoalForceDieMultiplier", &P::plaidGoalForceDieMultiplier)
        .Describe("push factor of the jump when the plaid dies");
    v("plaidChainSpacing", &P::plaidChainSpacing).Describe("spacing of the pieces of the plaid's chain");
    v("plaidChainOffset", &P::plaidChainOffset).Describe("shift of the pieces of the plaid's chain");
    v("plaidGoalVisualOffset", &P::plaidGoalVisualOffset).Describe("extra shift of the plaid's goal, for centring");
    v("chipAddForceToPlaidGoalDelay", &P::chipAddForceToPlaidGoalDelay)
        .Describe("delay before the goal plate is pushed");
    v("destroyPlaidDelay", &P::destroyPlaidDelay).Describe("delay before the plaid is removed");
    // Listed all the same, so that saving writes the flag back along with the rest.
    v("useStreamingAssets", &P::useStreamingAssets).Heading("Другое").Describe("stored flag; nothing reads it");
}

// Needs a current world. Take the result by reference: with a copy, changes don't reach the shared
// set.
GameParameters& GameParameters::Instance() { return engine::World::Current().Get<Held>().parameters; }

// Gives a complete set in any of three cases: the file's values, the defaults without a log line
// when no text could be read, or the defaults with one when the text is bad.
GameParameters GameParameters::Load() {
    auto text = engine::ReadTextFile(ParametersPath());
    if (!text) return {};
    try {
        return FromJson(*text);
    } catch (const engine::DataError& error) {
        // The half-read set is lost with the exception, so one bad value costs all the file's
        // values, not just its own. Errors of other types pass through to the caller.
        engine::LogError("Exception loading parameters file: ", error.what());
        return {};
    }
}

// Overwrites the tuning on disk as well as in memory. If the write fails, the defaults hold for
// this run and the old file is read again at the next start.
void GameParameters::Reset() {
    // Assigned in place, so references from Instance() stay valid, but those to entries of
    // fallSpeed or soundsVolume don't.
    Instance() = {};
    Instance().Save();
}

// Writes the object it is called on, so saving a changed copy replaces the file while the shared
// set keeps its old values. The caller isn't told of a failure; it is just logged.
void GameParameters::Save() const {
    if (!engine::WriteFile(ParametersPath(), ToJson()))
        engine::LogError("Exception saving parameters file: ", ParametersPath());
}

// Builds a separate set and leaves the shared one alone. Bad text ends in engine::DataError, which
// Load catches and other callers must handle.
GameParameters GameParameters::FromJson(const std::string& text) {
    auto parameters = engine::ReadJson<GameParameters>(text, "gameParameters.json");
    // Done here rather than in Load, so that text from any source comes out with at least one fall
    // speed.
    MendFallSpeed(parameters);
    return parameters;
}

// Writes the values as they are: an emptied fallSpeed is not refilled until the text is read back.
std::string GameParameters::ToJson() const { return engine::WriteJson(*this); }

// Asks without logging, unlike GetSoundVolume. A sound listed with 0 exists too. contains adds
// nothing to the map, whereas operator[] would insert a 0 that the next Save writes out.
bool GameParameters::GetSoundVolumeExist(const std::string& soundName) {
    return Instance().soundsVolume.contains(soundName);
}

// With "map_click_snd" listed at 0.5 the result is 0.5; an unlisted name gives 1 and a log line at
// each call. A listed 0 is returned as 0, not taken for a missing entry.
float GameParameters::GetSoundVolume(const std::string& soundName) {
    const auto& volumes = Instance().soundsVolume;
    auto found = volumes.find(soundName);
    if (found != volumes.end()) return found->second;
    engine::LogError("No volume for sound ", soundName);
    return 1;
}

// Gives code that can't see the Fields template a way to the same list of fields.
const engine::RecordType& GameParameters::Table() { return engine::RecordOf<GameParameters>(); }

} // namespace game
