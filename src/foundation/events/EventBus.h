#pragma once

#include <map>
#include <typeindex>

#include "engine/World.h"

namespace game {

// Marks the records that travel on the event bus.
struct IEvent {};

// Screens, offers, the level and the map tell each other about moments in the game without knowing each other. A record
// is given to all who wait for its type, at once and in the order in which they subscribed. Who is unsubscribed or
// destroyed meanwhile is passed over; who subscribes meanwhile waits for the next record.
class EventBus : public engine::Service {
public:
    template <std::derived_from<IEvent> Record>
    void Subscribe(engine::Living& owner, std::function<void(const Record&)> handler) {
        ChannelOf<Record>().signal.Connect(owner, std::move(handler));
    }
    template <std::derived_from<IEvent> Record> void Unsubscribe(const engine::Living& owner) {
        ChannelOf<Record>().signal.Disconnect(owner);
    }
    template <std::derived_from<IEvent> Record> void Post(const Record& record) { ChannelOf<Record>().signal(record); }

private:
    struct AnyChannel {
        virtual ~AnyChannel() = default;
    };
    template <class Record> struct Channel : AnyChannel { engine::Signal<const Record&> signal; };

    template <class Record> Channel<Record>& ChannelOf() {
        auto& channel = channels[typeid(Record)];
        if (!channel) channel = std::make_unique<Channel<Record>>();
        return static_cast<Channel<Record>&>(*channel);
    }

    std::map<std::type_index, std::unique_ptr<AnyChannel>> channels;
};

// The one bus of the game.
struct UniversalEventBus {
    static game::EventBus& EventBus() { return engine::World::Current().Get<game::EventBus>(); }
};

// A list of handlers apart from the bus, for records that only concern who builds from the player record.
struct StaticEventBus : game::EventBus {
    static StaticEventBus& Instance() { return engine::World::Current().Get<StaticEventBus>(); }
};

} // namespace game
