using Qinglan;
using Rules;
using Showcase;
using static Rules.eItemType;
using static Showcase.ItemSteps;

namespace Client.Tests;

/// <summary>Tests things that a player can own only once. If he buys such a thing a second time, the purchase must be refused, or be of use to him
/// too. No two gifts may hold the same thing.</summary>
public class SecondPurchaseTests
{
    [Fact]
    public void Nobody_pays_for_what_he_cannot_use()
    {
        using var game = Playing.As(new(Level: 100, Diamonds: 1_000_000, With: MountSteps.Owning()));
        var (me, useless, bought) = (game.OnRealm, new List<uint>(), 0);

        var gifts = game.Server.Rows<Realm.SevenDayRow>().Select(day => (uint)day.Award[0][0])
            .Concat(game.Server.Rows<Realm.AccumulatedGiftRow>().SelectMany(row => row.Items).Select(goods => goods.Item).Where(IsOwnedOnce));
        foreach (uint gift in gifts.ToList()) Use(game.Give(gift), gift);

        foreach (var offer in game.Server.Rows<Realm.ShopRow>().Where(offer => IsOwnedOnce(offer.ItemId)).ToList())
            for (int time = 1; time <= 2; time++)
            {
                long diamonds = me.Role.Owns(eGoldType.zuanshi);
                if (Realm.Purchases.Buy(me, offer, 1) != Realm.Result.Done)
                {
                    Assert.Equal(diamonds, me.Role.Owns(eGoldType.zuanshi));
                    continue;
                }
                bought++;
                Use(game.Wait(0.1f), offer.ItemId);
            }

        Assert.Empty(useless);
        Assert.True(bought > 20, $"Only {bought} were sold.");

        void Use(Playing game, uint item)
        {
            if (WingOf(item) is { } model) new GCActiveWingMode(model.id).Send();
            else ItemUses.Of(ItemTemplate.Of(item)).Act(new(ItemManager.GetInstance().GetItemByTempId((int)item)!));
            game.Wait(0.3f).CloseWindows();
            if (me.Role.Owns(item) > 0) useless.Add(item);
        }
    }

    static bool IsOwnedOnce(uint item) => ItemTemplate.Of(item).itemType is eMountUnLock or eFashionCloth or eZhuangBan || WingOf(item) is not null;

    static WingModelVo? WingOf(uint item) => WingManager.Instance.WingHashModel.Values
        .FirstOrDefault(model => model.openType == 2 && model.openCondition.Id == item && model.id / 1000 == (uint)CharacterPlayer.character_property.career);
}
