namespace Qinglan;

/// <summary>A line of the chat; holds only what its pictures need, for now.</summary>
[Unbuilt]
sealed partial class TalkVo
{
    public EChatChanel Type;
    public GuildOffice OfficeType;
    /// <summary>1: married.</summary>
    public int MarryState;
}
