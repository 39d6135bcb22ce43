namespace Qinglan;

// In the first minutes after the game was installed, the ground of a map may still have to be painted. The loading begins only when the ground is
// ready. Until then the old map stays behind the loading screen.
partial class LoadingProgress
{
    /// <summary>The part of the bar that the painting of the ground takes.</summary>
    const float PaintedPart = 0.9f;
    const string Dots = "...";

    bool begun;
    /// <summary>When the painter of the ground last reported its progress.</summary>
    DateTime told;
    int dots;
    /// <summary>The part of the bar that the painting has filled, from which the loading goes on.</summary>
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
        if (Map.Obstacle(map) is { } obstacle)
        {
            TurnBack(map, obstacle);
            return true;
        }
        if (coming.Told != told)
        {
            // The painter is at work, even if the percentage stands still because it is painting something else first.
            (told, lastMove) = (coming.Told, Time.RealNow);
            // The painter is asked each time to prefer this map, as a second start of the game deletes the request.
            Map.Hurry(map);
            // The number of dots behind the text changes with each report, or the screen would look like a crash. The remaining dots are transparent,
            // so that the text keeps its place.
            dots = (dots + 1) % (Dots.Length + 1);
            _loadTips.Text = $"此地的地图正在绘制，请稍候{Dots[..dots]}{ColorConst.Format("FFFFFF00", Dots[dots..])}";
        }
        painted = Math.Max(painted, coming.Percent / 100f * PaintedPart);
        SetProgressBarPos(painted, "");
        return true;
    }
}
