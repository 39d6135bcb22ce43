/*
 * Carries the war of guilds between client and server. A request takes its values in the
 * constructor and writes them in Write. A server message parses its bytes into its own fields in
 * Read; Apply then hands these to GuildWarManager and, directly or through the manager, tells the
 * windows to redraw. The order of the reads and writes is the wire format, so it can't be changed
 * on this side alone.
 */
using static Qinglan.Global;
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class GCRequestEnterGuildBattleMap() : ClientRequest(eC2GType.C2G_GCRequestEnterGuildBattleMap);
sealed class AskGuildWarRelive() : ClientRequest(eC2GType.C2G_GuildBattleAskRelive);

sealed class GCQueryGuildBattleInfoReq(byte u8Mode, ushort u16StartIndex) : ClientRequest(eC2GType.C2G_GCQueryGuildBattleInfoReq)
{
    /// <summary>
    /// The index counts pairings, not pages: GuildWarManager has already multiplied the page by the
    /// page size.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U8(u8Mode).U16(u16StartIndex);
}

/// <summary>Brings a page of the pairings of guilds.</summary>
[ServerMessage(eG2CType.GS_GSGuildBattleInfo)]
sealed class NotifyGSGuildBattleInfo : ServerMessage
{
    GuildWarMode mode;
    int state, startIndex, total;
    List<GuildWarVo> pairings = [];

    protected override void Read(ref FrameReader r)
    {
        mode = (GuildWarMode)r.U8();
        state = r.U8();
        int count = r.U8();
        startIndex = r.U16();
        total = r.U16();
        // The arguments are evaluated from left to right, which matches the order of the bytes:
        // index, result, first name, second name.
        pairings = r.List(count, (ref r) => new GuildWarVo(r.U16(), r.U8(), r.Text(NameLength), r.Text(NameLength)));
    }

    protected override void Apply()
    {
        const int page = GuildWarRules.PageSize;
        var war = GuildWarManager.Instance;
        // Each day has its own state, so a message for one day leaves the other's as it was.
        if (mode == GuildWarMode.Tuesday) war.firstState = state;
        if (mode == GuildWarMode.Thursday) war.secondState = state;
        war.curWarMode = mode;
        war.curPage = startIndex / page;
        // Rounds up and then counts from 0. One full page gives 0, one pairing more gives 1, and a
        // total of 0 gives -1.
        war.maxPage = (total + page - 1) / page - 1;
        war.FirstList = pairings;
        Gate.Send(MSG_GUILD_REFRESH_GUILD_WAR_INFO);
    }
}

[ServerMessage(eG2CType.GS_GCNotifyGuildBattleLife)]
sealed class GCNotifyGuildBattleLife : ServerMessage
{
    List<GuildInfoVo> guilds = [];

    /// <summary>
    /// Exactly two guilds are read. The server sends the seconds held, which SecondsLeft turns into
    /// the seconds still missing, never below 0.
    /// </summary>
    protected override void Read(ref FrameReader r) =>
        guilds = r.List(2, (ref r) => new GuildInfoVo(r.U32(), r.Text(NameLength), GuildWarManager.SecondsLeft(r.U32())));

    protected override void Apply() => GuildWarManager.Instance.SetGuilds(guilds);
}

[ServerMessage(eG2CType.G2C_NotifyObjectFlagPos)]
sealed class GCNotifyGuildWarFlagPos : ServerMessage
{
    uint owner, elapsed;
    int x, y;

    protected override void Read(ref FrameReader r)
    {
        owner = r.U32();
        elapsed = r.U32();
        x = r.I16();
        y = r.I16();
    }

    protected override void Apply()
    {
        var war = GuildWarManager.Instance;
        war.flagowerId = owner;
        war.holdtime = GuildWarManager.SecondsLeft(elapsed);
        war.x = x;
        war.y = y;
        Gate.Send(MSG_MAIN_SHOW_CURRGUILDNAME);
        // Only a flag with a holder hides the icon. A free flag leaves it as it is.
        if (owner != 0) Gate.Send(MSG_SHOW_COLLECTION_ICON, false);
    }
}

[ServerMessage(eG2CType.G2C_NotifyGuildWarResult)]
sealed class GCNotifyGuildWarResultChange : ServerMessage
{
    int result;

    protected override void Read(ref FrameReader r) => result = r.I32();

    protected override void Apply()
    {
        Log.Info($"{result}======================");
        GuildWarManager.Instance.showAwardInfo(result);
    }
}
