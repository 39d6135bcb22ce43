namespace Qinglan;

// What the main window asks of the features of this folder: their records, and the ways to their windows.

partial class FightManager
{
    public void Clear() => MapID = time = 0;
}

partial class FightVo
{
    /// <summary>Seconds that are left.</summary>
    public float ReTime;
    public bool IsReTime;
}

partial class BattltprotectLifeTree
{
    public static int _lifeTreeHp;
}

partial class DemonManager
{
    public static string GetLevelString(int difficulty) => difficulty switch { 1 => "普通", 2 => "困难", _ => "噩梦" };
}

partial class DemonVo
{
    const int Floors = 10000;

    public int Diff => Id / Floors;
    public int Level => Id % Floors;
}

sealed partial class ActivityTargetManager
{
    public static ActivityTargetManager Instance => One<ActivityTargetManager>.Instance;

    /// <summary>Server time until which the player waits for others.</summary>
    public uint WaitsUntil;

    public bool IsTimeOver() => Global.getServetTime() >= WaitsUntil;
}
