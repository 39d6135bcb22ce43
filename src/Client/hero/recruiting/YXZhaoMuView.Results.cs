/*
 * Lays out what a draw has brought and reveals the whole heroes one after another. The result
 * message calls OpenChouSucUI, then ShowChouItem for each entry, then SetChouItemPos, which needs
 * the full list of cells, and last ClickRotateCard. That method takes one id from HeroIdList and
 * starts a spin, which ShowRotate advances on every Update; a tap on the mask calls it again for
 * the next hero.
 */
using static Qinglan.HeroWidgets;

namespace Qinglan;

// The result of a draw. Each whole hero is revealed on a card that spins in.
partial class YXZhaoMuView
{
    const int quanNum = 3, angle = 45, FirstRow = 4;
    /// <summary>
    /// Growth per step: 3 turns of 360 degrees at 45 a step make 24 steps, and 0.6 / 24 = 0.025, so
    /// the card ends at scale 1.
    /// </summary>
    const float FirstScale = 0.4f, tempScale = (1 - FirstScale) / (quanNum * 360 / angle);

    /// <summary>The heroes that are still to be revealed.</summary>
    readonly List<int> HeroIdList = [];
    readonly List<Node> resultCells = [];

    [Child("ChouSuc")] Node results = null!;
    [Child("ChouSuc/RotateTex")] Image RotateCard = null!;
    [Child("ChouSuc/RotateTexMask")] Node RotateCardMask = null!;
    [Child("ChouSuc/AgainFreeLab")] Node AgainFreeLab = null!;
    [Child("ChouSuc/AgainNoFreeLab")] Label AgainNoFreeLab = null!;
    [Child("ChouSuc/AgainNoFreeLab/coinSpr")] Image coinSpr = null!;

    /// <summary>Degrees that the card has still to turn.</summary>
    int tempAngle;
    float initScale;

    void BindResults()
    {
        RegistUIButton("ChouSuc/bt_AgainChou", ClickAgainChou);
        RegistUIButton("ChouSuc/bt_Close", CloseChouSucUI);
        RegistUIButton("ChouSuc/RotateTexMask", ClickRotateCard);
    }

    public void OpenChouSucUI()
    {
        (results.Active, drawing.Active, choice.Active) = (true, false, false);
        results.Find("ItemPar").DestroyChildren();
        resultCells.Clear();
        HeroIdList.Clear();
    }

    /// <param name="Num">The number of fragments; 0 for the whole hero.</param>
    public void ShowChouItem(int heroId, int Num, bool bind)
    {
        // A hero without a template row gets no cell and never enters HeroIdList, so
        // ClickRotateCard can rely on finding the row.
        if (YingXiongPuData.Instance.FindHeroXmlData(heroId) is not { } hero)
        {
            Log.Error($"{heroId}");
            return;
        }
        var cell = Copy(results.Find(Num == 0 ? "TexturePre" : "itempre"), results.Find("ItemPar"));
        resultCells.Add(cell);
        if (Num != 0)
        {
            cell.Get<item>().ShowNamed(hero.ItemSpId).SetItemNum(Num, true);
            cell.Get<item>().SetBind(bind);
            return;
        }
        // Tested before the id is added to the list, so that the second copy of a hero within one
        // draw already counts as known.
        bool isKnown = HeroIdList.Contains(heroId) || YingXiongPuData.Instance.FindHeroServerData(heroId) is { IsOwned: true };
        HeroIdList.Add(heroId);
        cell.Get<Image>().Texture = CardOf(hero);
        cell.Get<Label>("Name").Text = isKnown ? ViewHelper.FormatLanguage("YXPzm_spDes", hero.HeroName, hero.ResolveNum).Replace("\\n", "\n") : hero.HeroName;
    }

    public void SetChouItemPos()
    {
        // A lone cell sits at the origin. Otherwise cells 0 to 3 stand at x -225, -77, 71 and 219,
        // and the lower row starts with cell 4 at x -373.
        foreach (var (k, cell) in resultCells.Index())
            cell.LocalPosition = resultCells.Count == 1 ? default : k < FirstRow ? new(148 * k - 225, 32, 0) : new(148 * (k - FirstRow) - 373, -164, 0);
        TopLabel();
        BtTopLab();
    }

    void TopLabel() => results.Get<Label>("Label").Text = ViewHelper.FormatLanguage(ChouType == Normal ? "YXP_ZMLab4" : "YXP_ZMLab5", resultCells.Count);

    void BtTopLab()
    {
        if (Draws.FindData(ChouType) is not { } kind) return;
        (AgainFreeLab.Active, AgainNoFreeLab.Active, coinSpr.Sprite) = (false, true, CostIcon);
        // With no button pressed yet, the price is that of ten, in line with ClickAgainChou, which
        // then falls back to the button for ten.
        long need = AgainChou?.Name == Once ? 1 : 10, have = Owned(kind.needItemId);
        AgainNoFreeLab.Write($"{need}/{have}", have < need ? Red : Green);
    }

    /// <summary>Reveals the next hero, or takes the card away after the last.</summary>
    public void ClickRotateCard()
    {
        // Ends a spin that is still running, also when the list is empty and no new one follows.
        tempAngle = 0;
        RotateCard.Active = RotateCardMask.Active = HeroIdList.Count > 0;
        if (HeroIdList is not [int next, ..]) return;
        HeroIdList.RemoveAt(0);
        Input.ShowsNewPage();
        var hero = YingXiongPuData.Instance.FindHeroXmlData(next)!;
        (RotateCard.Texture, RotateCard.Node.Get<Label>("Name").Text) = (CardOf(hero), ItemTemplate.Of(hero.HeroItemId).name);
        (tempAngle, initScale) = (quanNum * 360, FirstScale);
        PoseCard();
    }

    void ShowRotate()
    {
        // A step per frame, not per second. 1080 is a multiple of 45, so the angle lands exactly
        // on 0 and the card stands upright.
        if (tempAngle < 1) return;
        (tempAngle, initScale) = (tempAngle - angle, initScale + tempScale);
        PoseCard();
    }

    void PoseCard() => (RotateCard.Node.LocalScale, RotateCard.Node.LocalAngles) = (new(initScale), new(0, 0, tempAngle % 360));

    void ClickAgainChou() => Click_Chou(AgainChou ?? drawing.Find("bt_tence"));
    void CloseChouSucUI() => (tempAngle, results.Active, drawing.Active) = (0, false, true);
}
