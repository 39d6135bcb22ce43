namespace Qinglan;

/// <summary>The panel that tells of a new title: it slides in, the title's name appears, and after a while the panel closes. The next title replaces
/// the one before.</summary>
sealed class MsgWink : Component
{
    const float Stay = 10;

    public readonly record struct winkWork(string msg, float time);

    static MsgWink? _wink;

    [Child("bg")] public Node bg = null!;
    [Child("label")] public Label label = null!;
    [Child("InfoShow (1)/detail/label")] public Label atribute = null!;
    [Child("InfoShow (1)/condition/label")] public Label condition = null!;

    /// <summary>Seconds that the panel takes to slide in, and then the name to appear.</summary>
    public float winkTime;
    /// <summary>Seconds for which the name stays.</summary>
    public float showTime = Stay;
    public readonly List<winkWork> works = [];

    public static bool IsShown => getWink() is { bg.Active: true };

    public static MsgWink? getWink() => _wink.Exists ? _wink : null;
    public static void setWink(MsgWink wink) => _wink = wink;
    public static void StopWink() => getWink()?.stopWink();
    public static void CloseFloatUI() => getWink()?.Active = false;

    public static void StartWink(string msg, string atrribute, string condision, float appearTime)
    {
        if (getWink() is not { } wink) return;
        wink.works.Add(new(msg, appearTime));
        (wink.atribute.Text, wink.condition.Text) = (atrribute, condision);
        wink.Active = true;
        wink.nextWink();
    }

    public override void Wake()
    {
        bg.Active = false;
        label.Enabled = false;
    }

    /// <summary>Closes the notice when a cut-scene hides it, as the routine that would close it later is stopped too.</summary>
    public override void OnDisable() => stopWink();

    /// <summary>Shows the next title. False if none is waiting.</summary>
    public bool nextWink()
    {
        if (works.Count == 0) return false;
        var (msg, time) = works[0];
        works.RemoveAt(0);
        label.Text = msg;
        (winkTime, showTime) = (time / 4, Stay);
        StopRoutines();
        Run(safeEnd());
        if (bg.Active)
        {
            ShowName();
            return true;
        }
        bg.Active = true;
        label.Enabled = false;
        Play(bg, TweenKind.Move, ShowName);
        return true;
    }

    public void stopWink()
    {
        StopRoutines();
        works.Clear();
        Active = bg.Active = false;
    }

    void ShowName()
    {
        label.Enabled = true;
        Play(label.Node, TweenKind.Fade, () => Run(endWink()));
    }

    IEnumerator endWink()
    {
        yield return Wait.Seconds(showTime);
        if (!nextWink()) stopWink();
    }

    /// <summary>Closes the panel after a longer time, in case its movements were interrupted and never ended.</summary>
    IEnumerator safeEnd()
    {
        yield return Wait.Seconds(showTime * 3);
        stopWink();
    }

    /// <summary>Plays an animation of the layout, which says how the node moves. Only its duration is set here.</summary>
    void Play(Node node, TweenKind kind, Action finished)
    {
        if (Tween.On(node, kind) is not { } tween)
        {
            finished();
            return;
        }
        (tween.Seconds, tween.Finished) = (winkTime, finished);
        tween.Restart();
    }
}
