namespace Qinglan;

// Whoever wants the player to fight by himself, or no longer, asks here.
partial class ShortcutManager
{
    const float NearFight = 4;

    /// <summary>An act of the player's own hands close to where he fights only pauses the fighting: <see cref="BtnFightMsg"/>
    /// goes on with it.</summary>
    public void ChangeFightAutoState(bool auto, bool changesScene)
    {
        if (!auto && !changesScene) InterruptedHunts.Instance.Stay();
        if (CharacterPlayer.sPlayerMe is { Exists: true } me)
        {
            me.fixedRangeHookPos = default;
            // A death or another map ends the fight for good, wherever it happens.
            if (!auto && !changesScene) Pause(me);
        }
        if (!auto && changesScene) Global.SemiFightState = 0;
        BtnAutoFightMsg.ChangeFightState(auto ? BtnAutoFightMsg.AutoFightState.Auto : BtnAutoFightMsg.AutoFightState.Hand, changesScene);
    }

    static void Pause(CharacterPlayer me)
    {
        if (me.player_ai.m_kPursueState is not { } pursuit || Vector3.Distance(pursuit.m_kPursurPoint, me.mirroPos) >= NearFight) return;
        if (Global.AutoFight && me.player_ai.GetCharacterState() != CharacterAI.CHARACTER_STATE.CS_DIE && !TaskManager.Instance.isKillEnimyTask)
        {
            if (Global.SemiFightState == 0) ViewHelper.DisplayMessageLanguage("PAUSE_HOOK");
            Global.SemiFightState = 1;
        }
        if (Global.SemiFightState == 1) BtnFightMsg.autoFightTm = 0;
    }
}
