namespace Qinglan;

// How many other players each map can show.
partial class SettingManager
{
    public Dictionary<int, SettingVo> DisplayHash { get; } = [];

    /// <summary>The row of the map where the player is.</summary>
    public SettingVo? CurDisplayVo => FindSettingVoByMapId(CharacterPlayer.character_property.getServerMapID());

    public bool Hide_Display => CurDisplayVo is { CurOption: not 0 };

    /// <summary>Row 0 is for the maps without a row.</summary>
    public SettingVo? FindSettingVoByMapId(int mapId) =>
        DisplayHash.Values.FirstOrDefault(row => row.MapId == mapId) ?? DisplayHash.GetValueOrDefault(0);

    public void OnChangePeopleOption(int opt)
    {
        if (CurDisplayVo is not { } row) return;
        row.CurOption = opt;
        PlayerManager.Instance.OnVisiblePlayerNumChanged(opt);
        if (opt != 0) row.LastOption = opt;
    }
}
