namespace Qinglan;

enum ChannelType { Max, Normal, Free }

/// <summary>One line of the player's map, as the server last told it.</summary>
sealed class ChannelLineVo
{
    public int Id, CurPeople;
    public bool Open = true;

    public ChannelType Type => TypeOf(CurPeople, ChannelManager.Instance.FindVoByMapId(CharacterPlayer.character_property.getServerMapID()));

    public static ChannelType TypeOf(int people, ChannelVo? limits) =>
        limits is null || people < 0 ? ChannelType.Max
        : people <= limits.FreePeople ? ChannelType.Free
        : people <= limits.NormalPeople ? ChannelType.Normal : ChannelType.Max;
}

/// <summary>The lines of a map: copies of it whose players don't see each other.</summary>
sealed class ChannelManager
{
    public const string Window = "ui_channel";

    readonly List<ChannelLineVo> _lines = [];
    /// <summary>The number of the line that the player has chosen; null before he chooses. Its place in the list would not do, as it changes when
    /// another line closes.</summary>
    int? _changeLine;

    public static ChannelManager Instance => One<ChannelManager>.Instance;

    public Dictionary<int, ChannelVo> ChannelHash { get; } = [];
    public ChannelLineVo CurLine { get; } = new() { Id = 1 };
    public List<ChannelLineVo> Lines => _lines.FindAll(static line => line.Open);
    /// <summary>The line that the player has chosen, or his present line before he chooses. Null if the chosen line has closed.</summary>
    public ChannelLineVo? WaitChange => _changeLine is { } number ? Lines.Find(line => line.Id == number) : CurLine;

    public ChannelVo? FindVoByMapId(int mapId) => ChannelHash.Values.FirstOrDefault(row => row.MapId == mapId);

    public void AskLines() => new GCAskChnnelList().Send();

    /// <param name="position">The line's place among the open lines.</param>
    public void SetChangeLine(int position) => _changeLine = Lines.ElementAtOrDefault(position)?.Id ?? 0;

    public void AskChangeChannle()
    {
        if (WaitChange is not { } line) ViewHelper.DisplayMessageLanguage("channel_closed");
        else if (line.Id == CurLine.Id) ViewHelper.DisplayMessageLanguage("channel_error");
        else
        {
            PlayerManager.Instance.destroyPlayerOther();
            new GCAskChnnelChange((byte)line.Id).Send();
        }
    }

    public void UpdateCurLine(int line)
    {
        CurLine.Id = line;
        Gate.instance.sendNotification(MsgConstant.MSG_MAP_UPDATE_LINE);
        Gate.instance.sendNotification(MsgConstant.MSG_MIAN_UPDATE_CHANNEL);
    }

    public void UpdateChannel(int line, int people) => _lines.Add(new() { Id = line, CurPeople = people });

    public void changeChannel(int line, bool open)
    {
        foreach (var known in _lines)
            if (known.Id == line) known.Open = open;
    }

    public void Clear()
    {
        _lines.Clear();
        _changeLine = null;
    }

    /// <summary>Forgets all lines and their limits. Only scripts use this.</summary>
    public void clearChannelData()
    {
        ChannelHash.Clear();
        Clear();
        CurLine.Id = 1;
    }

    public void OpenWindow()
    {
        UIManager.Instance.openWindow(Window, isCloseAll: false);
        Gate.instance.sendNotification(MsgConstant.MSG_CHANNEL_UPDATE_LINE);
    }

    public void CloseWindow() => UIManager.Instance.closeWindow(Window);
}
