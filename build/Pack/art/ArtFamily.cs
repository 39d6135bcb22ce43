namespace Pack;

/// <summary>The interface's sprites and icons.</summary>
sealed class ArtFamily : Family
{
    public override string Name => "art";

    public override IEnumerable<Job> Jobs(Repository repository, Options options) =>
    [
        new("skin", ["content/art/skin", "content/art/icons", "content/art/names.txt", "content/art/common.defs"], output => output.Add("UI/Skin.atlas", SkinSource.Join(repository))),
        new("backdrop", [], static output => output.Add("UI/Gallery/backdrop.jpg", Backdrop.Paint())),
        .. IconSource.Jobs(repository),
    ];
}
