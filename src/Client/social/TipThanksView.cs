namespace Qinglan;

/// <summary>Lets the player thank for a gift.</summary>
[Unbuilt]
sealed class TipThanksView : UIBase
{
    [Unbuilt] public static void Setldvo(uint type, uint itemId, string playerName) { }
}
