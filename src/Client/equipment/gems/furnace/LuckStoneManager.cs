using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The luck stone that the player has picked for his next merge. Diamonds stand in for stones that the bag lacks.</summary>
sealed class LuckStoneManager
{
    const string Window = "ui_luck";

    public static LuckStoneManager Instance => One<LuckStoneManager>.Instance;

    public Dictionary<int, LuckStoneVo> LuckStoneHash { get; } = [];
    /// <summary>As the picker lists them.</summary>
    public List<LuckStoneVo> SortLuckStones { get; private set; } = [];
    public LuckStoneVo? SelectedStone { get; private set; }
    /// <summary>What one use costs, as he has agreed to it last: some of the stone, or diamonds in its place.</summary>
    public TypeStruct? SelectedStoneConsume { get; set; }

    /// <summary>How often the stone is to be used, as the picker was opened.</summary>
    int uses = 1;

    public void OpenWindow(int uses = 1)
    {
        this.uses = uses;
        SortLuckStones = [.. LuckStoneHash.Values.OrderBy(stone => stone.Id)];
        UIManager.Instance.openWindowUI(Window, null);
    }

    /// <summary>Picking the chosen stone again takes it back, as does 0.</summary>
    public void SetSelectStone(int id)
    {
        SelectedStone = id == 0 || id == SelectedStone?.Id ? null : LuckStoneHash.GetValueOrDefault(id);
        FixCost(1);
    }

    /// <summary>Notes in what he pays for so many uses. If that is diamonds, he has agreed to it.</summary>
    public void FixCost(int uses)
    {
        if (SelectedStone is not { } stone) return;
        SelectedStoneConsume = IsHaveItem(uses)
            ? new(stone.ConsumeItem[0].Id, ConsumeType.Item, stone.ConsumeItem[0].Value)
            : new((int)eGoldType.zuanshi, ConsumeType.Gold, stone.ConsumeDiamond);
    }

    /// <summary>He has paid or picked a stone that he had, and would pay diamonds by now. The picker names their price.</summary>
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

    /// <summary>Every page that shows the cost of a stone draws it anew.</summary>
    public void LuckStone_CallBack()
    {
        Gate.Send(MSG_MERGE_DISPLAY_GEM_INFO);
        Gate.Send(MSG_FORMULA_DISPLAY_INFO);
        Gate.Send(MSG_ADVANCED_LUCKSTONE_CALLBACK);
    }

    /// <summary>The bag has the chosen stone for so many uses.</summary>
    public bool IsHaveItem(int count = 1) => SelectedStone is { } stone && GetSelectCount() >= stone.ConsumeItem[0].Value * count;

    public int GetSelectCount() => SelectedStone is { } stone ? GetConsumeItem(stone.ConsumeItem[0].Id) : 0;
    public int GetConsumeItem(int itemId) => Merging.GetNumById(itemId);

    /// <summary>What the bag holds of the first stone of the list.</summary>
    public int GetConsumeItem() => SortLuckStones is [var first, ..] ? GetConsumeItem(first.ConsumeItem[0].Id) : 0;

    /// <summary>For scripts.</summary>
    public void clearLuckStoneData()
    {
        SelectedStone = null;
        SelectedStoneConsume = null;
        LuckStoneHash.Clear();
        SortLuckStones.Clear();
    }
}
