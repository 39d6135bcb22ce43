namespace Engine;

/// <summary>The particles of an effect, one kind of them in a line; <see cref="ParticleRecipe"/> says what the words
/// mean. Two numbers stand for a random value between them, but "grow", "fade" and "tint" list the values over the
/// life of a particle.
/// <code>
/// ring particles pic=Effect/Texture/ring burst=1 life=0.5 size=1.2 grow=0,1 fade=1,1,0 tint=ffd860 face=ground
/// sparks particles 0,0.4,0 pic=Effect/Texture/spark burst=20 life=0.2,0.4 out=1,2.5 drag=3 stretch=0.1
/// </code></summary>
sealed class ParticleKind : LayoutKinds
{
    const string Keys = "order real pic burst rate delay lasts again life from spread aim speed out orbit fall drag "
        + "size tall standing stretch angle spin face grow fade tint cover";

    public override IEnumerable<LayoutKind> All => [new("particles", Keys, Add, DrawKinds.NeedPicture)];

    static void Add(Node node, LayoutPart part) => node.Add<Particles>(p =>
    {
        p.Order = part.Whole("order", 0);
        p.RealTime = part.Has("real");
        p.Recipe = Read(part);
    });

    static ParticleRecipe Read(LayoutPart part)
    {
        var usual = ParticleRecipe.Usual;
        return new()
        {
            Texture = DrawKinds.Picture(part),
            Burst = part.Whole("burst", 0), Rate = part.Number("rate", 0), Delay = part.Number("delay", 0),
            Lasts = part.Number("lasts", 0), Again = part.Number("again", 0), Life = Range(part, "life", usual.Life),
            From = part.Choice("from", usual.From), Spread = part.Vector("spread", default),
            Aim = part.Vector("aim", Vector3.UnitY), Speed = Range(part, "speed", default), Outwards = Range(part, "out", default),
            Orbit = part.Number("orbit", 0), Fall = part.Number("fall", 0), Drag = part.Number("drag", 0),
            Size = Range(part, "size", usual.Size), Tall = part.Number("tall", 1), Standing = part.Has("standing"),
            Stretch = part.Number("stretch", 0), Turn = Range(part, "angle", default), Spin = Range(part, "spin", default),
            Facing = part.Choice("face", usual.Facing), Grow = Course(part, "grow", usual.Grow), Fade = Course(part, "fade", usual.Fade),
            Tint = Colours(part), Cover = part.Number("cover", usual.Cover),
        };
    }

    static ParticleRecipe.Span Range(LayoutPart part, string key, ParticleRecipe.Span usual)
    {
        float[] numbers = Course(part, key, [usual.Low, usual.High]);
        return new(numbers[0], numbers[^1]);
    }

    static float[] Course(LayoutPart part, string key, float[] usual)
    {
        if (part.Get(key) is not { } text) return usual;
        if (Numbers.TryParse(text, out float[] numbers)) return numbers;
        part.Fault($"{key}={text}: numbers belong here");
        return usual;
    }

    static Color[] Colours(LayoutPart part)
    {
        try
        {
            return [.. part.Get("tint", "ffffff").Split(',').Select(Color.Hex)];
        }
        catch (FormatException e)
        {
            part.Fault(e.Message);
            return [Color.White];
        }
    }
}
