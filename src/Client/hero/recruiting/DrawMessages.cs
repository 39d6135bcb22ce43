namespace Qinglan;

/// <summary>The player's counters for all kinds of draw.</summary>
[ServerMessage(eG2CType.s2c_813)]
sealed class S2C_813 : ServerMessage
{
    const int Boxes = 5;

    List<(byte Kind, uint Total, byte FreeUsed, uint FreeFrom, List<bool> Claimed)> kinds = [];

    protected override void Read(ref FrameReader r) =>
        kinds = r.List(r.I32(), static (ref r) => (r.U8(), r.U32(), r.U8(), r.U32(), r.List(Boxes, static (ref r) => r.Bool())));

    protected override void Apply()
    {
        foreach (var (kind, total, freeUsed, freeFrom, claimed) in kinds)
        {
            if (ReadHeroDrawData.Instance.FindData(kind) is not { } row) Log.Error($"utype utype utype {kind} {kinds.Count}");
            else
            {
                row.uTotalCount = total;
                row.uFreeTimesed = freeUsed;
                row.uFreeCDed = freeFrom;
                row.Getted = claimed;
            }
        }
        if (YXZhaoMuView.instance is { } page)
        {
            page.InitTexBg();
            page.ZhaoMuInfoCiShu();
            page.ZhangMuInfoLab();
            page.ClickBoxBtn();
            page.BoxState();
        }
        ReadHeroDrawData.Instance.ShowZhaoMuRedPoint();
    }
}

/// <summary>The result of a draw. If the player has left the page meanwhile, he finds the heroes and fragments in his roster.</summary>
[ServerMessage(eG2CType.s2c_812)]
sealed class S2C_812 : ServerMessage
{
    /// <summary>The drawn heroes. An entry without fragments is the whole hero.</summary>
    List<(int HeroId, ushort Fragments, bool Bound)> drawn = [];

    protected override void Read(ref FrameReader r) => drawn = r.List(r.I32(), static (ref r) => (r.I32(), r.U16(), r.Bool()));

    protected override void Apply()
    {
        if (YXZhaoMuView.instance is not { } page) return;
        page.OpenChouSucUI();
        foreach (var (hero, fragments, bound) in drawn) page.ShowChouItem(hero, fragments, bound);
        page.SetChouItemPos();
        page.ClickRotateCard();
    }
}
