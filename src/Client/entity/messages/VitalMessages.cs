/*
 * Takes the server's reports of changed health, mana, level and faction, and brings the client's
 * characters up to date. Read unpacks the fields in the order in which they arrive, and Apply then
 * finds the character and stores the values. Bearers serves the health and mana messages: it finds
 * data and figure separately, flags companion bars for redrawing, and decides whether a heal is
 * shown. The level message finds its player itself, and a faction change goes straight to
 * MonsterManager.
 */
namespace Qinglan;

// Health, mana and level of the characters in sight. Heals are shown as numbers only if the player has given them, or if he or his companions have
// received them.

[ServerMessage(eG2CType.GSNotifyHpRoleUpdate)]
sealed class GSNotifyHpRoleUpdate : ServerMessage
{
    ObjectId who;
    /// <summary>
    /// The new health replaces the recorded one, while the amount serves only the number shown and
    /// is not added.
    /// </summary>
    int hp, amount;
    uint healer;

    protected override void Read(ref FrameReader r)
    {
        who = ObjectId.Of(r.U64());
        hp = r.I32();
        healer = r.U32();
        amount = r.I32();
    }

    protected override void Apply()
    {
        // Must come before the lookup below, which finds nothing for a monster still waiting to
        // appear. With 40 health its waiting message is updated; with 0 it is dropped.
        if (who.Kind == ObjectKind.Monster)
        {
            LoadMMOObjects.Instance.NoteHealth((uint)who.Number, hp);
            BattltprotectLifeTree.Instance.NoteHealth((uint)who.Number, hp);
        }
        if (Bearers.Record(who) is not { } record) return;
        record.setHP(hp);
        // May be null for the player himself, whose data exist without a figure. Both calls below
        // then do nothing.
        var bearer = Bearers.Find(who);
        Bearers.MarkChanged(bearer, health: true);
        Bearers.ShowHeal(bearer, healer, amount);
    }
}

[ServerMessage(eG2CType.GSNotifyMpRoleUpdate, Kept = true)]
sealed class GSNotifyMpRoleUpdate : ServerMessage
{
    ObjectId who;
    int mp;

    protected override void Read(ref FrameReader r) => (who, mp) = (ObjectId.Of(r.U64()), r.I32());

    protected override void Apply()
    {
        if (Bearers.Record(who) is not { } record) return;
        record.setMP(mp);
        Bearers.MarkChanged(Bearers.Find(who), health: false);
        if (record == CharacterPlayer.character_property) Gate.instance.sendNotification(MsgConstant.MSG_SHORTCUT_UPDATE_SKILL_STATE);
    }
}

/// <summary>The health of a player's pet.</summary>
[ServerMessage(eG2CType.G2C_NotifyHpPetUpdate)]
sealed class GSNotifyHpPetUpdate : ServerMessage
{
    uint owner, healer;
    int hp, amount;

    protected override void Read(ref FrameReader r)
    {
        owner = r.U32();
        hp = r.I32();
        healer = r.U32();
        amount = r.I32();
    }

    protected override void Apply()
    {
        if (PlayerManager.Instance.getPlayerOtherAndMe((int)owner) is not { } master) return;
        master.m_kPet?.GetProperty()?.setHP(hp);
        Bearers.MarkChanged(master.m_kPet, health: true);
        // A heal of another player's pet is shown at its master, so it appears only if this player
        // was the healer.
        Bearers.ShowHeal(master is CharacterPlayer ? master.m_kPet : master, healer, amount);
    }
}

[ServerMessage(eG2CType.G2C_NotifyObjectFactionChange)]
sealed class GSNotifyFactionChange : ServerMessage
{
    uint monster, faction;

    protected override void Read(ref FrameReader r) => (monster, faction) = (r.U32(), r.U32());
    protected override void Apply() => MonsterManager.Instance.OnChangeFaction(monster, faction);
}

/// <summary>The level of a player, with his health and mana.</summary>
[ServerMessage(eG2CType.G2C_NotifyUpdatePlayerProperty)]
sealed class GSNotifyUpdatePlayerProperty : ServerMessage
{
    public uint m_un32ObjID, m_un32CurHP, m_un32CurMP, m_un32CurHPVessel, m_un32CurMPVessel;
    public ushort m_un16Level;

    protected override void Read(ref FrameReader r)
    {
        (m_un32ObjID, m_un16Level) = (r.U32(), r.U16());
        m_un32CurHP = r.U32();
        m_un32CurMP = r.U32();
        m_un32CurHPVessel = r.U32();
        m_un32CurMPVessel = r.U32();
    }

    protected override void Apply()
    {
        if (PlayerManager.Instance.getPlayerOtherAndMe((int)m_un32ObjID) is not { } player || player.GetProperty() is not { } record)
        {
            Log.Error("Player not exist!");
            return;
        }
        // When this client's own player rises, the change in his data already shows the effect.
        if (m_un16Level > record.getLevel() && player is not CharacterPlayer) player.OnUpgrade();
        // Must follow the comparison above: with 12 already stored, a rise from 11 to 12 would
        // compare 12 with 12 and show nothing.
        record.setLevel(m_un16Level);
        // SetVitals takes each current value with its vessel, whereas the message sends both
        // current values first.
        record.SetVitals((int)m_un32CurHP, (int)m_un32CurHPVessel, (int)m_un32CurMP, (int)m_un32CurMPVessel);
    }
}

/// <summary>Finds the characters whom messages are about.</summary>
static class Bearers
{
    /// <summary>The data of a character. The player's data exist even before he stands in the world.</summary>
    public static CharacterBaseProperty? Record(ObjectId id) =>
        id.Kind == ObjectKind.Player && id.Number == CharacterPlayer.character_property.getRoleID()
            ? CharacterPlayer.character_property
            : Find(id)?.GetProperty();

    /// <summary>
    /// Every kind not named here is looked up as a pet, by Whole instead of Number.
    /// </summary>
    public static Character? Find(ObjectId id) => id.Kind switch
    {
        ObjectKind.Player => PlayerManager.Instance.getPlayerOtherAndMe(id.Number),
        ObjectKind.Monster => MonsterManager.Instance.GetMonster(id.Number),
        ObjectKind.Clone => PlayerManager.Instance.getPlayerOtherFenShen(id.Number),
        _ => PlayerManager.Instance.getPlayerOtherPet(id.Whole),
    };

    /// <summary>Notes that the bars of the player's own companions must be drawn anew.</summary>
    public static void MarkChanged(Character? bearer, bool health)
    {
        // Without the check for existence, a missing bearer would equal a missing pet, null to
        // null, and set its flag.
        if (!bearer.Exists || CharacterPlayer.sPlayerMe is not { } me) return;
        if (bearer == me.m_kPet)
        {
            // Set for a loss of health as well as for a gain.
            if (health) PetManager.Instance.isAddHP = true;
            else PetManager.Instance.isAddMP = true;
        }
        else if (bearer == me.m_kFenShen)
        {
            if (health) FenShenManager.Instance.isChangeHp = true;
            else FenShenManager.Instance.isChangeMp = true;
        }
    }

    public static void ShowHeal(Character? healed, uint healer, int amount)
    {
        // A health change without a healer, or with an amount below 1, shows no number.
        if (!healed.Exists || healer == 0 || amount < 1 || CharacterPlayer.sPlayerMe is not { } me) return;
        bool own = healed == me || healed == me.m_kPet || healed == me.m_kFenShen;
        if (own || healer == CharacterPlayer.character_property.getRoleID()) BattleMMOMain.CureAppear(healed, amount);
    }
}
