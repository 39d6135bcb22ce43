namespace Pack.Sounds;

/// <summary>The echo of a hall, made of noise whose high tones die away sooner.</summary>
/// <param name="Seconds">The time until the echo is silent.</param>
/// <param name="Size">How large the hall is, from 0 to 1.</param>
sealed record Room(double Seconds, double Size)
{
    /// <summary>The frequency of each band of the echo, how long the band rings compared to the whole, and how strongly.</summary>
    static readonly (double Hertz, double Ring, double Strength)[] bands =
    [
        (125, 1.05, 0.55), (250, 1.1, 0.85), (500, 1.05, 1), (1000, 1, 0.95), (2000, 0.82, 0.72), (4000, 0.56, 0.45), (8000, 0.32, 0.22),
    ];

    /// <summary>Adds what the room answers to the sound of one channel.</summary>
    public void AddTo(Tape tape, float[] sound, double gain = 1)
    {
        var sent = new Tape(tape.Ring, sound);
        Filter.High(180).Run(sent);
        Filter.Shelf(5000, -4, above: true).Run(sent);
        var dice = new Dice("room");
        float[][] answer = [.. tape.Channels.Select(_ => Reverberation(dice))];
        double power = answer.Average(side => side.Sum(x => (double)x * x));
        for (int ear = 0; ear < answer.Length; ear++)
        {
            for (int i = 0; i < answer[ear].Length; i++) answer[ear][i] /= (float)Math.Sqrt(power);
            AddWalls(answer[ear], ear, dice);
        }
        Convolution.Add(tape, sent, answer, gain);
    }

    float[] Reverberation(Dice dice)
    {
        int late = (int)((0.004 + 0.016 * Size) * Units.Rate), length = (int)(Math.Min(Seconds * 1.05, 6) * Units.Rate);
        float[] answer = new float[late + length];
        foreach (var (hertz, ring, strength) in bands)
        {
            Filter first = Filter.Band(hertz, 1.1), second = first;
            double loud = strength * Math.Sqrt(1000 / hertz), fading = 1, fade = Units.Fading(1.0 / Units.Rate, Seconds * ring);
            for (int i = 0; i < length; i++, fading *= fade)
                answer[late + i] += (float)(loud * fading * Units.Smooth(i / ((0.006 + 0.030 * Size) * Units.Rate)) * second.Next(first.Next(dice.Either())));
        }
        return answer;
    }

    /// <summary>Adds the first echoes, which come one by one, to the ears in turn.</summary>
    void AddWalls(float[] answer, int ear, Dice dice)
    {
        const int walls = 14, length = 40;
        for (int wall = ear; wall < walls; wall += 2)
        {
            int at = (int)(Units.Rate * (0.006 + 0.055 * Size * (wall + dice.Next()) / walls));
            double strength = 0.032 * Math.Exp(-wall * 0.11) * (dice.Next() < 0.5 ? -1 : 1);
            for (int i = 0; i < length && at + i < answer.Length; i++) answer[at + i] += (float)(strength * Math.Exp(-i / 6.0));
        }
    }
}
