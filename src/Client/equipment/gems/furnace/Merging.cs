namespace Qinglan;

/// <summary>Asks the server for a number of merges. The ID names the product, not the material.</summary>
sealed class GCAskCombineGem() : ClientRequest(eC2GType.C2G_AskCombineGem)
{
    public const byte Gems = 0, Formula = 1;

    public uint _un32Id;
    /// <summary>The luck stone to use; 0 for none.</summary>
    public uint _un32LuckStoneId;
    public ushort _un16MergeCount;
    public byte _un8Option;
    public bool _bComposeBind;

    protected override void Write(FrameWriter w) => w.U32(_un32Id).U32(_un32LuckStoneId).U16(_un16MergeCount).U8(_un8Option).Bool(_bComposeBind);
}

/// <summary>What one merge takes and makes, be it of a gem or by a formula.</summary>
/// <param name="Rate">The chance of success, in thousandths.</param>
/// <param name="Possible">How many merges the material in the bag allows.</param>
sealed record MergeTerms(int Id, int Material, int Count, int Gold, int Product, int Rate, bool TakesLuck, int Possible);

/// <summary>What the two pages of the furnace have in common: the number of merges, the checks and the request. The server rolls,
/// and a script brings its answer to <see cref="MergeComplate"/>.</summary>
/// <param name="infoChanged">The notification on which the page draws its details.</param>
abstract class Merging(byte option, int listChanged, int infoChanged)
{
    public const int MAX_CONSUME_ITEM = 5, MINCOUNT = 1, MAXCOUNT = EquipmentRules.MostMerges;
    /// <summary>Turns the thousandths of the tables into percent.</summary>
    const float SUC = 10;

    public int SelectCount { get; set; } = MINCOUNT;

    /// <summary>The merge that the player has chosen; null while nothing is chosen.</summary>
    public abstract MergeTerms? Chosen { get; }

    /// <summary>The number of merges that the button for the maximum sets.</summary>
    public int CanMergeCount => Math.Clamp(Chosen?.Possible ?? 0, MINCOUNT, MAXCOUNT);

    protected static LuckStoneManager Luck => LuckStoneManager.Instance;

    public static int GetNumById(int id) => (int)ItemManager.GetInstance().GetItemNumById((uint)id);
    public static string Percent(int thousandths) => $"{(int)(thousandths / SUC)}%";

    /// <summary>The chance of success as text: "95%", or with a luck stone "95%(10%)".</summary>
    public string GetSucess() => Percent(Chosen?.Rate ?? 0) + (Luck.SelectedStone is { } stone ? $"({Percent(stone.Successrate)})" : "");

    public int GetSelectItemCount() => GetNumById(Chosen?.Material ?? 0);

    /// <summary>True if the bag has the material for the chosen merges. Only scripts call this.</summary>
    public bool CheckIndexHave() => GetSelectItemCount() >= Chosen?.Count * SelectCount;

    /// <summary>True if the player has the gold for the chosen merges.</summary>
    public bool CheckTowHave() => CharacterPlayer.character_asset!.gold >= (long?)Chosen?.Gold * SelectCount;

    /// <summary>True if the bag has the luck stones for the chosen merges, or else the player the diamonds in their place.</summary>
    public bool CheckThreeHave() => Luck.SelectedStone is not { } stone || Luck.IsHaveItem(SelectCount)
        || CharacterPlayer.character_asset!.diamond >= stone.ConsumeDiamond * SelectCount;

    public void SetMergeNum(int num)
    {
        SelectCount = Math.Clamp(num, MINCOUNT, MAXCOUNT);
        Gate.Send(infoChanged);
    }

    public void SendMergeInfo()
    {
        if (Chosen is not { } terms || !FeebManager.Instance.CheckIsHave((uint)terms.Material, terms.Count * SelectCount)) return;
        if ((!CheckTowHave() ? "msg_money_not_enough" : !CheckThreeHave() ? "gem_luckstone_nohave" : null) is { } refusal)
        {
            AudioManager.Instance.PlayResult(succeeded: false);
            ViewHelper.DisplayMessageLanguage(refusal);
            return;
        }
        if (Luck.MustAsk(SelectCount))
        {
            Luck.OpenWindow(SelectCount);
            return;
        }
        Luck.FixCost(SelectCount);
        new GCAskCombineGem
        {
            _un32Id = (uint)terms.Product,
            _un32LuckStoneId = (uint)(Luck.SelectedStone?.Id ?? 0),
            _un16MergeCount = (ushort)SelectCount,
            _un8Option = option,
        }.Send();
    }

    /// <summary>Called after a merge. The choice stays, even if its material is used up: the next press must not merge anything else.</summary>
    public void MergeComplate(bool isSuccess)
    {
        UpdateGem();
        ViewHelper.DisplayMessageLanguage(isSuccess ? "gem_coplate" : "gem_fail");
        AudioManager.Instance.PlayResult(isSuccess);
    }

    /// <summary>Draws the list and the details anew after the bag has changed. The choice stays.</summary>
    public void UpdateGem()
    {
        Sort();
        Gate.Send(listChanged);
        Gate.Send(infoChanged);
    }

    /// <summary>Builds the list anew from what the bag allows.</summary>
    protected abstract void Sort();

    /// <summary>A new choice begins with one merge, and drops a luck stone that it cannot use.</summary>
    protected void BeginChoice()
    {
        if (Chosen is { TakesLuck: false }) Luck.SetSelectStone(0);
        SetMergeNum(MINCOUNT);
    }
}
