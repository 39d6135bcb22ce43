/*
 * Checks whether the player may propose to the other member of a team of two, and sends the
 * proposal through MarryManager. UpdateGrid runs when the window is shown and at each change of
 * the bag: it counts the gift, lets Judge update the four conditions, and enables the button if
 * everything holds. Propose then applies the pause between two proposals and the rule for a
 * robbery in progress.
 */
namespace Qinglan;

/// <summary>The window for a proposal, with its conditions and the gift that it costs. Once a condition is met, it counts as met until the window
/// closes.</summary>
sealed class MarryProposeView : UIBase
{
    public const string Window = "ui_marry_propose";
    const int PauseSeconds = 300;
    const string MetColour = "523c27";

    [Child("proposeBtn")] Node proposeBtn = null!;
    [Child("ItemUse/bg")] ItemCell gift = null!;
    [Child("ItemUse/bg/Label")] Label giftCount = null!;

    /// <summary>The conditions that are met: the partner is near, both are single, their levels are high enough, their friendship is strong
    /// enough.</summary>
    bool grid0, grid1, grid2, grid3;
    /// <summary>
    /// The item ID of the gift, read from the settings in Wake; UpdateGrid needs it, so Wake has to
    /// run first.
    /// </summary>
    uint SAN_SHENG_SHI;

    static MarryManager Marriage => MarryManager.Instance;

    public override void Wake()
    {
        RegistUIButton("Background/btn_close", Close);
        RegistUIButton("considerBtn", Close);
        RegistUIButton("proposeBtn", Propose);
        SAN_SHENG_SHI = (uint)Marriage.Setting(MarryManager.GiftRow);
        gift.Show((int)SAN_SHENG_SHI);
        Node.SetLabel("ItemUse/name", ItemTemplate.Of(SAN_SHENG_SHI).name);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        // Pairs the subscription with its removal, so that a hidden window does not react to the
        // bag.
        WhileShown(() => Dispatcher.BagItemChange += UpdateGrid, () => Dispatcher.BagItemChange -= UpdateGrid);
        UpdateGrid();
    }

    void UpdateGrid()
    {
        long owned = ItemManager.GetInstance().GetItemNumById(SAN_SHENG_SHI);
        giftCount.Text = ColorConst.Format(owned > 0 ? ColorConst.Color_Green : ColorConst.Color_Red, $"{owned}/1");
        // Without exactly two members nothing is judged, and the conditions keep their last
        // values.
        if (TeamManager.Instance.TeamMemList is [var first, var second]) Judge(first, second);
        ShowCondition(0, grid0, "marry_condition_near");
        ShowCondition(1, grid1, "marry_condition_single");
        ShowCondition(2, grid2, "marry_condition_level", MarriageRules.LeaderLevel, Marriage.Setting(MarryManager.PartnerLevelRow));
        ShowCondition(3, grid3, "marry_condition_friendship", Marriage.Setting(MarryManager.FriendshipRow));
        // Unlike the conditions, the gift is counted anew each time, so the button goes off again
        // if the item is used up.
        bool isAllFill = owned > 0 && grid0 && grid1 && grid2 && grid3;
        proposeBtn.Get<HitBox>().Enabled = isAllFill;
        Global.setGray(proposeBtn, !isAllFill);
    }

    void Judge(TeamMemVo first, TeamMemVo second)
    {
        // Two members of the same sex leave the first two conditions as they are. Partner cannot
        // be null here, as the team has exactly two members.
        if ((first.sex, second.sex) is (0, 1) or (1, 0)
            && PlayerManager.Instance.getPlayerOtherAndMe((int)MarryManager.Partner!.roleID) is { } partner)
        {
            grid0 |= AStarAlgorithm.GetInstance().characterDisGrid(CharacterPlayer.sPlayerMe, partner) <= MarriageRules.Nearby;
            grid1 |= Marriage.currMarryInfo.marryState == 0 && partner.GetProperty() is CharacterOtherProperty { otherIsMarryState: 0 };
        }
        // The order of the team matters: the first member needs the leader's level, the second the
        // level from the settings.
        grid2 |= first.lev >= MarriageRules.LeaderLevel && second.lev >= Marriage.Setting(MarryManager.PartnerLevelRow);
        var friend = FriendManager.Instance.MyFriendList.Find(one => one.RoleId == first.roleID || one.RoleId == second.roleID);
        // With no friend found, the comparison with null is false, so the condition is not met by
        // this check.
        grid3 |= friend?.FriendShip >= Marriage.Setting(MarryManager.FriendshipRow);
    }

    void ShowCondition(int index, bool met, string key, params object[] numbers)
    {
        Node.SetLabel($"grid/{index}/Label", ColorConst.Format(met ? MetColour : ColorConst.Color_Red, ViewHelper.FormatLanguage(key, numbers)));
        F<Image>($"grid/{index}/check").Sprite = met ? "img_gou" : "img_cha";
    }

    static void Close() => UIManager.Instance.closeWindow(Window);

    static void Propose()
    {
        // Before the first proposal curMarryTime is 0, so the wait counts as long over. With a
        // last proposal at 1000 and a time of 1100, 100 seconds have passed and the message names
        // 200.
        uint now = Global.getServetTime(), waited = unchecked(now - Marriage.curMarryTime);
        if (waited < PauseSeconds) ViewHelper.DisplayMessageLanguage("marry_needwait", PauseSeconds - waited);
        else if (Marriage.isStartRoboMarry) UIManager.Instance.ShowDialog(eDialogSureType.eRoboMArry, LanguageManager.GetText("jingang_isbusy"));
        else
        {
            Marriage.ProposeToPartner();
            ViewHelper.DisplayMessageLanguage("had_required_marry");
            Marriage.curMarryTime = now;
        }
    }
}
