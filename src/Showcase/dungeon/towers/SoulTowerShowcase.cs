/*
 * Climbs the soul tower from the talk with the guide to the lord on the top floor, then reads the
 * ranking. The chapter takes the right portal from the realm's SoulTower instead of guessing.
 * Leave fells the guards before it calls WalkInto, because a portal turns the player away while
 * they stand.
 */
using Realm;

namespace Showcase;

static class SoulTowerShowcase
{
    const string Guide = "幽烛";

    [Sample(MohuntaView.Window)]
    static void Ranking(Playing game) => game.Enter(new(Level: 40)).TalkTo(Guide).Answer("魔魂塔排行").See("Labelmy_rank");

    /// <summary>Enters a portal by a tap on the edge of its ring.</summary>
    static Playing WalkInto(this Playing game, int way)
    {
        // Ways count from 1, so way 2 is the row after FirstPortal.
        var cell = game.Server.Row<NpcRow>(SoulTower.FirstPortal + way - 1)!.Cell;
        return game.TapGround(PathGrid.Center(cell.X, cell.Z) - new Vector3(0.45f, 0, 0));
    }

    static Playing Leave(this Playing game, int way, int toFloor)
    {
        game.FellAll().Wait(1);
        // Otherwise the hunt would lead him back to what the guards have dropped.
        AutoPlay.Leave();
        game.WalkInto(way).Await(() => MainManager.Instance.ceng == toFloor).Unlock();
        return game.Wait(1.5f);
    }

    [Chapter]
    static void ClimbingTheSoulTower(Playing game)
    {
        game.Enter(new(Level: 40, Date: "2026-01-05 10:00")).TalkTo(Guide).Picture("meets the guide").Answer("进入魔魂塔");
        var tower = (SoulTower)game.Await(() => Playing.IsIn(SoulTower.MapId)).OnRealm.Instance!;
        game.Read("找到前往下一层").Tap("GoToMoHunTa/tip").Picture("stands before three portals", settle: 2).Tap("GoToMoHunTa/tip");
        // The refused portal leaves him beside it, so he is set back at the entrance before the
        // climb starts.
        game.WalkInto(2).Read("先击败本层的守卫").OnRealm.Travel(tower.EntranceFor(game.OnRealm));
        // The second RightWay is read after the first Leave has returned, so it belongs to floor
        // 2. The remainder plus 1 picks the neighbouring, wrong way: of three ways, 1 gives 2 and
        // 3 gives 1.
        game.Wait(1).Leave(tower.RightWay, toFloor: 2).Leave(tower.RightWay % SoulTower.Ways + 1, toFloor: 1);
        game.Read("自动记录").Check(MainManager.Instance.tagoritem == tower.RightWay).Picture($"has fallen back, and knows way {tower.RightWay}");
        while (tower.Floor < SoulTower.TopFloor) game.Leave(tower.RightWay, tower.Floor + 1);
        game.Gone("Sprite_ko").FellAll().See("Sprite_ko");
        game.Picture("has slain the lord").Check(game.OnRealm.Role.Owns(5000102) >= 3);
        // The screen has locked itself while the player was away; his next tap unlocks it.
        MainView.mainView!.AutoShowLockingScreen();
        game.Read("我的名次").Wait(0.1f).Check(!MainView.mainView.IsLocked);
        game.Check(MohuntaManager.Instance.roleNames[0] == "青岚").Tap("Btn_close");
        game.Tap("Btn_MHT").Confirm().Await(() => Playing.IsIn(PreparedRole.City)).Gone("Btn_MHT");
        game.Restart().TalkTo(Guide).Answer("魔魂塔排行").Read("我的名次").Check(game.TextOf("Labelmy_rank") == "第1名");

        // A second visit ends by time instead of victory; it too must show the ranking and bring
        // him back without a tap on Btn_MHT.
        game.Tap("Btn_close").TalkTo(Guide).Answer("进入魔魂塔").Await(() => Playing.IsIn(SoulTower.MapId)).Wait(1);
        ((SoulTower)game.OnRealm.Instance!).Finish(Ending.TimeUp);
        game.Read("我的名次").Await(() => Playing.IsIn(PreparedRole.City), 40).Wait(1).Gone("Btn_MHT");
    }
}
