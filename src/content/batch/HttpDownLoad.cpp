/*
 * Carries out one attempt at a file in three ways. HttpDownLoad first asks for size and version,
 * then fetches ranges and keeps them in a part file or in memory, so that a later attempt can go
 * on from there. HttpDownLoadAsync takes the body of a single request. GameWebRequest does the
 * same, but also opens bundles and registers them. Fetched bodies end in Accept; a piece that
 * cannot be stored, a wrong range or a bad bundle leaves Attempt as a Failure.
 */
#include "content/batch/HttpDownLoad.h"

#include "content/gameassets/GameAssetManager.h"
#include "engine/core/Files.h"
#include "engine/core/Random.h"
#include "engine/device/HttpHead.h"
#include "frame/files/Digest.h"
#include "frame/files/FileManage.h"
#include "frame/files/FileManager.h"

namespace GameEngine::Download {

using engine::HttpMethod;
namespace Files = IO::FileManage;

DESCRIBE_LAYOUT(HttpDownLoad, Component, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(HttpDownLoadAsync, Component, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(GameWebRequest, Component, FIELDS(), ACTIONS())

static std::string WithQuery(const std::string& url, const std::string& query) {
    // With the query 7, shop.json becomes shop.json?7, and shop.json?a=1 becomes shop.json?a=1&7.
    return url + (url.find('?') == url.npos ? '?' : '&') + engine::UrlEncode(query);
}

// No cache on the way has an answer for it.
static std::string Fresh(const std::string& url) {
    return WithQuery(url, std::to_string(engine::The<engine::Random>().Range(0, INT32_MAX)));
}

// ---- piece by piece ----

std::string HttpDownLoad::PartFolder() const { return savePath + "Temp"; }

void HttpDownLoad::Discard() {
    if (mFileInfo.isLocalSave) engine::DeleteFolder(PartFolder());
    data.clear();
    storedSize = 0;
}

// Without a version nothing tells that the beginning still fits.
void HttpDownLoad::Resume(const std::string& version) {
    // On disk, a part file of this version may come from an earlier run. In memory, the bytes
    // count if this object last saw the same version.
    const std::string before = std::exchange(part, PartFolder() + "/" + Nuvo::ByteUtility::Hash(version));
    const bool isKnown = mFileInfo.isLocalSave ? engine::FileExists(part) : part == before;
    if (isKnown) storedSize = mFileInfo.isLocalSave ? std::uint64_t(Nuvo::IO::FileManager::GetSize(part)) : data.size();
    // Needs totalSize to be set already. A changed version drops the old parts along with their
    // folder.
    if (!isKnown || version.empty() || storedSize > totalSize) Discard();
}

void HttpDownLoad::Store(const std::string& piece) {
    if (!mFileInfo.isLocalSave)
        data += piece;
    else if (!Files::AppendAllText(part, piece))
        throw Failure{410, "Create stream object failure."};
    storedSize += piece.size();
}

Task<> HttpDownLoad::Attempt() {
    if (!mFileInfo.hashCode.empty() && !savePath.empty() && Files::GetFileHash(savePath) == mFileInfo.hashCode) {
        totalSize = storedSize = mFileInfo.size;
        co_return;
    }
    const std::string url = Fresh(DownLoadPath());
    const auto head = co_await Request(HttpMethod::Head, url);
    const auto length = engine::HeaderOf(head, "Content-Length");
    totalSize = length ? std::strtoull(length->c_str(), nullptr, 10) : 0;
    Resume(engine::HeaderOf(head, "ETag").value_or(""));

    std::optional<std::string> whole;
    while (!whole && (storedSize < totalSize || totalSize == 0)) {
        // With 2500000 bytes in all and 2097152 stored, count is 402848 and the range is
        // 2097152-2499999, both ends included. An unknown length gives 0 and no range, and then a
        // 200 is the one answer that gets through.
        const std::uint64_t count = std::min(pieceSize, totalSize - storedSize);
        const std::string range = count ? engine::Format("{0}-{1}", storedSize, storedSize + count - 1) : "";
        auto answer = co_await Request(HttpMethod::Get, url, range);
        if (answer.status == 200)  // a server that knows no ranges
            whole = std::move(answer.body);
        else if (answer.body.empty() || answer.body.size() > count)
            throw Failure{answer.status, "another range came than was asked for"};
        else
            Store(answer.body);
    }
    if (!whole) whole = mFileInfo.isLocalSave ? Files::ReadBytes(part) : std::move(data);
    // The bytes are all in `whole` by now. If reading them failed, the next attempt starts from
    // nothing.
    Discard();
    if (!whole) throw Failure{410, "Create stream object failure."};
    Accept(std::move(*whole));
}

// ---- in one request ----

Task<> HttpDownLoadAsync::Attempt() {
    auto answer = co_await Request(HttpMethod::Get, Fresh(DownLoadPath()));
    Accept(std::move(answer.body));
}

Task<> GameWebRequest::Attempt() {
    const bool isBundle = mFileInfo.savePath.ends_with(".ab");
    auto bundle = isBundle && mFileInfo.isCache ? Res::BundleCache::Open(CacheName(), mFileInfo.hashCode) : nullptr;
    if (!bundle) {
        auto answer = co_await Request(HttpMethod::Get,
                                       isBundle ? WithQuery(DownLoadPath(), mFileInfo.hashCode) : DownLoadPath());
        // Opened before Accept, so that an answer that is no bundle is not taken as the file.
        if (isBundle) bundle = Nuvo::AssetBundle::Open(Nuvo::OpenText(answer.body));
        if (isBundle && !bundle) throw Failure{422, "it is no bundle"};
        Accept(std::move(answer.body));
    }
    if (isBundle) Res::GameAssetManager::Bundles().AddAssetBundle(bundle, mFileInfo.savePath);
}

}  // namespace GameEngine::Download
