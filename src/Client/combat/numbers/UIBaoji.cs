namespace Qinglan;

/// <summary>The counter of a combo, which is a row of blows that follow each other quickly. With each blow the new number leaps in and the old one
/// flies off.</summary>
sealed class UIBaoji : Component
{
    const string Template = "UI/Prefab/Effect/FloatMsg/ui_baoji";
    const float _waitTime = 2, LabelSeconds = 0.3f, SlideSeconds = 0.2f, Aside = 355, FlightHeight = 100;

    static UIBaoji? players;

    [Child("Label")] public Node labels = null!;
    [Child("Label/In")] public Node preIn = null!;
    [Child("Label/Out")] public Node preOut = null!;
    [Child("combo")] public Node _backcombo = null!;
    [Child("background")] public Node background = null!;
    [Child("whitelight")] public Node whiteLight = null!;

    Pool copies = null!;
    /// <summary>The number that stays in place.</summary>
    Node? waitForDelete;
    float _curTime;
    bool _isShow;

    public int _comboNum;

    public override void Wake()
    {
        copies = new("combo", labels);
        foreach (var original in (ReadOnlySpan<Node>)[preIn, preOut]) copies.Register(original.Name, new(original), new());
    }

    /// <summary>Called when the player has landed a blow. One blow alone is no combo, so the counter is shown from the second blow on.</summary>
    public static void CountPlayersBlow()
    {
        if (!players.Exists) players = FightOverlay.Make(Template)?.Get<UIBaoji>("baoji");
        if (!players.Exists) return;
        players.Play();
        // The counter fades while it still waits for the next blow.
        Tween.Fade(players.Node, LabelSeconds, players._comboNum > 1 ? 1 : 0, 0, delay: _waitTime - LabelSeconds);
    }

    public void Play()
    {
        InLabel(++_comboNum);
        OutLabel(_comboNum);
        Restart(background, TweenKind.Scale, TweenKind.Fade, TweenKind.Move, TweenKind.Tint);
        Restart(whiteLight, TweenKind.Scale);
        Restart(_backcombo, TweenKind.Scale, TweenKind.Move);
        Restart(Node, TweenKind.Move);
        (_isShow, _curTime) = (true, 0);
    }

    /// <summary>The first number stays in place. Later numbers leap in over it, and vanish when it shows the new value itself.</summary>
    public void InLabel(int num)
    {
        var copy = Copy(preIn, num);
        Restart(copy, TweenKind.Fade, TweenKind.Move, TweenKind.Scale);
        if (!waitForDelete.Exists)
        {
            waitForDelete = copy;
            return;
        }
        (waitForDelete.Get<Label>().Text, waitForDelete.Active) = (num.ToString(), false);
        copies.Return(copy, LabelSeconds);
        Cancel(OnComplate);
        After(LabelSeconds, OnComplate);
    }

    public void OutLabel(int num)
    {
        var copy = Copy(preOut, num - 1);
        int x = Dice.Shared.Next(2) == 1 ? Dice.Shared.Next(-100, -30) : Dice.Shared.Next(30, 100);
        Tween.Move(copy, LabelSeconds, Vector3.Zero, new(x, FlightHeight, 0), Ease.Out);
        Restart(copy, TweenKind.Fade, TweenKind.Turn, TweenKind.Scale);
        copies.Return(copy, LabelSeconds);
    }

    public void OnComplate() => waitForDelete?.Active = true;

    /// <summary>For scripts: slides the counter in, or out to the right.</summary>
    public void Show(bool isforward) =>
        Tween.Move(Node, SlideSeconds, Node.LocalPosition, Node.LocalPosition with { X = isforward ? 0 : Aside });

    public override void Update()
    {
        if (!_isShow) return;
        if (_curTime >= _waitTime) (_comboNum, _curTime, _isShow) = (0, 0, false);
        else _curTime += Time.Delta;
    }

    Node Copy(Node original, int number)
    {
        var copy = copies.Take(original.Name)!;
        copy.Get<Label>().Text = number.ToString();
        return copy;
    }

    static void Restart(Node node, params ReadOnlySpan<TweenKind> kinds)
    {
        foreach (var kind in kinds) Tween.On(node, kind)?.Restart();
    }
}
