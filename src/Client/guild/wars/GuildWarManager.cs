using static Qinglan.MsgConstant;

namespace Qinglan;

enum GuildWarMode { NONE, Tuesday, Thursday }

/// <summary>A pairing of two guilds in the war of guilds.</summary>
/// <param name="VictoryOrDefeat">The result for the first guild: 0 lost, 1 won, 2 drawn, 3 not decided yet.</param>
sealed record GuildWarVo(ushort index, byte VictoryOrDefeat, string FirstName, string SecondName);

/// <param name="haveTime">Seconds for which the guild must still hold the flag in order to win.</param>
sealed record GuildInfoVo(uint guildId, string guildname, uint haveTime);

/// <summary>The war of two guilds for one flag, and the list of this week's pairings.</summary>
sealed class GuildWarManager
{
    const int guildWarPoint = GuildWarRules.FullBar, FlagX = 43, FlagY = 26;

    /// <summary>The current and the last page of the pairings, counted from 0. If there are no pairings, the last page is -1.</summary>
    public int curPage, maxPage;
    public GuildWarMode curWarMode;
    public int firstState, secondState;

    /// <summary>Scripts can set this to false if the player's guild has lost the war. Its members then can't revive on the battlefield.</summary>
    public bool IsNotDefeat = true;
    public bool isAskRelive;
    public int minePoint = guildWarPoint, otherPoint = guildWarPoint;
    /// <summary>The names of the player's guild and of its opponent.</summary>
    public string redguildname = "", blueguildname = "";
    public Dictionary<uint, GuildInfoVo> _guildInfoDic = [];

    /// <summary>The guild that holds the flag, or 0 for none, and the seconds for which it still had to hold the flag when the server last told
    /// of it.</summary>
    public uint flagowerId, holdtime;
    /// <summary>The cell in which the flag stands, and the cell to which the player has last walked for it.</summary>
    public int x = FlagX, y = FlagY, _lastFindPathPosX, _lastFindPathPosY;

    public static GuildWarManager Instance => One<GuildWarManager>.Instance;

    public List<GuildWarVo> FirstList { get; set; } = [];

    public static uint SecondsLeft(uint held) => GuildWarRules.SecondsToWin - Math.Min(held, GuildWarRules.SecondsToWin);

    public void ReqGuildWarInfo(int tab, int curPage) => new GCQueryGuildBattleInfoReq((byte)tab, unchecked((ushort)(curPage * GuildWarRules.PageSize))).Send();
    public void RequestEnterGuildBattleMap() => new GCRequestEnterGuildBattleMap().Send();

    public void AskGuildWarRelive()
    {
        new AskGuildWarRelive().Send();
        isAskRelive = true;
        Gate.Send(MSG_SHOW_COLLECTION_ICON, false);
    }

    public void ExitGuildWar()
    {
        MessageManager.Instance.sendMessageReturnCity(false);
        AutoPlay.End();
        isAskRelive = false;
    }

    public void ClearData()
    {
        flagowerId = 0;
        x = FlagX;
        y = FlagY;
        holdtime = 0;
    }

    public void SetPoints(int mine, int other)
    {
        minePoint = mine;
        otherPoint = other;
        Gate.Send(MSG_FIGHT_UPDATE_GUILD_WAR_POINT);
    }

    public void SetGuilds(List<GuildInfoVo> guilds)
    {
        _guildInfoDic = [];
        foreach (var guild in guilds)
        {
            _guildInfoDic[guild.guildId] = guild;
            if (guild.guildId == CharacterPlayer.character_property.getGuildID()) redguildname = guild.guildname;
            else blueguildname = guild.guildname;
        }
        if (MainView.mainView is { Exists: true } hud) hud.ShowGuildName();
        Gate.Send(MSG_FIGHT_UPDATE_GUILD_WAR_POINT);
    }

    /// <param name="success">The ID of the result in the table of awards.</param>
    public void showAwardInfo(int success)
    {
        if (!Global.InMapType(MapCate.GuildWar)) return;
        UIManager.Instance.closeAllUI(false, false);
        UIManager.canOpenWindow = true;
        UIManager.Instance.openWindowAsy<GuildWarResultView>(GuildWarResultView.Window, complete: view => view.SetVictoryOrDefeat(success));
    }
}
