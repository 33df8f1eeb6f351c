// The ways to fetch a file.
#pragma once
#include "content/batch/DownloadFile.h"

namespace GameEngine::Download {

// Piece by piece. It goes on where an attempt or a whole game broke off, as long as the server's file is the same.
class HttpDownLoad : public DownloadFile {
  public:
    std::uint64_t pieceSize = 1 << 20;
    DESCRIBED

  private:
    Task<> Attempt() override;
    void Resume(const std::string& version);
    void Store(const std::string& piece);
    void Discard();
    std::string PartFolder() const;

    std::string part;  // what has arrived lies in this file, named after the server's version
};

// In one request.
class HttpDownLoadAsync : public DownloadFile {
  public:
    DESCRIBED

  private:
    Task<> Attempt() override;
};

// In one request; a bundle comes from the cache if it is there, and is handed to the GameAssetManager.
class GameWebRequest : public DownloadFile {
  public:
    DESCRIBED

  private:
    Task<> Attempt() override;
};

}  // namespace GameEngine::Download
