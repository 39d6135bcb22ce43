namespace Qinglan;

/// <summary>The award for one of the first seven days on which a role plays.</summary>
sealed class SevenDayAwardItemView : Component
{
    public void Init(GiftVo record)
    {
        if (SignInManager.Instance.FindGiftVoByDayInSevenDayHash(record.day) is not { } row) return;
        Node.Get<Label>("title").Text = row.name;
        Node.Get<AwardRow>("awards").Show(AwardCells.AwardsOf(row));
        SetState(record.state);
    }

    public void SetState(EGiftState state) => AwardCells.ShowState(state, Node.Find("getsevendayaward"), Node.Find("notYet"), Node.Find("claimed"));
}
