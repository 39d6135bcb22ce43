namespace Qinglan;

enum DemonAnceType { NextStop = 1, Perfect }

/// <summary>Holds the floors of the tower for now.</summary>
[Unbuilt]
sealed partial class DemonManager
{
    /// <summary>The floors of each difficulty.</summary>
    readonly Dictionary<int, DemonVo> Level1 = [], Level2 = [], Level3 = [];

    public static DemonManager Instance => One<DemonManager>.Instance;

    public Dictionary<int, DemonVo> DemonHash { get; } = [];
    public Dictionary<int, RankXmlVo> RankRewardHash { get; } = [];

    /// <summary>The floors of a difficulty from 1 to 3; null for any other.</summary>
    public Dictionary<int, DemonVo>? GetLevelHash(int difficulty) => difficulty switch
    {
        1 => Level1,
        2 => Level2,
        3 => Level3,
        _ => null,
    };

    /// <summary>The report of a cleared floor is on its way; the server has accepted it.</summary>
    public bool isWaittingRespond, haveGetRespond;

    public bool CheckCanbeGoing(int id) => GetDemonVoById(id)?.UnLockLevel <= CharacterPlayer.character_property.getLevel();

    [Unbuilt] public void OpenDemonAnceWindow(DemonAnceType type) => FastOpenManager.TellNotOpen();

    public static string GetLevelString(int difficulty) => difficulty switch { 1 => "普通", 2 => "困难", _ => "噩梦" };

    [Unbuilt] public void OpenWindow() => FastOpenManager.Open("ui_demon");
}
