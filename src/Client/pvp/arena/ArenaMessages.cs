/*
 * Defines what the client and the server tell each other about the arena. Requests write their
 * fields in a fixed order, or carry none. For messages from the server, Read takes the fields in
 * order and Apply hands them to ArenaManager, which stores them and refreshes the open view. Two
 * messages steer a duel: the one naming the opponent lets ArenaCoreControl begin its phases, and
 * the one with the outcome moves it to the result.
 */
using static Rules.eFighintPropertyCate;

namespace Qinglan;

sealed class GCAskArenaInfo() : ClientRequest(eC2GType.C2G_AskArenaInfo);
sealed class GCAskHeroRankList() : ClientRequest(eC2GType.C2G_AskHeroList);
sealed class GCAskBuyChallengeNum() : ClientRequest(eC2GType.C2G_AskBuyChallengeNum);
sealed class GCAskClearChallengeCD() : ClientRequest(eC2GType.C2G_AskClearChallengeCD);
sealed class GCAskReceiveArenaAward() : ClientRequest(eC2GType.C2G_AskReceiveArenaAward);
/// <summary>Tells the server that the map of the duel has loaded.</summary>
sealed class GCReqArenaStart() : ClientRequest(eC2GType.GC_GCReqArenaStart);

sealed class GCAskChallenge(uint uRoleID, ushort roleRank) : ClientRequest(eC2GType.C2G_AskChallenge)
{
    /// <summary>
    /// The order is the message's layout: four bytes for the role's ID, then two for its rank.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U32(uRoleID).U16(roleRank);
}

/// <summary>
/// True reports a victory. ArenaCoreControl sends this when a fighter falls, or sends false at the
/// end of the fight if nothing was reported; giving up sends false too.
/// </summary>
sealed class GCReportChallengeResult(bool result) : ClientRequest(eC2GType.C2G_ReportChallengeResult)
{
    protected override void Write(FrameWriter w) => w.Bool(result);
}

[ServerMessage(eG2CType.G2C_NotifyArenaInfo)]
sealed class GSNotifyArenaInfo : ServerMessage
{
    ArenaInfo standing = new();

    protected override void Read(ref FrameReader r) => standing = ArenaInfo.Read(ref r);

    protected override void Apply()
    {
        // The flag is negated: listeners get true as long as the award has not been received.
        Gate.Send(MsgConstant.MSG_ARENA_AWARD_BTN, !standing.isReceiveed);
        ArenaManager.Instance.UpdateArenaInfo(standing);
    }
}

[ServerMessage(eG2CType.G2C_NotifyHeroBankInfo)]
sealed class GSNotifyHeroList : ServerMessage
{
    List<HeroListInfo> heroes = [];

    /// <summary>
    /// The count is evaluated first, so it is read before the entries that follow it.
    /// </summary>
    protected override void Read(ref FrameReader r) => heroes = r.List(r.I32(), HeroListInfo.Read);
    /// <summary>
    /// The place follows from the position in the message: the first hero gets 1, the third gets 3.
    /// Sorting the list beforehand would change the places.
    /// </summary>
    protected override void Apply() => ArenaManager.Instance.UpdateRankList([.. heroes.Select((hero, i) => hero with { rank = i + 1 })]);
}

[ServerMessage(eG2CType.G2C_NotifyChallengerInfo)]
sealed class GSNotifyChallengerList : ServerMessage
{
    List<ChallengeRoleInfo> roles = [];

    protected override void Read(ref FrameReader r) => roles = r.List(r.I32(), ChallengeRoleInfo.Read);

    protected override void Apply()
    {
        // Must come first, because UpdateChallengeList stores this list and refreshes the view at
        // once.
        roles.Sort(ChallengeRoleInfo.compare);
        ArenaManager.Instance.UpdateChallengeList(roles);
    }
}

/// <summary>Lists the player's past duels. No window shows them.</summary>
[ServerMessage(eG2CType.G2C_NotifyChallengeResult)]
sealed class GSNotifyArenaResult : ServerMessage
{
    public List<ResultInfo> Duels { get; private set; } = [];

    protected override void Read(ref FrameReader r) => Duels = r.List(r.I32(), ResultInfo.Read);
}

/// <summary>Names the player's opponent, and holds the opponent's data during the duel.</summary>
[ServerMessage(eG2CType.G2C_NotifyChallenger)]
sealed class GSNotifyChallegerInfo : ServerMessage
{
    public readonly CharacterFightProperty m_fightProperty = new();
    public uint u32RoleID, maxMP, level, curUsedTitleID, curUsedTitleKuangID, suitID, weaponID, fashionID, hairID, wingId;
    public string roleName = "";
    public CHARACTER_CAREER career;
    public eUseSex sex;
    public ushort u16hair, u16face;
    /// <summary>By how many places the player has risen. The number arrives with the result of the duel.</summary>
    public ushort rankIndex;
    /// <summary>The opponent's skills: up to four, with 0 for none.</summary>
    public uint[] skillIds = [];

    /// <summary>
    /// The message carries only these two values; Apply looks up the rest.
    /// </summary>
    protected override void Read(ref FrameReader r) => (u32RoleID, maxMP) = (r.U32(), r.U32());

    protected override void Apply()
    {
        var (arena, activities) = (ArenaManager.Instance, ActivitysManager.Instance);
        // A role that PlayerManager knows is copied as it is now. Otherwise the sheet fills this
        // object, so it must have arrived earlier.
        if (PlayerManager.Instance.getPlayerOtherAndMe((int)u32RoleID)?.GetProperty() is { } present) Copy(present);
        else arena.Sheet?.Fill(this);
        // Must follow the copy, which also writes eFPC_MaxMP; the value from the message wins.
        m_fightProperty.SetBaseValue(eFPC_MaxMP, (int)maxMP);
        // Passes on the remaining count less one for this duel, for example 4 when 5 are left.
        activities.AddActiveRemainTime(ArenaRules.Activity, activities.GetActiveRemainTimeByID(ArenaRules.Activity) - 1);
        // Comes last because ArenaCoreControl holds back each phase until ChallengerInfo is set,
        // and then reads the opponent's data from it.
        arena.ChallengerInfo = this;
    }

    void Copy(CharacterBaseProperty role)
    {
        roleName = role.GetName() ?? "";
        career = role.getCareer();
        sex = (eUseSex)role.getSex();
        level = (uint)role.getLevel();
        if (role is CharacterOtherProperty other) (curUsedTitleKuangID, curUsedTitleID) = (other.curUsedTitleKuangID, other.curUsedTitleID);
        // The present values become base values here, up to but not including eFpc_End.
        for (var kind = eFPC_MaxHP; kind < eFpc_End; kind++) m_fightProperty.SetBaseValue(kind, role.fightProperty.GetValue(kind));
    }
}

/// <summary>Tells how the duel has ended.</summary>
[ServerMessage(eG2CType.GS_GSNotifyArenaResult)]
sealed class NotifyArenaResult : ServerMessage
{
    byte bResult;
    ushort u16TarCurIndex, u16TarTopIndex;

    protected override void Read(ref FrameReader r) => (bResult, u16TarCurIndex, u16TarTopIndex) = (r.U8(), r.U16(), r.U16());

    protected override void Apply()
    {
        // Only 1 means a victory.
        ArenaCoreView.isWin = bResult == 1;
        ArenaManager.Instance.oldRank = u16TarCurIndex;
        // This only requests the phase, and the result is drawn in a later Update, so rankIndex is
        // in place by then although it is set afterwards. If the result phase has already begun,
        // the request is dropped and the window is not redrawn.
        ArenaCoreControl.ChangeArenaStatus(EArenaStatus.EResult);
        ArenaManager.Instance.ChallengerInfo?.rankIndex = u16TarTopIndex;
    }
}

/// <summary>Handles the answer to the question whether the player wants to leave a duel. If he leaves, he has lost it.</summary>
sealed class ArenaAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All => [new(eDialogSureType.eExitArena, GiveUp)];

    /// <summary>Does nothing if the duel has been decided since the player was asked.</summary>
    static void GiveUp()
    {
        if (ArenaCoreControl.IsDecided) return;
        // Shows the defeat without waiting for the server. The visible result also keeps
        // StartClock from starting the fight clock if the player leaves during the count-in.
        ArenaCoreView.ShowResult(false);
        ArenaManager.Instance.ReportResult(false);
    }
}
