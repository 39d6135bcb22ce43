namespace Qinglan;

/// <summary>Leads the fights in the arena, to be written.</summary>
[Unbuilt]
sealed class ArenaCoreControl
{
    public static ArenaCoreControl Instance => One<ArenaCoreControl>.Instance;

    [Unbuilt] public void BeginArenaBattle() { }
}
