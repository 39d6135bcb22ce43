using System.Collections;
using System.Reflection;
using Realm;

namespace Client.Tests;

public class FoundLinkTests
{
    const uint ShapePill = 5100105;
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>The lines of the chat and the search for team mates. They stay as they are when a lost connection has been replaced.</summary>
    static readonly Type[] kept = [typeof(TalkHubble), typeof(TalkManager), typeof(TeamPlatformManager)];

    /// <summary>Actions that give the player something that ends with the connection. Nothing of it may remain in the client.</summary>
    static readonly Action<Playing>[] states =
    [
        game => game.MountUp(),
        game => game.Tap("table/Table1").Tap("创建").Await(TeamManager.Instance.BSelfLeader),
        game => game.Tap("package").Use(ShapePill).CloseWindows().Await(() => game.Me.M_Distortion.Exists),
        game =>
        {
            game.OnRealm.AddAnger(FightGains.MostAnger);
            new GCAskBianShen().Send();
            game.Await(() => game.OnRealm.IsTransformed).Wait(1);
        },
        game => game.GoTo(PreparedRole.Meadow).Tap("PVPstate").TapText("自由").Wait(1).GoTo(PreparedRole.City),
        game => game.Tap("table/Table1").Tap("找队").Tap("grid/1/applyteam").Read("是否跟随队长").Confirm().Wait(3),
        game => game.TalkTo("石开").Answer("寻找同伴").TapText("差事").Tap("ui_changeTarget/sure").Wait(1),
    ];

    /// <summary>Compares all values that the client holds, so a new feature needs no entry here.</summary>
    [Fact]
    public void Whoever_finds_his_link_again_is_as_after_a_log_in()
    {
        using var game = Playing.As(new(Level: 60, Rich: true, Items: [(ShapePill, 2)], With: MountSteps.Owning()));
        var left = LeftOver();
        // A real fault appears each time. A difference that is gone the second time was chance.
        if (left.Count > 0)
        {
            var again = LeftOver();
            left = left.Where(value => again.ContainsKey(value.Key)).ToDictionary();
        }
        Assert.Empty(left.Values);

        // Finds the values that differ between a replaced connection and a new login, with their paths and descriptions.
        Dictionary<string, string> LeftOver()
        {
            foreach (var enter in states)
            {
                enter(game);
                SendOthersAway(game);
                NetBase.GetInstance().ReConnect();
                game.Await(() => !Playing.IsInWorld).Await(() => Playing.IsInWorld).Wait(0.5f);
            }
            var (found, once, others) = (ValuesAtRest(), ValuesAfterLogin(), new[] { ValuesAfterLogin(), ValuesAfterLogin() });
            return found.Keys.Union(once.Keys)
                .Where(path => Of(found, path) != Of(once, path) && Array.TrueForAll(others, other => Of(other, path) == Of(once, path)))
                .ToDictionary(path => path, path => $"{path} is {Of(found, path)} in place of {Of(once, path)}");
        }

        Dictionary<string, string> ValuesAfterLogin()
        {
            SendOthersAway(game.Relogin());
            return ValuesAtRest();
        }

        Dictionary<string, string> ValuesAtRest()
        {
            game.Wait(6);
            return Values();
        }

        static string? Of(Dictionary<string, string> values, string path) => values.GetValueOrDefault(path);
    }

    /// <summary>Other players would appear, ride and talk at random.</summary>
    static void SendOthersAway(Playing game) => World.SendResidentsAway(game.Server);

    /// <summary>Lists all values that can be reached from the managers and other static fields, by their paths. Left out are times, characters in the
    /// world and their words, assets, and objects that scripts still hold.</summary>
    static Dictionary<string, string> Values()
    {
        var values = new Dictionary<string, string>();
        var seen = new HashSet<object>(ReferenceEqualityComparer.Instance);
        var game = typeof(MainLogic).Assembly;
        foreach (var type in game.GetTypes().Where(type => !type.ContainsGenericParameters && !type.Name.StartsWith("AssetBundle", StringComparison.Ordinal)
                                                           && !kept.Contains(type)))
        {
            if (type is { IsClass: true, IsAbstract: false } && type.GetConstructor(Type.EmptyTypes) is not null)
                Add(type.Name, typeof(One<>).MakeGenericType(type).GetField("instance", Own | BindingFlags.Static)!.GetValue(null));
            AddFields(type.Name, type, Own | BindingFlags.Static, null);
        }
        return values;

        void AddFields(string path, Type type, BindingFlags which, object? owner)
        {
            foreach (var field in type.GetFields(which))
                if (!field.IsLiteral && !field.FieldType.IsPointer) Add($"{path}.{field.Name}", field.GetValue(owner));
        }

        void Add(string path, object? value)
        {
            if (value is null or float or double or byte[] or Delegate or ServerMessage or LuaMachine or ChangeTypeData
                || value is Component and not (CharacterPlayer or MainLogic)) return;
            var type = value.GetType();
            bool own = type.Assembly == game;
            if (value is string or Enum || (type.IsValueType && !own)) values[path] = $"{value}";
            else if (!type.IsValueType && !seen.Add(value)) return;
            else if (own)
            {
                for (var t = type; t?.Assembly == game; t = t.BaseType) AddFields(path, t, Own | BindingFlags.Instance, value);
            }
            else if (value is IDictionary map)
            {
                foreach (DictionaryEntry entry in map) Add($"{path}[{entry.Key}]", entry.Value ?? "");
            }
            else if (value is IEnumerable items)
            {
                int count = 0;
                foreach (object? item in items) Add($"{path}[{count++}]", item);
                values[path] = $"{count}";
            }
        }
    }
}
