namespace Qinglan;

/// <summary>
/// Asks one of the server's scripts to act: by its number, with up to four values. Most features of the server are
/// such scripts; what comes of it arrives as a message, if at all.
/// </summary>
sealed class LuaAction() : ClientRequest(eC2GType.C2G_GCAction)
{
    public const uint ACTION_GET_TAOBAO_TASK = 160200011;
    public const uint ACTION_GET_DemonTa = 90040001;
    public const uint ACTION_GET_Guild_Contribute = 90060001;
    public const uint ACTION_GET_ENTER_MAP = 90260001;
    public const uint ACTION_GET_seal_Belial = 90070001;
    public const uint ACTION_GET_Task_Exorcism = 90240003;
    public const uint ACTION_GET_Guild_Demon_Award_State = 90070002;
    public const uint ACTION_GET_Guild_Demon_Award = 90070003;
    public const uint ACTION_GET_Guild_Anabasis_State = 90080000;
    public const uint ACTION_GET_Guild_Anabasis_Award = 90080002;
    public const uint ACTION_GET_Guild_Anabasis_Open = 90080001;
    public const uint ACTION_GET_Guild_Anabasis_Enter = 90080003;
    public const uint ACTION_GET_Guild_Protect_Elf_Enter = 90090001;
    public const uint ACTION_GET_Guild_Protect_Elf_Get_Award = 90090002;
    public const uint ACTION_GET_TOWNWAR_GIFT = 90110001;
    public const uint ACTION_GET_ADORE = 90120001;
    public const uint ACTION_GET_ADORE_GOLD = 90120002;
    public const uint ACTION_GET_ADORE_DIAMOND = 90120003;
    public const uint ACTION_GET_ADORE_KRYSTAL = 90120004;
    public const uint ACTION_GET_Diamon_Revival = 90130001;
    public const uint ACTION_GET_Normal_Revival = 90180002;
    public const uint ACTION_GET_LOL_GET_QUESTION = 90180001;
    public const uint ACTION_GET_LOL_SET_ANSWER = 90180002;
    public const uint ACTION_GET_LOL_GET_AWARD = 90180003;
    public const uint ACTION_GET_LOL_REQUEST = 90180004;
    public const uint ACTION_GET_ACTIVE_REMAIN_TIMES = 90190001;
    public const uint ACTION_GET_EVENT_NOTICES = 90280001;
    public const uint ACTION_OUT_JUQIONG_FB = 90200001;
    public const uint ACTION_GET_JIEHUN = 90140002;
    public const uint ACTION_Get_CJ_BUY = 90210001;
    public const uint ACTION_Get_AWARD_CJ = 90210002;
    public const uint ACTION_Get_AWARD_CF = 90210003;
    public const uint ACTION_Get_XL_BUY = 90210004;
    public const uint ACTION_Get_DH_BUY = 90210005;
    public const uint ACTION_Get_AWARD_DH = 90210006;
    public const uint ACTION_Get_FIRST_AWARD = 90210007;
    public const uint ACTION_Get_AWARD_LC = 90210008;
    public const uint ACTION_Get_AWARD_LX = 90210009;
    public const uint ACTION_GET_LUCKY_DIAL_AWARD = 90230001;
    public const uint ACTION_EXCHANGE_CURRENCY = 90250001;
    public const uint ACTION_PET_DREAM_LAND_CHALLENGE = 90220001;
    public const uint ACTION_ASK_PET_DREAM_LAND_INFO = 90220003;
    public const uint ACTION_ASK_QUMO = 90240001;
    public const uint ACTION_GLOBLIN_END = 90050002;
    public const uint ACTION_JUQING_CRATE_MONSTER = 90200002;
    public const uint ACTION_REFRESH_BANGPAI = 90320001;
    public const uint ACTION_START_BANGPAI = 90320002;
    public const uint ACTION_HUSONG_BANGPAI = 90320013;
    public const uint ACTION_QIUJIU_BANGPAI = 90320014;
    public const uint ACTION_DROP_BANGPAI = 90320015;
    public const uint ACTION_GoTo_World_Boss = 90330002;
    public const uint ACTION_World_Boss_IsKilled = 90330001;
    public const uint ACTION_REQ_DRUMMER_ONE = 4999201;
    public const uint ACTION_REQ_DRUMMER_TWO = 4999202;
    public const uint ACTION_REQ_GUILDBONFIRE_AWARD = 4030010;
    public const uint ACTION_REQ_KINGPOWER_AWARD = 90340005;
    public const uint ACTION_LUCKY_WHEEL_ITEMINFO = 90350001;
    public const uint ACTION_KINGPOWER_DOUBLE_EXP = 90340021;

    public uint uAction, uParam1, uParam2, uParam3, uParam4;

    public static LuaAction Instance => One<LuaAction>.Instance;

    public byte[] ToBytes(uint action, uint param1, uint param2, uint param3, uint param4) =>
        new FrameWriter(eC2GType.C2G_GCAction).U32(action).U32(param1).U32(param2).U32(param3).U32(param4).ToFrame();

    public static void sendAction(uint action, uint param1, uint param2) =>
        NetBase.GetInstance().Send(Instance.ToBytes(action, param1, param2, 0, 0), true);

    public static void LuaCallBack(uint action, uint param1) => sendAction(action, param1, 0);

    protected override void Write(FrameWriter w) => w.U32(uAction).U32(uParam1).U32(uParam2).U32(uParam3).U32(uParam4);
}
