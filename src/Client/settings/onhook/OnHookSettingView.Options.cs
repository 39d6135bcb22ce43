/*
 * Binds the toggles and drop-down lists for selling, picking up, further options and the fight's
 * range to Habits, so that a click changes the setting there directly. The two pick-up rows share
 * one quality list and one level list: opening a list records the row's filter in served, a click
 * on an entry goes through ChangeFilter to that filter, and PickShowInfo then redraws both rows.
 * The Init methods run from Wake.
 */
namespace Qinglan;

// The parts of the page for selling, picking up, further options, and the range of the fight.
partial class OnHookSettingView
{
    /// <summary>
    /// The x belongs to the list and the y to the row: the level list for the second row opens at
    /// (-295, -114).
    /// </summary>
    const float QualityListX = -158, LevelListX = -295, FirstListY = -49, SecondListY = -114;

    /// <summary>The equipment filter that the open list changes.</summary>
    EquipPickData? served;

    void SaleInit()
    {
        var (list, chosen) = (F("sale/sale_option/equipPanel"), F<Label>("sale/sale_option/equip_select/Label"));
        Bind(F<Toggle>("sale/sale_option"), Habits.IsAutoSale, on => Habits.IsAutoSale = on);
        chosen.Text = NameOf(Habits.SelectQuality);
        chosen.Node.Events.Click += _ => list.Active = Input.Switched(list.Active);
        // The assignment stores the quality and also yields it, so NameOf captions what was just
        // chosen.
        BindList(list, quality => chosen.Text = NameOf(Habits.SelectQuality = (eItemQuality)quality));
    }

    void OtherSettingInit()
    {
        Bind(F<Toggle>("othersetting/bianShen_option"), Habits.BianShenOption, on => Habits.BianShenOption = on);
        Bind(F<Toggle>("othersetting/invite_option"), Habits.InviteOption, on => Habits.InviteOption = on);
        Bind(F<Toggle>("othersetting/apply_option"), Habits.ApplyOption, on => Habits.ApplyOption = on);
        Bind(F<Toggle>("othersetting/death_option"), Habits.DeathOption, Habits.ChooseReturn);
        Bind(F<Toggle>("othersetting/path_option"), Habits.PathOption, on => Habits.PathOption = on);
        Bind(F<Toggle>("othersetting/otherGuildTeamInvite_option"), Habits.otherGuildTeamInviteOption, on => Habits.otherGuildTeamInviteOption = on);
        Caption("othersetting/otherGuildTeamInvite_option/Label", "otherGuildTeamInviteOption");
    }

    void PickSettingInit()
    {
        Bind(F<Toggle>("pick/gold"), Habits.GoldOpen, on => Habits.GoldOpen = on);
        Bind(F<Toggle>("pick/medicine"), Habits.MedicineOpen, on => Habits.MedicineOpen = on);
        Bind(F<Toggle>("pick/gemstone"), Habits.StoneOpen, on => Habits.StoneOpen = on);
        Bind(F<Toggle>("pick/otheritem"), Habits.OtherItemOpen, on => Habits.OtherItemOpen = on);
        BindFilter(F("pick/equip_1"), Habits.SelectOne, FirstListY);
        BindFilter(F("pick/equip_2"), Habits.SelectTwo, SecondListY);
        BindList(F("pick/equipPanel"), quality => ChangeFilter(filter => filter.ItemQuality = (eItemQuality)quality));
        BindList(F("pick/levelPanel"), level => ChangeFilter(filter => filter.Level = level));
        PickShowInfo();
    }

    void BindFilter(Node row, EquipPickData filter, float listY)
    {
        var (levels, qualities) = (F("pick/levelPanel"), F("pick/equipPanel"));
        Bind(row.Get<Toggle>(), filter.IsSelect, on => filter.IsSelect = on);
        row.Find("level_select/Label").Events.Click += _ => Open(levels, LevelListX);
        row.Find("equip_select/Label").Events.Click += _ => Open(qualities, QualityListX);

        void Open(Node list, float x)
        {
            // Both lists close first, so that at most one is open and served fits it. Clicking the
            // same label again therefore leaves its list open.
            levels.Active = qualities.Active = false;
            (served, list.LocalPosition, list.Active) = (filter, new(x, listY, 0), true);
        }
    }

    void ChangeFilter(Action<EquipPickData> change)
    {
        // Until a row has opened one of the shared lists, served is null; a choice is then dropped
        // and only the labels are redrawn.
        if (served is not null) change(served);
        PickShowInfo();
    }

    void PickShowInfo()
    {
        foreach (var (row, filter) in new[] { (F("pick/equip_1"), Habits.SelectOne), (F("pick/equip_2"), Habits.SelectTwo) })
        {
            row.Get<Label>("level_select/Label").Text = $"{filter.Level}";
            row.Get<Label>("equip_select/Label").Text = NameOf(filter.ItemQuality);
        }
    }

    void InitRangeHook()
    {
        Caption("hookRange/title", "labelHookRangeTitle");
        Caption("hookRange/fixedRangeHook/Label", "labelSelectFixedRangeHook");
        // Hands on the range in force, so that this toggle changes only whether it is fixed;
        // BindRange does the reverse.
        Bind(F<Toggle>("hookRange/fixedRangeHook"), Habits.isFixedRangeHook, on => Habits.ChangeFixedRangeHookState(on, (int)Habits.eHookRange));
        BindRange("hookRange/small", "labelRangeSmall", hookRange.HR_SMALL);
        BindRange("hookRange/middle", "labelRangeMiddle", hookRange.HR_MIDDLE);
        BindRange("hookRange/large", "labelRangeLarge", hookRange.HR_LARGE);
    }

    void BindRange(string path, string key, hookRange range)
    {
        Caption(path + "/Label", key);
        Bind(F<Toggle>(path), Habits.eHookRange == range, on =>
        {
            // Turning a toggle off is ignored, as it names the range that is being left and could
            // overwrite the newly chosen one.
            if (on) Habits.ChangeFixedRangeHookState(Habits.isFixedRangeHook, (int)range);
        });
    }

    /// <summary>Makes the entries of a drop-down list react to clicks. Each entry's name is its value.</summary>
    static void BindList(Node list, Action<int> chosen)
    {
        // Only the entries that are in the grid at this moment get a handler. An entry named 3
        // passes 3 to chosen, and the list is hidden after that.
        foreach (var entry in list.Find("Grid").Children)
            entry.Events.Click += _ =>
            {
                chosen(entry.Number());
                list.Active = false;
            };
    }

    void Caption(string path, string key) => F<Label>(path).Text = LanguageManager.GetText(key);

    static string NameOf(eItemQuality quality) => EquipmentManager.GetInstance().GetEquipQualityName(quality);
}
