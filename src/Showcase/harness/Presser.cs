using System.Numerics;

namespace Showcase;

/// <summary>
/// Presses every control of a sample's window that can be seen, also those that pressing brings to light, and says yes to what it
/// is asked. Each page is looked at in three shapes of the screen. When a press has taken away the way to the other controls, the
/// window is opened again, with the presses that led to them; only if that does not help, a new game is started.
/// What has taken money is pressed again, with all that led to it: it must take it for the same thing. Yuan are only taken in the
/// window that asks how to pay.
/// When the day is used up, each button must still do something or say why not, and none may go on asking by itself.
/// </summary>
sealed class Presser(Sample sample, bool rich)
{
    const string Waiting = "ui_waitting";
    /// <summary>The rows of a list are alike, so only the first are pressed.</summary>
    const int RowsOfAList = 2;
    /// <summary>The last turn. Only the rich role takes it: the other leaves the window to Escape.</summary>
    const int Closes = 2;
    const int MostPresses = 400, MostEscapes = 12;
    const float AfterPress = 0.3f, LongestWait = 10;
    /// <summary>Seconds. A hand that sees nothing happen presses again, still before the answer, and a slow one does so always.</summary>
    const float LateAnswer = 0.7f, SecondPress = 0.35f;
    /// <summary>Until the pressing begins.</summary>
    const float LateOnTheWay = 0.3f;
    /// <summary>Seconds from one message to the next that comes unasked, as in a hunt.</summary>
    const float BetweenNews = 0.2f;

    /// <summary>These say a level or a day, so that the same press means the next one afterwards.</summary>
    static readonly eC2GType[] countingUp =
        [eC2GType.C2G_AskUseItem, eC2GType.ToGSFromGC_GCAskSetSkillShortcut, eC2GType.C2G_GCGuildSkillLearnReq, eC2GType.C2G_AskLoginAward];

    /// <summary>What the client says by itself.</summary>
    static readonly eC2GType[] walking = [eC2GType.C2G_Ping, eC2GType.C2G_AskMove, eC2GType.C2G_GCRequestPetAskMove, eC2GType.c2s_701_GCReqFSMove];

    /// <summary>Where one click chooses, the next one means more: it empties a slot of skills, or opens the window of the team.</summary>
    static readonly eC2GType[] followChoice = [eC2GType.ToGSFromGC_GCAskSetSkillShortcut, eC2GType.C2G_GCSearchTeamTargetTypeReq];

    static readonly (string Name, int Width, int Height)[] shapes = [("4:3", 1024, 768), ("21:9", 1680, 720), ("16:9", 1334, 750)];

    /// <summary>The controls that were seen and not pressed yet, by their keys, each with the presses that led to it.</summary>
    readonly Dictionary<string, string[]> waiting = [];
    readonly HashSet<string> known = [], pages = [], soughtAgain = [];
    readonly Dictionary<string, string> flaws = [];
    Playing game = null!;
    string[] windowsAtFirst = [];
    string lastPress = "";
    bool opensAgain = true, looks = true;
    FailingLink? failing;
    LateLink? late;
    /// <summary>Of the link that was made last. Null where no press is repeated.</summary>
    RequestLog? log;

    public bool DayIsUsedUp { get; init; }
    /// <summary>Each control gets a second click at once, from an unsteady hand on a slow link, and a third one if nothing has happened. They may
    /// ask for nothing and cost nothing, whatever else the server tells meanwhile.</summary>
    public bool Twice { get; init; }
    /// <summary>The second click comes so late that the answer is there, and meets what lies there by then. On a switch it still does nothing.</summary>
    public bool Slowly { get; init; }
    /// <summary>The keys of the controls, in their order.</summary>
    public List<string> Pressed { get; } = [];

    /// <exception cref="Trouble">Something failed or looks broken.</exception>
    public void Run()
    {
        PlayAndPress(null);
        while (waiting.Count > 0) PlayAndPress(waiting.MinBy(one => one.Value.Length).Key);
    }

    /// <summary>Only as far as one visit of the open window reaches, and without judging its look.</summary>
    /// <param name="link">Fails at the first request that a press sends, which ends the pressing.</param>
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
        // What the window itself has asked for is there before the first press.
        game.Wait(Twice ? LateAnswer + 0.2f : 0.5f).Await(() => !RestsAtFirst.Holds(Playing.Find(sample.Window)));
        windowsAtFirst = OpenWindows();
    }

    /// <param name="wanted">The control for which the sample is played anew.</param>
    void PlayAndPress(string? wanted) => sample.Run(new()
    {
        Rich = rich, GameLink = inner => log = new(Twice && !Slowly ? late = new(inner, LateOnTheWay) : inner), PlayFrame = PlayFrame,
        AfterEntry = DayIsUsedUp ? UsedUpDay.Bring : null,
        Refusal = DayIsUsedUp ? sample.Refusal : null,
    }, started =>
    {
        Begin(started);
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

    /// <summary>False if the way in cannot be taken twice, as when it uses something up.</summary>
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

    /// <param name="lead">The presses that come first.</param>
    void PressAll(string[] lead)
    {
        List<string> route = [];
        // All presses of this visit, each with the controls that it has brought.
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

        // A press belongs to the route if it has brought other controls.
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

        // A purchase may close what led to it, such as a counter or a question. Then all is pressed again from there on, and from
        // the beginning if the window has closed, too.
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
            var seen = DayIsUsedUp && IsReadyButton(controls[key]) ? LookCheck.Seen() : null;
            Tap(controls[key]);
            if (failing is { HasFailed: true }) return;
            if (seen?.SetEquals(LookCheck.Seen()) == true) game.Complaints.Add("The press changes nothing and says nothing");
            game.Unlock();
            Settle();
            if (DayIsUsedUp) WatchRequests();
            game.Complaints.ThrowIfAny();
            controls = Controls();
        }
    }

    /// <summary>One number in it has grown by one.</summary>
    static bool IsNext(BigInteger said, BigInteger now)
    {
        var step = now - said;
        while (!step.IsZero && step % 256 == 0) step /= 256;
        return step.IsOne;
    }

    /// <returns>What was asked for, if it has cost anything.</returns>
    List<(eC2GType Id, BigInteger Content)> Paid(Action press)
    {
        var (role, link) = (game.OnRealm.Role, log!);
        var (purse, payments, asked) = (role.Purse.Amounts.ToList(), role.State<Realm.RechargeState>().Payments.Count, link.Requests.Count);
        press();
        if (sample.Window != PayView.Window && role.State<Realm.RechargeState>().Payments.Count > payments)
            game.Complaints.Add("Yuan were paid without a question");
        return purse.Exists(before => role.Purse[before.Key] < before.Value) ? link.Requests[asked..].FindAll(request => !walking.Contains(request.Id)) : [];
    }

    /// <summary>A grey one says enough by its look, and whoever wants less than one or more than all may press in vain.</summary>
    static bool IsReadyButton(Node control) =>
        control.GetOrNull<ButtonLook>() is not null && control.GetOrNull<Image>() is { Grey: false } && control.GetOrNull<HoldRepeat>() is null;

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
            // On the same button he means it twice, unless that takes back what the first has done.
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

    /// <summary>All that can be seen in the window.</summary>
    HashSet<string> Look() => [.. LookCheck.Seen().Where(one => one.StartsWith(sample.Window))];

    eC2GType LastRequest => log!.Requests.FindLast(one => !RoutineRequests.Include(one.Id)).Id;

    /// <summary>Its effect is known before the answer to the first click has come.</summary>
    /// <param name="goesOnWith">It may ask for this, such as for the next row's award.</param>
    /// <param name="mayCost">He means it.</param>
    /// <returns>False if nobody has heard of it.</returns>
    bool TapAgain(eC2GType? goesOnWith = null, bool mayCost = false)
    {
        double first = Time.RealNow;
        var before = Wealth();
        game.TapAgain();
        if (!SecondClick.HasHeardSince(first)) return false;
        if (mayCost) return true;
        if (SecondClick.HasAskedSince(first) && LastRequest is var asked && asked != goesOnWith && !followChoice.Contains(asked))
            game.Complaints.Add($"The second click asks for {asked}");
        var after = Wealth();
        foreach (var (thing, count) in before)
            if (after.GetValueOrDefault(thing) < count) game.Complaints.Add($"The second click costs {count - after.GetValueOrDefault(thing)} of {thing}");
        return true;
    }

    /// <summary>What purse and bag hold, but for what goes by itself.</summary>
    Dictionary<string, long> Wealth()
    {
        var role = game.OnRealm.Role;
        var all = role.Purse.Amounts.ToDictionary(one => $"{one.Key}", one => (long)one.Value);
        foreach (var stacks in role.Bag.Stacks.Values.GroupBy(stack => stack.Item))
            if (ItemTemplate.Of(stacks.Key).isQuick != QuickUseTips.UsesItself) all[$"item {stacks.Key}"] = stacks.Sum(stack => stack.Count);
        return all;
    }

    void PlayFrame(Host host, float seconds)
    {
        if (late is { Delay: LateAnswer } && Playing.IsInWorld && game.Server.Players.Count > 0 && Time.RealNow % BetweenNews < seconds)
            game.OnRealm.Send(Realm.PurseMessages.Amounts(game.OnRealm));
        late?.Deliver();
        host.Step(seconds);
    }

    /// <summary>Answers the questions and closes the windows that a press has opened: they have samples of their own.</summary>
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

    /// <summary>False if a press has led out of the world.</summary>
    bool EscapeToHud()
    {
        game.Await(() => Playing.IsInWorld || Scenes.Current == Constant.CREATE_ROLE_SCENE);
        if (!Playing.IsInWorld) return false;
        for (int i = 0; i < MostEscapes && !HudIsFree(); i++) game.Press(Key.Escape).Wait(AfterPress);
        game.Await(HudIsFree, LongestWait, "a HUD that can be used after Escape");
        return true;
    }

    /// <summary>False if the page is known.</summary>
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

    /// <summary>Those that can be tapped now. One that is shared by several pages has a key for each.</summary>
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

    /// <summary>Rows of lists go by their number, since their names change; null for those far down, but for tabs.</summary>
    static string? PathOf(Node node, Node window)
    {
        if (ReferenceEquals(node, window)) return node.Name;
        var parent = node.Parent!;
        if (PathOf(parent, window) is not { } above) return null;
        if (parent.GetOrNull<Grid>() is null || !IsCopy(node) || IsTab(node)) return $"{above}/{node.Name}";
        int row = parent.Children.TakeWhile(other => !ReferenceEquals(other, node)).Count(other => other.Active);
        return row < RowsOfAList ? $"{above}/#{row}" : null;
    }

    /// <summary>Copies of a template are numbered or equally named; the buttons that a layout arranges in a grid are not.</summary>
    static bool IsCopy(Node node) => node.Name.Any(char.IsAsciiDigit) || node.Parent!.Children.Count(other => other.Name == node.Name) > 1;

    static string PageOf(Node window) =>
        string.Concat(window.All<Toggle>().Where(tab => tab is { Tab: true, On: true }).Select(tab => $"[{tab.Node.Name}]"));

    /// <summary>What leaves a page comes after its other controls, and what leaves the window last.</summary>
    static int Turn(Node control) => control.Name.Contains("close", StringComparison.OrdinalIgnoreCase) ? Closes : IsTab(control) ? 1 : 0;

    static bool HudIsFree() =>
        !Playing.AsksForEscape && Playing.Find("ui_main_new/package") is { } bag && Playing.CanTap(bag);

    static bool IsTab(Node node) => node.GetOrNull<Toggle>() is { Tab: true };

    static string[] OpenWindows() => [.. Playing.OpenWindows];
}
