namespace Qinglan;

// A place where one can fish.
partial class NPC
{
    /// <summary>The distance in tiles from which the player can fish, and a time that has no effect, as a catch takes as long as its clip.</summary>
    const float FishingReach = 4, FishingSeconds = 3;

    public bool checkDistanceTriggerFish => CharacterPlayer.sPlayerMe is { } me && Vector3.Distance(me.mirroPos, npcPos) < FishingReach;

    public void GoToFishing()
    {
        if (npcType != eNpcType.eLua_Fishing || CharacterPlayer.sPlayerMe is not { } me) return;
        me.PathFinding?.StopPathFinding(false);
        if (!checkDistanceTriggerFish) ViewHelper.DisplayMessageLanguage("eDistance_is_to_far");
        else if (BagManager.Instance.EquipData.GetValueOrDefault(eEquipPart.eGreatSword) is not { templateId: EquipmentRules.FishingRod } rod)
        {
            me.ChangeAppear(Appear.BATTLE_STATE.BS_IDLE);
            ViewHelper.DisplayMessageLanguage("eDont_Have_Equip_FishingWeapon");
        }
        else if (rod.u32Durability == 0) ItemManager.GetInstance().NetTakeOffEquip((uint)eEquipPart.eGreatSword);
        else
        {
            me.FaceAlong(npcPos - me.mirroPos);
            NPCManager.Instance.openNPC = this;
            me.GetAI().SendStateMessage(CharacterAI.CHARACTER_STATE.CS_FISHING, [FishingSeconds, (int)actionId]);
        }
    }
}
