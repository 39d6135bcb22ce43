using static Rules.BUFF_TYPE;
using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>Decides which states monsters may enter whose fight this client leads. These monsters never take single steps, and never
/// revive.</summary>
sealed class MonsterStateMachine : StateMachine
{
    static readonly Dictionary<CharacterAI.CHARACTER_STATE, Transition> table = new()
    {
        [CS_BORN] = new(CS_BORN),
        [CS_IDLE] = new(CS_IDLE),
        [CS_PURSUE] = new(CS_PURSUE) { During = [CS_DIZZY], Unless = IsHeld, Told = true },
        [CS_ATTACK] = new(CS_ATTACK) { Under = [BT_DIZZY], During = [CS_DIZZY], Unless = Rests, Told = true },
        [CS_SKILL] = new(CS_SKILL) { Under = [BT_DIZZY], During = [CS_DIZZY], Unless = Rests, Told = true },
        [CS_BE_HIT] = new(CS_BE_HIT) { Under = [BT_DIZZY], During = [CS_DIZZY, CS_SKILL], Told = true },
        [CS_DIE] = new(CS_DIE) { During = [CS_DIE], Told = true },
        [CS_DIZZY] = new(CS_DIZZY) { Told = true },
    };

    protected override IReadOnlyDictionary<CharacterAI.CHARACTER_STATE, Transition> Table => table;

    protected override bool Follows(StateEvent stEvent) => true;

    /// <summary>While the player lies dead, a monster whose AI is updated stands still, except in dungeons.</summary>
    public override void Update()
    {
        if (CharacterPlayer.sPlayerMe is not { } player) return;
        if (Global.InMapType(MapCate.Dungeon) || player.GetAI().GetCharacterState() != CS_DIE) base.Update();
        else m_kOwner.SendStateMessage(CS_IDLE);
    }

    static bool IsHeld(CharacterAI ai) => ai.getOwner() is var monster
        && Hinders(monster.HasBuff(BT_DIZZY) || monster.HasBuff(BT_FREEZE) || monster.HasBuff(BT_FOLLOWER_MOUNT) || PlayerIsRooted);

    /// <summary>Whether the monster has to wait for its cooldown. If it was pursuing its target, it stands still until then.</summary>
    static bool Rests(CharacterAI ai)
    {
        if (ai.getOwner().SGCoolDown?.IsInCD(0) != true) return false;
        if (ai.GetCharacterState() == CS_PURSUE) ai.ChangeToIdle();
        return true;
    }
}
