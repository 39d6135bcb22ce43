using Qinglan;
using Rules;
using Showcase;
using static Rules.eItemType;
using static Showcase.ItemSteps;

namespace Client.Tests;

/// <summary>Tests that the player sees a result whenever he uses an item: the item is used up, a window opens, or he is told why nothing
/// happens.</summary>
public class ItemButtonTests
{
    static IEnumerable<string> Windows => Playing.OpenWindows.Where(window => window != TipsManager.Window);

    [Fact]
    public void Every_use_is_answered()
    {
        using var game = Playing.As(new(Level: 100, Rich: true));
        var silent = new List<string>();
        foreach (var kind in Kinds().ToList())
        {
            Empty(game.CloseWindows().OnRealm);
            game.Give(kind.id).Await(() => Playing.IsInWorld && Owned(kind.id) == 1).Tap("package").TapItem(kind.id);
            var (owned, texts, windows) = (Owned(kind.id), game.Texts.Count, Windows.ToList());
            game.Tap("itemtips/open").Wait(0.3f);
            if (Owned(kind.id) == owned && game.Texts.Count == texts && Windows.SequenceEqual(windows)) silent.Add($"{kind.id} {kind.name}");
        }
        Assert.Equal("", string.Join(", ", silent));
    }

    /// <summary>One item for each different effect of using it. Equipment is left out, as it has buttons of its own.</summary>
    static IEnumerable<ItemTemplate> Kinds() => ConfigDataManager.GetInstance().getItemTemplate().getData().Values
        .Where(item => item.Btns_Right is [not "0", ..] && item.itemType is not (eEquip or ePetEquip or eGem or eFashionCloth))
        .DistinctBy(item => (item.itemType, item.param7, item.UIWndName, item.itemType is eExpend or eMediciLua ? item.id : 0));

    static void Empty(Realm.Player player)
    {
        foreach (uint item in player.Role.Bag.Stacks.Values.Select(stack => stack.Item).Distinct().ToList())
            player.Pay(new Realm.Goods(item, (int)player.Role.Owns(item)));
    }
}
