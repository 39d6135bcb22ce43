namespace Pack.Maps;

/// <summary>Turns a rendered picture into a painted one.</summary>
static class Brush
{
    const int reach = 2;

    /// <summary>The painted colour of a pixel: mostly the mean colour of the calmest of the four squares around it. This gives flat dabs of colour
    /// with crisp edges.</summary>
    public static Vector3 Stroke(Vector3[] colours, int width, int at)
    {
        float calmest = float.MaxValue;
        var dab = Vector3.Zero;
        for (int corner = 0; corner < 4; corner++)
        {
            int dx = (corner & 1) * 2 - 1, dy = ((corner >> 1) * 2 - 1) * width;
            Vector3 sum = default, squares = default;
            for (int j = 0; j <= reach; j++)
                for (int i = 0; i <= reach; i++)
                {
                    var colour = colours[at + j * dy + i * dx];
                    sum += colour;
                    squares += colour * colour;
                }
            const float count = (reach + 1) * (reach + 1);
            var mean = sum / count;
            var spread = squares / count - mean * mean;
            float unrest = spread.X + spread.Y + spread.Z;
            if (unrest < calmest) (calmest, dab) = (unrest, mean);
        }
        return Tone(Colours.Mix(dab, colours[at], 0.35f));
    }

    static Vector3 Tone(Vector3 colour) => new(Tone(colour.X), Tone(colour.Y), Tone(colour.Z));

    /// <summary>Softly dims the brightest values, and gives the others a little more contrast.</summary>
    static float Tone(float value)
    {
        value = Math.Clamp(value, 0, 1.4f);
        if (value > 0.8f) value = 0.8f + 0.2f * (1 - MathF.Exp((0.8f - value) / 0.2f));
        return value + 0.36f * (value - 0.5f) * value * (1 - value);
    }
}
