/*
 * Fills the marriage page whenever it is enabled, after Wake has wired its buttons. OnEnable reads
 * the player's own properties and the currMarryInfo of MarryManager, switches the panels between
 * married and single through ChangeUI, and calls ShowSpouse if there is a spouse. The three
 * buttons that lead to an NPC share FindNPC, which closes the windows and starts the walk.
 */
namespace Qinglan;

/// <summary>Shows the player and his spouse. It is a window of its own, and also a page of the social window beside that of the masters.</summary>
sealed class MarryView : UIBase
{
    [Child("right/Label_MarryLoveNum")] Label love = null!;

    public override void Wake()
    {
        RegistUIButton("center/button/want", () => FindNPC(MarriageRules.Matchmaker));
        RegistUIButton("center/button/fuben", () => FindNPC(MarriageRules.BridgeKeeper));
        RegistUIButton("center/button/TaskBtn", () => FindNPC(MarriageRules.Bridesmaid));
        RegistUIButton("center/button/LoveBtn", () => UIManager.Instance.OpenAlone(() => ShopActiveManager.Instance.OpenShopWindow(TableSort.Table2)));
        // The node is optional: a layout without it simply gets no close button.
        if (Node.FindOrNull("close_role") is { } close) RegistUIButton(close, _ => UIManager.Instance.closeAllUI(false, false));
    }

    public override void OnEnable()
    {
        base.OnEnable();
        var (me, spouse) = (CharacterPlayer.character_property, MarryManager.Instance.currMarryInfo);
        bool married = spouse.marryState == 1;
        ChangeUI(married);
        Node.SetLabel("right/self/name/Label", me.GetName());
        F<Image>("right/self/head").Sprite = ZhuangBanManager.Instance.SetCurrentTitleIcon(me.curUsedTitleID, me.career, (eUseSex)me.sex);
        // Sex 0 wears the bride's dress here, and the mate then gets the groom's.
        F(me.sex == 0 ? "right/self/dress/bride" : "right/self/dress/groom").Active = true;
        var mate = F(me.sex == 0 ? "right/mate/dress/groom" : "right/mate/dress/bride");
        mate.Active = true;
        mate.Get<Image>().Alpha = married ? 1 : 0.25f;
        if (married) ShowSpouse(spouse);
        // The callback looks up the asset at each call instead of capturing it, and shows 0 while
        // there is none.
        FollowWealth(() => love.Text = $"当前恩爱值：{CharacterPlayer.character_asset?.MarryLoveNum ?? 0}");
    }

    void ShowSpouse(MarryInfos spouse)
    {
        Node.SetLabel("right/mate/name (1)/Label", spouse.Name);
        F<Image>("right/mate/head").Sprite = ZhuangBanManager.Instance.SetCurrentTitleIcon(spouse.curUsedTitleID, spouse.Career, spouse.Sex);
    }

    void ChangeUI(bool married)
    {
        foreach (string path in (string[])["right/mate/name (1)", "center/button/TaskBtn", "center/button/LoveBtn", "center/button/fuben"])
            F(path).Active = married;
        love.Active = married;
        // These two are the reverse of the parts above: they invite a single player to marry.
        F("right/describe").Active = F("center/button/want").Active = !married;
    }

    static void FindNPC(uint id)
    {
        // Both checks come before the windows close, so a refused trip leaves the screen as it
        // was.
        if (NPCManager.Instance.getNPCByID(id) is not { } npc || !TaskManager.MaySetOutTo(npc)) return;
        UIManager.Instance.closeAllUI(false, false);
        TaskManager.Instance.FindPathByNPC(npc);
    }
}
