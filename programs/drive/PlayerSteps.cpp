/*
 * Changes one value in the player's record by way of JSON: the whole record is written out, the
 * value at the given path is replaced, and the result is read back as a new record. After that the
 * game is told, and the record is saved.
 */
#include <nlohmann/json.hpp>

#include "Driver.h"
#include "engine/Platform.h"
#include "engine/fields/JsonFields.h"
#include "playerdata/UserDataManager.h"
#include "playerdata/UserDataStore.h"

// The steps that change what the player has.
namespace drive {

using namespace game;
using Words = Driver::Words;

static const Command player("player", "/Boosters/HammerBooster 3: changes the player's record", 2,
                            [](Driver& driver, const Words& words) {
                                auto& manager = UserDataManager::Instance();
                                auto record = nlohmann::ordered_json::parse(engine::WriteJson(manager.userData));
                                // A path that leads nowhere makes at() throw, so a misspelt name
                                // ends the step instead of adding a field.
                                auto& value = record.at(nlohmann::ordered_json::json_pointer(words[0]));
                                // The word is JSON itself: 3 is a number, and a text needs its
                                // quotes.
                                value = nlohmann::ordered_json::parse(words[1]);
                                manager.SetUserData(engine::ReadJson<UserData>(record.dump(), "the player's record"));
                                manager.SendDataUpdatedEvent();
                                // So that the server on this device knows it too.
                                UserDataStore store(*driver.GetWorld().Get<engine::Platform>().preferences);
                                store.Save(manager.userData);
                            });

} // namespace drive
