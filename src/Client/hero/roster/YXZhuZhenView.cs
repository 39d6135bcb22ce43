/*
 * Shows the player's formation and lets him choose a slot to fill. Wake collects the slot cells
 * once; OnEnable runs ShowZhen, which redraws the slots and then the bond rows from
 * YingXiongPuData.ShangZhenList. RefraHeroUI builds the cells of the hero list, and a tap on a
 * slot runs ClickZhen, which stores the slot and its hero, opens the list and has HeroPos sort it
 * for that slot. A filled cell carries its hero's id as node name, and taps and lookups read the
 * id back from there.
 */
using static Qinglan.HeroWidgets;

namespace Qinglan;

/// <summary>The formation: six slots, the bonds that their heroes bring, and the list from which a slot is filled.</summary>
sealed class YXZhuZhenView : UIBase
{
    const string Placed = "[1cdc20]";

    readonly List<item> zhenItems = [];
    readonly List<Node> Heros = [];
    /// <summary>The row of each bond, by the id of the bond's skill. A bond that several heroes bring has only one row.</summary>
    readonly Dictionary<int, Node> JbanSkillInfoId = [];

    [Child("HerosUI")] Node HerosUI = null!;
    [Child("zhenLight")] Node zhenLight = null!;
    [Child("JbanInfoView/JBanInfoGrid")] Node bondRows = null!;
    /// <summary>The hero who stood on the chosen slot when the player tapped it; 0 for none.</summary>
    int ClickZhenHeroID;

    public int ZhenPos { get; private set; }

    public static YXZhuZhenView? instance => YingXiongPuView.Page<YXZhuZhenView>("ZhuZhen");
    static YingXiongPuData Heroes => YingXiongPuData.Instance;

    public override void Wake()
    {
        for (int slot = 0; slot < HeroRules.Slots; slot++)
        {
            RegistUIButton(F($"{slot}"), ClickZhen);
            // The cell is found under the name 0 here and kept, because ShowHero later renames its
            // node to the hero's id and this path would no longer lead to it.
            zhenItems.Add(F<item>($"{slot}/0"));
            zhenItems[slot].Node.GetOrNull<HitBox>()?.Enabled = false;
        }
        RegistUIButton("HerosUI/close", CloseHeroUI);
        RegistUIButton("BtnInfo", ShowJianJie);
        RegistUIButton("JianJie/Mask", CloseJianJie);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        ShowZhen();
    }

    public void ShowZhen()
    {
        // The index of an entry is used in zhenItems, so the list may not be longer than the
        // number of slots. Slots past its end are left as they are.
        foreach (var (slot, hero) in Heroes.ShangZhenList.Index()) ShowSingleHero(hero, slot);
        JiBanInfo();
    }

    void ShowSingleHero(int heroid, int zhenPos)
    {
        var (cell, hero) = (zhenItems[zhenPos], Heroes.FindHeroServerData(heroid));
        // A hero without a server record or a configuration row hides the cell, which then keeps
        // the name of its last hero.
        cell.Active = hero?.Row is not null;
        if (cell.Active) ShowHero(cell, hero!);
    }

    static void ShowHero(item cell, YXPuServerData hero)
    {
        cell.Node.Name = $"{hero.id}";
        cell.ShowNamed(hero.Row!.HeroItemId).Node.Get<Label>("Name/StarLv").Text = $"{hero.StarLv}";
    }

    void JiBanInfo()
    {
        JbanSkillInfoId.Clear();
        foreach (var row in bondRows.Children) row.Active = false;
        foreach (var (slot, hero) in Heroes.ShangZhenList.Index())
            foreach (var bond in Heroes.FindHeroXmlData(hero)?.Bonds ?? [])
            {
                // The row belongs to slot and bond: the first bond of the hero on slot 2 uses
                // JbanInfo21.
                var row = bondRows.Find($"JbanInfo{slot}{bond.Number}");
                // If two heroes bring the same skill, the lower slot has claimed it and the later
                // row stays hidden.
                if (!JbanSkillInfoId.TryAdd(bond.SkillId, row)) continue;
                row.Active = true;
                row.Get<Label>("JbanName").Text = bond.Skill.name;
                row.Get<Label>("JbanYq").Text = string.Concat(bond.Members.Select(Requirement));
                row.Get<Label>("JbanXg").Write(bond.Skill.szDesc, bond.IsActive ? Green : White);
            }
        F("noBond").Active = JbanSkillInfoId.Count == 0;
        JiBanInfoPos();
    }

    /// <summary>
    /// Select passes the index as position. A bond of A and B with only B placed reads A+B, with +B
    /// inside the colour tag.
    /// </summary>
    static string Requirement(int member, int position)
    {
        string name = (position > 0 ? "+" : "") + Heroes.FindHeroXmlData(member)?.HeroName;
        return Heroes.pdShangZhen(member) ? $"{Placed}{name}[-]" : name;
    }

    void JiBanInfoPos() => F<ScrollView>("JbanInfoView").Reset();

    public void RefraHeroUI()
    {
        foreach (var (index, hero) in Heroes.Owned.Index())
        {
            // Cells are reused from call to call; one is added when the index reaches the end of
            // Heros.
            if (index == Heros.Count) Heros.Add(Copy(F("ItemPre"), F("HerosUI/ScroView/Grid")));
            var cell = Heros[index];
            ShowHero(cell.Get<item>(), hero);
            cell.Get<item>().SGCase = item.Click.PlaceHero;
            // A hero with fewer than two bonds gets an empty text, which also clears what a reused
            // cell showed before.
            for (int i = 0; i < 2; i++) cell.Get<Label>($"skill{i + 1}").Text = hero.Row!.Bonds.ElementAtOrDefault(i)?.Skill.name ?? "";
        }
    }

    public void CloseHeroUI() => HerosUI.Active = zhenLight.Active = false;

    void ClickZhen(Node slot)
    {
        zhenLight.MoveOnto(slot);
        ZhenPos = slot.Number();
        // The name counts only while the cell is shown, as a hidden one may still bear an earlier
        // hero's id. HeroPos needs this value for sorting, so it is set first.
        ClickZhenHeroID = zhenItems[ZhenPos].Active ? zhenItems[ZhenPos].Node.Number() : 0;
        HerosUI.Active = true;
        HeroPos();
    }

    /// <summary>
    /// Moves existing cells, so RefraHeroUI must have made and named them; a hero without a cell is
    /// skipped. Places fill two columns row by row: index 3 lands at (160, -200).
    /// </summary>
    void HeroPos()
    {
        // The sort works on a copy, so the order of HeroServerDataList stays untouched.
        List<YXPuServerData> owned = [.. Heroes.Owned];
        SortByExchange(owned, Sort2);
        foreach (var (index, hero) in owned.Index())
            Heros.Find(cell => cell.Number() == hero.id)?.LocalPosition = new(160 * (index % 2), -200 * (index / 2), 0);
        F("HerosUI/none").Active = owned.Count == 0;
        F<ScrollView>("HerosUI/ScroView").Reset();
    }

    /// <summary>
    /// Tuples compare from left to right and false comes before true, so a positive result means
    /// that x is the fitter hero.
    /// </summary>
    int Sort2(YXPuServerData x, YXPuServerData y) => Fitness(x).CompareTo(Fitness(y));

    /// <summary>The order of the heroes in the list: first the hero of the chosen slot, then free heroes with a bond of their own, then free heroes
    /// whom a bond of the formation needs.</summary>
    (bool, bool, bool, bool, int, int) Fitness(YXPuServerData hero)
    {
        bool free = !Heroes.pdShangZhen(hero.id);
        // The hero of the chosen slot is passed over, so a bond that he alone brings does not make
        // another hero wanted.
        bool wanted = Heroes.ShangZhenList.Exists(placed => placed != ClickZhenHeroID && Names(placed));
        return (hero.id == ClickZhenHeroID, free && Names(hero.id), free && wanted, free, hero.Row!.Quality, hero.StarLv);

        // Searches both groups in the row of the other hero. Called with the hero's own id, it
        // tells whether his own groups list him.
        bool Names(int other) => Heroes.FindHeroXmlData(other) is { } row && row.JiBanZuHe1.Concat(row.JiBanZuHe2).Contains(hero.id);
    }

    void ShowJianJie() => (F("JianJie").Active, F<Label>("JianJie/Label").Text) = (true, LanguageManager.GetText("ZhuZhenJianJie"));
    void CloseJianJie() => F("JianJie").Active = false;
}
