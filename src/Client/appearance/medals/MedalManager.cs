/*
 * Keeps the table of medals and the player's place in it, and exchanges both questions and
 * level-ups with the server. NotifyMedalInfo brings an ID to GetServerData, which turns it into a
 * level and tells the views to redraw. The lookups go through MedalHash, so the table has to be
 * filled before an ID or a level leads to a medal.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The levels of the medal, and the one that the player has reached.</summary>
sealed class MedalManager
{
    public static MedalManager Instance => One<MedalManager>.Instance;

    public Dictionary<int, MedalVo> MedalHash { get; } = [];
    public int CurID { get; private set; }
    public int CurLevel { get; set; } = 1;
    /// <summary>True once the server has told the player's medal.</summary>
    public bool IsRequestData { get; private set; }
    public bool isMedalLevelUp;

    /// <summary>The highest level in the table of medals. While the table is read, a lower value does not replace it.</summary>
    public int MaxLevel { get; set => field = Math.Max(field, value); }
    /// <summary>
    /// Capped at the top: with a MaxLevel of 10, level 9 gives 10 and level 10 gives 10 again.
    /// </summary>
    public int NextLevel => Math.Min(CurLevel + 1, MaxLevel);
    public MedalVo? CurVo => FindVoByLevel(CurLevel);
    /// <summary>The next medal; at the highest level, the current one.</summary>
    public MedalVo? NextVo => FindVoByLevel(NextLevel);

    public static Texture? PictureOf(MedalVo medal) => BundleMemManager.Instance.loadPictureSyn("UI/Texture/xunzhang/" + medal.Icon);

    public MedalVo? FindVoByID(int id) => MedalHash.GetValueOrDefault(id);
    public MedalVo? FindVoByLevel(int level) => MedalHash.Values.FirstOrDefault(medal => medal.Level == level);

    public void clearMeadl()
    {
        CurLevel = 1;
        // Makes the next AskInfo ask the server again. CurID may keep its old value, since AskInfo
        // uses it only while this flag is true.
        IsRequestData = false;
    }

    public void GetServerData(int id)
    {
        IsRequestData = true;
        CurID = id;
        // For an ID that is not in the table, the level stays as it was and the views are not
        // told.
        if (FindVoByID(id) is not { } medal) return;
        CurLevel = medal.Level;
        Gate.Send(MSG_MEDAL_DISPLAY_VIEW);
        Gate.Send(MSG_SHENGWANG_NOTIFY);
    }

    public void AskInfo()
    {
        if (IsRequestData) GetServerData(CurID);
        else new GCAskMedalInfo().Send();
    }

    public void OnTableClick()
    {
        // Once the data is known, this replays it without a request; otherwise the answer triggers
        // another redraw later.
        AskInfo();
        Gate.Send(MSG_MEDAL_DISPLAY_VIEW);
    }

    public void MedalLevelUp()
    {
        if (CharacterPlayer.character_property.getLevel() < NextVo?.limiteLevel) ViewHelper.DisplayMessageLanguage("已达到解锁等级上限！");
        else if (CurVo is { Consumes: [var cost, ..] } && ViewHelper.CheckIsHava(cost.Type, cost.Value, true))
        {
            AudioManager.Instance.PlayUIAudio(UIMusicEffect_Type.UIMusicType_Strength_Success);
            new GCAskMedalLevelUp().Send();
        }
        // Sent on each path, also after a refusal. The level is not raised here; it follows from
        // the ID in the server's next NotifyMedalInfo.
        Gate.Send(MSG_MEDAL_LEVELLIMIT);
    }
}

sealed class GCAskMedalInfo() : ClientRequest(eC2GType.C2G_AskMedalLevel);

sealed class GCAskMedalLevelUp() : ClientRequest(eC2GType.C2G_AskMedalLevelUp);

[ServerMessage(eG2CType.GCNotyfyMedalInfo)]
sealed class NotifyMedalInfo : ServerMessage
{
    int id;

    protected override void Read(ref FrameReader r) => id = r.I32();

    protected override void Apply()
    {
        // The level must be stored before the tips are updated, because they draw the medal of the
        // current level.
        MedalManager.Instance.GetServerData(id);
        MedalTipsManager.Instance.UpdateInfo();
    }
}
