/*
 * Builds and sends the request that carries an action's number and its values, and gives scripts
 * names for those numbers. A call to LuaCallBack goes through sendAction, which fills the unused
 * values with zeros, has ToBytes build the frame and hands it to NetBase. The fields and Write are
 * a second way to the same layout, for a request object that is filled in first; ToBytes does not
 * read them.
 */
namespace Qinglan;

/// <summary>Asks the server to perform an action. The request holds the number of the action and up to four values. If the action has a result, it
/// arrives as a message. Scripts use the names of the actions below.</summary>
sealed class LuaAction() : ClientRequest(eC2GType.C2G_GCAction)
{
    /// <summary>
    /// Scripts refer to these names, so a renamed constant breaks them even though the C# code
    /// still compiles. Most values point to constants of other classes, which must be const
    /// themselves; a number changed there changes here too.
    /// </summary>
    public const uint ACTION_GET_TAOBAO_TASK = QuestActions.BuyTreasureTask;
    public const uint ACTION_GET_DemonTa = DungeonActions.TakeTowerBox;
    public const uint ACTION_GET_Guild_Contribute = GuildActions.Donate;
    public const uint ACTION_GET_ENTER_MAP = SceneActions.PassGate;
    /// <summary>
    /// This number is written out here, so no change to the constants of another class reaches it.
    /// </summary>
    public const uint ACTION_GET_seal_Belial = 90070001;
    public const uint ACTION_GET_Task_Exorcism = 90240003;
    public const uint ACTION_GET_Guild_Demon_Award_State = GuildActions.AskAwards;
    public const uint ACTION_GET_Guild_Demon_Award = GuildActions.ClaimDemon;
    public const uint ACTION_GET_Guild_Anabasis_State = GuildActions.AskExpeditions;
    public const uint ACTION_GET_Guild_Anabasis_Award = GuildActions.ClaimExpedition;
    public const uint ACTION_GET_Guild_Anabasis_Open = GuildActions.OpenExpedition;
    public const uint ACTION_GET_Guild_Anabasis_Enter = GuildActions.EnterExpedition;
    public const uint ACTION_GET_Guild_Protect_Elf_Enter = GuildActions.ProtectElf;
    public const uint ACTION_GET_Guild_Protect_Elf_Get_Award = GuildActions.ClaimElf;
    public const uint ACTION_GET_TOWNWAR_GIFT = GuildActions.ClaimCityGift;
    public const uint ACTION_GET_ADORE = GuildActions.AskWorship;
    public const uint ACTION_GET_ADORE_GOLD = GuildActions.WorshipForGold;
    public const uint ACTION_GET_ADORE_DIAMOND = GuildActions.WorshipForDiamonds;
    public const uint ACTION_GET_ADORE_KRYSTAL = GuildActions.WorshipForCrystals;
    public const uint ACTION_GET_Diamon_Revival = 90130001;
    public const uint ACTION_GET_Normal_Revival = PvpActions.AnswerQuiz;
    /// <summary>
    /// The other three LOL names take their numbers from PvpActions. If that group is renumbered,
    /// this one has to be changed by hand.
    /// </summary>
    public const uint ACTION_GET_LOL_GET_QUESTION = 90180001;
    public const uint ACTION_GET_LOL_SET_ANSWER = PvpActions.AnswerQuiz;
    public const uint ACTION_GET_LOL_GET_AWARD = PvpActions.ClaimQuiz;
    public const uint ACTION_GET_LOL_REQUEST = PvpActions.BeginQuiz;
    public const uint ACTION_GET_ACTIVE_REMAIN_TIMES = ActivityActions.AskCounts;
    public const uint ACTION_GET_EVENT_NOTICES = EventActions.AskNotices;
    public const uint ACTION_OUT_JUQIONG_FB = SceneActions.LeaveDungeon;
    public const uint ACTION_GET_JIEHUN = SocialActions.Wed;
    public const uint ACTION_Get_CJ_BUY = RechargeActions.BuyLevelFund;
    public const uint ACTION_Get_AWARD_CJ = RechargeActions.ClaimLevelFund;
    public const uint ACTION_Get_AWARD_CF = RechargeActions.ClaimOfToday;
    public const uint ACTION_Get_XL_BUY = RechargeActions.BuyOffer;
    public const uint ACTION_Get_DH_BUY = RechargeActions.BuyLoginFund;
    public const uint ACTION_Get_AWARD_DH = RechargeActions.ClaimLoginFund;
    public const uint ACTION_Get_FIRST_AWARD = RechargeActions.ClaimFirst;
    public const uint ACTION_Get_AWARD_LC = RechargeActions.ClaimBought;
    public const uint ACTION_Get_AWARD_LX = RechargeActions.ClaimSpent;
    public const uint ACTION_GET_LUCKY_DIAL_AWARD = EventActions.TurnDial;
    public const uint ACTION_EXCHANGE_CURRENCY = ShopActions.ExchangeCurrency;
    public const uint ACTION_PET_DREAM_LAND_CHALLENGE = PetActions.ChallengeDreamland;
    public const uint ACTION_ASK_PET_DREAM_LAND_INFO = PetActions.AskDreamland;
    public const uint ACTION_ASK_QUMO = 90240001;
    public const uint ACTION_GLOBLIN_END = DungeonActions.EndGoblinHunt;
    public const uint ACTION_JUQING_CRATE_MONSTER = QuestActions.RaiseMonsters;
    /// <summary>
    /// The five BANGPAI names stand for the escort actions of ContestActions. The names differ
    /// between the two classes, so search by the constant on the right.
    /// </summary>
    public const uint ACTION_REFRESH_BANGPAI = ContestActions.RefreshEscort;
    public const uint ACTION_START_BANGPAI = ContestActions.StartEscort;
    public const uint ACTION_HUSONG_BANGPAI = ContestActions.WalkOn;
    public const uint ACTION_QIUJIU_BANGPAI = ContestActions.CallForHelp;
    public const uint ACTION_DROP_BANGPAI = ContestActions.DropEscort;
    public const uint ACTION_GoTo_World_Boss = PvpActions.GoToBoss;
    public const uint ACTION_World_Boss_IsKilled = PvpActions.AskWhetherSlain;
    public const uint ACTION_REQ_DRUMMER_ONE = GuildActions.BeatFirstDrum;
    public const uint ACTION_REQ_DRUMMER_TWO = GuildActions.BeatSecondDrum;
    public const uint ACTION_REQ_GUILDBONFIRE_AWARD = ActivityActions.WarmAtBonfire;
    public const uint ACTION_REQ_KINGPOWER_AWARD = GuildActions.ShowGrace;
    public const uint ACTION_LUCKY_WHEEL_ITEMINFO = EventActions.AskLuckyWheel;
    public const uint ACTION_KINGPOWER_DOUBLE_EXP = GuildActions.OrderHunt;

    /// <summary>
    /// Only Write reads these. A value that is not set goes out as 0.
    /// </summary>
    public uint uAction, uParam1, uParam2, uParam3, uParam4;

    public static LuaAction Instance => One<LuaAction>.Instance;

    /// <summary>
    /// Takes everything from its arguments and leaves the fields alone, so calls through the shared
    /// Instance do not disturb each other. The order, action first and then the four values, must
    /// stay the same as in Write.
    /// </summary>
    public byte[] ToBytes(uint action, uint param1, uint param2, uint param3, uint param4) =>
        new FrameWriter(eC2GType.C2G_GCAction).U32(action).U32(param1).U32(param2).U32(param3).U32(param4).ToFrame();

    /// <summary>
    /// The third and fourth values are sent as 0. An action that needs them has to go through
    /// ToBytes or the fields instead.
    /// </summary>
    public static void sendAction(uint action, uint param1, uint param2) =>
        NetBase.GetInstance().Send(Instance.ToBytes(action, param1, param2, 0, 0), true);

    /// <summary>
    /// For actions with a single value. LuaCallBack(ACTION_ASK_QUMO, 5) writes 90240001, 5, 0, 0,
    /// 0.
    /// </summary>
    public static void LuaCallBack(uint action, uint param1) => sendAction(action, param1, 0);

    /// <summary>
    /// Writes all five numbers even when some are 0, so the length of the request does not depend
    /// on the action. A value added here must be added to ToBytes too, or one kind of request would
    /// have two layouts.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U32(uAction).U32(uParam1).U32(uParam2).U32(uParam3).U32(uParam4);
}
