namespace Pack;

/// <summary>The interface's sprites and icons.</summary>
sealed class ArtFamily : Family
{
    /// <summary>Further atlases that the game asks for. They may be empty, as the game takes the sprites that an atlas lacks from the skin.</summary>
    static readonly string[] otherAtlases =
        ["UI/AtlasNew/AtlasMain", "UI/AtlasNew/AtlasMain_2", "UI/Skill/Archer/Archer Atlas", "UI/Skill/Magic/Magic Atlas"];

    public override string Name => "art";
    public override string[] AlsoReads => ["src/Engine/ui/text/Fonts.cs"];

    public override IEnumerable<Job> Jobs(Repository repository, Options options) =>
    [
        new("skin", ["content/art/skin", "content/art/icons", "content/art/names", "content/art/common.defs"],
            output => output.Add("UI/Skin.atlas", SkinSource.Join(repository))),
        new("atlases", [], static output =>
        {
            foreach (string name in otherAtlases) output.Add(name + ".atlas", "<atlas />"u8.ToArray());
        }),
        .. IconSource.Jobs(repository),
    ];
}
