namespace Qinglan;

/// <summary>What the player has done today, to be written.</summary>
sealed class ActiveValueManager
{
    public static ActiveValueManager Instance => One<ActiveValueManager>.Instance;

    public void SendAskActiveInfo() { }

    public bool CheckActiveAward() => false;
}
