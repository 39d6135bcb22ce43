namespace Qinglan;

/// <summary>A master and his pupil; holds only what titles need, for now.</summary>
sealed partial class MasterDataVo
{
    public string MasterName = "";
}

partial class JiangHuManager
{
    /// <summary>Whoever has applied last.</summary>
    public MasterDataVo currentApplyVo = new();
}
