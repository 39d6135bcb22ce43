/*
 * Runs the page of the inner arts: choosing one, showing its values and prices, and asking the
 * server to raise it. LoadInnerArts fetches the page once, and its callback fills it and hands
 * over to ShowChosenPage. SelectCitta stores the choice in _cittaType, from which ArtLevel, ArtRow
 * and PriceOf all derive their results, and CittaAttribute then redraws the page, the holdings and
 * the ambit. The levels themselves live in Global.u16CittaArray and are only read here.
 */
namespace Qinglan;

enum SCittaType { CittaTG, CittaJZ, CittaLS, CittaWJ, CittaXJ, CittaYS, CittaMax }

/// <summary>The property that an inner art raises. Players see these names.</summary>
enum CITTATYPE { 物理攻击 = 1, 魔法攻击, 魔法上限, 物理防御, 魔法防御, 血气上限 }

// The page of the six inner arts.
partial class SkillView
{
    public const int TopArtLevel = 200;
    /// <summary>
    /// RowsOfArt spaces the row IDs: the third art at level 150 has row 3150. Levels up to 200
    /// cannot run into the rows of the next art.
    /// </summary>
    const int Arts = (int)SCittaType.CittaMax, RowsOfArt = 1000;
    const string ArtEffects = "Effect/Prefab/UI/ui_xinfa/effect_ui_xinf", TabEffect = "shenjiEffect";
    const string ArtInfo = "right/right_top/info/", ArtCosts = "right/right_buttom/";

    Node? _citta;
    SCittaType _cittaType;
    /// <summary>
    /// Set at the first request and not reset, so choosing the tab again during the load does not
    /// add a second page.
    /// </summary>
    bool loadsInnerArts;

    public int ArtLevel => Global.u16CittaArray[(int)_cittaType];

    /// <summary>The table row of the chosen art at its level, or this many levels further. Its ID is 0 above the top level.</summary>
    public CittaDataItem ArtRow(int ahead = 0) =>
        ConfigDataManager.GetInstance().getCittaConfig().getCittaData(((int)_cittaType + 1) * RowsOfArt + ArtLevel + ahead);

    /// <summary>The price of this many levels, beginning with the present one.</summary>
    public (long Gold, long Experience) PriceOf(int levels)
    {
        // The row of a level holds the price of leaving it. Three levels from level 5 add up rows
        // 5, 6 and 7; zero levels cost nothing.
        List<CittaDataItem> rows = [.. Enumerable.Range(0, levels).Select(ArtRow)];
        // The sums are long because LINQ's sum of int values throws on overflow.
        return (rows.Sum(static row => (long)row.needMoney), rows.Sum(static row => (long)row.needEXP));
    }

    /// <summary>How many of the next ten levels the player can pay for.</summary>
    public int AffordableLevels(long gold, long experience) => Enumerable.Range(1, Math.Min(SkillRules.MostArtLevels, TopArtLevel - ArtLevel))
        .Count(levels => PriceOf(levels) is var price && gold >= price.Gold && experience >= price.Experience);

    public void SelectCitta(Table table)
    {
        // The six tables map to the arts 0 to 5; any other value would index past the levels.
        if (table is < Table.Table1 or > Table.Table6) return;
        _cittaType = (SCittaType)(table - Table.Table1);
        CittaAttribute();
    }

    public void CittaAttribute()
    {
        // A choice made before the page has loaded is kept in _cittaType and drawn when the load
        // callback calls this method.
        if (_citta is null || ArtRow() is not { id: not 0 } now) return;
        Prefs.Set("id", now.id);
        for (int art = 0; art < Arts; art++)
        {
            ArtTab(art).Find("select").Active = art == (int)_cittaType;
            ArtTab(art).Get<Label>("level").Text = $"{Global.u16CittaArray[art]}级";
        }
        Write(ArtInfo + "name", now.name);
        Write(ArtInfo + "level/levelnum", ArtLevel);
        Write(ArtInfo + "nameInfo", now.discripion);
        Write(ArtInfo + "attackUpperLimit", LanguageManager.GetText($"{(CITTATYPE)now.type}"));
        Write(ArtInfo + "attackLowerLimit", LanguageManager.GetText($"{(CITTATYPE)now.type}"));
        Write(ArtInfo + "attackUpperLimit/num", now.totalAdd);
        // Above the top level the row has ID 0, and the text for a full level takes the place of
        // the number.
        Write(ArtInfo + "attackLowerLimit/num", ArtRow(1) is { id: not 0 } next ? next.totalAdd : "已满级");
        Write(ArtCosts + "goldConsume/num", now.needMoney);
        Write(ArtCosts + "expConsume/num", now.needEXP);
        ShowHoldings();
        ShowAmbit();
    }

    /// <summary>Asks to raise the chosen art by this many levels.</summary>
    public void SenlderButton(int times, bool withPills)
    {
        if (_citta is null) return;
        var bone = ArtTab((int)_cittaType).Find("select/bone");
        // One effect goes below "select" and one below "select/bone", the two places that
        // EnterInnerArts clears.
        PlayEffect(ArtEffects + "01", bone.Parent!, TabEffect);
        PlayEffect($"{ArtEffects}_0{(int)_cittaType + 1}", bone, TabEffect);
        AudioManager.Instance.PlayResult(succeeded: true);
        // This only sends a request; the level shown stays as it is until CittaAttribute runs
        // again. The number is narrowed to a byte, so it must lie within 0 to 255.
        new GCAskCittaLevel((byte)_cittaType, (byte)times, withPills).Send();
    }

    /// <summary>Shows or hides the hero's aura as the check box says.</summary>
    public void ShowEffect()
    {
        if (_citta is null) return;
        // The check box is the source here: its state goes to the manager and to the global flag
        // before the aura and the server follow it.
        bool shown = Skills.ShowCittaEffect = Global.isShowXinFaEffect = _citta.Get<Toggle>("left/showEffectButton").On;
        Global.SetActiveSafe(CharacterPlayer.sPlayerMe?.playerAmbitEffect, shown);
        new CittaEffectSing(shown).Send();
    }

    void LoadInnerArts()
    {
        if (loadsInnerArts) return;
        loadsInnerArts = true;
        BundleMemManager.Instance.loadTemplate("UI/Prefab/Citta/citta", template =>
        {
            // The window may have been closed while the template was loading.
            if (!Node.Exists || template is null) return;
            _citta = AddPage(template, "citta");
            _ambit = LoadPage("UI/Prefab/Citta/ambit", "ambit");
            InitCitta();
            CittaAttribute();
            // This comes last because it hides the new pages unless their tab is still the chosen
            // one.
            ShowChosenPage();
        });
    }

    void InitCitta()
    {
        BtnTipsMsg.On(_citta!.Find("right/item")).Hold(new ItemInfo(Pills.Cultivation, 0, 0, BagManager.ITEM_UNBLIND));
        RegistUIButton(_ambit?.Find("right/true"), CloseWindowAmbit);
    }

    void EnterInnerArts()
    {
        PlayDTffectByAmbitLevel(Global.ambitLevel);
        for (int art = 0; art < Arts; art++)
        {
            // Removes what is left of earlier raises, so that old effects do not show again with
            // the page.
            ArtTab(art).FindOrNull("select/" + TabEffect)?.Destroy();
            ArtTab(art).FindOrNull("select/bone/" + TabEffect)?.Destroy();
        }
        // The box must be set first, since ShowEffect reads the setting back from it.
        _citta!.Get<Toggle>("left/showEffectButton").On = Skills.ShowCittaEffect;
        ShowEffect();
    }

    void ShowHoldings()
    {
        // Changes in wealth also lead here, possibly before the page has loaded.
        if (_citta is null || CharacterPlayer.character_asset is not { } purse) return;
        var row = ArtRow();
        long held = CharacterPlayer.character_property.getExperience();
        Write(ArtCosts + "goldHold/num", Held(purse.gold, row.needMoney));
        Write(ArtCosts + "expHold/num", Held(held, row.needEXP));
        // Totals grow with the number of levels, so counting the affordable ones gives the
        // highest. With 35 gold and prices of 10, 20 and 30, the totals are 10, 30 and 60, which
        // gives 2 if experience suffices.
        int levels = AffordableLevels(purse.gold, held);
        var (gold, experience) = PriceOf(levels);
        Write(ArtCosts + "tenTimes", levels > 1 ? $"可连修{levels}次，共需{gold}金币、{experience}经验" : "");
        Write("right/item/xiuliandan", $"[2bdb66]{ItemManager.GetInstance().GetItemNumById(Pills.Cultivation)}/{row.needXiuLianD}[-]");

        static string Held(long amount, int cost) => $"[{(cost < amount ? "0378fc" : "ff0000")}]{amount}[-]";
    }

    Node ArtTab(int art) => _citta!.Find($"left/tab/table{art + 1}");

    void Write(string path, object text) => _citta!.Get<Label>(path).Text = $"{text}";

    /// <summary>Plays an effect below a node. It replaces the node's child with the same name.</summary>
    static void PlayEffect(string path, Node parent, string name, Vector3 at = default) =>
        BundleMemManager.Instance.loadTemplate(path, template =>
        {
            // The template can arrive after the parent has been destroyed.
            if (!parent.Exists) return;
            // The old effect is removed on arrival, not on request, so two quick calls still leave
            // a single child.
            parent.FindOrNull(name)?.Destroy();
            template?.Create(parent, at).Name = name;
        });
}
