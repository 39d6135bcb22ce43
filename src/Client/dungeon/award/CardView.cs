namespace Qinglan;

/// <summary>Five cards, of which the player turns one for each star of his run.</summary>
sealed class CardView : UIBase
{
    public const string Window = "ui_card";
    const int Cards = 5, LootOfOtherCards = 5;
    const float LeaveAfter = 12;

    [Child("Card/Desc/Info/lbl_Time")] Label time = null!;
    [Child("sure")] Node leave = null!;

    CardEffectDisplay[] cards = [];

    static AwardManager Awards => AwardManager.Instance;

    public static bool isTurnMax(int count) => count >= (int)Awards.Vo.AssessLvl;

    public override void Wake()
    {
        cards = [.. Enumerable.Range(1, Cards).Select(number => F<CardEffectDisplay>($"Card/card3/card{number}"))];
        foreach (var (index, card) in cards.Index()) (card.Index, card.EndLocal) = (index, cards[Cards / 2].Node.LocalPosition);
        RegistUIButton("sure", Leave);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Awards.cardView = this;
        leave.Active = false;
        updateStars();
        time.Text = $"{Awards.Vo.GetTime / 60:00}:{Awards.Vo.GetTime % 60:00}";
        After(LeaveAfter, () => leave.Active = true);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        Awards.cardView = null;
        Awards.clearTurnIndex();
    }

    public void startCard(uint itemId, short itemCount, int turnIndex)
    {
        if (cards.ElementAtOrDefault(turnIndex) is not { } card) return;
        (card.ItemId, card.ItemCount, card.isSelectCard) = (itemId, itemCount, true);
        card.startTurnCard(true);
    }

    /// <summary>Called when the player has turned a card. After his last one, the remaining cards turn too.</summary>
    public void setTurnCount(int count)
    {
        if (!isTurnMax(count)) return;
        leave.Active = true;
        if (LootManager.Instance.Item(LootOfOtherCards)?.AwardItems is not [var first, ..]) return;
        foreach (var card in cards.Where(card => !card.isSelectCard))
        {
            (card.ItemId, card.ItemCount) = (first.Item.id, (short)first.Count);
            card.startTurnCard(false);
        }
    }

    /// <summary>Only scripts call this method. It adds a light behind the cards.</summary>
    public void updateLadder() => Global.AddEffect(F("Card"), "Model/UImodel/cardEffect/uiCardEffect");

    void updateStars()
    {
        for (int i = 0; i < GateRules.MostStars; i++) F($"Card/Desc/Starts/Start{i + 1}").Active = i < (int)Awards.Vo.AssessLvl;
    }

    static void Leave()
    {
        UIManager.Instance.closeWindow(Window);
        DungeonManager.Instance.BackCity();
    }
}

/// <summary>One card: it is shuffled with the others, and turns to show an item.</summary>
sealed class CardEffectDisplay : Component
{
    const float Step = 0.5f;
    static readonly Vector3 raised = new(0, 50, 0), edgeOn = new(0, 90, 0);

    [Child("")] Image sprite = null!;
    [Child("back")] Node back = null!;
    [Child("item")] ItemCell face = null!;

    Vector3 origin;
    /// <summary>True while the card is not turning.</summary>
    bool isOk = true;

    public int Index { get; set; }
    public uint ItemId { get; set; }
    public short ItemCount { get; set; }
    /// <summary>Where the cards gather while they are shuffled.</summary>
    public Vector3 EndLocal { get; set; }
    /// <summary>True if the player has turned this card.</summary>
    public bool isSelectCard { get; set; }

    public override void Start()
    {
        origin = Node.LocalPosition;
        ShowFace(false);
        Run(Shuffle());
    }

    public override void OnClick() => AwardManager.Instance.requestCard(Index);

    public void startTurnCard(bool isTurnImmediate)
    {
        if (!isTurnImmediate) After(Step, () => startTurnCard(true));
        else if (isOk)
        {
            isOk = Node.Get<HitBox>().Enabled = false;
            Run(Turn());
        }
    }

    IEnumerator Shuffle()
    {
        Tween.Turn(Node, Step / 2, default, edgeOn);
        yield return Wait.Seconds(Step / 2);
        Tween.Turn(Node, Step / 2, -edgeOn, default);
        yield return Wait.Seconds(Step / 2);
        Tween.Move(Node, Step, origin, EndLocal);
        yield return Wait.Seconds(Step);
        Tween.Move(Node, Step, EndLocal, origin, delay: Index % 2 * Step);
    }

    /// <summary>Turns the card. Its other side appears when the card stands edge on, so that neither side is seen mirrored.</summary>
    IEnumerator Turn()
    {
        Tween.Turn(Node, Step, default, edgeOn);
        yield return Wait.Seconds(Step);
        Tween.Turn(Node, Step, -edgeOn, default);
        ShowFace(true);
        face.Show(ItemId, ItemCount);
        // Texts keep their width while the card turns, so they are hidden until it is wide enough.
        foreach (var words in face.Node.All<Label>()) words.Enabled = false;
        yield return Wait.Seconds(Step);
        foreach (var words in face.Node.All<Label>()) words.Enabled = true;
        isOk = true;
        if (isSelectCard) Tween.Move(Node, Step / 2, Node.LocalPosition, origin + raised);
    }

    void ShowFace(bool up) => (sprite.Sprite, back.Active, face.Active) = (up ? "card1" : "card", !up, up);
}
