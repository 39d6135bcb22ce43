using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>What battles on maps of their own have in common: a monster that waits for the level to begin, and damage that is reported blow by
/// blow.</summary>
abstract class InstanceBattle
{
    const string Sparks = "Effect/Effect_Prefab/Role/Other/shouji";
    const float FlashSeconds = 0.3f, SparksSeconds = 20;

    /// <summary>For scripts: a monster that has appeared too early, and waits until the level is entered.</summary>
    public GSNotifyObjectAppear? m_kMonsterInfo;
    public bool m_bEnterLevel, m_bSpawed;

    public virtual void ResetData() => (m_kMonsterInfo, m_bSpawed, m_bEnterLevel) = (null, false, false);

    public void RealDamageProcess(GSNotifyObjectHurm message)
    {
        int id = (int)message.m_un32ObjID;
        if ((PlayerManager.Instance.getPlayerOtherAndMe(id) ?? MonsterManager.Instance.GetMonster(id)) is { } target)
            DamageProcessByType(target, (DAMAGE_TYPE)message.m_n32Effect, message.m_n32HPValue, message.m_n32HP);
    }

    public void DamageProcessByType(Character target, DAMAGE_TYPE type, int damageValue, int hp)
    {
        if (target is CharacterMonster { m_bIsNetDead: true }) return;
        target.GetProperty()?.setHP(hp);
        if (hp <= 0) Fall(target);
        else if (type == DAMAGE_TYPE.DT_WITH_STAND) DodgeDamageAppear(target, damageValue);
        else if (type is DAMAGE_TYPE.DT_COMMON_DAMAGE or DAMAGE_TYPE.DT_BLAST_DAMAGE)
            CommonBlastDamageAppear(target, damageValue, type == DAMAGE_TYPE.DT_BLAST_DAMAGE);
    }

    public void CommonBlastDamageAppear(Character? target, int n, bool heavy)
    {
        if (!target.Exists) return;
        EffectManager.Instance.BeHitHightlight(target.Node, FlashSeconds);
        Flinch(target);
        ShowNumber(target, n, heavy ? eHurtType.doubleHurt : eHurtType.normalHurt, target is CharacterMonster);
    }

    public void DodgeDamageAppear(Character? target, int n)
    {
        if (!target.Exists) return;
        Parry(target);
        ShowNumber(target, n, eHurtType.withstandHurt, false);
    }

    protected abstract void Fall(Character target);
    protected abstract void Flinch(Character target);
    protected abstract void Parry(Character target);

    /// <summary>Begins the level. Returns the monster that has waited for it, or null if the monster has not appeared yet.</summary>
    protected GSNotifyObjectAppear? EnterLevel()
    {
        if (m_kMonsterInfo is null) (m_bEnterLevel, m_bSpawed) = (true, false);
        return m_kMonsterInfo;
    }

    protected static void Spawn(GSNotifyObjectAppear appear, Vector3 facing, EDispatcher.ModeCreate? made) =>
        MonsterManager.Instance.spawnMonsterNet(
        new(appear.m_fPosX, appear.m_fPosY, appear.m_fPosZ), facing, (int)appear.m_un32TempID, (int)appear.m_un32ObjID, appear.m_curHP, made);

    protected void MarkSpawned() => (m_kMonsterInfo, m_bEnterLevel, m_bSpawed) = (null, true, true);

    /// <summary>Whether this client counts a blow. Each client counts those of its own player against monsters, and the client that leads the
    /// monsters counts theirs.</summary>
    protected static bool CountsHere(Character src, Character target, bool leadsMonsters) => (src, target) switch
    {
        (not CharacterMonster, not CharacterMonster) or (CharacterPlayerOther, _) => false,
        (_, CharacterPlayer or CharacterPlayerOther) => leadsMonsters,
        _ => true,
    };

    /// <summary>Whether the character is a monster of a kind that visibly reacts to blows.</summary>
    protected static bool IsTender(Character one) => one is CharacterMonster monster
        && ConfigDataManager.GetInstance().getMonsterConfig().getMonsterData(monster.monster_property.template_id) is { isShouJi: true };

    protected static void SendHit(Character target) => target.GetAI()?.SendStateMessage(CS_BE_HIT, [0f, Vector3.Zero]);
    protected static void ShowSparks(Character target) =>
        EffectManager.Instance.Strike(Sparks, target.getTagPoint("help_body"), SparksSeconds);

    protected static void ShowNumber(Character target, int n, eHurtType style, bool monster)
    {
        if (target.getTagPoint("help_hp") is { } point) FloatBloodNum.Instance.PlayFloatBood(monster, n, point, style, target);
    }
}
