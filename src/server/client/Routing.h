#pragma once

#include "server/local/BaseServerImpl.h"

// Which way a request takes: decided from what is known, without asking anybody.
namespace game {

enum class Route {
    Far,        // to the game's server
    Here,       // answered by this device
    StoredFile, // a rule or level file that may lie here already
};
Route ChooseRoute(InternetConnectionType connection, const RequestFlags& flags, const Request& request, bool online);

enum class FileSource { Server, SavedCopy, Shipped, Nowhere };
struct FileState {
    static constexpr int NoCopy = -1;
    int savedVersion = NoCopy;
    int serverVersion = 0; // negative: the server told none
    bool shipped = false;
    bool online = false;
};
FileSource ChooseFileSource(const FileState& file);

} // namespace game
