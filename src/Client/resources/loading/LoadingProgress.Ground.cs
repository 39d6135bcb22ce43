namespace Qinglan;

// In the first minutes after the game was installed, the ground of a map may still be in the making. The way begins when it is
// there; until then the old map stays behind the screen.
partial class LoadingProgress
{
    /// <summary>The part of the bar that this takes.</summary>
    const float PaintedPart = 0.9f;

    bool begun, hurried;
    /// <summary>Where the bar stands when the ground has come.</summary>
    float painted;

    bool AwaitsGround()
    {
        if (begun) return false;
        var map = ConfigDataManager.GetInstance().getMapConfig().getMapData(testtest.mapIdCur);
        if (Map.Coming(map) is not { } percent)
        {
            begun = true;
            return false;
        }
        if (!hurried) Map.Hurry(map);
        hurried = true;
        if (percent != lastPercent) (lastPercent, lastMove) = (percent, Time.RealNow);
        painted = Math.Max(painted, percent / 100f * PaintedPart);
        SetProgressBarPos(painted, "");
        _loadTips.Text = "此地的地图正在绘制，请稍候";
        return true;
    }
}
