namespace Qinglan;

[ServerMessage(eG2CType.GS_GSNotifyVIPMemberInfo)]
sealed class NotifyVIPMemberInfo : WelfareMessage
{
    int monthDays, seasonDays;

    protected override void Read(ref FrameReader r) => (monthDays, seasonDays) = (r.I32(), r.I32());

    protected override void Apply()
    {
        Welfare.uVIPMonthEndDay1 = monthDays;
        Welfare.uVIPSeasonEndDay2 = seasonDays;
        Gate.Send(MsgConstant.MSG_UPDATE_MONTMANDSEASON);
    }
}

/// <summary>Brings the state of the white and of the purple membership. The client keeps the last message as its record of them.</summary>
[ServerMessage(eG2CType.s2c_453)]
sealed class S2C_453 : WelfareMessage
{
    /// <summary>The days that are left of the white and of the purple membership.</summary>
    public int uNewVIPMemberEndDay1, uNewVIPMemberEndDay2;
    /// <summary>True if the player has taken today's package of the membership.</summary>
    public bool bNewVIPMember1 = true, bNewVIPMember2 = true;

    public static S2C_453 Held => MessageManager.Instance.message.p453;

    public bool PackageWaits => !bNewVIPMember1 && uNewVIPMemberEndDay1 > 0 || !bNewVIPMember2 && uNewVIPMemberEndDay2 > 0;

    protected override void Read(ref FrameReader r)
    {
        uNewVIPMemberEndDay1 = r.I32();
        uNewVIPMemberEndDay2 = r.I32();
        bNewVIPMember1 = r.Bool();
        bNewVIPMember2 = r.Bool();
    }

    protected override void Apply()
    {
        MessageManager.Instance.message.p453 = this;
        SignInView._insatnce?.UpdateWhiteOrPurpuse();
        Welfare.RedPointOfWhiteOrPurpuse();
        Welfare.RefreshActiveNotify();
    }
}
