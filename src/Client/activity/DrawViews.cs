namespace Qinglan;

// What the welfare hub calls of the pages of draws.

[Unbuilt]
sealed class LuckyAwardView : Component;

[Unbuilt]
sealed class LuckyDialView : Component
{
    public void UpdateLuckyDialInfo() { }
}

[Unbuilt]
sealed class TreasureTurnTableView : Component
{
    public void InitTreasureTurnTableButtons() { }
    public void ShowTreasureTurnTable() { }
    public void StartTurnTable(bool isOneOrFive) { }
}
