namespace Qinglan;

/// <summary>Messages of the server that write lines into the chat, or make the player say something.</summary>
sealed class SocialScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All => [new(ScriptType.SpeakToWorld, Say), new(ScriptType.TellGuild, TellGuild)];

    static void Say(NotifyClientLuaMsg m) => TalkManager.Instance.Send(new GCAskChat(EChatChanel.eChatChannel_World, TalkManager.Plain(m.text)));

    static void TellGuild(NotifyClientLuaMsg m)
    {
        if (m.param2 == (uint)EChatChanel.eChatChannel_Guild) TalkManager.Instance.AddSystemLine(m.text, EChatChanel.eChatChannel_Guild);
    }
}
