namespace Qinglan;

/// <summary>What the player has done today, to be written.</summary>
[Unbuilt]
sealed class ActiveValueManager
{
    public static ActiveValueManager Instance => One<ActiveValueManager>.Instance;

    [Unbuilt] public void SendAskActiveInfo() { }

    [Unbuilt] public bool CheckActiveAward() => false;
}
