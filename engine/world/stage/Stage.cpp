/*
 * Keeps a picture in a ring of tiles and draws again what differs from the frame before. Draw
 * compares the things with what is remembered of them and marks stale pixels in the slots; then it
 * plans jobs, prepares the facets they need and lets the crew draw them into the ring. Slots and
 * entries carry the number of the light they were made with, so a new light raises `light`, and
 * tiles with an older number are renewed as the pace allows. Pieces and CopyTo read the ring from
 * where the view begins.
 */
#include "engine/world/stage/Stage.h"

#include <bit>

namespace engine::stage {

static constexpr int TilesForCore = 32;     // whole ones that a core is given in a frame: some 4 ms
static constexpr int FramesToRest = 90;     // after which a thing that has not changed stands still
static constexpr int FramesToForget = 600;  // after which kept samples give their memory back
static constexpr int Margin = 4;            // tiles around the picture that things are prepared for
// What kept samples hold. The other fills go on after the moving things, so they cannot be kept
// beneath them.
static constexpr int Opaque = Bit(Fill::Solid) | Bit(Fill::Shadow);

// One more than fits, for those that are cut by both edges.
static int TilesFor(int pixels) { return (pixels + Tile::Size - 2) / Tile::Size + 1; }

Stage::Stage(int width, int height, Crew& crew)
    : width(width),
      height(height),
      crew(crew),
      columns(TilesFor(width)),
      rows(TilesFor(height)),
      ring(columns * Tile::Size, rows * Tile::Size),
      slots(std::size_t(columns * rows)) {
    for (int i = 0; i < crew.Size(); ++i) members.push_back(std::make_unique<Member>());
}

int Stage::TilesInFrame() const { return TilesForCore * crew.Size(); }

// The order counts: Glide gives the slots their tiles before Compare marks any as stale, and a
// changed thing outdates its old place in Compare and its new one after Prepare, both before Plan
// makes jobs of them.
void Stage::Draw(const Scene& scene, Pace pace) {
    ++frame;
    const bool hasOtherGrid = projection.SetView(scene.view, scene.things);
    const bool hasOtherLight = projection.SetLight(scene.light);
    const bool hasOtherBackground = std::exchange(background, scene.background) != background;
    ring.isOpaque = background >> 24 == 255;
    if (hasOtherLight || hasOtherBackground) ++light;
    if (hasOtherGrid || isDraft) {
        for (Slot& slot : slots) slot.state = Slot::Missing;
        for (auto& [id, entry] : entries) entry.prepared.Forget();
    }
    Glide(scene.view);
    Compare(scene.things, hasOtherGrid || hasOtherLight);

    jobs.clear();
    const auto missing = std::count_if(slots.begin(), slots.end(), [](auto& s) { return s.state == Slot::Missing; });
    // For a crew of 4 the limit is 2 * 32 * 4 = 256 missing tiles.
    if (pace == Pace::Spread && missing > 2 * TilesInFrame()) return DrawDraft(scene);
    Prepare(changed);
    for (const Entry* entry : changed) Outdate(*entry);
    Plan(pace);
    PrepareForJobs();
    crew.Run(jobs.size(), 8,
             [this](std::size_t job, int member) { DrawTile(jobs[job], *members[std::size_t(member)]); });
    for (const auto& [slot, pixels, keeps] : jobs) {
        const int left = FloorMod(slot->x, columns) * Tile::Size, top = FloorMod(slot->y, rows) * Tile::Size;
        ring.Changed(left + pixels.left, top + pixels.top, left + pixels.right, top + pixels.bottom);
    }
}

bool Stage::IsComplete() const {
    return std::all_of(slots.begin(), slots.end(), [&](auto& s) { return s.state == Slot::Drawn && s.light == light; });
}

// ---- what has changed ----

void Stage::Glide(const View& to) {
    // As many tiles are shown as there are slots, so no two share one. With 10 columns, a step
    // from left 0 to 1 brings in tile 10, which falls on the slot of tile 0 and counts as missing.
    view = to;
    const int left = FloorDiv(view.left, Tile::Size), top = FloorDiv(view.top, Tile::Size);
    shown = {left, top, left + columns, top + rows};
    for (int y = shown.top; y < shown.bottom; ++y)
        for (int x = shown.left; x < shown.right; ++x) {
            Slot& slot = SlotAt(x, y);
            if (slot.x != x || slot.y != y) slot.state = Slot::Missing;
            slot.x = x, slot.y = y;
        }
}

// All of a thing that can be seen, except its place, as one number.
static std::uint64_t LookOf(const Thing& thing) {
    std::uint64_t hash = thing.mesh->Stamp();
    // Each value must be four bytes wide. Turning the hash before each one makes their order
    // count.
    auto add = [&](auto... values) {
        ((hash = (std::rotl(hash, 23) ^ std::bit_cast<std::uint32_t>(values)) * 0x9e3779b97f4a7c15), ...);
    };
    add(thing.tint.r, thing.tint.g, thing.tint.b, thing.tint.a, int(thing.casts), thing.whole, thing.firstPart);
    for (const MaterialPtr& m : thing.materials) {
        add(m ? int(m->shader) : -1);
        if (m) add(m->color.r, m->color.g, m->color.b, m->color.a);
        if (!m || !m->picture) continue;
        add(m->picture->id, m->picture->Version(), int(m->repeats));
        add(m->pictureScale.x, m->pictureScale.y, m->pictureOffset.x, m->pictureOffset.y);
    }
    return hash;
}

void Stage::Compare(std::span<const Thing> things, bool hasOtherTiles) {
    visible.clear();
    changed.clear();
    for (const Thing& thing : things) {
        const auto [found, isNew] = entries.try_emplace(thing.id);
        Entry& entry = found->second;
        const std::uint64_t look = LookOf(thing);
        const bool hasChanged = isNew || look != entry.look || !(thing.place == entry.place);
        if (hasChanged) {
            // Before the facets and `isStill` change: the old ones tell which tiles showed the
            // thing and whether kept samples include it.
            Outdate(entry);
            entry.prepared.Forget();
            entry.look = look, entry.place = thing.place, entry.changedAt = frame;
            entry.isStill = isNew || isDraft;  // a draft keeps nothing, and lays all shadows after all surfaces
        } else if (!entry.isStill && frame - entry.changedAt > FramesToRest) {
            // Set before Outdate, which then gives up the kept samples there: they were made
            // without this thing.
            entry.isStill = true;
            Outdate(entry);
        }
        entry.thing = &thing, entry.seenAt = frame;
        if (hasChanged || hasOtherTiles) entry.tiles = projection.TilesOf(thing);
        if ((entry.tiles & shown).IsEmpty()) continue;
        visible.push_back(&entry);
        if (hasChanged) changed.push_back(&entry);
    }
    // With distinct ids, equal counts mean that no entry is left over. Otherwise what is gone
    // outdates its tiles while its facets still exist. Erasing moves no other entry, so the
    // pointers in `visible` stay good.
    if (entries.size() == things.size()) return;
    std::erase_if(entries, [this](auto& known) {
        if (known.second.seenAt != frame) Outdate(known.second);
        return known.second.seenAt != frame;
    });
}

// What was drawn where the thing is, as it was last prepared, is no longer true.
void Stage::Outdate(const Entry& entry) {
    const Area tiles = entry.prepared.Tiles() & shown;
    for (int y = tiles.top; y < tiles.bottom; ++y)
        for (int x = tiles.left; x < tiles.right; ++x) {
            const Prepared::Bin& bin = entry.prepared.At(x, y);
            Slot& slot = SlotAt(x, y);
            slot.stale = slot.stale | bin.pixels;
            // A moving thing is not in the kept samples, so they outlast its changes.
            if (entry.isStill && bin.fills & Opaque) slot.isStillTrue = false;
        }
}

// ---- what is drawn in this frame ----

void Stage::Plan(Pace pace) {
    // Missing tiles are drawn whatever they cost. `left` may thus fall below 0, and then none that
    // waits is renewed.
    int left = pace == Pace::AtOnce ? int(slots.size()) : TilesInFrame();
    for (const Slot& slot : slots) left -= slot.state == Slot::Missing;
    const std::size_t first = nextToRenew;
    for (std::size_t i = 0; i < slots.size(); ++i) {
        const std::size_t index = (first + i) % slots.size();
        Slot& slot = slots[index];
        const bool waits = slot.state == Slot::Drafted || (slot.state == Slot::Drawn && slot.light != light);
        const bool isRenewed = slot.state == Slot::Missing || (waits && left > 0);
        // The next frame goes on behind the last one renewed. If all of 12 slots wait, the start
        // is 10 and 3 are left, then 10, 11 and 0 are renewed and the next start is 1.
        if (waits && isRenewed) --left, nextToRenew = index + 1;
        if (isRenewed) slot.state = Slot::Drawn, slot.light = light, slot.isStillTrue = false;
        Area stale = std::exchange(slot.stale, {});
        // A drafted tile whose turn has not come can forget its stale pixels, as it will be drawn
        // whole.
        if (slot.state != Slot::Drawn) continue;
        if (!stale.IsEmpty()) slot.usedAt = frame;
        if (slot.still && frame - slot.usedAt > FramesToForget) slot.still = nullptr, slot.isStillTrue = false;
        // Tiles take pixels in fours: 5 to 10 becomes 4 to 12.
        stale.left &= ~3, stale.right = (stale.right + 3) & ~3;
        if (isRenewed || !stale.IsEmpty()) jobs.push_back({&slot, isRenewed ? Tile::Whole : stale, false});
    }
    if (isDraft) return CutJobsToView();
    // Keeping samples costs as much as a whole tile, so it takes what the frame has left.
    for (Job& job : jobs)
        if (!job.slot->isStillTrue && job.slot->usedAt == frame) job.keeps = job.pixels == Tile::Whole || left-- > 0;
}

void Stage::Prepare(std::span<Entry* const> some) {
    // Members work at the same time, each on its own entries and with its own scratch. The margin
    // lets a short glide find its facets ready.
    crew.Run(some.size(), 12, [&](std::size_t i, int member) {
        Entry& entry = *some[i];
        entry.prepared.Make(*entry.thing, projection, entry.tiles & shown.Grown(isDraft ? 0 : Margin),
                            members[std::size_t(member)]->scratch);
        entry.preparedLight = light;
    });
}

// What has not changed is prepared only when a tile needs it.
void Stage::PrepareForJobs() {
    std::vector<Entry*> wanted;
    for (Entry* entry : visible) {
        // Ready if made under this light and reaching over the thing's shown tiles. What is not
        // ready but touches no job is left for a later frame.
        if (entry->preparedLight == light && entry->prepared.Tiles().Has(entry->tiles & shown)) continue;
        auto needs = [entry](const Job& job) { return entry->tiles.Has(job.slot->x, job.slot->y); };
        if (std::any_of(jobs.begin(), jobs.end(), needs)) wanted.push_back(entry);
    }
    Prepare(wanted);
}

// Several run at once: each job has its own slot and its own square of the ring, and entries are
// only read.
void Stage::DrawTile(const Job& job, Member& member) {
    Slot& slot = *job.slot;
    member.here.clear();
    bool hasMore = false;  // than what can be kept
    for (const Entry* entry : visible) {
        if (!entry->tiles.Has(slot.x, slot.y) || !entry->prepared.Tiles().Has(slot.x, slot.y)) continue;
        const Prepared::Bin& bin = entry->prepared.At(slot.x, slot.y);
        if (!bin.fills) continue;
        member.here.emplace_back(entry, &bin);
        // Where all is still and opaque, nothing would be laid over kept samples, so none are
        // made.
        hasMore = hasMore || !entry->isStill || bin.fills & ~Opaque;
    }
    auto drawOpaque = [&](Tile& onto, bool still) {
        for (Fill fill : {Fill::Solid, Fill::Shadow})
            for (auto [entry, bin] : member.here)
                if (entry->isStill == still) entry->prepared.Draw(*bin, fill, onto);
    };

    if (job.keeps && hasMore) {
        if (!slot.still) slot.still.reset(new Tile);  // not cleared: that would cost as much as drawing it
        // Whole, even if the job wants less, since later jobs may copy any part.
        slot.still->Start(slot.x, slot.y, Tile::Whole, background);
        drawOpaque(*slot.still, true);
        slot.isStillTrue = true;
    }
    Tile& tile = member.tile;
    if (slot.isStillTrue) {
        tile.Start(*slot.still, job.pixels);
    } else {
        tile.Start(slot.x, slot.y, job.pixels, background);
        drawOpaque(tile, true);
    }
    drawOpaque(tile, false);
    // The order counts: a mark writes keys without colour, and a ghost then colours just the
    // samples whose key equals its own.
    for (Fill fill : {Fill::Veil, Fill::Mark, Fill::Ghost})
        for (auto [entry, bin] : member.here) entry->prepared.Draw(*bin, fill, tile);
    tile.Finish(ring, FloorMod(slot.x, columns) * Tile::Size, FloorMod(slot.y, rows) * Tile::Size, ink);
}

// ---- the picture ----

std::vector<Stage::Piece> Stage::Pieces() const {
    std::vector<Piece> pieces;
    // A piece ends at the edge of the ring or of the picture. In a ring 192 wide, a picture of 128
    // that starts at 100 gives 92 pixels from 100 and 36 from 0. Pieces side by side are equally
    // high, so the last tells how far to go down.
    for (int top = 0; top < height; top += pieces.back().from.Height())
        for (int left = 0; left < width; left += pieces.back().from.Width()) {
            const int x = FloorMod(view.left + left, ring.Width()), y = FloorMod(view.top + top, ring.Height());
            const Area rest{x, y, x + width - left, y + height - top};
            pieces.push_back({rest & Area{0, 0, ring.Width(), ring.Height()}, left, top});
        }
    return pieces;
}

void Stage::CopyTo(Picture& picture) const {
    for (const auto& [from, left, top] : Pieces())
        for (int y = 0; y < from.Height(); ++y)
            std::copy_n(ring.Row(from.top + y) + from.left, from.Width(), picture.Row(top + y) + left);
    picture.Changed();
}

}  // namespace engine::stage
