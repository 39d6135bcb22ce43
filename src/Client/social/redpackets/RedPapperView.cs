/*
 * Lists the red packets of the selected tab and opens panels for a drawn amount, for the takers of
 * a packet and for the rules. Clicks become requests to RedPapperManager, and the window draws
 * what the manager holds when DisplayRedPapperList, RefreshPapperItem or DisplayHistoryInfo is
 * called. Rows are tied to packets by index, so the grid and the manager's list must keep the same
 * order. The current tab decides which list is drawn and which kind goes along with a request.
 */
using static Qinglan.eRed_Papper_Type;

namespace Qinglan;

/// <summary>The window with the red packets for the whole server and for the guild. The player can take his share, and see who has taken
/// one.</summary>
sealed partial class RedPapperView : HelperView
{
    [Child("list")] ScrollView list = null!;
    [Child("list/grid")] Node grid = null!;
    [Child("list/item")] Node packetTemplate = null!;
    [Child("none")] Node noPackets = null!;
    [Child("history")] Node history = null!;
    [Child("history/top/value")] Label total = null!;
    [Child("history/list/item1")] Node best = null!;
    [Child("history/list/item2")] Node worst = null!;
    [Child("rules")] Node rules = null!;
    [Child("draw")] Node draw = null!;

    readonly TabPages<eRed_Papper_Type> tabs = new();

    static RedPapperManager Packets => RedPapperManager.Instance;

    eRed_Papper_Type _curTable => tabs.Current;

    public override ViewMediator Register() => new RedPapperMediator(this);

    public override void Wake()
    {
        tabs.Add(eType_World, F("Table/Table1"), tapped: false);
        tabs.Add(eType_Guild, F("Table/Table2"), tapped: false);
        OnClick("Table/Table1", () => OnSwitchTable(eType_World));
        OnClick("Table/Table2", () => OnSwitchTable(eType_Guild));
        OnClick("button/btnClose", () => Gate.Send(MsgConstant.MSG_ClOSE_RED_PAPPRE));
        OnClick("button/btnSend", ShowSend);
        OnClick("button/btnRule", () => ShowRules(true));
        OnClick("rules/btnCloseRule", () => ShowRules(false));
        OnClick("history/btnCloseHistory", () => history.Active = false);
        OnClick("draw/drawPanel", () => draw.Active = false);
        OnClick("draw/mask", () => draw.Active = false);
        BindSendPanel();
    }

    /// <summary>
    /// The current tab is tested first, so a click on it neither asks the server again nor shows
    /// the guild message. The tab is selected before the request, as DisplayRedPapperList draws
    /// whichever tab is current when it runs.
    /// </summary>
    public void OnSwitchTable(eRed_Papper_Type type)
    {
        if (type == _curTable || !MayUse(type)) return;
        tabs.Select(type);
        Packets.SendAskRedPapperList(type);
    }

    public void DisplayRedPapperList()
    {
        if (Packets.GetRedPapperListByType(_curTable) is not { } packets) return;
        noPackets.Active = packets.Count == 0;
        ViewHelper.FormatTemplate(packetTemplate, grid, packets, (packet, index, row) =>
        {
            row.Get<Label>("name").Text = packet.name;
            row.Get<Label>("desc").Text = packet.desc;
            // The row is found by its index as node name, as in RefreshPapperItem, and the same
            // index later picks the packet in Choose.
            OnClick($"list/grid/{index}/btnClick", () => Choose(index));
            ShowMark(packet, row);
        });
        list.Reset();
    }

    public void RefreshPapperItem(RedPapperVo packet, int index)
    {
        if (grid.FindOrNull($"{index}") is { } row) ShowMark(packet, row);
    }

    public void ShowDrawPanel(uint amount)
    {
        draw.Active = true;
        draw.Get<Label>("gold/value").Text = $"{amount}";
    }

    public void DisplayHistoryInfo(RedPapperHistoryVo takers)
    {
        if (Packets.GetRedPapperVoById(takers.id, takers.type) is not { } packet) return;
        ShowTakers(packet, takers.factList);
        (total.Active, total.Text) = (true, $"共 {takers.totalMoney} {ViewHelper.GetResoucesString(eGoldType.zuanshi)}");
    }

    void Choose(int index)
    {
        if (Packets.GetRedPapperVoByIndex(index, _curTable) is not { } packet) return;
        // A packet that is empty, closed or already taken shows its history instead.
        if (packet is { state: RedPapperVo.Open, receive: false }) Packets.SendAskLootRedPapper(_curTable, packet.id);
        else ShowHistory(packet);
    }

    void ShowHistory(RedPapperVo packet)
    {
        if (!MayUse(_curTable)) return;
        (history.Active, total.Active) = (true, false);
        // Clears the takers of the packet shown before. The real ones come through
        // DisplayHistoryInfo, which also turns the total back on.
        ShowTakers(packet, []);
        history.Get<ScrollView>("list").Reset();
        Packets.SendAskRedPapperFact(packet.id, _curTable);
    }

    void ShowTakers(RedPapperVo packet, List<FactVo> takers)
    {
        history.Get<Label>("top/name").Text = packet.name;
        history.Get<Label>("top/Label").Text = packet.desc;
        // The first two takers have fixed rows and the rest go into the grid: five takers give
        // three grid rows, while a single one leaves the second fixed row hidden.
        ShowTaker(takers.ElementAtOrDefault(0), best);
        ShowTaker(takers.ElementAtOrDefault(1), worst);
        ViewHelper.FormatTemplate<FactVo>(history.Find("list/item"), history.Find("list/grid"), [.. takers.Skip(2)], ShowTaker);
    }

    void ShowRules(bool shown)
    {
        rules.Active = shown;
        // While the send panel is open, the kind chosen there counts instead of the tab, so just
        // one of the four texts is on.
        bool world = (send.Active ? _redPapperSendType : _curTable) == eType_World;
        rules.Find("dec_world_get").Active = !send.Active && world;
        rules.Find("dec_guild_get").Active = !send.Active && !world;
        rules.Find("dec_world_send").Active = send.Active && world;
        rules.Find("dec_guild_send").Active = send.Active && !world;
    }

    void OnClick(string path, Action action)
    {
        F(path).GetOrAdd<HitBox>();
        // Click is assigned, not added to, so binding a row again when the list is redrawn
        // replaces its former handler.
        F(path).Events.Click = _ => action();
    }

    static void ShowTaker(FactVo? taker, Node row)
    {
        row.Active = taker is not null;
        row.Get<Label>("name").Text = taker?.name ?? "";
        row.Get<Label>("value").Text = $"{taker?.value}";
    }

    static void ShowMark(RedPapperVo packet, Node row)
    {
        // An empty packet is marked even if the player got nothing, and its text wins: state 0
        // with receive true reads 已抢光, not 已抢过.
        bool empty = packet.state == RedPapperVo.Empty, marked = empty || packet.receive;
        row.Get<Label>("empty").Text = empty ? "已抢光" : "已抢过";
        row.Find("empty").Active = row.Find("history").Active = marked;
        row.Find("seal").Active = !marked;
        row.Get<Image>("btnClick").Sprite = marked ? "packet_opened" : "packet";
    }

    /// <summary>Whether the player may use packets of this kind. Those of a guild are only for its members; other players are told so.</summary>
    static bool MayUse(eRed_Papper_Type type)
    {
        bool may = type != eType_Guild || CharacterPlayer.character_property.getGuildID() != 0;
        if (!may) ViewHelper.DisplayMessageLanguage("eGuild_NoGuild");
        return may;
    }
}
