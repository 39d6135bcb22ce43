namespace Qinglan;

// Fighting by itself. It pauses while the player acts with his own hands, and goes on a little later.
partial class ShortcutManager
{
    public void ChangeFightAutoState(bool auto, bool changesScene)
    {
        if (CharacterPlayer.sPlayerMe is { Exists: true } me) me.fixedRangeHookPos = default;
        Global.AutoFight = auto;
    }
}
