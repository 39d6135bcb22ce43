namespace Pack.Maps;

/// <summary>Colours of the world, and how to mix them. A colour is a vector of red, green and blue, 1 being
/// full.</summary>
static class Colours
{
    public static readonly Vector3
        RoofTeal = Hex(0x3f7f8c), RoofSlate = Hex(0x5a6f86), RoofJade = Hex(0x4f9a7c), RoofGold = Hex(0xd99a3a),
        Ridge = Hex(0xe2bf78),
        Red = Hex(0xc2402f), RedDark = Hex(0x8a2a26), Beam = Hex(0x2f8076), Gold = Hex(0xf0c35a),
        Plaster = Hex(0xf3e6cb),
        Stone = Hex(0xc9c0b0), StoneDark = Hex(0x8f8a86), Wood = Hex(0x8a5636), WoodDark = Hex(0x76503c),
        Rock = Hex(0xa79d97), RockLow = Hex(0x8f8088), RockHigh = Hex(0xcdbba6), Moss = Hex(0x86a34a),
        Window = Hex(0xf6cc82), Ink = Hex(0x24485c), Snow = Hex(0xf2f6fd);

    public static Vector3 Hex(uint code) => new((code >> 16 & 255) / 255f, (code >> 8 & 255) / 255f,
        (code & 255) / 255f);

    public static Vector3 Mix(Vector3 from, Vector3 to, float part) => from + (to - from) * part;

    /// <summary>Changes smoothly from 0 at "low" to 1 at "high"; "low" may be the larger one.</summary>
    public static float Step(float low, float high, float x)
    {
        x = Math.Clamp((x - low) / (high - low), 0, 1);
        return x * x * (3 - 2 * x);
    }

    public static float Grey(Vector3 colour) => Vector3.Dot(colour, new(0.3f, 0.59f, 0.11f));
}
