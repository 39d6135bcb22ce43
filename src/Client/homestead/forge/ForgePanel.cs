/*
 * Draws the recipe selected in HomeSteadManager and lets the player change how it is made. The
 * choices live in the manager: the tick for reinforcing, the filling up with diamonds and the
 * stock to take from. A click changes one of them and calls ShowSelected, which works out the
 * materials again and redraws the panel from them. The panel itself keeps the product on show and
 * no copy of the choices.
 */
namespace Qinglan;

/// <summary>The right side of a tab of the forge: what the selected row makes, what that takes, and the player's choices.</summary>
sealed class ForgePanel : HelperView
{
    const string levelStr = "级";
    const int Stocks = 3;

    /// <summary>Whether this is the tab of suits, which has a fourth material.</summary>
    public bool Suits;

    [Child("Top/stone")] ItemHelper stone = null!;

    /// <summary>The product on show.</summary>
    public ItemInfo? _produceItemInfo { get; private set; }

    static HomeSteadManager Home => HomeSteadManager.Instance;
    /// <summary>
    /// The tabs have separate flags, so a tick on one does not change the other.
    /// </summary>
    bool Reinforced => Suits ? Home.tsspecialSelect : Home.specialSelect;
    Node Tick => stone.Node.Find(Suits ? "tzSprite" : "Sprite");

    public override void Wake()
    {
        Tick.Events.Click = _ => updateSpecialSelect();
        F("Buttom/zuanbu").Events.Click = _ => updateDiamonSelect();
        // The buttons are named 1 to 3, and the number of the clicked one becomes bindSelectIndex.
        for (int stock = 1; stock <= Stocks; stock++) F($"Buttom/stock/{stock}").Events.Click = button => updateMeterailSelect(button.Number());
    }

    public override void OnEnable()
    {
        base.OnEnable();
        FollowWealth(updateOwnMoney);
    }

    /// <summary>Shows the chosen plan, and tells the manager whether the materials suffice and what filling them up costs.</summary>
    public void ShowSelected()
    {
        // Without a selected recipe the panel stays as it was, neither cleared nor hidden.
        if (Home.EquipProduceVo is not { } row) return;
        Active = true;
        // A suit's materials end at the first null, so a gap would hide those after it. The other
        // tab takes the first three places as they are, and a null among them leaves its cell
        // hidden.
        var materials = Suits ? [.. row.noramlMeterial.TakeWhile(material => material is not null)] : row.noramlMeterial[..3];
        // The special material counts only while the tick is set. OfType drops the nulls, so the
        // checks below see real materials only.
        IdStruct[] needed = [.. materials.Append(Reinforced ? row.specialMeterial : null).OfType<IdStruct>()];
        Home.meterialEnough = needed.All(material => Home.Usable(material.Id) >= material.Value);
        // Comes before ShowChoices, which reads the price from the manager.
        Home.CountFillCost(needed);
        onUpdateProduce(row);
        ShowNormalMeterial(materials);
        SpecialNormalMeterial(row);
        ShowChoices();
        updateCostMoney(row);
    }

    void updateCostMoney(HomeSteadEquipProduceVo row) => F<Label>("Buttom/expend/Label").Text = $"{row.goldCost:N0}";

    void updateOwnMoney() => F<Label>("Buttom/have/Label").Text = $"{GrowthChecks.OwnedGold:N0}";

    void onUpdateProduce(HomeSteadEquipProduceVo row)
    {
        stone.Active = F("Center/bg").Active = !row.isSuit;
        if (!Suits) F("title").Active = row.isSuit;
        // A suit row shows its normal product even when reinforced, since the special products are
        // used for other rows only.
        var products = Reinforced && !row.isSuit ? row.specialProduce : row.normalProduce;
        var slot = F<DisplayAwardItem>("Center/Item1");
        // Only the first product is shown. A null or empty list gives null, which hides the slot
        // and leaves the attributes empty.
        _produceItemInfo = products is [var first, ..] ? new((uint)first.Id, 0, (uint)first.Value, 0) : null;
        slot.Active = _produceItemInfo is not null;
        if (_produceItemInfo is not null) slot.DisplayItem(_produceItemInfo);
        var attributes = _produceItemInfo is null ? [] : EquipmentStruct.OfKind(_produceItemInfo.Id).BaseAtrb;
        AttributeRow.ShowAll(F("Center/row"), F("Center/attributes"), attributes, null);
    }

    void ShowNormalMeterial(IdStruct?[] materials)
    {
        for (int i = 0; i < (Suits ? 4 : 3); i++)
        {
            var cell = F<ItemHelper>($"Top/item{i + 1}");
            // A place beyond the end of the array gives null, so a suit with two materials hides
            // its third and fourth cells.
            var material = materials.ElementAtOrDefault(i);
            cell.Active = material is not null;
            if (material is not null) cell.SetLevel($"{Fill(cell, material).usedLevel}{levelStr}");
        }
    }

    void SpecialNormalMeterial(HomeSteadEquipProduceVo row)
    {
        string description = "";
        if (row.specialMeterial is { } special)
        {
            // The cell is filled even without the tick, so the player sees what reinforcing would
            // take. Without a special material, the cell keeps its content and the description is
            // empty.
            string name = Fill(stone, special).name;
            description = Reinforced ? LanguageManager.GetText("DaZao_0") : ViewHelper.FormatLanguage("DaZao_1", name);
        }
        if (Suits) stone.SetDescription(description);
        else F<Label>("Label").Text = description;
        Tick.Find("Sprite").Active = Reinforced;
        F<Label>(Suits ? "Buttom/TZButtonmakeEquip/Label" : "Buttom/ButtonmakeEquip/Label").Text =
            Reinforced ? "强化打造" : Suits ? "套装打造" : "普通打造";
    }

    /// <summary>Shows the player's choices. The price beside the tick is what the server takes for missing materials, which depends on the chosen
    /// stock.</summary>
    void ShowChoices()
    {
        int price = Home.diamonSelectCost;
        F("Buttom/zuanbu/tag").Active = Home.diamonSelect;
        // A price of 0 or less leaves the label without a number.
        F<Label>("Buttom/zuanbu/price").Text = price > 0 ? $"灵玉补足 [fcb136]{price}[-]" : "灵玉补足";
        for (int stock = 1; stock <= Stocks; stock++) F($"Buttom/stock/{stock}/tag").Active = stock == Home.bindSelectIndex;
    }

    static ItemTemplate Fill(ItemHelper cell, IdStruct material)
    {
        var item = ItemTemplate.Of(material.Id);
        BtnTipsMsg.On(cell.Node.Find("Icon"));
        (cell.Id, cell.Quality, cell.Icon, cell.setTips) = (material.Id, item.quality, item.icon, material.Id);
        cell.SetName(item.name);
        // Compares the same Usable amount that decides meterialEnough, so the cell and that flag
        // agree.
        cell.setLabel((int)Home.Usable(material.Id), material.Value);
        return item;
    }

    void updateSpecialSelect()
    {
        if (Suits) Home.tsspecialSelect = Input.Switched(Home.tsspecialSelect);
        else Home.specialSelect = Input.Switched(Home.specialSelect);
        // The tick changes the needed materials, the fill cost, the product and the captions, so
        // the whole panel is drawn again.
        ShowSelected();
    }

    void updateDiamonSelect()
    {
        Home.diamonSelect = Input.Switched(Home.diamonSelect);
        ShowSelected();
    }

    void updateMeterailSelect(int index)
    {
        // Set before the redraw, because the price shown there depends on the chosen stock.
        Home.bindSelectIndex = index;
        ShowSelected();
    }
}
