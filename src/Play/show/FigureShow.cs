namespace Play;

/// <summary>A figure or effect from three sides, in the game's own view.</summary>
static class FigureShow
{
    public static void Open(string name, string clip)
    {
        var template = Shows.Template("figure", name);
        Shows.Camera(new(0, 5.5f, -8.7f), tilt: 30, size: 0.8f);
        for (int i = -1; i <= 1; i++)
        {
            var figure = template.Create(at: new(i * 0.8f, 0, 0));
            figure.LocalAngles = new(0, 180 - i * 60, 0);
            foreach (var player in figure.All<ClipPlayer>())
                if (!player.Play(clip)) Log.Info($"{name} has no clip {clip}");
        }
    }
}
