/*
 * Deals the item ids in the manager's CardList as cards, which show their items, spin to their
 * backs and only then take a click. The first click goes through the manager's selectCard, which
 * turns that card face up again and sends the action to the server. The window closes itself a
 * little later.
 */
namespace Qinglan;

/// <summary>What a dig may bring, as cards of which the player turns one.</summary>
sealed class TreasureView : UIBase
{
    const int _rowDis = 95, _colDis = -120, _row = 5;
    const float SecondsAfterPick = 4;

    [Child("child")] Node _boxTemplate = null!;
    [Child("Panel")] Node _boxParent = null!;
    [Child("hint")] Label hint = null!;
    bool picked;

    static TreasureMapManager Hunt => TreasureMapManager.Instance;

    public override void Wake() => RegistUIButton("close", Hunt.closeCard);

    public override void Start() => updateView();

    public override void OnDisable()
    {
        base.OnDisable();
        // The manager ignores a new pick while it still holds one, so the next deal depends on
        // this reset.
        Hunt.selectCard = null;
    }

    void updateView()
    {
        // Zeros and text that is no number give no card: "12_0_7" deals two.
        uint[] items = [.. Hunt.CardList.Split('_').Select(text => Cells.TryInt(text, out int id) ? (uint)id : 0).Where(id => id != 0)];
        hint.Text = LanguageManager.GetText("treasure_pick");
        ViewHelper.FormatTemplate(_boxTemplate, _boxParent, items, (uint item, int i, Node card) =>
        {
            // Card 7, for example, lands in column 2 of row 1, at an offset of (190, -120).
            card.LocalPosition = _boxTemplate.LocalPosition + new Vector3(i % _row * _rowDis, i / _row * _colDis, 0);
            card.Get<CardEffect>().setItemId(item, true);
            card.Events.Click = onCardClick;
        });
    }

    void onCardClick(Node card)
    {
        if (picked) return;
        picked = true;
        // The setter makes the card show CardIndex, whatever item it was dealt with.
        Hunt.selectCard = card.Get<CardEffect>();
        hint.Text = ViewHelper.FormatLanguage("treasure_found", ItemTemplate.Of(Hunt.CardIndex).name);
        After(SecondsAfterPick, Hunt.closeCard);
    }
}

/// <summary>A card that shows an item. It can spin, and then shows its back.</summary>
sealed class CardEffect : Component
{
    const float BeforeSpin = 0.5f, UntilBack = 0.75f, UntilTouch = 0.25f;

    [Child("bg")] Image background = null!;
    [Child("narmal")] Node item = null!;
    [Child("narmal/quality")] Image frame = null!;
    [Child("narmal/icon")] Image icon = null!;

    public void setItemId(uint id, bool showEffect)
    {
        var kind = ItemTemplate.Of(id);
        (icon.Texture, frame.Sprite) = (SourceManager.Instance.getTextByIconName(kind.icon), BagManager.Instance.getItemBgByType(kind.quality) ?? "");
        ShowFace(true);
        if (!showEffect) return;
        Node.GetOrAdd<HitBox>().Enabled = false;
        After(BeforeSpin, showRotation);
    }

    public void showRotation()
    {
        Tween.Turn(Node, 1, default, new(0, 360, 0), delay: BeforeSpin);
        // Counted from this call, so the back appears 0.75 - 0.5 = 0.25 after the delayed turn
        // begins.
        After(UntilBack, () => ShowFace(false));
        After(UntilBack + UntilTouch, () => Node.Get<HitBox>().Enabled = true);
    }

    void ShowFace(bool up) => (item.Active, background.Sprite) = (up, up ? "card1" : "award_tbcard");
}
