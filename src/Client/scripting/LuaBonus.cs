namespace Qinglan;

enum EAward_Type { eItem = 1, eMonster }

/// <summary>The award under a card. An award of an unknown kind has the ID 0.</summary>
sealed class AwardInfo(int type, uint id)
{
    public readonly EAward_Type type = (EAward_Type)type;
    public readonly uint id = Enum.IsDefined((EAward_Type)type) ? id : 0;
    public readonly ItemStruct? item = type == (int)EAward_Type.eItem ? new() { tempId = id, num = 1 } : null;
}

/// <summary>A panel on which the player picks one of several cards that lie face down. The server opens it. Each card is named after the number of
/// the award under it; the server receives that number, counted from 1.</summary>
sealed class LuaBonus : Component
{
    const int MostCards = 14;
    const float itemShowfre = 0.5f, Settling = 0.2f, OwnCardAlone = 1, AllCardsOpen = 3;
    /// <summary>The distance from one card to the next, in widths of a card.</summary>
    const float Spacing = 1.5f;

    static LuaBonus? bonus;

    [Child("item")] Node itemTemplate = null!;
    [Child("item/unknow/normal")] Widget back = null!;
    [Child("itemPanel/grid")] Grid itemGrid = null!;
    [Child("itemPanel/bg")] Widget background = null!;
    [Child("itemPanel/title")] Node title = null!;

    readonly List<Node> items = [];
    readonly List<AwardInfo> awardInfos = [];
    uint callbackActionId;
    /// <summary>The number of the picked card until it has been sent to the server; otherwise 0.</summary>
    uint answer;
    bool bHasSelect = true;

    int awardNum => awardInfos.Count;
    float boundWidth => background.Size.X;
    float itemWidth => back.Size.X;

    public static bool IsShown => bonus.Exists && bonus.Active;

    public static void SetBonus(LuaBonus? panel) => bonus = panel;

    /// <param name="itemStr">The awards under the cards, as "kind,id|kind,id".</param>
    public static void StartBonus(uint id, string itemStr)
    {
        if (!bonus.Exists || bonus.Active) return;
        bonus.callbackActionId = id;
        bonus.awardInfos.Clear();
        try
        {
            foreach (string entry in itemStr.Split('|'))
                if (entry.Split(',') is [var type, var award] && new AwardInfo(int.Parse(type), uint.Parse(award)) is { id: not 0 } info)
                    bonus.awardInfos.Add(info);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            Log.Error(e.Message);
            return;
        }
        bonus.Active = bonus.awardNum is >= 1 and <= MostCards;
    }

    public static void StopBonus()
    {
        if (bonus.Exists) bonus.Active = false;
    }

    /// <summary>Sends the number of the picked card to the server. This also happens if the player goes to another map while the cards are still
    /// being turned.</summary>
    public override void OnDisable()
    {
        if (answer == 0) return;
        LuaAction.sendAction(callbackActionId, answer, 0);
        (answer, Active) = (0, false);
    }

    public override void OnEnable()
    {
        bHasSelect = true;
        title.Active = false;
        Deal();
        Run(FlyIn());
    }

    void Deal()
    {
        while (items.Count < awardNum)
        {
            var card = itemTemplate.Clone(Node);
            card.Find("unknow/normal").Events.Click = _ => Pick(card);
            items.Add(card);
        }
        foreach (var card in items) card.Active = false;
        int[] order = [.. Enumerable.Range(0, awardNum)];
        Dice.Shared.Shuffle(order);
        foreach (var (card, number) in items.Zip(order))
        {
            card.Name = $"{number}";
            card.Attach(Node);
            Fill(card.Find("result"), awardInfos[number]);
            FlipCard(card, up: false);
            card.Get<HitArea>("unknow/normal").Enabled = false;
        }
    }

    static void Fill(Node front, AwardInfo award)
    {
        var icon = front.Get<Image>("texture");
        icon.Active = award.item is not null;
        if (award.item is { } item) DealTexture.Instance.setTextureToIcon(icon, ItemManager.GetInstance().GetTemplateByTempId(item.tempId));
        front.Find("sprite").Active = award.type == EAward_Type.eMonster;
        front.Find("select").Active = false;
    }

    static void FlipCard(Node card, bool up) => (card.Find("unknow").Active, card.Find("result").Active) = (!up, up);

    IEnumerator FlyIn()
    {
        float gap = (boundWidth - itemWidth * awardNum) / (awardNum + 1);
        var offScreen = new Vector3(Node.Root.Get<UiRoot>().Size.X / 2 + itemWidth * 2, 0, 0);
        var cards = items.Take(awardNum).ToArray();
        foreach (var (i, card) in cards.Index())
        {
            card.Active = true;
            Tween.Move(card, itemShowfre, offScreen, new(gap + (itemWidth - boundWidth) / 2 + i * (gap + itemWidth), 0, 0), Ease.Out);
            yield return Wait.Seconds(itemShowfre);
        }
        LayOut(cards);
        title.Active = true;
        bHasSelect = false;
    }

    /// <summary>Arranges the cards in rows around the middle of the panel.</summary>
    void LayOut(Node[] cards)
    {
        itemGrid.Cell = itemGrid.Cell with { X = itemWidth * Spacing };
        int across = Math.Min(awardNum, itemGrid.PerLine), rows = (awardNum - 1) / across + 1;
        itemGrid.Node.LocalPosition = new(-itemGrid.Cell.X * (across - 1) / 2, itemGrid.Cell.Y * (rows - 1) / 2, 0);
        foreach (var card in cards) card.Parent = itemGrid.Node;
        var landed = Array.ConvertAll(cards, card => card.LocalPosition);
        itemGrid.Arrange();
        foreach (var (card, from) in cards.Zip(landed))
        {
            card.Get<HitArea>("unknow/normal").Enabled = true;
            Tween.Move(card, Settling, from, card.LocalPosition);
        }
    }

    void Pick(Node card)
    {
        if (bHasSelect) return;
        bHasSelect = true;
        Run(Reveal(card));
    }

    IEnumerator Reveal(Node picked)
    {
        int number = int.Parse(picked.Name);
        answer = (uint)number + 1;
        FlipCard(picked, up: true);
        picked.Find("result/select").Active = true;
        yield return Wait.Seconds(OwnCardAlone);
        if (awardInfos[number].type != EAward_Type.eMonster)
        {
            foreach (var card in items) FlipCard(card, up: true);
            yield return Wait.Seconds(AllCardsOpen);
        }
        StopBonus();
    }
}

sealed class BonusScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All => [new(ScriptType.DealCards, m => LuaBonus.StartBonus(m.param2, m.text))];
}
