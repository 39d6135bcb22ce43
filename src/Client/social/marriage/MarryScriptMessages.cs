/*
 * Turns the server's script notifications about weddings into client state and screen updates.
 * Each entry pairs a ScriptType with a handler, which writes the parameters into a manager and
 * then, where a view has to react, sends a message through Gate. That order matters:
 * MarryWeddingView reads the stored wedding result when the message reaches it.
 */
namespace Qinglan;

/// <summary>What the server tells of weddings and couples.</summary>
sealed class MarryScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All =>
    [
        new(ScriptType.ShowWeddingRules, ShowRules),
        new(ScriptType.BeginOwnWedding, _ => PlayerManager.Instance.isMyMarry = true),
        new(ScriptType.EndWedding, ShowWedding),
        new(ScriptType.RankCouples, ShowRanking),
        new(ScriptType.TellMarriageOfOther, NoteStateOfOther),
        new(ScriptType.OpenCoupleDungeon, m => MarryManager.Instance.fuben = m.param2 != 0),
    ];

    static void ShowRules(NotifyClientLuaMsg m)
    {
        // The mask is stored for BtnWeddingMsg and sent for display; 5, binary 101, marks the
        // first and third rules as met.
        MarryWeddingManager.Instance.MarryNUM = (int)m.param2;
        Gate.Send(MsgConstant.MSG_MARRY_TEAM, (int)m.param2);
    }

    static void ShowWedding(NotifyClientLuaMsg m)
    {
        var wedding = MarryWeddingManager.Instance;
        wedding.Marry = (int)m.param2;
        Gate.Send(MsgConstant.MSG_MARRY_MARRY);
        // An open window plays the roses itself on the message above, so this call serves the
        // closed one and avoids a second effect.
        if (wedding.Marry == 1 && !UIManager.Instance.isWindowOpen(MarryWeddingView.Window)) wedding.ShowEffect();
    }

    static void NoteStateOfOther(NotifyClientLuaMsg m)
    {
        if (PlayerManager.Instance.getPlayerOther((int)m.param2)?.GetProperty() is CharacterOtherProperty other)
            other.otherIsMarryState = m.param3;
    }

    /// <summary>Shows the ranking of couples. The text has a line for each couple; its fields are separated by tabs.</summary>
    static void ShowRanking(NotifyClientLuaMsg m)
    {
        var couples = RankManager.Instance.getRankMarryCache(MarriageRules.Ranking);
        // Rank 3 becomes index 2, and 0 becomes -1.
        couples.rankIndex = (sbyte)((int)m.param2 - 1);
        couples.rankMarryList.Clear();
        // A line without exactly five fields adds no couple but still uses up its rank.
        foreach (var (index, line) in m.text.Split('\n').Index())
            if (line.Split('\t') is [var husband, var wife, var hisName, var herName, var affection])
                couples.rankMarryList.Add(new(index + 1, Cells.UInt(husband), Cells.UInt(wife), hisName, herName, Cells.UInt(affection)));
        if (RankManager.Instance.CurSeverTable == MarriageRules.Ranking) Gate.Send(MsgConstant.MSG_DISMARRY_RANK_VIEW);
    }
}
