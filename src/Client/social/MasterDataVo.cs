namespace Qinglan;

/// <summary>A master and his pupil; holds only what titles need, for now.</summary>
[Unbuilt]
sealed class MasterDataVo
{
    public string MasterName = "";

    /// <summary>1: he has a task for the player.</summary>
    public byte u8RenWuState;
}

partial class JiangHuManager
{
    /// <summary>Whoever has applied last.</summary>
    public MasterDataVo currentApplyVo = new();
}
