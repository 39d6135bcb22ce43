namespace Pack.Figures;

/// <summary>Turns each kind of source into its assets, at the paths by which the game asks for them.</summary>
sealed class Makers(Catalogue catalogue)
{
    /// <summary>The factor from the generators' unit, a person's height, to the game's unit.</summary>
    public const float Size = 0.75f;
    const string Hero = "Models/Prefab/Role/zhujue";

    static readonly Vector3 neck = PersonRig.Rig[Bone.Head];

    public void Make(Source source, Output output)
    {
        switch (source.Kind)
        {
            case "outfit": Outfit(source, output); break;
            case "dye": Dye(source, output); break;
            case "hero": HeroBody(source, output); break;
            case "head": Head(source, output); break;
            case "hair": Hair(source, output); break;
            case "weapon": Weapon(source, output); break;
            case "paint": break;   // a paint has no asset: other sources take its colours over
            case "trail":
                output.Add($"Models/Mesh/Weapon/tietu/{source.Name}.png", Streak.ToPng(source.Colour("main", "FFFFFF")));
                break;
            case "monster": new CreatureMaker(source, catalogue, "Monster").Make(output); break;
            case "pet": new CreatureMaker(source, catalogue, "Pet").Make(output); break;
            case "mount": new CreatureMaker(source, catalogue, "Mount").Make(output); break;
            case "wing": new CreatureMaker(source, catalogue, "Wing").Make(output); break;
            case "thing": new CreatureMaker(source, catalogue, "Thing").Make(output); break;
            case "person": new CreatureMaker(source, catalogue, "Npc").Make(output); break;
            default: throw source.Fault($"nothing is known about a {source.Kind}");
        }
    }

    /// <summary>The folder of an outfit: wuxuan_man_1 lies in the folder wuxuan.</summary>
    static string Family(string name) => name.Split('_')[0];

    static string Mesh(Source outfit) =>
        outfit.Text("mesh", $"Models/Mesh/Role/zhujue/body/{Family(outfit.Name)}/{outfit.Name}");

    static string Picture(Source outfit) => outfit.Text("picture", $"Models/Mesh/Role/zhujue/tietu/{outfit.Name}");

    /// <summary>A template, its mesh and its texture in one bundle.</summary>
    static void Bundle(Output output, string path, Layout layout, Form form, Rig rig, Vector3 origin = default,
        Func<Bone, bool>? known = null, byte[]? texture = null)
    {
        string name = Path.GetFileName(path);
        output.Add(path, name + ".layout", layout.ToBytes());
        output.Add(path, name + ".mesh", form.ToMesh(rig, Size, origin, known).ToBytes());
        if (texture is not null) output.Add(path, name + ".png", texture);
    }

    void Outfit(Source outfit, Output output)
    {
        string path = Mesh(outfit);
        var layout = new Layout().Node(outfit.Name, "mesh", words: $"mesh={path} pic={Picture(outfit)}");
        Bundle(output, path, layout, Tailor.Dress(outfit), PersonRig.Rig);
        output.Add(Picture(outfit) + ".png", new Palette(outfit).ToPng(null));
    }

    /// <summary>A dye: the texture of another outfit, with some of its colours replaced.</summary>
    void Dye(Source dye, Output output) =>
        output.Add(Picture(dye) + ".png", new Palette(catalogue.Find("outfit", dye.Text("of")).With(dye)).ToPng(null));

    void HeroBody(Source hero, Output output)
    {
        var outfit = catalogue.Find("outfit", hero.Text("wears", hero.Name));
        var layout = new Layout();
        layout.Node(hero.Name, "clips", words: $"from={hero.Text("clips")}/ names=idle,walk,run2,die2a play=idle").Inside(() =>
        {
            Skeleton(layout).Write();
            layout.Node("v_body", "mesh", words: $"mesh={Mesh(outfit)} pic={Picture(outfit)}");
            Marks(layout);
        });
        output.Add($"{Hero}/body/{Family(hero.Name)}/{hero.Name}.layout", layout.ToBytes());
    }

    static SkeletonLayout Skeleton(Layout layout) => new(layout, PersonRig.Rig, Size)
    {
        Without = Bone.Hair,
        Points =
        {
            ("v_head", Bone.Head, neck),
            ("v_r_weapon", Bone.HandR, PersonRig.Rig[Bone.HandR] + PersonPoser.Palm(Bone.HandR)),
            ("v_l_weapon", Bone.HandL, PersonRig.Rig[Bone.HandL] + PersonPoser.Palm(Bone.HandL)),
            ("left_hand", Bone.HandL, PersonRig.Rig[Bone.HandL] + PersonPoser.Palm(Bone.HandL)),
            ("v_wing", Bone.Spine3, new(0, 0.58f, -0.07f)),
        },
    };

    /// <summary>Adds the named places of a hero that do not move with the bones.</summary>
    static void Marks(Layout layout) => layout
        .Node("v_foot", "node")
        .Node("v_mantle", "node", new(0, 0.368f, 0))
        .Node("help_body", "node", new(0, 0.36f, 0))
        .Node("help_hp", "node", new(0, 0.86f, 0));

    void Head(Source head, Output output)
    {
        string path = $"{Hero}/head/{head.Name}";
        var layout = new Layout();
        layout.Node(head.Name, "mesh", words: $"mesh={path} pic={path}").Inside(() => layout.Node("v_hair", "node"));
        Bundle(output, path, layout, Sculptor.Head(head), PersonRig.Rig, neck, _ => false, new Palette(head).ToPng(new(head)));
    }

    /// <summary>The template of hair, which brings a bone of its own. The clips of the hero who wears the hair find this bone by its name.</summary>
    static void Hair(Source hair, Output output)
    {
        string path = hair.Text("path", $"{Hero}/hair/{hair.Name}");
        var layout = new Layout();
        layout.Node(hair.Name, "mesh", words: $"own mesh={path} pic={path}").Inside(() =>
            layout.Node(BoneNames.Of(Bone.Hair), "bone", (PersonRig.Rig[Bone.Hair] - neck) * Size));
        Bundle(output, path, layout, Barber.Cut(hair), PersonRig.Rig, neck, b => b == Bone.Hair, new Palette(hair).ToPng(null));
    }

    static void Weapon(Source weapon, Output output)
    {
        string path = $"Models/Prefab/Weapon/{weapon.Name}";
        var layout = new Layout().Node(weapon.Name, "mesh", words: $"mesh={path} pic={path}");
        Bundle(output, path, layout, Smith.Forge(weapon), PersonRig.Rig, default, _ => false, new Palette(weapon).ToPng(null));
    }
}
