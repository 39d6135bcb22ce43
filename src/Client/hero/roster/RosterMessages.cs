/*
 * Stores what the server reports about heroes and formation, then refreshes the pages that are
 * open. S2C_814 merges heroes into the existing records, and S2C_815 replaces the whole formation.
 * In both, the data is written first, because the pages read it back from YingXiongPuData when
 * they are refreshed.
 */
namespace Qinglan;

/// <summary>The server reports some of the player's heroes. The records of his other heroes stay as they are.</summary>
[ServerMessage(eG2CType.s2c_814)]
sealed class S2C_814 : ServerMessage
{
    List<YXPuServerData> reported = [];

    protected override void Read(ref FrameReader r) => reported = r.List(r.I32(), static (ref r) =>
        new YXPuServerData { id = r.I32(), exp = r.I32(), Lv = r.U16(), StarLv = r.U8(), uFragmentNum = r.I32() });

    protected override void Apply()
    {
        var (heroes, roster) = (YingXiongPuData.Instance, YingXiongPuView.instance);
        bool isNew = false, changed = false;
        foreach (var now in reported)
        {
            // A hero without a record gets one now, so that the refreshing calls below find him by
            // his id.
            if (heroes.FindHeroServerData(now.id) is not { } hero) heroes.HeroServerDataList.Add(hero = new() { id = now.id });
            // Both flags compare the old record with the report, so they must be set before the
            // copying below makes the two equal.
            isNew |= !hero.IsOwned && now.IsOwned;
            changed |= (hero.Lv, hero.StarLv) != (now.Lv, now.StarLv);
            hero.exp = now.exp;
            hero.Lv = now.Lv;
            hero.StarLv = now.StarLv;
            hero.uFragmentNum = now.uFragmentNum;
            roster?.ReHeroLv(hero.id);
            roster?.ReStarNum(hero.id);
            YXSuiPianView.instance?.ReRedPoint(hero.id);
        }
        heroes.CheckSuiPianRedPoint();
        if (isNew) roster?.OnShowMyHeroValueChanged();
        if (changed && roster is not null)
        {
            roster.HeroAttr();
            AudioManager.Instance.PlayResult(succeeded: true);
        }
        // Id 0 means that no hero has been shown yet, and InitUIInfo needs one with a template
        // row.
        if (YXPeiYangView.instance is { NowShowHeroId: not 0 } cultivation) cultivation.InitUIInfo(cultivation.NowShowHeroId);
        YXSuiPianView.instance?.FenJieSuc();
    }
}

/// <summary>The heroes in the slots of the player's formation.</summary>
[ServerMessage(eG2CType.s2c_815)]
sealed class S2C_815 : ServerMessage
{
    List<int> slots = [];

    protected override void Read(ref FrameReader r) => slots = r.List(HeroRules.Slots, static (ref r) => r.I32());

    protected override void Apply()
    {
        YingXiongPuData.Instance.ShangZhenList.Clear();
        YingXiongPuData.Instance.ShangZhenList.AddRange(slots);
        YXZhuZhenView.instance?.ShowZhen();
    }
}
