namespace Qinglan;

/// <summary>The battle around two trees, to be written: it knows them.</summary>
[Unbuilt]
sealed class BattltprotectLifeTree
{
    public static uint _myTreeID, _otherTreeID;

    public static bool IsTree(uint id) => id != 0 && (id == _myTreeID || id == _otherTreeID);

    public static int _lifeTreeHp;

    [Unbuilt] public static void SendAskLifeTreeMatchTeam() => FastOpenManager.TellNotOpen();
    [Unbuilt] public static void SendAskLifeTreeCancelMatch() { }
}
