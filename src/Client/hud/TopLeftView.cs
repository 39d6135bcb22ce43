namespace Qinglan;

/// <summary>The portraits of the player and his companions, to be written.</summary>
sealed partial class TopLeftView : Component
{
    public static TopLeftView? instance;

    public void ShowBuffIconList(Character character) { }
}
