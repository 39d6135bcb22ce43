/*
 * Lets the player try a dye on the window's figure, shows its cost and sends the request.
 * ShowColors makes sure that a dye is chosen if one matches, fills the swatches and calls
 * ShowCosts, whose list Confirm later checks against the bag. The open tab decides whether cloth
 * or hair is meant, and each kind keeps its own choice. The server's answer comes back through
 * OnColorationResultFromServer, which redraws the page if it is visible.
 */
using static Qinglan.FashionType;

namespace Qinglan;

/// <summary>The page of the wardrobe on which a colour is tried and paid for.</summary>
sealed class FashionDyePanel(FashionView view, Node page)
{
    FashionColorVo? colorLastSelect_Cloth, colorLastSelect_Hair;
    List<FashionColorVo.Item_Num> _listNeedItems = [];

    static FashionManager Fashions => FashionManager.Instance;

    FashionType Kind => view._fashionType;
    bool IsHair => Kind == FashionType_Hair;
    uint Previewed => Fashions.Previewed(Kind);
    bool IsWorn => Previewed == FashionManager.WornId(Kind);
    /// <summary>
    /// Returned by reference, so assigning to Choice writes the field of the kind whose tab is
    /// open.
    /// </summary>
    ref FashionColorVo? Choice => ref IsHair ? ref colorLastSelect_Hair : ref colorLastSelect_Cloth;

    public void ForgetChoice() => Choice = null;

    /// <summary>Shows the colours. If the player has chosen none yet, the colour of the worn fashion is chosen, or the plain one while he tries on
    /// another fashion.</summary>
    public void ShowColors()
    {
        if (Choice is null)
        {
            // An unlisted colour gives id 0; if no dye has that id, Choice stays null and nothing
            // is tried on.
            Choice = Fashions.getFashionColorDataById(Fashions.getFashionColorIdByColor(Kind, IsWorn ? FashionManager.WornColor(Kind) : 0));
            TryChoice();
        }
        var panel = page.Find("colorboard/colorPanel");
        NamedRows.Fill(panel.Find("itemBase"), panel.Find("Grid"), Fashions.getFashionColorDataByType(Kind), dye => dye.id, ShowColor);
        ShowCosts();
    }

    public void ShowCosts()
    {
        // On the worn fashion, only a colour other than the worn one costs something. While
        // another fashion is tried on, a dye is free only if both it and the worn colour are 0:
        // with worn colour 0, the plain dye costs nothing and any other shows its items.
        bool changes = Choice is { } dye && Previewed != 0
            && (IsWorn ? dye.color != FashionManager.WornColor(Kind) : dye.color != 0 || FashionManager.WornColor(Kind) != 0);
        _listNeedItems = changes ? Choice!.costItems : [];
        var panel = page.Find("colorboard/itemPanel");
        ViewHelper.FormatTemplate(panel.Find("itemBase"), panel.Find("Grid"), _listNeedItems, ShowCost);
        panel.Find("free").Active = _listNeedItems.Count == 0;
    }

    public void Confirm()
    {
        // Refusal returns null only if a dye is chosen, which the Choice! below relies on. The
        // check stops at the first item that is short, and an empty cost list passes. The kind
        // that isn't open is sent as 0.
        if (Refusal() is { } refusal) ViewHelper.DisplayMessage(refusal);
        else if (_listNeedItems.TrueForAll(need => FeebManager.Instance.CheckIsHave(need.itemId, need.itemNum)))
            Fashions.requestColoration(IsHair ? 0 : (uint)Choice!.id, IsHair ? (uint)Choice!.id : 0);
    }

    public void Restore()
    {
        // Both choices are cleared, but ShowColors picks a new one only for the open tab; the
        // other follows when its page is shown.
        colorLastSelect_Cloth = colorLastSelect_Hair = null;
        ShowColors();
        view.RestoreColor(FashionType_Cloth);
        view.RestoreColor(FashionType_Hair);
    }

    public void OnColorationResultFromServer(int clothResult, int hairResult)
    {
        // Result 0 means success for that kind, so the text stays empty only if both are 0.
        string failed = (clothResult != 0 ? $"时装{clothResult}" : "") + (hairResult != 0 ? $" 发型{hairResult}" : "");
        ViewHelper.DisplayMessage(failed.Length == 0 ? "染色成功!" : failed + " 染色失败!");
        if (page.Active) ShowColors();
    }

    string? Refusal()
    {
        if (Previewed != 0 && !IsWorn) return IsHair ? "试穿的头饰无法进行染色" : "试穿的时装无法进行染色";
        if (Choice is null) return "选择喜欢的颜色吧";
        if (Previewed == 0) return IsHair ? "未穿戴发型不能进行发型染色" : "未穿戴时装不能进行时装染色";
        return Choice.color == FashionManager.WornColor(Kind) ? "已经染过这个颜色了" : null;
    }

    void TryChoice()
    {
        if (Choice is not null && Fashions.IsColorable(Previewed)) view.Dress(Kind, Previewed, Choice.color);
    }

    void ShowColor(FashionColorVo dye, Node entry)
    {
        var swatch = entry.Get<Image>("icon");
        (swatch.Active, swatch.Color) = (dye.color != 0, Color.Bytes(dye.r, dye.g, dye.b));
        entry.Find("plain").Active = dye.color == 0;
        entry.Find("select").Active = dye == Choice;
        entry.Find("onBody").Active = FashionManager.WornId(Kind) != 0 && dye.color == FashionManager.WornColor(Kind);
        entry.Events.Click = _ =>
        {
            Choice = dye;
            TryChoice();
            // Redrawing moves the selection mark and updates the costs; the choice just made is
            // kept because it isn't null.
            ShowColors();
        };
    }

    static void ShowCost(FashionColorVo.Item_Num need, Node entry)
    {
        var (item, owned) = (ItemTemplate.Of(need.itemId), ItemManager.GetInstance().GetItemNumById(need.itemId));
        // Owning 3 of 5 needed shows 3/5 in the first colour; 5 of 5 or more uses the second.
        entry.Get<Label>("num").Text = $"[{(owned < need.itemNum ? "f61515" : "05F31AFF")}]{owned}/{need.itemNum}";
        entry.Get<Label>("name").Text = item.name;
        DealTexture.Instance.setTextureToIcon(entry.Get<Image>("icon"), item);
        BtnTipsMsg.On(entry.Find("icon")).Hold(new ItemInfo(need.itemId, 0, 0, 0));
    }
}
