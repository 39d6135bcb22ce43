namespace Realm;

/// <summary>The roles that the realm plays itself, so that no player is alone. Each of them logs in and out at its own hours and gains a level every
/// few days.</summary>
sealed class Residents(Server server)
{
    const double UpdateInterval = 60;
    const int HoursOnline = 16, HoursOfDay = 24;

    readonly SortedDictionary<uint, Player> online = [];
    readonly Dictionary<uint, double> awakeUntil = [];
    bool seeded, running;

    /// <summary>All residents, whether online or not.</summary>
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

    /// <summary>Brings the residents to life. Called when the first real player has come.</summary>
    public void Start()
    {
        if (running) return;
        running = true;
        Update();
    }

    /// <summary>Logs a resident in outside of his hours. He stays for a few minutes, or for as long as a feature needs him.</summary>
    public Player Wake(Role role)
    {
        const double staysSeconds = 300;
        awakeUntil[role.Id] = server.Timers.Now + staysSeconds;
        return PlayerOf(role.Id) ?? LogIn(role);
    }

    /// <summary>
    /// Returns free and sociable residents whose level is nearest to the given one, and logs them in if need be. There may be fewer than wanted. The
    /// caller must reserve them, give them an order or let them enter an instance, as the next call would otherwise pick them again.
    /// </summary>
    public List<Player> Pick(int count, int level, Func<Role, bool>? fits = null) =>
    [
        .. All.Where(role => Resident.IsSociableRole(role) && PlayerOf(role.Id)?.Resident!.IsFree != false && fits?.Invoke(role) != false)
            .OrderBy(role => Math.Abs((int)role.Level - level)).ThenBy(role => !online.ContainsKey(role.Id))
            .Take(count).ToList().Select(Wake),
    ];

    /// <summary>Raises a resident's level. Features such as mentoring use this if he needs to rise faster than he would by himself.</summary>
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

    /// <summary>Returns the map in which the resident is at this hour. He spends the first hour of his day in the town, and the rest in his own
    /// map.</summary>
    public uint MapOf(Role role) => HourOfHisDay(role) == 0 && Seeds.Town is { } town ? town : role.State<ResidentLife>().Map;

    /// <summary>Returns the resident's line of a map. Two of three residents are on the first line.</summary>
    public int LineOf(Role role, uint map) =>
        server.Instances.LinesOf(map) is > 1 and var lines && role.Id % 3 == 2 ? 2 + (int)(role.Id / 3 % (lines - 1)) : 1;

    /// <summary>Returns the residents who are online and belong to this line, but wait for the first player to enter it.</summary>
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
        foreach (var role in All.Where(role => PlayerOf(role.Id) is null && ResidentMentors.MayLeave(server, role)).ToList()) Seeds.Replace(role);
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
