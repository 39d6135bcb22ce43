namespace Qinglan;

// Who has killed the player, and how such a killer gets onto his list of enemies.
partial class FriendManager
{
    /// <summary>The role's number of the last killer; 0 for monsters, and in matches, in which the server names no killer.</summary>
    public uint currentKillMeId;
    public string currentKillMeName = "";

    public bool KillerIsEnemy => MyEnemyList.Exists(enemy => enemy.RoleId == currentKillMeId);

    /// <param name="killer">The killer whom the question named. Another one may have killed the player since.</param>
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
