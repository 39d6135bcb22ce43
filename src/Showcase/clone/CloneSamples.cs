/*
 * Opens the windows of the clone in a state worth looking at. Most samples enter as Trainer and
 * then use the extension methods at the end, where OpenSpirit starts from OpenClone because the
 * spirit's window is reached through the clone's. The chapters about the clone use the same
 * helpers and item constants.
 */
using Realm;
using static Showcase.ItemSteps;
using static Showcase.PreparedClone;
using static Showcase.PreparedOutfit;

namespace Showcase;

static class CloneSamples
{
    public const uint SpiritStone = 21000004, Essence = 18800031;

    /// <summary>A player whose clone wears equipment, has learnt several skills and has trained its spirit a little.</summary>
    static PreparedRole Trainer => new(Level: 60, Items: [(SpiritStone, 200), (LuckStone, 5), (CloneSkills.SwapCharm, 2)], With: player =>
    {
        var state = player.Role.State<CloneState>();
        // An ID is the family times 100 plus the level, so family 12 at level 3 would be 1203. The
        // three skills come from different layers, as a layer allows only one.
        state.Skills.AddRange([new() { Id = Family(2, 0) * 100 + 3 }, new() { Id = Family(3, 1) * 100 + 2 }, new() { Id = Family(4, 0) * 100 + 1 }]);
        (state.Exp, state.Cultivation, state.SpiritRealm, state.Qi, state.Looks) = (80_000, 6, 5, [7, 4, 10, 2, 5, 3], [1, 2]);
        // Passing ClonePlaces dresses the clone instead of the player, and only in the first seven
        // parts.
        foreach (var part in EquipmentRules.Parts.Take(7))
            Dressing.Put(player.Server, player.Role, EquipmentRules.ClonePlaces, part, Piece(part, 40, Blue));
    });

    /// <summary>
    /// The question appears only while the clone is out, since the same button otherwise calls it
    /// out.
    /// </summary>
    [Sample("isOrNotFenShen")]
    static void CallingBack(Playing game) => game.Open("ui_role_fenshen").Tap("btnOutFight");

    [Sample("ui_role_fenshen")]
    static void Attributes(Playing game) => game.Enter(Trainer).Await(() => FenShenManager.Instance.fenshenIsOutOrBack).OpenClone();

    [Sample("ui_role_fenshen")]
    static void Skills(Playing game) => game.Enter(Trainer).OpenClone().TapCloneTab(FenShenView.SkillTab);

    [Sample("ui_role_fenshen")]
    static void SkillSettings(Playing game) => game.Enter(Trainer).OpenClone().TapCloneTab(FenShenView.SettingTab);

    [Sample("ui_fenshen_select_career_or_skill")]
    static void Swapping(Playing game) => game.Enter(Trainer).Tap("package").Use(CloneSkills.SwapCharm);

    [Sample("ui_fenshen_yuanshen")]
    static void Cultivation(Playing game) => game.Enter(Trainer).OpenSpirit(FenShenYuanShenView.CultivationPanel);

    [Sample("ui_fenshen_yuanshen")]
    static void SpiritRealm(Playing game) => game.Enter(Trainer).OpenSpirit(FenShenYuanShenView.RealmPanel);

    [Sample("ui_fenshen_yuanshen")]
    static void Qi(Playing game) => game.Enter(Trainer).OpenSpirit(FenShenYuanShenView.QiPanel);

    [Sample("ui_fenshen_yuanshen")]
    static void Looks(Playing game) => game.Enter(Trainer).OpenSpirit(FenShenYuanShenView.LookPanel);

    public static Playing OpenClone(this Playing game) => game.TapFunction("fenshen").Read("的分身");
    /// <summary>
    /// A tab is named by a bare number, so it is searched for inside the clone's window only.
    /// </summary>
    public static Playing TapCloneTab(this Playing game, int tab) => game.Tap(game.See(FenShenView.Window).Find($"{tab}"));
    public static Playing OpenSpirit(this Playing game, int panel) => game.OpenClone().Tap("btnFenShenYuanShen").Tap($"Background/{panel}");
}
