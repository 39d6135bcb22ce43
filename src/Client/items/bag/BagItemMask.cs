namespace Qinglan;

/// <summary>Shades the cell of a potion while it cools down, and counts the seconds.</summary>
sealed class BagItemMask : Component
{
    [Child("mask")] Image _mask = null!;
    [Child("cdtime")] Label _lbCDTime = null!;

    float MaxCdTime;
    double endsAt;
    int shownSeconds;

    /// <param name="CDTime">The whole cooldown in seconds.</param>
    /// <param name="time">The rest of the cooldown in seconds.</param>
    public void DisplayItem(int CDTime, int time)
    {
        (MaxCdTime, endsAt, Enabled) = (Math.Max(CDTime, time), Time.Now + time, true);
        Update();
    }

    public void ResertItem() => DisplayItem(0, 0);

    public override void Update()
    {
        float left = (float)Math.Max(endsAt - Time.Now, 0);
        _mask.Fill = left > 0 ? left / MaxCdTime : 0;
        int seconds = (int)MathF.Ceiling(left);
        if (seconds != shownSeconds) _lbCDTime.Text = seconds > 0 ? $"{seconds}" : "";
        (shownSeconds, Enabled) = (seconds, left > 0);
    }
}
