using System.Text;
using System.Text.RegularExpressions;
using Engine;
using Mono.Cecil;
using Mono.Cecil.Cil;
using Mono.Cecil.Rocks;
using Rules;

namespace Check;

/// <summary>Checks that the player can open every window: by a button, an NPC, the row of a table, a script or a message of the realm.</summary>
sealed partial class WaysIn : Rule
{
    const string Windows = "ui/prefab/ui_";

    /// <summary>Layouts that nothing opens: a template, examples, and a second panel for the boss, which the main window already shows.</summary>
    static readonly string[] pieces = ["ui_raid_item", "ui_mail", "ui_kit", "ui_kit_parts", "ui_kit_stands", "ui_wildboss"];

    /// <summary>Tables in the code whose keys stand in the rows of the game's tables.</summary>
    static readonly (string Class, string Table, string[] Columns)[] keptByRows =
        [(nameof(Qinglan.NPCFunctionManager), "npc_function", ["functiontype", "functionid"]), (nameof(Qinglan.ItemWindows), "Item", ["Param7"])];

    readonly Dictionary<string, LayoutPart> windows = [];
    readonly HashSet<string> opened = [], widgets = [];
    /// <summary>All words that stand in the cells of tables.</summary>
    readonly HashSet<string> words = [];
    /// <summary>The numbers in code that can run. The last two sets hold those that the realm sends: types of messages, and types of script
    /// messages.</summary>
    readonly HashSet<int> numbers = [], messages = [], scriptMessages = [];
    readonly LiveCode code;

    public WaysIn() => code = new(See, Bears);

    public override void Check(Report report)
    {
        var layouts = Pack.BuiltIn.Names.SelectMany(Layouts).ToLookup(layout => layout.Path.StartsWith(Windows) && layout.Path.Count(c => c == '/') == 2);
        foreach (var (_, window) in layouts[true]) windows[window.Name] = window;
        foreach (var (_, piece) in layouts[false]) Show(piece);
        foreach (string table in GameTables.Names.Except(["Ui_Path", "Function"]))
            foreach (var cell in GameTables.Table(table).Rows.SelectMany(row => row.Cells.Attributes())) words.UnionWith(cell.Value.Split(',', '|', ';'));
        foreach (string window in windows.Keys.Where(words.Contains)) Open(window);
        foreach (string file in Directory.EnumerateFiles(Path.Combine(report.Root, "content", "scripts"), "*.lua", SearchOption.AllDirectories))
            ReadScript(File.ReadAllText(file));
        BeginClient();
        BeginRealm();
        code.Follow();
        foreach (string window in windows.Keys.Except(opened).Except(pieces)) report.Add($"{window}.layout: nothing opens this window");
        foreach (var (_, cells) in GameTables.Table("Ui_Path").Rows)
            if (cells.Attribute("viewClass")?.Value is { } view && !ClassNames.Has(view))
                report.Add($"{cells.Attribute("Name")?.Value}.layout: there is no view {view}");
    }

    void BeginClient()
    {
        code.Live("Game", "Start");
        foreach (var step in code.Client.GetType("Qinglan.GameMessage").Methods) code.Live(step);
        foreach (var type in code.Client.GetTypes())
            if (type.BaseType?.Name == "Entries`1") code.Live(type);
            else code.When(() => NumbersOf(type, nameof(Qinglan.ServerMessageAttribute)).Any(messages.Contains), () => code.Live(type));
    }

    /// <summary>Adds the realm's features, which are found by their attributes. The code of an action can run if a row, or other code that can run,
    /// names the action.</summary>
    void BeginRealm()
    {
        code.Live(code.Realm.GetType("Realm.Server"));
        foreach (var method in code.Realm.GetTypes().SelectMany(type => type.Methods).Where(method => method.HasCustomAttributes))
        {
            int[] actions = NumbersOf(method, nameof(Realm.PerformsAttribute));
            code.When(() => actions.Length == 0 || actions.Any(action => numbers.Contains(action) || words.Contains($"{action}")), () => code.Live(method));
        }
    }

    static int[] NumbersOf(ICustomAttributeProvider marked, string mark) =>
        [.. marked.CustomAttributes.Where(one => one.AttributeType.Name == mark).Select(one => (int)Convert.ToInt64(one.ConstructorArguments[0].Value))];

    void See(Instruction at, MethodDefinition method)
    {
        if (at.Operand is string text && windows.ContainsKey(text) && (method.Module == code.Realm || IsOpened(at, method))) Open(text);
        if (at.Number() is not { } number) return;
        numbers.Add(number);
        if (method.Module != code.Realm || at.Taker() is not ({ Operand: MethodReference called }, >= 0 and var argument)) return;
        if (called.Parameters[argument].ParameterType.Name == nameof(eG2CType)) messages.Add(number);
        else if (called.DeclaringType.Name == nameof(Realm.ScriptMessages)) scriptMessages.Add(number);
    }

    /// <summary>True if the window's name is passed to a method that opens windows, or is the result of a method that chooses a window.</summary>
    static bool IsOpened(Instruction name, MethodDefinition within) =>
        name.Uses(within).Any(use => use.Argument < 0 || use.Method.Name.StartsWith("open", StringComparison.OrdinalIgnoreCase));

    void Open(string window)
    {
        if (!windows.TryGetValue(window, out var layout) || !opened.Add(window)) return;
        Show(layout);
        var registered = GameTables.Table("Ui_Path").Rows.First(row => row.Cells.Attribute("Name")?.Value == window);
        if (registered.Cells.Attribute("viewClass") is { } view) code.Live(view.Value);
    }

    /// <summary>Adds all classes and windows that a layout names.</summary>
    void Show(LayoutPart part)
    {
        widgets.Add(part.Name);
        foreach (var (name, fields) in part.Classes)
        {
            code.Live(name);
            foreach (var (_, value) in fields.Where(field => windows.ContainsKey(field.Value))) Open(value);
        }
        part.Children.ForEach(Show);
    }

    bool Bears(TypeDefinition table, object key) => key switch
    {
        string path => widgets.Contains(path.Split('/')[^1]),
        int number when table.BaseType.FullName.Contains(nameof(Qinglan.ScriptMessage)) => scriptMessages.Contains(number),
        int number when table.BaseType.FullName.Contains(nameof(Qinglan.FunctionWindow)) => words.Contains($"{number}"),
        _ => Array.Find(keptByRows, known => known.Class == table.Name) is not { Columns: { } columns } kept
            || GameTables.Table(kept.Table).Rows.Any(row => columns.Any(column => row.Cells.Attribute(column)?.Value == $"{key}")),
    };

    /// <summary>Adds what a script calls and opens. The handler of a message can run only if the realm sends the message.</summary>
    void ReadScript(string text)
    {
        foreach (string handler in text.Split("onScript["))
            code.When(() => !int.TryParse(handler.Split(']')[0], out int message) || scriptMessages.Contains(message), () =>
            {
                foreach (Match call in Call().Matches(handler)) code.Live(call.Groups[1].Value, call.Groups[2].Value);
                foreach (Match name in Opening().Matches(handler)) Open(name.Groups[1].Value);
            });
    }

    static IEnumerable<(string Path, LayoutPart Top)> Layouts(string path)
    {
        using var bundle = new Archive(new PackFolder(Host.Options.Content).Find(path)!.Value.File);
        foreach (string entry in bundle.Entries.Where(entry => entry.EndsWith(".layout", StringComparison.Ordinal)))
            yield return (path, LayoutReader.Read(Text(bundle.Read(entry))!, entry, name => Text(bundle.Read(name + ".part")), out _));
    }

    static string? Text(byte[]? bytes) => bytes is null ? null : Encoding.UTF8.GetString(bytes);

    [GeneratedRegex(@"game\.(\w+)(?:\.\w+(?:\(\))?)?[.:](\w+)")]
    private static partial Regex Call();

    [GeneratedRegex(@"[oO]pen\w*\('(\w+)'")]
    private static partial Regex Opening();
}
