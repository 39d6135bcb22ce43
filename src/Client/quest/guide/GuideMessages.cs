namespace Qinglan;

/// <summary>Sent after the login. Says for each group of the guide whether it is done.</summary>
[ServerMessage(eG2CType.GSNotifyGuideList)]
sealed class GSNotifyGuideList : ServerMessage
{
    List<bool> done = [];

    protected override void Read(ref FrameReader r) => done = r.List(r.U16(), static (ref r) => r.U8() != 0);

    protected override void Apply()
    {
        for (int group = 0; group < done.Count; group++) GuideManager.Instance.ProcessServerData(group, done[group]);
        // Starts the guides of all levels that the player has reached, as he may have logged out before he had finished them.
        for (int level = 1; level <= CharacterPlayer.character_property.getLevel(); level++) new Trigger(TriggerType.LevelTo, level).Send();
    }
}

sealed class GCAskGuideComplate(ushort GroupId) : ClientRequest(eC2GType.C2G_AskGuideComplate)
{
    protected override void Write(FrameWriter w) => w.U16(GroupId).U8(0);
}
