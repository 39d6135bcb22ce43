namespace Qinglan;

/// <summary>Lets a touch choose another player or a companion as the player's target.</summary>
sealed class PlayerAction : Component
{
    /// <summary>What lies at the touched place: only other players, or an NPC as well.</summary>
    const int PlayersOnly = 0, WithNpc = 1;

    public override void OnPress(bool down)
    {
        if (down) CharacterPlayer.sPlayerMe?.FindTouched();
    }

    public override void OnClick() => Choose(Node.GetOrNull<Character>());

    public static void Choose(Character? touched)
    {
        if (CharacterPlayer.sPlayerMe is not { FightPropert: { } fight } me) return;
        if (HomeSteadManager.Instance.ThingAmong(me.TouchedNodes) is { } thing)
        {
            Input.Click(thing);
            return;
        }
        if (Global.isShow == PlayersOnly && Global.npccharindex >= 0)
        {
            // If several players stand in one place, each touch chooses the next of them.
            if (me.Touched(Global.npccharindex) is not { Exists: true } next) return;
            fight.SetLockedEnemy(next);
            Global.npccharindex++;
        }
        else if (Global.isShow == WithNpc && Global.npccharindex == -1 || Global.Raycast()) return;
        else if (touched is CharacterPlayerOther or CharacterPetNew or CharacterFenShen) fight.SetLockedEnemy(touched);
    }
}

/// <summary>A touch on a mount chooses its rider.</summary>
sealed class PlayerCloneAction : Component
{
    public override void OnPress(bool down)
    {
        if (down) CharacterPlayer.sPlayerMe?.FindTouched();
    }

    public override void OnClick()
    {
        if (!Global.Raycast() && Node.GetOrNull<Mount>()?.owner is { Exists: true } rider) PlayerAction.Choose(rider);
    }
}

/// <summary>For layouts of scripts: a button that casts a skill.</summary>
sealed class PlayerFaceAction : Component
{
    public int SkillId { get; set; }

    public override void OnClick() => Gate.instance.sendNotification(MsgConstant.MSG_FIGHT_SEND_USE_SKILL, SkillId);
}
