namespace Qinglan;

/// <summary>Holds the stages and looks of wings for now.</summary>
sealed partial class WingManager
{
    public static WingManager Instance => One<WingManager>.Instance;

    public Dictionary<uint, WingVO> WingHash { get; } = [];
    public Dictionary<uint, WingModelVo> WingHashModel { get; } = [];
}
