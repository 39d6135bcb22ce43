namespace Qinglan;

/// <summary>All players of a map fight one large boss.</summary>
sealed class BattleWorldBoss : InstanceBattle
{
    /// <summary>The boss can be reached from this far outside its body.</summary>
    const float Margin = 1;

    public static BattleWorldBoss GetInstance() => One<BattleWorldBoss>.Instance;

    public void SpawnWorldBossInfo()
    {
        if (EnterLevel() is not { } appear) return;
        Spawn(appear, Vector3.Zero, model =>
        {
            var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(appear.m_fDirY));
            model.Get<CharacterMonster>().setFaceDir(Vector3.Transform(model.Forward, turn));
            MarkSpawned();
        });
    }

    public bool CollisionJudegeValid(Character src, Character target) =>
        !Global.InMapType(MapCate.WorldBoss) || CountsHere(src, target, leadsMonsters: false);

    /// <summary>The distance between the player and a boss. On the boss's own map it is so large that only the way to its surface counts.</summary>
    public static float CalculateDistFromeBoss(Character? player, Character? boss)
    {
        if (!player.Exists || !boss.Exists) return 0;
        if (!Global.InMapType(MapCate.WorldBoss)) return Vector3.Distance(player.Position, boss.Position);
        var (scale, way) = (boss.Node.LocalScale, player.mirroPos - boss.mirroPos);
        float body = MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)) * (boss.Node.GetOrNull<HitCapsule>()?.Radius ?? 0) + Margin;
        return Vector3.Distance(player.Position, boss.mirroPos + (way == default ? way : Vector3.Normalize(way)) * body);
    }

    /// <summary>Shows how much health a medicine has restored to the player.</summary>
    public void AddHpDamageAppear(eHurtType type, int n) => ShowCure(CharacterPlayer.sPlayerMe, type, n);
    public void AddFenShenHpDamageAppear(eHurtType type, int n) => ShowCure(CharacterPlayer.sPlayerMe?.m_kFenShen, type, n);

    protected override void Fall(Character target)
    {
        if (target is CharacterMonster) target.m_bIsNetDead = true;
        else target.GetAI()?.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_DIE);
    }

    /// <summary>Monsters that react to blows only show sparks here: under the blows of so many players a boss would do nothing but flinch.</summary>
    protected override void Flinch(Character target)
    {
        if (IsTender(target)) ShowSparks(target);
        else SendHit(target);
    }

    protected override void Parry(Character target) => SendHit(target);

    static void ShowCure(Character? of, eHurtType type, int n)
    {
        if (type is eHurtType.eAbidanceHPMedicine or eHurtType.hpIncrease && of.Exists && of.getTagPoint("v_head") is { } head)
            FloatBloodNum.Instance.PlayFloatBood(false, n, head, eHurtType.hpIncrease, of);
    }
}
