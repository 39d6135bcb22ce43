namespace Qinglan;

// In the first minutes after the game was installed, the ground of a map may still be in the making. The way begins when it is
// there; until then the old map stays behind the screen.
partial class LoadingProgress
{
    /// <summary>The part of the bar that this takes.</summary>
    const float PaintedPart = 0.9f;
    const string Dots = "...";

    bool begun;
    /// <summary>When the painter last told how far it is.</summary>
    DateTime told;
    int dots;
    /// <summary>Where the bar stands when the ground has come.</summary>
    float painted;

    bool AwaitsGround()
    {
        if (begun) return false;
        var map = ConfigDataManager.GetInstance().getMapConfig().getMapData(testtest.mapIdCur);
        if (Map.Coming(map) is not { } coming)
        {
            begun = true;
            return false;
        }
        if (coming.Percent == Pack.LacksRoom)
        {
            TurnBack(map);
            return true;
        }
        if (coming.Told != told)
        {
            // The painter is at work, also while it makes something else first and the number stands still.
            (told, lastMove) = (coming.Told, Time.RealNow);
            // Again each time: a second start of the game takes the mark away.
            Map.Hurry(map);
            // Something moves with each of his words, or the picture would look like a crash. The dots that are still to come keep their room,
            // so that the line stands still.
            dots = (dots + 1) % (Dots.Length + 1);
            _loadTips.Text = $"此地的地图正在绘制，请稍候{Dots[..dots]}{ColorConst.Format("FFFFFF00", Dots[dots..])}";
        }
        painted = Math.Max(painted, coming.Percent / 100f * PaintedPart);
        SetProgressBarPos(painted, "");
        return true;
    }
}
