namespace Qinglan;

/// <summary>The data of a player's clone, which has the same number as the player.</summary>
sealed class FenShenProperty : CompanionProperty
{
    public enum PET_LEVEL_TYPE { PLT_COMMON, PLT_ELITE, PLT_BOSS }

    public enum PET_SURFACE_LIGHT { PSL_NONE, PSL_ELITE, PSL_BOSS }

    public uint uZhuanShengLv;
    public CHARACTER_CAREER career = CHARACTER_CAREER.CC_NONE;
    public int sex;

    public override CHARACTER_CAREER getCareer() => career;
    public override int getSex() => sex;
    public override long GetInstance64ID() => ObjectId.Whole64(ObjectKind.Clone, GetInstanceID());

    public string getMenPaiName() => career switch
    {
        CHARACTER_CAREER.CC_MOMEI => "魔魅",
        CHARACTER_CAREER.CC_JIANXIAN => "剑仙",
        _ => "武玄",
    };

    protected override void Tell(Character owner)
    {
        if (instance_id == FenShenManager.Instance.fenshen_masterID) EDispatcher.GetInstance().OnFenShenPropertyChange();
        else base.Tell(owner);
    }
}
