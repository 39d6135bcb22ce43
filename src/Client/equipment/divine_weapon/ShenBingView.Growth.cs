/*
 * Draws the panels for raising the weapon's level and for strengthening it. Each CalcViewAtt
 * method reads the current level, gets that level's row and the next one from Steps, and shows
 * present values beside those of the next step, along with its cost. Each also leaves the current
 * row's power in a field. Ticking the luck stone changes only isuseluckystone and then redraws the
 * strengthening panel, which works the rate out again.
 */
namespace Qinglan;

// The panels of levels and of strengthening.
partial class ShenBingView
{
    const int Certain = 100;

    /// <summary>What the weapon's level and its strengthening add to its power.</summary>
    int shengJiZhanLi, qiangHuaZhanLi;

    /// <summary>1 while the luck stone is ticked.</summary>
    int isuseluckystone;

    public int IsUseLuckyStone => isuseluckystone;

    Node LuckBox => Panel(Strengthen).Find("right_down/sucai_rate/sucai_rate_select");

    public void CalcViewAttShenji()
    {
        int level = (int)Weapon.uLevel2;
        var (now, next) = Steps(Tables.readShenbingShenji.getData(), level);
        Write(LevelUp, "award/currLevelTitle/num", level);
        ShowProperties(Panel(LevelUp).Find("topUI/att"), LevelUpList, id => Amount(now, id), id => Amount(next, id));
        Write(LevelUp, "award/1/costNum", next.need_exp);
        Write(LevelUp, "award/1/haveNum", CharacterPlayer.character_property.getExperience());
        Write(LevelUp, "award/2/costNum", next.need_gold);
        // This panel writes its costs itself and does not go through ShowCost, so the owned gold
        // has to be refreshed here.
        FixUpdateAsset();
        shengJiZhanLi = now.add_zhanli;

        static int Amount(ShenbingShenjiVo row, int id) => AmountOf(id,
            OfCareer(row.wuxuan_att_num, row.jianxian_att_num, row.momei_att_num), OfCareer(row.wuxuan_att, row.jianxian_att, row.momei_att));
    }

    public void CalcViewAttQianghua()
    {
        int level = (int)Weapon.uLevel1;
        var (now, next) = Steps(Tables.readShenbingQianghua.getData(), level);
        var panel = Panel(Strengthen);
        var stone = panel.Get<ItemCell>("right_down/sucai_rate");
        Write(Strengthen, "right/Title/level_qianghua", level);
        // The flag is 1 or 0, so the stone's share counts only while ticked. With a weight of 60
        // and a stone_weight of 15 the rate is 60 or 75; 90 and 15 would give 105 and are held at
        // 100.
        int rate = Math.Min(Certain, next.weight + isuseluckystone * next.stone_weight);
        Write(Strengthen, "right/rate/Label", rate);
        // The warning depends on the rate with the stone, so a stone that lifts the rate to 100
        // also hides it.
        panel.Find("right/fail_tip_qianghua").Active = next.drop_grade > 0 && rate < Certain;
        ShowProperties(panel.Find("right/qianghua_att"), StrengthenList, id => Amount(now, id), id => Amount(next, id));
        ShowCost(Strengthen, next.need_item, next.need_item_num, next.need_gold);
        // This tests the weight without the stone. If it tested the rate, ticking a stone that
        // reaches 100 would hide the very box needed to untick it.
        stone.Node.Active = next.weight < Certain;
        stone.ShowNeed(next.lucky_stone, next.stone_num, ColorConst.Color_Bai);
        qiangHuaZhanLi = now.add_zhanli;

        static int Amount(ShenbingQianghuaVo row, int id) => AmountOf(id,
            OfCareer(row.wuxuan_att_num, row.jianxian_att_num, row.momei_att_num), OfCareer(row.wuxuan_att, row.jianxian_att, row.momei_att));
    }

    void ToggleLuckStone()
    {
        isuseluckystone = Input.Switched(isuseluckystone == 1) ? 1 : 0;
        LuckBox.Find("Select").Active = isuseluckystone == 1;
        CalcViewAttQianghua();
    }

    /// <summary>The table rows of a level and of the next one. Level 0 has an empty row, and the highest level counts as its own next one.</summary>
    static (TRow Now, TRow Next) Steps<TRow>(Dictionary<int, TRow> table, int level) where TRow : class, new()
    {
        var now = level == 0 ? new() : table.GetValueOrDefault(level) ?? new();
        // At the highest level both rows are the same, so ShowProperties finds no change and hides
        // its arrows. In a table of levels 1 to 10, level 0 gives an empty row and row 1, and
        // level 10 gives row 10 twice.
        return (now, table.GetValueOrDefault(level + 1) ?? now);
    }
}
