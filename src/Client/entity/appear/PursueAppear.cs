namespace Qinglan;

/// <summary>One leg of a way that was found, from the middle of a cell to the next one. Whoever leads the character there is
/// told when it ends.</summary>
sealed class PursueAppear() : WalkAppear(BATTLE_STATE.BS_PURSUE)
{
    public void PursueTo(Vector3 pos)
    {
        if (owner is CharacterPlayer player && !Global.InMapType(MapCate.Arena))
        {
            player.startWalk = true;
            if (player.PathFinding is { } path) path.jyk_stopPursue = false;
        }
        Begin(pos, Speed * move_Acc_Speed);
    }

    public override void update(float delta)
    {
        if (Clip() is var clip && clip != animation_name) owner.playAnimation(animation_name = clip);
        if (CharacterPlayer.sPlayerMe is { } me) me.pursueInGridCenter = false;
        // The speed may have changed on the way.
        owner.velocity = owner.getFaceDir() * (Speed * move_Acc_Speed);
        Walk(updateTime(delta));
    }

    /// <summary>In cities people don't run as if they were chased, and beside a cart they walk.</summary>
    protected override string Clip() =>
        owner is not (CharacterPlayer or CharacterPlayerOther) || owner.MSState != MountState.MS_NULL ? base.Clip()
        : owner.HasBuff(BUFF_TYPE.BT_CONVOY) ? "walk"
        : Global.InMapType(MapCate.City) ? "run2" : "run";

    protected override void Arrive()
    {
        IsActive = false;
        if (owner.PathFinding is { } path) path.m_bArrived = true;
        if (owner is CharacterPlayer player) player.OnLegEnded();
        else if (owner is CharacterPetNew && CharacterPlayer.sPlayerMe is { } me) me.pursueInGridCenter = true;
    }
}
