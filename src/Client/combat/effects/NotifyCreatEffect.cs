/*
 * Turns the cell and effect number that Read takes from the frame into a place and a path for the
 * effect manager.
 */
namespace Qinglan;

/// <summary>The server shows an effect on a cell for some seconds.</summary>
[ServerMessage(eG2CType.GS_GSNotifyCreatEffect)]
sealed class NotifyCreatEffect : ServerMessage
{
    public int nPosX, nPosZ, nTime;
    public uint uEffectID;

    protected override void Read(ref FrameReader r)
    {
        // These reads follow the order of the message's fields; swapping two would mix up their
        // values.
        nPosX = r.I32();
        nPosZ = r.I32();
        nTime = r.I32();
        uEffectID = r.U32();
    }

    protected override void Apply() =>
        EffectManager.Instance.LoadSceneEffect(PathGrid.Center(nPosX, nPosZ), nTime, CommonSourcesPathManager.GetInstance().getPath((int)uEffectID));
}
