namespace Qinglan;

/// <summary>The panel of cards that are turned for a bonus, to be written.</summary>
static partial class LuaBonus
{
    public static void StopBonus() { }
}
