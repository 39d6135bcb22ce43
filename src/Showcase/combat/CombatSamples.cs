namespace Showcase;

static class CombatSamples
{
    const int Blessing = 1011;

    [Sample("ui_revival", Stays = true)]
    static void Defeat(Playing game) => game.Enter(new(Level: 10, Map: PreparedRole.Meadow)).Slay();

    [Sample(BuffTipsView.Window)]
    static void Buffs(Playing game)
    {
        var player = game.Enter(new(Level: 10)).OnRealm;
        player.Send(new FrameWriter(eG2CType.GS_GSNotifyBuffAdd).U64(player.Key).U64(player.Key).I32(Blessing).I32(30).Zeros(36).U32(1).I32(600_000));
        game.Tap("FightBuff");
    }

    // Scripts and the maps of other features open these.

    [Sample("ui_born", Stays = true)]
    static void DefeatByScript(Playing game)
    {
        game.Enter(new(Level: 10, Map: PreparedRole.Meadow)).Slay().See("ui_revival");
        // The layout's comfort stands where the map has no tip of its own.
        game.Complaints.Allow("Function/Tips");
        DeathManager.CloseWindows();
        DeathManager.Instance.OpenDeathWindow();
    }

    [Sample(DeathManager.CityWindow, Stays = true)]
    static void DefeatInTheCity(Playing game)
    {
        game.Enter(new(Level: 10));
        DeathManager.Instance.OpenDeathWindow();
    }

    [Sample(DungeonDeadView.Window, Stays = true)]
    static void DefeatInADungeon(Playing game)
    {
        game.Enter(new(Level: 10));
        DungeonManager.ShowDeathWindow(MsgConstant.MSG_OPEN_GUILDDEAD);
    }

    [Sample(FightView.Window)]
    static void Overlay(Playing game) => game.Enter(new(Level: 10)).OpenAsScript(FightView.Window);

    [Sample("ui_ZhanLiGuWu")]
    static void Cheer(Playing game)
    {
        game.Enter(new(Level: 10)).OpenAsScript("ui_ZhanLiGuWu");
        ZhanLiGuWu.instance!.Content("每次鼓舞提高10%攻击\n元宝鼓舞必定成功\n灵玉鼓舞可能失败");
        // The script that makes the offer names the actions of the two buttons.
        game.Complaints.Allow("nobody performs action 0");
    }
}
