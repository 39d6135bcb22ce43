namespace Qinglan;

// The tab of the war of guilds.
sealed partial class GuildView
{
    public void DisPlayGuildWarTab() => ActiveFunctionTable(Table.Table7);

    [Unbuilt] public void SetUpWarTab() { }
    [Unbuilt] public void SelectMode() { }
    [Unbuilt] public void ChoiceShow() { }
}
