/*
 * Builds the exchange list once and afterwards only refreshes it. MSG_OPENDUIHAUN reaches
 * ShowListTianshu through the mediator; it lays out a row per set, then fills in the rewards and
 * held counts. Later, MSG_UPDATEZINUM brings new counts and a change of level new rewards. The
 * refreshing methods pair rows with sets by position, so the rows must keep the order of Sets. A
 * press in a row goes through Tianshu to TianshuManager, which sends the request.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Lists the sets of characters and their rewards. A set of more than six takes two lines.</summary>
sealed class TianshuDuihuaView : HelperView
{
    const int InLine = 6;
    const float ShortRow = 105, TallRow = 135;

    [Child("ItemListe/Grid")] Node _listGrid = null!;
    [Child("ItemListe/ItemPre")] Node _tianshuPre = null!;

    static List<TianShuDataItem> Sets => ConfigDataManager.GetInstance().GetTianshuConfig().GetAllTianshu() ?? [];

    public override ViewMediator Register() => new TianshuDuihuaMediator(this);

    public override void OnEnable()
    {
        base.OnEnable();
        FollowLevel(ShowRewards);
    }

    /// <summary>Builds the rows, unless they have been built already.</summary>
    public void ShowListTianshu()
    {
        if (_listGrid.Children.Length > 0) return;
        float y = 0, heightBefore = ShortRow;
        foreach (var (position, set) in Sets.Index())
        {
            float height = set.wenziIds.Count > InLine ? TallRow : ShortRow;
            // Steps down by half the height of the row above plus half of this one's. Short,
            // short, tall gives y 0, -105, -225. As heightBefore starts as ShortRow, a tall first
            // row stands at -120.
            if (position > 0 || height == TallRow) y -= (heightBefore + height) / 2;
            heightBefore = height;
            var row = ViewHelper.AddItemTemplateObject(_tianshuPre, _listGrid, position);
            row.LocalPosition = new(0, y, 0);
            var ground = row.Get<Image>("Sprite_bg");
            ground.Size = ground.Size with { Y = height };
            AddCharacters(row, set.wenziIds);
        }
        ShowRewards();
        UpdateZiNum();
    }

    public void UpdateZiNum()
    {
        uint[] held = TianshuManager.Instance.alltianshuzi;
        foreach (var (row, set) in _listGrid.Children.Zip(Sets))
            foreach (var (i, item) in set.wenziIds.Index())
            {
                // An item outside the counted characters gives an index below 0 or past the end.
                // It gets no number and is grey, like a character of which none is held.
                int character = item - HeavenlyBookRules.FirstCharacter;
                row.Get<Label>($"Sprite_zi{i}/Label").Text = character >= 0 && character < held.Length ? $"{held[character]}" : "";
                row.Get<Image>($"Sprite_zi{i}").Grey = held.ElementAtOrDefault(character) == 0;
            }
    }

    /// <summary>The amount of a kind of reward at the player's level.</summary>
    public static int getExp(int type)
    {
        int level = CharacterPlayer.character_property.getLevel();
        // Type 2 at level 85 is looked up under 20085, then under 85. A missing entry counts as 0.
        return TianshuManager.Instance.expDic.GetValueOrDefault(level + type * 10000)?.GetValueOrDefault(level) ?? 0;
    }

    static void AddCharacters(Node row, List<int> items)
    {
        foreach (var (i, item) in items.Index())
        {
            var tablet = row.Find("Sprite_zi").Clone(row, $"Sprite_zi{i}");
            tablet.Active = true;
            // Entry 7 of a set of eight, counted from 0, stands in the second line at x -80, y
            // -56. A set of up to six has one line at y -30.
            tablet.LocalPosition = new(60 * (i % InLine) - 140, items.Count > InLine ? 2 - 58 * (i / InLine) : -30, 0);
            TianshuManager.DrawCharacter(tablet, item);
        }
    }

    /// <summary>Shows the rewards anew, as some of them grow with the player's level.</summary>
    void ShowRewards()
    {
        foreach (var (row, set) in _listGrid.Children.Zip(Sets)) ShowReward(row, set);
    }

    static void ShowReward(Node row, TianShuDataItem set)
    {
        // awardItemInfos holds an item and its amount. Without an item, awardresinfos gives the
        // currency, as an offset from CurrencyItems.First, and the type for which getExp finds the
        // amount.
        int item = set.awardItemInfos.FirstOrDefault();
        string amount = item != 0
            ? $"{set.awardItemInfos.ElementAtOrDefault(1)}"
            : Global.ItemNumToString(getExp(set.awardresinfos.ElementAtOrDefault(1)), "");
        row.Get<ItemCell>().Show(item != 0 ? item : CurrencyItems.First + set.awardresinfos.FirstOrDefault());
        row.Get<Label>("icon/Sprite/Label").Text = amount;
    }
}

/// <summary>A row of the exchange window, named by its position.</summary>
sealed class Tianshu : Component
{
    public override void Wake() => Node.Find("Sprite_btn").Events.Click = AskLingqu;

    /// <summary>
    /// Rows are named from 0, but the request counts from 1. The number sent is also kept in
    /// indexlq.
    /// </summary>
    void AskLingqu(Node button) => TianshuManager.Instance.AskZDI(TianshuManager.Instance.indexlq = int.Parse(Node.Name) + 1);
}

sealed class TianshuDuihuaMediator(TianshuDuihuaView view) : ViewMediator<TianshuDuihuaView>(view, MediatorName.TIANSHU_DUIHUAN)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_OPENDUIHAUN] = _ => View.ShowListTianshu(),
        [MSG_UPDATEZINUM] = _ => View.UpdateZiNum(),
    };
}
