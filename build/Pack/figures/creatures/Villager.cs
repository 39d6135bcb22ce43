namespace Pack.Figures;

/// <summary>A person in one piece, with clothes, head, hair and what the hand holds on one mesh and one texture.</summary>
static class Villager
{
    public static Rig RigOf(Source look) => look.Has("wings") ? WingRig.WithPerson : PersonRig.Rig;

    public static Form Dress(Source look, Catalogue catalogue)
    {
        var form = new Form();
        form.Add(Tailor.Dress(look), Matrix4x4.Identity);
        var head = Sculptor.Head(look);
        head.Add(Barber.Cut(look), Matrix4x4.Identity);
        form.Add(head, HeadSize(look.Number("bighead", look.Has("child") ? 1.16f : 1)));
        if (look.Has("holds"))
            form.Add(Smith.Forge(catalogue.Find("weapon", look.Text("holds"))),
                Matrix4x4.CreateTranslation(PersonRig.Rig[Bone.HandR] + PersonPoser.Palm(Bone.HandR)));
        if (look.Has("wings")) Feathers.Grow(form, WingRig.WithPerson, look.Number("wings", 1));
        return form;
    }

    /// <summary>Scales the head, whose lower end stays at the neck.</summary>
    static Matrix4x4 HeadSize(float size) => Matrix4x4.CreateScale(size, PersonRig.Rig[Bone.Head]);
}
