namespace Qinglan;

/// <summary>Holds the star levels and moons of equipment for now.</summary>
[Unbuilt]
sealed partial class AsceningStarManager
{
    public static AsceningStarManager Instance => One<AsceningStarManager>.Instance;

    /// <summary>The key is career * 100 + star level.</summary>
    public Dictionary<int, AsceningStarTemplate> AsceningStarData { get; } = [];
    public Dictionary<int, MoonPercentageVo> MoonPercentageHashTable { get; } = [];
    public Dictionary<int, MoonStoneVo> MoonStoneHashTable { get; } = [];
    public Dictionary<int, MoonStateVo> MoonStateHashTable { get; } = [];

    /// <summary>The window of equipment shows that a star has risen.</summary>
    public void RefreshStarToMoonEffect()
    {
        if (UIManager.Instance.isWindowOpen("ui_equip")) Gate.instance.sendNotification(MsgConstant.MSG_STAR_TO_MOON_SUCCESS);
    }

    /// <summary>The page lists worn pieces, not those in the bag.</summary>
    public bool _isEquip = true;

    public bool _isBtnStarToMoon;
    /// <summary>The part of the page that is on show: 0 stars, 1 moving them, 2 moons.</summary>
    public int curUpStarLvPanel;

    [Unbuilt] public void SelectRow(int instanceId, Node row) { }
    [Unbuilt] public void AskEquipAsceningStar() => FastOpenManager.TellNotOpen();
    [Unbuilt] public void AskEquipMove() => FastOpenManager.TellNotOpen();
    [Unbuilt] public void RequestStarToMoon() => FastOpenManager.TellNotOpen();
    [Unbuilt] public void GetEquipData() { }
    [Unbuilt] public void GetBagEquipData() { }
}
