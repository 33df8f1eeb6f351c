// Many small pictures that come, fly and fade: sparkles, petals, confetti. It runs by the clock, whether or not
// somebody looks, because the game waits for its end. It can stand in the world and on a canvas; lengths are in its own
// units.
#pragma once
#include "engine/core/Curve.h"
#include "engine/core/Loop.h"
#include "engine/media/Sprite.h"
#include "engine/world/Camera.h"

namespace engine {

struct Span {  // a value by chance between two
    float min = 0, max = 0;
    static bool Read(std::string_view text, Span& span);  // one number is both
    DESCRIBED
};

struct Burst {
    float time = 0;
    int count = 10;
    DESCRIBED
};

enum class EmitterShape { Point, Circle, Box };
DESCRIBED_ENUM(EmitterShape)

class ParticleSystem : public Graphic, public Sorted {
  public:
    // ---- how they come ----
    float duration = 1;  // of one round
    float delay = 0;
    bool looping = false;
    bool playOnAwake = true;
    Span rate{10, 10};  // a second
    List<Burst> bursts;
    int maxParticles = 200;
    EmitterShape shape = EmitterShape::Point;
    Vec2 area;           // radii of the circle, or size of the box
    Span angle{0, 360};  // where they fly to, in degrees from the right
    // ---- what they are ----
    std::string sprite;  // none: soft dots
    void SetSprite(std::string path);
    Span lifetime{1, 1}, velocity{100, 100}, size{20, 20}, spin, startRotation;
    Vec2 gravity;
    float drag = 0;  // the share of the speed that is lost in a second
    Curve sizeOverLife{{{0, 1}, {1, 1}}}, alphaOverLife{{{0, 1}, {1, 0}}};
    List<Color> colors;      // each takes one of them
    bool followNode = true;  // off: once they have come, they stay where they are
    TimeKind timeKind = TimeKind::Scaled;

    // With those on the nodes below, unless told otherwise.
    void Play(bool withChildren = true);
    // No more come; those that are there fly on. Clear takes them away too.
    void Stop(bool withChildren = true, bool clear = false);
    void Clear(bool withChildren = true);
    void SetRate(float min, float max) { rate = {min, max}; }
    bool IsEmitting() const { return emitting; }
    bool IsAlive(bool withChildren = true) const;
    int Count() const { return int(particles.size()); }
    // Seconds until the last one has gone; 0 for one that loops.
    double Length() const;
    // From its start to that time, at once.
    void Simulate(double seconds);
    // Once the last one has gone after a play.
    Signal<> stopped;
    Task<> Ended();

    void OnEnable() override;
    void OnDisable() override;
    void Paint(Painter& painter, Box) override;
    bool Hits(Box, Vec2) override { return false; }
    DESCRIBED

  private:
    struct Particle {
        Vec2 at, speed;
        float age, life, size, angle, spin;
        Color color;
    };
    void Step(double seconds);
    void Emit(double from, double to);
    void Add(float age);
    void Move(float seconds);
    float Pick(Span span) const;

    std::vector<Particle> particles;
    SpritePtr shown;
    double time = 0, owed = 0;  // owed: the part of the next one that is due
    bool emitting = false, alive = false;
    Connection frames;
};

}  // namespace engine
