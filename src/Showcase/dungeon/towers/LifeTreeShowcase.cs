/*
 * Fights the battle of the life trees from the player's side, while the chapters steer other
 * members directly on the server. AskForMatch puts the player in the queue, and Arrive waits for
 * the map and returns the battle that the later steps change and check. AskForMatch first waits
 * until the activity is open, so the date given to Enter decides whether it can go on.
 */
using Realm;

namespace Showcase;

static class LifeTreeShowcase
{
    const uint Map = 300600010, Stone = 5000102;
    const int Tournament = 50;

    static Playing AskForMatch(this Playing game) =>
        game.Await(() => ActivitysManager.Instance.IsActivityOpen(LifeTreeRules.Activity))
            .TapFunction("event").Tap("Table2").Join(LifeTreeRules.Activity).Await(() => DuorenActiveManager.Instance.IsMatching);

    static LifeTreeBattle Arrive(this Playing game) => (LifeTreeBattle)game.Await(() => Playing.IsIn(Map), 20).OnRealm.Instance!;

    static void Fell(Playing game, LifeTreeBattle battle, Monster tree, int blows)
    {
        // A tree is struck in the name of a member of the other faction, so the player himself
        // need not be near it.
        var enemy = battle.Members.First(member => member.Faction != tree.Spot.Faction);
        for (int i = 0; i < blows; i++) game.Server.Hits.Deal(enemy, tree, Blow.Of(5000, DAMAGE_TYPE.DT_COMMON_DAMAGE));
    }

    [Chapter]
    static void StrikingTheOtherTree(Playing game)
    {
        var battle = game.Enter(new(Level: 22, Date: "2026-01-05 19:35")).AskForMatch().Arrive();
        // One opponent has to stay, or the battle would be won at once. He is killed, so that he does not interfere.
        var opponent = battle.Members.First(member => member.Faction != game.OnRealm.Faction);
        // ToList copies the members first, so that those who leave cannot disturb the loop over
        // battle.Members.
        foreach (var other in battle.Members.Except([game.OnRealm, opponent]).ToList()) other.LeavePrivateInstance();
        var tree = game.Await(() => battle.IsFighting).Wait(0.2f).OnRealm.Instance!.Monsters.First(one => one.Spot.Faction == opponent.Faction);
        game.Server.Hits.Deal(game.OnRealm, opponent, Blow.Of(opponent.Hp, DAMAGE_TYPE.DT_COMMON_DAMAGE));
        // Two units beside the tree, a single tap on the attack has to bring its health below the
        // full value.
        game.OnRealm.Travel(battle.PlaceNear(tree.X - 2, tree.Z));
        game.Wait(1).Tap("Skill_Attack").Await(() => tree.Hp < LifeTreeRules.Health, 12);
    }

    [Chapter]
    static void DefendingTheLifeTree(Playing game)
    {
        game.Enter(new(Level: 35, Date: "2026-01-05 19:35")).AskForMatch().Read("匹配中").Picture("waits for a match");
        game.Check(Gates.Enter(game.OnRealm, 200100010) == Result.Answered).Await(() => Playing.Shows("匹配已取消"), 20).Picture("reads that he waits no longer", 0);
        // The gate has taken him into another instance, so he has to return to the city before he
        // can queue again.
        game.OnRealm.LeavePrivateInstance();
        game.Await(() => Playing.IsIn(PreparedRole.City)).AskForMatch();
        game.Press(Key.Escape).Tap(game.Row(Tournament)).Confirm().Await(() => !DuorenActiveManager.Instance.IsMatching);
        game.Wait(1).Check(game.TextOf("btn_matching/Label") == "开   始").Picture("looks at the tournament instead").CloseWindows().AskForMatch();
        // A place in the queue that outlived the cancelling would show within these twelve
        // seconds, since the next check wants him still in the city.
        game.Press(Key.Escape).Tap("close_active").Confirm().Await(() => !DuorenActiveManager.Instance.IsMatching).Wait(12);
        var battle = game.Check(Playing.IsIn(PreparedRole.City)).AskForMatch().Arrive();
        game.Check(battle.Members.Count == 6).Read("200/200").Read("我方神树").Picture("stands by his tree", settle: 2).Await(() => battle.IsFighting);
        // The first 400 blows must leave the tree standing and the next 400 must fell it. A change
        // to the blow or to LifeTreeRules.Health has to keep both true.
        Fell(game, battle, battle.TreeOf(battle.Camps[1]), blows: 400);
        game.Await(() => game.TextOf("Tree_Function/TreeOfOtherSide/Boss Bar/Label") == $"{battle.TreeOf(battle.Camps[1]).Hp}/{LifeTreeRules.Health}");
        game.Check(battle.Ending is null).Picture("sees the other tree suffer");
        Fell(game, battle, battle.TreeOf(battle.Camps[1]), blows: 400);
        game.Picture("sees it fall", settle: 0.8f).Await(() => Playing.Find("btnSure") is not null, 15).Picture("has won");
        game.Check(game.OnRealm.Role.Owns(Stone) == 3).Tap("btnSure").Await(() => Playing.IsIn(PreparedRole.City));

        // The player does nothing while the residents fight.
        battle = game.Restart().AskForMatch().Arrive();
        // Unlock is repeated as the wait itself, up to 400 times, so the idle player's screen does
        // not stay locked.
        game.Insist(() => game.Unlock(), () => battle.Ending is not null, tries: 400).Check(battle.Camps.Any(camp => camp.Score > 0));
        // Nobody taps btnSure this time: he has to be brought back to the city without it.
        game.Await(() => Playing.Find("btnSure") is not null, 15).Await(() => Playing.IsIn(PreparedRole.City), 20);
        new GCLifeTreeMatchTeamReq().Send();
        game.Wait(1).Check(!DuorenActiveManager.Instance.IsMatching);
    }
}
