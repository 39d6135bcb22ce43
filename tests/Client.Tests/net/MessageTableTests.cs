/*
 * Compares the IDs in the ServerMessage classes' attributes, found by reflection, with a table
 * kept beside the tests. Any disagreement is listed in one failure text.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Client.Tests;

public class MessageTableTests
{
    /// <summary>The file lists the ID and the class of each message. It was written from the wire format, independently of the classes.</summary>
    [Fact]
    public void Each_message_is_read_by_its_own_class()
    {
        // ToDictionary throws if the table names an ID twice.
        var wanted = File.ReadLines(Path.Combine(Here(), "server-messages.tsv")).Select(l => l.Split('\t'))
            .ToDictionary(l => (eG2CType)int.Parse(l[0]), l => l[1]);
        var found = typeof(ServerMessage).Assembly.GetTypes()
            .Select(t => (t.Name, Mark: t.GetCustomAttribute<ServerMessageAttribute>())).Where(t => t.Mark is not null)
            .ToLookup(t => t.Mark!.Id, t => t.Name);

        // Classes with the same ID fall into one group, so a count above 1 reveals a clash. For an
        // ID missing from the table the wanted name is null, which equals no class name.
        var wrong = found.Where(f => f.Count() > 1 || f.First() != wanted.GetValueOrDefault(f.Key))
            .Select(f => $"{(int)f.Key} is read by {string.Join(", ", f)}, and server-messages.tsv says {wanted.GetValueOrDefault(f.Key, "nothing")}")
            .ToList();
        Assert.True(wrong.Count == 0,
            string.Join('\n', [.. wrong, "A new message gets a line in tests/Client.Tests/net/server-messages.tsv: its number, a tab, its class"]));
    }

    /// <summary>
    /// The compiler fills in the path of this source file, so the table is read from the source
    /// tree and not from the output folder.
    /// </summary>
    static string Here([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
