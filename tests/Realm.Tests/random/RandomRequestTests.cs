/*
 * Drives one server through rounds of generated requests and checks its state after each of them.
 * A round may restart the server or move its clock, then Supply hands out goods, and the request
 * shapes are sent in shuffled groups, one player to a group. Ask sends a single frame and compares
 * snapshots from before and after it, while Differences decides what counts as a change. After
 * each group the server steps and saves, and every fourth round the live state is compared with
 * what Crash.Recover reads. Restart must run first, since it sets both server and maker.
 */
using System.Text.RegularExpressions;
using Xunit.Abstractions;

namespace RealmTests;

/// <summary>Sends random requests of all features for a poor, a middling and a rich role, with the game's real content. <c>SEED=7 ./test
/// RandomRequest</c> tries other requests.</summary>
public sealed partial class RandomRequestTests(ITestOutputHelper output) : IDisposable
{
    /// <summary>
    /// With these numbers the server restarts before rounds 0, 20 and 40, and the clock jumps
    /// before rounds 0, 8, 16 and so on up to 56.
    /// </summary>
    const int Rounds = 60, RoundsOfDay = 8, RoundsOfRun = 20, RequestsOfSecond = 25, Tries = 5;
    /// <summary>
    /// These must equal the names that Restart builds from the levels, or Supply and
    /// SupplyMaterials would pick the wrong players.
    /// </summary>
    const string Poor = "level1", Rich = "level80";

    readonly int seed = int.Parse(Environment.GetEnvironmentVariable("SEED") ?? "1");
    /// <summary>
    /// Outlives each restart, so that the next server loads what the last one saved. Only Dispose
    /// deletes it.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("realm-random-").FullName;
    /// <summary>
    /// Receives the server's log. Apart from the lines that Ask removes, a single entry fails the
    /// test.
    /// </summary>
    readonly List<string> log = [];
    /// <summary>
    /// Holds the JSON of a newly constructed object for each saved type. Differences puts it in
    /// place of a missing row, so a row that appears with nothing but default values is no change.
    /// Types left out here, such as Role, count as "none", so their appearance is a change.
    /// </summary>
    readonly Dictionary<string, string> untouched = SavedAttribute.Types.Where(type => type.Value.GetConstructor([]) is not null)
        .Where(type => type.Value != typeof(Role))
        .ToDictionary(type => type.Key, type => System.Text.Encoding.UTF8.GetString(new SavedJson().Write(Activator.CreateInstance(type.Value)!)));
    Server server = null!;
    RequestMaker maker = null!;

    /// <summary>
    /// At most 18 digits, because each such number fits into a long and long.Parse cannot overflow.
    /// A longer run of digits is split into several numbers.
    /// </summary>
    [GeneratedRegex("[0-9]{1,18}")]
    private static partial Regex Digits { get; }

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void No_request_throws_or_overdraws_a_refusal_changes_nothing_and_a_crash_leaves_a_state_that_existed()
    {
        // Comes before the first Restart, which draws the seed of the maker from the shared dice.
        Dice.Load(seed);
        var shapes = RequestShape.All();
        var effective = new HashSet<string>();
        for (int round = 0; round < Rounds; round++)
        {
            if (round % RoundsOfRun == 0) Restart();
            // A jump of 31 hours reaches another date and also shifts the time of day by 7 hours.
            if (round % RoundsOfDay == 0) server.Clock += TimeSpan.FromHours(31);
            Supply();
            foreach (var some in shapes.Shuffled().Chunk(RequestsOfSecond))
            {
                var player = maker.Any(server.Players.Values);
                // Must stay ahead of the snapshot, or the new items would look like an effect of
                // the first request.
                if (player.Role.Name == Rich) SupplyMaterials(player, some);
                var state = server.Store.Snapshot(withResidents: false);
                long[] known = [.. state.Values.SelectMany(json => Digits.Matches(json)).Select(match => long.Parse(match.Value)).Distinct()];
                // Any stops at the first try that changes something, so a shape gets up to five
                // frames but no more after a success. Ask moves the state forward by ref, so each
                // try is compared with the one before it.
                foreach (var shape in some)
                    if (Enumerable.Range(0, Tries).Any(_ => Ask(player, shape, maker.Make(shape, player, known), ref state)))
                        effective.Add(shape.Name);
                server.Store.Writer!.Wait();
                // The steps of zero seconds let a running save finish without letting game time
                // pass.
                server.Step(1);
                while (server.Store.IsSaving) server.Step(0);
                Assert.True(log.Count == 0, string.Join('\n', log));
            }
            // Each step ends with a save, so a crash must lose only what came after it.
            if (round % 4 == 0) Assert.Empty(Differences(server.Store.Snapshot(), Crash.Recover(server)));
        }
        output.WriteLine($"{effective.Count} of {shapes.Count} changed something: {string.Join(", ", effective.Order())}");
        Assert.True(effective.Count >= shapes.Count / 8, "Too few requests get past their first checks");
    }

    /// <summary>Sends a request for a player; true if it has changed the data that are saved.</summary>
    bool Ask(Player player, RequestShape shape, byte[] frame, ref SortedDictionary<string, string> state)
    {
        // Names the request, its body in hex and the role, so that a failure shows which bytes
        // caused it.
        string what = $"{shape.Name} {Convert.ToHexString(frame.AsSpan(Frame.HeadSize))} of {player.Role.Name}";
        // Keeps this value if the handler does not return. Such a failure has to show up in the
        // log, which is checked below.
        var result = Result.Answered;
        server.Guarded(() => result = Requests.Answer(player.Session!, frame));
        log.RemoveAll(line => line.Contains("nobody performs"));
        Assert.True(log.Count == 0, $"{what}: {string.Join('\n', log)}");

        var after = server.Store.Snapshot(withResidents: false);
        var changes = Differences(state, after);
        state = after;
        // Results below Done are refusals, except Answered, which may come with changes.
        bool refused = result is < Result.Done and not Result.Answered;
        Assert.True(!refused || changes.Count == 0, $"{what} was refused with {result}, but: {string.Join('\n', changes)}");
        Assert.False(changes.Exists(change => change.Contains("\"Count\":-")), $"{what}: {string.Join('\n', changes)}");
        foreach (var role in server.Accounts.Roles)
        {
            Assert.True(role.Purse.Amounts.Values.All(amount => amount >= 0) && role.Exp <= long.MaxValue, $"{what} overdraws {role.Name}");
            // An item without a row gives a null StackSize, and a comparison with null is false,
            // so unknown items fail here too.
            foreach (var (place, stack) in role.Bag.Stacks)
                Assert.True(place >= 1 && place <= role.Bag.Size && stack.Count >= 1 && stack.Count <= Item.Of(server, stack.Item)?.StackSize,
                    $"{what} leaves {stack} at {place}");
        }
        return changes.Count > 0;
    }

    /// <summary>Lists the differences between two saves. A state that was created only because somebody read it does not count.</summary>
    List<string> Differences(SortedDictionary<string, string> before, SortedDictionary<string, string> after) =>
    [
        .. from key in before.Keys.Union(after.Keys)
           let fresh = untouched.GetValueOrDefault(key[(key.IndexOf(' ') + 1)..], "none")
           where before.GetValueOrDefault(key, fresh) != after.GetValueOrDefault(key, fresh)
           select $"{key}: {before.GetValueOrDefault(key, fresh)} became {after.GetValueOrDefault(key, fresh)}",
    ];

    void Restart()
    {
        // Read before the old server is disposed, so that time goes on across a restart. Only the
        // first start uses the default.
        var now = server?.Clock ?? new ServerOptions().Start;
        server?.Dispose();
        server = new(new(Data: folder) { Content = Content.OfGame, Log = log.Add, Start = now });
        maker = new(server, new(Dice.Shared.Next()));
        // True only on the first start; later servers find the accounts in the folder.
        if (server.Accounts.All.Count == 0)
            foreach (var (career, level) in new[] { (1, 1u), (2, 30u), (3, 80u) })
                server.Accounts.Add($"level{level}", "secret").Roles
                    .Add(new() { Id = server.Accounts.NewRoleId(), Name = $"level{level}", Career = career, Sex = (byte)(career % 2), Level = level });
        foreach (var account in server.Accounts.All)
        {
            // Links the session in memory, and the client end drops whatever the server sends.
            var (client, end) = MemoryLink.Pair();
            client.Listen(_ => { }, _ => { });
            var session = new Session(server, end) { Account = account };
            server.Sessions.Add(session);
            Player.Enter(session, account.Roles[0]);
        }
    }

    /// <summary>Replaces most of the player's items by equipment, and by items that these requests may need.</summary>
    void SupplyMaterials(Player player, RequestShape[] shapes)
    {
        const int kept = 8, pieces = 10;
        player.EditBag(bag => bag.Stacks.Keys.Shuffled().Skip(kept).ToList().ForEach(place => bag[place] = null));
        // Takes up to four items for each shape, but in total no more than half of the bag's first
        // size, to leave room for the equipment.
        foreach (var item in shapes.SelectMany(shape => maker.ItemsOf(shape).Shuffled().Take(4)).Distinct().Take(Bag.FirstSize / 2))
            player.Give(new Goods(item.Id, item.StackSize));
        player.Give(server.Rows<Item>().Where(item => item.Type == eItemType.eEquip).Shuffled().Take(pieces).Select(item => new Goods(item.Id)));
    }

    /// <summary>Gives money and consumable items to all players except the poor one.</summary>
    void Supply()
    {
        // Grouped so that each item type is equally likely to be drawn, however many items it has.
        var kinds = server.Rows<Item>().GroupBy(item => item.Type).ToList();
        foreach (var player in server.Players.Values.Where(player => player.Role.Name != Poor))
        {
            // Leaves out the two enum entries that are no currency. The amount grows with the
            // square of the level: 9,000 at level 30 and 64,000 at level 80.
            foreach (var currency in Enum.GetValues<eGoldType>().Except([eGoldType.none, eGoldType.num]))
                player.Give(Money.Of(currency, player.Level * player.Level * 10));
            if (player.Role.Bag.FreePlaces == 0) player.EditBag(bag => bag.Stacks.Keys.Shuffled().Take(20).ToList().ForEach(place => bag[place] = null));
            foreach (var item in Enumerable.Range(0, 5).Select(_ => maker.Any([.. maker.Any(kinds)])))
                player.Give(new Goods(item.Id, Math.Min(item.StackSize, 50)));
            // Sends a new gift only when no mail with an award is left, so there is something to
            // collect but mails do not pile up.
            if (!player.Role.State<Mailbox>().Mails.Exists(mail => mail.HasAward)) server.SendMail(player.Role, "gift", "", [Money.Gold(5)]);
        }
    }
}

file static class Shuffling
{
    /// <summary>
    /// OrderBy asks for each key once, so random keys give a consistent order. The dice are thrown
    /// when the result is enumerated, not at the call.
    /// </summary>
    public static IEnumerable<T> Shuffled<T>(this IEnumerable<T> all) => all.OrderBy(_ => Dice.Shared.Next());
}
