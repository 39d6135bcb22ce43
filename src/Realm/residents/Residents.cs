namespace Realm;

/// <summary>The roles that the realm plays itself, so that nobody is alone. They log in and out by their hours, and gain a
/// level every few days.</summary>
sealed class Residents(Server server)
{
    const double UpdateInterval = 60;
    const int HoursOnline = 16, HoursOfDay = 24;

    readonly SortedDictionary<uint, Player> online = [];
    readonly Dictionary<uint, double> awakeUntil = [];
    bool seeded, running;

    /// <summary>Online or not.</summary>
    public IReadOnlyList<Role> All
    {
        get
        {
            if (!seeded) Seed();
            return server.Accounts.Residents;
        }
    }

    public IEnumerable<Player> Online => online.Values;

    ResidentSeeds Seeds => field ??= new(server);

    public Player? PlayerOf(uint id) => online.GetValueOrDefault(id);

    /// <summary>The first real player has come.</summary>
    public void Start()
    {
        if (running) return;
        running = true;
        Update();
    }

    /// <summary>Logs him in outside of his hours. He stays for a few minutes, or for as long as a feature needs him.</summary>
    public Player Wake(Role role)
    {
        const double staysSeconds = 300;
        awakeUntil[role.Id] = server.Timers.Now + staysSeconds;
        return PlayerOf(role.Id) ?? LogIn(role);
    }

    /// <summary>Free and sociable ones nearest to a level, logged in if need be; fewer if there are not so many.
    /// Reserve them, give them an order or let them enter an instance, or the next call picks them again.</summary>
    public List<Player> Pick(int count, int level, Func<Role, bool>? fits = null) =>
    [
        .. All.Where(role => Resident.IsSociableRole(role) && PlayerOf(role.Id)?.Resident!.IsFree != false && fits?.Invoke(role) != false)
            .OrderBy(role => Math.Abs((int)role.Level - level)).ThenBy(role => !online.ContainsKey(role.Id))
            .Take(count).ToList().Select(Wake),
    ];

    /// <summary>For a feature that needs him to rise faster than the days let him, as mentoring does.</summary>
    public void RaiseLevel(Role role, int level)
    {
        if (Math.Min(level, Seeds.HighestLevel) is var reached && reached <= role.Level) return;
        int before = (int)role.Level;
        role.Level = (uint)reached;
        Seeds.Furnish(role);
        if (PlayerOf(role.Id) is not { } player) return;
        player.Instance?.Tell(player, () => RoleMessages.LevelForOthers(player));
        player.UpdateAttributes();
        Events.LeveledUp(player, before);
    }

    /// <summary>He spends the first hour of his day in the town, and the rest in his own map.</summary>
    public uint MapOf(Role role) => HourOfHisDay(role) == 0 && Seeds.Town is { } town ? town : role.State<ResidentLife>().Map;

    /// <summary>Two of three are on the first line.</summary>
    public int LineOf(Role role, uint map) =>
        server.Instances.LinesOf(map) is > 1 and var lines && role.Id % 3 == 2 ? 2 + (int)(role.Id / 3 % (lines - 1)) : 1;

    /// <summary>Those who are online in a line that nobody has entered yet.</summary>
    public List<Resident> WaitingFor(uint map, int line) =>
        [.. Online.Where(one => one.Instance is null && one.Role.Place.Map == map && LineOf(one.Role, map) == line).Select(one => one.Resident!)];

    public void NoteLogin(Player player) => online[player.Role.Id] = player;
    public void NoteLogout(Player player) => online.Remove(player.Role.Id);

    void Seed()
    {
        seeded = true;
        Seeds.AddMissing();
        foreach (var role in All) Seeds.Furnish(role);
    }

    void Update()
    {
        server.Timers.After(UpdateInterval, Update);
        foreach (var role in All)
        {
            var life = role.State<ResidentLife>();
            life.Since = server.Credible(life.Since);
            RaiseLevel(role, life.LevelAt(server.UnixTime));
            bool due = HourOfHisDay(role) < HoursOnline || awakeUntil.GetValueOrDefault(role.Id) > server.Timers.Now;
            var player = PlayerOf(role.Id);
            if (player is null && due) LogIn(role);
            if (player?.Resident is not { IsFree: true, Fights: false } resident) continue;
            if (!due) player.Leave();
            else if (role.Place.Map != MapOf(role)) resident.GoHome();
        }
    }

    Player LogIn(Role role) => Player.EnterAsResident(server, role);

    int HourOfHisDay(Role role) =>
        (int)(server.Clock.TimeOfDay.TotalHours - role.State<ResidentLife>().LoginHour + HoursOfDay) % HoursOfDay;
}
