namespace Qinglan;

// Requests that first look up what they report: in the player's record, on the map or in a battle.
partial class MessageManager
{
    /// <summary>The pet's own position is not sent, as the server knows it.</summary>
    public void sendMessageAskPetMove(ulong pet, Vector3 at, Vector3 target)
    {
        AStarAlgorithm.GetInstance().GamePointToIndex(target, out int x, out int z);
        new GCAskPetMove(pet, new() { nIndexX = x, nIndexZ = z }).Send();
    }

    /// <summary>For scripts: reports a completed level, together with the experience and gold that they have counted since the last report.</summary>
    public void sendMessageCompleteBattleLevel(bool takeAll)
    {
        new GCReportPassGate((uint)my_property.getServerMapID(), (uint)my_property.getServerSceneID(),
            (uint)my_property.getHP(), (uint)my_property.getMP(), (uint)exp_acc, (uint)gold_acc, takeAll).Send();
        exp_acc = 0;
        gold_acc = 0;
    }

    public void sendObjectHurt(Character? attacker, bool host, uint target, int damage, int hp, int damageType) =>
        sendObjectHurt(KindOf(attacker), IdOf(attacker), host, target, damage, hp, damageType);

    public void sendObjectHurtNew(byte index, Character? attacker, uint skill, uint target, int damage, int hp, int damageType) =>
        sendObjectHurtNew(index, KindOf(attacker), IdOf(attacker), target, skill, damage, hp, damageType);

    /// <summary>Asks for a multiple of the gold that the player has gained in the goblin battle.</summary>
    public void SendAskGoblinMultiBenifit(int times) =>
        new GCAskGoldenGoblinMultiBenefit((uint)BattleGoblin.GetInstance().CalGainedMoney(), (uint)times).Send();

    static byte KindOf(Character? attacker) => attacker is CharacterMonster ? (byte)2 : (byte)1;
    static uint IdOf(Character? attacker) => (uint)(attacker?.GetProperty()?.GetInstanceID() ?? 0);
}

// Scripts create these requests by the names of their classes.
sealed class GCAskEnterGoldenGoblinInstance() : ClientRequest(eC2GType.C2G_AskEnterGoblin);
sealed class GCAskGoldenGoblinTimes() : ClientRequest(eC2GType.C2G_AskGoblinTimes);
sealed class GCAskBuyGoldenGoblinTimes() : ClientRequest(eC2GType.C2G_AskBuyGoblinTimes);
