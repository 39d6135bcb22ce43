/*
 * Runs a swarm of particles on the processor and draws each as a flat picture. Each frame Advance
 * passes the time to Simulate, which cuts it into short calls of Step; a step moves the living
 * particles, drops the dead and then lets Emit add new ones. Draw later turns each living particle
 * into four corners for Sheet. All of them share the array of particles, whose first slots up to
 * the count are in use, and the clock that Play sets back to zero.
 */
namespace Engine;

/// <summary>A swarm of small pictures: sparks, petals, rings of light.</summary>
public sealed class Particles : Visual
{
    const float LongestStep = 1 / 30f;

    ParticleRecipe recipe = ParticleRecipe.Usual;
    /// <summary>
    /// Stays empty until the first Emit after a recipe is set. Slots from count on hold leftovers,
    /// and removal changes the order.
    /// </summary>
    Particle[] living = [];
    int count;
    /// <summary>
    /// Seconds since the current round began, and the fraction of a particle that the rate has
    /// earned but not yet emitted.
    /// </summary>
    float age, owed;
    /// <summary>
    /// Must not be zero, as the shifts in Chance would then yield zero for ever; Play sets the
    /// lowest bit for this reason.
    /// </summary>
    uint chance = 2463534242;

    struct Particle
    {
        /// <summary>
        /// Measured in the coordinates of Space, or of the node if there is none.
        /// </summary>
        public Vector3 Place, Way;
        public float Age, Life, Size, Turn, Spin;
    }

    /// <summary>Whether new particles appear. Those that fly already finish in any case.</summary>
    public bool Emitting { get; set; } = true;
    /// <summary>The effect goes on while the game's clock stands still.</summary>
    public bool RealTime { get; set; }
    /// <summary>Scales the whole effect.</summary>
    public float Size { get; set; } = 1;
    /// <summary>The node with which particles move once they have appeared; null means the node of this component.</summary>
    public Node? Space { get; set; }

    internal ParticleRecipe Recipe
    {
        get => recipe;
        set
        {
            recipe = value;
            // The array's length follows from the recipe, so Emit has to make a new one. The clock
            // runs on.
            living = [];
            count = 0;
        }
    }

    /// <summary>Starts the effect from the beginning.</summary>
    public void Play()
    {
        (Emitting, age, owed, count) = (true, 0, 0, 0);
        // Copies of one effect that start together should still differ.
        chance = (uint)Id * 2654435769 | 1;
    }

    public void Stop() => Emitting = false;

    /// <summary>Moves the effect on by so many seconds at once.</summary>
    public void Simulate(float seconds)
    {
        // For example, 0.05 seconds become steps of 0.033 and 0.017; zero or less does nothing.
        for (; seconds > 0; seconds -= LongestStep) Step(MathF.Min(seconds, LongestStep));
    }

    public override void OnEnable()
    {
        base.OnEnable();
        // Play switches emitting on, which would undo a Stop made before the component was
        // enabled.
        bool emitting = Emitting;
        Play();
        Emitting = emitting;
    }

    internal override Stage Stage => recipe.Facing == Facing.Ground ? Stage.Flat : Stage.Effect;
    internal override Sphere Bounds => new Sphere(Vector3.Zero, recipe.Reach * Size).Placed(Node);

    internal override void Advance()
    {
        // Without a window nobody sees the particles, so they need not move.
        if (!Host.Headless) Simulate(MathF.Min(RealTime ? Time.RealDelta : Time.Delta, 1));
    }

    internal override void Draw(View view)
    {
        if (!recipe.Texture.Exists) return;
        var space = (Space.Exists ? Space : Node).WorldMatrix;
        var (right, up) = Facings.Axes(recipe.Facing, Node, view);
        (right, up) = (right * Size, up * Size);
        for (int i = 0; i < count; i++) Draw(living[i], space, right, up);
    }

    internal override void CopyFrom(Component source, CloneMap map)
    {
        base.CopyFrom(source, map);
        var from = (Particles)source;
        (Recipe, Emitting, RealTime, Size, Space) = (from.recipe, from.Emitting, from.RealTime, from.Size, map[from.Space]);
    }

    void Draw(in Particle p, in Matrix4x4 space, Vector3 right, Vector3 up)
    {
        // Below 1, as Move drops a particle once its age reaches its life.
        float share = p.Age / p.Life;
        var tint = ParticleRecipe.At(recipe.Tint, share).Faded(ParticleRecipe.At(recipe.Fade, share));
        if (tint.A <= 0) return;
        var at = Vector3.Transform(p.Place, space);
        // Both are half lengths, as the corners lie on either side of the middle.
        float size = p.Size * ParticleRecipe.At(recipe.Grow, share) / 2, tall = size * recipe.Tall;
        if (recipe.Tall == 0) (tall, size) = (size, size * recipe.Texture!.Width / recipe.Texture.Height);
        float turn = p.Turn * MathF.PI / 180;
        if (recipe.Stretch > 0)
        {
            var way = Vector3.TransformNormal(p.Way, space);
            // Dividing by the squared length gives the speed in units of each axis, which already
            // contain Size. Flight straight along right gives x=1, y=0 and a turn of -90 degrees,
            // so that the picture's long side points right.
            float x = Vector3.Dot(way, right) / right.LengthSquared(), y = Vector3.Dot(way, up) / up.LengthSquared();
            turn = MathF.Atan2(-x, y);
            tall += recipe.Stretch * MathF.Sqrt(x * x + y * y) / 2;
        }
        var (sin, cos) = MathF.SinCos(turn);
        var across = (right * cos + up * sin) * size;
        var along = (up * cos - right * sin) * tall;
        if (recipe.Standing) at += along;
        Sheet.Add(at - across + along, at + across + along, at + across - along, at - across - along,
            recipe.Texture!, tint, recipe.Cover);
    }

    void Step(float seconds)
    {
        // Going backwards, the particle that fills the gap has already been moved in this step.
        for (int i = count - 1; i >= 0; i--)
            if (!Move(ref living[i], seconds)) living[i] = living[--count];
        float before = age;
        age += seconds;
        // The -1 lets the burst below fire again, even without a delay.
        if (recipe.Again > 0 && age >= recipe.Again) (before, age) = (-1, age - recipe.Again);
        if (!Emitting || age < recipe.Delay) return;
        // True only in the step that passes the delay; the second test serves a delay of 0, where
        // the first step starts at 0.
        if (before < recipe.Delay || before <= 0)
            for (int i = 0; i < recipe.Burst; i++) Emit();
        if (recipe.Lasts > 0 && age > recipe.Delay + recipe.Lasts) return;
        // At a rate of 20, a step of 1/30 second adds 0.67: the second step reaches 1.33, emits
        // one and keeps 0.33.
        for (owed += recipe.Rate * seconds; owed >= 1; owed--) Emit();
    }

    bool Move(ref Particle p, float seconds)
    {
        p.Age += seconds;
        if (p.Age >= p.Life) return false;
        p.Way.Y -= recipe.Fall * seconds;
        // Without the floor of 0, a strong drag would turn the flight around.
        p.Way *= MathF.Max(1 - recipe.Drag * seconds, 0);
        p.Place += p.Way * seconds;
        p.Turn += p.Spin * seconds;
        if (recipe.Orbit != 0)
            p.Place = Vector3.Transform(p.Place, Matrix4x4.CreateRotationY(recipe.Orbit * seconds * MathF.PI / 180));
        return true;
    }

    void Emit()
    {
        // At least one slot, so that the length no longer reads as not yet made. Once all are
        // taken, further births are dropped.
        if (living.Length == 0) living = new Particle[Math.Clamp(recipe.Most + 2, 1, 2000)];
        if (count == living.Length) return;
        var start = Birthplace();
        // A start in the very middle has no direction to normalize.
        var outwards = start == Vector3.Zero ? Any() : Vector3.Normalize(start);
        var way = recipe.Aim * recipe.Speed.Pick(Chance()) + outwards * recipe.Outwards.Pick(Chance());
        if (Space.Exists && Matrix4x4.Invert(Space.WorldMatrix, out var toSpace))
        {
            // Leads from the node through the world into Space. It is applied only at birth, so
            // the node can move on without its particles.
            toSpace = Node.WorldMatrix * toSpace;
            (start, way) = (Vector3.Transform(start * Size, toSpace), Vector3.TransformNormal(way * Size, toSpace));
        }
        else (start, way) = (start * Size, way * Size);
        living[count++] = new()
        {
            Place = start, Way = way, Life = MathF.Max(recipe.Life.Pick(Chance()), 0.01f),
            Size = recipe.Size.Pick(Chance()), Turn = recipe.Turn.Pick(Chance()), Spin = recipe.Spin.Pick(Chance()),
        };
    }

    Vector3 Birthplace()
    {
        var spread = recipe.Spread;
        if (recipe.From == ParticleRecipe.Area.Point) return Vector3.Zero;
        if (recipe.From == ParticleRecipe.Area.Box)
            return spread * new Vector3(Chance() * 2 - 1, Chance() * 2 - 1, Chance() * 2 - 1);
        // The cube root spreads them evenly: an eighth of the chances falls within half the
        // radius, which holds an eighth of the volume. The square root below does the same for a
        // disc.
        if (recipe.From == ParticleRecipe.Area.Ball) return Any() * spread * MathF.Cbrt(Chance());
        var (sin, cos) = MathF.SinCos(Chance() * MathF.Tau);
        float far = recipe.From == ParticleRecipe.Area.Ring ? 1 : MathF.Sqrt(Chance());
        return new Vector3(cos * far, Chance(), sin * far) * spread;
    }

    /// <summary>A random direction; all are equally likely.</summary>
    Vector3 Any()
    {
        // An even choice of height covers a sphere evenly; at height 0.6 the circle's radius is
        // 0.8.
        float y = Chance() * 2 - 1, flat = MathF.Sqrt(1 - y * y);
        var (sin, cos) = MathF.SinCos(Chance() * MathF.Tau);
        return new(cos * flat, y, sin * flat);
    }

    /// <summary>A random number from 0 to 1. This generator of its own is fast, as effects need thousands of numbers each second.</summary>
    float Chance()
    {
        chance ^= chance << 13;
        chance ^= chance >> 17;
        chance ^= chance << 5;
        // Keeps the upper 24 bits, which a float holds exactly, so 1 itself is never reached.
        return (chance >> 8) / (float)(1 << 24);
    }
}
