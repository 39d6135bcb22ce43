using Showcase;
using static Showcase.ItemSteps;

namespace Client.Tests;

/// <summary>Tests requests that a client should not send. Each must be refused with its reason, and must change nothing.</summary>
public sealed class ItemRefusalTests
{
    const uint LaterGift = 4000007;

    // In the full bag, the places 1 and 2 hold pills. The items below follow in this order, and then blades.
    static readonly PreparedRole role = new(
        Level: 4, Gold: 100, Items: [(Chest, 2), (Letter, 1), (LaterGift, 1), (ChoiceChest, 2), (Purse, 2), (WhiteBlade, 33)]);

    static readonly Dictionary<string, (string Reason, Action Ask)> cases = new()
    {
        ["package into a full bag"] = ("背包已满", () => Use(3, 1)),
        ["more than the stack"] = ("物品不足", () => Use(7, 3)),
        ["below its level"] = ("等级不足", () => Use(5, 1)),
        ["without an effect"] = ("还未开放", () => Use(4, 1)),
        ["sale with a task item"] = ("不能出售", () => Sell(8, 4)),
        ["sale of what lies no longer there"] = ("不在背包中", () =>
            SaleManager.Instance.SaleOrOpenItem([new() { instanceId = 8, tempId = Chest, num = 1 }], UseGoodsStatus.Sale)),
        ["sale of one piece twice"] = ("不在背包中", () => Sell(8, 8)),
        ["choice that nobody offered"] = ("操作失败", () => LuaAction.sendAction(ItemActions.Choose, Iron, 1)),
        ["choice outside of the offer"] = ("请先选择", () => OpenAndChoose(OrangeBlade, 1)),
        ["more chests than owned"] = ("物品不足", () => OpenAndChoose(Iron, 3)),
        ["award that does not wait"] = ("已经领取", () => new GetAwardSysAward(101).Send()),
        ["places without gold"] = ("金币不足", () => new GCAskBuyBagSize(44).Send()),
        ["places beyond the last"] = ("上限", () => new GCAskBuyBagSize(70).Send()),
        ["smaller bag"] = ("操作失败", () => new GCAskBuyBagSize(9).Send()),
        ["page out of order"] = ("操作失败", () => new RequestUnLockDepotPage(2).Send()),
        ["page without gold"] = ("金币不足", () => new RequestUnLockDepotPage(1).Send()),
        ["onto a locked page"] = ("尚未解锁", () => new MoveToDepot(0, 1, 1).Send()),
        ["storing more than the stack"] = ("不在背包中", () => new MoveToDepot(0, 0, 31).Send()),
        ["buying back what was not sold"] = ("无法取回", () => new RequestHSToBag(1, Iron).Send()),
        ["health while none is missing"] = ("无需补充", () => new GCAskFillHP(50).Send()),
    };

    [Fact]
    public void Each_is_refused_with_its_reason()
    {
        using var game = Playing.As(role);
        var before = game.OnRealm.Role.Bag.Copy();
        foreach (var (name, (reason, ask)) in cases)
        {
            game.Await(() => !Playing.Shows(reason));
            ask();
            game.Await(() => Playing.Shows(reason), what: $"{reason} after {name}");
            var bag = game.OnRealm.Role.Bag;
            game.Check(bag.Size == before.Size && bag.Stacks.SequenceEqual(before.Stacks) && Gold == 100, $"no change by {name}");
            game.Check(EquipmentManager.GetInstance().GetDataByItemId(8) is not null, $"the blade's record after {name}");
        }
    }

    static void Use(int place, uint count) => new GCAskUseGoods(UseGoodsStatus.Use, [(place, count, 0u)]).Send();

    static void Sell(params int[] places) =>
        SaleManager.Instance.SaleOrOpenItem([.. places.Select(place => ItemManager.GetInstance().items[place])], UseGoodsStatus.Sale);

    static void OpenAndChoose(uint item, uint count)
    {
        Use(6, 1);
        LuaAction.sendAction(ItemActions.Choose, item, count);
    }
}
