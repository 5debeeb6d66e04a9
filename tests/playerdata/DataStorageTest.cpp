/*
 * Tests how DataStorage gets its XML files: from the server, or from a copy on disk whose version
 * is noted in the preferences. The fixture replaces the server with a function that counts
 * requests and returns a prepared answer at once. Most tests set that answer, call Load and
 * compare the text, the stored version and the number of requests, which tells a fetched file from
 * a copy that was read. The last ones check the loaders built on top, the versions of packs and
 * the build's configuration.
 */
#include <gmock/gmock.h>

#include "engine/net/FakeHttp.h"
#include "engine/platform/LogCapture.h"
#include "foundation/BuildConfiguration.h"
#include "playerdata/DataLoaders.h"
#include "playerdata/DataStorage.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/ServerParameters.h"
#include "playerdata/apicore/XMLUtil.h"

namespace {

using namespace game;
using engine::World;

class Files : public testing::Test {
protected:
    Files() {
        BuildConfiguration::Instance().gameVersion = "1.2";
        PlayerDataPorts::Instance().post = [this](const Request& request, const auto& reply) {
            EXPECT_EQ(request.name, "load_xml");
            EXPECT_EQ(request.Text("version"), "1.2");
            ++requests;
            reply(answer);
        };
    }
    ~Files() override { XMLUtil::ClearCache(); }

    // The callbacks write into a local variable, which works because the fixture answers before
    // LoadXML returns. "nothing" would mean that neither of them was called.
    std::string Load(int version, const std::string& key = "Levels/Main/Lvl_0001") {
        std::string result = "nothing";
        DataStorage::Instance().LoadXML(
            key, version, [&](const std::string& text) { result = text; },
            [&](const std::string& reason) { result = "failed " + reason; });
        return result;
    }
    // The version is kept under the key with "Version" added; -1 means that none was stored.
    int StoredVersion() { return platform.preferences->GetInt("Levels/Main/Lvl_0001Version", -1); }
    // The text goes into the JSON as it is, so it must not contain double quotes or backslashes.
    // That is why the XML in these tests has single quotes.
    void Answer(const std::string& text) { answer = R"({"Code":200,"Content":")" + text + "\"}"; }

    // platform and folder refer into the world, so it has to be declared before them.
    World world{engine::Headless, 1};
    engine::Platform& platform = world.Get<engine::Platform>();
    const engine::Path& folder = platform.folders.persistent;
    std::string answer;
    int requests = 0;
};

TEST_F(Files, ADamagedFileIsNeitherKeptNorRead) {
    // Half is never closed, so the text isn't valid XML. It is refused before its version is
    // noted.
    Answer("<New><Half></New>");
    EXPECT_EQ(Load(5), "failed 515");
    EXPECT_EQ(StoredVersion(), -1);
    Answer("<New/>");
    EXPECT_EQ(Load(5), "<New/>");
    // Here the copy itself is spoiled while version 5 stays noted. Reading it fails, and the file
    // is fetched again.
    engine::WriteUtf16File(folder / "Levels/Main/Lvl_0001.xml", "<Ne");
    EXPECT_EQ(Load(5), "<New/>") << "fetched again";
}

TEST_F(Files, ACopyIsReadWhileItsVersionIsAnnounced) {
    Answer("<Жук/>");
    EXPECT_EQ(Load(5), "<Жук/>");
    Answer("<New/>");
    EXPECT_EQ(Load(5), "<Жук/>");
    EXPECT_EQ(requests, 1);
    // The copy is UTF-16 in little-endian order: the mark FF FE, then "<" as two bytes. The length
    // 4 is given because the text would otherwise end at the zero byte.
    EXPECT_EQ(engine::ReadFile(folder / "Levels/Main/Lvl_0001.xml")->substr(0, 4), std::string("\xFF\xFE<\0", 4));

    EXPECT_EQ(Load(6), "<New/>");
    EXPECT_EQ(StoredVersion(), 6);
    Answer("<Old/>");
    EXPECT_EQ(Load(4), "<Old/>"); // delivered, but an older file never replaces a newer one
    EXPECT_EQ(StoredVersion(), 6);
    // The server would still say Old, so New can only come from the copy.
    EXPECT_EQ(Load(6), "<New/>");
    // Version -1 goes to the server although a copy exists, and leaves that copy alone, as the
    // next line shows.
    EXPECT_EQ(Load(-1), "<Old/>");
    EXPECT_EQ(Load(6), "<New/>");
}

TEST_F(Files, AnErrorIsNeverTakenForAFile) {
    // An error that carries content, a success without any, a bare error and something that isn't
    // JSON. All of them are reported as 515, even the 404.
    for (const char* broken :
         {R"({"Code":404,"Content":"Not found"})", R"({"Code":200})", R"({"Code":515})", "<html>"}) {
        engine::LogCapture log;
        answer = broken;
        EXPECT_EQ(Load(5), "failed 515") << broken;
        EXPECT_EQ(StoredVersion(), -1);
    }
}

TEST_F(Files, ALostCopyAndAnUpdatedGameFetchAnew) {
    Answer("<A/>");
    Load(0);
    // The noted version outlives the deleted file, so the version alone must not count as a copy.
    engine::Remove(folder / "Levels");
    Answer("<B/>");
    EXPECT_EQ(Load(0), "<B/>");
    EXPECT_EQ(Load(0), "<B/>");
    // One request for A and one for B; the second load of B came from disk.
    EXPECT_EQ(requests, 2);

    // A new build number makes the old copies invalid although the file's version is still 0.
    // After one more request the new copy is used again.
    BuildConfiguration::Instance().buildNumber = 8;
    Answer("<C/>");
    EXPECT_EQ(Load(0), "<C/>");
    EXPECT_EQ(Load(0), "<C/>");
    EXPECT_EQ(requests, 3);
}

TEST_F(Files, TextsComeFromFilesAndAddresses) {
    engine::WriteUtf16File(folder / "level.xml", "<Жук/>");
    // A headless world has a FakeHttp behind its platform, which makes the cast valid. The reply
    // comes after 0.1 seconds, so the world must run before it arrives.
    static_cast<engine::FakeHttp&>(*platform.http).server = [](const engine::HttpCall&) {
        return engine::FakeHttp::Reply{.body = engine::EncodeUtf16("<Far/>"), .delay = 0.1f};
    };
    std::vector<std::string> texts;
    auto take = [&](const std::string& text) { texts.push_back(text); };
    DataStorage::Instance().LoadCachedXML("https://example.com/level.xml", take);
    DataStorage::Instance().LoadCachedXML(folder / "missing.xml", take);
    DataStorage::Instance().LoadCachedXML(folder / "level.xml", take);
    world.Run(std::chrono::seconds(1));
    // The local file is read first and overtakes the delayed address. The missing file never calls
    // take, so there are two texts and not three.
    EXPECT_THAT(texts, testing::ElementsAre("<Жук/>", "<Far/>"));
}

TEST_F(Files, KeysStayInTheirFolder) {
    // Refused are steps to the parent folder, absolute paths, backslashes, empty parts, the empty
    // key and drive letters.
    for (const char* key : {"../x", "a/../x", "/etc/x", "a\\x", "a//x", "", "C:x"})
        EXPECT_FALSE(DataStorage::IsSafeKey(key)) << key;
    EXPECT_TRUE(DataStorage::IsSafeKey("Levels/Chest/1_2"));
    Answer("<A/>");
    Load(0, "../escaped");
    // LoadXML has to respect the rule too: nothing may be written outside the folder.
    EXPECT_FALSE(engine::ReadFile(folder / "../escaped.xml"));
}

TEST_F(Files, LoadersFinishWhenTheirFileIsThere) {
    bool connected = false;
    PlayerDataPorts::Instance().connectStore = [&] { connected = true; };
    auto& bank = world.Create("Bank").Add<BankDataLoader>();
    {
        engine::LogCapture log;
        // No answer is prepared yet, so this load fails. It must leave the loader ready for
        // another try, with neither isDone set nor the store connected.
        bank.Load();
        EXPECT_TRUE(log.Has("loadFailedReason : bankData"));
    }
    EXPECT_FALSE(bank.loadingInProcess);
    EXPECT_FALSE(bank.isDone || connected);
    Answer("<BankData><Item Id='a'/></BankData>");
    bank.Load();
    // The store is connected only once the bank's data is there.
    EXPECT_TRUE(bank.isDone && connected);
    EXPECT_EQ(BankDataLoader::BankData().items[0].itemId, "a");

    Answer("<Moves><Moves Id='1'/></Moves>");
    world.Create("Moves").Add<MovesDataLoader>().Load();
    EXPECT_EQ(MovesDataLoader::MovesData().moves.size(), 1u);
    Answer("<Moves><Moves Id='1'/><Moves Id='2'/></Moves>");
    bool reloaded = false;
    // Reloading replaces data that is already in memory: one entry before, two afterwards.
    MovesDataLoader::ReloadMovesDataXML([&] { reloaded = true; });
    EXPECT_TRUE(reloaded);
    EXPECT_EQ(MovesDataLoader::MovesData().moves.size(), 2u);
}

TEST_F(Files, TheCupsTrackIsExtendedOnce) {
    XMLUtil::AddToCache("cupsData", R"(<Cups><CupsUsualData><CupData CupCount="5"/></CupsUsualData>
        <CupsLoopingData><LoopData><CupData/><CupData/></LoopData></CupsLoopingData></Cups>)");
    size_t steps = CupsDataLoader::CupData().cupsUsualData.cupsData.size();
    // The one usual step is followed by 200 more, taken from the looping data.
    EXPECT_EQ(steps, 201u);
    // Asking again must not extend the track a second time.
    EXPECT_EQ(CupsDataLoader::CupData().cupsUsualData.cupsData.size(), steps);
    // The data read straight from the cache still has its single step, so the extension isn't
    // written back there.
    EXPECT_EQ(XMLUtil::LoadXmlData<CupsData>("cupsData").cupsUsualData.cupsData.size(), 1u);
}

TEST_F(Files, PacksNobodyAnnouncedHaveTheFirstVersion) {
    BundleVersions::Instance().bundlesVersions = {{"Scenes/Offers", 4}};
    EXPECT_EQ(BundleVersions::Instance().GetBundlesVersion("Scenes/Offers"), 4);
    // A pack that isn't in the list counts as version 1.
    EXPECT_EQ(BundleVersions::Instance().GetBundlesVersion("Scenes/Events"), 1);
}

TEST(BuildConfiguration, ComesFromContent) {
    World world{engine::Headless, 1};
    // The content folder has to be there before the configuration is asked for, as its values are
    // read from it.
    world.Get<engine::Content>().AddFolder("content");
    const auto& build = BuildConfiguration::Instance();
    EXPECT_FALSE(build.gameVersion.empty());
    EXPECT_THAT(build.includingConfigsList, testing::Contains("eventsData.xml"));
}

} // namespace
