/*
 * Builds three lists of choices from the role tables and reports each pick as a whole look.
 * ShowFor has to run first, as it stores the hero's look and fills the lists. A click marks the
 * choice, changes one field of the stored look and sends the result through Gate, so picks made in
 * the other lists are kept.
 */
namespace Qinglan;

/// <summary>The faces, hair and first clothes that a new role can have.</summary>
sealed class SelectHairView : Component
{
    [Child("faces")] public Node faces = null!;
    [Child("hairs")] public Node hairs = null!;
    [Child("outfits")] public Node outfits = null!;

    RoleLook look;

    public void ShowFor(RoleLook hero)
    {
        look = hero;
        var manager = RoleManager.Instance;
        Fill(faces, Parts(RoleLook.FacePart), hero.Face, SelectFaceIcon);
        Fill(hairs, Parts(RoleLook.HairPart), hero.Hair, SelectHairIcon);
        // Outfits depend on career and sex, while faces and hair depend on sex alone.
        Fill(outfits, manager.bornEquipList.Where(row => (row.career, row.sex) == ((int)hero.Career, hero.Sex))
            .Select(row => (row.id, row.num == 1 ? "云游" : "门派")), hero.Outfit, SelectFashionIcon);

        IEnumerable<(int, string)> Parts(int part) =>
            manager.buildHeroList.Where(row => (row.part, row.sex) == (part, hero.Sex)).Select(row => (row.id, row.name));
    }

    public void SelectFaceIcon(Node clicked) => Choose(look with { Face = IdOf(clicked) });
    public void SelectHairIcon(Node clicked) => Choose(look with { Hair = IdOf(clicked) });
    public void SelectFashionIcon(Node clicked) => Choose(look with { Outfit = IdOf(clicked) });

    void Choose(RoleLook wanted)
    {
        look = wanted;
        Gate.instance.sendNotification(MsgConstant.MSG_CREATEROLE_SELECT_HAIR, look);
    }

    /// <summary>
    /// Relies on Fill, which names each choice after the id of its row.
    /// </summary>
    static int IdOf(Node clicked) => int.Parse(clicked.Name);

    /// <summary>
    /// The template lies beside the grid, so clearing the grid leaves it for the next call. A group
    /// without rows is hidden.
    /// </summary>
    static void Fill(Node group, IEnumerable<(int Id, string Name)> rows, int chosen, Action<Node> choose)
    {
        var item = group.Find("item");
        var grid = group.Find("grid");
        grid.DestroyChildren();
        foreach (var (id, name) in rows)
        {
            var choice = item.Clone(grid, $"{id}");
            choice.Active = true;
            choice.Get<Label>("Label").Text = name;
            choice.Events.Click = clicked =>
            {
                Mark(grid, clicked.Name);
                choose(clicked);
            };
        }
        Mark(grid, $"{chosen}");
        group.Active = grid.Children.Length > 0;
        grid.GetOrNull<Grid>()?.Arrange();
    }

    /// <summary>
    /// Leaves every choice unmarked if none has the chosen id.
    /// </summary>
    static void Mark(Node grid, string chosen)
    {
        foreach (var choice in grid.Children) choice.Get<Image>().Sprite = choice.Name == chosen ? "card_on" : "card";
    }
}
