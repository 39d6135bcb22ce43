/*
 * Asks for a waiting award by its number, and keeps the list in tempPackageManager in step with
 * the server.
 */
namespace Qinglan;

sealed class GetAwardSysAward(uint u32index) : ClientRequest(eC2GType.C2G_GetAwardSysAward)
{
    protected override void Write(FrameWriter w) => w.U32(u32index);
}

/// <summary>Tells which awards have begun to wait for the player, or have been claimed.</summary>
[ServerMessage(eG2CType.G2C_NoticeUpDataAwardSys)]
sealed class NoticeUpDataAwardSys : ServerMessage
{
    const byte Added = 1, Removed = 2;

    byte u8OperateType;
    List<int> awards = [];

    protected override void Read(ref FrameReader r)
    {
        u8OperateType = r.U8();
        // Any other operation leaves the list empty, so Apply then only redraws.
        if (u8OperateType is Added or Removed) awards = r.List(r.U8(), static (ref r) => r.I32());
    }

    protected override void Apply()
    {
        var waiting = tempPackageManager.Instance;
        awards.ForEach(u8OperateType == Added ? waiting.AddTempAward : waiting.RemoveTempAward);
        // Both displays read tempPackageManager, so they are refreshed after the list has changed.
        tempPackageView.packageView?.DisPlayTempBagInfo();
        if (MainView.mainView.Exists) MainView.mainView.ShowTempPackage();
    }
}
