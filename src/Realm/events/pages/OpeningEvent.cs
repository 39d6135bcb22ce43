namespace Realm;

/// <summary>The first week of a role: packs, awards for spending, and races against residents of modest level.</summary>
sealed class OpeningEvent(Player player) : EventRun(player, EventKind.Opening)
{
    const int Packs = 1, Spending = 2, Week = 7;
    const string Buttons = "优惠礼包,1|灵玉消费,2|等级之王,3|战力之王,4|宠物比拼,5|天赐良缘,6";

    protected override (DateOnly First, DateOnly Last) Days => (Player.FirstDay, Player.FirstDay.AddDays(Week - 1));

    protected override void SendSetup()
    {
        Races.JudgeIfDue(Player);
        Player.Send(ScriptMessages.Of(ScriptType.BeginOpening, second: EventActions.ShowOpening,
            third: (uint)(Days.Last.DayNumber - Server.Today.DayNumber + 1)));
        Player.Send(ScriptMessages.Of(ScriptType.AddOpeningPage, EventActions.ShowOpeningPage, EventActions.TakeOfOpening, Buttons));
    }

    protected override Counter CounterOf(OfferRow row) => Counter.Lifetime("opening").For(row.Id);

    protected override bool HasReached(OfferRow row, int position) => row.Page switch
    {
        Packs => true,
        Spending => Player.Role.State<DiamondLedger>().Total.Spent >= row.Need,
        _ => Races.AreJudged(Player) && Races.Placed(Player, (Race)row.Page, position)?.Role == Player.Role.Id,
    };

    protected override FrameWriter LineOf(OfferRow row, uint position)
    {
        string text = row.Page switch
        {
            Packs => $"{row.FullPrice},{row.Price},{TimesTaken(row)}|{row.AwardText}",
            Spending => $"{row.Need}|{row.AwardText}|{row.Title}",
            _ => $"{WinnerText((Race)row.Page, (int)position)},{row.Awards[0].Count},{row.Title}",
        };
        uint state = row.Page == Packs ? row.Pack : TimesTaken(row);
        return ScriptMessages.Of(ScriptType.AddOpeningRow, (uint)row.Page * 100, state, text, fourth: position);
    }

    /// <summary>The text about a winner. Before the races are judged the player's own id is left out, because the window would offer him the award if
    /// it were there.</summary>
    string WinnerText(Race race, int position)
    {
        var winner = Races.Placed(Player, race, position) ?? new(0, "虚位以待");
        bool judged = Races.AreJudged(Player), hidden = !judged && winner.Role == Player.Role.Id;
        string who = $"{Plain(winner.Name)}{(judged || winner.Role == 0 ? "" : "（暂列）")},{(hidden ? 0 : winner.Role)}";
        return race switch
        {
            Race.Pet => $"{who},{winner.Pet},{(hidden ? 0 : winner.PetKind)}",
            Race.Pair => $"{who},{Plain(winner.Partner)},0",
            _ => who,
        };
    }

    /// <summary>Replaces the separators of a line's fields, so that a player's name cannot add fields.</summary>
    static string Plain(string name) => name.Replace(',', '，').Replace('|', '｜');
}
