/*
 * Scatters short sounds over a stretch of the tape. Add works out the number of grains and the
 * length of the stretch, then draws each grain's place, length, loudness and pitch. AddBubble
 * renders a gliding sine for layers with a tone, AddCrumb filtered noise for those with a band.
 * Picks share the layer's Dice, so their order decides the result.
 */
namespace Pack.Sounds;

/// <summary>Very many short sounds, such as falling stones, or bubbles with "tone", written as "grains 26 over .08 band 2200..7500 decay .014". On
/// loops, "rate" is their number a second. "front" puts more of them at the beginning.</summary>
static class GrainLayer
{
    public static void Add(LayerSound sound)
    {
        var layer = sound.Layer;
        bool tonal = layer.Has("tone");
        if (!tonal && !layer.Has("band")) throw layer.Fault("grains need a band or a tone");
        double seconds = layer.Has("rate") ? sound.TapeSeconds : sound.Number("over", 0.1) * sound.Speed;
        // Without a rate the count is the layer's first value; with neither, no grain is made. A
        // rate of 10 on a tape of 6 seconds gives 60.
        int count = (int)(layer.Has("rate") ? sound.Number("rate", 10) * seconds : layer.Values.Length > 0 ? layer.Read(layer.Values[0], sound.Dice).At(0) : 0);
        double front = sound.Number("front", 0), spread = sound.Number("spread", 0) / 100;
        Value hertz = sound.Value(tonal ? "tone" : "band", "1000"), decay = sound.Value("decay", ".01"), level = sound.Value("level", "1");
        Value up = sound.Value("up", "1"), q = sound.Value("q", "2");
        for (int i = 0; i < count; i++)
        {
            // A front above 0 crowds the grains towards the start: with front 1, a draw of 0.5
            // lands at 0.25 of the stretch.
            double place = Math.Pow(sound.Dice.Next(), 1 + front), length = decay.Pick(sound.Dice) * sound.Speed;
            double loudness = sound.Gain * level.Pick(sound.Dice) * (front == 0 ? 1 : 1 - 0.6 * place), pitch = hertz.Pick(sound.Dice) * sound.Pitch;
            long start = (long)((sound.At + place * seconds) * Units.Rate);
            var sides = sound.Sides(spread * sound.Dice.Either());
            if (tonal) AddBubble(sound, start, (int)(length * Units.Rate), pitch, up.Pick(sound.Dice), loudness, sides);
            else AddCrumb(sound, start, (int)(length * Units.Rate), pitch, q.At(0), loudness, sides);
        }
    }

    /// <param name="up">How much higher the tone of the bubble ends.</param>
    static void AddBubble(LayerSound sound, long start, int length, double hertz, double up, double loudness, (double, double) sides)
    {
        double phase = 0;
        for (int i = 0; i < length; i++)
        {
            double done = (double)i / length;
            phase += hertz * Math.Pow(up, done) / Units.Rate;
            // The rise takes 60 samples or a tenth of the length, whichever is shorter, so it
            // never fills a short bubble.
            sound.Add(start + i, loudness * Math.Sin(Math.Tau * phase) * Units.Fading(done, 1) * Units.Smooth(i / Math.Min(60.0, length * 0.1)), sides);
        }
    }

    static void AddCrumb(LayerSound sound, long start, int length, double hertz, double q, double loudness, (double, double) sides)
    {
        // Each grain gets a new filter, so nothing of the previous one rings on.
        var band = Filter.Band(hertz, q);
        for (int i = 0; i < length; i++)
            sound.Add(start + i, loudness * 2.5 * band.Next(sound.Dice.Either()) * Units.Fading((double)i / length, 1) * Units.Smooth(i / 12.0), sides);
    }
}
