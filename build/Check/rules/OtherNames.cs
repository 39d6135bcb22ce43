/*
 * Searches texts for wrong names, each a regular expression paired with the name to use instead.
 * As a Rule it goes through the text files, the cells of the tables and the string literals of
 * client and realm; as an ILayoutRule it gets the parts of a layout one by one from Layouts. Both
 * ways end in FaultOf, which words the fault.
 */
using System.Text.RegularExpressions;
using Engine;
using Mono.Cecil.Cil;
using Mono.Cecil.Rocks;

namespace Check;

/// <summary>Checks that a thing has the same name in all texts that the player reads. A text in the code may use another name if it is only the key
/// of a text with the right one.</summary>
sealed class OtherNames : Rule, ILayoutRule
{
    /// <summary>
    /// Other is a pattern, so "声 ?望" matches with or without the space, while Name only goes into
    /// the message. Static fields are set in the order of the text, so this list must stay above
    /// the regex built from it.
    /// </summary>
    static readonly (string Other, string Name)[] names =
    [
        ("钻石", "灵玉"), ("水晶", "元宝"), ("公会|帮会", "帮派"), ("帮派财富", "帮派资金"), ("帮派贡献|贡献度", "帮贡"), ("声 ?望", "威望 or 荣誉"),
        ("强化护符", "护炉符"), ("良品", "优秀"), ("精品", "精良"), ("极品", "史诗"), ("世界B(OSS|oss)|Boss转盘", "世界首领, 首领转盘"),
        ("战斗力", "战力"), ("生命值", "气血"), ("血/蓝", "气血与法力"), ("魔法", "法力 or 法术"), ("魔攻", "法攻"), ("魔防", "法防"), ("贵宾", "VIP"),
        ("洗炼", "洗练"), ("半个时辰", "一小时"), ("侠士", "侠客"), ("灵兽磨石", "灵宠磨石"), ("灵兽精魄", "灵宠精魄"), ("辑押", "缉押"), ("男玄武|女玄武", "武玄"),
        ("首充豪礼", "首充礼"), ("挂机修行", "猎场修行"), ("[一二三四五]号位", "1号位 to 5号位"),
    ];

    /// <summary>PERF: One search for all names comes first, as most texts have none of them.</summary>
    static readonly Regex any = new(string.Join('|', names.Select(name => name.Other)));

    public override void Check(Report report)
    {
        HashSet<string> keys = [];
        foreach (string file in Directory.EnumerateFiles(Path.Combine(report.Root, "content/texts/zh_cn")))
            foreach (var (index, line) in File.ReadLines(file).Index())
                if (line.Split('=') is [var key, var text])
                {
                    // A key counts even if its text has a fault, which is then reported here and
                    // not again for the code that names the key.
                    keys.Add(key.Trim());
                    if (FaultOf(text) is { } fault) report.Add($"{Path.GetFileName(file)}:{index + 1}: {fault}");
                }
        foreach (string table in GameTables.Names)
            foreach (var (id, cells) in GameTables.Table(table).Rows)
                foreach (var cell in cells.Attributes())
                    if (FaultOf(cell.Value) is { } fault) report.Add($"{table}.xml: row {id}: {fault}");
        foreach (var program in (Type[])[typeof(Qinglan.Game), typeof(Realm.Server)])
            foreach (var (text, place) in TextsOf(program))
                if (!keys.Contains(text.Trim()) && FaultOf(text) is { } fault) report.Add($"{place}.cs: {fault}");
    }

    public void Check(LayoutPart part, AssetSource source)
    {
        if (part.Text is { } text && FaultOf(text) is { } fault) part.Fault(fault);
    }

    /// <summary>
    /// Gives only the first match in the order of the list: a text with both 水晶 and 钻石 is told to
    /// say 灵玉, and hears of 元宝 once 钻石 is gone.
    /// </summary>
    static string? FaultOf(string text) => any.IsMatch(text) && names.FirstOrDefault(name => Regex.IsMatch(text, name.Other)) is { Name: { } name }
        ? $"\"{text}\" should say {name}" : null;

    static IEnumerable<(string Text, string Place)> TextsOf(Type program) =>
        from type in Programs.With(program).GetTypes()
        from method in type.Methods.Where(method => method.HasBody)
        from at in method.Body.Instructions
        where at.OpCode.Code == Code.Ldstr
        select ((string)at.Operand, type.Name);
}
