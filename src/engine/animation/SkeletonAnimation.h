#pragma once

#include "engine/Signal.h"
#include "engine/animation/SkeletonPose.h"
#include "engine/graphics/Drawable.h"

namespace engine {

// One animation on its way, or waiting for the one before it. Set its members right after it was made; keep a
// `Ref<SkeletonEntry>` to reach it later.
class SkeletonEntry : public Living {
public:
    const SkeletonClip* clip = nullptr; // always there once it was made
    bool loop = false;
    float time = 0;      // into the animation: 3.25 starts in the middle, -1 waits a second on the first frame
    float timeScale = 1; // 0 holds the first frame
    float delay = 0;     // seconds after the end of the one before, or from now where that is over

private:
    friend class SkeletonAnimation;
    bool begun = false;
    bool done = false;
    uint64_t frame = 0;            // the time of this frame was over before it began
    std::optional<float> queuedAt; // where the one before it was when this became the next

    // The time at which the animation is shown.
    float Shown() const;
    // Of the animation before it, when this one takes over.
    float TurnAfter(const SkeletonEntry& before) const;
};

// Shows a figure of bones and plays its animations, in the world as well as in a canvas. It is sorted as one thing.
//
//     <SkeletonAnimation skeleton="Goose" animation="1__stand_Goose"/>
//
//     goose.Set("7__down_idle_Goose");
//     goose.Add("1__stand_Goose", goose.Loop, 1.5f); // 1.5 s after that one has ended
//
// Higher tracks play on top of lower ones: what they don't move is left to those. An animation that the skeleton
// doesn't have is reported once and counts as one without length, so whoever waits for its end gets on.
class SkeletonAnimation final : public Drawable {
public:
    enum Repeat : bool { Once, Loop };

    float timeScale = 1;
    float scale = 1; // figures are drawn in the units of their sprites, half a pixel each for most
    bool flipX = false;
    bool flipY = false;

    // With the name of the animation. A listener may set another one, remove itself or destroy the object.
    Signal<const std::string&> started;
    Signal<const std::string&> completed; // one that loops tells of every round
    Signal<const std::string&> ended;     // another one took its place, or the track was cleared
    Signal<const std::string&> happened;  // an event with a name; with that name

    // Plays it now, instead of all that was on the track.
    SkeletonEntry& Set(std::string_view animation, Repeat repeat = Once, int track = 0);
    // Plays it after what is on the track; a looping one ends its round first.
    SkeletonEntry& Add(std::string_view animation, Repeat repeat = Once, float delay = 0, int track = 0);
    // Nothing plays any more, but the figure stays as it is.
    void Clear(int track = 0);
    // Null for an empty track.
    SkeletonEntry* Current(int track = 0) const;

    bool Has(std::string_view animation) { return Open() && file->FindClip(animation); }
    // 0 for one that it doesn't have.
    float Duration(std::string_view animation);

    void SetSkeleton(std::string name);
    // An empty name takes off every skin.
    void SetSkin(std::string name);
    const std::string& Skin() const { return skin; }
    // What a cleared track left behind goes.
    void ResetPose();
    void SetAlpha(float alpha) { color.a = alpha; }

    // In the world; that of the object itself for a bone that it doesn't have.
    Matrix BoneToWorld(std::string_view bone);

    void Awake();
    void Update();
    void Draw(Batch& batch) override;
    Rect WorldBounds() const override;

    template <class V> static void Fields(V& v) {
        Drawable::Fields(v);
        v("skeleton", &SkeletonAnimation::fileName);
        v("skin", &SkeletonAnimation::skin);
        v("animation", &SkeletonAnimation::firstAnimation);
        v("loop", &SkeletonAnimation::loopsFirst);
        v("timeScale", &SkeletonAnimation::timeScale);
        v("scale", &SkeletonAnimation::scale);
        v("flipX", &SkeletonAnimation::flipX);
        v("flipY", &SkeletonAnimation::flipY);
    }
    template <class V> static void Operations(V& v) {
        v("Play", &SkeletonAnimation::Play);
        v("SetSkin", &SkeletonAnimation::SetSkin);
    }

private:
    using Entry = std::unique_ptr<SkeletonEntry>;
    struct Track {
        std::vector<Entry> entries; // the first one plays
        SkeletonPose from;          // what was shown when it began
        float mixLeft = 0;
    };

    bool Open();
    Entry Make(std::string_view animation, Repeat repeat);
    Track& TrackAt(int track);
    // The first of the queue plays now, instead of all that was on the track.
    void Begin(int track, std::vector<Entry> queue);
    void Retire(std::vector<Entry>& entries);
    void Play(std::string animation) { Set(animation); }

    void AdvanceTrack(int track, float seconds);
    bool AdvanceEntry(SkeletonEntry& entry, float seconds);
    // The seconds by which the next one is late; none while the playing one stays.
    std::optional<float> TurnToNext(int track);

    const SkeletonPose& Pose() const;
    const Sprite& SpriteAt(size_t bone) const;
    Matrix ToWorld() const;
    template <class Visit> void VisitPictures(Visit visit) const;

    std::string fileName;
    std::string skin;
    std::string firstAnimation; // played from the beginning, where nobody has set another one
    bool loopsFirst = true;

    const SkeletonFile* file = nullptr;
    std::vector<Track> tracks;
    std::vector<Entry> retired; // of this frame: listeners may still be reading them
    std::optional<SkeletonPose> held;
    mutable SkeletonPose pose;
    mutable bool poseIsOld = true;
};

} // namespace engine
