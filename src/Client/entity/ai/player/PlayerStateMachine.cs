using static Rules.BUFF_TYPE;
using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>Decides which states players may enter, both this client's player and others.</summary>
class PlayerStateMachine : StateMachine
{
    static readonly Dictionary<CharacterAI.CHARACTER_STATE, Transition> table = new()
    {
        [CS_IDLE] = new(CS_IDLE),
        [CS_MOVE] = new(CS_MOVE) { Under = [BT_FOLLOWER_MOUNT], During = [CS_BIANSHEN, CS_SKILL], OnlyToldDuring = [CS_ATTACK, CS_DIZZY], Told = true },
        [CS_PURSUE] = new(CS_PURSUE)
        {
            Under = [BT_DIZZY, BT_BINGDONG, BT_FREEZE, BT_FOLLOWER_MOUNT], During = [CS_BIANSHEN, CS_DIZZY, CS_SKILL], Unless = IsRooted, Told = true,
        },
        [CS_ATTACK] = new(CS_ATTACK) { Under = [BT_DIZZY, BT_BINGDONG], During = [CS_DIZZY, CS_BIANSHEN], Told = true },
        [CS_SKILL] = new(CS_SKILL) { Under = [BT_DIZZY, BT_BINGDONG], During = [CS_DIZZY, CS_BIANSHEN], Unless = IsSuspended, Told = true },
        [CS_BE_HIT] = new(CS_BE_HIT) { Under = [BT_DIZZY], During = [CS_BIANSHEN, CS_DIZZY, CS_BE_HIT, CS_SKILL] },
        [CS_DIE] = new(CS_DIE),
        [CS_DIZZY] = new(CS_DIZZY) { Told = true },
        [CS_RELIVE] = new(CS_IDLE),
        [CS_COLLECT] = new(CS_COLLECT) { Under = [BT_DIZZY], During = [CS_BIANSHEN, CS_DIZZY, CS_SKILL, CS_BE_HIT, CS_ATTACK], Told = true },
        [CS_BIANSHEN] = new(CS_BIANSHEN) { Under = [BT_DIZZY] },
        [CS_FISHING] = new(CS_FISHING) { Under = [BT_DIZZY], During = [CS_SKILL, CS_BE_HIT, CS_ATTACK], Told = true },
        [CS_POS] = new(CS_POS) { Under = [BT_DIZZY], During = [CS_SKILL, CS_BE_HIT, CS_ATTACK], Told = true },
        [CS_RIDING] = new(CS_RIDING) { Under = [BT_DIZZY], During = [CS_SKILL, CS_BE_HIT, CS_ATTACK] },
        [CS_TRANSFER] = new(CS_TRANSFER) { Under = [BT_DIZZY], Unless = static ai => ai.GetCharacterState() != CS_IDLE, Told = true },
        [CS_CASUAL] = new(CS_CASUAL),
        [CS_MARRY] = new(CS_MARRY),
        [CS_PICKITEM] = new(CS_PICKITEM),
        [CS_XIULIAN] = new(CS_XIULIAN) { Under = [BT_DIZZY], During = [CS_SKILL, CS_BE_HIT, CS_ATTACK], Told = true },
    };

    protected override IReadOnlyDictionary<CharacterAI.CHARACTER_STATE, Transition> Table => table;

    /// <summary>If a rider cannot do what is requested, he dismounts first and does it afterwards. Only a requested attack is dropped after he has
    /// dismounted.</summary>
    protected override bool Follows(StateEvent stEvent)
    {
        if (!base.Follows(stEvent)) return false;
        if (m_kOwner.getOwner() is not CharacterPlayer { MSState: not MountState.MS_NULL }) return true;
        if (m_kOwner.GetCharacterState() == CS_DIE) return true;
        if (stEvent.state is CS_IDLE or CS_MOVE or CS_PURSUE or CS_BE_HIT or CS_BIANSHEN or CS_CASUAL) return true;
        Dismount(stEvent);
        return false;
    }

    void Dismount(StateEvent stEvent) => MountManager.Instance.downMount(stEvent.state == CS_ATTACK ? null : () => ProcessMessage(stEvent));

    /// <summary>A player who walks elsewhere by hand, begins something else or dies gives up the way on which the game was leading him.</summary>
    protected override void OnFollowed(StateEvent stEvent)
    {
        if (m_kOwner.getOwner() is not CharacterPlayer) return;
        if (stEvent.state == CS_MOVE) AutoPlay.LeaveOtherWays(m_kOwner.m_kMoveState!.m_vecMovePos);
        else if (stEvent.state == CS_PURSUE) AutoPlay.LeaveOtherWays(m_kOwner.m_kPursueState!.m_kPursurPoint);
        else if (stEvent.state is not (CS_IDLE or CS_BE_HIT or CS_DIZZY or CS_BIANSHEN or CS_CASUAL)) AutoPlay.EndWay();
    }

    /// <summary>Only this client's player is told that he cannot walk.</summary>
    static bool IsRooted(CharacterAI ai) => ai.getOwner() is CharacterPlayer ? Hinders(PlayerIsRooted) : ai.getOwner().HasBuff(BT_DINGSHEN);
}
