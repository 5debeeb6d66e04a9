/*
 * Delivers XML texts by key, either from a copy on the device or through a server request, and
 * hands them to callbacks. LoadXML tries the copy first and falls back to ForceLoadXML, which goes
 * through Fetch and may Store what arrives. Two preference entries per key, version and build,
 * decide whether a copy counts, so the file and its entries have to change together.
 * LoadFromServer uses the same Fetch but leaves the copy alone, and LoadCachedXML works on plain
 * paths and addresses, outside the versions.
 */
#include "playerdata/DataStorage.h"

#include <pugixml.hpp>

#include "engine/platform/Log.h"
#include "foundation/BuildConfiguration.h"
#include "foundation/dialogs/InfoWindow.h"
#include "playerdata/APIFileMessage.h"
#include "playerdata/PlayerDataPorts.h"
#include "playerdata/apicore/api/APIPaths.h"
#include "playerdata/requests/Ask.h"

namespace game {

static std::string BuildKey(const std::string& fileName) { return fileName + "Build"; }

bool DataStorage::IsSafeKey(std::string_view fileName) {
    // The length 3 is given because the literal holds a zero character, at which a plain C string
    // would end.
    if (fileName.empty() || fileName.find_first_of(std::string_view("\\:\0", 3)) != std::string_view::npos)
        return false;
    auto parts = engine::Split(fileName, '/');
    // "Levels/Main/Lvl_0001" passes with three ordinary parts, while "Levels/../x" fails on its
    // second.
    return std::ranges::none_of(parts,
                                [](std::string_view part) { return part.empty() || part == "." || part == ".."; });
}

engine::Path DataStorage::CopyPath(const std::string& fileName) const {
    if (!IsSafeKey(fileName)) return {};
    return platform.folders.persistent / (fileName + ".xml");
}

int DataStorage::StoredVersion(const std::string& fileName) const {
    // The build is compared before the number, so a copy stored as version 7 by another build
    // yields NoVersion, not 7.
    if (platform.preferences->GetText(BuildKey(fileName)) != BuildConfiguration::Instance().FullVersion())
        return NoVersion;
    return platform.preferences->GetInt(VersionKey(fileName), NoVersion);
}

// A file that was cut off or garbled on its way would stop the game at every start.
static bool IsWhole(const std::string& text) {
    pugi::xml_document document;
    // The parse result is thrown away; callers get the text itself and parse it again. The check
    // for a root element refuses text that holds no element at all.
    return document.load_buffer(text.data(), text.size(), pugi::parse_minimal, pugi::encoding_utf8) &&
           document.document_element();
}

void DataStorage::LoadXML(const std::string& fileName, int fileVersion, TextCallback xmlLoaded,
                          TextCallback xmlLoadFailed) {
    // NoVersion is ruled out first, because StoredVersion returns the same value when there is no
    // copy and the two would compare equal.
    if (fileVersion != NoVersion && StoredVersion(fileName) == fileVersion) {
        if (auto text = engine::ReadTextFile(CopyPath(fileName)); text && IsWhole(*text)) return xmlLoaded(*text);
        // Without this a damaged copy would never be replaced: with 7 stored and 7 announced,
        // ForceLoadXML finds 7 < 7 false and skips Store. Once forgotten, the stored version reads
        // as -1, and -1 < 7 lets the fetched text in.
        ForgetCopy(fileName); // it is gone, or damaged
    }
    ForceLoadXML(fileName, fileVersion, std::move(xmlLoaded), std::move(xmlLoadFailed));
}

void DataStorage::ForgetCopy(const std::string& fileName) {
    platform.preferences->Delete(VersionKey(fileName));
    platform.preferences->Save();
}

void DataStorage::ForceLoadXML(const std::string& fileName, int fileVersion, TextCallback xmlLoaded,
                               TextCallback xmlLoadFailed) {
    auto onText = [this, fileName, fileVersion, xmlLoaded = std::move(xmlLoaded)](const std::string& text,
                                                                                  bool fromDevice) {
        // Text that came from the device is not stored, nor is text for a version equal to or
        // below the stored one. The caller gets the text in every case, even when storing fails.
        bool isNew = !fromDevice && fileVersion != NoVersion && StoredVersion(fileName) < fileVersion;
        if (isNew) Store(text, fileName, fileVersion);
        xmlLoaded(text);
    };
    Fetch(fileName, onText, std::move(xmlLoadFailed));
}

void DataStorage::Store(const std::string& fileText, const std::string& fileName, int fileVersion) {
    // The entries are written only after the file, so a refused key or a failed write does not
    // mark a copy as current.
    if (!SaveXML(fileText, fileName)) return;
    platform.preferences->SetInt(VersionKey(fileName), fileVersion);
    platform.preferences->SetText(BuildKey(fileName), BuildConfiguration::Instance().FullVersion());
    platform.preferences->Save();
}

void DataStorage::LoadFromServer(const std::string& fileName, TextCallback xmlLoaded, TextCallback xmlLoadedFail) {
    auto onText = [xmlLoaded = std::move(xmlLoaded)](const std::string& text, bool) { xmlLoaded(text); };
    Fetch(fileName, onText, std::move(xmlLoadedFail));
}

void DataStorage::Fetch(const std::string& fileName, FileCallback fetched, TextCallback failed) {
    // Shared by both ways to fail: a failed request, and an answer whose text is not whole. The
    // cast relies on Ask being made for APIFileMessage below.
    auto fail = [failed = std::move(failed), fileName](const APIReply& reply) {
        bool isHere = static_cast<const APIFileMessage&>(reply).fromDevice;
        // A garbled text from the server is reported as NoConnection, since another try may bring
        // it whole. Only a file from the device counts as damage, as in "eventsData.xml is missing
        // or damaged".
        failed(isHere ? fileName + ".xml is missing or damaged" : NoConnection);
    };
    auto take = [fetched = std::move(fetched), fail](const APIFileMessage& reply) {
        std::string text = reply.ContentText();
        if (!IsWhole(text)) return fail(reply);
        fetched(text, reply.fromDevice);
    };
    Ask<APIFileMessage>(
        {APIPaths::LOAD_XML, {{"file_name", fileName}, {"version", BuildConfiguration::Instance().gameVersion}}}, take,
        fail);
}

bool DataStorage::SaveXML(const std::string& fileText, const std::string& fileName) {
    // Records no version; Store does that. A refused key gives an empty path and false, and
    // nothing is written.
    engine::Path path = CopyPath(fileName);
    return !path.empty() && engine::WriteUtf16File(path, fileText);
}

void DataStorage::LoadCachedXML(const std::string& filePath, TextCallback xmlLoaded) {
    // Without "://" the text is read at once and the callback runs before the return; with it, a
    // routine started on the scheduler calls back later.
    if (filePath.find("://") == std::string::npos) {
        if (auto text = engine::ReadTextFile(filePath)) xmlLoaded(*text);
        return;
    }
    auto download = std::make_unique<engine::RoutineJob>(Download(filePath, std::move(xmlLoaded)));
    world.scheduler.Start(*this, std::move(download));
}

// Both parameters are taken by value, because the routine goes on after LoadCachedXML has returned
// and its arguments may be gone.
engine::Routine DataStorage::Download(std::string address, TextCallback xmlLoaded) {
    auto request = platform.http->Get(address);
    co_await engine::Until([&] { return request->IsDone(); });
    if (request->Succeeded()) xmlLoaded(engine::DecodeText(request->Body()));
}

void ShowFileFailure(const std::string& reason) {
    // Compares the characters with "515", not the pointers, as reason is a std::string. Any other
    // reason becomes part of the damage text.
    if (reason == DataStorage::NoConnection) return PlayerDataPorts::Instance().showNoInternetConnection();
    InfoWindow::Instance().Show(Localize("Error"), Localize("GameDamaged", reason));
}

} // namespace game
