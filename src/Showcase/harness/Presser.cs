using System.Numerics;

namespace Showcase;

/// <summary>
/// Presses every visible control of a sample's window, also the controls that appear by pressing others, and answers questions with yes. Checks the
/// look of each page in three shapes of the screen. If a press has closed the way to the remaining controls, the window is opened again and the
/// presses that led to them are repeated; if that does not help, a new game starts. A press that costs money is repeated, and must pay for the same
/// thing again. Yuan may be paid only in the window that asks how to pay. When the player has used up his day, each button must still do something or
/// say why not, and the client may not go on sending a request by itself.
/// </summary>
sealed class Presser(Sample sample, bool rich)
{
    const string Waiting = "ui_waitting";
    /// <summary>The rows of a list are alike, so only this number of rows is pressed.</summary>
    const int RowsOfAList = 2;
    /// <summary>The turn of the controls that close the window: the last one. Only the rich role presses them, and the other role leaves by
    /// Escape.</summary>
    const int Closes = 2;
    const int MostPresses = 400, MostEscapes = 12;
    const float AfterPress = 0.3f, LongestWait = 10;
    /// <summary>Seconds until an answer arrives on a slow connection, and until an impatient player presses again. The second press comes before the
    /// answer.</summary>
    const float LateAnswer = 0.7f, SecondPress = 0.35f;
    /// <summary>Seconds until an answer arrives on the way into the window, before the pressing begins.</summary>
    const float LateOnTheWay = 0.3f;
    /// <summary>Seconds between two messages that the realm sends without a request, as it does during a hunt.</summary>
    const float BetweenNews = 0.2f;

    /// <summary>Requests that contain a level or a day. If the same press is repeated, they ask for the next one.</summary>
    static readonly eC2GType[] countingUp =
        [eC2GType.C2G_AskUseItem, eC2GType.ToGSFromGC_GCAskSetSkillShortcut, eC2GType.C2G_GCGuildSkillLearnReq, eC2GType.C2G_AskLoginAward];

    /// <summary>Requests that the client sends without a press.</summary>
    static readonly eC2GType[] walking =
    [
        eC2GType.C2G_Ping, eC2GType.C2G_AskMove, eC2GType.C2G_GCRequestPetAskMove, eC2GType.c2s_701_GCReqFSMove, eC2GType.G2C_GCReportPetHurm,
    ];

    /// <summary>Requests that a second click may send, since the first has only selected something: one empties a slot of skills, the other opens the
    /// window of the team.</summary>
    static readonly eC2GType[] followChoice = [eC2GType.ToGSFromGC_GCAskSetSkillShortcut, eC2GType.C2G_GCSearchTeamTargetTypeReq];

    static readonly (string Name, int Width, int Height)[] shapes = [("4:3", 1024, 768), ("21:9", 1680, 720), ("16:9", 1334, 750)];

    /// <summary>The keys of the controls that were seen but not pressed yet, each with the presses that lead to its control.</summary>
    readonly Dictionary<string, string[]> waiting = [];
    readonly HashSet<string> known = [], pages = [], soughtAgain = [];
    readonly Dictionary<string, string> flaws = [];
    Playing game = null!;
    /// <summary>Null if the player has no money, or clicks too fast to read.</summary>
    PriceCheck? prices;
    string[] windowsAtFirst = [];
    string lastPress = "";
    bool opensAgain = true, looks = true;
    FailingLink? failing;
    LateLink? late;
    /// <summary>The requests on the latest connection. Null if no press is repeated.</summary>
    RequestLog? log;

    public bool DayIsUsedUp { get; init; }
    /// <summary>Clicks each control a second time at once, like an impatient player on a slow connection, and a third time if the first click has
    /// sent a request. These extra clicks may send no request and cost nothing, whatever messages arrive meanwhile.</summary>
    public bool Twice { get; init; }
    /// <summary>The second click comes only after the answer, and hits whatever lies at its place by then. It may still not undo the first
    /// click.</summary>
    public bool Slowly { get; init; }
    /// <summary>The keys of the pressed controls, in the order of the presses.</summary>
    public List<string> Pressed { get; } = [];

    /// <exception cref="Trouble">Something failed or looks broken.</exception>
    public void Run()
    {
        PlayAndPress(null);
        while (waiting.Count > 0) PlayAndPress(waiting.MinBy(one => one.Value.Length).Key);
    }

    /// <summary>Presses what can be reached without opening the window again, and does not check its look.</summary>
    /// <param name="link">A connection that fails at the first request of a press. That ends the pressing.</param>
    public void PressThrough(Playing started, FailingLink? link = null)
    {
        Begin(started);
        (looks, failing) = (false, link);
        PressAll([]);
    }

    void Begin(Playing started)
    {
        (game, lastPress) = (started, "the way in");
        game.See(sample.Window);
        late?.Delay = LateAnswer;
        // The answers to the window's own first requests must arrive before the first press.
        game.Wait(Twice ? LateAnswer + 0.2f : 0.5f).Await(() => !RestsAtFirst.Holds(Playing.Find(sample.Window)));
        windowsAtFirst = OpenWindows();
    }

    /// <param name="wanted">The key of the control for which the game starts anew, or null at the first start.</param>
    void PlayAndPress(string? wanted) => sample.Run(new()
    {
        Rich = rich, GameLink = inner => log = new(Twice && !Slowly ? late = new(inner, LateOnTheWay) : inner), PlayFrame = PlayFrame,
        AfterEntry = DayIsUsedUp ? UsedUpDay.Bring : null,
        Refusal = DayIsUsedUp ? sample.Refusal : null,
    }, started =>
    {
        Begin(started);
        prices = rich && !Twice ? new(sample, game) : null;
        bool beganInWorld = Playing.IsInWorld;
        try
        {
            PressAll(wanted is null ? [] : waiting[wanted]);
            if (wanted is not null) waiting.Remove(wanted);
            while (beganInWorld && !sample.Stays && EscapeToHud() && waiting.Keys.FirstOrDefault(soughtAgain.Add) is { } next && Reopen())
                PressAll(waiting[next]);
        }
        catch (Trouble e)
        {
            throw new Trouble($"After {lastPress}: {e.Message}");
        }
        foreach (var (flaw, shape) in flaws) game.Complaints.Add($"{flaw} ({shape})");
    });

    /// <summary>Opens the window again. False if that is impossible, as when the way into it uses something up.</summary>
    bool Reopen()
    {
        game.Complaints.ThrowIfAny();
        try
        {
            if (opensAgain) game.Open(sample.Name).Wait(0.5f);
        }
        catch (Trouble)
        {
            opensAgain = false;
        }
        return opensAgain;
    }

    /// <param name="lead">The keys of the controls to press first.</param>
    void PressAll(string[] lead)
    {
        List<string> route = [];
        // All presses since the window was opened, each with the controls that have appeared by it.
        List<(string Key, string[] Brought)> way = [];
        var controls = Controls();
        foreach (string key in lead)
            if (controls.ContainsKey(key)) Press(key);
        while (failing is not { HasFailed: true })
        {
            if (looks && !DayIsUsedUp && !Twice && LookAtNewPage()) controls = Controls();
            if (looks && rich && !DayIsUsedUp && !Twice)
                foreach (string fault in LookCheck.OfClicks()) flaws.TryAdd(fault, $"after {lastPress}");
            foreach (string seen in controls.Keys.Where(known.Add)) waiting[seen] = [.. route];
            if (controls.Keys.Where(waiting.ContainsKey).MinBy(key => Turn(controls[key])) is not { } next) return;
            if (Pressed.Count == MostPresses) throw new Trouble("The window's controls come to no end.");
            waiting.Remove(next);
            Pressed.Add(next);
            Press(next);
        }

        // Presses a control. The press becomes a part of the route to other controls if any have appeared by it.
        void Press(string key)
        {
            lastPress = key;
            var before = controls;
            if (log is null || Twice || !Playing.IsInWorld) PressOnce(key);
            else if (Paid(() => PressOnce(key)) is { Count: > 0 } first && IsReachedAgain(key))
                foreach (var (id, content) in Paid(() => PressOnce(key)))
                    if (first.FindAll(one => one.Id == id) is [.., var last] said
                        && !said.Exists(one => one.Content == content || countingUp.Contains(id) && IsNext(one.Content, content)))
                        game.Complaints.Add($"The second press pays for something else: {id} said {last.Content:X}, and now {content:X}");
            game.Complaints.ThrowIfAny();
            string[] brought = [.. controls.Keys.Where(one => !before.ContainsKey(one))];
            way.Add((key, brought));
            if (brought.Length > 0) route.Add(key);
        }

        // Makes a control visible again after a purchase has closed the question or the panel that held it. Repeats the presses that led to it, and
        // opens the window first if it was closed, too.
        bool IsReachedAgain(string key)
        {
            int from = way.Count;
            for (string wanted = key; !controls.ContainsKey(wanted); wanted = way[from].Key)
            {
                from = way[..from].FindLastIndex(one => one.Brought.Contains(wanted));
                if (from >= 0) continue;
                if (sample.Stays || !EscapeToHud() || !Reopen()) return false;
                (controls, from) = (Controls(), 0);
                break;
            }
            foreach (var (step, _) in way[from..])
                if (controls.ContainsKey(step)) PressOnce(step);
            return controls.ContainsKey(key);
        }

        void PressOnce(string key)
        {
            prices?.Begin(key);
            var seen = DayIsUsedUp && IsReadyButton(controls[key]) ? LookCheck.Seen() : null;
            Tap(controls[key]);
            if (failing is { HasFailed: true }) return;
            if (seen?.SetEquals(LookCheck.Seen()) == true) game.Complaints.Add("The press changes nothing and says nothing");
            game.Unlock();
            Settle();
            prices?.Judge();
            if (DayIsUsedUp) WatchRequests();
            game.Complaints.ThrowIfAny();
            controls = Controls();
        }
    }

    /// <summary>Whether the second request differs from the first only in one number that is higher by one.</summary>
    static bool IsNext(BigInteger said, BigInteger now)
    {
        var step = now - said;
        while (!step.IsZero && step % 256 == 0) step /= 256;
        return step.IsOne;
    }

    /// <returns>The requests that the press has sent, if it has cost anything.</returns>
    List<(eC2GType Id, BigInteger Content)> Paid(Action press)
    {
        var (role, link) = (game.OnRealm.Role, log!);
        var (purse, payments, asked) = (role.Purse.Amounts.ToList(), role.State<Realm.RechargeState>().Payments.Count, link.Requests.Count);
        press();
        if (sample.Window != PayView.Window && role.State<Realm.RechargeState>().Payments.Count > payments)
            game.Complaints.Add("Yuan were paid without a question");
        return purse.Exists(before => role.Purse[before.Key] < before.Value) ? link.Requests[asked..].FindAll(request => !walking.Contains(request.Id)) : [];
    }

    /// <summary>Whether the control is a button that must react. A grey button need not, nor one that changes a number and has reached its limit, nor a
    /// silent one: a skill may wait until the one before it has ended.</summary>
    static bool IsReadyButton(Node control) =>
        control.GetOrNull<ButtonLook>() is { Silent: false } && control.GetOrNull<Image>() is { Grey: false } && control.GetOrNull<HoldRepeat>() is null;

    void WatchRequests()
    {
        const int most = 2;
        const float seconds = 2;
        int asked = log!.Requests.Count;
        game.Wait(seconds);
        foreach (var same in log.Requests[asked..].Where(request => !walking.Contains(request.Id)).GroupBy(request => request))
            if (same.Count() > most) game.Complaints.Add($"The client goes on asking by itself for {same.Key.Id}");
    }

    void Tap(Node control)
    {
        prices?.Read();
        failing?.FailsAtNextRequest = true;
        bool waitsForTwo = control.EventsIfAny?.DoubleClick is not null;
        var before = Twice ? Look() : [];
        double begun = Time.RealNow;
        game.Tap(control);
        failing?.FailsAtNextRequest = false;
        if (Slowly && Playing.IsInWorld)
        {
            var asked = SecondClick.HasAskedSince(begun) ? LastRequest : default(eC2GType?);
            bool meetsAgain = game.Wait(SecondPress).MeetsAgain(control);
            var after = Look();
            // If the second click hits the same button, the player wants its action twice. It may cost something, but not undo the first click.
            bool heard = TapAgain(goesOnWith: asked, mayCost: meetsAgain);
            game.Wait(LateAnswer);
            if (heard) FindTakenBack(before, after);
            return;
        }
        if (Twice && Playing.IsInWorld && !waitsForTwo)
        {
            var after = Look();
            if (TapAgain()) FindTakenBack(before, after);
            if (SecondClick.HasAskedSince(begun) && game.Wait(SecondPress).MeetsAgain(control)) TapAgain();
        }
        game.Wait(Twice ? LateAnswer : AfterPress);
    }

    void FindTakenBack(HashSet<string> before, HashSet<string> after)
    {
        if (before.SetEquals(Look()) && after.Union(before).FirstOrDefault(one => after.Contains(one) != before.Contains(one)) is { } changed)
            game.Complaints.Add($"The second click takes back what the first has done: {changed}");
    }

    /// <summary>All texts and pictures that are visible in the window.</summary>
    HashSet<string> Look() => [.. LookCheck.Seen().Where(one => one.StartsWith(sample.Window))];

    eC2GType LastRequest => log!.Requests.FindLast(one => !RoutineRequests.Include(one.Id)).Id;

    /// <summary>Clicks the same place again, and complains at once if this click sends a request or costs something.</summary>
    /// <param name="goesOnWith">A request that this click may send, such as for the award of the next row.</param>
    /// <param name="mayCost">Whether the player clicks on purpose, so that the click may cost something.</param>
    /// <returns>False if no control has reacted to the click.</returns>
    bool TapAgain(eC2GType? goesOnWith = null, bool mayCost = false)
    {
        double first = Time.RealNow;
        var before = PriceCheck.Wealth(game.OnRealm.Role);
        game.TapAgain();
        if (!SecondClick.HasHeardSince(first)) return false;
        if (mayCost) return true;
        if (SecondClick.HasAskedSince(first) && LastRequest is var asked && asked != goesOnWith && !followChoice.Contains(asked))
            game.Complaints.Add($"The second click asks for {asked}");
        var after = PriceCheck.Wealth(game.OnRealm.Role);
        foreach (var (thing, count) in before)
            if (after.GetValueOrDefault(thing) < count) game.Complaints.Add($"The second click costs {count - after.GetValueOrDefault(thing)} of {thing}");
        return true;
    }

    void PlayFrame(Host host, float seconds)
    {
        if (late is { Delay: LateAnswer } && Playing.IsInWorld && game.Server.Players.Count > 0 && Time.RealNow % BetweenNews < seconds)
            game.OnRealm.Send(Realm.PurseMessages.Amounts(game.OnRealm));
        late?.Deliver();
        host.Step(seconds);
    }

    /// <summary>Answers the questions and closes the windows that a press has opened, since they have samples of their own.</summary>
    void Settle()
    {
        for (int i = 0; i < MostEscapes && failing is not { HasFailed: true }; i++)
        {
            if (sample.Window != Waiting) game.Await(() => Playing.Find(Waiting) is null, LongestWait, "the end of the wait indicator");
            foreach (string fault in LookCheck.OfTexts()) game.Complaints.Add(fault);
            if (OpenWindows().Except(windowsAtFirst).LastOrDefault(UIManager.ClosesByEscape) is not { } opened) return;
            game.Await(() => !RestsAtFirst.Holds(Playing.Find(opened)));
            if (i < MostEscapes / 2 && Playing.Find($"{opened}/btn_sure") is { } yes && Playing.CanTap(yes)) Tap(yes);
            else if (Global.m_bInGame) game.Press(Key.Escape);
            else return;
        }
    }

    /// <summary>Closes all windows by Escape. False if a press has led out of the world.</summary>
    bool EscapeToHud()
    {
        game.Await(() => Playing.IsInWorld || Scenes.Current == Constant.CREATE_ROLE_SCENE);
        if (!Playing.IsInWorld) return false;
        for (int i = 0; i < MostEscapes && !HudIsFree(); i++) game.Press(Key.Escape).Wait(AfterPress);
        game.Await(HudIsFree, LongestWait, "a HUD that can be used after Escape");
        return true;
    }

    /// <summary>Checks the look of the open page in all shapes of the screen. False if the page was checked before.</summary>
    bool LookAtNewPage()
    {
        if (Playing.Find(sample.Window) is not { } window || !pages.Add(PageOf(window))) return false;
        foreach (var (name, width, height) in shapes)
        {
            game.Host.Resize(width, height);
            game.Wait(0.1f);
            if (!window.Exists) continue;
            foreach (string flaw in LookCheck.Of(window).Concat(LookCheck.OfSampleTexts(window))) flaws.TryAdd(flaw, name);
        }
        return true;
    }

    /// <summary>The controls that can be tapped at present, by their keys. A control that several pages share has a key for each page.</summary>
    Dictionary<string, Node> Controls()
    {
        Dictionary<string, Node> controls = [];
        if (Playing.Find(sample.Window) is not { } window) return controls;
        string page = PageOf(window);
        foreach (var node in window.All<HitArea>().Select(area => area.Node))
            if ((rich || Turn(node) != Closes) && !node.IsTitle() && PathOf(node, window) is { } path && Playing.CanTap(node))
                controls.TryAdd(Turn(node) > 0 ? path : $"{path} {page}".Trim(), node);
        return controls;
    }

    /// <summary>The path that serves as a control's key. It names rows of lists by their numbers, as their names change. Null for rows far down in a
    /// list, except for tabs.</summary>
    static string? PathOf(Node node, Node window)
    {
        if (ReferenceEquals(node, window)) return node.Name;
        var parent = node.Parent!;
        if (PathOf(parent, window) is not { } above) return null;
        if (parent.GetOrNull<Grid>() is null || !IsCopy(node) || IsTab(node)) return $"{above}/{node.Name}";
        int row = parent.Children.TakeWhile(other => !ReferenceEquals(other, node)).Count(other => other.Active);
        return row < RowsOfAList ? $"{above}/#{row}" : null;
    }

    /// <summary>Whether the node is a row that was copied from a template. Such copies have numbers or equal names, unlike buttons that a layout
    /// arranges in a grid.</summary>
    static bool IsCopy(Node node) => node.Name.Any(char.IsAsciiDigit) || node.Parent!.Children.Count(other => other.Name == node.Name) > 1;

    static string PageOf(Node window) =>
        string.Concat(window.All<Toggle>().Where(tab => tab is { Tab: true, On: true }).Select(tab => $"[{tab.Node.Name}]"));

    /// <summary>The order of the presses: tabs come after a page's other controls, and the controls that close the window come last.</summary>
    static int Turn(Node control) => control.Name.Contains("close", StringComparison.OrdinalIgnoreCase) ? Closes : IsTab(control) ? 1 : 0;

    static bool HudIsFree() =>
        !Playing.AsksForEscape && Playing.Find("ui_main_new/package") is { } bag && Playing.CanTap(bag);

    static bool IsTab(Node node) => node.GetOrNull<Toggle>() is { Tab: true };

    static string[] OpenWindows() => [.. Playing.OpenWindows];
}
