// Draws things into a picture that is kept from frame to frame, in tiles, and draws again only what is no longer true.
//
//   - A thing that has not changed costs nothing. Where one moves, the samples of all that stands still are kept.
//   - The tiles lie as on a ring: when the camera glides, one that comes into view takes the place of one that has
//     left.
//   - What would be too much for one frame is spread over several. After a change of the light the tiles are renewed
//     one after the other. After a new zoom, a turn or a leap, a coarse draft stands in for those whose turn has not
//     come.
#pragma once
#include <unordered_map>

#include "engine/core/Crew.h"
#include "engine/world/stage/Prepared.h"

namespace engine::stage {

class Stage {
  public:
    Stage(int width, int height, Crew& crew);

    struct Scene {
        std::span<const Thing> things;
        View view;
        Lighting light;
        Picture::Pixel background = 0;  // clear, unless it is opaque
    };
    enum class Pace { Spread, AtOnce };
    void Draw(const Scene& scene, Pace pace);
    // Whether nothing was left for later frames.
    bool IsComplete() const;
    // Of the last drawing, wholly or in part.
    int TilesDrawn() const { return int(jobs.size()); }

    // The picture lies in up to four pieces of the ring.
    struct Piece {
        Area from;
        int left, top;
    };
    std::vector<Piece> Pieces() const;
    const Picture& Ring() const { return ring; }
    void CopyTo(Picture& picture) const;

    const int width, height;

  private:
    // A thing, as it is remembered.
    struct Entry {
        const Thing* thing = nullptr;
        Matrix place;
        std::uint64_t look = 0;
        Area tiles;
        Prepared prepared;
        int preparedLight = -1, seenAt = 0, changedAt = 0;
        bool isStill = true;
    };
    // A tile's place in the ring.
    struct Slot {
        enum State { Missing, Drafted, Drawn } state = Missing;
        int x = 0, y = 0, light = 0, usedAt = 0;
        Area stale;
        std::unique_ptr<Tile> still;
        bool isStillTrue = false;
    };
    struct Job {
        Slot* slot;
        Area pixels;
        bool keeps;  // the samples of what stands still
    };
    struct Member {
        Tile tile;
        Prepared::Scratch scratch;
        std::vector<std::pair<const Entry*, const Prepared::Bin*>> here;
    };

    Slot& SlotAt(int x, int y) { return slots[std::size_t(FloorMod(y, rows) * columns + FloorMod(x, columns))]; }
    int TilesInFrame() const;
    void Glide(const View& view);
    void Compare(std::span<const Thing> things, bool hasOtherTiles);
    void Outdate(const Entry& entry);
    void Prepare(std::span<Entry* const> some);
    void Plan(Pace pace);
    void PrepareForJobs();
    void DrawTile(const Job& job, Member& member);
    void DrawDraft(const Scene& scene);
    void CutJobsToView();
    void TradeMemoryWithDraft();

    Crew& crew;
    const int columns, rows;
    Picture ring;
    std::vector<Slot> slots;
    std::vector<std::unique_ptr<Member>> members;
    Projection projection;
    View view;
    Area shown;  // tiles
    Picture::Pixel background = 0;
    std::unordered_map<int, Entry> entries;
    std::vector<Entry*> visible, changed;
    std::vector<Job> jobs;
    std::size_t nextToRenew = 0;
    int frame = 0, light = 0;
    bool isDraft = false;  // of another stage: it is drawn anew every time
    float ink = 1;
    std::unique_ptr<Stage> draft;
    std::unique_ptr<Picture> drafted;
};

}  // namespace engine::stage
