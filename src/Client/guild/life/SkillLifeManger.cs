/*
 * Keeps the levels of the life skills and exchanges raising and using them with the server. One
 * skill is selected, and the level, products, cost and both requests all follow that selection.
 * Requests change nothing locally: new levels, gold and contribution arrive in separate messages,
 * which store them and then send MSG_UPDATE_CONTRI_GOLD.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The levels of the five life skills.</summary>
sealed class SkillLifeManger
{
    public static SkillLifeManger Instance => One<SkillLifeManger>.Instance;

    /// <summary>
    /// A skill without an entry counts as level 0.
    /// </summary>
    public readonly Dictionary<SkillLifeType, int> _curLevelDic = [];
    public SkillLifeType _curSelectSkillLifeType = SkillLifeType.SKILL_LIFE_PENGREN;

    // The next members belong to the selected skill.
    public int Level => _curLevelDic.GetValueOrDefault(_curSelectSkillLifeType);
    /// <summary>
    /// At level 0 this asks for the data of level 1.
    /// </summary>
    public SkillLifeLV NextLevel => ConfigDataManager.GetInstance().getShenghuoLv().getSkillLifeData(Level + 1);
    public SkillLifeItemList? Products => ProductsOf(_curSelectSkillLifeType);
    /// <summary>
    /// Counting stops at the first level that is too high, so Needlv must be in ascending order.
    /// With needs of 1, 5 and 10, level 6 unlocks two products, and VigourCost then takes the cost
    /// at index 1.
    /// </summary>
    public int Unlocked => Products?.Needlv.TakeWhile(needed => needed <= Level).Count() ?? 0;
    /// <summary>The vigour that it costs to make the best product which the player can make. If he can make none, it is the cost of the first
    /// product.</summary>
    public int VigourCost => Products?.NeedVitality[Math.Max(Unlocked - 1, 0)] ?? 0;

    public static SkillLifeItemList? ProductsOf(SkillLifeType type) => ConfigDataManager.GetInstance().getShenghuoGet().getLifeItemListBySkillType(type);

    public void SendSkillUpLv() => new GCAskUpSkillLife(_curSelectSkillLifeType).Send();
    public void SendUseSkillGetItem() => new GCAskUseSkillLife(_curSelectSkillLifeType).Send();
}

sealed class GCAskUpSkillLife(SkillLifeType uSkillLifeType) : ClientRequest(eC2GType.C2G_GCUpLiveSkillLife)
{
    /// <summary>
    /// The type travels as a single byte, so its enum values must stay within 0 to 255.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U8((byte)uSkillLifeType);
}

sealed class GCAskUseSkillLife(SkillLifeType uSkillLifeType) : ClientRequest(eC2GType.C2G_GCUseLiveSkill)
{
    protected override void Write(FrameWriter w) => w.U8((byte)uSkillLifeType);
}

/// <summary>Brings the player's new amounts of gold and contribution.</summary>
[ServerMessage(eG2CType.G2C_NotifySkillAssetChange)]
sealed class GSNotifySkillLifeAssetChange : ServerMessage
{
    int glod, guildtreasure;

    protected override void Read(ref FrameReader r) => (glod, guildtreasure) = (r.I32(), r.I32());

    protected override void Apply()
    {
        // Without a purse the whole message is dropped, the contribution included.
        if (CharacterPlayer.character_asset is not { } purse) return;
        // The message brings totals, so the changes must be taken before the old values are
        // overwritten. Widening to long keeps the subtraction from overflowing.
        TellChange((long)glod - purse.gold, "resource_1", 0.8f);
        TellChange((long)guildtreasure - GuildManager.Instance.InfoOwnContribution, "resource_8", 1.6f);
        purse.gold = glod;
        GuildManager.Instance.InfoOwnContribution = guildtreasure;
        Gate.Send(MSG_UPDATE_CONTRI_GOLD);
    }

    static void TellChange(long change, string currency, float seconds)
    {
        // The format always writes the sign: 30 becomes +30 and -30 stays -30. No change gives no
        // message.
        if (change != 0) ViewHelper.DisplayMessage($"{change:+0;-0}  {LanguageManager.GetText(currency)}", seconds);
    }
}

[ServerMessage(eG2CType.G2C_NotifyUpLiveSkillChange)]
sealed class GSNotifySkillLifes : ServerMessage
{
    List<(SkillLifeType Type, byte Level)> levels = [];

    /// <summary>
    /// One byte gives the number of pairs, and in each pair the type comes before the level.
    /// </summary>
    protected override void Read(ref FrameReader r) => levels = r.List(r.U8(), static (ref r) => ((SkillLifeType)r.U8(), r.U8()));

    protected override void Apply()
    {
        // Entries are merged, so skills that the message leaves out keep their levels.
        foreach (var (type, level) in levels) SkillLifeManger.Instance._curLevelDic[type] = level;
        Gate.Send(MSG_UPDATE_CONTRI_GOLD);
    }
}

[ServerMessage(eG2CType.G2C_GSNotifyUseLiveSkillRes)]
sealed class GSNotifyUseLiveSkillRes : ServerMessage
{
    uint u32UseNum;
    byte u8Res;

    protected override void Read(ref FrameReader r) => (u32UseNum, u8Res) = (r.U32(), r.U8());

    protected override void Apply()
    {
        // Only a result of 1 shows the vigour spent. The stored amount of vigour is not touched
        // here.
        if (u8Res == 1) ViewHelper.DisplayMessage($"-{u32UseNum}   活力");
    }
}
