namespace Qinglan;

/// <summary>Bars and buffs of the two who fight in the arena. The window is not built, so there never is one.</summary>
[Unbuilt]
sealed class ArenaCoreView : Component
{
    public static ArenaCoreView? Instance;

    [Unbuilt] public void updateHpbar(Character character, int damage) { }
    [Unbuilt] public void ShowBuffIconList() { }
}
