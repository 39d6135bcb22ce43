/*
 * Sends the player's requests about a pet's skills and applies the results to the pet's skill
 * list. The requests act on SelectPetData and leave that list untouched; it changes only when
 * ChangeSkill or PetSkillActiveRefurbish runs with a result. Both then pass the change to the
 * pet's figure through TeachOutPet before ShowChanged has the window drawn anew.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

// Learning, activating and deleting skills.
partial class PetManager
{
    const int Learnt = 0, Deleted = 2;

    public ItemInfo? _SelectSkillBook;
    /// <summary>The slot whose tips were opened last.</summary>
    public int SelectPetSkillIndex;

    /// <summary>
    /// Without a selected pet this ends silently, while a missing book or a pet that is out is told
    /// to the player. The book is forgotten once the request has gone, so a second press asks for a
    /// book instead of sending again.
    /// </summary>
    public void SendAskStudyPetSkill()
    {
        if (SelectPetData is not { } pet) return;
        if (_SelectSkillBook is not { } book) Tell("pet_study_skill_is_null");
        else if (pet.BOutFight) Tell("pet_can_not_study_skill_out_fight");
        else if (ItemManager.IsStillThere(book))
        {
            new GCStudyPetSkill(pet.InstanceId, book.InstanceId).Send();
            _SelectSkillBook = null;
            PetView.petView?.studySkill.DelayExecuteMethod();
        }
    }

    public void SendAskPetSkillActive() => AskAboutSkill(deletes: false);
    public void SendAskPetSkillDel() => AskAboutSkill(deletes: true);

    public void SendUnLockSkillSlot()
    {
        if (Owned(PetRules.SlotKey) == 0) Tell("pet_skillslot_unlock");
        else if (SelectPetData is { } pet) new GCRequestOpenSkillSlot(pet.InstanceId).Send();
    }

    public void ShowLearnSkillTips()
    {
        if (SkillOfBook(_SelectSkillBook) is { } skill) TipsManager.Instance.ShowSkillTips(skill, PetSkillCells.OnlyInformation);
    }

    public static SkillVo? SkillOfBook(ItemInfo? book) => book is null ? null : SkillTalentManager.Instance.GetSkillVo((int)book.Item.itemloot);

    /// <summary>
    /// A result other than 0 or 2 is a failure. With 1, for example, the skills stay as they are,
    /// but the failure is told, its sound is played and the chosen book is dropped.
    /// </summary>
    public void ChangeSkill(ulong petId, int result, int slot, PetSkillEntry entry)
    {
        if (GetPetDataByID(petId) is not { } pet || slot >= pet.SkillIdList.Count) return;
        if (result == Deleted) pet.DeleteSkill(slot);
        else if (result == Learnt) pet.SetSkill(slot, entry);
        TeachOutPet();
        ViewHelper.DisplayLanguage(result == Deleted ? "pet_skill_del_success" : result == Learnt ? "pet_skill_learn_success" : "pet_skill_learn_failed");
        if (result != Deleted) AudioManager.Instance.PlayResult(succeeded: result == Learnt);
        Global.isLearnSkill = result != Deleted;
        if (result != Deleted) _SelectSkillBook = null;
        ShowChanged();
        // If no skill book is left, the list would only offer the market, so it is closed.
        if (result != Deleted) Gate.Send(PetSkillPage.Books().Count > 0 ? MSG_PET_SHOW_LEARN_SKILL_LIST : MSG_PET_CLOSE_LEARN_SKILL_LIST);
    }

    public void PetSkillActiveRefurbish(ulong petId, int skillId)
    {
        if (GetPetDataByID(petId) is not { } pet) return;
        // Switching one skill on switches the others off in the same pass. Entries with a tpl_id
        // of 0 are passed over.
        foreach (var skill in pet.SkillIdList.Where(skill => skill.tpl_id > 0)) skill.IsActive = skill.tpl_id == skillId;
        TeachOutPet();
        Tell("pet_skill_active_success");
        ShowChanged();
    }

    void AskAboutSkill(bool deletes)
    {
        if (SelectPetData is { } pet) new GCAskPetSkillActive(pet.InstanceId, SelectPetSkillIndex, deletes).Send();
    }

    /// <summary>
    /// The figure's AI is updated by the pet's position in the list, so this does nothing unless a
    /// pet is out and its figure exists.
    /// </summary>
    void TeachOutPet()
    {
        if (CurrentPet is not null && CharacterPlayer.sPlayerMe?.m_kPet is { Exists: true } figure)
            figure.pet_ai.updateai(figure, DictionaryPetData.IndexOf(CurrentPet));
    }
}
