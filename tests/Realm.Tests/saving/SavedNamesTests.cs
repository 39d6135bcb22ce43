/*
 * Compares a recorded save with one built from today's classes, so that a change that would lose
 * saved data fails. The test makes a row for each saved type, counter and enumeration, reads the
 * recorded rows from the file beside this source and gathers faults in both directions. FaultsOf
 * judges a recorded row by its kind, and Example builds the JSON of a type with one entry in each
 * list. With RENEW set, the file is rewritten first.
 */
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;
using System.Text.RegularExpressions;

namespace RealmTests;

/// <summary>Saved games contain the names of properties in the realm's classes. After a property has been renamed, its value would be empty for every
/// player. The recorded save holds a row of each kind, with an entry in every list.</summary>
public partial class SavedNamesTests
{
    /// <summary>
    /// Prefixes that keep counters and enumerations apart from the saved types in the same table.
    /// FaultsOf chooses its check by them.
    /// </summary>
    const string Counted = "counter ", Numbered = "enum ";

    [Fact]
    public void A_recorded_save_is_read_and_written_back_whole()
    {
        string file = Path.Combine(Here(), "recorded-save.tsv");
        HashSet<Type> enums = [];
        var today = SavedAttribute.Types.ToDictionary(type => type.Key, type => Example(type.Value, enums).ToJsonString());
        // Add throws on a name that is already there, so one counter name found with two different
        // periods fails the test.
        foreach (var (name, period) in Counters()) today.Add(Counted + name, period);
        // Adds the types that convert implicitly to a Counter, since their values can identify
        // counters in a save.
        enums.UnionWith(typeof(Counter).GetMethods().Where(method => method.Name == "op_Implicit").Select(method => method.GetParameters()[0].ParameterType));
        // Writes each value as number=name, separated by spaces, so that FaultsOf can split the
        // row and compare the pairs.
        foreach (var type in enums) today.Add(Numbered + type.Name, string.Join(' ', Enum.GetValues(type).Cast<Enum>().Select(value => $"{value:D}={value}")));
        // Happens before the file is read, so a renewing run compares the new record with itself.
        // The ordinal order keeps the rows in the same places on every machine.
        if (Environment.GetEnvironmentVariable("RENEW") is not null)
            File.WriteAllLines(file, today.OrderBy(row => row.Key, StringComparer.Ordinal).Select(row => $"{row.Key}\t{row.Value}"));
        var recorded = File.ReadLines(file).Select(line => line.Split('\t')).ToDictionary(row => row[0], row => row[1]);
        // The first part finds what players would lose, the second what is new or different and
        // still has to be recorded.
        string[] faults =
        [
            .. recorded.SelectMany(row => FaultsOf(row.Key, row.Value, today.GetValueOrDefault(row.Key))),
            .. today.Where(row => recorded.GetValueOrDefault(row.Key) != row.Value).Select(row => $"\"{row.Key}\" is not recorded as it is now"),
        ];
        Assert.True(faults.Length == 0, string.Join('\n', [.. faults, "If nobody loses anything by it, record it anew: RENEW=1 ./test SavedNames"]));
    }

    /// <summary>Finds the names of the counters in the realm's source, as many counters are created only when they are needed.</summary>
    static IEnumerable<(string Name, string Period)> Counters() =>
        Directory.EnumerateFiles(Path.Combine(Here(), "../../../src/Realm"), "*.cs", SearchOption.AllDirectories)
            .SelectMany(file => Made().Matches(File.ReadAllText(file)))
            .Select(made => (made.Groups["name"].Value, PeriodOf(made.Groups["kind"].Value))).Distinct();

    /// <summary>
    /// The kind is empty for a counter made with new. Otherwise it names a static method of
    /// Counter, which is called with a dummy name just to read the period.
    /// </summary>
    static string PeriodOf(string kind) =>
        kind == "" ? "as its row says" : $"{((Counter)typeof(Counter).GetMethod(kind)!.Invoke(null, ["any"])!).Period}";

    /// <summary>
    /// Matches a call such as Counter.Kind("gift") as well as new Counter(row, "gift"). The name
    /// must be a literal and the last argument, and only the first form fills the kind group.
    /// </summary>
    [GeneratedRegex("""(Counter\.(?<kind>\w+)\(|new Counter\([^"]*)"(?<name>[^"]+)"\)""")]
    private static partial Regex Made();

    static List<string> FaultsOf(string name, string recorded, string? now)
    {
        if (now is null) return [$"Players would lose \"{name}\": it is gone or has another name"];
        if (name.StartsWith(Counted, StringComparison.Ordinal)) return now == recorded ? [] : [$"The {name} starts anew by {now} in place of {recorded}"];
        // Reports only recorded pairs that are gone: if 2=Red has become 2=Blue, saved games would
        // read a wrong value. Added values pass here.
        if (name.StartsWith(Numbered, StringComparison.Ordinal))
            return [.. recorded.Split(' ').Except(now.Split(' ')).Select(value => $"Saved games hold {value} of the {name}, which now reads {now}")];
        var type = SavedAttribute.Types[name];
        List<string> faults = [];
        try
        {
            // Calls back for each name that no property takes, so one read collects all of them.
            object value = SavedJson.Read(Encoding.UTF8.GetBytes(recorded), type,
                name => faults.Add($"Players would lose \"{name}\" of {type.Name}: no property takes it"))!;
            string back = Encoding.UTF8.GetString(new SavedJson().Write(value));
            string written = Example(type, [], written: true).ToJsonString();
            // Skipped after a lost name, which would make the texts differ anyway and report the
            // same fault twice.
            if (faults.Count == 0 && back != written) faults.Add($"{type.Name} writes {back} in place of {written}");
        }
        catch (JsonException e)
        {
            // Turned into a fault, so that the remaining rows are still checked.
            faults.Add($"{type.Name} cannot be read: {e.Message}");
        }
        return faults;
    }

    /// <param name="enums">Collects the enumerations whose numbers stand in a save.</param>
    /// <param name="written">True to leave out the old names, which are only read.</param>
    static JsonNode Example(Type type, HashSet<Type> enums, bool written = false)
    {
        // A nullable value is shown as if it were set, so its type is covered as well.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type.IsEnum) enums.Add(type);
        // Uses the serializer's own view of the type, so names and kinds are those of a real save.
        // The recursion follows properties and elements, so a saved type must not contain itself.
        var info = SavedJson.Options.GetTypeInfo(type);
        return info.Kind switch
        {
            // The old names come first, so that the values under the new names replace theirs.
            JsonTypeInfoKind.Object => new JsonObject(info.Properties.Where(member => !member.IsExtensionData && (member.Get is not null || !written))
                .OrderBy(member => member.Get is not null)
                .Select(member => KeyValuePair.Create(member.Name, (JsonNode?)Example(member.PropertyType, enums, written)))),
            JsonTypeInfoKind.Enumerable => new JsonArray(Example(info.ElementType!, enums, written)),
            JsonTypeInfoKind.Dictionary => new JsonObject((info.KeyType!.IsEnum ? Enum.GetNames(info.KeyType) : [$"{Example(info.KeyType, enums)}"])
                .Select(key => KeyValuePair.Create(key, (JsonNode?)Example(info.ElementType!, enums, written)))),
            _ when type == typeof(bool) => true,
            _ when type == typeof(string) => "1",
            _ when type == typeof(DateTime) => "2026-01-05T09:00:00",
            _ when type == typeof(DateOnly) => "2026-01-05",
            _ when type == typeof(byte[]) => "AQ==",
            _ => 1,
        };
    }

    /// <summary>
    /// The compiler fills in the path of the calling source file, so the test needs the source tree
    /// where it was built.
    /// </summary>
    static string Here([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
