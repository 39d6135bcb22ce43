/*
 * Pairs script message types with handlers, each of which reads the message's general param and
 * text fields in its own way. LeadLevel messages go on to the current LevelStage.
 */
namespace Qinglan;

/// <summary>Messages with which the server shows something in the world: a boss, an effect, a gesture, or the events of a level.</summary>
sealed class SceneScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All =>
    [
        new(ScriptType.BringBoss, BringBoss),
        new(ScriptType.ShowEffect, ShowEffect),
        new(ScriptType.Emote, Emote),
        new(ScriptType.LeadLevel, static m => LevelStage.Current.Show(m)),
    ];

    static void BringBoss(NotifyClientLuaMsg m)
    {
        if (m.param2 == 1) MonsterManager.Instance.showBossComing(m.param3, m.param4, m.param5, Cells.UInt(m.text));
    }

    /// <summary>
    /// param2 chooses the place: 2 puts the effect at the centre of cell (param3, param4), 1 plays
    /// it in the interface, and other values show nothing.
    /// </summary>
    static void ShowEffect(NotifyClientLuaMsg m)
    {
        const uint onScreen = 1, onMap = 2;
        if (m.param2 == onMap) EffectManager.Instance.LoadSceneEffect(PathGrid.Center((int)m.param3, (int)m.param4), m.param5, m.text);
        else if (m.param2 == onScreen) UIEffectManager.PlayEffect(m.text);
    }

    static void Emote(NotifyClientLuaMsg m)
    {
        if (PlayerManager.Instance.getPlayerOtherAndMe((int)m.param2) is not { } player) return;
        player.GetAI()?.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_CASUAL);
        player.playAnimation(m.text);
    }
}
