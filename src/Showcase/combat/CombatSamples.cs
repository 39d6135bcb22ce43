/*
 * Brings a player, by real blows or by calls straight to the screen's side, to the moments of a
 * fight whose windows the samples' attributes name.
 */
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
        // The frame goes straight to the player's client, so the icon can appear though no buff
        // was added in the realm here.
        player.Send(new FrameWriter(eG2CType.GS_GSNotifyBuffAdd).U64(player.Key).U64(player.Key).I32(Blessing).I32(30).Zeros(36).U32(1).I32(600_000));
        game.Tap("FightBuff");
    }

    [Sample("ui_born", Stays = true)]
    static void DefeatAtAGate(Playing game)
    {
        // This map has no tip of its own, so the text of the layout stays on the screen.
        game.Complaints.Allow("Function/Tips");
        game.Enter(new(Level: 15)).EnterFirstGate().Slay();
    }

    [Sample(DeathManager.CityWindow, Stays = true)]
    static void DefeatInTheCity(Playing game)
    {
        var player = game.Enter(new(Level: 10)).OnRealm;
        game.Server.Hits.Deal(player, player, Realm.Blow.Of(player.Hp, Rules.DAMAGE_TYPE.DT_COMMON_DAMAGE));
    }

    [Sample(DungeonDeadView.Window, Stays = true)]
    static void DefeatInADungeon(Playing game)
    {
        game.Enter(new(Level: 10));
        // The window is opened directly: no blow has been dealt, so it can be shown without a real
        // fall.
        DungeonManager.ShowDeathWindow(MsgConstant.MSG_OPEN_GUILDDEAD);
    }

    [Sample(FightView.Window)]
    static void Overlay(Playing game) => game.Enter(new(Level: 10)).OpenAsScript(FightView.Window);
}
