namespace Qinglan;

/// <summary>
/// A message to the server. A request names its id, holds its fields and writes them in the order of the wire:
/// <code>
/// sealed class GCAskRelive() : ClientRequest(eC2GType.C2G_AskRelive)
/// {
///     public byte u8Type;
///     protected override void Write(FrameWriter w) => w.U8(u8Type);
/// }
/// </code>
/// and goes out with <c>new GCAskRelive { u8Type = 1 }.Send();</c>
/// </summary>
abstract class ClientRequest : NetHead
{
    protected ClientRequest(eC2GType id) => _assistantCmd = (ushort)id;

    protected virtual void Write(FrameWriter w) { }

    public sealed override byte[] ToBytes()
    {
        var w = new FrameWriter(_assistantCmd);
        Write(w);
        return w.ToFrame(_mack);
    }

    public void Send() => NetBase.GetInstance().Send(ToBytes(), true);
}
