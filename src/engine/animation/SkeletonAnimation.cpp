/*
 * Plays queues of animations on tracks and draws the bones in the pose that results. Set and Add
 * make entries, Begin puts a queue on its track, and Update moves the front entries on, sends
 * events and signals and turns to the next one. Pose is worked out again only after poseIsOld was
 * set; drawing, bounds and bone lookups share it. Listeners may change the tracks or destroy the
 * object midway, so replaced entries stay in retired until the next Update, and the advancing code
 * checks its entry and IsLive after signals.
 */
#include "engine/animation/SkeletonAnimation.h"

#include <algorithm>

#include "engine/animation/Animations.h"
#include "engine/graphics/Shapes.h"

namespace engine {

static const Register<SkeletonAnimation> known;

// --- entries

float SkeletonEntry::Shown() const {
    // A loop of length 2 shows 1 at time 5. Without a loop the time runs on past the length, so
    // later keys still play.
    if (time <= 0) return 0;
    return loop && clip->length > 0 ? std::fmod(time, clip->length) : time;
}

float SkeletonEntry::TurnAfter(const SkeletonEntry& before) const {
    float length = before.clip->length;
    float end = std::max(length, *queuedAt);
    // The end of the round in which the next one was queued: with length 2, queued at 3, it is 4;
    // queued at exactly 4, it is 6. Without a loop, an animation already over ends at queuedAt
    // itself.
    if (before.loop && length > 0) end = (std::floor(std::max(0.f, *queuedAt) / length) + 1) * length;
    // The result is compared with the time of the earlier entry, which runs at its timeScale, so a
    // delay of 1.5 at scale 2 adds 3.
    return end + delay * before.timeScale;
}

SkeletonAnimation::Entry SkeletonAnimation::Make(std::string_view animation, Repeat repeat) {
    // Stands in for a clip that isn't found, so that clip is never null in an entry.
    static const SkeletonClip nothing;
    auto entry = std::make_unique<SkeletonEntry>();
    entry->clip = Open() ? file->FindClip(animation) : nullptr;
    entry->loop = repeat == Loop;
    entry->frame = GetWorld().clock.frame;
    if (entry->clip) return entry;
    entry->clip = &nothing;
    if (file) {
        GetWorld().Get<Animations>().ReportOnce("The skeleton " + fileName + " has no animation " +
                                                std::string(animation));
    }
    return entry;
}

SkeletonAnimation::Track& SkeletonAnimation::TrackAt(int track) {
    // Growing may move the tracks in memory, so a Track reference from before must not be used
    // after this.
    if (tracks.size() <= static_cast<size_t>(track)) tracks.resize(track + 1);
    return tracks[track];
}

static std::vector<std::unique_ptr<SkeletonEntry>> Queue(std::unique_ptr<SkeletonEntry> only) {
    std::vector<std::unique_ptr<SkeletonEntry>> queue;
    queue.push_back(std::move(only));
    return queue;
}

SkeletonEntry& SkeletonAnimation::Set(std::string_view animation, Repeat repeat, int track) {
    Entry entry = Make(animation, repeat);
    // The entry is on the heap, so this reference stays good while its owner moves into the queue.
    SkeletonEntry& made = *entry;
    Begin(track, Queue(std::move(entry)));
    return made;
}

SkeletonEntry& SkeletonAnimation::Add(std::string_view animation, Repeat repeat, float delay, int track) {
    Entry entry = Make(animation, repeat);
    SkeletonEntry& made = *entry;
    made.delay = delay;
    if (Current(track)) {
        TrackAt(track).entries.push_back(std::move(entry));
    } else {
        // With nothing to wait for, the delay becomes a negative start: 1.5 begins at -1.5 and
        // shows the first frame until 0. The started signal still goes out at once.
        made.time = -delay;
        Begin(track, Queue(std::move(entry)));
    }
    return made;
}

void SkeletonAnimation::Begin(int index, std::vector<Entry> queue) {
    Ref<SkeletonEntry> entry = *queue.front();
    auto plays = [](const Track& track) { return !track.entries.empty(); };
    // A figure that has shown no animation yet has nothing to mix from, so its first one appears
    // at full strength.
    bool mixes = file && file->mix > 0 && (held || std::ranges::any_of(tracks, plays));
    Track& track = TrackAt(index);
    // Must come before held is dropped and the entries are swapped, since Pose is built from both.
    if (mixes) track.from = Pose();
    track.mixLeft = mixes ? file->mix : 0;
    held.reset();
    poseIsOld = true;
    std::swap(track.entries, queue);
    Retire(queue);
    // Retire has sent ended by now; if a listener there replaced this entry, it is no longer
    // announced.
    if (entry) started(entry->clip->name);
}

void SkeletonAnimation::Retire(std::vector<Entry>& entries) {
    // The name belongs to the clip and not to the entry, so it outlasts the moves below. Only the
    // front entry is reported as ended, as the ones behind it never began.
    const std::string* playing = entries.empty() ? nullptr : &entries.front()->clip->name;
    for (Entry& entry : entries) {
        entry->EndLife();
        retired.push_back(std::move(entry));
    }
    entries.clear();
    if (playing) ended(*playing);
}

void SkeletonAnimation::Clear(int track) {
    if (!Current(track)) return;
    // Taken while the track still has its entries; later poses start from it instead of the set-up
    // pose.
    if (file) held = Pose();
    auto before = std::move(TrackAt(track).entries);
    TrackAt(track).entries.clear();
    TrackAt(track).mixLeft = 0;
    Retire(before);
}

SkeletonEntry* SkeletonAnimation::Current(int track) const {
    if (static_cast<size_t>(track) >= tracks.size() || tracks[track].entries.empty()) return nullptr;
    return tracks[track].entries.front().get();
}

float SkeletonAnimation::Duration(std::string_view animation) {
    const SkeletonClip* clip = Open() ? file->FindClip(animation) : nullptr;
    return clip ? clip->length : 0;
}

// --- skeleton

bool SkeletonAnimation::Open() {
    if (!file) file = GetWorld().Get<Animations>().FindSkeleton(fileName);
    return file;
}

void SkeletonAnimation::SetSkeleton(std::string name) {
    // Entries point to clips of the old file, so they go before the file does. Open looks up the
    // new name when it is next needed.
    for (int track = 0; track < static_cast<int>(tracks.size()); ++track) Clear(track);
    fileName = std::move(name);
    file = nullptr;
    ResetPose();
}

void SkeletonAnimation::SetSkin(std::string name) {
    // A name that can't be found leaves the present skin on.
    if (name.empty() || (Open() && file->FindSkin(name))) return skin = std::move(name), void();
    GetWorld().Get<Animations>().ReportOnce("The skeleton " + fileName + " has no skin " + name);
}

void SkeletonAnimation::ResetPose() {
    held.reset();
    poseIsOld = true;
}

void SkeletonAnimation::Awake() {
    if (!firstAnimation.empty() && !Current()) Set(firstAnimation, Repeat{loopsFirst});
}

// --- time

void SkeletonAnimation::Update() {
    retired.clear();
    // The size and IsLive are read anew for each track, because a listener may add tracks or
    // destroy the object.
    for (int track = 0; track < static_cast<int>(tracks.size()) && IsLive(); ++track)
        AdvanceTrack(track, GetWorld().clock.delta * timeScale);
}

void SkeletonAnimation::AdvanceTrack(int index, float seconds) {
    Track& track = tracks[index];
    if (track.entries.empty()) return;
    poseIsOld = true;
    // An entry made in this frame still passes through AdvanceEntry with 0 seconds, so one without
    // length can complete at once.
    if (track.entries.front()->frame == GetWorld().clock.frame) seconds = 0;
    // Neither the timeScale of the figure nor that of an entry stretches the mix.
    track.mixLeft -= GetWorld().clock.delta;
    // Several short animations may pass in one frame; a queue of empty ones must not hold it up.
    for (int passed = 0; passed < 10; ++passed) {
        // Looked up again in each pass, because listeners may have made the tracks grow.
        auto& entries = tracks[index].entries;
        // Set before the playing entry moves on, and only once; TurnAfter needs it.
        if (entries.size() > 1 && !entries[1]->queuedAt) entries[1]->queuedAt = entries[0]->time;
        if (!AdvanceEntry(*entries[0], seconds)) return;
        auto late = TurnToNext(index);
        if (!late) return;
        seconds = *late;
    }
}

// False when a listener led it elsewhere.
bool SkeletonAnimation::AdvanceEntry(SkeletonEntry& entry, float seconds) {
    Ref<SkeletonEntry> still = entry;
    const SkeletonClip& clip = *entry.clip;
    float before = entry.time;
    entry.time += seconds * entry.timeScale;
    // What happens at the very start is not yet behind it.
    bool first = !std::exchange(entry.begun, true);
    // A start at 0 looks from -1, so an event at 0 still lies ahead. A start at 3.25 looks from
    // there.
    float from = first && before == 0 ? -1 : before;
    auto goesOn = [&] { return IsLive() && still; };
    bool reached = VisitEvents(clip.events, from, entry.time, clip.length, entry.loop, [&](const TimedEvent& event) {
        event.action(Owner());
        if (goesOn() && !event.name.empty()) happened(event.name);
        return goesOn();
    });
    if (!reached) return false;

    if (!entry.loop) {
        // The time goes on past the length while nothing follows, so done keeps this to one
        // signal.
        if (entry.time >= clip.length && !std::exchange(entry.done, true)) completed(clip.name);
        return goesOn();
    }
    // Without a length there are no rounds to count, and the division below needs one.
    if (clip.length <= 0) return true;
    // The first end of a round after the old time: with length 2, going from 3.5 to 6.1 completes
    // at 4 and at 6.
    float end = (std::floor(std::max(0.f, before) / clip.length) + 1) * clip.length;
    for (; end <= entry.time && goesOn(); end += clip.length) completed(clip.name);
    return goesOn();
}

std::optional<float> SkeletonAnimation::TurnToNext(int index) {
    auto& entries = tracks[index].entries;
    if (entries.size() < 2) return std::nullopt;
    SkeletonEntry& playing = *entries[0];
    float turn = entries[1]->TurnAfter(playing);
    // A playing entry with a timeScale of 0 never hands over, which also keeps the division below
    // valid.
    if (playing.time < turn || playing.timeScale <= 0) return std::nullopt;

    // Back in seconds: 0.3 past the turn at scale 2 is 0.15 late, and the next entry is moved on
    // by that.
    float late = (playing.time - turn) / playing.timeScale;
    std::vector<Entry> rest(std::make_move_iterator(entries.begin() + 1), std::make_move_iterator(entries.end()));
    // The slots moved from are empty now and must go, because Retire reaches into each entry it
    // gets.
    entries.resize(1);
    Ref<SkeletonEntry> next = *rest.front();
    Begin(index, std::move(rest));
    if (!next || !IsLive()) return std::nullopt;
    return late;
}

// --- looks

const SkeletonPose& SkeletonAnimation::Pose() const {
    if (!poseIsOld) return pose;
    poseIsOld = false;
    // Tracks are applied from the lowest up, so a higher one has the last word on what it moves.
    pose = held ? *held : SkeletonPose::Of(*file);
    for (const Track& track : tracks) {
        if (track.entries.empty()) continue;
        const SkeletonEntry& entry = *track.entries.front();
        pose.Apply(*file, *entry.clip, entry.Shown());
        // The share rises to 1 as the mix runs out: with a mix of 0.2 and 0.05 left it is 0.75.
        if (track.mixLeft > 0) pose.MixWith(track.from, 1 - track.mixLeft / file->mix);
    }
    return pose;
}

const Sprite& SkeletonAnimation::SpriteAt(size_t bone) const {
    // A sprite set by an animation goes before the skin, and the skin before the bone's own. This
    // reads pose directly, so Pose must have been called first, as VisitPictures does.
    if (pose.bones[bone].sprite) return pose.bones[bone].sprite;
    if (const SkeletonSkin* worn = skin.empty() ? nullptr : file->FindSkin(skin))
        for (const auto& wear : worn->wears)
            if (wear.index == bone) return wear.sprite;
    return file->bones[bone].bone->sprite;
}

Matrix SkeletonAnimation::ToWorld() const {
    return Owner().ToWorld() * Matrix{flipX ? -scale : scale, 0, 0, flipY ? -scale : scale};
}

Matrix SkeletonAnimation::BoneToWorld(std::string_view name) {
    auto bone = Open() ? file->FindBone(name) : std::nullopt;
    if (!bone) return ToWorld();
    return ToWorld() * Pose().Places(*file)[*bone];
}

// From the back to the front, with the place in the world and the rectangle there.
template <class Visit> void SkeletonAnimation::VisitPictures(Visit visit) const {
    // WorldBounds can't open the file itself, so it may come here before there is one.
    if (!file) return;
    const SkeletonPose& now = Pose();
    auto places = now.Places(*file);
    auto alphas = now.Alphas(*file);
    Matrix world = ToWorld();
    for (size_t bone : now.DrawOrder()) {
        const Sprite& sprite = SpriteAt(bone);
        if (!sprite || alphas[bone] <= 0) continue;
        const SkeletonBone& look = *file->bones[bone].bone;
        Vec2 pivot = look.pivot.value_or(sprite->pivot);
        Rect area = Rect::Around(pivot, sprite->Size());
        visit(*sprite, area, world * places[bone], look.color.WithAlpha(look.color.a * alphas[bone]));
    }
}

void SkeletonAnimation::Draw(Batch& batch) {
    if (color.a <= 0 || !Open()) return;
    VisitPictures([&](const SpriteData& sprite, const Rect& area, const Matrix& place, const Color& tint) {
        AddSpriteAt(batch, sprite, area, place, PackColor(tint * color.WithAlpha(Clamp01(color.a))));
    });
}

Rect SkeletonAnimation::WorldBounds() const {
    std::optional<Rect> all;
    VisitPictures([&](const SpriteData&, const Rect& area, const Matrix& place, const Color&) {
        Rect bounds = BoundsIn(place, area);
        all = all ? all->With(bounds) : bounds;
    });
    // With no picture visible, the bounds are a single point at the object.
    return all.value_or(Rect{Owner().Position(), Owner().Position()});
}

} // namespace engine
