/*
 * Decides by plain comparison whether a request goes out, is answered here or is served from a
 * file, and where such a file comes from.
 */
#include "server/client/Routing.h"

#include "playerdata/apicore/api/APIPaths.h"

namespace game {

Route ChooseRoute(InternetConnectionType connection, const RequestFlags& flags, const Request& request, bool online) {
    if (connection == InternetConnectionType::ONLY_LOCAL) return Route::Here;
    // fromServer is looked at before onDevice, so it wins when both are set.
    if (connection == InternetConnectionType::ONLY_INTERNET || request.fromServer) return Route::Far;
    if (request.onDevice) return Route::Here;
    if (flags.internetConnectionPrefer) return online ? Route::Far : Route::Here;
    if (!flags.internetConnectionNeed) return Route::Here;
    return request.name == APIPaths::LOAD_XML ? Route::StoredFile : Route::Far;
}

FileSource ChooseFileSource(const FileState& file) {
    using enum FileSource;
    // Saved version 3 against 5 downloads when online; offline, or when the server has 3 or told
    // none, the copy serves.
    if (file.savedVersion != FileState::NoCopy)
        return file.savedVersion < file.serverVersion && file.online ? Server : SavedCopy;
    if (file.shipped && (file.serverVersion < 0 || !file.online)) return Shipped;
    return file.online ? Server : Nowhere;
}

} // namespace game
