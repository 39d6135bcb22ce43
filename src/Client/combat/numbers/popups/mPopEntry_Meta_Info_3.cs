namespace Qinglan;

/// <summary>The place, the size and the opacity of a pop-up's sprite at one moment. Lengths are those of the world.</summary>
readonly record struct PopKey(float Time, Vector3 Centre, Vector2 Size, float Alpha);

/// <summary>A sprite and its whole motion, which is fixed when the pop-up appears.</summary>
sealed record PopQuad(string Sprite, PopKey[] Keys)
{
    public PopKey At(float time)
    {
        int next = 1;
        while (next < Keys.Length - 1 && Keys[next].Time < time) next++;
        var (from, to) = (Keys[next - 1], Keys[next]);
        float part = Math.Clamp((time - from.Time) / (to.Time - from.Time), 0, 1);
        return new(time, Vector3.Lerp(from.Centre, to.Centre, part), Vector2.Lerp(from.Size, to.Size, part), float.Lerp(from.Alpha, to.Alpha, part));
    }
}

/// <summary>How one kind of pop-up moves. Each curve has one value for each of the four times. Lengths are those of the world.</summary>
abstract class mPopEntry_Meta_Info_3
{
    static readonly mPopEntry_Meta_Info_3 wound = new multoPop_Meta_Info { x_offsetCurve = [0, 0.05f, 0.2f, 0.25f] },
        cure = new multoPop_Meta_Info(), word = new sinlePop_Meta_Info { width = 0.36f, height = 0.21f };

    public float[] timePoint = [0, 0.15f, 0.9f, 1.4f];
    public float[] x_offsetCurve = [0, 0, 0, 0], y_offsetCurve = [0, 0.2f, 0.5f, 0.6f];
    public float[] x_scaleCurve = [0.3f, 1.3f, 1, 1], y_scaleCurve = [0.3f, 1.3f, 1, 1], alphaCurve = [1, 1, 1, 0];
    public float width = 0.075f, height = 0.14f;

    public static mPopEntry_Meta_Info_3 Of(PopEntryType type) =>
        !mPopEntryV2.isMultiply(type) ? word : type == PopEntryType.beSkillTreat ? cure : wound;

    /// <summary>The whole motion of one of the pop-up's sprites.</summary>
    public PopQuad Fill(mPopValue value, int sprite) => new(value.value[sprite], [.. timePoint.Select((time, key) => new PopKey(time,
        value.pos + new Vector3(x_offsetCurve[key] * (value.isFacingRright ? 1 : -1), y_offsetCurve[key], 0) + Shift(value, sprite, key),
        new(width * x_scaleCurve[key], height * y_scaleCurve[key]), alphaCurve[key]))]);

    protected virtual Vector3 Shift(mPopValue value, int sprite, int key) => Vector3.Zero;
}

/// <summary>The motion of a word.</summary>
sealed class sinlePop_Meta_Info : mPopEntry_Meta_Info_3;

/// <summary>The motion of a number, whose sprites stand side by side around the point. A number near the viewer rises less.</summary>
sealed class multoPop_Meta_Info : mPopEntry_Meta_Info_3
{
    const float Near = -2, Lower = 0.5f;

    protected override Vector3 Shift(mPopValue value, int sprite, int key) =>
        new((sprite + 0.5f - value.value.Count / 2f) * width * x_scaleCurve[key], key > 0 && value.pos.Z < Near ? -Lower : 0, 0);
}
