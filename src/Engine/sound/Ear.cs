namespace Engine;

/// <summary>How sounds of the world reach the player: those on the screen are near, however far the camera is.</summary>
static class Ear
{
    /// <summary>Distances from the middle of the picture, in halves of its height, up to which a sound is heard in full
    /// and from which on not at all.</summary>
    const float Near = 0.7f, Far = 3.5f;
    /// <summary>How far the ears part at the screen's edge.</summary>
    const float Width = 0.35f;

    /// <summary>Volume, and side from -1 (left) to 1.</summary>
    public static (float Volume, float Side) Hear(Vector3 place)
    {
        if (!Camera.Main.Exists) return (1, 0);
        var seen = Camera.Main.ToScreen(place);
        if (seen.Z <= 0) return (0, 0);
        var away = (new Vector2(seen.X, seen.Y) - App.ScreenSize / 2) / (App.ScreenSize.Y / 2);
        float volume = Math.Clamp((Far - away.Length()) / (Far - Near), 0, 1);
        return (volume * volume, Math.Clamp(away.X * Width, -1, 1));
    }
}
