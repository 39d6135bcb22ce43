namespace Qinglan;

// For scripts: numbers of other players to show, for each map. The game itself only uses _People_Num, which holds for all maps.
partial class SettingManager
{
    public Dictionary<int, SettingVo> DisplayHash { get; set; } = [];

    // Only scripts use these two properties.
    public bool HidePeople { get; set; }
    public int ShowPeople { get; set; } = 10;

    /// <summary>The row of the map where the player is.</summary>
    public SettingVo? CurDisplayVo => FindSettingVoByMapId(CharacterPlayer.character_property.getServerMapID());

    public bool Hide_Display => CurDisplayVo is { CurOption: not 0 };

    /// <summary>The row for a map. All maps without a row of their own share row 0.</summary>
    public SettingVo? FindSettingVoByMapId(int mapId) =>
        DisplayHash.Values.FirstOrDefault(row => row.MapId == mapId) ?? DisplayHash.GetValueOrDefault(0);

    /// <summary>Restores the options that the player has chosen, by the numbers of their rows.</summary>
    public void ReadCache(List<KInt> chosen)
    {
        foreach (var pair in chosen)
            if (DisplayHash.TryGetValue(pair.Key, out var row)) row.CurOption = row.LastOption = pair.Value;
    }

    public void OnChangePeopleOption(int opt)
    {
        if (CurDisplayVo is not { } row) return;
        row.CurOption = opt;
        PlayerManager.Instance.OnVisiblePlayerNumChanged(opt);
        if (opt != 0) row.LastOption = opt;
    }
}
