namespace Engine;

/// <summary>How sounds of the world reach the player: those on the screen are near, however far the camera is.</summary>
static class Ear
{
    /// <summary>Distances from the listener on the screen, in halves of its height, up to which a sound is heard in full
    /// and from which on not at all.</summary>
    const float Near = 0.7f, Far = 3.5f;
    /// <summary>How far a sound moves to one side for each half of the screen's height between it and the listener.</summary>
    const float Width = 0.35f;

    /// <summary>Volume of the sounds of a node, and their side from -1 (left) to 1. Nodes that no camera shows are not heard.</summary>
    public static (float Volume, float Side) Hear(Node source)
    {
        if (CameraOf(source) is not { } camera) return (0, 0);
        var seen = camera.ToScreen(source.WorldPosition);
        if (seen.Z <= 0 && !camera.Orthographic) return (0, 0);
        var here = Audio.Listener is { Exists: true } listener ? camera.ToScreen(listener.WorldPosition) : new(App.ScreenSize / 2, 0);
        var away = new Vector2(seen.X - here.X, seen.Y - here.Y) / (App.ScreenSize.Y / 2);
        float volume = Math.Clamp((Far - away.Length()) / (Far - Near), 0, 1);
        return (volume * volume, Math.Clamp(away.X * Width, -1, 1));
    }

    /// <summary>The first camera that shows the node's layer, as the ground and the figures on it may have a camera each.</summary>
    static Camera? CameraOf(Node source)
    {
        foreach (var camera in Camera.InOrder)
            if ((camera.Layers >> source.Layer & 1) != 0) return camera;
        return null;
    }
}
