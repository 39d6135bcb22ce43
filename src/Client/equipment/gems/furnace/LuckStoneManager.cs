using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The luck stone that the player has picked for his next merge. Diamonds stand in for stones that the bag lacks.</summary>
sealed class LuckStoneManager
{
    const string Window = "ui_luck";

    public static LuckStoneManager Instance => One<LuckStoneManager>.Instance;

    public Dictionary<int, LuckStoneVo> LuckStoneHash { get; } = [];
    /// <summary>The luck stones in the order of the picker's list.</summary>
    public List<LuckStoneVo> SortLuckStones { get; private set; } = [];
    public LuckStoneVo? SelectedStone { get; private set; }
    /// <summary>The price of one use to which the player has last agreed: some of the stones, or diamonds in their place.</summary>
    public TypeStruct? SelectedStoneConsume { get; set; }

    /// <summary>The number of uses for which the picker was opened.</summary>
    int uses = 1;

    public void OpenWindow(int uses = 1)
    {
        this.uses = uses;
        SortLuckStones = [.. LuckStoneHash.Values.OrderBy(stone => stone.Id)];
        UIManager.Instance.openWindowUI(Window, null);
    }

    /// <summary>Chooses a luck stone. 0, or the stone that is already chosen, ends the choice.</summary>
    public void SetSelectStone(int id)
    {
        SelectedStone = id == 0 || id == SelectedStone?.Id ? null : LuckStoneHash.GetValueOrDefault(id);
        FixCost(1);
    }

    /// <summary>Records how the player pays for this many uses: with stones if the bag has enough of them, else with diamonds, to which he has then
    /// agreed.</summary>
    public void FixCost(int uses)
    {
        if (SelectedStone is not { } stone) return;
        SelectedStoneConsume = IsHaveItem(uses)
            ? new(stone.ConsumeItem[0].Id, ConsumeType.Item, stone.ConsumeItem[0].Value)
            : new((int)eGoldType.zuanshi, ConsumeType.Gold, stone.ConsumeDiamond);
    }

    /// <summary>True if the player has agreed to pay with stones, but the bag no longer has enough. The picker must then show him the price in
    /// diamonds.</summary>
    public bool MustAsk(int uses) => SelectedStone is not null && SelectedStoneConsume?.Type == ConsumeType.Item && !IsHaveItem(uses);

    public void SureButton()
    {
        FixCost(uses);
        UIManager.Instance.closeWindow(Window);
        LuckStone_CallBack();
    }

    public void CloseWindow()
    {
        SelectedStone = null;
        SelectedStoneConsume = null;
        SureButton();
    }

    /// <summary>Lets every page that shows the cost of a luck stone draw it anew.</summary>
    public void LuckStone_CallBack()
    {
        Gate.Send(MSG_MERGE_DISPLAY_GEM_INFO);
        Gate.Send(MSG_FORMULA_DISPLAY_INFO);
        Gate.Send(MSG_ADVANCED_LUCKSTONE_CALLBACK);
    }

    /// <summary>True if the bag has enough of the chosen stone for this many uses.</summary>
    public bool IsHaveItem(int count = 1) => SelectedStone is { } stone && GetSelectCount() >= stone.ConsumeItem[0].Value * count;

    public int GetSelectCount() => SelectedStone is { } stone ? GetConsumeItem(stone.ConsumeItem[0].Id) : 0;
    public int GetConsumeItem(int itemId) => Merging.GetNumById(itemId);

    /// <summary>How many of the list's first stone the bag holds.</summary>
    public int GetConsumeItem() => SortLuckStones is [var first, ..] ? GetConsumeItem(first.ConsumeItem[0].Id) : 0;

    /// <summary>Forgets all luck stones. Only scripts call this.</summary>
    public void clearLuckStoneData()
    {
        SelectedStone = null;
        SelectedStoneConsume = null;
        LuckStoneHash.Clear();
        SortLuckStones.Clear();
    }
}
