/*
 * Wraps plain arguments in request objects and sends them at once; no method waits for an answer
 * or returns one. The only state used here is the pair of counters below, which a report must
 * clear after sending.
 */
namespace Qinglan;

// Methods that send the requests which many places need.
partial class MessageManager
{
    /// <summary>The experience and gold that scripts have counted since the last report. The game itself adds nothing to them.</summary>
    public int exp_acc, gold_acc;

    public void sendMessageAskMove(int objectId, Global.SMoveGirdWrapper move) =>
        new GCAskMove((uint)objectId, move.moveGrid, move.face).Send();

    /// <summary>
    /// Sends the grid only; the face in the wrapper is dropped, unlike in sendMessageAskMove.
    /// </summary>
    public void sendMessageAskFenShenMove(Global.SMoveGirdWrapper move) => new C2S_701_GCReqFSMove(move.moveGrid).Send();

    public void sendMessageUseSkillMove(int skill, Global.MoveGrid at, Global.MoveGrid facing) =>
        new GCAskUseSkillMove((uint)skill, at, facing).Send();

    /// <summary>The player's own position is not sent, as the server knows it.</summary>
    public void sendMessageUseSkill(int skill, Vector3 at, Global.MoveGrid facing, long target) =>
        new GCAskUseSkill((uint)skill, facing, target).Send();

    public void sendMessageUseFenShenSkill(int skill, Vector3 at, Global.MoveGrid facing, long target) =>
        new C2S_702_GCReqFSUseSkill((uint)skill, facing, target).Send();

    /// <summary>
    /// The slot travels as a signed byte, so it must lie between -128 and 127.
    /// </summary>
    public void sendMessageAskSetSkillConf(int skill, int slot) => new GCAskSetSkillConf((uint)skill, (sbyte)slot).Send();
    public void sendMessageOpenBox(int box, byte last) => new GCAskTreasureBoxDropGoods((uint)box, last != 0).Send();
    public void sendMessageBorn(ReliveType type, eGoldType asset, uint count) => new GCAskRelive(type, asset, count).Send();
    public void sendMessageSelectRole() { }

    /// <summary>
    /// Reports experience alone; gold_acc keeps its amount until sendMessageCompleteBattleLevel
    /// sends and clears both counters.
    /// </summary>
    public void sendExpChange()
    {
        if (exp_acc == 0) return;
        new GCReportExp((uint)exp_acc).Send();
        // Without this reset the same experience would be reported twice: after 30 and then 20
        // more, the second report must say 20, not 50.
        exp_acc = 0;
    }

    public void sendAttackObject(uint attacker, byte targetType, uint target, uint skill) =>
        new GCReportAttackObject(attacker, targetType, target, skill).Send();

    public void sendObjectAppear(uint id, uint template, Vector3 at, Vector3 facing) =>
        new GCReportOBjectAppear(id, template, at, facing).Send();

    public void sendObjectDisappear(uint id) => new GCReportOBjectDisappear(id, reason: 1).Send();

    /// <summary>
    /// The overload that takes a Character fills in the attacker: type 2 for a CharacterMonster,
    /// otherwise 1, and ID 0 if there is none.
    /// </summary>
    public void sendObjectHurt(byte attackerType, uint attacker, bool host, uint target, int damage, int hp, int damageType) =>
        new GCReportObjectHurm(attackerType, attacker, host, target, damage, hp, damageType).Send();

    /// <summary>
    /// Here target comes before skill, but the overload that takes a Character expects skill first.
    /// Both are uint, so the compiler does not notice a swap.
    /// </summary>
    public void sendObjectHurtNew(byte index, byte attackerType, uint attacker, uint target, uint skill, int damage, int hp, int damageType) =>
        new GCReportHurtNew(index, attackerType, attacker, target, skill, damage, hp, damageType).Send();

    /// <summary>
    /// Facing comes before position here, the reverse of sendObjectAppear; both are Vector3, so a
    /// mix-up still compiles.
    /// </summary>
    public void sendObjectCollect(uint id, int type, Vector3 facing, Vector3 at, float time, uint task) =>
        new GSObjectCollect(id, type, facing, at, time, task).Send();

    /// <summary>The server knows which floor of the tower is next for the player, so this request and that for the award name none.</summary>
    public void sendAskEnterTower(uint count) => new GCAskEnterTowerInstance(0).Send();
    public void sendReportTowerScore(uint tower) => new GCReportTowerInstanceScore(tower).Send();
    public void sendAskTowerInstanceRank() => new GCAskTowerInstanceRank(0).Send();
    public void sendAskTowerInstanceAward() => new GCAskTowerInstanceAward(0).Send();
    public void sendAskCittaLevel() => new GCAskCittaLevel(0, 0, false).Send();

    /// <summary>
    /// Scripts send the same ID through GCAskEnterGoldenGoblinInstance, so a change to this request
    /// concerns both.
    /// </summary>
    public void SendAskEnterGoldenGoblin() => new EmptyMsgStruct(eC2GType.C2G_AskEnterGoblin).Send();
    public void SendAskGoldenGoblinTimes() => new EmptyMsgStruct(eC2GType.C2G_AskGoblinTimes).Send();
    public void SendAskBuyGoldenGoblinTimes() => new EmptyMsgStruct(eC2GType.C2G_AskBuyGoblinTimes).Send();

    public void sendUseGiftCode(string code) => new GCAskUseGiftCode(code).Send();
}
