namespace Qinglan;

/// <summary>Bars and buffs of the two who fight in the arena. The window is not built, so there never is one.</summary>
sealed class ArenaCoreView : Component
{
    public static ArenaCoreView? Instance;

    public void updateHpbar(Character character, int damage) { }
    public void ShowBuffIconList() { }
}
