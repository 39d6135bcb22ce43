namespace Qinglan;

// Death in the war of the guilds.
partial class GuildWarManager
{
    /// <summary>Those whose guild has lost do not rise again.</summary>
    public bool IsNotDefeat = true;

    public void AskGuildWarRelive()
    {
        new EmptyMsgStruct(eC2GType.C2G_GuildBattleAskRelive).Send();
        isAskRelive = true;
        Gate.instance.sendNotification(MsgConstant.MSG_SHOW_COLLECTION_ICON, false);
    }
}
