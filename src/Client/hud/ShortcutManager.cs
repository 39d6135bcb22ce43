namespace Qinglan;

/// <summary>What lies on the shortcut bar, to be written.</summary>
sealed partial class ShortcutManager
{
    public static ShortcutManager Instance => One<ShortcutManager>.Instance;

    public void ChangeFightAutoState(bool auto, bool changesScene) => Global.AutoFight = auto;
}
