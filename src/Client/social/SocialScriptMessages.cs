namespace Qinglan;

/// <summary>What the server's scripts say in the chat, or have the player say, and what they tell of weddings.</summary>
sealed class SocialScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All => [new(12, Say), new(16, TellGuild), new(28, CountWeddings)];

    static void Say(NotifyClientLuaMsg m) => new GCAskChat(EChatChanel.eChatChannel_World, TalkManager.Plain(m.text)).Send();

    static void TellGuild(NotifyClientLuaMsg m)
    {
        if (m.param2 == (uint)EChatChanel.eChatChannel_Guild) TalkManager.Instance.AddSystemLine(m.text, EChatChanel.eChatChannel_Guild);
    }

    static void CountWeddings(NotifyClientLuaMsg m)
    {
        MarryWeddingManager.Instance.MarryNUM = (int)m.param2;
        Gate.instance.sendNotification(MsgConstant.MSG_MARRY_TEAM, (int)m.param2);
    }
}

/// <summary>Keeps the number of weddings.</summary>
[Unbuilt]
sealed partial class MarryWeddingManager
{
    public static MarryWeddingManager Instance => One<MarryWeddingManager>.Instance;

    public int MarryNUM;
}
