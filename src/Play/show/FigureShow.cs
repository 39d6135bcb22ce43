namespace Play;

/// <summary>A figure or effect from three sides, in the game's own view.</summary>
static class FigureShow
{
    public static void Open(string name, string? clip)
    {
        var template = Pack.BuiltIn.Load<Template>(Shows.Find<Template>("figure", name))!;
        Shows.Camera(new(0, 5.45f, -8.66f), tilt: 30, size: 0.7f);
        for (int i = -1; i <= 1; i++)
        {
            var figure = template.Create(at: new(i * 0.8f, 0, 0));
            figure.LocalAngles = new(0, 180 - i * 60, 0);
            if (clip is not null) Move(figure.GetOrAdd<ClipPlayer>(), clip);
        }
    }

    /// <summary>Moves the figure by one of its own clips, or by any other clip that is named by its path.</summary>
    static void Move(ClipPlayer player, string clip)
    {
        if (player.Play(clip)) return;
        player.Add(clip, Pack.BuiltIn.Load<Clip>(Shows.Find<Clip>("clip", clip))!).Loop = true;
        player.Play(clip);
    }
}
