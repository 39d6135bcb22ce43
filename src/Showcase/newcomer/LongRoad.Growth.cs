using static Showcase.Playing;

namespace Showcase;

// How the player uses what he has earned: red dots lead him to awards, and he raises his skills and his equipment.
partial class LongRoad
{
    const string Claims = "领取", Dot = "notify";
    const int MostTaps = 60, StrengthensFrom = 5, MostPlaces = 60;
    /// <summary>Seconds for which the menu still shows its buttons after its last window was closed.</summary>
    const float MenuFolds = 0.5f;
    static readonly string[] menus = ["ui_main_new/bottom_right/allFunction", "ui_main_new/top_right/allFunPanel/allFunction"];

    static BagManager Bag => BagManager.Instance;
    static SkillTalentManager Skills => SkillTalentManager.Instance;

    void UseWhatWasEarned()
    {
        foreach (string function in Dotted()) Attempt($"the dot of {function}", () => TakeAwards(game.Wait(MenuFolds).TapFunction(function)));
        if (Bag.getBagUnUseSize() < Belongings.SparePlaces && Bag.CanUseBagSize < MostPlaces) Attempt("bag", EnlargeBag);
        if (Skills.SkillPoint > 0) Attempt("skills", RaiseSkills);
        if (Level >= StrengthensFrom) Attempt("equipment", StrengthenEquipment);
    }

    static List<string> Dotted() => [.. menus.Select(menu => UIManager.Instance.getUIFromMemory("ui_main_new")!.Find(menu["ui_main_new/".Length..]))
        .SelectMany(menu => menu.Children).Where(button => button.Active && button.FindOrNull(Dot) is { Active: true }).Select(button => button.Name)];

    /// <summary>Taps whatever can be claimed in the open window, and the tabs that have a dot.</summary>
    static void TakeAwards(Playing game)
    {
        HashSet<Node> tapped = [];
        game.Wait(0.5f);
        while (tapped.Count < MostTaps && Offers().FirstOrDefault(tapped.Add) is { } offer) game.Tap(offer).Wait(0.3f);
    }

    static IEnumerable<Node> Offers() => ControlsOn(TopWindow, Claims).Concat(
        TopWindow.All<HitArea>().Select(area => area.Node).Where(control => control.FindOrNull(Dot) is { ActiveInTree: true } && CanTap(control)));

    void RaiseSkills()
    {
        game.TapFunction("skill");
        foreach (var (tree, name) in ((int, string)[])[(1, "Tree_one"), (2, "Tree_two")])
        {
            game.Tap($"btn_tree_{tree}");
            for (int place = 1; place <= 8; place++)
            {
                int points = Skills.SkillPoint;
                if (points > 0) game.Tap($"{name}/grid/{place}/push").Tap("upgradeButton").Wait(0.3f);
            }
        }
    }

    void StrengthenEquipment()
    {
        game.TapFunction("equip").Tap("Table/Table1");
        while (StrengthenEquipManager.Instance.Equips.Find(piece => piece.CanRiseNow) is { } piece)
            game.Tap($"{StrengthenEquipManager.EQUIP_STRENGTHEN}{piece.instanceId}").Tap("btn_normal").Wait(0.3f);
    }

    /// <summary>Buys five more places for the bag if the player has the gold. More than sixty places need a VIP rank, which costs money.</summary>
    void EnlargeBag()
    {
        game.Tap("package").Tap($"bagPanel/Grid/{Bag.CanUseBagSize + 1}");
        if (Find("btn_sure") is not null) game.Confirm();
    }
}
