/*
 * Decodes a whole recording slice by slice into plain samples, so that tests can compare them.
 */
namespace EngineTests;

static class Samples
{
    /// <summary>Unpacks the first channel of a recording, as the game does.</summary>
    public static short[] Of(Recording recording)
    {
        var predictors = new Qoa.Predictor[recording.Channels];
        short[] slice = new short[Qoa.SliceLength * recording.Channels], first = new short[recording.Count];
        // The same predictors go into each call, so the slices are unpacked in order from the
        // start. The inner loop moves the position on, taking one sample of each group of
        // channels.
        for (int at = 0; at < first.Length;)
        {
            int length = recording.Unpack(at, predictors, slice);
            for (int i = 0; i < length; i++) first[at++] = slice[i * recording.Channels];
        }
        return first;
    }
}
