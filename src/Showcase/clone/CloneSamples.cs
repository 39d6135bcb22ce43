using Realm;
using static Showcase.ItemSteps;
using static Showcase.PreparedClone;

namespace Showcase;

static class CloneSamples
{
    public const uint Stone = 21000004, Essence = 18800031, LuckStone = 5100001;

    /// <summary>His clone is dressed, has a skill of each order and has trained its spirit a little.</summary>
    static PreparedRole Trainer => new(Level: 60, Items: [(Stone, 200), (LuckStone, 5), (CloneSkills.SwapCharm, 2)], With: player =>
    {
        var state = player.Role.State<CloneState>();
        state.Skills.AddRange([new() { Id = Family(2, 0) * 100 + 3 }, new() { Id = Family(3, 1) * 100 + 2 }, new() { Id = Family(4, 0) * 100 + 1 }]);
        (state.Exp, state.Cultivation, state.SpiritRealm, state.Qi, state.Looks) = (80_000, 6, 5, [7, 4, 10, 2, 5, 3], [1, 2]);
        foreach (var part in EquipmentRules.Parts.Take(7))
            Dressing.Put(player.Server, player.Role, EquipmentRules.ClonePlaces, part, PreparedOutfit.Piece(part, 40, PreparedOutfit.Blue));
    });

    [Sample("isOrNotFenShen")]
    static void CallingBack(Playing game) => game.Open("ui_role_fenshen").Tap("btnOutFight");

    [Sample("ui_role_fenshen")]
    static void Attributes(Playing game) => game.Enter(Trainer).Await(() => FenShenManager.Instance.fenshenIsOutOrBack).OpenClone();

    [Sample("ui_role_fenshen")]
    static void Skills(Playing game) => game.Enter(Trainer).OpenClone().Tap("ui_role_fenshen/1/tab2");

    [Sample("ui_role_fenshen")]
    static void SkillSettings(Playing game) => game.Enter(Trainer).OpenClone().Tap("ui_role_fenshen/2/tab2");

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
    public static Playing OpenSpirit(this Playing game, int panel) => game.OpenClone().Tap("btnFenShenYuanShen").Tap($"Background/{panel}");
}
