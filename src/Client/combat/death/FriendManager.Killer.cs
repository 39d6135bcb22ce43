namespace Qinglan;

// Who has killed the player, and those whom he does not forgive it.
partial class FriendManager
{
    /// <summary>0 for monsters.</summary>
    public uint currentKillMeId;
    public string currentKillMeName = "";

    public bool KillerIsEnemy => MyEnemyList.Exists(enemy => enemy.RoleId == currentKillMeId);

    /// <param name="killer">Whom the question named; another may have killed the player since.</param>
    public void AddKillerAsEnemy(uint killer)
    {
        if (MyEnemyList.Exists(enemy => enemy.RoleId == killer))
        {
            ViewHelper.DisplayMessage("对方已在仇人列表中");
            return;
        }
        new RequestAddEnemy(killer).Send();
    }
}

sealed class RequestAddEnemy(uint u32EnemyID) : ClientRequest(eC2GType.C2G_RequestAddEnemy)
{
    protected override void Write(FrameWriter w) => w.U32(u32EnemyID);
}

sealed class KillerAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All =>
        [new(eDialogSureType.eAddEnemy, () => FriendManager.Instance.AddKillerAsEnemy((uint)DialogManager.Instance.SureParam!))];
}
