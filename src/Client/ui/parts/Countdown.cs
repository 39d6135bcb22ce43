using System.Globalization;

namespace Qinglan;

/// <summary>Counts down on its label, by the server's clock. If the countdown ends while the label is hidden, the callback runs when the label is
/// shown again.</summary>
sealed class Countdown : Component
{
    const int Minute = 60, Hour = 3600, Day = 86400;

    /// <summary>The text of the label, in which {0} stands for the time.</summary>
    public string Format = "{0}";

    long end, shown;
    bool running;
    Action? whenEnded;

    /// <summary>The seconds that are left; 0 while no countdown runs.</summary>
    public long Left => running ? Math.Max(0, end - Global.getServetTime()) : 0;

    public void For(long seconds, Action? ended = null) => Until(Global.getServetTime() + seconds, ended);

    public void Until(long serverTime, Action? ended = null)
    {
        (end, whenEnded, running) = (serverTime, ended, true);
        ShowLeft();
    }

    /// <summary>Stops the countdown. The label keeps its text, and the callback does not run.</summary>
    public void Stop() => running = false;

    public override void Update()
    {
        if (!running) return;
        if (Left != shown) ShowLeft();
        if (shown > 0) return;
        running = false;
        whenEnded?.Invoke();
    }

    public static string Text(long seconds) => seconds switch
    {
        >= Day => $"{seconds / Day}天{seconds % Day / Hour}小时",
        >= Hour => $"{seconds / Hour:00}:{seconds % Hour / Minute:00}:{seconds % Minute:00}",
        > 0 => $"{seconds / Minute:00}:{seconds % Minute:00}",
        _ => "00:00",
    };

    void ShowLeft()
    {
        shown = Left;
        Node.Get<Label>().Text = string.Format(CultureInfo.InvariantCulture, Format, Text(shown));
    }
}
