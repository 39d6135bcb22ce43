/*
 * Carries requests about lines to the server, and its news about them into ChannelManager. Read
 * stores a message's values in fields, and Apply acts on them. A list of lines replaces the known
 * ones, while a switch only opens or closes a line that is already known.
 */
namespace Qinglan;

sealed class GCAskChnnelList() : ClientRequest(eC2GType.C2G_AskChannelList)
{
    protected override void Write(FrameWriter w) { }
}

sealed class GCAskChnnelChange(byte channel) : ClientRequest(eC2GType.C2G_AskChannelChangel)
{
    protected override void Write(FrameWriter w) => w.U8(channel);
}

[ServerMessage(eG2CType.GSNotifyChannelCur)]
sealed class GSNotifyChannelCur : ServerMessage
{
    byte line;

    protected override void Read(ref FrameReader r) => line = r.U8();

    protected override void Apply()
    {
        ChannelManager.Instance.UpdateCurLine(line);
        DungeonManager.Instance.InitDungeon();
    }
}

[ServerMessage(eG2CType.GSNotifyChannelList)]
sealed class GSNotifyChannelList : ServerMessage
{
    List<(byte Line, ushort People)> lines = [];

    protected override void Read(ref FrameReader r) => lines = r.List(r.I32(), static (ref r) => (r.U8(), r.U16()));

    protected override void Apply()
    {
        // An empty list changes nothing and opens no window.
        if (lines.Count == 0) return;
        var manager = ChannelManager.Instance;
        // UpdateChannel only appends, so without this the old lines would stay beside the new.
        manager.Clear();
        foreach (var (line, people) in lines) manager.UpdateChannel(line, people);
        manager.OpenWindow();
    }
}

[ServerMessage(eG2CType.GSNotifyGameLineSwitch)]
sealed class NotifyGameLineSwitch : ServerMessage
{
    uint line;
    bool open;

    /// <summary>
    /// Only the byte 1 means open.
    /// </summary>
    protected override void Read(ref FrameReader r) => (line, open) = (r.U32(), r.U8() == 1);
    protected override void Apply() => ChannelManager.Instance.changeChannel((int)line, open);
}
