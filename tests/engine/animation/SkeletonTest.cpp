/*
 * Plays small skeletons written as XML and checks their bone angles, their signals and the
 * vertices they draw. The fixture builds a crane and connects a recorder to its four signals; a
 * test then sets or queues animations, lets time pass with Play, and compares the pose and the
 * recorded words. Poses are also asked for right after a change, with no time passing in between.
 * A last test reads the skeletons of the content folder instead.
 */
#include "AnimationFiles.h"
#include "engine/animation/Animations.h"
#include "engine/animation/BoneFollower.h"
#include "engine/graphics/SpriteCatalogue.h"
#include "engine/platform/LogCapture.h"

namespace {

using namespace engine;
using testing::ElementsAre;
using testing::FloatNear;

struct SkeletonTest : AnimationFiles {
    SkeletonAnimation* crane = nullptr;
    std::vector<std::string> heard;

    void SetUp() override {
        // The arm turns by 90 degrees in one second, the base rises by 4 and sinks again in half a
        // second, and the hook lies behind through its order of -1. The expected numbers below
        // come from these.
        Write("skeletons/Crane", R"xml(<Skeleton>
          <Bone name="base" sprite="base">
            <Bone name="arm" position="0 10" sprite="arm"> <Bone name="hook" position="5 0" sprite="hook" order="-1"/> </Bone>
          </Bone>
          <Skin name="Gold"> <Wear bone="hook" sprite="gold"/> </Skin>
          <Animation name="lift"> <Animate bone="arm" rotation="0:0 1:90"/> <Event time="0.5" name="half"/> </Animation>
          <Animation name="idle"> <Animate bone="base" y="0:0 0.25:4 0.5:0"/> </Animation>
          <Animation name="fade" like="lift"> <Animate bone="hook" alpha="0:1 1:0"/> </Animation>
        </Skeleton>)xml");
        crane = &world.Create("Crane").Add<SkeletonAnimation>();
        crane->SetSkeleton("Crane");
        auto hear = [this](Signal<const std::string&>& signal, std::string what) {
            // The word is captured by value, because the handler outlives this call of hear.
            signal.Connect(*crane, [this, what](const std::string& name) { heard.push_back(what + " " + name); });
        };
        hear(crane->started, "start");
        hear(crane->completed, "complete");
        hear(crane->ended, "end");
        hear(crane->happened, "event");
    }
    float Angle() { return crane->BoneToWorld("arm").Rotation(); }
    Vec2 Hook() { return crane->BoneToWorld("hook").Position(); }
    // Hands over the record and leaves it empty, so each check sees just what came since the one
    // before.
    std::vector<std::string> Heard() { return std::exchange(heard, {}); }
};

TEST_F(SkeletonTest, PlaysOneAfterTheOther) {
    crane->Set("lift");
    crane->Add("idle", crane->Loop);
    // The delay counts from the end of a round of idle: lift ends at 1 s, idle's first round at
    // 1.5 s, and this one starts at 1.7 s. After 1.72 s of play it therefore stands at about 0.02
    // s.
    crane->Add("lift", crane->Once, 0.2f);
    Play(0.51f);
    EXPECT_THAT(Angle(), FloatNear(45, 1.5f));
    EXPECT_THAT(Heard(), ElementsAre("start lift", "event half"));
    Play(0.51f);
    EXPECT_THAT(Heard(), ElementsAre("complete lift", "end lift", "start idle"));
    Play(0.5f);
    EXPECT_THAT(Heard(), ElementsAre("complete idle")) << "the round ends, then the delay";
    Play(0.2f);
    EXPECT_THAT(Heard(), ElementsAre("end idle", "start lift"));
    EXPECT_THAT(crane->Current()->time, FloatNear(0.02f, 0.011f)) << "no time is lost between them";

    // Set takes over at once, so the lift that was cut short ends without being completed.
    crane->Set("idle", crane->Loop);
    EXPECT_THAT(Heard(), ElementsAre("end lift", "start idle"));
    // 1.55 s hold three whole rounds of 0.5 s.
    Play(1.55f);
    EXPECT_THAT(Heard(), ElementsAre("complete idle", "complete idle", "complete idle"));
}

TEST_F(SkeletonTest, StartsAnywhereAndStandsStill) {
    SkeletonEntry& entry = crane->Set("lift");
    // The entry may be changed after Set. At 0.75 s the arm stands at 67.5 degrees, and the event
    // at 0.5 s, which was jumped over, is not heard.
    entry.time = 0.75f;
    entry.timeScale = 0;
    Play(2);
    float frozen = Angle();
    EXPECT_GT(frozen, 60);
    EXPECT_THAT(Heard(), ElementsAre("start lift"));
    entry.timeScale = 2;
    // The two scales multiply: 2 times 0.5 is the normal pace. The remaining 0.25 s are thus not
    // over after 0.2 s, but are after 0.3 s.
    crane->timeScale = 0.5f;
    Play(0.2f);
    EXPECT_THAT(Heard(), ElementsAre());
    Play(0.1f);
    EXPECT_THAT(Heard(), ElementsAre("complete lift"));
    EXPECT_THAT(Angle(), FloatNear(90, 0.01f)) << "the last pose stays";

    crane->Clear();
    EXPECT_THAT(Angle(), FloatNear(90, 0.01f));
    crane->Set("idle");
    EXPECT_EQ(Angle(), 0) << "what the next one doesn't move goes back";
}

TEST_F(SkeletonTest, GoesOverFromWhateverItShowed) {
    Write("skeletons/Soft", R"xml(<Skeleton mix="0.2"> <Bone name="arm"/>
        <Animation name="up"> <Animate bone="arm" rotation="0:90"/> </Animation>
        <Animation name="down"> <Animate bone="arm" rotation="0:-90"/> </Animation>
    </Skeleton>)xml");
    crane->SetSkeleton("Soft");
    crane->Set("up");
    EXPECT_THAT(Angle(), FloatNear(90, 0.01f)) << "the first one has nothing to come from";
    crane->Set("down");
    EXPECT_THAT(Angle(), FloatNear(90, 0.01f));
    Play(0.1f);
    // Half of the 0.2 s mix from 90 to -90 shows 0. The new mix has to start from that shown 0,
    // not from the -90 that down was heading for, so 0.1 s later it is half way to 90, at 45.
    crane->Set("up"); // half way
    EXPECT_THAT(Angle(), FloatNear(0, 0.01f));
    Play(0.1f);
    EXPECT_THAT(Angle(), FloatNear(45, 0.01f));
    // Clear keeps the pose of 45, and the next animation mixes from there although nothing was
    // playing.
    crane->Clear();
    crane->Set("down");
    EXPECT_THAT(Angle(), FloatNear(45, 0.01f));
    Play(0.3f);
    EXPECT_THAT(Angle(), FloatNear(-90, 0.01f));

    auto& unseen = world.Create("Unseen").Add<SkeletonAnimation>();
    unseen.SetSkeleton("Soft");
    unseen.Set("up");
    // No time passes and no pose is asked for between the two calls, yet the mix must start from
    // up's 90.
    unseen.Set("down");
    EXPECT_THAT(unseen.BoneToWorld("arm").Rotation(), FloatNear(90, 0.01f));
}

TEST_F(SkeletonTest, ListenersMayChangeEverything) {
    struct Bell : Component {};
    // The bell is a listener of its own, so its connection can be dropped by itself.
    Bell& bell = crane->Owner().Add<Bell>();
    crane->completed.Connect(bell, [&](const std::string& name) {
        if (name != "lift") return;
        // The handler runs in the middle of the signal that it changes. Without this check of the
        // name and this disconnect, a later lift would run it again.
        crane->completed.Disconnect(bell);
        crane->Set("idle");
        crane->Clear();
    });
    crane->Set("lift");
    Play(1.1f);
    EXPECT_EQ(crane->Current(), nullptr);
    EXPECT_THAT(Heard(),
                ElementsAre("start lift", "event half", "complete lift", "end lift", "start idle", "end idle"));

    // The component is destroyed while its own signal is being sent. From then on crane points to
    // nothing that lives, so just the Ref may be asked.
    crane->completed.Connect(bell, [&](const std::string&) { crane->Owner().DestroyNow(); });
    Ref<SkeletonAnimation> still = crane;
    crane->Set("lift");
    Play(1.1f);
    EXPECT_FALSE(still);
}

TEST_F(SkeletonTest, WrongNamesHoldNobodyUp) {
    LogCapture log;
    // The wrong name costs one message and the queued idle plays in its place; the wrong skin
    // costs the second message.
    crane->Set("lfit");
    crane->Add("idle", crane->Loop);
    Play(0.03f);
    crane->SetSkin("Silver");
    EXPECT_EQ(log.Lines().size(), 2u);
    EXPECT_EQ(crane->Current()->clip->name, "idle");
    crane->SetSkeleton("Nowhere");
    // Without a skeleton, setting, playing and clearing add no message to the one about "Nowhere".
    crane->Set("idle");
    Play(0.03f);
    crane->Clear();
    EXPECT_EQ(log.Lines().size(), 3u);
}

TEST_F(SkeletonTest, TracksAndFollowersAddUp) {
    Object& shadow = world.Create("Shadow");
    BoneFollower& follower = shadow.Add<BoneFollower>();
    follower.skeleton = crane;
    follower.bone = "hook";
    crane->Owner().SetPosition({100, 0});
    crane->scale = 2;
    crane->flipX = true;
    // With the arm at 90 degrees the hook's 5 units point straight up, so x stays that of the
    // owner even when mirrored. Height is base 4 plus arm 10 plus hook 5, doubled by the scale to
    // 38.
    crane->Set("lift").time = 1;
    crane->Set("idle", crane->Loop, 1).time = 0.25f;
    // Holds both tracks at the times just set, while Play still lets the follower move.
    crane->timeScale = 0;
    Play(0.02f);
    EXPECT_THAT(shadow.Position().x, FloatNear(100, 0.01f));
    EXPECT_THAT(shadow.Position().y, FloatNear(2 * (4 + 10 + 5), 0.01f));
    EXPECT_EQ(shadow.Position(), Hook());
}

TEST_F(SkeletonTest, IsDrawnAsOneThingInItsSkin) {
    auto layers = [&] { // of the pictures, from the back to the front
        Batch batch;
        batch.BeginPass({});
        crane->Draw(batch);
        std::vector<uint32_t> alphas;
        // A picture has four vertices of one colour, so the first of each is enough; the alpha is
        // the top byte.
        for (size_t i = 0; i < batch.VertexCount(); i += 4) alphas.push_back(batch.Vertices()[i].color >> 24);
        return alphas;
    };
    crane->Set("fade").time = 0.5f;
    crane->SetAlpha(0.5f);
    // The hook's 0.5 times the crane's 0.5 gives 64 of 255, the other two 128. It comes first
    // because of its order.
    EXPECT_THAT(layers(), ElementsAre(64, 128, 128)) << "the hook lies behind, half gone";
    // At the end of fade the hook's alpha is 0, and it is left out of the batch rather than drawn
    // unseen.
    crane->Current()->time = 1;
    crane->Current()->timeScale = 0;
    Play(0.01f);
    EXPECT_THAT(layers(), ElementsAre(128, 128));
    EXPECT_EQ(Angle(), crane->BoneToWorld("arm").Rotation());
    EXPECT_THAT(Angle(), FloatNear(90, 0.01f)) << "like lift";
    crane->SetSkin("Gold");
    EXPECT_EQ(crane->Skin(), "Gold");
    crane->SetAlpha(0);
    EXPECT_THAT(layers(), ElementsAre());
}

// Every figure that the game ships can be read, and the hero has what the map and the levels play.
TEST(ShippedSkeletons, AreWhole) {
    World world(Headless, 1);
    auto& content = world.Get<Content>();
    content.AddFolder("content");
    LogCapture log;
    constexpr std::string_view folder = "animations/skeletons/";
    // List gives whole addresses, while FindSkeleton wants the name below the folder.
    for (const std::string& address : content.List(folder))
        EXPECT_TRUE(world.Get<Animations>().FindSkeleton(address.substr(folder.size()))) << address;
    // A skeleton that loads but complains fails here as well.
    EXPECT_EQ(log.Lines().size(), 0u);

    const SkeletonFile& goose = *world.Get<Animations>().FindSkeleton("Goose");
    for (const char* name :
         {"1__stand_Goose", "2__fly 3_balloons_Goose", "3__fly 2_balloons_Goose", "5__fly 1_balloons_Goose",
          "3__explosion_1_Goose", "4__explosion_2_Goose", "6__explosion_3_and_down_Goose", "7__down_idle_Goose",
          "8__down_stand_Goose", "9__start_balloons_Goose"}) {
        const SkeletonClip* clip = goose.FindClip(name);
        // Has to be an ASSERT, since the clip is read next.
        ASSERT_TRUE(clip) << name;
        EXPECT_GT(clip->length, 0) << name;
    }
}

} // namespace
