namespace Pack.Sounds;

/// <summary>Adds the echo of a body or a room to a sound, by giving every sample of the sound the whole answer.</summary>
static class Convolution
{
    const int SmallestBlock = 1 << 15;

    /// <summary>Adds the answer to <paramref name="target"/>. Two channels are computed as one complex signal: either two
    /// sounds with one answer, or one sound with an answer for each ear.</summary>
    public static void Add(Tape target, Tape sound, float[][] answer, double gain = 1)
    {
        int size = SmallestBlock;
        while (size < answer[0].Length * 2) size <<= 1;
        var (real, imaginary) = Padded(answer, 0, answer[0].Length, size);
        Fourier.Forward(real, imaginary);

        int step = size - answer[0].Length + 1, blocks = (sound.Length + step - 1) / step;
        var answers = new Tape?[blocks];
        Parallel.For(0, blocks, block => answers[block] = Answer(sound, block * step, step, size, real, imaginary, gain));
        // The parts are added in a fixed order, so that the sum is always the same to the last bit.
        for (int block = 0; block < blocks; block++)
            if (answers[block] is { } part) target.Add(block * step, part);
    }

    static Tape? Answer(Tape sound, int start, int step, int size, double[] answerReal, double[] answerImaginary, double gain)
    {
        int length = Math.Min(step, sound.Length - start);
        if (sound.Channels.All(c => !c.AsSpan(start, length).ContainsAnyExcept(0f))) return null;
        var (re, im) = Padded(sound.Channels, start, length, size);
        Fourier.Forward(re, im);
        for (int i = 0; i < size; i++)
            (re[i], im[i]) = (re[i] * answerReal[i] - im[i] * answerImaginary[i], re[i] * answerImaginary[i] + im[i] * answerReal[i]);
        Fourier.Back(re, im);
        int end = length + size - step;
        return new Tape(false, Sound(re, end, gain), Sound(im, end, gain));
    }

    static float[] Sound(double[] values, int length, double gain)
    {
        float[] sound = new float[length];
        for (int i = 0; i < length; i++) sound[i] = (float)(values[i] * gain);
        return sound;
    }

    static (double[] Real, double[] Imaginary) Padded(float[][] channels, int start, int length, int size)
    {
        double[] real = new double[size], imaginary = new double[size];
        for (int i = 0; i < length; i++)
        {
            real[i] = channels[0][start + i];
            if (channels.Length == 2) imaginary[i] = channels[1][start + i];
        }
        return (real, imaginary);
    }
}
