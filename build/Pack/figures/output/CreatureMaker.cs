using System.Globalization;

namespace Pack.Figures;

/// <summary>Writes a figure of one piece: template, mesh and texture in one bundle, its clips in a folder of their own.</summary>
sealed class CreatureMaker(Source source, Catalogue catalogue, string family)
{
    /// <summary>The clips that the game plays on such figures. Clips that only heroes need are left out.</summary>
    static readonly string[] wanted =
    [
        "idle", "casual", "special", "wait", "run", "walk", "hurt", "idea", "birth",
        "attack_01", "attack_02", "attack_03", "skill_01", "skill_02", "open",
    ];

    static readonly string[] seats = ["v_mount_main", "v_mount_sub", "v_mount_sub_1", "v_mount_sub_2", "v_mount_sub_3"];

    readonly Figure figure = Creatures.Make(source, catalogue);
    readonly string path = source.Text("path", $"Models/Prefab/{family}/{source.Name}"),
        clips = source.Text("folder", $"Models/Animation/{family}/{source.Name}");
    readonly Layout layout = new();

    Form Form => figure.Parts[0].Form;

    public void Make(Output output)
    {
        string name = Path.GetFileName(path);
        var moves = figure.Clips.Clips.Where(c => wanted.Contains(c.Name)).ToList();
        string play = $"from={clips}/ names={string.Join(',', moves.Select(m => m.Name))} play={source.Text("plays", "idle")}";
        if (family == "Wing") Wings(name, play);
        else if (source.Text("body") == "carpentry") Fixture(name, play);
        else if (source.Has("model")) layout.Node(name, "node").Inside(() => Body("model", play));
        else Body(name, play + Touch());
        output.Add(path, name + ".layout", layout.ToBytes());
        output.Add(path, name + ".mesh", Form.ToMesh(figure.Rig, figure.Scale).ToBytes());
        output.Add(path, name + ".png", figure.Parts[0].Colours.ToPng(figure.Parts[0].Face));
        foreach (var clip in moves)
            output.Add($"{clips}/{clip.Name}.clip", Baker.Bake(clip, figure.Rig, figure.Scale).ToBytes());
    }

    /// <summary>The template of wings. The game hangs it into a hero and finds the hero's nodes by name, so the wings must not bring nodes of the
    /// same names.</summary>
    void Wings(string name, string play) => layout.Node(name, "clips", words: play).Inside(() =>
    {
        new SkeletonLayout(layout, figure.Rig, figure.Scale).Write();
        layout.Node("feathers", "mesh", words: $"mesh={path} pic={path}");
    });

    /// <summary>The template of a building or a piece of furniture, which faces the viewer without being turned. Furniture has further points, by
    /// which the game tests the ground under it.</summary>
    void Fixture(string name, string play) => layout.Node(name, "node").Inside(() =>
    {
        const float cell = 0.25f, margin = 0.03f;
        Body("model", play + " turn=0,180,0");
        if (!source.Has("cells")) return;
        float reach = source.Number("cells", 1) * cell / 2 - margin;
        layout.Node("PointForHomeSystm", "node").Inside(() => layout.Node("left", "node", new(-reach, 0, 0)).Node("right", "node", new(reach, 0, 0)));
    });

    void Body(string name, string play) => layout.Node(name, "clips", words: play).Inside(() =>
    {
        float high = Form.Corners.Max(c => c.Position.Y);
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

    /// <summary>The size of the capsule that a tap on a monster or a pet must hit. The game itself gives people a capsule.</summary>
    string Touch()
    {
        if (family is not ("Monster" or "Pet")) return "";
        float high = Form.Corners.Max(c => c.Position.Y) * figure.Scale;
        float wide = Form.Corners.Max(c => MathF.Abs(c.Position.X)) * 1.4f * figure.Scale;
        return string.Create(CultureInfo.InvariantCulture, $" wide={wide:0.###} high={high:0.###}");
    }

    IEnumerable<(string, Bone, Vector3)> Points(float high)
    {
        var rig = figure.Rig;
        if (!rig.Has(Bone.Head)) yield break;
        var (left, right) = rig.Has(Bone.HandL) ? (Bone.HandL, Bone.HandR) : (Bone.Head, Bone.Head);
        yield return ("v_head", Bone.Head, rig[Bone.Head]);
        yield return ("left_hand", left, rig[left]);
        yield return ("attack", right, rig[right]);
        if (family != "Mount") yield break;
        Bone[] back = [Bone.Spine1, Bone.Pelvis, Bone.Spine, Bone.Spine2];
        foreach (var (seat, along) in seats.Zip(Saddles.Along(source)))
        {
            float z = rig[Bone.Spine1].Z + along;
            yield return (seat, back.Where(rig.Has).MinBy(bone => MathF.Abs(rig[bone].Z - z)), new(0, source.Number("seat", high), z));
        }
    }
}
