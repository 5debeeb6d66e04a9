/*
 * Checks how UserDataStore keeps the player in Preferences and what it does with text it cannot
 * read. Load falls back to a default player or to a copy in a second file, and puts the unreadable
 * text aside under a numbered key, so that a later Save cannot destroy it. A damaged list inside a
 * good record costs only that list. Logs may name the failure but not the contents.
 */
#include <gmock/gmock.h>
#include <sys/stat.h>

#include "engine/platform/LogCapture.h"
#include "playerdata/UserDataStore.h"

namespace {

using namespace game;

TEST(UserDataStore, KeepsThePlayerAndWhatItCannotRead) {
    engine::LogCapture log;
    engine::Preferences preferences;
    UserDataStore store(preferences);
    UserData player = store.Load();
    player.gameLevel = 40;
    store.Save(player);
    EXPECT_EQ(store.Load().gameLevel, 40);

    // The first text is cut off, the second has a string where the wallet object belongs. Both
    // give a default player at level 1.
    for (const char* broken : {R"({"GameLevel":50,"UserHash":"secret)", R"({"GameLevel":60,"Wallet":"secret"})"}) {
        preferences.SetText(UserDataStore::key, broken);
        EXPECT_EQ(store.Load().gameLevel, 1);
        // A second load of the same text must not put it aside again, or key 3 would exist below.
        EXPECT_EQ(store.Load().gameLevel, 1); // asked again before anything was saved
        store.Save({});
    }
    EXPECT_THAT(preferences.GetText("UserDataJSONUnreadable1"), testing::HasSubstr("50"));
    EXPECT_THAT(preferences.GetText("UserDataJSONUnreadable2"), testing::HasSubstr("60"));
    EXPECT_FALSE(preferences.Has("UserDataJSONUnreadable3"));
    EXPECT_TRUE(log.Has("User parse error"));
    EXPECT_FALSE(log.Has("secret"));
}

TEST(UserDataStore, OneUnreadableListCostsNothingElse) {
    engine::LogCapture log;
    engine::Preferences preferences;
    // Three lists fail in different ways: cut off, an object instead of an array, and no JSON at
    // all. The readable list beside them keeps its 2, and the whole text is put aside once.
    std::string text = R"({"GameLevel":50,"UserEvents":{"UserEventsJson":"[{"},"UserCupsData":{"TakenRewards":"{}"},)"
                       R"("UserSeasonPass":{"TakenFreeRewards":"[2]","TakenPaidRewards":"x"}})";
    preferences.SetText(UserDataStore::key, text);
    UserData player = UserDataStore(preferences).Load();
    EXPECT_EQ(player.gameLevel, 50);
    EXPECT_TRUE(player.GetUserEvents().empty());
    EXPECT_TRUE(player.userCupsData->GetTakenRewardsList().empty());
    EXPECT_TRUE(player.userSeasonPass->GetTakenPaidRewardsList().empty());
    EXPECT_THAT(player.userSeasonPass->GetTakenFreeRewardsList(), testing::ElementsAre(2));
    EXPECT_EQ(preferences.GetText("UserDataJSONUnreadable1"), text);
}

TEST(UserDataStore, TheCopyTakesThePlaceOfADamagedRecord) {
    engine::LogCapture log;
    engine::Path folder = testing::TempDir() + "mirefold_copy";
    engine::Path file = folder / "preferences.json";
    engine::Path copy = folder / "player.json";
    {
        engine::Preferences preferences(file);
        UserDataStore store(preferences, copy);
        store.Save({.gameLevel = 9});
        preferences.SetText(UserDataStore::key, R"({"GameLevel":9,"UserEvents":{"UserEventsJson":"[{"}})");
        EXPECT_EQ(store.Load().gameLevel, 9);
        EXPECT_TRUE(store.wasDamaged);
        // A record of null parses but holds no player, so the copy is used here too.
        preferences.SetText(UserDataStore::key, "null");
        EXPECT_TRUE(store.Exists());
        EXPECT_EQ(store.Load().gameLevel, 9);
    }
    // Now the whole preferences file is cut off, not just one value in it.
    engine::WriteFile(file, "{cut o");
    {
        engine::Preferences preferences(file);
        EXPECT_EQ(UserDataStore(preferences, copy).Load().gameLevel, 9);
        preferences.DeleteAll(); // the player asked to be forgotten
        // Deleted preferences are not damage. Were the copy used here, a player who asked to be
        // forgotten would come back.
        EXPECT_FALSE(UserDataStore(preferences, copy).Exists());
    }
    engine::Remove(folder);
}

TEST(UserDataStore, AnUnreadableRecordIsNone) {
    engine::LogCapture log;
    engine::Preferences preferences;
    preferences.SetText(UserDataStore::key, "{");
    EXPECT_FALSE(UserDataStore(preferences).Exists());
    EXPECT_EQ(preferences.GetText("UserDataJSONUnreadable1"), "{");
}

TEST(UserDataStore, OnlyThePlayerMayReadTheFile) {
    engine::Path file = testing::TempDir() + "mirefold_player/preferences.json";
    {
        engine::Preferences preferences(file);
        UserDataStore(preferences).Save({.gameLevel = 9});
    }
    struct stat info {};
    ASSERT_EQ(stat(file.c_str(), &info), 0);
    // The mask drops the file type bits and leaves the permissions: read and write for the owner,
    // nothing for others.
    EXPECT_EQ(info.st_mode & 0777, 0600u);
    {
        engine::Preferences again(file);
        EXPECT_EQ(UserDataStore(again).Load().gameLevel, 9);
    }
    engine::Remove(file.parent_path());
}

} // namespace
