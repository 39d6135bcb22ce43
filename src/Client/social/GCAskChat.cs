/*
 * Sends a chat line with its channel and a name, which is the word "null" until SetWhisperName is
 * called.
 */
namespace Qinglan;

/// <summary>The player says something.</summary>
sealed class GCAskChat(EChatChanel type, string msg) : ClientRequest(eC2GType.C2G_AskChat)
{
    string whisperName = "null";

    public void SetWhisperName(string name) => whisperName = name;

    protected override void Write(FrameWriter w)
    {
        // The length counts bytes, not characters.
        byte[] text = System.Text.Encoding.UTF8.GetBytes(msg);
        w.U8((byte)type).Text(whisperName, Global.NameLength).U16((ushort)text.Length).Bytes(text);
    }
}
