/*
 * Describes the gate held in SweepManager.CurrentMap: its rules, cost, awards and the player's
 * stars. The caller sets CurrentMap and opens the window before it calls initView, which fills
 * everything in one pass. Whether the gate was passed decides both the stars and the sweep button.
 */
namespace Qinglan;

/// <summary>The window that describes a gate before the player enters or sweeps it.</summary>
sealed class MapInfoView : UIBase
{
    public const string Window = "ui_map_info";
    const int STAR_NUM = 3;

    [Child("topInfo/title")] Label title = null!;
    [Child("topInfo/rule/starRule")] Label starRule = null!;
    [Child("topInfo/mapBg")] Image picture = null!;
    [Child("info/raidType/value")] Label mode = null!;
    [Child("info/enterLevel/value")] Label level = null!;
    [Child("info/limitTime/value")] Label limit = null!;
    [Child("info/raidConsume/value")] Label cost = null!;
    [Child("award")] AwardRow awards = null!;
    [Child("btn/enter")] Node enter = null!;
    [Child("btn/sweep")] Node sweep = null!;

    /// <summary>
    /// The hash is keyed by gate, so the map's ID has to go through GateOf first.
    /// </summary>
    public static bool WasPassed(MapDataItem map) => RaidManager.Instance.PassMapHash.ContainsKey(GateRules.GateOf((uint)map.id));

    public void initView()
    {
        if (SweepManager.Instance.CurrentMap is not { } map) return;
        (title.Text, level.Text, limit.Text) = (map.name, $"{map.nEnterLevel}级", "无限制");
        // A map without a raid entry fails the pattern and counts as normal.
        bool elite = RaidManager.Instance.getRaidVo((uint)map.id) is { isHard: true };
        mode.Text = LanguageManager.GetText(elite ? "label_tollgate_elite_level" : "label_tollgate_normal_level");
        cost.Text = ViewHelper.FormatLanguage("gate_energy_cost", GateRules.EnergyPerRun);
        showStar(map);
        awards.Show(map.DropItems.Select(item => (item, 1)));
        sweep.Active = WasPassed(map);
        if (!sweep.Active) enter.LocalPosition = default;
        picture.Texture = GatePictures.Of(map.icon);
    }

    void showStar(MapDataItem map)
    {
        // The entry is read only for a passed gate, which must have one. With 2 stars, star1 and
        // star2 light up and star3 stays dark.
        int count = WasPassed(map) ? RaidManager.Instance.getRaidVo((uint)map.id)!.starNum : 0;
        for (int i = 0; i < STAR_NUM; i++) F($"topInfo/starInfo/star{i + 1}").Active = i < count;
        starRule.Text = $"通关得一星；不原地复活、\n{GateRules.QuickSeconds}秒内通关，各加一星";
    }
}
