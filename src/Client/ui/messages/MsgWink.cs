namespace Qinglan;

/// <summary>The panel that tells of a new title: it slides in, the title's name appears, and after a while it goes. The next
/// title takes the place of the one before.</summary>
sealed class MsgWink : Component
{
    const float Stay = 10;

    public readonly record struct winkWork(string msg, float time);

    static MsgWink? _wink;

    [Child("bg")] public Node bg = null!;
    [Child("label")] public Label label = null!;
    [Child("InfoShow (1)/detail/label")] public Label atribute = null!;
    [Child("InfoShow (1)/condition/label")] public Label condition = null!;

    /// <summary>Seconds in which the panel slides, and then the name appears.</summary>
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

    /// <summary>What would end the notice stops when a cut-scene hides it.</summary>
    public override void OnDisable() => stopWink();

    /// <summary>False if no title waits.</summary>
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

    /// <summary>The end of a panel whose movements were interrupted.</summary>
    IEnumerator safeEnd()
    {
        yield return Wait.Seconds(showTime * 3);
        stopWink();
    }

    /// <summary>The layout says how the node moves, this only how long.</summary>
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
