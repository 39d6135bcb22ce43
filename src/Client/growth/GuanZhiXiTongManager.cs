namespace Qinglan;

/// <summary>Holds the offices at the court for now.</summary>
sealed partial class GuanZhiXiTongManager
{
    public static GuanZhiXiTongManager Instance => One<GuanZhiXiTongManager>.Instance;

    public Dictionary<int, GuanZhiVo> GuanZhiInfoHash { get; } = [];
}
