namespace Qinglan;

/// <summary>How a kind dies. It lasts whether its clip has ended or not.</summary>
class DieAppear() : Appear(BATTLE_STATE.BS_DIE)
{
    protected const string Falls = "idea";

    public override bool isActive() => IsActive;
}

/// <summary>Falls, and lies until he rises again.</summary>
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

/// <summary>Monsters fall and are gone. Only one whose end is told in a scene stays: nobody could read it beside an empty place.</summary>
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
        // Whoever touches the body means one that still stands there.
        owner.Node.GetOrNull<HitArea>()?.LetsTouchesThrough = true;
        EffectManager.Instance.DestoryDelayEffect(owner.GetProperty()?.GetInstanceID() ?? 0);
        animation_name = Falls;
        on_active(0);
        (m_DieTimeCnt, lies, m_HaveRemoveFromListFlag) = (0, UntilGone, false);
        // On the ground and not on the figure, which goes before its soul has risen.
        EffectManager.Instance.createFX(Slain, owner.Position, Quaternion.Identity, Shines);
    }

    public override void update(float delta)
    {
        base.update(delta);
        if ((m_DieTimeCnt += Time.Delta) <= UntilGone || m_HaveRemoveFromListFlag) return;
        // Not for longer: others may fight the next one meanwhile, whom he cannot see.
        if (m_DieTimeCnt < UntilRead && owner is CharacterMonster monster && ScenarioManager.Instance.TellsEndOf(monster.monster_property.template_id))
            lies = m_DieTimeCnt + AfterReading;
        if (m_DieTimeCnt <= lies) return;
        m_HaveRemoveFromListFlag = true;
        MonsterManager.Instance.destroyMonster(owner, 0);
    }
}

/// <summary>Companions don't fall: they vanish.</summary>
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
