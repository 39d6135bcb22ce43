namespace Engine;

/// <summary>Decides by the length of the frames whether the graphics card is quick enough to draw meshes finer than the screen.</summary>
sealed class SpeedWatch
{
    /// <summary>Seconds of work for a frame, on average, beyond which meshes are drawn less finely.</summary>
    const double TooSlow = 0.022;
    /// <summary>Seconds until fine drawing is tried again. They double with each trial that fails.</summary>
    const double FirstPause = 15;

    double usualWork, pause, changed;

    public bool Fine { get; private set; } = true;

    /// <param name="work">Seconds that the last frame took, without the wait for the next one.</param>
    /// <param name="now">Seconds on any clock.</param>
    public void Note(double work, double now)
    {
        // Many long frames count, but not the few that come whenever a scene is loaded.
        usualWork += (Math.Min(work, TooSlow * 2) - usualWork) * 0.03;
        if (Fine && usualWork > TooSlow)
        {
            // If fine drawing went well for longer than the last pause, the game has become slower since, and may soon be quicker again.
            pause = now - changed > pause ? FirstPause : pause * 2;
            (Fine, changed) = (false, now);
        }
        else if (!Fine && usualWork < TooSlow && now - changed > pause) (Fine, changed) = (true, now);
    }
}
