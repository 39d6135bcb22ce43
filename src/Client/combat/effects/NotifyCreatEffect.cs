namespace Qinglan;

/// <summary>The server lets something shine on a cell for some seconds.</summary>
[ServerMessage(eG2CType.GS_GSNotifyCreatEffect)]
sealed class NotifyCreatEffect : ServerMessage
{
    public int nPosX, nPosZ, nTime;
    public uint uEffectID;

    protected override void Read(ref FrameReader r) => (nPosX, nPosZ, nTime, uEffectID) = (r.I32(), r.I32(), r.I32(), r.U32());

    protected override void Apply() =>
        EffectManager.Instance.LoadSceneEffect(PathGrid.Center(nPosX, nPosZ), nTime, CommonSourcesPathManager.GetInstance().getPath((int)uEffectID));
}
