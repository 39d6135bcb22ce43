/*
 * Builds a Layout from a file by looking up the first word of each line in a table of actions,
 * each of which adds its part to the layout. A word that is not in the table is taken for the name
 * of a prop to be placed. The map line has to come first, because it sets the size that later
 * lines may use. After each action the line is checked for options that the action did not ask
 * for.
 */
namespace Pack.Maps;

/// <summary>Reads layouts. content/maps/README.md tells what may stand in one.</summary>
static class MapReader
{
    /// <summary>
    /// An action has to ask for every option it accepts, even one it may not need, or CheckOptions
    /// rejects lines that use it.
    /// </summary>
    static readonly Dictionary<string, Action<Layout, LayoutLine>> verbs = new()
    {
        ["map"] = (layout, line) =>
        {
            layout.Number = line.Whole(1, "the map's number");
            layout.Size = line.Whole("size") ?? 16;
            layout.Seed = line.Whole("seed") ?? 1;
            // Only a missing mood falls back to day; an unknown name is a fault that lists the
            // valid ones.
            string mood = line.Text("mood") ?? "day";
            layout.Mood = Mood.All.GetValueOrDefault(mood) ?? throw line.Fault($"no mood '{mood}'; there are: {Names(Mood.All.Keys)}");
        },
        ["river"] = Band(Cover.Water, 0.4f),
        ["canal"] = Band(Cover.Canal, 0.6f),
        ["path"] = Band(Cover.Path, 0.24f),
        ["road"] = Band(Cover.Paving, 0.34f),
        ["lake"] = Within(Cover.Water),
        ["basin"] = Within(Cover.Canal),
        ["clearing"] = Within(Cover.Path),
        ["plaza"] = Within(Cover.Paving),
        ["cliff"] = Within(Cover.Cliff),
        ["hollow"] = Within(Cover.Hollow),
        ["tunnel"] = Band(Cover.Hollow, 0.6f),
        ["glade"] = (layout, line) => layout.Areas.Add(new(Cover.Glade, Oval(line.Line(2)[0], line.Places[1]), true, 0)),
        ["disc"] = (layout, line) => layout.Discs.Add(new(line.Line(1)[0], line.Number("size", 1))),
        ["keep"] = (layout, line) =>
            layout.Kept.AddRange(line.Line(1).Select(place => new Disc(place, line.Number("size", 1)))),
        ["row"] = (layout, line) =>
        {
            // Without `step`, props follow each other at their own length, or at 1 if they have
            // none. Only props with a length get Fit.
            var prop = FindProp(line, line.Word(1, "the prop"));
            layout.Rows.Add(new(prop, line.Line(2), line.Number("step", prop.Length > 0 ? prop.Length : 1),
                prop.Length > 0, line.Whole("kind"), line.Number("up", 0), line.Number("size", 1), Angle(line)));
        },
        ["fill"] = (layout, line) =>
        {
            string where = line.Text("on") ?? "grass";
            var suits = Habitat.All.GetValueOrDefault(where) ?? throw line.Fault($"nothing grows on '{where}'; there are: {Names(Habitat.All.Keys)}");
            // Without places the whole map is filled: for size 16, from (0, 0) to (16, 32).
            var corners = line.Places.Count == 0 ? [Vector2.Zero, new(layout.Size, layout.Size * 2)] : line.Line(2);
            // Min and Max sort the box, so any two opposite corners will do, in either order.
            layout.Fills.Add(new(FindProp(line, line.Word(1, "the prop")), line.Whole(2, "the count"), suits,
                line.Number("gap", 0), Vector2.Min(corners[0], corners[1]), Vector2.Max(corners[0], corners[1]),
                line.Whole("kind")));
        },
    };

    public static Layout Read(string file)
    {
        var layout = new Layout();
        foreach (var line in LayoutLine.Read(file))
        {
            // Size stays 0 until a map line has set it.
            if (layout.Size == 0 && line.Verb != "map") throw line.Fault("a layout starts with: map NUMBER size=TILES");
            verbs.GetValueOrDefault(line.Verb, PlaceProps)(layout, line);
            line.CheckOptions();
        }
        // Reached with size 0 if, for instance, the file holds nothing but blank lines and
        // comments.
        return layout.Size > 0 ? layout : throw new SourceException(file, 1, "the layout is empty");
    }

    /// <summary>Reads a line that starts with a prop's name, and sets that prop at each of the line's places.</summary>
    static void PlaceProps(Layout layout, LayoutLine line)
    {
        // A misspelt verb ends up here as well, which is why the fault in FindProp speaks of a
        // prop or word.
        var prop = FindProp(line, line.Verb);
        foreach (var place in line.Line(1))
            layout.Singles.Add(new(prop, place, Angle(line), line.Number("size", 1), line.Whole("kind"),
                line.Number("up", 0)));
    }

    /// <summary>
    /// `usual` is half a width, while the option `width` gives the whole: a river is 0.8 wide by
    /// default, and `width=1` stores a HalfWidth of 0.5.
    /// </summary>
    static Action<Layout, LayoutLine> Band(Cover cover, float usual) => (layout, line) =>
        layout.Areas.Add(new(cover, Bend(line, closed: false), false, line.Number("width", usual * 2) / 2));

    /// <summary>
    /// The outline alone bounds such an area, so HalfWidth is 0 and `width` is refused as unknown.
    /// </summary>
    static Action<Layout, LayoutLine> Within(Cover cover) => (layout, line) =>
        layout.Areas.Add(new(cover, Bend(line, closed: true), true, 0));

    /// <summary>Lines are rounded through their places unless they say `straight=1`.</summary>
    static Vector2[] Bend(LayoutLine line, bool closed)
    {
        // Counted before rounding, so the minimum applies to the places written in the file: 4
        // places of a lake become 32 points.
        var places = line.Line(closed ? 3 : 2);
        return line.Whole("straight") == 1 ? places : Curves.Smooth(places, closed);
    }

    /// <summary>The oval that fills the box between two corners.</summary>
    static Vector2[] Oval(Vector2 from, Vector2 to) =>
    [
        .. Enumerable.Range(0, 16).Select(i => MathF.SinCos(MathF.Tau * i / 16))
            .Select(way => (from + to + (to - from) * new Vector2(way.Cos, way.Sin)) / 2),
    ];

    /// <summary>
    /// `turn` is in degrees, the result in radians: 90 gives about 1.57.
    /// </summary>
    static float Angle(LayoutLine line) => line.Number("turn", 0) * MathF.PI / 180;

    static Prop FindProp(LayoutLine line, string name) =>
        Props.All.GetValueOrDefault(name) ?? throw line.Fault($"no prop or word '{name}'; props are: {Names(Props.All.Keys)}");

    static string Names(IEnumerable<string> names) => string.Join(", ", names.Order());
}
