/*
 * Builds the figures and clips of the content for real, then loads them the way a game would and
 * checks what the rest of the game relies on. xUnit creates one Workpieces for the whole class, so
 * the costly build runs once and its folder goes after the last test. A test that needs the
 * content calls Open for a stage of its own, which links to the built assets, and then loads by
 * path through AssetPack.BuiltIn. Tests that look at whole groups of content walk the bundle names
 * in Output and turn them into such paths. The faults in clip texts are tested without stage or
 * build.
 */
using Pack;
using Pack.Figures;

namespace EngineTests.Figures;

/// <summary>The content's figures and clips, built once.</summary>
public sealed class Workpieces : IDisposable
{
    internal Output Output { get; } = new();
    public string Folder { get; } = Directory.CreateTempSubdirectory("figures-").FullName;

    /// <summary>
    /// Both families add to the same Output, and Write runs once after the last job, so that the
    /// folder holds what all jobs have added. If a job throws, xUnit reports the failed fixture for
    /// the tests of the class.
    /// </summary>
    public Workpieces()
    {
        var repository = Repository.Find();
        foreach (var family in new Family[] { new FigureFamily(), new ClipFamily() })
            foreach (var job in family.Jobs(repository, new(Draft: false, Only: null))) job.Build(Output);
        Output.Write(Folder);
    }

    public void Dispose() => Directory.Delete(Folder, recursive: true);
}

public class FigureTests(Workpieces pieces) : IClassFixture<Workpieces>
{
    const string Hero = "Models/Prefab/Role/zhujue";

    /// <summary>Opens a stage on which the built content can be loaded.</summary>
    Stage Open()
    {
        var stage = new Stage();
        // The link spares a copy of the build for each test. It must be made before anything is
        // loaded, and it fails if the stage's folder already has an entry called assets.
        Directory.CreateSymbolicLink(Path.Combine(stage.Folder, "assets"), Path.Combine(pieces.Folder, "assets"));
        return stage;
    }

    [Fact]
    public void Every_template_comes_with_all_it_names()
    {
        using var stage = Open();
        foreach (string bundle in pieces.Output.Bundles)
        {
            // Cuts the folder in front and the ending, so "assets/resources/models/x.trove"
            // becomes "models/x". Bundle names are in lower case here, which is why the filters
            // are too, while other tests load by names with capitals.
            string path = bundle["assets/resources/".Length..^".trove".Length];
            if (path.StartsWith("models/animation") || path.Contains("/tietu/")) continue;
            var node = AssetPack.BuiltIn.Load<Template>(path)!.Create();
            foreach (var part in Parts(node))
            {
                // Buildings may have more triangles, as they stand alone on their map, while other figures appear in crowds.
                int triangles = part.Mesh!.Data.Indices.Length / 3, most = path.Contains("/thing/home_") ? 8000 : 4000;
                // Both bounds are exclusive: an empty mesh fails, 3999 triangles pass and 4000
                // fail, or 7999 and 8000 for a path with "/thing/home_".
                Assert.True(triangles > 0 && triangles < most, $"{path} has {triangles} triangles");
                // Both ends are allowed, so a part without bones passes and one with 65 fails.
                Assert.InRange(part.Mesh.Data.Bones.Length, 0, 64);
                Assert.NotNull(part.Material.Texture);
            }
            // One stage serves the whole loop, so each figure is removed before the next one is
            // created.
            node.Destroy();
        }
    }

    [Theory]
    [InlineData("wuxuan", "man")]
    [InlineData("wuxuan", "woman")]
    [InlineData("xianshu", "man")]
    [InlineData("xianshu", "woman")]
    [InlineData("momei", "man")]
    [InlineData("momei", "woman")]
    public void Heroes_can_wear_everything_for_their_sex(string career, string sex)
    {
        using var stage = Open();
        var hero = AssetPack.BuiltIn.Load<Template>($"{Hero}/body/{career}/{career}_{sex}_1")!.Create();
        // The skeleton must be the first child, not just any child. The head's point is then
        // sought by its full path, so a bone renamed or moved on the way fails, while the points
        // after it are sought by name alone.
        Assert.Equal("Bip01", hero.Children[0].Name);
        Assert.NotNull(hero.FindOrNull("Bip01/Bip01 Pelvis/Bip01 Spine/Bip01 Spine1/Bip01 Spine2/Bip01 Spine3/Bip01 Neck/Bip01 Head/v_head"));
        foreach (string point in new[] { "v_body", "v_r_weapon", "v_l_weapon", "v_wing", "v_foot", "v_mantle", "help_body", "help_hp" })
            Assert.NotNull(hero.Search(point));
        // The filter looks at neither career nor sex: each of the six bodies must have the bones
        // of all role meshes. A missing bone is reported with the mesh that needs it.
        foreach (string bundle in pieces.Output.Bundles.Where(b => b.Contains("models/mesh/role") && !b.Contains("/tietu/")))
            foreach (string bone in AssetPack.BuiltIn.Load<Mesh>(bundle["assets/resources/".Length..^".trove".Length])!.Data.Bones)
                Assert.True(hero.Search(bone) is not null, $"{bundle} needs {bone}");
    }

    [Theory]
    [InlineData("wuxuan", 9)]
    [InlineData("xianshu", 9)]
    [InlineData("momei", 9)]
    [InlineData("qiang", 9)]
    [InlineData("kongshou", 8)]
    public void Heroes_have_their_common_clips(string folder, int count)
    {
        using var stage = Open();
        // The order matters, as names[..count] takes the first ones. With a count of 8, kongshou
        // is excused from zuoxia only, so a new clip that all folders have belongs before it.
        string[] names = ["idle", "casual", "idea", "hurt", "run", "attack_01", "attack_02", "attack_03", "zuoxia"];
        foreach (string sex in new[] { "man", "woman" })
            foreach (string name in names[..count])
                Assert.NotNull(AssetPack.BuiltIn.Load<Clip>($"Models/Animation/Role/{folder}/{sex}/{name}"));
        // When this clip ends, other players jump to their goal. So it must take longer than a step.
        Assert.True(AssetPack.BuiltIn.Load<Clip>($"Models/Animation/Role/{folder}/man/run")!.Length >= 1);
    }

    [Fact]
    public void Loops_end_as_they_begin()
    {
        using var stage = Open();
        foreach (string bundle in pieces.Output.Bundles.Where(b => b.Contains("models/animation")))
        {
            var clip = AssetPack.BuiltIn.Load<Clip>(bundle["assets/resources/".Length..^".trove".Length])!.Data;
            // The condition asks the clip, not the track: a clip that doesn't loop yields no
            // tracks and passes unchecked.
            foreach (var track in clip.Tracks.Where(_ => clip.Loop))
            {
                // A quaternion and its negative are the same rotation, hence the absolute value.
                // The dot product of two unit quaternions is the cosine of half the angle between
                // them, so 0.9995 lets first and last key differ by about 3.6 degrees.
                float alike = MathF.Abs(Quaternion.Dot(track.Rotations[0], track.Rotations[^1]));
                Assert.True(alike > 0.9995f, $"{bundle}: {track.Bone} leaps at the end");
            }
        }
    }

    /// <summary>
    /// The clip is added and started before any hair is put on, and it keeps playing while the hair
    /// is changed. So the player has to find bones that join the hero later.
    /// </summary>
    [Fact]
    public void New_hair_swings_with_the_old_clip()
    {
        using var stage = Open();
        var hero = AssetPack.BuiltIn.Load<Template>($"{Hero}/body/wuxuan/wuxuan_man_1")!.Create();
        var player = hero.Get<ClipPlayer>();
        player.WhenHidden = true;
        player.Add("run", AssetPack.BuiltIn.Load<Clip>("Models/Animation/Role/wuxuan/man/run")!);
        player.Play("run");
        foreach (string hair in new[] { "man_hair01", "man_hair05" })
        {
            // The parent of the hair bone stands for the whole hair worn so far. It goes first, so
            // that the old bone does not compete with the new one of the same name. A hero without
            // hair is left alone.
            hero.Search(BoneNames.Of(Bone.Hair))?.Parent!.Destroy();
            var worn = AssetPack.BuiltIn.Load<Template>($"{Hero}/hair/{hair}")!.Create(hero.Search("v_head"));
            for (int i = 0; i < 5; i++) stage.Host.Step();
            Assert.True(worn.Search(BoneNames.Of(Bone.Hair))!.LocalRotation != Quaternion.Identity, $"{hair} hangs still");
        }
    }

    [Theory]
    [InlineData("clip a 1\n  0 nobody", ":2: no pose is called nobody")]
    [InlineData("clip a 1\n  0 elbw.l=3", ":2: no limb is called elbw.l")]
    [InlineData("clip a 1\n  0 arm.l=x", ":2: \"x\" is no number")]
    [InlineData("clip a 1\n  0.5 bend=1\n  0.2 bend=2", ":3: the times of a go back")]
    [InlineData("  0 bend=1", ":1: a key needs a clip above it")]
    public void Faults_in_clips_are_told_with_their_place(string text, string fault)
    {
        string file = Path.GetTempFileName();
        File.WriteAllText(file, text);
        Assert.Equal(file + fault, Assert.Throws<SourceException>(() => ClipSet.Read([file])).Message);
        File.Delete(file);
    }

    /// <summary>
    /// Yields the mesh parts of the node itself, then those of each child with all below it, so no
    /// depth is left out.
    /// </summary>
    static IEnumerable<MeshPart> Parts(Node node) =>
        node.Components.OfType<MeshPart>().Concat(node.Children.SelectMany(Parts));
}
