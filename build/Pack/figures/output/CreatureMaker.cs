using System.Globalization;

namespace Pack.Figures;

/// <summary>Writes a figure of one piece: template, mesh and texture in one bundle, its clips in a folder of their own.</summary>
sealed class CreatureMaker(Source source, Catalogue catalogue, string family)
{
    /// <summary>What such figures can be asked for; clips that people alone need stay out.</summary>
    static readonly string[] wanted =
    [
        "idle", "casual", "special", "wait", "run", "walk", "hurt", "idea", "birth",
        "attack_01", "attack_02", "attack_03", "skill_01", "skill_02", "open",
    ];

    readonly Figure figure = Creatures.Make(source, catalogue);
    readonly string path = source.Text("path", $"Models/Prefab/{family}/{source.Name}"),
        clips = source.Text("folder", $"Models/Animation/{family}/{source.Name}");

    public void Make(Output output)
    {
        var form = figure.Parts[0].Form;
        var moves = figure.Clips.Clips.Where(c => wanted.Contains(c.Name)).ToList();
        string name = Path.GetFileName(path);
        output.Add(path, name + ".layout", Template(name, form, moves).ToBytes());
        output.Add(path, name + ".mesh", form.ToMesh(figure.Rig, figure.Scale).ToBytes());
        output.Add(path, name + ".png", figure.Parts[0].Colours.ToPng(figure.Parts[0].Face));
        foreach (var clip in moves) output.Add($"{clips}/{clip.Name}.clip", Baker.Bake(clip, figure.Rig, figure.Poser, figure.Scale).ToBytes());
    }

    Layout Template(string name, Form form, List<ClipSource> moves)
    {
        float high = form.Corners.Max(c => c.Position.Y), wide = form.Corners.Where(c => c.Position.Y > 0.1f).Max(c => MathF.Abs(c.Position.X)) * 1.4f;
        string touch = family is "Monster" or "Pet"
            ? string.Create(CultureInfo.InvariantCulture, $" wide={wide * figure.Scale:0.###} high={high * figure.Scale:0.###}") : "";
        var layout = new Layout();
        // Wings hang inside of heroes, whose own nodes must stay the first of their names.
        if (family == "Wing")
            return layout.Node(name, "clips", words: $"from={clips}/ names=idle play=idle").Inside(() =>
            {
                new SkeletonLayout(layout, figure.Rig, figure.Scale).Write();
                layout.Node("feathers", "mesh", words: $"mesh={path} pic={path}");
            });
        return layout.Node(name, "clips", words: $"from={clips}/ names={string.Join(',', moves.Select(m => m.Name))} play={source.Text("plays", "idle")}{touch}").Inside(() =>
        {
            var skeleton = new SkeletonLayout(layout, figure.Rig, figure.Scale);
            skeleton.Points.AddRange(Points(high));
            skeleton.Write();
            layout.Node("v_body", "mesh", words: $"mesh={path} pic={path}")
                .Node("v_foot", "node")
                .Node("v_mantle", "node", new(0, 0.368f, 0))
                .Node("help_body", "node", new(0, high * 0.5f * figure.Scale, 0))
                .Node("help_hp", "node", new(0, (high + 0.08f) * figure.Scale, 0));
            if (family == "Npc") layout.Node("v_task", "node", new(0, (high + 0.1f) * figure.Scale, 0));
        });
    }

    IEnumerable<(string, Bone, Vector3)> Points(float high)
    {
        var rig = figure.Rig;
        if (!rig.Has(Bone.Head)) yield break;
        var hand = rig.Has(Bone.HandL) ? Bone.HandL : Bone.Head;
        var strikes = rig.Has(Bone.HandR) ? Bone.HandR : Bone.Head;
        yield return ("v_head", Bone.Head, rig[Bone.Head]);
        yield return ("left_hand", hand, rig[hand]);
        yield return ("attack", strikes, rig[strikes]);
        if (family != "Mount") yield break;
        float seat = source.Number("seat", 0) is var given and > 0 ? given : high;
        string[] seats = ["v_mount_main", "v_mount_sub", "v_mount_sub_1", "v_mount_sub_2", "v_mount_sub_3"];
        for (int i = 0; i < seats.Length; i++) yield return (seats[i], Bone.Spine1, new(0, seat, rig[Bone.Spine1].Z - 0.13f * i));
    }
}
