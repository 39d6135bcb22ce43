namespace Qinglan;

/// <summary>Another player or a companion becomes the player's target when he is touched.</summary>
sealed class PlayerAction : Component
{
    /// <summary>Who lies under the touch: other players only, or an NPC as well.</summary>
    const int PlayersOnly = 0, WithNpc = 1;

    public override void OnClick() => Choose(Node.GetOrNull<Character>());

    public static void Choose(Character? touched)
    {
        if (CharacterPlayer.sPlayerMe is not { FightPropert: { } fight } me) return;
        if (Global.isShow == PlayersOnly && Global.npccharindex >= 0)
        {
            // Of several in one place each touch means the next.
            if (me.Touched(Global.npccharindex) is not { Exists: true } next) return;
            fight.SetLockedEnemy(next);
            Global.npccharindex++;
        }
        else if (Global.isShow == WithNpc && Global.npccharindex == -1 || Global.Raycast()) return;
        else if (touched is CharacterPlayerOther or CharacterPetNew or CharacterFenShen) fight.SetLockedEnemy(touched);
    }
}

/// <summary>Who touches a mount means its rider.</summary>
sealed class PlayerCloneAction : Component
{
    public override void OnClick()
    {
        if (!Global.Raycast() && Node.GetOrNull<Mount>()?.owner is { Exists: true } rider) PlayerAction.Choose(rider);
    }
}

/// <summary>A button that casts a skill.</summary>
sealed class PlayerFaceAction : Component
{
    public int SkillId { get; set; }

    public override void OnClick() => Gate.instance.sendNotification(MsgConstant.MSG_FIGHT_SEND_USE_SKILL, SkillId);
}
