namespace Qinglan;

/// <summary>A character that follows another one.</summary>
interface ICompanion
{
    Character? Master { get; }
}

/// <summary>The data of a character that follows a master, and that walks as fast as he does.</summary>
abstract class CompanionProperty : CharacterBaseProperty
{
    public ulong instance_id;
    public int template_id, attack_type, broken, gold;
    public string name = "", broken_template = "";
    public float attack_interval_upper, attack_interval_low, repel_speed, fly_speed;
    public long exp;

    public void setInstanceId(ulong id) => instance_id = id;
    public ulong getInstanceId() => instance_id;
    public void setTemplateId(int id) => template_id = id;
    public int getTemplateId() => template_id;
    public void setName(string value) => name = value;
    public string getName() => name;
    public void setAttackType(int value) => attack_type = value;
    public int getAttackType() => attack_type;
    public void setRepelSpeed(float value) => repel_speed = value;
    public float getRepelSpeed() => repel_speed;
    public void setBroken(int value) => broken = value;
    public int getBroken() => broken;
    public void setBrokenTemplate(string value) => broken_template = value;
    public string getBrokenTemplate() => broken_template;
    public void setExp(long value) => exp = value;
    public long getExp() => exp;
    public void setGold(int value) => gold = value;
    public int getGold() => gold;

    public override void setHP(int h)
    {
        hp = Capped(h, hp_max);
        if (property_owner.Exists) Tell(property_owner);
    }

    public override void setMP(int m)
    {
        mp = Capped(m, mp_max);
        if (property_owner.Exists) Tell(property_owner);
    }

    public override float getMoveSpeed() => (property_owner as ICompanion)?.Master?.GetProperty()?.getMoveSpeed() ?? move_speed;
    public override string GetName() => name;
    public override int GetInstanceID() => (int)(uint)instance_id;
    public override long GetInstance64ID() => (long)instance_id;

    /// <summary>Called when the companion's health or mana has changed.</summary>
    protected virtual void Tell(Character owner) => Gate.instance.sendNotification(MsgConstant.MSG_UPDATE_TARGET_HP, owner);
}
