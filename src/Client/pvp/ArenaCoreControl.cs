namespace Qinglan;

/// <summary>Leads the fights in the arena, to be written.</summary>
sealed class ArenaCoreControl
{
    public static ArenaCoreControl Instance => One<ArenaCoreControl>.Instance;

    public void BeginArenaBattle() { }
}
