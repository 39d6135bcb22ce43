using static Qinglan.Appear.BATTLE_STATE;

namespace Qinglan;

/// <summary>Moves a passenger on a mount. His own character component is disabled while he is seated.</summary>
sealed class CharacterMount : Component
{
    public Character owner = null!;

    Vector3 lastCell;

    public override void Start()
    {
        modelChange();
        owner.m_mount?.changeBattleState();
    }

    public override void OnEnable() => JoyStick.Started += Refuse;
    public override void OnDisable() => JoyStick.Started -= Refuse;

    /// <summary>Tells a seated player who presses keys or taps the ground that he cannot steer, as his own character component is disabled.</summary>
    public override void Update()
    {
        if (!HudKeys.Listens) return;
        bool steers = Input.MovePressed && !HudKeys.MayBeTyping;
        bool points = Input.Down(Key.Pointer) && !Global.isUIBeTouched() && Input.LastHit?.GetOrNull<Character>() is null;
        if (steers || points) Refuse();
    }

    void Refuse()
    {
        if (owner is CharacterPlayer) ViewHelper.DisplayMessageLanguage("GongCheng_CanNotDoThis");
    }

    /// <summary>Shows or hides the passenger's weapon, and the wing of another player, as the mount requires. The clothes always show.</summary>
    public void modelChange()
    {
        bool shown = MountManager.Instance.ShowsWingAndWeapon(owner.mountId);
        owner.character_avatar?.unactivePart(Global.bind_v_r_weapon, shown);
        if (owner is CharacterPlayerOther) owner.character_avatar?.unactivePart(Global.bind_v_wing, shown);
    }

    public void ChangeAppear(Appear.BATTLE_STATE state)
    {
        string? clip = state switch
        {
            BS_IDLE => Global.mountIdle,
            BS_MOVE or BS_PURSUE => Global.mountRun,
            BS_BE_HIT => Global.mountHurt,
            BS_CASUAL => Global.mountCasual,
            _ => null,
        };
        if (clip is not null) changeState(clip);
    }

    public bool changeState(string clip) => owner.crossFadeAnimation(clip, 0.1f);

    /// <summary>Puts the passenger at a place, together with his light effects. The player's companions follow him from cell to cell.</summary>
    public void CarryTo(Vector3 place)
    {
        owner.mirroPos = place;
        (Node.LocalPosition, Node.LocalRotation) = (default, Quaternion.Identity);
        owner.resetEffectPostion();
        if (owner is not CharacterPlayer me || !AStarAlgorithm.GetInstance().GamePointToIndex(place, out int x, out int z)) return;
        var cell = PathGrid.Center(x, z);
        if (cell == lastCell) return;
        lastCell = cell;
        me.LeadCompanions(cell);
        PlayerManager.Instance.m_refreshVisiblePeople = true;
    }
}
