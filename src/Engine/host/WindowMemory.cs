namespace Engine;

/// <summary>Keeps the window's size and full screen for the next start.</summary>
sealed class WindowMemory
{
    const string WidthKey = "windowWidth", HeightKey = "windowHeight", FullKey = "fullScreen";
    const int Largest = 8192;

    (int Width, int Height, bool Full) noted;

    public static HostOptions Recall(HostOptions options)
    {
        App.FullScreen = Prefs.Get(FullKey, false);
        return options with
        {
            Width = Math.Clamp(Prefs.Get(WidthKey, options.Width), Window.SmallestWidth, Largest),
            Height = Math.Clamp(Prefs.Get(HeightKey, options.Height), Window.SmallestHeight, Largest),
        };
    }

    /// <summary>Notes the window's size and whether it is in full screen. The size in full screen is not kept, as the window returns to its own
    /// size.</summary>
    public void Note(int width, int height, bool filled)
    {
        if (noted == (width, height, App.FullScreen)) return;
        noted = (width, height, App.FullScreen);
        Prefs.Set(FullKey, App.FullScreen);
        if (filled) return;
        Prefs.Set(WidthKey, width);
        Prefs.Set(HeightKey, height);
    }
}
