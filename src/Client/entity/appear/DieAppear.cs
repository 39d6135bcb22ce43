namespace Qinglan;

/// <summary>A character dies. This lasts even when the clip has ended.</summary>
class DieAppear() : Appear(BATTLE_STATE.BS_DIE)
{
    protected const string Falls = "idea";

    public override bool isActive() => IsActive;
}

/// <summary>A player falls, and lies on the ground until he revives.</summary>
class PlayerDieAppear : DieAppear
{
    public override void active()
    {
        animation_name = Falls;
        on_active(Forever);
        if (owner is CharacterPlayer) AudioManager.Instance.PlayUIAudio("Sound/objectSound/death");
    }
}

class PlayerOtherDieAppear : PlayerDieAppear;

/// <summary>A monster falls, and its body soon disappears. It stays longer only if a story scene is still to tell of the monster's end, which nobody
/// should read beside an empty place.</summary>
class MonsterDieAppear : DieAppear
{
    const string Slain = "Effect/Prefab/State/slain";
    const float UntilGone = 1.2f, UntilRead = 180, AfterReading = 20, Shines = 2;

    float m_DieTimeCnt, lies;
    bool m_HaveRemoveFromListFlag;

    public override void active()
    {
        owner.StopDistortion();
        owner.GetAI()?.SetCharacterState(CharacterAI.CHARACTER_STATE.CS_DIE);
        owner.RemoveAllBuffObject();
        // A touch on the body is meant for somebody who still stands there.
        owner.Node.GetOrNull<HitArea>()?.LetsTouchesThrough = true;
        EffectManager.Instance.DestoryDelayEffect(owner.GetProperty()?.GetInstanceID() ?? 0);
        animation_name = Falls;
        on_active(0);
        (m_DieTimeCnt, lies, m_HaveRemoveFromListFlag) = (0, UntilGone, false);
        // The effect is placed on the ground and not on the figure, which disappears before the effect has ended.
        EffectManager.Instance.createFX(Slain, owner.Position, Quaternion.Identity, Shines);
    }

    public override void update(float delta)
    {
        base.update(delta);
        if ((m_DieTimeCnt += Time.Delta) <= UntilGone || m_HaveRemoveFromListFlag) return;
        // The time is limited, as other players may already be fighting the next monster of this kind, which the player cannot see before the body
        // has gone.
        if (m_DieTimeCnt < UntilRead && owner is CharacterMonster monster && ScenarioManager.Instance.TellsEndOf(monster.monster_property.template_id))
            lies = m_DieTimeCnt + AfterReading;
        if (m_DieTimeCnt <= lies) return;
        m_HaveRemoveFromListFlag = true;
        MonsterManager.Instance.destroyMonster(owner, 0);
    }
}

/// <summary>Companions don't fall, but vanish at once.</summary>
class PetDieAppear : DieAppear
{
    public override void active()
    {
        IsActive = true;
        owner.SetState(battle_state);
    }

    public override void update(float delta) => owner.Node.Destroy();
}

class FenShenDieAppear : PetDieAppear;
