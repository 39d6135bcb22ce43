namespace Qinglan;

/// <summary>The player's progress in one formation, as the server sends it. An ID is the formation's number * 100 + its level.</summary>
readonly record struct ZhenFaData(int ZhenFaId, int ZhenFaExp);

/// <summary>Books of one kind in the bag, and how many of them are fed if the player chooses this kind: at first all.</summary>
sealed class ZhenFaBookExp(ItemTemplate item, int owned)
{
    public int id => (int)item.id;
    public ItemTemplate Item => item;
    public int MaxNum { get; } = owned;
    public int Num { get; set; } = owned;
}

/// <summary>Keeps the formations, and what is selected in their window.</summary>
sealed class EngageManager
{
    public const string Window = "ui_zhenfa";
    public const int TopLevel = 5, Levels = 100;
    const int TEAM_ZHENDA_USELEVEL = FormationRules.FirstLevel;

    public static EngageManager Instance => One<EngageManager>.Instance;

    /// <summary>The formation that the player has switched on; 0 for none.</summary>
    public int UseZhenFaId { get; set; }
    public int TeamZhenFaId { get; set; }
    public List<ZhenFaData> Zhenfadata { get; } = [];
    /// <summary>One row of the table for each formation: that of its level, or of level 1 if it is not learned.</summary>
    public List<ZhenFaVo> zhenfaindex { get; } = [];

    public ZhenFaVo? CurrentZhenFa { get; set; }
    /// <summary>The ID of the formation that the window describes, at the level whose effects the player is looking at.</summary>
    public int ZhenFaId { get; set; }
    /// <summary>True while the window tells a formation's effects, false while it tells which formations it restrains.</summary>
    public bool showeffectdes { get; set; } = true;
    public List<ZhenFaBookExp> BagExpBookList { get; } = [];
    /// <summary>The books that the player has chosen to feed.</summary>
    public List<ZhenFaBookExp> ExpBookList { get; } = [];
    public int ExpBookIndex { get; set; }

    public static ZhenFaVo? RowOf(int id) => ConfigDataManager.GetInstance().GetZhenFa().getDataByKey(id);
    public static bool AreSameFormation(int id, int other) => id / Levels == other / Levels;

    public bool GetZhenFaIsUse() => CharacterPlayer.character_property.getLevel() >= TEAM_ZHENDA_USELEVEL;
    public bool GetSelectZfLevelIsfull() => CurrentZhenFa?.id % Levels == TopLevel;
    public ZhenFaData GetZhenFaData(int id) => Zhenfadata.Find(data => data.ZhenFaId == id);

    public void OpenZhenFa()
    {
        if (!GetZhenFaIsUse()) ViewHelper.DisplayMessage("亲，达到80级才可以操作阵法哟。");
        else if (FastOpenManager.Open(Window)) Gate.Send(MsgConstant.MSG_OPENZHENFA_DIS, 2);
    }

    // ---- news

    /// <summary>Lists all formations as not learned.</summary>
    public void GetZhenFa()
    {
        zhenfaindex.Clear();
        zhenfaindex.AddRange(ConfigDataManager.GetInstance().GetZhenFa().getZhenFa().Where(row => row.id % Levels == 1));
    }

    public void SetZhenFa() => Zhenfadata.ForEach(List);

    public void UpdataZhenFaData(ZhenFaData data)
    {
        if (Zhenfadata.FindIndex(known => AreSameFormation(known.ZhenFaId, data.ZhenFaId)) is var at and >= 0) Zhenfadata[at] = data;
        List(data);
    }

    public void SetCurrentZhenFa(ZhenFaData data) => CurrentZhenFa = Learned(data) ?? CurrentZhenFa;

    public void Updatazhenfa(ZhenFaData data) => zhenfaindex.Find(row => row.id == data.ZhenFaId)?.IsActive = true;

    void List(ZhenFaData data)
    {
        int at = zhenfaindex.FindIndex(row => AreSameFormation(row.id, data.ZhenFaId));
        if (at >= 0 && Learned(data) is { } row) zhenfaindex[at] = row;
    }

    static ZhenFaVo? Learned(ZhenFaData data)
    {
        var row = RowOf(data.ZhenFaId);
        if (row is not null) (row.IsActive, row.Exp) = (true, data.ZhenFaExp);
        return row;
    }

    // ---- books and requests

    /// <summary>Lists the books of these kinds anew. What the player has chosen of them stays chosen, as far as he still has it.</summary>
    public void ListBooks(IEnumerable<int> kinds)
    {
        BagExpBookList.Clear();
        BagExpBookList.AddRange(kinds.Select(id => new ZhenFaBookExp(ItemTemplate.Of(id)!, (int)ItemManager.GetInstance().GetItemNumById((uint)id))));
        for (int i = ExpBookList.Count - 1; i >= 0; i--)
        {
            var chosen = ExpBookList[i];
            if (BagExpBookList.Find(book => book.id == chosen.id) is not { } book) ExpBookList.RemoveAt(i);
            else (ExpBookList[i], book.Num) = (book, Math.Min(chosen.Num, book.MaxNum));
        }
    }

    public void AddExpBookList(ZhenFaBookExp book)
    {
        if (ExpBookList.FindIndex(chosen => chosen.id == book.id) is var at and >= 0) ExpBookList[at] = book;
        else ExpBookList.Add(book);
    }

    public void ReduceExpBookList(ZhenFaBookExp book) => ExpBookList.RemoveAll(chosen => chosen.id == book.id);

    public void SendActiveZhenFa()
    {
        if (CurrentZhenFa is { } formation) new GSNotifyZhenFaActive(formation.id).Send();
    }

    public void SendZhenFaShenJi()
    {
        if (CurrentZhenFa is { } formation) new GSNotifyZhenFaShengji(formation.id, [.. ExpBookList]).Send();
        ExpBookList.Clear();
    }

    public void SendUseZhenFa()
    {
        if (CurrentZhenFa is { } formation) new GSNotifyUseZhenFa(formation.id).Send();
    }

    /// <summary>Called when the player leaves the world, and when his role enters it again after a lost connection: forgets his formations and
    /// books.</summary>
    public void CloseZhenFa()
    {
        Zhenfadata.Clear();
        zhenfaindex.Clear();
        BagExpBookList.Clear();
        ExpBookList.Clear();
        ZhenFaId = 0;
        UseZhenFaId = 0;
        TeamZhenFaId = 0;
        CurrentZhenFa = null;
    }
}
